/*
 * Draws a pill-shaped pressable whose fill, border and foreground colour follow from the emphasis,
 * while its working state decides whether it answers and how faint it looks. The component fills
 * in the defaults first and then hands the settled emphasis, with the remaining props, to the
 * helper that picks the fill. It keeps no state: the caller turns the busy and enabled flags on
 * and off.
 */
import { ActivityIndicator, StyleSheet, type ViewStyle } from 'react-native';

import { EnumEnfaseBotao } from '@/enums';

import { Icone, rotuloDoIcone } from './Icone';
import { espacos, medidas, opacidades, paleta, raios } from './tema';
import { Texto } from './Texto';
import { Toque } from './Toque';

export interface BotaoBaseProps {
  /**
   * Either part may be missing. While loading, the spinner takes the icon's place and the label
   * stays.
   */
  conteudo: { iconName?: string; label?: string };
  /** What a screen reader says where the icon could mean something else. */
  rotulo?: string;
  /**
   * Called without the press event, so a handler can't come to depend on it.
   */
  onPress: () => void;
  enfase?: EnumEnfaseBotao;
  color?: string;
  enable?: boolean;
  loading?: boolean;
  small?: boolean;
}

const { background, text, surfaceVariant, onSurfaceVariant } = paleta.colors;

/**
 * The caller's colour wins at each emphasis. Without one, Baixa has no fill at all, and an
 * emphasis that is neither Alta nor Baixa falls through to the outlined look.
 */
function aparencia({ enfase, color }: BotaoBaseProps): ViewStyle {
  if (enfase === EnumEnfaseBotao.Alta) return { backgroundColor: color ?? surfaceVariant };
  if (enfase === EnumEnfaseBotao.Baixa) return { backgroundColor: color };
  return {
    backgroundColor: color ?? background,
    borderWidth: espacos.fio,
    borderColor: surfaceVariant,
  };
}

/** The round floating button, with an icon, a label or both. */
export function BotaoBase({
  enfase = EnumEnfaseBotao.Alta,
  enable = true,
  loading = false,
  small = false,
  ...resto
}: BotaoBaseProps) {
  const { conteudo, rotulo, onPress } = resto;
  const { iconName, label } = conteudo;
  const cor = enfase === EnumEnfaseBotao.Alta ? onSurfaceVariant : text;
  // Loading blocks presses just as disabling does, so work in progress can't be started twice from
  // here.
  const parado = !enable || loading;
  return (
    <Toque
      accessibilityRole="button"
      accessibilityLabel={rotulo ?? label ?? rotuloDoIcone(iconName)}
      aria-busy={loading}
      disabled={parado}
      onPress={() => onPress()}
      style={({ pressed }) => [
        estilos.botao,
        small && estilos.pequeno,
        aparencia({ enfase, ...resto }),
        (pressed || parado) && estilos.apagado,
      ]}
    >
      {loading && <ActivityIndicator color={cor} />}
      {!loading && iconName && <Icone name={iconName} color={cor} />}
      {!!label && (
        <Texto cor={cor} estiloFonte={paleta.fonts.medium} styleExtra={estilos.rotulo}>
          {label}
        </Texto>
      )}
    </Toque>
  );
}

const estilos = StyleSheet.create({
  botao: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    flexShrink: 1,
    gap: espacos.pequeno,
    minWidth: medidas.botao,
    minHeight: medidas.botao,
    paddingHorizontal: espacos.texto,
    borderRadius: raios.pilula,
  },
  pequeno: { minWidth: medidas.toque, minHeight: medidas.toque, paddingHorizontal: espacos.pequeno },
  rotulo: { flexShrink: 1, textAlign: 'center' },
  apagado: { opacity: opacidades.discreto },
});
