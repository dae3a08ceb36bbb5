/*
 * Drags a simulated finger over three tabs and checks after each drag which one is selected. The
 * drags share one window, so each expectation starts from the tab the previous one left.
 */
import { createEvent, fireEvent, screen } from '@testing-library/react';
import { useState } from 'react';

import { useSecoes } from '@/atendimento/secoes';
import { Texto } from '@/componentes/Texto';
import { abrirTela } from '@/testes/tela';

import { SecoesEmAbas } from './SecoesEmAbas';

function Janela() {
  const [indice, setIndice] = useState(0);
  const abas = ['Um', 'Dois', 'Três'].map(titulo => ({
    nome: titulo,
    titulo,
    conteudo: <Texto>{`Página ${titulo}`}</Texto>,
  }));
  return <SecoesEmAbas secoes={useSecoes()} abas={abas} indice={indice} aoMudar={setIndice} />;
}

test('a finger that moves sideways turns the page', () => {
  abrirTela(<Janela />);
  let timeStamp = 0;
  const tocar = (kind: 'touchStart' | 'touchMove' | 'touchEnd', pageX = 0, pageY = 0) => {
    // The first page stays in the tree when hidden, so it can receive the touches whichever tab is
    // selected.
    const target = screen.getByText('Página Um');
    const event = createEvent[kind](target);
    const finger = { identifier: 0, target, pageX, pageY };
    const touches = kind === 'touchEnd' ? [] : [finger];
    // jsdom leaves these out, or has them from the clock.
    Object.defineProperties(event, {
      touches: { value: touches },
      changedTouches: { value: [finger] },
      timeStamp: { value: ++timeStamp },
    });
    fireEvent(target, event);
  };
  // Positions count from a touch at 0, 0, and the finger lifts at the last one.
  const arrastar = (...way: [x: number, y: number][]) => {
    tocar('touchStart');
    for (const [x, y] of way) tocar('touchMove', x, y);
    tocar('touchEnd', ...way.at(-1)!);
    return screen.getByRole('tab', { selected: true }).textContent;
  };
  // Past 40 to the left turns the page. Then nothing turns: 90 sideways is under twice 120 down, a
  // grabbed drag ends too steep, 30 is too short, and one returns to 5. The last drag has no page
  // before it.
  expect(arrastar([-20, 0], [-50, 0])).toBe('Dois');
  expect(arrastar([-50, 60], [-90, 120])).toBe('Dois');
  expect(arrastar([-20, 0], [-50, 90])).toBe('Dois');
  expect(arrastar([-20, 0], [-30, 0])).toBe('Dois');
  expect(arrastar([-50, 0], [-5, 0])).toBe('Dois');
  expect(arrastar([20, 0], [50, 0])).toBe('Um');
  expect(arrastar([20, 0], [50, 0])).toBe('Um');
});
