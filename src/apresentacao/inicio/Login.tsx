/*
 * Shows the sign-in form with the last user filled in and passes both fields to entrar when it is
 * saved. The button and the form's own completion run the same form.salvar, and the screen is
 * marked busy while that is under way.
 */
import { useEffect } from 'react';

import { AuthHelper } from '@/base/sessao';
import { texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { entrar } from '@/services/acesso/login';
import { getAplicUsuarios } from '@/services/acesso/usuarios';

import { TelaDeEntrada } from './TelaDeEntrada';

interface Credenciais {
  usuario: string;
  senha: string;
}

const erro = 'Campo obrigatório';

const campos: Campos<Credenciais> = {
  usuario: texto('E-mail', { erro }, { autoCapitalize: 'none', autoComplete: 'username' }),
  senha: texto(
    'Senha',
    { erro },
    { password: true, autoCapitalize: 'none', autoComplete: 'current-password' },
  ),
};

/**
 * Fills in the user only. With no last user the field starts as an empty text, not null.
 */
const lerUltimoUsuario = async () => ({ usuario: (await AuthHelper.getUltimoUsuario()) ?? '' });

export function Login() {
  const form = useFormulario(campos, lerUltimoUsuario, ({ usuario, senha }: Credenciais) =>
    entrar(usuario, senha),
  );

  // Runs once when the screen opens. Nothing waits for it, so the form is drawn meanwhile and a
  // failure is only shown.
  useEffect(() => {
    getAplicUsuarios().encerrarSessoes().catch(mostrarFalha);
  }, []);

  return (
    <TelaDeEntrada titulo="ZELTO" botao="Entrar" ocupado={form.fase === 'salvando'} aoAvancar={form.salvar}>
      <Formulario {...form} aoConcluir={form.salvar} />
    </TelaDeEntrada>
  );
}
