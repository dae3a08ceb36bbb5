import { MotivoSemPosicao, SemPosicao, type Posicao } from './posicao';

/** Tests put the crew on the map here; without a position the device finds none. */
export const gps: { posicao?: Posicao } = {};

export async function posicaoAtual(): Promise<Posicao> {
  if (!gps.posicao) throw new SemPosicao(MotivoSemPosicao.Indisponivel);
  return gps.posicao;
}
