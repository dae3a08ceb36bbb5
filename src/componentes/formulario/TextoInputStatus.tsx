import { LinearGradient } from 'expo-linear-gradient';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';

import { DateUtils } from '@/base/datas';
import { BotaoIcone } from '@/componentes/Icone';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { direcoes, espacos, medidas, paleta, raios, tamanhos } from '@/componentes/tema';
import { larguraDasLetras } from '@/componentes/Texto';
import { EnumTipoDatePicker } from '@/enums';
import { escolherMomento } from '@/platform/seletorMomento';

import { aplicarMascara } from './mascara';
import { MolduraDeCampo } from './MolduraDeCampo';
import { Entrada, type TextoInputProps } from './TextoInput';

interface Props extends Omit<
  TextoInputProps,
  'password' | 'picker' | 'rightFn' | 'onLimparCampo' | 'right' | 'onFocus' | 'onBlur'
> {
  icon: string;
  /** The icon opens a date or time picker, which writes its choice into the field. */
  mode?: EnumTipoDatePicker;
  /** What the icon does in a field without a picker. */
  aoApertarIcone?: () => void;
  /** "[00]/[00]/[0000]": groups of digits and what stands between them. Without it there are digits only. */
  mascara?: string;
}

const { date, time, shortime, yearmonth } = EnumTipoDatePicker;

const ESCRITA: { [modo in EnumTipoDatePicker]?: (data: Date) => string } = {
  [date]: DateUtils.formatDate,
  [shortime]: DateUtils.formatShortHourTime,
  [yearmonth]: DateUtils.formatDateYearMonth,
};

/** What the field needs to show so many letters beside its icon, and beside its mark. */
export const larguraPara = (letras: number, marcado: boolean, ampliacao: number): number =>
  larguraDasLetras(letras, ampliacao) +
  espacos.mini +
  (marcado ? medidas.toque : espacos.regra + 2 * espacos.faixa) +
  medidas.toque +
  2 * espacos.fio;

/** A day, a time or a count, with a stripe that tells its status. */
export function TextoInputStatus({
  label,
  icon,
  mode,
  aoApertarIcone,
  mascara,
  erro,
  disabled = false,
  onChangeText,
  ...resto
}: Props) {
  const confirmada = useRef<Date>(null);
  const nome = resto.accessibilityLabel ?? label ?? '';

  const escolher = async () => {
    const tipo = mode === time || mode === shortime ? 'time' : 'date';
    try {
      const escolhida = await escolherMomento(tipo, confirmada.current ?? new Date());
      if (!escolhida) return;
      confirmada.current = escolhida;
      const texto = mode !== undefined && ESCRITA[mode]?.(escolhida);
      if (texto) onChangeText?.(texto);
    } catch (falha) {
      mostrarFalha(falha);
    }
  };

  return (
    <MolduraDeCampo
      label={label}
      erro={erro}
      disabled={disabled}
      esquerda={
        // A mark says more than the stripe, and needs its place.
        erro === undefined && (
          <LinearGradient
            {...direcoes.paraCima}
            colors={paleta.colors.gradient.verde}
            style={estilos.faixa}
          />
        )
      }
      direita={
        !disabled && (
          <BotaoIcone
            name={icon}
            rotulo={`${aoApertarIcone ? 'Preencher' : 'Escolher'} ${nome}`}
            size={tamanhos.icone.pequeno}
            onPress={aoApertarIcone ?? escolher}
          />
        )
      }
    >
      <Entrada
        {...resto}
        accessibilityLabel={nome}
        disabled={disabled}
        style={estilos.entrada}
        onChangeText={texto =>
          onChangeText?.(mascara ? aplicarMascara(texto, mascara) : texto.replace(/\D/g, ''))
        }
      />
    </MolduraDeCampo>
  );
}

const estilos = StyleSheet.create({
  faixa: {
    alignSelf: 'stretch',
    width: espacos.regra,
    marginHorizontal: espacos.faixa,
    marginVertical: espacos.pequeno,
    borderRadius: raios.lista,
  },
  /** A whole date fits beside another field on a small phone. */
  entrada: { paddingLeft: espacos.mini, paddingRight: 0 },
});
