import { listaDaSolicitacao, registroUnico } from '@/atendimento/registro';
import {
  BoletimAfericaoLacreDeixadoSolicitacao,
  BoletimAfericaoLacreEncontradoSolicitacao,
  BoletimAfericaoResultSolicitacao,
} from '@/domain/boletimAfericao';

export const getAplicBoletimAfericaoResultSolicitacao = registroUnico(BoletimAfericaoResultSolicitacao, {
  falha: 'Erro ao recuperar boletim afericao resultado no banco',
});

export const getAplicBoletimAfericaoLacreDeixadoSolicitacao = listaDaSolicitacao(
  BoletimAfericaoLacreDeixadoSolicitacao,
  { falha: 'Erro ao recuperar boletim afericao lacre deixado no banco' },
);

export const getAplicBoletimAfericaoLacreEncontradoSolicitacao = listaDaSolicitacao(
  BoletimAfericaoLacreEncontradoSolicitacao,
  { falha: 'Erro ao recuperar boletim afericao lacre encontrado no banco' },
);
