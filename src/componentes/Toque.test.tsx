/*
 * Checks which taps a Toque answers and which it drops as the rest of a burst aimed at something
 * else. The tests send touches and clicks with times and places of their own, so nothing has to
 * wait. The series that notarToque keeps lives in its module and outlasts a test, which is why
 * each test starts well over 600 ms after the last tap of the one before.
 */
import { createEvent, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { abrirTela } from '@/testes/tela';

import { notarToque, Toque } from './Toque';

// Fixed here because the times in the tests are chosen around it: 500 apart is one burst, 700 is
// not.
jest.mock('@/platform/toque', () => ({ TOQUE_DUPLO_MS: 600 }));

function disparar(tipo: 'touchStart' | 'click', texto: string, campos: object) {
  const alvo = screen.getByText(texto);
  const evento = createEvent[tipo](alvo);
  // An event's timeStamp can't be assigned. A property defined on the event itself hides the
  // inherited one.
  for (const [nome, value] of Object.entries(campos)) Object.defineProperty(evento, nome, { value });
  fireEvent(alvo, evento);
}
/**
 * The touch must come before the click, as on a device: notarToque puts the tap in a series, and
 * only then does the button ask about it.
 */
const tocar = (texto: string, timeStamp: number, pageX = 100) => {
  disparar('touchStart', texto, { timeStamp, changedTouches: [{ identifier: 0, pageX, pageY: 0 }] });
  disparar('click', texto, { timeStamp });
};

/** Each button takes the place of the one before. */
function Passos() {
  // The step is also the key of the first button, so each press mounts a new Toque with another
  // owner object.
  const [passo, setPasso] = useState(1);
  const [toques, setToques] = useState(0);
  return (
    <View onTouchStart={notarToque}>
      <Toque key={passo} onPress={() => setPasso(passo + 1)}>
        <Text>Passo {passo}</Text>
      </Toque>
      <Toque onPress={() => setToques(toques + 1)}>
        <Text>Somar {toques}</Text>
      </Toque>
    </View>
  );
}

test('a burst of taps reaches only what was there at the first one', () => {
  render(<Passos />);
  tocar('Passo 1', 1000);
  tocar('Passo 2', 1500);
  // It is 1000 ms after the first tap but 500 after the last and 10 pixels away, so it still
  // belongs to the burst: each tap extends it.
  tocar('Passo 2', 2000, 110);
  expect(screen.getByText('Passo 2')).toBeTruthy();
  // 700 ms of rest end the burst, and the same button now answers.
  tocar('Passo 2', 2700);
  expect(screen.getByText('Passo 3')).toBeTruthy();
});

test('taps that nothing answers belong to the burst', () => {
  render(<Passos />);
  tocar('Passo 1', 5000);
  // A touch without a click, as on a spot with no button. It moves the series on to 5350, so the
  // tap at 5700 is 350 ms behind it, though 700 behind the first.
  disparar('touchStart', 'Passo 2', {
    timeStamp: 5350,
    changedTouches: [{ identifier: 0, pageX: 100, pageY: 0 }],
  });
  tocar('Passo 2', 5700);
  expect(screen.getByText('Passo 2')).toBeTruthy();
});

test('a message closes under a finger that goes on tapping, once it has been there for a moment', () => {
  const aoFechar = jest.fn();
  function Mensagem() {
    const [aberta, setAberta] = useState(false);
    return (
      <View onTouchStart={notarToque}>
        <Toque key={String(aberta)} atendeSerie={aberta} onPress={aberta ? aoFechar : () => setAberta(true)}>
          <Text>{aberta ? 'Ok' : 'Salvar'}</Text>
        </Toque>
      </View>
    );
  }
  // Toque measures how long it has been visible with performance.now, not with the event's time,
  // so both clocks are moved together.
  const agora = jest.spyOn(performance, 'now').mockReturnValue(7000);
  render(<Mensagem />);
  tocar('Salvar', 7000);
  // At 7400 the message is 400 ms old and the tap is dropped. At 7700 it is 700 ms old and
  // answers, although the burst goes on.
  for (const quando of [7400, 7700]) {
    expect(aoFechar).not.toHaveBeenCalled();
    agora.mockReturnValue(quando);
    tocar('Ok', quando);
  }
  expect(aoFechar).toHaveBeenCalledTimes(1);
  agora.mockRestore();
});

test('quick presses elsewhere, on the same button and with a mouse count', () => {
  render(<Passos />);
  tocar('Passo 1', 9000);
  // 100 pixels away is beyond the tolerance of 32, so a new series starts.
  tocar('Passo 2', 9100, 200);
  // A mouse click brings no touchStart, so the series stays as the last tap left it.
  disparar('click', 'Passo 3', { timeStamp: 10_000 });
  tocar('Somar 0', 10_100, 300);
  // The second tap of a series counts when the button that got the first one is still there.
  tocar('Somar 1', 10_200, 300);
  expect(screen.getByText('Passo 4')).toBeTruthy();
  expect(screen.getByText('Somar 2')).toBeTruthy();
});

test('on a screen that is left nothing can be pressed', () => {
  const aoApertar = jest.fn();
  const isFocused = jest.fn(() => true);
  abrirTela(
    <Toque onPress={aoApertar}>
      <Text>Salvar</Text>
    </Toque>,
    { isFocused },
  );
  tocar('Salvar', 20_000);
  isFocused.mockReturnValue(false);
  // The same button owns this series, so only the lost focus can stop the press.
  tocar('Salvar', 20_100);
  expect(aoApertar).toHaveBeenCalledTimes(1);
});
