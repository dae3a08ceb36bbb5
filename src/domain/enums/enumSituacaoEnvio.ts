import type { Tabela } from './tabela';

export enum EnumSituacaoEnvio {
  Pendente = 0,
  Enviado = 2,
  Erro = 3,
  Ignorado = 4,
}

export const EnumSituacaoEnvioDescricao: Tabela<EnumSituacaoEnvio> = {
  [EnumSituacaoEnvio.Pendente]: 'Pendente',
  [EnumSituacaoEnvio.Enviado]: 'Enviado',
  [EnumSituacaoEnvio.Erro]: 'Erro',
  [EnumSituacaoEnvio.Ignorado]: 'Ignorado',
};
