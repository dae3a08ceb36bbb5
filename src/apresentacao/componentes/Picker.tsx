/*
 * Opens a window with the members of an enumeration when its field is pressed. The chosen value
 * belongs to the caller: it comes in as selectedValue and goes out through onValueChange, while
 * the component itself only remembers whether the window is open. The label table gives the text
 * both in the field and in the list.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { espacos, medidas, opacidades, paleta, raios, tamanhos } from '@/apresentacao/tema';
import { valoresDoEnum, type Tabela } from '@/domain/enums';

import { DivisorDegradePequeno } from './Divisores';
import { Janela } from './Janela';
import { Texto } from './Texto';
import type { TextoInputProps } from './TextoInput';
import { TouchableInput } from './TouchableInput';

/**
 * The inherited value is left out because the text is worked out from selectedValue.
 */
interface Props<M extends number> extends Omit<TextoInputProps, 'value'> {
  /**
   * Strings are allowed because a numeric enum in TypeScript also maps each number back to its
   * name.
   */
  enumerator: Record<string, M | string>;
  enumeratorDescricao: Tabela<M>;
  selectedValue: M | null | undefined;
  onValueChange: (valor: M | null) => void;
  /** The field can't be emptied. */
  required?: boolean;
  /** The member 0 stands for "nothing chosen" and isn't offered. */
  isRemoveFirst?: boolean;
}

/** A field that offers the members of an enumeration by their labels. */
export function Picker<M extends number>({
  enumerator,
  enumeratorDescricao,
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
  const escolher = (valor: M) => {
    onValueChange(valor);
    fechar();
  };

  const valores = valoresDoEnum<M>(enumerator);
  // Goes by the value and not by the place: 0, 1, 2 becomes 1, 2, but 1, 2, 3 stays whole.
  const oferecidos = isRemoveFirst ? valores.filter(valor => valor !== 0) : valores;
  // Searched among all the members, not only those offered, so a stored 0 still shows its label.
  // Null or an unknown number finds nothing and leaves the field blank.
  const escolhido = valores.find(valor => valor === selectedValue);

  // A required field answers the clearing with the list, so its value can only be replaced. The
  // remaining props come last and would win over onPress or onLimparCampo.
  return (
    <>
      <TouchableInput
        label={label}
        value={escolhido === undefined ? '' : enumeratorDescricao[escolhido]}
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
          <ScrollView style={estilos.opcoes}>
            {oferecidos.map(valor => (
              <Pressable
                key={valor}
                accessibilityRole="menuitem"
                style={({ pressed }) => [estilos.opcao, pressed && estilos.pressionada]}
                onPress={() => escolher(valor)}
              >
                <Texto>{enumeratorDescricao[valor]}</Texto>
              </Pressable>
            ))}
          </ScrollView>
        </View>
      </Janela>
    </>
  );
}

/**
 * flexGrow 0 keeps a short list from stretching; a long one stops at its limit and scrolls.
 */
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
  opcao: { justifyContent: 'center', minHeight: medidas.toque, paddingVertical: espacos.medio },
  pressionada: { opacity: opacidades.pressionado },
});
