/*
 * Puts the home screen together: a header with the connection, a carousel with counters and map,
 * and below it the current work and the queue. The whole page is the header of a list without
 * rows, so that it scrolls as one and can be pulled to synchronise. The connection is read once
 * here and given to both the header and the queue. The carousel stays mounted under other screens,
 * while the two work panels give way to a loading screen.
 */
import { DrawerActions, useIsFocused, useNavigation } from '@react-navigation/native';
import { RefreshControl, StyleSheet } from 'react-native';

import { ServicoPendentes } from '@/apresentacao/fila/ServicoPendentes';
import { DateUtils } from '@/base/datas';
import { BackgroundGradient } from '@/componentes/BackgroundGradient';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Dialogo } from '@/componentes/Dialogo';
import { Header } from '@/componentes/Header';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { ListaRolavel } from '@/componentes/Rolavel';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { espacos, paleta } from '@/componentes/tema';
import { useJanelaDeixada } from '@/componentes/useJanelaDeixada';
import { useNavegacao } from '@/componentes/useNavegacao';
import { ViewBase } from '@/componentes/ViewBase';
import { estilosComuns } from '@/componentes/vistas';
import { useAppSelector } from '@/estado/estado';
import { SEM_ORDEM } from '@/estado/rascunhos';

import { Carousel } from './Carousel';
import { useConexao, usePreparativos } from './preparativos';
import { ServicoExecutado } from './ServicoExecutado';
import { sincronizar } from './sincronizar';
import { SolicitacoesMapa } from './SolicitacoesMapa';
import { Totalizadores } from './Totalizadores';

/**
 * Has no acao, unlike its counterpart: with a connection there is nothing to explain.
 */
const COM_CONEXAO = { descricao: 'Conectado', icone: { tipo: 'wifi' } };
const SEM_CONEXAO = {
  descricao: 'Sem conexão',
  icone: { tipo: 'wifi-off', cor: paleta.colors.error },
  // Opens the dialog at the press. The object itself stands outside the component, so it is the
  // same one on every render.
  acao: () =>
    Dialogo.abrir({
      mensagem: 'Você está sem conexão wi-fi ou 3g/4g, algumas funções podem não funcionar como o esperado.',
    }),
};

/** The crew's home screen. */
export function Dashboard() {
  // Needed beside useNavegacao because the menu is opened by a drawer action, which React
  // Navigation hands up to the drawer around this screen.
  const navegacao = useNavigation();
  // When this turns false, ServicoExecutado and ServicoPendentes are unmounted. They lose their
  // local state and start anew when the crew comes back, so nothing that must last may be kept in
  // them.
  const emFoco = useIsFocused();
  // The pull indicator follows the store and not the gesture, so it also turns for a
  // synchronisation that was started elsewhere.
  const sincronizando = useAppSelector(estado => estado.sincronismo.isSync);
  const conectado = useConexao();
  // While true, a button above the carousel leads to the download page.
  const haVersaoNova = usePreparativos();
  const { abrir } = useNavegacao();
  useJanelaDeixada(SEM_ORDEM, 'DashboardScreen');
  const abrirMenu = () => navegacao.dispatch(DrawerActions.openDrawer());

  return (
    <BackgroundGradient corFundo={paleta.colors.onSurface} style={estilosComuns.flex1}>
      <Header
        titulo={DateUtils.getSaudacaoConformeHoras()}
        acoes={[
          conectado ? COM_CONEXAO : SEM_CONEXAO,
          { descricao: 'Menu', icone: { tipo: 'settings' }, acao: abrirMenu },
        ]}
      />
      {/* A list without rows: within a plain scroll view the queue would draw all of its cards. */}
      <ListaRolavel
        data={null}
        renderItem={null}
        contentContainerStyle={estilos.conteudo}
        ListHeaderComponentStyle={estilosComuns.flex1}
        // Android would take the map off the page when it is scrolled away, and make another when it is back.
        removeClippedSubviews={false}
        refreshControl={<RefreshControl refreshing={sincronizando} onRefresh={sincronizar} />}
        ListHeaderComponent={
          <ViewBase>
            {haVersaoNova && (
              <DefaultButton style={estilos.atualizacao} onPress={() => abrir('ControleVersao')}>
                nova atualização disponível
              </DefaultButton>
            )}
            <Carousel>
              <Totalizadores />
              <SurfaceContainer
                title="Mapa"
                style={estilosComuns.flex1}
                actions={[{ descricao: 'Abrir mapa', icone: { tipo: 'expand' }, acao: () => abrir('Mapa') }]}
              >
                <SolicitacoesMapa />
              </SurfaceContainer>
            </Carousel>
            {/* Under another screen they would only follow changes that nobody sees. */}
            {emFoco ? (
              <>
                <ServicoExecutado />
                <ServicoPendentes conectado={conectado} />
              </>
            ) : (
              <LoadingScreen />
            )}
          </ViewBase>
        }
      />
    </BackgroundGradient>
  );
}

/**
 * flexGrow lets the content fill the screen when it is short and still grow beyond it when it is
 * long.
 */
const estilos = StyleSheet.create({
  conteudo: { flexGrow: 1, paddingTop: espacos.pequeno },
  atualizacao: { marginBottom: espacos.pequeno },
});
