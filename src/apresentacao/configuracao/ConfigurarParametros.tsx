/*
 * Asks for the server and the mobile unit of a device that has yet to be set up. It uses the same
 * reader, field definitions and `configurar` call as the general settings, but without the user's
 * preferences. After a successful save with the session still open, the crew's formation takes
 * this screen's place. The header offers signing out and no way back.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { sair } from '@/apresentacao/acesso/sair';
import { SearchFieldUM } from '@/componentes/campos/listas';
import { DefaultButton } from '@/componentes/DefaultButton';
import { busca } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { Header } from '@/componentes/Header';
import { Rolagem } from '@/componentes/Rolagem';
import { espacos, paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { ViewBase } from '@/componentes/ViewBase';
import { Coluna } from '@/componentes/vistas';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';
import { getAplicUsuarios } from '@/services/acesso/usuarios';

import { administrador, erro, INTERVALO_SINCRONIZACAO, lerServidor, urlApi, type Servidor } from './servidor';

/**
 * Here the unit has no `editavel` condition, unlike in the general settings, because a device
 * without a unit must be able to receive one from whoever is signed in.
 */
const campos: Campos<Servidor> = {
  urlApi,
  idUnidadeMovel: busca(SearchFieldUM, { erro }),
  administrador,
};

/** Which mobile unit this device is. Until it has one, nobody can work with it. */
export function ConfigurarParametros() {
  const { trocarPor } = useNavegacao();
  // No fourth argument is passed, as there are no preferences to store with the configuration.
  const form = useFormulario(campos, lerServidor, ({ urlApi, idUnidadeMovel }: Servidor) =>
    getAplicConfigCentralSolicitacoes().configurar(urlApi, idUnidadeMovel, INTERVALO_SINCRONIZACAO),
  );
  const { bottom } = useSafeAreaInsets();

  // Both conditions are needed: a failed save must stay here, and a save that ended the session
  // must not move on to a screen that belongs to it. The session is asked about only after the
  // save, since the save is what may end it.
  const salvar = async () => {
    // With another server the session has ended, and this screen with it.
    if ((await form.salvar()) && getAplicUsuarios().sessaoAberta()) trocarPor('FormacaoEquipe');
  };

  // The save bar lies outside the scroll, so it stays in view however long the form is. Its button
  // works only in the `pronto` phase, which keeps a second press from saving again while the first
  // is under way.
  return (
    <View style={estilos.tela}>
      <Header
        titulo="Configurar parâmetros"
        corFundo={paleta.colors.gradient.verde}
        acoes={[{ descricao: 'Sair', icone: { tipo: 'exit-to-app' }, acao: sair }]}
      />
      <ViewBase loading={form.fase === 'lendo'}>
        <Rolagem contentContainerStyle={estilos.conteudo}>
          <Formulario {...form} />
        </Rolagem>
      </ViewBase>
      <View style={[estilos.barra, { paddingBottom: espacos.pagina + bottom }]}>
        <Coluna style={estilos.coluna}>
          <DefaultButton
            loading={form.fase === 'salvando'}
            disabled={form.fase !== 'pronto'}
            onPress={salvar}
          >
            SALVAR
          </DefaultButton>
        </Coluna>
      </View>
    </View>
  );
}

/**
 * The bar's bottom padding is set where it is drawn, because the device's safe inset is known only
 * there: the page spacing plus `bottom`.
 */
const estilos = StyleSheet.create({
  tela: { flex: 1, backgroundColor: paleta.colors.onSurface },
  conteudo: { paddingVertical: espacos.pagina },
  barra: {
    flexDirection: 'row',
    justifyContent: 'center',
    paddingTop: espacos.pagina,
    backgroundColor: paleta.colors.background,
  },
  coluna: { alignItems: 'flex-end', paddingHorizontal: espacos.pagina },
});
