/*
 * Plays questions, messages and notices against the one mounted dialog, on a clock that the tests
 * move by hand. Answers arrive only after a delay that follows the closing, so a test clicks, lets
 * time pass and then looks at what was recorded. The dialog is mounted before each test through
 * its shared ref, which is how the static calls reach it.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { PaperProvider } from 'react-native-paper';

import { avisar, usarAvisos } from '@/base/avisos';
import { EnumTipoDialogo } from '@/enums';

import { Dialogo } from './Dialogo';
import { mostrarAviso } from './mostrarAviso';
import { dispensarPergunta, perguntar } from './perguntar';

const montar = () => render(<Dialogo ref={Dialogo.getInstance()} />, { wrapper: PaperProvider });

// The clock must be replaced before anything is mounted or opened, or the delays would run in real
// time.
beforeEach(() => {
  jest.useFakeTimers();
  montar();
});
afterEach(() => jest.useRealTimers());

/**
 * One second outlasts the 100 ms before an answer and equals the interval at which a waiting
 * notice tries again. The async variant also lets promises settle between timers.
 */
const passar = () => act(() => jest.advanceTimersByTimeAsync(1000));

/** Work as a screen does it: it fails and says so. */
async function encerrar(respostas: unknown[]) {
  const resposta = await perguntar('Encerrar a formação?');
  respostas.push(resposta);
  if (resposta) Dialogo.abrir({ mensagem: 'Há ordens pendentes' });
}

test('the work behind a yes runs once, and its message shows', async () => {
  const respostas: unknown[] = [];
  act(() => void encerrar(respostas));
  const sim = screen.getByText('Sim');
  fireEvent.click(sim);
  fireEvent.click(sim);
  // The dialog has closed, but the answer is still waiting for its delay.
  expect(respostas).toEqual([]);
  await passar();
  expect(respostas).toEqual([true]);
  expect(screen.getByText('Há ordens pendentes')).toBeTruthy();
});

test('a no, a dismissal and a question that could not be shown can be told apart from a yes', async () => {
  const respostas: unknown[] = [];
  act(() => void encerrar(respostas));
  fireEvent.click(screen.getByText('Não'));
  await passar();

  act(() => void encerrar(respostas));
  // The second tap of a double tap dismisses nothing.
  fireEvent.click(screen.getByTestId('fundo'));
  await passar();
  expect(respostas).toEqual([false]);
  fireEvent.click(screen.getByTestId('fundo'));
  await passar();

  // This message holds the dialog, so the question after it is dropped and its `aoFechar` runs at
  // once, which yields undefined.
  act(() => Dialogo.abrir({ mensagem: 'Sem conexão' }));
  act(() => void encerrar(respostas));
  await passar();
  expect(respostas).toEqual([false, undefined, undefined]);
  expect(screen.getByText('Sem conexão')).toBeTruthy();
});

test('a question that nobody may answer any more counts as dismissed, and what only tells something stays', async () => {
  const respostas: unknown[] = [];
  act(() => void encerrar(respostas));
  act(dispensarPergunta);
  await passar();
  expect(respostas).toEqual([undefined]);

  // Without a second button it doesn't count as a question, so `dispensarPergunta` leaves it open
  // and `aoFechar` doesn't run.
  act(() => Dialogo.abrir({ mensagem: 'Sem conexão', aoFechar: () => respostas.push('lida') }));
  act(dispensarPergunta);
  expect(respostas).toEqual([undefined]);
});

test('a button works once, and what ends after its dialog was dismissed leaves the next message open', async () => {
  let terminar = () => {};
  // The action stays pending until the test calls `terminar`, so the dialog can be dismissed while
  // the work still runs.
  const acao = jest.fn(() => new Promise<void>(pronto => (terminar = pronto)));
  const fechou = jest.fn();
  act(() => Dialogo.abrir({ mensagem: 'Enviar agora?', acaoPrincipal: { descricao: 'Enviar', acao } }));
  fireEvent.click(screen.getByText('Enviar'));
  fireEvent.click(screen.getByText('Enviar'));
  expect(acao).toHaveBeenCalledTimes(1);
  await passar();
  fireEvent.click(screen.getByTestId('fundo'));
  act(() => Dialogo.abrir({ mensagem: 'Sem conexão', aoFechar: fechou }));

  // The `fechar` of the first dialog compares its own configs with those on show; they differ by
  // now, so the second message stays.
  terminar();
  await passar();
  expect(fechou).not.toHaveBeenCalled();
});

test('of the messages that belong together the newest shows, and takes the place of no other', async () => {
  const tell = (mensagem: string, grupo?: string) => act(() => Dialogo.abrir({ mensagem, grupo }));
  tell('Processo 1', 'recusas');
  tell('Processos 1 e 2', 'recusas');
  // It has no group, so it is dropped while the group's message is open. Below, the roles are
  // swapped with the same outcome.
  tell('Sem conexão');
  expect(screen.queryByText('Processos 1 e 2')).toBeTruthy();
  fireEvent.click(screen.getByText('Ok'));
  await passar();
  tell('Sem conexão');
  tell('Processo 3', 'recusas');
  expect(screen.queryByText('Sem conexão')).toBeTruthy();
});

test('a notice waits until the crew has answered what is open, and what is asked next', async () => {
  const respostas: unknown[] = [];
  // Asks a second question one second after the first answer, inside the three seconds that a
  // notice waits for.
  act(() => void encerrar(respostas).then(() => setTimeout(() => encerrar(respostas), 1000)));
  const tipo = EnumTipoDialogo.Atencao;
  act(() => mostrarAviso({ tipo, titulo: 'Aviso de resgate', mensagem: 'Conclua o serviço.' }));
  await passar();
  fireEvent.click(screen.getByText('Não'));
  await passar();
  await passar();
  fireEvent.click(screen.getByText('Não'));
  // The second question closes at second 3, so the notice's try at second 6 is the first to find
  // the dialog free for 3000 ms.
  for (let segundo = 0; segundo < 3; segundo++) await passar();
  expect(respostas).toEqual([false, false]);
  expect(screen.getByText('Conclua o serviço.')).toBeTruthy();
});

test('a notice shows at once while nothing is asked, and one that comes before there are screens is not lost', async () => {
  const aviso = { tipo: EnumTipoDialogo.Atencao, titulo: 'Aviso de resgate' };
  // A dialog that has not been closed yet counts as free for an infinite time, so the notice needs
  // no wait.
  act(() => mostrarAviso({ ...aviso, mensagem: 'Primeiro' }));
  fireEvent.click(screen.getByText('Ok'));
  await passar();

  cleanup();
  avisar({ ...aviso, mensagem: 'Segundo' });
  usarAvisos(jest.fn(), mostrarAviso);
  // With no dialog mounted the free time is 0, so the notice keeps trying each second until
  // `montar` brings a new one.
  for (let segundo = 0; segundo < 10; segundo++) await passar();
  montar();
  for (let segundo = 0; segundo < 3; segundo++) await passar();
  expect(screen.getByText('Segundo')).toBeTruthy();
});
