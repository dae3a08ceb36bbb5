import { chamados } from '@dev/dados/solicitacoes';
import { despachar } from '@dev/encaminhamentos';

import { abrirEquipe, type Equipe } from '../e2e/equipe';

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
    while ((document.body.innerText.match(/Processo: /g)?.length ?? 0) < quantas) {
      await new Promise(requestAnimationFrame);
    }
    return performance.now() - inicio;
  }, POUCAS);
}

async function cronometrar(equipe: Equipe): Promise<number> {
  const tempos: number[] = [];
  for (let i = 0; i < REPETICOES; i++) tempos.push(await abrirFila(equipe));
  return mediana(tempos);
}

async function medir() {
  const { equipe, servidor, encerrar } = await abrirEquipe();
  const receber = async (quantas: number) => {
    despachar(servidor.estado, chamados(quantas));
    await equipe.verPendentes(servidor.estado.despachos.length);
  };
  await equipe.comecarTurno(servidor.url);

  await receber(POUCAS);
  const comPoucas = await cronometrar(equipe);
  await receber(MUITAS - POUCAS);
  const razao = (await cronometrar(equipe)) / comPoucas;

  console.log(`home screen with ${MUITAS} orders / with ${POUCAS}: ${razao.toFixed(2)} (at most ${LIMITE})`);
  await encerrar();
  process.exitCode = razao > LIMITE ? 1 : 0;
}

void medir();
