/*
 * Tests the login screen with the sign-in itself replaced: what it shows before and after a
 * refusal, what it asks after a success, and that a second mount doesn't close sessions again.
 */
import { screen, waitFor } from '@testing-library/react';
import type { ComponentProps } from 'react';

import { AuthHelper } from '@/base/sessao';
import * as notificacoes from '@/platform/notificacoes';
import * as permissoes from '@/platform/permissoes';
import { AcessoRecusado } from '@/services/acesso/cliApiUsuarios';
import * as login from '@/services/acesso/login';
import { getAplicUsuarios } from '@/services/acesso/usuarios';
import { abrirBanco } from '@/testes/banco';
import { abrirTela, apertar, digitar } from '@/testes/tela';

import { Login } from './Login';

const navigation = { navigate: jest.fn() };
/**
 * The screen uses nothing but navigation, so the cast spares the test the route that the type also
 * asks for.
 */
const tela = { navigation } as unknown as ComponentProps<typeof Login>;

beforeAll(abrirBanco);

async function preencher(): Promise<void> {
  await digitar('E-mail', 'joana');
  await digitar('Senha', 'joana123');
}

test('the login says why the last session ended, and offers another address once somebody was refused', async () => {
  await AuthHelper.setMotivoLogoff('Usuário bloqueado.');
  jest.spyOn(login, 'entrar').mockRejectedValueOnce(new AcessoRecusado('Senha inválida.'));
  abrirTela(<Login {...tela} />);
  await screen.findByText('Usuário bloqueado.');
  await preencher();
  // Asked before the sign-in, for the button must come with the failure and not be there from the
  // start.
  expect(screen.queryByRole('button', { name: /endereço/ })).toBeNull();
  await apertar('Entrar');
  await screen.findByText('Senha inválida.');
  await apertar('Ok');
  const botoes = screen.getAllByRole('button').map(botao => botao.textContent);
  // The order matters: the address button must follow Entrar, so that its arrival doesn't push
  // Entrar away.
  expect(botoes.slice(-2)).toEqual(['Entrar', 'Corrigir endereço do servidor']);
  await apertar('Corrigir endereço do servidor');
  expect(navigation.navigate).toHaveBeenCalledWith('ConfigurarServidor');
});

test('who has signed in hears why no order would ring, and is led to the settings', async () => {
  jest.spyOn(login, 'entrar').mockResolvedValueOnce();
  jest.spyOn(notificacoes, 'notificacoesPermitidas').mockResolvedValueOnce(false);
  const settings = jest.spyOn(permissoes, 'abrirAjustesDoApp');
  abrirTela(<Login {...tela} />);
  await preencher();
  await apertar('Entrar');
  await screen.findByText(/o aparelho não toca quando chegam novas solicitações/);
  await apertar('Sim');
  await waitFor(() => expect(settings).toHaveBeenCalledTimes(1));
});

test('a login screen that is made anew ends no sign-in that is under way', async () => {
  const encerrar = jest.spyOn(getAplicUsuarios(), 'encerrarSessoes');
  // The first mount uses up the one closing that the module allows, whether or not an earlier test
  // has done so. The count is then cleared, and the second mount must add nothing to it.
  abrirTela(<Login {...tela} />).unmount();
  encerrar.mockClear();
  abrirTela(<Login {...tela} />);
  // Waits until the screen is up, or the missing call could merely be late.
  await screen.findByLabelText('E-mail');
  expect(encerrar).not.toHaveBeenCalled();
});
