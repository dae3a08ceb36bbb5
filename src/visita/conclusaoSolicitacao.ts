/*
 * Gathers what is stored about an attendance into the object that is reported to the server. The
 * one public method loads the assignment and takes one of two paths: the crew in charge gives the
 * full report, a helping crew a short one. Both begin with lerDeslocamento for the crew and its
 * four times, and both list their materials in the same way. A required record that is missing
 * ends the report with an error, and on the full path these checks come before the single write,
 * which marks the assignment as cancelled.
 */
import {
  getAplicTrocaMedidor,
  getAplicTrocaMedidorSolicitacaoExecucao,
} from '@/atendimento/aferirMedidor/aferirMedidor';
import { getAplicApr } from '@/atendimento/apr/apr';
import {
  corteParaConclusao,
  getAplicReligacaoSolicitacao,
  getAplicSuspensaoFornecimentoSolicitacao,
} from '@/atendimento/corte/corte';
import { getAplicLacresSolicitacao } from '@/atendimento/lacres/lacres';
import {
  getAplicChegadaAtendimentoEncaminhamento,
  getAplicChegadaLocalAtendimentoEncaminhamento,
  getAplicInicioAtendimentoEncaminhamento,
  getAplicSaidaLocalAtendimentoEncaminhamento,
} from '@/atendimento/marcos';
import { getAplicMateriaisSolicitacao } from '@/atendimento/materiais/materiais';
import { getAplicVistoriaMedicaoTensaoDadosSolicitacao } from '@/atendimento/medicaoTensao/medicaoTensao';
import { getAplicNotaServicoSolicitacao } from '@/atendimento/notaServico/notaServico';
import { getAplicNovaFaseSolictacao } from '@/atendimento/novaFase/novaFase';
import { getAplicObservacaoAdicionalSolicitacoes } from '@/atendimento/observacao/observacao';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { getAplicPedidoLigacaoConclusaoSolicitacao } from '@/atendimento/pedidoLigacao/pedidoLigacao';
import { getAplicVistoriaPedidoLigacaoConclusaoSolicitacao } from '@/atendimento/pedidoLigacao/vistoriaLigacao';
import { getAplicSolicitacaoRetiradaMedidor } from '@/atendimento/retiradaMedidor/retiradaMedidor';
import { getAplicTermoNotificacaoSolicitacoes } from '@/atendimento/termoNotificacao/termoNotificacao';
import { getAplicVistoriaPadraoMedicaoConclusaoSolicitacao } from '@/atendimento/vistoriaPadrao/vistoriaPadrao';
import { getAplicVistoriaUnidadeConsumidoraSolicitacao } from '@/atendimento/vistoriaUc/vistoriaUcSolicitacao';
import { Servico } from '@/base/aplicacoes';
import { casoTrueSimString } from '@/base/conversoes';
import { DateUtils } from '@/base/datas';
import { AuthHelper } from '@/base/sessao';
import { unico } from '@/base/unico';
import type { Encaminhamento } from '@/domain/encaminhamento';
import {
  EnumCondicaoClimatica,
  EnumSimNaoString,
  EnumSituacaoEncaminhamento,
  EnumSolicitacoesOrigem,
} from '@/enums';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import { getAplicFormacoesEquipe, responsaveisDe } from '@/services/equipe/formacaoEquipe';

import { getAplicExecucaoAtendimentoEncaminhamento } from './conclusao/execucao';

/** What an attendance can't go without. */
function exigir<T>(registro: T | null | undefined, mensagem: string): T {
  // Takes null and undefined out of the type, so that callers can read the fields at once. The
  // test is for any falsy value: it suits records, but would refuse 0 or an empty text as well.
  if (!registro) throw new Error(mensagem);
  return registro;
}

/** What the server reads where the crew confirmed no outage. */
const SEM_CONFIRMACAO = new Date(1900, 1, 1);

/**
 * The report of a whole attendance, built from what is stored. The server expects the keys in this order; one
 * without a value is left out of the text.
 */
class AplicConclusaoSolicitacao extends Servico {
  /**
   * Rejects with the message of the first required record that is missing, so the caller gets
   * either a whole report or an error, not a report with gaps in its crew or times.
   */
  async sincronizarConclusaoSolicitacaoAtendimento(codigoEncaminhamento: number): Promise<object> {
    const encaminhamento = exigir(
      await this.com(getRepEncaminhamentos).recuperarPorId(codigoEncaminhamento),
      'Encaminhamento não informado!',
    );
    // The assignment's auxilio flag alone picks the path. The helping one doesn't look for a
    // conclusion, so a missing one can't hold it up.
    return encaminhamento.auxilio ? this.auxiliar(encaminhamento) : this.regular(encaminhamento);
  }

  /**
   * The crew, the times and the conclusion are demanded before anything is written, so an
   * attendance that lacks one of them leaves the assignment as it was. What is read after that is
   * optional or has a substitute in the returned object.
   */
  private async regular(encaminhamento: Encaminhamento): Promise<object> {
    const { id: codigoEncaminhamento, codigoZTSolicitacao: codigo, solicitacao } = encaminhamento;
    const { formacao, motorista, eletricista, inicio, chegadaLocal, saida, chegada } =
      await this.lerDeslocamento(codigoEncaminhamento);
    // recuperarConclusao gives null also for an execution that has lost its services to a changed
    // decision. Reading the newest execution directly would let such an outdated result into the
    // report.
    const execucao = exigir(
      await this.com(getAplicExecucaoAtendimentoEncaminhamento).recuperarConclusao(codigoEncaminhamento),
      'A conclusão do atendimento não foi informada!',
    );
    // Building the report changes data here. The same situation is written each time, so asking
    // for the report again leaves the assignment as it is.
    if (execucao.cancelamentoDefinitivo) {
      const situacao = EnumSituacaoEncaminhamento.Cancelada;
      await this.com(getRepEncaminhamentos).atualizar(codigoEncaminhamento, { situacao });
    }
    // This record and the next two may be absent: the report then has an empty text for the
    // observation, 'N' for the removal and the exchange, and 'A' for the phase.
    const observacao = await this.com(getAplicObservacaoAdicionalSolicitacoes).ler(codigo);
    const retirada = await this.com(getAplicSolicitacaoRetiradaMedidor).ler(codigo);
    const novaFase = await this.com(getAplicNovaFaseSolictacao).ler(codigo);
    // Where an outage record exists, its quedaEnergia is reported instead of the execution's. If
    // it says no, a stored cause of 9 goes out as 0, unless the shutdown was planned. Without such
    // a record the 9 is reported even if the execution itself says 'N'.
    const pdf = await this.com(getAplicPdfSolicitacao).ler(codigo);
    // The crew may have said so only after its conclusion.
    const semInterrupcao =
      pdf?.quedaEnergia === EnumSimNaoString.nao &&
      solicitacao.origem !== EnumSolicitacoesOrigem.DesligamentoProgramado;
    // Takes the records of the cut and of the reconnection together with the execution. The result
    // is used twice: its idLocalLacre is reported early as codigoLocalLacre, and the whole is
    // spread in after apr, where its keys have their place.
    const corte = corteParaConclusao(
      await this.com(getAplicSuspensaoFornecimentoSolicitacao).ler(codigo),
      await this.com(getAplicReligacaoSolicitacao).ler(codigo),
      execucao,
    );
    // Read once for three keys that lie far apart: numeroApr, numeroAprVinculada and apr.
    const analise = await this.com(getAplicApr).paraConclusao(codigo);

    // JSON.stringify follows the order in which the keys are written here, so moving a line, or
    // the spread of corte, changes the text that is sent. The literal 'N', ' ' and 0 go out
    // whatever is stored. With ?? only null and undefined are replaced. The cause has || instead,
    // which turns every empty value into 0. The awaits run one after another, in the order of
    // their keys.
    return {
      codigoZtSolicitacao: codigo,
      codigoEncaminhamento,
      codigoEquipe: formacao.codigoEquipe,
      codigoFuncionario: motorista,
      codigoResponsavel: eletricista,
      codigoVeiculo: formacao.codigoVeiculo,
      horaPartida: DateUtils.formatDateTime(inicio.dataHora),
      horaChegadaLocal: DateUtils.formatDateTime(chegadaLocal.dataHora),
      horaSaidaLocal: DateUtils.formatDateTime(saida.dataHora),
      horaChegada: DateUtils.formatDateTime(chegada.dataHora),
      kmPartida: inicio.kmSaida,
      kmChegadaLocal: chegadaLocal.kmChegada,
      kmSaidaLocal: saida.kmSaida,
      kmChegada: chegada.kmChegada,
      condicaoClimatica: EnumCondicaoClimatica.letra[execucao.condicaoClimatica],
      retorno: 'N',
      inviabilidadeTecnica: 'N',
      codigoMotivoDesligamentoUC: solicitacao.uc?.faturamentoUc?.codigoMotivoDesligamentoUc ?? 0,
      servicoExecutado: 'N',
      servicoCancela: casoTrueSimString(execucao.servicoCancelado),
      cancelaDefinitivo: casoTrueSimString(execucao.cancelamentoDefinitivo),
      continuidadeObra: casoTrueSimString(execucao.continuidadeObra),
      servicoCobrarTaxa: casoTrueSimString(execucao.cobrarVisitaTecnica),
      codigoLocalLacre: corte.idLocalLacre,
      numeroApr: analise.numeroApr,
      tensaoNominalFaseA: 0,
      tensaoNominalFaseB: 0,
      tensaoNominalFaseC: 0,
      codigoCentroCusto: 0,
      observacao: execucao.observacao,
      observacaoAdicional: observacao?.observacaoAdicional ?? '',
      informouRetiradaMedidor: retirada?.retiradaMedidor ?? 'N',
      efetuouTrocaFase: casoTrueSimString(Boolean(novaFase)),
      novaFase: novaFase?.novaFase ?? 'A',
      pdfConfirmado: casoTrueSimString(Boolean(pdf)),
      horaConfirmacaoPDF: DateUtils.formatDateTime(pdf?.horaConfirmacaoPdf ?? SEM_CONFIRMACAO),
      latitudeConclusao: saida.latitude,
      longitudeConclusao: saida.longitude,
      codigoMotivoCancelamentoCorte: execucao.codigoMotivoCancelamento,
      codigoCausa: semInterrupcao ? 0 : execucao.codigoCausa || 0,
      quedaEnergia: (pdf ?? execucao).quedaEnergia,
      tipoEquipto: ' ',
      codigoItransfor: 0,
      codigoSeccionador: 0,
      codigoSubestacao: ' ',
      fasesPdf: ' ',
      codigoRegiaoIt: 0,
      codigoRegiaoSc: 0,
      codigoBarramento: 0,
      codigoAlimentador: 0,
      codigoTipoSeccionador: ' ',
      tensaoNominalPdf: 0,
      codigoMotivoDesligUcCancel: execucao.codigoMotivoDesligamento,
      numeroAprVinculada: analise.numeroAprVinculada,
      servicosEfetuados: execucao.servicosEfetuadosExecucao.map(({ codigoServicoEfetuado }) => ({
        codigoServicoEfetuado,
      })),
      funcionarios: formacao.funcionarioFormacao.map(({ codigoFuncionario }) => ({
        codigoEquipe: formacao.codigoEquipe,
        codigoFuncionario,
        dataHora: DateUtils.formatDateTime(formacao.dataFormacao),
      })),
      termoNotificacao: await this.com(getAplicTermoNotificacaoSolicitacoes).paraConclusao(codigo),
      apr: analise.apr,
      ...corte,
      notaServico: await this.com(getAplicNotaServicoSolicitacao).paraConclusao(codigo),
      materiais: await this.materiais(encaminhamento),
      lacres: (await this.com(getAplicLacresSolicitacao).ler(codigo)).map(
        ({ id, codigoZtSolicitacao, lacre, codigoLocalLacre }) => ({
          id,
          codigoZtSolicitacao,
          lacre,
          codigoLocalLacre,
        }),
      ),
      trocaMedidor: await this.com(getAplicTrocaMedidorSolicitacaoExecucao).paraConclusao(codigo),
      vistoriaPedidoLigacao: await this.com(getAplicVistoriaPedidoLigacaoConclusaoSolicitacao).paraConclusao(
        solicitacao,
      ),
      pedidoLigacao: await this.com(getAplicPedidoLigacaoConclusaoSolicitacao).paraConclusao(codigo),
      vistoriaUc: await this.com(getAplicVistoriaUnidadeConsumidoraSolicitacao).paraConclusao(codigo),
      vistoriaPadrao: await this.com(getAplicVistoriaPadraoMedicaoConclusaoSolicitacao).paraConclusao(codigo),
      medicaoTensao: await this.com(getAplicVistoriaMedicaoTensaoDadosSolicitacao).paraConclusao(codigo),
      boletimAfericao: await this.com(getAplicTrocaMedidor).paraConclusao(codigo),
    };
  }

  /** A crew that helps another one reports its own part only. */
  private async auxiliar(encaminhamento: Encaminhamento): Promise<object> {
    // Needs the crew and all four times just as the full report does, with the same messages if
    // one is missing. The situation and the closing mark are fixed values, and the assignment
    // isn't changed.
    const { formacao, motorista, eletricista, inicio, chegadaLocal, saida, chegada } =
      await this.lerDeslocamento(encaminhamento.id);
    // Without a configuration, or without a unit in it, the report carries null: the key then
    // stays in the text, where undefined would make it vanish.
    const config = await this.com(getAplicConfigCentralSolicitacoes).recuperarConfiguracoes();
    // The order of the keys isn't that of the full report: here the distances come before the
    // times, and the times run backwards from the final arrival. The keys of paraAuxiliar have to
    // stand between codigoUnidadeMovel and materiais.
    return {
      codigoEncaminhamentoUm: inicio.codigoEncaminhamento,
      codigoZtSolicitacao: encaminhamento.codigoZTSolicitacao,
      codigoFuncionario: motorista,
      codigoEquipe: formacao.codigoEquipe,
      codigoVeiculo: formacao.codigoVeiculo,
      kmPartida: inicio.kmSaida,
      kmChegadaLocal: chegadaLocal.kmChegada,
      kmSaidaLocal: saida.kmSaida,
      kmChegada: chegada.kmChegada,
      horaChegada: DateUtils.formatDateTime(chegada.dataHora),
      horaSaidaLocal: DateUtils.formatDateTime(saida.dataHora),
      horaChegadaLocal: DateUtils.formatDateTime(chegadaLocal.dataHora),
      horaPartida: DateUtils.formatDateTime(inicio.dataHora),
      situacao: 2,
      encerrado: 'S',
      codigoUnidadeMovel: config?.idUnidadeMovel ?? null,
      ...(await this.com(getAplicApr).paraAuxiliar(encaminhamento.codigoZTSolicitacao)),
      materiais: await this.materiais(encaminhamento),
      codigoEletricista: eletricista,
    };
  }

  /** The crew and its newest times. All of them have been recorded by the time an order is concluded. */
  private async lerDeslocamento(codigo: number) {
    // Asked for without the assignment's code: the newest formation stands for the crew, whichever
    // assignment is being reported. The four times below, in contrast, are looked up by that code.
    const formacao = exigir(
      await this.com(getAplicFormacoesEquipe).recuperarUltimaFormacao(),
      'Formação de equipe não informada!',
    );
    // The entries are worked out from top to bottom, and each time is awaited before the next is
    // asked for. If several are missing, the message is therefore about the earliest: the start,
    // then the arrival on site, the departure, and the final arrival. motorista and eletricista
    // come in with the spread of responsaveisDe, ahead of the times.
    return {
      formacao,
      ...responsaveisDe(formacao),
      inicio: exigir(
        await this.com(getAplicInicioAtendimentoEncaminhamento).recuperarUltimo(codigo),
        'O início do atendimento não foi informado!',
      ),
      chegadaLocal: exigir(
        await this.com(getAplicChegadaLocalAtendimentoEncaminhamento).recuperarUltimo(codigo),
        'A chegada ao local não foi informada!',
      ),
      saida: exigir(
        await this.com(getAplicSaidaLocalAtendimentoEncaminhamento).recuperarUltimo(codigo),
        'A saída do local não foi informada!',
      ),
      chegada: exigir(
        await this.com(getAplicChegadaAtendimentoEncaminhamento).recuperarUltimo(codigo),
        'A chegada final não foi informada!',
      ),
    };
  }

  /**
   * Serves both reports. An attendance without materials gives an empty list, so the key is sent
   * in that case too.
   */
  private async materiais({ codigoZTSolicitacao, solicitacao }: Encaminhamento) {
    // null instead of undefined keeps the company's key in each material when the session has no
    // code.
    const codigoEmpresa = (await AuthHelper.getCodigoEmpresa()) ?? null;
    // Every material carries the date of the order itself, not the time at which it was used, so
    // one text serves the whole list.
    const dataSaida = DateUtils.formatDateTime(solicitacao.dataSolicitacao);
    const usados = await this.com(getAplicMateriaisSolicitacao).ler(codigoZTSolicitacao);
    return usados.map(({ idMaterial, qtdeMateriais }) => ({
      codigoEmpresa,
      codigoMaterial: idMaterial,
      quantidade: qtdeMateriais,
      dataSaida,
    }));
  }
}

/**
 * The class isn't exported, so other modules reach it through this function. It adds no fields of
 * its own: what a report needs is passed between its methods or read anew, and nothing is left
 * over for the next assignment.
 */
export const getAplicConclusaoSolicitacao = unico(() => new AplicConclusaoSolicitacao());
