/*
 * Runs the reference-list screens against a test database filled once, before the first test, so
 * the tests share its rows and later ones see what earlier ones inserted. Each test opens a
 * screen, waits for a row or message that proves the first read is over, and only then types or
 * refreshes. The absence of a row is a result only because the row was seen before, or because a
 * fixed wait has passed.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';

import { EnumControleSincronismo as Id } from '@/enums';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirTela, apertar } from '@/testes/tela';

import { ControleListas } from './ControleListas';
import { ListaReferencia } from './ListaReferencia';

beforeAll(async () => {
  await abrirBanco();
  await consultar(`INSERT INTO MARCAS_MEDIDOR (ID, DESCRICAO) VALUES ('AB', 'Primeira'), ('C2', 'Segunda')`);
  await consultar(`INSERT INTO MATERIAL_CABO (ID, DESCRICAO) VALUES ('AB', 'Primeira'), ('C2', 'Cabo')`);
  // The mixed capitals let one search prove that case doesn't count. Id 12 is there to be found by
  // a part of it, '2'.
  await consultar(`INSERT INTO MOTIVOS_DESISTENCIA (ID, DESCRICAO, ATIVO)
    VALUES (1, 'CHUVA FORTE', 1), (3, 'Chuva fraca', 1), (12, 'Acesso', 1)`);
  await consultar(`INSERT INTO VECCUSTOS (ID, NOME, ATIVO) VALUES (5, 'Oficina', 1)`);
  // Cost centre 99 gets no row here, so 'Almoço' has no centre name to show, yet it must still be
  // listed and found.
  await consultar(`INSERT INTO VETIPOSERV (ID, NOME, ATIVO, IDCENTRO_CUSTO)
    VALUES (1, 'Revisão', 1, 5), (2, 'Almoço', 1, 99)`);
  await consultar(
    `INSERT INTO TIPOCONDUTOR (ID, DESCRICAO, QTDEFASES) VALUES (1, 'Nu', 0), (2, 'Sem capa', 3)`,
  );
});

// 'ab' finds brand AB by its id whatever the case, but among the cables it finds only 'Cabo',
// whose text contains it. 'sem' must drop 'Sem capa', because a conductor's own description isn't
// searched.
test.each([
  [Id.MarcasMedidor, 'ab', 'Primeira', 'Segunda'],
  [Id.MaterialCabo, 'ab', 'Cabo', 'Primeira'],
  [Id.MotivoDesistencia, 'CHÚVA f', 'Chuva fraca', 'Acesso'],
  [Id.MotivoDesistencia, '2', 'Acesso', 'CHUVA FORTE'],
  [Id.TiposDeslocamentoFrotas, 'OFICINA', 'Revisão', 'Almoço'],
  [Id.TiposDeslocamentoFrotas, 'almo', 'Almoço', 'Revisão'],
  [Id.TiposCondutores, 'sem', 'Nu', 'Sem capa'],
])('in list %i "%s" finds "%s", not "%s"', async (id, texto, achado, outro) => {
  abrirTela(<ListaReferencia id={id} />);
  // Without this wait the later check for absence would pass on a screen that is still empty.
  await screen.findByText(outro);
  fireEvent.click(screen.getByLabelText('Pesquisar'));
  fireEvent.change(screen.getByPlaceholderText('Pesquisar'), { target: { value: texto } });
  await waitFor(() => expect(screen.queryByText(outro)).toBeNull());
  screen.getByText(achado);
});

test('a refresh shows the whole list again', async () => {
  jest.spyOn(getAplicControleSincronismo(), 'sincronizar').mockResolvedValueOnce();
  abrirTela(<ControleListas />);
  await screen.findByText('Equipes');
  await apertar('Pesquisar');
  fireEvent.change(screen.getByPlaceholderText('Pesquisar'), { target: { value: 'mat' } });
  await waitFor(() => expect(screen.queryByText('Equipes')).toBeNull());
  await apertar('Sincronizar');
  await screen.findByText('Equipes');
  // The field is still open, or the query would throw, but its text is gone.
  expect(screen.getByPlaceholderText<HTMLInputElement>('Pesquisar').value).toBe('');
});

test('a list read in pages fills by itself, and then no refresh moves the rows that the crew looks at', async () => {
  const veiculoChega = async (id: number) => {
    await consultar(
      `INSERT INTO VEICULOS (ID, NOME, SITUACAO, DISPONIVEL_ZELTO) VALUES (${id}, 'Carro', 1, 1)`,
    );
    // The row must be in the table before this save, which is what the open screen may react to.
    // The 200 ms inside `act` let that reaction finish.
    await getAplicControleSincronismo().salvar({ id });
    await act(() => new Promise(resolve => setTimeout(resolve, 200)));
  };
  abrirTela(<ListaReferencia id={Id.Veiculos} />);
  await screen.findByText('Ainda não há nada por aqui.');
  await veiculoChega(7);
  await screen.findByText('7');
  await veiculoChega(5);
  expect(screen.queryByText('5')).toBeNull();
  await apertar('Pesquisar');
  // A new search reads again, so vehicle 5 appears now.
  fireEvent.change(screen.getByPlaceholderText('Pesquisar'), { target: { value: 'carro' } });
  await screen.findByText('5');
});

test('a list that cannot be read says why and stops waiting', async () => {
  abrirTela(<ListaReferencia id={Id.MotivoEncerramentoFormacaoEquipes} />);
  await screen.findByText('Não há formação de equipe registrada.');
  expect(screen.queryByLabelText('Carregando')).toBeNull();
});
