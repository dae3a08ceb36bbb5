/*
 * Declares the home stack as a static object, from which the route names and their parameters are
 * derived. One map provider wraps the whole navigator, so the map and the windows above it share
 * the same context, which lasts as long as the stack does. Each work order opens a nested stack
 * under a route of its own.
 */
import { createStackNavigator, createStackScreen } from '@react-navigation/stack';

import { Deslocamento } from '@/apresentacao/deslocamento/Deslocamento';
import { ConfiguracoesDashboard } from '@/apresentacao/fila/ConfiguracoesDashboard';
import { TotalizadorConcluidos } from '@/apresentacao/historico/TotalizadorConcluidos';
import { ControleVersao } from '@/apresentacao/home/ControleVersao';
import { Dashboard } from '@/apresentacao/home/Dashboard';
import {
  MapaCapacitora,
  MapaConsumidor,
  MapaPostes,
  MapaReguladora,
  MapaSeccionadora,
  MapaTransformadora,
} from '@/apresentacao/mapa/ListaDeElementos';
import { Mapa } from '@/apresentacao/mapa/Mapa';
import { MapaConfiguracao } from '@/apresentacao/mapa/MapaConfiguracao';
import { MapaProvider } from '@/apresentacao/mapa/MapaContext';
import { MapaDownload } from '@/apresentacao/mapa/MapaDownload';
import { NovaSolicitacaoComponente } from '@/apresentacao/novaSolicitacao/NovaSolicitacaoComponente';
import { DetalhesHistoricoSolicitacoes } from '@/visita/historico/DetalhesHistoricoSolicitacoes';

import { DetalhesSolicitacaoNavigator } from './DetalhesSolicitacaoNavigator';
import { useOpcoesDePilha } from './useOpcoesDePilha';

/** The home screen and what is reached from it. */
export const DashboardNavigator = createStackNavigator({
  screens: {
    DashboardScreen: Dashboard,
    ConfiguracoesDashboard,
    DeslocamentoAvulso: Deslocamento,
    NovaSolicitacao: NovaSolicitacaoComponente,
    ControleVersao,
    TotalizadorConcluidos,
    DetalhesHistoricoSolicitacoes,
    DetalhesSolicitacaoStack: createStackScreen({
      screen: DetalhesSolicitacaoNavigator,
      // The id tells the routes of one name apart: orders 3001 and 3002 can lie in the stack
      // together, while going to 3001 again finds the route it already has. Ids are strings, hence
      // the conversion.
      getId: ({ params }) => String(params.codigoEncaminhamento),
    }),
    Mapa,
  },
  groups: {
    // The map stays below them: Android would make another at the return.
    sobreOMapa: {
      screenOptions: { detachPreviousScreen: false },
      screens: {
        MapaPostes,
        MapaTransformadora,
        MapaSeccionadora,
        MapaReguladora,
        MapaCapacitora,
        MapaConsumidor,
        MapaConfiguracao,
        MapaDownload,
      },
    },
  },
}).with(function Inicio({ Navigator }) {
  // The provider has to stand outside the Navigator, since a context reaches only what is rendered
  // below it.
  return (
    <MapaProvider>
      <Navigator screenOptions={useOpcoesDePilha()} />
    </MapaProvider>
  );
});
