import type { Tabela } from './tabela';

export enum EnumRazaoVistoriaUC {
  Avulsa = 0,
  DeficienciaTecnica = 1,
  ImpedimentoAcesso = 2,
  AlteracaoCarga = 3,
  SuspensaoDeFornecimento = 6,
  LigacaoDeMicrogeracao = 7,
  IrregularidadeDeConsumo = 8,
  IrregularidadeDeConsumoPericiaTecnica = 9,
  ServicoDeAtendimento = 10,
}

export const EnumRazaoVistoriaUCDescricao: Tabela<EnumRazaoVistoriaUC> = {
  [EnumRazaoVistoriaUC.Avulsa]: 'Avulsa',
  [EnumRazaoVistoriaUC.DeficienciaTecnica]: 'Deficiência técnica',
  [EnumRazaoVistoriaUC.ImpedimentoAcesso]: 'Impedimento de acesso',
  [EnumRazaoVistoriaUC.AlteracaoCarga]: 'Alteração carga',
  [EnumRazaoVistoriaUC.SuspensaoDeFornecimento]: 'Suspensão de fornecimento',
  [EnumRazaoVistoriaUC.LigacaoDeMicrogeracao]: 'Ligação de microgeração',
  [EnumRazaoVistoriaUC.IrregularidadeDeConsumo]: 'Irregularidade de consumo',
  [EnumRazaoVistoriaUC.IrregularidadeDeConsumoPericiaTecnica]: 'Irregularidade de consumo (Pericia técnica)',
  [EnumRazaoVistoriaUC.ServicoDeAtendimento]: 'Serviço de atendimento',
};
