import { fireEvent, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';

import { AuthHelper } from '@/base/sessao';
import { AcessoRecusado } from '@/services/acesso/cliApiUsuarios';
import * as login from '@/services/acesso/login';
import { abrirBanco } from '@/testes/banco';
import { abrirTela, apertar } from '@/testes/tela';

import { Login } from './Login';

const navigation = { navigate: jest.fn() };
const tela = { navigation } as unknown as ComponentProps<typeof Login>;

beforeAll(abrirBanco);

test('the login says why the last session ended, and offers another address where the server is missing', async () => {
  await AuthHelper.setMotivoLogoff('Usuário bloqueado.');
  const entrar = jest.spyOn(login, 'entrar').mockRejectedValueOnce(new AcessoRecusado('Senha inválida.'));
  abrirTela(<Login {...tela} />);
  await screen.findByText('Usuário bloqueado.');
  fireEvent.change(await screen.findByLabelText('E-mail'), { target: { value: 'joana' } });
  fireEvent.change(screen.getByLabelText('Senha'), { target: { value: 'joana123' } });
  await apertar('Entrar');
  await screen.findByText('Senha inválida.');
  expect(screen.queryByRole('button', { name: /endereço/ })).toBeNull();
  await apertar('Ok');

  entrar.mockRejectedValueOnce(new Error('Sem conexão.'));
  await apertar('Entrar');
  await screen.findByText('Sem conexão.');
  await apertar('Ok');
  await apertar('Corrigir endereço do servidor');
  expect(navigation.navigate).toHaveBeenCalledWith('ConfigurarServidor');
});
