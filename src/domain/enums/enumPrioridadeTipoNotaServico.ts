import type { Tabela } from './tabela';

export enum EnumPrioridadeTipoNotaServico {
  Baixa = 'B',
  Normal = 'M',
  Alta = 'A',
}

export const EnumPrioridadeTipoNotaServicoDescricao: Tabela<EnumPrioridadeTipoNotaServico> = {
  [EnumPrioridadeTipoNotaServico.Alta]: 'Alta',
  [EnumPrioridadeTipoNotaServico.Normal]: 'Normal',
  [EnumPrioridadeTipoNotaServico.Baixa]: 'Baixa',
};
