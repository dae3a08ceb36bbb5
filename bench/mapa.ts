/*
 * Measures how smoothly the map moves over 500,000 consumer units compared with 5,000. Each size
 * gets a server and a browser folder of its own, and both stay open for the whole run. A loop
 * inside the page keeps the longest gap between two frames in window.maiorPausa, which maiorPausa
 * sets to zero before it drags the map and reads afterwards. The median of the ratios decides the
 * exit code.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { lugar } from '@dev/dados/cidades';
import { criarMapa } from '@dev/dados/mapa';
import { iniciarServidor } from '@dev/servidor';

import { Equipe } from '../e2e/equipe';
import { abrirAparelhoEmPasta, servirApp } from '../e2e/navegador';

import { mediana } from './medida';

const REPETICOES = 7;
const LIMITE = 1.5;
/** Across the town and back. */
const TELAS = [-1, -1, -1, -1, -1, 1, 1, 1, 1, 1];

declare global {
  interface Window {
    /** Between two pictures on the screen, in milliseconds. */
    maiorPausa: number;
  }
}

/** A phone whose crew looks at the map from the edge of a town. */
async function abrirMapa(endereco: string, unidades: number) {
  const pasta = mkdtempSync(join(tmpdir(), 'zelto-'));
  const servidor = await iniciarServidor();
  const mapa = criarMapa(unidades);
  servidor.estado.mapa = () => mapa;
  const equipe = new Equipe(await abrirAparelhoEmPasta(pasta, endereco));
  const { pagina, botao } = equipe;
  await pagina.context().setGeolocation(lugar(0, 5, 0));
  await equipe.comecarTurno(servidor.url);
  await botao('Mapa').first().click();
  await botao('Ir para o mapa').click({ timeout: 600_000 });
  await pagina.locator('.leaflet-container').waitFor();
  await pagina.evaluate(() => {
    // The loop lasts as long as the page and isn't awaited, so evaluate returns at once. Until
    // maiorPausa is first set to 0, Math.max works on undefined and gives NaN, so nothing from
    // before the first round counts.
    void (async () => {
      for (let antes = performance.now(), agora = antes; ; antes = agora) {
        await new Promise(requestAnimationFrame);
        agora = performance.now();
        window.maiorPausa = Math.max(window.maiorPausa, agora - antes);
      }
    })();
  });
  return {
    pagina,
    // The context closes before its folder is removed, as the browser works in there until then.
    async fechar() {
      await pagina.context().close();
      await servidor.parar();
      rmSync(pasta, { recursive: true });
    },
  };
}

type Mapa = Awaited<ReturnType<typeof abrirMapa>>;

/** The longest time without a new picture, in milliseconds, while the map is dragged ten screens far. */
async function maiorPausa({ pagina }: Mapa): Promise<number> {
  const { width, height } = pagina.viewportSize() ?? { width: 0, height: 0 };
  await pagina.evaluate(() => {
    window.maiorPausa = 0;
  });
  for (const sentido of TELAS) {
    const meio = width / 2;
    // A drag covers 2 / 2.1 of the width, about 95%, and so begins and ends within the screen: at
    // 400 pixels and sentido 1 it goes from about 10 to 390.
    await pagina.mouse.move(meio - (sentido * width) / 2.1, height / 2);
    await pagina.mouse.down();
    await pagina.mouse.move(meio + (sentido * width) / 2.1, height / 2, { steps: 20 });
    await pagina.mouse.up();
    // The elements of the new place are read and drawn.
    await pagina.waitForTimeout(400);
  }
  return pagina.evaluate(() => window.maiorPausa);
}

async function medir() {
  const app = await servirApp();
  const pequeno = await abrirMapa(app.url, 5_000);
  const grande = await abrirMapa(app.url, 500_000);
  const pausas: [number, number][] = [];
  for (let i = 0; i < REPETICOES; i++) pausas.push([await maiorPausa(grande), await maiorPausa(pequeno)]);
  const razao = mediana(pausas.map(([noGrande, noPequeno]) => noGrande / noPequeno));

  const ms = mediana(pausas.map(([noGrande]) => noGrande)).toFixed(0);
  console.log(
    `longest pause of the map over 500,000 consumer units (${ms} ms) / over 5,000: ${razao.toFixed(2)} (at most ${LIMITE})`,
  );
  await Promise.all([pequeno.fechar(), grande.fechar()]);
  app.parar();
  process.exitCode = razao > LIMITE ? 1 : 0;
}

void medir();
