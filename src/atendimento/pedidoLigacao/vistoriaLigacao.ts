/*
 * Keeps what a crew records about an installation to be connected: one inspection for a request,
 * two lists of transformers, and the decision to execute or refuse the inspection. An approval
 * writes the inspection and, in the same unit, deletes the connection's record unless the
 * connection was made on the spot. A refusal fills the inspection with fixed values and drops the
 * connection too. For the conclusion, paraConclusao reads the inspection and both lists and joins
 * them into one plain object. The accessors are handed on as functions, and a unit reaches other
 * records through com.
 */
import { AplicDecisaoComReprovacao } from '@/atendimento/decisao/decisao';
import { ListaDaSolicitacao, RegistroUnico, sequencialLivre } from '@/atendimento/registro';
import {
  caboParaConclusao,
  instalacaoParaConclusao,
  reprovacaoParaConclusao,
  SEM_INSTALACAO,
  SEM_REPROVACAO,
} from '@/atendimento/vistoriaPadrao/entradaServico';
import { casoSimTrueString } from '@/base/conversoes';
import { unico } from '@/base/unico';
import { ExecucaoVistoriaPedidoLigacaoSolicitacao } from '@/domain/decisoesExecucao';
import type { Solicitacao } from '@/domain/solicitacao';
import {
  VistoriaPedidoLigacaoConclusaoSolicitacao,
  VistoriaPedidoLigacaoTransformadorServicoSolicitacao,
  VistoriaPedidoLigacaoTransformardorCorrentePotencial,
} from '@/domain/vistoriaEntradaServico';
import {
  EnumNaturezaLig,
  EnumRamalEntrada,
  EnumRamalLigAereo,
  EnumRedeSecDistr,
  EnumSimNaoString,
  EnumSituacaoVistoriaPedidoLigacao as Situacao,
} from '@/enums';

import { getAplicPedidoLigacaoConclusaoSolicitacao } from './pedidoLigacao';

/**
 * Both lists share the numbering below, while T lets each keep the fields of its own entity.
 */
type Transformador =
  VistoriaPedidoLigacaoTransformadorServicoSolicitacao | VistoriaPedidoLigacaoTransformardorCorrentePotencial;

/** The transformers that an inspection found. */
class AplicTransformadoresDaVistoria<T extends Transformador> extends ListaDaSolicitacao<T> {
  /**
   * Reading the list, choosing the free number and saving belong to one unit, or two additions
   * could take the same number. On an empty list the first transformer gets 1 and the next one 2.
   * The request's code and the number stand after the spread, so they win over whatever the caller
   * passes for them.
   */
  adicionar(codigoZtSolicitacao: number, transformador: Partial<T>): Promise<number> {
    return this.unidade(async eu => {
      const codigoSequencial = sequencialLivre(await eu.ler(codigoZtSolicitacao));
      return eu.salvar({ ...transformador, codigoZtSolicitacao, codigoSequencial });
    });
  }
}

export const getAplicVistoriaPedidoLigacaoTransformadorServicoSolicitacao = unico(
  () =>
    new AplicTransformadoresDaVistoria(VistoriaPedidoLigacaoTransformadorServicoSolicitacao, {
      falha: 'Erro ao recuperar vistoria pedido ligacao transformador servico no banco',
    }),
);

export const getAplicVistoriaPedidoligacaoTransformadorCorrentePotencialSolicitacao = unico(
  () =>
    new AplicTransformadoresDaVistoria(VistoriaPedidoLigacaoTransformardorCorrentePotencial, {
      falha: 'Erro ao recuperar vistoria ligacao transformador corrente potencial no banco',
    }),
);

/** The inspection of an installation that is to be connected. */
export class AplicVistoriaPedidoLigacaoConclusaoSolicitacao extends RegistroUnico<VistoriaPedidoLigacaoConclusaoSolicitacao> {
  /** A connection that the crew hasn't made after all goes. */
  aprovar(codigo: number, vistoria: Partial<VistoriaPedidoLigacaoConclusaoSolicitacao>): Promise<void> {
    // The writing and the deletion go through eu in one unit, so that an approval doesn't stand
    // beside a connection it has ruled out.
    return this.unidade(async eu => {
      // The fixed values come after the spread on purpose: they clear an earlier refusal and set
      // the situation, whatever the form has passed.
      await eu.gravar(codigo, {
        ...vistoria,
        ...SEM_REPROVACAO,
        ramalLigAereo: EnumRamalLigAereo.Cobre,
        condBitolaAereo: ' ',
        situacaoVistoria: Situacao.Aprovado,
      });
      // This asks the stored record, so it has to come after gravar; before it, the answer would
      // be that of the previous inspection. With 'S' stored the connection stays, with 'N' it
      // goes.
      if (!(await eu.efetuouLigacao(codigo))) {
        await eu.com(getAplicPedidoLigacaoConclusaoSolicitacao).apagar(codigo);
      }
    });
  }

  /** Whether the crew has connected the unit at once. */
  async efetuouLigacao(codigo: number): Promise<boolean> {
    // Reads through this, so when aprovar calls it on eu it sees what has just been written in
    // that unit.
    return casoSimTrueString((await this.ler(codigo))?.ligacaoEfetuadaVistoria);
  }

  /**
   * Without an inspection the result is null, even if transformers are stored for the request.
   */
  async paraConclusao({ id: codigo, codigoUc }: Solicitacao) {
    const vistoria = await this.ler(codigo);
    if (!vistoria) return null;
    const servico = await this.com(getAplicVistoriaPedidoLigacaoTransformadorServicoSolicitacao).ler(codigo);
    const corrente = await this.com(
      getAplicVistoriaPedidoligacaoTransformadorCorrentePotencialSolicitacao,
    ).ler(codigo);
    // The transformers are copied field by field, so the request's code stays out of their entries
    // and numeroEquipamento can be reported as numeroEquipto. codigoUc becomes a number: '100007'
    // gives 100007, while '0', an empty text or one that isn't a number gives null. It stands
    // after the three spreads, so none of them can replace it.
    return {
      ...instalacaoParaConclusao(vistoria),
      protecaoMedicaoFusivel3: vistoria.protMedFusivelTres,
      protecaoMedicaoDisjuntor3: vistoria.protMedDisjuntorTres,
      observacaoTecnica: vistoria.obsTecnica,
      ligacaoEfetuadaVistoria: vistoria.ligacaoEfetuadaVistoria,
      ...reprovacaoParaConclusao(vistoria),
      ...caboParaConclusao(vistoria),
      codigoUc: Number(codigoUc) || null,
      transformadorDeServico: servico.map(transformador => ({
        codigoSequencial: transformador.codigoSequencial,
        marca: transformador.marca,
        numeroCia: transformador.numeroCia,
        numeroFabrica: transformador.numeroFabrica,
        potencia: transformador.potencia,
        tensaoPrimaria: transformador.tensaoPrimaria,
        tensaoSecundaria: transformador.tensaoSecundaria,
      })),
      transformadorDeCorrente: corrente.map(({ codigoSequencial, numeroEquipamento, relacao, tipo }) => ({
        codigoSequencial,
        numeroEquipto: numeroEquipamento,
        relacao,
        tipo,
      })),
    };
  }
}

export const getAplicVistoriaPedidoLigacaoConclusaoSolicitacao = unico(
  () =>
    new AplicVistoriaPedidoLigacaoConclusaoSolicitacao(VistoriaPedidoLigacaoConclusaoSolicitacao, {
      falha: 'Erro ao recuperar vistoria ligacao conclusao no banco',
    }),
);

/**
 * What a refused inspection says of an installation that wasn't recorded. SEM_INSTALACAO comes
 * first, so the values below it win. The reason and its remark are not here, since they come with
 * the decision.
 */
const VISTORIA_LIGACAO_REPROVADA: Partial<VistoriaPedidoLigacaoConclusaoSolicitacao> = {
  ...SEM_INSTALACAO,
  naturezaLig: EnumNaturezaLig.LigacaoNova,
  redeSecDistr: EnumRedeSecDistr.Aluminio,
  ramalEntrada: EnumRamalEntrada.Aereo,
  conectores: '0',
  eletroduto: '0',
  eletrodutoUc: '0',
  entradaMedicaoUc: '0',
  saidaCargaUc: '0',
  protMedFusivelTres: ' ',
  protMedDisjuntorTres: ' ',
  codigoFormacaoCaboAereo: ' ',
  codigoMaterialCaboAereo: ' ',
  codigoBitolaCaboAereo: ' ',
  ligacaoEfetuadaVistoria: EnumSimNaoString.nao,
  situacaoVistoria: Situacao.Reprovado,
};

/**
 * The last argument lists further records that a refusal has to clear. Without the connection's
 * accessor in it, a connection noted earlier would outlive the refusal.
 */
export const getAplicExecucaoVistoriaPedidoLigacaoSolicitacao = unico(
  () =>
    new AplicDecisaoComReprovacao(
      ExecucaoVistoriaPedidoLigacaoSolicitacao,
      getAplicVistoriaPedidoLigacaoConclusaoSolicitacao,
      VISTORIA_LIGACAO_REPROVADA,
      [getAplicPedidoLigacaoConclusaoSolicitacao],
    ),
);
