import { useState, type ReactNode } from 'react';
import { Platform, StyleSheet, TextInput, View, type TextInputProps, type TextStyle } from 'react-native';

import { BotaoIcone } from '@/componentes/Icone';
import { espacos, paleta, selecao, tamanhos } from '@/componentes/tema';

import { MolduraDeCampo, type MolduraProps } from './MolduraDeCampo';

interface EntradaProps extends Omit<TextInputProps, keyof typeof selecao | 'onPress'> {
  disabled?: boolean;
  /** What stands for nothing: the first key takes its place. */
  provisorio?: string;
}

export interface TextoInputProps extends EntradaProps, MolduraProps {
  password?: boolean;
  /** A value to be chosen elsewhere: `rightFn` searches, `onLimparCampo` clears. */
  picker?: boolean;
  rightFn?: () => void;
  onLimparCampo?: () => void;
  right?: ReactNode;
}

const ALTURA_DA_LINHA = 1.2;

/** Android lets a field grow with its text; browsers do so when asked. Its lines are there from the start. */
const alturaDoTexto = (linhas = 1) =>
  ({
    fieldSizing: 'content',
    minHeight: Math.ceil(linhas * ALTURA_DA_LINHA * tamanhos.fonte.padrao) + 2 * espacos.pequeno,
    textAlignVertical: 'top',
  }) as TextStyle;

/** The bare entry, for fields that draw their own box. */
export function Entrada({
  disabled = false,
  editable = true,
  provisorio,
  selectTextOnFocus,
  onFocus,
  onBlur,
  style,
  ...resto
}: EntradaProps) {
  const [focada, setFocada] = useState(false);
  // Only on the way in: later Android would select a zero that the crew has typed itself, and goes on from.
  const daLugar = !focada && provisorio !== undefined && resto.value === provisorio;
  return (
    <TextInput
      aria-disabled={disabled}
      editable={editable && !disabled}
      placeholderTextColor={paleta.colors.placeholder}
      {...resto}
      {...selecao}
      selectTextOnFocus={selectTextOnFocus ?? daLugar}
      onFocus={evento => {
        setFocada(true);
        onFocus?.(evento);
      }}
      onBlur={evento => {
        setFocada(false);
        onBlur?.(evento);
      }}
      style={[
        estilos.entrada,
        disabled && estilos.travada,
        resto.multiline && alturaDoTexto(resto.numberOfLines),
        style,
      ]}
    />
  );
}

export function TextoInput({
  label,
  erro,
  password = false,
  picker = false,
  rightFn,
  onLimparCampo,
  right,
  onFocus,
  onBlur,
  ...entrada
}: TextoInputProps) {
  const [senhaVisivel, setSenhaVisivel] = useState(false);
  const [focado, setFocado] = useState(false);
  const nome = entrada.accessibilityLabel ?? label ?? '';
  // Android's entry would keep the press from the picker around it; browsers need it to be found.
  const soMostra = picker && entrada.editable === false && Platform.OS === 'android';

  const botao = (name: string, rotulo: string, onPress?: () => void, disabled = false) => (
    <BotaoIcone
      name={name}
      rotulo={rotulo}
      size={tamanhos.icone.pequeno}
      color={paleta.colors.formField}
      disabled={disabled}
      onPress={onPress}
    />
  );
  const aDireita = () => {
    if (picker && entrada.disabled) return undefined;
    if (picker && entrada.value) return botao('close', `Limpar ${nome}`, onLimparCampo);
    if (picker) return botao('search', `Pesquisar ${nome}`, rightFn);
    if (!password) return right;
    const alternar = () => setSenhaVisivel(!senhaVisivel);
    return senhaVisivel
      ? botao('visibility-off', 'Ocultar senha', alternar)
      : botao('visibility', 'Mostrar senha', alternar);
  };

  return (
    <MolduraDeCampo
      // An empty label keeps the field level with the one beside it.
      label={label === '' ? ' ' : label}
      erro={erro}
      disabled={entrada.disabled}
      focado={focado}
      direita={aDireita()}
    >
      <View
        pointerEvents={soMostra ? 'none' : 'auto'}
        importantForAccessibility={soMostra ? 'no-hide-descendants' : 'auto'}
        style={estilos.lugar}
      >
        <Entrada
          secureTextEntry={password && !senhaVisivel}
          {...entrada}
          accessibilityLabel={nome}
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
    </MolduraDeCampo>
  );
}

const estilos = StyleSheet.create({
  lugar: { flex: 1, flexDirection: 'row', minWidth: 0 },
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
  travada: { color: paleta.colors.lockedText },
});
