import { fireEvent, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';

import { abrirBanco, consultar } from '@/testes/banco';
import { abrirTela, apertar } from '@/testes/tela';

import { SearchFieldBairro } from './listas';

const chosen = jest.fn();

function Form({ regiaoId }: { regiaoId: number }) {
  const [bairro, setBairro] = useState<number | string | null>(null);
  chosen(bairro);
  return <SearchFieldBairro value={bairro as number} setState={setBairro} regiaoId={regiaoId} />;
}

beforeAll(abrirBanco);

test('the neighbourhoods offered and shown are those of the chosen municipality', async () => {
  await consultar(`INSERT INTO REGIAO (ID, NOME) VALUES (1, 'Aurora'), (2, 'Belém')`);
  await consultar(`INSERT INTO BAIRROS (ID, IDREGIAO, NOME)
    VALUES (7, 1, 'Centro de Aurora'), (7, 2, 'Centro de Belém'), (17, 2, 'Vila Aurora'), (18, 1, 'Porto'),
    (19, 2, 'Lagoa')`);
  const { rerender } = abrirTela(<Form regiaoId={2} />);

  await apertar('Pesquisar Bairro');
  await apertar('Pesquisar');
  await screen.findByText('Lagoa');
  fireEvent.change(screen.getByPlaceholderText('Pesquisar'), { target: { value: '7' } });
  await waitFor(() => expect(screen.queryByText('Lagoa')).toBeNull());
  await screen.findByText('Vila Aurora');
  expect(screen.queryByText('Porto')).toBeNull();
  expect(screen.queryByText('Centro de Aurora')).toBeNull();
  await apertar(/Centro de Belém/);

  expect(chosen).toHaveBeenLastCalledWith(7);
  await screen.findByDisplayValue('Centro de Belém');
  rerender(<Form regiaoId={1} />);
  await screen.findByDisplayValue('Centro de Aurora');
});
