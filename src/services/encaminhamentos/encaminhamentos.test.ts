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
import { rede } from '@/platform/rede.node';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';

import { getAplicEncaminhamentos } from './encaminhamentos';
import { getAplicLogSituacaoEncaminhamento } from './logSituacaoEncaminhamento';
import { getRepEncaminhamentos } from './repEncaminhamentos';

type Row = Record<string, unknown>;

const orders = getAplicEncaminhamentos();
const { ASC, DESC } = EnumOrderBy;
const OUTAGE_SERVICE = 21;
const UNKNOWN_SERVICE = 99;

const insert = (table: string, row: Row) =>
  consultar(
    `INSERT INTO ${table} (${Object.keys(row)}) VALUES (${Object.keys(row).map(() => '?')})`,
    Object.values(row),
  );

const RECEIVED = { SITUACAO: Situacao.Aceito, DATA_ULTIMA_MODIFICACAO: '2020-01-02 03:04:05.678' };

/** An accepted order for a request of its own, whose key is ten times the order's. */
async function add(id: number, order: Row = {}, request: Row = {}) {
  const ID = id * 10;
  const place = { IDREGIAO: 1, IDBAIRRO: 5, IDSERVICO: 20 };
  await insert('SOLICITACOES', {
    ID,
    IDPROCESSO: id * 100 + 26,
    IDSEQUENCIAL_AGENDA: id,
    ...place,
    ...request,
  });
  await insert('ENCAMINHAMENTOS', { ...RECEIVED, ID: id, IDZTSOLICITACAO: ID, ...order });
}

const locate = (id: number, LATITUDE: number, LONGITUDE: number) => {
  const required =
    'IDREGIAO_TRANSFORMADOR IDREGIAO_SECCIONADOR IDTRANSFORMADOR IDSECCIONADOR IDTIPO_SECCIONADOR';
  const others = 'IDALIMENTADOR IDBARRAMENTO IDSUBESTACAO FASE_QUEDA TENSAO_NOMINAL_PDF';
  const zeros = Object.fromEntries(`${required} ${others}`.split(' ').map(column => [column, 0]));
  return insert('SOLICITACOES_EQUIPAMENTOS', { ID: id * 10, LATITUDE, LONGITUDE, ...zeros });
};

/** As the database keeps a moment. */
const at = (moment: Date) => moment.toISOString().replace('T', ' ').replace('Z', '');

const ids = (list: { id: number }[]) => list.map(({ id }) => id);
const stored = (columns: string) => consultar(`SELECT ${columns} FROM ENCAMINHAMENTOS ORDER BY ID`);

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  rede.ligada = true;
  await insert('SERVICOS_SOLICITADOS', { ID: 20, NOME: 'Ligação', ATIVO: 1 });
  await insert('SERVICOS_SOLICITADOS', {
    ID: OUTAGE_SERVICE,
    NOME: 'Falta de energia',
    ATIVO: 1,
    INTERRUPCAO: 1,
  });
  await insert('BAIRROS', { ID: 5, IDREGIAO: 1, NOME: 'Centro' });
  await insert('BAIRROS', { ID: 5, IDREGIAO: 2, NOME: 'Centro da outra cidade' });
});

describe('a day of the crew', () => {
  const today = at(new Date());
  const yesterday = at(subDays(new Date(), 1));
  const concluded = { ETAPA: Etapa.Concluida, SITUACAO: Situacao.Concluida };

  beforeEach(async () => {
    await add(1, { SITUACAO: Situacao.Pendente });
    await add(2, {}, { EMERGENCIAL: 1, IDBAIRRO: 404 });
    await add(3, {}, { IDSERVICO: OUTAGE_SERVICE, DESCRICAO: 'Poste 2' });
    await add(4, {}, { EMERGENCIAL: 1, IDSERVICO: UNKNOWN_SERVICE });
    await add(5, { ACAO_ENCAMINHAMENTO: Acao.CancelamentoDeSolicitacao }, { EMERGENCIAL: 1 });
    await add(6, { ACAO_ENCAMINHAMENTO: Acao.ResgateSolicitacao, IDENCAMINHAMENTO_RESGATE: 1 });
    await add(7, { ETAPA: Etapa.Execucao, DATA_ULTIMA_MODIFICACAO: today }, { IDBAIRRO: 404 });
    await add(8, { ...concluded, DATA_ULTIMA_MODIFICACAO: today });
    await add(9, { ...concluded, SITUACAO: Situacao.Cancelada, DATA_ULTIMA_MODIFICACAO: today });
    await add(10, { ...concluded, DATA_ULTIMA_MODIFICACAO: yesterday });
    await add(11, { SITUACAO: Situacao.DesistenciaNaUM });
  });

  test('counters, lists and searches agree on what is still to be done', async () => {
    expect(await orders.recuperarQuantidadePendentes()).toBe(4);
    expect(ids(await orders.recuperarEncaminhamentosPendentesHome({}, {}))).toEqual([1, 2, 3, 4]);
    expect(ids(await orders.recuperarEncaminhamentosPendentes())).toEqual([1, 2, 3, 4]);

    expect(await orders.recuperarQuantidadePendentesEmergenciais()).toBe(2);

    expect((await orders.recuperarEmAndamento())?.id).toBe(7);
    expect((await orders.recuperarEmAndamentoHome())?.id).toBe(7);

    expect(await orders.recuperarQuantidadeConcluidasDia()).toBe(2);
    const { dados } = await orders.recuperarSearchFieldConcluidas(undefined, '');
    expect(ids(dados)).toEqual([9, 8, 10]);
    // Whatever was concluded since stands before the last row shown.
    await add(12, { ...concluded, DATA_ULTIMA_MODIFICACAO: today });
    expect(ids((await orders.recuperarSearchFieldConcluidas(dados[0], '')).dados)).toEqual([8, 10]);
  });

  test('a search finds a concluded order by its process', async () => {
    expect(ids((await orders.recuperarSearchFieldConcluidas(undefined, '1026')).dados)).toEqual([10]);
  });

  test('the history pages through all but the pending orders, newest first, while others arrive', async () => {
    const request = { ...RECEIVED, IDZTSOLICITACAO: 80 };
    await insert('ENCAMINHAMENTOS', { ...request, ID: 12, SITUACAO: Situacao.Resgatada });
    await insert('ENCAMINHAMENTOS', { ...request, ID: 13, SITUACAO: Situacao.DesistenciaNaUM });
    // The row that took order 12 back is none of the crew's orders.
    const rescue = { ...request, SITUACAO: Situacao.Resgatada, ACAO_ENCAMINHAMENTO: Acao.ResgateSolicitacao };
    await insert('ENCAMINHAMENTOS', { ...rescue, ID: 14 });
    expect(await orders.recuperarQuantidadeHistoricoSolicitacoes()).toBe(9);

    const listed = await orders.recuperarHistoricoSolicitacoes('', 4);
    for (const arriving of [20, 21, 22]) {
      await add(arriving, { DATA_ULTIMA_MODIFICACAO: today });
      listed.push(...(await orders.recuperarHistoricoSolicitacoes('', 4, listed.at(-1))));
    }
    // Request 80 shows once for its rescue and once for the rest.
    expect(ids(listed)).toEqual([9, 8, 7, 10, 12, 11, 4, 3, 2]);
    expect(ids(await orders.recuperarHistoricoSolicitacoes('Poste', 10))).toEqual([3]);
  });
});

test('a card of the queue knows its colour, its deadline and the neighbourhood of its own region', async () => {
  const DATA_LIMITE = at(subDays(new Date(), 1));
  const VALIDADE_SOLICITACAO = at(addDays(new Date(), 9));
  const suspension = {
    ORIGEM: EnumSolicitacoesOrigem.Suspensao,
    DATA_SOLICITACAO: at(new Date()),
    DATA_LIMITE,
    VALIDADE_SOLICITACAO,
  };
  await add(1, {}, { ...suspension, EMERGENCIAL: 1, IDREGIAO: 2 });
  const [{ solicitacao }] = await orders.recuperarEncaminhamentosPendentesHome({}, {});
  expect(solicitacao).toMatchObject({ emergencial: true, bairro: { nome: 'Centro da outra cidade' } });
  expect(statusValidade(solicitacao)).toBe(EnumSituacaoPeriodoExecucao.Normal);
});

test('the queue sorts as the crew chose, then emergencies and outages first, and keeps what the filter names', async () => {
  await add(1, { DISTANCIA: 3 }, { PRIORIDADE: 1 });
  await add(2, { DISTANCIA: 9 }, { PRIORIDADE: 1 });
  await add(3, { DISTANCIA: 9 }, { PRIORIDADE: 1, QUEDA_ENERGIA: 1 });
  await add(4, { DISTANCIA: 9 }, { PRIORIDADE: 1, EMERGENCIAL: 1 });
  await add(5, { DISTANCIA: 1 }, { PRIORIDADE: 2, IDSERVICO: OUTAGE_SERVICE });
  const queue = async (filter: object, order: Record<string, EnumOrderBy>) =>
    ids(await orders.recuperarEncaminhamentosPendentesHome(filter, order));

  // Distances come after everything else that was chosen.
  expect(await queue({}, { distancia: DESC, prioridade: DESC })).toEqual([5, 4, 3, 2, 1]);
  expect(await queue({}, { codigoSequencialAgenda: DESC })).toEqual([5, 4, 3, 2, 1]);
  expect(await queue({ processo: '', servicos: [] }, { 'id; DROP TABLE BAIRROS': ASC })).toEqual([
    1, 2, 3, 4, 5,
  ]);
  expect(await queue({ processo: '226' }, {})).toEqual([2]);
  expect(await queue({ servicos: [{ id: OUTAGE_SERVICE }] }, {})).toEqual([5]);

  // An order of which nobody knows where it is isn't the nearest.
  await add(6, {}, {});
  expect(await queue({}, { distancia: ASC })).toEqual([5, 1, 4, 3, 2, 6]);
});

test('a late acceptance leaves what the crew gave up or concluded meanwhile', async () => {
  const heard = jest.fn(async () => undefined);
  const listener = orders.adicionarAcaoListener({
    action: heard,
    on: EnumEventSubscriber.ALL,
  });
  await add(1, { SITUACAO: Situacao.Pendente });
  await add(2, { SITUACAO: Situacao.DesistenciaNaUM });
  await add(3, { SITUACAO: Situacao.Concluida, ETAPA: Etapa.Concluida });
  await add(4, { SITUACAO: Situacao.Pendente, ACAO_ENCAMINHAMENTO: Acao.CancelamentoDeSolicitacao });
  await add(5, { SITUACAO: Situacao.Pendente });
  await getRepEncaminhamentos().aceitarEncaminhamentos([1, 2, 3, 4]);
  const { Aceito, DesistenciaNaUM, Concluida, Resgatada, Pendente } = Situacao;
  expect((await stored('SITUACAO')).map(({ SITUACAO }) => SITUACAO)).toEqual([
    Aceito,
    DesistenciaNaUM,
    Concluida,
    Resgatada,
    Pendente,
  ]);
  expect(heard).toHaveBeenCalled();
  orders.removerAcaoListener(listener);
});

test('a distance changes nothing else of an order that has moved on', async () => {
  await add(1);
  await locate(1, -28.68, -49.37);
  const crew = { latitude: -28.67, longitude: -49.365 };
  const [shown] = await orders.recuperarEncaminhamentosPendentesHome({}, {});
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = ?', [Etapa.Execucao]);

  const distance = async () => (await orders.calcularDistancias([shown], crew)).get(1);
  expect(await distance()).toBe('1.21 km');
  expect(await stored('ETAPA, DISTANCIA')).toEqual([{ ETAPA: Etapa.Execucao, DISTANCIA: 1.211 }]);

  rede.ligada = false;
  expect(await distance()).toBe('Não disponível');
});

describe('giving up', () => {
  const queued = () =>
    consultar<{ DADOS: string }>('SELECT IDOBJETO, OPERACAO, PROCESSO, DADOS FROM LOG_COMUNICACAO_ENVIO_API');

  const parameters = async (row: Row) => {
    await insert('MOTIVOS_DESISTENCIA', { ID: 8, DESCRICAO: 'Fim do turno' });
    await insert('PARAMETROS_FORMACAO_EQUIPES', { ID: 1, ...row });
  };

  test('an order that waits: the server is told, the log and the queue know', async () => {
    await add(1);
    await orders.desistirEncaminhamento(await orders.recuperarPorId(1), 8, 'Chuva');

    const payload =
      '{"CodigoEncaminhamento":1,"MotivoDesistencia":"Chuva","CodigoMotivoDesistencia":8,"Acao":3}';
    expect(await queued()).toEqual([{ IDOBJETO: 1, OPERACAO: 1, PROCESSO: 0, DADOS: payload }]);
    expect(await stored('SITUACAO, ETAPA')).toEqual([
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
    await add(1);
    const shown = await orders.recuperarPorId(1);
    for (const [column, value] of Object.entries(now)) {
      await consultar(`UPDATE ENCAMINHAMENTOS SET ${column} = ${value}`);
    }
    await expect(orders.desistirEncaminhamento(shown, 8, '')).rejects.toThrow(message);
    expect(await queued()).toEqual([]);
  });

  test('the end of the shift gives up all that wait, or none', async () => {
    await parameters({ DESISTIR_SERVICOS_ENCERRA_FORMACAO: 1, IDMOTIVO_DESISTENCIA_ENCERRAMENTO: 8 });
    await add(1);
    await add(2, { SITUACAO: Situacao.Pendente });
    await add(3, { SITUACAO: Situacao.Concluida, ETAPA: Etapa.Concluida });
    await add(4, { SITUACAO: Situacao.Resgatada });
    await add(5);
    await consultar(`CREATE TEMP TRIGGER CHEIO BEFORE UPDATE ON ENCAMINHAMENTOS WHEN NEW.ID = 5
      BEGIN SELECT RAISE(FAIL, 'disco cheio'); END`);
    await expect(orders.desistirEncerrarFormacaoEquipe('EQUIPE 01')).rejects.toThrow('disco cheio');
    await consultar('DROP TRIGGER CHEIO');
    expect([await queued(), await getAplicLogSituacaoEncaminhamento().recuperar()]).toEqual([[], []]);
    expect(await orders.recuperarQuantidadePendentes()).toBe(3);

    await orders.desistirEncerrarFormacaoEquipe('EQUIPE 01');
    expect(await orders.recuperarQuantidadePendentes()).toBe(0);
    const reason = 'Desistência pelo motivo Fim do turno no encerramento da formação da equipe EQUIPE 01.';
    expect((await queued()).map(({ DADOS }) => JSON.parse(DADOS))).toEqual(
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
    await parameters(row);
    await add(1, order);
    await expect(orders.desistirEncerrarFormacaoEquipe('EQUIPE 01')).rejects.toThrow(message);
    expect(await queued()).toEqual([]);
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
  await add(1, { ETAPA });
  if (change) {
    const [situacao, later] = change;
    await log.novoLogSituacaoEncaminhamento({ id: 1, situacao }, later, 0, '');
    await log.novoLogSituacaoEncaminhamento({ id: 1, situacao: later }, Situacao.Concluida);
  }
  expect(JSON.parse(JSON.stringify(await log.atualizarSituacaoEncaminhamento(1)))).toStrictEqual({
    CodigoEncaminhamento: 1,
    MotivoDesistencia: '',
    CodigoMotivoDesistencia: 0,
    ...(Acao && { Acao }),
  });
});
