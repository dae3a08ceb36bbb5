/*
 * Checks the paging hook against a source whose answers are held back, so that each test decides
 * when a reading succeeds or fails and in which order. Every call of the reader is kept in
 * `pedidos`, and the tests pick them by index, in the order in which the hook asked.
 */
import { act, renderHook } from '@testing-library/react';

import { usePaginas } from './usePaginas';

/** A search whose answers come when the test says so. */
function fonteLenta() {
  const pedidos: { pedido: string; responder: (linhas: string[]) => void; falhar: (erro: Error) => void }[] =
    [];
  const aoFalhar = jest.fn();
  const ler = (posicao: number, texto: string) =>
    new Promise<string[]>((responder, falhar) =>
      pedidos.push({ pedido: `${texto}@${posicao}`, responder, falhar }),
    );
  const montar = (texto: string) =>
    renderHook(atual => usePaginas({ ler, inicio: 0, passo: 2, tamanho: 2, aoFalhar }, atual), {
      initialProps: texto,
    });
  return { pedidos, aoFalhar, montar };
}

test('one next page at a time, until a short page ends the list', async () => {
  const { pedidos, montar } = fonteLenta();
  const { result } = montar('');
  const rolar = () => act(async () => result.current.proximaPagina());
  await rolar();
  await act(async () => pedidos[0].responder(['a', 'b']));
  await rolar();
  // The page at 2 is still pending, so this scroll asks for nothing.
  await rolar();
  await act(async () => pedidos[1].responder(['c']));
  await rolar();
  expect(pedidos.map(({ pedido }) => pedido)).toEqual(['@0', '@2']);
  expect(result.current.linhas).toEqual(['a', 'b', 'c']);
});

test('a page of the former text never reaches the new result', async () => {
  const { pedidos, aoFalhar, montar } = fonteLenta();
  const { result, rerender } = montar('');
  await act(async () => pedidos[0].responder(['a', 'b']));
  await act(async () => result.current.proximaPagina());
  rerender('x');
  await act(async () => pedidos[2].responder(['x1', 'x2']));
  // Request 1 belongs to the load that `x` has replaced, so its late rows must not be appended.
  await act(async () => pedidos[1].responder(['c', 'd']));
  expect(result.current.linhas).toEqual(['x1', 'x2']);

  rerender('y');
  rerender('z');
  await act(async () => pedidos[3].falhar(new Error('tarde demais')));
  expect(aoFalhar).not.toHaveBeenCalled();
});

test('a failed first page leaves the rows, and the next scroll reads it again', async () => {
  const { pedidos, aoFalhar, montar } = fonteLenta();
  const { result, rerender } = montar('');
  await act(async () => pedidos[0].responder(['a', 'b']));
  rerender('x');
  await act(async () => pedidos[1].falhar(new Error('sem banco')));
  expect(aoFalhar).toHaveBeenCalledTimes(1);
  expect(result.current.linhas).toEqual(['a', 'b']);
  // The failure left the position at 0, so this counts as a first page again and replaces the
  // rows.
  await act(async () => result.current.proximaPagina());
  await act(async () => pedidos[2].responder(['x1']));
  expect(result.current.linhas).toEqual(['x1']);
});
