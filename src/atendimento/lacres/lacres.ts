import { listaDaSolicitacao } from '@/atendimento/registro';
import { LacresSolicitacao } from '@/domain/lacresSolicitacao';

export const getAplicLacresSolicitacao = listaDaSolicitacao(LacresSolicitacao);
