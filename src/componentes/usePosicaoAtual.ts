import { useEffect, useEffectEvent, useRef, type RefObject } from 'react';

import { posicaoAtual } from '@/platform/localizacao';
import type { Posicao } from '@/platform/posicao';

import { avisarSemPosicao } from './avisarSemPosicao';
import { OPCOES_GPS } from './tema';

/** Where the crew is when the screen opens, as soon as the device knows. Nobody waits for it. */
export function usePosicaoAtual(
  aoFalhar: (falha: unknown) => void = avisarSemPosicao,
): RefObject<Posicao | null> {
  const posicao = useRef<Posicao>(null);
  const falhar = useEffectEvent(aoFalhar);
  useEffect(() => {
    let aberta = true;
    posicaoAtual(OPCOES_GPS).then(
      atual => {
        posicao.current = atual;
      },
      falha => aberta && falhar(falha),
    );
    return () => {
      aberta = false;
    };
  }, []);
  return posicao;
}
