import type { Tabela } from './tabela';

export enum EnumSituacaoSuspensao {
  NaoSeAplica = 0,
  SuspensaoEfetuado = 1,
  GerarServico = 2,
}

export const EnumSituacaoSuspensaoDescricao: Tabela<EnumSituacaoSuspensao> = {
  [EnumSituacaoSuspensao.NaoSeAplica]: 'Não se aplica',
  [EnumSituacaoSuspensao.SuspensaoEfetuado]: 'Suspensão já efetuada',
  [EnumSituacaoSuspensao.GerarServico]: 'Gerar Serviço',
};
