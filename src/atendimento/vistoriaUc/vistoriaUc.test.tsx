/*
 * Drives the inspection windows as a crew would, by labels and buttons, and checks what ends up in
 * the test database. Before each test the clock is set, the database emptied and a crew formed;
 * the test then receives an order with the reason it needs. Most checks compare relato, the report
 * for the conclusion, before and after an action. The shared codigo is set by receberVistoria, so
 * that call must come before anything that reads the order.
 */
import { screen, waitFor } from '@testing-library/react';
import type { ReactElement } from 'react';

import { concluir } from '@/atendimento/acoesEtapas';
import {
  getAplicTrocaMedidor,
  getAplicTrocaMedidorSolicitacaoExecucao,
} from '@/atendimento/aferirMedidor/aferirMedidor';
import { IniciarEncaminhamentoProvider } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { assembleSteps } from '@/atendimento/etapas';
import { grupoFeito } from '@/atendimento/fluxoEtapas';
import { getClienteConexao } from '@/base/clienteConexao';
import {
  EnumResultadoImpedimentoAcesso,
  EnumSimNaoString,
  EnumSolicitacoesOrigem,
  EnumRazaoVistoriaUC as Razao,
  EnumTipoEtapa,
} from '@/enums';
import { getEstado } from '@/estado/estado';
import { etapasMontadas } from '@/estado/fatias';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar, digitar, escolher } from '@/testes/tela';
import { getAplicEstorno } from '@/visita/estorno';

import { ModalVistoriaDetalhes } from './ModalVistoriaDetalhes';
import { getAplicVistoriaAlteracaoCargaSolicitacao } from './resultados';
import {
  getAplicVistoriaUcSolicitacao,
  getAplicItemVistoriaUnidadeConsumidoraSolicitacao,
  getAplicVistoriaUnidadeConsumidoraSolicitacao,
  suspendeuNaVistoria,
} from './vistoriaUcSolicitacao';

const { sim, nao } = EnumSimNaoString;
const goBack = jest.fn();
let codigo: number;

/**
 * Returns the rendered screen, so that a test can unmount it and open a new window on what was
 * stored. The order is 3001 throughout.
 */
const abrir = (janela: ReactElement = <ModalVistoriaDetalhes />) =>
  abrirTela(
    <IniciarEncaminhamentoProvider codigoEncaminhamento={3001}>{janela}</IniciarEncaminhamentoProvider>,
    { goBack },
  );

/**
 * The update has no condition, which works because the database was emptied and holds just this
 * order. 'Portão' is the observation as received; the tests type 'Cachorro' for the crew's own.
 */
async function receberVistoria(razao: Razao): Promise<void> {
  ({ codigoZTSolicitacao: codigo } = await receberOrdem({ origem: EnumSolicitacoesOrigem.VistoriaUc }));
  await consultar(`UPDATE SOLICITACOES_VISTORIA_UC SET RAZAO = ${razao}, OBSERVACAO = 'Portão'`);
}

const relato = () => getAplicVistoriaUnidadeConsumidoraSolicitacao().paraConclusao(codigo);

beforeAll(abrirBanco);
beforeEach(async () => {
  // The date stands still, so a later new Date() equals the one saved by the code. The two timers
  // stay real because waiting for the screen depends on them.
  jest.useFakeTimers({ now: new Date('2026-12-30T10:00:00'), doNotFake: ['setTimeout', 'setInterval'] });
  jest.clearAllMocks();
  await esvaziarBanco();
  await formarEquipe();
  // Reason 4 is the one picked as 'Fraude' and expected by its code in the reports.
  await consultar("INSERT INTO MOTIVO_DESLIGAMENTO (ID, NOME) VALUES (4, 'Fraude')");
});

test('a unit that was found reconnected is suspended again, and the back office hears of it', async () => {
  await receberVistoria(Razao.SuspensaoDeFornecimento);
  abrir();
  await apertar('Suspensão de fornecimento', 'tab');
  await apertar('Religação revelia', 'switch');
  await escolher('Situação religação', 'Nova suspensão');
  await apertar('SALVAR');
  await screen.findByText('Preencha corretamente os campos.');
  await apertar('Ok');
  // A refused save must leave no trace, not even of the fields that were filled in correctly.
  expect(await relato()).toMatchObject({ suspensaoFornecimento: null });

  await escolher('Local do corte', 'Ramal');
  await escolher('Motivo desligamento', /Fraude/, 'button');
  await apertar('SALVAR');
  await screen.findByText('Dados da vistoria salvos com sucesso!');
  await apertar('Ok');
  // Exactly one return: the refused save has not closed the window, and the good one did so after
  // its message was dismissed.
  expect(goBack).toHaveBeenCalledTimes(1);
  expect(await relato()).toMatchObject({
    observacao: 'Portão',
    suspensaoFornecimento: {
      dataNovaSuspensao: '30/12/2026 00:00:00',
      dataReligacao: '30/12/2026 00:00:00',
      localCorte: 1,
      religacaoRevelia: 'S',
      situacaoNovaSuspensao: 1,
      situacaoReligacao: 2,
      codigoMotivoDeslig: 4,
    },
    impedimentoAcesso: null,
  });
});

// The second value is what the report must hold once the term is withdrawn. Blocked access keeps
// its own record, dated at the start of the day; a technical deficiency has none.
test.each([
  [Razao.ImpedimentoAcesso, { dataNovaVistoria: '30/12/2026 00:00:00' }],
  [Razao.DeficienciaTecnica, null],
])(
  'a new term keeps its day and hour each time it is saved, until there is none (reason %s)',
  async (razao, impedimentoAcesso) => {
    await receberVistoria(razao);
    const { unmount } = abrir();
    await apertar(/^(Impedimento de acesso|Deficiencia técnica)$/, 'tab');
    await escolher('Situação', /Conceder Novo Prazo/);
    await digitar('Data da vistoria', '05012027');
    await digitar('Hora da chegada', '1400');
    await digitar('Observação', 'Cachorro');
    await apertar('SALVAR');
    await apertar('Ok');
    // The next window must build its form from what was saved, not from what is still on the
    // screen.
    unmount();

    const denovo = abrir();
    // Waits for the stored hour to replace the current time with which the field starts; saving
    // earlier could store the wrong hour.
    await waitFor(() =>
      expect(screen.getByLabelText<HTMLInputElement>('Hora da chegada').value).toBe('14:00'),
    );
    await apertar('SALVAR');
    await apertar('Ok');
    // After a second save the typed digits are still the UTC digits, so reading and writing have
    // not shifted the visit by a time zone.
    expect(await relato()).toMatchObject({
      observacao: 'Cachorro',
      dataNovaVistoria: new Date('2027-01-05T14:00:00.000Z'),
    });

    denovo.unmount();

    abrir();
    await escolher('Situação', 'Regularizado');
    await apertar('SALVAR');
    await apertar('Ok');
    // The frozen clock makes this new Date() equal to the one that resultadoDaVistoria puts in
    // when there is no new term.
    expect(await relato()).toMatchObject({ dataNovaVistoria: new Date(), impedimentoAcesso });
  },
);

// The number is the reason code expected in the report. Zero also marks the form that does not
// show the reason, where the step of choosing one is skipped.
test.each([
  [Razao.ImpedimentoAcesso, 4],
  [Razao.DeficienciaTecnica, 0],
])('a cut is told of only while its switch is in sight (reason %s)', async (razao, motivo) => {
  await receberVistoria(razao);
  const { unmount } = abrir();
  await apertar(/^(Impedimento de acesso|Deficiencia técnica)$/, 'tab');
  await escolher('Situação', /Gerar Desligamento/);
  if (motivo) await escolher('Motivo desligamento', /Fraude/, 'button');
  await apertar('Suspenso na vistoria', 'switch');
  await apertar('SALVAR');
  await apertar('Ok');
  expect(await suspendeuNaVistoria(codigo)).toBe(true);
  expect(await relato()).toMatchObject({ suspensoNaVistoria: 'S', codigoMotivoDesligamento: motivo });
  unmount();

  abrir();
  // Hides both the switch and the reason. Their stored 'S' and 4 must give way to the hidden
  // values 'N' and 0.
  await escolher('Situação', 'Regularizado');
  await apertar('SALVAR');
  await apertar('Ok');
  expect(await suspendeuNaVistoria(codigo)).toBe(false);
  expect(await relato()).toMatchObject({ suspensoNaVistoria: 'N', codigoMotivoDesligamento: 0 });
});

test.each([Razao.SuspensaoDeFornecimento, Razao.LigacaoDeMicrogeracao])(
  'an inspection that is cancelled leaves the instruction as it came (reason %s)',
  async razao => {
    await receberVistoria(razao);
    abrir();
    if (razao === Razao.LigacaoDeMicrogeracao) await digitar('Motivo de reprovação', 'Sem laudo');
    await digitar('Observação', 'Cachorro');
    await apertar('SALVAR');
    await apertar('Ok');
    // Proves that the crew's text had replaced the received one; otherwise the last check would
    // pass even if nothing had been saved.
    expect(await relato()).toMatchObject({ observacao: 'Cachorro' });
    await getAplicVistoriaUcSolicitacao().decidir(codigo, { isExecucao: false });
    expect(await relato()).toMatchObject({ observacao: 'Portão' });
  },
);

test('on a weak line the crew types the meter at once, and nothing of the former one is left', async () => {
  await receberVistoria(Razao.LigacaoDeMicrogeracao);
  let desistir = (_: boolean) => {};
  // The promise runs its function at once, so desistir already holds the real resolver when the
  // next line is reached.
  const demora = new Promise<boolean>(resolver => (desistir = resolver));
  // Only the first connection check hangs, as on a line that does not answer.
  jest.spyOn(getClienteConexao(), 'conectado').mockReturnValueOnce(demora);
  abrir();
  await apertar('Microgeração', 'tab');
  await apertar('Aprovado', 'switch');
  await apertar('Mesmo medidor atual da UC', 'switch');
  await apertar('Mesmo medidor atual da UC', 'switch');
  const campo = (rotulo: string) => screen.getByLabelText<HTMLInputElement>(rotulo).value;
  expect([campo('Medidor'), campo('Constante'), campo('Digitos')]).toEqual(['8100001', '1', '5']);
  await digitar('Medidor', '8200001');
  // Constant and digits belonged to meter 8100001, so typing another number must clear them.
  expect([campo('Constante'), campo('Digitos')]).toEqual(['', '']);
  await apertar('SALVAR');
  await apertar('Ok');
  await screen.findByRole('button', { name: 'Ajuda de Constante' });

  await apertar('Pesquisar Medidor');
  // The hanging check is answered only now. All the typing above had to work without waiting for
  // it.
  desistir(false);
  await screen.findByText('Você está sem conexão no momento');
});

test('a meter swap goes with the load change that told of it, and only then', async () => {
  await receberVistoria(Razao.AlteracaoCarga);
  const cargas = getAplicVistoriaAlteracaoCargaSolicitacao();
  const trocas = getAplicTrocaMedidorSolicitacaoExecucao();
  // A swap recorded before any load change names one.
  await trocas.gravar(codigo, {});

  await cargas.gravar(codigo, { gerarTrocaMedidor: nao, medidorTrocaNaVistoria: nao });
  // Neither the earlier nor the new load change names a swap, so gravar has no reason to remove
  // it.
  expect(await trocas.ler(codigo)).not.toBeNull();
  await cargas.gravar(codigo, { gerarTrocaMedidor: sim, medidorTrocaNaVistoria: sim, codigoTipoBoletim: 6 });
  // Now that both flags are sim, the existing swap takes over the bulletin type of the load
  // change.
  expect(await trocas.ler(codigo)).toMatchObject({ codigoTipoBoletim: 6 });
  // One flag is enough to withdraw the swap, since trocouMedidor needs both. This time the former
  // state did name it, so it is removed.
  await cargas.gravar(codigo, { medidorTrocaNaVistoria: nao });
  expect(await trocas.ler(codigo)).toBeNull();
});

test('a swap that is corrected in its own window is the same in the load change', async () => {
  await receberVistoria(Razao.AlteracaoCarga);
  const cargas = getAplicVistoriaAlteracaoCargaSolicitacao();
  await cargas.gravar(codigo, { gerarTrocaMedidor: sim, medidorTrocaNaVistoria: sim, codigoTipoBoletim: 6 });
  // The first round changes only the bulletin type; the second also takes back the swap itself.
  // Both must show in the load change.
  for (const troca of [
    { codigoTipoBoletim: 7, medidorTrocado: sim },
    { codigoTipoBoletim: 7, medidorTrocado: nao },
  ]) {
    await getAplicTrocaMedidor().lancar(codigo, troca);
    expect(await cargas.ler(codigo)).toMatchObject({
      codigoTipoBoletim: 7,
      medidorTrocaNaVistoria: troca.medidorTrocado,
    });
  }
});

test('a finished inspection is open again when it tells of a swap that nobody has recorded', async () => {
  await receberVistoria(Razao.AlteracaoCarga);
  await consultar("INSERT INTO BOLETIM_AFERICAO_TIPO (ID, NOME) VALUES (6, 'Troca')");
  const ordem = (await getAplicEncaminhamentos().recuperarPorId(3001))!;
  const lancar = { parametros: null, parametrosComerciais: { lancarResultadoBoletim: true } };
  // The steps must be in the store before the detailing step can be concluded and later found open
  // again.
  getEstado().dispatch(etapasMontadas(3001, assembleSteps(ordem, lancar)));
  await concluir(EnumTipoEtapa.Detalhamento);
  // A bulletin whose meters were never entered.
  await getAplicTrocaMedidorSolicitacaoExecucao().gravar(codigo, { medidorTrocado: sim });

  abrir();
  await apertar('Alteração de carga', 'tab');
  await escolher('Resultado', 'Necessidade de');
  await escolher('Necessidade', 'Troca de medidor');
  await escolher('Tipo de boletim', /Troca/, 'button');
  await apertar('Medidor trocado na vistoria', 'switch');
  await apertar('SALVAR');
  // There is no success message to wait for: a swapped meter leads to the swap window instead. The
  // report is therefore polled until the save has gone through.
  await waitFor(async () =>
    expect(await relato()).toMatchObject({ alteracaoCarga: { codigoTipoBoletim: 6 } }),
  );
  expect(grupoFeito(getEstado().getState().etapas.RequestSteps, EnumTipoEtapa.Detalhamento)).toBe(false);
});

test('a load change that is opened again and saved stays as it was, whatever was typed and not saved', async () => {
  await receberVistoria(Razao.AlteracaoCarga);
  const { unmount } = abrir();
  await apertar('Alteração de carga', 'tab');
  await escolher('Resultado', 'Reprovar vistoria');
  await apertar('SALVAR');
  await apertar('Ok');
  unmount();
  // The state after the first proper save, against which the last report is compared in full.
  const antes = await relato();

  // Chooses another result and leaves without saving. The choice must not come back as a draft in
  // the next window.
  const naoSalva = abrir();
  await escolher('Resultado', 'Nenhuma ação necessária');
  await apertar('Voltar');
  naoSalva.unmount();
  abrir();
  // Saving before the stored values are on the screen would test the initial ones.
  await screen.findByLabelText('Resultado');
  await apertar('SALVAR');
  await apertar('Ok');
  expect(await relato()).toEqual(antes);
});

test('a checklist that could not be read is not passed over', async () => {
  await receberVistoria(Razao.AlteracaoCarga);
  // Fails for the first read only, so that the retry further down gets the real checklist.
  const lerItens = jest
    .spyOn(getAplicItemVistoriaUnidadeConsumidoraSolicitacao(), 'recuperarItemVistoriaPorSolicitacao')
    .mockRejectedValueOnce(new Error('Erro ao recuperar item vistoria no banco'));
  abrir();
  await apertar('Ok');
  await apertar('SALVAR');
  // An unread checklist counts as a refused section, which holds back the save of every tab.
  await screen.findByText('Preencha corretamente os campos.');
  await apertar('Ok');
  expect(await relato()).toMatchObject({ alteracaoCarga: null });

  await apertar('Tentar novamente');
  await screen.findByText('Lacres da caixa de medição');
  await apertar('SALVAR');
  await screen.findByText('Dados da vistoria salvos com sucesso!');
  // The clearAllMocks call before each test forgets calls but leaves spies in place, so this one
  // is taken off by hand.
  lerItens.mockRestore();
});

test('what was saved before a failure can still be corrected in the same window', async () => {
  await receberVistoria(Razao.SuspensaoDeFornecimento);
  abrir();
  await apertar('Lacres da caixa de medição', 'switch');
  await escolher('Situação encontrada', 'Adequado');
  // Lets the checklist, which is first in tab order, be stored and makes the result's insert fail
  // after it. That leaves the save half done.
  await consultar(`CREATE TRIGGER CHEIO BEFORE INSERT ON VISTORIA_SUSPENSAO_ATENDIMENTO_ENCAMINHAMENTO
    BEGIN SELECT RAISE(ABORT, 'Disco cheio'); END`);
  await apertar('SALVAR');
  await screen.findByText(/Falha no banco de dados/);
  await consultar('DROP TRIGGER CHEIO');
  await apertar('Ok');

  // Changes an item that the first attempt has already stored; the second save must update it, not
  // stop at it or keep the old value.
  await escolher('Situação encontrada', 'Inadequado');
  await apertar('SALVAR');
  await screen.findByText('Dados da vistoria salvos com sucesso!');
  const { itens } = (await relato())!;
  expect(itens[0]).toMatchObject({ vistoriado: 'S', situacaoEncontrado: 'N' });
});

// The actions are wrapped in functions because codigo has no value yet when this table is built;
// it is read when the test runs.
test.each([
  ['cancelled', () => getAplicVistoriaUcSolicitacao().decidir(codigo, { isExecucao: false })],
  ['reversed', () => getAplicEstorno().estornoAtendimentoEncaminhamento(3001)],
])('an inspection that was %s tells of no result', async (_, desistir) => {
  await receberVistoria(Razao.DeficienciaTecnica);
  const antes = await relato();
  // Writes the result directly, without the window, and fills in each part that the cancellation
  // or reversal must take back.
  await getAplicVistoriaUnidadeConsumidoraSolicitacao().registrar(codigo, {
    resultadoImpedimentoAcesso: EnumResultadoImpedimentoAcesso.GerarSuspensao,
    suspensoNaVistoria: sim,
    dataNovaVistoria: new Date(),
    codigoMotivoDesligamento: 4,
    observacaoEquipe: 'Cachorro',
  });
  await consultar("UPDATE SOLICITACOES_VISTORIA_UC_ITENS SET VISTORIADO = 'S', SITUACAO_ENCONTRADO = 'I'");
  // Makes sure that the changes do show in the report, so that the final comparison means
  // something.
  expect(await relato()).not.toEqual(antes);
  await desistir();
  expect(await relato()).toEqual(antes);
});
