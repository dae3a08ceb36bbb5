import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { DeslocamentoAvulso } from '@/domain/deslocamentoAvulso';

export class RepDeslocamentos extends RepCadBase<DeslocamentoAvulso> {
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

export const getAplicDeslocamentos = unico(
  () => new AplicDeslocamentos(new RepDeslocamentos(DeslocamentoAvulso)),
);
