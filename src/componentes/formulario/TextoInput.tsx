import { useState, type ReactNode, type Ref } from 'react';
import {
  Platform,
  StyleSheet,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
} from 'react-native';

import { BotaoIcone } from '@/componentes/Icone';
import { espacos, medidas, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

interface EntradaProps extends Omit<TextInputProps, 'selectionColor' | 'onPress'> {
  inputRef?: Ref<TextInput>;
  disabled?: boolean;
}

export interface TextoInputProps extends EntradaProps {
  label?: string;
  /** The value is wrong; it looks so only with `showError`. */
  error?: boolean;
  showError?: boolean;
  helperTextError?: string;
  /** Whether the help text is open at first. */
  showHelper?: boolean;
  password?: boolean;
  /** A value to be chosen elsewhere: `rightFn` searches, `onLimparCampo` clears. */
  picker?: boolean;
  rightFn?: () => void;
  onLimparCampo?: () => void;
  right?: ReactNode;
  labelStyleExtra?: StyleProp<TextStyle>;
}

/** Android lets a field grow with its text; browsers do so when asked. */
const alturaDoTexto = { fieldSizing: 'content' } as TextStyle;

/** The bare entry, for fields that draw their own box. */
export function Entrada({ inputRef, disabled = false, editable = true, style, ...resto }: EntradaProps) {
  return (
    <TextInput
      ref={inputRef}
      aria-disabled={disabled}
      editable={editable && !disabled}
      placeholderTextColor={paleta.colors.placeholder}
      {...resto}
      selectionColor={paleta.colors.padroes.branco}
      style={[estilosDeCampo.entrada, resto.multiline && alturaDoTexto, style]}
    />
  );
}

export function TextoInput({
  label = '',
  error = false,
  showError = false,
  helperTextError,
  showHelper = false,
  password = false,
  picker = false,
  rightFn,
  onLimparCampo,
  right,
  labelStyleExtra,
  onFocus,
  onBlur,
  ...entrada
}: TextoInputProps) {
  const [ajudaAberta, setAjudaAberta] = useState(showHelper);
  const [senhaVisivel, setSenhaVisivel] = useState(false);
  const [focado, setFocado] = useState(false);
  const marcado = error && showError;
  // Android's entry would keep the press from the picker around it; browsers need it to be found.
  const soMostra = picker && entrada.editable === false && Platform.OS === 'android';
  const ajuda = error && ajudaAberta && helperTextError;

  const botao = (name: string, rotulo: string, onPress?: () => void, disabled = false) => (
    <BotaoIcone
      name={name}
      rotulo={rotulo}
      size={tamanhos.icone.pequeno}
      color={marcado ? paleta.colors.error : paleta.colors.formField}
      disabled={disabled}
      onPress={onPress}
    />
  );
  const aDireita = () => {
    if (picker && entrada.value) return botao('close', `Limpar ${label}`, onLimparCampo, entrada.disabled);
    if (picker) return botao('search', `Pesquisar ${label}`, rightFn, entrada.disabled);
    if (!password) return right;
    const alternar = () => setSenhaVisivel(!senhaVisivel);
    return senhaVisivel
      ? botao('visibility-off', 'Ocultar senha', alternar)
      : botao('visibility', 'Mostrar senha', alternar);
  };

  return (
    <View>
      {/* Fields side by side stay level when one of them has no label. */}
      <Texto styleExtra={[estilosDeCampo.labelContainer, labelStyleExtra]}>{label || ' '}</Texto>
      <View style={ajuda ? estilosDeCampo.faixaDeErro : undefined}>
        <View
          style={[
            estilosDeCampo.caixa,
            focado && estilosDeCampo.caixaFocada,
            marcado && estilosDeCampo.caixaComErro,
          ]}
        >
          {marcado && botao('info', `Ajuda de ${label}`, () => setAjudaAberta(!ajudaAberta))}
          <View pointerEvents={soMostra ? 'none' : 'auto'} style={estilosDeCampo.lugarDaEntrada}>
            <Entrada
              accessibilityLabel={label}
              secureTextEntry={password && !senhaVisivel}
              {...entrada}
              style={[marcado && estilosDeCampo.entradaComIcone, entrada.style]}
              onFocus={evento => {
                setFocado(true);
                onFocus?.(evento);
              }}
              onBlur={evento => {
                setFocado(false);
                onBlur?.(evento);
              }}
            />
          </View>
          {aDireita()}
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

/** Shared by everything that is drawn as a field. */
export const estilosDeCampo = StyleSheet.create({
  labelContainer: { marginLeft: espacos.pequeno, marginBottom: espacos.mini },
  caixa: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: medidas.toque + 2 * espacos.fio,
    borderWidth: espacos.fio,
    borderRadius: raios.campo,
    borderColor: paleta.colors.formField,
    backgroundColor: paleta.colors.background,
  },
  caixaFocada: { borderColor: paleta.colors.padroes.verde },
  caixaComErro: { borderColor: paleta.colors.error },
  entrada: {
    ...paleta.fonts.regular,
    flex: 1,
    minWidth: 0,
    paddingHorizontal: espacos.texto,
    paddingVertical: espacos.pequeno,
    fontSize: tamanhos.fonte.padrao,
    color: paleta.colors.text,
    outlineWidth: 0,
  },
  lugarDaEntrada: { flex: 1, flexDirection: 'row', minWidth: 0 },
  entradaComIcone: { paddingLeft: 0 },
  faixaDeErro: { borderRadius: raios.campo, backgroundColor: paleta.colors.error },
  ajuda: { paddingHorizontal: espacos.faixa, paddingVertical: espacos.minimo },
  indicadorStatus: {
    width: espacos.regra,
    marginHorizontal: espacos.faixa,
    marginVertical: espacos.pequeno,
    borderRadius: raios.lista,
  },
});
