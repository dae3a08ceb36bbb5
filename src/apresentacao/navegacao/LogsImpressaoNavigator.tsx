import { createStackNavigator } from '@react-navigation/stack';

import { DetalhesLogsImpressao } from '@/apresentacao/impressao/DetalhesLogsImpressao';
import { LogsImpressaoPage } from '@/apresentacao/impressao/LogsImpressaoPage';
import type { LogsImpressao } from '@/domain/impressao';

import { useOpcoesDePilha } from './useOpcoesDePilha';

const Pilha = createStackNavigator<{
  LogsImpressao: undefined;
  DetalhesLogsImpressao: { logs: LogsImpressao[] };
}>();

export function LogsImpressaoNavigator() {
  const opcoes = useOpcoesDePilha();
  return (
    <Pilha.Navigator screenOptions={{ ...opcoes, presentation: 'transparentModal' }}>
      <Pilha.Screen name="LogsImpressao" component={LogsImpressaoPage} />
      <Pilha.Screen name="DetalhesLogsImpressao" component={DetalhesLogsImpressao} />
    </Pilha.Navigator>
  );
}
