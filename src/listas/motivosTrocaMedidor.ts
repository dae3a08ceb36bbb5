/*
 * Maps MOTIVO_TROCA_MEDIDOR and declares its list, which has no flag for active rows; the search
 * covers descricao and id and sorts by them in that order.
 */
import { texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('MOTIVO_TROCA_MEDIDOR')
export class MotivoTrocaMedidor extends EntidadeBase {
  @texto('DESCRICAO', 30, { default: 'VAZIO' }) descricao!: string;
}

export const getAplicMotivosTrocaMedidor = lista<MotivoTrocaMedidor>({
  entidade: MotivoTrocaMedidor,
  caminho: 'v1/MotivoTrocaMedidor',
  responde: 'recebida',
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'] },
});
