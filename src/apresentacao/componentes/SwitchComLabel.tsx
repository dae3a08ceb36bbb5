/*
 * Draws an on/off switch with its label beside it. The state stays with the caller: `value` comes
 * in, a press only reports the new value through `onChangeValue`, and the switch falls back unless
 * the caller passes that value down again.
 */
import { StyleSheet, Switch, View } from 'react-native';

import { espacos, medidas, paleta, tamanhos, TRILHO_DESLIGADO } from '@/apresentacao/tema';

import { Texto } from './Texto';

interface Props {
  value: boolean;
  onChangeValue: (value: boolean) => void;
  label: string;
  labelCor?: string;
  labelSize?: number;
  /** The label comes first. */
  inverseLabel?: boolean;
  hidden?: boolean;
  disabled?: boolean;
}

/** Browsers take the colour of a lit thumb under a name of their own. */
const corNoNavegador = { activeThumbColor: paleta.colors.text };

export function SwitchComLabel({
  value,
  onChangeValue,
  label,
  labelCor = paleta.colors.formField,
  labelSize = tamanhos.fonte.media,
  inverseLabel = false,
  hidden = false,
  disabled = false,
}: Props) {
  // Leaving here drops the row's margins and minimum height as well, so a hidden switch leaves no
  // gap between its neighbours.
  if (hidden) return null;
  return (
    <View style={[estilos.linha, inverseLabel && estilos.invertida]}>
      <View style={estilos.chave}>
        <Switch
          accessibilityLabel={label}
          value={value}
          disabled={disabled}
          onValueChange={onChangeValue}
          trackColor={{ true: paleta.colors.padroes.verde, false: TRILHO_DESLIGADO }}
          thumbColor={paleta.colors.text}
          {...corNoNavegador}
        />
      </View>
      <Texto cor={labelCor} tamanhoFonte={labelSize} styleExtra={estilos.rotulo}>
        {label}
      </Texto>
    </View>
  );
}

/**
 * The switch keeps a fixed width and the label takes the rest, so the labels of stacked rows start
 * at the same place.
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
  chave: { width: medidas.chave },
  rotulo: { flex: 1 },
});
