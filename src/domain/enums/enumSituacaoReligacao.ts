import type { Tabela } from './tabela';

export enum EnumSituacaoReligacao {
  SemReligacao = 0,
  ManterReligado = 1,
  NovaSuspensao = 2,
}

export const EnumSituacaoReligacaoDescricao: Tabela<EnumSituacaoReligacao> = {
  [EnumSituacaoReligacao.SemReligacao]: 'Sem religação',
  [EnumSituacaoReligacao.ManterReligado]: 'Manter religado',
  [EnumSituacaoReligacao.NovaSuspensao]: 'Nova suspensão',
};
