'use dom';

import 'leaflet/dist/leaflet.css';

import type { DOMProps } from 'expo/dom';
import L from 'leaflet';
import { useEffect, useRef } from 'react';

/** What the map shows, once it stands still. */
export interface Vista {
  sul: number;
  norte: number;
  oeste: number;
  leste: number;
  zoom: number;
}

export interface Camera {
  latitude: number;
  longitude: number;
  zoom: number;
}

export interface Ponto {
  chave: string;
  latitude: number;
  longitude: number;
  cor: string;
  /** In pixels. */
  raio: number;
}

export interface Linha {
  pontos: [latitude: number, longitude: number][];
  cor: string;
  largura: number;
}

export interface MapaDeRedeProps {
  /** Each new one moves the map there. */
  camera: Camera;
  pontos: readonly Ponto[];
  linhas: readonly Linha[];
  /** Normal, satellite, hybrid or terrain, where there are pictures of the land. */
  tipo: 0 | 1 | 2 | 3;
  fundo: string;
  aoMover: (vista: Vista) => Promise<void>;
  aoTocar: (chave: string) => Promise<void>;
  dom?: DOMProps;
}

const ZOOM_MAXIMO = 21;

/** A map without pictures of the land. It runs in a browser, or in the one that Android lends the app. */
export default function MapaDeRede({ camera, pontos, linhas, fundo, aoMover, aoTocar }: MapaDeRedeProps) {
  const caixa = useRef<HTMLDivElement>(null);
  const mapa = useRef<L.Map>(undefined);
  const inicio = useRef({ camera, aoMover });

  useEffect(() => {
    const { latitude, longitude, zoom } = inicio.current.camera;
    const novo = L.map(caixa.current as HTMLElement, {
      preferCanvas: true,
      attributionControl: false,
      maxZoom: ZOOM_MAXIMO,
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
    L.control.scale({ imperial: false }).addTo(novo);
    mapa.current = novo.on('moveend', avisar).setView([latitude, longitude], zoom);
    return () => void novo.remove();
  }, []);

  useEffect(() => {
    if (camera !== inicio.current.camera)
      mapa.current?.setView([camera.latitude, camera.longitude], camera.zoom);
  }, [camera]);

  useEffect(() => {
    const desenho = L.layerGroup([
      ...linhas.map(linha =>
        L.polyline(linha.pontos, { color: linha.cor, weight: linha.largura, interactive: false }),
      ),
      ...pontos.map(({ chave, latitude, longitude, cor, raio }) =>
        L.circleMarker([latitude, longitude], { radius: raio, weight: 1, color: cor, fillOpacity: 0.8 }).on(
          'click',
          () => void aoTocar(chave),
        ),
      ),
    ]).addTo(mapa.current as L.Map);
    return () => void desenho.remove();
  }, [pontos, linhas, aoTocar]);

  // The layers inside are stacked up to 1000: kept to themselves, they stay below the app's windows.
  return (
    <div ref={caixa} style={{ position: 'absolute', inset: 0, isolation: 'isolate', background: fundo }} />
  );
}
