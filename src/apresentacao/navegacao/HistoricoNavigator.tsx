/*
 * Stacks the history of requests and the details of one as transparent modals; the common options
 * are read in a component, as they come from a hook and must follow the setting for reduced
 * motion.
 */
import { createStackNavigator } from '@react-navigation/stack';

import { HistoricoSolicitacoes } from '@/apresentacao/historico/HistoricoSolicitacoes';
import { DetalhesHistoricoSolicitacoes } from '@/visita/historico/DetalhesHistoricoSolicitacoes';

import { useOpcoesDePilha } from './useOpcoesDePilha';

export const HistoricoNavigator = createStackNavigator({
  screenOptions: { presentation: 'transparentModal' },
  screens: { HistoricoSolicitacoes, DetalhesHistoricoSolicitacoes },
}).with(function Historico({ Navigator }) {
  return <Navigator screenOptions={useOpcoesDePilha()} />;
});
