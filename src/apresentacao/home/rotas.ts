import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useCallback } from 'react';

import { mostrarFalha } from '@/componentes/mostrarFalha';
import type { Encaminhamento } from '@/domain/encaminhamento';

import { useDashboard } from './DashboardContext';

const useHome = () => useNavigation<NavigationProp<ParamListBase>>();

/** Opens a screen of the home stack. Undefined while the stack has no such screen: then nothing may offer it. */
export function useRota(rota: string): ((parametros?: object) => void) | undefined {
  const { getState, navigate } = useHome();
  const abrir = useCallback((parametros?: object) => navigate(rota, parametros), [navigate, rota]);
  return getState().routeNames.includes(rota) ? abrir : undefined;
}

/** Selects a work order and opens the given screen of its stack. */
export function useAbrirSolicitacao(
  screen: 'DetalhesSolicitacao' | 'IniciarSolicitacao',
): ((encaminhamento: Encaminhamento) => Promise<void>) | undefined {
  const { abrirDetalhesSolicitacao } = useDashboard();
  const abrirPilha = useRota('DetalhesSolicitacaoStack');
  const abrir = useCallback(
    async (encaminhamento: Encaminhamento) => {
      try {
        if (await abrirDetalhesSolicitacao(encaminhamento)) abrirPilha?.({ screen });
      } catch (falha) {
        mostrarFalha(falha);
      }
    },
    [abrirDetalhesSolicitacao, abrirPilha, screen],
  );
  return abrirPilha && abrir;
}
