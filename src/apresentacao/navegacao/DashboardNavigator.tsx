import { createStackNavigator } from '@react-navigation/stack';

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

const MAPA = {
  Mapa,
  MapaPostes,
  MapaTransformadora,
  MapaSeccionadora,
  MapaReguladora,
  MapaCapacitora,
  MapaConsumidor,
  MapaConfiguracao,
  MapaDownload,
};

/** What the home stack's screens are opened with. */
type Rotas = Record<keyof typeof MAPA, object | undefined> & {
  DashboardScreen: undefined;
  ConfiguracoesDashboard: undefined;
  DeslocamentoAvulso: undefined;
  NovaSolicitacao: undefined;
  ControleVersao: undefined;
  TotalizadorConcluidos: undefined;
  DetalhesHistoricoSolicitacoes: { codigoEncaminhamento: number };
  DetalhesSolicitacaoStack: { codigoEncaminhamento: number };
};

const Pilha = createStackNavigator<Rotas>();

/** The home screen and what is reached from it. */
export function DashboardNavigator() {
  const opcoes = useOpcoesDePilha();
  return (
    <MapaProvider>
      <Pilha.Navigator initialRouteName="DashboardScreen" screenOptions={opcoes}>
        <Pilha.Screen name="DashboardScreen" component={Dashboard} />
        <Pilha.Screen name="ConfiguracoesDashboard" component={ConfiguracoesDashboard} />
        <Pilha.Screen name="DeslocamentoAvulso" component={Deslocamento} />
        <Pilha.Screen name="NovaSolicitacao" component={NovaSolicitacaoComponente} />
        <Pilha.Screen name="ControleVersao" component={ControleVersao} />
        <Pilha.Screen name="TotalizadorConcluidos" component={TotalizadorConcluidos} />
        <Pilha.Screen name="DetalhesHistoricoSolicitacoes" component={DetalhesHistoricoSolicitacoes} />
        <Pilha.Screen
          name="DetalhesSolicitacaoStack"
          component={DetalhesSolicitacaoNavigator}
          getId={({ params }) => String(params.codigoEncaminhamento)}
        />
        {Object.entries(MAPA).map(([rota, tela]) => (
          <Pilha.Screen key={rota} name={rota as keyof typeof MAPA} component={tela} />
        ))}
      </Pilha.Navigator>
    </MapaProvider>
  );
}
