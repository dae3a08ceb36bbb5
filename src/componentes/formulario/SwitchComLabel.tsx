import { Pressable, StyleSheet, Switch, View } from 'react-native';

import { espacos, medidas, paleta, tamanhos, TRILHO_DESLIGADO } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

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
  if (hidden) return null;
  return (
    <View style={[estilos.linha, inverseLabel && estilos.invertida]}>
      {/* The whole row answers to a finger; it lies behind the switch, which answers by itself. */}
      <Pressable
        aria-hidden
        focusable={false}
        importantForAccessibility="no"
        disabled={disabled}
        style={StyleSheet.absoluteFill}
        onPress={() => onChangeValue(!value)}
      />
      <View style={[estilos.chave, inverseLabel && estilos.noFim]}>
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
      <View style={estilos.rotulo}>
        <Texto cor={labelCor} tamanhoFonte={labelSize}>
          {label}
        </Texto>
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  linha: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: medidas.toque,
    marginTop: espacos.mini,
    marginBottom: espacos.pequeno,
  },
  invertida: { flexDirection: 'row-reverse' },
  chave: { width: medidas.chave, pointerEvents: 'box-none' },
  noFim: { alignItems: 'flex-end' },
  rotulo: { flex: 1, pointerEvents: 'none' },
});
