/*
 * Numbers six kinds of task and labels them, with a lookup in both directions.
 */
import { inverter, type Tabela } from './tabela';

export enum EnumTipoAprTarefa {
  Outros = 0,
  Construcao = 1,
  Manutencao = 2,
  Comercial = 3,
  Emergencial = 4,
  Programada = 5,
}

export const EnumTipoAprTarefaDescricao: Tabela<EnumTipoAprTarefa> = {
  [EnumTipoAprTarefa.Outros]: 'Outros',
  [EnumTipoAprTarefa.Construcao]: 'Construção',
  [EnumTipoAprTarefa.Manutencao]: 'Manutenção',
  [EnumTipoAprTarefa.Comercial]: 'Comercial',
  [EnumTipoAprTarefa.Emergencial]: 'Emergência',
  [EnumTipoAprTarefa.Programada]: 'Programada',
};

/**
 * Needs the exact label: 'Emergência' gives 4, but the member name 'Emergencial' gives undefined.
 */
export const EnumTipoAprDescricaoTarefa = inverter(EnumTipoAprTarefaDescricao);
