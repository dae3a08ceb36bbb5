/*
 * Runs the import of work orders end to end against a local test server and an SQLite database,
 * then checks the tables, the orders still held, the confirmations the server got and what the
 * crew was told. An order is fetched, held on the device, confirmed and then written together with
 * its request. A further run confirms it once more and turns it from Pendente to Aceito, so
 * several tests import twice before they begin. Importing takes the whole path, while storing
 * pending orders works only on what is already held. The tests share one importer, one database
 * and the recorded notices, so the setup must reset these before each test.
 */
import { iniciarNucleo } from '@/app/nucleo';
import {
  getAplicBoletimAfericaoResultSolicitacao,
  getAplicTrocaMedidor,
} from '@/atendimento/aferirMedidor/aferirMedidor';
import {
  getAplicExecucaoSuspensaoSolicitacao,
  getAplicSuspensaoFornecimentoSolicitacao,
} from '@/atendimento/corte/corte';
import { getAplicManobrasSolicitacaoConclusao } from '@/atendimento/manobras/manobras';
import { usarAvisos, type Aviso } from '@/base/avisos';
import * as http from '@/base/clienteHttp';
import { RepCadBase } from '@/base/repositorios';
import { AuthHelper } from '@/base/sessao';
import { Apr } from '@/domain/apr';
import {
  EnumAcaoEncaminhamento,
  EnumEtapaEncaminhamento as Etapa,
  EnumFrequenciaSom,
  EnumOperacaoEnvio,
  EnumSimNaoString,
  EnumSituacaoEncaminhamento as Situacao,
  EnumSolicitacoesOrigem as Origem,
} from '@/enums';
import { getEstado } from '@/estado/estado';
import { autenticacaoCarregada, concluirSincronizacao } from '@/estado/fatias';
import { rascunhoDe } from '@/estado/rascunhos';
import { AlarmModule, avisos } from '@/platform/notificacoes.node';
import { rede } from '@/platform/rede.node';
import * as relatorio from '@/platform/relatorioErros';
import { getAplicUsuarioConfigs } from '@/services/acesso/usuarioConfigs';
import { getAplicUsuarios } from '@/services/acesso/usuarios';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirSessao, chegada, semEsperas } from '@/testes/servidor';
import { chamados, criarSolicitacao } from '@dev/dados/solicitacoes';
import { momento } from '@dev/datas';
import { cancelar, despachar, resgatar, type Despacho } from '@dev/encaminhamentos';
import type { Falha } from '@dev/falhas';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { getRepDespachosRecebidos } from './despachosRecebidos';
import { getAplicEncaminhamentos } from './encaminhamentos';
import { getImportacaoEncaminhamentos } from './importacaoEncaminhamentos';
import { getAplicLogSituacaoEncaminhamento } from './logSituacaoEncaminhamento';
import { getAplicManobraSolicitacao } from './manobrasProgramadas';
import { getAplicSolicitacao } from './solicitacoes';

const importacao = getImportacaoEncaminhamentos();
const IMPORTACAO = '/v1/Solicitacoes/ImportarSolicitacoes';
const CONFIRMACAO = '/v1/Solicitacoes/ConfirmarSolicitacoes';
let servidor: Servidor;

/**
 * Codes of the orders that have arrived but are still held. The sequence matters: tests use it to
 * see which order would be tried first and which was moved behind the others.
 */
const codigosRetidos = async () => {
  const retidos = await getRepDespachosRecebidos().recuperarRetidos();
  return retidos.map(({ recebido }) => recebido.codigoEncaminhamento);
};

/**
 * Tests compare these rows by position and expect ascending codes. With toMatchObject the number
 * of rows counts as well, so an empty {} still demands that a row is there.
 */
const gravados = () =>
  consultar(
    'SELECT ID id, SITUACAO situacao, ETAPA etapa, POSSUI_ERRO_SINCRONISMO erro FROM ENCAMINHAMENTOS',
  );

/**
 * One list of codes for each confirmation request, in the sequence the server got them. Requests
 * that the server refused or cut off are in it too, because this reads what arrived and not what
 * succeeded.
 */
const codigosConfirmados = () =>
  servidor.estado.pedidos
    .filter(({ caminho }) => caminho === CONFIRMACAO)
    .map(({ corpo }) => (corpo as { encaminhamentos: number[] }).encaminhamentos);

/**
 * Gives the order a recorded service, which is what makes a rescue or cancellation fail as
 * concluded. It leaves ETAPA and SITUACAO alone, so the order still counts as under way. The IDs
 * 1, 40 and 6 are fixed: call it once per test. The service and its class go in before the row
 * that links them to the execution.
 */
async function concluir(codigo: number) {
  await consultar('INSERT INTO SERV_EFETUADOS_CLAS (ID) VALUES (1)');
  await consultar('INSERT INTO SERVICOS_EFETUADOS (ID, IDCLASSIFICACAO) VALUES (40, 1)');
  await consultar(
    `INSERT INTO EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO (ID, IDENCAMINHAMENTO) VALUES (6, ${codigo})`,
  );
  await consultar(`INSERT INTO SERVICOS_EFETUADOS_EXECUCAO (ID_SERVICO_EFETUADO, ID_EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO)
    VALUES (40, 6)`);
}

/** What the crew is told while it looks at the app. */
function ouvirAvisos(): Aviso[] {
  // The array that is returned keeps growing with later notices. Tests that look at several steps
  // therefore empty it with splice(0) between them.
  const notices: Aviso[] = [];
  usarAvisos(
    () => undefined,
    aviso => notices.push(aviso),
  );
  return notices;
}

/** Sets the device's clock to so many minutes from now on. */
function acertarRelogio() {
  // The start is read before the spy is set up, and each call counts from that start, not from the
  // previous call: 0.9 and then 1 mean 54 and 60 seconds after it. The clock stands still between
  // calls, and afterEach gives the real one back.
  const inicio = Date.now();
  const relogio = jest.spyOn(Date, 'now');
  return (minutos: number) => relogio.mockReturnValue(inicio + minutos * 60_000);
}

/**
 * On the fresh server of each test the codes begin at 3001 for the orders and 7001 for their
 * requests, which is why tests can write them out.
 */
const despacharChamados = (quantos: number) => despachar(servidor.estado, chamados(quantos));

/** Sends an order again under its code, after all others. */
function reenviar(despacho: Despacho) {
  // The server stops sending an order once it is confirmed, under a key of unit and code such as
  // "7/3001"; 7 is the unit that beforeEach signs in with. Removing the key makes it go out again.
  // The very object from the server's list must be passed, because indexOf looks it up by
  // identity.
  const { confirmados, despachos } = servidor.estado;
  confirmados.delete(`7/${despacho.encaminhamento.codigoEncaminhamento}`);
  despachos.push(despachos.splice(despachos.indexOf(despacho), 1)[0]);
}

/** An order for a request that the test brings along. */
function despacharSolicitacao(solicitacao: object) {
  // Changes the dispatched object in place, so the server sends the new request. The order must
  // point to the same codigoZtSolicitacao as the request, or the import would not find the two
  // together. Tests may still change the returned object until the next import.
  const [despacho] = despacharChamados(1);
  const { codigoZtSolicitacao } = solicitacao as { codigoZtSolicitacao: number };
  Object.assign(despacho, {
    solicitacao,
    encaminhamento: { ...despacho.encaminhamento, codigoZtSolicitacao },
  });
  return despacho;
}

beforeAll(async () => {
  await abrirBanco();
  await iniciarNucleo();
});
// The server is new for each test, and with it the numbering of the codes. The network is switched
// on again because some tests end offline. Notices and alerts are emptied last, so that nothing
// recorded during the setup counts in a test.
beforeEach(async () => {
  await esvaziarBanco();
  AlarmModule.cancelAlarm();
  rede.ligada = true;
  servidor = await iniciarServidor();
  await abrirSessao(servidor, 7);
  Object.assign(avisos, { notificacoes: [], alertas: [] });
});
// Mocks go first, so that a frozen clock or a replaced repository method doesn't reach into the
// next test, even when this one has failed halfway.
afterEach(async () => {
  jest.restoreAllMocks();
  await servidor.parar();
});

/** A request that has every part, put together from requests of several kinds. */
function solicitacaoCompleta() {
  // The same number 1 for each kind, so the parts belong to one request code and can be merged.
  const partes = [
    Origem.Suspensao,
    Origem.DesligamentoProgramado,
    Origem.MedicaoTensao,
    Origem.BoletimAfericao,
    Origem.VistoriaUc,
    Origem.VistoriaPadraoMedicao,
    Origem.VistoriaLigacaoNova,
    Origem.VistoriaLigacaoNovaAltaTensao,
  ].map(origem => criarSolicitacao(1, { origem }));
  // Empty values and empty lists are dropped before merging. Otherwise a later kind, which has
  // null where an earlier one has a part, would wipe that part out. The spread of the first kind
  // below brings back the keys that are empty in all of them.
  const presentes = partes.flatMap(parte =>
    Object.entries(parte).filter(([, value]) => value && !(Array.isArray(value) && !value.length)),
  );
  return { ...partes[0], ...Object.fromEntries(presentes) } as ReturnType<typeof criarSolicitacao>;
}

/** The reply with a null before each row. */
const comNulos = (resposta: object): object =>
  JSON.parse(JSON.stringify(resposta), (_, valor) =>
    Array.isArray(valor) ? valor.flatMap(linha => [null, linha]) : valor,
  );

// Feeds the odd notations a reply may hold. Dates are day first, so 05/03/2026 is 5 March, month 2
// for Date. A date in the year 1 is stored as 1 January 1900, a lower-case "s" counts as yes,
// coordinates may have blanks around the comma, and a null text becomes an empty one.
test('a request arrives with all of its parts, and the server hears of it again once it is stored', async () => {
  const request = {
    ...solicitacaoCompleta(),
    dataLimite: '05/03/2026 14:30:00',
    latitudeLongitude: '-21.5 , -46.1',
    quedaEnergia: 's',
    validadeSolicitacao: '01/01/0001 00:00:00',
    observacao: null,
    faseQueda: null,
  };
  request.uc = { ...request.uc, energiaIrrigacao: 3, lacreEncontrado: null } as never;
  const { epiEpc, procedimentos } = request.apr as unknown as Record<string, { utilizado: unknown }[]>;
  // Four notations of a flag on the first four rows. For the protective equipment 'S', true and 1
  // are stored as true and 'N' as false, and the two rows left untouched come out false. The
  // procedures keep numbers instead: 1, 0, 1, 1.
  ['S', 'N', true, 1].forEach((utilizado, i) => Object.assign(epiEpc[i], { utilizado }));
  ['S', 'N', true, 1].forEach((utilizado, i) => Object.assign(procedimentos[i], { utilizado }));
  // Each list [a, b] is sent as [null, a, null, b]. The counts checked below, such as 6 invoices,
  // hold only if the import skips the nulls.
  const despacho = despacharSolicitacao(comNulos(request));
  const id = request.codigoZtSolicitacao;

  await importacao.sincronizarEncaminhamentos();

  const solicitacao = await getAplicSolicitacao().recuperarPorId(id);
  expect(solicitacao).toMatchObject({
    codigoProcessoVisual: request.codigoProcessoVisual,
    dataLimite: new Date(2026, 2, 5, 14, 30),
    quedaEnergia: true,
    validadeSolicitacao: new Date(1900, 0, 1),
    emergencial: false,
    dadosSolicitacao: { observacao: '', nrMedidorAnterior: request.nrMedidorKwhAnterior },
    equipamentos: {
      latitude: -21.5,
      longitude: -46.1,
      nomeAlimentador: request.alimentadorNome,
      faseQueda: '',
    },
    complementoSolicitacao: { informarAPR: request.informarApr, cobrarVisitaTecnica: true },
    uc: {
      celular: request.uc.foneCelular,
      sequenciaLeitura: request.uc.sequenciaLeit,
      lacreEncontrado: '',
      ligado: true,
      medidorUc: { nrMedidorKwh: request.uc.nrMedidorKwh, khAtiva: 3.6 },
      faturamentoUc: { energiaIrrigacao: true, nomeClasse: request.uc.nomeClasse },
    },
    vistoriaPadrao: { observacao: 'Consumidor informou que o padrão está pronto.' },
    medicaoTensao: { tipoAnormalidade: 'Tensão baixa no período da noite', possuiMedicao168: false },
    boletimAfericao: { codigoTipoBoletim: 3, pedidoCsm: true, energiaIrrigacao: 1 },
    vistoriaUc: { observacao: 'Conferir a instalação com o titular.', suspensoNaVistoria: 'N' },
    vistoriaPedidoLigacao: { localMedicao: 'Cabine primária', codigoFormacaoCaboAereo: 'D' },
  });
  expect(solicitacao?.faturas).toHaveLength(6);
  expect(solicitacao?.faturasAbertas).toHaveLength(3);
  expect(solicitacao?.manobras.map(m => [m.codigoManobra, m.fase, m.pdf])).toEqual([
    [1, 'ABC', true],
    [2, 'ABC', false],
  ]);
  expect(solicitacao?.analiseVistoriaPedidoLigacao).toHaveLength(1);
  expect(solicitacao?.vistoriaPedidoLigacao?.trafosCorrentes.map(t => t.sequencial)).toEqual([1, 2, 3]);
  expect(solicitacao?.vistoriaPedidoLigacao?.trafosServico).toHaveLength(1);
  // The reply doesn't say what the crew found, so both answers of each inspection item start as
  // 'N'.
  expect(
    await consultar('SELECT VISTORIADO, SITUACAO_ENCONTRADO FROM SOLICITACOES_VISTORIA_UC_ITENS'),
  ).toEqual(Array(5).fill({ VISTORIADO: 'N', SITUACAO_ENCONTRADO: 'N' }));
  const apr = await new RepCadBase(Apr).recuperarUm({ where: { codigoZtSolicitacao: id } });
  expect(apr?.episEpcs.map(e => e.utilizado)).toEqual([true, false, true, true, false, false]);
  expect(apr?.procedimentos.map(p => p.utilizado)).toEqual([1, 0, 1, 1]);
  expect(apr?.riscos[0].medidasControle[1].episEpcs.map(e => e.codigoEpiEpcZel)).toEqual([2, 6]);

  // After one run the order is stored as Pendente and no longer held. The second run makes it
  // Aceito and confirms the same code again, which gives two lists with one code each.
  const code = despacho.encaminhamento.codigoEncaminhamento;
  expect(await codigosRetidos()).toEqual([]);
  expect(await gravados()).toEqual([
    { id: code, situacao: Situacao.Pendente, etapa: Etapa.Pendente, erro: 0 },
  ]);
  await importacao.sincronizarEncaminhamentos();
  expect(await gravados()).toMatchObject([{ situacao: Situacao.Aceito }]);
  expect(codigosConfirmados()).toEqual([[code], [code]]);
});

/** The reply with another value in each place. Only flags are alike: all of them are on. */
function distinguir(resposta: object): object {
  // Starting at a million gives each value seven digits, the form by which the next test
  // recognises what came from the reply.
  let ultimo = 1_000_000;
  return JSON.parse(JSON.stringify(resposta), (_, valor) => {
    // The reviver visits the members before their container, so an object or list arrives here
    // already rewritten and must be passed on untouched.
    if (valor instanceof Object) return valor;
    // Flags can't carry a number of their own. All of them become 'S', so a column filled from the
    // wrong flag goes unnoticed here.
    if (['S', 'N', true, false].includes(valor)) return 'S';
    ultimo++;
    // Dates are told apart by seconds counted from the start of 2000: 1000001 gives 12 January
    // 2000, 13:46:41. They have to keep the date form, or the import couldn't read them.
    if (/^\d\d\/\d\d\/\d{4} /.test(valor)) return momento(new Date(2000, 0, 1, 0, 0, ultimo));
    // Texts stay texts and numbers stay numbers. A null becomes a number as well, so no place in
    // the reply is left without a value.
    return typeof valor === 'string' ? String(ultimo) : ultimo;
  });
}

// Compares the schema with the reply rather than a list of fields. A new column in these tables
// fails the test until it is either read from the reply or added to the expected list below.
test('every column of a request is read from its own place in the reply, but for what the crew answers', async () => {
  // Set after the rewriting, because one number can't be split into a latitude and a longitude.
  // Both halves have seven digits and start with 2, so they stay apart from the numbers given
  // above.
  const latitudeLongitude = '2000001,2000002';
  despacharSolicitacao({ ...distinguir(solicitacaoCompleta()), latitudeLongitude });
  await importacao.sincronizarEncaminhamentos();

  // Asks SQLite itself for the columns. Primary keys, the link to the safety form and that form's
  // own table are left out, since they don't copy a value from the reply. GLOB takes the
  // underscore literally, unlike LIKE.
  const colunas = await consultar<{ tabela: string; coluna: string; tipo: string }>(`
    SELECT t.name tabela, c.name coluna, LOWER(c.type) tipo FROM sqlite_master t, pragma_table_info(t.name) c
    WHERE t.name GLOB 'SOLICITAC*' AND t.name <> 'SOLICITACOES_APR' AND c.pk = 0 AND c.name <> 'IDAPR'`);
  const outras: string[] = [];
  for (const { tabela, coluna, tipo } of colunas) {
    const [linha] = await consultar(`SELECT * FROM ${tabela}`);
    // A table without rows is passed over, so a part that the complete request lacks is not
    // checked at all.
    if (!linha) continue;
    const valor = linha[coluna];
    // Two columns of a row that hold the same value were read from the same place: if both show
    // 1000005, neither is unique and both are listed. Flags are let through as 'S', and boolean
    // columns only need to be 1.
    const unico = Object.values(linha).filter(outro => String(outro) === String(valor)).length === 1;
    const recebido =
      tipo === 'boolean' ? valor === 1 : valor === 'S' || (unico && /^(\d{7}|2000-.*)$/.test(String(valor)));
    if (!recebido) outras.push(`${tabela}.${coluna}`);
  }
  expect(outras).toEqual([
    // Only 1 is a tick.
    'SOLICITACOES_APR_PROCEDIMENTOS.UTILIZADO',
    'SOLICITACOES_VISTORIA_UC.RESULTADO_IMPEDIMENTO_ACESSO',
    'SOLICITACOES_VISTORIA_UC.SUSPENSO_NA_VISTORIA',
    'SOLICITACOES_VISTORIA_UC.DATA_NOVA_VISTORIA',
    'SOLICITACOES_VISTORIA_UC.CODIGO_MOTIVO_DESLIGAMENTO',
    'SOLICITACOES_VISTORIA_UC.RESULTADO_ALTERACAO_CARGA',
    'SOLICITACOES_VISTORIA_UC.GERAR_OBRA',
    'SOLICITACOES_VISTORIA_UC.GERAR_TROCA_MEDIDOR',
    'SOLICITACOES_VISTORIA_UC.CODIGO_TIPO_BOLETIM',
    'SOLICITACOES_VISTORIA_UC.OBSERVACAO_EQUIPE',
    'SOLICITACOES_VISTORIA_UC_ITENS.VISTORIADO',
    'SOLICITACOES_VISTORIA_UC_ITENS.SITUACAO_ENCONTRADO',
  ]);
});

// Shows which absences delete. An empty list of invoices, open invoices or scheduled operations
// clears the table. An empty list of analyses or inspection items, a null part or a missing list
// leaves the stored rows alone.
test('a later import replaces what it brings and leaves the rest, the results of the crew included', async () => {
  const request = solicitacaoCompleta();
  despacharSolicitacao(request);
  await importacao.sincronizarEncaminhamentos();
  await consultar("UPDATE SOLICITACOES_VISTORIA_UC SET SUSPENSO_NA_VISTORIA = 'S'");
  await consultar('UPDATE SOLICITACOES_APR SET TAREFA = 5');

  const { vistoriaDeUc, pedidoDeLigacao } = request as Record<string, unknown>;
  // A second order for the same request. It brings 2 of the 6 invoices and a new instruction,
  // 'Nova', next to parts that are empty, null or left out.
  despacharSolicitacao({
    ...request,
    faturas: request.faturas.slice(0, 2),
    faturasAberto: [],
    manobrasProgramadas: [],
    pedidoLigacaoReprovado: [],
    vistoriaPadrao: null,
    apr: null,
    vistoriaDeUc: { ...(vistoriaDeUc as object), observacao: 'Nova', itens: [] },
    pedidoDeLigacao: { ...(pedidoDeLigacao as object), trafoCorrente: undefined },
  });
  await importacao.sincronizarEncaminhamentos();

  // 'NovaS' joins two columns of one row: the instruction was replaced by the reply, while the 'S'
  // that the crew had answered survived.
  const [counts] = await consultar(`SELECT
    (SELECT COUNT(*) FROM SOLICITACOES_FATURAS) faturas,
    (SELECT COUNT(*) FROM SOLICITACOES_FATURAS_ABERTAS) abertas,
    (SELECT COUNT(*) FROM SOLICITACOES_MANOBRAS) manobras,
    (SELECT COUNT(*) FROM SOLICITACAO_VISTORIA_PEDIDO_LIGACAO_ANALISE) analises,
    (SELECT COUNT(*) FROM SOLICITACOES_VISTORIA_PADRAO) padrao,
    (SELECT COUNT(*) FROM SOLICITACOES_VISTORIA_UC_ITENS) itens,
    (SELECT COUNT(*) FROM SOLICITACOES_PEDIDO_LIGACAO_TRAFO_CORRENTE) trafos,
    (SELECT TAREFA FROM SOLICITACOES_APR) tarefa,
    (SELECT OBSERVACAO || SUSPENSO_NA_VISTORIA FROM SOLICITACOES_VISTORIA_UC) vistoria`);
  expect(counts).toEqual({
    faturas: 2,
    abertas: 0,
    manobras: 0,
    analises: 1,
    padrao: 1,
    itens: 5,
    trafos: 3,
    tarefa: 5,
    vistoria: 'NovaS',
  });
});

/** The reply with nulls for all of its values. */
const anular = (resposta: object): object =>
  JSON.parse(JSON.stringify(resposta), (chave, valor) =>
    valor instanceof Object || chave === 'codigoZtSolicitacao' ? valor : null,
  );

// The same nulls are sent twice over: first when nothing is stored, where defaults fill the gaps,
// and later over a full request, where they must change nothing.
test('what comes as null was not sent: an order arrives without it, or keeps what is stored', async () => {
  const request = { ...solicitacaoCompleta(), latitudeLongitude: '-21.5,-46.1' };
  // The request keeps its code, the one value that is spared, because the order has to find it.
  // The order itself gets a null auxilio, which must be stored as 0 and not count as an error.
  const despacharNulos = (nulos: object) => {
    const despacho = despacharSolicitacao({ ...anular(request), ...nulos });
    Object.assign(despacho.encaminhamento, { auxilio: null });
  };
  const guardada = () => getAplicSolicitacao().recuperarPorId(request.codigoZtSolicitacao);

  // With nothing stored before, a missing limit becomes 1 January 2900 and missing coordinates
  // become 0.
  despacharNulos({ uc: null });
  await importacao.sincronizarEncaminhamentos();
  expect(await guardada()).toMatchObject({
    dataLimite: new Date(2900, 0, 1),
    emergencial: false,
    equipamentos: { latitude: 0, longitude: 0 },
    uc: null,
  });

  despacharSolicitacao(request);
  await importacao.sincronizarEncaminhamentos();
  const { dataLimite, equipamentos, uc } = (await guardada())!;
  expect(equipamentos).toMatchObject({ latitude: -21.5, longitude: -46.1 });
  // First the whole uc is null, then it is an object whose values are all null. Both have to leave
  // the stored one as it was.
  for (const nulos of [{ uc: null }, {}]) {
    despacharNulos(nulos);
    await importacao.sincronizarEncaminhamentos();
    expect(await guardada()).toMatchObject({ dataLimite, equipamentos, uc });
  }
  // Four orders came in for the one request: the empty one, the full one and two from the loop.
  expect(
    await consultar('SELECT AUXILIO auxilio, POSSUI_ERRO_SINCRONISMO erro FROM ENCAMINHAMENTOS'),
  ).toEqual(Array(4).fill({ auxilio: 0, erro: 0 }));
});

test('an import leaves what the crew has answered of a request for as long as it is there', async () => {
  const request = solicitacaoCompleta();
  // Puts the orders stored so far at the given stage and then sends a new order for the same
  // request. The text 'Nova' with the number of the stage proves that the import did write, even
  // where the crew's answers stay.
  const reimportar = async (etapa: Etapa) => {
    await consultar(`UPDATE ENCAMINHAMENTOS SET ETAPA = ${etapa}`);
    despacharSolicitacao({
      ...request,
      vistoriaDeUc: { ...request.vistoriaDeUc!, observacao: `Nova ${etapa}` },
    });
    await importacao.sincronizarEncaminhamentos();
    const [answers] = await consultar(`SELECT
      (SELECT TAREFA FROM SOLICITACOES_APR) tarefa,
      (SELECT COUNT(*) FROM SOLICITACOES_VISTORIA_UC_ITENS WHERE VISTORIADO = 'S') itens,
      (SELECT OBSERVACAO FROM SOLICITACOES_VISTORIA_UC) instrucao`);
    return Object.values(answers);
  };
  despacharSolicitacao(request);
  await importacao.sincronizarEncaminhamentos();
  await consultar('UPDATE SOLICITACOES_APR SET TAREFA = 5');
  await consultar("UPDATE SOLICITACOES_VISTORIA_UC_ITENS SET VISTORIADO = 'S'");

  // While an order is under way, the task and the 5 ticked items survive and only the instruction
  // changes. Once the orders are concluded, the next one starts with blank answers: 0 and 0.
  expect(await reimportar(Etapa.Execucao)).toEqual([5, 5, 'Nova 2']);
  expect(await reimportar(Etapa.Concluida)).toEqual([0, 0, 'Nova 4']);
});

test('an order that is refused ends the run, keeps what can be stored of it, and then lets the others go first', async () => {
  const [first, bad, ...others] = despacharChamados(4);
  // An undefined value disappears when the reply is turned into JSON, so the field is missing on
  // arrival. A null would be read as not sent and wouldn't be refused.
  (bad.solicitacao!.faturas as { anoMes?: string }[])[0] = { anoMes: undefined };
  const codes = [first, bad, ...others].map(d => d.encaminhamento.codigoEncaminhamento);

  await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow('Resposta sem o campo "anoMes".');

  // The run stopped at the second order, so the third and fourth are not stored yet. The refused
  // one does have a row, marked with the error.
  expect(await gravados()).toMatchObject([
    { id: codes[0], erro: 0 },
    { id: codes[1], erro: 1 },
  ]);
  // The refused order has moved behind those that were never tried, so it can't block them in the
  // next run.
  expect(await codigosRetidos()).toEqual([codes[2], codes[3], codes[1]]);
  expect(await getAplicSolicitacao().solicitacaoSincronizada(bad.solicitacao!.codigoZtSolicitacao!)).toBe(
    true,
  );
  // The mark for a running import must be cleared after a failure as well.
  expect(getEstado().getState().sincronismo.isSync).toBe(false);

  // The next run stores the others, which the crew may be waiting for. Only the screen tries the refused one as soon.
  await importacao.sincronizarEncaminhamentos();
  expect(await gravados()).toHaveLength(4);
  expect(await codigosRetidos()).toEqual([codes[1]]);
  // An import passes over an order that was refused a moment ago, hence no error above. Storing
  // the pending ones tries it regardless, fails again and keeps it held.
  await expect(importacao.salvarEncaminhamentosPendentes()).rejects.toThrow('anoMes');
  expect(await codigosRetidos()).toEqual([codes[1]]);

  // The next reply doesn't push it out, and brings the request that two orders share until both are stored.
  despacharChamados(1);
  await importacao.sincronizarEncaminhamentos();
  expect(await codigosRetidos()).toEqual([codes[1]]);
});

// The parts are stored independently of each other: a bad invoice leaves the safety form and the 2
// operations in place. Without uc the request itself is refused, so the 6 good invoices of the
// second order are not stored either and the count stays 0.
test('a part that is refused costs an order no other part, and a refused request all of them', async () => {
  const request = solicitacaoCompleta();
  const partes = async () => {
    const [contagem] = await consultar(`SELECT
      (SELECT COUNT(*) FROM SOLICITACOES_FATURAS) faturas,
      (SELECT COUNT(*) FROM SOLICITACOES_APR) apr,
      (SELECT COUNT(*) FROM SOLICITACOES_MANOBRAS) manobras`);
    return contagem;
  };
  despacharSolicitacao({ ...request, faturas: [{}] });
  await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow('anoMes');
  expect(await partes()).toEqual({ faturas: 0, apr: 1, manobras: 2 });

  despacharSolicitacao({ ...request, uc: undefined });
  await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow('uc');
  expect(await partes()).toEqual({ faturas: 0, apr: 1, manobras: 2 });
});

test('an order that the device has no room for says what to do, and comes by itself once there is some', async () => {
  const aosMinutos = acertarRelogio();
  despacharChamados(1);
  // The trigger raises SQLite's own message for a full disk, here while the held order is being
  // updated.
  await consultar(`CREATE TRIGGER CHEIO BEFORE UPDATE ON DESPACHOS_RECEBIDOS
    BEGIN SELECT RAISE(ABORT, 'database or disk is full'); END`);
  // Two failed runs and yet one notification: failing to store must not announce the same order
  // over again.
  for (let run = 0; run < 2; run++) {
    await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow('disk is full');
  }
  await consultar('DROP TRIGGER CHEIO');
  expect(avisos.notificacoes).toHaveLength(1);
  // Now the space runs out later, while the invoices are written. By then the order has a row,
  // which can carry a text for the crew in place of the database's message.
  await consultar(`CREATE TRIGGER CHEIO BEFORE INSERT ON SOLICITACOES_FATURAS
    BEGIN SELECT RAISE(ABORT, 'database or disk is full'); END`);
  await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow('disk is full');
  await consultar('DROP TRIGGER CHEIO');
  const [{ erroSincronismo }] = await getAplicEncaminhamentos().recuperar();
  expect(erroSincronismo).toMatch(/^Não há mais espaço no aparelho/);

  const retidos = [];
  // The order is still held 54 seconds after the start of the clock and is stored at 60, without
  // anybody asking for it.
  for (const minutos of [0.9, 1]) {
    aosMinutos(minutos);
    await importacao.sincronizarEncaminhamentos();
    retidos.push(await codigosRetidos());
  }
  expect(retidos).toEqual([[3001], []]);
  expect(await gravados()).toMatchObject([{ id: 3001, erro: 0 }]);
});

// The rejected read plays an app that ends after the orders were received and before they were
// stored.
test('orders that have arrived are stored without the server', async () => {
  despacharChamados(2);
  const store = jest
    .spyOn(getRepDespachosRecebidos(), 'recuperarRetidos')
    .mockRejectedValue(new Error('killed'));
  await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow('killed');
  store.mockRestore();
  // Not even while another import waits for it.
  const importing = chegada(servidor, IMPORTACAO, { demora: 500 });
  const fetched = jest.fn();
  const fetching = importacao.sincronizarEncaminhamentos().then(fetched);
  // Waits until the request has reached the server. Switching the network off earlier would stop
  // the import from ever being under way.
  await importing;
  rede.ligada = false;
  await importacao.salvarEncaminhamentosPendentes();
  expect(await gravados()).toHaveLength(2);
  // Proves that storing didn't wait for the import. That import is awaited afterwards, so it can't
  // run on into the next test.
  expect(fetched).not.toHaveBeenCalled();
  await fetching;
});

test('what the crew has begun with stays begun when the rest of the order is tried again', async () => {
  const [despacho] = despacharChamados(1);
  Object.assign(despacho.solicitacao!, { faturas: [{}] });
  await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow('anoMes');
  // The stage is set by hand, as if the crew had started on the incomplete order. The retry must
  // then let go of the order without an error, although its invoice is still unreadable, and must
  // not set the stage back.
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 2');

  await importacao.salvarEncaminhamentosPendentes();

  expect(await gravados()).toMatchObject([{ id: 3001, etapa: Etapa.Execucao }]);
  expect(await codigosRetidos()).toEqual([]);
});

test('an order without its request keeps no other back, is reported once, and is announced anew once it has one', async () => {
  const notices = ouvirAvisos();
  const reported = jest.spyOn(relatorio, 'registrarErro');
  const [despacho] = despacharChamados(2);
  const { solicitacao } = despacho;
  delete despacho.solicitacao;
  // Both runs succeed: a missing request is no failure of the import. The second run also shows
  // that neither the notice nor the error report is repeated.
  for (let run = 0; run < 2; run++) await importacao.sincronizarEncaminhamentos();
  expect(await gravados()).toMatchObject([{ id: 3002, erro: 0 }]);
  expect(await codigosRetidos()).toEqual([3001]);
  const falta = 'Erro ao importar encaminhamento 3001: Solicitação com código ZT 7001 não encontrado!';
  expect(notices).toMatchObject([{ mensagem: expect.stringContaining(falta) }]);
  expect(reported.mock.calls.filter(([falha]) => (falha as Error).message === falta)).toHaveLength(1);

  // Emptied in place, so that only the notifications from here on count. The request then comes
  // along with another order and completes the one that was waiting.
  avisos.notificacoes.length = 0;
  despacharSolicitacao(solicitacao!);
  await importacao.sincronizarEncaminhamentos();
  await importacao.salvarEncaminhamentosPendentes();
  expect(await codigosRetidos()).toEqual([]);
  expect(avisos.notificacoes).toMatchObject([{ som: 'aviso' }, { som: 'aviso' }]);
});

// Of four orders only two need the office. 3001 has no request and 3002 lacks a field. 3003 is a
// rescue, and 3004 merely finds no room on the device, so the crew must not be told to have them
// sent again.
test('the crew hears of an order that the office has to send again: once each time, and of no other', async () => {
  const notices = ouvirAvisos();
  const [unrequested, incomplete, taken] = despacharChamados(4);
  // The reply's list holds a null in its place.
  Object.assign(unrequested, { solicitacao: [null] });
  Object.assign(incomplete.encaminhamento, { auxilio: undefined });
  delete taken.solicitacao;
  taken.encaminhamento.acaoEncaminhamento = EnumAcaoEncaminhamento.ResgateSolicitacao;
  await consultar(`CREATE TRIGGER CHEIO BEFORE INSERT ON SOLICITACOES WHEN NEW.ID = 7004
    BEGIN SELECT RAISE(ABORT, 'database or disk is full'); END`);
  // One import and five retries, with their errors ignored. Taking the notices out at the end
  // shows how many a whole round brings: one for each order, not six.
  const ouvir = async () => {
    await importacao.sincronizarEncaminhamentos().catch(() => undefined);
    for (let run = 0; run < 5; run++)
      await importacao.salvarEncaminhamentosPendentes().catch(() => undefined);
    return notices.splice(0);
  };
  const naoRecebida = (codigo: number, motivo: string) => ({
    titulo: 'Solicitação não recebida',
    mensagem: `O encaminhamento ${codigo} chegou com erro e não aparece na fila. Peça ao ZEL que o envie de novo. ${motivo}`,
  });
  const semPedido = naoRecebida(
    3001,
    'Erro ao importar encaminhamento 3001: Solicitação com código ZT 7001 não encontrado!',
  );

  expect(await ouvir()).toMatchObject([semPedido, naoRecebida(3002, 'Resposta sem o campo "auxilio".')]);
  // Without its confirmation 3001 goes out again. That is a new arrival, so the crew hears of it
  // once more, whereas 3002 stays silent.
  servidor.estado.confirmados.delete('7/3001');
  expect(await ouvir()).toMatchObject([semPedido]);
  await consultar('DROP TRIGGER CHEIO');

  // Where the office takes it back instead, nobody waits for it any longer.
  resgatar(servidor.estado, unrequested);
  expect(await ouvir()).toEqual([]);
  expect(await codigosRetidos()).toEqual([3002, 3004]);
});

test('imports that overlap are one, and an order that the crew has begun stays begun', async () => {
  despacharChamados(3);
  // Three calls at once lead to one request and one notification for the 3 orders, so callers
  // needn't check whether an import is already running.
  await Promise.all([
    importacao.sincronizarEncaminhamentos(),
    importacao.salvarEncaminhamentosPendentes(),
    importacao.sincronizarEncaminhamentos(),
  ]);
  const imports = servidor.estado.pedidos.filter(p => p.caminho.endsWith('ImportarSolicitacoes'));
  expect(imports).toHaveLength(1);
  const notice = {
    titulo: '3 novas importações',
    subtitulo: '3 novos processos.',
    som: 'aviso',
    grupo: '123',
  };
  expect(avisos.notificacoes).toEqual([notice]);

  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 2 WHERE ID = 3001');
  await importacao.salvarEncaminhamentosPendentes();
  await importacao.sincronizarEncaminhamentos();
  expect(await gravados()).toMatchObject([{ id: 3001, etapa: Etapa.Execucao }, {}, {}]);
});

// A rescue and a cancellation are orders of their own with new codes, here 3004 and 3005. Each
// takes back the earlier order and is stored beside it.
test('a rescue and a cancellation take orders back, but not one that the crew has concluded', async () => {
  const notices = ouvirAvisos();
  const [rescued, cancelled, concluded] = despacharChamados(3);
  await importacao.sincronizarEncaminhamentos();
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 2 WHERE ID = 3001');
  const drafts = [3001, 3002, 3003].map(id => rascunhoDe(id, 'km'));
  for (const draft of drafts) await draft.gravar({ km: '18400' });

  resgatar(servidor.estado, rescued);
  cancelar(servidor.estado, cancelled);
  await importacao.sincronizarEncaminhamentos();

  // 3001 was under way and returns to stage Pendente besides becoming Resgatada. Only for this one
  // does the crew get a notice; 3002 hadn't been begun and goes quietly.
  expect(await gravados()).toMatchObject([
    { id: 3001, situacao: Situacao.Resgatada, etapa: Etapa.Pendente },
    { id: 3002, situacao: Situacao.Resgatada },
    { id: 3003, situacao: Situacao.Aceito },
    { id: 3004, situacao: Situacao.Pendente },
    { id: 3005, situacao: Situacao.Pendente },
  ]);
  expect(notices).toMatchObject([
    {
      titulo: 'Aviso de resgate',
      mensagem: `A solicitação ${rescued.solicitacao!.codigoProcessoVisual} que estava em andamento foi resgatada pelo ZEL.`,
    },
  ]);
  // The drafts go with the orders that were taken back. 3003 still belongs to the crew and keeps
  // its draft.
  expect(await Promise.all(drafts.map(draft => draft.ler()))).toEqual([
    undefined,
    undefined,
    { km: '18400' },
  ]);

  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 2 WHERE ID = 3003');
  // The order stays at stage 2, but a service is now recorded for it. That alone is enough for the
  // rescue to be refused.
  await concluir(3003);
  resgatar(servidor.estado, concluded);
  await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow(
    'Não é possivel resgatar uma solicitação concluída.',
  );
  expect((await gravados())[2]).toMatchObject({ situacao: Situacao.Aceito, etapa: Etapa.Execucao });
  expect(notices).toHaveLength(1);

  // So the crew leaves its conclusion when it cancels the service after all.
  await consultar('DELETE FROM SERVICOS_EFETUADOS_EXECUCAO');
  await importacao.salvarEncaminhamentosPendentes();
  expect((await gravados())[2]).toMatchObject({ situacao: Situacao.Resgatada });
});

// Runs the same steps for a rescue and then for a cancellation, each with two orders: one under
// way and one not begun. What was recorded on site holds back only the first.
test('no rescue or cancellation hides what was done on site: the crew hears each reason once, and nothing else waits', async () => {
  const notices = ouvirAvisos();
  const reported = jest.spyOn(relatorio, 'registrarErro');
  const orders = despachar(servidor.estado, Array(4).fill({ origem: Origem.Suspensao }));
  await importacao.sincronizarEncaminhamentos();
  for (const { solicitacao } of orders) {
    await getAplicSuspensaoFornecimentoSolicitacao().gravar(solicitacao!.codigoZtSolicitacao!, {});
  }

  for (const retirar of [resgatar, cancelar]) {
    const [atWork, waiting] = orders.splice(0, 2);
    const { encaminhamento, solicitacao } = atWork;
    const { codigoEncaminhamento: id, codigoZtSolicitacao: request } = encaminhamento;
    // Imports twice, so a notice that came again with the second run would show up. Returns the
    // situation, the error mark and the messages of both runs.
    const importar = async () => {
      for (let run = 0; run < 2; run++) await importacao.sincronizarEncaminhamentos();
      const { situacao, possuiErroSincronismo } = (await getAplicEncaminhamentos().recuperarPorId(id))!;
      return [situacao, possuiErroSincronismo, notices.splice(0).map(({ mensagem }) => mensagem)];
    };
    await consultar(`UPDATE ENCAMINHAMENTOS SET ETAPA = ${Etapa.Execucao} WHERE ID = ${id}`);
    await getAplicManobrasSolicitacaoConclusao().salvar({ codigoZtSolicitacao: request });
    await getAplicBoletimAfericaoResultSolicitacao().gravar(request, {});
    retirar(servidor.estado, atWork);
    // Its cut is an earlier visit's.
    retirar(servidor.estado, waiting);

    const quer = `O ZEL quer resgatar a solicitação ${solicitacao!.codigoProcessoVisual}. `;
    // The reasons come one at a time. The undecided cut is named first, and the meter exchange
    // only after the cut is settled. When both are answered, the order is taken back. Waiting for
    // the crew is no error, so the mark stays false.
    expect(await importar()).toEqual([Situacao.Aceito, false, [expect.stringContaining(`${quer}O corte`)]]);
    await getAplicExecucaoSuspensaoSolicitacao().decidir(request, { isExecucao: false });
    expect(await importar()).toEqual([Situacao.Aceito, false, [expect.stringContaining(`${quer}A troca`)]]);
    await getAplicTrocaMedidor().lancar(request, { medidorTrocado: EnumSimNaoString.nao });
    expect(await importar()).toEqual([Situacao.Resgatada, false, [expect.stringContaining('foi resgatada')]]);
    expect(await codigosRetidos()).toEqual([]);
  }
  expect((await gravados())[2]).toMatchObject({ id: 3003, situacao: Situacao.Resgatada });
  expect(reported).not.toHaveBeenCalled();
});

test('the phone says aloud that the order under way was taken back, and nothing else just before', async () => {
  const [order] = despacharChamados(1);
  await importacao.sincronizarEncaminhamentos();
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 2');
  // Drops the notification of the first import. Of the two that follow, the one about the import
  // has no sound, so the alert for the order that was taken back is the one heard.
  avisos.notificacoes.length = 0;
  resgatar(servidor.estado, order);
  await importacao.sincronizarEncaminhamentos();
  expect(avisos.notificacoes).toEqual([
    { titulo: '1 novas importações', subtitulo: '1 novos processos.', grupo: '123' },
    // Without a group: the next import must not take its place.
    {
      titulo: 'Aviso de resgate',
      subtitulo: expect.stringContaining('que estava em andamento foi resgatada pelo ZEL.'),
      som: 'alerta',
    },
  ]);
});

// The order is held because of an unreadable invoice when its rescue arrives, either in the same
// reply or in the next one. In both cases it must end as Resgatada and not reappear as open on a
// later try.
test.each([
  ['later', false],
  ['by the same reply', true],
])('an order that waits to be stored does not come back after it was taken back %s', async (_, together) => {
  const request = criarSolicitacao(1, { origem: Origem.Outros });
  const despacho = despacharSolicitacao({ ...request, faturas: [{}] });
  const retirar = () => resgatar(servidor.estado, { ...despacho, solicitacao: request });
  if (together) retirar();
  await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow('anoMes');
  if (!together) retirar();
  // When the rescue came with the same reply it is already on the device, so storing the pending
  // orders is enough. Otherwise it still has to be fetched.
  await (together ? importacao.salvarEncaminhamentosPendentes() : importacao.sincronizarEncaminhamentos());
  expect(await codigosRetidos()).toEqual([]);
  expect(await gravados()).toMatchObject([{ id: 3001, situacao: Situacao.Resgatada }, { id: 3002 }]);
});

// The cancellation is refused at first because 3001 has a recorded service, and so it stays held.
// By the time it can be stored, 3001 is concluded and a new order exists for the same request.
test('a cancellation that is stored late leaves alone what was sent for the request since', async () => {
  const [first] = despacharChamados(1);
  await importacao.sincronizarEncaminhamentos();
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 2');
  await concluir(3001);
  cancelar(servidor.estado, first);
  await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow('Não é possivel resgatar');
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 4, SITUACAO = 3 WHERE ID = 3001');
  // Codes don't tell what came first.
  despacharSolicitacao(first.solicitacao!).encaminhamento.codigoEncaminhamento = 12;
  await importacao.sincronizarEncaminhamentos();

  // The cancellation is let go without effect: order 12 stays Pendente and 3001 stays Concluida.
  // Choosing what to cancel by the higher code would go wrong here, as 12 came after 3001.
  await importacao.salvarEncaminhamentosPendentes();

  expect(await codigosRetidos()).toEqual([]);
  expect(await gravados()).toMatchObject([
    { id: 12, situacao: Situacao.Pendente },
    { id: 3001, etapa: Etapa.Concluida },
    { id: 3002 },
  ]);
});

test('an order that was given up, or taken back by the same reply, comes again under its code', async () => {
  const [given, rescued, atWork] = despacharChamados(3);
  // Two runs, so that the three orders are accepted before they are given up, rescued or begun.
  await importacao.sincronizarEncaminhamentos();
  await importacao.sincronizarEncaminhamentos();
  await consultar(`UPDATE ENCAMINHAMENTOS SET SITUACAO = ${Situacao.DesistenciaNaUM} WHERE ID = 3001`);
  await consultar(`UPDATE ENCAMINHAMENTOS SET ETAPA = ${Etapa.Execucao} WHERE ID = 3003`);

  resgatar(servidor.estado, rescued);
  // Marks what is sent again. After the last import, AUXILIO shows whether a stored order was
  // overwritten by its second sending.
  for (const { encaminhamento } of [given, atWork]) encaminhamento.auxilio = 'S';
  reenviar(rescued);
  reenviar(given);
  reenviar(atWork);
  // For one run nothing seems to be held, so the orders are received but not stored and their
  // sequence can be checked. The rescue 3004 has to stay ahead of 3002, or it would take back the
  // order that was sent anew.
  const database = jest.spyOn(getRepDespachosRecebidos(), 'recuperarRetidos').mockResolvedValueOnce([]);
  await importacao.sincronizarEncaminhamentos();
  database.mockRestore();
  expect(await codigosRetidos()).toEqual([3004, 3002, 3001, 3003]);

  await importacao.sincronizarEncaminhamentos();
  expect(await gravados()).toMatchObject([
    { id: 3001, situacao: Situacao.Aceito },
    { id: 3002, situacao: Situacao.Aceito },
    { id: 3003, etapa: Etapa.Execucao },
    { id: 3004 },
  ]);
  // 3001 had been given up and was overwritten by the new sending. 3003 is under way and was left
  // as it was, so its mark is missing.
  expect(await consultar('SELECT ID id FROM ENCAMINHAMENTOS WHERE AUXILIO')).toEqual([{ id: 3001 }]);
});

test.each([
  ['has ended', `ETAPA = ${Etapa.Concluida}, SITUACAO = ${Situacao.Concluida}`],
  ['was reversed', `ETAPA = ${Etapa.Pendente}`],
])('help that is sent again as an order of its own waits until it %s, also offline', async (_, fim) => {
  const notices = ouvirAvisos();
  const [helped] = despachar(servidor.estado, [{ origem: Origem.Suspensao, auxilio: true }]);
  await importacao.sincronizarEncaminhamentos();
  await consultar(`UPDATE ENCAMINHAMENTOS SET ETAPA = ${Etapa.Execucao}`);
  // Joins the order with its request, because neither may change while the crew is at work: a new
  // address must not show up before the help has ended.
  const ordem = () =>
    consultar(`SELECT AUXILIO auxilio, ETAPA etapa, ENDERECO endereco
      FROM ENCAMINHAMENTOS e JOIN SOLICITACOES s ON s.ID = e.IDZTSOLICITACAO WHERE e.ID = 3001`);
  const [antes] = await ordem();

  helped.encaminhamento.auxilio = 'N';
  Object.assign(helped.solicitacao!, { endereco: 'Rua Nova, 10' });
  reenviar(helped);
  despacharChamados(1);
  avisos.notificacoes.length = 0;
  // Meanwhile 3002 is stored and is the only order announced. The one that waits causes neither a
  // notice nor a notification.
  for (let run = 0; run < 2; run++) await importacao.sincronizarEncaminhamentos();
  expect(await ordem()).toEqual([antes]);
  expect(await gravados()).toMatchObject([{ id: 3001 }, { id: 3002 }]);
  expect([notices, avisos.notificacoes]).toMatchObject([[], [{ titulo: '1 novas importações' }]]);

  await consultar(`UPDATE ENCAMINHAMENTOS SET ${fim} WHERE ID = 3001`);
  // The waiting order is already on the device, so it is stored without the network as soon as the
  // help is over. It then replaces the stage and the address and brings one more notification.
  rede.ligada = false;
  await importacao.sincronizarEncaminhamentos();
  expect(await ordem()).toEqual([{ auxilio: 0, etapa: Etapa.Pendente, endereco: 'Rua Nova, 10' }]);
  expect(await codigosRetidos()).toEqual([]);
  expect(avisos.notificacoes).toHaveLength(2);
});

test('an order that was taken back and sent again before the next import arrives, also after a failed one', async () => {
  const [resent, , taken] = despacharChamados(3);
  await importacao.sincronizarEncaminhamentos();
  for (const order of [resent, taken]) resgatar(servidor.estado, order);
  reenviar(resent);

  servidor.falhas.push({ caminho: IMPORTACAO, recusa: 'Tente mais tarde.' });
  await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow('Tente mais tarde.');
  servidor.falhas.length = 0;
  await importacao.sincronizarEncaminhamentos();

  // The second list holds the two rescues, then 3001 because it is new again, then 3002 for its
  // second confirmation. 3003 isn't confirmed again, as it was taken back.
  expect(codigosConfirmados()).toEqual([
    [3001, 3002, 3003],
    [3004, 3005, 3001, 3002],
  ]);
  expect(await gravados()).toMatchObject([
    { id: 3001, situacao: Situacao.Pendente },
    { id: 3002, situacao: Situacao.Aceito },
    { id: 3003, situacao: Situacao.Resgatada },
    { id: 3004 },
    { id: 3005 },
  ]);
  await importacao.sincronizarEncaminhamentos();
  expect(await gravados()).toMatchObject([{ situacao: Situacao.Aceito }, {}, {}, {}, {}]);
});

test.each<[string, Falha]>([
  ['refused', { recusa: 'Tente mais tarde.' }],
  ['never possible', { recusa: '', status: 500, semChave: 'Success' }],
  ['never answered', { corte: true }],
])('an order whose confirmation is %s keeps nothing back, and is the same until then', async (_, falha) => {
  const aosMinutos = acertarRelogio();
  aosMinutos(0);
  despacharChamados(3);
  // The failure hits each request that mentions 3002, whether alone or together with others. The
  // joint confirmation therefore fails, and the codes are then sent one by one to find the one at
  // fault.
  const confirma3002 = ({ corpo }: { corpo: unknown }) => JSON.stringify(corpo).includes('3002');
  servidor.falhas.push({ caminho: CONFIRMACAO, quando: confirma3002, ...falha });
  await importacao.sincronizarEncaminhamentos();
  expect(codigosConfirmados()).toEqual([[3001, 3002, 3003], [3001], [3002], [3003]]);

  // The crew concludes 3002 while the server still counts it as unconfirmed and keeps sending it.
  // This must be taken for the same order: it isn't reopened or announced.
  await consultar(`UPDATE ENCAMINHAMENTOS SET ETAPA = 4, SITUACAO = ${Situacao.Concluida} WHERE ID = 3002`);
  avisos.notificacoes.length = 0;
  await importacao.sincronizarEncaminhamentos();
  const concluded = { id: 3002, etapa: Etapa.Concluida, situacao: Situacao.Concluida };
  const accepted = { situacao: Situacao.Aceito };
  expect(await gravados()).toMatchObject([accepted, concluded, accepted]);
  expect(avisos.notificacoes).toEqual([]);

  despacharChamados(1);
  servidor.falhas.length = 0;
  for (const minutos of [0.9, 1]) {
    aosMinutos(minutos);
    await importacao.sincronizarEncaminhamentos();
  }
  // First comes the second confirmation of 3001 and 3003, from the run before. At 54 seconds only
  // the new 3004 is confirmed; at 60 seconds 3002 is tried again, in a request of its own,
  // followed by 3004 for the second time.
  expect(codigosConfirmados().slice(4)).toEqual([[3001, 3003], [3004], [3002], [3004]]);
  // Now that 3002 was confirmed, a further sending is a real one and opens the concluded order
  // again.
  servidor.estado.confirmados.delete('7/3002');
  await importacao.sincronizarEncaminhamentos();
  const reopened = { id: 3002, etapa: Etapa.Pendente };
  expect(await gravados()).toMatchObject([accepted, reopened, accepted, accepted]);
});

test('an order whose confirmation gets no answer is stored, and is not reopened once it was concluded', async () => {
  despacharChamados(1);
  servidor.falhas.push({ caminho: CONFIRMACAO, corte: true });
  await importacao.sincronizarEncaminhamentos();
  expect([await gravados(), codigosConfirmados()]).toMatchObject([[{ id: 3001 }], [[3001]]]);

  // The crew finishes the order before the server knows that it arrived. The next run has to
  // repeat the confirmation without touching the result.
  await consultar(`UPDATE ENCAMINHAMENTOS SET ETAPA = 4, SITUACAO = ${Situacao.Concluida}`);
  servidor.falhas.length = 0;
  await importacao.sincronizarEncaminhamentos();
  expect(codigosConfirmados().at(-1)).toEqual([3001]);
  expect(await gravados()).toMatchObject([{ etapa: Etapa.Concluida, situacao: Situacao.Concluida }]);
});

test('an order without its codes is left to the back office, and keeps nothing back', async () => {
  const reported = jest.spyOn(relatorio, 'registrarErro');
  const [unnamed, unrelated, odd, { encaminhamento }] = despacharChamados(4);
  const code = encaminhamento.codigoEncaminhamento;
  // Three ways to lack a usable code: missing, null, and a text that is no number. Such orders
  // can't be confirmed, so the server sends them with both runs, yet each is reported once: 3
  // reports, not 6.
  Object.assign(unnamed.encaminhamento, { codigoEncaminhamento: undefined });
  Object.assign(unrelated.encaminhamento, { codigoZtSolicitacao: null });
  Object.assign(odd.encaminhamento, { codigoEncaminhamento: '3003-A' });
  for (let run = 0; run < 2; run++) await importacao.sincronizarEncaminhamentos();
  expect(await gravados()).toMatchObject([{ id: code, erro: 0 }]);
  expect(codigosConfirmados()).toEqual([[code], [code]]);
  expect(reported).toHaveBeenCalledTimes(3);
});

test.each<[string, Falha, string]>([
  ['refuses', { recusa: 'Erro interno do servidor.', status: 500 }, 'Erro interno do servidor.'],
  [
    'takes too long for',
    { recusa: '', status: 504, semChave: 'Success' },
    'O servidor respondeu com o erro 504.',
  ],
  ['breaks off', { corte: true }, 'Endereço não encontrado'],
])('what the crew has done arrives though the server %s the orders', async (_, falha, mensagem) => {
  semEsperas();
  await getAplicComunicacaoApi().adicionarNovo(1, EnumOperacaoEnvio.InclusaoManobras, 5);
  getEstado().dispatch(concluirSincronizacao(false));
  servidor.falhas.push({ caminho: IMPORTACAO, ...falha });
  // The import's failure reaches the caller only after the reports have gone out. That is why the
  // server's queue already holds process 5 when the promise rejects.
  await expect(getAplicEncaminhamentos().sincronizar()).rejects.toThrow(mensagem);
  expect([...servidor.estado.fila.values()]).toMatchObject([{ processo: 5 }]);
});

test('what the crew has done during an outage arrives as soon as the server is back', async () => {
  semEsperas();
  await getAplicComunicacaoApi().adicionarNovo(1, EnumOperacaoEnvio.InclusaoManobras, 5);
  const sincronizar = () =>
    getAplicEncaminhamentos().sincronizar({ automatico: true, aoReceber: () => undefined });
  // The import is cut off, and the second failure names no path, so the reports don't get through
  // either. Two failed rounds must not make the third one wait.
  servidor.falhas.push({ caminho: IMPORTACAO, corte: true }, { recusa: '', status: 502 });
  for (let vez = 0; vez < 2; vez++) await expect(sincronizar()).rejects.toThrow('Endereço não encontrado');
  servidor.falhas.length = 0;
  await sincronizar();
  expect([...servidor.estado.fila.values()]).toMatchObject([{ processo: 5 }]);
});

test.each([null, {}, { encaminhamentos: null }])('a reply without orders brings none: %j', async content => {
  const data = { success: true, content } as never;
  // The real function is kept before the spy replaces it. Calling http.enviarPedido inside the
  // mock would call the mock itself without end.
  const { enviarPedido } = http;
  jest
    .spyOn(http, 'enviarPedido')
    .mockImplementation(async pedido =>
      pedido.url?.includes(IMPORTACAO) ? ({ data } as never) : enviarPedido(pedido),
    );
  await importacao.sincronizarEncaminhamentos();
  expect(await gravados()).toEqual([]);
});

test('nothing is fetched before a unit has been chosen', async () => {
  despacharChamados(1);
  await AuthHelper.setUm(0);
  await importacao.sincronizarEncaminhamentos();
  expect(servidor.estado.pedidos.filter(p => p.caminho.includes('Solicitacoes'))).toEqual([]);
  expect(getEstado().getState().sincronismo.isSync).toBe(false);
});

// In the recorded alerts 'toca' is one call and the number after it is the interval in minutes at
// which it repeats; without a number it isn't repeated. The settings of the row are spread last,
// so they win over the defaults.
test.each([
  ['once', { frequenciaSom: EnumFrequenciaSom.ApenasUmaVez }, ['toca']],
  ['every minute', { frequenciaSom: EnumFrequenciaSom.CadaUmMinuto }, ['toca', 1]],
  ['every fifteen minutes', { frequenciaSom: EnumFrequenciaSom.CadaQuinzeMinutos }, ['toca', 15]],
  ['for emergencies only', { emitirSomEmergencial: true }, ['toca', 1]],
])('the crew is called %s', async (_, configs, alerts) => {
  await getAplicUsuarios().salvar({ id: 1, nome: 'Joana', usuario: 'joana', senha: '', logado: true });
  await getAplicUsuarioConfigs().salvar({ id: 1, emitirSom: true, emitirSomEmergencial: false, ...configs });
  const [, emergencia] = despacharChamados(2);
  Object.assign(emergencia.solicitacao!, { emergencial: true });
  await importacao.sincronizarEncaminhamentos();
  expect(avisos.alertas).toEqual(alerts);
  // An app may sound once a second.
  expect(avisos.notificacoes).toMatchObject([{ som: undefined }]);
});

test('what can not be stored calls only once, and a rescue ends the call when nothing is left to open', async () => {
  await getAplicUsuarios().salvar({ id: 1, nome: 'Joana', usuario: 'joana', senha: '', logado: true });
  const configs = { emitirSomEmergencial: false, frequenciaSom: EnumFrequenciaSom.CadaUmMinuto };
  await getAplicUsuarioConfigs().salvar({ id: 1, emitirSom: true, ...configs });
  const [despacho] = despacharChamados(1);
  Object.assign(despacho.solicitacao!, { faturas: [{}] });
  // Lets work that the import doesn't wait for finish before the alerts are read, then empties
  // them for the next step.
  const ouvidos = async () => {
    await new Promise(setImmediate);
    return avisos.alertas.splice(0);
  };
  await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow('anoMes');
  expect(await ouvidos()).toEqual(['toca', 1]);
  await expect(importacao.salvarEncaminhamentosPendentes()).rejects.toThrow('anoMes');
  expect(await ouvidos()).toEqual([]);
  expect(avisos.notificacoes).toHaveLength(1);

  // The rescue ends the repeating call, since the order it was for can't be opened any more. It
  // calls once itself, so 'toca' has no interval after it.
  resgatar(servidor.estado, { ...despacho, solicitacao: undefined });
  await importacao.sincronizarEncaminhamentos();
  expect(await ouvidos()).toEqual(['cancelado', 'toca']);
});

test.each([
  ['calls whoever has signed in by then', true, ['cancelado', 'toca', 1]],
  ['calls nobody any more', false, ['cancelado', 'toca', 1, 'cancelado']],
])('an order that is being stored while the crew signs out %s', async (_, entrou, alerts) => {
  await getAplicUsuarios().salvar({ id: 1, nome: 'Joana', usuario: 'joana', senha: '', logado: true });
  await getAplicUsuarioConfigs().salvar({ id: 1, emitirSom: true, emitirSomEmergencial: false });
  despacharChamados(1);
  let saida = Promise.resolve();
  // Signs the crew out in the middle of storing, then sets whether somebody is signed in again.
  // The order still calls in both cases, but the call is cancelled at once when nobody is there to
  // answer it.
  jest.spyOn(getAplicLogSituacaoEncaminhamento(), 'registrarAceites').mockImplementationOnce(async () => {
    saida = getAplicUsuarios().fazerLogoff();
    await new Promise(setImmediate);
    getEstado().dispatch(autenticacaoCarregada(entrou, true));
  });
  await importacao.sincronizarEncaminhamentos();
  await saida;
  await new Promise(setImmediate);
  expect(avisos.alertas).toEqual(alerts);
});

test('nothing is confirmed that the device has no room for', async () => {
  despacharChamados(1);
  // An order must be held on the device before it is confirmed. Otherwise the server would stop
  // sending an order that the device has lost.
  const write = jest.spyOn(getRepDespachosRecebidos(), 'reter').mockRejectedValue(new Error('disk full'));
  await expect(importacao.sincronizarEncaminhamentos()).rejects.toThrow('disk full');
  write.mockRestore();
  expect(codigosConfirmados()).toEqual([]);
});

test('the wizard finds the scheduled operations that are left', async () => {
  const id = 7001;
  despacharSolicitacao(solicitacaoCompleta());
  await importacao.sincronizarEncaminhamentos();

  const manobras = getAplicManobraSolicitacao();
  // Takes the codes that are already done and returns those left for the request: with 1 done,
  // only 2 remains.
  const pendentes = async (done: number[]) =>
    (await manobras.recuperarManobrasPendentes(done, id)).map(m => m.codigoManobra);
  expect(await pendentes([])).toEqual([1, 2]);
  expect(await pendentes([1])).toEqual([2]);
});
