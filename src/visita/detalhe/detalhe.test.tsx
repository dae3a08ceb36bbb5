/*
 * Drives the details screen as a crew would, against a test database that holds order 3001 of
 * request 7001. abrir prepares the order and renders the screen. The tests then press buttons and
 * look at the texts, the database, the steps in the store or the navigation mocks. Spies replace
 * single calls, mostly to make them fail. The database is opened once, then emptied and given a
 * crew before each test, so no test builds on the rows of another.
 */
import { cleanup, fireEvent, screen, waitFor } from '@testing-library/react';

import { IniciarEncaminhamentoProvider } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { getClienteConexao } from '@/base/clienteConexao';
import {
  EnumSituacaoEncaminhamento as Situacao,
  EnumSolicitacoesOrigem as Origem,
  EnumTipoEquipto as Tipo,
} from '@/enums';
import { getEstado } from '@/estado/estado';
import { etapasMontadas } from '@/estado/fatias';
import { apagarRascunhos, SEM_ORDEM } from '@/estado/rascunhos';
import { getAplicMapa } from '@/map/mapa';
import { getAplicServicosMapas } from '@/map/servicosMapas';
import { impressora } from '@/platform/impressora.node';
import { getAplicParametrosImpressao } from '@/printing/parametrosImpressao';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import { getAplicDeslocamentos } from '@/services/equipe/deslocamentos';
import { formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar } from '@/testes/tela';

import { DetalhesSolicitacao } from './DetalhesSolicitacao';

/**
 * The store is shared by the tests, so this count means something only because abrir empties the
 * steps first.
 */
const quantasEtapas = () => getEstado().getState().etapas.RequestSteps.length;
const dispatch = jest.fn();
const goBack = jest.fn();
const navigate = jest.fn();

/**
 * The order has to exist before mudancas can alter it, and both come before the render, so that
 * the screen starts from the altered rows. Waiting for "Requerente" means that the first tab is up
 * and a test can press at once.
 */
async function abrir(quedaEnergia = false, origem: Origem = Origem.Consumidor, mudancas: string[] = []) {
  await receberOrdem({ origem, quedaEnergia });
  // One after another, so a later statement can rely on an earlier one.
  for (const mudanca of mudancas) await consultar(mudanca);
  await getRepEncaminhamentos().atualizar(3001, { etapa: 0 });
  getEstado().dispatch(etapasMontadas(0, []));
  abrirTela(
    <IniciarEncaminhamentoProvider codigoEncaminhamento={3001}>
      <DetalhesSolicitacao route={{ params: undefined }} />
    </IniciarEncaminhamentoProvider>,
    { dispatch, goBack, navigate },
  );
  await screen.findByText('Requerente');
}

beforeAll(abrirBanco);
// The three navigation mocks live as long as the file, so their calls are cleared here. The crew
// is formed after the database has been emptied, or its rows would be lost.
beforeEach(async () => {
  jest.clearAllMocks();
  // The network map counts as present, whatever the machine that runs the tests has on disk.
  jest.spyOn(getAplicMapa(), 'verificaExisteBanco').mockResolvedValue(true);
  await esvaziarBanco();
  await formarEquipe();
});
afterEach(() => jest.restoreAllMocks());

test('the start builds the steps and takes the place of the details, once', async () => {
  await abrir();
  // Two presses at once stand for a double tap, which must start the order a single time.
  await Promise.all([apertar('Iniciar'), apertar('Iniciar')]);
  // A lower bound shows that steps were built without tying the test to their exact number.
  expect(quantasEtapas()).toBeGreaterThan(2);
  // Matching the whole list of calls also fixes its length, so a second dispatch would fail here.
  expect(dispatch.mock.calls).toMatchObject([[{ type: 'POP_TO', payload: { name: 'IniciarSolicitacao' } }]]);
});

/**
 * Each row holds the end of the test's name, a part of the message the crew must see and the step
 * that creates the obstacle.
 */
const recusas: [string, string, () => unknown][] = [
  [
    'while another order is in progress',
    'já está em andamento',
    () =>
      consultar(`INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO, SITUACAO, ETAPA) VALUES (9, 7001, 1, 2)`),
  ],
  [
    'when that cannot be read',
    'ocupado',
    () =>
      jest.spyOn(getAplicEncaminhamentos(), 'recuperarEmAndamento').mockRejectedValue(new Error('ocupado')),
  ],
  [
    'when an open trip cannot be read',
    'ocupado',
    () =>
      jest
        .spyOn(getAplicDeslocamentos(), 'recuperarAvulsoEmAndamento')
        .mockRejectedValue(new Error('ocupado')),
  ],
  [
    'of an outage by a crew of one',
    'norma de segurança',
    () => consultar('DELETE FROM FORMACAO_EQUIPE_FUNCIONARIOS WHERE IDFUNCIONARIO = 12'),
  ],
  [
    'without a crew',
    'formação de equipe aberta',
    () => consultar('UPDATE FORMACAO_EQUIPE SET ENCERRADA = 1'),
  ],
];

// The cases all use an outage, because the refusal of a crew of one concerns outages.
test.each(recusas)('no start %s', async (_, message, prepare) => {
  await abrir(true);
  // The obstacle arises after the screen has opened, so it is the press that has to discover it.
  await prepare();
  await apertar('Iniciar');
  await screen.findByText(message, { exact: false });
  // A refusal must leave no trace: neither steps in the store nor a change of screen.
  expect([quantasEtapas(), dispatch.mock.calls.length]).toEqual([0, 0]);
});

test('an order that was taken back meanwhile leads back to the home screen', async () => {
  await abrir();
  // Changes the row behind the open screen, which still holds the order as it was. The test passes
  // only if the start reads the order anew.
  await consultar(`UPDATE ENCAMINHAMENTOS SET SITUACAO = ${Situacao.Resgatada} WHERE ID = 3001`);
  await apertar('Iniciar');
  expect(dispatch.mock.calls).toMatchObject([[{ type: 'POP_TO', payload: { name: 'DashboardScreen' } }]]);
  expect(quantasEtapas()).toBe(0);
});

/**
 * The tabs are listed in the order of the screen. Rows two and three are both outages and differ
 * in origin: PedidoLigacao loses "Faturas", Consumidor keeps it.
 */
const abas: [Origem, boolean, string[]][] = [
  [Origem.Suspensao, false, ['Serviço', 'UC', 'Equipamento', 'Reavisos', 'Faturas']],
  [Origem.Consumidor, true, ['Serviço', 'UC', 'Equipamento', 'PDF', 'Faturas']],
  [Origem.PedidoLigacao, true, ['Serviço', 'UC', 'Equipamento', 'PDF']],
  [Origem.VistoriaLigacaoNova, false, ['Serviço', 'UC', 'Equipamento', 'Faturas', 'Vistoria reprovada']],
];

test.each(abas)('a request of origin %s, outage %s, has its tabs, and each shows itself', async (...caso) => {
  const [origem, quedaEnergia, titles] = caso;
  await abrir(quedaEnergia, origem);
  expect(screen.getAllByRole('tab').map(tab => tab.textContent)).toEqual(titles);
  // Visits the tabs one by one, so that content which can't cope with this kind of request comes
  // to light.
  for (const title of titles) await apertar(title, 'tab');
  expect(screen.queryByText('Ops!')).toBeNull();
});

test('the tab "PDF" names the customer beside the request’s own unit only', async () => {
  await abrir(true);
  await apertar('PDF', 'tab');
  const [{ IDUC }] = await consultar<{ IDUC: number }>('SELECT IDUC FROM SOLICITACOES');
  // Writes the confirmed unit while the tab is open, so the texts below also prove that the tab
  // follows the change without being opened again.
  const confirmar = (codigoConsumidor: number) =>
    getAplicPdfSolicitacao().gravar(7001, { tipoEquipto: Tipo.Consumidor, codigoConsumidor });
  await confirmar(IDUC);
  // The \D+ demands a name after the number. For 999 the whole text is compared instead, so a name
  // behind it would fail the test.
  await screen.findByText(new RegExp(`^Consumidor - ${IDUC} - \\D+$`));
  await confirmar(999);
  await screen.findByText('Consumidor - 999');
});

test('the reminders are printed once the printer can be reached', async () => {
  // The printer's settings are stored before the screen opens, so what stops the first attempt is
  // the printer being off and not a lack of settings.
  await getAplicParametrosImpressao().salvar({ nome: 'A', endereco: 'AC:3F' });
  await abrir(false, Origem.Suspensao);
  await apertar('Reavisos', 'tab');
  impressora.ligada = false;
  await apertar('Imprimir reavisos');
  await screen.findByText('Por favor ligue o bluetooth');
  await apertar('Ok');
  impressora.ligada = true;
  await apertar('Imprimir reavisos');
  // One program in all: the failed attempt printed nothing, and nothing was sent twice.
  await waitFor(() => expect(impressora.programas).toHaveLength(1));
  expect(impressora.programas[0]).toContain('AVISO DE INTERRUPCAO');
});

// Goes through three attempts in one window: with empty fields, with a save that fails and with
// one that succeeds.
test('an order is given up with a reason and a remark, and stays when that fails', async () => {
  await consultar(`INSERT INTO MOTIVOS_DESISTENCIA (ID, DESCRICAO, ATIVO) VALUES (4, 'Chuva forte', 1)`);
  const situacao = async () =>
    (await consultar<{ SITUACAO: number }>('SELECT SITUACAO FROM ENCAMINHAMENTOS'))[0].SITUACAO;
  await abrir();
  await apertar('Desistir da solicitação');
  await apertar('Desistir');
  // One message for each of the two required fields.
  expect(screen.getAllByText('Campo obrigatório')).toHaveLength(2);

  await apertar('Pesquisar Motivo desistência');
  await apertar(/Chuva forte/);
  // A single blank is enough for the remark here: the press below gets as far as the save, which
  // is what fails.
  fireEvent.change(screen.getByLabelText('Observação da desistência'), { target: { value: ' ' } });
  const failure = jest
    .spyOn(getAplicEncaminhamentos(), 'desistirEncaminhamento')
    .mockRejectedValue(new Error('ocupado'));
  await apertar('Desistir');
  await screen.findByText('ocupado');
  // After the failure the order is still pending and the screen hasn't been left.
  expect([await situacao(), goBack.mock.calls.length]).toEqual([Situacao.Pendente, 0]);

  failure.mockRestore();
  // The failure message has to be dismissed before the window can be used again.
  await apertar('Ok');
  // Another double tap. The count of 1 below shows that the screen is left once, not twice.
  await Promise.all([apertar('Desistir'), apertar('Desistir')]);
  expect([await situacao(), goBack.mock.calls.length]).toEqual([Situacao.DesistenciaNaUM, 1]);
});

test('the reason for giving up an order outlives the end of the app, but neither the order nor its user', async () => {
  const observacao = () => screen.findByLabelText<HTMLInputElement>('Observação da desistência');
  // cleanup unmounts the screen, so a text that comes back can't stem from the component's state:
  // it must have been kept as a draft.
  const reabrir = async () => {
    cleanup();
    await abrir();
    await apertar('Desistir da solicitação');
    return (await observacao()).value;
  };
  // The first round deletes the drafts of order 3001 itself. The second passes SEM_ORDEM, which
  // must clear the draft of this order too.
  for (const codigo of [3001, SEM_ORDEM]) {
    await reabrir();
    fireEvent.change(await observacao(), { target: { value: 'Cliente hostil' } });
    expect(await reabrir()).toBe('Cliente hostil');
    await apagarRascunhos(codigo);
    expect(await reabrir()).toBe('');
  }
});

test('a request without an address is not looked up: the crew hears that no way leads there', async () => {
  // The spy doesn't replace the call, it only records whether one was made.
  const procurar = jest.spyOn(getAplicServicosMapas(), 'carregarLocalizacaoPorEndereco');
  // Latitude 0 is enough to make the stored place unknown, since lugarOuNada needs both
  // coordinates to be other than 0. That leaves only the address to go by, and "VAZIO" has to
  // count as none.
  await abrir(false, Origem.Consumidor, [
    "UPDATE SOLICITACOES SET ENDERECO = 'VAZIO'",
    'UPDATE SOLICITACOES_EQUIPAMENTOS SET LATITUDE = 0',
  ]);
  // Waiting for the message comes first: checked right away, the absence of a call could merely
  // mean that it hadn't happened yet.
  await screen.findByText(/traçar a rota da UC/);
  expect(procurar).not.toHaveBeenCalled();
});

test('the small map leads to the way there on the big one, and without a connection to the device', async () => {
  await abrir();
  // Replaced after the screen has opened, so it affects only the presses that follow. Without a
  // connection tracarRota offers the map of the device, and a "Não" must open nothing.
  const connected = jest.spyOn(getClienteConexao(), 'conectado').mockResolvedValue(false);
  await apertar('Mapa');
  await screen.findByText(/Deseja abrir no google maps/);
  await apertar('Não');
  expect(navigate).not.toHaveBeenCalled();

  connected.mockResolvedValue(true);
  await apertar('Mapa');
  // encaminhamentoRota carries the id of the request, 7001, not that of the order, 3001. As the
  // list of calls is compared as a whole, the declined offer must have added none.
  const calcularRota = { latitude: -27.024621, longitude: -52.484844 };
  expect(navigate.mock.calls).toEqual([['Mapa', { calcularRota, encaminhamentoRota: 7001 }]]);
});
