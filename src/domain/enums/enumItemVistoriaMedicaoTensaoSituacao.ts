import { inverter, type Tabela } from './tabela';

export enum EnumItemVistoriaMedicaoTensaoSituacao {
  Adequado = 0,
  Inadequado = 1,
  NaoInformado = 2,
}

export const EnumItemVistoriaMedicaoTensaoSituacaoDescricao: Tabela<EnumItemVistoriaMedicaoTensaoSituacao> = {
  [EnumItemVistoriaMedicaoTensaoSituacao.Adequado]: 'Adequado',
  [EnumItemVistoriaMedicaoTensaoSituacao.Inadequado]: 'Inadequado',
  [EnumItemVistoriaMedicaoTensaoSituacao.NaoInformado]: 'Não Informado',
};

export const EnumItemVistoriaMedicaoTensaoSituacaoValue: Tabela<EnumItemVistoriaMedicaoTensaoSituacao> = {
  [EnumItemVistoriaMedicaoTensaoSituacao.Adequado]: 'A',
  [EnumItemVistoriaMedicaoTensaoSituacao.Inadequado]: 'I',
  [EnumItemVistoriaMedicaoTensaoSituacao.NaoInformado]: 'N',
};

export const EnumItemVistoriaMedicaoTensaoSituacaoValor = inverter(
  EnumItemVistoriaMedicaoTensaoSituacaoValue,
);
