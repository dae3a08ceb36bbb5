import type { Rotas } from './servicosMapas';

export type PontoDoCaminho = [latitude: number, longitude: number];

/** A letter holds five bits of a number, the lowest ones first; a sixth says that more follow. */
function decodificarNumeros(texto: string): number[] {
  const numeros: number[] = [];
  let valor = 0;
  let bits = 0;
  for (const letra of texto) {
    const grupo = letra.charCodeAt(0) - 63;
    valor |= (grupo & 0x1f) << bits;
    bits += 5;
    if (grupo & 0x20) continue;
    // The lowest bit is the sign.
    numeros.push(valor & 1 ? ~(valor >> 1) : valor >> 1);
    valor = 0;
    bits = 0;
  }
  return numeros;
}

/** The points of an encoded line, each of which is written as its distance from the one before. */
function decodificarLinha(texto: string): PontoDoCaminho[] {
  const numeros = decodificarNumeros(texto);
  const pontos: PontoDoCaminho[] = [];
  let latitude = 0;
  let longitude = 0;
  for (let i = 0; i + 1 < numeros.length; i += 2) {
    latitude += numeros[i];
    longitude += numeros[i + 1];
    pontos.push([latitude / 1e5, longitude / 1e5]);
  }
  return pontos;
}

/** The ways of a reply, the fastest first. */
export function caminhosDe({ routes }: Rotas): PontoDoCaminho[][] {
  return routes
    .flatMap(({ legs }) => legs.slice(-1))
    .sort((a, b) => a.duration.value - b.duration.value)
    .map(({ steps }) => steps.flatMap(({ polyline }) => decodificarLinha(polyline.points)));
}
