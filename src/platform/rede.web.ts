export const internetAlcancavel = async (): Promise<boolean> => navigator.onLine;

export const tipoDeConexao = async (): Promise<string> => (navigator.onLine ? 'unknown' : 'none');

/** Calls back at every change; answers how to stop. */
export function ouvirRede(aoMudar: () => void): () => void {
  const eventos = ['online', 'offline'];
  eventos.forEach(evento => window.addEventListener(evento, aoMudar));
  return () => eventos.forEach(evento => window.removeEventListener(evento, aoMudar));
}
