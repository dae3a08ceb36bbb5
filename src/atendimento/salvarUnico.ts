import type { FindOptionsWhere } from 'typeorm';

import type { AplicCadBase } from '@/base/aplicacoes';
import { emTransacao } from '@/base/baseDados';
import type { RegistroSolicitacao } from '@/domain/registroSolicitacao';

/** Saves the one record of its kind that a request has: never a second one, whatever the caller knew of it. */
export function salvarUnico<T extends RegistroSolicitacao>(
  servico: AplicCadBase<T>,
  codigoZtSolicitacao: number,
  registro: Partial<T>,
): Promise<T['id']> {
  return emTransacao(async t => {
    const eu = servico.em(t);
    const gravado = await eu.recuperarUm({ where: { codigoZtSolicitacao } as FindOptionsWhere<T> });
    return eu.salvar({ ...registro, codigoZtSolicitacao, id: gravado?.id });
  });
}
