/*
 * Asks for the address of the server, stores it and goes on to the login. The form starts with the
 * address in use, and both the button and the form's own completion go through avancar.
 */
import type { StackScreenProps } from '@react-navigation/stack';

import { texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { Texto } from '@/componentes/Texto';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';

import type { RotasLogin } from './Login';
import { MolduraDeAcesso } from './MolduraDeAcesso';

interface Servidor {
  endereco: string;
}

const campos: Campos<Servidor> = {
  endereco: texto(
    'URL do servidor',
    { erro: 'Campo obrigatório' },
    { autoCapitalize: 'none', inputMode: 'url' },
  ),
};

export function ServerConfig({ navigation }: StackScreenProps<RotasLogin, 'ConfigurarServidor'>) {
  const servico = getAplicConfigCentralSolicitacoes();
  const ler = async () => {
    // A failure here is shown but doesn't stop the reading: the form still gets the address known
    // so far, or none if there is no configuration.
    await servico.reconfigurarPorBanco().catch(mostrarFalha);
    return { endereco: (await servico.recuperarConfiguracoes())?.urlApi };
  };
  const form = useFormulario(campos, ler, ({ endereco }: Servidor) => servico.configurar(endereco));

  const avancar = async () => {
    // Moves on only if salvar reports success. With pop, the stack goes back to a Login it already
    // holds instead of putting a second one on top.
    if (await form.salvar()) navigation.navigate('Login', undefined, { pop: true });
  };

  if (form.fase === 'lendo') return <LoadingScreen />;
  return (
    <MolduraDeAcesso titulo="Zelto" botao="Avançar" ocupado={form.fase === 'salvando'} aoAvancar={avancar}>
      <Texto>Antes de qualquer coisa, por favor, informe o endereço do servidor.</Texto>
      <Formulario {...form} aoConcluir={avancar} />
    </MolduraDeAcesso>
  );
}
