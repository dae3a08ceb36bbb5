/*
 * Turns each moment that the crew reports into a stored record, a new stage of the order and,
 * where needed, an entry in the queue for the server. Each step reads the open order and the
 * crew's formation first, then tells a first report from a repeated one. A corrected departure can
 * push the arrival on site along, and both kinds of correction end in the same check against the
 * PDF and the leaving. Within a unit the work goes through eu, so that a failure late in a step
 * also undoes its earlier writes.
 */
import { startOfMinute } from 'date-fns';
import { In, MoreThan } from 'typeorm';

import {
  getAplicChegadaAtendimentoEncaminhamento,
  getAplicChegadaLocalAtendimentoEncaminhamento,
  getAplicInicioAtendimentoEncaminhamento,
  getAplicSaidaLocalAtendimentoEncaminhamento,
} from '@/atendimento/marcos';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { Servico } from '@/base/aplicacoes';
import { DateUtils } from '@/base/datas';
import { unico } from '@/base/unico';
import type { Encaminhamento } from '@/domain/encaminhamento';
import type { FormacaoEquipe } from '@/domain/formacaoEquipe';
import {
  EnumEtapaEncaminhamento as Etapa,
  EnumOperacaoEnvio as Operacao,
  EnumSituacaoEncaminhamento as Situacao,
  EnumSituacaoEnvio,
} from '@/enums';
import { apagarRascunhos } from '@/estado/rascunhos';
import { getAplicVeiculos } from '@/listas/veiculos';
import type { Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicLogSituacaoEncaminhamento } from '@/services/encaminhamentos/logSituacaoEncaminhamento';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { getAplicFotoAtendimentoEncaminhamento } from '@/services/envio/fotosAtendimento';
import { ehTerceirizada, getAplicFormacoesEquipe, responsaveisDe } from '@/services/equipe/formacaoEquipe';
import { guardarOdometro } from '@/services/equipe/odometro';
import { getAplicExecucaoAtendimentoEncaminhamento } from '@/visita/conclusao/execucao';
import { getAplicConclusaoSolicitacao } from '@/visita/conclusaoSolicitacao';
import { getAplicEstorno } from '@/visita/estorno';

/** A moment of the crew's way, and what the vehicle's odometer showed. */
export interface Marco {
  dataHora: Date;
  km: number;
}

/**
 * Both are thrown when an arrival is corrected, one for the time and one for the odometer.
 */
export const SAIDA_ANTES_DA_CHEGADA = {
  hora: 'Horário da saída do local não pode ser menor que o horário de chegada ao local',
  km: 'Km da saída do local não pode ser menor que o Km da chegada ao local',
};

const PDF_ANTES_DA_CHEGADA =
  'A chegada ao local não pode ser depois da confirmação do PDF. Corrija antes a confirmação.';

/**
 * Two Date objects are never equal by ===, even for the same instant, so their milliseconds are
 * compared.
 */
const mesmoMomento = (um: Date, outro: Date) => um.getTime() === outro.getTime();

/**
 * The crew's way to an order's site and back. Each step is one unit: its record, the order's stage and what the
 * server is told. A step that comes again, as after an app that was ended before it could go on, corrects its
 * record and tells nothing twice.
 */
class AplicAtendimentoEncaminhamento extends Servico {
  /** Until the crew has arrived, a correction takes the place of what the server was told. */
  iniciarAtendimentoEncaminhamento(codigo: number, { dataHora, km: kmSaida }: Marco): Promise<void> {
    return this.unidade(async eu => {
      const { encaminhamento, formacao, daEquipe } = await eu.ler(codigo);
      const inicios = eu.com(getAplicInicioAtendimentoEncaminhamento);
      // Whether an active start exists decides between a first departure and a correction.
      const anterior = await inicios.recuperarAtivo(codigo);
      // The same departure again, such as 08:00 with 1000 twice, ends before anything is written
      // or queued.
      if (anterior?.kmSaida === kmSaida && mesmoMomento(anterior.dataHora, dataHora)) return;
      let id = anterior?.id;
      if (id) {
        await inicios.corrigir(codigo, { dataHora, kmSaida });
        // This may throw when the arrival can't follow. The correction just made is then undone
        // with the unit.
        if (await eu.acompanharPartida(encaminhamento, dataHora, kmSaida)) return;
      } else {
        // Has to come before the new start is saved: the cleaning looks for an earlier start of
        // the request and would otherwise find this one, even on a first visit.
        await eu.limparVisitaAnterior(encaminhamento);
        id = await inicios.salvar({ ...daEquipe, dataHora, kmSaida });
        await eu.passarPara(codigo, { etapa: Etapa.Execucao });
      }
      // Reached by a first departure and by a correction made before the arrival. Both hand over
      // the id of the start, which a correction keeps.
      await eu.informarInicio(encaminhamento, formacao, id, { dataHora, km: kmSaida });
    });
  }

  /** The server learns a correction from the conclusion. */
  chegadaLocalAtendimentoEncaminhamento(codigo: number, { dataHora, km: kmChegada }: Marco): Promise<void> {
    return this.unidade(async eu => {
      const { encaminhamento, formacao, daEquipe } = await eu.ler(codigo);
      const chegadas = eu.com(getAplicChegadaLocalAtendimentoEncaminhamento);
      // A repeated arrival only corrects the record. It returns before the stage is set again and
      // before anything is queued.
      if (await chegadas.recuperarAtivo(codigo)) {
        return eu.corrigirChegadaLocal(encaminhamento, dataHora, kmChegada);
      }
      const id = await chegadas.salvar({ ...daEquipe, dataHora, kmChegada });
      await eu.passarPara(codigo, { etapa: Etapa.Execucao });
      // For a helping crew the record and the stage are kept, but the server isn't told of the
      // arrival.
      if (encaminhamento.auxilio) return;
      await eu.enfileirar(encaminhamento, Operacao.InformarChegadaLocal, id, {
        codigoEncaminhamento: codigo,
        codigoSolicitacao: encaminhamento.solicitacao.codigoSolicitacao,
        codigoEquipe: formacao.codigoEquipe,
        horaChegadaLocal: DateUtils.converteDataHoraUTCDTO(dataHora),
        kmChegadaLocal: kmChegada,
      });
    });
  }

  saidaLocalAtendimentoEncaminhamento(
    codigo: number,
    { dataHora, km: kmSaida }: Marco,
    posicao: Posicao,
  ): Promise<void> {
    return this.unidade(async eu => {
      const { encaminhamento, formacao, daEquipe } = await eu.ler(codigo);
      // Comes before the branch for corrections, so that a corrected reading reaches the vehicle,
      // too.
      await eu.anotarKm(formacao, kmSaida);
      const saidas = eu.com(getAplicSaidaLocalAtendimentoEncaminhamento);
      // A correction changes time and km only. The position stays that of the first report, and
      // neither the stage nor the log is touched again.
      if (await saidas.recuperarAtivo(codigo)) return saidas.corrigir(codigo, { dataHora, kmSaida });
      await saidas.salvar({ ...daEquipe, ...posicao, dataHora, kmSaida });
      await eu.passarPara(codigo, { etapa: Etapa.Retorno });
      const log = eu.com(getAplicLogSituacaoEncaminhamento);
      await log.informarSituacao(encaminhamento);
      // A helping crew still reports its situation, but gets no Aceito entry in the log.
      if (!encaminhamento.auxilio) await log.novoLogSituacaoEncaminhamento(encaminhamento, Situacao.Aceito);
    });
  }

  /** The attendance has ended: the server gets the whole report. */
  async chegadaAtendimentoEncaminhamento(codigo: number, { dataHora, km: kmChegada }: Marco): Promise<void> {
    await this.unidade(async eu => {
      const ordens = eu.com(getRepEncaminhamentos);
      // A second press finds the order concluded and stops here, before a second arrival or a
      // second report is stored.
      if (await ordens.existe({ where: { id: codigo, etapa: Etapa.Concluida } })) return;
      const { encaminhamento, formacao, daEquipe } = await eu.ler(codigo);
      await eu.com(getAplicChegadaAtendimentoEncaminhamento).salvar({ ...daEquipe, dataHora, kmChegada });
      await eu.passarPara(codigo, { etapa: Etapa.Concluida, situacao: Situacao.Concluida });
      // Put together only after the arrival has been saved, since the report contains its km.
      const relatorio = eu.com(getAplicConclusaoSolicitacao);
      await eu.enfileirar(
        encaminhamento,
        encaminhamento.auxilio ? Operacao.SolicitacaoEquipeAuxiliar : Operacao.ConclusaoSolicitacao,
        codigo,
        await relatorio.sincronizarConclusaoSolicitacaoAtendimento(codigo),
      );
      await eu.anotarKm(formacao, kmChegada);
      if (encaminhamento.auxilio) return;
      // The order was read before its situation changed, so the log is given the new one
      // explicitly.
      const concluido = { id: codigo, situacao: Situacao.Concluida };
      await eu
        .com(getAplicLogSituacaoEncaminhamento)
        .novoLogSituacaoEncaminhamento(concluido, Situacao.Concluida);
    });
    // Outside the unit, so drafts go only once the conclusion is stored. A failure here is merely
    // reported and doesn't undo it. A repeated call passes here as well and removes drafts that
    // were left behind.
    await apagarRascunhos(codigo).catch(registrarErro);
  }

  /**
   * The common start of the steps. It throws for an order that is no longer with the crew;
   * daEquipe holds the two keys that each record of a step carries.
   */
  private async ler(codigoEncaminhamento: number) {
    const encaminhamento = await this.com(getAplicEncaminhamentos).recuperarAberto(codigoEncaminhamento);
    const formacao = await this.com(getAplicFormacoesEquipe).exigirFormacaoAberta();
    return {
      encaminhamento,
      formacao,
      daEquipe: { codigoEncaminhamento, codigoFormacaoEquipe: formacao.id },
    };
  }

  /**
   * The date is set after the spread, so each change of stage is stamped with the current time.
   */
  private passarPara(codigo: number, estagio: Partial<Encaminhamento>): Promise<void> {
    return this.com(getRepEncaminhamentos).atualizar(codigo, {
      ...estagio,
      dataUltimaModificacao: new Date(),
    });
  }

  /** A crew that the office has outsourced on its way still has a vehicle, but keeps no odometer. */
  private async anotarKm(formacao: FormacaoEquipe, kmAtual: number): Promise<void> {
    const { codigoVeiculo } = formacao;
    if (!codigoVeiculo || ehTerceirizada(formacao)) return;
    const veiculo = { id: codigoVeiculo, kmAtual };
    await this.com(getAplicVeiculos).salvar(veiculo);
    // The reading is also kept apart from the vehicle's row, which the office's list can
    // overwrite: after 1020 here, a list that says 850 doesn't take the km back.
    await guardarOdometro(veiculo, kmAtual);
  }

  /**
   * For a start or an arrival on site, identificacao is the id of that record; for a conclusion it
   * is the order's code. The search for the last conclusion relies on this.
   */
  private enfileirar(
    { solicitacao }: Encaminhamento,
    operacao: Operacao,
    identificacao: number,
    dados: object,
  ): Promise<void> {
    return this.com(getAplicComunicacaoApi).adicionarNovo(
      identificacao,
      operacao,
      solicitacao.codigoProcesso,
      JSON.stringify(dados),
    );
  }

  /** At most one start of a visit waits to be sent, also after a reversal. */
  private async informarInicio(
    encaminhamento: Encaminhamento,
    formacao: FormacaoEquipe,
    identificacao: number,
    { dataHora, km }: Marco,
  ): Promise<void> {
    const { id: codigoEncaminhamento, auxilio, solicitacao } = encaminhamento;
    const { motorista, eletricista } = responsaveisDe(formacao);
    const operacao = Operacao.IniciarAtendimentoSolicitacao;
    // Takes the starts of the order without asking whether they are still active, so that one
    // waiting from before a reversal is found, too. Only their ids are needed, hence no relations.
    const inicios = await this.com(getAplicInicioAtendimentoEncaminhamento).recuperar({
      where: { codigoEncaminhamento },
      loadEagerRelations: false,
    });
    const fila = this.com(getAplicComunicacaoApi);
    // The newest conclusion of this order marks where its previous visit ends in the queue.
    const conclusao = await fila.recuperarUm({
      select: { id: true },
      where: {
        processo: solicitacao.codigoProcesso,
        operacao: In([Operacao.ConclusaoSolicitacao, Operacao.SolicitacaoEquipeAuxiliar]),
        identificacao: codigoEncaminhamento,
      },
      order: { id: 'DESC' },
    });
    // Removes only waiting starts queued after that conclusion. With the conclusion at id 5, a
    // start at 2 belongs to the reported visit and stays, while one at 6 goes. Without a
    // conclusion the limit is 0, so each waiting start of the order goes.
    await fila.remover({
      id: MoreThan(conclusao?.id ?? 0),
      operacao,
      situacao: EnumSituacaoEnvio.Pendente,
      identificacao: In(inicios.map(({ id }) => id)),
    });
    // Only after the removal.
    if (auxilio) return;
    await this.enfileirar(encaminhamento, operacao, identificacao, {
      codigoEncaminhamento,
      codigoSolicitacao: solicitacao.codigoSolicitacao,
      codigoEquipe: formacao.codigoEquipe,
      codigoFuncionario: motorista,
      codigoEletricista: eletricista,
      codigoVeiculo: formacao.codigoVeiculo,
      horaPartida: DateUtils.converteDataHoraUTCDTO(dataHora),
      kmPartida: km,
    });
  }

  /** Nobody arrives before leaving, or with fewer km. Answers whether the crew has arrived. */
  private async acompanharPartida(ordem: Encaminhamento, partida: Date, kmSaida: number): Promise<boolean> {
    const chegada = await this.com(getAplicChegadaLocalAtendimentoEncaminhamento).recuperarAtivo(ordem.id);
    if (!chegada) return false;
    // Leaving at 00:20 with 1015 after an arrival at 00:10 with 1010 moves the arrival to the
    // current minute, with 1015. Leaving at 23:50 the evening before with 1002 changes neither
    // value. A departure at the very time of arrival is accepted.
    const dataHora = partida > chegada.dataHora ? startOfMinute(new Date()) : chegada.dataHora;
    await this.corrigirChegadaLocal(ordem, dataHora, Math.max(kmSaida, chegada.kmChegada));
    return true;
  }

  /** The crew can't have arrived after what it did there, or after it left: it corrects that first. */
  private async corrigirChegadaLocal(
    { id, codigoZTSolicitacao }: Encaminhamento,
    dataHora: Date,
    kmChegada: number,
  ): Promise<void> {
    const pdf = await this.com(getAplicPdfSolicitacao).ler(codigoZTSolicitacao);
    // Equal times pass: with a confirmation at 08:35 an arrival at 08:35 is accepted and one at
    // 08:36 is not.
    if (pdf && pdf.horaConfirmacaoPdf < dataHora) throw new Error(PDF_ANTES_DA_CHEGADA);
    const saida = await this.com(getAplicSaidaLocalAtendimentoEncaminhamento).recuperarAtivo(id);
    if (saida && saida.dataHora < dataHora) throw new Error(SAIDA_ANTES_DA_CHEGADA.hora);
    // The same holds for the odometer: an arrival may show as many km as the leaving, but not
    // more. Before the crew has left, there is nothing to compare with.
    if (saida && saida.kmSaida < kmChegada) throw new Error(SAIDA_ANTES_DA_CHEGADA.km);
    await this.com(getAplicChegadaLocalAtendimentoEncaminhamento).corrigir(id, { dataHora, kmChegada });
  }

  /**
   * When the crew sets off again, what it recorded for the request belongs to an earlier visit and is removed. On the
   * first visit the request stays as it came.
   */
  private async limparVisitaAnterior({
    id,
    codigoZTSolicitacao,
    solicitacao,
  }: Encaminhamento): Promise<void> {
    // Runs on the first visit, too, since it stands before the return below. From here on, photos
    // of earlier visits no longer count as photos of this one.
    await this.com(getAplicFotoAtendimentoEncaminhamento).iniciarVisita(solicitacao.codigoSolicitacao);
    const inicios = this.com(getAplicInicioAtendimentoEncaminhamento);
    // Searched by request and not by order, so an earlier visit under another order's code is
    // found as well.
    if (!(await inicios.recuperarUltimoDaSolicitacao(codigoZTSolicitacao))) return;
    // The execution hangs on the order, the other records on the request, so each is removed by
    // its own key.
    await this.com(getAplicExecucaoAtendimentoEncaminhamento).remover({ codigoEncaminhamento: id });
    await this.com(getAplicEstorno).limparRegistros(codigoZTSolicitacao);
    // Inside the unit: if the app ends right after it, the next start must not find the drafts.
    await apagarRascunhos(id);
  }
}

export const getAplicAtendimentoEncaminhamento = unico(() => new AplicAtendimentoEncaminhamento());
