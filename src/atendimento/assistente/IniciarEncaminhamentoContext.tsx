import {
  createContext,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
  type ReactNode,
  type RefObject,
} from 'react';

import { etapaFeita } from '@/atendimento/fluxoEtapas';
import { esperar } from '@/base/espera';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { useRascunhoDe } from '@/componentes/formulario/useRascunhoDe';
import { useAtual } from '@/componentes/useAtual';
import { useOcupado } from '@/componentes/useOcupado';
import { BackgroundPadrao } from '@/componentes/vistas';
import { Encaminhamento } from '@/domain/encaminhamento';
import { FormacaoEquipe } from '@/domain/formacaoEquipe';
import type { EnumEtapas } from '@/enums';
import { getEstado } from '@/estado/estado';
import { rascunhoDe, type Rascunho } from '@/estado/rascunhos';
import { mostrarToast } from '@/platform/toastSistema';
import { TOQUE_DUPLO_MS } from '@/platform/toque';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { ehTerceirizada, getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';

/** What the floating buttons ask of the step that is open. The buttons wait for the answer and show a failure. */
interface AcoesDaEtapa {
  /** The main button. */
  validarCategoria?: () => Promise<unknown>;
  validarExecutar?: () => Promise<unknown>;
  validarCancelar?: () => Promise<unknown>;
  /** "PRÓXIMA ETAPA": on without storing anything. */
  validarContinuar?: () => Promise<unknown>;
}

interface Atendimento {
  /** As it is stored now. Screens read it; writes go to the stored row by its key, never through this copy. */
  encaminhamento: Encaminhamento;
  /** Null while no crew is formed. */
  formacao: FormacaoEquipe | null;
  /** A contractor's crew records no odometer. */
  isEquipeTercerizada: boolean;
  isLoadingBotao: boolean;
  acionar: (acao: keyof AcoesDaEtapa) => void;
  /** The decision is about to be a definitive cancellation: EXECUTAR is drawn grey. */
  isExecutarEnabled: boolean;
  alterarIsExecutarEnabled: (ligado: boolean) => void;
  montarEtapa: (acoes: RefObject<AcoesDaEtapa>) => () => void;
}

const IniciarEncaminhamentoContext = createContext<Atendimento | null>(null);

/** The order that is worked on, for every screen, step and window of its stack. */
export function useIniciarEncaminhamento(): Atendimento {
  const atendimento = useContext(IniciarEncaminhamentoContext);
  if (!atendimento) throw new Error('Fora de um atendimento.');
  return atendimento;
}

/** The draft of a form of this order: on a card by its step, in a window by a name of its own. */
export const useRascunho = (parte: EnumEtapas | string = '', contar?: () => Promise<number>): Rascunho =>
  useRascunhoDe(
    useIniciarEncaminhamento().encaminhamento.id,
    parte,
    contar,
    () => typeof parte !== 'string' && etapaFeita(getEstado().getState().etapas.RequestSteps, parte),
  );

/** What is typed on a step's card and not saved. The history has cards, too, and no such order. */
export function useRascunhoDoCartao(etapa?: EnumEtapas) {
  const atendimento = useContext(IniciarEncaminhamentoContext);
  if (etapa === undefined || !atendimento) return undefined;
  return rascunhoDe(atendimento.encaminhamento.id, etapa);
}

/** Lends the step's actions to the floating buttons for as long as its card is open. */
export function useEtapa(acoes: AcoesDaEtapa): void {
  const { montarEtapa } = useIniciarEncaminhamento();
  const atuais = useAtual(acoes);
  useEffect(() => montarEtapa(atuais), [montarEtapa, atuais]);
}

function useBotoes() {
  const etapa = useRef<RefObject<AcoesDaEtapa>>(null);
  const [isLoadingBotao, executar] = useOcupado();

  const montarEtapa = useCallback((acoes: RefObject<AcoesDaEtapa>) => {
    etapa.current = acoes;
    return () => {
      if (etapa.current === acoes) etapa.current = null;
    };
  }, []);

  const acionar = useCallback(
    async (acao: keyof AcoesDaEtapa) => {
      const aberta = etapa.current;
      // The next step's button takes the place of this one: a double press mustn't reach it.
      if (aberta) return executar(() => Promise.all([aberta.current[acao]?.(), esperar(TOQUE_DUPLO_MS)]));
      if (acao !== 'validarContinuar') mostrarToast('Abra o formulário para executar a etapa.');
    },
    [executar],
  );

  return { isLoadingBotao, montarEtapa, acionar };
}

async function lerAtendimento(codigoEncaminhamento: number) {
  const encaminhamento = await getAplicEncaminhamentos().recuperarPorId(codigoEncaminhamento);
  if (!encaminhamento) throw new Error('Encaminhamento não informado!');
  return { encaminhamento, formacao: await getAplicFormacoesEquipe().recuperarFormacaoAberta() };
}

interface Props {
  codigoEncaminhamento: number;
  children: ReactNode;
}

export function IniciarEncaminhamentoProvider({ codigoEncaminhamento, children }: Props) {
  const { valor: lido, ...leitura } = useLeitura(
    () => lerAtendimento(codigoEncaminhamento),
    [Encaminhamento, FormacaoEquipe],
  );
  const [isExecutarEnabled, alterarIsExecutarEnabled] = useState(false);
  const { isLoadingBotao, montarEtapa, acionar } = useBotoes();

  const atendimento = useMemo(
    () =>
      lido && {
        ...lido,
        isEquipeTercerizada: lido.formacao !== null && ehTerceirizada(lido.formacao),
        isLoadingBotao,
        acionar: (acao: keyof AcoesDaEtapa) => void acionar(acao),
        isExecutarEnabled,
        alterarIsExecutarEnabled,
        montarEtapa,
      },
    [lido, isLoadingBotao, acionar, isExecutarEnabled, montarEtapa],
  );

  if (atendimento) {
    return (
      <IniciarEncaminhamentoContext.Provider value={atendimento}>
        {children}
      </IniciarEncaminhamentoContext.Provider>
    );
  }
  return (
    <BackgroundPadrao>
      <Leitura {...leitura} />
    </BackgroundPadrao>
  );
}
