import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as esperar } from 'node:timers/promises';

import { rotasAparelho } from './aparelho';
import { autorizar, rotasAbertas } from './autenticacao';
import { rotasEncaminhamentos } from './encaminhamentos';
import { criarEstado, type Estado } from './estado';
import { falhaPara, normalizar, semChave, type Falha } from './falhas';
import { rotasFila } from './fila';
import { rotasListas } from './listas';
import { rotasMapa, rotasServicosMapas } from './mapa';
import { rotasMedidores } from './medidores';
import { rotaPagina } from './pagina';
import { Recusa, Resposta, type Pedido, type Rotas } from './pedido';

interface Opcoes {
  /** A free port when absent. */
  porta?: number;
  /** To other devices on the network, too. */
  aberto?: boolean;
  /** Lists as long as those of a large utility, and a map of 500,000 consumer units. */
  grande?: boolean;
}

const abertas: Rotas = { ...rotasAbertas, ...rotaPagina, ...rotasServicosMapas };
const rotas: Rotas = {
  ...rotasAparelho,
  ...rotasListas,
  ...rotasFila,
  ...rotasEncaminhamentos,
  ...rotasMapa,
  ...rotasMedidores,
};

async function lerPedido(req: IncomingMessage): Promise<Pedido> {
  const partes: Buffer[] = [];
  for await (const parte of req) partes.push(parte);
  const corpo = Buffer.concat(partes);
  const { pathname, searchParams } = new URL(`http://servidor${req.url}`);
  const json = req.headers['content-type']?.includes('json') && corpo.length > 0;
  return {
    metodo: req.method ?? 'GET',
    caminho: normalizar(decodeURIComponent(pathname)),
    consulta: searchParams,
    cabecalhos: req.headers as Pedido['cabecalhos'],
    corpo: json ? JSON.parse(corpo.toString('utf8')) : corpo.toString('latin1'),
  };
}

const emEnvelope = (conteudo: unknown) =>
  new Resposta(
    200,
    'application/json',
    JSON.stringify({ Success: true, Message: '', Content: conteudo ?? null }),
  );

const emRecusa = (texto: string, status = 200, falta?: string) => {
  const envelope = semChave({ Success: false, Message: texto, Content: null }, falta);
  return new Resposta(status, 'application/json', JSON.stringify(envelope));
};

async function processar(pedido: Pedido, estado: Estado): Promise<unknown> {
  const chave = `${pedido.metodo} ${pedido.caminho}`;
  if (abertas[chave]) return abertas[chave](pedido, estado);
  if (!rotas[chave]) return new Resposta(404, 'text/plain', '');
  pedido.sessao = autorizar(pedido, estado);
  return rotas[chave](pedido, estado);
}

async function responder(pedido: Pedido, falha: Falha, estado: Estado): Promise<Resposta> {
  try {
    if (falha.pagina) return new Resposta(200, 'text/html', '<h1>Bem-vindo ao Wi-Fi</h1>');
    if (falha.recusa !== undefined) throw new Recusa(falha.recusa, falha.status);
    const conteudo = await processar(pedido, estado);
    if (conteudo instanceof Resposta) return conteudo;
    return emEnvelope(falha.semChave ? semChave(conteudo, falha.semChave) : conteudo);
  } catch (erro) {
    if (erro instanceof Recusa) return emRecusa(erro.message, erro.status, falha.semChave);
    console.error(`${pedido.metodo} ${pedido.caminho}`, erro);
    return emRecusa('Erro interno do servidor.', 500);
  }
}

/** The app in the browser runs on another port than this server. */
function permitirNavegador(req: IncomingMessage, res: ServerResponse) {
  res.setHeader('Access-Control-Allow-Origin', '*');
  res.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, PATCH, DELETE');
  res.setHeader('Access-Control-Allow-Headers', req.headers['access-control-request-headers'] ?? '*');
  res.setHeader('Access-Control-Expose-Headers', 'Date');
  res.setHeader('Cross-Origin-Resource-Policy', 'cross-origin');
}

export async function iniciarServidor({ porta: preferida = 0, aberto, grande }: Opcoes = {}) {
  const estado = criarEstado(grande);
  const falhas: Falha[] = [];

  async function atender(req: IncomingMessage, res: ServerResponse) {
    permitirNavegador(req, res);
    // Browsers ask for leave, devices whether anybody is there: neither is a request of the crew's.
    if (req.method === 'OPTIONS' || req.method === 'HEAD') return res.writeHead(204).end();

    const pedido = await lerPedido(req);
    estado.pedidos.push(pedido);
    const falha = falhaPara(pedido, falhas);
    if (falha.semResposta) return;

    const resposta = await responder(pedido, falha, estado);
    if (falha.demora) await esperar(falha.demora, undefined, { ref: false });
    if (falha.corte) return res.destroy();
    res.writeHead(resposta.status, { 'Content-Type': `${resposta.tipo}; charset=utf-8` }).end(resposta.corpo);
  }

  const http = createServer((req, res) => {
    atender(req, res).catch(() => res.writeHead(400).end());
  });
  await new Promise<void>((resolve, reject) => {
    http.once('error', reject);
    http.listen(preferida, aberto ? undefined : '127.0.0.1', resolve);
  });
  const { port: porta } = http.address() as AddressInfo;

  return {
    url: `http://127.0.0.1:${porta}`,
    porta,
    estado,
    falhas,
    parar: () =>
      new Promise<void>(resolve => {
        http.close(() => resolve());
        http.closeAllConnections();
      }),
  };
}

export type Servidor = Awaited<ReturnType<typeof iniciarServidor>>;
