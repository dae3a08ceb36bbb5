import { impedeAsOutras } from '@/base/clienteConexao';
import { faltaEm, type FalhaDePedido } from '@/base/falhaDePedido';

/**
 * Tries one after the other, and answers what has failed. A failure keeps none of the others back, unless they would
 * fail, too; but each gets only one attempt from then on. Whatever waits out its time limit ends the turn: there are
 * others who wait. The next turn must begin with what hasn't been tried.
 */
export async function tentarTodos<T>(
  itens: Iterable<T>,
  tentar: (item: T, umaVez: boolean) => Promise<void>,
): Promise<unknown[]> {
  const falhas: unknown[] = [];
  for (const item of itens) {
    try {
      await tentar(item, falhas.length > 0);
    } catch (falha) {
      falhas.push(falha);
      if ((falha as FalhaDePedido).prazoVencido || (await impedeAsOutras(falha))) break;
    }
  }
  return falhas;
}

/** Whether something in the request is at fault: it fails, or gets no answer, while the server works. */
export const temCulpa = async (falha: unknown): Promise<boolean> =>
  Boolean(faltaEm(falha) || (falha as FalhaDePedido).status) && !(await impedeAsOutras(falha));

/** Several failures end as one. While anything may still go through by itself, nobody need see to the rest. */
export function lancar(falhas: unknown[]): void {
  if (falhas.length) throw falhas.findLast(faltaEm) ?? falhas[0];
}
