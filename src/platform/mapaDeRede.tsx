'use dom';

import 'leaflet/dist/leaflet.css';

import type { DOMProps } from 'expo/dom';
import L from 'leaflet';
import { useEffect, useRef } from 'react';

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
  /** Where the crew is. The device's own map finds it out by itself. */
  usuario?: Ponto;
  /** Normal, satellite, hybrid or terrain, where there are pictures of the land. */
  tipo: 0 | 1 | 2 | 3;
  fundo: string;
  zoomMaximo?: number;
  aoMover: (vista: Vista) => Promise<void>;
  aoTocar: (chave: string) => Promise<void>;
  /** Where no point is. */
  aoTocarLugar: (lugar: Posicao) => Promise<void>;
  dom?: DOMProps;
}

const circulo = ({ latitude, longitude, cor, raio }: Ponto, interactive = true) =>
  L.circleMarker([latitude, longitude], {
    radius: raio,
    weight: 1,
    color: cor,
    fillOpacity: 0.8,
    interactive,
    bubblingMouseEvents: false,
  });

/** A map without pictures of the land. It runs in a browser, or in the one that Android lends the app. */
export default function MapaDeRede(props: MapaDeRedeProps) {
  const { camera, pontos, linhas, usuario, fundo, zoomMaximo = 21, aoMover, aoTocar, aoTocarLugar } = props;
  const caixa = useRef<HTMLDivElement>(null);
  const mapa = useRef<L.Map>(undefined);
  const inicio = useRef({ camera, zoomMaximo, aoMover, aoTocarLugar });

  useEffect(() => {
    const { latitude, longitude, zoom } = inicio.current.camera;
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
      void inicio.current.aoTocarLugar({ latitude: lat, longitude: lng });
    });
    mapa.current = novo.on('moveend', avisar).setView([latitude, longitude], zoom);
    // Panels open and close below the map: what is in its middle stays there.
    const tamanho = new ResizeObserver(() => novo.invalidateSize());
    tamanho.observe(caixa.current as HTMLElement);
    return () => {
      tamanho.disconnect();
      novo.remove();
    };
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
      ...pontos.map(ponto => circulo(ponto).on('click', () => void aoTocar(ponto.chave))),
      // It hides nothing from the finger.
      ...(usuario ? [circulo(usuario, false)] : []),
    ]).addTo(mapa.current as L.Map);
    return () => void desenho.remove();
  }, [pontos, linhas, usuario, aoTocar]);

  // The layers inside are stacked up to 1000: kept to themselves, they stay below the app's windows.
  return (
    <div ref={caixa} style={{ position: 'absolute', inset: 0, isolation: 'isolate', background: fundo }} />
  );
}
