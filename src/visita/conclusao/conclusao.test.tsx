/*
 * Drives the conclusion step through its screen and compares the outcome with what the database
 * then holds. A typical test receives an order, opens the assistant at the conclusion, presses and
 * types by visible label, and reads back the execution row and its services. Some first store a
 * decision or an earlier conclusion, to check how a later change of mind affects it. Database,
 * drafts and parameters are set up anew before each test, and the order under test has the id
 * 3001.
 */
import { act, screen, waitFor } from '@testing-library/react';

import { concluir, reabrir } from '@/atendimento/acoesEtapas';
import {
  getAplicBoletimAfericaoResultSolicitacao,
  getAplicTrocaMedidor,
} from '@/atendimento/aferirMedidor/aferirMedidor';
import { IniciarEncaminhamentoProvider } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { getAplicExecucaoSuspensaoSolicitacao } from '@/atendimento/corte/corte';
import { grupoFeito } from '@/atendimento/fluxoEtapas';
import { getAplicManobrasSolicitacaoConclusao } from '@/atendimento/manobras/manobras';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import {
  getAplicExecucaoPedidoLigacaoSolicitacao,
  getAplicPedidoLigacaoConclusaoSolicitacao,
} from '@/atendimento/pedidoLigacao/pedidoLigacao';
import { EnumEtapas, EnumSolicitacoesOrigem, EnumTipoEtapa } from '@/enums';
import { getEstado } from '@/estado/estado';
import { apagarRascunhos } from '@/estado/rascunhos';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { getAplicParametrosSolicitacoes } from '@/listas/parametrosSolicitacoes';
import { armazenamento } from '@/platform/armazenamento';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import { abrirAssistente, concluirAtendimento, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar, digitar, escolher } from '@/testes/tela';
import { getAplicConclusaoSolicitacao } from '@/visita/conclusaoSolicitacao';
import { DECISOES } from '@/visita/decisoes';
import { ModalReprovacaoPedidoLigacao } from '@/visita/ModalReprovacao';
import type { Chamado } from '@dev/dados/solicitacoes';

import { getAplicExecucaoAtendimentoEncaminhamento } from './execucao';

const execucoes = () => consultar('SELECT * FROM EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO');
/**
 * Flattens the rows to bare ids: a single row with ID_SERVICO_EFETUADO 40 becomes [40].
 */
const efetuados = async () =>
  (await consultar('SELECT ID_SERVICO_EFETUADO FROM SERVICOS_EFETUADOS_EXECUCAO')).flatMap(Object.values);
const alternar = (name: string) => apertar(name, 'switch');
/**
 * Reads the list through its remove buttons, in the order shown. The query variant yields [] for
 * an empty list where a get would throw.
 */
const naLista = () =>
  screen.queryAllByRole('button', { name: /^Remover / }).map(botao => botao.getAttribute('aria-label'));
/**
 * Saving and advancing are asynchronous, so the tests wait until the active step is no longer the
 * conclusion before they look at the database.
 */
const concluida = () =>
  waitFor(() => expect(getEstado().getState().etapas.ActiveStep).not.toBe(EnumEtapas.Conclusao));

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  // Drafts outlive a card and would carry answers from one test into the next.
  await apagarRascunhos(3001);
  await formarEquipe();
  await consultar("INSERT INTO SERV_EFETUADOS_CLAS (ID, NOME) VALUES (1, 'Rede')");
  // Service 41 has the name VAZIO, which the list doesn't display: it shows the id instead, hence
  // "Remover 41" below.
  await consultar(`INSERT INTO SERVICOS_EFETUADOS (ID, NOME, IDCLASSIFICACAO, ATIVO) VALUES
    (40, 'Emenda', 1, 1), (41, 'VAZIO', 1, 1), (50, 'Cancelado', 1, 1), (51, 'Visita', 1, 1), (52, 'Obra', 1, 1)`);
  // Ties three services to answers: 50 comes with a cancellation, 51 with the charge for the visit
  // and 52 with the continuation of the work. The tests rely on these ids throughout.
  await getAplicParametrosSolicitacoes().salvar({
    idServEfetCancelamento: 50,
    idServEfetCobraVisita: 51,
    idServEfetContinuidadeObra: 52,
  });
});

async function abrir(chamado: Chamado) {
  const ordem = await receberOrdem(chamado);
  return { ordem, tela: await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao) };
}

// Starts with 52 and 51 from the two switches, then adds 40 and 41 by hand. Saying that the
// service was not executed drops 40, 41 and 52, keeps 51 and brings 50.
test('the list holds what the crew chose and what its answers bring along', async () => {
  const { ordem, tela } = await abrir({ origem: EnumSolicitacoesOrigem.Outros });
  await alternar('Continuidade de obra');
  await alternar('Cobrar visita técnica ?');
  await apertar('Adicionar');
  await apertar(/^40 - Emenda/, 'checkbox');
  await apertar(/^41 - /, 'checkbox');
  await apertar('Confirmar');
  expect(naLista()).toEqual(['Remover Emenda', 'Remover 41', 'Remover Obra', 'Remover Visita']);

  await alternar('Conseguiu executar o serviço ?');
  expect(naLista()).toEqual(['Remover Visita', 'Remover Cancelado']);
  // Switching the charge off takes 51 away, and removing 50 by hand empties the list, which is
  // what the refusal needs.
  await alternar('Cobrar visita técnica ?');
  await apertar('Remover Cancelado');
  await apertar('Concluir');
  await screen.findByText('Deve ser adicionado pelo menos 1 serviço executado.');
  await apertar('Ok');

  // What was typed outlives the card.
  tela.unmount();
  // The reopened card still holds "not executed" from the draft, so the definitive cancellation
  // can be marked at once. The 50 removed earlier does not come back, which is why only 51 is
  // stored in the end.
  await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);
  await alternar('Cancelamento definitivo ?');
  await alternar('Cobrar visita técnica ?');
  await apertar('Concluir');
  await screen.findByText(/^Deseja realmente cancelar/);
  await apertar('Sim');
  await concluida();
  expect(await execucoes()).toMatchObject([
    { SERVICO_CANCELADO: 1, CANCELAMENTO_DEFINITIVO: 1, CONTINUIDADE_OBRA: 0, CONDICAO_CLIMATICA: 1 },
  ]);
  expect(await efetuados()).toEqual([51]);

  // Opens the concluded step again and checks that the stored answer is what it shows.
  await apertar('Conclusão');
  expect(await screen.findByRole('switch', { name: 'Cancelamento definitivo ?' })).toHaveProperty(
    'checked',
    true,
  );
});

// Both rows end alike but differ in the switch: a card opened after the waiver no longer has it,
// while one that was open keeps it. In both the service 51 stays listed until the crew concludes,
// and only then goes.
test.each([
  ['while the card was closed', true],
  ['while it is open', false],
])('a charge for the visit that the office has waived %s goes with its service', async (_, fechado) => {
  const { ordem, tela } = await abrir({ origem: EnumSolicitacoesOrigem.Outros });
  await alternar('Cobrar visita técnica ?');
  if (fechado) tela.unmount();
  await consultar('UPDATE SOLICITACOES_COMPLEMENTO SET COBRAR_VISITA_TECNICA = 0');
  // The statement above writes straight to the table. This update goes through the repository, and
  // runs inside act because an open card may render again.
  await act(() => getRepEncaminhamentos().atualizar(3001, { dataSincronismo: new Date() }));
  if (fechado) await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);
  await waitFor(() => expect(naLista()).toEqual(['Remover Visita']));
  expect(screen.queryByRole('switch', { name: 'Cobrar visita técnica ?' }) === null).toBe(fechado);
  // Concluding withdraws the charge and with it 51, the only service, so the list is empty and
  // refused. The continuation then brings 52, which is stored alone.
  await apertar('Concluir');
  await screen.findByText('Deve ser adicionado pelo menos 1 serviço executado.');
  await apertar('Ok');
  await alternar('Continuidade de obra');
  await apertar('Concluir');
  await concluida();
  expect(await execucoes()).toMatchObject([{ COBRAR_VISITA_TECNICA: 0 }]);
  expect(await efetuados()).toEqual([52]);
});

// The outage is recorded as 'S' beforehand and ends as 'N' both in the execution and in the
// confirmed outage, so the two can't contradict each other.
test('an interruption ends with a question, and the confirmed outage says the same', async () => {
  await getAplicParametrosSolicitacoes().salvar({ informarCondicaoClimatica: true });
  await consultar("INSERT INTO CAUSAS (ID, NOME, ATIVO, DISPONIVEL_ZT) VALUES (6, 'Vento', 1, 1)");
  const { ordem } = await abrir({ origem: EnumSolicitacoesOrigem.Consumidor, quedaEnergia: true });
  await getAplicPdfSolicitacao().gravar(ordem.solicitacao.id, { quedaEnergia: 'S', codigoSubestacao: '' });
  await alternar('Cobrar visita técnica ?');
  // The charge has already brought a service, so what stops this attempt is the missing weather
  // condition. The missing cause is marked at its field in the same pass.
  await apertar('Concluir');
  await screen.findByText('Insira uma condição climática');
  await screen.findByText('Insira uma causa.');
  await escolher('Condição climática', 'Chuvas');

  // Turning the interruption off asks first. Answering "Não" leaves it on, so the cause field is
  // still there to be filled.
  await alternar('Interrupção de fornecimento');
  await apertar('Não');
  await waitFor(() => expect(screen.getByText('Causa')).toBeTruthy());
  await escolher('Causa', /Vento/, 'button');
  // Turns the interruption off for good and waits until the cause field has gone, so the next
  // press acts on the updated form.
  const negar = async () => {
    await alternar('Interrupção de fornecimento');
    await apertar('Sim');
    await waitFor(() => expect(screen.queryByText('Causa')).toBeNull());
  };
  // The cause is hidden, not forgotten: turning the interruption on again shows Vento still
  // chosen. Only the saved row drops it, with IDCAUSA 0.
  await negar();
  await alternar('Interrupção de fornecimento');
  await screen.findByText(/Vento/);
  await negar();
  await apertar('Concluir');
  await concluida();
  expect(await execucoes()).toMatchObject([{ QUEDA_ENERGIA: 'N', CONDICAO_CLIMATICA: 3, IDCAUSA: 0 }]);
  expect(await consultar('SELECT QUEDA_ENERGIA FROM PDF_ATENDIMENTO_ENCAMINHAMENTO')).toEqual([
    { QUEDA_ENERGIA: 'N' },
  ]);
});

// An earlier conclusion has cause 6 with an interruption, and the outage is then confirmed as 'N'.
// For a consumer's outage the cause falls to 0; a planned shutdown keeps 6, as it needs a cause
// even without an interruption.
test.each([
  ['an outage', 0, EnumSolicitacoesOrigem.Consumidor],
  ['a planned shutdown', 6, EnumSolicitacoesOrigem.DesligamentoProgramado],
])('%s that is confirmed anew without an interruption has the cause %i', async (_, causa, origem) => {
  const ordem = await receberOrdem({ origem, quedaEnergia: true });
  await consultar("INSERT INTO CAUSAS (ID, NOME) VALUES (6, 'Vento')");
  await concluirAtendimento(3001, { codigoCausa: 6, quedaEnergia: 'S' });
  await getAplicPdfSolicitacao().gravar(ordem.solicitacao.id, { quedaEnergia: 'N', codigoSubestacao: '' });
  const relato = () => getAplicConclusaoSolicitacao().sincronizarConclusaoSolicitacaoAtendimento(3001);
  // The report already follows the newer confirmation before anyone opens the card. Concluding
  // again without touching a field must then store the same pair.
  expect(await relato()).toMatchObject({ quedaEnergia: 'N', codigoCausa: causa });

  await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);
  await apertar('Concluir');
  await concluida();
  expect(await execucoes()).toMatchObject([{ QUEDA_ENERGIA: 'N', IDCAUSA: causa }]);
});

// The definitive cancellation comes from the stored decision, not from the card: service 50 is
// listed from the start and the question whether the service was executed isn't put at all.
// Concluding is refused until a reason is chosen.
test('a cut that was cancelled for good needs its reason', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao });
  await getAplicExecucaoSuspensaoSolicitacao().gravar(ordem.codigoZTSolicitacao, {
    isExecucao: false,
    isCancelamentoDefinitivo: true,
  });
  await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);
  await screen.findByText('Motivos de cancelamento de corte');
  expect(naLista()).toEqual(['Remover Cancelado']);
  expect(screen.queryByRole('switch', { name: 'Conseguiu executar o serviço ?' })).toBeNull();
  await apertar('Concluir');
  await screen.findByText('Você precisa informar o motivo de cancelamento de corte.');
});

test('a service that is cancelled after all keeps nothing of its execution', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao });
  // Leaves traces of an execution, with the motives 2 and 4 and a continuation. All three must be
  // back at 0 once the order is cancelled.
  await getAplicExecucaoAtendimentoEncaminhamento().salvar({
    codigoEncaminhamento: 3001,
    continuidadeObra: true,
    codigoMotivoCancelamento: 2,
    codigoMotivoDesligamento: 4,
  });
  await abrirAssistente(ordem, EnumEtapas.Suspensao, EnumTipoEtapa.ConfirmarBoletim);
  await apertar('EXECUTAR');
  await escolher('Local do corte', 'Disjuntor');
  await digitar('Leitura do medidor', '12');
  await apertar('Avançar');
  await apertar('Adicionar');
  await apertar(/^40 - Emenda/, 'checkbox');
  await apertar('Confirmar');
  await digitar('Observação', 'Sem acesso');
  // Goes back to the decision with a service picked and a remark typed but neither concluded. The
  // cancellation replaces 40 with 50, yet the remark survives.
  await apertar('Confirmar boletim');
  await apertar('CANCELAR');
  await screen.findByRole('button', { name: 'Remover Cancelado' });
  await apertar('Concluir');
  await concluida();
  expect(await execucoes()).toMatchObject([
    {
      SERVICO_CANCELADO: 1,
      CONTINUIDADE_OBRA: 0,
      IDMOTIVOCANCELAMENTO: 0,
      IDMOTIVODESLIGAMENTO: 0,
      OBSERVACAO: 'Sem acesso',
    },
  ]);
  expect(await efetuados()).toEqual([50]);

  // Reopens the stored conclusion, then changes the decision to executed and back. The second
  // cancellation must bring its service again, although the first one had already been concluded.
  await act(async () => void (await reabrir(EnumTipoEtapa.Conclusao)));
  for (const botao of ['EXECUTAR', 'CANCELAR']) {
    await apertar('Confirmar boletim');
    await apertar(botao);
  }
  await screen.findByRole('button', { name: 'Remover Cancelado' });
});

// Of the conclusion with services 40, 52 and 51, the rejection keeps 51 and the remark 'Portão'.
// The continuation goes together with 52, and 40 goes too.
test('a connection that is rejected after all leaves of its conclusion the charge for the visit', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.PedidoLigacao });
  const decisao = getAplicExecucaoPedidoLigacaoSolicitacao();
  await decisao.decidir(ordem.codigoZTSolicitacao, { isExecucao: true });
  await getAplicExecucaoAtendimentoEncaminhamento().execucaoAtendimentoEncaminhamento(
    3001,
    { continuidadeObra: true, cobrarVisitaTecnica: true, observacao: 'Portão' },
    [40, 52, 51],
  );
  const janela = abrirTela(
    <IniciarEncaminhamentoProvider codigoEncaminhamento={3001}>
      <ModalReprovacaoPedidoLigacao />
    </IniciarEncaminhamentoProvider>,
  );
  await digitar('Observação', 'Sem padrão');
  // Makes the deletion of the stored services fail, which forces an error in the middle of saving
  // the rejection.
  await consultar(`CREATE TRIGGER CHEIO BEFORE DELETE ON SERVICOS_EFETUADOS_EXECUCAO
    BEGIN SELECT RAISE(ABORT, 'Disco cheio'); END`);
  await apertar('SALVAR');
  await screen.findByText(/Falha no banco de dados/);
  await consultar('DROP TRIGGER CHEIO');
  // The rejection must not be kept when the conclusion couldn't be cleaned up with it; otherwise a
  // rejected connection would stand beside the services of an executed one.
  expect(await decisao.lerReprovacao(ordem.codigoZTSolicitacao)).toBeNull();
  await apertar('Ok');
  await apertar('SALVAR');
  await apertar('Não');
  janela.unmount();

  await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);
  // This button is drawn only once the form has been read, so the list checked next is the loaded
  // one and not an empty start.
  await apertar('Adicionar');
  expect(naLista()).toEqual(['Remover Visita']);
  await apertar(/^41 - /, 'checkbox');
  await apertar('Confirmar');
  await apertar('Concluir');
  await concluida();
  // The remark is the one from the conclusion. 'Sem padrão', typed in the rejection window,
  // doesn't overwrite it.
  expect(await execucoes()).toMatchObject([{ CONTINUIDADE_OBRA: 0, OBSERVACAO: 'Portão' }]);
  expect(await efetuados()).toEqual([41, 51]);
});

test('a service that is executed after all still needs its details, should the app end with the decision', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao });
  const decisao = getAplicExecucaoSuspensaoSolicitacao();
  // Reads the store at the moment of the call, so it can also be asked from inside the mocked
  // decision further down.
  const detalhada = () => grupoFeito(getEstado().getState().etapas.RequestSteps, EnumTipoEtapa.Detalhamento);
  await abrirAssistente(ordem, EnumEtapas.Suspensao, EnumTipoEtapa.ConfirmarBoletim);
  await apertar('CANCELAR');
  // A cancelled service needs no details, so their step counts as done. This is the state that has
  // to be undone when the crew decides to execute after all.
  await waitFor(() => expect(detalhada()).toBe(true));

  // Fails one write to the device's storage. Neither half of the change may remain: the details
  // still count as done and the decision still says not executed.
  jest.spyOn(armazenamento, 'gravarTudo').mockRejectedValueOnce(new Error('cheio'));
  await apertar('Confirmar boletim');
  await apertar('EXECUTAR');
  await screen.findByText('cheio');
  await apertar('Ok');
  expect(detalhada()).toBe(true);
  expect(await decisao.ler(ordem.codigoZTSolicitacao)).toMatchObject({ isExecucao: false });

  // Checks the order of the two writes: the details must already be open again when the decision
  // is stored. Were it the other way round, an app ending in between would leave an executed
  // service without its details. If the inner check fails, its own error is thrown, 'fim' never
  // appears and the test fails.
  const decidir = jest.spyOn(decisao, 'decidir').mockImplementationOnce(async () => {
    expect(detalhada()).toBe(false);
    throw new Error('fim');
  });
  await apertar('EXECUTAR');
  await screen.findByText('fim');
  // With the real method back, the same press goes through and leads to the details, where the
  // reading of the meter is asked for.
  decidir.mockRestore();
  await apertar('Ok');
  await apertar('EXECUTAR');
  await screen.findByLabelText('Leitura do medidor');
});

const {
  AfericaoTrocaMedicaoEmLaboratorio: Troca,
  MedicaoTensao,
  PedidoLigacao,
  VistoriaLigacaoNova,
} = EnumSolicitacoesOrigem;
/**
 * The three outcomes a conclusion can report in the table below. A definitive cancellation is also
 * a cancelled service, so both of its flags are true.
 */
const EXECUTADO = { servicoCancelado: false, cancelamentoDefinitivo: false };
const CANCELADO = { ...EXECUTADO, servicoCancelado: true };
const DEFINITIVO = { servicoCancelado: true, cancelamentoDefinitivo: true };

// After the origin, the columns are the conclusion before the decision, the one after it, and the
// one expected. The later word wins: concluded as executed and then cancelled gives 50, while
// cancelled and then concluded as executed gives 40.
test.each([
  ['an exchange that was cancelled was not executed', Troca, undefined, undefined, CANCELADO],
  ['an exchange that is cancelled after its conclusion neither', Troca, EXECUTADO, undefined, CANCELADO],
  ['a measurement that is cancelled after it neither', MedicaoTensao, EXECUTADO, undefined, CANCELADO],
  ['what the conclusion has said since stays: executed', Troca, undefined, EXECUTADO, EXECUTADO],
  ['what it has said since stays: cancelled for good', MedicaoTensao, undefined, DEFINITIVO, DEFINITIVO],
])('%s', async (_, origem, antes, depois, relatado) => {
  const ordem = await receberOrdem({ origem });
  const execucoesDaOrdem = getAplicExecucaoAtendimentoEncaminhamento();
  const servicoDe = ({ servicoCancelado }: typeof EXECUTADO) => (servicoCancelado ? 50 : 40);
  // Hides the imported function of the same name within this test. An undefined outcome stores
  // nothing, which is how a row leaves out a step.
  const concluir = async (execucao?: typeof EXECUTADO) =>
    execucao && execucoesDaOrdem.execucaoAtendimentoEncaminhamento(3001, execucao, [servicoDe(execucao)]);
  await concluir(antes);
  // The decision changes through the execution service, which lets an earlier conclusion follow
  // it. The table of decisions may have no entry for an origin, hence the assertion.
  await execucoesDaOrdem.trocarDecisao(ordem, DECISOES[origem]!.getAplic, decisao =>
    decisao.decidir(ordem.codigoZTSolicitacao, { isExecucao: false }),
  );
  await concluir(depois);

  await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);
  await apertar('Concluir');
  // The confirmation appears only for a definitive cancellation; pressing "Sim" in the other rows
  // would find no button.
  if (relatado.cancelamentoDefinitivo) await apertar('Sim');
  await concluida();
  expect(await execucoesDaOrdem.recuperarConclusao(3001)).toMatchObject(relatado);
  expect(await efetuados()).toEqual([servicoDe(relatado)]);
});

// After the origin, a row names the record that says the work was done and the refusal expected.
// The text differs because the way back does: two rows send the crew to the bulletin, the
// inspection to its details.
test.each([
  [
    'a connection',
    PedidoLigacao,
    getAplicPedidoLigacaoConclusaoSolicitacao,
    /^A ligação já foi informada\. Se não foi feita, cancele antes o boletim\.$/,
  ],
  [
    'a connection made at its inspection',
    VistoriaLigacaoNova,
    getAplicPedidoLigacaoConclusaoSolicitacao,
    /^A ligação já foi informada\. Se não foi feita, salve antes "Detalhamento" com .* desligado\.$/,
  ],
  [
    'an exchanged meter',
    Troca,
    getAplicBoletimAfericaoResultSolicitacao,
    /^A troca do medidor já foi informada\. Se não .* o boletim\.$/,
  ],
])(
  '%s that was ordered is never reported beside a service that was not executed',
  async (_, origem, getFeito, recusa) => {
    await getAplicParametrosComerciais().salvar({ lancarResultadoBoletim: true });
    const ordem = await receberOrdem({ origem });
    const { id } = ordem.solicitacao;
    await DECISOES[origem]!.getAplic().decidir(id, { isExecucao: true });
    await getFeito().gravar(id, {});
    await getAplicExecucaoAtendimentoEncaminhamento().execucaoAtendimentoEncaminhamento(3001, {}, [40]);
    // Concludes all steps but the last, the way a crew would have reached the conclusion. The
    // slice is a copy, so changes to the store during the loop don't affect which steps are
    // visited.
    for (const { StepType } of getEstado().getState().etapas.RequestSteps.slice(0, -1))
      await concluir(StepType);

    await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);
    await alternar('Conseguiu executar o serviço ?');
    await apertar('Concluir');
    await screen.findByText(recusa);
    await apertar('Ok');
    // The refused attempt must leave the earlier conclusion as it was, still with service 40.
    expect(await efetuados()).toEqual([40]);
    // The refusal also reopens the conclusion. Without that the button for cancelling would be
    // disabled and the crew couldn't follow the advice it was just given.
    await apertar('Confirmar boletim');
    expect(await screen.findByRole('button', { name: 'CANCELAR' })).toHaveProperty('disabled', false);
  },
);

// The counterpart to the refusals above: the same exchange record exists, but the order is for a
// connection. The exchange isn't the service ordered, so "not executed" is accepted.
test('a meter that was exchanged beside the service lets the crew say that this was not executed', async () => {
  await getAplicParametrosComerciais().salvar({ lancarResultadoBoletim: true });
  const { ordem } = await abrir({ origem: PedidoLigacao });
  await getAplicBoletimAfericaoResultSolicitacao().gravar(ordem.codigoZTSolicitacao, {});
  await alternar('Conseguiu executar o serviço ?');
  await apertar('Concluir');
  await concluida();
  expect(await execucoes()).toMatchObject([{ SERVICO_CANCELADO: 1 }]);
});

// Each row gives a way to begin an exchange and a way to settle it. One is settled by adding the
// new meter, the other by withdrawing the announcement.
test.each<[string, (codigo: number) => Promise<unknown>, (codigo: number) => Promise<unknown>]>([
  [
    'stored without its new meter is completed',
    codigo =>
      getAplicBoletimAfericaoResultSolicitacao().gravar(codigo, { novoMedidorInstaladoRetirada: 'S' }),
    codigo => getAplicTrocaMedidor().instalar(codigo, { numeroMedidorColocado: 8200001 }),
  ],
  [
    'announced without any meter is taken back',
    codigo => getAplicTrocaMedidor().lancar(codigo, { medidorTrocado: 'S' }),
    codigo => getAplicTrocaMedidor().lancar(codigo, { medidorTrocado: 'N' }),
  ],
])('an exchange that was %s first', async (_, comecar, terminar) => {
  const { ordem } = await abrir({ origem: EnumSolicitacoesOrigem.Outros });
  await comecar(ordem.codigoZTSolicitacao);
  // Brings service 51 into the list, as an empty one would be refused before the exchange is
  // looked at.
  await alternar('Cobrar visita técnica ?');
  await apertar('Concluir');
  await screen.findByText('Informe a troca de medidor');
  await apertar('Ok');
  expect(await execucoes()).toEqual([]);
  await terminar(ordem.codigoZTSolicitacao);
  await apertar('Concluir');
  await concluida();
});

test('a disconnection needs the reading of the meter', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.PedidoReligacao });
  // Together with this origin, the 0 makes the card ask for the reading. The test for the helping
  // crew uses the same setup, so that only the help explains the difference.
  await consultar('UPDATE SOLICITACOES_DADOS SET CODIGO_BOLETIM = 0');
  await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);
  await alternar('Continuidade de obra');
  // '12a' isn't accepted as a reading, while '0012' is and is stored as the number 12.
  await digitar('Leitura medidor', '12a');
  await apertar('Concluir');
  // The message may stand both at the field and in the window, so more than one match has to be
  // allowed.
  await screen.findAllByText('Você precisa informar a leitura do medidor.');
  await apertar('Ok');
  await digitar('Leitura medidor', '0012');
  await apertar('Concluir');
  await concluida();
  expect(await execucoes()).toMatchObject([{ LEITURA: 12, RETIRADA_MEDIDOR: 'N' }]);
});

// The parameter would ask for a service note and the order would ask for a reading, but a helping
// crew gets neither. The reading is then stored as 0.
test('a crew that helps is asked neither for a note nor for the reading, which its report has no room for', async () => {
  await getAplicParametrosSolicitacoes().salvar({ lancarNotaServicoConclusao: true });
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.PedidoReligacao, auxilio: true });
  await consultar('UPDATE SOLICITACOES_DADOS SET CODIGO_BOLETIM = 0');
  await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);
  await alternar('Continuidade de obra');
  expect(screen.queryByLabelText('Leitura medidor')).toBeNull();
  await apertar('Concluir');
  await concluida();
  expect(await execucoes()).toMatchObject([{ LEITURA: 0 }]);
});

// The cause is missing from the start, yet the open switching is reported first. Only after it is
// deleted does the same press reach the demand for a cause.
test('what the crew switches has to be ended first, and a planned shutdown then needs a cause', async () => {
  const { ordem } = await abrir({ origem: EnumSolicitacoesOrigem.DesligamentoProgramado });
  const manobras = getAplicManobrasSolicitacaoConclusao();
  const id = await manobras.salvar({ codigoZtSolicitacao: ordem.codigoZTSolicitacao });
  await alternar('Continuidade de obra');
  await apertar('Concluir');
  await screen.findByText('Não pode concluir a solitação com manobras em aberto.');
  await apertar('Ok');
  await manobras.excluirManobra(id);
  await apertar('Concluir');
  await screen.findByText('Você precisa informar a causa.');
  // The window names the cause itself, with no general request to check the form beside it, and
  // the field carries its own mark. After both refusals nothing has been stored.
  expect(screen.queryByText(/^Verifique/)).toBeNull();
  screen.getByText('Insira uma causa.');
  expect(await execucoes()).toEqual([]);
});
