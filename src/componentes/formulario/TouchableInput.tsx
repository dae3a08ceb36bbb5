import { Platform } from 'react-native';

import { Toque } from '@/componentes/Toque';

import { TextoInput, type TextoInputProps } from './TextoInput';

interface Props extends Omit<TextoInputProps, 'rightFn' | 'picker' | 'editable'> {
  onPress: () => void;
}

/** A field whose value is chosen elsewhere: a press anywhere on it opens the choice. */
export function TouchableInput({ onPress, disabled = false, ...resto }: Props) {
  const { label, accessibilityLabel = label, value } = resto;
  // A screen reader on the phone takes the whole field for one button; in a browser it finds the entry itself.
  const leitor =
    Platform.OS === 'android'
      ? { accessibilityRole: 'button' as const, accessibilityLabel, accessibilityValue: { text: value } }
      : { accessible: false, focusable: false };
  return (
    <Toque {...leitor} disabled={disabled} onPress={onPress}>
      <TextoInput picker multiline editable={false} disabled={disabled} rightFn={onPress} {...resto} />
    </Toque>
  );
}
