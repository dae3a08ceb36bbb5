/*
 * Runs the home panels against a test database that is refilled before each test with orders 1 and
 * 2. Tests steer the network and the position by setting fields of rede and gps, replace single
 * service calls with spies, and read the outcome from the screen, the store or the navigate mock.
 * The spies are restored after each test, but that does not reset rede, gps or the store, so
 * values set there can outlive a test.
 */
import { act, cleanup, fireEvent, screen, waitFor } from '@testing-library/react';
import type { ReactElement } from 'react';

import { usarAvisos } from '@/base/avisos';
import { Dialogo } from '@/componentes/Dialogo';
import { MapaParado } from '@/componentes/mapa/MapaParado';
import { EnumEtapaEncaminhamento as Etapa, EnumSituacaoEnvio } from '@/enums';
import { getEstado } from '@/estado/estado';
import { carregarGeolocalizacao, concluirSincronizacao } from '@/estado/fatias';
import { gps } from '@/platform/localizacao.node';
import { rede } from '@/platform/rede.node';
import * as toast from '@/platform/toastSistema';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar } from '@/testes/tela';

import { ServicoExecutado } from './ServicoExecutado';
import { SolicitacoesMapa } from './SolicitacoesMapa';
import { Totalizadores } from './Totalizadores';

// Jest lifts this call above the imports, so the map screen gets the mock. It draws nothing but
// records its props, which centroDoMapa reads.
jest.mock('@/componentes/mapa/MapaParado', () => ({ MapaParado: jest.fn(() => null) }));
/**
 * Latitude of the region in the latest render of the map, or undefined when there was no render or
 * no region.
 */
const centroDoMapa = () => jest.mocked(MapaParado).mock.lastCall?.[0].regiao?.latitude;

/**
 * Spies are set on this object, so they reach the panels only as long as getAplicEncaminhamentos
 * hands those the same instance.
 */
const encaminhamentos = getAplicEncaminhamentos();
const navigate = jest.fn();
const navegacao = { navigate };

const abrir = (painel: ReactElement) => abrirTela(painel, navegacao);

/**
 * Changes the stage through the repository, inside act so that React applies the resulting
 * updates. Await it, or the next step may run before the write.
 */
const passarPara = (id: number, etapa: Etapa) => act(() => getRepEncaminhamentos().atualizar(id, { etapa }));

beforeAll(abrirBanco);
beforeEach(async () => {
  // Emptying comes first because the same IDs, 1 and 2, are inserted again for each test.
  await esvaziarBanco();
  for (const id of [1, 2]) {
    await consultar(
      `INSERT INTO SOLICITACOES (ID, IDPROCESSO_VISUAL, IDREGIAO) VALUES (${id}, '26/${id}', 0)`,
    );
    await consultar(`INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO, SITUACAO) VALUES (${id}, ${id}, 1)`);
  }
});
afterEach(() => jest.restoreAllMocks());

test('the panel shows the order in execution and opens it afresh', async () => {
  await passarPara(1, Etapa.Execucao);
  abrir(<ServicoExecutado />);
  await screen.findByText('26/1');
  await passarPara(1, Etapa.Concluida);
  // Order 1 has left execution before order 2 enters it. The panel stays mounted throughout, so
  // 26/2 can only appear if it reads again after the writes.
  await passarPara(2, Etapa.Execucao);

  fireEvent.click(await screen.findByText('26/2'));
  expect(navigate).toHaveBeenCalledWith('DetalhesSolicitacaoStack', {
    screen: 'IniciarSolicitacao',
    codigoEncaminhamento: 2,
  });
});

test('a synchronisation says what went wrong, that it is done only when it is, and what was refused before', async () => {
  usarAvisos(jest.fn(), Dialogo.abrir);
  const notice = jest.spyOn(toast, 'mostrarToast');
  // By default the fetch succeeds without bringing anything; the Once variants below replace it
  // for a single run each.
  const receive = jest.spyOn(encaminhamentos, 'sincronizarEncaminhamentos').mockResolvedValue();
  abrir(<Totalizadores />);
  rede.ligada = false;
  await apertar(/sincronizar/i);
  await screen.findByText(/^Não foi possível conectar-se ao servidor/);
  await apertar('Ok');
  rede.ligada = true;
  // The connection is there when the run starts and drops while the fetch is under way. The fetch
  // itself resolves, and the run must still end with the connection message.
  receive.mockImplementationOnce(async () => {
    rede.ligada = false;
  });
  await apertar(/sincronizar/i);
  await screen.findByText(/^Não foi possível conectar-se ao servidor/);
  await apertar('Ok');
  rede.ligada = true;
  receive.mockRejectedValueOnce(new Error('Erro interno do servidor.'));
  await apertar(/sincronizar/i);
  await screen.findByText('Erro interno do servidor.');
  await apertar('Ok');
  // Three runs have failed by now: offline from the start, offline midway, and an error from the
  // server. None may have announced success.
  expect(notice).not.toHaveBeenCalled();
  const refusal = {
    situacao: EnumSituacaoEnvio.Erro,
    erro: 'Processo inválido',
    dataUltimaTentativa: new Date(),
  };
  // A refusal stored before the run. The run itself succeeds, so both the refusal of process 4711
  // and the closing toast are expected.
  await getAplicComunicacaoApi().salvar({ processo: 4711, identificacao: 1, operacao: 1, ...refusal });
  await apertar(/sincronizar/i);
  await screen.findByText(/^Processo 4711: Processo inválido/);
  expect(notice).toHaveBeenCalledWith('Sincronismo finalizado');
});

test('the wheel turns until the last report of a synchronisation is sent, whatever ends meanwhile', async () => {
  // Reads the store anew on each call, so waitFor can poll it.
  const turns = () => getEstado().getState().sincronismo.isSync;
  getEstado().dispatch(concluirSincronizacao(true));
  jest.spyOn(encaminhamentos, 'sincronizarEncaminhamentos').mockResolvedValue();
  let reportLeaves = () => {};
  // The executor runs at once, so reportLeaves already holds the resolve function here. Sending
  // stays under way until the test calls it.
  const report = new Promise<void>(resolve => (reportLeaves = resolve));
  jest.spyOn(getAplicComunicacaoApi(), 'iniciarSincronismo').mockReturnValue(report);
  abrir(<Totalizadores />);
  await apertar(/sincronizar/i);
  // Other work on the orders that ends while the report is still pending must not clear the flag.
  await encaminhamentos.salvarEncaminhamentosPendentes();
  expect(turns()).toBe(true);
  reportLeaves();
  await waitFor(() => expect(turns()).toBe(false));
});

test('a panel whose first reading fails says so, and follows the next change', async () => {
  // Only the first count fails; later ones run the real query.
  jest.spyOn(encaminhamentos, 'recuperarQuantidadePendentes').mockRejectedValueOnce(new Error('ocupado'));
  abrir(<Totalizadores />);
  await screen.findByText('ocupado');
  // No card may show 1 before the write, so the 1 found afterwards must come from a new reading.
  expect(screen.queryByText('1')).toBeNull();
  await passarPara(1, Etapa.Execucao);
  await screen.findByText('1');
});

test('the map stays at the fresh fix; without one it shows where the crew was last', async () => {
  jest.useFakeTimers();
  // Moves the fake clock five seconds on and lets pending promises run, inside act so that the map
  // has rendered before its centre is checked.
  const esperar = () => act(() => jest.advanceTimersByTimeAsync(5000));
  // The stored position is what the first round must fall back on.
  getEstado().dispatch(carregarGeolocalizacao({ latitude: -28, longitude: -49 }));
  abrir(<SolicitacoesMapa />);
  await esperar();
  expect(centroDoMapa()).toBe(-28);
  // Unmounts the first map, so that the second one starts over with the fix set below.
  cleanup();

  gps.posicao = { latitude: -29, longitude: -49 };
  abrir(<SolicitacoesMapa />);
  await esperar();
  expect(centroDoMapa()).toBe(-29);
  // The fresh fix must also replace the stored position, not just move the map.
  expect(getEstado().getState().usuario.localizacao).toEqual(gps.posicao);
  jest.useRealTimers();
});
