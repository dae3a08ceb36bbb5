/*
 * Stores the notification term of a request and shapes it for the report to the server. The term
 * and its item list are written within one unidade and read back by the same request id, so the
 * two stay a pair.
 */
import { lugarDaMudanca } from '@/atendimento/lugarDaMudanca';
import { listaDaSolicitacao, RegistroUnico } from '@/atendimento/registro';
import { DateUtils } from '@/base/datas';
import { unico } from '@/base/unico';
import type { Solicitacao } from '@/domain/solicitacao';
import { TermoItemNotificacaoSolicitacao, TermoNotificacaoSolicitacao } from '@/domain/termoNotificacao';
import type { Posicao } from '@/platform/posicao';

export const getAplicTermoItemNotificacaoSolicitacoes = listaDaSolicitacao(TermoItemNotificacaoSolicitacao);

/** What the crew notifies the customer of. */
export class AplicTermoNotificacaoSolicitacoes extends RegistroUnico<TermoNotificacaoSolicitacao> {
  emitir(
    { id, codigoProcesso }: Solicitacao,
    observacao: string,
    itens: number[],
    posicao: Posicao | null,
  ): Promise<void> {
    return this.unidade(async eu => {
      // Each call stamps a new hour, so it is for terms that changed: the tests expect a mere look
      // to keep the old data.
      await eu.gravar(id, {
        ...lugarDaMudanca(posicao),
        observacao,
        data: new Date(),
        numeroNotificacao: codigoProcesso,
      });
      const linhas = itens.map(codigoItemNotificacao => ({ codigoItemNotificacao }));
      // The new list takes the place of the former one, so callers pass all items, not just the
      // added ones.
      await eu.com(getAplicTermoItemNotificacaoSolicitacoes).substituir(id, linhas);
    });
  }

  async paraConclusao(codigo: number) {
    const termo = await this.ler(codigo);
    // Without a term the answer is null, and the items aren't read.
    if (!termo) return null;
    const itens = await this.com(getAplicTermoItemNotificacaoSolicitacoes).ler(codigo);
    return {
      numeroNotificacao: termo.numeroNotificacao,
      data: DateUtils.formatDateTime(termo.data),
      latitude: termo.latitude,
      longitude: termo.longitude,
      observacao: termo.observacao,
      codigoItens: itens.map(({ codigoItemNotificacao }) => codigoItemNotificacao),
    };
  }
}

export const getAplicTermoNotificacaoSolicitacoes = unico(
  () =>
    new AplicTermoNotificacaoSolicitacoes(TermoNotificacaoSolicitacao, {
      falha: 'Erro ao recuperar termo notificacao no banco',
    }),
);
