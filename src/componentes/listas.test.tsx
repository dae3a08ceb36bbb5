/*
 * Drives a multiple-choice list and a searching field through the rendered page, as a user would.
 * The list test wraps the component in a small parent that owns the search text, changes marks
 * with and without a filter, and reads the ids handed over on confirmation. The field test keeps
 * each lookup pending and answers them in the reverse of the order in which the values were set.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { PaperProvider } from 'react-native-paper';

import { SearchField } from '@/componentes/formulario/SearchField';

import { ItemMultiSelect, ListaMultiSelect } from './ListaMultiSelect';

jest.mock('./useConsulta', () => ({ useConsulta: () => undefined }));

interface Funcionario {
  id: number;
  nome: string;
  selecionado?: boolean;
}

test('records chosen before count without having been drawn, and marks outlive a search', async () => {
  // Long enough that record 290 isn't drawn at first, which the test needs and checks below.
  const quadro: Funcionario[] = Array.from({ length: 300 }, (_, i) => ({
    id: i + 1,
    nome: `Pessoa ${i + 1}.`,
  }));
  const confirmar = jest.fn();
  function Membros() {
    const [busca, setBusca] = useState('');
    return (
      <ListaMultiSelect
        title="Membros"
        search={busca}
        onChangeSearch={setBusca}
        recoverSimpleList={async () => quadro}
        validateFilter={({ nome }) => nome.includes(busca)}
        isSelecionado={({ id }) => id === 1 || id === 290}
        onPressConfirm={lista => confirmar(lista.map(({ id }) => id))}
        renderItem={({ item }) => <ItemMultiSelect item={item} titulo={item.nome} />}
      />
    );
  }
  render(<Membros />, { wrapper: PaperProvider });
  // Record 1 starts out marked through `isSelecionado`, so this click takes its mark away.
  fireEvent.click(await screen.findByText('Pessoa 1.'));
  expect(screen.queryByText('Pessoa 290.')).toBeNull();

  fireEvent.click(screen.getByLabelText('Pesquisar'));
  fireEvent.change(screen.getByPlaceholderText('Pesquisar'), { target: { value: '250' } });
  // Of the names from 1 to 300 only number 250 contains the text searched for.
  fireEvent.click(await screen.findByText('Pessoa 250.'));
  fireEvent.click(screen.getByLabelText('Fechar pesquisa'));
  const primeira = await screen.findByText('Pessoa 1.');
  expect(primeira.closest('[role=checkbox]')?.getAttribute('aria-checked')).toBe('false');

  fireEvent.click(screen.getByLabelText('Confirmar'));
  // Record 1 was unmarked, 250 was marked under the filter, and 290 kept its initial mark without
  // being drawn.
  expect(confirmar).toHaveBeenCalledWith([250, 290]);
});

test('the late answer for a former value never replaces a newer choice', async () => {
  // Holds the resolver of each lookup by id, so that the test decides which answer arrives first.
  const respostas = new Map<unknown, (registro: Funcionario) => void>();
  const setState = jest.fn();
  const campo = (value: number) => (
    <SearchField<Funcionario, number>
      label="Eletricista"
      value={value}
      setState={setState}
      onGetItemById={id => new Promise(responder => respostas.set(id, responder))}
      onChangeValue={(registro, setLabel, reportar) => {
        setLabel(registro?.nome ?? '');
        if (registro) reportar(registro.id);
      }}
      recuperarListaQuery={async () => ({ dados: [] })}
      customRenderItem={() => <></>}
    />
  );
  const { rerender } = render(campo(1), { wrapper: PaperProvider });
  rerender(campo(2));
  await act(async () => respostas.get(2)?.({ id: 2, nome: 'Bruna' }));
  await act(async () => respostas.get(1)?.({ id: 1, nome: 'Ana' }));
  expect(screen.getByLabelText<HTMLInputElement>('Eletricista').value).toBe('Bruna');
  // Neither the answer that matches the current value nor the late one may set a value again.
  expect(setState).not.toHaveBeenCalled();
});
