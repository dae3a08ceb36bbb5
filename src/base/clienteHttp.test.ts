/*
 * Drives a small client against a test server and checks how the request steps retry, log, renew
 * tokens and sign in again. A test queues failures in servidor.falhas, makes a call, then counts
 * what the server recorded in servidor.estado.pedidos and reads the log out of disco. Server,
 * database and Joana's session are opened once and shared, so a token changed by one test is what
 * the next one starts with.
 */
import { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { AppState } from 'react-native';

import { getEstado } from '@/estado/estado';
import { disco } from '@/platform/arquivos.node';
import { emAtividadeDoApp } from '@/platform/atividade';
import * as relatorio from '@/platform/relatorioErros';
import { getAplicUsuarios } from '@/services/acesso/usuarios';
import { abrirBanco } from '@/testes/banco';
import { abrirServidor, comPrazo, entrarComo, JOANA, semEsperas } from '@/testes/servidor';
import type { Servidor } from '@dev/servidor';

import { converterChaves } from './camelCase';
import { ClienteApiZelto, type OpcoesPedido } from './clienteApi';
import { faltaEm, julgar, semDecisao } from './falhaDePedido';
import { AuthHelper } from './sessao';

/**
 * Opens the base client's get to the tests and passes the options on, so that a test can ask with
 * insiste.
 */
class Cliente extends ClienteApiZelto {
  ler = (caminho: string, opcoes?: OpcoesPedido) => this.get(caminho, opcoes);
}

const EMPRESA = '/v1/DadosEmpresa';
const TOKEN = '/Autenticacao/Token';
const cliente = new Cliente();
let servidor: Servidor;

/**
 * Compares the path alone: dtc arrives apart, in consulta, so every attempt at one address counts
 * here.
 */
const pedidosDe = (caminho: string) => servidor.estado.pedidos.filter(p => p.caminho === caminho);
/**
 * Four line breaks end each log entry; the filter drops the empty piece after the last one.
 */
const registros = () => [...disco.values()].map(String).join('').split('\n\n\n\n').filter(Boolean);

beforeAll(async () => {
  await abrirBanco();
  servidor = await abrirServidor();
  await entrarComo(JOANA);
});
afterAll(() => servidor.parar());
// Also discards the requests of the sign-in above. A failure queued without vezes stays in force,
// so it would otherwise reach the next test.
beforeEach(() => {
  servidor.falhas.length = 0;
  servidor.estado.pedidos.length = 0;
  disco.clear();
});
// Without this, the background state mocked below would lower the retry limit for the tests that
// follow.
afterEach(() => jest.restoreAllMocks());

/** What a proxy, a firewall or a web server without its application answers. */
const semPalavra = (status: number) => {
  // The reply brings no text of its own, so the message comes from the status. Without the Success
  // key there is no success: false to end the retries, and even a 400 goes out 11 times.
  const mensagem = status === 404 ? 'Endereço não encontrado' : `O servidor respondeu com o erro ${status}.`;
  return [
    `${status} without a word`,
    { recusa: '', status, semChave: 'Success' },
    11,
    mensagem,
    'servidor',
  ] as const;
};

test('a request carries the session and never a cached reply', async () => {
  expect(await cliente.ler('v1/DadosEmpresa')).toMatchObject({ nome: expect.any(String) });
  const [{ cabecalhos, consulta }] = pedidosDe(EMPRESA);
  expect(cabecalhos).toMatchObject({
    authorization: await AuthHelper.getBearerAuthToken(),
    'qovauth-empresa': '1',
    'qovauth-filial': '1',
    'qovauth-usuario': String(await AuthHelper.getCodigoUsuario()),
    'qovauth-unidademovel': '1',
  });
  // A missing dtc would read as null, which Number turns into 0, and so fail here.
  expect(Number(consulta.get('dtc'))).toBeGreaterThan(0);
});

// Each row gives the failure, the attempts, the message and what faltaEm names. A refusal ends
// after one attempt, except with a status such as 404 or 503, which is tried again whatever the
// reply says.
test.each([
  ['a refusal inside a success reply', { recusa: 'Sem permissão.' }, 1, 'Sem permissão.', undefined],
  ['an error reply with a refusal', { recusa: 'Fora do ar.', status: 500 }, 1, 'Fora do ar.', undefined],
  ['a refusal of what is not there', { recusa: 'Não existe.', status: 404 }, 11, 'Não existe.', undefined],
  ['a server that is busy', { recusa: 'Tente depois.', status: 503 }, 11, 'Tente depois.', 'servidor'],
  [
    'a refusal that is a message only',
    { recusa: 'Inválido.', status: 400, semChave: 'Success' },
    11,
    'Inválido.',
    undefined,
  ],
  ...[400, 403, 404, 405, 408, 410, 421, 422, 429, 500, 502, 511].map(semPalavra),
  ['a connection that breaks', { corte: true }, 11, 'Endereço não encontrado', 'servidor'],
] as const)('%s', async (_, falha, tentativas, mensagem, falta) => {
  // Collects the pauses instead of sitting through them: ten of 1 to 10 seconds would take 55
  // seconds.
  const esperas = semEsperas();
  servidor.falhas.push({ caminho: EMPRESA, ...falha });
  const falhou = await cliente.ler(EMPRESA).catch((erro: Error) => erro);
  expect([(falhou as Error).message, faltaEm(falhou)]).toEqual([mensagem, falta]);
  expect(pedidosDe(EMPRESA)).toHaveLength(tentativas);
  // The pause grows by a second each time: 11 attempts give 1000 to 10000, and a single attempt
  // gives an empty list.
  expect(esperas).toEqual(Array.from({ length: tentativas - 1 }, (_v, i) => (i + 1) * 1000));
  // One entry for all attempts, because applyErrorHandler stands outside applyRetryRequest and
  // sees only the last failure.
  expect(registros()).toHaveLength(1);
  expect(registros()[0]).toContain(`Erro: ${mensagem}`);
});

test.each([EMPRESA, TOKEN])('only a download goes on after a silence of %s', async caminho => {
  semEsperas();
  comPrazo(500);
  // A validity of 0 makes the next request renew the token first, so the silence meets the
  // renewal.
  if (caminho === TOKEN) await AuthHelper.setValidadeToken(0);
  // The first call uses up one silence and gives up. The download meets the second and asks again,
  // which makes three requests in all.
  servidor.falhas.push({ caminho, semResposta: true, vezes: 2 });
  await expect(cliente.ler(EMPRESA)).rejects.toThrow('Verifique sua conexão com a internet');
  expect(pedidosDe(caminho)).toHaveLength(1);
  await expect(cliente.ler(EMPRESA, { insiste: true })).resolves.toBeDefined();
  expect(pedidosDe(caminho)).toHaveLength(3);
});

describe('in the background', () => {
  const fora = { recusa: '', status: 503, semChave: 'Success' };
  beforeEach(() => {
    jest.spyOn(AppState, 'currentState', 'get').mockReturnValue('background');
  });

  test('a request goes out three times more, at once, and the next run sees to the rest', async () => {
    const esperas = semEsperas();
    servidor.falhas.push({ caminho: EMPRESA, ...fora });
    await expect(cliente.ler(EMPRESA)).rejects.toThrow('503');
    // The first attempt and MAXIMO_EM_SEGUNDO_PLANO repeats make 4, without a pause.
    expect([pedidosDe(EMPRESA).length, esperas]).toEqual([4, []]);
    // Inside emAtividadeDoApp the full limit holds although AppState still says background: 11
    // more requests make 15, with 10 pauses.
    await expect(emAtividadeDoApp(() => cliente.ler(EMPRESA))).rejects.toThrow('503');
    expect([pedidosDe(EMPRESA).length, esperas.length]).toEqual([15, 10]);
  });

  test.each([EMPRESA, TOKEN])('a download goes on after each failure of %s', async caminho => {
    semEsperas();
    if (caminho === TOKEN) await AuthHelper.setValidadeToken(0);
    // Five failures are more than the three repeats of the background, so only insiste gets past
    // them. For the token, valeRepetir must also let a download repeat after a renewal that gave
    // up.
    servidor.falhas.push({ caminho, ...fora, vezes: 5 });
    await expect(cliente.ler(EMPRESA, { insiste: true })).resolves.toBeDefined();
  });
});

test('an unknown address is tried again, then named', async () => {
  semEsperas();
  await expect(cliente.ler('v1/NaoExiste')).rejects.toThrow('Endereço não encontrado');
  expect(pedidosDe('/v1/NaoExiste')).toHaveLength(11);
});

test('a page that somebody else answers with is no success', async () => {
  await expect(cliente.ler('/')).rejects.toThrow('Endereço não encontrado');
});

test('parallel requests share one renewal of an expired token', async () => {
  // A validity of 299 isn't zero yet, but already leads to a renewal.
  await AuthHelper.setValidadeToken(299);
  await Promise.all([cliente.ler(EMPRESA), cliente.ler(EMPRESA), cliente.ler(EMPRESA)]);
  const [renovacao, ...outras] = pedidosDe(TOKEN);
  expect(outras).toHaveLength(0);
  expect(renovacao.corpo).toMatchObject({ GrantType: 'refresh_token' });
  // Three and no more: each request waited for the shared renewal instead of going out with the
  // old token.
  expect(pedidosDe(EMPRESA)).toHaveLength(3);
});

test('a request whose token the server refuses goes out again with another one', async () => {
  // Only the server ends the sessions. The client still takes its token for valid, so it learns of
  // this from the refusal.
  servidor.estado.sessoes.forEach(sessao => (sessao.expira = 0));
  await Promise.all([cliente.ler(EMPRESA), cliente.ler(EMPRESA)]);
  expect(pedidosDe(TOKEN)).toHaveLength(1);
});

test('a path that refuses every token costs one renewal, not one for each request', async () => {
  // Without vezes the refusal outlasts the new token as well, so renewing for each request would
  // never help.
  servidor.falhas.push({ caminho: EMPRESA, recusa: 'Sem acesso.', status: 401 });
  for (let vez = 0; vez < 3; vez++) await expect(cliente.ler(EMPRESA)).rejects.toThrow('Sem acesso.');
  expect(pedidosDe(TOKEN)).toHaveLength(1);

  servidor.falhas.length = 0;
  // A session that is really gone must still be replaced, even after the refusals above.
  servidor.estado.sessoes.clear();
  await AuthHelper.setAuthToken('');
  await expect(cliente.ler(EMPRESA)).resolves.toBeDefined();
});

// None of these replies decides anything about the token, so none may end the session.
test.each([
  ['silence', { corte: true }],
  ['a server in trouble', { recusa: 'Manutenção.', status: 502 }],
  ['a busy proxy', { recusa: '', status: 429, semChave: 'Success' }],
  ['a busy application', { recusa: 'Tente mais tarde.', status: 429 }],
  ['a page of the network', { pagina: true }],
])('the crew stays signed in, and nothing is reported, when the renewal meets %s', async (_, falha) => {
  semEsperas();
  const registrado = jest.spyOn(relatorio, 'registrarErro');
  await AuthHelper.setValidadeToken(0);
  servidor.falhas.push({ caminho: TOKEN, ...falha });
  await expect(cliente.ler(EMPRESA)).rejects.toThrow();
  expect(getEstado().getState().sistema.isAutenticado).toBe(true);
  expect(registrado).not.toHaveBeenCalled();

  servidor.falhas.length = 0;
  await expect(cliente.ler(EMPRESA)).resolves.toBeDefined();
});

// With 408 or 429 the decision stays open unless the reply gives a reason that concerns the login,
// such as invalid_grant or an errorDescription. A 403 decides even without a reason.
test.each([
  [408, { error: null }, true],
  [429, { error: 'Too Many Requests' }, true],
  [429, { error: 'invalid_grant' }, false],
  [408, { errorDescription: 'Usuário bloqueado.' }, false],
  [403, {}, false],
])('a refusal of the token with %i and %j leaves the decision open: %s', (status, razao, emAberto) => {
  const config = { url: TOKEN } as InternalAxiosRequestConfig;
  const data = { success: false, message: 'Tente mais tarde.', ...razao };
  const resposta = { status, data, config, statusText: '', headers: {} };
  const falha = new AxiosError('', undefined, config, undefined, resposta);
  // Merges the judgement into the failure as applyErrorHandler does, since semDecisao is given the
  // failure in that form.
  expect(semDecisao(Object.assign(falha, julgar(falha)))).toBe(emAberto);
});

test('without a token the crew member is signed in again silently', async () => {
  await AuthHelper.setAuthToken('');
  await cliente.ler(EMPRESA);
  // The first token request is already the one with the password: an empty token isn't offered for
  // renewal.
  expect(pedidosDe(TOKEN)[0].corpo).toMatchObject({
    GrantType: 'password',
    Usuario: 'joana',
  });
});

test('a silent login outlives one refusal of the token that it has just got', async () => {
  semEsperas();
  await AuthHelper.setAuthToken('');
  // Refuses the user's data once, right after the login has received its token; vezes lets the
  // second attempt through.
  servidor.falhas.push({
    caminho: '/QovUsuarios/Usuario',
    vezes: 1,
    recusa: '',
    status: 401,
    semChave: 'Success',
  });
  await expect(cliente.ler(EMPRESA)).resolves.toBeDefined();
});

test('the renewal goes by the running session, not by the stored flag', async () => {
  await AuthHelper.logoff();
  await AuthHelper.setValidadeToken(0);
  await expect(cliente.ler(EMPRESA)).resolves.toBeDefined();
  // Puts back the stored flag that logoff cleared, because the later tests share this session.
  await AuthHelper.setAutenticado(true);
});

test('a refused renewal logs off, without a retry and without secrets in the log', async () => {
  await AuthHelper.setValidadeToken(0);
  // The server doesn't know this token, so it refuses the renewal for good. The shared session
  // stays signed out afterwards: a test that needs it can't come after this one.
  await AuthHelper.setAuthToken('desconhecido');
  await expect(cliente.ler(EMPRESA)).rejects.toThrow('Sessão inválida. Entre novamente.');
  expect(getEstado().getState().sistema.isAutenticado).toBe(false);
  expect(await getAplicUsuarios().recuperarUsuarioLogado()).toBeNull();
  expect(await AuthHelper.getMotivoLogoff()).toBe('Sessão inválida. Entre novamente.');
  expect(pedidosDe(EMPRESA)).toHaveLength(0);
  // The token request logs its own failure, and the request that waited for it adds no second
  // entry.
  expect(registros()).toHaveLength(1);
  // The data line stays empty because the body of a token request holds credentials.
  expect(registros()[0]).toMatch(/^url: .*\/Autenticacao\/Token\ndata: \n/);
});

test('reply keys read in lower camel case at any depth', () => {
  // Covers a plain capital, an underscore, a key all in capitals (UF becomes uf), capitals at the
  // end that stay (codigoUC) and a key that is already right.
  const resposta = { Success: true, error_description: 1, Content: [{ CodigoUC: 2, UF: 'SP', idEquipe: 3 }] };
  expect(converterChaves(resposta)).toEqual({
    success: true,
    errorDescription: 1,
    content: [{ codigoUC: 2, uf: 'SP', idEquipe: 3 }],
  });
});
