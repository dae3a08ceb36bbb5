import { passou } from '@/platform/passou';

const esperas = new Set<{ desde: number; ms: number; seguir: () => void }>();

/** Whoever needs the wait no longer aborts it. */
export function esperar(ms: number, sinal?: AbortSignal): Promise<void> {
  return new Promise(resolver => {
    const espera = {
      desde: Date.now(),
      ms,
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

/**
 * Android stops the timers of an app in the background. The background task calls this to end the waits whose time is
 * over.
 */
export function encerrarEsperasVencidas(): void {
  for (const { desde, ms, seguir } of esperas) {
    if (passou(ms, desde)) seguir();
  }
}

/** Ends all waits now, since what they wait for won't come any more. */
export function encerrarEsperas(): void {
  for (const { seguir } of esperas) seguir();
}
