import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

import { rede } from '@/platform/rede.node';

import { ClienteConexao } from './clienteConexao';
import { SistemaHelper } from './sessao';

let servidor: Server;
let perguntas = 0;
let status: number | undefined;

beforeAll(async () => {
  servidor = createServer((_, resposta) => {
    perguntas++;
    if (status) resposta.writeHead(status).end();
  });
  await new Promise<void>(pronto => servidor.listen(0, '127.0.0.1', pronto));
  await SistemaHelper.setApiZelto(`http://127.0.0.1:${(servidor.address() as AddressInfo).port}`);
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

test('a server that takes the question and never answers counts as away after some seconds', async () => {
  status = undefined;
  const inicio = Date.now();
  await expect(new ClienteConexao().exigir()).rejects.toThrow('Não foi possível conectar-se ao servidor.');
  expect(Date.now() - inicio).toBeLessThan(10_000);
});
