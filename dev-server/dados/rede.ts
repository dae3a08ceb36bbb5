/*
 * Holds the network's reference rows: municipalities, districts, supply voltages, voltage bands
 * and the parts that make up a conductor. They are built at load time, and rows point at each
 * other by code. Conductors are assembled last from the codes of formation, layout, band,
 * material, gauge and insulation, so reordering or renaming those lists changes what a conductor
 * refers to. One function generates districts in bulk, spread over the municipalities.
 */
import { EnumFaixaTensao, EnumQuantidadeFases, EnumTensaoFornecFaseTrafo } from '@/enums';

import { codificar, com, descrever, nomear, numerar } from './linhas';

/**
 * Order fixes the codes. muitosBairros assumes they run from 1 without gaps.
 */
export const regioes = numerar([
  { nome: 'Serra Clara', municipioIbge: 4399011 },
  { nome: 'Porto Alvorada', municipioIbge: 4399029 },
  { nome: 'Vila Jurema', municipioIbge: 4399037 },
  { nome: 'São Bento do Itaperi', municipioIbge: 4399045 },
  { nome: 'Campo Verdejante', municipioIbge: 4399052 },
  { nome: 'Rio das Garças', municipioIbge: 4399060 },
  { nome: 'Nova Itaúna do Sul', municipioIbge: 4399078 },
  { nome: 'Pedra do Sino', municipioIbge: 4399086 },
]);

/**
 * Every municipality receives all twelve names, giving 96 districts over eight municipalities; one
 * more name adds eight rows.
 */
const nomesBairros = [
  'Centro',
  'Jardim das Acácias',
  'Vila Nova',
  'São Cristóvão',
  'Bela Vista',
  'Industrial',
  'Santa Rita',
  'Alto da Colina',
  'Boa Esperança',
  'Linha São Roque',
  'Linha Barra Funda',
  'Distrito de Guarani',
];

/** The codes start anew in each municipality. */
export const bairros = regioes.flatMap(({ id: codigoRegiao }) =>
  com({ codigoRegiao }, nomear(...nomesBairros)),
);

/**
 * Deals districts out to the municipalities in turn. With eight of them, i = 0 to 7 share id 1000
 * in regions 1 to 8, and i = 8 starts id 1001 in region 1 as "Loteamento 00009". An id alone
 * therefore repeats; only the pair of id and codigoRegiao is unique.
 */
export const muitosBairros = (quantos: number) =>
  Array.from({ length: quantos }, (_, i) => ({
    id: 1000 + Math.floor(i / regioes.length),
    codigoRegiao: (i % regioes.length) + 1,
    nome: `Loteamento ${String(i + 1).padStart(5, '0')}`,
  }));

export const conjuntos = com(
  { ativo: 'S' },
  numerar([
    { nome: 'Serra Clara Urbano', codigoAnel: 15821 },
    { nome: 'Serra Clara Rural', codigoAnel: 15822 },
    { nome: 'Porto Alvorada', codigoAnel: 15830 },
    { nome: 'Vale do Itaperi', codigoAnel: 15841 },
    { nome: 'Campo Verdejante', codigoAnel: 15856 },
    { nome: 'Pedra do Sino', codigoAnel: 15863 },
  ]),
);

const { Monofasica, Trifasica } = EnumTensaoFornecFaseTrafo;

/**
 * Nominal voltages are in volts, so 13,8 kV is 13800. That value occurs twice, told apart by
 * atOptanteBt, so the voltage cannot serve as a key.
 */
export const tensoesFornecimento = com(
  { ativo: 'S' },
  numerar([
    { descricao: '220/127 V', tensaoNominal: 220, faseTrafo: Trifasica, atOptanteBt: 'N' },
    { descricao: '380/220 V', tensaoNominal: 380, faseTrafo: Trifasica, atOptanteBt: 'N' },
    { descricao: '254/127 V', tensaoNominal: 254, faseTrafo: Monofasica, atOptanteBt: 'N' },
    { descricao: '440/220 V', tensaoNominal: 440, faseTrafo: Monofasica, atOptanteBt: 'N' },
    { descricao: '13,8 kV', tensaoNominal: 13800, faseTrafo: Trifasica, atOptanteBt: 'N' },
    { descricao: '13,8 kV opt. BT', tensaoNominal: 13800, faseTrafo: Trifasica, atOptanteBt: 'S' },
    { descricao: '23,1 kV', tensaoNominal: 23100, faseTrafo: Trifasica, atOptanteBt: 'N' },
  ]),
);

/**
 * Bands neither overlap nor leave a gap for values of two decimals: 15 falls in the second and
 * 15.01 in the third. The class repeats the upper limit.
 */
export const faixasTensao = numerar([
  { tensaoInicial: 0, tensaoFinal: 1, classeTensao: 1 },
  { tensaoInicial: 1.01, tensaoFinal: 15, classeTensao: 15 },
  { tensaoInicial: 15.01, tensaoFinal: 25.8, classeTensao: 25.8 },
  { tensaoInicial: 25.81, tensaoFinal: 36.2, classeTensao: 36.2 },
]);

/**
 * Rows follow the enum's own list, so a value added there appears here too.
 */
export const faixasMedicaoTensao = EnumFaixaTensao.valores.map(id => ({ id, ativo: 'S' }));

export const entradasServico = descrever(
  'Aérea monofásica',
  'Aérea bifásica',
  'Aérea trifásica',
  'Subterrânea monofásica',
  'Subterrânea trifásica',
);

export const proprietarios = codificar({ C: 'Concessionária', P: 'Particular', G: 'Poder público' });

/**
 * Ids are text and may differ from the printed form: '02' is shown as '2'. Conductors must use the
 * id.
 */
export const bitolas = [
  { id: '04', descricao: '4 AWG', representacao: '4' },
  { id: '02', descricao: '2 AWG', representacao: '2' },
  { id: '1/0', descricao: '1/0 AWG', representacao: '1/0' },
  { id: '4/0', descricao: '4/0 AWG', representacao: '4/0' },
  { id: '10', descricao: '10 mm²', representacao: '10' },
  { id: '16', descricao: '16 mm²', representacao: '16' },
  { id: '35', descricao: '35 mm²', representacao: '35' },
  { id: '70', descricao: '70 mm²', representacao: '70' },
];

export const disposicoes = codificar({ H: 'Horizontal', V: 'Vertical', T: 'Triangular' });

export const isolacoes = descrever('Nu', 'PVC 0,6/1 kV', 'XLPE 0,6/1 kV', 'Protegido 15 kV');

/**
 * Conductors and connection requests refer to these letters; the single cable is the one not
 * multiplexed.
 */
export const formacoesCabo = [
  { id: 'S', descricao: 'Singelo', multiplexado: 'N' },
  { id: 'D', descricao: 'Duplex', multiplexado: 'S' },
  { id: 'T', descricao: 'Triplex', multiplexado: 'S' },
  { id: 'Q', descricao: 'Quadruplex', multiplexado: 'S' },
];

export const materiaisCabo = codificar({ AL: 'Alumínio', CAA: 'Alumínio com alma de aço', CU: 'Cobre' });

const { Monofasico, Bifasico, Trifasico } = EnumQuantidadeFases;

/**
 * The neutral copies the phase's material and gauge, but its insulation is always 1, the bare
 * "Nu". The two tuples keep apart codes that are easily swapped: formation, layout and band in the
 * first, material, gauge and insulation in the second.
 */
const condutor = (
  descricao: string,
  qtdeFases: EnumQuantidadeFases,
  [formacao, disposicao, codigoFaixa]: [string, string, number],
  [material, bitola, isolacao]: [string, string, number],
) => ({
  descricao,
  qtdeFases,
  codigoFormacaoCabo: formacao,
  disposicao,
  codigoFaixa,
  codigoMaterialCaboFase: material,
  codigoBitolaFase: bitola,
  codigoIsolacaoFase: isolacao,
  codigoMaterialCaboNeutro: material,
  codigoBitolaNeutro: bitola,
  codigoIsolacaoNeutro: 1,
});

/**
 * The first row reads as duplex, vertical, band 1, in aluminium of 10 mm² with XLPE insulation,
 * the third entry of isolacoes.
 */
export const tiposCondutores = numerar([
  condutor('Duplex alumínio 10 mm²', Monofasico, ['D', 'V', 1], ['AL', '10', 3]),
  condutor('Triplex alumínio 16 mm²', Bifasico, ['T', 'V', 1], ['AL', '16', 3]),
  condutor('Quadruplex alumínio 35 mm²', Trifasico, ['Q', 'V', 1], ['AL', '35', 3]),
  condutor('Singelo cobre 16 mm²', Trifasico, ['S', 'V', 1], ['CU', '16', 2]),
  condutor('Alumínio com alma de aço 2 AWG', Trifasico, ['S', 'H', 2], ['CAA', '02', 1]),
  condutor('Protegido 70 mm² compacta', Trifasico, ['S', 'T', 2], ['AL', '70', 4]),
]);
