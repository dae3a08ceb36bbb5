import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Browser } from 'playwright-core';

import { EnumOperacaoEnvio, nomeDoMembro } from '@/enums';
import { chamados } from '@dev/dados/solicitacoes';
import { despachar } from '@dev/encaminhamentos';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { Equipe } from './equipe';
import { abrirAparelho, abrirNavegador, servirApp } from './navegador';

const ORDENS = 12;

let app: Awaited<ReturnType<typeof servirApp>>;
let servidor: Servidor;
let navegador: Browser;
let equipe: Equipe;
let processos: string[];

before(async () => {
  [app, servidor, navegador] = await Promise.all([servirApp(), iniciarServidor(), abrirNavegador()]);
  equipe = new Equipe(await abrirAparelho(navegador, app.url));
});

after(async () => {
  await navegador.close();
  app.parar();
  await servidor.parar();
});

/** The operations that the back office has received, in the order in which the crew made them. */
const recebidas = () =>
  [...servidor.estado.fila.values()]
    .sort((a, b) => a.id - b.id)
    .map(({ operacao }) => nomeDoMembro(EnumOperacaoEnvio, operacao));

async function chegar(operacao: string) {
  for (let tentativa = 0; !recebidas().includes(operacao); tentativa++) {
    assert.ok(tentativa < 200, `${operacao} has not arrived`);
    await equipe.pagina.waitForTimeout(200);
  }
}

test('a new device is given its server, a crew member and its lists', async () => {
  await equipe.informarServidor(servidor.url);
  await equipe.entrar('outra');
  await equipe.ver('Usuário ou senha inválidos.');
  await equipe.botao('Ok').click();

  await equipe.entrar();
  await equipe.ver('Bem-vindo');
  await equipe.ver('Configurar parâmetros');
});

test('the session and the data outlive a reload', async () => {
  await equipe.pagina.reload();
  await equipe.ver('Configurar parâmetros');
});

test('the crew chooses its unit and forms itself', async () => {
  await equipe.escolherUnidade();
  await equipe.formar();
  await chegar('FormacaoEquipes');
});

test('new work orders ring and show', async () => {
  const { pagina, ver } = equipe;
  await pagina.evaluate(() => {
    const { AudioContext } = window;
    window.AudioContext = class extends AudioContext {
      constructor() {
        super();
        document.title = 'Toque';
      }
    };
  });
  processos = despachar(servidor.estado, chamados(ORDENS)).map(d => `${d.solicitacao?.codigoProcessoVisual}`);
  await ver(`Processo: ${processos[0]}`);
  await pagina.waitForFunction(() => document.title === 'Toque');
});

test('the crew sorts and filters its queue', async () => {
  const { pagina, botao, campo, ver } = equipe;
  const naFila = () => pagina.getByText('Processo: ').allTextContents();
  const recentes = processos.toReversed().map(processo => `Processo: ${processo}`);

  await botao('Configurar fila').click();
  await botao('Adicionar Configuração de ordem').click();
  await pagina.getByRole('checkbox', { name: 'Código Solicitação' }).click();
  await botao('Confirmar').click();
  await pagina.getByText('ASC').click();
  await botao('Aplicar').click();
  await pagina.waitForFunction(
    primeiro => document.body.innerText.match(/Processo: \S+/)?.[0] === primeiro,
    recentes[0],
  );
  // The rows below the screen are drawn a moment later.
  await pagina.getByText(recentes[ORDENS - 1]).waitFor();
  assert.deepEqual(await naFila(), recentes);

  const [ano, numero] = processos[1].split('/');
  await botao('Configurar fila').click();
  await campo('Processo').fill(numero);
  await campo('Ano').fill(ano.slice(-2));
  await botao('Aplicar').click();
  await pagina.getByText(recentes[0]).waitFor({ state: 'detached' });
  await ver(`Processo: ${processos[1]}`);
  assert.deepEqual(await naFila(), [`Processo: ${processos[1]}`]);
});

test('the crew closes its formation and gives up its orders; the back office knows every step', async () => {
  await equipe.botao('Menu').click();
  await equipe.botao('Sair').click();
  await equipe.botao('Sim').click();
  await equipe.escolher('Motivo Encerramento Equipe', 'Fim de turno');
  await equipe.botao('Encerrar').click();
  await equipe.botao('Sim').click();
  await equipe.campo('Senha').waitFor();

  await chegar('EncerrarFormacaoEquipes');
  const desistencias = Array<string>(ORDENS).fill('AtualizacaoSituacaoEncaminhamento');
  assert.deepEqual(recebidas(), ['FormacaoEquipes', ...desistencias, 'EncerrarFormacaoEquipes']);
});
