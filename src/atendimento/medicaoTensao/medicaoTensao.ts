/*
 * Gives access to the five stored parts of a voltage inspection (installation, readings, checklist
 * items, services and verdict) and gathers them into the object reported on conclusion. Each part
 * is read by the request's code, and one part reaches another through com. Two subclasses add what
 * the shared helpers lack: saving services together with item states, and building the report. The
 * verdict governs the report, since without one the other parts are not even read.
 */
import { decisaoExecucao } from '@/atendimento/decisao/decisao';
import { ListaDaSolicitacao, listaDaSolicitacao, RegistroUnico, registroUnico } from '@/atendimento/registro';
import { DateUtils } from '@/base/datas';
import { unico } from '@/base/unico';
import { VistoriaMedicaoTensaoSolicitacao } from '@/domain/decisoesExecucao';
import {
  VistoriaMedicaoTensaoCheckSolicitacao,
  VistoriaMedicaoTensaoDadosSolicitacao,
  VistoriaMedicaoTensaoMedicaoSolicitacao,
  VistoriaMedicaoTensaoServicoSolicitacao,
  VistoriaMedicaoTensaoVistoriaSolicitacao,
} from '@/domain/vistoriaMedicaoTensao';
import { EnumSimNaoString } from '@/enums';

/**
 * Reading this gives one record or nothing, unlike the lists below, so callers have to provide for
 * an inspection that was not recorded yet.
 */
export const getAplicVistoriaMedicaoTensaoVistoriaSolicitacao = registroUnico(
  VistoriaMedicaoTensaoVistoriaSolicitacao,
  { falha: 'Erro ao recuperar vistoria medicao tensao vistoria ' },
);

export const getAplicVistoriaMedicaoTensaoMedicaoSolicitacao = listaDaSolicitacao(
  VistoriaMedicaoTensaoMedicaoSolicitacao,
  { falha: 'Erro ao recuperar vistoria medicao tensao medicao no banco' },
);

export const getAplicVistoriaMedicaoTensaoCheckSolicitacao = listaDaSolicitacao(
  VistoriaMedicaoTensaoCheckSolicitacao,
  { falha: 'Erro recuperar vistoria medicao tensao check no banco' },
);

type Item = Pick<
  VistoriaMedicaoTensaoCheckSolicitacao,
  'codigoChecklist' | 'situacaoEncontrado' | 'situacaoDeixado'
>;
/**
 * A service is identified by codigoChecklist and sequencial together, whereas an item needs
 * codigoChecklist alone. The two matchers in gravarChecklist rely on these keys.
 */
type ServicoDoItem = Pick<
  VistoriaMedicaoTensaoServicoSolicitacao,
  'codigoChecklist' | 'sequencial' | 'executado'
>;

/** What was done for the items of the checklist. Their states are kept beside it. */
export class AplicVistoriaMedicaoTensaoServicoSolicitacao extends ListaDaSolicitacao<VistoriaMedicaoTensaoServicoSolicitacao> {
  async lerChecklist(codigo: number) {
    const itens = await this.com(getAplicVistoriaMedicaoTensaoCheckSolicitacao).ler(codigo);
    return { itens, servicos: await this.ler(codigo) };
  }

  /** Answers to what the checklist no longer holds stay as they are. */
  gravarChecklist(codigo: number, itens: Item[], servicos: ServicoDoItem[]): Promise<void> {
    // Everything inside goes through eu rather than this, including the access to the item list,
    // so that the read of the old answers and both replacements belong to one unit of work.
    return this.unidade(async eu => {
      const antes = await eu.lerChecklist(codigo);
      // Both matchers take the stored entry first and return a test for some(), which looks for a
      // new answer with the same key.
      const mesmoItem = (a: Item) => (b: Item) => a.codigoChecklist === b.codigoChecklist;
      const mesmoServico = (a: ServicoDoItem) => (b: ServicoDoItem) =>
        a.codigoChecklist === b.codigoChecklist && a.sequencial === b.sequencial;
      // substituir takes the full list for the request, so stored answers that are not repeated
      // must be put back or they would be lost. Stored service 8 of item 3 with a new answer for 9
      // gives both, while a new answer for 8 takes the old one's place. Duplicates within servicos
      // itself are passed on unchanged.
      await eu.substituir(codigo, [
        ...antes.servicos.filter(servico => !servicos.some(mesmoServico(servico))),
        ...servicos,
      ]);
      // The same merge for the item states. An empty itens therefore keeps the stored states
      // instead of clearing them.
      await eu
        .com(getAplicVistoriaMedicaoTensaoCheckSolicitacao)
        .substituir(codigo, [...antes.itens.filter(item => !itens.some(mesmoItem(item))), ...itens]);
    });
  }
}

export const getAplicVistoriaMedicaoTensaoServicoSolicitacao = unico(
  () =>
    new AplicVistoriaMedicaoTensaoServicoSolicitacao(VistoriaMedicaoTensaoServicoSolicitacao, {
      falha: 'Erro ao recuperar vistoria medicao tensao servico no banco',
    }),
);

export type Medicao = Pick<
  VistoriaMedicaoTensaoMedicaoSolicitacao,
  | 'codigoSequencial'
  | 'dataMedicao'
  | 'tipoMedicao'
  | 'carga'
  | 'faseA'
  | 'faseB'
  | 'faseC'
  | 'faseAB'
  | 'faseAC'
  | 'faseBC'
>;

/**
 * The limit is inclusive: a gap of exactly five minutes is accepted.
 */
export const MINUTOS_ENTRE_MEDICOES = 5;

/** Readings with load need some time between them. Only the last one counts, whatever its place in time. */
export function isValidoTempoEntreMedicaoInseridas(medicoes: Medicao[], nova: Medicao): boolean {
  const comCarga = ({ carga }: Medicao) => carga === EnumSimNaoString.sim;
  // The search goes by position in the list, so the caller's order decides which reading is
  // compared. After 10:00 and 10:10, both with load, a new one at 10:02 is measured against 10:10
  // and passes with 8 minutes, although 10:00 is only 2 away.
  const ultima = medicoes.findLast(comCarga);
  // A first reading with load has nothing to be compared with, and one without load needs no
  // waiting time.
  if (!ultima || !comCarga(nova)) return true;
  // The absolute value lets a reading dated before the last one be judged by the same gap.
  // Fractions are kept, so 4 minutes 59 seconds gives about 4.98 and is refused.
  const minutos = Math.abs(nova.dataMedicao.getTime() - ultima.dataMedicao.getTime()) / 60_000;
  return minutos >= MINUTOS_ENTRE_MEDICOES;
}

/** The crew's verdict on the complaint. Without it the server hears nothing of the inspection. */
export class AplicVistoriaMedicaoTensaoDadosSolicitacao extends RegistroUnico<VistoriaMedicaoTensaoDadosSolicitacao> {
  async paraConclusao(codigo: number) {
    // Read first because it decides about the rest: with no verdict the method ends here with
    // null, whatever the crew has stored in the other parts.
    const dados = await this.ler(codigo);
    if (!dados) return null;
    const vistoria = await this.com(getAplicVistoriaMedicaoTensaoVistoriaSolicitacao).ler(codigo);
    const servicos = await this.com(getAplicVistoriaMedicaoTensaoServicoSolicitacao).ler(codigo);
    const medicoes = await this.com(getAplicVistoriaMedicaoTensaoMedicaoSolicitacao).ler(codigo);
    const itens = await this.com(getAplicVistoriaMedicaoTensaoCheckSolicitacao).ler(codigo);
    // The properties are named one by one, so a stored field such as gerarPlano stays out until it
    // is added here. Some names change on the way: codigoChecklist is reported as codigoCheckList,
    // and dataMedicao as dataHoraMedicao. A missing installation record leaves medicaoVistoria
    // without an object, while parts with no rows become empty lists.
    return {
      tensaoVistoria: dados.tensaoVistoria,
      situacaoTensao: dados.situacaoTensao,
      providencias: dados.providencias,
      observacao: dados.observacao,
      analise: dados.analise,
      analiseCom: dados.analiseCom,
      sofreuNormalizacao: dados.sofreuNormalizacao,
      dataAnalise: DateUtils.converteDataHoraUTCDTO(dados.dataAnalise),
      dataEncerramento: DateUtils.converteDataHoraUTCDTO(dados.dataEncerramento),
      dataSolucao: DateUtils.converteDataHoraUTCDTO(dados.dataSolucao),
      medicaoVistoria: vistoria && {
        bitolaCondutor: vistoria.bitolaCondutor,
        classificacao: vistoria.classificacao,
        codigoEquipe: vistoria.codigoEquipe,
        codigoFuncionario: vistoria.codigoFuncionario,
        comprimentoCondutor: vistoria.comprimentoCondutor,
        faixaTensao: vistoria.faixaTensao,
        faseUc: vistoria.faseUc,
        tensaoBase: vistoria.tensaoBase,
        tipoCondutor: vistoria.tipoCondutor,
        tipoFornecimento: vistoria.tipoFornecimento,
        tipoLigacao: vistoria.tipoLigacao,
        tipoRamal: vistoria.tipoRamal,
      },
      listaMedicaoVistoriaSer: servicos.map(({ codigoChecklist, executado, sequencial }) => ({
        codigoCheckList: codigoChecklist,
        executado,
        sequencial,
      })),
      listaMedicaoVistoriaMed: medicoes.map(medicao => ({
        dataHoraMedicao: DateUtils.converteDataHoraUTCDTO(medicao.dataMedicao),
        carga: medicao.carga,
        codigoSequencial: medicao.codigoSequencial,
        faseA: medicao.faseA,
        faseAB: medicao.faseAB,
        faseAC: medicao.faseAC,
        faseB: medicao.faseB,
        faseBC: medicao.faseBC,
        faseC: medicao.faseC,
        tipoMedicao: medicao.tipoMedicao,
      })),
      listaMedicaoVistoriaCheck: itens.map(({ codigoChecklist, situacaoDeixado, situacaoEncontrado }) => ({
        situacaoDeixado,
        codigoCheckList: codigoChecklist,
        situacaoEncontrado,
      })),
    };
  }
}

export const getAplicVistoriaMedicaoTensaoDadosSolicitacao = unico(
  () =>
    new AplicVistoriaMedicaoTensaoDadosSolicitacao(VistoriaMedicaoTensaoDadosSolicitacao, {
      falha: 'Erro ao recuperar vistoria medicao tensao dados',
    }),
);

/**
 * The decision gets the accessors themselves, not instances. A further stored part of the
 * inspection would have to be listed here for the decision to know of it.
 */
export const getAplicVistoriaMedicaoTensaoSolicitacao = decisaoExecucao(VistoriaMedicaoTensaoSolicitacao, [
  getAplicVistoriaMedicaoTensaoServicoSolicitacao,
  getAplicVistoriaMedicaoTensaoCheckSolicitacao,
  getAplicVistoriaMedicaoTensaoMedicaoSolicitacao,
  getAplicVistoriaMedicaoTensaoVistoriaSolicitacao,
  getAplicVistoriaMedicaoTensaoDadosSolicitacao,
]);
