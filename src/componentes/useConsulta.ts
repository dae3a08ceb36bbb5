import { useEffect, useEffectEvent, useState } from 'react';
import { AppState } from 'react-native';

import { ouvirMudancas } from '@/base/mudancas';

import { mostrarFalha } from './mostrarFalha';

interface Opcoes<T> {
  /** What a first reading that fails gives. */
  senao?: T;
  /** A new one asks for another reading. */
  chave?: string | number | null;
}

/**
 * What a screen shows of the database: undefined until it has been read, then kept in step with the tables of the
 * given records. While one reading is under way, all changes together ask for one more.
 */
export function useConsulta<T>(
  ler: () => Promise<T>,
  registros: readonly (new () => object)[] = [],
  { senao, chave }: Opcoes<T> = {},
): T | undefined {
  const [lido, setLido] = useState<T>();
  const lerAgora = useEffectEvent(ler);
  // Only the first failure is shown: later ones leave what the crew sees, and the next change tries again.
  const falhar = useEffectEvent((falha: unknown) => {
    if (lido !== undefined) return;
    mostrarFalha(falha);
    setLido(senao);
  });
  const ouvir = useEffectEvent((reler: () => void) => ouvirMudancas(registros, reler));

  useEffect(() => {
    let aberta = true;
    let lendo = false;
    let mudou = false;

    const reler = async () => {
      mudou = true;
      if (lendo) return;
      lendo = true;
      while (mudou && aberta) {
        mudou = false;
        try {
          const novo = await lerAgora();
          if (aberta) setLido(() => novo);
        } catch (falha) {
          if (aberta) falhar(falha);
        }
      }
      lendo = false;
    };

    void reler();
    const calar = ouvir(() => void reler());
    // The crew may come back on another day.
    const volta = AppState.addEventListener('change', estado => {
      if (estado === 'active') void reler();
    });
    return () => {
      aberta = false;
      volta.remove();
      calar();
    };
  }, [chave]);

  return lido;
}
