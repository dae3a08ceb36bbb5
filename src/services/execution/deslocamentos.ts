/*
 * Finds the drive outside any work order that is still under way, with the service handing the
 * question on to its repository.
 */
import { AplicCadBase } from '@/app/aplicacoes';
import { RepCadBase } from '@/app/repositorios';
import { unico } from '@/app/unico';
import { DeslocamentoAvulso } from '@/domain/entities/deslocamentoAvulso';

export class RepDeslocamentos extends RepCadBase<DeslocamentoAvulso> {
  /**
   * Here the closed flag is the text 'N', not a boolean as in crew formations. Null means that no
   * such drive is open.
   */
  recuperarAvulsoEmAndamento(): Promise<DeslocamentoAvulso | null> {
    return this.recuperarUm({ where: { encerrado: 'N' } });
  }
}

/** The crew's drives that belong to no work order. */
export class AplicDeslocamentos extends AplicCadBase<DeslocamentoAvulso, RepDeslocamentos> {
  recuperarAvulsoEmAndamento(): Promise<DeslocamentoAvulso | null> {
    return this.rep.recuperarAvulsoEmAndamento();
  }
}

export const getRepDeslocamentos = unico(() => new RepDeslocamentos(DeslocamentoAvulso));
export const getAplicDeslocamentos = unico(() => new AplicDeslocamentos(getRepDeslocamentos()));
export const useAplicDeslocamentos = getAplicDeslocamentos;
