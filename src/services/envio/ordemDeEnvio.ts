import { armazenamento } from '@/platform/armazenamento';
import { registrarErro } from '@/platform/relatorioErros';

import { getAplicFotoAtendimentoEncaminhamento } from './fotosAtendimento';

const CHAVE = 'envio/adiados';

/**
 * Notes down where a run stands: the process that is on its way comes last, those that stand behind it before it. There it
 * may give way, or the app end.
 */
export const adiar = (processos: number[]): Promise<void> =>
  armazenamento.setItem(CHAVE, processos.join()).catch(registrarErro);

export const esquecerAdiados = (): Promise<void> => armazenamento.removeItem(CHAVE).catch(registrarErro);

/**
 * In the order of entry. After a run that was broken off, those that may fare alike go last. A line that has carried a
 * photo slowly, or not at all, carries others no better.
 */
export async function ordenar(processos: number[]): Promise<number[]> {
  const texto = await armazenamento.getItem(CHAVE);
  if (!texto) return processos;
  const adiados = texto.split(',').map(Number);
  const comFotos = await getAplicFotoAtendimentoEncaminhamento().recuperarProcessosPendentes();
  const ultimo = adiados[adiados.length - 1];
  const pelasFotos = comFotos.includes(ultimo) || !processos.includes(ultimo);
  const ultimos = pelasFotos ? comFotos : adiados;
  const lugarDe = (processo: number) => (ultimos.includes(processo) ? 1 + adiados.indexOf(processo) : -1);
  return processos.sort((um, outro) => lugarDe(um) - lugarDe(outro));
}
