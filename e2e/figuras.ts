/*
 * Makes PNG files of the map's figures by running the app's own drawing code in a real browser.
 * The drawing source is read as text, the snapshot loop is appended to it, and the transpiled
 * result is injected into an empty page as a module. The loop leaves its pictures in a global as
 * base64 text, which is fetched back and written to disk.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ModuleKind, transpileModule } from 'typescript';

import { abrirNavegador } from './navegador';

const RAIZ = join(__dirname, '..');

/** Runs in the browser, at the end of the file that draws. */
const FOTOGRAFAR = `
  globalThis.imagens = {};
  for (const nome of Object.keys(FORMAS)) {
    for (const figura of nome === 'servico' ? [nome] : [nome, nome + DESTAQUE]) {
      for (const densidade of [1, 2, 3, 4]) {
        const tela = document.createElement('canvas');
        tela.width = tela.height = ladoDa(figura) * densidade;
        const contexto = tela.getContext('2d');
        contexto.scale(densidade, densidade);
        desenharFigura(contexto, figura);
        imagens[figura + '_' + densidade] = tela.toDataURL().split(',')[1];
      }
    }
  }`;

/** Makes the files of the pictures, for the map that the device draws by itself. */
async function gravarFiguras() {
  const desenho = readFileSync(join(RAIZ, 'src/platform/figuras.ts'), 'utf8');
  const navegador = await abrirNavegador();
  const pagina = await navegador.newPage();
  // Both texts become one module, so the loop reaches FORMAS, DESTAQUE and the drawing functions
  // in their own scope.
  const { outputText } = transpileModule(desenho + FOTOGRAFAR, {
    compilerOptions: { module: ModuleKind.ESNext },
  });
  await pagina.addScriptTag({ type: 'module', content: outputText });
  const imagens = await pagina.evaluate<Record<string, string>>('imagens');
  // The key already ends in the density: a figure "servico" at density 2 becomes servico_2.png.
  for (const [nome, png] of Object.entries(imagens))
    writeFileSync(join(RAIZ, `src/componentes/imagens/mapa/${nome}.png`), png, 'base64');
  await navegador.close();
}

void gravarFiguras();
