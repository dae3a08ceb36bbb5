import type { Tabela } from './tabela';

export enum EnumRede {
  Monofasico = 'M',
  Bifasico = 'B',
  Trifasico = 'T',
}

export const EnumRedeDescricao: Tabela<EnumRede> = {
  [EnumRede.Monofasico]: 'Monofásico',
  [EnumRede.Bifasico]: 'Bifásico',
  [EnumRede.Trifasico]: 'Trifásico',
};
