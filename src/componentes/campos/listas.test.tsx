/*
 * Checks, against database rows and rendered fields, how a neighbourhood depends on its
 * municipality and which value a search field reports. The first test drives the screen through
 * `Tela`, which holds the value as a form would; the second uses the form state alone, without
 * drawing anything. The last one looks at codes that differ from row ids or that are text.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';

import { EstadoFormulario } from '@/componentes/formulario/estadoFormulario';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirTela, apertar, escolher } from '@/testes/tela';

import { SearchFieldBitolaCabo } from './cabos';
import { SearchFieldMaterial } from './listas';
import { bairro, municipio, SearchFieldBairro } from './lugar';

const escolhido = jest.fn();

function Tela({ regiaoId }: { regiaoId: number }) {
  const [bairro, setBairro] = useState<number | string | null>(null);
  // Told on each render, so the last call holds the value now in state.
  escolhido(bairro);
  return <SearchFieldBairro value={bairro as number} setState={setBairro} regiaoId={regiaoId} />;
}

beforeAll(abrirBanco);

test('the neighbourhoods offered and shown are those of the chosen municipality', async () => {
  await consultar(`INSERT INTO REGIAO (ID, NOME) VALUES (1, 'Aurora'), (2, 'Belém')`);
  // Code 7 stands in both municipalities: a lookup by code alone could show the wrong name.
  await consultar(`INSERT INTO BAIRROS (ID, IDREGIAO, NOME)
    VALUES (7, 1, 'Centro de Aurora'), (7, 2, 'Centro de Belém'), (17, 2, 'Vila Aurora'), (18, 1, 'Porto'),
    (19, 2, 'Lagoa')`);
  const { rerender } = abrirTela(<Tela regiaoId={2} />);

  await apertar('Pesquisar Bairro');
  await apertar('Pesquisar');
  await screen.findByText('Lagoa');
  // The text is also matched inside codes: in municipality 2, '7' keeps 7 and 17 and drops 19.
  fireEvent.change(screen.getByPlaceholderText('Pesquisar'), { target: { value: '7' } });
  await waitFor(() => expect(screen.queryByText('Lagoa')).toBeNull());
  await screen.findByText('Vila Aurora');
  expect(screen.queryByText('Porto')).toBeNull();
  expect(screen.queryByText('Centro de Aurora')).toBeNull();
  await apertar(/Centro de Belém/);

  expect(escolhido).toHaveBeenLastCalledWith(7);
  await screen.findByDisplayValue('Centro de Belém');
  // The state still holds 7; only the municipality differs, and the name must be read anew.
  rerender(<Tela regiaoId={1} />);
  await screen.findByDisplayValue('Centro de Aurora');
});

test('a neighbourhood goes when the crew changes its municipality, and stays when both are set together', async () => {
  const form = new EstadoFormulario<{ regiao: number | null; vila: number | null }>({
    regiao: municipio('vila'),
    vila: bairro('regiao'),
  });
  await form.ler(async () => ({ regiao: 2, vila: 7 }));
  form.mudar({ regiao: 1 });
  expect(form.atual().valores).toEqual({ regiao: 1, vila: null });
  // The first pass leaves the municipality at 1, the second changes it to 2. In both, the given
  // `vila` wins over the null of `aoMudar`.
  for (const regiao of [1, 2]) {
    form.mudar({ regiao, vila: 7 });
    expect(form.atual().valores).toEqual({ regiao, vila: 7 });
  }
});

test('codes are reported as the records hold them, and stand for an empty name: a material by its code, a gauge as text', async () => {
  await consultar(`INSERT INTO MATERIAIS (ID, IDMATERIAL, NOME) VALUES (1, 4010, 'Conector')`);
  await consultar('INSERT INTO MATERIAIS (ID, IDMATERIAL) VALUES (2, 4020)');
  // '02' and '2' are two records: turned into numbers they would be one.
  await consultar(`INSERT INTO BITOLA_CABO (ID, DESCRICAO) VALUES ('02', '2 AWG'), ('2', 'Outra')`);
  const chosen = jest.fn();
  abrirTela(
    <>
      <SearchFieldMaterial setState={chosen} />
      <SearchFieldBitolaCabo setState={chosen} />
    </>,
  );
  await apertar('Pesquisar Material');
  await apertar(/Conector/);
  expect(chosen).toHaveBeenLastCalledWith(4010);
  await escolher('Material', /4020/, 'button');
  await screen.findByDisplayValue('4020');
  await apertar('Pesquisar Bitola cabo');
  await apertar(/2 AWG/);
  expect(chosen).toHaveBeenLastCalledWith('02');
  await screen.findByDisplayValue('02 - 2 AWG');
});
