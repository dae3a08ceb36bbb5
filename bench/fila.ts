/*
 * Measures in a browser how much longer the home screen takes to show its first orders with 300 in
 * the queue than with 10. Two devices, each with a server of its own, are set up once and then
 * reloaded in turns, seven times each. The median of the ratios is printed, and above the limit
 * the process ends with code 1.
 */
import { chamados } from '@dev/dados/solicitacoes';
import { despachar } from '@dev/encaminhamentos';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { Equipe } from '../e2e/equipe';
import { abrirAparelho, abrirNavegador, servirApp } from '../e2e/navegador';

import { mediana } from './medida';

const REPETICOES = 7;
const POUCAS = 10;
const MUITAS = 300;
const LIMITE = 2;

/** The built app, restarted during a shift: from the crew's press until the first cards are on screen. */
async function abrirFila({ pagina, botao }: Equipe): Promise<number> {
  await pagina.reload();
  await botao('Confirmar').waitFor();
  return pagina.evaluate(async quantas => {
    const inicio = performance.now();
    document.querySelector<HTMLElement>('[aria-label="Confirmar"]')?.click();
    // Both devices wait for the same ten cards, so the long queue isn't charged for showing more
    // of them. The text is looked at once per frame, and the clock runs inside the page, which
    // keeps the way to the browser and back out of the time.
    while ((document.body.innerText.match(/Processo: /g)?.length ?? 0) < quantas) {
      await new Promise(requestAnimationFrame);
    }
    return performance.now() - inicio;
  }, POUCAS);
}

async function medir() {
  const [app, navegador] = await Promise.all([servirApp(), abrirNavegador()]);
  const servidores: Servidor[] = [];
  const comFila = async (quantas: number) => {
    const equipe = new Equipe(await abrirAparelho(navegador, app.url));
    const servidor = await iniciarServidor();
    servidores.push(servidor);
    await equipe.comecarTurno(servidor.url);
    despachar(servidor.estado, chamados(quantas));
    await equipe.verPendentes(quantas);
    return equipe;
  };
  const comPoucas = await comFila(POUCAS);
  const comMuitas = await comFila(MUITAS);

  // In turns, so that whatever else the machine does meets both alike.
  const razoes: number[] = [];
  for (let i = 0; i < REPETICOES; i++) {
    const poucas = await abrirFila(comPoucas);
    razoes.push((await abrirFila(comMuitas)) / poucas);
  }
  const razao = mediana(razoes);

  console.log(`home screen with ${MUITAS} orders / with ${POUCAS}: ${razao.toFixed(2)} (at most ${LIMITE})`);
  await navegador.close();
  app.parar();
  for (const servidor of servidores) await servidor.parar();
  process.exitCode = razao > LIMITE ? 1 : 0;
}

void medir();
