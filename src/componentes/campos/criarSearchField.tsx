import type { Key } from 'react';

import type { SearchFieldQueryResult } from '@/base/pesquisa';
import { SearchField, type SearchFieldProps } from '@/componentes/formulario/SearchField';
import { ItemLista, type ItemListaProps } from '@/componentes/ItemLista';
import type { EnumControleSincronismo } from '@/enums';

interface Registro {
  id: number | string;
}

/** The two operations of a list's service that a picker needs. */
interface Servico<T extends Registro> {
  recuperarSearchField: (offset: number, texto: string) => Promise<SearchFieldQueryResult<T>>;
  recuperarPorId: (id: T['id']) => Promise<T | null>;
}

interface Definicao<T extends Registro, Extras> {
  label: string;
  /** Usually the service's factory. A list that depends on the form's other fields finds them in the inputs. */
  servico: (inputs: Extras) => Servico<T>;
  /** Gives the open list its title. */
  idSincronismo?: EnumControleSincronismo;
  paginada?: boolean;
  /** The open list can be synchronised. */
  showSyncIcon?: boolean;
  linha: (registro: T) => Pick<ItemListaProps, 'id' | 'descricao' | 'outrasColunas'>;
  /** What the field shows of the chosen record. */
  texto: (registro: T) => string;
  /** For keys that are unique only within another record: the key of that record. */
  ambito?: (inputs: Extras) => Key | null | undefined;
}

type Inputs<T extends Registro> = Omit<
  SearchFieldProps<T, T['id']>,
  | 'idSincronismo'
  | 'paginarSearchField'
  | 'recuperarListaQuery'
  | 'onGetItemById'
  | 'onChangeValue'
  | 'customRenderItem'
>;

/** Makes the picker of one list. The form gives it the chosen key and is told of a new one. */
export function criarSearchField<T extends Registro, Extras = object>({
  label,
  servico,
  idSincronismo,
  paginada,
  showSyncIcon,
  linha,
  texto,
  ambito,
}: Definicao<T, Extras>) {
  function CampoDeBusca(inputs: Inputs<T> & Extras) {
    const lista = servico(inputs);
    return (
      <SearchField<T, T['id']>
        key={ambito?.(inputs)}
        label={label}
        {...inputs}
        idSincronismo={idSincronismo}
        paginarSearchField={paginada}
        showSyncIcon={showSyncIcon}
        recuperarListaQuery={(offset, digitado) => lista.recuperarSearchField(offset, digitado)}
        onGetItemById={async id => (id ? lista.recuperarPorId(id) : null)}
        onChangeValue={(registro, setTexto, setState) => {
          setTexto(registro ? texto(registro) : '');
          if (registro) setState(registro.id);
        }}
        customRenderItem={({ item }, escolher) => <ItemLista {...linha(item)} onPress={escolher} />}
      />
    );
  }
  return Object.assign(CampoDeBusca, { rotulo: label });
}
