/*
 * Runs the map's screens against a local server and real test databases, and presses what they
 * draw. One setup serves all tests: it forms a crew, receives an order, signs in and synchronises
 * the map, so changes to the databases carry over from one test to the next. Markers are found by
 * the keys that the drawing gives them, such as `6/100056` or `ordem/9`, and lines by a text of
 * colour, width and points. Many tests hold back the device's position or the route service to fix
 * the order in which answers arrive.
 */
import { act, cleanup, fireEvent, renderHook, screen, waitFor } from '@testing-library/react';
import type { ReactElement } from 'react';

import { getClienteConexao } from '@/base/clienteConexao';
import { esperar } from '@/base/espera';
import { ModalOptions } from '@/componentes/ModalOptions';
import { paleta } from '@/componentes/tema';
import { EnumEtapaEncaminhamento, EnumSolicitacoesOrigem } from '@/enums';
import { getEstado } from '@/estado/estado';
import { carregarGeolocalizacao } from '@/estado/fatias';
import { getAplicParametrosGps } from '@/listas/parametrosGps';
import { getDatabaseMapa } from '@/map/databaseMapa';
import { getAplicMapa } from '@/map/mapa';
import { getAplicParametrosMapa, type ParametrosMapa } from '@/map/parametrosMapa';
import { getAplicServicosMapas } from '@/map/servicosMapas';
import { configuracao } from '@/platform/configuracao';
import { gps } from '@/platform/localizacao.node';
import type { Posicao } from '@/platform/posicao';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';
import { abrirTela, apertar } from '@/testes/tela';
import { ligacao } from '@dev/dados/cidades';
import type { Servidor } from '@dev/servidor';

import { useCamadas } from './camadas';
import { MapaConsumidor, MapaTransformadora } from './ListaDeElementos';
import { Mapa } from './Mapa';
import { MapaConfiguracao } from './MapaConfiguracao';
import { MapaProvider, useMapa } from './MapaContext';
import { MapaSolicitacao } from './MapaSolicitacao';

const navegacao = { goBack: jest.fn(), navigate: jest.fn() };
/**
 * The provider is part of each opening, so a test begins without the highlight or route of the one
 * before. Tests in which two maps must share one provider render it themselves.
 */
const abrirMapa = (tela = <Mapa route={{ params: undefined }} />) =>
  abrirTela(<MapaProvider>{tela}</MapaProvider>, navegacao);

const { azulMapa, silver } = paleta.colors.padroes;
/**
 * The place of this connection serves as the crew's position, and the unit `6/100056` is near
 * enough to be seen from it.
 */
const { latitude, longitude } = ligacao(8).lugar;
const CENTRO = { latitude, longitude };

let id: number;
let servidor: Servidor;
// The order of the steps counts: the session needs the running server, and the zoom is set after
// the synchronisation because an `UPDATE` changes only rows that are already there.
beforeAll(async () => {
  await abrirBanco();
  await formarEquipe();
  ({ id } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros }));
  servidor = await abrirServidor();
  await abrirSessao(servidor, 7);
  await getAplicMapa().sincronizar(() => undefined);
  // Close enough to press a unit and not its pole.
  await getDatabaseMapa().consultar('UPDATE parametros_mapa SET zoom_abertura_mapa = 19');
  configuracao.servicosMapas = servidor.url;
  jest.spyOn(getClienteConexao(), 'conectado').mockResolvedValue(true);
  // The sheet of a unit takes its names from these two rows: without them the first test would
  // find a bare `1` in place of `1 - Serra Clara`.
  await consultar(`INSERT INTO REGIAO (ID, NOME) VALUES (1, 'Serra Clara')`);
  await consultar(`INSERT INTO BAIRROS (ID, IDREGIAO, NOME) VALUES (1, 1, 'Centro')`);
  getEstado().dispatch(carregarGeolocalizacao(CENTRO));
});
// Clearing forgets the calls but keeps what a mock answers, so `conectado` goes on saying true.
// For the same reason a test that changes an answer has to restore it where later tests need the
// real one.
beforeEach(() => {
  jest.clearAllMocks();
  gps.posicao = undefined;
});
afterAll(async () => {
  await getDatabaseMapa().fechar();
  await servidor.parar();
});

test('the map shows what stands around the crew, and tells of it when it is pressed', async () => {
  abrirMapa();
  // A consumer unit: its pole stands far enough away.
  await apertar('6/100056');
  await screen.findByText('Consumidor - 100056');
  screen.getByText('Municipio: 1 - Serra Clara');
});

// The marker opens a panel that lists the order, and only the press there navigates. The details
// screen is addressed through its stack and gets the id of the order.
test('an order is opened from its marker', async () => {
  abrirMapa();
  await apertar(`ordem/${id}`);
  await apertar(/Galhos encostando/);
  expect(navegacao.navigate).toHaveBeenLastCalledWith('DetalhesSolicitacaoStack', {
    screen: 'DetalhesSolicitacao',
    codigoEncaminhamento: id,
  });
});

/**
 * The width tells routes from the network, which uses the same colours: a route is drawn with 4,
 * the network's lines with 1.
 */
const linhas = (cor: string) => screen.queryAllByText(new RegExp(`^${cor} 4 `)).map(e => e.textContent);

test('a route leads from the crew to the order, whose marker alone stays until it is closed', async () => {
  const [ordem] = await getAplicEncaminhamentos().carregarDadosMapa();
  // Both ids have to differ. The marker's key comes from `id`, but while a route is drawn the
  // markers are filtered by the request; with the same `idztsolicitacao` both would stay.
  const outra = { ...ordem, id: 9, idztsolicitacao: 9, latitude: latitude + 0.0005 };
  jest.spyOn(getAplicEncaminhamentos(), 'carregarDadosMapa').mockResolvedValue([ordem, outra]);
  abrirMapa();
  await screen.findByText('ordem/9');
  await apertar(`ordem/${id}`);
  await apertar('Rota');
  // The other way is drawn first and the best one follows after a pause, so each is waited for by
  // itself.
  await waitFor(() => expect(linhas(silver)).toHaveLength(1));
  await waitFor(() => expect(linhas(azulMapa)).toHaveLength(1));
  // Points are written with at most five decimals, and `Number` drops the zeros that `toFixed`
  // leaves at the end. The spaces on both sides make sure that a whole point matches, not a part
  // of a longer number.
  expect(linhas(azulMapa)[0]).toContain(` ${[latitude, longitude].map(grau => Number(grau.toFixed(5)))} `);
  screen.getByText(`ordem/${id}`);
  expect(screen.queryByText('ordem/9')).toBeNull();

  await apertar('Voltar', 'button', 1);
  await screen.findByText('ordem/9');
  expect([...linhas(silver), ...linhas(azulMapa)]).toEqual([]);
});

// First the panel is closed while the position is still being sought; then the same route is asked
// for again, with the crew in another place than the stored one.
test('a route begins where the crew is by now, and is dropped with the panel that asked for it', async () => {
  const naRua = { latitude: latitude - 0.001, longitude };
  let responder = (_: Posicao) => {};
  abrirMapa();
  await apertar(`ordem/${id}`);
  await screen.findByRole('button', { name: 'Rota' });
  const rotas = jest.spyOn(getAplicServicosMapas(), 'tracarRotaMapsDirections');
  // A promise in place of the position keeps the search open until `responder` is called.
  gps.posicao = new Promise<Posicao>(resolver => (responder = resolver)) as unknown as Posicao;
  await apertar('Rota');
  await apertar('Voltar', 'button', 1);
  // By now closing the panel has made the request void. `act` lets all that follows from the late
  // answer run, otherwise the next check would pass before a call could even happen.
  await act(async () => responder(naRua));
  expect(rotas).not.toHaveBeenCalled();

  gps.posicao = naRua;
  await apertar(`ordem/${id}`);
  await apertar('Rota');
  // The first argument is where the route begins: the device's new position, not the `CENTRO` that
  // the store was given.
  await waitFor(() => expect(rotas.mock.lastCall?.[0]).toEqual(naRua));
});

// Two requests cross here. The route to one transformer still waits for the position when another
// is searched for and shown; once the position comes the route is drawn too, and the highlight
// must still be the searched one.
test('an element is found by its plate and shown on the map, whatever was asked for before', async () => {
  let responder = (_: Posicao) => {};
  abrirTela(
    <MapaProvider>
      <ModalOptions ref={ModalOptions.getInstance()} />
      <MapaTransformadora />
      <Mapa route={{ params: undefined }} />
    </MapaProvider>,
    // The map lies below the list here, and stays.
    { ...navegacao, isFocused: () => true },
  );
  await screen.findByText('1/4001');
  gps.posicao = new Promise<Posicao>(resolver => (responder = resolver)) as unknown as Posicao;
  await apertar('Rota até 1-T4000');
  await apertar('Pesquisar');
  fireEvent.change(await screen.findByPlaceholderText('Pesquisar'), { target: { value: 'T4021' } });
  // The search has to narrow the list before the next press, so the test waits for the first
  // transformer to leave it.
  await waitFor(() => expect(screen.queryByText('1-T4000')).toBeNull());
  await apertar('Ver 1-T4021 no mapa');
  expect(navegacao.goBack).toHaveBeenCalled();
  await screen.findByText('destaque', {}, { timeout: 5000 });
  await act(async () => responder(CENTRO));
  await waitFor(() => expect(linhas(azulMapa)).toHaveLength(1), { timeout: 5000 });
  // The highlight has its own fixed key, which doesn't say what it stands for. The sheet's plate
  // proves that it is `T4021` and not the transformer of the earlier request.
  await apertar('destaque');
  await apertar(/^Transformador - /, 'menuitem');
  await screen.findByText('Placa: T4021');
});

// The new `key` makes React mount a second map under the same provider, which may still remember
// the place of the first. As the device no longer gives a position, nothing but the destination
// can tell the new map where to be.
test('a map opened for the way to a place waits there, not where it showed the crew before', async () => {
  const destino = { latitude: -27.1, longitude: -52.6 };
  const escolher = jest.fn();
  gps.posicao = CENTRO;
  const { rerender } = abrirMapa();
  await screen.findByText('6/100056');
  gps.posicao = undefined;
  rerender(
    <MapaProvider>
      <Mapa key="caminho" route={{ params: { calcularRota: destino, selecionarPontoEntrega: escolher } }} />
    </MapaProvider>,
  );
  await screen.findByText('Não foi possível localizar no mapa utilizando a rede atual.');
  // The place itself is pressed, and its coordinates must be those of the destination.
  await apertar('lugar');
  expect(escolher).toHaveBeenCalledWith(expect.objectContaining(destino));
});

test('a map over another one stays at its place, and the lower one then shows again what it did', async () => {
  const lugar = { latitude: -27.1, longitude: -52.6 };
  const escolher = jest.fn();
  const outraRua = ligacao(64);
  const { latitude: sul, longitude: oeste } = outraRua.lugar;
  // Stands for a finger that drags the map. South equals north and west equals east, so the middle
  // is exactly the chosen place.
  const Dedo = () => {
    const { anotarMeio } = useMapa();
    return <button onClick={() => anotarMeio({ sul, norte: sul, oeste, leste: oeste })}>arrastar</button>;
  };
  // The second map comes and goes in a slot of its own, so React keeps the lower map and the
  // button mounted. Only then can the lower one show again what it did.
  const mapas = (outro?: ReactElement) => (
    <MapaProvider>
      <Mapa route={{ params: undefined }} />
      {outro}
      <Dedo />
    </MapaProvider>
  );
  gps.posicao = CENTRO;
  const { rerender } = abrirTela(mapas(), navegacao);
  await apertar(`ordem/${id}`);
  await apertar('Rota');
  await waitFor(() => expect(linhas(azulMapa)).toHaveLength(1));
  // Dragged after the route is drawn: the lower map now has both a place and a route to get back.
  await apertar('arrastar');

  const leitura = jest.spyOn(getAplicParametrosMapa(), 'recuperarUltimaLinha');
  rerender(mapas(<Mapa route={{ params: { enderecoNoMapa: lugar, selecionarPontoEntrega: escolher } }} />));
  await waitFor(() => expect(screen.queryByText('6/100056')).toBeNull());
  expect(linhas(azulMapa)).toEqual([]);
  // The upper map reads its parameters when it opens. The test waits for that reading and a little
  // longer, so that a late jump to the crew's position would have happened before the place is
  // pressed.
  await act(async () => void (await leitura.mock.results[0].value));
  await act(() => esperar(100));
  await apertar('lugar', 'button', 1);
  expect(escolher).toHaveBeenCalledWith(expect.objectContaining(lugar));

  rerender(mapas());
  await screen.findByText(`0/${outraRua.idPoste}`);
  // The route comes back without being asked for again, hence no waiting.
  expect(linhas(azulMapa)).toHaveLength(1);
});

test('on the way home all maps close together, and a route that was not drawn yet is not asked for again', async () => {
  const mapas = (...abertos: ReactElement[]) => <MapaProvider>{abertos}</MapaProvider>;
  const deBaixo = <Mapa key="deBaixo" route={{ params: undefined }} />;
  const deCima = <Mapa key="deCima" route={{ params: { enderecoNoMapa: CENTRO } }} />;
  gps.posicao = CENTRO;
  // The first answer never comes, so the route stays pending. That is the state in which the lower
  // map would ask again when the upper one closes.
  const rotas = jest
    .spyOn(getAplicServicosMapas(), 'tracarRotaMapsDirections')
    .mockReturnValueOnce(new Promise(() => {}));
  const { rerender } = abrirTela(mapas(deBaixo), navegacao);
  await apertar(`ordem/${id}`);
  await apertar('Rota');
  await waitFor(() => expect(rotas).toHaveBeenCalledTimes(1));

  rerender(mapas(deBaixo, deCima));
  // Both maps go in one render. The upper one's closing must not bring back the route of a map
  // that closes with it.
  rerender(mapas());
  // A repeated request would reach the service only after several asynchronous steps; without this
  // pause the count would be checked too early.
  await act(() => esperar(100));
  expect(rotas).toHaveBeenCalledTimes(1);
});

// Three openings of the map: the crew far away without orders, then with one order near it and one
// in the network, and at last the crew inside the network without orders.
test('the map stays with the network and its orders while the crew is elsewhere, and shows it once it comes', async () => {
  const [ordem] = await getAplicEncaminhamentos().carregarDadosMapa();
  const ordens = jest.spyOn(getAplicEncaminhamentos(), 'carregarDadosMapa').mockResolvedValue([]);
  const { dispatch } = getEstado();
  dispatch(carregarGeolocalizacao({ latitude: 48.1, longitude: 11.5 }));
  gps.posicao = { latitude: 48.2, longitude: 11.6 };
  const { rerender } = abrirMapa();
  await screen.findByText('0/5000');
  // The network was there before the device answered. Once the new position has reached the store,
  // the same pole is looked for again: the map must not have followed the crew.
  await waitFor(() => expect(getEstado().getState().usuario.localizacao).toEqual(gps.posicao));
  screen.getByText('0/5000');

  // The first order lies where the crew was and the second in the network. The unit that is
  // awaited below proves that the map opens at the second.
  ordens.mockResolvedValue([
    { ...ordem, latitude: 48.1, longitude: 11.5 },
    { ...ordem, ...CENTRO, id: 9 },
  ]);
  rerender(
    <MapaProvider>
      <Mapa key="de novo" route={{ params: undefined }} />
    </MapaProvider>,
  );
  await screen.findByText('6/100056');
  cleanup();

  ordens.mockResolvedValue([]);
  gps.posicao = CENTRO;
  abrirMapa();
  await screen.findByText('6/100056');
  // Clearing between the tests wouldn't undo the empty list, and later tests would have no orders.
  ordens.mockRestore();
});

test('without the primary network the units keep their lines to the secondary one', async () => {
  const aplic = getAplicParametrosMapa();
  const gravados = (await aplic.recuperarUltimaLinha()) as ParametrosMapa;
  // All other settings stay as they are stored, so a missing line can only be due to this one.
  const leitura = jest
    .spyOn(aplic, 'recuperarUltimaLinha')
    .mockResolvedValue({ ...gravados, exibirRedePrimaria: false });
  abrirMapa();
  const ramal = new RegExp(`^${silver} 1 ${latitude},${longitude} `);
  await screen.findAllByText(ramal);
  // The primary network is drawn in blue with width 1. Its lines must be gone before the units'
  // lines are looked for again, otherwise the last check could still see the state before the
  // setting took effect.
  await waitFor(() => expect(screen.queryAllByText(new RegExp(`^${azulMapa} 1 `))).toEqual([]));
  screen.getAllByText(ramal);
  leitura.mockRestore();
});

// The same view is asked for at zoom 18 and at 17.9, so the limit for the units lies between the
// two. The box stays the same, which leaves the zoom as the only cause.
test('farther away the lines to the units go with them, and the network stays', async () => {
  const parametros = (await getAplicParametrosMapa().recuperarUltimaLinha()) as ParametrosMapa;
  const de = (zoom: number) => ({
    sul: latitude - 0.002,
    norte: latitude + 0.002,
    oeste: longitude - 0.002,
    leste: longitude + 0.002,
    zoom,
  });
  const { result, rerender } = renderHook(vista => useCamadas(vista, parametros), { initialProps: de(18) });
  await waitFor(() => expect(result.current.ramais).not.toEqual([]));
  rerender(de(17.9));
  await waitFor(() => expect(result.current.pontos.exibirConsumidor).toEqual([]));
  // Checked without waiting: the lines must go in the same step as the units, or they would lead
  // to nothing for a moment.
  expect(result.current.ramais).toEqual([]);
  expect(result.current.secundaria).not.toEqual([]);
});

test('a device without a position is asked twice, and then the crew is told', async () => {
  // One entry for each time that the position is read. The first opening uses up two empty ones
  // and gives up; the second meets the third, tries again and gets `CENTRO`.
  const posicoes = [undefined, undefined, undefined, CENTRO, CENTRO];
  Object.defineProperty(gps, 'posicao', { get: () => posicoes.shift() });
  const abrir = () =>
    abrirMapa(<Mapa route={{ params: { calcularRota: { latitude: -27.1, longitude: -52.6 } } }} />);
  const { unmount } = abrir();
  await screen.findByText('Não foi possível localizar no mapa utilizando a rede atual.');
  unmount();
  abrir();
  await waitFor(() => expect(linhas(azulMapa)).toHaveLength(1));
});

const NA_RUA = { latitude: latitude + 0.0003, longitude };

// Each row gives the parameter, a press that must not choose, what the crew sees then, the press
// that chooses, and the value handed over. A pole or unit is handed over as its id, a place as its
// coordinates.
test.each([
  // Below a transformer, which covers it.
  ['selecionarPoste', '6/100056', 'Selecione um poste', '1/4001', 5019],
  ['selecionarPontoEntregaUc', '0/5018', 'Selecione uma UC', '6/100056', 100056],
  ['selecionarPontoEntrega', '6/100056', 'Consumidor - 100056', 'lugar', NA_RUA],
])(
  'the crew points at what another screen asked for: %s',
  async (modo, outro, resposta, certo, escolhido) => {
    const escolher = jest.fn();
    // Handed over at once: the screen that asked knows of it before anybody can press a button there.
    const goBack = jest.fn(() => expect(escolher).toHaveBeenCalledTimes(1));
    abrirTela(
      <MapaProvider>
        <Mapa route={{ params: { [modo]: escolher, enderecoNoMapa: NA_RUA } }} />
      </MapaProvider>,
      { ...navegacao, goBack },
    );
    await apertar(outro);
    await screen.findByText(resposta);
    expect(goBack).not.toHaveBeenCalled();
    await apertar(certo);
    // The second press comes when the choice is already made, and must neither hand it over nor go
    // back once more.
    await apertar(certo);
    expect(goBack).toHaveBeenCalledTimes(1);
    expect(escolher.mock.calls).toEqual([[escolhido]]);
  },
);

// Coordinates of zero count as no position. Both actions must say so and leave the list open; the
// unit keeps its zeros for the tests that follow.
test('a unit without a position stays in the list, which says so', async () => {
  await getDatabaseMapa().consultar('UPDATE consumidor SET latitude = 0, longitude = 0 WHERE iduc = 100000');
  abrirMapa(<MapaConsumidor />);
  for (const acao of ['Ver 100000 no mapa', 'Rota até 100000']) {
    await apertar(acao);
    await screen.findByText('Não está disponivel a localização desta UC no momento.');
    await apertar('Ok');
  }
  expect(navegacao.goBack).not.toHaveBeenCalled();
});

test('a layer that is switched off is gone for good', async () => {
  abrirMapa(<MapaConfiguracao />);
  fireEvent.click(await screen.findByRole('switch', { name: 'Consumidor' }));
  await apertar('SALVAR');
  await screen.findByText('Configurações do mapa salvas com sucesso!');
  // Saving adds a row and leaves the older one untouched: `S` is the setting before, `N` the new
  // one.
  expect(
    await getDatabaseMapa().consultar('SELECT exibir_consumidor AS c FROM parametros_mapa ORDER BY id'),
  ).toEqual([{ c: 'S' }, { c: 'N' }]);
});

test('an order that waits shows on the map of the orders', async () => {
  await getAplicParametrosGps().salvar({ zonaDatum: 22 });
  // Without a `WHERE` this puts every order into the waiting stage, the one received in the setup
  // included.
  await consultar(`UPDATE ENCAMINHAMENTOS SET ETAPA = ${EnumEtapaEncaminhamento.Pendente}`);
  abrirTela(<MapaSolicitacao />, navegacao);
  await screen.findByRole('button', { name: /\/40001/ });
});
