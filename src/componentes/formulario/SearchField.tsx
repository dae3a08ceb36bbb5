import { useEffect, useEffectEvent, useState, type ReactElement } from 'react';

import { Janela } from '@/componentes/Janela';
import { ListaBase, type ListaBaseProps } from '@/componentes/ListaBase';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import type { EnumControleSincronismo } from '@/enums';

import type { TextoInputProps } from './TextoInput';
import { TouchableInput } from './TouchableInput';

export interface SearchFieldProps<T extends object, V, R = V> extends Omit<TextoInputProps, 'value'> {
  /** The key of the chosen record. */
  value?: V | null;
  /** Told of a new choice, or of null when the field is cleared. */
  setState?: (valor: R | null) => void;
  onGetItemById: (valor: V | null | undefined) => Promise<T | null | undefined>;
  /** Turns a record into the shown text and the reported value. */
  onChangeValue: (
    registro: T | null | undefined,
    setLabel: (texto: string) => void,
    setState: (valor: R | null) => void,
  ) => void;
  customRenderItem: (linha: { item: T }, escolher: () => void) => ReactElement;
  recuperarListaQuery: NonNullable<ListaBaseProps<T>['recoverSearchFieldList']>;
  idSincronismo?: EnumControleSincronismo;
  paginarSearchField?: boolean;
  showSyncIcon?: boolean;
}

/** A field that shows the chosen record, and the list that it is chosen from. */
export function SearchField<T extends object, V, R = V>({
  label,
  value,
  setState,
  onGetItemById,
  onChangeValue,
  customRenderItem,
  recuperarListaQuery,
  idSincronismo,
  paginarSearchField,
  showSyncIcon,
  ...resto
}: SearchFieldProps<T, V, R>) {
  const [texto, setTexto] = useState('');
  const [aberto, setAberto] = useState(false);
  const [pesquisa, setPesquisa] = useState('');

  /** Showing the chosen record reports it once more: only a new choice concerns the form. */
  const reportar = (novo: R | null) => {
    if ((novo as unknown) !== value) setState?.(novo);
  };
  const mostrar = useEffectEvent((registro: T | null | undefined) =>
    onChangeValue(registro, setTexto, reportar),
  );
  const procurar = useEffectEvent(onGetItemById);

  useEffect(() => {
    let vale = true;
    procurar(value).then(
      registro => vale && mostrar(registro),
      falha => vale && mostrarFalha(falha),
    );
    return () => {
      vale = false;
    };
  }, [value]);

  const fechar = () => {
    setPesquisa('');
    setAberto(false);
  };
  const escolher = (registro: T) => {
    onChangeValue(registro, setTexto, reportar);
    fechar();
  };
  const limpar = () => {
    setState?.(null);
    setTexto('');
  };

  return (
    <>
      <TouchableInput
        label={label}
        value={texto}
        onPress={() => setAberto(true)}
        onLimparCampo={limpar}
        {...resto}
      />
      <Janela visivel={aberto} aoFechar={fechar} rotulo={label} posicao="tela">
        <ListaBase<T>
          search={pesquisa}
          onChangeSearch={setPesquisa}
          syncId={idSincronismo}
          title={idSincronismo ? undefined : label}
          recoverSearchFieldList={recuperarListaQuery}
          pageSearchField={paginarSearchField}
          showSyncIcon={showSyncIcon}
          onPressBack={fechar}
          renderItem={({ item }) => customRenderItem({ item }, () => escolher(item))}
        />
      </Janela>
    </>
  );
}
