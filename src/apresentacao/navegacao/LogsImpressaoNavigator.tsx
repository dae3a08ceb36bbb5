/*
 * Stacks the print logs and the details of one as transparent modals, with the common options read
 * during render; the route is called LogsImpressao although its component is LogsImpressaoPage.
 */
import { createStackNavigator } from '@react-navigation/stack';

import { DetalhesLogsImpressao } from '@/apresentacao/impressao/DetalhesLogsImpressao';
import { LogsImpressaoPage } from '@/apresentacao/impressao/LogsImpressaoPage';

import { useOpcoesDePilha } from './useOpcoesDePilha';

export const LogsImpressaoNavigator = createStackNavigator({
  screenOptions: { presentation: 'transparentModal' },
  screens: { LogsImpressao: LogsImpressaoPage, DetalhesLogsImpressao },
}).with(function Logs({ Navigator }) {
  return <Navigator screenOptions={useOpcoesDePilha()} />;
});
