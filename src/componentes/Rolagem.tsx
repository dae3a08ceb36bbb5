import { createContext, useCallback, useContext, useRef } from 'react';
import type { ScrollView, ScrollViewProps, View, ViewStyle } from 'react-native';

import { Rolavel } from './Rolavel';
import { espacos } from './tema';

/** Missing in the toolkit's types. */
interface ComConteudo {
  getInnerViewRef(): View | null;
}

const Mostrar = createContext<(alvo: View) => void>(() => undefined);

/** Brings a view of the page into sight, where the page scrolls with `Rolagem`. */
export const useMostrar = () => useContext(Mostrar);

/** Browsers would hold on to what stands below a form, and scroll past it as soon as it has been read. */
const semAncora = { overflowAnchor: 'none' } as ViewStyle;

/** The scrolling part of a page with fields. */
export function Rolagem({ style, ...props }: ScrollViewProps) {
  const rolagem = useRef<ScrollView & ComConteudo>(null);
  /** What is shown often grows, as a form does once it has been read: it stays in sight until a finger takes over. */
  const mostrado = useRef<View>(null);
  const mostrar = useCallback((alvo: View) => {
    mostrado.current = alvo;
    const conteudo = rolagem.current?.getInnerViewRef();
    if (!conteudo) return;
    alvo.measureLayout(conteudo, (_x, y) =>
      rolagem.current?.scrollTo({ y: Math.max(0, y - espacos.grande), animated: true }),
    );
  }, []);
  const soltar = () => {
    mostrado.current = null;
  };
  return (
    <Mostrar.Provider value={mostrar}>
      <Rolavel
        ref={rolagem}
        style={[semAncora, style]}
        onContentSizeChange={() => mostrado.current && mostrar(mostrado.current)}
        onTouchStart={soltar}
        onPointerDown={soltar}
        {...props}
      />
    </Mostrar.Provider>
  );
}
