/*
 * Shows which version of the app is running, on a plain page with an icon. The text is the
 * description of the update when the server can be reached, and VERSAO_API otherwise.
 */
import { StyleSheet, View } from 'react-native';

import { getClienteConexao } from '@/base/clienteConexao';
import { Header } from '@/componentes/Header';
import { Icone } from '@/componentes/Icone';
import { espacos, paleta, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useConsulta } from '@/componentes/useConsulta';
import { BackgroundPadrao, ViewLinha } from '@/componentes/vistas';
import { descricaoDaAtualizacao } from '@/platform/atualizacao';
import { VERSAO_API } from '@/platform/configuracao';

/**
 * The connection is asked first, and the description is read only when it answers yes.
 */
const lerDescricao = async () => ((await getClienteConexao().conectado()) ? descricaoDaAtualizacao() : '');

/** Which version runs on this device: what an update calls itself, as long as the server can be reached. */
export function SobreApp() {
  // Any falsy value, from a query without a result or an update without a description, makes the
  // text below fall back to VERSAO_API.
  const descricao = useConsulta(lerDescricao);
  return (
    <BackgroundPadrao>
      <Header canGoBack titulo="Sobre o app" corFundo={paleta.colors.gradient.verde} />
      <View style={estilos.conteudo}>
        <Icone name="info" size={tamanhos.icone.enorme} />
        <ViewLinha>
          <Texto>Versão do App: </Texto>
          <Texto estiloFonte={paleta.fonts.bold}>{descricao || VERSAO_API}</Texto>
        </ViewLinha>
      </View>
    </BackgroundPadrao>
  );
}

const estilos = StyleSheet.create({
  conteudo: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: espacos.medio },
});
