import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { ListaBase, type ListaBaseProps } from './ListaBase';
import { espacos, medidas, paleta, raios, tamanhos } from './tema';
import { Texto } from './Texto';
import { Toque } from './Toque';

export interface Selecionavel {
  id: number;
  selecionado?: boolean;
}

interface Props<T extends Selecionavel> extends Omit<
  ListaBaseProps<T>,
  'recoverSearchFieldList' | 'pageSearchField' | 'handleConfirm' | 'handleChecked' | 'getLoadedList'
> {
  recoverSimpleList: () => Promise<T[]>;
  /** Which records the list opens with. */
  isSelecionado: (registro: T) => boolean;
  /** Told of the selection when the search bar closes. */
  onChecked?: (selecionados: T[]) => void;
  onPressConfirm: (selecionados: T[]) => void;
}

/** The mark belongs to the record, so that it outlives the drawn row. */
function marcar(registro: Selecionavel, selecionado: boolean): void {
  registro.selecionado = selecionado;
}

/** A list of records to be marked. Rows are `ItemMultiSelect`; the marks are fields of the records. */
export function ListaMultiSelect<T extends Selecionavel>({
  recoverSimpleList,
  isSelecionado,
  onChecked,
  onPressConfirm,
  ...resto
}: Props<T>) {
  const lista = useRef<T[]>(null);
  const selecionados = () => (lista.current ?? []).filter(({ selecionado }) => selecionado);

  /** Marked as they are read: rows that were never drawn count as well, and a reload keeps the crew's marks. */
  const recuperar = async () => {
    const registros = await recoverSimpleList();
    const marcados = lista.current && new Set(selecionados().map(({ id }) => id));
    registros.forEach(registro =>
      marcar(registro, marcados ? marcados.has(registro.id) : isSelecionado(registro)),
    );
    return registros;
  };

  /** A list that could not be read holds no choice: the former one stays. */
  const informar = (aviso?: (selecionados: T[]) => void) => {
    if (lista.current) aviso?.(selecionados());
  };

  return (
    <ListaBase<T>
      showSyncIcon
      {...resto}
      recoverSimpleList={recuperar}
      getLoadedList={registros => {
        lista.current = registros;
      }}
      handleConfirm={() => informar(onPressConfirm)}
      handleChecked={() => informar(onChecked)}
    />
  );
}

interface LinhaProps {
  titulo: string;
  subLinhas?: string[];
}

/** A row to be ticked. */
export function ItemSelect({
  titulo,
  subLinhas = [],
  selecionado,
  aoMudar,
}: LinhaProps & { selecionado: boolean; aoMudar: (selecionado: boolean) => void }) {
  // White on green needs the weight.
  const fonte = selecionado ? paleta.fonts.bold : paleta.fonts.regular;
  return (
    <Toque
      accessibilityRole="checkbox"
      aria-checked={selecionado}
      style={[estilos.chip, selecionado && estilos.selecionado]}
      onPress={() => aoMudar(!selecionado)}
    >
      <Texto estiloFonte={fonte}>{titulo}</Texto>
      {subLinhas.map(linha => (
        <Texto key={linha} estiloFonte={fonte} tamanhoFonte={tamanhos.fonte.mini}>
          {linha}
        </Texto>
      ))}
    </Toque>
  );
}

export function ItemMultiSelect({ item, ...linha }: LinhaProps & { item: Selecionavel }) {
  const [selecionado, setSelecionado] = useState(!!item.selecionado);
  const mudar = (agora: boolean) => {
    marcar(item, agora);
    setSelecionado(agora);
  };
  return <ItemSelect {...linha} selecionado={selecionado} aoMudar={mudar} />;
}

const estilos = StyleSheet.create({
  chip: {
    flex: 1,
    justifyContent: 'center',
    minHeight: medidas.botao,
    paddingHorizontal: espacos.pagina,
    paddingVertical: espacos.mini,
    borderRadius: raios.campo,
    backgroundColor: paleta.colors.surface,
  },
  selecionado: { backgroundColor: paleta.colors.primary },
});
