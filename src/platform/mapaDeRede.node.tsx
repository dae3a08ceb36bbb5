/*
 * Renders the network map as plain elements, so that tests read lines as text and tap points by
 * clicking. An effect reports the visible area to `aoMover`; clicks give `aoTocar` a place and the
 * camera's zoom.
 */
import { useEffect, useRef } from 'react';

import type { MapaDeRedeProps } from './mapaDeRede';

/**
 * In degrees: a camera at latitude -28 sees from -28.002 to -27.998.
 */
const METADE = 0.002;

/** Tests have no canvas: the camera sees a square around its place, and each point is a button. */
export default function MapaDeRede({ camera, pontos, linhas, aoMover, aoTocar }: MapaDeRedeProps) {
  const avisar = useRef(aoMover);
  const { latitude, longitude, zoom, movimento } = camera;
  // It depends on the camera's values, not on the object: a copy reports nothing, while a new
  // `movimento` reports the same place again.
  useEffect(() => {
    const area = { sul: latitude - METADE, norte: latitude + METADE, oeste: longitude - METADE };
    void avisar.current({ ...area, leste: longitude + METADE, zoom });
  }, [latitude, longitude, zoom, movimento]);
  return (
    <>
      <button onClick={() => void aoTocar(camera)}>lugar</button>
      {linhas.map(({ cor, largura, pontos: trajeto }, posicao) => (
        <i key={posicao}>{`${cor} ${largura} ${trajeto.join(' ')}`}</i>
      ))}
      {pontos.map(({ chave, latitude, longitude }) => (
        <button key={chave} onClick={() => void aoTocar({ latitude, longitude, zoom: camera.zoom })}>
          {chave}
        </button>
      ))}
    </>
  );
}
