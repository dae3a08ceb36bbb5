/*
 * Builds the search field for mobile units, shown by description and with the synchronization icon
 * turned on.
 */
import { EnumControleSincronismo } from '@/domain/enums';
import { getAplicUnidadesMoveis } from '@/services/reference/unidadesMoveis';

import { pelaDescricao } from './aparencias';
import { criarSearchField } from './criarSearchField';

export const SearchFieldUM = criarSearchField({
  label: 'Unidade Móvel',
  servico: getAplicUnidadesMoveis,
  idSincronismo: EnumControleSincronismo.UnidadeMovel,
  showSyncIcon: true,
  ...pelaDescricao,
});
