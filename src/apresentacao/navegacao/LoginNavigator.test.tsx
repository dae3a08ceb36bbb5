/*
 * Follows one path through the login stack with two servers running: a failed sign-in, the
 * correction of the address, and the return to the login. What is checked is that the stored
 * reason for the logoff disappears once the device has moved.
 */
import {
  createNavigationContainerRef,
  NavigationContainer,
  NavigationIndependentTree,
} from '@react-navigation/native';
import { act, screen, waitFor } from '@testing-library/react';

import { AuthHelper } from '@/base/sessao';
import { abrirBanco } from '@/testes/banco';
import { abrirServidor } from '@/testes/servidor';
import { abrirTela, apertar, digitar } from '@/testes/tela';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { LoginNavigator } from './LoginNavigator';

/**
 * Both are started anew for each case, since the test adds a fault to one of them.
 */
let antigo: Servidor;
let novo: Servidor;

beforeAll(abrirBanco);
beforeEach(async () => {
  antigo = await abrirServidor();
  novo = await iniciarServidor();
});
afterEach(() => Promise.all([antigo.parar(), novo.parar()]));

test.each([
  ['before', true],
  ['once', false],
])(
  'whoever is back at the login %s the device has moved to another server reads no refusal of the old one',
  async (_, antes) => {
    const raiz = createNavigationContainerRef();
    // Stored before the screen opens, so that the login has a reason to show.
    await AuthHelper.setMotivoLogoff('Usuário bloqueado.');
    abrirTela(
      <NavigationIndependentTree>
        <NavigationContainer ref={raiz}>
          <LoginNavigator />
        </NavigationContainer>
      </NavigationIndependentTree>,
    );
    await digitar('E-mail', 'joana');
    await digitar('Senha', 'errada');
    await apertar('Entrar');
    await apertar('Ok');
    await apertar('Corrigir endereço do servidor');
    await digitar('URL do servidor', novo.url);
    // The login stays mounted beneath the server form, so its text is still found here.
    expect(screen.getByText('Usuário bloqueado.')).toBeTruthy();
    // The delayed answer leaves time for goBack: in the first case the login is in front before
    // the move is complete, in the second the crew waits on the form.
    novo.falhas.push({ demora: 300 });
    await apertar('Avançar');
    if (antes) act(() => raiz.goBack());
    await waitFor(() => expect(screen.queryByText('Usuário bloqueado.')).toBeNull());
  },
);
