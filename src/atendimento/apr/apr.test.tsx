import { act, fireEvent, screen, waitFor } from '@testing-library/react';

import { onAssembleStep, setActiveTypeStep } from '@/atendimento/acoesEtapas';
import { IniciarEncaminhamentoProvider } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { esperar } from '@/base/espera';
import { navegacaoRaiz } from '@/componentes/navegacaoRaiz';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumEtapas, EnumFormaApr, EnumInformarAPR, EnumSolicitacoesOrigem, EnumTipoEtapa } from '@/enums';
import { getEstado } from '@/estado/estado';
import { etapasMontadas } from '@/estado/fatias';
import { apagarRascunhos } from '@/estado/rascunhos';
import { getAplicParametrosSolicitacoes } from '@/listas/parametrosSolicitacoes';
import { ZebraModule } from '@/platform/impressora';
import { impressora } from '@/platform/impressora.node';
import { gps } from '@/platform/localizacao.node';
import { getAplicParametrosImpressao } from '@/printing/parametrosImpressao';
import { abrirAssistente, concluirAtendimento, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar, digitar, escolher } from '@/testes/tela';
import { getAplicConclusaoSolicitacao } from '@/visita/conclusaoSolicitacao';
import { getAplicEstorno } from '@/visita/estorno';

import { getAplicApr } from './apr';
import { imprimirApr } from './imprimirApr';
import { comMarcas, marcarMedida, marcasDe, SEM_MARCAS } from './marcas';
import { ModalSolicitacaoApr } from './ModalSolicitacaoApr';

const { Obrigatorio, Opcional } = EnumInformarAPR;
const FEITA = { latitude: -28.5, longitude: -49.25 };
const navigate = jest.fn();
/**
 * As this closes nothing, a test unmounts the window itself before it goes on elsewhere.
 */
const goBack = jest.fn();
let ordem: Encaminhamento;

/**
 * The order of the steps counts: the complement can be changed only once the order is there. The
 * UPDATE has no WHERE, as the emptied database holds just this one order.
 */
async function receber(informar: string, formaApr: EnumFormaApr = EnumFormaApr.AprDigital): Promise<void> {
  await getAplicParametrosSolicitacoes().salvar({ formaApr });
  ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros });
  await consultar(`UPDATE SOLICITACOES_COMPLEMENTO SET INFORMAR_APR = '${informar}'`);
}

/**
 * navegacao comes last, so that a test can add to the navigation or replace navigate.
 */
const naEtapa = (tipo: EnumTipoEtapa = EnumTipoEtapa.AprDigital, navegacao: object = {}) =>
  abrirAssistente(ordem, EnumEtapas.Apr, tipo, { navigate, ...navegacao });

/**
 * With daEtapa false the window behaves as if opened from the menu: saving leaves the wizard's
 * step alone.
 */
const abrirJanela = (daEtapa = true) =>
  abrirTela(
    <IniciarEncaminhamentoProvider codigoEncaminhamento={ordem.id}>
      <ModalSolicitacaoApr route={{ params: { daEtapa } }} />
    </IniciarEncaminhamentoProvider>,
    { goBack },
  );

/** Eva signs in on the same phone. */
const entrarOutro = () => consultar('UPDATE USUARIOS SET LOGADO = ID = 8');

const etapaAtiva = () => getEstado().getState().etapas.ActiveStep;
/**
 * The ! takes the analysis for granted; a test that has deleted it reads through getAplicApr
 * itself.
 */
const gravada = async () => (await getAplicApr().ler(ordem.codigoZTSolicitacao))!;
const relato = () => getAplicConclusaoSolicitacao().sincronizarConclusaoSolicitacaoAtendimento(ordem.id);

/** Just enough for the analysis to be complete. */
async function marcarTudo(): Promise<void> {
  await apertar('Riscos', 'tab');
  // The risk brings its measures along, '1/10' and '1/11'. The two presses that follow take one of
  // them off and put it on again, so both are ticked at the end, together with equipment 2 and 6.
  await apertar('Choque elétrico', 'switch');
  await apertar('Aterrar o circuito, Choque elétrico', 'switch');
  await apertar('Aterrar o circuito, Choque elétrico', 'switch');
  await apertar('Proced.', 'tab');
  await apertar('Isolar a área de trabalho', 'switch');
}

async function responderImpressao(resposta: 'Sim' | 'Não'): Promise<void> {
  // The question comes only after the save, the step and the closing, hence the longer wait.
  await screen.findByText('Deseja imprimir a APR', {}, { timeout: 3000 });
  await apertar(resposta);
}

beforeAll(abrirBanco);
// Drafts are meant to outlive an unmount, so those of the test before have to go, too.
// clearAllMocks empties the recorded calls, which lets toHaveBeenCalledTimes(1) count for one test
// alone.
beforeEach(async () => {
  jest.clearAllMocks();
  await esvaziarBanco();
  await apagarRascunhos(3001);
  await formarEquipe();
  // Ana is signed in at the start, so 7 is the user expected in what is stored. entrarOutro sets
  // LOGADO to the outcome of ID = 8, which is 1 for Eva and 0 for Ana.
  await consultar(`INSERT INTO USUARIOS (ID, NOME, USUARIO, SENHA, LOGADO)
    VALUES (7, 'Ana', 'ana', '', 1), (8, 'Eva', 'eva', '', 0)`);
  await getAplicParametrosImpressao().salvar({ endereco: 'AC:3F:A4:00:00:01', nome: 'XXRA01' });
  gps.posicao = FEITA;
  impressora.alcancavel = true;
  impressora.programas = [];
});

test('a mandatory analysis goes from its first sheet to the report', async () => {
  await receber(Obrigatorio);
  const etapa = await naEtapa();
  // The mandatory step asks for the window by itself, without a press. Going on without filling it
  // in is then refused with a message.
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('ModalSolicitacaoApr', { daEtapa: true }));
  await apertar('Avançar');
  await screen.findByText(/^Não foram preenchidos os dados da apr para a solicitação \d/);
  etapa.unmount();

  const janela = abrirJanela();
  await escolher('Tarefa', 'Emergência');
  await digitar('Local', 'Rua das Flores');
  // Saved with a text but without a tick: the lack of equipment is reported first, before risks
  // and procedures.
  await apertar('SALVAR');
  await screen.findByText('Não foi informado nenhum EPI/EPC na APR');
  await apertar('Ok');
  await marcarTudo();

  await apertar('EPI/EPC', 'tab');
  await screen.findByText('Conjunto de aterramento temporário');
  await apertar('EPIs');
  await apertar('Luva isolante', 'checkbox');
  await apertar('Capacete com jugular', 'checkbox');
  // Voltar takes back both presses of this round. Only the helmet pressed in the second round
  // stays, so it adds code 1 to the 2 and 6 that marcarTudo has brought.
  await apertar('Voltar');
  await apertar('EPIs');
  await apertar('Capacete com jugular', 'checkbox');
  // Two save buttons are on the screen, and the second one, at index 1, belongs to the sheet. The
  // next press saves the window.
  await apertar('SALVAR', 'button', 1);
  await apertar('SALVAR');
  await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
  expect(etapaAtiva()).toBe(EnumEtapas.Conclusao);

  await responderImpressao('Sim');
  // The mark follows only once the printer has taken the program, so the test waits for it before
  // it counts the programs.
  await waitFor(async () => expect((await gravada()).impressa).toBe(true));
  expect(impressora.programas).toHaveLength(1);
  janela.unmount();

  await concluirAtendimento(ordem.id);
  // The used entries come first in each list: 1, 2 and 6 before 3, 4 and 5, and procedure 3 before
  // the others. Procedures report 1 or 2 where the other lists have 'S' or 'N'. The description
  // that was left empty arrives as a space.
  expect(await relato()).toMatchObject({
    numeroApr: 1,
    numeroAprVinculada: null,
    apr: {
      descricaoTarefa: ' ',
      epiEpcs: [
        { codigoEpiEpc: 1, utilizado: 'S' },
        { codigoEpiEpc: 2, utilizado: 'S' },
        { codigoEpiEpc: 6, utilizado: 'S' },
        { codigoEpiEpc: 3, utilizado: 'N' },
        { codigoEpiEpc: 4, utilizado: 'N' },
        { codigoEpiEpc: 5, utilizado: 'N' },
      ],
      local: 'Rua das Flores',
      riscos: [1, 2, 3, 4].map(codigoRisco => ({ codigoRisco, utilizado: codigoRisco === 1 ? 'S' : 'N' })),
      medidasDeControleDeRiscos: [
        [1, 10],
        [1, 11],
        [2, 20],
        [3, 30],
        [4, 40],
      ].map(([codigoRisco, codigoMedidaDeControle]) => ({
        codigoMedidaDeControle,
        codigoRisco,
        utilizado: codigoRisco === 1 ? 'S' : 'N',
      })),
      procedimentos: [
        { codigoProcedimento: 3, utilizado: 1 },
        { codigoProcedimento: 1, utilizado: 2 },
        { codigoProcedimento: 2, utilizado: 2 },
        { codigoProcedimento: 4, utilizado: 2 },
      ],
      impressa: 'S',
      ...FEITA,
      usuarioApr: '7',
      usuarioImpressao: '7',
      numeroFuncionarios: 2,
      codigoEquipe: 1,
      numeroApr: 1,
      tarefa: 4,
    },
  });

  // The reversal takes back date, user, print, texts and ticks. What belongs to the analysis
  // itself stays: the second measure still lists its two pieces of equipment.
  await getAplicEstorno().estornoAtendimentoEncaminhamento(ordem.id);
  const estornada = await gravada();
  expect(estornada).toMatchObject({
    dataApr: null,
    codigoUsuarioApr: null,
    impressa: null,
    local: '',
    tarefa: 0,
  });
  expect(marcasDe(estornada)).toEqual(SEM_MARCAS);
  expect(estornada.riscos[0].medidasControle[1].episEpcs).toHaveLength(2);
});

test('equipment that is ticked and not saved outlives the end of the app, and Android’s Back asks first', async () => {
  await receber(Obrigatorio);
  const antes = abrirJanela();
  await apertar('EPI/EPC', 'tab');
  await apertar('EPIs');
  await apertar('Luva isolante', 'checkbox');
  // Unmounting without a save stands for the end of the app: only the draft can bring the tick
  // back.
  antes.unmount();

  abrirJanela();
  await apertar('EPI/EPC', 'tab');
  // Counts the names on the screen. With the sheet closed these are just the ones ticked, listed
  // under the bar.
  const usadas = () => screen.queryAllByText(/^(Luva isolante|Capacete com jugular)$/).length;
  await waitFor(() => expect(usadas()).toBe(1));
  await apertar('EPIs');
  const apertarVoltar = async () => {
    // A press beside the sheet does the same, but for the second one of a double press.
    await act(() => esperar(350));
    await act(async () => fireEvent.click(screen.getByTestId('fundo')));
  };
  await apertar('Capacete com jugular', 'checkbox');
  await apertarVoltar();
  await screen.findByText('Sair sem salvar?');
  // Não leaves the sheet open with the helmet still ticked, so the next attempt has to ask again.
  await apertar('Não');
  await apertarVoltar();
  // Sim brings back the marks from the opening of the sheet. The glove counts among them, as the
  // draft had it before, and the helmet goes: 1 name is left.
  await apertar('Sim');
  await waitFor(() => expect(usadas()).toBe(1));
});

test('a save that fails stores nothing, and loses nothing of what was ticked', async () => {
  await receber(Obrigatorio);
  // The window is opened without the wizard here, so the active step is set by hand. Otherwise the
  // later check that it hasn't moved would prove nothing.
  getEstado().dispatch(setActiveTypeStep(EnumEtapas.Apr, EnumTipoEtapa.AprDigital));
  abrirJanela();
  await marcarTudo();
  // The trigger makes any update of the analysis fail. The ticks belong to the same save, so none
  // of them may be stored either.
  await consultar(`CREATE TRIGGER CHEIO BEFORE UPDATE ON SOLICITACOES_APR
    BEGIN SELECT RAISE(ABORT, 'disco cheio'); END`);
  await apertar('SALVAR');
  await screen.findByText(/Falha no banco de dados/);
  await apertar('Ok');
  expect(marcasDe(await gravada())).toEqual(SEM_MARCAS);
  expect(etapaAtiva()).toBe(EnumEtapas.Apr);
  expect(goBack).not.toHaveBeenCalled();

  await consultar('DROP TRIGGER CHEIO');
  // Nothing is ticked again before this second attempt: what it stores is what the form has kept
  // since the failure.
  await apertar('SALVAR');
  await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
  expect(marcasDe(await gravada())).toEqual({
    episEpcs: [2, 6],
    riscos: [1],
    medidas: ['1/10', '1/11'],
    procedimentos: [3],
  });
  await responderImpressao('Não');
});

test('a print keeps what was ticked, but makes no analysis complete', async () => {
  await receber(Obrigatorio);
  const janela = abrirJanela();
  await apertar('Proced.', 'tab');
  await apertar('Isolar a área de trabalho', 'switch');
  // Without a printer in reach the crew is asked, and Sim leads to another screen through
  // navegacaoRaiz. That call is caught here, since no navigator is running.
  impressora.alcancavel = false;
  const irPara = jest.spyOn(navegacaoRaiz, 'navigate').mockImplementation(() => undefined);
  await apertar('Imprimir');
  await apertar('Sim');
  await waitFor(() => expect(irPara).toHaveBeenCalled());
  // The answers are stored before the print: procedure 3 is there although nothing came out, but
  // the analysis has neither a date nor a print mark.
  expect(await gravada()).toMatchObject({ dataApr: null, impressa: null });
  expect(marcasDe(await gravada()).procedimentos).toEqual([3]);

  impressora.alcancavel = true;
  await apertar('Imprimir');
  await waitFor(async () => expect((await gravada()).impressa).toBe(true));
  janela.unmount();

  await naEtapa();
  // The print has gone through by now, yet the step still names what is lacking, since just a
  // procedure was ticked.
  await apertar('Avançar');
  await screen.findByText('Não foi informado nenhum EPI/EPC na APR');
  expect(etapaAtiva()).toBe(EnumEtapas.Apr);
});

test('what changes while the printer is at it isn’t on the paper', async () => {
  await receber(Opcional);
  const imprimirEnquanto = async (mudar: () => Promise<void>) => {
    // The change runs in place of the next print, which is the moment between reading the analysis
    // and marking it as printed.
    jest.spyOn(ZebraModule, 'imprimir').mockImplementationOnce(mudar);
    await imprimirApr(ordem, FEITA);
  };
  // Eva confirms while Ana's print is running. The analysis then belongs to 8, but the print stays
  // with 7, who started it.
  await imprimirEnquanto(async () => {
    await entrarOutro();
    await getAplicApr().confirmar(ordem.codigoZTSolicitacao, null);
  });
  expect(await gravada()).toMatchObject({ codigoUsuarioApr: 8, impressa: true, codigoUsuarioImpressao: 7 });
  // A reversal during the print wins: the cleared analysis isn't marked as printed afterwards.
  await imprimirEnquanto(() => getAplicEstorno().estornoAtendimentoEncaminhamento(ordem.id));
  expect(await gravada()).toMatchObject({ codigoUsuarioApr: null, impressa: null });
});

test('a print after the departure has its own hour, and no other place than the phone knows', async () => {
  await receber(Opcional);
  await getAplicApr().confirmar(ordem.codigoZTSolicitacao, FEITA);
  const { dataApr } = await gravada();
  // Puts the wizard at the final departure, after the crew has left the site.
  getEstado().dispatch(await onAssembleStep(ordem, [EnumEtapas.PartidaFinal]));
  // Without a position the place of the confirmation stays, while the date becomes that of the
  // print. With a position, as in the second print, that one is taken over.
  await imprimirApr(ordem, null);
  const impressa = await gravada();
  expect(impressa).toMatchObject({ ...FEITA, impressa: true });
  expect(impressa.dataApr).not.toEqual(dataApr);
  const empresa = { latitude: -28.75, longitude: -49.5 };
  await imprimirApr(ordem, empresa);
  expect(await gravada()).toMatchObject(empresa);
});

test('a new visit clears what the crew has ticked, and leaves the ticks of the back office', async () => {
  await receber(Obrigatorio);
  // Written straight into the table, the tick stands for one that came with the order, not from
  // the crew.
  await consultar('UPDATE SOLICITACOES_APR_PROCEDIMENTOS SET UTILIZADO = 1 WHERE IDPROCEDIMENTOZEL = 1');
  const marcados = async () => marcasDe(await gravada()).procedimentos;
  const limpar = () => getAplicEstorno().limparRegistros(ordem.codigoZTSolicitacao);
  // The crew has answered nothing yet, so clearing leaves procedure 1 ticked.
  await limpar();
  expect(await marcados()).toEqual([1]);

  abrirJanela();
  await apertar('Proced.', 'tab');
  await apertar('Isolar a área de trabalho', 'switch');
  impressora.alcancavel = false;
  // The print fails, but it stores the crew's answers first, and the record now has two
  // procedures. From then on the same clearing takes both, 1 as well as 3.
  await apertar('Imprimir');
  await waitFor(async () => expect(await marcados()).toHaveLength(2));
  await limpar();
  expect(await marcados()).toEqual([]);
});

test('an analysis that was confirmed on site stays as it is until something in it changes', async () => {
  await receber(Opcional);
  const janela = abrirJanela(false);
  await marcarTudo();
  await apertar('SALVAR');
  await responderImpressao('Não');
  janela.unmount();
  const dataImpressao = new Date('2026-03-02T12:00:00Z');
  // The print is written into the record by hand, with a fixed date that can be compared exactly
  // later on.
  await getAplicApr().gravar(ordem.codigoZTSolicitacao, { impressa: true, dataImpressao });

  // From here on the device has no position, so FEITA can only survive if the stored place is
  // kept. The presses on Ok close the message that comes up on opening.
  delete gps.posicao;
  const avancarNaEtapa = async () => {
    const etapa = await naEtapa();
    await apertar('Ok');
    await screen.findByText('EDITAR APR');
    await apertar('Avançar');
    await waitFor(() => expect(etapaAtiva()).not.toBe(EnumEtapas.Apr));
    etapa.unmount();
  };
  const { dataApr: antes } = await gravada();
  // The first pass through the step gives the analysis a new date, but keeps its place and its
  // print.
  await avancarNaEtapa();
  const confirmada = await gravada();
  expect(confirmada).toMatchObject({ ...FEITA, impressa: true, dataImpressao });
  expect(confirmada.dataApr).not.toEqual(antes);

  await entrarOutro();
  // Eva passes the step too, then ticks a procedure and takes it off again before saving. As the
  // answers are the same in the end, user 7 and the date of the first pass have to stay.
  await avancarNaEtapa();
  const olhada = abrirJanela(false);
  await apertar('Ok');
  await apertar('Proced.', 'tab');
  await apertar('Isolar a área de trabalho', 'switch');
  await apertar('Isolar a área de trabalho', 'switch');
  await apertar('SALVAR');
  await responderImpressao('Não');
  expect(await gravada()).toMatchObject({ codigoUsuarioApr: 7, dataApr: confirmada.dataApr });
  olhada.unmount();

  // Back at the company, where the device finds no position.
  getEstado().dispatch(await onAssembleStep(ordem, [EnumEtapas.PartidaFinal]));
  impressora.alcancavel = false;
  abrirJanela(false);
  await apertar('Ok');
  await apertar('Proced.', 'tab');
  // This is a real change. Even though the print fails, the analysis becomes Eva's, with a new
  // date and 0 for both coordinates, as no position is known. The date of the earlier print stays.
  await apertar(/^Planejar/, 'switch');
  await apertar('Imprimir');
  await screen.findByText(/^Falha na comunicação com a impressora/);
  const mudada = await gravada();
  expect(mudada).toMatchObject({ codigoUsuarioApr: 8, latitude: 0, longitude: 0, dataImpressao });
  expect(mudada.dataApr).not.toEqual(confirmada.dataApr);
});

test('an analysis that the back office asked for only during the visit stays that of its user, too', async () => {
  await receber(Opcional);
  // The wizard is set up with no steps, so the analysis has no step of its own in this visit.
  getEstado().dispatch(etapasMontadas(ordem.id, []));
  const confirmar = async () => getAplicApr().confirmar(ordem.codigoZTSolicitacao, FEITA);
  await confirmar();
  // Eva confirms the same analysis with nothing changed, and it stays with user 7.
  await entrarOutro();
  await confirmar();
  expect((await gravada()).codigoUsuarioApr).toBe(7);
});

test('who goes on without an analysis has made none, whatever the back office has ticked', async () => {
  await receber(Opcional);
  // Ticks that came with the order don't count as an analysis of the crew: after Sim the report
  // has null for apr, even with all risks marked.
  await consultar('UPDATE SOLICITACOES_APR_RISCOS SET UTILIZADO = 1');
  await naEtapa();
  await apertar('Avançar');
  await apertar('Sim');
  await waitFor(() => expect(etapaAtiva()).toBe(EnumEtapas.Conclusao));
  await concluirAtendimento(ordem.id);
  expect(await relato()).toMatchObject({ apr: null });
});

test('an analysis on paper is linked by its number', async () => {
  await receber(Opcional, EnumFormaApr.VincularNumeroApr);
  const { unmount } = await naEtapa(EnumTipoEtapa.AprNumeroVinculado);
  // Since the analysis is optional, '12a' isn't refused at the field but leads to the question.
  // Não stores nothing and stays on the step.
  await digitar('Nº APR', '12a');
  await apertar('Avançar');
  await screen.findByText(/^Não foi informada uma APR/);
  await apertar('Não');
  // The button is off while the step is still at work, and a press before that would go nowhere.
  await waitFor(() =>
    expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Avançar' }).disabled).toBe(false),
  );
  expect((await gravada()).dataApr).toBeNull();
  await apertar('Avançar');
  await apertar('Sim');
  await waitFor(() => expect(etapaAtiva()).toBe(EnumEtapas.Conclusao));
  // Going on with Sim has emptied the field, so null is stored, not a number made of '12a'.
  expect(await gravada()).toMatchObject({ numeroAprVinculada: null, codigoUsuarioApr: null });
  unmount();

  // The requirement changes in the database between two openings of the step. 'O' makes the number
  // mandatory, and the 'S' further down makes it optional again.
  await consultar(`UPDATE SOLICITACOES_COMPLEMENTO SET INFORMAR_APR = 'O'`);
  const obrigatoria = await naEtapa(EnumTipoEtapa.AprNumeroVinculado);
  await apertar('Avançar');
  await screen.findByText('Campo obrigatório');
  // The spaces around the number are accepted and don't reach the record, which holds 123.
  await digitar('Nº APR', ' 123 ');
  await apertar('Avançar');
  await waitFor(() => expect(etapaAtiva()).not.toBe(EnumEtapas.Apr));
  obrigatoria.unmount();

  await consultar(`UPDATE SOLICITACOES_COMPLEMENTO SET INFORMAR_APR = 'S'`);
  await entrarOutro();
  // Eva is signed in for all three rounds. The same number again leaves the analysis with user 7,
  // a new one makes it hers, and an empty field removes both number and user, after one more
  // question.
  for (const [digitado, numeroAprVinculada, codigoUsuarioApr] of [
    ['123', 123, 7],
    ['124', 124, 8],
    ['', null, null],
  ] as const) {
    const etapa = await naEtapa(EnumTipoEtapa.AprNumeroVinculado);
    await digitar('Nº APR', digitado);
    await apertar('Avançar');
    if (!digitado) await apertar('Sim');
    await waitFor(() => expect(etapaAtiva()).not.toBe(EnumEtapas.Apr));
    expect(await gravada()).toMatchObject({ numeroAprVinculada, codigoUsuarioApr });
    etapa.unmount();
  }
});

test('the menu links a number without moving the wizard on, and the open card shows it', async () => {
  await receber(Opcional, EnumFormaApr.VincularNumeroApr);
  await naEtapa(EnumTipoEtapa.AprNumeroVinculado, {
    // The card doesn't count as focused while the field of the window is on the screen.
    isFocused: () => !screen.queryByLabelText('Numero APR'),
  });
  await digitar('Nº APR', '9');
  // An order that comes in brings an analysis, too: the crew goes on typing.
  const campo = screen.getByLabelText('Nº APR');
  await consultar('UPDATE SOLICITACOES_APR SET USUARIO_APR = USUARIO_APR');
  // toBe compares the element itself: the card may read the record again, but must not be built
  // anew under the crew's fingers.
  expect(await screen.findByLabelText('Nº APR')).toBe(campo);
  abrirJanela(false);
  // 'a12' doesn't begin with a number and turns the save button off, while '12a' is taken as 12.
  await digitar('Numero APR', 'a12');
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'SALVAR' }).disabled).toBe(true);
  await digitar('Numero APR', '12a');
  await apertar('SALVAR');
  await responderImpressao('Não');
  expect(await gravada()).toMatchObject({ numeroAprVinculada: 12, codigoUsuarioApr: 7, ...FEITA });
  // The 9 that was typed on the card and never saved gives way to the number from the window.
  expect((await screen.findByLabelText<HTMLInputElement>('Nº APR')).value).toBe('12');
  expect(etapaAtiva()).toBe(EnumEtapas.Apr);
});

test.each([EnumTipoEtapa.AprDigital, EnumTipoEtapa.AprNumeroVinculado])(
  'a request that came without an analysis holds nobody up (%s)',
  async tipo => {
    const digital = tipo === EnumTipoEtapa.AprDigital;
    await receber(Obrigatorio, digital ? EnumFormaApr.AprDigital : EnumFormaApr.VincularNumeroApr);
    // The request is there, but its analysis isn't, although it is mandatory.
    await consultar('DELETE FROM SOLICITACOES_APR');
    await naEtapa(tipo);
    if (digital) await screen.findByText('Não há apr para informar.');
    else await digitar('Nº APR', '45');
    await apertar('Avançar');
    await waitFor(() => expect(etapaAtiva()).toBe(EnumEtapas.Conclusao));
    // The digital form leaves it at that, so there is still no record. The linked number creates
    // one, with 45 and the user.
    expect(await getAplicApr().ler(ordem.codigoZTSolicitacao)).toEqual(
      digital ? null : expect.objectContaining({ numeroAprVinculada: 45, codigoUsuarioApr: 7 }),
    );
  },
);

test('a measure that is given up takes along only the equipment that no other one needs', async () => {
  await receber(Opcional);
  const apr = await gravada();
  const [testar, aterrar] = apr.riscos[0].medidasControle;
  // Equipment 3 is ticked beforehand, apart from any measure, and has to stay through all that
  // follows.
  let marcas = { ...SEM_MARCAS, episEpcs: [3] };
  for (const medida of [testar, aterrar]) marcas = marcarMedida(apr, marcas, medida, true);
  // The list comes out sorted by code, although 3 was there first.
  expect(marcas.episEpcs).toEqual([2, 3, 6]);
  // A draft that the app's end has left behind is told from what is stored.
  expect(marcasDe(comMarcas(apr, marcas))).toEqual(marcas);
  // Giving up this measure drops 6. Equipment 2 stays because the other measure still needs it,
  // and goes only with that one in the last line.
  marcas = marcarMedida(apr, marcas, aterrar, false);
  expect(marcas.episEpcs).toEqual([2, 3]);
  expect(marcarMedida(apr, marcas, testar, false).episEpcs).toEqual([3]);
});
