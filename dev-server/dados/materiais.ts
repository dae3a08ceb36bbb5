/*
 * Holds sample catalogue rows for materials, meters, seals, calibration types and inspections,
 * built once when the module loads. Plain lists of names pass through the row helpers, which
 * attach the code and any shared fields. List order matters, because other modules refer to some
 * rows by position. The one function exported here produces a material list of whatever length the
 * caller asks for.
 */
import { EnumMotivoBoletimAfericaoTipo } from '@/enums';

import { codificar, com, descrever, nomear, numerar } from './linhas';

const nomes = [
  'Elo fusível 1H',
  'Elo fusível 2H',
  'Elo fusível 6K',
  'Elo fusível 10K',
  'Chave fusível 15 kV 100 A',
  'Para-raios polimérico 15 kV',
  'Isolador de pino 15 kV',
  'Isolador roldana',
  'Isolador de ancoragem polimérico',
  'Conector perfurante 10-35 mm²',
  'Conector cunha tipo A',
  'Conector cunha tipo B',
  'Grampo de linha viva',
  'Alça preformada 10 mm²',
  'Alça preformada 16 mm²',
  'Cabo duplex 10 mm²',
  'Cabo triplex 16 mm²',
  'Cabo quadruplex 35 mm²',
  'Cabo CAA 2 AWG',
  'Fita isolante autofusão',
  'Cruzeta polimérica 2400 mm',
  'Mão-francesa plana',
  'Cinta circular 200 mm',
  'Parafuso de máquina M16 x 250',
  'Poste de concreto 9 m 300 daN',
  'Poste de concreto 11 m 600 daN',
  'Transformador trifásico 45 kVA',
  'Transformador trifásico 75 kVA',
  'Transformador monofásico 15 kVA',
  'Medidor monofásico eletrônico',
  'Medidor bifásico eletrônico',
  'Medidor trifásico eletrônico',
  'Disjuntor monopolar 40 A',
  'Disjuntor bipolar 50 A',
  'Disjuntor tripolar 70 A',
  'Lacre de policarbonato',
  'Caixa de medição monofásica',
  'Haste de aterramento 2400 mm',
];

/**
 * Codes step by ten from the zero-based index: the first name gets 10010, the third 10030 and the
 * last of the 38 gets 10380.
 */
const material = (nome: string, i: number) => ({ codigoMaterial: 10_010 + i * 10, nome, ativo: true });

export const materiais = numerar(nomes.map(material));

/**
 * Codes from 500000 keep these rows apart from the short list. Names repeat every 38 rows but stay
 * distinct through the suffix, so i = 38 gives "Elo fusível 1H item 39". Rows 0, 50, 100 and so on
 * are inactive.
 */
export const muitosMateriais = (quantos: number) =>
  Array.from({ length: quantos }, (_, i) => ({
    id: 1000 + i,
    codigoMaterial: 500_000 + i,
    nome: `${nomes[i % nomes.length]} item ${i + 1}`,
    ativo: i % 50 !== 0,
  }));

export const locaisLacre = com(
  { ativo: 'S' },
  nomear(
    'Medidor',
    'Bloco de terminais',
    'Caixa de medição',
    'Disjuntor',
    'Caixa de TC',
    'Chave de aferição',
  ),
);

/**
 * Keys must stay text, since '02' and '2' are separate brands that would merge as numbers.
 */
export const marcasMedidor = codificar({
  '01': 'Medidora Sul',
  '02': 'Eletromed',
  '2': 'Eletromed (antigos)',
  '07': 'Nansul',
  LA: 'Lambda Medição',
  TR: 'Tritec',
});

export const motivosTrocaMedidor = descrever(
  'Medidor avariado',
  'Visor apagado',
  'Fim da vida útil',
  'Aumento de carga',
  'Suspeita de irregularidade',
  'Solicitação do consumidor',
);

const { PorDeficienciaDoMedidor, OutrosMotivos, AlteracaoDeCarga } = EnumMotivoBoletimAfericaoTipo;

/**
 * The boletim builder in partes.ts finds a row by its code minus one, so new types belong at the
 * end.
 */
export const tiposBoletimAfericao = numerar([
  { nome: 'Substituição por defeito', motivo: PorDeficienciaDoMedidor },
  { nome: 'Substituição por mudança de carga', motivo: AlteracaoDeCarga },
  { nome: 'Aferição a pedido do consumidor', motivo: OutrosMotivos },
  { nome: 'Aferição por amostragem', motivo: OutrosMotivos },
]);

/**
 * Each key is both the item's description and the key that finds its services again.
 */
const inspecao: Record<string, string[]> = {
  'Conexões do transformador': ['Reaperto de conexões', 'Substituição de conector'],
  'Aterramento do neutro': ['Reaperto do aterramento', 'Substituição da haste'],
  'Ramal de ligação': ['Troca do ramal', 'Refazer emendas'],
  'Equilíbrio de fases': ['Redistribuição de cargas'],
  'Posição do comutador': ['Ajuste do comutador'],
};

/**
 * The descriptions must come through unchanged, or the lookup of services by description would
 * spread undefined and throw.
 */
export const itensInspecao = com({ ativo: 1 }, descrever(...Object.keys(inspecao)));

/** A service is numbered within its item. */
export const servicosInspecao = itensInspecao.flatMap(({ id: codigoItemInspecao, descricao }) =>
  com({ ativo: true, codigoItemInspecao }, descrever(...inspecao[descricao])),
);
