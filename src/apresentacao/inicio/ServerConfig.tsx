/*
 * Asks for the server address, has the service configure itself with it, and then goes on to the
 * login. The button and the form's own completion share avancar, so both ways save before they
 * navigate.
 */
import type { StackScreenProps } from '@react-navigation/stack';

import type { RotasLogin } from '@/apresentacao/navegacao/LoginNavigator';
import { texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { Texto } from '@/componentes/Texto';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';

import { TelaDeEntrada } from './TelaDeEntrada';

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
  const form = useFormulario(
    campos,
    () => servico.reconfigurarPorBanco().catch(mostrarFalha),
    ({ endereco }: Servidor) => servico.configurar(endereco),
  );

  const avancar = async () => {
    // Only a save that answers true moves on; otherwise the crew stays here with the form.
    if (await form.salvar()) navigation.navigate('Login');
  };

  // The form is held back until its starting value has been read.
  if (form.fase === 'lendo') return <LoadingScreen />;
  return (
    <TelaDeEntrada titulo="Zelto" botao="Avançar" ocupado={form.fase === 'salvando'} aoAvancar={avancar}>
      <Texto>Antes de qualquer coisa, por favor, informe o endereço do servidor.</Texto>
      <Formulario {...form} aoConcluir={avancar} />
    </TelaDeEntrada>
  );
}
