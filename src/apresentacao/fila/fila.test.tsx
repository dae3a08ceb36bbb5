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

const orders = getAplicEncaminhamentos();
const { ASC, DESC } = EnumOrderBy;
const navigate = jest.fn();
const goBack = jest.fn();
const home = { navigate, goBack };

const open = (screenOrPanel: ReactElement) => abrirTela(screenOrPanel, home);

/** One degree of latitude, some 111 km, for each unit of `away`. */
async function add(id: number, away: number) {
  await consultar(`INSERT INTO SOLICITACOES (ID, IDPROCESSO_VISUAL, IDREGIAO) VALUES (${id}, '26/${id}', 0)`);
  const codes = `IDREGIAO_TRANSFORMADOR, IDREGIAO_SECCIONADOR, IDTRANSFORMADOR, IDSECCIONADOR,
    IDTIPO_SECCIONADOR, IDALIMENTADOR, IDBARRAMENTO, IDSUBESTACAO, FASE_QUEDA, TENSAO_NOMINAL_PDF`;
  await consultar(`INSERT INTO SOLICITACOES_EQUIPAMENTOS (ID, LATITUDE, LONGITUDE, ${codes})
    VALUES (${id}, ${-28 - away}, -49, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0)`);
  await consultar(`INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO, SITUACAO) VALUES (${id}, ${id}, 1)`);
}

const cards = () => screen.queryAllByRole('button', { name: /Processo: / }).map(card => card.textContent);

beforeAll(async () => {
  await abrirBanco();
  await armazenamento.init();
});
beforeEach(async () => {
  await esvaziarBanco();
  gps.posicao = { latitude: -28, longitude: -49 };
  rede.ligada = true;
  SolicitacoesHelper.setSolicitacoesFiltro({});
  await SolicitacoesHelper.setSolicitacoesOrdenadores({ id: ASC });
});
afterEach(() => jest.restoreAllMocks());

test('orders that arrive while the queue is being read show, also after a reading that failed', async () => {
  await add(1, 1);
  const read = orders.recuperarEncaminhamentosPendentesHome.bind(orders);
  jest
    .spyOn(orders, 'recuperarEncaminhamentosPendentesHome')
    .mockRejectedValueOnce(new Error('ocupado'))
    .mockImplementationOnce(async (...choices) => {
      const before = await read(...choices);
      await add(2, 2);
      return before;
    });
  open(<ServicoPendentes />);
  await screen.findByText('ocupado');

  await act(() => getRepEncaminhamentos().atualizar(1, { auxilio: true }));
  await screen.findByText('26/2');
  expect(cards()).toHaveLength(2);
});

test('each order shows its own distance, and the queue follows it', async () => {
  await add(1, 3);
  await add(2, 1);
  await add(3, 2);
  await SolicitacoesHelper.setSolicitacoesOrdenadores({ distancia: ASC });
  open(<ServicoPendentes />);
  await screen.findByText('26/1');

  await apertar('Mostrar distâncias');
  const queue = [/110\.\d\d km.*26\/2/, /221\.\d\d km.*26\/3/, /332\.\d\d km.*26\/1/];
  await waitFor(() => expect(cards()).toEqual(queue.map(card => expect.stringMatching(card))));
});

test('a press on an order silences the call and opens it, whoever is logged in', async () => {
  await add(1, 1);
  open(<ServicoPendentes />);
  fireEvent.click(await screen.findByText('26/1'));
  expect(navigate).toHaveBeenCalledWith('DetalhesSolicitacaoStack', {
    screen: 'DetalhesSolicitacao',
    codigoEncaminhamento: 1,
  });
  await waitFor(() => expect(avisos.alertas).toContain('cancelado'));
});

test('"Aplicar" stores what the crew has changed, and leaves an ordering that has not arrived yet', async () => {
  const stored = { bairro: DESC, dataLimite: ASC };
  await SolicitacoesHelper.setSolicitacoesOrdenadores(stored);
  SolicitacoesHelper.setSolicitacoesFiltro({ processo: 509, servicos: [{ id: 20, nome: 'Ligação' }] });
  jest.spyOn(SolicitacoesHelper, 'getSolicitacoesOrdenadores').mockReturnValueOnce(new Promise(() => {}));

  open(<ConfiguracoesDashboard />);
  expect(screen.getByLabelText<HTMLInputElement>('Processo').value).toBe('5');
  const year = screen.getByLabelText<HTMLInputElement>('Ano');
  expect(year.value).toBe('09');
  fireEvent.change(year, { target: { value: '7' } });
  await apertar('Remover Ligação');
  await apertar('Aplicar');

  expect(goBack).toHaveBeenCalled();
  expect(SolicitacoesHelper.getSolicitacoesFiltro()).toEqual({ processo: 507, servicos: [] });
  expect(await SolicitacoesHelper.getSolicitacoesOrdenadores()).toEqual(stored);
});

test('a removed filter hides nothing any more, without "Aplicar"', async () => {
  SolicitacoesHelper.setSolicitacoesFiltro({ processo: 509 });
  open(<ConfiguracoesDashboard />);
  await apertar('Remover filtro');
  await apertar('Sim');
  await waitFor(() => expect(SolicitacoesHelper.getSolicitacoesFiltro()).toEqual({}));
});
