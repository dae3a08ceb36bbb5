import type { Tabela } from './tabela';

export enum EnumPostePerimetro {
  Rural = 'R',
  Urbano = 'U',
}

export const EnumPostePerimetroDescricao: Tabela<EnumPostePerimetro> = {
  [EnumPostePerimetro.Rural]: 'Rural',
  [EnumPostePerimetro.Urbano]: 'Urbano',
};
