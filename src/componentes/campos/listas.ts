/*
 * Gathers the search fields that choose one record from a list, for service notes, meters, fleet
 * and the like. Each is a call of `criarSearchField` with a label, a getter for its service and a
 * shared appearance, whose spread says how a record is drawn as a row and as text. Most getters
 * are passed as they are, so rows and lookups work on the service's own ids. The material is the
 * exception: its value is a code, and its service is wrapped so that search and lookup speak of
 * the same code.
 */
import { SearchFieldQueryResult } from '@/base/pesquisa';
import { EnumControleSincronismo } from '@/enums';
import { getAplicAreasNotaServico } from '@/listas/areasNotaServico';
import { getAplicCausas } from '@/listas/causas';
import { getAplicCentrosCustosFrotas } from '@/listas/centrosCustosFrotas';
import { getAplicComentariosManobra } from '@/listas/comentariosManobra';
import { getAplicCondicoesAcesso } from '@/listas/condicoesAcesso';
import { getAplicEntradasServico } from '@/listas/entradasServico';
import { getAplicFaixasTensaoMedicaoTensao } from '@/listas/faixasTensaoMedicaoTensao';
import { getAplicFuncionarios } from '@/listas/funcionarios';
import { getAplicItensTermoNotificacao } from '@/listas/itensTermoNotificacao';
import { getAplicLocalLacre } from '@/listas/localLacre';
import { getAplicMarcasMedidor } from '@/listas/marcasMedidor';
import { getAplicMateriais, type Material } from '@/listas/materiais';
import { getAplicMotivosCancelamentoCorte } from '@/listas/motivosCancelamentoCorte';
import { getAplicMotivosDesistencia } from '@/listas/motivosDesistencia';
import { getAplicMotivosDesligamento } from '@/listas/motivosDesligamento';
import { getAplicMotivosNotaServico } from '@/listas/motivosNotaServico';
import { getAplicMotivosReprovacaoVistoria } from '@/listas/motivosReprovacaoVistoria';
import { getAplicMotivosTrocaMedidor } from '@/listas/motivosTrocaMedidor';
import { getAplicServicosSolicitados } from '@/listas/servicosSolicitados';
import { getAplicTensaoFornecimento } from '@/listas/tensaoFornecimento';
import { getAplicTiposBoletimAfericao } from '@/listas/tiposBoletimAfericao';
import { getAplicTiposDeslocamentoFrotas } from '@/listas/tiposDeslocamentoFrotas';
import { getAplicTiposNotaServico } from '@/listas/tiposNotaServico';
import { getAplicUnidadesMoveis } from '@/listas/unidadesMoveis';

import { pelaDescricao, peloCodigoEDescricao, peloCodigoENome, peloNome } from './aparencias';
import { criarSearchField } from './criarSearchField';

/**
 * The one field of this module that asks for the sync icon.
 */
export const SearchFieldUM = criarSearchField({
  label: 'Unidade Móvel',
  servico: getAplicUnidadesMoveis,
  idSincronismo: EnumControleSincronismo.UnidadeMovel,
  showSyncIcon: true,
  ...pelaDescricao,
});

export const SearchFieldLacre = criarSearchField({
  label: 'Local do Lacre',
  servico: getAplicLocalLacre,
  idSincronismo: EnumControleSincronismo.LocalLacres,
  ...peloNome,
});

export const SearchFieldServicoSolicitado = criarSearchField({
  label: 'Serviço solicitado',
  servico: getAplicServicosSolicitados,
  idSincronismo: EnumControleSincronismo.ServicosSolicitados,
  ...peloNome,
});

export const SearchFieldTermoNotificacao = criarSearchField({
  label: 'Termo de notificação',
  servico: getAplicItensTermoNotificacao,
  idSincronismo: EnumControleSincronismo.ItensTermoNotificacao,
  ...pelaDescricao,
});

/**
 * No `idSincronismo` is given, as with the causes, the voltage ranges, the manoeuvre comments and
 * the reasons for a meter change or a cancelled cut: these fields name no sync entry of their own.
 */
export const SearchFieldTipoBoletim = criarSearchField({
  label: 'Tipo de boletim',
  servico: getAplicTiposBoletimAfericao,
  ...peloCodigoENome,
});

export const SearchFieldCondicaoAcesso = criarSearchField({
  label: 'Condições de acesso',
  servico: getAplicCondicoesAcesso,
  idSincronismo: EnumControleSincronismo.CondicoesAcesso,
  ...peloCodigoEDescricao,
});

export const SearchFieldEntradaServico = criarSearchField({
  label: 'Entrada serviço',
  servico: getAplicEntradasServico,
  idSincronismo: EnumControleSincronismo.EntradaServico,
  ...pelaDescricao,
});

export const SearchFieldMarca = criarSearchField({
  label: 'Marca',
  servico: getAplicMarcasMedidor,
  idSincronismo: EnumControleSincronismo.MarcasMedidor,
  ...peloCodigoEDescricao,
});

/**
 * What is offered as nominal voltage is the list of supply voltages: service and sync entry must
 * both stay those of `TensaoFornecimento`.
 */
export const SearchFieldTensaoNominal = criarSearchField({
  label: 'Tensão nominal',
  servico: getAplicTensaoFornecimento,
  idSincronismo: EnumControleSincronismo.TensaoFornecimento,
  ...peloCodigoEDescricao,
});

export const SearchFieldMotivoTrocaMedidor = criarSearchField({
  label: 'Motivo troca de medidor',
  servico: getAplicMotivosTrocaMedidor,
  ...peloCodigoEDescricao,
});

export const SearchFieldCausa = criarSearchField({
  label: 'Causa',
  servico: getAplicCausas,
  ...peloCodigoENome,
});

export const SearchFielMotivoCancelamentoCorte = criarSearchField({
  label: 'Motivos de cancelamento de corte',
  servico: getAplicMotivosCancelamentoCorte,
  ...peloCodigoEDescricao,
});

export const SearchFieldMotivoDesistencia = criarSearchField({
  label: 'Motivo desistência',
  servico: getAplicMotivosDesistencia,
  idSincronismo: EnumControleSincronismo.MotivoDesistencia,
  ...pelaDescricao,
});

/**
 * Unlike the reasons for withdrawal above, which are drawn by description, these are drawn by code
 * and name.
 */
export const SearchFieldMotivoDesligamento = criarSearchField({
  label: 'Motivo desligamento',
  servico: getAplicMotivosDesligamento,
  idSincronismo: EnumControleSincronismo.MotivosDesligamento,
  ...peloCodigoENome,
});

export const SearchFieldFaixaTensao = criarSearchField({
  label: 'Faixa de tensão',
  servico: getAplicFaixasTensaoMedicaoTensao,
  ...peloCodigoEDescricao,
});

export const SearchFieldMotivoReprovacao = criarSearchField({
  label: 'Motivo reprovação',
  servico: getAplicMotivosReprovacaoVistoria,
  idSincronismo: EnumControleSincronismo.MotivosReprovacaoVistoria,
  ...pelaDescricao,
});

/** Records name a material by the code that the crew knows. */
const peloCodigo = ({ codigoMaterial, nome }: Material) => ({ id: codigoMaterial, nome });

/**
 * The value reported is `codigoMaterial`, not the row's id: for a row with id 1 and code 4010 a
 * form receives 4010. Since `peloNome` works on the reshaped record, a material without a name is
 * shown by that same code.
 */
export const SearchFieldMaterial = criarSearchField({
  label: 'Material',
  // Both methods below use the one service obtained here, and both must return the reshaped
  // record. If only one did, a material chosen from the list could not be found again by its
  // value.
  servico: () => {
    const materiais = getAplicMateriais();
    return {
      recuperarSearchField: async (offset: number, texto: string) => {
        const { qtdRegistros, dados } = await materiais.recuperarSearchField(offset, texto);
        // Reshaping is one to one, so the count from the query still holds for the paging.
        return new SearchFieldQueryResult(qtdRegistros, dados.map(peloCodigo));
      },
      // The field passes back the value it reported, which is a code. The service's lookup by id
      // would take 4010 for a row id and find another material or none.
      recuperarPorId: async (codigo: number) => {
        const material = await materiais.recuperarMateriaisPorCodigo(codigo);
        // An empty answer is passed on as it came, since `peloCodigo` would fail on taking it
        // apart.
        return material && peloCodigo(material);
      },
    };
  },
  idSincronismo: EnumControleSincronismo.Materiais,
  paginada: true,
  ...peloNome,
});

export const SearchFieldTipoNotaServico = criarSearchField({
  label: 'Tipo',
  servico: getAplicTiposNotaServico,
  idSincronismo: EnumControleSincronismo.TiposNotaServico,
  ...pelaDescricao,
});

export const SearchFieldMotivoNotaServico = criarSearchField({
  label: 'Motivo',
  servico: getAplicMotivosNotaServico,
  idSincronismo: EnumControleSincronismo.MotivosNotaServico,
  ...pelaDescricao,
});

/** Forms name it after what the area is to the note. */
export const SearchFieldAreaNotaServico = criarSearchField({
  label: 'Área',
  servico: getAplicAreasNotaServico,
  idSincronismo: EnumControleSincronismo.AreasNotasServico,
  ...pelaDescricao,
});

/**
 * Offers the employees' list under the note's own label. It is paged, like the materials, so the
 * service has to heed the offset it is given.
 */
export const SearchFieldFuncionarioNotaServico = criarSearchField({
  label: 'Funcionário responsável',
  servico: getAplicFuncionarios,
  idSincronismo: EnumControleSincronismo.Funcionarios,
  paginada: true,
  ...peloNome,
});

export const SearchFieldCentroCusto = criarSearchField({
  label: 'Centro Custo',
  servico: getAplicCentrosCustosFrotas,
  idSincronismo: EnumControleSincronismo.CentrosCustosFrotas,
  ...peloNome,
});

/**
 * Draws on the fleet's lists, as the cost centre above does; service and sync entry have to name
 * the same list.
 */
export const SearchFieldTipoDeslocamento = criarSearchField({
  label: 'Tipo Deslocamento',
  servico: getAplicTiposDeslocamentoFrotas,
  idSincronismo: EnumControleSincronismo.TiposDeslocamentoFrotas,
  ...peloNome,
});

/** Forms name it after the opening or the closing. */
export const SearchFieldComentarioManobra = criarSearchField({
  label: 'Comentário',
  servico: getAplicComentariosManobra,
  ...peloCodigoEDescricao,
});
