import { ladoDa } from '@/platform/figuras';
import type { Camera, Ponto } from '@/platform/mapaDeRede';
import type { Posicao } from '@/platform/posicao';

/** How far from a finger a thing may stand, in pixels. */
const ALCANCE = 24;
/** In pixels. An order and its unit come from two databases, so their positions differ a little. */
const MESMO_LUGAR = 1;
/** In pixels, before any zoom. */
const VOLTA_DO_MUNDO = 256;

function distancia(dedo: Camera, { latitude, longitude }: Posicao): number {
  const pixelsPorGrau = (VOLTA_DO_MUNDO * 2 ** dedo.zoom) / 360;
  const norte = (latitude - dedo.latitude) / Math.cos((dedo.latitude * Math.PI) / 180);
  return pixelsPorGrau * Math.hypot(norte, longitude - dedo.longitude);
}

function maisProximo<T extends Posicao>(coisas: readonly T[], dedo: Camera, alcance: (coisa: T) => number) {
  let menor = Infinity;
  let achada: T | undefined;
  for (const coisa of coisas) {
    const longe = distancia(dedo, coisa);
    if (longe > alcance(coisa) || longe > menor + MESMO_LUGAR) continue;
    menor = Math.min(menor, longe);
    achada = coisa;
  }
  return achada;
}

/** What a finger means: the nearest thing, and the last one of those in one place. */
export const noDedo = <T extends Posicao>(coisas: readonly T[], dedo: Camera) =>
  maisProximo(coisas, dedo, () => ALCANCE);

/** The same, but the finger must be on the picture: beside it, it means the place on the map. */
export const sobODedo = (pontos: readonly Ponto[], dedo: Camera) =>
  maisProximo(pontos, dedo, ({ figura }) => ladoDa(figura) / 2);
