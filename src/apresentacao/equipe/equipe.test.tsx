/*
 * Drives the three crew screens as a user would, against a test database and a fake navigation,
 * and then checks the rows written and the navigation asked for. Before each test the tables are
 * emptied and filled again, and one formation by Ana is left open. Tests of the forming screen
 * therefore close that one first, while those of the review start from it directly.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';

import { AuthHelper } from '@/base/sessao';
import { EnumOperacaoEnvio, EnumSituacaoVeiculo, EnumTipoEquipeServico } from '@/enums';
import { getAplicParametrosFormacaoEquipes } from '@/listas/parametrosFormacaoEquipes';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicDeslocamentos } from '@/services/equipe/deslocamentos';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar } from '@/testes/tela';

import { ConsultarFormacao } from './ConsultarFormacao';
import { EquipeFormada } from './EquipeFormada';
import { FormacaoEquipe } from './FormacaoEquipe';

const ANA = 11;
const dispatch = jest.fn();
const goBack = jest.fn();
/**
 * isFocused is true, so the forming screen shows its read failures.
 */
const navegacao = { dispatch, goBack, isFocused: () => true };

/**
 * Waits, since navigation follows several asynchronous reads and writes.
 */
const irPara = (nome: string) =>
  waitFor(() => expect(dispatch).toHaveBeenCalledWith(expect.objectContaining({ payload: { name: nome } })));

/**
 * One row per formation, with each member as id, colon, electrician flag, driver flag.
 * "12:10,13:01" is 12 as electrician and 13 as driver.
 */
const formacoes = () =>
  consultar(`SELECT F.ENCERRADA, GROUP_CONCAT(M.IDFUNCIONARIO || ':' || M.ELETRICISTA || M.MOTORISTA) MEMBROS
    FROM FORMACAO_EQUIPE F JOIN FORMACAO_EQUIPE_FUNCIONARIOS M ON M.IDFORMCACAO = F.ID GROUP BY F.ID`);

/**
 * Goes straight to the service, past the screen. The codes are those of the rows inserted below,
 * which must exist first.
 */
const formar = () =>
  getAplicFormacoesEquipe().formarEquipe({
    codigoEquipe: 1,
    codigoVeiculo: 5,
    codigoMotivoFormacao: 3,
    funcionarioFormacao: [{ codigoFuncionario: ANA, eletricista: true, motorista: true }],
  });

beforeAll(abrirBanco);
beforeEach(async () => {
  // Otherwise a navigation from an earlier test could satisfy irPara.
  dispatch.mockClear();
  await esvaziarBanco();
  await consultar(
    `INSERT INTO EQUIPES (ID, TIPO, NOME, ATIVO, DISPONIVEL_ZELTO) VALUES (1, 1, 'Norte', 1, 1)`,
  );
  // Pending maintenance does not take a vehicle off the offer: the test of the outsourced crew
  // finds this one proposed.
  await consultar(`INSERT INTO VEICULOS (ID, NOME, PLACA, SITUACAO, DISPONIVEL_ZELTO)
    VALUES (5, 'Picape', 'ABC1D23', ${EnumSituacaoVeiculo.ManutencaoPendente}, 1)`);
  // Ana and Beto are electricians, Caio is not, so only the first two can take that role.
  await consultar(`INSERT INTO FUNCIONARIOS (ID, NOME, ELETRICISTA, ATIVO, DISPONIVEL_ZELTO)
    VALUES (${ANA}, 'Ana', 1, 1, 1), (12, 'Beto', 1, 1, 1), (13, 'Caio', 0, 1, 1)`);
  await consultar(`INSERT INTO MOTIVOS_FORMACAO_EQUIPES (ID, DESCRICAO, ATIVO) VALUES (3, 'Turno', 1)`);
  // The same id 9 stands under two reasons for forming. The crew here is formed for 3, so "Fim do
  // turno" is the one it must be offered.
  await consultar(`INSERT INTO MOTIVO_LOGOFF_EQUIPES (ID, IDFORMACAO, DESCRICAO, ATIVO)
    VALUES (9, 2, 'Outro', 1), (9, 3, 'Fim do turno', 1)`);
  // Switches on the question about giving up the work orders.
  await consultar(
    'INSERT INTO PARAMETROS_FORMACAO_EQUIPES (ID, DESISTIR_SERVICOS_ENCERRA_FORMACAO) VALUES (1, 1)',
  );
  await formar();
});

test('those who are present form one crew, however often the button is pressed', async () => {
  // With a formation still open the screen would leave at once instead of showing the form.
  await getAplicFormacoesEquipe().encerrarFormacao({ id: 9, codigoFormacao: 3 });
  abrirTela(<FormacaoEquipe />, navegacao);

  await apertar('Adicionar funcionários');
  // Ana is proposed from the last formation, so this press takes her out; the next two add Beto
  // and Caio.
  await apertar(/^Ana/, 'checkbox');
  await apertar(/Beto/, 'checkbox');
  await apertar(/Caio/, 'checkbox');
  await apertar('Confirmar');
  // Both new members are still without a role, hence the message.
  await apertar('Formar');
  await screen.findByText(/Você precisa definir um Eletricista, um Motorista/);
  await apertar('Ok');

  await apertar(/^Eletricista, Beto/, 'checkbox');
  await apertar(/^Motorista, Caio/, 'checkbox');
  await apertar('Formar');
  // Pressed again while the first saving may still run, and once more below after the navigation.
  await apertar('Formar');
  await irPara('AppNavigator');
  await apertar('Formar');
  // Gives a surplus formation time to be written, so that the check below would catch it.
  await act(() => new Promise(resolve => setTimeout(resolve, 100)));

  expect(await formacoes()).toEqual([
    { ENCERRADA: 1, MEMBROS: '11:11' },
    { ENCERRADA: 0, MEMBROS: '12:10,13:01' },
  ]);
});

test('a dismissed question leaves the closing to be tried again', async () => {
  // The spy lets the real method run and only records the call.
  const giveUp = jest.spyOn(getAplicEncaminhamentos(), 'desistirEncerrarFormacaoEquipe');
  // Set so that the last check can tell whether the closing logged the crew off.
  await AuthHelper.setAutenticado(true);
  abrirTela(<EquipeFormada />, navegacao);
  await apertar('Reestruturar');
  await apertar('Pesquisar Motivo Encerramento Equipe');
  await apertar(/Fim do turno/);
  await apertar('Formar nova equipe', 'switch');

  await apertar('Encerrar');
  await screen.findByText('Deseja desistir de todos os serviços?');
  await act(() => new Promise(resolve => setTimeout(resolve, 400)));
  // The question lies over the closing window, so the last backdrop is the one to press.
  fireEvent.click(screen.getAllByTestId('fundo').at(-1)!);
  await act(() => new Promise(resolve => setTimeout(resolve, 200)));
  // The dismissal gave undefined, which ends the attempt before anything is saved.
  expect(await formacoes()).toMatchObject([{ ENCERRADA: 0 }]);

  await apertar('Encerrar');
  await apertar('Sim');
  await irPara('FormacaoEquipe');
  expect(giveUp).toHaveBeenCalledWith('Norte');
  expect(await formacoes()).toMatchObject([{ ENCERRADA: 1 }]);
  // The crew works on: after a restart, too.
  expect(await AuthHelper.isAutenticado()).toBe(true);
});

test('a crew that was formed for a reason without closing reasons is closed without one', async () => {
  // The reason listed under 2 remains, so the field disappears only if the offer is narrowed to
  // the crew's own reason, 3.
  await consultar('DELETE FROM MOTIVO_LOGOFF_EQUIPES WHERE IDFORMACAO = 3');
  abrirTela(<EquipeFormada />, navegacao);
  await apertar('Reestruturar');
  const motivo = () => screen.queryByRole('button', { name: 'Pesquisar Motivo Encerramento Equipe' });
  // The field is visible until the count has been read.
  await waitFor(() => expect(motivo()).toBeNull());
  await apertar('Formar nova equipe', 'switch');
  await apertar('Encerrar');
  // "Não" keeps the orders but does not stop the closing.
  await apertar('Não');
  await irPara('FormacaoEquipe');
  expect(await consultar('SELECT ENCERRADA, IDMOTIVO_ENCERRAMENTO FROM FORMACAO_EQUIPE')).toEqual([
    { ENCERRADA: 1, IDMOTIVO_ENCERRAMENTO: null },
  ]);
  const [{ DADOS }] = await consultar<{ DADOS: string }>(
    `SELECT DADOS FROM LOG_COMUNICACAO_ENVIO_API WHERE OPERACAO = ${EnumOperacaoEnvio.EncerrarFormacaoEquipes}`,
  );
  // The database keeps null for the missing reason, while the message to be sent carries 0.
  expect(JSON.parse(DADOS)).toMatchObject({ codigoMotivoEncerramento: 0, codigoMotivoFormacao: 3 });
});

test('a crew with a drive of its own ends that first', async () => {
  await getAplicDeslocamentos().enviarDeslocamentoAvulso({
    codigoCentroCusto: 1,
    codigoTipoServico: 1,
    observacao: '',
    codigoProcesso: 0,
    codigoTipoProcesso: 0,
    dataInicial: new Date(),
    kmInicial: 10,
  });
  abrirTela(<EquipeFormada />, navegacao);
  await apertar('Reestruturar');
  // No reason is chosen on purpose: the open drive must be reported before the form is validated.
  await apertar('Encerrar');
  await screen.findByText('Não é possível encerrar a formação, já existe deslocamento aberto.');
  await apertar('Ok');
  expect(await formacoes()).toMatchObject([{ ENCERRADA: 0 }]);
});

test('a crew is proposed like the last one, without what has been withdrawn since', async () => {
  await getAplicFormacoesEquipe().encerrarFormacao({ id: 9, codigoFormacao: 3 });
  // Withdraws the vehicle, and the next line makes all employees inactive, but the crew itself
  // stays on offer.
  await consultar('UPDATE VEICULOS SET RETIRADA = 1');
  await consultar('UPDATE FUNCIONARIOS SET ATIVO = 0');
  abrirTela(<FormacaoEquipe />, navegacao);
  const campo = (name: string) => screen.findByRole<HTMLInputElement>('textbox', { name });
  // Has to come first: an empty vehicle and no Ana would also be true of a form not yet filled.
  await waitFor(async () => expect((await campo('Equipe')).value).toBe('Norte'));
  expect((await campo('Veículo')).value).toBe('');
  expect(screen.queryByText('Ana')).toBeNull();
});

test('who is no electrician any more is not reported as the one in charge', async () => {
  await getAplicFormacoesEquipe().encerrarFormacao({ id: 9, codigoFormacao: 3 });
  // She stays active, so she is still proposed, but without the role of electrician.
  await consultar(`UPDATE FUNCIONARIOS SET ELETRICISTA = 0 WHERE ID = ${ANA}`);
  abrirTela(<FormacaoEquipe />, navegacao);
  await screen.findByText('Ana');
  await apertar('Formar');
  await screen.findByText(/Você precisa definir um Eletricista, um Motorista/);
  await apertar('Ok');

  await apertar('Adicionar funcionários');
  await apertar(/Beto/, 'checkbox');
  await apertar('Confirmar');
  await apertar(/^Eletricista, Beto/, 'checkbox');
  await apertar('Formar');
  await irPara('AppNavigator');
  // Index 1 is the new formation. Ana went from 11:11 to 11:01, driver only, and Beto took over as
  // electrician.
  expect((await formacoes())[1]).toEqual({ ENCERRADA: 0, MEMBROS: '11:01,12:10' });
});

test('an outsourced crew brings its own vehicle: there is none to choose', async () => {
  await getAplicFormacoesEquipe().encerrarFormacao({ id: 9, codigoFormacao: 3 });
  const campoVeiculo = () => screen.findByRole<HTMLInputElement>('textbox', { name: 'Veículo' });
  const own = abrirTela(<FormacaoEquipe />, navegacao);
  // Shows that the vehicle is proposed for an own crew, so its absence below comes from the
  // changed type alone.
  await waitFor(async () => expect((await campoVeiculo()).value).toBe('Picape'));
  // Leaves only one field named "Veículo" on the page for the second part.
  own.unmount();

  await consultar(`UPDATE EQUIPES SET TIPO = ${EnumTipoEquipeServico.Tercerizado}`);
  abrirTela(<FormacaoEquipe />, navegacao);
  await waitFor(async () => expect((await campoVeiculo()).value).toBe(''));
  expect(screen.queryByRole('button', { name: 'Pesquisar Veículo' })).toBeNull();
});

// The two screens leave differently: one by a dispatched action, the other by goBack without
// arguments, hence the empty list.
test.each([
  ['at the start', EquipeFormada, dispatch, [expect.objectContaining({ payload: { name: 'AppNavigator' } })]],
  ['from the menu', ConsultarFormacao, goBack, []],
])('a formation that cannot be read can still be confirmed or closed, %s', async (_, Tela, leave, where) => {
  const falhar = (mensagem: string) => () => Promise.reject(new Error(mensagem));
  // Fails only once, so later reads of the open formation work again.
  jest
    .spyOn(getAplicFormacoesEquipe(), 'recuperarFormacaoAberta')
    .mockImplementationOnce(falhar('formação ilegível'));
  jest
    .spyOn(getAplicParametrosFormacaoEquipes(), 'recuperar')
    .mockImplementationOnce(falhar('parâmetros ilegíveis'));
  abrirTela(<Tela />, navegacao);
  await screen.findByText('formação ilegível');
  await apertar('Ok');
  await apertar('Reestruturar');
  // The failed parameters stop this closing before the form is validated; the modal stays usable
  // and the formation open.
  await apertar('Encerrar');
  await screen.findByText('parâmetros ilegíveis');
  await apertar('Ok');
  await apertar('Confirmar');
  expect(leave).toHaveBeenCalledWith(...where);
});
