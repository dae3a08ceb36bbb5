/*
 * Records a whole meter swap in four tabs that share one set of sections: the bulletin, the meter
 * removed, the new meter and the seals. What the removal tab reports is kept in state here and
 * handed to the tab of the new meter. Saving first checks the sections in tab order, then stores
 * them in another order, and closes the window only if that succeeds. The isAlteracaoCarga
 * parameter decides whether the bulletin is merely shown or also written here.
 */
import type { StaticScreenProps } from '@react-navigation/native';
import { useState } from 'react';

import { getAplicTrocaMedidorSolicitacaoExecucao } from '@/atendimento/aferirMedidor/aferirMedidor';
import { oferecerAviso } from '@/atendimento/aferirMedidor/formularioTroca';
import { LacresDaTroca } from '@/atendimento/aferirMedidor/Lacres';
import { NovoMedidor } from '@/atendimento/aferirMedidor/NovoMedidor';
import { RetiradaMedidor, type Retirada } from '@/atendimento/aferirMedidor/RetiradaMedidor';
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { SecoesEmAbas } from '@/atendimento/assistente/SecoesEmAbas';
import { useSecao, useSecoes } from '@/atendimento/secoes';
import { avisarRecusa } from '@/componentes/avisarRecusa';
import { SearchFieldTipoBoletim } from '@/componentes/campos/listas';
import { busca, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FolhaModal } from '@/componentes/formulario/FolhaModal';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useOcupado } from '@/componentes/useOcupado';
import type { TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao } from '@/domain/trocaMedidor';
import { EnumOperacaoBoletimAfericao as Operacao, EnumSimNaoString } from '@/enums';

import { getAplicVistoriaAlteracaoCargaSolicitacao } from './resultados';

/**
 * The operation is a description for display only; the save function leaves it out.
 */
interface Dados {
  operacao: string;
  codigoTipoBoletim: number | null;
  observacao: string;
}

const nunca = () => false;

/**
 * The operation and the bulletin type can never be edited, so the type must come from loading.
 * Only the observation opens up, and only after a load change.
 */
const camposDe = (operacao: Operacao, isAlteracaoCarga: boolean): Campos<Dados> => ({
  operacao: texto('Operação', { inicial: Operacao.descricao[operacao], editavel: nunca }),
  codigoTipoBoletim: busca(SearchFieldTipoBoletim, { editavel: nunca }),
  observacao: texto('Observação', { inicial: ' ', editavel: () => isAlteracaoCarga }, { multiline: true }),
});

/** The bulletin as its own window has saved it. After a load change there is no such window: it is saved here. */
function AbaDados({ isAlteracaoCarga }: { isAlteracaoCarga: boolean }) {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id, boletimAfericao } = encaminhamento.solicitacao;
  const aplic = getAplicTrocaMedidorSolicitacaoExecucao();
  const form = useFormulario<
    Dados,
    TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao & Pick<Dados, 'operacao'>
  >(
    camposDe(boletimAfericao?.operacao ?? Operacao.Inspecao, isAlteracaoCarga),
    async () => {
      const gravada = await aplic.ler(id);
      if (!isAlteracaoCarga) return gravada;
      const carga = await getAplicVistoriaAlteracaoCargaSolicitacao().ler(id);
      // The type stands after the spread so that the load change's value wins over the one stored
      // with the swap.
      return { ...gravada, codigoTipoBoletim: carga?.codigoTipoBoletim };
    },
    async ({ codigoTipoBoletim, observacao }) => {
      // The form still takes part as a section, but has nothing to write.
      if (!isAlteracaoCarga) return;
      // Setting medidorTrocado meets one of the two conditions in faltaTroca; the other is the
      // date on which the new meter was placed. The issue date is renewed at each save.
      await aplic.gravar(id, {
        codigoTipoBoletim,
        observacao,
        dataEmissao: new Date(),
        medidorTrocado: EnumSimNaoString.sim,
      });
    },
    useRascunho('dados'),
  );
  useSecao('dados', form);
  return <Formulario {...form} />;
}

type Props = StaticScreenProps<{ isAlteracaoCarga?: boolean } | undefined>;

/** A whole meter swap, beside the steps of the wizard. */
export function ModalTrocaMedidorExecucao({ route: { params } }: Props) {
  // This is the id of the encaminhamento, which the notice needs. The bulletin is read and written
  // under the id of its solicitacao instead.
  const { id } = useIniciarEncaminhamento().encaminhamento;
  const { voltar } = useNavegacao();
  const [ocupado, executar] = useOcupado();
  const secoes = useSecoes();
  const [indice, setIndice] = useState(0);
  // Undefined until the removal tab first reports, so the new meter's tab must cope with no
  // removed meters.
  const [retirada, setRetirada] = useState<Pick<Retirada, 'medidoresRetirados'>>();

  const abas = [
    {
      nome: 'dados',
      titulo: 'Dados',
      conteudo: <AbaDados isAlteracaoCarga={params?.isAlteracaoCarga ?? false} />,
    },
    { nome: 'retirada', titulo: 'Retirada', conteudo: <RetiradaMedidor aoMudar={setRetirada} /> },
    {
      nome: 'novoMedidor',
      titulo: 'Instalação.',
      conteudo: <NovoMedidor hospede="aba" medidoresRetirados={retirada?.medidoresRetirados} />,
    },
    { nome: 'lacres', titulo: 'Lacres', conteudo: <LacresDaTroca /> },
  ];
  // Kept in tab order, because the position that recusada returns is used directly as the index of
  // the tab to show.
  const nomes = abas.map(({ nome }) => nome);

  const salvar = async () => {
    const errada = await secoes.recusada(nomes);
    if (errada >= 0) {
      setIndice(errada);
      // After the form's own notice, whose place it takes.
      avisarRecusa('Preencha corretamentos os campos');
      return;
    }
    // The bulletin goes last: with it the swap counts as recorded.
    if (!(await secoes.salvar(['retirada', 'novoMedidor', 'lacres', 'dados']))) return;
    // Reached only when all four sections are stored. The window is left first, and the notice is
    // offered after it.
    voltar();
    oferecerAviso(id);
  };

  return (
    <FolhaModal titulo="Troca do medidor" inteira salvando={ocupado} aoSalvar={() => executar(salvar)}>
      <SecoesEmAbas secoes={secoes} abas={abas} indice={indice} aoMudar={setIndice} />
    </FolhaModal>
  );
}
