/*
 * Asks the browser once for the position and turns a failure into `SemPosicao`.
 */
import { MotivoSemPosicao, SemPosicao, type OpcoesPosicao, type Posicao } from './posicao';

export function posicaoAtual(opcoes: OpcoesPosicao): Promise<Posicao> {
  return new Promise((resolver, falhar) => {
    if (!navigator.geolocation) return falhar(new SemPosicao(MotivoSemPosicao.Indisponivel));
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolver({ latitude, longitude }),
      ({ code }) => falhar(new SemPosicao(code)),
      opcoes,
    );
  });
}
