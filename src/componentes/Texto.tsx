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

const LARGURA_DA_LETRA = 0.55;

/** What so many letters need in a row, in the usual size and as large as the phone shows them. */
export const larguraDasLetras = (letras: number, ampliacao: number): number =>
  letras * LARGURA_DA_LETRA * tamanhos.fonte.padrao * ampliacao;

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
