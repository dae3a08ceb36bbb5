import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { DateUtils } from '@/base/datas';
import { BotaoIcone } from '@/componentes/Icone';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { direcoes, espacos, tamanhos, type Par } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { EnumTipoDatePicker } from '@/enums';
import { escolherMomento } from '@/platform/seletorMomento';

import { aplicarMascara } from './mascara';
import { Entrada, estilosDeCampo, type TextoInputProps } from './TextoInput';

interface Props extends Omit<
  TextoInputProps,
  'showHelper' | 'password' | 'picker' | 'rightFn' | 'onLimparCampo' | 'right' | 'labelStyleExtra'
> {
  statusColor: Par;
  icon?: string;
  onPressIcon?: () => void;
  /** With it the icon opens a date or time picker, which writes its choice into the field. */
  mode?: EnumTipoDatePicker;
  /** "[00]/[00]/[0000]": groups of digits and what stands between them. */
  mascara?: string;
}

const ESCRITA: { [modo in EnumTipoDatePicker]?: (data: Date) => string } = {
  [EnumTipoDatePicker.date]: DateUtils.formatDate,
  [EnumTipoDatePicker.shortime]: DateUtils.formatShortHourTime,
  [EnumTipoDatePicker.yearmonth]: DateUtils.formatDateYearMonth,
};

/** A text field with a stripe that tells its status. */
export function TextoInputStatus({
  label,
  statusColor,
  icon,
  onPressIcon,
  mode,
  mascara,
  error = false,
  showError = false,
  helperTextError,
  disabled = false,
  onChangeText,
  ...resto
}: Props) {
  const [ajudaAberta, setAjudaAberta] = useState(true);
  const confirmada = useRef<Date>(null);
  const marcado = error && showError;
  const ajuda = marcado && ajudaAberta && helperTextError;

  const escolher = async () => {
    if (mode === undefined) return;
    const tipo = EnumTipoDatePicker.descricao[mode] === 'time' ? 'time' : 'date';
    try {
      const escolhida = await escolherMomento(tipo, confirmada.current ?? new Date());
      if (!escolhida) return;
      confirmada.current = escolhida;
      const texto = ESCRITA[mode]?.(escolhida);
      if (texto) onChangeText?.(texto);
    } catch (falha) {
      mostrarFalha(falha);
    }
  };

  return (
    <View>
      {label && <Texto styleExtra={estilosDeCampo.labelContainer}>{label}</Texto>}
      <View style={ajuda ? estilosDeCampo.faixaDeErro : undefined}>
        <View style={[estilosDeCampo.caixa, marcado && estilosDeCampo.caixaComErro]}>
          <Pressable
            accessibilityRole={marcado ? 'button' : undefined}
            accessibilityLabel={marcado ? `Ajuda de ${label ?? 'campo'}` : undefined}
            accessible={marcado}
            focusable={marcado}
            disabled={!marcado}
            hitSlop={{
              top: espacos.grande,
              bottom: espacos.grande,
              left: espacos.mini,
              right: espacos.grande,
            }}
            style={estilos.toqueDaFaixa}
            onPress={() => setAjudaAberta(!ajudaAberta)}
          >
            <LinearGradient
              {...direcoes.paraCima}
              colors={statusColor}
              style={[estilosDeCampo.indicadorStatus, estilos.faixa]}
            />
          </Pressable>
          <Entrada
            {...resto}
            accessibilityLabel={label}
            disabled={disabled}
            style={estilos.entrada}
            onChangeText={texto => onChangeText?.(mascara ? aplicarMascara(texto, mascara) : texto)}
          />
          {icon && (
            <BotaoIcone
              name={icon}
              rotulo={`Escolher ${label ?? ''}`}
              size={tamanhos.icone.pequeno}
              disabled={disabled}
              onPress={(!mascara && onPressIcon) || escolher}
            />
          )}
        </View>
        {ajuda && (
          <Texto accessibilityLiveRegion="polite" styleExtra={estilosDeCampo.ajuda}>
            {ajuda}
          </Texto>
        )}
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  toqueDaFaixa: { alignSelf: 'stretch' },
  faixa: { flex: 1 },
  entrada: { paddingLeft: espacos.mini },
});
