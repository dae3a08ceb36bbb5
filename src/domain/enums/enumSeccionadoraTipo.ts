import type { Tabela } from './tabela';

export enum EnumSeccionadoraTipo {
  CS = 'CS',
  CF = 'CF',
  FR = 'FR',
  CO = 'CO',
  CR = 'CR',
  DJ = 'DJ',
  RL = 'RL',
  LR = 'LR',
  SC = 'SC',
  FS = 'FS',
  TA = 'TA',
}

export const EnumSeccionadoraTipoDescricao: Tabela<EnumSeccionadoraTipo> = {
  [EnumSeccionadoraTipo.CS]: 'Chave faca',
  [EnumSeccionadoraTipo.CF]: 'Chave fusível',
  [EnumSeccionadoraTipo.FR]: 'Chave fus religadora',
  [EnumSeccionadoraTipo.CO]: 'Chave óleo',
  [EnumSeccionadoraTipo.CR]: 'Chave remota',
  [EnumSeccionadoraTipo.DJ]: 'Dijuntor',
  [EnumSeccionadoraTipo.RL]: 'Religador',
  [EnumSeccionadoraTipo.LR]: 'Lâmina desligadora',
  [EnumSeccionadoraTipo.SC]: 'Seccionalizador',
  [EnumSeccionadoraTipo.FS]: 'Chave fusível com BYPASS',
  [EnumSeccionadoraTipo.TA]: 'Chave tripolar com abertura',
};
