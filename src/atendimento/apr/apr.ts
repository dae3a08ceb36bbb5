import { registroUnico } from '@/atendimento/registro';
import { Apr } from '@/domain/apr';

export const getAplicApr = registroUnico(Apr, { falha: 'Erro ao recuperar apr solicitacao no banco' });
