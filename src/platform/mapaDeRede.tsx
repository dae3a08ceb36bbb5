'use dom';

import 'leaflet/dist/leaflet.css';

import type { DOMProps } from 'expo/dom';
import L from 'leaflet';
import { useEffect, useRef } from 'react';

import { desenharFigura, ladoDa, type Figura } from './figuras';
import type { Area, Posicao } from './posicao';

/** What the map shows, once it stands still. */
export interface Vista extends Area {
  zoom: number;
}

export interface Camera extends Posicao {
  zoom: number;
}

export interface Ponto extends Posicao {
  chave: string;
  figura: Figura;
}

export interface Linha {
  pontos: [latitude: number, longitude: number][];
  cor: string;
  largura: number;
}

export interface MapaDeRedeProps {
  /** A change of any number moves the map. `movimento` counts the moves, so that a place can be asked for twice. */
  camera: Camera & { movimento?: number };
  /** The later ones lie above the earlier ones. */
  pontos: readonly Ponto[];
  linhas: readonly Linha[];
  /** Where the crew is. The device's own map finds it out by itself. */
  usuario?: Posicao;
  /** Normal, satellite, hybrid or terrain, where there are pictures of the land. */
  tipo: 0 | 1 | 2 | 3;
  fundo: string;
  zoomMaximo?: number;
  aoMover: (vista: Vista) => Promise<void>;
  /** Where the finger is, whatever stands there. */
  aoTocar: (lugar: Camera) => Promise<void>;
  dom?: DOMProps;
}

/** Leaflet's canvas has at most two dots for each pixel. */
const NITIDEZ = 2;
const prontas = new Map<Figura, HTMLCanvasElement>();

/** Each picture is drawn once, and copied from then on. */
function imagemDa(figura: Figura): HTMLCanvasElement {
  const pronta = prontas.get(figura);
  if (pronta) return pronta;
  const nova = document.createElement('canvas');
  nova.width = nova.height = ladoDa(figura) * NITIDEZ;
  const tela = nova.getContext('2d') as CanvasRenderingContext2D;
  tela.scale(NITIDEZ, NITIDEZ);
  desenharFigura(tela, figura);
  prontas.set(figura, nova);
  return nova;
}

/** What Leaflet lends to a layer that draws itself. */
interface CamadaDoLeaflet {
  options: { figura: Figura };
  _point: L.Point;
  _renderer: { _drawing: boolean; _ctx: CanvasRenderingContext2D };
}

const Marcador: new (lugar: L.LatLngTuple, opcoes: object) => L.Layer = L.CircleMarker.extend({
  _updatePath(this: CamadaDoLeaflet) {
    const { options, _point, _renderer } = this;
    if (!_renderer._drawing) return;
    const lado = ladoDa(options.figura);
    _renderer._ctx.drawImage(imagemDa(options.figura), _point.x - lado / 2, _point.y - lado / 2, lado, lado);
  },
});

const marcar = ({ latitude, longitude, figura }: Ponto): L.Layer =>
  new Marcador([latitude, longitude], { figura, radius: ladoDa(figura) / 2, interactive: false });

/** Wider than the pictures, below which it lies. */
const AREA_DA_EQUIPE = { radius: 26, weight: 3, color: '#268bff', fillOpacity: 0.35, interactive: false };

/** The web views of older phones don't know `inset`. */
const TODA_A_AREA = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' } as const;

/** Leaflet takes no move while it zooms, and a zoom that outlives its map fails. */
const terminarZoom = (mapa: L.Map) =>
  (mapa as unknown as { _onZoomTransitionEnd: () => void })._onZoomTransitionEnd();

/** A map without pictures of the land. It runs in a browser, or in the one that Android lends the app. */
export default function MapaDeRede(props: MapaDeRedeProps) {
  const { camera, pontos, linhas, usuario, fundo, zoomMaximo = 21, aoMover, aoTocar } = props;
  const caixa = useRef<HTMLDivElement>(null);
  const mapa = useRef<L.Map>(undefined);
  const inicio = useRef({ zoomMaximo, aoMover, aoTocar });

  useEffect(() => {
    const novo = L.map(caixa.current as HTMLElement, {
      preferCanvas: true,
      attributionControl: false,
      zoomControl: false,
      maxZoom: inicio.current.zoomMaximo,
    });
    const avisar = () => {
      const area = novo.getBounds();
      void inicio.current.aoMover({
        sul: area.getSouth(),
        norte: area.getNorth(),
        oeste: area.getWest(),
        leste: area.getEast(),
        zoom: novo.getZoom(),
      });
    };
    L.control.zoom({ zoomInTitle: 'Aproximar', zoomOutTitle: 'Afastar' }).addTo(novo);
    L.control.scale({ imperial: false }).addTo(novo);
    novo.on('click', ({ latlng: { lat, lng } }) => {
      void inicio.current.aoTocar({ latitude: lat, longitude: lng, zoom: novo.getZoom() });
    });
    mapa.current = novo.on('moveend', avisar);
    // Panels open and close below the map: what is in its middle stays there.
    const tamanho = new ResizeObserver(() => novo.invalidateSize());
    tamanho.observe(caixa.current as HTMLElement);
    return () => {
      tamanho.disconnect();
      terminarZoom(novo);
      novo.remove();
    };
  }, []);

  // Android hands each camera over as a copy: the same numbers are no new move.
  const { latitude, longitude, zoom, movimento } = camera;
  useEffect(() => {
    const movido = mapa.current as L.Map;
    terminarZoom(movido);
    movido.setView([latitude, longitude], zoom);
  }, [latitude, longitude, zoom, movimento]);

  useEffect(() => {
    const desenho = L.layerGroup([
      ...linhas.map(linha =>
        L.polyline(linha.pontos, { color: linha.cor, weight: linha.largura, interactive: false }),
      ),
      ...(usuario ? [L.circleMarker([usuario.latitude, usuario.longitude], AREA_DA_EQUIPE)] : []),
      ...pontos.map(marcar),
    ]).addTo(mapa.current as L.Map);
    return () => void desenho.remove();
  }, [pontos, linhas, usuario]);

  // The layers inside are stacked up to 1000: kept to themselves, they stay below the app's windows.
  return <div ref={caixa} style={{ ...TODA_A_AREA, isolation: 'isolate', background: fundo }} />;
}
