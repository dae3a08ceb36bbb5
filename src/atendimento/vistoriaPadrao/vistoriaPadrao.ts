/*
 * Keeps the result of a metering-standard inspection and turns it into the report for the
 * conclusion. Approval goes through aprovar, which merges the crew's details with fixed values;
 * rejection goes through the decision object at the end, which is given a ready-made set of values
 * for the same record. Both write the same kind of row, and paraConclusao reads it back without
 * knowing which path produced it.
 */
import { AplicDecisaoComReprovacao } from '@/atendimento/decisao/decisao';
import { RegistroUnico } from '@/atendimento/registro';
import { dataInformada, DateUtils } from '@/base/datas';
import { unico } from '@/base/unico';
import { ExecucaoVistoriaPadraoMedicaoSolicitacao } from '@/domain/decisoesExecucao';
import { VistoriaPadraoMedicaoConclusaoSolicitacao } from '@/domain/vistoriaEntradaServico';
import { EnumNaturezaLig, EnumRamalEntrada, EnumRedeSecDistr, EnumSimNaoString } from '@/enums';

import {
  caboParaConclusao,
  instalacaoParaConclusao,
  reprovacaoParaConclusao,
  SEM_INSTALACAO,
  SEM_REPROVACAO,
} from './entradaServico';

const SITUACAO_VISTORIA_APROVADA = 1;
/**
 * Exported because the same value marks a rejected row outside this module; a row carries either
 * this or the approved value.
 */
export const SITUACAO_VISTORIA_REPROVADA = 2;

/** The inspection of a unit's metering standard. */
export class AplicVistoriaPadraoMedicaoConclusaoSolicitacao extends RegistroUnico<VistoriaPadraoMedicaoConclusaoSolicitacao> {
  /** One that is corrected later keeps its date. */
  aprovar(codigo: number, vistoria: Partial<VistoriaPadraoMedicaoConclusaoSolicitacao>): Promise<number> {
    // The read and the write both go through eu, because the date to be written depends on the row
    // found.
    return this.unidade(async eu => {
      const gravada = await eu.ler(codigo);
      // Order matters: SEM_REPROVACAO and the fixed fields come after the caller's values and win
      // over them, so an earlier rejection cannot survive an approval. For the date, a row first
      // approved on 2 March at 23:30 and saved again on 3 March at 08:00 keeps 2 March; only a row
      // without a date takes the current time.
      return eu.gravar(codigo, {
        ...vistoria,
        ...SEM_REPROVACAO,
        dataVistoria: dataInformada(gravada?.dataVistoria) ?? DateUtils.converteDataHoraUTCDTO(new Date()),
        observacao: ' ',
        trocaEfetuadaVistoria: EnumSimNaoString.nao,
        situacaoVistoria: SITUACAO_VISTORIA_APROVADA,
      });
    });
  }

  /**
   * Without a stored row the empty result is passed on instead of an object of blanks. The spreads
   * are interleaved with single fields because the order of the keys is part of the expected
   * output. The two transformer lists are empty for every inspection.
   */
  async paraConclusao(codigo: number) {
    const vistoria = await this.ler(codigo);
    return (
      vistoria && {
        ...instalacaoParaConclusao(vistoria),
        observacaoTecnica: vistoria.obsTecnica,
        ...reprovacaoParaConclusao(vistoria),
        dataVistoria: vistoria.dataVistoria,
        observacao: vistoria.observacao,
        trocaEfetuadaVistoria: vistoria.trocaEfetuadaVistoria,
        ...caboParaConclusao(vistoria),
        transformadorDeServico: [],
        transformadorDeCorrente: [],
      }
    );
  }
}

export const getAplicVistoriaPadraoMedicaoConclusaoSolicitacao = unico(
  () =>
    new AplicVistoriaPadraoMedicaoConclusaoSolicitacao(VistoriaPadraoMedicaoConclusaoSolicitacao, {
      falha: 'Erro ao recuperar vistoria padrao medicao no banco',
    }),
);

/**
 * The named fields come after SEM_INSTALACAO and replace its values. Texts are a single blank
 * rather than an empty string.
 */
const VISTORIA_PADRAO_REPROVADA: Partial<VistoriaPadraoMedicaoConclusaoSolicitacao> = {
  ...SEM_INSTALACAO,
  naturezaLig: EnumNaturezaLig.Outros,
  redeSecDistr: EnumRedeSecDistr.Cobre,
  ramalEntrada: EnumRamalEntrada.Embutido,
  conectores: ' ',
  eletroduto: ' ',
  eletrodutoUc: ' ',
  entradaMedicaoUc: ' ',
  saidaCargaUc: ' ',
  observacao: ' ',
  trocaEfetuadaVistoria: EnumSimNaoString.nao,
  situacaoVistoria: SITUACAO_VISTORIA_REPROVADA,
};

/**
 * The getter itself is handed over, not its result, so building the decision does not yet create
 * the record object.
 */
export const getAplicExecucaoVistoriaPadraoMedicaoSolicitacao = unico(
  () =>
    new AplicDecisaoComReprovacao(
      ExecucaoVistoriaPadraoMedicaoSolicitacao,
      getAplicVistoriaPadraoMedicaoConclusaoSolicitacao,
      VISTORIA_PADRAO_REPROVADA,
    ),
);
