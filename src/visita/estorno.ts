import { In } from 'typeorm';

import { getAplicApr } from '@/atendimento/apr/apr';
import {
  getAplicChegadaLocalAtendimentoEncaminhamento,
  getAplicInicioAtendimentoEncaminhamento,
  getAplicSaidaLocalAtendimentoEncaminhamento,
} from '@/atendimento/marcos';
import { getAplicVistoriaUnidadeConsumidoraSolicitacao } from '@/atendimento/vistoriaUc/vistoriaUcSolicitacao';
import { Servico } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import {
  NovaFaseSolictacao,
  ObservacaoAdicionalSolicitacoes,
  SolicitacaoRetiradaMedidor,
} from '@/domain/anotacoesSolicitacao';
import {
  BoletimAfericaoConclusaoSolicitacao,
  BoletimAfericaoLacreDeixadoSolicitacao,
  BoletimAfericaoLacreEncontradoSolicitacao,
  BoletimAfericaoResultSolicitacao,
} from '@/domain/boletimAfericao';
import {
  ExecucaoSuspensaoSolicitacao,
  ExecucaoVistoriaPadraoMedicaoSolicitacao,
  ExecucaoVistoriaPedidoLigacaoSolicitacao,
  ReligacaoUnidadeConsumidoraSolicitacao,
  TrocaMedidorSolicitacao,
  VistoriaMedicaoTensaoSolicitacao,
  VistoriaUcSolicitacao,
} from '@/domain/decisoesExecucao';
import { LacresSolicitacao } from '@/domain/lacresSolicitacao';
import { ManobrasSolicitacaoConclusao } from '@/domain/manobrasConclusao';
import { MateriaisSolicitacao } from '@/domain/materiaisSolicitacao';
import { NotaServicoSolicitacao } from '@/domain/notaServicoSolicitacao';
import { PdfSolicitacao } from '@/domain/pdfSolicitacao';
import { PedidoLigacaoConclusaoSolicitacao } from '@/domain/pedidoLigacaoConclusao';
import type { Solicitacao } from '@/domain/solicitacao';
import { ReligacaoSolicitacao, SuspensaoFornecimentoSolicitacao } from '@/domain/suspensaoReligacao';
import { TermoNotificacaoSolicitacao } from '@/domain/termoNotificacao';
import { TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao } from '@/domain/trocaMedidor';
import {
  VistoriaPadraoMedicaoConclusaoSolicitacao,
  VistoriaPedidoLigacaoConclusaoSolicitacao,
  VistoriaPedidoLigacaoTransformadorServicoSolicitacao,
  VistoriaPedidoLigacaoTransformardorCorrentePotencial,
} from '@/domain/vistoriaEntradaServico';
import {
  VistoriaMedicaoTensaoCheckSolicitacao,
  VistoriaMedicaoTensaoDadosSolicitacao,
  VistoriaMedicaoTensaoMedicaoSolicitacao,
  VistoriaMedicaoTensaoServicoSolicitacao,
  VistoriaMedicaoTensaoVistoriaSolicitacao,
} from '@/domain/vistoriaMedicaoTensao';
import {
  VistoriaAlteracaoCargaSolicitacao,
  VistoriaImpedimentoAcessoSolicitacao,
  VistoriaMicrogeracaoSolicitacao,
  VistoriaSuspensaoSolicitacao,
} from '@/domain/vistoriaUc';
import {
  EnumEtapaEncaminhamento,
  EnumOperacaoEnvio,
  EnumSituacaoEncaminhamento,
  EnumSituacaoEnvio,
} from '@/enums';
import { apagarRascunhos } from '@/estado/rascunhos';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { getAplicFotoAtendimentoEncaminhamento } from '@/services/envio/fotosAtendimento';

import { getAplicExecucaoAtendimentoEncaminhamento } from './conclusao/execucao';

/** What the crew records of a request, with the request's key. */
const REGISTROS: (new () => { id: number; codigoZtSolicitacao: number })[] = [
  BoletimAfericaoConclusaoSolicitacao,
  BoletimAfericaoLacreDeixadoSolicitacao,
  BoletimAfericaoLacreEncontradoSolicitacao,
  BoletimAfericaoResultSolicitacao,
  ExecucaoSuspensaoSolicitacao,
  ExecucaoVistoriaPadraoMedicaoSolicitacao,
  ExecucaoVistoriaPedidoLigacaoSolicitacao,
  LacresSolicitacao,
  ManobrasSolicitacaoConclusao,
  MateriaisSolicitacao,
  NotaServicoSolicitacao,
  PdfSolicitacao,
  PedidoLigacaoConclusaoSolicitacao,
  ReligacaoSolicitacao,
  ReligacaoUnidadeConsumidoraSolicitacao,
  SuspensaoFornecimentoSolicitacao,
  TermoNotificacaoSolicitacao,
  TrocaMedidorSolicitacao,
  TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao,
  VistoriaAlteracaoCargaSolicitacao,
  VistoriaImpedimentoAcessoSolicitacao,
  VistoriaMedicaoTensaoCheckSolicitacao,
  VistoriaMedicaoTensaoDadosSolicitacao,
  VistoriaMedicaoTensaoMedicaoSolicitacao,
  VistoriaMedicaoTensaoServicoSolicitacao,
  VistoriaMedicaoTensaoSolicitacao,
  VistoriaMedicaoTensaoVistoriaSolicitacao,
  VistoriaMicrogeracaoSolicitacao,
  VistoriaPadraoMedicaoConclusaoSolicitacao,
  VistoriaPedidoLigacaoConclusaoSolicitacao,
  VistoriaPedidoLigacaoTransformadorServicoSolicitacao,
  VistoriaPedidoLigacaoTransformardorCorrentePotencial,
  VistoriaSuspensaoSolicitacao,
  VistoriaUcSolicitacao,
];

/** These hold the same key under another name. */
const REGISTROS_DE_ID_SOLICITACAO: (new () => { id: number; idSolicitacao: number })[] = [
  NovaFaseSolictacao,
  ObservacaoAdicionalSolicitacoes,
  SolicitacaoRetiradaMedidor,
];

/** Takes back what a crew has done. */
export class AplicEstorno extends Servico {
  /** The crew's own records, without the photos. What came with the request stays, and so does the timeline of the attendance. */
  limparRegistros(id: Solicitacao['id']): Promise<void> {
    return this.unidade(async eu => {
      for (const registro of REGISTROS) {
        await eu.com(() => new RepCadBase(registro)).remover({ codigoZtSolicitacao: id });
      }
      for (const registro of REGISTROS_DE_ID_SOLICITACAO) {
        await eu.com(() => new RepCadBase(registro)).remover({ idSolicitacao: id });
      }
      await eu.com(getAplicVistoriaUnidadeConsumidoraSolicitacao).apagar(id);
      await eu.com(getAplicApr).resetAprSolicitacao(id);
    });
  }

  /** An earlier visit that the server has still to hear of keeps its photos: all, since a photo's number is its place among them. */
  async apagarFotos({ codigoSolicitacao }: Solicitacao): Promise<void> {
    const fotos = this.com(getAplicFotoAtendimentoEncaminhamento);
    const visitas = await this.com(getRepEncaminhamentos).recuperar({
      select: { id: true },
      where: { solicitacao: { codigoSolicitacao } },
      loadEagerRelations: false,
    });
    const porRelatar = await this.com(getAplicComunicacaoApi).existe({
      where: {
        identificacao: In(visitas.map(({ id }) => id)),
        operacao: In([EnumOperacaoEnvio.ConclusaoSolicitacao, EnumOperacaoEnvio.SolicitacaoEquipeAuxiliar]),
        situacao: In([EnumSituacaoEnvio.Pendente, EnumSituacaoEnvio.Erro]),
      },
    });
    if (porRelatar && (await fotos.existe({ where: { codigoSolicitacao, sincronismo: false } }))) return;
    await fotos.deletarPorCodigoSolicitacao(codigoSolicitacao);
  }

  async foiExecutado(codigoEncaminhamento: number): Promise<boolean> {
    const execucoes = this.com(getAplicExecucaoAtendimentoEncaminhamento);
    return Boolean(await execucoes.recuperarUltimaExecucaoAtendimentoPorEncaminhamento(codigoEncaminhamento));
  }

  /** The order waits in the queue again, as if the crew had never left for it, and the server is told. */
  async estornoAtendimentoEncaminhamento(codigoEncaminhamento: number): Promise<void> {
    await this.unidade(async eu => {
      const encaminhamento = await eu.com(getAplicEncaminhamentos).recuperarAberto(codigoEncaminhamento);
      // A second press finds nothing left to take back.
      if (encaminhamento.etapa === EnumEtapaEncaminhamento.Pendente) return;
      const { codigoSolicitacao, codigoProcesso } = encaminhamento.solicitacao;

      await eu.com(getAplicInicioAtendimentoEncaminhamento).estornar(codigoEncaminhamento);
      await eu.com(getAplicChegadaLocalAtendimentoEncaminhamento).estornar(codigoEncaminhamento);
      await eu.com(getAplicSaidaLocalAtendimentoEncaminhamento).estornar(codigoEncaminhamento);
      await eu.com(getAplicExecucaoAtendimentoEncaminhamento).remover({ codigoEncaminhamento });
      await eu.limparRegistros(encaminhamento.codigoZTSolicitacao);
      await eu.apagarFotos(encaminhamento.solicitacao);
      await eu.com(getRepEncaminhamentos).atualizar(codigoEncaminhamento, {
        situacao: EnumSituacaoEncaminhamento.Aceito,
        etapa: EnumEtapaEncaminhamento.Pendente,
      });
      await eu
        .com(getAplicComunicacaoApi)
        .adicionarNovo(
          codigoEncaminhamento,
          EnumOperacaoEnvio.EstornoDeAtendimento,
          codigoProcesso,
          JSON.stringify({ codigoEncaminhamento, codigoSolicitacao }),
        );
    });
    await apagarRascunhos(codigoEncaminhamento);
  }
}

export const getAplicEstorno = unico(() => new AplicEstorno());
