/** @jest-environment jsdom */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { abrirBanco, consultar } from '@/app/testes/banco';

import { SearchFieldBairro } from './listas';

/**
 * Given outright, because SafeAreaProvider holds its children back until it knows the measures.
 */
const area = {
  frame: { x: 0, y: 0, width: 360, height: 780 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};
const chosen = jest.fn();

function Form({ regiaoId }: { regiaoId: number }) {
  const [bairro, setBairro] = useState<number | string | null>(null);
  // Called at each render, so its last call holds the value the field has now.
  chosen(bairro);
  return <SearchFieldBairro value={bairro as number} setState={setBairro} regiaoId={regiaoId} />;
}

const press = async (name: string | RegExp) => {
  const button = await screen.findByRole('button', { name });
  await act(async () => fireEvent.click(button));
};

beforeAll(abrirBanco);

test('the neighbourhoods offered and shown are those of the chosen municipality', async () => {
  await consultar(`INSERT INTO REGIAO (ID, NOME) VALUES (1, 'Aurora'), (2, 'Belém')`);
  // Code 7 exists in both municipalities, so the code alone can't tell the two centres apart.
  await consultar(`INSERT INTO BAIRROS (ID, IDREGIAO, NOME)
    VALUES (7, 1, 'Centro de Aurora'), (7, 2, 'Centro de Belém'), (17, 2, 'Vila Aurora'), (18, 1, 'Porto')`);
  const inside = (regiaoId: number) => (
    <SafeAreaProvider initialMetrics={area}>
      <Form regiaoId={regiaoId} />
    </SafeAreaProvider>
  );
  const { rerender } = render(inside(2));

  await press('Pesquisar Bairro');
  await press('Pesquisar');
  // The text is matched against the code too: in municipality 2 both 7 and 17 contain a 7. Centro
  // de Aurora also has code 7, but lies in municipality 1.
  fireEvent.change(screen.getByPlaceholderText('Pesquisar'), { target: { value: '7' } });
  // Gives the search time to run before the list is looked at.
  await act(() => new Promise(resolve => setTimeout(resolve, 500)));
  expect(screen.queryByText('Porto')).toBeNull();
  expect(screen.queryByText('Centro de Aurora')).toBeNull();
  await screen.findByText('Vila Aurora');
  await press(/Centro de Belém/);

  expect(chosen).toHaveBeenLastCalledWith(7);
  await screen.findByDisplayValue('Centro de Belém');
  // The value stays 7 and only the municipality changes, yet the name shown must follow.
  rerender(inside(1));
  await screen.findByDisplayValue('Centro de Aurora');
});
