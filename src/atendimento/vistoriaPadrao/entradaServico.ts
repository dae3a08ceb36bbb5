/*
 * Holds what the two kinds of inspection share when they are stored and reported. The two SEM_
 * constants fill the half of a record that its outcome leaves open: rejection fields on an
 * approval, installation fields on a rejection, with a single space for missing text and 0 for the
 * length. The three ParaConclusao functions then rename the record's short fields to the report's
 * keys, such as compriCondAereo to comprimentoCondutorAereo. Values pass through unchanged except
 * the rejection date, so a new field has to be added here by hand to reach the report.
 */
import { DateUtils, SEM_DATA } from '@/base/datas';
import type {
  VistoriaPadraoMedicaoConclusaoSolicitacao,
  VistoriaPedidoLigacaoConclusaoSolicitacao,
} from '@/domain/vistoriaEntradaServico';
import { EnumPadraoPopular, EnumRamalLigAereo, EnumSustentacaoFerrrag, EnumTipoCondEntrada } from '@/enums';

/** Both kinds of inspection look at the same: the unit's entrance and the way to its meter. */
type Vistoria = VistoriaPadraoMedicaoConclusaoSolicitacao | VistoriaPedidoLigacaoConclusaoSolicitacao;

/** What an approved inspection says of a rejection. */
export const SEM_REPROVACAO = {
  codigoMotivoReprovacao: 0,
  obsReprovacao: '',
  dataReprovacao: SEM_DATA,
};

/** What a rejected inspection says of the installation. */
export const SEM_INSTALACAO = {
  ramalLigAereo: EnumRamalLigAereo.Cobre,
  tipoCondEntrada: EnumTipoCondEntrada.Fio,
  sustentacaoFerrag: EnumSustentacaoFerrrag.Poste,
  padraoPopular: EnumPadraoPopular.LadoRede,
  compriCondAereo: 0,
  redeSecBitola: ' ',
  condBitolaAereo: ' ',
  condBitolaEntrada: ' ',
  bitolaSustFerrag: ' ',
  protGerChave: ' ',
  protGerFusivel: ' ',
  protGerDisjuntor: ' ',
  protMedFusivel: ' ',
  protMedDisjuntor: ' ',
  protMedFusivelDois: ' ',
  protMedDisjuntorDois: ' ',
  localMedicao: ' ',
  obsTecnica: ' ',
};

/** The parts that the reports of both have in common, in the server's order. */
export const instalacaoParaConclusao = (vistoria: Vistoria) => ({
  naturezaLigacao: vistoria.naturezaLig,
  redeSecundariaDistribuicao: vistoria.redeSecDistr,
  redeSecundariaBitola: vistoria.redeSecBitola,
  ramalLigacaoAereo: vistoria.ramalLigAereo,
  comprimentoCondutorAereo: vistoria.compriCondAereo,
  condutorBitolaAereo: vistoria.condBitolaAereo,
  conectores: vistoria.conectores,
  ramalEntrada: vistoria.ramalEntrada,
  tipoCondutorEntrada: vistoria.tipoCondEntrada,
  condutorBitolaEntrada: vistoria.condBitolaEntrada,
  eletroduto: vistoria.eletroduto,
  eletrodutoUC: vistoria.eletrodutoUc,
  entradaMedicaoUC: vistoria.entradaMedicaoUc,
  saidaCargaUC: vistoria.saidaCargaUc,
  sustentacaoFerragens: vistoria.sustentacaoFerrag,
  bitolaSustFerragens: vistoria.bitolaSustFerrag,
  padraoPopular: vistoria.padraoPopular,
  protecaoGeralChave: vistoria.protGerChave,
  protecaoGeralFusivel: vistoria.protGerFusivel,
  protecaoGeralDisjuntor: vistoria.protGerDisjuntor,
  localMedicao: vistoria.localMedicao,
  protecaoMedicaoFusivel: vistoria.protMedFusivel,
  protecaoMedicaoDisjuntor: vistoria.protMedDisjuntor,
  protecaoMedicaoFusivel2: vistoria.protMedFusivelDois,
  protecaoMedicaoDisjuntor2: vistoria.protMedDisjuntorDois,
});

/**
 * Applies to approvals as well: their record carries the values of SEM_REPROVACAO, and SEM_DATA
 * goes through the same date conversion as a real date. situacaoVistoria is what tells the two
 * outcomes apart.
 */
export const reprovacaoParaConclusao = (vistoria: Vistoria) => ({
  codigoMotivoReprovacao: vistoria.codigoMotivoReprovacao,
  observacaoReprovacao: vistoria.obsReprovacao,
  dataReprovacao: DateUtils.converteDataHoraUTCDTO(vistoria.dataReprovacao),
  situacaoVistoria: vistoria.situacaoVistoria,
});

/**
 * The cable codes stand apart from instalacaoParaConclusao, so a report that needs them has to add
 * this part itself. SEM_INSTALACAO gives them no value either.
 */
export const caboParaConclusao = (vistoria: Vistoria) => ({
  codigoFormacaoCaboAereo: vistoria.codigoFormacaoCaboAereo,
  codigoMaterialCaboAereo: vistoria.codigoMaterialCaboAereo,
  codigoBitolaCaboAereo: vistoria.codigoBitolaCaboAereo,
});
