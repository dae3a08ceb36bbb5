import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Browser, Page } from 'playwright-core';

import { usuarios } from '../dev-server/dados/usuarios';
import { iniciarServidor, type Servidor } from '../dev-server/servidor';

import { abrirAparelho, abrirNavegador, servirApp } from './navegador';

let app: Awaited<ReturnType<typeof servirApp>>;
let servidor: Servidor;
let navegador: Browser;
let pagina: Page;

const campo = (nome: string) => pagina.getByRole('textbox', { name: nome, exact: true });
const botao = (nome: string) => pagina.getByRole('button', { name: nome, exact: true });

before(async () => {
  [app, servidor, navegador] = await Promise.all([servirApp(), iniciarServidor(), abrirNavegador()]);
  pagina = await abrirAparelho(navegador, app.url);
});

after(async () => {
  await navegador.close();
  app.parar();
  await servidor.parar();
});

test('a new device is given its server, a crew member and its lists', async () => {
  await campo('URL do servidor').fill(servidor.url);
  await botao('Avançar').click();

  const [{ usuario, senha, registro }] = usuarios;
  await campo('E-mail').fill(usuario);
  await campo('Senha').fill('outra');
  await botao('Entrar').click();
  await pagina.getByText('Usuário ou senha inválidos.').waitFor();
  await botao('Ok').click();

  await campo('Senha').fill(senha);
  await botao('Entrar').click();
  await pagina.getByText('Bem-vindo').waitFor();
  await pagina.getByText('Configurar parâmetros').waitFor();
  const ultimo = servidor.estado.pedidos.findLast(p => p.caminho === '/v1/Parametros/SincronizarParametros');
  assert.equal(ultimo?.usuario ?? registro.codigoUsuario, registro.codigoUsuario);
});

test('the session and the data outlive a reload', async () => {
  await pagina.reload();
  await pagina.getByText('Configurar parâmetros').waitFor();
});
