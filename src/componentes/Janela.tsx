import { useState, type ReactNode } from 'react';
import { KeyboardAvoidingView, Modal, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { espacos, paleta } from './tema';
import { Toque } from './Toque';
import { useMovimentoReduzido } from './useMovimentoReduzido';

interface Props {
  visivel: boolean;
  /** The system's back button and a press beside the content. */
  aoFechar: () => void;
  /** What a screen reader calls the window. */
  rotulo?: string;
  posicao?: 'centro' | 'fundo' | 'tela';
  children: ReactNode;
}

/** Each opening gets a number of its own. */
function useAbertura(visivel: boolean): number {
  const [{ antes, vez }, setAbertura] = useState({ antes: visivel, vez: 0 });
  if (antes !== visivel) setAbertura({ antes: visivel, vez: visivel ? vez + 1 : vez });
  return vez;
}

/** The second tap of a double tap falls beside the window that the first one has opened. */
const TOQUE_DUPLO = 300;

function Fundo({ aoTocar }: { aoTocar: () => void }) {
  const [aberto] = useState(() => performance.now());
  return (
    <Toque
      testID="fundo"
      aria-hidden
      focusable={false}
      importantForAccessibility="no"
      style={StyleSheet.absoluteFill}
      onPress={() => performance.now() - aberto > TOQUE_DUPLO && aoTocar()}
    />
  );
}

/** Every dialog, menu, sheet and picker. */
export function Janela({ visivel, aoFechar, rotulo, posicao = 'centro', children }: Props) {
  const semMovimento = useMovimentoReduzido();
  // In the browser the window built last lies on top, so each opening builds it anew.
  const vez = useAbertura(visivel);
  const { top, left, right } = useSafeAreaInsets();
  const margem = posicao === 'centro' ? espacos.grande : 0;
  return (
    <Modal
      key={vez}
      visible={visivel}
      transparent
      animationType={semMovimento ? 'none' : 'fade'}
      onRequestClose={aoFechar}
      aria-label={rotulo}
      statusBarTranslucent
      navigationBarTranslucent
    >
      <KeyboardAvoidingView
        behavior="padding"
        style={[
          estilos.area,
          estilos[posicao],
          {
            paddingTop: posicao === 'tela' ? top : 0,
            paddingLeft: left + margem,
            paddingRight: right + margem,
          },
        ]}
      >
        {posicao !== 'tela' && <Fundo aoTocar={aoFechar} />}
        {children}
      </KeyboardAvoidingView>
    </Modal>
  );
}

const estilos = StyleSheet.create({
  area: { flex: 1 },
  centro: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: paleta.colors.backdrop,
  },
  fundo: { justifyContent: 'flex-end', backgroundColor: paleta.colors.backdrop },
  tela: { backgroundColor: paleta.colors.background },
});
