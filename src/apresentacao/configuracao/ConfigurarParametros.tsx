import type { StackScreenProps } from '@react-navigation/stack';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { RotasConfiguracao } from '@/apresentacao/navegacao/ConfiguracaoNavigator';
import { SearchFieldUM } from '@/componentes/campos/listas';
import { DefaultButton } from '@/componentes/DefaultButton';
import { busca, oculto, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { Header } from '@/componentes/Header';
import { Rolagem } from '@/componentes/Rolagem';
import { espacos, paleta } from '@/componentes/tema';
import { ViewBase } from '@/componentes/ViewBase';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';
import { getAplicUsuarios } from '@/services/acesso/usuarios';

interface Parametros {
  urlApi: string;
  idUnidadeMovel: number | null;
  administrador: boolean;
}

const INTERVALO_SINCRONIZACAO = 1;
const erro = 'Campo obrigatório';

const campos: Campos<Parametros> = {
  urlApi: texto(
    'URL do servidor',
    { erro, editavel: ({ administrador }) => administrador },
    { autoCapitalize: 'none', inputMode: 'url' },
  ),
  idUnidadeMovel: busca(SearchFieldUM, { erro }),
  administrador: oculto(false),
};

async function ler(): Promise<Partial<Parametros>> {
  const usuario = await getAplicUsuarios().recuperarUsuarioLogado();
  const config = await getAplicConfigCentralSolicitacoes().recuperarConfiguracoes();
  return { ...config, administrador: usuario?.administrador };
}

/** Which mobile unit this device is. Until it has one, nobody can work with it. */
export function ConfigurarParametros({
  navigation,
}: StackScreenProps<RotasConfiguracao, 'ConfigurarParametros'>) {
  const form = useFormulario(campos, ler, ({ urlApi, idUnidadeMovel }: Parametros) =>
    getAplicConfigCentralSolicitacoes().configurar(urlApi, idUnidadeMovel, INTERVALO_SINCRONIZACAO),
  );
  const { bottom } = useSafeAreaInsets();

  const salvar = async () => {
    if (await form.salvar()) navigation.replace('FormacaoEquipe');
  };

  return (
    <View style={estilos.tela}>
      <Header titulo="Configurar parâmetros" corFundo={paleta.colors.gradient.verde} />
      <ViewBase loading={form.fase === 'lendo'}>
        <Rolagem contentContainerStyle={estilos.conteudo}>
          <Formulario {...form} />
        </Rolagem>
      </ViewBase>
      <View style={[estilos.barra, { paddingBottom: espacos.pagina + bottom }]}>
        <DefaultButton loading={form.fase === 'salvando'} disabled={form.fase !== 'pronto'} onPress={salvar}>
          SALVAR
        </DefaultButton>
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  tela: { flex: 1, backgroundColor: paleta.colors.onSurface },
  conteudo: { paddingVertical: espacos.pagina },
  barra: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    padding: espacos.pagina,
    backgroundColor: paleta.colors.background,
  },
});
