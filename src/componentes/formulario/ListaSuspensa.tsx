/*
 * Draws a field that opens a list of options right above or below itself. A press measures where
 * the field stands in the window, picks the side and the height that suit the room there, and only
 * then shows the list. A choice goes to the caller through `setValue` and closes the list. The
 * chosen value isn't kept here: the field shows whatever option matches `value`, so a caller that
 * doesn't store the choice sees no change.
 */
import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';

import { Icone } from '@/componentes/Icone';
import { Janela } from '@/componentes/Janela';
import { useMostrar } from '@/componentes/Rolagem';
import { Rolavel } from '@/componentes/Rolavel';
import { espacos, medidas, opacidades, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { Toque } from '@/componentes/Toque';

import { MolduraDeCampo, type MolduraProps } from './MolduraDeCampo';

interface Props<V extends string | number> extends MolduraProps {
  /**
   * Values serve as React keys and to find the chosen option, so no two items may share one.
   */
  items: { label: string; value: V }[];
  value: V | null | undefined;
  placeholder?: string;
  setValue: (valor: V) => void;
  /** Above the field or below it. */
  dropDownDirection?: 'TOP' | 'BOTTOM';
  /** A choice opens fields below this one, which come into sight with it. */
  abreCampos?: boolean;
  /**
   * Without it the field is announced by its label, or by the placeholder where the label is
   * missing or empty.
   */
  accessibilityLabel?: string;
}

/** With room for fewer the list opens on the other side, if there is more. */
const MINIMO_DE_OPCOES = 3;

/** Where not all fit, half of one is the last in sight: one sees that the list goes on. */
const alturaPara = (opcoes: number, lugar: number) =>
  opcoes * medidas.toque > lugar ? (Math.round(lugar / medidas.toque) - 0.5) * medidas.toque : lugar;

/** A drop-down list. */
export function ListaSuspensa<V extends string | number>({
  items,
  value,
  placeholder = '',
  setValue,
  dropDownDirection = 'TOP',
  abreCampos = false,
  accessibilityLabel,
  ...moldura
}: Props<V>) {
  // Both are only read here; they still travel on to the frame within `moldura`.
  const { label, disabled } = moldura;
  const caixa = useRef<View>(null);
  const { height } = useWindowDimensions();
  const mostrar = useMostrar();
  const [aberta, setAberta] = useState(false);
  const [posicao, setPosicao] = useState<ViewStyle>({});
  // Undefined for null and for a value that no item has: the placeholder is shown then, and no
  // option bears the check mark.
  const escolhido = items.find(item => item.value === value);

  // Measured anew at each press, since scrolling or a turned screen moves the field. The answer
  // comes through a callback, so whatever depends on it has to happen inside.
  const abrir = () =>
    caixa.current?.measureInWindow((left, top, width, altura) => {
      const acima = top - espacos.amplo;
      const abaixo = height - top - altura - espacos.amplo;
      const paraCima = dropDownDirection === 'TOP';
      // `lugar` is the room on the wanted side, `outroLado` that on the other.
      const [lugar, outroLado] = paraCima ? [acima, abaixo] : [abaixo, acima];
      // A short list needs room for its own options only: two items ask for two rows, ten ask for
      // three.
      const cabe = lugar >= Math.min(items.length, MINIMO_DE_OPCOES) * medidas.toque;
      // The comparison reads "stay on the wanted side, and that side is up" or "leave it, and it
      // was down". Take rows of 50, 80 free above, 630 below and twenty items, with 'TOP' wanted:
      // 80 is less than 150 and less than 630, so the list opens below. Its 1000 don't fit into
      // 630, so it gets 12.5 rows, or 625.
      setPosicao(
        paraCima === (cabe || lugar >= outroLado)
          ? { left, width, bottom: height - top, maxHeight: alturaPara(items.length, acima) }
          : { left, width, top: top + altura, maxHeight: alturaPara(items.length, abaixo) },
      );
      // Set together with the position, so that the list doesn't appear first where it stood the
      // last time.
      setAberta(true);
    });
  const escolher = (valor: V) => {
    setValue(valor);
    setAberta(false);
    // Once they have been drawn: until then the page ends here.
    if (abreCampos) setTimeout(() => caixa.current && mostrar(caixa.current));
  };

  return (
    <MolduraDeCampo {...moldura}>
      <Toque
        ref={caixa}
        accessibilityRole="combobox"
        accessibilityLabel={accessibilityLabel ?? (label || placeholder)}
        accessibilityValue={{ text: escolhido?.label ?? '' }}
        aria-expanded={aberta}
        disabled={disabled}
        style={estilos.escolhida}
        onPress={abrir}
      >
        <Texto cor={disabled ? paleta.colors.lockedText : undefined} styleExtra={estilos.texto}>
          {escolhido?.label ?? placeholder}
        </Texto>
        {!disabled && <Icone name={aberta ? 'expand-less' : 'expand-more'} size={tamanhos.icone.seta} />}
      </Toque>
      <Janela visivel={aberta} aoFechar={() => setAberta(false)} rotulo={label}>
        <View style={[estilos.lista, posicao]}>
          <Rolavel>
            {items.map(item => (
              <Toque
                key={item.value}
                accessibilityRole="menuitem"
                style={({ pressed }) => [estilos.opcao, pressed && estilos.pressionada]}
                onPress={() => escolher(item.value)}
              >
                <Texto styleExtra={estilos.texto}>{item.label}</Texto>
                {item === escolhido && <Icone name="check" size={tamanhos.icone.pequeno} />}
              </Toque>
            ))}
          </Rolavel>
        </View>
      </Janela>
    </MolduraDeCampo>
  );
}

const estilos = StyleSheet.create({
  escolhida: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: medidas.toque,
    paddingHorizontal: espacos.texto,
  },
  texto: { flex: 1 },
  lista: {
    position: 'absolute',
    borderWidth: espacos.fio,
    borderRadius: raios.campo,
    borderColor: paleta.colors.formField,
    backgroundColor: paleta.colors.onSurface,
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
