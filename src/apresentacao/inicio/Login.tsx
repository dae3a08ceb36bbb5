import { useEffect } from 'react';

import { entrar } from '@/app/entrada';
import { AuthHelper } from '@/app/sessao';
import { useAplicUsuarios } from '@/app/usuarios';
import { mostrarFalha } from '@/apresentacao/componentes/mostrarFalha';
import { texto } from '@/apresentacao/formulario/campos';
import type { Campos } from '@/apresentacao/formulario/estadoFormulario';
import { Formulario } from '@/apresentacao/formulario/Formulario';
import { useFormulario } from '@/apresentacao/formulario/useFormulario';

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

const lerUltimoUsuario = async () => ({ usuario: (await AuthHelper.getUltimoUsuario()) ?? '' });

export function Login() {
  const { encerrarSessoes } = useAplicUsuarios();
  const form = useFormulario(campos, lerUltimoUsuario, ({ usuario, senha }: Credenciais) =>
    entrar(usuario, senha),
  );

  useEffect(() => {
    encerrarSessoes().catch(mostrarFalha);
  }, [encerrarSessoes]);

  return (
    <TelaDeEntrada titulo="ZELTO" botao="Entrar" ocupado={form.fase === 'salvando'} aoAvancar={form.salvar}>
      <Formulario {...form} aoConcluir={form.salvar} />
    </TelaDeEntrada>
  );
}
