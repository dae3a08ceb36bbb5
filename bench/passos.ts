import { EnumInformarAPR, EnumSolicitacoesOrigem } from '@/enums';
import { TOQUE_DUPLO_MS } from '@/platform/toque';
import { despachar } from '@dev/encaminhamentos';
import { iniciarServidor } from '@dev/servidor';

import { Equipe } from '../e2e/equipe';
import { abrirAparelho, abrirNavegador, servirApp } from '../e2e/navegador';

import { mediana } from './medida';

const ATENDIMENTOS = 5;
const MUITAS = 300;
const LIMITE = 1.5;

/** Each step's main button. The next one shows once the step is stored; the last leads back to the queue. */
const BOTOES = [
  'Deslocar-se',
  'Marcar chegada',
  'Concluir',
  'Avançar',
  'RETORNAR PARA EMPRESA',
  'Finalizar',
  'Configurar fila',
];

/**
 * The app lets a second press pass before it goes on: that time says nothing of its own speed. As a text: the page
 * doesn't know what the compiler puts into functions.
 */
const SEM_TOQUE_DUPLO = `{
  const original = setTimeout;
  window.setTimeout = (fazer, ms) => original(fazer, ms === ${TOQUE_DUPLO_MS} ? 0 : ms);
}`;

/** A crew whose queue holds so many orders. */
async function comFila(aparelho: Promise<Equipe>, ordens: number) {
  const [equipe, servidor] = await Promise.all([aparelho, iniciarServidor()]);
  const receber = async (quantas: number) => {
    const chamado = { origem: EnumSolicitacoesOrigem.Consumidor, abertoHa: 60 };
    const despachos = despachar(servidor.estado, Array(quantas).fill(chamado));
    for (const { solicitacao } of despachos) solicitacao!.informarApr = EnumInformarAPR.Nao;
    await equipe.verPendentes(quantas);
  };
  await equipe.comecarTurno(servidor.url);
  await equipe.pagina.evaluate(SEM_TOQUE_DUPLO);
  await receber(ordens);
  return { equipe, receber, parar: servidor.parar };
}

/** From the press until the next step's button is there. */
async function cronometrar({ botao }: Equipe, nome: string, seguinte: string): Promise<number> {
  await botao(nome).click({ trial: true });
  return botao(nome).evaluate(async (apertado: HTMLElement, esperado) => {
    const botoes = document.getElementsByTagName('button');
    const inicio = performance.now();
    await new Promise<void>(pronto => {
      const olhar = new MutationObserver(() => {
        if (!Array.from(botoes).some(b => (b.ariaLabel ?? b.textContent) === esperado)) return;
        olhar.disconnect();
        pronto();
      });
      olhar.observe(document.body, { subtree: true, childList: true, attributes: true, characterData: true });
      apertado.click();
    });
    return performance.now() - inicio;
  }, seguinte);
}

async function atender(equipe: Equipe, primeira: boolean): Promise<number[]> {
  await equipe.tocar('Processo: ');
  if (primeira) {
    await equipe.botao('Sincronizar').click();
    await equipe.botao('Voltar para inicio encaminhamento').last().click();
  }
  await equipe.botao('Iniciar').click();
  const tempos: number[] = [];
  for (const [passo, nome] of BOTOES.slice(0, -1).entries()) {
    if (nome === 'Concluir') {
      await equipe.escolher('Condição climática', 'Chuvas', 'menuitem');
      await equipe.efetuar('ELO FUSÍVEL');
    }
    tempos.push(await cronometrar(equipe, nome, BOTOES[passo + 1]));
  }
  return tempos;
}

async function medir() {
  const [app, navegador] = await Promise.all([servirApp(), abrirNavegador()]);
  const abrir = async () => new Equipe(await abrirAparelho(navegador, app.url));
  const equipes = [await comFila(abrir(), 1), await comFila(abrir(), MUITAS)];

  // In turns, so that whatever else the machine does meets both alike.
  const razoes: number[][] = [];
  for (let i = 0; i < ATENDIMENTOS; i++) {
    const [sozinha, entreMuitas] = [
      await atender(equipes[0].equipe, i === 0),
      await atender(equipes[1].equipe, i === 0),
    ];
    razoes.push(entreMuitas.map((tempo, passo) => tempo / sozinha[passo]));
    await equipes[0].receber(1);
  }

  BOTOES.slice(0, -1).forEach((nome, passo) => {
    const razao = mediana(razoes.map(atendimento => atendimento[passo]));
    console.log(`"${nome}" with ${MUITAS} orders / with one: ${razao.toFixed(2)} (at most ${LIMITE})`);
    if (razao > LIMITE) process.exitCode = 1;
  });
  await navegador.close();
  app.parar();
  for (const { parar } of equipes) await parar();
}

void medir();
