/*
 * Reads, completes and clears the inspection attached to a request, and gathers it with its
 * per-reason results into one object for the conclusion. The inspection row is found by an id
 * equal to the request's code, while checklist items point to the request through
 * codigoZtSolicitacao. Writes run inside a unit, where the services and repositories obtained
 * through eu share one transaction. The per-reason records are kept by services from the results
 * module, which are read here by the same request code. A separate function combines the
 * inspection with three of those records to tell whether the supply was cut.
 */
import { decisaoExecucao } from '@/atendimento/decisao/decisao';
import { RepResultados, type RegistroUnico } from '@/atendimento/registro';
import { AplicCadBase } from '@/base/aplicacoes';
import { DateUtils, SEM_DATA } from '@/base/datas';
import type { EntidadeBase } from '@/base/entidadeBase';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { VistoriaUcSolicitacao } from '@/domain/decisoesExecucao';
import {
  ItemVistoriaUnidadeConsumidoraSolicitacao,
  VistoriaUnidadeConsumidoraSolicitacao,
} from '@/domain/vistoriaUcSolicitacao';
import {
  EnumSimNaoString,
  EnumSituacaoReligacao as Religacao,
  EnumSituacaoSuspensao as Suspensao,
} from '@/enums';

import {
  getAplicVistoriaAlteracaoCargaSolicitacao,
  getAplicVistoriaImpedimentoAcessoSolicitacao,
  getAplicVistoriaMicrogeracaoSolicitacao,
  getAplicVistoriaSuspensaoSolicitacao,
} from './resultados';

/** The inspection as it arrives. */
const SEM_RESULTADO: Partial<VistoriaUnidadeConsumidoraSolicitacao> = {
  resultadoImpedimentoAcesso: 0,
  suspensoNaVistoria: EnumSimNaoString.nao,
  dataNovaVistoria: SEM_DATA,
  codigoMotivoDesligamento: 0,
  codigoTipoBoletim: 0,
  observacaoEquipe: '',
};

/** The crew's remark, or the back office's instruction while there is none. */
export const observacaoDe = ({ observacaoEquipe, observacao }: VistoriaUnidadeConsumidoraSolicitacao) =>
  observacaoEquipe || observacao;

/** The inspection that a request asks for. The crew's results go into the same row, and an import leaves them. */
export class AplicVistoriaUnidadeConsumidoraSolicitacao extends AplicCadBase<VistoriaUnidadeConsumidoraSolicitacao> {
  /**
   * Gives a list of at most one row, since id is the key. An empty list means that the request has
   * no inspection, and each caller decides whether that is an error.
   */
  async recuperarVistoriaUnidadeConsumidoraSolicitacao(id: number) {
    try {
      // The await has to stay: returning the bare promise would let a rejected query leave the try
      // block, and the caller would get the database's error instead of the message below.
      return await this.recuperar({ where: { id } });
    } catch {
      throw new Error('Erro ao recuperar vistoria de unidade consumidora no banco');
    }
  }

  /**
   * For callers that can't go on without an inspection. It throws where paraConclusao returns
   * null, so inside a unit a missing row ends the steps before anything is written.
   */
  async ler(codigo: number): Promise<VistoriaUnidadeConsumidoraSolicitacao> {
    const [vistoria] = await this.recuperarVistoriaUnidadeConsumidoraSolicitacao(codigo);
    if (!vistoria) throw new Error('A solicitação não possui vistoria de unidade consumidora.');
    return vistoria;
  }

  /** The result goes into the inspection and, for most reasons, into a record of its own: both or neither. */
  registrar<T extends EntidadeBase>(
    codigo: number,
    resultado: Partial<VistoriaUnidadeConsumidoraSolicitacao>,
    getRegistro?: () => RegistroUnico<T>,
    registro: Partial<T> = {},
  ): Promise<void> {
    return this.unidade(async eu => {
      // Reading through eu puts the query in the same transaction as the writes. It comes first so
      // that a code without an inspection fails here, before a result is saved.
      const { id } = await eu.ler(codigo);
      // Only the id and the fields in resultado are handed over, so a caller passes just what the
      // crew has filled in.
      await eu.salvar({ id, ...resultado });
      // Without getRegistro the result lives in the inspection row alone. With it, gravar runs
      // even when registro was left out, with an empty object. If it rejects, the unit fails and
      // the save above is undone with it.
      if (getRegistro) await eu.com(getRegistro).gravar(codigo, registro);
    });
  }

  /** The results go; what the back office asks for stays. */
  apagar(codigo: number): Promise<void> {
    return this.unidade(async eu => {
      // Goes through a plain RepCadBase made for this call, not through the service's own
      // RepResultados. Passing it to com binds it to the running transaction; used directly, it
      // would write outside the unit.
      await eu
        .com(() => new RepCadBase(VistoriaUnidadeConsumidoraSolicitacao))
        .atualizar({ id: codigo }, SEM_RESULTADO);
      // The items are reset by request, so one update covers the whole checklist. Both marks
      // return to "nao" while the items themselves stay.
      await eu
        .com(() => new RepCadBase(ItemVistoriaUnidadeConsumidoraSolicitacao))
        .atualizar(
          { codigoZtSolicitacao: codigo },
          { vistoriado: EnumSimNaoString.nao, situacaoEncontrado: EnumSimNaoString.nao },
        );
    });
  }

  /**
   * Builds the object in the shape that the conclusion uses, where some names differ from the
   * stored ones: medidorTrocaNaVistoria becomes medidorTrocadoNaVistoria, for instance. Returns
   * null when the request has no inspection. The other services are obtained through com, so
   * inside a unit they see what it has already written.
   */
  async paraConclusao(codigo: number) {
    const [vistoria] = await this.recuperarVistoriaUnidadeConsumidoraSolicitacao(codigo);
    if (!vistoria) return null;
    const suspensao = await this.com(getAplicVistoriaSuspensaoSolicitacao).ler(codigo);
    const impedimento = await this.com(getAplicVistoriaImpedimentoAcessoSolicitacao).ler(codigo);
    const microgeracao = await this.com(getAplicVistoriaMicrogeracaoSolicitacao).ler(codigo);
    const carga = await this.com(getAplicVistoriaAlteracaoCargaSolicitacao).ler(codigo);
    const itens = await this.com(
      getAplicItemVistoriaUnidadeConsumidoraSolicitacao,
    ).recuperarItemVistoriaPorSolicitacao(codigo);
    const { codigoTipoVistoria, codigoVistoria, resultadoImpedimentoAcesso } = vistoria;
    // A section whose record is missing keeps the empty value that ler gave, because of the &&
    // before each object. A request with only a load change therefore gets alteracaoCarga filled,
    // and no object for suspension, access or microgeneration. Dates inside the sections are
    // formatted; the inspection's own dataNovaVistoria goes out as stored. The result code appears
    // twice: a resultadoImpedimentoAcesso of 2 gives both situacao 2 and resultado 2.
    return {
      alteracaoCarga: carga && {
        agendarDesligamento: carga.agendarDesligamento,
        codigoTipoBoletim: carga.codigoTipoBoletim,
        dataAgendamentoDeslig: carga.dataAgendamentoDeslig,
        desligamentoEfetuadoVistoria: carga.desligamentoEfetuadoVistoria,
        formaEnergizacao: carga.formaEnergizacao,
        gerarObra: carga.gerarObra,
        gerarReformaPadraoAtual: carga.gerarReformaPadraoAtual,
        gerarTrocaMedidor: carga.gerarTrocaMedidor,
        medidorTrocadoNaVistoria: carga.medidorTrocaNaVistoria,
        resultado: carga.resultado,
      },
      codigoAlteracaoCarga: vistoria.codigoAlteracaoCarga,
      codigoImpedimentoAcesso: vistoria.codigoImpedimentoAcesso,
      codigoMotivoDesligamento: vistoria.codigoMotivoDesligamento,
      codigoTipoVistoria,
      codigoVistoria,
      observacao: observacaoDe(vistoria),
      razao: vistoria.razao,
      suspensaoFornecimento: suspensao && {
        dataNovaSuspensao: DateUtils.formatDateTime(suspensao.dataNovaSuspensao),
        dataReligacao: DateUtils.formatDateTime(suspensao.dataReligacao),
        localCorte: suspensao.localCorte,
        religacaoRevelia: suspensao.religacaoRevelia,
        situacaoNovaSuspensao: suspensao.situacaoNovaSupensao,
        situacaoReligacao: suspensao.situacaoReligacao,
        codigoMotivoDeslig: suspensao.codigoMotivoDesligamento,
      },
      impedimentoAcesso: impedimento && {
        dataNovaVistoria: DateUtils.formatDateTime(impedimento.dataNovaVistoria),
        id: codigoVistoria,
        resultadoImpedimentoAcesso: impedimento.resultado,
        suspensoNaVistoria: impedimento.suspensoVistoria,
        codigoMotivoDesligamento: impedimento.codigoMotivoDesligamento,
      },
      itens: itens.map(({ codigoItem, situacaoEncontrado, vistoriado }) => ({
        codigoItem,
        codigoTipoVistoria,
        codigoVistoria,
        situacaoEncontrado,
        vistoriado,
      })),
      codigoTipoBoletim: vistoria.codigoTipoBoletim,
      dataNovaVistoria: vistoria.dataNovaVistoria,
      situacao: resultadoImpedimentoAcesso,
      suspensoNaVistoria: vistoria.suspensoNaVistoria,
      microGeracao: microgeracao && {
        aprovar: microgeracao.aprovar,
        codigoMarca: microgeracao.codigoMarca,
        codigoMedidor: microgeracao.codigoMedidor,
        constante: microgeracao.constante,
        classeGeracao: microgeracao.classeGeracao,
        digitos: microgeracao.digitos,
        leituraAnteriorKwhc1: microgeracao.leituraAnteriorKwhC1,
        leituraAnteriorKwhc2: microgeracao.leituraAnteriorKwhC2,
        leituraAnteriorKwhc3: microgeracao.leituraAnteriorKwhC3,
        leituraAnteriorKwhc4: microgeracao.leituraAnteriorKwhC4,
        leituraAtualKwhc1: microgeracao.leituraAtualKwhC1,
        leituraAtualKwhc2: microgeracao.leituraAtualKwhC2,
        leituraAtualKwhc3: microgeracao.leituraAtualKwhC3,
        leituraAtualKwhc4: microgeracao.leituraAtualKwhC4,
        motivoReprovacao: microgeracao.motivoReprovacao,
        tipoLeituraKwh: microgeracao.tipoLeitura,
        mesmoMedidorAtualDaUC: microgeracao.mesmoMedidorAtualUC,
      },
      codigoDeficienciaTencia: 0,
      gerarBoletimTrocaMedidor: EnumSimNaoString.nao,
      gerarObra: EnumSimNaoString.nao,
      resultado: resultadoImpedimentoAcesso,
      resultadoAlteracaoCarga: 0,
    };
  }
}

/** The inspection's checklist, with the crew's marks. */
export class AplicItemVistoriaUnidadeConsumidoraSolicitacao extends AplicCadBase<ItemVistoriaUnidadeConsumidoraSolicitacao> {
  /**
   * Finds the items by the request's code, not by their own id. A request without a checklist
   * gives an empty list, which paraConclusao turns into an empty itens.
   */
  async recuperarItemVistoriaPorSolicitacao(codigoZtSolicitacao: number) {
    try {
      return await this.recuperar({ where: { codigoZtSolicitacao } });
    } catch {
      throw new Error('Erro ao recuperar item vistoria no banco');
    }
  }
}

export const getAplicItemVistoriaUnidadeConsumidoraSolicitacao = unico(
  () =>
    new AplicItemVistoriaUnidadeConsumidoraSolicitacao(
      new RepCadBase(ItemVistoriaUnidadeConsumidoraSolicitacao),
    ),
);
export const getAplicVistoriaUnidadeConsumidoraSolicitacao = unico(
  () =>
    new AplicVistoriaUnidadeConsumidoraSolicitacao(new RepResultados(VistoriaUnidadeConsumidoraSolicitacao)),
);

/**
 * The array is evaluated while the module loads, so this must stay below the getter of the
 * inspection service, which is a const as well.
 */
export const getAplicVistoriaUcSolicitacao = decisaoExecucao(VistoriaUcSolicitacao, [
  getAplicVistoriaUnidadeConsumidoraSolicitacao,
  getAplicVistoriaSuspensaoSolicitacao,
  getAplicVistoriaMicrogeracaoSolicitacao,
  getAplicVistoriaImpedimentoAcessoSolicitacao,
  getAplicVistoriaAlteracaoCargaSolicitacao,
]);

/** Whether the inspection says that the crew has cut the supply. Each reason says it in its own way. */
export async function suspendeuNaVistoria(codigo: number): Promise<boolean> {
  // The services are called directly and not through com, so these reads take no part in a unit
  // that the caller may have open.
  const [vistoria] =
    await getAplicVistoriaUnidadeConsumidoraSolicitacao().recuperarVistoriaUnidadeConsumidoraSolicitacao(
      codigo,
    );
  const impedimento = await getAplicVistoriaImpedimentoAcessoSolicitacao().ler(codigo);
  const carga = await getAplicVistoriaAlteracaoCargaSolicitacao().ler(codigo);
  const religada = await getAplicVistoriaSuspensaoSolicitacao().ler(codigo);
  // One positive answer is enough, and a missing record counts as no. The suspension record needs
  // two values together: with situacaoReligacao at NovaSuspensao but situacaoNovaSupensao at
  // anything other than SuspensaoEfetuado, it doesn't count as a cut.
  return (
    vistoria?.suspensoNaVistoria === EnumSimNaoString.sim ||
    impedimento?.suspensoVistoria === EnumSimNaoString.sim ||
    carga?.desligamentoEfetuadoVistoria === EnumSimNaoString.sim ||
    (religada?.situacaoReligacao === Religacao.NovaSuspensao &&
      religada.situacaoNovaSupensao === Suspensao.SuspensaoEfetuado)
  );
}
