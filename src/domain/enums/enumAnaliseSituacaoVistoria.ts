/*
 * Gives the verdicts on an inspection in three forms: number, label and one-letter code.
 */
import { inverter, type Tabela } from './tabela';

export enum EnumAnaliseSituacaoVistoria {
  NaoAnalisado = 0,
  Procedente = 1,
  Improcedente = 2,
  ProcedenteRegularizado = 3,
}

export const EnumAnaliseSituacaoVistoriaDescricao: Tabela<EnumAnaliseSituacaoVistoria> = {
  [EnumAnaliseSituacaoVistoria.NaoAnalisado]: 'Não analisado',
  [EnumAnaliseSituacaoVistoria.Procedente]: 'Procedente',
  [EnumAnaliseSituacaoVistoria.Improcedente]: 'Improcedente',
  [EnumAnaliseSituacaoVistoria.ProcedenteRegularizado]: 'Procedente regularizado',
};

/**
 * The letters are not always initials: N stands for Improcedente, while NaoAnalisado is A.
 */
export const EnumAnaliseSituacaoVistoriaValue: Tabela<EnumAnaliseSituacaoVistoria> = {
  [EnumAnaliseSituacaoVistoria.NaoAnalisado]: 'A',
  [EnumAnaliseSituacaoVistoria.Procedente]: 'P',
  [EnumAnaliseSituacaoVistoria.Improcedente]: 'N',
  [EnumAnaliseSituacaoVistoria.ProcedenteRegularizado]: 'R',
};

/**
 * Derived from the letter table, so change letters there and keep them distinct.
 */
export const EnumAnaliseSituacaoVistoriaDescricaoValue = inverter(EnumAnaliseSituacaoVistoriaValue);
