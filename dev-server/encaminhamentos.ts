/*
 * Keeps the log of dispatches and serves it to the devices. New orders, rescues and cancellations
 * are all appended to `estado.despachos`, and its length yields the next number, so removing an
 * entry would make codes repeat. An import returns the entries that the asking unit has not
 * confirmed, and a confirmation stores their codes for that unit.
 */
import { EnumAcaoEncaminhamento, EnumTipoProcesso } from '@/enums';

import { criarSolicitacao, type Chamado } from './dados/solicitacoes';
import type { Estado } from './estado';
import { unidadeDoPedido, type Pedido, type Rotas } from './pedido';

export interface Encaminhamento {
  codigoEncaminhamento: number;
  codigoZtSolicitacao: number;
  acaoEncaminhamento: EnumAcaoEncaminhamento;
  /**
   * A rescue puts the code of the dispatch that it takes back here; a new order has null.
   */
  codigoEncaminhamentoResgate: number | null;
  auxilio: 'S' | 'N';
}

export interface Despacho {
  encaminhamento: Encaminhamento;
  /**
   * An entry may lack it: the import then sends the dispatch alone.
   */
  solicitacao?: Partial<ReturnType<typeof criarSolicitacao>>;
}

const { EncaminhamentoDeSolicitacao, CancelamentoDeSolicitacao, ResgateSolicitacao } = EnumAcaoEncaminhamento;

/**
 * Rescues and cancellations use up numbers as well: after order 1 and its rescue, the next order
 * is number 3, with the code 3003.
 */
const proximoNumero = (estado: Estado) => estado.despachos.length + 1;
const codigoEncaminhamento = (numero: number) => 3_000 + numero;

function despacharUm(estado: Estado, chamado: Chamado): Despacho {
  // Read once, before the push below changes it, so that the dispatch code and the keys of the
  // order come from the same number.
  const numero = proximoNumero(estado);
  const solicitacao = criarSolicitacao(numero, chamado);
  const despacho: Despacho = {
    encaminhamento: {
      codigoEncaminhamento: codigoEncaminhamento(numero),
      codigoZtSolicitacao: solicitacao.codigoZtSolicitacao,
      acaoEncaminhamento: EncaminhamentoDeSolicitacao,
      codigoEncaminhamentoResgate: null,
      auxilio: chamado.auxilio ? 'S' : 'N',
    },
    solicitacao,
  };
  estado.despachos.push(despacho);
  return despacho;
}

/** Sends work orders to the crews; they get them with their next import. */
export const despachar = (estado: Estado, chamados: Chamado[]) =>
  chamados.map(chamado => despacharUm(estado, chamado));

/**
 * Appends a copy of the dispatch under a fresh code and leaves the earlier entry in the log.
 * `acao` is spread last, so it overrides the copied action. The request is passed on as the same
 * object, which the import relies on to send it once.
 */
function desfazer(estado: Estado, { encaminhamento, solicitacao }: Despacho, acao: Partial<Encaminhamento>) {
  const codigo = codigoEncaminhamento(proximoNumero(estado));
  const despacho = {
    encaminhamento: { ...encaminhamento, codigoEncaminhamento: codigo, ...acao },
    solicitacao,
  };
  estado.despachos.push(despacho);
  return despacho;
}

/** Takes one order back from the crew. */
export const resgatar = (estado: Estado, despacho: Despacho) =>
  desfazer(estado, despacho, {
    acaoEncaminhamento: ResgateSolicitacao,
    codigoEncaminhamentoResgate: despacho.encaminhamento.codigoEncaminhamento,
  });

/** Cancels the request, and with it every order for it. */
export const cancelar = (estado: Estado, despacho: Despacho) =>
  desfazer(estado, despacho, { acaoEncaminhamento: CancelamentoDeSolicitacao });

/**
 * Confirmations count for one unit only: when unit 12 confirms 3001, the key is "12/3001", and
 * other units still receive that entry.
 */
const chaveConfirmacao = (pedido: Pedido, codigo: number) => `${unidadeDoPedido(pedido)}/${codigo}`;

export const rotasEncaminhamentos: Rotas = {
  /** It knows the processes of its own orders. */
  'GET /v1/Processos/ValidarProcesso': ({ consulta }, { despachos }) => {
    // A missing parameter becomes 0 and an unreadable one NaN; neither equals the key of an order
    // built here.
    const numero = Number(consulta.get('numeroProcesso'));
    const existe = despachos.some(({ solicitacao }) => solicitacao?.codigoProcesso === numero);
    return existe ? [{ tipoProcesso: EnumTipoProcesso.Rm }] : [];
  },

  'GET /v1/Solicitacoes/ImportarSolicitacoes': (pedido, estado) => {
    // `vazio` outweighs the confirmations, so a device without data also gets the entries that its
    // unit confirmed earlier.
    const novos = estado.despachos.filter(
      ({ encaminhamento }) =>
        pedido.sessao?.vazio ||
        !estado.confirmados.has(chaveConfirmacao(pedido, encaminhamento.codigoEncaminhamento)),
    );
    // An order and its rescue can both be new and then bring the same request object twice; the
    // set below keeps one of them.
    const solicitacoes = novos.flatMap(({ solicitacao }) => solicitacao ?? []);
    return {
      encaminhamentos: novos.map(({ encaminhamento }) => encaminhamento),
      solicitacoes: [...new Set(solicitacoes)],
    };
  },

  'POST /v1/Solicitacoes/ConfirmarSolicitacoes': (pedido, estado) => {
    const { encaminhamentos } = pedido.corpo as { encaminhamentos: number[] };
    encaminhamentos.forEach(codigo => estado.confirmados.add(chaveConfirmacao(pedido, codigo)));
    // From here on the unit's confirmations decide again what this session imports.
    if (pedido.sessao) pedido.sessao.vazio = false;
  },
};
