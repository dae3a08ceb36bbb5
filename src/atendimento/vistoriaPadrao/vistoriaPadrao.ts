import { registroUnico } from '@/atendimento/registro';
import { VistoriaPadraoMedicaoConclusaoSolicitacao } from '@/domain/vistoriaEntradaServico';

export const getAplicVistoriaPadraoMedicaoConclusaoSolicitacao = registroUnico(
  VistoriaPadraoMedicaoConclusaoSolicitacao,
  { falha: 'Erro ao recuperar vistoria padrao medicao no banco' },
);
