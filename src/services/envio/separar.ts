import type { ComunicacaoApi } from '@/domain/comunicacaoApi';
import { EnumOperacaoEnvio } from '@/enums';

const { FormacaoEquipes, EncerrarFormacaoEquipes } = EnumOperacaoEnvio;

/** The rows that belong together, in the order of their first rows. */
export function agrupar(
  linhas: ComunicacaoApi[],
  chaveDe: (linha: ComunicacaoApi) => unknown,
): ComunicacaoApi[][] {
  const grupos = new Map<unknown, ComunicacaoApi[]>();
  for (const linha of linhas) {
    const chave = chaveDe(linha);
    const grupo = grupos.get(chave);
    if (grupo) grupo.push(linha);
    else grupos.set(chave, [linha]);
  }
  return [...grupos.values()];
}

/** A crew's end belongs to its start. Users, orders and crews are numbered apart, and a new request has no number. */
function assuntoDe(linha: ComunicacaoApi): unknown {
  const { identificacao, operacao } = linha;
  const inicio = operacao === EncerrarFormacaoEquipes ? FormacaoEquipes : operacao;
  return identificacao ? `${inicio}/${identificacao}` : linha;
}

/** What keeps its order: all rows of a process or, without one, those about the same record. */
export const separar = (linhas: ComunicacaoApi[]) =>
  agrupar(linhas, linha => linha.processo || assuntoDe(linha));
