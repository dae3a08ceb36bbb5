import { cleanup, fireEvent, screen, waitFor } from '@testing-library/react';

import { getDatabaseMapa } from '@/map/databaseMapa';
import { getAplicMapa } from '@/map/mapa';
import { formarEquipe } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';
import { abrirTela, apertar, digitar, escolher } from '@/testes/tela';
import { ligacao } from '@dev/dados/cidades';
import { codigoUc, nomeConsumidor } from '@dev/dados/consumidores';

import { NovaSolicitacaoComponente } from './NovaSolicitacaoComponente';

const UNIT = 7;
const goBack = jest.fn();

const open = () => {
  cleanup();
  abrirTela(<NovaSolicitacaoComponente />, { goBack });
};
const field = async (label: string) => (await screen.findByLabelText<HTMLInputElement>(label)).value;
const see = (label: string, value: string | RegExp) =>
  waitFor(async () => expect(await field(label)).toMatch(value));

const sent = async () => {
  const rows = await consultar<{ DADOS: string }>('SELECT * FROM LOG_COMUNICACAO_ENVIO_API');
  return rows.map(({ DADOS }) => JSON.parse(DADOS));
};
const kept = () => consultar('SELECT * FROM NOVA_SOLICITACOES');

/** Searches the open list of a picker, and takes what it finds. */
async function pick(label: string, code: number) {
  await apertar(`Pesquisar ${label}`);
  await apertar('Pesquisar');
  fireEvent.change(await screen.findByPlaceholderText('Pesquisar'), { target: { value: String(code) } });
  await apertar(new RegExp(String(code)));
}

beforeAll(async () => {
  await abrirBanco();
  const server = await abrirServidor();
  await abrirSessao(server, 7);
  await getAplicMapa().sincronizar(() => undefined);
  await server.parar();
});
afterAll(() => getDatabaseMapa().fechar());
beforeEach(async () => {
  await esvaziarBanco();
  await formarEquipe();
  await consultar(`INSERT INTO SERVICOS_SOLICITADOS (ID, NOME, ATIVO, DISPONIVEL_ZT, DISPONIVEL_GESTAO_ZT, INTERRUPCAO)
    VALUES (20, 'Poda', 1, 1, 1, 0), (21, 'Falta de energia', 1, 1, 1, 1)`);
  goBack.mockClear();
});

test('a consumer unit brings its place on the network, and what the crew typed over it stays', async () => {
  const { idTransformador, idSeccionador, idAlimentador, idSubestacao } = ligacao(UNIT);
  open();
  await apertar('NOVA SOLICITAÇÃO');
  expect(await screen.findAllByText(/^Campo obrigatório/)).toHaveLength(6);

  await pick('UC', codigoUc(UNIT));
  await see('Requerente', nomeConsumidor(UNIT));
  await apertar('Selecione o equipamento', 'combobox');
  await apertar('Transformador', 'menuitem');
  await see('Transformador', new RegExp(`- ${idTransformador} -`));
  await digitar('Requerente', 'Vizinha');
  await digitar('Endereço', 'Fundos');
  await digitar('Descrição', 'Galho na rede');
  await escolher('Serviço solicitado', /Poda/, 'button');
  await see('Serviço solicitado', 'Poda');
  expect([await field('Requerente'), await field('Endereço')]).toEqual(['Vizinha', 'Fundos']);

  await apertar('NOVA SOLICITAÇÃO');
  await apertar('Sim');
  await screen.findByText(/encaminhamento automático para você/);
  expect(goBack).not.toHaveBeenCalled();
  await apertar('Ok');
  await waitFor(() => expect(goBack).toHaveBeenCalled());
  expect(await sent()).toEqual([
    expect.objectContaining({
      codigoUc: codigoUc(UNIT),
      requerente: 'Vizinha',
      endereco: 'Fundos',
      codigoEquipe: 1,
      tipoEquipto: 'tr',
      codigoItransfor: idTransformador,
      codigoSeccionador: idSeccionador,
      codigoAlimentador: idAlimentador,
      codigoSubestacao: String(idSubestacao),
      quedaEnergia: 'N',
      autoEncaminhar: 'S',
    }),
  ]);
  expect(await kept()).toHaveLength(1);
});

test('an element of the network brings its address; an outage goes to the control centre', async () => {
  const { idAlimentador } = ligacao(UNIT);
  open();
  await apertar('Selecione o equipamento', 'combobox');
  await apertar('Alimentador', 'menuitem');
  await pick('Alimentador', idAlimentador);
  await waitFor(async () => expect(await field('Endereço')).not.toBe(''));
  await digitar('Requerente', 'Equipe');
  await digitar('Descrição', 'Cabo no chão');
  await escolher('Serviço solicitado', /Falta de energia/, 'button');
  await apertar('NOVA SOLICITAÇÃO');
  await screen.findByText(/caracterizada como Queda de energia/);
  await apertar('Ok');
  // While the screen goes, its button can still be pressed.
  await apertar('NOVA SOLICITAÇÃO');
  const [request, ...others] = await sent();
  expect(others).toEqual([]);
  expect(request).toMatchObject({ codigoUc: 0, codigoAlimentador: idAlimentador, quedaEnergia: 'S' });
  expect(Object.keys(request)).not.toContain('codigoSubestacao');
  expect(request.guid).toMatch(/^[0-9a-zA-VXZ]{32}$/);
  expect(await kept()).toEqual([]);
});

test('what cannot be kept is not reported either, and the form can be sent again', async () => {
  await consultar(`CREATE TRIGGER FALHA BEFORE INSERT ON NOVA_SOLICITACOES
    BEGIN SELECT RAISE(ABORT, 'disco cheio'); END`);
  open();
  await pick('UC', codigoUc(UNIT));
  await see('Requerente', nomeConsumidor(UNIT));
  await digitar('Descrição', 'Galho na rede');
  await escolher('Serviço solicitado', /Poda/, 'button');
  await apertar('NOVA SOLICITAÇÃO');
  await apertar('Sim');
  await screen.findByText(/Falha no banco de dados/);
  await apertar('Ok');
  await consultar('DROP TRIGGER FALHA');
  expect(await sent()).toEqual([]);

  await apertar('NOVA SOLICITAÇÃO');
  await apertar('Não');
  await waitFor(() => expect(goBack).toHaveBeenCalled());
  expect(await sent()).toEqual([expect.objectContaining({ tipoEquipto: 'co', autoEncaminhar: 'N' })]);
});
