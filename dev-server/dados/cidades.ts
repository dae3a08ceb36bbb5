import { volta } from './linhas';

/** Centre of each municipality: UTM coordinates with the latitude and longitude that they stand for. */
const centros = [
  { x: 339401, y: 7001454, latitude: -27.1, longitude: -52.62 },
  { x: 353178, y: 7010488, latitude: -27.02, longitude: -52.48 },
  { x: 346492, y: 6989355, latitude: -27.21, longitude: -52.55 },
  { x: 361275, y: 6996177, latitude: -27.15, longitude: -52.4 },
  { x: 335216, y: 7018021, latitude: -26.95, longitude: -52.66 },
  { x: 330734, y: 6982502, latitude: -27.27, longitude: -52.71 },
  { x: 321474, y: 7006751, latitude: -27.05, longitude: -52.8 },
  { x: 349049, y: 7023735, latitude: -26.9, longitude: -52.52 },
];

const METROS_POR_GRAU_LATITUDE = 110_800;
const METROS_POR_GRAU_LONGITUDE = 99_100;

/** Every town has streets from west to east with a pole each 40 metres, and a lot on either side of it. */
export const RUAS = 11;
export const POSTES = 26;
/** In the middle, where the feeder crosses the streets. */
export const AVENIDA = 12;
const LOTES = RUAS * POSTES * 2;
/** The units of the eight municipalities. More of them live in further towns of the same names. */
export const UNIDADES = centros.length * LOTES;

const ENTRE_RUAS = 100;
const ENTRE_POSTES = 40;
const RECUO = 12;

/** Units with neighbouring numbers live far apart: this many lots, which meets every lot once. */
const SALTO = 37;
const SALTO_DE_VOLTA = 201;

/** A place in a town, so many metres north of its street. */
export function lugar(cidade: number, rua: number, poste: number, norteDaRua = 0) {
  const regiao = Math.floor(cidade / centros.length);
  const centro = volta(centros, cidade);
  const leste = (poste - AVENIDA) * ENTRE_POSTES;
  const norte = (rua - (RUAS - 1) / 2) * ENTRE_RUAS + norteDaRua;
  const latitude = centro.latitude + (regiao % 11) * 0.45 + norte / METROS_POR_GRAU_LATITUDE;
  const longitude = centro.longitude - Math.floor(regiao / 11) * 0.45 + leste / METROS_POR_GRAU_LONGITUDE;
  return {
    latitude: Number(latitude.toFixed(6)),
    longitude: Number(longitude.toFixed(6)),
    coordenadax: centro.x + leste,
    coordenaday: centro.y + norte,
  };
}

const trecho = (cidade: number, rua: number) => cidade * RUAS + rua;

/** The keys under which the map file and the orders know the equipment. */
export const chaves = {
  poste: (cidade: number, rua: number, poste: number) => 5_000 + trecho(cidade, rua) * POSTES + poste,
  /** One for each half of a street. */
  transformador: (cidade: number, rua: number, poste: number) =>
    4_000 + trecho(cidade, rua) * 2 + Number(poste > AVENIDA),
  seccionador: (cidade: number, rua: number) => 700 + trecho(cidade, rua),
  alimentador: (cidade: number) => 101 + cidade,
  subestacao: (cidade: number) => 11 + cidade,
};

/** Where the unit with this number lives, and what supplies it. */
export function ligacao(numero: number) {
  const rodada = Math.floor(numero / UNIDADES);
  const cidade = rodada * centros.length + (numero % centros.length);
  const lote = (Math.floor((numero % UNIDADES) / centros.length) * SALTO) % LOTES;
  const lado = lote % 2;
  const rua = Math.floor(lote / (POSTES * 2));
  const poste = Math.floor(lote / 2) % POSTES;
  return {
    cidade,
    rua,
    poste,
    numeroDaCasa: 100 + poste * 20 + lado,
    lugar: lugar(cidade, rua, poste, lado ? RECUO : -RECUO),
    idPoste: chaves.poste(cidade, rua, poste),
    idTransformador: chaves.transformador(cidade, rua, poste),
    idSeccionador: chaves.seccionador(cidade, rua),
    idAlimentador: chaves.alimentador(cidade),
    idSubestacao: chaves.subestacao(cidade),
  };
}

/** The unit so many lots further down the street. */
export function vizinho(numero: number, lotes: number): number {
  const naRodada = numero % UNIDADES;
  const passo = centros.length * SALTO_DE_VOLTA * lotes;
  return numero - naRodada + ((((naRodada + passo) % UNIDADES) + UNIDADES) % UNIDADES);
}
