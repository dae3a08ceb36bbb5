/*
 * Draws icons from two icon sets and offers a pressable version with a spoken label. The drawing
 * hides itself from screen readers, so the button around it must carry the meaning, taken from the
 * caller or from a table keyed by icon name.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { ComponentProps, ComponentType } from 'react';
import { StyleSheet, type StyleProp, type TextProps, type ViewStyle } from 'react-native';

import { medidas, opacidades, paleta, tamanhos } from './tema';
import { Toque } from './Toque';

const FAMILIAS = { material: MaterialIcons, community: MaterialCommunityIcons };
/**
 * Follows the keys of the table above, so a new set needs adding only there.
 */
export type FamiliaDeIcones = keyof typeof FAMILIAS;

/** What a screen reader says for a button that shows only its icon. */
const ROTULOS: Record<string, string> = {
  'arrow-back': 'Voltar',
  'arrow-back-ios': 'Voltar',
  'arrow-downward': 'Mover para baixo',
  'arrow-upward': 'Mover para cima',
  check: 'Confirmar',
  close: 'Fechar',
  delete: 'Remover',
  menu: 'Mais opções',
  print: 'Imprimir',
  'playlist-add-check': 'Confirmar',
  search: 'Pesquisar',
  sync: 'Sincronizar',
  warning: 'Erro de sincronismo',
};

/**
 * A name missing from the table is spoken as it is: 'delete' gives 'Remover', but 'settings' stays
 * 'settings'. Pass a label of your own for such icons.
 */
export const rotuloDoIcone = (nome = '') => ROTULOS[nome] ?? nome;

interface IconeProps {
  name: string;
  familia?: FamiliaDeIcones;
  size?: number;
  color?: string;
  style?: ComponentProps<typeof MaterialIcons>['style'];
}

/** A drawing only: what it means is said by the button or the text beside it. */
export function Icone({
  name,
  familia = 'material',
  size = tamanhos.icone.padrao,
  color = paleta.colors.icons,
  style,
}: IconeProps) {
  // The two sets accept different names, so the cast brings them to one common props type. The
  // compiler therefore doesn't check that a name exists in the chosen set.
  const Familia = FAMILIAS[familia] as ComponentType<Omit<IconeProps, 'familia'> & TextProps>;
  return (
    <Familia
      name={name}
      size={size}
      color={color}
      style={style}
      selectable={false}
      aria-hidden
      importantForAccessibility="no"
    />
  );
}

/**
 * Here style is for the touch area, not for the drawing as in IconeProps.
 */
interface BotaoIconeProps extends IconeProps {
  rotulo?: string;
  onPress?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * Taking style out of the rest keeps it from reaching the icon as well.
 */
export function BotaoIcone({ rotulo, onPress, disabled, style, ...icone }: BotaoIconeProps) {
  return (
    <Toque
      accessibilityRole="button"
      accessibilityLabel={rotulo ?? rotuloDoIcone(icone.name)}
      disabled={disabled}
      onPress={() => onPress?.()}
      style={({ pressed }) => [estilos.botao, style, pressed && estilos.pressionado]}
    >
      <Icone {...icone} />
    </Toque>
  );
}

const estilos = StyleSheet.create({
  botao: {
    minWidth: medidas.toque,
    minHeight: medidas.toque,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressionado: { opacity: opacidades.pressionado },
});
