import { busca } from '@/componentes/formulario/campos';
import type { Regras } from '@/componentes/formulario/estadoFormulario';
import { EnumControleSincronismo } from '@/enums';
import { getAplicBairros, type Bairros } from '@/listas/bairros';
import { getAplicRegioes } from '@/listas/regioes';

import { peloNome } from './aparencias';
import { criarSearchField } from './criarSearchField';

const SearchFieldMunicipio = criarSearchField({
  label: 'Municipio',
  servico: getAplicRegioes,
  idSincronismo: EnumControleSincronismo.Regioes,
  ...peloNome,
});

interface Lugar {
  value?: number | null;
  regiaoId?: number | null;
}

/** A neighbourhood's code means something only within its municipality. */
export const SearchFieldBairro = criarSearchField<Bairros, Lugar>({
  label: 'Bairro',
  servico: ({ value, regiaoId }) => {
    const bairros = getAplicBairros();
    const filtro = { id: value ?? undefined, codigoRegiao: regiaoId ?? undefined };
    return {
      recuperarSearchField: (offset, texto) => bairros.recuperarSearchField(offset, texto, filtro),
      recuperarPorId: async id => (regiaoId ? bairros.recuperarBairro(id, regiaoId) : null),
    };
  },
  idSincronismo: EnumControleSincronismo.Bairros,
  ambito: ({ regiaoId }) => regiaoId,
  ...peloNome,
});

/** The field of a municipality. When the crew changes it, the neighbourhood in the other field goes. */
export const municipio = <F>(campoDoBairro: keyof F & string, regras: Regras<F, number | null> = {}) =>
  busca<F, number>(SearchFieldMunicipio, {
    ...regras,
    aoMudar: () => ({ [campoDoBairro]: null }) as Partial<F>,
  });

/** The field of a neighbourhood: one of the municipality that the other field holds. */
export const bairro = <F>(campoDoMunicipio: keyof F & string, regras: Regras<F, number | null> = {}) =>
  busca<F, number>(SearchFieldBairro, {
    editavel: valores => Boolean(valores[campoDoMunicipio]),
    ...regras,
    entradas: valores => ({ regiaoId: valores[campoDoMunicipio] }),
  });
