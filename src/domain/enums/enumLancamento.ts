import type { Tabela } from './tabela';

export enum EnumLancamento {
  Leitura = 0,
  Quantidade = 1,
}

export const EnumLancamentoDescricao: Tabela<EnumLancamento> = {
  [EnumLancamento.Leitura]: 'Leitura',
  [EnumLancamento.Quantidade]: 'Quantidade',
};
