import { useCallback, useRef, useState } from 'react';

import { mostrarFalha } from './mostrarFalha';

/** Runs one work at a time, tells whether one runs, and shows its failure. A second press meanwhile does nothing. */
export function useOcupado(): [
  ocupado: boolean,
  executar: (trabalho: () => Promise<unknown>) => Promise<void>,
] {
  const emCurso = useRef(false);
  const [ocupado, setOcupado] = useState(false);
  const executar = useCallback(async (trabalho: () => Promise<unknown>) => {
    if (emCurso.current) return;
    emCurso.current = true;
    setOcupado(true);
    try {
      await trabalho();
    } catch (falha) {
      mostrarFalha(falha);
    } finally {
      emCurso.current = false;
      setOcupado(false);
    }
  }, []);
  return [ocupado, executar];
}
