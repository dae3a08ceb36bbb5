import { createStackNavigator } from '@react-navigation/stack';

import { HistoricoSolicitacoes } from '@/apresentacao/historico/HistoricoSolicitacoes';
import { DetalhesHistoricoSolicitacoes } from '@/visita/historico/DetalhesHistoricoSolicitacoes';

import { useOpcoesDePilha } from './useOpcoesDePilha';

const Pilha = createStackNavigator<{
  HistoricoSolicitacoes: undefined;
  DetalhesHistoricoSolicitacoes: { codigoEncaminhamento: number };
}>();

export function HistoricoNavigator() {
  const opcoes = useOpcoesDePilha();
  return (
    <Pilha.Navigator screenOptions={{ ...opcoes, presentation: 'transparentModal' }}>
      <Pilha.Screen name="HistoricoSolicitacoes" component={HistoricoSolicitacoes} />
      <Pilha.Screen name="DetalhesHistoricoSolicitacoes" component={DetalhesHistoricoSolicitacoes} />
    </Pilha.Navigator>
  );
}
