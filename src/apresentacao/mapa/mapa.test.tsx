import { fireEvent, screen, waitFor } from '@testing-library/react';

import { ModalOptions } from '@/componentes/ModalOptions';
import { EnumSolicitacoesOrigem } from '@/enums';
import { getEstado } from '@/estado/estado';
import { carregarGeolocalizacao } from '@/estado/fatias';
import { getDatabaseMapa } from '@/map/databaseMapa';
import { getAplicMapa } from '@/map/mapa';
import { formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';
import { abrirTela, apertar } from '@/testes/tela';
import { ligacao } from '@dev/dados/cidades';

import { MapaTransformadora } from './ListaDeElementos';
import { Mapa } from './Mapa';
import { MapaConfiguracao } from './MapaConfiguracao';
import { MapaProvider } from './MapaContext';

const navegacao = { getState: () => ({ routeNames: [] }), goBack: jest.fn(), navigate: jest.fn() };

let id: number;
beforeAll(async () => {
  await abrirBanco();
  await formarEquipe();
  ({ id } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros }));
  const servidor = await abrirServidor();
  await abrirSessao(servidor, 7);
  await getAplicMapa().sincronizar(() => undefined);
  await servidor.parar();
  await consultar(`INSERT INTO REGIAO (ID, NOME) VALUES (1, 'Serra Clara')`);
  await consultar(`INSERT INTO BAIRROS (ID, IDREGIAO, NOME) VALUES (1, 1, 'Centro')`);
  const { latitude, longitude } = ligacao(8).lugar;
  getEstado().dispatch(carregarGeolocalizacao({ latitude, longitude }));
});
afterAll(() => getDatabaseMapa().fechar());

test('the map shows what stands around the crew, and tells of it when it is pressed', async () => {
  abrirTela(
    <MapaProvider>
      <Mapa />
    </MapaProvider>,
    navegacao,
  );
  // A consumer unit: its pole stands far enough away.
  await apertar('6/100056');
  await screen.findByText('Consumidor - 100056');
  screen.getByText('Municipio: 1 - Serra Clara');
});

test('an order is opened from its marker', async () => {
  abrirTela(
    <MapaProvider>
      <Mapa />
    </MapaProvider>,
    { ...navegacao, getState: () => ({ routeNames: ['DetalhesSolicitacaoStack'] }) },
  );
  await apertar(`ordem/${id}`);
  await apertar(/Galhos encostando/);
  expect(navegacao.navigate).toHaveBeenLastCalledWith('DetalhesSolicitacaoStack', {
    screen: 'DetalhesSolicitacao',
    codigoEncaminhamento: id,
  });
});

test('an element is found by its plate and shown on the map', async () => {
  abrirTela(
    <MapaProvider>
      <ModalOptions ref={ModalOptions.getInstance()} />
      <MapaTransformadora />
      <Mapa />
    </MapaProvider>,
    navegacao,
  );
  await apertar('Pesquisar');
  fireEvent.change(await screen.findByPlaceholderText('Pesquisar'), { target: { value: 'T4021' } });
  await waitFor(() => expect(screen.queryByText('1-T4000')).toBeNull());
  await apertar('Ver 1-T4021 no mapa');
  expect(navegacao.goBack).toHaveBeenCalled();
  await screen.findByText('destaque', {}, { timeout: 5000 });
  await apertar('destaque');
  await apertar(/^Transformador - /, 'menuitem');
  await screen.findByText('Placa: T4021');
});

test('a layer that is switched off is gone for good', async () => {
  abrirTela(
    <MapaProvider>
      <MapaConfiguracao />
    </MapaProvider>,
    navegacao,
  );
  fireEvent.click(await screen.findByRole('switch', { name: 'Consumidor' }));
  await apertar('SALVAR');
  await screen.findByText('Configurações do mapa salvas com sucesso!');
  expect(
    await getDatabaseMapa().consultar('SELECT exibir_consumidor AS c FROM parametros_mapa ORDER BY id'),
  ).toEqual([{ c: 'S' }, { c: 'N' }]);
});
