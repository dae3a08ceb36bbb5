/*
 * Runs the whole refresh of company, lists and parameters against a local server and a database.
 * Before each test the tables are emptied, every list gets a control row, and a session is opened
 * on a fresh server. A test then scripts trouble through servidor.falhas or changes
 * servidor.estado, runs sincronizar once or more, and judges by the requests counted and the rows
 * stored. Control rows carry over between the runs of one test, so a later run shows what the
 * earlier one left to do.
 */
import * as espera from '@/base/espera';
import { AuthHelper } from '@/base/sessao';
import { EnumControleSincronismo, EnumEventSubscriber } from '@/enums';
import { publicarSessao } from '@/estado/sessao';
import { lerSegredo } from '@/platform/cofre';
import { rede } from '@/platform/rede.node';
import { getCliApiEncaminhamentos } from '@/services/envio/clienteEncaminhamentos';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirSessao, semEsperas } from '@/testes/servidor';
import { chamados } from '@dev/dados/solicitacoes';
import { despachar } from '@dev/encaminhamentos';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { getAplicControleSincronismo } from './controleSincronismo';
import { getAplicEmpresa } from './empresa';
import { getAplicMotivoEncerramentoFormacaoEquipes } from './motivoEncerramentoFormacaoEquipes';
import { getAplicParametros } from './parametros';
import { getAplicParametrosComerciais } from './parametrosComerciais';
import { getAplicParametrosFormacaoEquipes } from './parametrosFormacaoEquipes';
import { CHAVE_MAPAS, getAplicParametrosGps } from './parametrosGps';
import { getAplicParametrosSolicitacoes } from './parametrosSolicitacoes';
import { getAplicUnidadesMoveis } from './unidadesMoveis';

let servidor: Servidor;

const PARAMETROS = '/v1/parametros/sincronizarparametros';

/**
 * Counts add up over the runs of a test, so 1 after two runs means that the second didn't ask
 * again. They start anew with each server.
 */
const vezes = (caminho: string) => servidor.estado.pedidos.filter(p => p.caminho.endsWith(caminho)).length;
/**
 * Goes by the flag, not by the description, which stays in the row after a later success.
 */
const comErro = () => consultar('SELECT ID, DESCRICAO_ERRO FROM CONTROLE_SINCRONISMO WHERE ERRO = 1');

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  // A run sends the stored control rows to the server as its question; a list without a row would
  // not be asked about. The default dates of 1900 make each one due.
  for (const id of EnumControleSincronismo.valores) {
    await getAplicControleSincronismo().salvar({ id });
  }
  servidor = await iniciarServidor();
  await abrirSessao(servidor, 0);
  // With this flag set, failing parameters reject a run that had no list pending. Without it they
  // are merely logged.
  await AuthHelper.setCreatedTables(true);
});
afterEach(() => {
  jest.restoreAllMocks();
  // Returned, so that Jest waits for the server to stop before the next test begins.
  return servidor.parar();
});

test('a new device gets all lists and parameters in one run, whoever asks for it', async () => {
  const aplic = getAplicControleSincronismo();
  // The second call comes while the first is under way and gets the same promise, hence one
  // question about pending lists and one request for parameters.
  await Promise.all([aplic.sincronizar(), aplic.sincronizar()]);
  expect(await comErro()).toEqual([]);
  expect([vezes('VerificaPendentes'), vezes('sincronizarparametros')]).toEqual([1, 1]);

  const { nome, inscricao } = servidor.estado.empresa;
  expect(await getAplicEmpresa().recuperar()).toMatchObject({ nome, inscricao });
  expect((await getAplicParametrosSolicitacoes().recuperar())?.servEfetCobraVisita?.nome).toBeTruthy();
  expect(await getAplicParametrosComerciais().recuperar()).toMatchObject({ idLocalLacre: 1 });
  expect(await getAplicParametrosFormacaoEquipes().recuperar()).toMatchObject({
    motivoFormacao: { id: 1 },
    motivoEncerramento: { id: 1, codigoFormacao: 1 },
    motivoDesistencia: { id: 1 },
  });
  expect(await consultar('SELECT KEY_GOOGLE_API AS chave FROM PARAMETROS_GPS')).toEqual([{ chave: '' }]);
  expect(await lerSegredo(CHAVE_MAPAS)).toBe(servidor.estado.parametros.googleApiKey);

  const outra = { id: 7, nome: 'Luz da Serra', inscricao: '99' };
  servidor.estado.empresa = outra;
  // No list is pending now, so /Equipes stays at 1, while company and parameters are fetched on
  // each run. The company arrives with id 7 and still replaces the row with id 1.
  await aplic.sincronizar();
  expect([vezes('/Equipes'), vezes('sincronizarparametros')]).toEqual([1, 2]);
  expect(await getAplicEmpresa().recuperar()).toEqual({ ...outra, id: 1 });
});

test('a list that fails keeps its error until it comes; the others go on meanwhile, also past an unknown list', async () => {
  servidor.falhas.push({ caminho: '/v1/Veiculos', recusa: 'Lista em manutenção.' });
  // There is no service for 99, so the loop passes over it before anything is saved: no control
  // row and no notice.
  servidor.estado.listasDesconhecidas.push(99);
  const avisos: number[] = [];
  const aplic = getAplicControleSincronismo();
  const ouvinte = aplic.adicionarAcaoListener({
    on: EnumEventSubscriber.ALL,
    action: async ({ item }) => avisos.push(item.id),
  });

  await aplic.sincronizar();
  aplic.removerAcaoListener(ouvinte);
  expect(await comErro()).toEqual([{ ID: 2, DESCRICAO_ERRO: 'Lista em manutenção.' }]);
  expect(vezes('sincronizarparametros')).toBe(1);
  // The failed list 2 is reported as well, because its outcome is saved just like a success.
  expect(avisos).toEqual(EnumControleSincronismo.valores);

  servidor.falhas.length = 0;
  // A failed row sends its last good date instead of the attempt's, so the server offers Veiculos
  // again. Equipes was dated by the first run and isn't fetched twice.
  await aplic.sincronizar();
  expect([await comErro(), vezes('/Equipes')]).toEqual([[], 1]);

  // The company is fetched before the lists and outside any catch, so its refusal rejects the
  // whole run.
  servidor.falhas.push({ caminho: '/v1/DadosEmpresa', recusa: 'Empresa inativa.' });
  await expect(aplic.sincronizar()).rejects.toThrow('Empresa inativa.');
});

// The attempt is dated with the server's time. Were a device clock 10 minutes ahead used, a change
// made right afterwards would seem older than the attempt, and Veiculos would stay at 1 request.
test.each([-10, 10])('a clock that is %d minutes wrong keeps no change away', async minutos => {
  const aplic = getAplicControleSincronismo();
  const { now } = Date;
  // The faked clock has to keep advancing, or timers that the requests wait for would never fire.
  jest.useFakeTimers({ now: now() + minutos * 60_000, advanceTimers: true });
  // Real time returns even if the run rejects, and before the change below gets its date.
  await aplic.sincronizar().finally(jest.useRealTimers);
  servidor.estado.listas.get(EnumControleSincronismo.Veiculos)!.alterada = new Date();
  await aplic.sincronizar();
  expect(vezes('/Veiculos')).toBe(2);
});

test('what changes while a list is fetched comes with the next refresh', async () => {
  const veiculos = servidor.estado.listas.get(EnumControleSincronismo.Veiculos)!;
  // Changes the list at the moment its request arrives. A date is truthy, so the delay applies
  // too.
  const quando = () => Boolean((veiculos.alterada = new Date()));
  // The answer comes 1.1 seconds after the change. An attempt dated at the end of the download
  // would hide that change; dated when the server named the list, it lies before it.
  servidor.falhas.push({ caminho: '/v1/Veiculos', quando, demora: 1100 });
  await getAplicControleSincronismo().sincronizar();
  servidor.falhas.length = 0;
  await getAplicControleSincronismo().sincronizar();
  expect(vezes('/Veiculos')).toBe(2);
});

test('a server that goes silent ends the run; the next one takes up the lists that are missing', async () => {
  jest.spyOn(espera, 'esperar').mockResolvedValue();
  // The promise from parar is truthy, so the connection is cut while the server goes down.
  const calar = () => Boolean(servidor.parar());
  servidor.falhas.push({ caminho: '/v1/Veiculos', quando: calar, corte: true });
  const sincronizar = () => getAplicControleSincronismo().sincronizar();
  await expect(sincronizar()).rejects.toThrow('Endereço não encontrado');
  expect(vezes('/Funcionarios')).toBe(0);
  jest.restoreAllMocks();

  // The new server counts from zero: 0 for /Equipes shows that the device's own rows remember what
  // was done before the stop, and 1 for /Funcionarios that the rest is made up for.
  servidor = await iniciarServidor();
  await abrirSessao(servidor, 0);
  await sincronizar();
  expect([await comErro(), vezes('/Equipes'), vezes('/Funcionarios')]).toEqual([[], 0, 1]);
});

test('lists that always fail, side by side, are offered again, and keep no other from coming', async () => {
  semEsperas();
  // Three kinds of failure in a row: a cut connection, a 500 without its Success key and a 503.
  // Other paths still answer, so the run goes on to the lists behind them.
  servidor.falhas.push({ caminho: '/v1/Veiculos', corte: true });
  servidor.falhas.push({ caminho: '/v1/Funcionarios', recusa: '', status: 500, semChave: 'Success' });
  servidor.falhas.push({ caminho: '/v1/Conjuntos', recusa: '', status: 503 });
  const sincronizar = () => getAplicControleSincronismo().sincronizar();
  await sincronizar();
  expect((await comErro()).map(({ ID }) => ID)).toEqual([2, 3, 4]);
  expect([vezes('/Equipes'), vezes('/TiposBoletimAfericao')]).toEqual([1, 1]);

  servidor.falhas.length = 0;
  await sincronizar();
  expect([await comErro(), vezes('/Equipes')]).toEqual([[], 1]);
});

test('a proxy that has lost its server ends the run at the first list', async () => {
  semEsperas();
  // Without a path this holds for any request, from the first one for Veiculos on. A 503 for one
  // list lets the run continue, as above; here nothing else answers either, so it stops at list 2.
  servidor.falhas.push({ quando: () => vezes('/Veiculos') > 0, recusa: '', status: 503 });
  await expect(getAplicControleSincronismo().sincronizar()).rejects.toThrow();
  expect([(await comErro()).map(({ ID }) => ID), vezes('/Funcionarios')]).toEqual([[2], 0]);
});

test('a session that the server drops ends the run; after the next sign-in nothing is missing', async () => {
  await AuthHelper.setAutenticado(true);
  await publicarSessao();
  // Map.clear returns undefined, so this is false and no scripted failure applies: the request
  // itself meets a server that no longer knows its session.
  const quando = () => Boolean(servidor.estado.sessoes.clear());
  servidor.falhas.push({ caminho: '/v1/Veiculos', vezes: 1, quando });
  const sincronizar = () => getAplicControleSincronismo().sincronizar();
  await expect(sincronizar()).rejects.toThrow('Sessão expirada!');

  servidor.falhas.length = 0;
  await abrirSessao(servidor, 0);
  await sincronizar();
  // Veiculos counts 2, the request that lost its session and the repeat; Equipes was done before
  // and stays at 1.
  expect([await comErro(), vezes('/Equipes'), vezes('/Veiculos')]).toEqual([[], 1, 2]);
});

test('parameters that name a missing row are refused as a whole, and say what to check', async () => {
  // This run brings the lists and valid parameters. With lists still pending, the failure below
  // would be logged instead of thrown.
  await getAplicControleSincronismo().sincronizar();
  servidor.estado.parametros.codigoConjunto = 999;
  await expect(getAplicControleSincronismo().sincronizar()).rejects.toThrow(
    /^Erro ao salvar parâmetros!\nPor favor, verifique se há inconsistência nas listas.\nErro: /,
  );
  expect((await getAplicParametrosComerciais().recuperar())?.idConjunto).toBe(1);
});

test('a new device gets its lists although the parameters fail; later they are an error', async () => {
  // The first run logs the failure because lists were pending, the second because this flag is
  // still false. Once it is true and nothing is pending, the same failure rejects.
  await AuthHelper.setCreatedTables(false);
  servidor.falhas.push({ caminho: PARAMETROS, recusa: 'Parâmetros em manutenção.' });
  const sincronizar = () => getAplicControleSincronismo().sincronizar();
  await sincronizar();
  // The app has ended before it took note that the lists are there.
  await sincronizar();
  expect([vezes('/Equipes'), await getAplicParametros().completos()]).toEqual([1, false]);

  await AuthHelper.setCreatedTables(true);
  await expect(sincronizar()).rejects.toThrow('Parâmetros em manutenção.');
  servidor.falhas.length = 0;
  await sincronizar();
  expect(await getAplicParametros().completos()).toBe(true);
});

test('a null, or a 0 for a code, holds up no table of one row, and takes nothing that is stored but a code', async () => {
  const { empresa, parametros } = servidor.estado;
  Object.assign(empresa, { inscricao: null });
  // Copied before the first change, since chegam writes into the very object that the server
  // answers from.
  const bons = { ...parametros };
  const nulos = { zonaDatum: null, inscricaoEmpresa: null, codigoConjunto: null };
  const chegam = async (novos: object) => {
    Object.assign(parametros, novos);
    await getAplicControleSincronismo().sincronizar();
    expect(await getAplicParametros().completos()).toBe(true);
    const { inscricaoEmpresa, idConjunto } = (await getAplicParametrosComerciais().recuperar())!;
    return [(await getAplicParametrosGps().recuperar())!.zonaDatum, inscricaoEmpresa, idConjunto];
  };
  const { zonaDatum, inscricaoEmpresa, codigoConjunto } = bons;
  expect(await chegam(nulos)).toEqual([0, '', null]);
  expect(await chegam(bons)).toEqual([zonaDatum, inscricaoEmpresa, codigoConjunto]);
  // The same nulls as at first, now over stored values: zonaDatum keeps what it had, while the
  // code is cleared.
  expect(await chegam(nulos)).toEqual([zonaDatum, inscricaoEmpresa, null]);

  const codigos = Object.keys(bons).filter(chave => chave.startsWith('codigo'));
  // Guards the loop below, which would pass without testing anything if the prefix matched no key.
  expect(codigos).toHaveLength(9);
  for (const codigo of codigos) await chegam({ ...bons, [codigo]: 0 });
  expect(await chegam({ codigoConjunto: 0 })).toEqual([zonaDatum, inscricaoEmpresa, null]);

  // Not every null is let through: this one rejects the run, with the field's name in the message.
  await expect(chegam({ utilizaGps: null })).rejects.toThrow('utilizaGps');
});

test('closing reasons are those of the last formation', async () => {
  await getAplicControleSincronismo().sincronizar();
  const aplic = getAplicMotivoEncerramentoFormacaoEquipes();
  await expect(aplic.recuperarAtivos()).rejects.toThrow('formação');

  // Needs the teams from the run above. The formation gets reason 2, so closing reasons of any
  // other formation must be left out.
  await consultar(
    'INSERT INTO FORMACAO_EQUIPE (IDEQUIPE, IDMOTIVO_FORMACAO) SELECT ID, 2 FROM EQUIPES LIMIT 1',
  );
  const { dados } = await aplic.recuperarSearchField(0, '');
  // An empty answer would fail here too, as its set lacks the 2.
  expect(new Set(dados.map(({ codigoFormacao }) => codigoFormacao))).toEqual(new Set([2]));
  expect(await aplic.recuperarAtivos()).toHaveLength(dados.length);
});

test('the unit reports itself only when it is known and the network is there', async () => {
  const atualizarUMOnline = () => getAplicUnidadesMoveis().atualizarUMOnline();
  await AuthHelper.setCodigoUsuario(1);
  await atualizarUMOnline();
  await AuthHelper.setUm(3);
  rede.ligada = false;
  await atualizarUMOnline();
  rede.ligada = true;
  // Covers both calls so far: one without a unit, one with unit 3 but no network.
  expect(servidor.estado.unidadesOnline.size).toBe(0);

  await atualizarUMOnline();
  expect([...servidor.estado.unidadesOnline.keys()]).toEqual([3]);
});

test('the stand-in sends an emptied device its orders anew, and no other one', async () => {
  const [{ encaminhamento }] = despachar(servidor.estado, chamados(1));
  // A second token with a copy of the session plays another device.
  servidor.estado.sessoes.set('outro aparelho', { ...servidor.estado.sessoes.get('sessao')! });
  const cliente = getCliApiEncaminhamentos();
  const confirmar = () => cliente.confirmarRecebimentoSolicitacoes([encaminhamento.codigoEncaminhamento]);
  const recebidas = async (token = 'sessao') => {
    await AuthHelper.setAuthToken(token);
    return (await cliente.recuperarEncaminhamentos()).encaminhamentos.length;
  };
  await AuthHelper.setUm(7);
  await confirmar();
  // After a change of the server's address a device fills its lists anew, but it has its unit and its orders.
  await getAplicControleSincronismo().sincronizar();
  expect(await recebidas()).toBe(0);

  // The earlier run had unit 7 and brought no order back. A run with unit 0 marks the device as
  // emptied: its order returns, and keeps returning until confirmed, while the other device gets
  // none.
  await AuthHelper.setUm(0);
  await getAplicControleSincronismo().sincronizar();
  await AuthHelper.setUm(7);
  expect([await recebidas(), await recebidas('outro aparelho'), await recebidas()]).toEqual([1, 0, 1]);
  await confirmar();
  expect(await recebidas()).toBe(0);
});
