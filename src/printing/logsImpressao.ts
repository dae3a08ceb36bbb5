import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { LogsImpressao } from '@/domain/impressao';
import type { EnumTipoLogImpressao } from '@/enums';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';

/** What has reached the printer. It stays on the device. */
export class AplicLogsImpressao extends AplicCadBase<LogsImpressao> {
  async adicionarNovo(
    processoVisual: string,
    codigoSolicitacao: number,
    tipoImpressao: EnumTipoLogImpressao,
  ): Promise<void> {
    await this.salvar({ processoVisual, codigoSolicitacao, tipoImpressao, dataImpressao: new Date() });
  }

  /** The prints of one work order, the latest first. */
  recuperarDoEncaminhamento(codigoSolicitacao: number): Promise<LogsImpressao[]> {
    return this.recuperar({ where: { codigoSolicitacao }, order: { dataImpressao: 'DESC', id: 'DESC' } });
  }

  foiImpresso(codigoSolicitacao: number, tipoImpressao: EnumTipoLogImpressao): Promise<boolean> {
    return this.existe({ where: { codigoSolicitacao, tipoImpressao } });
  }

  /** Pages follow one another by request; within a page the latest change comes first. */
  async recuperarEncaminhamentos(pagina: number, texto: string): Promise<Encaminhamento[]> {
    const ordens = await getRepEncaminhamentos().recuperarImpressos(pagina, texto);
    return ordens.sort((a, b) => b.dataUltimaModificacao.getTime() - a.dataUltimaModificacao.getTime());
  }
}

export const getAplicLogsImpressao = unico(() => new AplicLogsImpressao(new RepCadBase(LogsImpressao)));
