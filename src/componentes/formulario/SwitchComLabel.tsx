/*
 * Draws a switch with its label, where a press anywhere on the row turns it as well. Both ways end
 * in `onChangeValue` with the new value, and the switch follows `value` alone, so the caller has
 * to store what it is told.
 */
import { StyleSheet, Switch, View } from 'react-native';

import { espacos, medidas, opacidades, paleta, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { Toque } from '@/componentes/Toque';

interface Props {
  value: boolean;
  onChangeValue: (value: boolean) => void;
  label: string;
  /** The label comes first, and the switch at the right end. */
  inverseLabel?: boolean;
  accessibilityLabel?: string;
  /**
   * An empty string colours the label as wrong without a message below it.
   */
  erro?: string;
  disabled?: boolean;
}

const { text, formField, error, padroes } = paleta.colors;

/** Browsers take the colour of a lit thumb under a name of their own. */
const corNoNavegador = { activeThumbColor: text };

export function SwitchComLabel({
  value,
  onChangeValue,
  label,
  inverseLabel = false,
  accessibilityLabel = label,
  erro,
  disabled = false,
}: Props) {
  // The pressable surface is drawn first and therefore lies at the back. It is hidden from screen
  // readers and the keyboard, which would otherwise meet the same control twice.
  return (
    <View style={[estilos.linha, inverseLabel && estilos.invertida, disabled && estilos.travada]}>
      {/* The whole row answers to a finger; it lies behind the switch, which answers by itself. */}
      <Toque
        aria-hidden
        focusable={false}
        importantForAccessibility="no"
        disabled={disabled}
        style={StyleSheet.absoluteFill}
        onPress={() => onChangeValue(!value)}
      />
      <View style={estilos.chave}>
        <Switch
          accessibilityLabel={accessibilityLabel}
          value={value}
          disabled={disabled}
          onValueChange={onChangeValue}
          trackColor={{ true: padroes.verde, false: formField }}
          thumbColor={text}
          {...corNoNavegador}
        />
      </View>
      <View style={estilos.rotulo}>
        <Texto
          cor={erro === undefined ? text : error}
          tamanhoFonte={inverseLabel ? tamanhos.fonte.padrao : tamanhos.fonte.media}
        >
          {label}
        </Texto>
        {!!erro && <Texto cor={error}>{erro}</Texto>}
      </View>
    </View>
  );
}

/**
 * The `pointerEvents` let presses through to the surface behind: 'none' for the label and its
 * message, 'box-none' for the space around the switch, which itself still takes them.
 */
const estilos = StyleSheet.create({
  linha: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: medidas.toque,
    marginTop: espacos.mini,
    marginBottom: espacos.pequeno,
  },
  invertida: { flexDirection: 'row-reverse' },
  travada: { opacity: opacidades.travado },
  chave: { width: medidas.chave, pointerEvents: 'box-none' },
  rotulo: { flex: 1, pointerEvents: 'none' },
});
