import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useState } from 'react';

import { AuthHelper } from '@/base/sessao';
import { unico } from '@/base/unico';
import { DefaultButton } from '@/componentes/DefaultButton';
import { texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { perguntar } from '@/componentes/perguntar';
import { paleta } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useConsulta } from '@/componentes/useConsulta';
import { ConfigCentralSolicitacoes } from '@/domain/configCentralSolicitacoes';
import { EnumTipoDialogo } from '@/enums';
import { notificacoesPermitidas } from '@/platform/notificacoes';
import { abrirAjustesDoApp } from '@/platform/permissoes';
import { registrarErro } from '@/platform/relatorioErros';
import { entrar } from '@/services/acesso/login';
import { getAplicUsuarios } from '@/services/acesso/usuarios';

import { MolduraDeAcesso } from './MolduraDeAcesso';

/** Of the screens that come before the session. */
export type RotasLogin = { ConfigurarServidor: undefined; Login: undefined };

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

const SEM_NOTIFICACOES =
  'As notificações do aplicativo estão bloqueadas: o aparelho não toca quando chegam novas solicitações.\nDeseja abrir as configurações para permiti-las?';

/** Nothing else would tell the crew why it never hears an order. */
async function conferirNotificacoes(): Promise<void> {
  if (await notificacoesPermitidas()) return;
  if (await perguntar(SEM_NOTIFICACOES, { tipo: EnumTipoDialogo.Atencao })) await abrirAjustesDoApp();
}

/**
 * The app may have ended without a logoff. A login screen that Android makes anew must leave the sign-in alone that is
 * under way.
 */
const encerrarSessoesPerdidas = unico(() => getAplicUsuarios().encerrarSessoes().catch(mostrarFalha));

const lerUltimoUsuario = async () => ({ usuario: (await AuthHelper.getUltimoUsuario()) ?? '' });

export function Login({ navigation }: StackScreenProps<RotasLogin, 'Login'>) {
  // Another server has refused nobody yet. The crew may be back from choosing it before it is stored.
  const motivoLogoff = useConsulta(AuthHelper.getMotivoLogoff, [ConfigCentralSolicitacoes]);
  /** The server may have moved, or be the wrong one: without another address nobody would get in. */
  const [falhou, setFalhou] = useState(false);

  const form = useFormulario(campos, lerUltimoUsuario, async ({ usuario, senha }: Credenciais) => {
    try {
      await entrar(usuario, senha);
    } catch (falha) {
      setFalhou(true);
      throw falha;
    }
    conferirNotificacoes().catch(registrarErro);
  });

  useEffect(() => void encerrarSessoesPerdidas(), []);

  return (
    <MolduraDeAcesso
      titulo="ZELTO"
      botao="Entrar"
      ocupado={form.fase === 'salvando'}
      aoAvancar={form.salvar}
      abaixo={
        falhou && (
          <DefaultButton
            corFundo={paleta.colors.surface}
            disabled={form.fase === 'salvando'}
            onPress={() => navigation.navigate('ConfigurarServidor')}
          >
            Corrigir endereço do servidor
          </DefaultButton>
        )
      }
    >
      {!!motivoLogoff && (
        <Texto accessibilityRole="alert" estiloFonte={paleta.fonts.bold}>
          {motivoLogoff}
        </Texto>
      )}
      <Formulario {...form} aoConcluir={form.salvar} />
    </MolduraDeAcesso>
  );
}
