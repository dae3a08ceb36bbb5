import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';

import { esperar } from '@/base/espera';
import { apagarDaJanela, janelaComRascunho, type Janela } from '@/estado/rascunhos';
import { registrarErro } from '@/platform/relatorioErros';

import { useNavegacao, type Rotas } from './useNavegacao';

/** By then its forms have compared what was typed with what is stored. */
const ATE_LER_MS = 500;

/**
 * Opens the window again over which the app or the session has ended, with what the crew had typed there. If there are
 * more of them, each follows once the one before it is closed.
 */
export function useJanelaDeixada(codigoEncaminhamento: number, tela: keyof Rotas): void {
  const emFoco = useIsFocused();
  const { reabrir, voltarPara } = useNavegacao();
  const reaberta = useRef<Janela>(undefined);
  const procurar = useEffectEvent(async () => {
    if (reaberta.current) await apagarDaJanela(codigoEncaminhamento, reaberta.current);
    reaberta.current = await janelaComRascunho(codigoEncaminhamento);
    if (!reaberta.current) return;
    reabrir(reaberta.current);
    await esperar(ATE_LER_MS);
    // The app had ended right after the save.
    if (!(await janelaComRascunho(codigoEncaminhamento))) voltarPara(tela);
  });
  useEffect(() => {
    if (!emFoco) return;
    // A screen that brings its navigator along can't open another before the next turn.
    const espera = setTimeout(() => procurar().catch(registrarErro));
    return () => clearTimeout(espera);
  }, [emFoco]);
}
