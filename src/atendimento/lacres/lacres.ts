/*
 * Gives the seals' window its ler and substituir, both built by listaDaSolicitacao.
 */
import { listaDaSolicitacao } from '@/atendimento/registro';
import { LacresSolicitacao } from '@/domain/lacresSolicitacao';

export const getAplicLacresSolicitacao = listaDaSolicitacao(LacresSolicitacao, {
  falha: 'Erro ao recuperar lacres solicitacao',
});
