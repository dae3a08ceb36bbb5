import type { Apr, MedidaControleAprSolicitacao, RiscoAprSolicitacao } from '@/domain/apr';

type Listas = Pick<Apr, 'episEpcs' | 'riscos' | 'procedimentos'>;
type Medida = Pick<MedidaControleAprSolicitacao, 'codigoRiscoZel' | 'codigoMedidaControleZel'>;

/** What is ticked of an analysis, by the back office's codes: they stay when the rows are stored anew. */
export interface Marcas {
  episEpcs: number[];
  riscos: number[];
  /** A measure belongs to its risk: another one may have a measure of the same code. */
  medidas: string[];
  procedimentos: number[];
}

export const SEM_MARCAS: Marcas = { episEpcs: [], riscos: [], medidas: [], procedimentos: [] };

export const medidaDe = ({ codigoRiscoZel, codigoMedidaControleZel }: Medida) =>
  `${codigoRiscoZel}/${codigoMedidaControleZel}`;

const medidasDe = ({ riscos }: Pick<Listas, 'riscos'>) => riscos.flatMap(risco => risco.medidasControle);

const usados = <T extends { utilizado: unknown }>(itens: T[]) => itens.filter(({ utilizado }) => utilizado);

/** The same ticks always read the same, so that a draft can be told from what is stored. */
const emOrdem = <C>(codigos: C[]): C[] => [...new Set(codigos)].sort();

export const marcasDe = (apr: Listas): Marcas => ({
  episEpcs: emOrdem(usados(apr.episEpcs).map(item => item.codigoEpiEpcZel)),
  riscos: emOrdem(usados(apr.riscos).map(risco => risco.codigoRiscoZel)),
  medidas: emOrdem(usados(medidasDe(apr)).map(medidaDe)),
  procedimentos: emOrdem(usados(apr.procedimentos).map(procedimento => procedimento.codigoProcedimentoZel)),
});

export const marcar = <C>(marcados: C[], codigos: C[], ligado: boolean): C[] =>
  emOrdem([...marcados.filter(codigo => !codigos.includes(codigo)), ...(ligado ? codigos : [])]);

/** With all of its measures. The equipment that they call for stays as it is. */
export const marcarRisco = (
  marcas: Marcas,
  { codigoRiscoZel, medidasControle }: RiscoAprSolicitacao,
  ligado: boolean,
): Marcas => ({
  ...marcas,
  riscos: marcar(marcas.riscos, [codigoRiscoZel], ligado),
  medidas: marcar(marcas.medidas, medidasControle.map(medidaDe), ligado),
});

const equipamentosDe = (medida: MedidaControleAprSolicitacao) =>
  medida.episEpcs.map(item => item.codigoEpiEpcZel);

/** With the equipment that it calls for. What another measure in use needs stays ticked. */
export function marcarMedida(
  apr: Listas,
  marcas: Marcas,
  medida: MedidaControleAprSolicitacao,
  ligado: boolean,
): Marcas {
  const medidas = marcar(marcas.medidas, [medidaDe(medida)], ligado);
  const outras = medidasDe(apr).filter(outra => outra !== medida && medidas.includes(medidaDe(outra)));
  const necessarios = ligado ? [] : outras.flatMap(equipamentosDe);
  const mudados = equipamentosDe(medida).filter(codigo => !necessarios.includes(codigo));
  return { ...marcas, medidas, episEpcs: marcar(marcas.episEpcs, mudados, ligado) };
}

/** The first of each code. */
export const umaVez = <T>(itens: T[], codigo: keyof T): T[] =>
  itens.filter((item, i) => itens.findIndex(outro => outro[codigo] === item[codigo]) === i);

const usadosPrimeiro = <T extends { utilizado: unknown }>(itens: T[]): T[] =>
  itens.sort((um, outro) => Number(outro.utilizado) - Number(um.utilizado));

/** The analysis's lists as they are to be stored. */
export const comMarcas = ({ episEpcs, riscos, procedimentos }: Listas, marcas: Marcas): Listas => ({
  episEpcs: usadosPrimeiro(
    umaVez(episEpcs, 'codigoEpiEpcZel').map(item => ({
      ...item,
      utilizado: marcas.episEpcs.includes(item.codigoEpiEpcZel),
    })),
  ),
  riscos: riscos.map(risco => ({
    ...risco,
    utilizado: marcas.riscos.includes(risco.codigoRiscoZel),
    medidasControle: risco.medidasControle.map(medida => ({
      ...medida,
      utilizado: marcas.medidas.includes(medidaDe(medida)),
    })),
  })),
  procedimentos: usadosPrimeiro(
    umaVez(procedimentos, 'codigoProcedimentoZel').map(procedimento => ({
      ...procedimento,
      utilizado: Number(marcas.procedimentos.includes(procedimento.codigoProcedimentoZel)),
    })),
  ),
});

/** Without these nobody has thought of the dangers. Measures may be missing. */
const EXIGIDOS = [
  { lista: 'episEpcs', mensagem: 'Não foi informado nenhum EPI/EPC na APR' },
  { lista: 'procedimentos', mensagem: 'Não foi informado nenhum procedimento na APR' },
  { lista: 'riscos', mensagem: 'Não foi informado nenhum risco na APR' },
] as const;

/** The first that an analysis lacks. */
export const faltaNaApr = (apr: Listas) =>
  EXIGIDOS.find(({ lista }) => !apr[lista].some(({ utilizado }) => utilizado));
