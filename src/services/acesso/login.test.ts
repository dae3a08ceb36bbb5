/*
 * Drives signing in, signing out and changing servers through the application's services, against
 * a test server, a test database and a network that can be switched off. Server, database and
 * stored session are shared, so what one test leaves behind meets the next; tests that move to
 * another server come back before they end. Entries in servidor.falhas make requests fail or wait,
 * and their quando function picks the request or looks on. Results are read from the tables, the
 * stored session and the application state. The later groups cover wrong answers, a changed
 * connection string and work offline.
 */
import { getDatabase } from '@/base/baseDados';
import { getClienteConexao } from '@/base/clienteConexao';
import * as http from '@/base/clienteHttp';
import * as espera from '@/base/espera';
import { AuthHelper, SistemaHelper } from '@/base/sessao';
import { EnumFrequenciaSom, EnumSituacaoEnvio } from '@/enums';
import { getEstado } from '@/estado/estado';
import { autenticacaoCarregada } from '@/estado/fatias';
import { rascunhoDe, SEM_ORDEM } from '@/estado/rascunhos';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';
import { getAplicParametros } from '@/listas/parametros';
import { getAplicUnidadesMoveis } from '@/listas/unidadesMoveis';
import { armazenamento } from '@/platform/armazenamento';
import { lerSegredo } from '@/platform/cofre';
import { configuracao } from '@/platform/configuracao';
import { rede } from '@/platform/rede.node';
import * as relatorio from '@/platform/relatorioErros';
import { SolicitacoesHelper } from '@/services/preferenciasFila';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirServidor, CARLOS, chegada, comPrazo, entrarComo, JOANA, semEsperas } from '@/testes/servidor';
import type { Pedido } from '@dev/pedido';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { getAplicConfigCentralSolicitacoes } from './configCentral';
import { entrar, retomarListas } from './login';
import * as senhas from './senhas';
import { getAplicUsuarioConfigs } from './usuarioConfigs';
import { getAplicUsuarios } from './usuarios';

let servidor: Servidor;
/**
 * Stands out here because the table of the interrupted silent login names it before any server
 * runs; its callback reads the variable only when it is called.
 */
let outro: Servidor;

const sistema = () => getEstado().getState().sistema;
/**
 * The database marks a sign-in twice, with a flag on the user and with an unfinished session.
 * After a sign-out or a failed login both lists have to be empty.
 */
const logados = () => consultar('SELECT ID FROM USUARIOS WHERE LOGADO = 1');
const abertas = () => consultar('SELECT IDUSUARIO FROM USUARIO_SESSOES WHERE FINALIZADA = 0');

beforeAll(async () => {
  await abrirBanco();
  servidor = await abrirServidor();
});
afterAll(() => {
  espera.encerrarEsperas();
  return servidor.parar();
});
beforeEach(() => {
  rede.ligada = true;
  // Emptying the array in place keeps the one that the server looks into. Failures left over from
  // one test would otherwise hit the next.
  servidor.falhas.length = 0;
});
afterEach(() => jest.restoreAllMocks());

test('the server hands out the connection string, and only the credential store keeps it', async () => {
  expect(await SistemaHelper.getStringConexao()).toContain('Server=');
  expect(await lerSegredo('apiQovaltKey')).toContain('Server=');
  // The same key is looked up in the plain store, where a value would mean that the secret had
  // been written a second time.
  expect(await armazenamento.getItem('apiQovaltKey')).toBeNull();
  expect(await consultar('SELECT * FROM CONFIG_CENTRAL_SOLICITACOES')).toEqual([
    { ID: 1, URL_API: servidor.url, IDUNIDADE_MOVEL: 1, STRING_CONEXAO: '', TEMP_SINCRONIZACAO_SERVIDOR: 1 },
  ]);
});

test('where nobody has signed in yet, the missing connection is named, not the password', async () => {
  // The password is right, but the device holds no hash yet to check it against. This test
  // therefore has to run before the first one that signs joana in.
  rede.ligada = false;
  await expect(entrar('joana', 'joana123')).rejects.toThrow('Não foi possível conectar-se ao servidor.');
});

test('another server gets nothing of the session, which ends, and the lists start anew; the unit stays', async () => {
  await entrarComo(JOANA);
  // A vehicle and a date that are easy to recognise: only if they are there beforehand does their
  // absence show that the lists were reset.
  await consultar("INSERT INTO VEICULOS (ID, NOME, PLACA) VALUES (5, 'Picape', 'ABC1D23')");
  await consultar("UPDATE CONTROLE_SINCRONISMO SET DATA_ULTIMA_TENTATIVA = '2026-01-01'");
  const outro = await iniciarServidor();
  // The spaces around the address check the trimming as well. No unit is passed, so the stored one
  // has to be carried over.
  await getAplicConfigCentralSolicitacoes().configurar(` ${outro.url} `);

  // The header names of all requests to the new server are gathered, so a single one with a token
  // or a session header would show.
  const cabecalhos = outro.estado.pedidos.flatMap(pedido => Object.keys(pedido.cabecalhos));
  expect(cabecalhos.filter(c => /authorization|qovauth/.test(c))).toEqual([]);
  expect(sistema()).toMatchObject({ isAutenticado: false, isCreatedTables: false });
  expect([await AuthHelper.getAuthToken(), await AuthHelper.getUltimaSenha()]).toEqual(['', '']);
  expect(await consultar('SELECT * FROM VEICULOS')).toEqual([]);
  const [primeiro] = await getAplicControleSincronismo().recuperar();
  // The attempt of 2026 is gone from the control table, so the lists no longer pass for fetched.
  expect(primeiro.dataUltimaTentativa.getFullYear()).toBe(1900);
  const { urlApi, idUnidadeMovel } =
    (await getAplicConfigCentralSolicitacoes().recuperarConfiguracoes()) ?? {};
  expect([urlApi, idUnidadeMovel]).toEqual([outro.url, 1]);

  // The way back is a change of server too and ends the session again. The other server stops only
  // when nothing points to it any more.
  await getAplicConfigCentralSolicitacoes().configurar(servidor.url);
  await outro.parar();
});

test('an address is completed with https; a release build for the phone takes no other', async () => {
  const content = { connectionString: 'Server=' };
  // Requests are answered in place of the HTTP layer, so the addresses in this test needn't exist.
  const enviar = jest.spyOn(http, 'enviarPedido').mockResolvedValue({ data: { content } } as never);
  const aplic = getAplicConfigCentralSolicitacoes();
  await aplic.configurar(' zelto.example.com ');
  expect((await aplic.recuperarConfiguracoes())?.urlApi).toBe('https://zelto.example.com');

  const recomecar = jest.spyOn(getAplicControleSincronismo(), 'recomecar');
  // ehMesmo ignores capitals, so this counts as the server in use: the settings are saved without
  // leaving it, and the lists aren't started anew.
  await aplic.configurar('Zelto.example.com');
  expect(recomecar).not.toHaveBeenCalled();

  jest.replaceProperty(configuracao, 'soHttps', true);
  await expect(aplic.configurar('http://zelto.example.com')).rejects.toThrow('começar com "https://"');
  // The two calls come from the two addresses accepted above. The one with http was refused before
  // anything was sent.
  expect(enviar).toHaveBeenCalledTimes(2);
  // This can't wait for afterEach: the return to the test server needs real requests and the
  // former setting.
  jest.restoreAllMocks();
  await aplic.configurar(servidor.url);
});

test('a release for the phone sends nothing to servers outside the utility’s domain', async () => {
  const content = { connectionString: 'Server=' };
  const enviar = jest.spyOn(http, 'enviarPedido').mockResolvedValue({ data: { content } } as never);
  const aplic = getAplicConfigCentralSolicitacoes();
  // The domain alone binds nothing: permitido lets every address pass while soHttps is off, as the
  // next call shows.
  jest.replaceProperty(configuracao, 'dominio', 'example.com');
  // Only the release is bound to it.
  await aplic.configurar('https://antigo.example.org');
  jest.replaceProperty(configuracao, 'soHttps', true);

  const alheios = [
    'example.com@ladrao.net',
    'example.com:443@ladrao.net',
    'ladrao.net\\@example.com',
    'ladrao.net?.example.com',
    'ladrao.net#.example.com',
    'example.com.ladrao.net',
    'zelto-example.com',
    'ladrao.net/example.com',
  ];
  // The accepted address above has already sent a request, which mustn't count here.
  enviar.mockClear();
  for (const endereco of alheios)
    await expect(aplic.configurar(endereco)).rejects.toThrow(
      'O endereço deve ser de um servidor de "example.com".',
    );
  // The refusal has to come before the question for the connection string, or the foreign server
  // would already have been contacted.
  expect(enviar).not.toHaveBeenCalled();
  // The settings are saved along with the address that the device already uses.
  const proprios = ['antigo.example.org', 'HTTPS://Zelto.Example.COM:8443/campo', 'example.com'];
  // The order matters. The first address lies outside the domain and passes only while it is in
  // use, which ends with the second. That one checks capitals, port and path; the third shows that
  // the bare domain counts as its own.
  for (const endereco of proprios) await aplic.configurar(endereco);
  expect(enviar).toHaveBeenCalledTimes(proprios.length);
  jest.restoreAllMocks();
  await aplic.configurar(servidor.url);
});

test('an address that does not answer is asked once', async () => {
  const esperas = semEsperas();
  await expect(getAplicConfigCentralSolicitacoes().configurar('http://127.0.0.1:9')).rejects.toThrow(
    'Endereço não encontrado',
  );
  // The list holds the pauses that were asked for. An empty one means that no second attempt was
  // planned, which is what umaVez asks for.
  expect(esperas).toEqual([]);
});

test('an address without a connection string changes nothing', async () => {
  const outro = await iniciarServidor();
  // The reply comes without its connectionString, so configurar throws before it has saved
  // anything or left the present server.
  outro.falhas.push({ semChave: 'connectionString' });
  await expect(getAplicConfigCentralSolicitacoes().configurar(outro.url)).rejects.toThrow(
    'Não foi possivel obter a string de conexão! \nVerifique as configurações do servidor.',
  );
  // The address in use is kept with a closing slash, which is why ehMesmo adds one to the typed
  // address before it compares.
  expect(await SistemaHelper.getApiZelto()).toBe(`${servidor.url}/`);
  await outro.parar();
});

test('the server’s own words refuse a wrong password, and nobody stays signed in', async () => {
  semEsperas();
  // Somebody is signed in beforehand, so the test also shows that a refused attempt ends the
  // session that was there.
  await entrarComo(JOANA);
  // The full stop counts: the message for a refusal by the device itself has none, so only the
  // server's text matches.
  await expect(entrar('joana', 'errada')).rejects.toThrow('Usuário ou senha inválidos.');
  expect([await AuthHelper.isAutenticado(), await logados(), await abertas()]).toEqual([false, [], []]);
});

test('a login that fails half-way leaves neither a session nor a user nor a token behind', async () => {
  semEsperas();
  // The token has already been given when this request is refused, so the login has to take back
  // what it has stored so far.
  servidor.falhas.push({ caminho: '/v1/UnidadesMoveis/AtualizarUmOnline', recusa: 'Unidade desconhecida.' });
  await expect(entrarComo(CARLOS)).rejects.toThrow('Unidade desconhecida.');
  expect([await AuthHelper.isAutenticado(), await logados(), await abertas()]).toEqual([false, [], []]);
  expect(await AuthHelper.getAuthToken()).toBe('');
});

test('a process that ends during a login starts at the login again', async () => {
  await getAplicUsuarios().fazerLogoff();
  let guardado: string | null = null;
  // The server calls this while the login is still under way. It notes what a restart would find
  // at that moment, and returns false so that the request goes through after all.
  const quando = () => {
    guardado = armazenamento.lido('isAutenticado');
    return false;
  };
  servidor.falhas.push({ caminho: '/v1/UnidadesMoveis/AtualizarUmOnline', quando });
  await entrarComo(JOANA);
  // In the middle of the login the stored mark is empty, and only the finished login sets it to
  // true.
  expect([guardado, armazenamento.lido('isAutenticado')]).toEqual(['', 'true']);
});

test('a silent login that ends after the logoff brings nobody back, and leaves the next user alone', async () => {
  await entrarComo(JOANA);
  // Without a token the next request has to sign in silently first. Several tests below use this
  // to start such a login.
  await AuthHelper.setAuthToken('');
  const chegou = new Promise<void>(resolver => {
    // resolver() returns nothing, so the expression ends in true and the delay applies. The
    // promise is thus settled as soon as the request has arrived, half a second before its answer.
    const quando = () => Boolean(resolver()) || true;
    servidor.falhas.push({ caminho: '/Autenticacao/Token', vezes: 1, demora: 500, quando });
  });
  const atrasado = getAplicUnidadesMoveis().atualizarUMOnline();
  // The expectation is attached at once. The rejection may come while the test waits for other
  // things, and would then count as unhandled.
  const desfecho = expect(atrasado).rejects.toThrow('Sessão expirada!');
  await chegou;
  await getAplicUsuarios().fazerLogoff();
  await entrarComo(CARLOS);
  // Taken while only Carlos's login has finished. If the late answer stored its own token, the
  // comparison at the end would fail.
  const token = await AuthHelper.getAuthToken();
  await desfecho;
  expect(sistema().isAutenticado).toBe(true);
  expect(await logados()).toEqual([{ ID: 102 }]);
  expect(await AuthHelper.getAuthToken()).toBe(token);
});

// The second column names the AuthHelper step at which the silent login is interrupted, so that
// part of it has been done and part is still to come.
test.each([
  ['the logoff', 'setUltimoUsuario', () => getAplicUsuarios().fazerLogoff()],
  ['another server', 'setCodigoEmpresa', () => getAplicConfigCentralSolicitacoes().configurar(outro.url)],
] as const)('%s in the middle of a silent login ends the session for good', async (_, passo, encerrar) => {
  outro = await iniciarServidor();
  await entrarComo(JOANA);
  await AuthHelper.setAuthToken('');
  let fim = Promise.resolve();
  // The ending is started but not awaited here, so it runs while the silent login stands still for
  // 300 ms. Its promise is kept in fim and awaited once the login is over.
  jest.spyOn(AuthHelper, passo).mockImplementationOnce(async () => {
    fim = encerrar();
    await new Promise(seguir => setTimeout(seguir, 300));
  });
  // Whether this request fails is left open; what counts is the state after both have ended.
  await getAplicUnidadesMoveis()
    .atualizarUMOnline()
    .catch(() => undefined);
  await fim;
  // The password must be gone as well, since a silent login could use it to bring the session
  // back.
  expect([await AuthHelper.isAutenticado(), await AuthHelper.getUltimaSenha()]).toEqual([false, '']);
  expect(outro.estado.pedidos.filter(({ cabecalhos }) => cabecalhos.authorization)).toEqual([]);
  await getAplicConfigCentralSolicitacoes().configurar(servidor.url);
  await outro.parar();
});

test('a silent login that the database keeps waiting stores nothing in the next session', async () => {
  await entrarComo(JOANA);
  await AuthHelper.setAuthToken('');
  let seguir = () => {};
  // Holds back writes to the database until seguir is called, so the login comes to a halt with
  // its answer already in hand.
  const escrita = getDatabase().semEscritas(() => new Promise<void>(resolver => (seguir = resolver)));
  const pronto = new Promise<void>(resolver => {
    // The hash itself doesn't matter here, any text will do. pronto settles one turn after it was
    // asked for, when the login has moved on towards its write.
    jest.spyOn(senhas, 'protegerSenha').mockImplementation(async () => String(setImmediate(resolver)));
  });
  const atrasado = expect(getAplicUnidadesMoveis().atualizarUMOnline()).rejects.toThrow('Sessão expirada!');
  await pronto;
  const saida = getAplicUsuarios().fazerLogoff();
  await new Promise(setImmediate);
  // Watched only from here on: what counts is whether the login stores a token after the database
  // is free again and the logoff has begun.
  const guardar = jest.spyOn(AuthHelper, 'setAuthToken');
  seguir();
  await Promise.all([escrita, saida, atrasado]);
  expect(guardar).not.toHaveBeenCalled();
});

// The older sign-in once succeeds and once is refused, and neither outcome may touch the session
// of the user who came later.
test.each(['joana123', 'errada'])(
  'whoever signs in while an older sign-in waits for its answer stays signed in (its password: %s)',
  async senha => {
    await getAplicUsuarios().fazerLogoff();
    const chegou = chegada(servidor, '/Autenticacao/Token', { vezes: 1, demora: 500 });
    const antigo = entrarComo({ ...JOANA, senha });
    await chegou;
    await entrarComo(CARLOS);
    const token = await AuthHelper.getAuthToken();
    // No error is expected even with the wrong password: a sign-in that has been overtaken ends
    // quietly.
    await antigo;
    expect([await AuthHelper.isAutenticado(), await logados()]).toEqual([true, [{ ID: 102 }]]);
    expect(await AuthHelper.getAuthToken()).toBe(token);
  },
);

test('nobody reads what somebody else was typing about a customer', async () => {
  const rascunho = rascunhoDe(SEM_ORDEM, 'requerente');
  await entrarComo(JOANA);
  await rascunho.gravar({ requerente: 'Rosa' });
  await getAplicUsuarios().fazerLogoff();
  // The logoff alone doesn't erase the draft. The same user finds it again, and it goes only when
  // somebody else signs in.
  await entrarComo(JOANA);
  expect(await rascunho.ler()).toEqual({ requerente: 'Rosa' });
  await entrarComo(CARLOS);
  expect(await rascunho.ler()).toBeUndefined();
});

test('the alerts that a user has chosen stay as long as the office has still to hear of them', async () => {
  const { CadaUmMinuto, CadaCincoMinutos } = EnumFrequenciaSom;
  const alertas = { emitirSom: true, emitirSomEmergencial: false, frequenciaSom: CadaCincoMinutos };
  // Each call signs in anew, which gives the server's record a chance to overwrite the alerts, and
  // then reads what the device has kept.
  const frequencia = async () => {
    await entrarComo(JOANA);
    return (await getAplicUsuarios().recuperarUsuarioLogado())?.configs?.frequenciaSom;
  };
  expect(await frequencia()).toBe(CadaUmMinuto);
  await getAplicUsuarioConfigs().salvarConfiguracoes({ ...alertas, id: 101, manterConectado: true });
  expect(await frequencia()).toBe(CadaCincoMinutos);
  // Marks everything in the send log as failed, so the change no longer waits to be sent. The next
  // login takes the server's value again: one minute, then five, then one.
  await consultar(`UPDATE LOG_COMUNICACAO_ENVIO_API SET SITUACAO = ${EnumSituacaoEnvio.Erro}`);
  expect(await frequencia()).toBe(CadaUmMinuto);
});

test('a sign-out that waits for the database leaves the next user signed in', async () => {
  const escrita = getDatabase().semEscritas(() => espera.esperar(300));
  // The sign-out starts while writes are held back and is deliberately not awaited, so the next
  // login overtakes it. It may then close only the sessions that it was meant for.
  const saida = getAplicUsuarios().encerrarSessoes();
  await entrarComo(CARLOS);
  await Promise.all([escrita, saida]);
  expect([await logados(), await abertas()]).toEqual([[{ ID: 102 }], [{ IDUSUARIO: 102 }]]);
});

test.each([true, false])(
  'whoever signs in again waits for one look at the password only (online: %s)',
  async ligada => {
    await entrarComo(JOANA);
    await getAplicUsuarios().fazerLogoff();
    // Watched from here, after the first login, whose own work on the password doesn't count.
    const conferir = jest.spyOn(senhas, 'conferirSenha');
    const proteger = jest.spyOn(senhas, 'protegerSenha');
    rede.ligada = ligada;
    await entrarComo(JOANA);
    // Only a login that the server has confirmed keeps the user connected.
    expect(await AuthHelper.isKeepConnected()).toBe(ligada);
    // The stored hash is compared once and then kept as it is. A second comparison or a new hash
    // would only make the user wait longer.
    expect([conferir.mock.calls.length, proteger.mock.calls.length]).toEqual([1, 0]);
    await getAplicUsuarios().fazerLogoff();
  },
);

test('of several codes under one name the latest signs in, offline the latest with this password', async () => {
  await entrarComo(JOANA);
  await getAplicUsuarios().fazerLogoff();
  // Code 7 shares joana's hash but has an old session; code 900 has the latest session but no
  // hash. Offline, 900 drops out for want of a matching password, and 101 wins over 7 by its later
  // session.
  await consultar(`INSERT INTO USUARIOS (ID, NOME, USUARIO, SENHA)
    SELECT 7, NOME, USUARIO, SENHA FROM USUARIOS WHERE ID = 101 UNION SELECT 900, '', 'joana', ''`);
  await consultar(`INSERT INTO USUARIO_SESSOES (IDUSUARIO, FINALIZADA, DATA_INICIO)
    VALUES (7, 1, '2020-01-01 08:00:00.000'), (900, 1, '2090-01-01 08:00:00.000')`);
  rede.ligada = false;
  await entrarComo(JOANA);
  expect(await logados()).toEqual([{ ID: 101 }]);

  // The office may have changed the password. This time it doesn't tell the code.
  rede.ligada = true;
  // Without the user's record the server names no code, so the device goes by the latest session
  // under this name, which is that of 900.
  servidor.falhas.push({ caminho: '/QovUsuarios/Usuario', recusa: '', status: 503 });
  await entrarComo(JOANA);
  expect(await logados()).toEqual([{ ID: 900 }]);
  await getAplicUsuarios().fazerLogoff();
  // These rows share a user name with code 101 and would confuse the tests that follow.
  await consultar('DELETE FROM USUARIOS WHERE ID IN (7, 900)');
});

test('whoever gets the code of another user gets none of that user’s rights', async () => {
  await entrarComo(JOANA);
  await getAplicUsuarios().fazerLogoff();
  // The stored row of joana's code now belongs to another name and has administrator rights, which
  // mustn't pass on to the next holder of the code.
  await consultar("UPDATE USUARIOS SET USUARIO = 'chefe', ADMINISTRADOR = 1");
  const { codigoUsuario } = JOANA.registro;
  jest.replaceProperty(CARLOS.registro, 'codigoUsuario', codigoUsuario);
  // The server says nothing about the rights this time. The missing value has to end as false, not
  // as the stored one.
  servidor.falhas.push({ caminho: '/QovUsuarios/Usuario', semChave: 'administrador' });
  await entrarComo(CARLOS);
  expect(await getAplicUsuarios().recuperarUsuarioLogado()).toMatchObject({
    id: codigoUsuario,
    administrador: false,
  });
  await getAplicUsuarios().fazerLogoff();
});

describe('where something else answers in the place of the server, or nothing', () => {
  // A reply with a status but neither words nor the Success key, so nothing in it shows that the
  // application itself has answered. Even a 200 of this kind mustn't pass for a login.
  const semPalavra = (status: number) => ({ recusa: '', status, semChave: 'Success' });
  const outros = [
    { pagina: true },
    { recusa: '', status: 502 },
    ...[200, 400, 401, 403, 405, 500].map(semPalavra),
  ];
  // Counts from zero in each test, since beforeEach empties the list after its own login.
  const recebidos = () => servidor.estado.pedidos.length;

  // Leaves joana known to the device but signed out. The outer beforeEach runs earlier and has
  // removed old failures, so this login goes undisturbed.
  beforeEach(async () => {
    await entrarComo(JOANA);
    await getAplicUsuarios().fazerLogoff();
    servidor.estado.pedidos.length = 0;
  });

  // Here the application does speak, but these statuses tell of trouble on its side and not of the
  // user, so the device may still decide.
  const emApuros = [408, 429, 500].map(status => ({ recusa: 'Tente mais tarde.', status }));
  test.each([...outros, ...emApuros, { semResposta: true }])(
    'the device lets in whom it knows: %p',
    async falha => {
      servidor.falhas.push(falha);
      if ('semResposta' in falha) semEsperas();
      await entrarComo(JOANA);
      expect(sistema().isAutenticado).toBe(true);
      // At most one request: once the server has failed to answer properly, the login turns to the
      // device instead of trying again.
      expect(recebidos()).toBeLessThan(2);
      await getAplicUsuarios().fazerLogoff();
    },
  );

  test.each(outros)('others hear of the connection, not of their password: %p', async falha => {
    servidor.falhas.push(falha);
    // The password doesn't match the stored hash, but it may have been changed at the office.
    // Without an answer nobody can call it wrong.
    await expect(entrar('joana', 'nova')).rejects.toThrow('Não foi possível conectar-se ao servidor.');
    expect([recebidos(), sistema().isAutenticado]).toEqual([1, false]);
  });

  test('whom the application itself refuses the device lets in no more', async () => {
    // The same 401 is used twice. At the token address it is a verdict on the user; at the address
    // of the user's record it concerns only the request, and the login succeeds.
    const recusa = { recusa: 'Usuário bloqueado.', status: 401 };
    servidor.falhas.push({ ...recusa, caminho: '/Autenticacao/Token' });
    await expect(entrarComo(JOANA)).rejects.toThrow('Usuário bloqueado.');
    // A token that isn't taken is no word against the user.
    servidor.falhas[0].caminho = '/QovUsuarios/Usuario';
    await entrarComo(JOANA);
    await getAplicUsuarios().fazerLogoff();
  });

  test('whom it refuses while at work is signed out, and reads why', async () => {
    await entrarComo(JOANA);
    // An expired token makes the next request renew it first, and there the refusal comes in the
    // middle of the work.
    await AuthHelper.setValidadeToken(0);
    servidor.falhas.push({ caminho: '/Autenticacao/Token', recusa: 'Usuário bloqueado.', status: 401 });
    await expect(getAplicUnidadesMoveis().atualizarUMOnline()).rejects.toThrow('Usuário bloqueado.');
    expect([sistema().isAutenticado, await AuthHelper.getMotivoLogoff()]).toEqual([
      false,
      'Usuário bloqueado.',
    ]);
  });

  test('the record of a user whom the device knows can wait, orders and reports can not', async () => {
    // Read before the failure is set up, so that the end can show that the stored name has
    // outlived the missing record.
    const { nome } = (await getAplicUsuarios().recuperarUm({ where: { usuario: JOANA.usuario } }))!;
    servidor.falhas.push({ caminho: '/QovUsuarios/Usuario', ...semPalavra(500) });
    await entrarComo(JOANA);
    expect(await AuthHelper.getAuthToken()).not.toBe('');
    // The second way to a token: after the sign-in, the silent login has to manage without the
    // record as well.
    await AuthHelper.setAuthToken('');
    await getAplicUnidadesMoveis().atualizarUMOnline();
    expect(await AuthHelper.getAuthToken()).not.toBe('');
    expect(await getAplicUsuarios().recuperarUsuarioLogado()).toMatchObject({ nome });
    await getAplicUsuarios().fazerLogoff();
  });

  test('a new user waits out one time limit for what the server never answers', async () => {
    semEsperas();
    comPrazo(300);
    servidor.falhas.push({ caminho: '/v1/UnidadesMoveis/AtualizarUmOnline', semResposta: true });
    // Without a hash the device can't vouch for joana, so she counts as new and depends on the
    // server.
    await consultar("UPDATE USUARIOS SET SENHA = ''");
    await entrarComo(JOANA);
    // Three requests in all: the token, the user's record and the one without an answer, which
    // isn't repeated. The login still succeeds.
    expect([recebidos(), sistema().isAutenticado]).toEqual([3, true]);
    await getAplicUsuarios().fazerLogoff();

    // Now the record itself gets no answer, and a new user can't do without it. Token and record
    // make two requests more, five in all.
    servidor.falhas[0].caminho = '/QovUsuarios/Usuario';
    await consultar("UPDATE USUARIOS SET SENHA = ''");
    await expect(entrarComo(JOANA)).rejects.toThrow('Não foi possível conectar-se ao servidor.');
    expect(recebidos()).toBe(5);
  });

  test('whom the server has let in it may keep waiting for the rest', async () => {
    semEsperas();
    // By the count of requests every other one meets a 503, so a login that keeps trying gets
    // through with the next.
    const quando = () => recebidos() % 2 === 0;
    servidor.falhas.push({ caminho: '/v1/UnidadesMoveis/AtualizarUmOnline', ...semPalavra(500) });
    servidor.falhas.push({ recusa: '', status: 503, quando });
    await consultar("UPDATE USUARIOS SET SENHA = ''");
    await entrarComo(JOANA);
    expect(await AuthHelper.isTokenValido()).toBe(true);
    await getAplicUsuarios().fazerLogoff();
  });
});

describe('after the office has changed its connection string', () => {
  const PERGUNTA = '/v1/QovSistemas/RecuperarConfiguracoesSistema';
  const renovar = () => getAplicUnidadesMoveis().atualizarUMOnline();
  // Tells how often the device has asked for a token: once with each connection string that it
  // tried.
  const tokensPedidos = () => servidor.estado.pedidos.filter(p => p.caminho === '/Autenticacao/Token').length;
  const estado = async () => [sistema().isAutenticado, await SistemaHelper.getStringConexao()];

  // Afterwards the device still holds the old string and an expired token, while the server
  // accepts only the new string and has forgotten its sessions. The requests so far are dropped,
  // so counts start at zero.
  beforeEach(async () => {
    servidor.estado.stringsConexao = ['antiga'];
    await getAplicConfigCentralSolicitacoes().configurar(servidor.url);
    await entrarComo(JOANA);
    await AuthHelper.setValidadeToken(0);
    servidor.estado.stringsConexao = ['nova'];
    servidor.estado.sessoes.clear();
    servidor.estado.pedidos.length = 0;
  });

  // The number is that of the token requests: two where the old string is refused first and the
  // new one fetched, one where saving the settings has already brought the new string.
  test.each([
    ['works on', 2, renovar],
    ['works on without a token', 2, () => AuthHelper.setAuthToken('').then(renovar)],
    [
      'works on after it has saved its settings',
      1,
      () => getAplicConfigCentralSolicitacoes().configurar(servidor.url).then(renovar),
    ],
    [
      'gets in',
      2,
      () =>
        getAplicUsuarios()
          .fazerLogoff()
          .then(() => entrarComo(JOANA)),
    ],
  ])('a crew %s', async (_, pedidos, pedir) => {
    await pedir();
    expect([...(await estado()), tokensPedidos()]).toEqual([true, 'nova', pedidos]);
    expect(await AuthHelper.isTokenValido()).toBe(true);
  });

  test.each([{ semResposta: true }, { recusa: 'Erro interno do servidor.', status: 500 }])(
    'only an answer to the new one counts: %p',
    async falha => {
      semEsperas();
      comPrazo(300);
      const caminho = '/Autenticacao/Token';
      // Picks only the token request made with the new string. The refusal of the old one still
      // comes from the server as usual.
      const quando = ({ corpo }: Pedido) => (corpo as { StringConexao: string }).StringConexao === 'nova';
      servidor.falhas.push({ ...falha, caminho, quando });
      await expect(renovar()).rejects.toThrow();
      // The new string isn't stored until the server has answered to it. Until then the old one
      // stays, and so does the session.
      expect(await estado()).toEqual([true, 'antiga']);
      servidor.falhas.length = 0;
      await renovar();
      expect(await estado()).toEqual([true, 'nova']);
    },
  );

  // The flag tells whether the session goes on. A lost answer, a page, a 500 or a 429 may pass, so
  // the crew stays signed in; a plain 403 or 404 ends the session.
  test.each([
    [true, { semResposta: true }],
    [true, { corte: true }],
    [true, { pagina: true }],
    [true, { recusa: 'Erro interno do servidor.', status: 500 }],
    [true, { recusa: '', status: 429, semChave: 'Success' }],
    [true, { recusa: 'Tente mais tarde.', status: 429 }],
    [false, { recusa: '', status: 403, semChave: 'Success' }],
    [false, { recusa: '', status: 404, semChave: 'Success' }],
  ])(
    'a crew whose question for the new one fails works on, and asks again (%s): %p',
    async (segue, falha) => {
      comPrazo(300);
      const registrado = jest.spyOn(relatorio, 'registrarErro');
      servidor.falhas.push({ caminho: PERGUNTA, ...falha });
      await expect(renovar()).rejects.toThrow();
      // The last number counts recorded errors: none while the crew can go on, one when the
      // session ends because of the failure.
      expect([...(await estado()), registrado.mock.calls.length]).toEqual([segue, 'antiga', segue ? 0 : 1]);
      servidor.falhas.length = 0;
      await renovar().catch(() => undefined);
      // With the failure gone, a session that went on fetches the new string. One that has ended
      // stays ended and keeps the old string, which is why an error is allowed above.
      expect(await estado()).toEqual(segue ? [true, 'nova'] : [false, 'antiga']);
    },
  );

  test('whoever signs in hears what the server has said, although the question for the new one fails', async () => {
    // Only the question for the new string is cut off. The server's earlier reply to the old one
    // is known, and that is what the user has to read.
    servidor.falhas.push({ caminho: PERGUNTA, corte: true });
    await expect(entrarComo(JOANA)).rejects.toThrow('Sistema não configurado.');
  });

  test('whoever moves to another server meanwhile reads no refusal of this one there', async () => {
    const outro = await iniciarServidor();
    // Holds the answer back long enough for the change of server to happen between question and
    // answer.
    const perguntou = chegada(servidor, PERGUNTA, { demora: 500 });
    const renovacao = expect(renovar()).rejects.toThrow('O endereço do servidor mudou.');
    await perguntou;
    await getAplicConfigCentralSolicitacoes().configurar(outro.url);
    await renovacao;
    // An entry here would show the reason given by the former server on the login screen of the
    // new one.
    expect(await AuthHelper.getMotivoLogoff()).toBe('');
    await getAplicConfigCentralSolicitacoes().configurar(servidor.url);
    await outro.parar();
  });

  test('a password mistyped after the logoff leaves the token with which reports still go', async () => {
    // Makes the token valid again, undoing the expiry set in beforeEach: here it has to stay
    // usable after the logoff.
    await AuthHelper.setValidadeToken(3600);
    const token = await AuthHelper.getAuthToken();
    await getAplicUsuarios().fazerLogoff();
    await expect(entrar('joana', 'errada')).rejects.toThrow('Usuário ou senha inválidos.');
    // The new string is kept although the login failed, because the server has answered to it. The
    // token is still the one from before the logoff.
    expect([...(await estado()), await AuthHelper.getAuthToken()]).toEqual([false, 'nova', token]);
  });

  test('a wrong password counts once, as soon as the new one is known', async () => {
    // Both strings are valid. The first attempt is refused with the old one and repeated with the
    // new one, two requests; the second starts with the new one and adds a single request, three
    // in all.
    servidor.estado.stringsConexao = ['nova', 'antiga'];
    for (const pedidos of [2, 3]) {
      await expect(entrar('joana', 'errada')).rejects.toThrow('Usuário ou senha inválidos.');
      expect(tokensPedidos()).toBe(pedidos);
    }
  });
});

describe('without a connection', () => {
  beforeAll(async () => {
    // This runs before the outer beforeEach gets its turn, so failures left by the previous test
    // have to be removed here.
    servidor.falhas.length = 0;
    // Each of them signs in online once, which leaves the hash on the device that the offline
    // logins below are checked against.
    for (const usuario of [JOANA, CARLOS]) {
      await entrarComo(usuario);
      await getAplicUsuarios().fazerLogoff();
    }
  });
  beforeEach(() => {
    semEsperas();
    // The outer beforeEach switches the network on first, so it can be switched off only here and
    // not in beforeAll.
    rede.ligada = false;
  });
  afterEach(async () => {
    await getAplicUsuarios().fazerLogoff();
    await espera.esperar(1);
  });

  // Offline the name has to match letter by letter, so "Joana" with the right password is refused
  // just like an unknown user.
  test.each([
    ['a wrong password', 'joana', 'errada'],
    ['another spelling of the name', 'Joana', 'joana123'],
    ['someone who never signed in here', 'rute', 'rute123'],
  ])('%s is refused', async (_, usuario, senha) => {
    await expect(entrar(usuario, senha)).rejects.toThrow('Usuário ou senha inválidos');
    expect(await logados()).toEqual([]);
  });

  test('whoever signs in works in their own name, and the first request signs them in online', async () => {
    // Gathers each pair of values that the state passes through, since a wrong one in between
    // would no longer show at the end.
    const vistas = new Set<string>();
    const deixar = getEstado().subscribe(() => {
      const { isAutenticado, isCreatedTables } = sistema();
      vistas.add(`${isAutenticado}/${isCreatedTables}`);
    });
    // As on a device whose lists were never loaded. Otherwise the pair that must not appear
    // couldn't come up at all.
    await AuthHelper.setCreatedTables(false);
    await entrarComo(JOANA);
    deixar();
    // Never the screen that loads the first lists: it would ask the server for them.
    expect(vistas).not.toContain('true/false');
    expect(await logados()).toEqual([{ ID: 101 }]);
    expect(await AuthHelper.getCodigoUsuario()).toBe(101);
    expect(sistema()).toMatchObject({ isAutenticado: true, isCreatedTables: true });
    expect(await AuthHelper.isKeepConnected()).toBe(false);

    rede.ligada = true;
    servidor.estado.pedidos.length = 0;
    // The question for the connection string goes out without a session, so it is the following
    // request that has to sign in.
    await getAplicConfigCentralSolicitacoes().configurar(servidor.url);
    await getAplicUnidadesMoveis().atualizarUMOnline();
    const token = servidor.estado.pedidos.find(p => p.caminho === '/Autenticacao/Token');
    // The offline login brought no token that could be renewed, so the silent login has to use the
    // stored password.
    expect(token?.corpo).toMatchObject({ GrantType: 'password', Usuario: 'joana' });
    // From here on the session outlives the screen's lock, like any other.
    expect(await AuthHelper.isKeepConnected()).toBe(true);
  });

  test('what an offline login has found missing comes as soon as the server gives it', async () => {
    // Ties the answer of the connection check to the switch, so the missing lists are tried again
    // only once the network is back.
    jest.spyOn(getClienteConexao(), 'responde').mockImplementation(async () => rede.ligada);
    const pausas: number[] = [];
    // Kept before the spy takes its place, so that the replacement can really wait, though only
    // for one millisecond.
    const original = espera.esperar;
    jest.spyOn(espera, 'esperar').mockImplementation(ms => {
      // Noted in minutes, and only with the network on: pauses from the time offline would shift
      // the counts on which the steps below depend.
      if (rede.ligada) pausas.push(ms / 60_000);
      return original(1);
    });
    await entrarComo(JOANA);
    const chegaram = new Promise<void>(resolver => {
      getAplicControleSincronismo().sincronizar = async () => {
        // The number of pauses steers the course: below nine the run fails, at nine one list is
        // refused, at ten the lists are complete but the parameters aren't, and from eleven on
        // nothing is missing.
        if (pausas.length < 9) throw new Error('Erro ao salvar parâmetros!');
        // One list is refused and comes with the next run, the parameters with the one after that.
        const recusada = pausas.length < 10;
        await consultar(`UPDATE CONTROLE_SINCRONISMO SET ERRO = ${Number(recusada)} WHERE ID = 3`);
        getAplicParametros().completos = async () => pausas.length > 10;
        if (pausas.length > 10) resolver();
      };
    });
    rede.ligada = true;
    await chegaram;
    // A failure that lasts isn't met again every few seconds.
    expect([Math.round(pausas[3]), pausas[9]]).toEqual([1, 30]);
  });

  test('an app that has ended goes on with what was missing then, and asks for nothing else', async () => {
    // Sets the state as a restart finds it, signed in and with lists, without going through a
    // login.
    getEstado().dispatch(autenticacaoCarregada(true, true));
    rede.ligada = true;
    const sincronizar = jest.spyOn(getAplicControleSincronismo(), 'sincronizar').mockResolvedValue();
    const completos = jest.spyOn(getAplicParametros(), 'completos').mockResolvedValue(true);
    await retomarListas();
    expect(sincronizar).not.toHaveBeenCalled();

    // Incomplete for one look only; afterwards the spy answers true again, so a single run has to
    // be enough.
    completos.mockResolvedValueOnce(false);
    await retomarListas();
    expect(sincronizar).toHaveBeenCalledTimes(1);
  });

  test('the next user finds the queue unfiltered, also where the database couldn’t store the sign-out', async () => {
    await entrarComo(JOANA);
    SolicitacoesHelper.setSolicitacoesFiltro({ processo: '4711' });
    // SQLite refuses writes from here on, so the sign-out fails when it tries to store its end.
    await consultar('PRAGMA query_only = ON');
    await expect(getAplicUsuarios().desconectar()).rejects.toThrow();
    // Has to be switched back before the test ends, because the logoff in afterEach writes to the
    // same database.
    await consultar('PRAGMA query_only = OFF');
    expect(SolicitacoesHelper.getSolicitacoesFiltro()).toEqual({});
  });

  test('leaving the app keeps the last password, the full logoff forgets it', async () => {
    await entrarComo(CARLOS);
    await getAplicUsuarios().desconectar();
    // The session has ended in both cases. The password tells the two ways out apart, and the full
    // logoff still removes it after the user has left.
    expect([sistema().isAutenticado, await AuthHelper.getUltimaSenha()]).toEqual([false, 'carlos123']);
    await getAplicUsuarios().fazerLogoff();
    expect(await AuthHelper.getUltimaSenha()).toBe('');
  });
});
