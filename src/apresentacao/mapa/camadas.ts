/*
 * Reads the parts of the network that lie in the visible area and turns them into markers and
 * lines. useCamadas starts a reading whenever the view or the settings change, and lerCamadas
 * decides by switch and zoom what to fetch, all in parallel. Each reading gets the last accepted
 * layers, from which it fills whatever fails or isn't read anew. That result becomes the base of
 * the next one.
 */
import { useEffect, useRef, useState } from 'react';

import { ALTURA_DISPOSITIVO, LARGURA_DISPOSITIVO, paleta } from '@/componentes/tema';
import { EnumTipoMarcador } from '@/enums';
import {
  getAplicConsumidor,
  getAplicIcapacitora,
  getAplicIrreguladora,
  getAplicItransfor,
  getAplicPontoSc,
  getAplicRedePrimaria,
  getAplicRedeSecundaria,
  getAplicSeccionador,
  type Consumidor,
} from '@/map/familias';
import { getAplicMapa } from '@/map/mapa';
import type { ParametrosMapa } from '@/map/parametrosMapa';
import type { Linha, Vista } from '@/platform/mapaDeRede';
import type { Area } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';

import type { ItemDoMapa, TipoDeItem } from './MapaContext';

const MENOR_TABLET = 600;
/**
 * The shorter side decides, so the orientation doesn't matter: 800 by 1280 is a tablet, 412 by 915
 * isn't.
 */
const tablet = Math.min(ALTURA_DISPOSITIVO, LARGURA_DISPOSITIVO) >= MENOR_TABLET;

/** From which zoom on each part of the network shows. */
const ZOOM = tablet
  ? { elementos: 19, secundaria: 18, primaria: 16 }
  : { elementos: 18, secundaria: 16.5, primaria: 14 };
const NIVEIS_DA_PRIMARIA = 9;

/**
 * Consumidor is left out, as the imported type already has that name here.
 */
const { Postes, Transformadora, Seccionador, Reguladora, Capacitora, Predio } = EnumTipoMarcador;
const MENOR_PREDIO = 4;

type Elemento = { id: number; latitude: number; longitude: number };

const item = (tipoMarcador: TipoDeItem, descricao: string, { id, latitude, longitude }: Elemento) => ({
  tipoMarcador,
  descricao,
  id,
  latitude,
  longitude,
});

/**
 * Three units at one place still show as a consumer, four as a building.
 */
const daUc = (uc: Consumidor): ItemDoMapa =>
  item(uc.qtdeUc >= MENOR_PREDIO ? Predio : EnumTipoMarcador.Consumidor, uc.nomeConsumidor, uc);

/**
 * Binds a family to its marker and label, and returns the function that reads an area. The service
 * is passed as a getter, so it is fetched at each reading and not while the module loads.
 */
const pontosDe =
  <T extends Elemento>(
    servico: () => { recuperarPorArea: (area: Area) => Promise<T[]> },
    tipo: TipoDeItem,
    descricao: (elemento: T) => string,
  ) =>
  async (area: Area) =>
    (await servico().recuperarPorArea(area)).map(elemento => item(tipo, descricao(elemento), elemento));

/** All but the consumer units, which bring their lines along. */
const PONTOS: [keyof typeof SEM_PONTOS, (area: Area) => Promise<ItemDoMapa[]>][] = [
  ['exibirPoste', pontosDe(getAplicPontoSc, Postes, e => e.desricaoCaracteristica)],
  ['exibirTransformador', pontosDe(getAplicItransfor, Transformadora, e => e.descricaoRegiao)],
  ['exibirSeccionador', pontosDe(getAplicSeccionador, Seccionador, e => e.descricaoChave)],
  ['exibirRegulador', pontosDe(getAplicIrreguladora, Reguladora, e => String(e.id))],
  ['exibirCapacitor', pontosDe(getAplicIcapacitora, Capacitora, e => e.nomeRegiao)],
];

const { azulMapa, vermelho, silver } = paleta.colors.padroes;

/**
 * A stretch between a point and its source. A source coordinate of 0 counts as missing, and tracar
 * then drops the stretch.
 */
interface Trecho {
  latitude: number;
  longitude: number;
  latitudeFonte: number;
  longitudeFonte: number;
}

/** A segment that comes from a point without a position can't be shown. */
const tracar = (trechos: Trecho[], cor: string): Linha[] =>
  trechos
    .filter(({ latitudeFonte, longitudeFonte }) => latitudeFonte && longitudeFonte)
    .map(({ latitude, longitude, latitudeFonte, longitudeFonte }) => ({
      pontos: [
        [latitude, longitude],
        [latitudeFonte, longitudeFonte],
      ],
      cor,
      largura: 1,
    }));

/**
 * The order of these keys is the drawing order. Copies keep it, whichever reading ends first,
 * because values are only assigned to keys that already exist. The object is shared, so it must
 * not be changed in place.
 */
const SEM_PONTOS = {
  exibirPoste: [] as ItemDoMapa[],
  exibirTransformador: [] as ItemDoMapa[],
  exibirConsumidor: [] as ItemDoMapa[],
  exibirSeccionador: [] as ItemDoMapa[],
  exibirRegulador: [] as ItemDoMapa[],
  exibirCapacitor: [] as ItemDoMapa[],
};

export interface Camadas {
  /** In the order in which they are drawn, and listed where several stand together. */
  pontos: typeof SEM_PONTOS;
  primaria: Linha[];
  secundaria: Linha[];
  /** From the consumer units to the network. */
  ramais: Linha[];
}

const VAZIAS: Camadas = { pontos: SEM_PONTOS, primaria: [], secundaria: [], ramais: [] };

/** A layer that can't be read stays as it was. */
const ou = <T>(leitura: Promise<T>, anterior: T): Promise<T> =>
  leitura.catch(falha => {
    registrarErro(falha);
    return anterior;
  });

/** A layer of points that is switched off stays as well, until the zoom drops. */
async function lerPontos(vista: Vista, parametros: ParametrosMapa, antes: Camadas) {
  if (vista.zoom < ZOOM.elementos) return { pontos: SEM_PONTOS, ramais: [] };
  // A copy, since the previous layers may still be on the screen. The parallel readings each write
  // a key of their own.
  const pontos = { ...antes.pontos };
  const ler = async ([camada, buscar]: (typeof PONTOS)[number]) => {
    if (parametros[camada]) pontos[camada] = await ou(buscar(vista), pontos[camada]);
  };
  // Answers undefined if consumers are switched off, which leaves the lines to lerCamadas, and an
  // empty list if the secondary network is off, which clears them. If the reading fails, the
  // assignment is never reached and the old consumers stay.
  const lerUcs = async () => {
    if (!parametros.exibirConsumidor) return undefined;
    const ucs = await getAplicConsumidor().recuperarPorArea(vista);
    pontos.exibirConsumidor = ucs.map(daUc);
    return parametros.exibirRedeSecundaria ? tracar(ucs, silver) : [];
  };
  const [ramais] = await Promise.all([ou(lerUcs(), undefined), ...PONTOS.map(ler)]);
  return { pontos, ramais };
}

async function lerCamadas(vista: Vista, parametros: ParametrosMapa, antes: Camadas): Promise<Camadas> {
  if (!(await getAplicMapa().verificaExisteBanco())) return antes;
  const { exibirRedePrimaria, exibirRedeSecundaria, zoomRedePrimaria } = parametros;
  // The percentage spreads over nine zoom levels above the base. At 20, a phone shows the primary
  // network from 14 + 9 * 20 / 100 = 15.8, a tablet from 17.8.
  const zoomPrimaria = ZOOM.primaria + (NIVEIS_DA_PRIMARIA * zoomRedePrimaria) / 100;
  const comPrimaria = exibirRedePrimaria && vista.zoom >= zoomPrimaria;
  const comSecundaria = exibirRedeSecundaria && vista.zoom >= ZOOM.secundaria;
  const ler = async (servico: { recuperarPorArea: (area: Area) => Promise<Trecho[]> }, cor: string) =>
    tracar(await servico.recuperarPorArea(vista), cor);
  // Lines that are switched off or too far out become empty at once, unlike points, which
  // lerPontos may keep.
  const [{ pontos, ramais }, primaria, secundaria] = await Promise.all([
    lerPontos(vista, parametros, antes),
    comPrimaria ? ou(ler(getAplicRedePrimaria(), azulMapa), antes.primaria) : [],
    comSecundaria ? ou(ler(getAplicRedeSecundaria(), vermelho), antes.secundaria) : [],
  ]);
  // An empty list is an answer and stays. Only undefined falls back to the earlier lines, and just
  // while the primary network shows.
  return { pontos, primaria, secundaria, ramais: ramais ?? (comPrimaria ? antes.ramais : []) };
}

/** The network in the part of the world that the map shows. What was read for a place left behind is dropped. */
export function useCamadas(vista: Vista | undefined, parametros: ParametrosMapa): Camadas {
  const [camadas, setCamadas] = useState(VAZIAS);
  const anteriores = useRef(VAZIAS);
  useEffect(() => {
    if (!vista) return;
    let vale = true;
    void lerCamadas(vista, parametros, anteriores.current).then(novas => {
      if (!vale) return;
      // Kept in a ref so that the effect needn't depend on camadas, which would start a new
      // reading after each one. Dropped results never get here, so they can't become the base of
      // the next.
      anteriores.current = novas;
      setCamadas(novas);
    });
    return () => {
      vale = false;
    };
  }, [vista, parametros]);
  return camadas;
}
