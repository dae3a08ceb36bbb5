/*
 * Draws a field that opens a list of options in a window over the page. A press measures the field
 * on the screen, works out on which side the list has room, and only then asks the parent to open
 * it. Choosing an option tells the parent the value and asks it to close. Neither the choice nor
 * the open state is kept here: without a parent that stores them, nothing changes on the screen.
 * The list's place is the only state held.
 */
import { useRef, useState } from 'react';
import {
  Pressable,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { Icone } from '@/componentes/Icone';
import { Janela } from '@/componentes/Janela';
import { espacos, medidas, opacidades, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

import { estilosDeCampo } from './TextoInput';

interface Props<V extends string | number> {
  label?: string;
  items: { label: string; value: V }[];
  /**
   * A value that matches none of the items shows the placeholder, as null does.
   */
  value: V | null | undefined;
  placeholder?: string;
  open: boolean;
  setOpen: (aberta: boolean) => void;
  setValue: (valor: V) => void;
  /**
   * Called after `setValue`, with the same value, even when the option was already the chosen one.
   */
  onChangeValue?: (valor: V) => void;
  error?: boolean;
  /** Above the field or below it. */
  dropDownDirection?: 'TOP' | 'BOTTOM';
  disabled?: boolean;
  /**
   * Comes last in the list's style, so it can override the measured place, too.
   */
  customDropDownContainerStyle?: StyleProp<ViewStyle>;
}

/** With room for fewer the list opens on the other side, if there is more. */
const MINIMO_DE_OPCOES = 3;

const { onSurface, onBackground, formField, error: corDeErro } = paleta.colors;

/** A drop-down list. The form decides when it is open and what is chosen. */
export function DropDownPickerCustom<V extends string | number>({
  label,
  items,
  value,
  placeholder = '',
  open,
  setOpen,
  setValue,
  onChangeValue,
  error = false,
  dropDownDirection = 'TOP',
  disabled = false,
  customDropDownContainerStyle,
}: Props<V>) {
  // Measured at each press, since scrolling may have moved the field since the last one.
  const caixa = useRef<View>(null);
  const { height } = useWindowDimensions();
  const [posicao, setPosicao] = useState<ViewStyle>({});
  // The item itself, not its value: the list marks its option by comparing with this object.
  const escolhido = items.find(item => item.value === value);

  const abrir = () =>
    caixa.current?.measureInWindow((left, top, width, altura) => {
      // Room from the field to the screen's edge, less a gap. It becomes the list's greatest
      // height, and longer lists scroll within it.
      const acima = top - espacos.amplo;
      const abaixo = height - top - altura - espacos.amplo;
      const paraCima = dropDownDirection === 'TOP';
      const [lugar, outroLado] = paraCima ? [acima, abaixo] : [abaixo, acima];
      // A short list needs less: if `medidas.toque` were 48, two items would need 96, ten items no
      // more than 144.
      const cabe = lugar >= Math.min(items.length, MINIMO_DE_OPCOES) * medidas.toque;
      // True means upwards: either 'TOP' was asked for and stays, or 'BOTTOM' was asked for and
      // gives way. With 'BOTTOM', 60 below, 500 above and 144 needed, both sides of the comparison
      // are false, so the list goes up. On equal room the side asked for stays. Upwards, `bottom`
      // is counted from the screen's foot, so the list grows away from the field.
      setPosicao(
        paraCima === (cabe || lugar >= outroLado)
          ? { left, width, bottom: height - top, maxHeight: acima }
          : { left, width, top: top + altura, maxHeight: abaixo },
      );
      // Inside the callback, because the measure arrives later: opened sooner, the list would show
      // at its former place.
      setOpen(true);
    });
  const escolher = (valor: V) => {
    setValue(valor);
    onChangeValue?.(valor);
    setOpen(false);
  };

  return (
    <View style={estilos.campo}>
      {label && <Texto styleExtra={estilosDeCampo.labelContainer}>{label}</Texto>}
      <Pressable
        ref={caixa}
        accessibilityRole="combobox"
        accessibilityLabel={label ?? placeholder}
        accessibilityValue={{ text: escolhido?.label ?? '' }}
        aria-expanded={open}
        disabled={disabled}
        style={[estilos.caixa, error && estilos.comErro]}
        onPress={abrir}
      >
        <Texto cor={onBackground} styleExtra={estilos.texto}>
          {escolhido?.label ?? placeholder}
        </Texto>
        <Icone name={open ? 'expand-less' : 'expand-more'} size={tamanhos.icone.seta} color={onBackground} />
      </Pressable>
      <Janela visivel={open} aoFechar={() => setOpen(false)} rotulo={label}>
        <View style={[estilos.lista, posicao, customDropDownContainerStyle]}>
          <ScrollView>
            {items.map(item => (
              <Pressable
                key={item.value}
                accessibilityRole="menuitem"
                style={({ pressed }) => [estilos.opcao, pressed && estilos.pressionada]}
                onPress={() => escolher(item.value)}
              >
                <Texto cor={onBackground} styleExtra={estilos.texto}>
                  {item.label}
                </Texto>
                {item === escolhido && <Icone name="check" size={tamanhos.icone.pequeno} />}
              </Pressable>
            ))}
          </ScrollView>
        </View>
      </Janela>
    </View>
  );
}

const estilos = StyleSheet.create({
  campo: { marginBottom: espacos.pequeno },
  caixa: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: medidas.toque,
    paddingHorizontal: espacos.texto,
    borderWidth: espacos.fio,
    borderRadius: raios.campo,
    borderColor: formField,
    backgroundColor: onSurface,
  },
  comErro: { borderColor: corDeErro },
  texto: { flex: 1 },
  lista: {
    position: 'absolute',
    borderWidth: espacos.fio,
    borderRadius: raios.campo,
    borderColor: formField,
    backgroundColor: onSurface,
  },
  opcao: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: medidas.toque,
    paddingHorizontal: espacos.texto,
    paddingVertical: espacos.pequeno,
  },
  pressionada: { opacity: opacidades.pressionado },
});
