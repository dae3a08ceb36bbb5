import type { ReactElement } from 'react';

import { avancar } from '@/atendimento/acoesEtapas';
import { etapaFeita } from '@/atendimento/fluxoEtapas';
import { Hospedeiro, useSecoes } from '@/atendimento/secoes';
import { Dialogo } from '@/componentes/Dialogo';
import { paleta, type Par } from '@/componentes/tema';
import { EnumEtapas, EnumTipoDialogo, type EnumFluxoEtapas } from '@/enums';
import { useAppSelector } from '@/estado/estado';

import { CategoriaExpandida } from './CategoriaExpandida';
import { useEtapa } from './IniciarEncaminhamentoContext';

interface SecaoDaEtapa {
  /** Any step that has a name for its card. */
  step: Exclude<EnumEtapas, typeof EnumEtapas.Detalhamento>;
  /** The name under which its form registers. Without it nothing is left to be stored. */
  nome?: string;
  /** The step's own name, unless said otherwise. */
  titulo?: string;
  form: ReactElement;
  /** Said when its card is closed; without it nothing is. */
  fechada?: string;
  /** Whether what is stored is enough to go on with its card closed. */
  jaGravada?: () => Promise<boolean>;
  /** It may depend on what has been saved. */
  fluxo: EnumFluxoEtapas | (() => Promise<EnumFluxoEtapas>);
  /** Once the wizard has gone on. */
  depois?: () => void;
}

interface Props {
  secoes: SecaoDaEtapa[];
  cores?: Par;
}

/** A step of several forms, each on a card of its own. The main button checks and saves the active one. */
export function EtapaEmSecoes({ secoes, cores = paleta.colors.gradient.verde }: Props) {
  const { ActiveStep, RequestSteps } = useAppSelector(({ etapas }) => etapas);
  const abertas = useSecoes();

  useEtapa({
    validarCategoria: async () => {
      const secao = secoes.find(({ step }) => step === ActiveStep);
      if (!secao) return;
      const { nome, fechada, jaGravada, fluxo, depois } = secao;
      if (nome && abertas.estaAberta(nome)) {
        if (!(await abertas.salvar([nome]))) return;
      } else if (nome && !(await jaGravada?.())) {
        if (fechada) Dialogo.abrir({ tipo: EnumTipoDialogo.Atencao, mensagem: fechada });
        return;
      }
      await avancar(typeof fluxo === 'function' ? await fluxo() : fluxo);
      depois?.();
    },
  });

  return (
    <Hospedeiro secoes={abertas}>
      {secoes.map(({ step, titulo = EnumEtapas.descricao[step], form }) => (
        <CategoriaExpandida
          key={step}
          titulo={titulo}
          cores={cores}
          step={step}
          stepActive={step === ActiveStep}
          completed={etapaFeita(RequestSteps, step)}
        >
          {form}
        </CategoriaExpandida>
      ))}
    </Hospedeiro>
  );
}
