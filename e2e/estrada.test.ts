import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import { chamados } from '@dev/dados/solicitacoes';
import { despachar } from '@dev/encaminhamentos';
import type { Servidor } from '@dev/servidor';

import { abrirEquipe, receber, type Equipe } from './equipe';

const ORDENS = 12;

let equipe: Equipe;
let servidor: Servidor;
let encerrar: () => Promise<void>;
let processos: string[];

before(async () => {
  ({ equipe, servidor, encerrar } = await abrirEquipe());
});
after(() => encerrar());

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
  await receber(servidor, 'FormacaoEquipes');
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

  const todas = await receber(servidor, 'EncerrarFormacaoEquipes');
  const desistencias = Array<string>(ORDENS).fill('AtualizacaoSituacaoEncaminhamento');
  assert.deepEqual(
    todas.map(({ nome }) => nome),
    ['FormacaoEquipes', ...desistencias, 'EncerrarFormacaoEquipes'],
  );
});
