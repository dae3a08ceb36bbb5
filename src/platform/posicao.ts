export interface Posicao {
  latitude: number;
  longitude: number;
}

/** A part of the world, in degrees. */
export interface Area {
  sul: number;
  norte: number;
  oeste: number;
  leste: number;
}

/** Times in milliseconds. */
export interface OpcoesPosicao {
  enableHighAccuracy: boolean;
  timeout: number;
  /** How old a position may be that the device already has; none, unless said otherwise. */
  maximumAge?: number;
}

/** Why there is no position; the first three are the browser's own codes. */
export enum MotivoSemPosicao {
  PermissaoNegada = 1,
  Indisponivel = 2,
  TempoEsgotado = 3,
  GpsDesativado = 4,
}

export class SemPosicao extends Error {
  constructor(readonly motivo: MotivoSemPosicao) {
    super(`Posição não obtida: ${MotivoSemPosicao[motivo]}.`);
  }
}

const RAIO_EQUADOR = 6_378_137;
const EXCENTRICIDADE_2 = 0.006_694_379_990_14;
const radianos = (graus: number) => (graus * Math.PI) / 180;

/** In metres on the ellipsoid, with its curvature half way: exact for a crew's day, not for another continent. */
export function distanciaGeodesica(de: Posicao, ate: Posicao): number {
  const meio = radianos((de.latitude + ate.latitude) / 2);
  const curvatura = Math.sqrt(1 - EXCENTRICIDADE_2 * Math.sin(meio) ** 2);
  const norte = (radianos(ate.latitude - de.latitude) * (1 - EXCENTRICIDADE_2)) / curvatura ** 2;
  const leste = radianos(ate.longitude - de.longitude) * Math.cos(meio);
  return (RAIO_EQUADOR / curvatura) * Math.hypot(norte, leste);
}
