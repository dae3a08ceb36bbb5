/*
 * Pickers for the lists that describe a cable, each made by criarSearchField from a label and the
 * factory of its list's service. They share peloCodigoEDescricao, so a record with id 3 and
 * description XLPE reads "3 - XLPE" once chosen, and the form receives the 3.
 */
import { getAplicBitolasCabos } from '@/listas/bitolasCabos';
import { getAplicDisposicaoCabos } from '@/listas/disposicaoCabos';
import { getAplicFormacoesCabo } from '@/listas/formacoesCabo';
import { getAplicIsolacoesCabo } from '@/listas/isolacoesCabo';
import { getAplicMateriaisCabo } from '@/listas/materiaisCabo';
import { getAplicTiposCondutores } from '@/listas/tiposCondutores';

import { peloCodigoEDescricao } from './aparencias';
import { criarSearchField } from './criarSearchField';

/**
 * The factory is passed without being called: the picker calls it when it renders, not when this
 * module loads. The label is a default that a form's own label replaces.
 */
export const SearchFieldBitolaCabo = criarSearchField({
  label: 'Bitola cabo',
  servico: getAplicBitolasCabos,
  ...peloCodigoEDescricao,
});

export const SearchFieldFormacaoCabo = criarSearchField({
  label: 'Formação de cabo',
  servico: getAplicFormacoesCabo,
  ...peloCodigoEDescricao,
});

export const SearchFieldMaterialCabo = criarSearchField({
  label: 'Material cabo',
  servico: getAplicMateriaisCabo,
  ...peloCodigoEDescricao,
});

export const SearchFieldDisposicaoCabo = criarSearchField({
  label: 'Disposição',
  servico: getAplicDisposicaoCabos,
  ...peloCodigoEDescricao,
});

export const SearchFieldIsolacaoCabo = criarSearchField({
  label: 'Isolação cabos',
  servico: getAplicIsolacoesCabo,
  ...peloCodigoEDescricao,
});

export const SearchFieldTipoCondutor = criarSearchField({
  label: 'Tipo de condutor',
  servico: getAplicTiposCondutores,
  ...peloCodigoEDescricao,
});
