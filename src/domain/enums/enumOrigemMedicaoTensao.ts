import type { Tabela } from './tabela';

export enum EnumOrigemMedicaoTensao {
  Amostral = 0,
  Eventual = 1,
  Empresa = 2,
}

export const EnumOrigemMedicaoTensaoDescricao: Tabela<EnumOrigemMedicaoTensao> = {
  [EnumOrigemMedicaoTensao.Amostral]: 'Amostral (sorteio)',
  [EnumOrigemMedicaoTensao.Eventual]: 'Eventual (reclamação)',
  [EnumOrigemMedicaoTensao.Empresa]: 'Empresa',
};
