import { isSameMinute } from 'date-fns';

import { RepResultados } from '@/atendimento/registro';
import { AplicCadBase } from '@/base/aplicacoes';
import { DateUtils } from '@/base/datas';
import { unico } from '@/base/unico';
import { ManobrasSolicitacaoConclusao } from '@/domain/manobrasConclusao';
import type { ManobraSolicitacao } from '@/domain/manobraSolicitacao';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumOperacaoEnvio, EnumSimNaoString, EnumTipoEquipto as Tipo } from '@/enums';
import { getAplicRegioes } from '@/listas/regioes';
import {
  copiarDe,
  equipamentoProprio,
  EQUIPAMENTOS,
  lerDe,
  lerEquipamento,
  type EnumManobravel,
  type Equipamento,
} from '@/map/equipamentos';
import { getAplicManobraSolicitacao } from '@/services/encaminhamentos/manobrasProgramadas';
import { getAplicSolicitacao } from '@/services/encaminhamentos/solicitacoes';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

type Manobra = ManobrasSolicitacaoConclusao;

const { sim, nao } = EnumSimNaoString;

/** Tells the crew that it can't finish while a switching is open. */
export const MANOBRAS_EM_ABERTO = 'Não pode concluir a solitação com manobras em aberto.';

/** Only these are switched phase by phase. */
const COM_FASE: EnumManobravel[] = [
  Tipo.Transformador,
  Tipo.Seccionador,
  Tipo.InstCapacitora,
  Tipo.InstReguladora,
];
const COM_COMENTARIO: EnumManobravel[] = [Tipo.InstCapacitora, Tipo.InstReguladora];

export const temFase = (tipo: EnumManobravel | null) => tipo !== null && COM_FASE.includes(tipo);
export const temComentario = (tipo: EnumManobravel | null) => tipo !== null && COM_COMENTARIO.includes(tipo);

/** What the crew says of an operation that it begins. */
type Lancamento = Pick<
  Manobra,
  | 'codigoManobra'
  | 'dataInicial'
  | 'dataFinal'
  | 'descricao'
  | 'fases'
  | 'estadoOriginal'
  | 'estadoManobra'
  | 'codigoComentarioAbertura'
  | 'codigoComentarioEncerramento'
> & { tipoEquipto: EnumManobravel; equipamento: number };

/** What it says at the end. All else stays as it was begun, whatever the map holds by then. */
type Encerramento = Pick<Manobra, 'descricao' | 'codigoComentarioEncerramento' | 'dataFinal'>;

/** How the server calls a change, and the operation under which it is queued. */
const ACOES = {
  lancamento: [1, EnumOperacaoEnvio.InclusaoManobras],
  exclusao: [2, EnumOperacaoEnvio.ExclusaoManobras],
  execucao: [3, EnumOperacaoEnvio.EncerramentoManobras],
  estornoExecucao: [4, EnumOperacaoEnvio.ReaberturaManobras],
} as const;

const paraEnvio = (acao: number, manobra: Manobra, { codigoSolicitacao }: Solicitacao) => ({
  acao,
  codigoAlimentador: manobra.codigoAlimentador,
  codigoBarramento: manobra.codigoBarramento,
  codigoComentarioAbertura: manobra.codigoComentarioAbertura,
  codigoComentarioEncerramento: manobra.codigoComentarioEncerramento,
  codigoIcapacitora: manobra.codigoCapacitora,
  codigoIreguladora: manobra.codigoIreguladora,
  codigoItransfor: manobra.codigoItransfor,
  // The server knows an operation that it hasn't scheduled by the row's own key.
  codigoManobra: manobra.codigoManobra || manobra.id,
  codigoPontoSc: manobra.codigoPontoSc,
  codigoRegiaoIc: manobra.codigoRegiaoIc,
  codigoRegiaoIr: manobra.codigoRegiaoIr,
  codigoRegiaoIt: manobra.codigoRegiaoIt,
  codigoRegiaoSc: manobra.codigoRegiaoSc,
  codigoSeccionadora: manobra.codigoSeccionador,
  codigoSequencial: null,
  codigoSolicitacao,
  codigoSolicitacaoZt: manobra.codigoZtSolicitacao,
  codigoSubestacao: manobra.codigoSubestacao ?? '',
  codigoTipoSeccionador: manobra.tipoSeccionador,
  codigoUc: manobra.codigoConsumidor,
  dataFinal: manobra.dataFinal && DateUtils.converteDataHoraUTCDTO(manobra.dataFinal),
  dataInicial: DateUtils.converteDataHoraUTCDTO(manobra.dataInicial),
  descricao: manobra.descricao,
  encerrado: manobra.encerrado,
  estadoManobra: manobra.estadoManobra,
  estadoOriginal: manobra.estadoOriginal,
  fases: manobra.fases,
  tipoEquipto: manobra.tipoEquipto,
});

const nomeDaRegiao = async (id: number) => (await getAplicRegioes().recuperarPorId(id))?.nome ?? '';

/** The element of a scheduled operation, as the schedule tells of it: what is new isn't in the map yet. */
async function equipamentoProgramado(
  codigoZtSolicitacao: number,
  { codigoManobra, tipoEquipto, equipamento }: Lancamento,
): Promise<Equipamento | null> {
  const programada = await getAplicManobraSolicitacao().recuperarManobra(codigoZtSolicitacao, codigoManobra);
  if (programada?.tipoEquipamento !== tipoEquipto) return null;
  const lido = { idRegiao: 0, ...lerDe(programada, EQUIPAMENTOS[tipoEquipto].programada) };
  return Number(lido.id) === equipamento ? { ...lido, id: equipamento } : null;
}

/** With what is known of the element. Of the others only those that the request itself names are told. */
async function comEquipamento(solicitacao: Solicitacao, lancada: Lancamento): Promise<Partial<Manobra>> {
  const { id, uc, equipamentos } = solicitacao;
  const { equipamento, ...lancamento } = lancada;
  const { tipoEquipto, fases, codigoComentarioAbertura, codigoComentarioEncerramento } = lancamento;
  const lido =
    (await lerEquipamento(tipoEquipto, equipamento)) ??
    (await equipamentoProgramado(id, lancada)) ??
    equipamentoProprio(solicitacao, tipoEquipto, equipamento);
  if (!lido) {
    throw new Error(tipoEquipto === Tipo.Consumidor ? 'Insira uma UC' : 'Equipamento não encontrado no mapa');
  }
  const doEquipamento = copiarDe(lido, EQUIPAMENTOS[tipoEquipto].manobra);
  return {
    ...lancamento,
    codigoZtSolicitacao: id,
    fases: temFase(tipoEquipto) ? fases : (uc?.fase ?? ''),
    codigoComentarioAbertura: temComentario(tipoEquipto) ? codigoComentarioAbertura : 0,
    codigoComentarioEncerramento: temComentario(tipoEquipto) ? codigoComentarioEncerramento : 0,
    codigoSubestacao: equipamentos?.codigoSubestacao ?? '',
    tipoSeccionador: equipamentos?.codigoTipoSeccionador ?? '',
    ...doEquipamento,
    nomeRegiao: doEquipamento.nomeRegiao ?? (await nomeDaRegiao(lido.idRegiao)),
  };
}

/** What the crew switches on the network. The control centre is told of each change in the unit that stores it. */
export class AplicManobrasSolicitacaoConclusao extends AplicCadBase<Manobra> {
  recuperarManobrasSolicitacao(codigoZtSolicitacao: number): Promise<Manobra[]> {
    return this.recuperar({ where: { codigoZtSolicitacao, excluir: nao }, order: { id: 'ASC' } });
  }

  /** The one that ended last. */
  recuperarUltimaManobra(codigoZtSolicitacao: number): Promise<Manobra | null> {
    return this.recuperarUm({ where: { codigoZtSolicitacao, excluir: nao }, order: { dataFinal: 'DESC' } });
  }

  existeManobraPendente(codigoZtSolicitacao: number): Promise<boolean> {
    return this.existe({ where: { codigoZtSolicitacao, encerrado: nao, excluir: nao } });
  }

  /** Deleted ones count: the control centre has been told of them. */
  existeManobrasSolicitacao(codigoZtSolicitacao: number): Promise<boolean> {
    return this.existe({ where: { codigoZtSolicitacao } });
  }

  /** The scheduled operations that the crew has still to begin. */
  async recuperarProgramadasPendentes(codigoZtSolicitacao: number): Promise<ManobraSolicitacao[]> {
    const lancadas = await this.recuperarManobrasSolicitacao(codigoZtSolicitacao);
    const feitas = lancadas.flatMap(({ codigoManobra }) => codigoManobra ?? []);
    return this.com(getAplicManobraSolicitacao).recuperarManobrasPendentes(feitas, codigoZtSolicitacao);
  }

  async inserirManobra(solicitacao: Solicitacao, lancamento: Lancamento): Promise<void> {
    const manobra = await comEquipamento(solicitacao, lancamento);
    await this.unidade(async eu => eu.informar(await eu.salvar(manobra), 'lancamento'));
  }

  /** What ends in the minute of its start doesn't end before it: a scheduled start has seconds. */
  encerrarManobra(id: number, encerramento: Encerramento): Promise<void> {
    return this.unidade(async eu => {
      const inicio = (await eu.recuperarPorId(id))?.dataInicial;
      const fim = encerramento.dataFinal;
      const dataFinal = fim && inicio && isSameMinute(fim, inicio) ? inicio : fim;
      await eu.mudar(id, { ...encerramento, dataFinal, encerrado: sim }, 'execucao');
    });
  }

  estornarManobra(id: number): Promise<void> {
    return this.mudar(id, { encerrado: nao }, 'estornoExecucao');
  }

  excluirManobra(id: number): Promise<void> {
    return this.mudar(id, { excluir: sim }, 'exclusao');
  }

  /** What has been done already is told once. */
  private mudar(id: number, mudanca: Partial<Manobra>, acao: keyof typeof ACOES): Promise<void> {
    return this.unidade(async eu => {
      const manobra = await eu.recuperarPorId(id);
      if (!manobra) throw new Error('Manobra não encontrada.');
      if (manobra.excluir === sim || manobra.encerrado === mudanca.encerrado) return;
      await eu.salvar({ ...mudanca, id });
      await eu.informar(id, acao);
    });
  }

  private async informar(id: number, nome: keyof typeof ACOES): Promise<void> {
    const manobra = (await this.recuperarPorId(id)) as Manobra;
    const solicitacao = await this.com(getAplicSolicitacao).recuperarPorId(manobra.codigoZtSolicitacao, {
      loadEagerRelations: false,
    });
    if (!solicitacao) throw new Error('Solicitação não encontrada.');
    const [acao, operacao] = ACOES[nome];
    const dados = JSON.stringify(paraEnvio(acao, manobra, solicitacao));
    await this.com(getAplicComunicacaoApi).adicionarNovo(id, operacao, solicitacao.codigoProcesso, dados);
  }
}

export const getAplicManobrasSolicitacaoConclusao = unico(
  () => new AplicManobrasSolicitacaoConclusao(new RepResultados(ManobrasSolicitacaoConclusao)),
);
