/*
 * Building blocks for the parameter tabs: a page that waits for its data, a section heading, and a
 * switch and a text field that can't be changed.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { SwitchComLabel } from '@/componentes/formulario/SwitchComLabel';
import { TextoInput } from '@/componentes/formulario/TextoInput';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { Rolavel } from '@/componentes/Rolavel';
import { InputContainer } from '@/componentes/secoes';
import { espacos, paleta, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

/**
 * The caller evaluates the children's props even while lendo is true, so these expressions must
 * cope with data that is still undefined.
 */
export function Pagina({ lendo, children }: { lendo: boolean; children: ReactNode }) {
  if (lendo) return <LoadingScreen />;
  return <Rolavel contentContainerStyle={estilos.pagina}>{children}</Rolavel>;
}

export function Secao({ children }: { children: string }) {
  return (
    <Texto
      accessibilityRole="header"
      estiloFonte={paleta.fonts.medium}
      tamanhoFonte={tamanhos.fonte.media}
      styleExtra={estilos.secao}
    >
      {children}
    </Texto>
  );
}

/**
 * A parameter that is undefined shows as off, so a switch alone doesn't tell a missing record from
 * a setting that is off.
 */
export function Chave({ rotulo, ligada = false }: { rotulo: string; ligada?: boolean }) {
  return <SwitchComLabel disabled label={rotulo} value={ligada} onChangeValue={() => undefined} />;
}

/**
 * Replaces null and undefined only: 0 shows as "0", while a missing value gives an empty field and
 * not the word "null".
 */
export function Valor({ rotulo, valor }: { rotulo: string; valor?: string | number | null }) {
  return (
    <InputContainer>
      <TextoInput disabled multiline label={rotulo} value={String(valor ?? '')} />
    </InputContainer>
  );
}

const estilos = StyleSheet.create({
  pagina: { paddingHorizontal: espacos.pagina, paddingBottom: espacos.amplo },
  secao: { marginVertical: espacos.pequeno },
});
