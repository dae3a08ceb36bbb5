/*
 * Shows the label of the chosen member in a field, and opens a window with the members to choose
 * from. Only whether the window is open is kept here. The choice itself belongs to the caller: it
 * comes in as `selectedValue`, goes out through `onValueChange`, and the field's text is looked up
 * from it at each drawing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { DivisorDegradePequeno } from '@/componentes/Divisores';
import { Janela } from '@/componentes/Janela';
import { Rolavel } from '@/componentes/Rolavel';
import { espacos, medidas, opacidades, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { Toque } from '@/componentes/Toque';

import type { TextoInputProps } from './TextoInput';
import { TouchableInput } from './TouchableInput';

/** Any enumeration whose members have labels. */
export interface Opcoes<M extends string | number> {
  /**
   * Their order is the order in which they are offered; each serves as a React key, so none may
   * occur twice.
   */
  valores: readonly M[];
  descricao: Record<M, string>;
}

/**
 * `value` is left out because the text of the field is derived from the selected member.
 */
interface Props<M extends string | number> extends Omit<TextoInputProps, 'value'> {
  opcoes: Opcoes<M>;
  selectedValue: M | null | undefined;
  /**
   * Gets null when the field is cleared, which can't happen through the clear button of a required
   * one.
   */
  onValueChange: (valor: M | null) => void;
  /** The field can't be emptied. */
  required?: boolean;
  /** The member 0 stands for "nothing chosen" and isn't offered. */
  isRemoveFirst?: boolean;
}

/** A field that offers the members of an enumeration by their labels. */
export function Picker<M extends string | number>({
  opcoes: { valores, descricao },
  selectedValue,
  onValueChange,
  required = false,
  isRemoveFirst = true,
  label,
  ...resto
}: Props<M>) {
  const [aberto, setAberto] = useState(false);
  const abrir = () => setAberto(true);
  const fechar = () => setAberto(false);
  // Reports the member even if it was chosen already, then closes the window.
  const escolher = (valor: M) => {
    onValueChange(valor);
    fechar();
  };

  // Compared strictly: the number 0 is dropped wherever it stands in the list, a text '0' stays.
  const oferecidos = isRemoveFirst ? valores.filter(valor => valor !== 0) : valores;
  // Searched among all members, not just those offered, so a recorded 0 still shows its label.
  // Null or an unknown value finds nothing and leaves the field empty.
  const escolhido = valores.find(valor => valor === selectedValue);

  // Clearing a required field opens the window instead, so the old value stands until another is
  // picked. What the caller passes in `resto` comes last and wins over the handlers given here.
  return (
    <>
      <TouchableInput
        label={label}
        value={escolhido === undefined ? '' : descricao[escolhido]}
        onPress={abrir}
        onLimparCampo={required ? abrir : () => onValueChange(null)}
        {...resto}
      />
      <Janela visivel={aberto} aoFechar={fechar} rotulo={label}>
        <View style={estilos.painel}>
          <Texto accessibilityRole="header" tamanhoFonte={tamanhos.fonte.grande} styleExtra={estilos.titulo}>
            {label}
          </Texto>
          <DivisorDegradePequeno />
          <Rolavel style={estilos.opcoes}>
            {oferecidos.map(valor => (
              <Toque
                key={valor}
                accessibilityRole="menuitem"
                style={({ pressed }) => [estilos.opcao, pressed && estilos.pressionada]}
                onPress={() => escolher(valor)}
              >
                <Texto>{descricao[valor]}</Texto>
              </Toque>
            ))}
          </Rolavel>
        </View>
      </Janela>
    </>
  );
}

const estilos = StyleSheet.create({
  painel: {
    width: '100%',
    maxWidth: medidas.larguraJanela,
    maxHeight: '90%',
    paddingHorizontal: espacos.pagina,
    paddingBottom: espacos.medio,
    borderRadius: raios.mini,
    backgroundColor: paleta.colors.surface,
  },
  titulo: { paddingTop: espacos.medio, paddingBottom: espacos.mini },
  opcoes: { flexGrow: 0, maxHeight: medidas.listaSuspensa },
  opcao: { justifyContent: 'center', minHeight: medidas.linhaDeMenu, paddingVertical: espacos.mini },
  pressionada: { opacity: opacidades.pressionado },
});
