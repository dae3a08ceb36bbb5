import { abrirAjustesDoApp } from '@/platform/permissoes';
import { MotivoSemPosicao, SemPosicao } from '@/platform/posicao';

import { Dialogo } from './Dialogo';

/** Says what the crew can do about a position that the device doesn't give. A slow fix is no reason to ask. */
export function avisarSemPosicao(falha: unknown): void {
  const motivo = falha instanceof SemPosicao ? falha.motivo : MotivoSemPosicao.GpsDesativado;
  if (motivo === MotivoSemPosicao.TempoEsgotado) return;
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
  Dialogo.abrir({
    mensagem:
      motivo === MotivoSemPosicao.Indisponivel
        ? 'Não foi possível localizar no mapa, certifique-se de que o GPS esteja ligado.'
        : 'GPS desativado, por favor, ative-o.',
  });
}
