/*
 * Builds the sample risk analysis from one nested table of risks, measures and equipment numbers.
 * That table is flattened into measures, from which both the list of measures and their links to
 * equipment are made.
 */
import { EnumTipoAprEpiEpc } from '@/enums';

import { com, descrever } from './linhas';

const { Epi, Epc } = EnumTipoAprEpiEpc;

const epis = com(
  { tipo: Epi },
  descrever('Capacete com jugular', 'Luva isolante', 'Óculos de proteção', 'Cinto paraquedista'),
);
/**
 * These ids go on from the four above, because a link finds its equipment by position: number 6 is
 * equipamentos[5].
 */
const epcs = [
  { id: 5, descricao: 'Cone de sinalização', tipo: Epc },
  { id: 6, descricao: 'Conjunto de aterramento temporário', tipo: Epc },
];

/** Each risk with its control measures, and the equipment that a measure calls for. */
const riscos: Record<string, Record<string, number[]>> = {
  'Choque elétrico': { 'Testar ausência de tensão': [2], 'Aterrar o circuito': [2, 6] },
  'Queda de altura': { 'Usar linha de vida': [1, 4] },
  Atropelamento: { 'Sinalizar a via': [5] },
  'Ataque de animais': { 'Pedir ao morador que prenda o animal': [] },
};

const equipamentos = [...epis, ...epcs];

/**
 * The id is that of the risk, equal to the one that descrever gives it below. The second measure
 * of the first risk gets the code 1 * 10 + 1 = 11; codes stay distinct up to ten measures per
 * risk.
 */
const medidas = Object.values(riscos).flatMap((porRisco, i) =>
  Object.entries(porRisco).map(([descricao, usados], j) => ({
    id: i + 1,
    codigoMedidaControle: (i + 1) * 10 + j,
    descricao,
    usados,
  })),
);

/** The risk analysis that comes with every request, not answered yet. */
export const apr = {
  epiEpc: com({ utilizado: false }, equipamentos),
  riscos: com({ utilizado: false }, descrever(...Object.keys(riscos))),
  medidasDeControleDeRiscos: medidas.map(({ usados: _usados, ...medida }) => ({
    ...medida,
    utilizado: false,
  })),
  procedimentos: com(
    { utilizado: 0 },
    descrever(
      'Planejar a tarefa com toda a equipe',
      'Confirmar com o centro de operação antes de intervir na rede',
      'Isolar a área de trabalho',
      'Verificar as condições do poste antes de subir',
    ),
  ),
  medidasDeControleDeRiscosEpiEpc: medidas.flatMap(({ id, codigoMedidaControle, usados }) =>
    usados.map(codigoEpiEpc => {
      const { descricao, tipo } = equipamentos[codigoEpiEpc - 1];
      return { id, codigoMedidaControle, codigoEpiEpc, descricao, tipo };
    }),
  ),
};
