import type { ReactNode } from 'react';
import { Text, type StyleProp, type TextProps, type TextStyle } from 'react-native';

import { paleta, tamanhos } from './tema';

interface Props extends Omit<TextProps, 'style'> {
  children?: ReactNode;
  cor?: string;
  tamanhoFonte?: number;
  estiloFonte?: Pick<TextStyle, 'fontFamily' | 'fontWeight'>;
  limiteDuasLinha?: boolean;
  styleExtra?: StyleProp<TextStyle>;
}

/** The bold face is bold already: browsers must not thicken it once more. */
const semNegritoArtificial = { fontSynthesis: 'none' } as TextStyle;

export function Texto({
  cor = paleta.colors.text,
  tamanhoFonte = tamanhos.fonte.padrao,
  estiloFonte = paleta.fonts.regular,
  limiteDuasLinha = false,
  styleExtra,
  ...resto
}: Props) {
  const { fontFamily, fontWeight } = estiloFonte;
  return (
    <Text
      ellipsizeMode="tail"
      numberOfLines={limiteDuasLinha ? 2 : 99}
      style={[
        semNegritoArtificial,
        { color: cor, fontSize: tamanhoFonte, fontFamily, fontWeight },
        styleExtra,
      ]}
      {...resto}
    />
  );
}
