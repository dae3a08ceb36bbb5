/*
 * Checks what the crew sees and does with its orders: queue, history, acceptance, distances,
 * giving up and status updates. Rows are written with plain SQL and read back through the
 * application object, so a test can change an order behind the back of an object that was read
 * earlier. The database is emptied before each test and filled with a few services and
 * neighbourhoods. Order ids are small numbers from which the keys of their requests and processes
 * are computed, which makes the expected lists readable.
 */
import { addDays, subDays } from 'date-fns';

import { statusValidade } from '@/domain/solicitacao';
import {
  EnumAcaoEncaminhamento as Acao,
  EnumEtapaEncaminhamento as Etapa,
  EnumEventSubscriber,
  EnumOrderBy,
  EnumSituacaoEncaminhamento as Situacao,
  EnumSituacaoPeriodoExecucao,
  EnumSolicitacoesOrigem,
} from '@/enums';
import { rascunhoDe } from '@/estado/rascunhos';
import { rede } from '@/platform/rede.node';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';

import { getAplicEncaminhamentos } from './encaminhamentos';
import { getAplicLogSituacaoEncaminhamento } from './logSituacaoEncaminhamento';
import { getRepEncaminhamentos } from './repEncaminhamentos';

type Linha = Record<string, unknown>;

const encaminhamentos = getAplicEncaminhamentos();
const { ASC, DESC } = EnumOrderBy;
const SERVICO_DE_QUEDA = 21;
const SERVICO_DESCONHECIDO = 99;

/**
 * The key list turns into comma-separated column names, and the values are bound: { ID: 20, ATIVO:
 * 1 } becomes (ID,ATIVO) VALUES (?,?). Table and column names go into the SQL as they are.
 */
const inserir = (tabela: string, linha: Linha) =>
  consultar(
    `INSERT INTO ${tabela} (${Object.keys(linha)}) VALUES (${Object.keys(linha).map(() => '?')})`,
    Object.values(linha),
  );

/**
 * The date lies far back, so an order that sets none of its own ranks behind those dated today or
 * yesterday.
 */
const RECEBIDO = { SITUACAO: Situacao.Aceito, DATA_ULTIMA_MODIFICACAO: '2020-01-02 03:04:05.678' };

/** An accepted order for a request of its own, whose key is ten times the order's. */
async function acrescentar(id: number, ordem: Linha = {}, solicitacao: Linha = {}) {
  // For id 10 the request is 100, the process 1026 and the place in the agenda 10. The searches
  // below depend on these numbers.
  const ID = id * 10;
  const lugar = { IDREGIAO: 1, IDBAIRRO: 5, IDSERVICO: 20 };
  await inserir('SOLICITACOES', {
    ID,
    IDPROCESSO: id * 100 + 26,
    IDSEQUENCIAL_AGENDA: id,
    ...lugar,
    ...solicitacao,
  });
  // The caller's fields are spread last here, as in the request above, so they win over the
  // defaults.
  await inserir('ENCAMINHAMENTOS', { ...RECEBIDO, ID: id, IDZTSOLICITACAO: ID, ...ordem });
}

/**
 * Gives the request of this order a position. The equipment row has the request's own key, id
 * times ten, and the columns that don't matter here are filled with 0.
 */
const situar = (id: number, LATITUDE: number, LONGITUDE: number) => {
  const obrigatorias =
    'IDREGIAO_TRANSFORMADOR IDREGIAO_SECCIONADOR IDTRANSFORMADOR IDSECCIONADOR IDTIPO_SECCIONADOR';
  const outras = 'IDALIMENTADOR IDBARRAMENTO IDSUBESTACAO FASE_QUEDA TENSAO_NOMINAL_PDF';
  const zeros = Object.fromEntries(`${obrigatorias} ${outras}`.split(' ').map(coluna => [coluna, 0]));
  return inserir('SOLICITACOES_EQUIPAMENTOS', { ID: id * 10, LATITUDE, LONGITUDE, ...zeros });
};

/** As the database keeps a moment. */
const noBanco = (momento: Date) => momento.toISOString().replace('T', ' ').replace('Z', '');

const ids = (lista: { id: number }[]) => lista.map(({ id }) => id);
/**
 * Sorted by id, so that results can be compared by position with the orders as they were added.
 */
const gravados = (colunas: string) => consultar(`SELECT ${colunas} FROM ENCAMINHAMENTOS ORDER BY ID`);

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  // The test of the distances switches the network off; this restores it for whichever test runs
  // next.
  rede.ligada = true;
  await inserir('SERVICOS_SOLICITADOS', { ID: 20, NOME: 'Ligação', ATIVO: 1 });
  await inserir('SERVICOS_SOLICITADOS', {
    ID: SERVICO_DE_QUEDA,
    NOME: 'Falta de energia',
    ATIVO: 1,
    INTERRUPCAO: 1,
  });
  // Two neighbourhoods share the key 5 and differ in their region, so a lookup by the key alone
  // could find the wrong one.
  await inserir('BAIRROS', { ID: 5, IDREGIAO: 1, NOME: 'Centro' });
  await inserir('BAIRROS', { ID: 5, IDREGIAO: 2, NOME: 'Centro da outra cidade' });
});

describe('a day of the crew', () => {
  const today = noBanco(new Date());
  const yesterday = noBanco(subDays(new Date(), 1));
  const concluded = { ETAPA: Etapa.Concluida, SITUACAO: Situacao.Concluida };

  // Runs after the outer beforeEach, so the database is already empty. Orders 1 to 4 are still to
  // be done; the others are out for different reasons: a cancellation, a rescue, one under way,
  // three concluded or cancelled, one given up.
  beforeEach(async () => {
    await acrescentar(1, { SITUACAO: Situacao.Pendente });
    // No neighbourhood 404 exists, and below order 4 names a service without a row. Both must
    // still be listed, which a lookup that demands a match would prevent.
    await acrescentar(2, {}, { EMERGENCIAL: 1, IDBAIRRO: 404 });
    await acrescentar(3, {}, { IDSERVICO: SERVICO_DE_QUEDA, DESCRICAO: 'Poste 2' });
    await acrescentar(4, {}, { EMERGENCIAL: 1, IDSERVICO: SERVICO_DESCONHECIDO });
    await acrescentar(5, { ACAO_ENCAMINHAMENTO: Acao.CancelamentoDeSolicitacao }, { EMERGENCIAL: 1 });
    await acrescentar(6, { ACAO_ENCAMINHAMENTO: Acao.ResgateSolicitacao, IDENCAMINHAMENTO_RESGATE: 1 });
    await acrescentar(7, { ETAPA: Etapa.Execucao, DATA_ULTIMA_MODIFICACAO: today }, { IDBAIRRO: 404 });
    await acrescentar(8, { ...concluded, DATA_ULTIMA_MODIFICACAO: today });
    await acrescentar(9, { ...concluded, SITUACAO: Situacao.Cancelada, DATA_ULTIMA_MODIFICACAO: today });
    await acrescentar(10, { ...concluded, DATA_ULTIMA_MODIFICACAO: yesterday });
    await acrescentar(11, { SITUACAO: Situacao.DesistenciaNaUM });
  });

  test('counters, lists and searches agree on what is still to be done', async () => {
    expect(await encaminhamentos.recuperarQuantidadePendentes()).toBe(4);
    expect(ids(await encaminhamentos.recuperarEncaminhamentosPendentesHome({}, {}))).toEqual([1, 2, 3, 4]);
    expect(ids(await encaminhamentos.recuperarEncaminhamentosPendentes())).toEqual([1, 2, 3, 4]);

    // Orders 2 and 4. Order 5 is marked as an emergency too, but it is a cancellation and no work
    // to be done.
    expect(await encaminhamentos.recuperarQuantidadePendentesEmergenciais()).toBe(2);

    expect((await encaminhamentos.recuperarEmAndamento())?.id).toBe(7);
    expect((await encaminhamentos.recuperarEmAndamentoHome())?.id).toBe(7);

    // Orders 8 and 9: a cancelled one counts as well, while 10 was concluded yesterday.
    expect(await encaminhamentos.recuperarQuantidadeConcluidasDia()).toBe(2);
    const { dados } = await encaminhamentos.recuperarSearchFieldConcluidas(undefined, '');
    // Orders 8 and 9 have the same date, so the higher id goes first.
    expect(ids(dados)).toEqual([9, 8, 10]);
    // Whatever was concluded since stands before the last row shown.
    await acrescentar(12, { ...concluded, DATA_ULTIMA_MODIFICACAO: today });
    // Continues after order 9, the first row shown. Order 12 is newer than that row and so must
    // not turn up on this page.
    expect(ids((await encaminhamentos.recuperarSearchFieldConcluidas(dados[0], '')).dados)).toEqual([8, 10]);
  });

  test('a search finds a concluded order by its process, and by nothing that the office left empty', async () => {
    const achar = async (texto: string) =>
      ids((await encaminhamentos.recuperarSearchFieldConcluidas(undefined, texto)).dados);
    // Process 1026 belongs to order 10, since 10 * 100 + 26 = 1026.
    expect(await achar('1026')).toEqual([10]);
    // The text is the beginning of VAZIO, which stands for a missing address in a later test. Such
    // a filler must not count as a match.
    expect(await achar('vaz')).toEqual([]);
    expect(await encaminhamentos.recuperarHistoricoSolicitacoes('vaz', 10)).toEqual([]);
  });

  test('the history pages through all but the pending orders, newest first, while others arrive', async () => {
    // Both added orders belong to request 80, the one that order 8 already has.
    const request = { ...RECEBIDO, IDZTSOLICITACAO: 80 };
    await inserir('ENCAMINHAMENTOS', { ...request, ID: 12, SITUACAO: Situacao.Resgatada });
    await inserir('ENCAMINHAMENTOS', { ...request, ID: 13, SITUACAO: Situacao.DesistenciaNaUM });
    // The row that took order 12 back is none of the crew's orders.
    const rescue = { ...request, SITUACAO: Situacao.Resgatada, ACAO_ENCAMINHAMENTO: Acao.ResgateSolicitacao };
    await inserir('ENCAMINHAMENTOS', { ...rescue, ID: 14 });
    // Nine remain of fourteen: 1 is pending, 5, 6 and 14 are no orders for work, and 13 is folded
    // into 8, the newer order of the same request.
    expect(await encaminhamentos.recuperarQuantidadeHistoricoSolicitacoes()).toBe(9);

    const listed = await encaminhamentos.recuperarHistoricoSolicitacoes('', 4);
    // New orders dated today land at the top of the history. Pages counted by offset would shift
    // and repeat rows, whereas these continue from the last row shown: first 9, 8, 7, 10, then 12,
    // 11, 4, 3, then 2, and at last an empty page.
    for (const arriving of [20, 21, 22]) {
      await acrescentar(arriving, { DATA_ULTIMA_MODIFICACAO: today });
      listed.push(...(await encaminhamentos.recuperarHistoricoSolicitacoes('', 4, listed.at(-1))));
    }
    // Request 80 shows once for its rescue and once for the rest.
    expect(ids(listed)).toEqual([9, 8, 7, 10, 12, 11, 4, 3, 2]);
    expect(ids(await encaminhamentos.recuperarHistoricoSolicitacoes('Poste', 10))).toEqual([3]);
  });
});

test('a card of the queue knows its colour, its deadline and the neighbourhood of its own region', async () => {
  // The deadline passed yesterday while the validity runs nine days more. For a suspension the
  // expected status is still Normal, so the passed deadline must not decide it.
  const DATA_LIMITE = noBanco(subDays(new Date(), 1));
  const VALIDADE_SOLICITACAO = noBanco(addDays(new Date(), 9));
  const suspension = {
    ORIGEM: EnumSolicitacoesOrigem.Suspensao,
    DATA_SOLICITACAO: noBanco(new Date()),
    DATA_LIMITE,
    VALIDADE_SOLICITACAO,
  };
  // The neighbourhood stays at the default 5, so region 2 alone leads to the other city's name.
  await acrescentar(1, {}, { ...suspension, EMERGENCIAL: 1, IDREGIAO: 2 });
  const [{ solicitacao }] = await encaminhamentos.recuperarEncaminhamentosPendentesHome({}, {});
  expect(solicitacao).toMatchObject({ emergencial: true, bairro: { nome: 'Centro da outra cidade' } });
  expect(statusValidade(solicitacao)).toBe(EnumSituacaoPeriodoExecucao.Normal);
});

test('the queue sorts as the crew chose, then emergencies and outages first, and keeps what the filter names', async () => {
  // Orders 2, 3 and 4 have equal priority and distance, which leaves the outage and the emergency
  // to decide among them.
  await acrescentar(1, { DISTANCIA: 3 }, { PRIORIDADE: 1 });
  await acrescentar(2, { DISTANCIA: 9 }, { PRIORIDADE: 1 });
  await acrescentar(3, { DISTANCIA: 9 }, { PRIORIDADE: 1, QUEDA_ENERGIA: 1 });
  await acrescentar(4, { DISTANCIA: 9 }, { PRIORIDADE: 1, EMERGENCIAL: 1 });
  await acrescentar(5, { DISTANCIA: 1 }, { PRIORIDADE: 2, IDSERVICO: SERVICO_DE_QUEDA });
  const lerFila = async (filter: object, order: Record<string, EnumOrderBy>) =>
    ids(await encaminhamentos.recuperarEncaminhamentosPendentesHome(filter, order));

  // Distances come after everything else that was chosen.
  expect(await lerFila({}, { distancia: DESC, prioridade: DESC })).toEqual([5, 4, 3, 2, 1]);
  expect(await lerFila({}, { codigoSequencialAgenda: DESC })).toEqual([5, 4, 3, 2, 1]);
  // An empty process and an empty list of services filter nothing, and a sort key that isn't known
  // is ignored. What is left is the order of the agenda.
  expect(await lerFila({ processo: '', servicos: [] }, { 'id; DROP TABLE BAIRROS': ASC })).toEqual([
    1, 2, 3, 4, 5,
  ]);
  expect(await lerFila({ processo: '226' }, {})).toEqual([2]);
  // Order 3 is marked as an outage but has the ordinary service, so the filter by service leaves
  // it out.
  expect(await lerFila({ servicos: [{ id: SERVICO_DE_QUEDA }] }, {})).toEqual([5]);

  // Of an order of which nobody knows where it is only an emergency or an outage may be the next one.
  await acrescentar(6, {}, {});
  await acrescentar(7, {}, { QUEDA_ENERGIA: 1 });
  await acrescentar(8, {}, { EMERGENCIAL: 1 });
  // Orders 8 and 7 lead without a distance as emergency and outage, then come the distances 1, 3
  // and 9, and order 6 ends the list. With DESC below just the known distances turn round.
  expect(await lerFila({}, { distancia: ASC })).toEqual([8, 7, 5, 1, 4, 3, 2, 6]);
  expect(await lerFila({}, { distancia: DESC })).toEqual([8, 7, 4, 3, 2, 1, 5, 6]);
});

test('the queue sorts texts whatever their case and accents, and equal orders keep their places', async () => {
  const bairros = ['Zona Norte', 'ÁGUA VERDE', 'Água Verde', 'Batel', 'água verde'];
  // The second one has none.
  const enderecos = ['Rua Sete', 'VAZIO', 'Travessa B', 'avenida Um', 'Viela Dois'];
  for (const [i, NOME] of bairros.entries()) {
    await inserir('BAIRROS', { ID: 10 + i, IDREGIAO: 1, NOME });
    // The same place in the agenda for all five, so that it can't settle a tie and hide an
    // unstable sort.
    await acrescentar(i + 1, {}, { IDBAIRRO: 10 + i, IDSEQUENCIAL_AGENDA: 0, ENDERECO: enderecos[i] });
  }
  const lerFila = async (order: Record<string, EnumOrderBy>) =>
    ids(await encaminhamentos.recuperarEncaminhamentosPendentesHome({}, order));
  // A different status for one of three equally named neighbourhoods shows whether the status
  // disturbs the ties.
  await consultar(`UPDATE ENCAMINHAMENTOS SET SITUACAO = ${Situacao.Pendente} WHERE ID = 3`);
  // Orders 2, 3 and 5 have the same name but for case and accents, and stay in the order of their
  // ids. Turning the direction below moves the group but not the places within it.
  expect(await lerFila({ bairro: ASC })).toEqual([2, 3, 5, 4, 1]);
  expect(await lerFila({ bairro: DESC })).toEqual([1, 4, 2, 3, 5]);
  // The missing address goes first, and the lower-case avenida stands before Rua, where a
  // comparison by character codes would put it last.
  expect(await lerFila({ endereco: ASC })).toEqual([2, 4, 1, 3, 5]);
  expect(await lerFila({})).toEqual([1, 2, 3, 4, 5]);
});

test('a late acceptance leaves what the crew gave up or concluded meanwhile', async () => {
  const ouvir = jest.fn(async () => undefined);
  const listener = encaminhamentos.adicionarAcaoListener({
    action: ouvir,
    on: EnumEventSubscriber.ALL,
  });
  await acrescentar(1, { SITUACAO: Situacao.Pendente });
  await acrescentar(2, { SITUACAO: Situacao.DesistenciaNaUM });
  await acrescentar(3, { SITUACAO: Situacao.Concluida, ETAPA: Etapa.Concluida });
  await acrescentar(4, { SITUACAO: Situacao.Pendente, ACAO_ENCAMINHAMENTO: Acao.CancelamentoDeSolicitacao });
  await acrescentar(5, { SITUACAO: Situacao.Pendente });
  // Order 5 isn't in the list and must stay pending. Order 4 is, but as a cancellation it ends as
  // Resgatada instead of Aceito.
  await getRepEncaminhamentos().aceitarEncaminhamentos([1, 2, 3, 4]);
  const { Aceito, DesistenciaNaUM, Concluida, Resgatada, Pendente } = Situacao;
  expect((await gravados('SITUACAO')).map(({ SITUACAO }) => SITUACAO)).toEqual([
    Aceito,
    DesistenciaNaUM,
    Concluida,
    Resgatada,
    Pendente,
  ]);
  // The acceptance went through the repository, and the listener registered on the application
  // object must hear of it all the same.
  expect(ouvir).toHaveBeenCalled();
  encaminhamentos.removerAcaoListener(listener);
});

test('a distance changes nothing else of an order that has moved on', async () => {
  await acrescentar(1);
  await situar(1, -28.68, -49.37);
  const crew = { latitude: -28.67, longitude: -49.365 };
  // Read before the stage changes, so this object still says that the order waits. Saving it whole
  // would undo the update on the next line.
  const [shown] = await encaminhamentos.recuperarEncaminhamentosPendentesHome({}, {});
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = ?', [Etapa.Execucao]);

  const distancia = async () => (await encaminhamentos.calcularDistancias([shown], crew)).get(1);
  expect(await distancia()).toBe('1.21 km');
  // The stage survives, and the distance is kept with three decimals though two are shown.
  expect(await gravados('ETAPA, DISTANCIA')).toEqual([{ ETAPA: Etapa.Execucao, DISTANCIA: 1.211 }]);

  // Even with a distance already stored, the answer without a network is that none is available.
  rede.ligada = false;
  expect(await distancia()).toBe('Não disponível');
});

describe('giving up', () => {
  const enfileiradas = () =>
    consultar<{ DADOS: string }>('SELECT IDOBJETO, OPERACAO, PROCESSO, DADOS FROM LOG_COMUNICACAO_ENVIO_API');

  // The reason 8 exists in every case that calls this; whether the parameters refer to it is up to
  // the row.
  const parametrizar = async (row: Linha) => {
    await inserir('MOTIVOS_DESISTENCIA', { ID: 8, DESCRICAO: 'Fim do turno' });
    await inserir('PARAMETROS_FORMACAO_EQUIPES', { ID: 1, ...row });
  };

  test('an order that waits: the server is told, the log and the queue know', async () => {
    await acrescentar(1);
    await encaminhamentos.desistirEncaminhamento(await encaminhamentos.recuperarPorId(1), 8, 'Chuva');

    const payload =
      '{"CodigoEncaminhamento":1,"MotivoDesistencia":"Chuva","CodigoMotivoDesistencia":8,"Acao":3}';
    expect(await enfileiradas()).toEqual([{ IDOBJETO: 1, OPERACAO: 1, PROCESSO: 0, DADOS: payload }]);
    // Giving up changes the situation and leaves the stage at waiting.
    expect(await gravados('SITUACAO, ETAPA')).toEqual([
      { SITUACAO: Situacao.DesistenciaNaUM, ETAPA: Etapa.Pendente },
    ]);
    expect(await getAplicLogSituacaoEncaminhamento().recuperar()).toMatchObject([
      { situacaoAnterior: Situacao.Aceito, situacaoPosterior: Situacao.DesistenciaNaUM, observacao: 'Chuva' },
    ]);
  });

  test.each([
    [
      'under way',
      { ETAPA: Etapa.Execucao },
      'O Encaminhamento 1 deve estar pendente para efetuar a desistência!',
    ],
    ['taken back', { SITUACAO: Situacao.Resgatada }, 'A solicitação não está mais com a equipe: resgatada.'],
  ])('an order %s since its screen was opened is refused', async (_, now, message) => {
    await acrescentar(1);
    // The object keeps the state it had when the screen was opened. The refusal therefore has to
    // come from the row as it is now, and nothing may be queued.
    const shown = await encaminhamentos.recuperarPorId(1);
    for (const [column, value] of Object.entries(now)) {
      await consultar(`UPDATE ENCAMINHAMENTOS SET ${column} = ${value}`);
    }
    await expect(encaminhamentos.desistirEncaminhamento(shown, 8, '')).rejects.toThrow(message);
    expect(await enfileiradas()).toEqual([]);
  });

  test('the end of the shift gives up all that wait, or none', async () => {
    await parametrizar({ DESISTIR_SERVICOS_ENCERRA_FORMACAO: 1, IDMOTIVO_DESISTENCIA_ENCERRAMENTO: 8 });
    await acrescentar(1);
    await acrescentar(2, { SITUACAO: Situacao.Pendente });
    await acrescentar(3, { SITUACAO: Situacao.Concluida, ETAPA: Etapa.Concluida });
    await acrescentar(4, { SITUACAO: Situacao.Resgatada });
    await acrescentar(5);
    // One draft belongs to an order that will be given up, the other to a concluded order that
    // must keep it.
    const drafts = [1, 3].map(id => rascunhoDe(id, 'km'));
    for (const draft of drafts) await draft.gravar({ km: '18400' });
    const typed = () => Promise.all(drafts.map(draft => draft.ler()));
    // Order 5 is the last of the three that wait, so the failure strikes with work on the others
    // possibly done. FAIL itself takes back nothing that came before, so the rollback has to come
    // from the code under test.
    await consultar(`CREATE TEMP TRIGGER CHEIO BEFORE UPDATE ON ENCAMINHAMENTOS WHEN NEW.ID = 5
      BEGIN SELECT RAISE(FAIL, 'disco cheio'); END`);
    await expect(encaminhamentos.desistirEncerrarFormacaoEquipe('EQUIPE 01')).rejects.toThrow('disco cheio');
    await consultar('DROP TRIGGER CHEIO');
    // After the failure neither queue nor log has a trace, the three orders still wait and both
    // drafts are intact.
    expect([await enfileiradas(), await getAplicLogSituacaoEncaminhamento().recuperar()]).toEqual([[], []]);
    expect(await encaminhamentos.recuperarQuantidadePendentes()).toBe(3);
    expect(await typed()).toEqual([{ km: '18400' }, { km: '18400' }]);

    await encaminhamentos.desistirEncerrarFormacaoEquipe('EQUIPE 01');
    expect(await encaminhamentos.recuperarQuantidadePendentes()).toBe(0);
    // The draft goes with the order given up; that of the concluded order 3 stays.
    expect(await typed()).toEqual([undefined, { km: '18400' }]);
    const reason = 'Desistência pelo motivo Fim do turno no encerramento da formação da equipe EQUIPE 01.';
    expect((await enfileiradas()).map(({ DADOS }) => JSON.parse(DADOS))).toEqual(
      [1, 2, 5].map(id => expect.objectContaining({ CodigoEncaminhamento: id, MotivoDesistencia: reason })),
    );
  });

  test.each([
    ['the parameter is off', { DESISTIR_SERVICOS_ENCERRA_FORMACAO: 0 }, {}, 'está desabilitado no ZEL.'],
    [
      'an order is under way',
      { DESISTIR_SERVICOS_ENCERRA_FORMACAO: 1 },
      { ETAPA: Etapa.Retorno },
      'existe um processo ainda não finalizado.',
    ],
    [
      'no reason is set',
      { DESISTIR_SERVICOS_ENCERRA_FORMACAO: 1 },
      {},
      'motivo de desistência não foi informado',
    ],
  ])('the end of the shift gives up nothing when %s', async (_, row, order, message) => {
    // None of the rows names a reason, yet the first two cases fail with another message. This
    // fixes the sequence of the checks: the parameter, then an order under way, then the reason.
    await parametrizar(row);
    await acrescentar(1, order);
    await expect(encaminhamentos.desistirEncerrarFormacaoEquipe('EQUIPE 01')).rejects.toThrow(message);
    expect(await enfileiradas()).toEqual([]);
  });
});

test.each([
  ['accepted, in execution', Etapa.Execucao, [Situacao.Pendente, Situacao.Aceito], 5],
  ['accepted, on the way back', Etapa.Retorno, [Situacao.Pendente, Situacao.Aceito], 9],
  ['accepted, waiting', Etapa.Pendente, [Situacao.Pendente, Situacao.Aceito], 1],
  ['taken back', Etapa.Execucao, [Situacao.Aceito, Situacao.Pendente], 7],
  ['refused', Etapa.Pendente, [Situacao.Pendente, Situacao.Recusado], undefined],
  ['without any log', Etapa.Retorno, undefined, 9],
])('status update of an order %s', async (_, ETAPA, change, Acao) => {
  const log = getAplicLogSituacaoEncaminhamento();
  await acrescentar(1, { ETAPA });
  // The last case writes no log and expects the same action as the way back, so the stage has to
  // be enough there.
  if (change) {
    const [situacao, later] = change;
    await log.novoLogSituacaoEncaminhamento({ id: 1, situacao }, later, 0, '');
    // Begins where the first log ended, so the order has a history of two steps and not just the
    // change under test.
    await log.novoLogSituacaoEncaminhamento({ id: 1, situacao: later }, Situacao.Concluida);
  }
  // The round trip through JSON drops keys that are undefined, as sending would. toStrictEqual
  // then demands that a refused order has no Acao key at all.
  expect(JSON.parse(JSON.stringify(await log.atualizarSituacaoEncaminhamento(1)))).toStrictEqual({
    CodigoEncaminhamento: 1,
    MotivoDesistencia: '',
    CodigoMotivoDesistencia: 0,
    ...(Acao && { Acao }),
  });
});
