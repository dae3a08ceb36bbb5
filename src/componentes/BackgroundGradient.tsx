import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { direcoes, emPar, paleta, type Par } from './tema';

interface Props {
  corFundo?: string | Par;
  /** The first colour at the left edge instead of the right one. */
  inverteCores?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function BackgroundGradient({
  corFundo = paleta.colors.gradient.verde,
  inverteCores = false,
  style,
  children,
}: Props) {
  const [primeira, segunda] = emPar(corFundo);
  return (
    <LinearGradient
      {...direcoes.horizontal}
      colors={inverteCores ? [primeira, segunda] : [segunda, primeira]}
      style={style}
    >
      {children}
    </LinearGradient>
  );
}
