import type { Regiao } from '@/platform/mapa';
import type { Posicao } from '@/platform/posicao';

export interface Tamanho {
  width: number;
  height: number;
}

const KM_POR_GRAU = 111.32;
const GRAU = Math.PI / 180;

/** Mercator's projection: shapes stay true, and a degree is as long upwards as it is sideways. */
const altura = (latitude: number) => Math.log(Math.tan(Math.PI / 4 + (latitude * GRAU) / 2)) / GRAU;

/** Fits the whole region into the view. What is left over shows more of the world around it. */
export function projetar(regiao: Regiao, { width, height }: Tamanho) {
  const { latitude, longitude, latitudeDelta, longitudeDelta } = regiao;
  const graus = altura(latitude + latitudeDelta / 2) - altura(latitude - latitudeDelta / 2);
  const escala = Math.min(width / longitudeDelta, height / graus);
  return {
    pixelsPorKm: escala / (KM_POR_GRAU * Math.cos(latitude * GRAU)),
    naTela: (posicao: Posicao) => ({
      left: width / 2 + (posicao.longitude - longitude) * escala,
      top: height / 2 - (altura(posicao.latitude) - altura(latitude)) * escala,
    }),
  };
}

/** The next distance that reads well on a scale: 1, 2 or 5, and zeros. */
export function distanciaRedonda(menor: number): number {
  const casa = 10 ** Math.floor(Math.log10(menor));
  return ([1, 2, 5].find(passo => passo * casa >= menor) ?? 10) * casa;
}
