import { AuthHelper } from '@/base/sessao';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';
import { chamados } from '@dev/dados/solicitacoes';
import { despachar } from '@dev/encaminhamentos';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { getAplicConfigCentralSolicitacoes } from './configCentral';

let antigo: Servidor;
let novo: Servidor;

const mudarPara = ({ url }: Servidor) => getAplicConfigCentralSolicitacoes().configurar(url);
const sincronizar = () => getAplicControleSincronismo().sincronizar();
const quantas = async (tabela: string) => (await consultar(`SELECT ID FROM ${tabela}`)).length;

/** Resolves with the first request to the path, which then gets the fault. */
const chegada = (servidor: Servidor, caminho: string, falha: object) =>
  new Promise<void>(chegou => {
    servidor.falhas.push({ caminho, ...falha, quando: () => Boolean(chegou()) || true });
  });

beforeAll(abrirBanco);
beforeEach(async () => {
  antigo = await abrirServidor();
  novo = await iniciarServidor();
  await abrirSessao(antigo, 1);
  await AuthHelper.setCreatedTables(false);
});
afterEach(async () => {
  await antigo.parar();
  await novo.parar();
});

test.each([{ semResposta: true }, { recusa: '', status: 503 }])(
  'a new address ends a first load of the old server, and takes out what it has brought: %p',
  async falha => {
    const pendurada = chegada(antigo, '/v1/Veiculos', falha);
    const carga = expect(sincronizar()).rejects.toThrow('O endereço do servidor mudou.');
    await pendurada;
    expect(await quantas('EQUIPES')).toBeGreaterThan(0);

    await mudarPara(novo);
    await carga;
    expect([await quantas('EQUIPES'), await quantas('VEICULOS')]).toEqual([0, 0]);

    await abrirSessao(novo, 1);
    await sincronizar();
    expect(await quantas('EQUIPES')).toBeGreaterThan(0);
    expect(await consultar('SELECT ID FROM CONTROLE_SINCRONISMO WHERE ERRO = 1')).toEqual([]);
  },
);

test('orders of the old server that are on their way are not stored any more', async () => {
  despachar(antigo.estado, chamados(2));
  const aCaminho = chegada(antigo, '/v1/Solicitacoes/ImportarSolicitacoes', { demora: 500 });
  const importacao = expect(getAplicEncaminhamentos().sincronizarEncaminhamentos()).rejects.toThrow('mudou');
  await aCaminho;
  await mudarPara(novo);
  await importacao;
  expect([await quantas('DESPACHOS_RECEBIDOS'), await quantas('ENCAMINHAMENTOS')]).toEqual([0, 0]);
});

test.each([
  ['refuses to confirm are not confirmed one by one any more', { recusa: 'Tente mais tarde.' }, 0],
  ['has just confirmed, and never sends again, come after the next sign-in', {}, 2],
  ['may have confirmed, since its answer got lost, come, too', { corte: true }, 2],
])('orders that the old server %s', async (_, falha, guardadas) => {
  for (const tabela of ['ENCAMINHAMENTOS', 'DESPACHOS_RECEBIDOS']) await consultar(`DELETE FROM ${tabela}`);
  despachar(antigo.estado, chamados(2));
  const caminho = '/v1/Solicitacoes/ConfirmarSolicitacoes';
  const aCaminho = chegada(antigo, caminho, { ...falha, demora: 500 });
  const importacao = getAplicEncaminhamentos().sincronizarEncaminhamentos();
  await aCaminho;
  await mudarPara(novo);
  await importacao;
  expect(antigo.estado.pedidos.filter(pedido => pedido.caminho === caminho)).toHaveLength(1);
  expect(await quantas('ENCAMINHAMENTOS')).toBe(0);
  expect(await quantas('DESPACHOS_RECEBIDOS')).toBe(guardadas);

  await abrirSessao(novo, 1);
  await getAplicEncaminhamentos().sincronizarEncaminhamentos();
  expect(await quantas('ENCAMINHAMENTOS')).toBe(guardadas);
});

test('while an order is open, the rows of the old server are only no longer offered', async () => {
  await sincronizar();
  await consultar('INSERT INTO SOLICITACOES (ID, IDREGIAO) VALUES (1, 1)');
  await consultar('INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO, ETAPA, SITUACAO) VALUES (1, 1, 2, 1)');
  const oferecidos = () => consultar('SELECT ID FROM SERVICOS_EFETUADOS WHERE RETIRADA = 0');
  const antes = await oferecidos();
  await mudarPara(novo);
  expect([await oferecidos(), await quantas('SERVICOS_EFETUADOS')]).toEqual([[], antes.length]);
  await abrirSessao(novo, 1);
  await sincronizar();
  expect(await oferecidos()).toEqual(antes);
});
