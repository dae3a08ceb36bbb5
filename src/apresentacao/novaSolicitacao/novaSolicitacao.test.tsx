/*
 * Drives the new-request form through its visible labels and buttons, then checks the rows it
 * leaves in LOG_COMUNICACAO_ENVIO_API and NOVA_SOLICITACOES. The map is synchronised once from a
 * test server, which is stopped before the first test, so the tests work with what is already on
 * the device. Before each test the database and the drafts are emptied and a crew and two services
 * are put in. A test opens the screen, fills it in and sends it; opening it a second time within a
 * test shows what survives in the stored draft.
 */
import { cleanup, fireEvent, screen, waitFor } from '@testing-library/react';

import { apagarRascunhos, SEM_ORDEM } from '@/estado/rascunhos';
import { getDatabaseMapa } from '@/map/databaseMapa';
import { getAplicMapa } from '@/map/mapa';
import { armazenamento } from '@/platform/armazenamento';
import { formarEquipe } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';
import { abrirTela, apertar, digitar, escolher } from '@/testes/tela';
import { ligacao } from '@dev/dados/cidades';
import { codigoUc, nomeConsumidor } from '@dev/dados/consumidores';

import { NovaSolicitacaoComponente } from './NovaSolicitacaoComponente';

/**
 * Index into the development data. ligacao, codigoUc and nomeConsumidor all take it, so the
 * expected network place, code and name belong to the same consumer unit.
 */
const UC = 7;
const goBack = jest.fn();

/** As after the end of the app or the session. */
const abrir = () => {
  // Unmounts the screen that is open, if there is one. Stored data is not touched, so a second
  // call within a test shows what the form restores by itself.
  cleanup();
  abrirTela(<NovaSolicitacaoComponente />, { goBack });
};
/**
 * Waits for the field to appear, but not for its content. Where the content arrives later, use
 * verValor.
 */
const valorDe = async (rotulo: string) => (await screen.findByLabelText<HTMLInputElement>(rotulo)).value;
/**
 * Retries until the value fits. With a string toMatch looks for a part of the text, so an empty
 * string would fit any value; a test for an empty field needs /^$/.
 */
const verValor = (rotulo: string, valor: string | RegExp) =>
  waitFor(async () => expect(await valorDe(rotulo)).toMatch(valor));

/**
 * Gives the logged reports as objects. JSON.parse keeps the order of their keys, on which the
 * exact text comparison in the first test depends.
 */
const enviadas = async () => {
  const linhas = await consultar<{ DADOS: string }>('SELECT * FROM LOG_COMUNICACAO_ENVIO_API');
  return linhas.map(({ DADOS }) => JSON.parse(DADOS));
};
const guardadas = () => consultar('SELECT * FROM NOVA_SOLICITACOES');

/** Searches the open list of a picker, and takes what it finds. */
async function pesquisar(rotulo: string, codigo: number) {
  await apertar(`Pesquisar ${rotulo}`);
  await apertar('Pesquisar');
  fireEvent.change(await screen.findByPlaceholderText('Pesquisar'), { target: { value: String(codigo) } });
  // The pattern fits the code anywhere in a text, so the search must first have narrowed the list
  // to one entry with these digits.
  await apertar(new RegExp(String(codigo)));
}

beforeAll(async () => {
  await abrirBanco();
  const server = await abrirServidor();
  await abrirSessao(server, 7);
  // Needs the session and the running server. The map data stays in its own database, which
  // esvaziarBanco is not asked to refill, and the tests read the units and network elements from
  // there.
  await getAplicMapa().sincronizar(() => undefined);
  await server.parar();
});
afterAll(() => getDatabaseMapa().fechar());
beforeEach(async () => {
  await esvaziarBanco();
  // A draft left by one test would otherwise fill in the form of the next one.
  await apagarRascunhos(SEM_ORDEM);
  await formarEquipe();
  // The services differ in INTERRUPCAO: 20 has 0 and is reported with quedaEnergia 'N', 21 has 1
  // and is reported with 'S'.
  await consultar(`INSERT INTO SERVICOS_SOLICITADOS (ID, NOME, ATIVO, DISPONIVEL_ZT, DISPONIVEL_GESTAO_ZT, INTERRUPCAO)
    VALUES (20, 'Poda', 1, 1, 1, 0), (21, 'Falta de energia', 1, 1, 1, 1)`);
  // The tests wait for goBack or check that it was not called yet, so a call from the test before
  // must not count.
  goBack.mockClear();
});

test('a consumer unit brings its place on the network, and what the crew typed over it stays', async () => {
  const { idTransformador, idSeccionador, idAlimentador, idSubestacao } = ligacao(UC);
  // Else they have the same numbers, and one could be reported for the other.
  await getDatabaseMapa().consultar('UPDATE itransfor SET idregiao = 2');
  // Each number returns in a field of its own in the report: 2 as codigoRegiaoIt, 3 as
  // codigoRegiaoSc, 4 as codigoBarramento and 6 as codigoBairro.
  await getDatabaseMapa().consultar('UPDATE seccionador SET idregiao = 3');
  await getDatabaseMapa().consultar('UPDATE alimentador SET idbarramento = 4');
  await getDatabaseMapa().consultar('UPDATE consumidor SET idbairro = 6');
  abrir();
  await apertar('NOVA SOLICITAÇÃO');
  // Sending the untouched form marks six required fields and asks nothing else.
  expect(await screen.findAllByText(/^Campo obrigatório/)).toHaveLength(6);

  await pesquisar('UC', codigoUc(UC));
  // The unit's data must have arrived before the crew types, or the test would not show that typed
  // text replaces it.
  await verValor('Requerente', nomeConsumidor(UC));
  await apertar('Selecione o equipamento', 'combobox');
  await apertar('Transformador', 'menuitem');
  // The transformer was not searched for: it comes from the unit, and its number stands between
  // dashes in the text of the field.
  await verValor('Transformador', new RegExp(`- ${idTransformador} -`));
  await digitar('Requerente', 'Vizinha');
  await digitar('Endereço', 'Fundos');
  await digitar('Descrição', 'Galho na rede');
  await escolher('Serviço solicitado', /Poda/, 'button');
  await verValor('Serviço solicitado', 'Poda');
  // Read after the equipment and the service were chosen, as neither choice may bring back the
  // name and address of the unit.
  expect([await valorDe('Requerente'), await valorDe('Endereço')]).toEqual(['Vizinha', 'Fundos']);

  await apertar('NOVA SOLICITAÇÃO');
  await apertar('Sim');
  await screen.findByText(/encaminhamento automático para você/);
  // The notice comes first. The screen closes once it is confirmed, not as soon as the report is
  // stored.
  expect(goBack).not.toHaveBeenCalled();
  await apertar('Ok');
  await waitFor(() => expect(goBack).toHaveBeenCalled());
  const [request, ...others] = await enviadas();
  // Neither value can be known beforehand, so both are taken from the report and put into the
  // expected text. The date's format is checked separately.
  const { guid, dataSolicitacao } = request;
  expect(others).toEqual([]);
  expect(dataSolicitacao).toMatch(/^\d\d\/\d\d\/\d{4} \d\d:\d\d:\d\d$/);
  // Compares text, not objects, so the order of the keys and the difference between number and
  // string count too: codigoSubestacao is a string, while the other codes of the network are not
  // converted here.
  expect(JSON.stringify(request)).toBe(
    JSON.stringify({
      guid,
      codigoUnidadeMovel: 0,
      codigoUc: codigoUc(UC),
      requerente: 'Vizinha',
      descricao: 'Galho na rede',
      codigoRegiao: 8,
      codigoBairro: 6,
      endereco: 'Fundos',
      codigoServico: 20,
      dataSolicitacao,
      codigoEquipe: 1,
      quedaEnergia: 'N',
      tipoEquipto: 'tr',
      codigoRegiaoSc: 3,
      codigoSeccionador: idSeccionador,
      codigoTipoSeccionador: 'CF',
      codigoRegiaoIt: 2,
      codigoItransfor: idTransformador,
      codigoAlimentador: idAlimentador,
      codigoBarramento: 4,
      codigoSubestacao: String(idSubestacao),
      fases: 'ABC',
      tensaoNominalPdf: 220,
      autoEncaminhar: 'S',
    }),
  );
  // The request that the crew takes on itself leaves one row here. The outage in the next test
  // leaves none.
  expect(await guardadas()).toHaveLength(1);
});

test('an element of the network brings its address; an outage goes to the control centre', async () => {
  const { idAlimentador } = ligacao(UC);
  abrir();
  await apertar('Selecione o equipamento', 'combobox');
  await apertar('Alimentador', 'menuitem');
  await pesquisar('Alimentador', idAlimentador);
  // The address comes from the chosen element. The test does not fix its text, only that the field
  // gets filled.
  await waitFor(async () => expect(await valorDe('Endereço')).not.toBe(''));
  await digitar('Requerente', 'Equipe');
  await digitar('Descrição', 'Cabo no chão');
  await escolher('Serviço solicitado', /Falta de energia/, 'button');
  await apertar('NOVA SOLICITAÇÃO');
  await screen.findByText(/caracterizada como Queda de energia/);
  await apertar('OK');
  // While the screen goes, its button can still be pressed.
  await apertar('NOVA SOLICITAÇÃO');
  // The second press must not lead to a second report, which would show up in others.
  const [request, ...others] = await enviadas();
  expect(others).toEqual([]);
  // No consumer unit was chosen, and that is reported as 0, not left out.
  expect(request).toMatchObject({ codigoUc: 0, codigoAlimentador: idAlimentador, quedaEnergia: 'S' });
  // toMatchObject ignores additional keys, so the absence of this one needs its own check.
  expect(Object.keys(request)).not.toContain('codigoSubestacao');
  // Exactly 32 characters out of 60: the digits and the letters, without the capitals W and Y.
  expect(request.guid).toMatch(/^[0-9a-zA-VXZ]{32}$/);
  expect(await guardadas()).toEqual([]);
});

test('a substation has the voltage of the consumer unit, also where the crew has chosen it first', async () => {
  abrir();
  await apertar('Selecione o equipamento', 'combobox');
  await apertar('Subestação', 'menuitem');
  await pesquisar('Subestação', 13);
  // The unit comes after the substation here. It has to add its voltage, 220, without replacing
  // the substation 13 that was already chosen.
  await pesquisar('UC', codigoUc(UC));
  await verValor('Tensão fato gerador', '220');
  await verValor('Subestação', /13/);
});

test('what is typed outlives the session. If the app ends right after the report, it is not offered again', async () => {
  abrir();
  await pesquisar('UC', codigoUc(UC));
  await verValor('Requerente', nomeConsumidor(UC));
  await digitar('Descrição', 'Galho na rede');
  // Nothing was sent, so the description can only come back from the draft.
  abrir();
  await verValor('Descrição', 'Galho na rede');
  expect(await valorDe('Requerente')).toBe(nomeConsumidor(UC));
  await escolher('Serviço solicitado', /Poda/, 'button');
  // Taken before sending, because sending deletes the draft and the test needs it again below.
  const rascunho = await armazenamento.getItem('rascunho/0');
  await apertar('NOVA SOLICITAÇÃO');
  await apertar('Não');
  await waitFor(() => expect(goBack).toHaveBeenCalled());
  expect(await armazenamento.getItem('rascunho/0')).toBeNull();

  // Puts back the state of an app that ended after the report was stored but before its draft was
  // deleted. Opening the form must then give an empty one and remove the leftover draft.
  await armazenamento.setItem('rascunho/0', rascunho!);
  abrir();
  await verValor('Descrição', /^$/);
  expect(await armazenamento.getItem('rascunho/0')).toBeNull();
});

test('what cannot be kept is not reported either, and the form can be sent again', async () => {
  // Makes SQLite abort the insert of the request, as a full disk might. The report must then be
  // missing from the log as well, or the request would be sent without being kept.
  await consultar(`CREATE TRIGGER FALHA BEFORE INSERT ON NOVA_SOLICITACOES
    BEGIN SELECT RAISE(ABORT, 'disco cheio'); END`);
  abrir();
  await pesquisar('UC', codigoUc(UC));
  await verValor('Requerente', nomeConsumidor(UC));
  await digitar('Descrição', 'Galho na rede');
  await escolher('Serviço solicitado', /Poda/, 'button');
  await apertar('NOVA SOLICITAÇÃO');
  await apertar('Sim');
  await screen.findByText(/Falha no banco de dados/);
  await apertar('Ok');
  await consultar('DROP TRIGGER FALHA');
  expect(await enviadas()).toEqual([]);

  // Nothing is typed again: the form has kept its values after the failure, and the second attempt
  // must give exactly one report.
  await apertar('NOVA SOLICITAÇÃO');
  await apertar('Não');
  await waitFor(() => expect(goBack).toHaveBeenCalled());
  // No equipment was chosen, which gives 'co' where the first test has 'tr'. The answer 'Não'
  // gives autoEncaminhar 'N'.
  expect(await enviadas()).toEqual([expect.objectContaining({ tipoEquipto: 'co', autoEncaminhar: 'N' })]);
});
