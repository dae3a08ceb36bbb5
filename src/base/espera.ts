const esperas = new Set<{ fim: number; seguir: () => void }>();

/** Whoever needs the wait no longer aborts it. */
export function esperar(ms: number, sinal?: AbortSignal): Promise<void> {
  return new Promise(resolver => {
    const espera = {
      fim: Date.now() + ms,
      seguir: () => {
        clearTimeout(relogio);
        esperas.delete(espera);
        resolver();
      },
    };
    const relogio = setTimeout(espera.seguir, ms);
    esperas.add(espera);
    sinal?.addEventListener('abort', espera.seguir);
  });
}

function encerrar(ate: number): void {
  for (const { fim, seguir } of esperas) if (fim <= ate) seguir();
}

/**
 * Android stops the timers of an app in the background. The background task calls this to end the waits whose time is
 * over.
 */
export const encerrarEsperasVencidas = (): void => encerrar(Date.now());

/** Ends all waits now, since what they wait for won't come any more. */
export const encerrarEsperas = (): void => encerrar(Infinity);
