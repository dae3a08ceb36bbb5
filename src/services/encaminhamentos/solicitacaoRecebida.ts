/*
 * Turns the requests that the server has sent into an ordered list of database writes, without
 * running any of them. Tables of part descriptions say which entity takes which section of a
 * reply, and which fields go by another name there. The first step writes the core parts of all
 * requests together; each later step writes one kind of part for all of them. Parts that hold the
 * crew's answers are wrapped, so that the request in progress is left out when they are written.
 * The caller runs the steps in order and hands each its transaction.
 */
import type { Transacao } from '@/base/baseDados';
import { exigirTexto } from '@/base/resposta';
import { BoletimAfericaoSolictacao } from '@/domain/boletimAfericaoSolicitacao';
import { ComplementoSolicitacao, DadoSolicitacao } from '@/domain/dadosSolicitacao';
import { EquipamentosSolicitacao } from '@/domain/equipamentosSolicitacao';
import { FaturaAbertaSolicitacao, FaturaSolicitacao } from '@/domain/faturasSolicitacao';
import { ManobraSolicitacao } from '@/domain/manobraSolicitacao';
import { MedicaoTensaoSolicitacao } from '@/domain/medicaoTensaoSolicitacao';
import {
  AnaliseVistoriaPedidoLigacaoSolicitacao,
  TrafoCorrentePedidoLigacaoSolicitacao,
  TrafoServicoPedidoLigacaoSolicitacao,
  VistoriaPedidoLigacaoSolicitacao,
} from '@/domain/pedidoLigacaoSolicitacao';
import { Solicitacao } from '@/domain/solicitacao';
import { FaturamentoUcSolicitacao, MedidorUcSolicitacao, UcSolicitacao } from '@/domain/ucSolicitacao';
import { VistoriaPadraoSolicitacao } from '@/domain/vistoriaPadraoSolicitacao';
import {
  ItemVistoriaUnidadeConsumidoraSolicitacao,
  VistoriaUnidadeConsumidoraSolicitacao,
} from '@/domain/vistoriaUcSolicitacao';
import { EnumEnergiaIrrigacao, EnumSimNaoString } from '@/enums';

import { sincronizarApr } from './aprRecebida';
import type { SolicitacaoRecebida } from './despachosRecebidos';
import { ouNulo, ParteRecebida, type RespostaDe } from './parteRecebida';
import { getRepEncaminhamentos } from './repEncaminhamentos';

/**
 * The least that a step needs of a part, so that `respondida` can wrap a `ParteRecebida` of any
 * entity as well as a plain function such as `sincronizarApr`.
 */
interface Parte {
  /**
   * `respostas` may be empty: `respondida` can filter out the only request there is.
   */
  receber(t: Transacao, respostas: RespostaDe[]): Promise<void>;
}

/** Latitude and longitude come in one text, with a comma between them; what is missing counts as 0. */
const coordenada = (indice: 0 | 1) =>
  ouNulo(
    'latitudeLongitude',
    linha => Number(exigirTexto(linha, 'latitudeLongitude').split(',')[indice]) || 0,
  );

/**
 * Stands in place of a key and ignores the row, so an item arrives as not inspected whatever the
 * server says of it. As a received list replaces the stored rows, this would wipe the crew's
 * answers if the part weren't wrapped in `respondida`.
 */
const naoVistoriado = () => EnumSimNaoString.nao;

/** What every request has. */
const nucleo = [
  new ParteRecebida({ entidade: Solicitacao }),
  new ParteRecebida({
    entidade: EquipamentosSolicitacao,
    campos: {
      nomeAlimentador: 'alimentadorNome',
      nomeBarramento: 'barramentoNome',
      nomeSeccionador: 'seccionadorNome',
      nomeSubestacao: 'subestacaoNome',
      latitude: coordenada(0),
      longitude: coordenada(1),
    },
  }),
  new ParteRecebida({ entidade: ComplementoSolicitacao, campos: { informarAPR: 'informarApr' } }),
  new ParteRecebida({
    entidade: DadoSolicitacao,
    campos: { nrMedidorAnterior: 'nrMedidorKwhAnterior', nrMedidorPosterior: 'nrMedidorKwhPosterior' },
  }),
  new ParteRecebida({
    entidade: UcSolicitacao,
    em: 'uc',
    obrigatoria: true,
    campos: { celular: 'foneCelular', sequenciaLeitura: 'sequenciaLeit' },
  }),
  new ParteRecebida({
    entidade: FaturamentoUcSolicitacao,
    em: 'uc',
    campos: {
      energiaIrrigacao: ouNulo(
        'energiaIrrigacao',
        linha => Number(linha.energiaIrrigacao) > EnumEnergiaIrrigacao.Nao,
      ),
    },
  }),
  new ParteRecebida({ entidade: MedidorUcSolicitacao, em: 'uc' }),
];

/** A part in which the crew stores its answers. The request that the crew is working on keeps it. */
const respondida = (parte: Parte): Parte => ({
  // The order in progress is looked up at each write, within the given transaction, and not when
  // the steps are built: the crew may have begun or ended an order in between.
  receber: async (t, respostas) => {
    // At most one order comes back, the one with the lowest id; orders still pending don't count,
    // so their requests are overwritten.
    const emAndamento = await getRepEncaminhamentos()
      .em(t)
      .recuperarEmAndamento({ loadEagerRelations: false });
    // With replies for 41, 42 and 43 and an order in progress for 42, only 41 and 43 go on.
    // Without such an order the comparison is with undefined, and all of them pass. The parts that
    // aren't wrapped are still updated for 42.
    const outras = respostas.filter(([codigo]) => codigo !== emAndamento?.codigoZTSolicitacao);
    // A request that was left out isn't among the parents whose rows `ParteRecebida` deletes, so
    // its stored list survives whole.
    await parte.receber(t, outras);
  },
});

/** What only some requests have, in the order in which it is stored. */
const partes: Parte[] = [
  new ParteRecebida({
    entidade: FaturaSolicitacao,
    em: 'faturas',
    dono: 'codigoZtSolicitacao',
    vaziaRemove: true,
  }),
  new ParteRecebida({
    entidade: FaturaAbertaSolicitacao,
    em: 'faturasAberto',
    dono: 'codigoZtSolicitacao',
    vaziaRemove: true,
  }),
  new ParteRecebida({ entidade: VistoriaPadraoSolicitacao, em: 'vistoriaPadrao' }),
  respondida({ receber: sincronizarApr }),
  new ParteRecebida({
    entidade: ManobraSolicitacao,
    em: 'manobrasProgramadas',
    dono: 'codigoZtSolicitacao',
    vaziaRemove: true,
    campos: { codigoItransformador: 'codigoItransfor', fase: 'fases' },
  }),
  new ParteRecebida({
    entidade: MedicaoTensaoSolicitacao,
    em: 'medicaoDeTensao',
    campos: { tipoAnormalidade: 'descricaoTipoAnormalidade' },
  }),
  new ParteRecebida({
    entidade: BoletimAfericaoSolictacao,
    em: 'boletimDeAfericao',
    campos: {
      pedidoCsm: 'aPedidoCsm',
      microgeracao: 'microGeracao',
      codigoMarcaMedRetirado: 'codigoMarcaMedidorRetirado',
      codigoMarcaRetMicroGera: 'codigoMarcaMedidorMicroGeracaoRetirado',
      nrMedMicroGeraRetirado: 'nrMedidorMicroGeracaoRetirado',
      codigoTipoBoletim: 'codigoTipoboletim',
      dataProximoCalculoDados: 'proximoCalculoDados',
      horaInicioAfericao: 'periodoAfericaoHoraInicio',
      horaFimAfericao: 'periodoAfericaoHoraFim',
      numeroAfericao: 'numeroAfer',
    },
  }),
  new ParteRecebida({
    entidade: VistoriaUnidadeConsumidoraSolicitacao,
    em: 'vistoriaDeUc',
    // The rest of the record is what the crew finds.
    somente: [
      'codigoVistoria',
      'codigoTipoVistoria',
      'descricaoTipoVistoria',
      'observacao',
      'razao',
      'codigoImpedimentoAcesso',
      'codigoDesligamentoTecnico',
      'codigoAlteracaoCarga',
    ],
  }),
  respondida(
    new ParteRecebida({
      entidade: ItemVistoriaUnidadeConsumidoraSolicitacao,
      em: 'vistoriaDeUc.itens',
      dono: 'codigoZtSolicitacao',
      campos: { vistoriado: naoVistoriado, situacaoEncontrado: naoVistoriado },
    }),
  ),
  new ParteRecebida({
    entidade: AnaliseVistoriaPedidoLigacaoSolicitacao,
    em: 'pedidoLigacaoReprovado',
    dono: 'codigoZtSolicitacao',
  }),
  new ParteRecebida({ entidade: VistoriaPedidoLigacaoSolicitacao, em: 'pedidoDeLigacao' }),
  new ParteRecebida({
    entidade: TrafoCorrentePedidoLigacaoSolicitacao,
    em: 'pedidoDeLigacao.trafoCorrente',
    dono: 'codigoZtSolicitacao',
    campos: { sequencial: 'id' },
  }),
  new ParteRecebida({
    entidade: TrafoServicoPedidoLigacaoSolicitacao,
    em: 'pedidoDeLigacao.trafoServico',
    dono: 'codigoZtSolicitacao',
    campos: { sequencial: 'id' },
  }),
];

/**
 * A write that waits for its transaction: nothing happens until it is called, so the caller
 * decides which steps share one.
 */
export type Passo = (t: Transacao) => Promise<void>;

/** The writes that store requests: first the requests, then each kind of part, which can stand alone. */
export function passosDasSolicitacoes(solicitacoes: SolicitacaoRecebida[]): Passo[] {
  // The key travels beside the reply because `ParteRecebida` writes it into each row, as `id` of a
  // single record or as the `dono` field of a list. Request 42 with two entries in `faturas` gives
  // one Solicitacao with id 42 and two rows whose `codigoZtSolicitacao` is 42.
  const respostas = solicitacoes.map((s): RespostaDe => [s.codigoZtSolicitacao, s]);
  // The number of steps is fixed, one more than `partes`, even for an empty list of requests. A
  // reply that lacks a section is passed over inside that section's step.
  return [
    async t => {
      // One after another, as the parts share a transaction and Solicitacao has to come first. A
      // reply without the key `uc` throws in the middle of this loop, when earlier parts are
      // already written; the error must reach whoever owns the transaction, so that those writes
      // are undone. A `uc` that is null doesn't throw: its parts are skipped.
      for (const parte of nucleo) await parte.receber(t, respostas);
    },
    ...partes.map(
      (parte): Passo =>
        t =>
          parte.receber(t, respostas),
    ),
  ];
}
