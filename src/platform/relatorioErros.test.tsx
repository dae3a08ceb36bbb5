/*
 * Runs the real reporter against a local HTTP server, and checks that an error's event carries the
 * logged line but no trace of the request made in between.
 */
import * as Sentry from '@sentry/react-native';
import axios from 'axios';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

import { configuracao } from './configuracao';

const { iniciarRelatorioErros, registrarErro, registrarLinha } =
  jest.requireActual<typeof import('./relatorioErros')>('./relatorioErros.ts');

const servidor = createServer((_, resposta) =>
  resposta.setHeader('Access-Control-Allow-Origin', '*').end(),
).listen();

afterAll(async () => {
  await Sentry.close();
  servidor.close();
});

test('a report leads up to the failure without the requests, whose addresses hold keys and customers', async () => {
  configuracao.relatorioErros = 'http://chave@localhost/1';
  iniciarRelatorioErros();
  // Needs the client that the start above creates, and must listen before the error is reported,
  // or the event would be missed.
  const relato = new Promise<Sentry.Event>(seguir => Sentry.getClient()?.on('beforeSendEvent', seguir));

  registrarLinha('SQL ERRO');
  // The port is known only once the server listens.
  if (!servidor.listening) await once(servidor, 'listening');
  const { port } = servidor.address() as AddressInfo;
  await axios.get(`http://127.0.0.1:${port}/geocode?address=Rua+A&key=segredo`);
  registrarErro(new Error('parou'));
  // An exact list: one more breadcrumb, such as the request's, fails the test.
  expect((await relato).breadcrumbs).toEqual([expect.objectContaining({ message: 'SQL ERRO' })]);
});
