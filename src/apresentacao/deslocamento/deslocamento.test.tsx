/*
 * Follows drives without a work order through the real screen, the database and the queue of
 * reports. Each test starts from emptied tables, a newly formed crew and a network that is
 * switched off, then presses and types as the crew would. What counts is read from the tables and
 * the stored state as well as from the screen. Opening the screen again within a test shows what
 * has outlived the previous one.
 */
import { cleanup, screen, waitFor } from '@testing-library/react';
import { addDays, addMinutes, subMinutes } from 'date-fns';

import { agora, DateUtils, hoje } from '@/base/datas';
import { ouvirMudancas } from '@/base/mudancas';
import { DeslocamentoAvulso } from '@/domain/deslocamentoAvulso';
import { getPersistor } from '@/estado/estado';
import { armazenamento } from '@/platform/armazenamento';
import { rede } from '@/platform/rede.node';
import { getAplicDeslocamentos } from '@/services/equipe/deslocamentos';
import { formarEquipe } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';
import { abrirTela, apertar, digitar, escolher } from '@/testes/tela';
import { chamados } from '@dev/dados/solicitacoes';
import { despachar } from '@dev/encaminhamentos';

import { Deslocamento } from './Deslocamento';

const goBack = jest.fn();
/**
 * The earlier screen is unmounted first, so that a second call in a test behaves like leaving and
 * coming back, and labels aren't found twice.
 */
const abrir = () => {
  cleanup();
  return abrirTela(<Deslocamento />, { goBack });
};

const gravados = () => consultar('SELECT * FROM DESLOCAMENTO_AVULSO');
/**
 * The payload is stored as JSON text. It is parsed here so that a test can match single fields of
 * it.
 */
const relatados = async () => {
  const linhas = await consultar<{ DADOS: string }>('SELECT * FROM LOG_COMUNICACAO_ENVIO_API');
  return linhas.map(({ DADOS, ...row }) => ({ ...row, dados: JSON.parse(DADOS) }));
};
/**
 * Waits for the field to appear but not for its value: what is filled in later needs a waitFor
 * around this call.
 */
const valorDe = async (rotulo: string) => (await screen.findByLabelText<HTMLInputElement>(rotulo)).value;

/** A drive that has been under way for the given minutes. */
async function iniciar(minutos: number): Promise<Date> {
  // The present goes through the form's own text, so the start falls on a whole minute. A negative
  // number puts it in the future: -50 is fifty minutes ahead.
  const dataInicial = subMinutes(DateUtils.converteDataHoraDTO(...momentoAtual()), minutos);
  await getAplicDeslocamentos().enviarDeslocamentoAvulso({
    codigoProcesso: 509,
    codigoTipoProcesso: 3,
    codigoCentroCusto: 71,
    codigoTipoServico: 1,
    observacao: 'Almoxarifado',
    dataInicial,
    kmInicial: 1000,
  });
  return dataInicial;
}
const momentoAtual = (): [string, string] => [hoje(), agora()];

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  await formarEquipe();
  // Kind 1 points to centre 70 while iniciar stores 71, so a test can tell a centre that the kind
  // filled in from one that was already recorded.
  await consultar(`INSERT INTO VECCUSTOS (ID, NOME) VALUES (70, 'Rede'), (71, 'Oficina')`);
  await consultar(`INSERT INTO VETIPOSERV (ID, NOME, IDCENTRO_CUSTO) VALUES (1, 'Material', 70)`);
  // Off by default, so that drives have to work from the device alone. The process test turns it
  // on for itself, and afterEach restores it for all.
  rede.ligada = false;
  goBack.mockClear();
});
afterEach(() => {
  rede.ligada = true;
});

test('a drive begins and ends without a connection, and is reported once, as the crew closed it', async () => {
  abrir();
  await apertar('INICIAR DESLOCAMENTO');
  await screen.findByText(/Informe o centro de custo.\sInforme o tipo de deslocamento./);
  await apertar('Ok');

  await escolher('Tipo Deslocamento', /Material/, 'button');
  await waitFor(async () => expect(await valorDe('Centro Custo')).toBe('Rede'));
  // 990 is below the vehicle's 1000 and brings the question. After the no, the fill button puts
  // the known reading into the field, and the next press goes through unasked.
  await digitar('Quilometragem inicial', '990');
  await apertar('INICIAR DESLOCAMENTO');
  await apertar('Não');
  await apertar('Preencher Quilometragem inicial');
  await apertar('INICIAR DESLOCAMENTO');
  await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
  // While the screen goes, its button can still be pressed.
  await apertar('INICIAR DESLOCAMENTO');
  // A start alone isn't reported; the queue stays empty until the drive is closed.
  expect(await relatados()).toEqual([]);
  // Moves the start to a known moment: 13:00 in the column is 10:00 in the report below.
  await consultar(`UPDATE DESLOCAMENTO_AVULSO SET DATA_INICIAL = '2026-01-02 13:00:00.000'`);

  abrir();
  await escolher('Centro Custo', /Oficina/, 'button');
  await digitar('Quilometragem final', '');
  await apertar('ENCERRAR DESLOCAMENTO');
  await screen.findByText('Informe corretamente o km final.');
  await apertar('Ok');
  await digitar('Quilometragem final', '1012');
  await apertar('ENCERRAR DESLOCAMENTO');
  await waitFor(() => expect(goBack).toHaveBeenCalledTimes(2));

  // The distance follows from the two readings: 1012 - 1000 = 12. One row means that the late
  // press above started no second drive.
  expect(await gravados()).toEqual([
    expect.objectContaining({ ENCERRADO: 'S', KM_FINAL: 1012, KM_RODADOS: 12, IDFUNCIONARIO: 12 }),
  ]);
  expect(await relatados()).toEqual([
    expect.objectContaining({
      OPERACAO: 9,
      dados: expect.objectContaining({
        codigoCentroCusto: 71,
        codigoVeiculo: 5,
        kmInicial: 1000,
        kmFinal: 1012,
        dataInicial: '02/01/2026 10:00:00',
        funcionarios: [
          { codigoEquipe: null, codigoFuncionario: 11 },
          { codigoEquipe: null, codigoFuncionario: 12 },
        ],
      }),
    }),
  ]);

  // The next drive begins with the reading that ended the last one.
  abrir();
  expect(await valorDe('Quilometragem inicial')).toBe('1012');
});

test('the odometer is stored once the drive has ended: the app may end right after it', async () => {
  await iniciar(5);
  // redux-persist writes nothing before it has restored the state, so the test has to wait for
  // that.
  await waitFor(() => expect(getPersistor().getState().bootstrapped).toBe(true));
  // The storage is read inside the listener, at the moment the drive's change is announced. A
  // reading written only after that would be missing from the text, and the test would fail.
  const guardado = new Promise(resolver =>
    ouvirMudancas([DeslocamentoAvulso], () => resolver(armazenamento.lido('root'))),
  );
  abrir();
  await digitar('Quilometragem final', '1034');
  await apertar('ENCERRAR DESLOCAMENTO');
  expect(await guardado).toContain('"kmAtual":1034');
});

// 0 means that no drive is open, since iniciar is then skipped; 5 means one that began five
// minutes ago.
test.each([0, 5])(
  'what is typed outlives the end of the app, but not the save (a drive is open for %i min)',
  async minutos => {
    if (minutos) await iniciar(minutos);
    abrir();
    await digitar('Descrição', 'Óleo');
    abrir();
    await waitFor(async () => expect(await valorDe('Descrição')).toBe('Óleo'));
    await escolher('Tipo Deslocamento', /Material/, 'button');
    // The open drive already has kind 1, so choosing it again leaves its recorded centre 71 in
    // place. A new drive gets centre 70 from the kind.
    await waitFor(async () => expect(await valorDe('Centro Custo')).toBe(minutos ? 'Oficina' : 'Rede'));
    const rascunho = await armazenamento.getItem('rascunho/0');
    await apertar(minutos ? 'ENCERRAR DESLOCAMENTO' : 'INICIAR DESLOCAMENTO');
    await waitFor(() => expect(goBack).toHaveBeenCalled());

    // As if the app had ended right after it.
    await armazenamento.setItem('rascunho/0', rascunho!);
    abrir();
    // After a close the form is for a new drive, so the description must be blank. After a start
    // Óleo is still there, but it comes from the open drive and not from the draft, which must be
    // gone.
    await waitFor(async () => expect(await valorDe('Descrição')).toBe(minutos ? '' : 'Óleo'));
    expect(await armazenamento.getItem('rascunho/0')).toBeNull();
  },
);

test('a kind of drive brings only a cost centre that the crew could choose itself', async () => {
  await consultar(`INSERT INTO VECCUSTOS (ID, NOME, RETIRADA) VALUES (72, 'Obras', 1)`);
  await consultar(`INSERT INTO VETIPOSERV (ID, NOME, IDCENTRO_CUSTO) VALUES (2, 'Revisão', 72)`);
  abrir();
  await escolher('Tipo Deslocamento', /Material/, 'button');
  await waitFor(async () => expect(await valorDe('Centro Custo')).toBe('Rede'));
  await escolher('Tipo Deslocamento', /Revisão/, 'button');
  // The centre of the former kind must not linger: the field goes from Rede to empty, and saving
  // then asks for one.
  await waitFor(async () => expect(await valorDe('Centro Custo')).toBe(''));
  await apertar('INICIAR DESLOCAMENTO');
  await screen.findByText('Informe o centro de custo.');
});

test('a process is looked up once: only the server’s own no takes its number away, and another has no kind yet', async () => {
  rede.ligada = true;
  const servidor = await abrirServidor();
  await abrirSessao(servidor, 7);
  // Drops the requests made while the session was opened, so that the count at the end covers the
  // lookups alone.
  servidor.estado.pedidos.length = 0;
  abrir();
  const semPalavra = { recusa: '', semChave: 'Success' };
  const [perdida, recusada] = [/estabelecer uma conexão/, /nenhum processo com o número 509$/];
  // Each row holds the server's answer, the message expected and what remains in the field. A page
  // in place of an answer and the statuses 502, 500 and 429 keep the number; a 404 and a plain
  // refusal clear it.
  const casos = [
    [{ pagina: true }, perdida, '509'],
    [{ ...semPalavra, status: 502 }, perdida, '509'],
    [{ recusa: 'Erro interno.', status: 500 }, perdida, '509'],
    [{ recusa: 'Tente mais tarde.', status: 429 }, perdida, '509'],
    [{ ...semPalavra, status: 404 }, recusada, ''],
    [{ recusa: 'Processo inválido.' }, recusada, ''],
  ] as const;
  for (const [falha, mensagem, fica] of casos) {
    servidor.falhas[0] = falha;
    await digitar('Processo', '509');
    await apertar('Pesquisar Processo');
    await screen.findByText(mensagem);
    await apertar('Ok');
    expect(await valorDe('Processo')).toBe(fica);
  }
  // One request for each case: a failed lookup isn't repeated behind the crew's back.
  expect(servidor.estado.pedidos).toHaveLength(casos.length);

  servidor.falhas.length = 0;
  const [{ solicitacao }] = despachar(servidor.estado, chamados(1));
  await digitar('Processo', String(solicitacao!.codigoProcesso));
  await apertar('Pesquisar Processo');
  await waitFor(async () => expect(await valorDe('Tipo')).toBe('Serviços de rede (RM)'));
  // Typing is enough to reset the kind, because aoMudar runs without a lookup.
  await digitar('Processo', '510');
  expect(await valorDe('Tipo')).toBe('Nenhuma ação');
  await servidor.parar();
});

test('a drive that ended before midnight is closed after it', async () => {
  // The drive began three days ago, and one day later is still two days back. 23:59 on that day
  // has therefore passed at whatever hour the test runs.
  const ended = DateUtils.formatDate(addDays(await iniciar(3 * 24 * 60), 1));
  abrir();
  expect(await valorDe('Processo')).toBe('509');
  await digitar('Data final', ended.replace(/\D/g, ''));
  await digitar('Hora final', '2359');
  await apertar('ENCERRAR DESLOCAMENTO');
  await waitFor(() => expect(goBack).toHaveBeenCalled());
  const [{ dados }] = await relatados();
  expect(dados.dataFinal).toBe(`${ended} 23:59:00`);
});

test('a drive ends when the crew says so, not when the form opened', async () => {
  // The test needs to control the date only. setTimeout and setInterval stay real, so that waiting
  // for the screen goes on as usual.
  jest.useFakeTimers({ now: new Date('2026-03-02T23:50:30'), doNotFake: ['setTimeout', 'setInterval'] });
  try {
    await iniciar(0);
    abrir();
    await valorDe('Quilometragem final');
    jest.setSystemTime(new Date('2026-03-03T00:20:30'));
    await apertar('ENCERRAR DESLOCAMENTO');
    await waitFor(() => expect(goBack).toHaveBeenCalled());
  } finally {
    jest.useRealTimers();
  }
  const [{ dados }] = await relatados();
  // Both ends lose their seconds, and the final day has moved on with the clock although nothing
  // was typed.
  expect(dados).toMatchObject({ dataInicial: '02/03/2026 23:50:00', dataFinal: '03/03/2026 00:20:00' });
});

test('a drive that began on a fast clock can be closed after Android has set it back', async () => {
  // The start lies fifty minutes ahead, as if the clock had been set back after the drive began.
  const inicio = await iniciar(-50);
  const encerrarAs = async (minutos: number) => {
    const fim = addMinutes(inicio, minutos);
    await digitar('Data final', DateUtils.formatDate(fim).replace(/\D/g, ''));
    await digitar('Hora final', DateUtils.formatShortHourTime(fim).replace(':', ''));
    await apertar('ENCERRAR DESLOCAMENTO');
  };
  abrir();
  // Ten minutes before the start is refused, although it is forty minutes ahead of the clock.
  // Twenty minutes after the start is accepted, because the start itself hasn't passed either.
  await encerrarAs(-10);
  await screen.findByText('Informe corretamente o horário final.');
  await apertar('Ok');
  await encerrarAs(20);
  await waitFor(() => expect(goBack).toHaveBeenCalled());
  const [{ dados }] = await relatados();
  expect(dados.dataFinal).toBe(DateUtils.formatDateTime(addMinutes(inicio, 20)));
});

test('a drive that cannot be closed stays open, unreported and says so; a dropped one leaves nothing', async () => {
  await iniciar(5);
  // Makes each update of the table fail, so the close is broken off in the database and the screen
  // has to say so. The empty queue below shows that no report went out for it.
  await consultar(`CREATE TRIGGER FALHA BEFORE UPDATE ON DESLOCAMENTO_AVULSO
    BEGIN SELECT RAISE(ABORT, 'disco cheio'); END`);
  abrir();
  await digitar('Quilometragem final', '2000');
  await apertar('ENCERRAR DESLOCAMENTO');
  await screen.findByText(/Falha no banco de dados/);
  await apertar('Ok');
  await consultar('DROP TRIGGER FALHA');
  expect(await relatados()).toEqual([]);

  await apertar('CANCELAR');
  await waitFor(() => expect(goBack).toHaveBeenCalled());
  // Cancelling removes the row itself and queues nothing for the server.
  expect([await gravados(), await relatados()]).toEqual([[], []]);

  abrir();
  // The 2000 typed at the failed close must not have reached the vehicle's odometer.
  expect(await valorDe('Quilometragem inicial')).toBe('1000');
});
