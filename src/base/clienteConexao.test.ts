/*
 * Tests the connection check against a small local HTTP server. Each test sets how many questions
 * get lost, which status the rest receive and after what delay, then compares the answer with the
 * number of questions that arrived. The counters are shared and reset before each test, and the
 * server's address has to be configured before anything is asked.
 */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

import { rede } from '@/platform/rede.node';

import { ClienteConexao, impedeAsOutras } from './clienteConexao';
import * as espera from './espera';
import { falhaDePedido, type FalhaDePedido } from './falhaDePedido';
import { comServidor, trocarServidor } from './servidor';
import { SistemaHelper } from './sessao';

let servidor: Server;
let perguntas = 0;
/** How many questions get lost, one after the other. */
let perdidas = 0;
let status = 200;
let demora = 0;

const endereco = () => `http://127.0.0.1:${(servidor.address() as AddressInfo).port}`;

beforeAll(async () => {
  servidor = createServer((_, resposta) => {
    // A lost question gets no reply at all and its connection stays open, as over a weak line.
    if (++perguntas > perdidas) setTimeout(() => resposta.writeHead(status).end(), demora);
  });
  await new Promise<void>(pronto => servidor.listen(0, '127.0.0.1', pronto));
  await SistemaHelper.setApiZelto(endereco());
});
beforeEach(() => {
  [perguntas, perdidas, status, demora] = [0, 0, 200, 0];
});
afterEach(() => jest.restoreAllMocks());
afterAll(() => {
  servidor.close();
  // Connections left without a reply would otherwise keep the server from closing.
  servidor.closeAllConnections();
});

test('whatever the server says, it is there; the answer holds for ten seconds', async () => {
  const conexao = new ClienteConexao();
  status = 503;
  // A 503 is an answer, too. Both calls share one question.
  expect(await Promise.all([conexao.conectado(), conexao.conectado()])).toEqual([true, true]);
  expect(perguntas).toBe(1);

  rede.ligada = false;
  // Without a network the answer is no, even though the earlier yes is still fresh.
  expect(await conexao.conectado()).toBe(false);
  rede.ligada = true;
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 11_000);
  expect(await conexao.conectado()).toBe(true);
  expect(perguntas).toBe(2);
});

test('over a slow line the crew goes on after some seconds, while imports wait for the same answer', async () => {
  // Longer than the crew's 4.5 seconds, but shorter than the 5.5 after which the question is put
  // again.
  demora = 5000;
  const conexao = new ClienteConexao();
  const esperada = conexao.responde();
  expect(await conexao.conectado()).toBe(false);
  // The next screen doesn't wait for it all over again.
  expect(await conexao.conectado()).toBe(false);
  expect([await esperada, perguntas]).toEqual([true, 1]);
  // As fresh as one that came at once.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 8000);
  // Some 13 seconds after the question, but only 8 after the answer, from which the ten seconds
  // count.
  expect([await conexao.conectado(), perguntas]).toEqual([true, 1]);
});

test('a question that gets lost is put again, and the first answer ends it', async () => {
  perdidas = 1;
  const { esperar } = espera;
  // Fifty times faster: the second attempt comes after 110 ms, the third would after 220.
  jest.spyOn(espera, 'esperar').mockImplementation((ms, sinal) => esperar(ms / 50, sinal));
  expect([await new ClienteConexao().responde(), perguntas]).toEqual([true, 2]);
  // Long enough for the third attempt to show up if the answer had not ended it.
  await esperar(200);
  expect(perguntas).toBe(2);
});

test('where nobody answers, the crew hears of it', async () => {
  jest.spyOn(espera, 'esperar').mockResolvedValue();
  await SistemaHelper.setApiZelto('http://127.0.0.1:9');
  const conexao = new ClienteConexao();
  await expect(conexao.exigir()).rejects.toThrow('Não foi possível conectar-se ao servidor.');
  // The address outlives the test, and those below need the server again.
  await SistemaHelper.setApiZelto(endereco());
});

test.each<[string, Partial<FalhaDePedido>, number, boolean, number]>([
  ['a refused request says nothing of the others', {}, 500, false, 0],
  ['a server that works has trouble with one request only', { falta: 'servidor' }, 200, false, 1],
  ['a server that fails at the simplest has trouble with all', { falta: 'servidor' }, 500, true, 1],
  ['a refused token may have been one request only', { falta: 'sessao' }, 200, false, 1],
  ['without a session nothing gets through', { falta: 'sessao', disableRetry: true }, 200, true, 0],
])('%s', async (_, marcas, resposta, impede, quantas) => {
  status = resposta;
  const falha = falhaDePedido('', marcas);
  // The same failure is judged twice, yet the server is asked once at most.
  expect([await impedeAsOutras(falha), await impedeAsOutras(falha)]).toEqual([impede, impede]);
  expect(perguntas).toBe(quantas);
});

test('a change to another server waits for no answer of the old one', async () => {
  perdidas = 1;
  const conexao = new ClienteConexao();
  const importacao = comServidor(() => conexao.responde());
  // The question must be under way before the server changes.
  while (!perguntas) await new Promise(setImmediate);
  await trocarServidor(async () => undefined);
  // Without the cut, the second attempt after 5.5 seconds would have brought a yes.
  expect(await importacao).toBe(false);
  expect(await conexao.conectado()).toBe(true);
});
