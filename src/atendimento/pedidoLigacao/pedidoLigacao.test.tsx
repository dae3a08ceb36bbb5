/*
 * Takes a connection order through its whole step on the screen, against a test database, a test
 * server and the map data. The first test rejects the order, then carries it out, fills in the
 * three sections and compares the complete report; after that it goes back to the branch to change
 * it in several ways. The others open the first form alone, to see what happens when reading fails
 * or the request lacks the number of the unit. Map picks are played by calling the callback with
 * which the map was opened.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';

import { concluir } from '@/atendimento/acoesEtapas';
import { EnumEtapas, EnumSolicitacoesOrigem, EnumTipoEtapa } from '@/enums';
import { getEstado } from '@/estado/estado';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { getDatabaseMapa } from '@/map/databaseMapa';
import { getAplicConsumidor, getAplicPontoSc, getAplicRedeSecundaria } from '@/map/familias';
import { getAplicMapa } from '@/map/mapa';
import { distanciaGeodesica } from '@/platform/posicao';
import { abrirAssistente, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';
import { apertar, digitar, escolher } from '@/testes/tela';
import type { Servidor } from '@dev/servidor';

import {
  getAplicExecucaoPedidoLigacaoSolicitacao,
  getAplicPedidoLigacaoConclusaoSolicitacao,
} from './pedidoLigacao';

/**
 * Waits, because going on to a step first checks and saves the form and so takes some time.
 */
const esperarEtapa = (etapa: EnumEtapas) =>
  waitFor(() => expect(getEstado().getState().etapas.ActiveStep).toBe(etapa));

let servidor: Servidor;
// Database and server are opened once and shared; the later tests empty the database themselves.
beforeAll(async () => {
  await abrirBanco();
  servidor = await abrirServidor();
});
// Undoes the spies on `ler`, which would otherwise reach into the next test.
afterEach(() => jest.restoreAllMocks());
// The map has a database of its own, to be closed separately.
afterAll(async () => {
  await servidor.parar();
  await getDatabaseMapa().fechar();
});

const { Deslocamento, AprNumeroVinculado, ConfirmarBoletim, Detalhamento } = EnumTipoEtapa;

test('a connection that was rejected first is made, and reported without a trace of that', async () => {
  await abrirSessao(servidor, 7);
  // The poles, lines and units used below are read from the map data that this brings in.
  await getAplicMapa().sincronizar(() => undefined);
  // Fixes the date, so that the date of the connection in the report is known. The real timeouts
  // and intervals stay, because waiting for the screen depends on them.
  jest.useFakeTimers({ now: new Date('2026-03-02T10:00:00'), doNotFake: ['setTimeout', 'setInterval'] });
  await formarEquipe();
  // With `informaUcPedidoLigacao` the form shows the number of the unit.
  await getAplicParametrosComerciais().salvar({ lancarResultadoBoletim: true, informaUcPedidoLigacao: true });
  // From here on the lists get the entries that are picked below or come with the meter and the
  // conductor.
  await consultar("INSERT INTO TENSAO_FORNEC_COM (ID, DESCRICAO) VALUES (2, '220 V')");
  await consultar("INSERT INTO ENTRADA_SERVICO (ID, DESCRICAO) VALUES (3, 'Aérea')");
  await consultar("INSERT INTO CONDICAO_ACESSO (ID, DESCRICAO) VALUES (4, 'Livre')");
  await consultar(
    "INSERT INTO MARCAS_MEDIDOR (ID, DESCRICAO) VALUES ('01', 'Alfa'), ('02', 'Alfa'), ('07', 'Alfa')",
  );
  await consultar("INSERT INTO FORMACAO_CABO (ID, DESCRICAO) VALUES ('2', 'Duplex')");
  await consultar("INSERT INTO DISPOSICAO_CABO (ID, DESCRICAO) VALUES ('H', 'Horizontal')");
  // Type 5 has a disposition and type 1 has none, so that both a filled and a blank one can be
  // seen in the report.
  await consultar(`INSERT INTO TIPOCONDUTOR (ID, DESCRICAO, IDFORMACAOCABO, DISPOSICAO, IDBITOLA_FASE)
    VALUES (5, 'Duplex 10 mm²', '2', 'H', '10'), (1, 'Triplex', '2', NULL, '16')`);

  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.PedidoLigacao, ucExistente: true });
  const codigo = ordem.codigoZTSolicitacao;
  const decisao = getAplicExecucaoPedidoLigacaoSolicitacao();
  // The report is made anew with each call, so it shows what is stored at that moment.
  const relato = async () =>
    (await getAplicPedidoLigacaoConclusaoSolicitacao().paraConclusao(codigo)) as object;
  // Leaves a rejected record behind. The phase, the remark, the spool flag and the situation seen
  // here must be gone from the final report, which has 'AB', a blank, 'N' and 0 instead.
  await decisao.reprovar(codigo, { observacao: 'Sem padrão', enviarSpool: 'S' });
  expect(await relato()).toMatchObject({
    fase: 'A',
    observacao: 'Sem padrão',
    enviarParaSpool: 'S',
    situacaoLigacao: 1,
  });
  await decisao.decidir(codigo, { isExecucao: true });

  // The steps before the details have to be done before the assistant is opened there.
  for (const feito of [Deslocamento, AprNumeroVinculado, ConfirmarBoletim]) await concluir(feito);
  const navigate = jest.fn();
  await abrirAssistente(ordem, EnumEtapas.Ligacao, Detalhamento, { navigate });
  // Presses a button, checks that it leads to the map and answers through the callback that was
  // passed as a parameter. The map itself isn't drawn.
  const apontar = async (botao: string, modo: string, resposta: unknown) => {
    await apertar(botao);
    const [rota, parametros] = navigate.mock.lastCall;
    expect(rota).toBe('Mapa');
    await act(async () => parametros[modo](resposta));
  };

  // Nothing has been picked yet, so the mandatory fields stop the step.
  await apertar('Avançar');
  await screen.findByText('Informe os campos destacados.');
  await apertar('Ok');
  // Filled in from the existing unit of the request.
  expect(screen.getByLabelText('Número da UC')).toHaveProperty('value', String(ordem.solicitacao.codigoUc));
  await escolher('Fase', 'AB');
  await escolher('Tensão nominal', /220 V/, 'button');
  await escolher('Entrada serviço', /Aérea/, 'button');
  await escolher('Condições de acesso', /Livre/, 'button');
  // Typed with a comma, it is 7.5 in the report.
  await digitar('kW Instalado', '7,5');
  // Without a transformer the form is saved and the crew warned. The next section opens all the
  // same, and the branch then starts without a network.
  await digitar('Nº Transformador', '');
  await apertar('Avançar');
  await screen.findByText(/É necessario informar o número do transformador/);
  await apertar('Ok');
  await esperarEtapa(EnumEtapas.Medidor);

  const meter = await screen.findByRole('textbox', { name: 'Medidor' });
  // The search button looks the number up; the make that appears shows that the answer has
  // arrived.
  fireEvent.change(meter, { target: { value: '8200001' } });
  await apertar('Pesquisar Medidor');
  // All three makes have the same description. It takes the '07' in the report to tell which code
  // was taken over.
  await screen.findByDisplayValue(/Alfa/);
  await digitar('Leitura Atual', '3');
  // The report gives this choice as the letter 'Q'.
  await escolher('Lançar por', 'Quantidade');
  await apertar('Avançar');
  await esperarEtapa(EnumEtapas.Ramal);

  await screen.findByText('Ponto de derivação');
  // Neither a pole nor a transformer is known, so the branch can't be left.
  await apertar('Avançar');
  await screen.findByText('Informe a rede do ramal.');
  await apertar('Ok');
  // Two poles of the map. The neighbour comes first, so that the later change of pole can be seen.
  const [poste, vizinho] = await getAplicPontoSc().recuperarPaginado(2, 30, '');
  const [trecho] = await getAplicRedeSecundaria().recuperarPor({ idPontoSc: String(poste.id) });
  const semPoste = 'Sem o ponto de derivação, os dados do ramal não são enviados.';
  screen.getByText(semPoste);
  // The connection has no transformer yet, so the one of the pole is taken over without a
  // question.
  await apontar('Apontar o poste no mapa', 'selecionarPoste', vizinho.id);
  await screen.findByDisplayValue(String(vizinho.id));
  expect(screen.queryByText(semPoste)).toBeNull();
  // The transformer was looked up by the other pole: both hang on the same one, which is why
  // changing to that pole later brings no question.
  await waitFor(async () => expect(await relato()).toMatchObject({ codigoItransfor: trecho.idItransfor }));

  // 0.02 degrees of latitude are about 2.2 km, more than the 1000 m without a warning.
  const longe = { latitude: poste.latitude + 0.02, longitude: poste.longitude };
  await apontar('Apontar o local no mapa', 'selecionarPontoEntrega', longe);
  await screen.findByText('DRL maior que 1 KM, aponte o local da UC.');
  await apertar('Ok');
  // A hundredth of that, about 22 m.
  const perto = { ...longe, latitude: poste.latitude + 0.0002 };
  await apontar('Apontar o local no mapa', 'selecionarPontoEntrega', perto);
  // The location stays and the distance is worked out anew from this pole, which gives the 22.16
  // in the report.
  await apontar('Apontar o poste no mapa', 'selecionarPoste', poste.id);
  await screen.findByDisplayValue(/^22\.1/);
  // The conductor type brings its formation '2', its disposition 'H' and the gauge '10' of the
  // phase, all of which the report shows.
  await escolher('Tipo de condutor', /Duplex 10/, 'button');
  await screen.findByDisplayValue(/Horizontal/);
  await apertar('Avançar');
  await esperarEtapa(EnumEtapas.Conclusao);
  // Declines the receipt that is offered after the last section.
  await apertar('Não');
  // Everything that is reported, with the blanks and zeros of the fields left open.
  const report = {
    avisoDesligamentoProgramado: 'N',
    chave: 0,
    cobrarQH: 'N',
    codigoBitolaFase: '10',
    codigoBitolaNeutro: ' ',
    codigoCondicaoAcesso: 4,
    codigoEntradaServico: 3,
    codigoFormacaoCabo: '2',
    codigoIsolacaoFase: 0,
    codigoIsolacaoNeutro: 0,
    codigoItransfor: trecho.idItransfor,
    codigoMarcaMedidorkWh: '07',
    codigoMaterialFase: ' ',
    codigoMaterialNeutro: ' ',
    codigoMotivoDesligamentoUc: 0,
    codigoPontosc: poste.id,
    codigoRegiaoItransfor: 1,
    codigoTensaoNominal: 2,
    codigoTipoCondutor: 5,
    codigoUc: ordem.solicitacao.codigoUc,
    constantekWh: 1,
    constanteQH: 0,
    coordenadaX: 0,
    coordenadaXLigacao: 339_086,
    coordenadaY: 0,
    coordenadaYLigacao: 7_001_072,
    dataLigacaokWh: '2026-03-02T10:00:00.000Z',
    dataReprovacao: new Date(1900, 0, 1),
    digitosMedidor: 5,
    disjuntor: 0,
    distancia: 0,
    distRamalUc: 22.16,
    enviarParaSpool: 'N',
    fase: 'AB',
    faseRamal: ' ',
    kvaDisponivel: 7.5,
    leituraAnteriorkWh: 0,
    leituraAnteriorQH: 0,
    leituraAtualkWh: 3,
    leituraAtualQH: 0,
    ligado: 'S',
    marcaMedidorkVArh: '',
    medidoEmBaixa: 'S',
    numeroMedidorkWh: 8_200_001,
    numeroMedidorQH: 0,
    observacao: ' ',
    ramal: 0,
    situacaoLigacao: 0,
    tipoLeituraKwh: 'Q',
    tipoMedQh: ' ',
    codigoFaixa: 0,
    codigoDisposicaoCabo: 'H',
    codigoProprietario: 'C',
    lacres: [],
    posicao: 1,
  };
  // Compared as text, so the order of the keys counts as well, and dates are equal if their ISO
  // strings are. A key that is added or moved makes the test fail.
  expect(JSON.stringify(await relato(), null, 1)).toBe(JSON.stringify(report, null, 1));

  const [uc] = await getAplicConsumidor().recuperarPaginado(1, 500, '');
  await apertar('Detalhamento');
  // Back in the step, no section has been opened yet. Going on is answered with the text that the
  // step gives for its first section.
  await apertar('Avançar');
  await screen.findByText('Informe os dados da ligação.');
  await apertar('Ok');
  await apertar('Ramal');
  // The location was stored, so a new pole alone is enough to work out the distance.
  await apontar('Apontar o poste no mapa', 'selecionarPoste', vizinho.id);
  await screen.findByDisplayValue(distanciaGeodesica(vizinho, perto).toFixed(2));
  // Moves the unit to pole 1 in the map data. The checks that follow expect no pole, no position
  // and no distance from it, while the transformer of the unit still counts.
  await getDatabaseMapa().consultar(`UPDATE consumidor SET idpontosc = 1 WHERE iduc = ${uc.id}`);
  await apontar('Apontar a UC no mapa', 'selecionarPontoEntregaUc', uc.id);
  // The wording tells the two questions apart: for a unit 'transformador' begins with a small
  // letter, for a pole with a capital.
  await screen.findByText(/O transformador informado na aba ligação é diferente/);
  for (const desconhecido of ['Posição', 'DRL']) {
    expect(screen.getByLabelText(desconhecido)).toHaveProperty('value', '0');
  }
  screen.getByText(semPoste);
  await apertar('Sim');
  await waitFor(async () => expect(await relato()).toMatchObject({ codigoItransfor: uc.idItransfor }));

  // Pressed right after the map has closed: the step goes on with what was picked, once the crew has answered.
  const [outro] = await getAplicPontoSc().recuperarPaginado(1, 60, '');
  // The transformer to be expected once the question has been answered with yes.
  const [{ idItransfor }] = await getAplicRedeSecundaria().recuperarPor({ idPontoSc: String(outro.id) });
  // Two picks in a row, without waiting for the questions of the first. The second has to wait its
  // turn.
  await apontar('Apontar o poste no mapa', 'selecionarPoste', outro.id);
  await apontar('Apontar o local no mapa', 'selecionarPontoEntrega', {
    latitude: outro.latitude + 0.0002,
    longitude: outro.longitude,
  });
  // Pressed while the picks are still being dealt with. First comes the warning, since the new
  // pole is far from the old location, then the question about its transformer.
  await apertar('Avançar');
  await screen.findByText('DRL maior que 1 KM, aponte o local da UC.');
  await apertar('Ok');
  await screen.findByText(/O Transformador informado na aba Ligação é diferente/);
  // The step has not moved on while the question is open: `validar` is waiting for the queue.
  expect(getEstado().getState().etapas.ActiveStep).toBe(EnumEtapas.Ramal);
  await apertar('Sim');
  await esperarEtapa(EnumEtapas.Conclusao);
  // 22.16 shows that the second pick was measured from the new pole. The conductor is now type 1,
  // though none was chosen by hand, and its missing disposition is reported as a blank.
  expect(await relato()).toMatchObject({
    codigoPontosc: outro.id,
    codigoItransfor: idItransfor,
    distRamalUc: 22.16,
    codigoTipoCondutor: 1,
    codigoDisposicaoCabo: ' ',
  });
  await apertar('Não');

  await apertar('Detalhamento');
  const aplic = getAplicPedidoLigacaoConclusaoSolicitacao();
  // Kept before the spy takes its place; otherwise the mock would call itself.
  const ler = aplic.ler.bind(aplic);
  let liberar = () => {};
  // Holds back each reading of the record until `liberar` is called.
  const lento = new Promise<void>(resolve => (liberar = resolve));
  jest.spyOn(aplic, 'ler').mockImplementation(async lido => lento.then(() => ler(lido)));
  await apertar('Ramal');
  // Pressed before the record has been read. The step must wait for it and not take the missing
  // data for a missing network.
  await apertar('Avançar');
  await act(async () => liberar());
  await esperarEtapa(EnumEtapas.Conclusao);
  expect(screen.queryByText('Informe a rede do ramal.')).toBeNull();
  await apertar('Não');
});

/** The first form of a connection to an existing unit, which the request calls so. */
async function abrirLigacao(codigoUcExistente: number | null) {
  // Each test starts from an empty database, so there is just one request afterwards.
  await esvaziarBanco();
  await formarEquipe();
  await getAplicParametrosComerciais().salvar({ lancarResultadoBoletim: true, informaUcPedidoLigacao: true });
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.PedidoLigacao, ucExistente: true });
  // Without a condition, as there is a single request. Null is written into the statement as the
  // word null, which SQL understands.
  await consultar(`UPDATE SOLICITACOES_DADOS SET IDUC_EXISTENTE = ${codigoUcExistente}`);
  await getAplicExecucaoPedidoLigacaoSolicitacao().decidir(ordem.codigoZTSolicitacao, { isExecucao: true });
  for (const feito of [Deslocamento, AprNumeroVinculado, ConfirmarBoletim]) await concluir(feito);
  await abrirAssistente(ordem, EnumEtapas.Ligacao, Detalhamento);
}

test('a form that could not be read says nothing of its fields', async () => {
  const aplic = getAplicPedidoLigacaoConclusaoSolicitacao();
  // Set before the form is opened, and for one call: that reading fails, and the next one reaches
  // the database.
  jest.spyOn(aplic, 'ler').mockRejectedValueOnce(new Error('Banco ocupado'));
  await abrirLigacao(123);
  await screen.findByText('Banco ocupado');
  await apertar('Ok');
  // Without a record that was read, the form has nothing to check, so going on must not complain
  // about its fields.
  await apertar('Avançar');
  expect(screen.queryByText('Informe os campos destacados.')).toBeNull();
  // Reads again, now with success. The same button then brings the usual message about the open
  // fields.
  await apertar('Tentar novamente');
  await apertar('Avançar');
  await screen.findByText('Informe os campos destacados.');
});

// Both values stand for a number that the request doesn't know. The field stays empty and open,
// and the crew has to fill it in.
test.each([0, null])('the crew is asked for an existing unit that the request calls %p', async codigoUc => {
  await abrirLigacao(codigoUc);
  await apertar('Avançar');
  await screen.findByText('Informe o número da UC');
  expect(screen.getByLabelText('Número da UC')).toHaveProperty('disabled', false);
});
