import { inverter, type Tabela } from './tabela';

export enum EnumItemVistoriaSituacao {
  Adequado = 0,
  Inadequado = 1,
  NaoInformado = 2,
}

export const EnumItemVistoriaSituacaoDescricao: Tabela<EnumItemVistoriaSituacao> = {
  [EnumItemVistoriaSituacao.Adequado]: 'Adequado',
  [EnumItemVistoriaSituacao.Inadequado]: 'Inadequado',
  [EnumItemVistoriaSituacao.NaoInformado]: 'Não Informado',
};

export const EnumItemVistoriaSituacaoValue: Tabela<EnumItemVistoriaSituacao> = {
  [EnumItemVistoriaSituacao.Adequado]: 'S',
  [EnumItemVistoriaSituacao.Inadequado]: 'N',
  [EnumItemVistoriaSituacao.NaoInformado]: 'X',
};

export const EnumItemVistoriaSituacaoValor = inverter(EnumItemVistoriaSituacaoValue);
