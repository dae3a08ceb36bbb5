import { createContext, useCallback, useContext, useRef } from 'react';
import { ScrollView, type ScrollViewProps, type View } from 'react-native';

import { espacos } from './tema';

/** Missing in the toolkit's types. */
interface ComConteudo {
  getInnerViewRef(): View | null;
}

const Mostrar = createContext<(alvo: View) => void>(() => undefined);

/** Brings a view of the page into sight, where the page scrolls with `Rolagem`. */
export const useMostrar = () => useContext(Mostrar);

/** The scrolling part of a page with fields. */
export function Rolagem(props: ScrollViewProps) {
  const rolagem = useRef<ScrollView & ComConteudo>(null);
  const mostrar = useCallback((alvo: View) => {
    const conteudo = rolagem.current?.getInnerViewRef();
    if (!conteudo) return;
    alvo.measureLayout(conteudo, (_x, y) =>
      rolagem.current?.scrollTo({ y: Math.max(0, y - espacos.grande), animated: true }),
    );
  }, []);
  return (
    <Mostrar.Provider value={mostrar}>
      <ScrollView ref={rolagem} keyboardShouldPersistTaps="handled" {...props} />
    </Mostrar.Provider>
  );
}
