import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { LogSituacaoEncaminhamento, type Encaminhamento } from '@/domain/encaminhamento';
import {
  EnumAcaoAtualizacaoEncaminhamento,
  EnumEtapaEncaminhamento,
  EnumOperacaoEnvio,
  EnumSituacaoEncaminhamento,
} from '@/enums';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

import { getRepEncaminhamentos } from './repEncaminhamentos';

/** Tells the server where the crew stands with an order. A key without value is left out of the JSON text. */
export interface AtualizacaoSituacaoEncaminhamentoDTO {
  CodigoEncaminhamento: number;
  MotivoDesistencia: string | null;
  CodigoMotivoDesistencia: number | null;
  Acao?: EnumAcaoAtualizacaoEncaminhamento;
}

type Mudado = Pick<Encaminhamento, 'id' | 'situacao'>;

/** What an action is told from: the logged change, and the stage that the order has reached since. */
type Mudanca = Pick<LogSituacaoEncaminhamento, 'situacaoAnterior' | 'situacaoPosterior'> & {
  encaminhamento: Pick<Encaminhamento, 'etapa'>;
};

const { Pendente, Aceito, DesistenciaNaUM, Resgatada, Concluida } = EnumSituacaoEncaminhamento;
const Acao = EnumAcaoAtualizacaoEncaminhamento;

const acaoPorEtapa: Partial<Record<EnumEtapaEncaminhamento, EnumAcaoAtualizacaoEncaminhamento>> = {
  [EnumEtapaEncaminhamento.Execucao]: Acao.AtualizacaoDeExecucao,
  [EnumEtapaEncaminhamento.Retorno]: Acao.SaidaLocal,
};

const acaoPorSituacao: Partial<Record<EnumSituacaoEncaminhamento, EnumAcaoAtualizacaoEncaminhamento>> = {
  [DesistenciaNaUM]: Acao.DesistenciaDeSolicitacao,
  [Resgatada]: Acao.ResgateSolicitacao,
  [Concluida]: Acao.ConclusaoDeSolicitacao,
};

/** How an order starts on this device. */
const ACEITE = {
  situacaoAnterior: Pendente,
  situacaoPosterior: Aceito,
  observacao: '',
  codigoMotivoDesistencia: 0,
};

/** What has happened to each order on this device. The rows stay here: the server gets status updates. */
export class AplicLogSituacaoEncaminhamento extends AplicCadBase<LogSituacaoEncaminhamento> {
  novoLogSituacaoEncaminhamento(
    encaminhamento: Mudado,
    situacaoPosterior: EnumSituacaoEncaminhamento,
    codigoMotivoDesistencia?: number,
    observacao?: string,
  ): Promise<void> {
    return this.registrar([encaminhamento], { situacaoPosterior, codigoMotivoDesistencia, observacao });
  }

  registrarAceites(encaminhamentos: Mudado[]): Promise<void> {
    return this.registrar(encaminhamentos, ACEITE);
  }

  /** The same change of all of them. */
  registrar(encaminhamentos: Mudado[], mudanca: Partial<LogSituacaoEncaminhamento>): Promise<void> {
    const dataModificacao = new Date();
    const linhas = encaminhamentos.map(({ id, situacao }) => ({
      situacaoAnterior: situacao,
      ...mudanca,
      codigoEncaminhamento: id,
      dataModificacao,
    }));
    return this.salvarBloco(linhas, linhas.length);
  }

  /** An order without any row is reported as one that was accepted: the crew's work must not wait for its log. */
  async atualizarSituacaoEncaminhamento(id: number): Promise<AtualizacaoSituacaoEncaminhamentoDTO> {
    const encaminhamento = await this.com(getRepEncaminhamentos).recuperarPorId(id, {
      loadEagerRelations: false,
    });
    if (!encaminhamento) throw new Error('Encaminhamento não informado!');
    const primeira = await this.recuperarUm({
      where: { codigoEncaminhamento: id },
      order: { id: 'ASC' },
      loadEagerRelations: false,
    });
    const log = primeira ?? ACEITE;
    return {
      CodigoEncaminhamento: id,
      MotivoDesistencia: log.observacao,
      CodigoMotivoDesistencia: log.codigoMotivoDesistencia,
      Acao: this.determinaAcao({ ...log, encaminhamento }),
    };
  }

  /** Tells the server where the crew stands with the order now. */
  async informarSituacao({ id, solicitacao }: Encaminhamento): Promise<void> {
    const dados = await this.atualizarSituacaoEncaminhamento(id);
    const operacao = EnumOperacaoEnvio.AtualizacaoSituacaoEncaminhamento;
    await this.com(getAplicComunicacaoApi).adicionarNovo(
      id,
      operacao,
      solicitacao.codigoProcesso,
      JSON.stringify(dados),
    );
  }

  determinaAcao({
    situacaoAnterior,
    situacaoPosterior,
    encaminhamento,
  }: Mudanca): EnumAcaoAtualizacaoEncaminhamento | undefined {
    if (situacaoPosterior === Aceito) return acaoPorEtapa[encaminhamento.etapa] ?? Acao.AceiteDeSolicitacao;
    if (situacaoAnterior === Aceito && situacaoPosterior === Pendente) return Acao.EstornoDeExecucao;
    return acaoPorSituacao[situacaoPosterior];
  }
}

export const getAplicLogSituacaoEncaminhamento = unico(
  () => new AplicLogSituacaoEncaminhamento(new RepCadBase(LogSituacaoEncaminhamento)),
);
