/*
 * Defines the codes that describe a connection request, from its nature and the materials of the
 * service line to the outcome of its inspection. Many are single letters, and a letter has a
 * meaning only within its own enumeration.
 */
import { enumeracao, type Membro } from './enumeracao';

export const EnumNaturezaLig = enumeracao({
  LigacaoNova: ['L', 'Ligação nova'],
  Religacao: ['R', 'Religação'],
  Outros: ['O', 'Outros'],
});
export type EnumNaturezaLig = Membro<typeof EnumNaturezaLig>;

export const EnumPadraoPopular = enumeracao({
  LadoRede: ['L', 'Lado da rede'],
  ContraRede: ['C', 'Contra a rede'],
  Outros: ['O', 'Outros'],
});
export type EnumPadraoPopular = Membro<typeof EnumPadraoPopular>;

export const EnumRamalEntrada = enumeracao({
  Embutido: ['E', 'Embutido'],
  Subterraneo: ['S', 'Subterrâneo'],
  Outros: ['O', 'Outros'],
  Aereo: ['A', 'Aéreo'],
});
export type EnumRamalEntrada = Membro<typeof EnumRamalEntrada>;

/**
 * 'A' is aluminium here but overhead in EnumRamalEntrada; 'S' is underground in both.
 */
export const EnumRamalLigAereo = enumeracao({
  Aluminio: ['A', 'Alumínio'],
  Cobre: ['C', 'Cobre'],
  Multiplexado: ['M', 'Isolado / Multiplexado'],
  Subterraneo: ['S', 'Subterraneo'],
  Outros: ['O', 'Outros'],
});
export type EnumRamalLigAereo = Membro<typeof EnumRamalLigAereo>;

/**
 * Approved is 0, which is falsy, so compare with the member: a plain truth test would take an
 * approval for a missing answer.
 */
export const EnumSituacaoVistoriaPedidoLigacao = enumeracao({
  Aprovado: [0, 'Aprovado'],
  Reprovado: [1, 'Reprovado'],
});
export type EnumSituacaoVistoriaPedidoLigacao = Membro<typeof EnumSituacaoVistoriaPedidoLigacao>;

/**
 * 'O' is the Pontalete here, so Outros has 'R' instead of its usual 'O'.
 */
export const EnumSustentacaoFerrrag = enumeracao({
  Poste: ['P', 'Poste'],
  Pontalete: ['O', 'Pontalete'],
  Parede: ['A', 'Parede'],
  Outros: ['R', 'Outros'],
});
export type EnumSustentacaoFerrrag = Membro<typeof EnumSustentacaoFerrrag>;

export const EnumTipoBccTransforCorr = enumeracao({
  Corrente: ['C', 'Corrente'],
  Potencial: ['P', 'Potencial'],
});
export type EnumTipoBccTransforCorr = Membro<typeof EnumTipoBccTransforCorr>;

export const EnumTipoCondEntrada = enumeracao({
  Fio: ['F', 'Fio'],
  Cabo: ['C', 'Cabo'],
  Outros: ['O', 'Outros'],
});
export type EnumTipoCondEntrada = Membro<typeof EnumTipoCondEntrada>;

/**
 * Has a number as its value and a letter for the server: Media is 1, `letra[1]` is 'M' and
 * `daLetra.M` is 1 again.
 */
export const EnumTipoFornecimento = enumeracao({
  Baixa: [0, 'Baixa', 'B'],
  Media: [1, 'Média', 'M'],
  Alta: [2, 'Alta', 'A'],
});
export type EnumTipoFornecimento = Membro<typeof EnumTipoFornecimento>;

export const EnumTipoReprovacao = enumeracao({
  NecessidadeDeObra: [1, 'Necessidade de obra'],
  Outros: [9, 'Outros'],
});
export type EnumTipoReprovacao = Membro<typeof EnumTipoReprovacao>;
