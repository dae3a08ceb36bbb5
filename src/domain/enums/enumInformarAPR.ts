import type { Tabela } from './tabela';

export enum EnumInformarAPR {
  Nao = 'N',
  Obrigatorio = 'O',
  Opcional = 'S',
}

export const EnumInformarAPRDescricao: Tabela<EnumInformarAPR> = {
  [EnumInformarAPR.Nao]: 'Não',
  [EnumInformarAPR.Obrigatorio]: 'Obrigatório',
  [EnumInformarAPR.Opcional]: 'Opcional',
};
