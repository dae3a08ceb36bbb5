/*
 * Defines the codes of the electrical network and of the map that shows it: phases, voltage
 * ranges, switches, equipment, markers and zoom levels. The values follow several schemes, among
 * them ids, phase counts, single letters and two-letter codes in upper or lower case. Text codes
 * are matched exactly, so case and blanks count.
 */
import { enumeracao, type Membro } from './enumeracao';

export const EnumDisposicaoCabo = enumeracao({
  Horizontal: ['H', 'HORIZONTAL'],
  Vertical: ['V', 'VERTICAL'],
});
export type EnumDisposicaoCabo = Membro<typeof EnumDisposicaoCabo>;

/**
 * The stored codes are two letters, so a switch that is open is 'NA' and one that is closed is
 * 'NF'.
 */
export const EnumEstadoManobra = enumeracao({
  Aberto: ['NA', 'Aberto'],
  Fechado: ['NF', 'Fechado'],
  Nenhum: ['NN', 'Nenhum'],
});
export type EnumEstadoManobra = Membro<typeof EnumEstadoManobra>;

/** The values are the ids of the server's voltage ranges. */
export const EnumFaixaTensao = enumeracao({
  Tn230kv: [1, 'TN >= 230kV'],
  Tn69x230kv: [2, '69kV <= TN < 230kV'],
  Tn1x69kv: [3, '1kV < TN < 69kV'],
  Tn1x220x127: [4, 'TN <= 1kV (220/127)'],
  Tn1x380x220: [5, 'TN <= 1kV (380/220)'],
  Tn1x254x127: [6, 'TN <= 1kV (254/127)'],
  Tn1x440x120: [7, 'TN <= 1kV (440/220)'],
  Tn1x208x120: [8, 'TN <= 1kV (208/120)'],
  Tn1x230x115: [9, 'TN <= 1kV (230/115)'],
  Tn1x240x120kv: [10, 'TN <= 1kV (240/120)'],
  Tn1x220x110: [11, 'TN <= 1kV (220/110)'],
});
export type EnumFaixaTensao = Membro<typeof EnumFaixaTensao>;

/** No phase is a blank in the server's records and 'NC' in the forms. */
export const EnumFase = enumeracao({
  A: ['A', 'A'],
  B: ['B', 'B'],
  C: ['C', 'C'],
  Ab: ['AB', 'AB'],
  Ac: ['AC', 'AC'],
  Bc: ['BC', 'BC'],
  Abc: ['ABC', 'ABC'],
  Empty: [' ', 'NC'],
});
export type EnumFase = Membro<typeof EnumFase>;

/**
 * The value repeats the member's name and there is no label, so `descricao` gives undefined.
 */
export const EnumInserirManobraEvento = enumeracao({
  Nova: ['Nova'],
  Encerrar: ['Encerrar'],
  NovaProgramada: ['NovaProgramada'],
});
export type EnumInserirManobraEvento = Membro<typeof EnumInserirManobraEvento>;

export const EnumPostePerimetro = enumeracao({
  Rural: ['R', 'Rural'],
  Urbano: ['U', 'Urbano'],
});
export type EnumPostePerimetro = Membro<typeof EnumPostePerimetro>;

/**
 * The value is the number of phases, so it can be counted with; the letter is for the server. The
 * letters of one, two and three phases equal the values of EnumRede, so
 * `daLetra[EnumRede.Trifasico]` looks up 'T' and gives 3.
 */
export const EnumQuantidadeFases = enumeracao({
  SemFases: [0, 'Sem fases', 'X'],
  Monofasico: [1, 'Monofásico', 'M'],
  Bifasico: [2, 'Bifásico', 'B'],
  Trifasico: [3, 'Trifásico', 'T'],
});
export type EnumQuantidadeFases = Membro<typeof EnumQuantidadeFases>;

/**
 * Has the letters themselves as values and, unlike EnumQuantidadeFases, no member for a network
 * without phases.
 */
export const EnumRede = enumeracao({
  Monofasico: ['M', 'Monofásico'],
  Bifasico: ['B', 'Bifásico'],
  Trifasico: ['T', 'Trifásico'],
});
export type EnumRede = Membro<typeof EnumRede>;

/**
 * Uses the same five letters as EnumRamalLigAereo for the same materials, though order and labels
 * differ slightly.
 */
export const EnumRedeSecDistr = enumeracao({
  Cobre: ['C', 'Cobre'],
  Aluminio: ['A', 'Alumínio'],
  IsoladaMultiplexada: ['M', 'Isolada/Multiplexada'],
  Subterraneo: ['S', 'Subterrâneo'],
  Outros: ['O', 'Outros'],
});
export type EnumRedeSecDistr = Membro<typeof EnumRedeSecDistr>;

/**
 * Each member is named after its own code, so the label is where the meaning is. Codes are upper
 * case: 'SC' and 'CO' here are other things than 'sc' and 'co' in EnumTipoEquipto.
 */
export const EnumSeccionadoraTipo = enumeracao({
  CS: ['CS', 'Chave faca'],
  CF: ['CF', 'Chave fusível'],
  FR: ['FR', 'Chave fus religadora'],
  CO: ['CO', 'Chave óleo'],
  CR: ['CR', 'Chave remota'],
  DJ: ['DJ', 'Dijuntor'],
  RL: ['RL', 'Religador'],
  LR: ['LR', 'Lâmina desligadora'],
  SC: ['SC', 'Seccionalizador'],
  FS: ['FS', 'Chave fusível com BYPASS'],
  TA: ['TA', 'Chave tripolar com abertura'],
});
export type EnumSeccionadoraTipo = Membro<typeof EnumSeccionadoraTipo>;

/**
 * Has no two-phase member, so a value of EnumRede doesn't always fit here.
 */
export const EnumTensaoFornecFaseTrafo = enumeracao({
  Monofasica: ['M', 'Monofásica'],
  Trifasica: ['T', 'Trifásica'],
});
export type EnumTensaoFornecFaseTrafo = Membro<typeof EnumTensaoFornecFaseTrafo>;

/**
 * Codes are lower case. Changing their case makes a lookup fail, or turns 'co', a consumer, into
 * the 'CO' of an oil switch.
 */
export const EnumTipoEquipto = enumeracao({
  JumperSecundario: ['jr', 'Jumper Secundário'],
  Subestacao: ['se', 'Subestação'],
  Alimentador: ['al', 'Alimentador'],
  Seccionador: ['sc', 'Seccionador'],
  Transformador: ['tr', 'Transformador'],
  Consumidor: ['co', 'Consumidor'],
  InstCapacitora: ['ic', 'Inst. capacitora'],
  InstReguladora: ['ir', 'Inst. reguladora'],
  InstSeccionadoraBt: ['bt', 'Inst. seccionadora BT'],
});
export type EnumTipoEquipto = Membro<typeof EnumTipoEquipto>;

export const EnumTipoMapa = enumeracao({
  Normal: [0, 'Normal'],
  Satelite: [1, 'Satélite'],
  Hibrido: [2, 'Híbrido'],
  Terreno: [3, 'Terreno'],
});
export type EnumTipoMapa = Membro<typeof EnumTipoMapa>;

/**
 * 2 is not in use, and the primary and secondary networks, 7 and 8, have no label. Code that lists
 * markers with their texts has to handle undefined for those two.
 */
export const EnumTipoMarcador = enumeracao({
  Postes: [0, 'Postes'],
  Transformadora: [1, 'Transformador'],
  Seccionador: [3, 'Seccionador'],
  Reguladora: [4, 'Reguladora'],
  Capacitora: [5, 'Capacitora'],
  Consumidor: [6, 'Consumidor'],
  RedePrimaria: [7],
  RedeSecundaria: [8],
  Predio: [9, 'Predio'],
});
export type EnumTipoMarcador = Membro<typeof EnumTipoMarcador>;

/**
 * The value is the zoom level itself, from 3 to 21 without gaps, and the label is the same number
 * as text. Levels outside that range, such as 2 or 22, are no members and have no label.
 */
export const EnumZoom = enumeracao({
  Tres: [3, '3'],
  Quatro: [4, '4'],
  Cinco: [5, '5'],
  Seis: [6, '6'],
  Sete: [7, '7'],
  Oito: [8, '8'],
  Nove: [9, '9'],
  Dez: [10, '10'],
  Onze: [11, '11'],
  Doze: [12, '12'],
  Treze: [13, '13'],
  Quatorze: [14, '14'],
  Quinze: [15, '15'],
  Dezesseis: [16, '16'],
  Dezessete: [17, '17'],
  Dezoito: [18, '18'],
  Dezenove: [19, '19'],
  Vinte: [20, '20'],
  VinteUm: [21, '21'],
});
export type EnumZoom = Membro<typeof EnumZoom>;
