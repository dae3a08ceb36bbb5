import { OPCOES_GPS } from '@/componentes/tema';
import { posicaoAtual } from '@/platform/localizacao';
import { MotivoSemPosicao, SemPosicao, type Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';

const SEGUNDA_TENTATIVA = { enableHighAccuracy: false, timeout: 5000 };
const PASSAGEIROS: unknown[] = [MotivoSemPosicao.Indisponivel, MotivoSemPosicao.TempoEsgotado];

/** A device that finds nothing in time is asked once more, and need not be exact then. */
export async function localizarEquipe(): Promise<Posicao> {
  try {
    return await posicaoAtual(OPCOES_GPS);
  } catch (falha) {
    if (!(falha instanceof SemPosicao && PASSAGEIROS.includes(falha.motivo))) throw falha;
    registrarErro(falha);
    return posicaoAtual(SEGUNDA_TENTATIVA);
  }
}
