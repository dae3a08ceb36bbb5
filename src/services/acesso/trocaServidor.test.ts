/*
 * Changes the server address while something is under way and checks what becomes of it: a first
 * load, a login, an import of orders, a report. Two local servers play the old and the new one.
 * Most tests hold back or fail an answer of the old server, wait until its request has come in,
 * change the address, and then count rows or what each server has received. The database is opened
 * once for all tests, so rows can outlast the test that made them; the servers are fresh each
 * time.
 */
import { AuthHelper } from '@/base/sessao';
import type { FormacaoEquipe } from '@/domain/formacaoEquipe';
import { EnumOperacaoEnvio } from '@/enums';
import { getEstado } from '@/estado/estado';
import { anotarOdometro } from '@/estado/fatias';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';
import { getRepDespachosRecebidos } from '@/services/encaminhamentos/despachosRecebidos';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import type { SolicitacoesSincronizarDTO } from '@/services/envio/clienteEncaminhamentos';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { odometroDe } from '@/services/equipe/odometro';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirServidor, abrirSessao, chegada, semEsperas } from '@/testes/servidor';
import { chamados } from '@dev/dados/solicitacoes';
import { despachar } from '@dev/encaminhamentos';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { getAplicConfigCentralSolicitacoes } from './configCentral';
import { getAplicUsuarios } from './usuarios';

let antigo: Servidor;
let novo: Servidor;

const mudarPara = ({ url }: Servidor) => getAplicConfigCentralSolicitacoes().configurar(url);
const sincronizar = () => getAplicControleSincronismo().sincronizar();
const quantas = async (tabela: string) => (await consultar(`SELECT ID FROM ${tabela}`)).length;

beforeAll(abrirBanco);
beforeEach(async () => {
  antigo = await abrirServidor();
  novo = await iniciarServidor();
  await abrirSessao(antigo, 1);
  // Puts the device back before its first load, whatever an earlier test has left. The first test
  // depends on it.
  await AuthHelper.setCreatedTables(false);
});
afterEach(async () => {
  jest.restoreAllMocks();
  await antigo.parar();
  await novo.parar();
});

test.each([{ semResposta: true }, { recusa: '', status: 503 }])(
  'a new address ends a first load of the old server, and takes out what it has brought: %p',
  async falha => {
    const pendurada = chegada(antigo, '/v1/Veiculos', falha);
    // The expectation is attached before the address changes, so that the rejection finds a
    // handler whenever it comes.
    const carga = expect(sincronizar()).rejects.toThrow('O endereço do servidor mudou.');
    await pendurada;
    // Teams are already stored while the vehicles hang. Without this check the zeros below could
    // also mean that nothing had ever arrived.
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

test('a new address waits for no word of the old server on its connection string', async () => {
  // The string that the device uses is no longer accepted, so the login goes on to ask for the
  // current one. That question is what the delay holds up.
  antigo.estado.stringsConexao = ['outra'];
  const caminho = '/v1/QovSistemas/RecuperarConfiguracoesSistema';
  const aCaminho = chegada(antigo, caminho, { demora: 500 });
  const entrada = expect(getAplicUsuarios().login('joana', 'joana123', true)).rejects.toThrow('configurado');
  await aCaminho;
  await mudarPara(novo);
  await entrada;
});

test('orders of the old server that are on their way are not stored any more, and those held wait for the change', async () => {
  const [{ encaminhamento, solicitacao }] = despachar(antigo.estado, chamados(2));
  const held = { encaminhamentos: [encaminhamento], solicitacoes: [solicitacao!] };
  // One of the two orders is put among the held ones; the import below is then caught with its
  // answer still on the way.
  await getRepDespachosRecebidos().reter(held as unknown as SolicitacoesSincronizarDTO);
  const aCaminho = chegada(antigo, '/v1/Solicitacoes/ImportarSolicitacoes', { demora: 500 });
  const importacao = expect(getAplicEncaminhamentos().sincronizarEncaminhamentos()).rejects.toThrow('mudou');
  await aCaminho;
  await mudarPara(novo);
  await importacao;
  // The held order is still there, 1, and nothing of the interrupted import has become an order,
  // 0.
  expect([await quantas('DESPACHOS_RECEBIDOS'), await quantas('ENCAMINHAMENTOS')]).toEqual([1, 0]);
});

test.each([
  ['has refused to confirm', { recusa: 'Tente mais tarde.' }],
  ['has confirmed', {}],
])('orders that the old server %s stay, and it is not asked again', async (_, falha) => {
  // The final count is absolute: the test before leaves a held order, and the first round of this
  // one leaves two orders.
  for (const tabela of ['ENCAMINHAMENTOS', 'DESPACHOS_RECEBIDOS']) await consultar(`DELETE FROM ${tabela}`);
  despachar(antigo.estado, chamados(2));
  const caminho = '/v1/Solicitacoes/ConfirmarSolicitacoes';
  const aCaminho = chegada(antigo, caminho, { ...falha, demora: 500 });
  const importacao = getAplicEncaminhamentos().sincronizarEncaminhamentos();
  await aCaminho;
  await mudarPara(novo);
  await importacao;
  // One request in both rounds: a refusal isn't followed by a second try once the address has
  // changed.
  expect(antigo.estado.pedidos.filter(pedido => pedido.caminho === caminho)).toHaveLength(1);

  await abrirSessao(novo, 1);
  await getAplicEncaminhamentos().sincronizarEncaminhamentos();
  // The new server has dispatched nothing, so both orders come from the old one and have outlived
  // the second import.
  expect(await quantas('ENCAMINHAMENTOS')).toBe(2);
});

test('a report under way reaches the old server only', async () => {
  const fila = getAplicComunicacaoApi();
  await fila.adicionarNovo(1, EnumOperacaoEnvio.InformarChegadaLocal, 4711, '{}');
  const aCaminho = chegada(antigo, '/v1/Solicitacoes/EnfileirarSincronismo', { demora: 200 });
  const envio = fila.iniciarSincronismo();
  await aCaminho;
  await mudarPara(novo);
  await envio;
  await abrirSessao(novo, 1);
  await fila.iniciarSincronismo();
  // The old server took the report although the address changed before its answer. The second run,
  // now signed in at the new server, must not send it again, hence 1 and 0.
  expect([antigo.estado.fila.size, novo.estado.fila.size]).toEqual([1, 0]);
});

test('a report that the old server has always failed at goes to the new one at once', async () => {
  semEsperas();
  const fila = getAplicComunicacaoApi();
  await fila.adicionarNovo(1, EnumOperacaoEnvio.InformarChegadaLocal, 4712, '{}');
  const caminho = '/v1/Solicitacoes/EnfileirarSincronismo';
  antigo.falhas.push({ caminho, recusa: '', status: 500, semChave: 'Success' });
  // The failed run leaves the report in the queue, which is what the new server gets below.
  await expect(fila.iniciarSincronismo({ automatico: true })).rejects.toThrow('500');
  await mudarPara(novo);
  await abrirSessao(novo, 1);
  // Automatic like the first run, so the earlier failure must not hold the report back here
  // either.
  await fila.iniciarSincronismo({ automatico: true });
  expect(novo.estado.fila.size).toBe(1);
});

test('while an order is open, the rows of the old server are only no longer offered', async () => {
  await sincronizar();
  await consultar('INSERT INTO SOLICITACOES (ID, IDREGIAO) VALUES (1, 1)');
  // This row is the open order. Without one, as in the first test, a change of address deletes the
  // rows of the old server.
  await consultar('INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO, ETAPA, SITUACAO) VALUES (1, 1, 2, 1)');
  const oferecidos = () => consultar('SELECT ID FROM SERVICOS_EFETUADOS WHERE RETIRADA = 0');
  const antes = await oferecidos();
  await mudarPara(novo);
  // Nothing is offered, yet the table has as many rows as before: they are marked with RETIRADA,
  // not deleted.
  expect([await oferecidos(), await quantas('SERVICOS_EFETUADOS')]).toEqual([[], antes.length]);
  await abrirSessao(novo, 1);
  await sincronizar();
  // The new server sends the same services, and loading them makes the marked rows available
  // again.
  expect(await oferecidos()).toEqual(antes);
});

test('a vehicle of the new server has not driven what one with its number has at the old one', async () => {
  const veiculo = { id: 5, kmAtual: 1000 };
  getEstado().dispatch(anotarOdometro(veiculo, 18400));
  await mudarPara(novo);
  // The reading of 18400 was noted for id 5 at the old server. After the change it no longer
  // counts, and the vehicle's own kmAtual, 1000, does.
  expect(odometroDe({ veiculo } as FormacaoEquipe)).toBe(1000);
});
