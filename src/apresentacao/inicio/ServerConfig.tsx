import type { StackScreenProps } from '@react-navigation/stack';

import { useAplicConfigCentralSolicitacoes } from '@/app/configCentral';
import { LoadingScreen } from '@/apresentacao/componentes/LoadingScreen';
import { mostrarFalha } from '@/apresentacao/componentes/mostrarFalha';
import { Texto } from '@/apresentacao/componentes/Texto';
import { texto } from '@/apresentacao/formulario/campos';
import type { Campos } from '@/apresentacao/formulario/estadoFormulario';
import { Formulario } from '@/apresentacao/formulario/Formulario';
import { useFormulario } from '@/apresentacao/formulario/useFormulario';

import type { RotasLogin } from './LoginNavigator';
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
  const { configurar, reconfigurarPorBanco } = useAplicConfigCentralSolicitacoes();
  const form = useFormulario(
    campos,
    () => reconfigurarPorBanco().catch(mostrarFalha),
    ({ endereco }: Servidor) => configurar(endereco),
  );

  const avancar = async () => {
    if (await form.salvar()) navigation.navigate('Login');
  };

  if (form.fase === 'lendo') return <LoadingScreen />;
  return (
    <TelaDeEntrada titulo="Zelto" botao="Avançar" ocupado={form.fase === 'salvando'} aoAvancar={avancar}>
      <Texto>Antes de qualquer coisa, por favor, informe o endereço do servidor.</Texto>
      <Formulario {...form} aoConcluir={avancar} />
    </TelaDeEntrada>
  );
}
