export const emRede = async (): Promise<boolean> => navigator.onLine;

/** Calls back at every change; answers how to stop. */
export function ouvirRede(aoMudar: () => void): () => void {
  const eventos = ['online', 'offline'];
  eventos.forEach(evento => window.addEventListener(evento, aoMudar));
  return () => eventos.forEach(evento => window.removeEventListener(evento, aoMudar));
}
