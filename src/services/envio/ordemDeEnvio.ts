import { armazenamento } from '@/platform/armazenamento';
import { registrarErro } from '@/platform/relatorioErros';

import { getAplicFotoAtendimentoEncaminhamento } from './fotosAtendimento';

const CHAVE = 'envio/adiados';

const comFotos = (processos: number[]) =>
  getAplicFotoAtendimentoEncaminhamento().recuperarProcessosPendentes(processos);

/**
 * Notes down which processes let new ones go first in the next run: those that this one hasn't reached and, at the end, the
 * one that is on its way.
 */
export const adiar = (processos: number[]): Promise<void> =>
  armazenamento.setItem(CHAVE, processos.join()).catch(registrarErro);

export const esquecerAdiados = (): Promise<void> => armazenamento.removeItem(CHAVE).catch(registrarErro);

/** The line is slow, or has gone, or the app has ended. What has no photos to wait for keeps its order of entry. */
export async function adiarSoFotos(processos: number[]): Promise<void> {
  const ultimos = await comFotos(processos);
  await adiar(processos.filter(processo => ultimos.includes(processo)));
}

/**
 * In the order of entry. After a run that was broken off, those that may fare alike go last. A line that has carried a
 * photo slowly, or not at all, carries others no better.
 */
export async function ordenar(processos: number[]): Promise<number[]> {
  const texto = await armazenamento.getItem(CHAVE);
  if (!texto) return processos;
  const adiados = texto.split(',').map(Number);
  const fotos = await comFotos(processos);
  const ultimo = adiados[adiados.length - 1];
  const pelasFotos = fotos.includes(ultimo) || !processos.includes(ultimo);
  const ultimos = pelasFotos ? fotos : adiados;
  const lugarDe = (processo: number) => (ultimos.includes(processo) ? 1 + adiados.indexOf(processo) : -1);
  return processos.sort((um, outro) => lugarDe(um) - lugarDe(outro));
}
