import type { AplicDecisao } from '@/atendimento/decisao/decisao';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { RepResultados } from '@/atendimento/registro';
import { AplicCadBase } from '@/base/aplicacoes';
import { QTD_REG_BLOCO_INSERT_UPDATE, RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { ExecucaoAtendimentoEncaminhamento, ServicosEfetuadosExecucao } from '@/domain/atendimento';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumEtapas, EnumSituacaoEncaminhamento } from '@/enums';
import { manterSo } from '@/estado/rascunhos';
import { getAplicServicosEfetuados } from '@/listas/servicosEfetuados';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicLogSituacaoEncaminhamento } from '@/services/encaminhamentos/logSituacaoEncaminhamento';

/** The performed services as their list has them. */
export const servicosDe = ({ servicosEfetuadosExecucao }: ExecucaoAtendimentoEncaminhamento) =>
  getAplicServicosEfetuados().recuperarPorIds(
    servicosEfetuadosExecucao.map(({ codigoServicoEfetuado }) => codigoServicoEfetuado),
  );

/** Another decision has left a conclusion without services: it doesn't count until the crew concludes anew. */
export const conclusaoEm = (execucao: ExecucaoAtendimentoEncaminhamento | null) =>
  execucao?.servicosEfetuadosExecucao.length ? execucao : null;

/** What the crew did on site, with the services that it performed. */
export class AplicExecucaoAtendimentoEncaminhamento extends AplicCadBase<ExecucaoAtendimentoEncaminhamento> {
  async recuperarUltimaExecucaoAtendimentoPorEncaminhamento(
    codigoEncaminhamento: number,
  ): Promise<ExecucaoAtendimentoEncaminhamento | null> {
    try {
      return await this.recuperarUm({
        where: { codigoEncaminhamento },
        order: { id: 'DESC' },
        loadEagerRelations: false,
        relations: { servicosEfetuadosExecucao: true },
      });
    } catch {
      throw new Error('Erro ao recuperar ultima execucao atendimento no banco');
    }
  }

  async recuperarConclusao(codigoEncaminhamento: number): Promise<ExecucaoAtendimentoEncaminhamento | null> {
    return conclusaoEm(await this.recuperarUltimaExecucaoAtendimentoPorEncaminhamento(codigoEncaminhamento));
  }

  /** Takes the place of what the crew had said before, of which the server has been told already. */
  execucaoAtendimentoEncaminhamento(
    codigoEncaminhamento: number,
    execucao: Partial<ExecucaoAtendimentoEncaminhamento>,
    servicos: number[],
  ): Promise<void> {
    return this.unidade(async eu => {
      const encaminhamento = await eu.com(getAplicEncaminhamentos).recuperarAberto(codigoEncaminhamento);
      const corrigida = await eu.existe({ where: { codigoEncaminhamento } });
      await eu.remover({ codigoEncaminhamento });
      const id = await eu.salvar({ ...execucao, id: undefined, codigoEncaminhamento });
      const efetuados = servicos.map(codigoServicoEfetuado => ({
        codigoServicoEfetuado,
        codigoExecucaoAtendimentoEncaminhamento: id,
      }));
      await eu.com(getRepServicosEfetuadosExecucao).salvarBloco(efetuados, QTD_REG_BLOCO_INSERT_UPDATE);
      await eu.acompanharInterrupcao(encaminhamento.codigoZTSolicitacao, execucao.quedaEnergia);
      if (corrigida) return;
      const log = eu.com(getAplicLogSituacaoEncaminhamento);
      await log.informarSituacao(encaminhamento);
      await log.novoLogSituacaoEncaminhamento(encaminhamento, EnumSituacaoEncaminhamento.Aceito);
    });
  }

  /**
   * Whether the crew executes the service. Another decision than before takes along what was done under the old one, and
   * what was typed and not saved, but for the conclusion's observation.
   */
  trocarDecisao<D extends AplicDecisao>(
    { id, codigoZTSolicitacao }: Encaminhamento,
    getDecisao: () => D,
    gravar: (decisao: D) => Promise<void>,
  ): Promise<void> {
    return this.unidade(async eu => {
      const decisao = eu.com(getDecisao);
      const antes = await decisao.ler(codigoZTSolicitacao);
      await gravar(decisao);
      const depois = await decisao.ler(codigoZTSolicitacao);
      if (depois?.isExecucao === antes?.isExecucao) return;
      await eu.esquecerResultado(id);
      // Inside the unit: if the app ends right after it, the next start can't see that the decision has changed.
      await manterSo(id, EnumEtapas.Conclusao, 'observacao');
    });
  }

  /** The crew has to say anew what it did. The charge for the visit stays, and so does what it has seen on site. */
  private async esquecerResultado(codigoEncaminhamento: number): Promise<void> {
    const execucao = await this.recuperarUltimaExecucaoAtendimentoPorEncaminhamento(codigoEncaminhamento);
    if (!execucao) return;
    const { id } = execucao;
    await this.salvar({
      id,
      servicoCancelado: false,
      cancelamentoDefinitivo: false,
      codigoMotivoCancelamento: 0,
      codigoMotivoDesligamento: 0,
      continuidadeObra: false,
    });
    await this.com(getRepServicosEfetuadosExecucao).remover({ codigoExecucaoAtendimentoEncaminhamento: id });
  }

  /** The confirmed outage says of the interruption what the conclusion says. */
  private async acompanharInterrupcao(codigoZtSolicitacao: number, quedaEnergia?: string): Promise<void> {
    const pdfs = this.com(getAplicPdfSolicitacao);
    const pdf = await pdfs.ler(codigoZtSolicitacao);
    if (pdf) await pdfs.salvar({ id: pdf.id, quedaEnergia });
  }
}

const getRepServicosEfetuadosExecucao = unico(() => new RepCadBase(ServicosEfetuadosExecucao));

export const getAplicExecucaoAtendimentoEncaminhamento = unico(
  () => new AplicExecucaoAtendimentoEncaminhamento(new RepResultados(ExecucaoAtendimentoEncaminhamento)),
);
