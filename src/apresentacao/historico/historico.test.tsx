/*
 * Tests both history lists against a test database, from the stored rows to the cards on the
 * screen. Each test fills in its own orders with acrescentar, opens a screen and reads the cards
 * back through cartoes. The database and the navigate mock are shared, so both are emptied before
 * every test.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';

import { EnumEtapaEncaminhamento as Etapa, EnumSituacaoEncaminhamento as Situacao } from '@/enums';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar } from '@/testes/tela';

import { HistoricoSolicitacoes } from './HistoricoSolicitacoes';
import { TotalizadorConcluidos } from './TotalizadorConcluidos';

const navigate = jest.fn();
const navegacao = { navigate };

/** A concluded order, the later the higher its number. */
async function acrescentar(id: number, solicitacao = id) {
  // OR IGNORE lets several orders share a request: the second call with the same solicitacao keeps
  // the row and adds just an order.
  await consultar(`INSERT OR IGNORE INTO SOLICITACOES (ID, IDPROCESSO, IDREGIAO, ENDERECO, DESCRICAO)
    VALUES (${solicitacao}, ${solicitacao}26, 0, ' Rua ${solicitacao} ', 'Poste ${solicitacao}')`);
  // The id sets the seconds: order 1 gets 11 and order 25 gets 35. Adding 10 keeps two digits, and
  // ids must stay below 50 to give a valid time.
  await consultar(`INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO, SITUACAO, ETAPA, DATA_ULTIMA_MODIFICACAO)
    VALUES (${id}, ${solicitacao}, ${Situacao.Concluida}, ${Etapa.Concluida}, '2026-03-02 12:00:${id + 10}.000')`);
}
const cartoes = () => screen.queryAllByText(/Poste \d/).map(descricao => descricao.textContent);

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  navigate.mockClear();
});

test('the history shows every request once, also behind many orders for the same one', async () => {
  await acrescentar(1);
  await acrescentar(2);
  // Request 3 gets 23 orders, more than two pages of 10. Requests 2 and 1 are older than all of
  // these and must still appear, and the title counts 3 requests, not 25 orders.
  for (let id = 3; id <= 25; id++) await acrescentar(id, 3);
  abrirTela(<HistoricoSolicitacoes />, navegacao);
  await screen.findByText('Histórico de solicitações (3)');
  await waitFor(() =>
    expect(cartoes()).toEqual([/Poste 3/, /Poste 2/, /Poste 1/].map(card => expect.stringMatching(card))),
  );
  fireEvent.click(screen.getByText(/Poste 3/));
  // Of the many orders for request 3, the card stands for the latest.
  expect(navigate).toHaveBeenCalledWith('DetalhesHistoricoSolicitacoes', { codigoEncaminhamento: 25 });
});

test('an older search never takes the place of a newer one', async () => {
  await acrescentar(1);
  await acrescentar(2);
  // Bound before the spy takes the method's place; read later, it would be the mock, which would
  // then call itself.
  const read = getAplicEncaminhamentos().recuperarHistoricoSolicitacoes.bind(getAplicEncaminhamentos());
  let answerFirst = () => {};
  // The promise runs its function at once, so answerFirst is the real release before anything can
  // call it.
  const held = new Promise<void>(resolve => {
    answerFirst = resolve;
  });
  const search = jest
    .spyOn(getAplicEncaminhamentos(), 'recuperarHistoricoSolicitacoes')
    .mockImplementation(async (text, ...page) => {
      const found = await read(text, ...page);
      // The rows are already read here. Just the answer for "Poste 1" is held back, so it comes in
      // after the one for "Poste 2".
      if (text === 'Poste 1') await held;
      return found;
    });
  abrirTela(<HistoricoSolicitacoes />, navegacao);
  await screen.findByText(/Poste 1/);
  await apertar(/pesquisar|search/i);
  const pesquisar = (value: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value } });
  pesquisar('Poste 1');
  // Makes sure that the first search is under way before the second is typed, else there would be
  // no late answer to test.
  await waitFor(() => expect(search).toHaveBeenLastCalledWith('Poste 1', 10, undefined));
  pesquisar('Poste 2');
  await waitFor(() => expect(cartoes()).toEqual([expect.stringMatching(/Poste 2/)]));
  // Lets the old answer in and waits for what it sets off, so the last check sees its effect, if
  // it has one.
  await act(async () => answerFirst());
  expect(cartoes()).toEqual([expect.stringMatching(/Poste 2/)]);
});

test('the list behind the counter names what the request has, and opens the order', async () => {
  await acrescentar(7);
  abrirTela(<TotalizadorConcluidos />, navegacao);
  // The stored street has spaces around it and the request has no district: the card drops the
  // spaces and leaves nothing after the comma.
  await screen.findByText(/^Endereço: Rua 7,$/);
  await screen.findByText(/^Serviço: .*\*\*\*$/);
  fireEvent.click(screen.getByText(/Poste 7/));
  expect(navigate).toHaveBeenCalledWith('DetalhesHistoricoSolicitacoes', { codigoEncaminhamento: 7 });
});
