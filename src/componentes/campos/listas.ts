import { EnumControleSincronismo } from '@/enums';
import { getAplicBairros, type Bairros } from '@/listas/bairros';
import { getAplicCausas } from '@/listas/causas';
import { getAplicCondicoesAcesso } from '@/listas/condicoesAcesso';
import { getAplicEntradasServico } from '@/listas/entradasServico';
import { getAplicFaixasTensaoMedicaoTensao } from '@/listas/faixasTensaoMedicaoTensao';
import { getAplicItensTermoNotificacao } from '@/listas/itensTermoNotificacao';
import { getAplicLocalLacre } from '@/listas/localLacre';
import { getAplicMarcasMedidor } from '@/listas/marcasMedidor';
import { getAplicMotivosCancelamentoCorte } from '@/listas/motivosCancelamentoCorte';
import { getAplicMotivosDesligamento } from '@/listas/motivosDesligamento';
import { getAplicMotivosTrocaMedidor } from '@/listas/motivosTrocaMedidor';
import { getAplicRegioes } from '@/listas/regioes';
import { getAplicServicosSolicitados } from '@/listas/servicosSolicitados';
import { getAplicTensaoFornecimento } from '@/listas/tensaoFornecimento';
import { getAplicTiposBoletimAfericao } from '@/listas/tiposBoletimAfericao';
import { getAplicUnidadesMoveis } from '@/listas/unidadesMoveis';

import { pelaDescricao, peloCodigoEDescricao, peloCodigoENome, peloNome } from './aparencias';
import { criarSearchField } from './criarSearchField';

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

interface Lugar {
  bairroId?: number | null;
  regiaoId?: number | null;
}

/** A neighbourhood's code means something only within its municipality. */
export const SearchFieldBairro = criarSearchField<Bairros, Lugar>({
  label: 'Bairro',
  servico: ({ bairroId, regiaoId }) => {
    const bairros = getAplicBairros();
    const filtro = { id: bairroId ?? undefined, codigoRegiao: regiaoId ?? undefined };
    return {
      recuperarSearchField: (offset, texto) => bairros.recuperarSearchField(offset, texto, filtro),
      recuperarPorId: async id => (regiaoId ? bairros.recuperarBairro(id, regiaoId) : null),
    };
  },
  idSincronismo: EnumControleSincronismo.Bairros,
  ambito: ({ regiaoId }) => regiaoId,
  ...peloNome,
});

export const SearchFieldTermoNotificacao = criarSearchField({
  label: 'Termo de notificação',
  servico: getAplicItensTermoNotificacao,
  idSincronismo: EnumControleSincronismo.ItensTermoNotificacao,
  ...pelaDescricao,
});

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
