/*
 * Checks the parameter screen with the real database: first with a GPS read that fails, then after
 * a synchronisation that brings a value.
 */
import { fireEvent, screen } from '@testing-library/react';

import { getAplicControleSincronismo } from '@/listas/controleSincronismo';
import { getAplicParametrosGps } from '@/listas/parametrosGps';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirTela } from '@/testes/tela';

import { ConsultarParametrosZel } from './ConsultarParametrosZel';

const valor = async (rotulo: string) => (await screen.findByLabelText<HTMLInputElement>(rotulo)).value;

test('a failed read shows its message and empty fields, a synchronisation the new values', async () => {
  await abrirBanco();
  // Fails once. The next read goes to the real method again and finds the row inserted below.
  jest.spyOn(getAplicParametrosGps(), 'recuperar').mockRejectedValueOnce(new Error('Banco ocupado.'));
  abrirTela(<ConsultarParametrosZel />);
  await screen.findByText('Banco ocupado.');
  expect(await valor('Zona Datum')).toBe('');

  // Stands in for the server: the synchronisation just inserts the row.
  jest.spyOn(getAplicControleSincronismo(), 'sincronizar').mockImplementation(async () => {
    await consultar('INSERT INTO PARAMETROS_GPS (ID, ZONA_DATUM) VALUES (1, 0)');
  });
  fireEvent.click(screen.getByLabelText('Sincronizar'));
  // Waiting for the loading screen makes sure that the old tabs are gone; otherwise the old, empty
  // field could be read. The value 0 must show as '0', not as an empty field.
  await screen.findByLabelText('Carregando');
  expect(await valor('Zona Datum')).toBe('0');
});
