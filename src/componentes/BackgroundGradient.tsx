import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { direcoes, emPar, paleta, type Par } from './tema';

interface Props {
  corFundo?: string | Par;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function BackgroundGradient({ corFundo = paleta.colors.gradient.verde, style, children }: Props) {
  const [primeira, segunda] = emPar(corFundo);
  return (
    <LinearGradient {...direcoes.horizontal} colors={[segunda, primeira]} style={style}>
      {children}
    </LinearGradient>
  );
}
