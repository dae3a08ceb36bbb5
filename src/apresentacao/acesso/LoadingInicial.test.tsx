/*
 * Checks that the first loading shows the error of a failed synchronization with a button to
 * retry, and still ends well without that button being pressed.
 */
import { screen, waitFor } from '@testing-library/react';

import * as espera from '@/base/espera';
import { getEstado } from '@/estado/estado';
import { autenticacaoCarregada } from '@/estado/fatias';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';
import { getAplicParametros } from '@/listas/parametros';
import { abrirBanco } from '@/testes/banco';
import { abrirTela } from '@/testes/tela';

import { LoadingInicial } from './LoadingInicial';

test('a first loading that the end of the app has interrupted says what is wrong, and goes on by itself', async () => {
  await abrirBanco();
  getEstado().dispatch(autenticacaoCarregada(true, false));
  let voltou = () => {};
  // Each wait gets this one promise, so the retry stands still until voltou() is called and the
  // message can be looked at meanwhile.
  jest.spyOn(espera, 'esperar').mockReturnValue(new Promise<void>(resolver => (voltou = resolver)));
  const sincronizar = jest.spyOn(getAplicControleSincronismo(), 'sincronizar');
  sincronizar.mockRejectedValue(new Error('O servidor está fora do ar.'));
  abrirTela(<LoadingInicial />);
  await screen.findByText('O servidor está fora do ar.');
  await screen.findByRole('button', { name: 'Tentar novamente' });

  // Set before the wait is released: the attempt that follows must find the synchronization
  // working and the parameters complete.
  sincronizar.mockResolvedValue();
  jest.spyOn(getAplicParametros(), 'completos').mockResolvedValue(true);
  voltou();
  await waitFor(() => expect(getEstado().getState().sistema.isCreatedTables).toBe(true));
});
