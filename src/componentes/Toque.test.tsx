import { createEvent, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';

import { abrirTela } from '@/testes/tela';

import { Toque } from './Toque';

jest.mock('@/platform/toque', () => ({ TOQUE_DUPLO_MS: 600 }));

/** The test's browser knows neither the place nor the kind of a press. */
function apertar(texto: string, timeStamp: number, pageX = 100, pointerType = 'touch') {
  const botao = screen.getByText(texto);
  const evento = createEvent.click(botao);
  for (const [nome, value] of Object.entries({ timeStamp, pageX, pageY: 0, pointerType })) {
    Object.defineProperty(evento, nome, { value });
  }
  fireEvent(botao, evento);
}

/** Each button takes the place of the one before. */
function Passos() {
  const [passo, setPasso] = useState(1);
  const [toques, setToques] = useState(0);
  return (
    <>
      <Toque key={passo} onPress={() => setPasso(passo + 1)}>
        <Text>Passo {passo}</Text>
      </Toque>
      <Toque onPress={() => setToques(toques + 1)}>
        <Text>Somar {toques}</Text>
      </Toque>
    </>
  );
}

test('a burst of taps reaches only what was there at the first one', () => {
  render(<Passos />);
  apertar('Passo 1', 1000);
  apertar('Passo 2', 1500);
  apertar('Passo 2', 2000, 110);
  expect(screen.getByText('Passo 2')).toBeTruthy();
  apertar('Passo 2', 2700);
  expect(screen.getByText('Passo 3')).toBeTruthy();
});

test('quick presses elsewhere, on the same button and with a mouse count', () => {
  render(<Passos />);
  apertar('Passo 1', 9000);
  apertar('Passo 2', 9100, 200);
  apertar('Passo 3', 9200, 200, 'mouse');
  apertar('Somar 0', 9300, 300);
  apertar('Somar 1', 9400, 300);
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
  apertar('Salvar', 20_000);
  isFocused.mockReturnValue(false);
  apertar('Salvar', 20_100);
  expect(aoApertar).toHaveBeenCalledTimes(1);
});
