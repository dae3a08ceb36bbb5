import { Children, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Rolavel } from '@/componentes/Rolavel';
import { espacos, paleta, raios, tamanhos } from '@/componentes/tema';
import { larguraDasLetras, Texto } from '@/componentes/Texto';
import { FooterView, vista } from '@/componentes/vistas';

/** The scrolling body of a tab. */
export function Pagina({ children }: { children: ReactNode }) {
  return (
    <Rolavel showsVerticalScrollIndicator={false} contentContainerStyle={estilos.pagina}>
      {children}
      <FooterView />
    </Rolavel>
  );
}

/** A code without its name is shown alone. */
export const codigoENome = (codigo?: number | string | null, nome?: string | null) =>
  nome ? `${codigo ?? ''} - ${nome}` : String(codigo ?? '');

const LETRAS_DE_UMA_PALAVRA = 9;

/** Boxes side by side, equally wide. One that has no room for a word goes below. */
export function Linha({ children }: { children: ReactNode }) {
  const { fontScale } = useWindowDimensions();
  // As a smallest width it would lead Android to lay the box over what follows.
  const flexBasis = larguraDasLetras(LETRAS_DE_UMA_PALAVRA, fontScale) + 2 * espacos.pequeno;
  return (
    <View style={estilos.caixas}>
      {Children.toArray(children).map((caixa, posicao) => (
        <View key={posicao} style={[estilos.celula, { flexBasis }]}>
          {caixa}
        </View>
      ))}
    </View>
  );
}

/** Boxes that belong together. */
export const Cartao = vista({
  gap: espacos.mini,
  padding: espacos.pequeno,
  borderRadius: raios.cartao,
  backgroundColor: paleta.colors.surface,
});

export function Titulo({ children }: { children: string }) {
  return (
    <Texto accessibilityRole="header" estiloFonte={paleta.fonts.medium} tamanhoFonte={tamanhos.fonte.media}>
      {children}
    </Texto>
  );
}

export function SemRegistros({ children }: { children: string }) {
  return <Texto styleExtra={estilos.vazio}>{children}</Texto>;
}

/** Its first row and column are titles. */
export function Tabela({ linhas }: { linhas: (string | number)[][] }) {
  return linhas.map((celulas, linha) => (
    <View key={linha} style={estilos.linha}>
      {celulas.map((celula, coluna) => (
        <Texto
          key={coluna}
          estiloFonte={linha === 0 || coluna === 0 ? paleta.fonts.medium : paleta.fonts.regular}
          styleExtra={estilos.texto}
        >
          {celula}
        </Texto>
      ))}
    </View>
  ));
}

const estilos = StyleSheet.create({
  pagina: { gap: espacos.pequeno, paddingHorizontal: espacos.pagina },
  vazio: { marginVertical: espacos.grande, textAlign: 'center' },
  caixas: { flexDirection: 'row', flexWrap: 'wrap', gap: espacos.pequeno },
  celula: { flexGrow: 1, flexShrink: 1 },
  linha: { flexDirection: 'row' },
  texto: { flex: 1, paddingVertical: espacos.mini },
});
