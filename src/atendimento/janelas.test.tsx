/*
 * Opens the windows of one order as the crew would, presses and types in them, and then compares
 * what the database, the disk and the drafts hold. Each window is rendered by abrir inside the
 * provider of order 3001, and goBack counts how often it closed itself. Android's Back is replaced
 * by a list of handlers, which ficaAberta asks. Database, drafts, disk and camera are shared by
 * the tests, so the beforeEach hooks must reset them before a window opens.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { ComponentType } from 'react';

import { getClienteConexao } from '@/base/clienteConexao';
import { EnumSolicitacoesOrigem as Origem, EnumEtapas, EnumTipoEtapa as Tipo } from '@/enums';
import { getEstado } from '@/estado/estado';
import { etapasMontadas } from '@/estado/fatias';
import { apagarRascunhos } from '@/estado/rascunhos';
import { armazenamento } from '@/platform/armazenamento';
import { disco } from '@/platform/arquivos.node';
import { camera } from '@/platform/fotos.node';
import { getAplicFotoAtendimentoEncaminhamento } from '@/services/envio/fotosAtendimento';
import { formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar, digitar, escolher } from '@/testes/tela';

import { setActiveTypeStep } from './acoesEtapas';
import { IniciarEncaminhamentoProvider } from './assistente/IniciarEncaminhamentoContext';
import { EtapaFotos } from './fotos/EtapaFotos';
import { ModalSolicitacaoFotos } from './fotos/ModalSolicitacaoFotos';
import { ModalSolicitacaoLacre } from './lacres/ModalSolicitacaoLacre';
import { getAplicMateriaisSolicitacao } from './materiais/materiais';
import { ModalMateriais } from './materiais/ModalMateriais';
import { ModalSoliciticaoObservacao } from './observacao/ModalSoliciticaoObservacao';
import { getAplicObservacaoAdicionalSolicitacoes } from './observacao/observacao';
import { ModalTrocaMedidorExecucao } from './vistoriaUc/ModalTrocaMedidorExecucao';

/** Android asks the newest first. The screen closes unless one of them keeps it. */
const mockAoVoltar: (() => boolean)[] = [];
/**
 * Asking is not free of effects: a handler that answers true may also open its question, which is
 * why such calls stand inside act. The search stops at the first true, so older handlers are not
 * called. An empty list gives false, and the screen closes.
 */
const ficaAberta = () => mockAoVoltar.some(tratar => tratar());
// Jest lifts this call above the imports. The factory may name an outer variable only because its
// name begins with "mock", and it reads the list no sooner than a window registers.
jest.mock('@/platform/botaoVoltar', () => ({
  aoApertarVoltar: (tratar: () => boolean) => {
    mockAoVoltar.unshift(tratar);
    // The place is looked up at removal, since newer handlers may have been put in front
    // meanwhile.
    return () => void mockAoVoltar.splice(mockAoVoltar.indexOf(tratar), 1);
  },
}));

/**
 * This window takes a route, while abrir renders its component without props, so the route is
 * filled in here.
 */
const TrocaMedidor = () => <ModalTrocaMedidorExecucao route={{ params: undefined }} />;

const goBack = jest.fn();
const fotos = getAplicFotoAtendimentoEncaminhamento();

/**
 * The windows take the order and their drafts from the provider and fail to make sense without it.
 * The result's unmount takes the screen away without pressing anything, which is not the same as
 * Voltar: the draft tests rest on that difference.
 */
function abrir(Janela: ComponentType) {
  return abrirTela(
    <IniciarEncaminhamentoProvider codigoEncaminhamento={3001}>
      <Janela />
    </IniciarEncaminhamentoProvider>,
    { goBack },
    Janela.name,
  );
}

/**
 * Checks nothing itself, so that it serves for refused values as well.
 */
async function adicionar(campo: string, valor: string) {
  await digitar(campo, valor);
  await apertar('Adicionar');
}

/**
 * The pattern may match the name or the code shown in the list: /Cabo/ and /70/ pick the same
 * material.
 */
async function escolherEAdicionar(lista: string, linha: RegExp, campo: string, valor: string) {
  await apertar(`Pesquisar ${lista}`);
  await apertar(linha);
  await adicionar(campo, valor);
}

beforeAll(abrirBanco);
// The order counts: tables are emptied before they are filled, and drafts go too, or a window
// would open with what an earlier test had typed.
beforeEach(async () => {
  jest.clearAllMocks();
  await esvaziarBanco();
  await apagarRascunhos(3001);
  await formarEquipe();
  // The row's ID and its IDMATERIAL differ on purpose of the checks: the windows must store 70 and
  // 80, not 1 and 2.
  await consultar(
    `INSERT INTO MATERIAIS (ID, IDMATERIAL, NOME, ATIVO) VALUES (1, 70, 'Cabo', 1), (2, 80, 'Fita', 1)`,
  );
  await consultar(`INSERT INTO LOCAL_LACRES (ID, NOME, ATIVO) VALUES (5, 'Tampa', 1)`);
  await receberOrdem({ origem: Origem.Consumidor, microgeracao: true });
});
// clearAllMocks only forgets the calls. Without this, a save that never ends would still be in
// place for the next test.
afterEach(() => jest.restoreAllMocks());

/**
 * Nothing sorts these rows, so the expected arrays follow the order in which the list was stored.
 */
const materiais = () =>
  consultar('SELECT IDMATERIAL AS id, QTDE_MATERIAIS AS qty FROM SOLICITACOES_MATERIAIS');

test('materials: one row each, with the number that was typed last, stored as a whole', async () => {
  abrir(ModalMateriais);
  await screen.findByText('Nenhum material informado.');
  await escolherEAdicionar('Material', /Cabo/, 'Quantidade', '0');
  // The material is picked once, before the loop, and must stay chosen through every refusal. The
  // length of 1 shows that a repeated refusal does not pile up messages.
  for (const wrong of ['-2', '  ', 'x1']) {
    await adicionar('Quantidade', wrong);
    expect(screen.getAllByText('Para salvar insira a quantidade.')).toHaveLength(1);
  }
  await adicionar('Quantidade', '3');
  // Quantities end up as whole numbers: "12m" is stored as 12 and "1,5" as 1.
  await escolherEAdicionar('Material', /Fita/, 'Quantidade', '12m');
  // Material 70 is already in the list with 3. Adding it again replaces that quantity in its
  // place, so there are still two rows and 70 comes first.
  await escolherEAdicionar('Material', /70/, 'Quantidade', '1,5');

  // Only the first call fails; the later ones reach the real method.
  const save = jest
    .spyOn(getAplicMateriaisSolicitacao(), 'substituir')
    .mockRejectedValueOnce(new Error('ocupado'));
  await apertar('SALVAR');
  await screen.findByText('ocupado');
  await apertar('Ok');
  // After the failed save nothing is stored and the window is still open, so the crew can press
  // again.
  expect([await materiais(), goBack.mock.calls.length]).toEqual([[], 0]);

  // Two presses in a row must not double the rows, because each save replaces the whole list.
  await apertar('SALVAR');
  await apertar('SALVAR');
  expect(await materiais()).toEqual([
    { id: 70, qty: 1 },
    { id: 80, qty: 12 },
  ]);
  // The failed call is one, so more than one proves that a later press did reach the store.
  expect(save.mock.calls.length).toBeGreaterThan(1);
});

test('materials that cannot be read are not written over; removing all of them is a change, too', async () => {
  // Stored before the spy is set, so that there is something to lose when the read fails.
  await getAplicMateriaisSolicitacao().substituir(7001, [{ idMaterial: 70, qtdeMateriais: 2 }]);
  jest.spyOn(getAplicMateriaisSolicitacao(), 'ler').mockRejectedValueOnce(new Error('ocupado'));
  abrir(ModalMateriais);
  await screen.findByText('ocupado');
  await apertar('Ok');
  // The list on screen is empty only because it could not be read. Saving it now would delete the
  // stored row, so neither saving nor adding is possible until a read succeeds.
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'SALVAR' }).disabled).toBe(true);
  expect(screen.queryByRole('button', { name: 'Adicionar' })).toBeNull();

  await apertar('Tentar novamente');
  await apertar('Remover Cabo');
  await apertar('SALVAR');
  // After a good read, an empty list is a valid result and clears the table.
  expect(await materiais()).toEqual([]);
});

test('what stands in the inputs outlives the removal of another material, and is added before another one opens', async () => {
  await getAplicMateriaisSolicitacao().substituir(7001, [
    { idMaterial: 70, qtdeMateriais: 2 },
    { idMaterial: 80, qtdeMateriais: 5 },
  ]);
  const quantidade = () => screen.getByLabelText<HTMLInputElement>('Quantidade').value;
  abrir(ModalMateriais);
  // Pressing a row puts its values into the inputs, here Cabo with 2.
  await apertar(/Cabo.*2/);
  await digitar('Quantidade', '3');
  await apertar('Remover Fita');
  expect(quantidade()).toBe('3');
  // The inputs now name Fita, so the 3 typed for Cabo is never added and Cabo's row still shows 2.
  await escolher('Material', /^80/, 'button');
  await digitar('Quantidade', '');
  // Opening another row first adds what is in the inputs. The quantity is empty, so that fails and
  // Cabo does not open. With 7 typed, the same press adds Fita with 7 and then loads Cabo's 2.
  await apertar(/Cabo.*2/);
  await screen.findByText('Para salvar insira a quantidade.');
  await digitar('Quantidade', '7');
  await apertar(/Cabo.*2/);
  await screen.findByText('Quantidade: 7');
  await waitFor(() => expect(quantidade()).toBe('2'));
  // Cabo is the row in the inputs this time, so removing it empties them, unlike the removal of
  // Fita above.
  await apertar('Remover Cabo');
  expect(quantidade()).toBe('');
  await apertar('SALVAR');
  expect(await materiais()).toEqual([{ id: 80, qty: 7 }]);
});

test('who only looks at materials may go back unasked; what was removed meanwhile is added again', async () => {
  const antes = [
    { idMaterial: 70, qtdeMateriais: 2 },
    { idMaterial: 80, qtdeMateriais: 5 },
  ];
  await getAplicMateriaisSolicitacao().substituir(7001, antes);
  abrir(ModalMateriais);
  // Going from one row to the next adds the first one again unchanged, and that must not count as
  // a change.
  await apertar(/Fita.*5/);
  await apertar(/Cabo.*2/);
  await screen.findByDisplayValue('2');
  expect(ficaAberta()).toBe(false);

  await escolher('Material', /^80/, 'button');
  // The inputs name material 80 at this moment, so removing Cabo leaves their quantity of 2 alone.
  // Picking 70 again makes it 70 with 2, which SALVAR adds after the untouched 80 with 5.
  await apertar('Remover Cabo');
  await escolher('Material', /^70/, 'button');
  await apertar('SALVAR');
  expect(await materiais()).toEqual([
    { id: 80, qty: 5 },
    { id: 70, qty: 2 },
  ]);
});

test('a seal is corrected in its place; what is typed is saved, added or not', async () => {
  abrir(ModalSolicitacaoLacre);
  await screen.findByText('Nenhum lacre informado.');
  await escolherEAdicionar('Local do Lacre', /Tampa/, 'Lacre', 'A1');
  await apertar(/Tampa.*A1/);
  // The row is open for correction, so SALVAR checks the inputs too and refuses the empty seal,
  // although the list still holds a valid A1.
  fireEvent.change(screen.getByLabelText('Lacre'), { target: { value: '' } });
  await apertar('SALVAR');
  await screen.findByText('Para salvar insira o lacre.');
  fireEvent.change(screen.getByLabelText('Lacre'), { target: { value: 'A2' } });
  await apertar('SALVAR');
  // One row, not two: A2 took the place of A1 without a press on Adicionar.
  expect(await consultar('SELECT LACRE, IDLOCALLACRE FROM SOLICITACOES_LACRES')).toEqual([
    { LACRE: 'A2', IDLOCALLACRE: 5 },
  ]);
});

test('what was typed and not saved goes with the closed window: it would look like stored', async () => {
  const observacao = async () => (await screen.findByLabelText<HTMLTextAreaElement>('Observação')).value;
  const saved = abrir(ModalSoliciticaoObservacao);
  await digitar('Observação', 'Portão azul');
  await apertar('SALVAR');
  saved.unmount();
  const dropped = abrir(ModalSoliciticaoObservacao);
  await digitar('Observação', 'Cão bravo');
  // Voltar is what drops the draft. An unmount alone would keep it, as the next test shows.
  await apertar('Voltar');
  dropped.unmount();
  abrir(ModalSoliciticaoObservacao);
  expect(await observacao()).toBe('Portão azul');
});

test('a window that the crew has not closed keeps what it had not saved, whatever took the screens away', async () => {
  camera.nomes = ['a.jpg'];
  const telas = [abrir(ModalSoliciticaoObservacao), abrir(ModalSolicitacaoFotos)];
  await digitar('Observação', 'Portão azul');
  await apertar('Galeria');
  await screen.findByText('Excluir');
  // Both windows vanish without Voltar or SALVAR, as when the system takes the screens away.
  await act(async () => telas.forEach(tela => tela.unmount()));

  abrir(ModalSoliciticaoObservacao);
  await screen.findByDisplayValue('Portão azul');
  abrir(ModalSolicitacaoFotos);
  await screen.findByText('Excluir');
  // The draft refers to the picked file, so the unmount must not delete it, nor the reopening copy
  // it.
  expect([...disco.values()].map(String)).toEqual(['a.jpg']);
});

test.each([
  ['Observação', ModalSoliciticaoObservacao],
  ['Lacre', ModalSolicitacaoLacre],
  ['Disjuntor', TrocaMedidor],
])(
  "Android's Back asks before it takes along what was not saved, also before a restart: %s",
  async (campo, Modal) => {
    const antes = abrir(Modal);
    await screen.findByLabelText(campo);
    // An untouched window has nothing to lose, and Back closes it without a question.
    expect(ficaAberta()).toBe(false);
    await digitar(campo, 'Cão bravo');
    antes.unmount();

    abrir(Modal);
    // The text comes from the draft, and must still count as unsaved although nothing was typed
    // since the window opened.
    await screen.findByDisplayValue('Cão bravo');
    for (const resposta of ['Não', 'Sim']) {
      // In the second round this shows that "Não" left the window open. Only "Sim" closes it, and
      // just once.
      expect(goBack).not.toHaveBeenCalled();
      await act(async () => expect(ficaAberta()).toBe(true));
      await screen.findByText('Sair sem salvar?');
      await apertar(resposta);
    }
    await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
  },
);

test("Android's Back waits until the window has saved", async () => {
  const gravar = jest.spyOn(getAplicObservacaoAdicionalSolicitacoes(), 'gravar');
  // A promise that never settles holds the window in the middle of saving.
  gravar.mockReturnValue(new Promise(() => undefined));
  abrir(ModalSoliciticaoObservacao);
  await digitar('Observação', 'Cão bravo');
  await apertar('SALVAR');
  // Back is held off, but without the question: leaving is no choice while the save is running.
  await act(async () => expect(ficaAberta()).toBe(true));
  expect(screen.queryByText('Sair sem salvar?')).toBeNull();
});

describe('photos', () => {
  const guardadas = () => fotos.recuperarFotosAtendimentoEncaminhamento(20001);
  // Reads the store anew at each call, so it shows the state after the window's dispatches.
  const grupo = () => getEstado().getState().etapas.RequestSteps[0];

  // Runs after the outer hook, so the UPDATE finds the services that the received order brought
  // along.
  beforeEach(async () => {
    disco.clear();
    jest.spyOn(getClienteConexao(), 'responde').mockResolvedValue(false);
    // The camera is one object for all tests. A failure or delay that one of them sets would
    // otherwise stay for the next.
    Object.assign(camera, { nomes: ['a.jpg', 'b.jpg'], falha: undefined, demora: undefined });
    await consultar('UPDATE SERVICOS_SOLICITADOS SET EXIGE_FOTO = 1');
  });

  test('those picked before a failure are saved; the window closes while they go up, once', async () => {
    // The upload never ends, so the window can close only if it doesn't wait for it.
    jest.spyOn(fotos, 'uploadFotos').mockReturnValue(new Promise(() => undefined));
    camera.falha = 'Sem espaço';
    abrir(ModalSolicitacaoFotos);
    await apertar('Galeria');
    await screen.findByText('Sem espaço');
    await apertar('Ok');
    await apertar('SALVAR');
    await apertar('SALVAR');
    expect((await guardadas()).map(({ nomeArquivo }) => nomeArquivo)).toEqual(['a.jpg', 'b.jpg']);
    // The second press neither closes the window again nor stores the two photos twice.
    expect([goBack.mock.calls.length, disco.size]).toEqual([1, 2]);
  });

  test.each(['SALVAR', 'Voltar'])(
    'photos stay as they are when the app ended right after storing them: %s',
    async botao => {
      const tela = abrir(ModalSolicitacaoFotos);
      await apertar('Galeria');
      // Copied while the photos are picked but not saved, and put back after the unmount, so that
      // the closing window can't write over it. Together this is the state of an app that ended
      // after storing the photos and before dropping the draft.
      const rascunho = await armazenamento.getItem('rascunho/3001');
      await apertar('SALVAR');
      await act(async () => tela.unmount());
      await armazenamento.setItem('rascunho/3001', rascunho!);

      const again = abrir(ModalSolicitacaoFotos);
      await apertar(botao);
      await act(async () => again.unmount());
      // The old draft still lists both photos as unsaved. Saving must not store them again, and
      // going back must not delete files that stored photos need.
      expect((await guardadas()).map(({ nomeArquivo }) => nomeArquivo)).toEqual(['a.jpg', 'b.jpg']);
      expect(disco.size).toBe(2);
    },
  );

  test('the photo step is completed, and an open step stays open', async () => {
    const step = { step: EnumEtapas.Fotos, completed: false, buttonText: '' };
    getEstado().dispatch(etapasMontadas(3001, [{ StepType: Tipo.Fotos, Completed: false, Steps: [step] }]));
    // Another step is the open one, so completing the photos could wrongly move the wizard on; the
    // last check rules that out.
    getEstado().dispatch(setActiveTypeStep(EnumEtapas.Conclusao, Tipo.Conclusao));
    await consultar(`INSERT OR IGNORE INTO SERVICOS_SOLICITADOS (ID, NOME, EXIGE_FOTO) VALUES (1, 'x', 1)`);
    abrir(ModalSolicitacaoFotos);
    await apertar('Camera');
    await apertar('SALVAR');
    expect(grupo()).toMatchObject({ Completed: true, Steps: [{ completed: true }] });
    expect(getEstado().getState().etapas.ActiveTypeStep).toBe(Tipo.Conclusao);
  });

  test('an order that is opened at its photos shows their window', async () => {
    const Stack = createStackNavigator();
    // A real navigator is needed here, since the step opens the window by its route name.
    render(
      <NavigationContainer>
        <IniciarEncaminhamentoProvider codigoEncaminhamento={3001}>
          <Stack.Navigator>
            <Stack.Screen name="IniciarSolicitacao" component={EtapaFotos} />
            <Stack.Screen name="ModalSolicitacaoFotos" component={ModalSolicitacaoFotos} />
          </Stack.Navigator>
        </IniciarEncaminhamentoProvider>
      </NavigationContainer>,
    );
    await screen.findByText('Galeria');
  });

  test('what is dropped takes its file along, and nothing else', async () => {
    const tela = abrir(ModalSolicitacaoFotos);
    await apertar('Galeria');
    await apertar('SALVAR');
    tela.unmount();

    const again = abrir(ModalSolicitacaoFotos);
    await apertar('Excluir', 'button', 0);
    // Deleting a stored photo takes effect at once, so nothing is left to save and Back doesn't
    // ask.
    expect(ficaAberta()).toBe(false);
    await apertar('Galeria');
    // The gallery brought a.jpg and b.jpg once more. Voltar drops these two with their files,
    // while the stored b.jpg keeps its own.
    await apertar('Voltar');
    again.unmount();
    expect((await guardadas()).map(({ nomeArquivo }) => nomeArquivo)).toEqual(['b.jpg']);
    expect([...disco.values()].map(String)).toEqual(['b.jpg']);
  });

  test("Android's Back asks while they are being stored, too. What arrives later leaves no file", async () => {
    let chegar = () => {};
    // A promise runs its function at once, so chegar is already the real release when the test
    // calls it.
    camera.demora = new Promise(pronto => (chegar = pronto));
    abrir(ModalSolicitacaoFotos);
    await apertar('Galeria');
    // No photo has arrived yet, but one under way counts as unsaved.
    await act(async () => expect(ficaAberta()).toBe(true));
    await apertar('Sim');
    await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
    // The photo arrives when its window is gone. Nobody could save it any more, so its file has to
    // be removed.
    await act(async () => chegar());
    await waitFor(() => expect(disco.size).toBe(0));
  });
});
