import { EnumAcaoEncaminhamento } from '@/enums';
import { getEstado, gravarEstado } from '@/estado/estado';
import { setPendentesSincronismo, type SolicitacoesSincronizarDTO } from '@/estado/fatias';

export type EncaminhamentoRecebido = SolicitacoesSincronizarDTO['encaminhamentos'][number];
export type SolicitacaoRecebida = SolicitacoesSincronizarDTO['solicitacoes'][number];

const ler = (): SolicitacoesSincronizarDTO =>
  getEstado().getState().encaminhamentosPendentes.pendentesSincronismo;

/** A request stays as long as an order names it. */
function gravar(encaminhamentos: EncaminhamentoRecebido[], solicitacoes: SolicitacaoRecebida[]): void {
  const pedidas = new Set(encaminhamentos.map(e => e.codigoZtSolicitacao));
  const restantes = solicitacoes.filter(s => pedidas.has(s.codigoZtSolicitacao));
  getEstado().dispatch(setPendentesSincronismo({ encaminhamentos, solicitacoes: restantes }));
}

/** The earlier entries whose key no new one has, then the new ones. */
function juntar<T>(antigos: T[], novos: T[], chave: keyof T): T[] {
  const chaves = new Set(novos.map(novo => novo[chave]));
  return [...antigos.filter(antigo => !chaves.has(antigo[chave])), ...novos];
}

/** Whether an order settles another one: by being it, or by taking it back. */
export function resolve(e: EncaminhamentoRecebido, outro: EncaminhamentoRecebido): boolean {
  if (outro.codigoEncaminhamento === e.codigoEncaminhamento) return true;
  if (e.acaoEncaminhamento === EnumAcaoEncaminhamento.ResgateSolicitacao) {
    return outro.codigoEncaminhamento === e.codigoEncaminhamentoResgate;
  }
  const cancela = e.acaoEncaminhamento === EnumAcaoEncaminhamento.CancelamentoDeSolicitacao;
  const daMesma = outro.codigoZtSolicitacao === e.codigoZtSolicitacao;
  return cancela && daMesma && outro.codigoEncaminhamento < e.codigoEncaminhamento;
}

/**
 * What the server has sent and the database doesn't hold yet. It outlives the process: the server never sends
 * an order again once it is confirmed.
 */
export const respostaRetida = {
  ler,

  /** Completes when the orders are safe in the device's storage. */
  async reter({ encaminhamentos, solicitacoes }: SolicitacoesSincronizarDTO): Promise<void> {
    const retida = ler();
    gravar(
      juntar(retida.encaminhamentos, encaminhamentos, 'codigoEncaminhamento'),
      juntar(retida.solicitacoes, solicitacoes, 'codigoZtSolicitacao'),
    );
    await gravarEstado();
  },

  liberar(guardados: EncaminhamentoRecebido[]): void {
    const { encaminhamentos, solicitacoes } = ler();
    const restantes = encaminhamentos.filter(
      retido => !guardados.some(guardado => resolve(guardado, retido)),
    );
    gravar(restantes, solicitacoes);
  },

  /** An order that can't be stored lets the others go first. */
  adiar({ codigoEncaminhamento }: EncaminhamentoRecebido): void {
    const { encaminhamentos, solicitacoes } = ler();
    const eh = (e: EncaminhamentoRecebido) => e.codigoEncaminhamento === codigoEncaminhamento;
    gravar([...encaminhamentos.filter(e => !eh(e)), ...encaminhamentos.filter(eh)], solicitacoes);
  },
};
