/*
 * Presses the add button of a typed list twice in a row and checks that one row comes of it, with
 * no complaint about the emptied input. The list starts empty and its saving does nothing.
 */
import { screen } from '@testing-library/react';

import { abrirTela, apertar, digitar } from '@/testes/tela';

import { texto } from './campos';
import { LinhasDigitadas } from './LinhasDigitadas';
import { useLinhas } from './useLinhas';

// Long enough that the wait begun by the first press still runs when the second comes, however
// slow the machine.
jest.mock('@/platform/toque', () => ({ TOQUE_DUPLO_MS: 60_000 }));

const campos = { lacre: texto('Lacre', { erro: 'Informe o lacre.' }) };

function Lacres() {
  const lista = useLinhas<{ lacre: string }>(
    async () => [],
    async () => {},
  );
  return (
    <LinhasDigitadas
      lista={lista}
      campos={campos}
      montar={async digitada => digitada}
      chave="lacre"
      descrever={({ lacre }) => ({ descricao: `Lacre ${lacre}` })}
      vazia="Nenhum lacre."
    />
  );
}

test('a double press adds the row, and finds no fault with the inputs that it has emptied', async () => {
  abrirTela(<Lacres />);
  await digitar('Lacre', '4711');
  await apertar('Adicionar');
  await apertar('Adicionar');
  expect(screen.getAllByText('Lacre 4711')).toHaveLength(1);
  expect(screen.queryByText('Informe o lacre.')).toBeNull();
});
