const esperas = new Set<{ fim: number; seguir: () => void }>();

export function esperar(ms: number): Promise<void> {
  return new Promise(resolver => {
    const espera = {
      fim: Date.now() + ms,
      seguir: () => {
        esperas.delete(espera);
        resolver();
      },
    };
    esperas.add(espera);
    setTimeout(espera.seguir, ms);
  });
}

function encerrar(ate: number): void {
  for (const { fim, seguir } of esperas) if (fim <= ate) seguir();
}

/** Android stops the clocks of an app in the background. Whoever is woken there ends the waits that are over. */
export const encerrarEsperasVencidas = (): void => encerrar(Date.now());

/** For when what they wait for won't come any more. */
export const encerrarEsperas = (): void => encerrar(Infinity);
