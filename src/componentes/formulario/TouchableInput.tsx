import {} from 'react-native';

import { Toque } from '@/componentes/Toque';

import { TextoInput, type TextoInputProps } from './TextoInput';

interface Props extends Omit<TextoInputProps, 'rightFn' | 'picker' | 'editable'> {
  onPress: () => void;
}

/** A field whose value is chosen elsewhere: a press anywhere on it opens the choice. */
export function TouchableInput({ onPress, disabled = false, ...resto }: Props) {
  return (
    <Toque disabled={disabled} accessible={false} focusable={false} onPress={onPress}>
      <TextoInput picker multiline editable={false} disabled={disabled} rightFn={onPress} {...resto} />
    </Toque>
  );
}
