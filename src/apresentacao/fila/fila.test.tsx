import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import type { ReactElement } from 'react';

import { EnumOrderBy } from '@/enums';
import { armazenamento } from '@/platform/armazenamento';
import { gps } from '@/platform/localizacao.node';
import { avisos } from '@/platform/notificacoes.node';
import { rede } from '@/platform/rede.node';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import { SolicitacoesHelper } from '@/services/preferenciasFila';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar } from '@/testes/tela';

import { ConfiguracoesDashboard } from './ConfiguracoesDashboard';
import { ServicoPendentes } from './ServicoPendentes';

/**
 * The spies below are set on this object and reach the component because it gets the same one from
 * getAplicEncaminhamentos.
 */
const encaminhamentos = getAplicEncaminhamentos();
const { ASC, DESC } = EnumOrderBy;
const navigate = jest.fn();
const goBack = jest.fn();
const navegacao = { navigate, goBack };

const abrir = (tela: ReactElement) => abrirTela(tela, navegacao);

/** One degree of latitude, some 111 km, for each unit of `distancia`. */
async function acrescentar(id: number, distancia: number) {
  await consultar(`INSERT INTO SOLICITACOES (ID, IDPROCESSO_VISUAL, IDREGIAO) VALUES (${id}, '26/${id}', 0)`);
  // These ten columns are matched by the ten zeros at the end of the VALUES list, so a change to
  // one needs a change to the other.
  const codigos = `IDREGIAO_TRANSFORMADOR, IDREGIAO_SECCIONADOR, IDTRANSFORMADOR, IDSECCIONADOR,
    IDTIPO_SECCIONADOR, IDALIMENTADOR, IDBARRAMENTO, IDSUBESTACAO, FASE_QUEDA, TENSAO_NOMINAL_PDF`;
  // The crew stands at latitude -28 and longitude -49. A distancia of 2 puts the order at -30 on
  // the same meridian, so latitude alone makes the distance.
  await consultar(`INSERT INTO SOLICITACOES_EQUIPAMENTOS (ID, LATITUDE, LONGITUDE, ${codigos})
    VALUES (${id}, ${-28 - distancia}, -49, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0)`);
  await consultar(`INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO, SITUACAO) VALUES (${id}, ${id}, 1)`);
}

/**
 * Gives the cards' texts in document order, which lets a test check the sorting too. Other buttons
 * have no 'Processo: ' in their names and drop out.
 */
const cartoes = () =>
  screen.queryAllByRole('button', { name: /Processo: / }).map(cartao => cartao.textContent);

beforeAll(async () => {
  await abrirBanco();
  await armazenamento.init();
});
// Ordering by id gives each test a known sequence unless it stores its own.
beforeEach(async () => {
  await esvaziarBanco();
  gps.posicao = { latitude: -28, longitude: -49 };
  rede.ligada = true;
  SolicitacoesHelper.setSolicitacoesFiltro({});
  await SolicitacoesHelper.setSolicitacoesOrdenadores({ id: ASC });
});
afterEach(() => jest.restoreAllMocks());

test('orders that arrive while the queue is being read show, also after a reading that failed', async () => {
  await acrescentar(1, 1);
  // Bound before the spy takes the method's place. Calling the method by name inside the mock
  // would run the mock again.
  const read = encaminhamentos.recuperarEncaminhamentosPendentesHome.bind(encaminhamentos);
  jest
    .spyOn(encaminhamentos, 'recuperarEncaminhamentosPendentesHome')
    .mockRejectedValueOnce(new Error('ocupado'))
    .mockImplementationOnce(async (...choices) => {
      // The result is taken before order 2 exists and returned after it has been inserted. The
      // card for 26/2 can therefore come only from a further reading, which runs the real method.
      const before = await read(...choices);
      await acrescentar(2, 2);
      return before;
    });
  abrir(<ServicoPendentes />);
  await screen.findByText('ocupado');

  // The first reading has failed, and this change to a record is what sets off the second.
  await act(() => getRepEncaminhamentos().atualizar(1, { auxilio: true }));
  await screen.findByText('26/2');
  expect(cartoes()).toHaveLength(2);
});

test('each order shows its own distance, and the queue follows it', async () => {
  await acrescentar(1, 3);
  await acrescentar(2, 1);
  await acrescentar(3, 2);
  await SolicitacoesHelper.setSolicitacoesOrdenadores({ distancia: ASC });
  abrir(<ServicoPendentes />);
  await screen.findByText('26/1');

  await apertar('Mostrar distâncias');
  // Orders 1, 2 and 3 lie 3, 1 and 2 degrees away, so ascending distance gives 2, 3, 1. At almost
  // 111 km a degree, that makes some 110, 221 and 332 km.
  const queue = [/110\.\d\d km.*26\/2/, /221\.\d\d km.*26\/3/, /332\.\d\d km.*26\/1/];
  await waitFor(() => expect(cartoes()).toEqual(queue.map(card => expect.stringMatching(card))));
});

test('a screen reader tells what the colours and icons of a card say, and how far the order is', async () => {
  await acrescentar(1, 1);
  // The flags are set before the screen opens, so its first reading already has them.
  await consultar('UPDATE SOLICITACOES SET EMERGENCIAL = 1, QUEDA_ENERGIA = 1');
  await consultar('UPDATE ENCAMINHAMENTOS SET AUXILIO = 1');
  abrir(<ServicoPendentes />);
  await screen.findByText('26/1');
  await apertar('Mostrar distâncias');
  // The ^ makes the marks come first, in the order of SINAIS, before the process and the distance.
  const nome = /^Emergencial, Interrupção de fornecimento, Auxílio a outra equipe, .*26\/1, Distância: 110/;
  await screen.findByRole('button', { name: nome });
});

test('a press on an order silences the call and opens it, whoever is logged in', async () => {
  await acrescentar(1, 1);
  abrir(<ServicoPendentes />);
  fireEvent.click(await screen.findByText('26/1'));
  expect(navigate).toHaveBeenCalledWith('DetalhesSolicitacaoStack', {
    screen: 'DetalhesSolicitacao',
    codigoEncaminhamento: 1,
  });
  await waitFor(() => expect(avisos.alertas).toContain('cancelado'));
});

test('"Aplicar" stores what the crew has changed, and leaves an ordering that has not arrived yet', async () => {
  // Differs from the ordering set before each test, so a lost or overwritten one would be noticed.
  const stored = { bairro: DESC, dataLimite: ASC };
  await SolicitacoesHelper.setSolicitacoesOrdenadores(stored);
  SolicitacoesHelper.setSolicitacoesFiltro({ processo: 509, servicos: [{ id: 20, nome: 'Ligação' }] });
  // A promise that never settles keeps the ordering from arriving at the panel. It replaces one
  // call only, so the check at the end reads the real store.
  jest.spyOn(SolicitacoesHelper, 'getSolicitacoesOrdenadores').mockReturnValueOnce(new Promise(() => {}));

  abrir(<ConfiguracoesDashboard />);
  expect(screen.getByLabelText<HTMLInputElement>('Processo').value).toBe('5');
  const year = screen.getByLabelText<HTMLInputElement>('Ano');
  expect(year.value).toBe('09');
  // The field gets no blur, so the padding has to come from aplicar: '5' and '7' are stored as
  // 507.
  fireEvent.change(year, { target: { value: '7' } });
  await apertar('Remover Ligação');
  await apertar('Aplicar');

  expect(goBack).toHaveBeenCalled();
  expect(SolicitacoesHelper.getSolicitacoesFiltro()).toEqual({ processo: 507, servicos: [] });
  expect(await SolicitacoesHelper.getSolicitacoesOrdenadores()).toEqual(stored);
});

test('a removed filter hides nothing any more, without "Aplicar"', async () => {
  SolicitacoesHelper.setSolicitacoesFiltro({ processo: 509 });
  abrir(<ConfiguracoesDashboard />);
  // The panel's action asks first, and 'Sim' confirms. The store must then hold exactly {},
  // although "Aplicar" was never pressed.
  await apertar('Remover filtro');
  await apertar('Sim');
  await waitFor(() => expect(SolicitacoesHelper.getSolicitacoesFiltro()).toEqual({}));
});
