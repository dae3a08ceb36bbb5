/*
 * Paints a gradient pill and lays a transparent pressable over it, so the colours belong to the
 * outer layer and the touch handling to the inner one. Being disabled changes the gradient and
 * blocks presses; loading only adds a spinner and blocks presses.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  StyleSheet,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { direcoes, emPar, espacos, medidas, opacidades, paleta, raios, type Par } from './tema';
import { Texto } from './Texto';
import { Toque } from './Toque';

/**
 * The remaining pressable props are spread last on the inner Toque, so a caller can replace its
 * role, for example. The disabled and loading flags are taken out beforehand, so the spread can't
 * undo the block.
 */
interface Props extends Omit<PressableProps, 'children' | 'style'> {
  children: ReactNode;
  loading?: boolean;
  corFundo?: string | Par;
  /**
   * Applies to the outer gradient, not to the pressable inside it.
   */
  style?: StyleProp<ViewStyle>;
}

/** The large button of a form's main action. */
export function DefaultButton({
  children,
  loading = false,
  disabled = false,
  corFundo = paleta.colors.gradient.verde,
  style,
  ...resto
}: Props) {
  return (
    <LinearGradient
      {...direcoes.horizontal}
      colors={disabled ? paleta.colors.gradient.desabilitado : emPar(corFundo)}
      style={[estilos.pilula, style]}
    >
      <Toque
        accessibilityRole="button"
        aria-busy={loading}
        disabled={disabled || loading}
        style={({ pressed }) => [estilos.botao, pressed && estilos.pressionado]}
        {...resto}
      >
        {loading && <ActivityIndicator color={paleta.colors.text} />}
        <Texto estiloFonte={paleta.fonts.bold} styleExtra={estilos.rotulo}>
          {children}
        </Texto>
      </Toque>
    </LinearGradient>
  );
}

const estilos = StyleSheet.create({
  pilula: { borderRadius: raios.pilula },
  botao: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: espacos.pequeno,
    minHeight: medidas.botao,
    paddingHorizontal: espacos.grande,
  },
  rotulo: { flexShrink: 1, textAlign: 'center', textTransform: 'uppercase' },
  pressionado: { opacity: opacidades.discreto },
});
