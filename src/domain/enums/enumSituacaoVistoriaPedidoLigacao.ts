import type { Tabela } from './tabela';

export enum EnumSituacaoVistoriaPedidoLigacao {
  Aprovado = 0,
  Reprovado = 1,
}

export const EnumSituacaoVistoriaPedidoLigacaoDescricao: Tabela<EnumSituacaoVistoriaPedidoLigacao> = {
  [EnumSituacaoVistoriaPedidoLigacao.Aprovado]: 'Aprovado',
  [EnumSituacaoVistoriaPedidoLigacao.Reprovado]: 'Reprovado',
};
