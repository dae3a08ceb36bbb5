import { useEffect, useEffectEvent } from 'react';

const SEGUNDO_MS = 1000;

/** For what goes with the clock while it is open. */
export function useRelogio(aoPassar: () => void): void {
  const passar = useEffectEvent(aoPassar);
  useEffect(() => {
    const relogio = setInterval(() => passar(), SEGUNDO_MS);
    return () => clearInterval(relogio);
  }, []);
}
