import type { Tabela } from './tabela';

export enum EnumLancamentoLeitura {
  Leitura = 0,
  Quantidade = 1,
}

export const EnumLancamentoLeituraDescricao: Tabela<EnumLancamentoLeitura> = {
  [EnumLancamentoLeitura.Leitura]: 'Leitura',
  [EnumLancamentoLeitura.Quantidade]: 'Quantidade',
};
