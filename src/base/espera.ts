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

/** Android stops the clocks of an app in the background. Whoever is woken there ends the waits that are over. */
export function encerrarEsperasVencidas(): void {
  for (const { fim, seguir } of esperas) if (fim <= Date.now()) seguir();
}
