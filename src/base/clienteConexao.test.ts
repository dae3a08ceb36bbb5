import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

import { rede } from '@/platform/rede.node';

import { ClienteConexao } from './clienteConexao';
import * as http from './clienteHttp';
import { comServidor, trocarServidor } from './servidor';
import { SistemaHelper } from './sessao';

let servidor: Server;
let perguntas = 0;
let status: number | undefined;
let demora = 0;

beforeAll(async () => {
  servidor = createServer((_, resposta) => {
    perguntas++;
    if (status) setTimeout(() => resposta.writeHead(status!).end(), demora);
  });
  await new Promise<void>(pronto => servidor.listen(0, '127.0.0.1', pronto));
  await SistemaHelper.setApiZelto(`http://127.0.0.1:${(servidor.address() as AddressInfo).port}`);
});
beforeEach(() => {
  perguntas = 0;
});
afterAll(() => {
  servidor.close();
  servidor.closeAllConnections();
});

test('whatever the server says, it is there; the answer holds for ten seconds', async () => {
  const conexao = new ClienteConexao();
  status = 503;
  expect(await Promise.all([conexao.conectado(), conexao.conectado()])).toEqual([true, true]);
  expect(perguntas).toBe(1);

  rede.ligada = false;
  expect(await conexao.conectado()).toBe(false);
  rede.ligada = true;
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 11_000);
  expect(await conexao.conectado()).toBe(true);
  expect(perguntas).toBe(2);
  jest.restoreAllMocks();
});

test('over a slow line the crew goes on after some seconds, while imports wait for the same answer', async () => {
  demora = 5000;
  const conexao = new ClienteConexao();
  const esperada = conexao.responde();
  expect(await conexao.conectado()).toBe(false);
  // The next screen doesn't wait for it all over again.
  expect(await conexao.conectado()).toBe(false);
  expect([await esperada, perguntas]).toEqual([true, 1]);
  // As fresh as one that came at once.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 8000);
  expect([await conexao.conectado(), perguntas]).toEqual([true, 1]);
  jest.restoreAllMocks();
});

test('a server that takes the question and never answers counts as away in the end', async () => {
  status = undefined;
  const { algoResponde } = http;
  const perguntar = jest.spyOn(http, 'algoResponde');
  perguntar.mockImplementation((endereco, prazo, servidor) => algoResponde(endereco, prazo / 10, servidor));
  await expect(new ClienteConexao().exigir()).rejects.toThrow('Não foi possível conectar-se ao servidor.');
  expect(perguntar.mock.calls[0][1]).toBe(15_000);
});

test('a change to another server waits for no answer of the old one', async () => {
  status = undefined;
  const conexao = new ClienteConexao();
  const importacao = comServidor(() => conexao.responde());
  while (!perguntas) await new Promise(setImmediate);
  await trocarServidor(async () => undefined);
  expect(await importacao).toBe(false);
  [status, demora] = [200, 0];
  expect(await conexao.conectado()).toBe(true);
});
