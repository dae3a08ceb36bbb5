/*
 * Turns the reference lists into search fields, one call of criarSearchField for each. The getter
 * of the service is passed, not the service itself, and a spread from aparencias completes the
 * options, so two fields differ by little more than their lists. The neighbourhood field is the
 * exception: its service and its scope depend on the municipality given to it. Where there is an
 * idSincronismo, it names the list's entry in the synchronization control.
 */
import { EnumControleSincronismo } from '@/domain/enums';
import { getAplicBairros, type Bairros } from '@/services/reference/bairros';
import { getAplicCausas } from '@/services/reference/causas';
import { getAplicCondicoesAcesso } from '@/services/reference/condicoesAcesso';
import { getAplicEntradasServico } from '@/services/reference/entradasServico';
import { getAplicFaixasTensaoMedicaoTensao } from '@/services/reference/faixasTensaoMedicaoTensao';
import { getAplicItensTermoNotificacao } from '@/services/reference/itensTermoNotificacao';
import { getAplicLocalLacre } from '@/services/reference/localLacre';
import { getAplicMarcasMedidor } from '@/services/reference/marcasMedidor';
import { getAplicMotivosCancelamentoCorte } from '@/services/reference/motivosCancelamentoCorte';
import { getAplicMotivosDesligamento } from '@/services/reference/motivosDesligamento';
import { getAplicMotivosTrocaMedidor } from '@/services/reference/motivosTrocaMedidor';
import { getAplicRegioes } from '@/services/reference/regioes';
import { getAplicServicosSolicitados } from '@/services/reference/servicosSolicitados';
import { getAplicTensaoFornecimento } from '@/services/reference/tensaoFornecimento';
import { getAplicTiposBoletimAfericao } from '@/services/reference/tiposBoletimAfericao';
import { getAplicUnidadesMoveis } from '@/services/reference/unidadesMoveis';

import { pelaDescricao, peloCodigoEDescricao, peloCodigoENome, peloNome } from './aparencias';
import { criarSearchField } from './criarSearchField';

/**
 * The only field of this module that sets showSyncIcon; the others leave it to the factory.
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

export const SearchFieldMunicipio = criarSearchField({
  label: 'Municipio',
  servico: getAplicRegioes,
  idSincronismo: EnumControleSincronismo.Regioes,
  ...peloNome,
});

/**
 * What the neighbourhood field takes besides its value. Both may be null or absent, as in a form
 * where no place has been chosen yet.
 */
interface Lugar {
  bairroId?: number | null;
  regiaoId?: number | null;
}

/** A neighbourhood's code means something only within its municipality. */
export const SearchFieldBairro = criarSearchField<Bairros, Lugar>({
  label: 'Bairro',
  // Receives the field's props, so that the search and the lookup both go by the municipality at
  // hand. The two functions are taken off the service and must work without "this".
  servico: ({ bairroId, regiaoId }) => {
    const { recuperarSearchField, recuperarBairro } = getAplicBairros();
    // Only null is changed, into undefined; a 0 would go into the filter as it is.
    const filtro = { id: bairroId ?? undefined, codigoRegiao: regiaoId ?? undefined };
    return {
      recuperarSearchField: (offset, texto) => recuperarSearchField(offset, texto, filtro),
      // Without a municipality nothing is looked up and the answer is null, since the code alone
      // could fit several rows. With code 7, municipality 2 asks for (7, 2) and municipality 1 for
      // (7, 1), which are two different neighbourhoods.
      recuperarPorId: async id => (regiaoId ? recuperarBairro(id, regiaoId) : null),
    };
  },
  idSincronismo: EnumControleSincronismo.Bairros,
  // When the municipality changes and the code stays 7, the value alone shows no change; this
  // gives the factory the part that does differ.
  ambito: ({ regiaoId }) => regiaoId,
  ...peloNome,
});

export const SearchFieldTermoNotificacao = criarSearchField({
  label: 'Termo de notificação',
  servico: getAplicItensTermoNotificacao,
  idSincronismo: EnumControleSincronismo.ItensTermoNotificacao,
  ...pelaDescricao,
});

/**
 * Has no idSincronismo, so it names no entry of EnumControleSincronismo. The same goes for the
 * fields of meter exchange reasons, causes, cut cancellation reasons and voltage ranges.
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
