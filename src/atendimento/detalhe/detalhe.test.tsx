/*
 * Checks what pressing 'Iniciar' on the details screen does, against a test database and the real
 * store. Each test opens the screen for order 3001 through open, may then change the data behind
 * it, and presses the button. The outcome is read from two places: the number of steps in the
 * store and the navigation actions caught by the dispatch mock.
 */
import { screen } from '@testing-library/react';

import { IniciarEncaminhamentoProvider } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { EnumSituacaoEncaminhamento as Situacao, EnumSolicitacoesOrigem as Origem } from '@/enums';
import { getEstado } from '@/estado/estado';
import { etapasMontadas } from '@/estado/fatias';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import { getAplicDeslocamentos } from '@/services/equipe/deslocamentos';
import { formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar } from '@/testes/tela';

import { DetalhesSolicitacao } from './DetalhesSolicitacao';

const steps = () => getEstado().getState().etapas.RequestSteps.length;
const dispatch = jest.fn();

async function open(quedaEnergia = false) {
  await receberOrdem({ origem: Origem.Consumidor, quedaEnergia });
  await getRepEncaminhamentos().atualizar(3001, { etapa: 0 });
  // Emptying the database doesn't touch the store, so steps built by an earlier test are removed
  // here; the counts below rely on starting at 0.
  getEstado().dispatch(etapasMontadas([]));
  abrirTela(
    <IniciarEncaminhamentoProvider codigoEncaminhamento={3001}>
      <DetalhesSolicitacao />
    </IniciarEncaminhamentoProvider>,
    { dispatch, getState: () => ({ routeNames: [] }) },
  );
  // Waits for a title of the service tab, so the order has been loaded before a test goes on.
  await screen.findByText('Requerente');
}

beforeAll(abrirBanco);
beforeEach(async () => {
  // dispatch is one mock for the whole file; its earlier calls would otherwise count in the next
  // test.
  jest.clearAllMocks();
  await esvaziarBanco();
  await formarEquipe();
});
afterEach(() => jest.restoreAllMocks());

test('the start builds the steps and takes the place of the details, once', async () => {
  await open();
  // Both presses are made without waiting for the first to finish. The expected list has one
  // entry, and toMatchObject also compares array lengths, so a second REPLACE would fail the test.
  await Promise.all([apertar('Iniciar'), apertar('Iniciar')]);
  expect(steps()).toBeGreaterThan(2);
  expect(dispatch.mock.calls).toMatchObject([[{ type: 'REPLACE', payload: { name: 'IniciarSolicitacao' } }]]);
});

/**
 * Each case gives the end of the test's name, a part of the expected message, and the step that
 * creates the obstacle. The steps are functions so that a spy or a changed row exists only in its
 * own test.
 */
const refusals: [string, string, () => unknown][] = [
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

test.each(refusals)('no start %s', async (_, message, prepare) => {
  // Every case uses an outage, which the crew-of-one case needs. The obstacle is created after the
  // screen is open, so it has to be noticed at the press.
  await open(true);
  await prepare();
  await apertar('Iniciar');
  await screen.findByText(message, { exact: false });
  expect([steps(), dispatch.mock.calls.length]).toEqual([0, 0]);
});

test('an order that was taken back meanwhile leads back to the home screen', async () => {
  await open();
  // Changed directly in the database while the screen is open, so the start has to look at the
  // stored status to notice it.
  await consultar(`UPDATE ENCAMINHAMENTOS SET SITUACAO = ${Situacao.Resgatada} WHERE ID = 3001`);
  await apertar('Iniciar');
  expect(dispatch.mock.calls).toMatchObject([[{ type: 'POP_TO', payload: { name: 'DashboardScreen' } }]]);
  expect(steps()).toBe(0);
});
