import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { LoadingScreen } from '@/apresentacao/componentes/LoadingScreen';
import { InputContainer } from '@/apresentacao/componentes/secoes';
import { SwitchComLabel } from '@/apresentacao/componentes/SwitchComLabel';
import { Texto } from '@/apresentacao/componentes/Texto';
import { TextoInput } from '@/apresentacao/componentes/TextoInput';
import { espacos, paleta, tamanhos } from '@/apresentacao/tema';

export function Pagina({ lendo, children }: { lendo: boolean; children: ReactNode }) {
  if (lendo) return <LoadingScreen />;
  return <ScrollView contentContainerStyle={estilos.pagina}>{children}</ScrollView>;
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

export function Chave({ rotulo, ligada = false }: { rotulo: string; ligada?: boolean }) {
  return <SwitchComLabel disabled label={rotulo} value={ligada} onChangeValue={() => undefined} />;
}

export function Valor({ rotulo, valor }: { rotulo: string; valor?: string | number | null }) {
  return (
    <InputContainer>
      <TextoInput disabled label={rotulo} value={String(valor ?? '')} />
    </InputContainer>
  );
}

const estilos = StyleSheet.create({
  pagina: { paddingHorizontal: espacos.pagina, paddingBottom: espacos.amplo },
  secao: { marginVertical: espacos.pequeno },
});
