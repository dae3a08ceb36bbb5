import { abrirAjustesDoApp } from '@/platform/permissoes';
import { MotivoSemPosicao, SemPosicao } from '@/platform/posicao';

import { Dialogo } from './Dialogo';

export const SEM_SINAL = 'Não foi possível localizar no mapa, certifique-se de que o GPS esteja ligado.';

/**
 * Says what the crew can do about a position that the device doesn't give. A slow fix is no reason to ask, unless the
 * caller has tried for long enough and says what it means.
 */
export function avisarSemPosicao(falha: unknown, depoisDeInsistir?: string): void {
  const motivo = falha instanceof SemPosicao ? falha.motivo : MotivoSemPosicao.GpsDesativado;
  if (motivo === MotivoSemPosicao.PermissaoNegada) {
    Dialogo.abrir({
      mensagem: 'Permissão negada!',
      acaoPrincipal: {
        descricao: 'Permitir acesso a localização.',
        icone: { tipo: 'location-off' },
        acao: abrirAjustesDoApp,
      },
    });
    return;
  }
  const mensagem = {
    [MotivoSemPosicao.TempoEsgotado]: depoisDeInsistir,
    [MotivoSemPosicao.Indisponivel]: depoisDeInsistir ?? SEM_SINAL,
    [MotivoSemPosicao.GpsDesativado]: 'GPS desativado, por favor, ative-o.',
  }[motivo];
  if (mensagem) Dialogo.abrir({ mensagem });
}
