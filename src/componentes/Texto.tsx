import type { ReactNode } from 'react';
import { Text, type StyleProp, type TextProps, type TextStyle } from 'react-native';

import { paleta, tamanhos } from './tema';

interface Props extends Omit<TextProps, 'style'> {
  children?: ReactNode;
  cor?: string;
  tamanhoFonte?: number;
  estiloFonte?: Pick<TextStyle, 'fontFamily'>;
  limiteDuasLinha?: boolean;
  styleExtra?: StyleProp<TextStyle>;
}

export function Texto({
  cor = paleta.colors.text,
  tamanhoFonte = tamanhos.fonte.padrao,
  estiloFonte = paleta.fonts.regular,
  limiteDuasLinha = false,
  styleExtra,
  ...resto
}: Props) {
  return (
    <Text
      ellipsizeMode="tail"
      numberOfLines={limiteDuasLinha ? 2 : 99}
      style={[{ color: cor, fontSize: tamanhoFonte }, estiloFonte, styleExtra]}
      {...resto}
    />
  );
}
