import type { Tabela } from './tabela';

export enum EnumMotivoBoletimAfericaoTipo {
  PorDeficienciaDoMedidor = 'D',
  OutrosMotivos = 'O',
  AlteracaoDeCarga = 'A',
}

export const EnumMotivoBoletimAfericaoTipoDescricao: Tabela<EnumMotivoBoletimAfericaoTipo> = {
  [EnumMotivoBoletimAfericaoTipo.PorDeficienciaDoMedidor]: 'Por deficiência do medidor',
  [EnumMotivoBoletimAfericaoTipo.OutrosMotivos]: 'Outros motivos',
  [EnumMotivoBoletimAfericaoTipo.AlteracaoDeCarga]: 'Alteração de carga',
};
