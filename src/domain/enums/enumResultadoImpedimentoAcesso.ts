import type { Tabela } from './tabela';

export enum EnumResultadoImpedimentoAcesso {
  Aguardando = 0,
  Regularizado = 1,
  ConcederNovoPrazo = 2,
  GerarSuspensao = 3,
}

export const EnumResultadoImpedimentoACessoDescricao: Tabela<EnumResultadoImpedimentoAcesso> = {
  [EnumResultadoImpedimentoAcesso.Aguardando]: 'Aguardando',
  [EnumResultadoImpedimentoAcesso.Regularizado]: 'Regularizado',
  [EnumResultadoImpedimentoAcesso.ConcederNovoPrazo]: 'Não Regularizado - Conceder Novo Prazo',
  [EnumResultadoImpedimentoAcesso.GerarSuspensao]: 'Não Regularizado - Gerar Desligamento',
};
