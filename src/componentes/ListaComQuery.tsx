import { useEffect, useState, type ReactElement } from 'react';

import { ouvirMudancas } from '@/base/mudancas';

import { FABSearchBar } from './FABSearchBar';
import { ListaDeRegistros } from './ListaDeRegistros';
import { LoadingScreen } from './LoadingScreen';
import { mostrarFalha } from './mostrarFalha';
import { usePaginas, useTextoAssentado } from './usePaginas';
import { Background } from './vistas';

interface Props<T extends object> {
  renderItem: (linha: { item: T }) => ReactElement | null;
  /** Pages count from 1. */
  recuperarLista: (pagina: number, texto: string, ultima?: T) => Promise<T[]>;
  /** A page with fewer rows is the last one. */
  tamanho?: number;
  placeholderSearchbar?: string;
  /** Starts afresh whenever one of these is stored or deleted: for short lists. */
  registros?: readonly (new () => object)[];
  /** No background of its own. */
  transparent?: boolean;
}

/** A list that is read page by page and searched with a floating button. */
export function ListaComQuery<T extends object>({
  renderItem,
  recuperarLista,
  tamanho,
  placeholderSearchbar,
  registros,
  transparent = false,
}: Props<T>) {
  const [pesquisa, setPesquisa] = useState('');
  const texto = useTextoAssentado(pesquisa);
  const { linhas, lendo, proximaPagina, recarregar } = usePaginas<T>(
    { ler: recuperarLista, inicio: 1, passo: 1, tamanho, aoFalhar: mostrarFalha },
    texto,
  );
  useEffect(() => (registros ? ouvirMudancas(registros, recarregar) : undefined), [registros, recarregar]);
  return (
    <Background transparent={transparent}>
      {lendo && !linhas ? (
        <LoadingScreen transparent={transparent} />
      ) : (
        <ListaDeRegistros
          linhas={linhas}
          lendo={lendo}
          pesquisa={texto}
          renderItem={renderItem}
          aoFim={proximaPagina}
          distanciaDoFim={0.4}
        />
      )}
      <FABSearchBar value={pesquisa} onChange={setPesquisa} placeholderSearchBar={placeholderSearchbar} />
    </Background>
  );
}
