/*
 * Stores what is printed in the browser and shows it as a page of its own. `guardarImpressao`
 * files each program under its time of printing. `mostrarImpressoes` compares the address and, on
 * a match, has `listar` draw the stored programs in place of the document's body.
 */
import { loadAsync } from 'expo-font';

import { gavetas } from './gavetas.web';
import { desenhar } from './papel.web';

const CAMINHO = '/impressoes';
const CHAVE = /^impressao (.*)$/;

const ESTILO = `
  html, body { height: auto !important; overflow: auto !important; background: #ddd; font: 15px sans-serif }
  figure { width: fit-content; margin: 1em auto }
  svg { display: block; margin-top: .5em; background: #fff; box-shadow: 0 1px 6px #888 }`;

export async function guardarImpressao(programa: string): Promise<void> {
  // ISO times in UTC have the same width, so sorting these keys as text sorts them by time.
  await gavetas.gravar('arquivos', `impressao ${new Date().toISOString()}`, programa);
}

async function listar(): Promise<void> {
  await loadAsync({
    Arimo: require('@fontsource/arimo/files/arimo-latin-400-normal.woff2'),
    'Arimo Bold': require('@fontsource/arimo/files/arimo-latin-700-normal.woff2'),
  });
  const chaves = (await gavetas.chaves('arquivos')).filter(chave => CHAVE.test(chave)).sort();
  const figuras = chaves.reverse().map(async chave => {
    const momento = new Date(CHAVE.exec(chave)?.[1] ?? '').toLocaleString('pt-BR');
    const programa = (await gavetas.ler<string>('arquivos', chave)) ?? '';
    return `<figure><figcaption>${momento}</figcaption>${desenhar(programa)}</figure>`;
  });
  document.title = 'Impressões';
  // `Promise.all` keeps the order of the keys, whichever program is read first. Without prints the
  // joined text is empty, and the notice shows instead.
  document.body.innerHTML = `<style>${ESTILO}</style>${(await Promise.all(figuras)).join('') || 'Nada impresso.'}`;
}

/** The page with all that was printed, the latest first. Whether it takes the place of the app. */
export function mostrarImpressoes(): boolean {
  if (location.pathname !== CAMINHO) return false;
  // Not awaited: the caller needs its answer at once, and the page fills later.
  void listar();
  return true;
}
