/*
 * Drives the meter swap through the wizard's steps, through the windows beside them and through
 * the services directly, against a real test database, and compares what is stored and what would
 * be reported at the conclusion. Before each test the database is emptied and given the same crew
 * and lists, the clock is set, and the meter lookup is mocked. One helper opens the wizard at the
 * removal step and another renders a window for the same request. The order of the taps matters,
 * since what the removal says decides what the next card asks.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { runInThisContext } from 'node:vm';
import type { ReactElement } from 'react';

import { IniciarEncaminhamentoProvider } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { ModalTrocaMedidorExecucao } from '@/atendimento/vistoriaUc/ModalTrocaMedidorExecucao';
import { getAplicVistoriaAlteracaoCargaSolicitacao } from '@/atendimento/vistoriaUc/resultados';
import { getClienteConexao } from '@/base/clienteConexao';
import { EnumEtapas, EnumMedidoresRetirados, EnumTipoEtapa, EnumSolicitacoesOrigem as Origem } from '@/enums';
import { getEstado } from '@/estado/estado';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicMedidorUcSolicitacao } from '@/services/encaminhamentos/medidores';
import { abrirAssistente, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar, digitar, escolher } from '@/testes/tela';

import {
  getAplicTrocaMedidorSolicitacao,
  getAplicBoletimAfericaoResultSolicitacao,
  getAplicTrocaMedidor,
  getAplicTrocaMedidorSolicitacaoExecucao,
} from './aferirMedidor';
import { ModalTrocaMedidor } from './ModalTrocaMedidor';

const CODIGO = 7001;
const troca = getAplicTrocaMedidor();
const getCabecalho = getAplicTrocaMedidorSolicitacaoExecucao;
const resultadoDaAfericao = () => getAplicBoletimAfericaoResultSolicitacao().ler(CODIGO);
/**
 * The round trip through JSON turns dates into ISO text and drops undefined properties, so the
 * report can be compared as plain data. Null survives it.
 */
const relato = async () => JSON.parse(JSON.stringify(await troca.paraConclusao(CODIGO)));

const etapaAtiva = () => getEstado().getState().etapas.ActiveStep;
/**
 * Waits for the step to change, because checking and saving are asynchronous. It is a check as
 * well: if the card refuses its values, the step stays and the wait fails.
 */
const avancarPara = async (etapa: EnumEtapas) => {
  await apertar('Avançar');
  await waitFor(() => expect(etapaAtiva()).toBe(etapa));
};
const alternar = (nome: string) => apertar(nome, 'switch');

// The tests' own process.env is a copy. West of Brasília a midnight there is the evening before.
const ambiente = runInThisContext('process.env') as NodeJS.ProcessEnv;
const fuso = ambiente.TZ;

beforeAll(async () => {
  ambiente.TZ = 'America/Manaus';
  await abrirBanco();
});
afterAll(() => {
  ambiente.TZ = fuso;
});
beforeEach(async () => {
  // The late hour on the last day of January is chosen to expose date errors: at UTC-4, 22:30 is
  // already 02:30 on 1 February in UTC, and February has no 31st. setTimeout and setInterval stay
  // real, so that waitFor can go on polling.
  jest.useFakeTimers({ now: new Date('2026-01-31T22:30:00'), doNotFake: ['setTimeout', 'setInterval'] });
  await esvaziarBanco();
  await formarEquipe();
  // The tests pick this brand, the reason and the bulletin type by their descriptions and expect
  // the ids '02', 4 and 3 in the results.
  await consultar("INSERT INTO MARCAS_MEDIDOR (ID, DESCRICAO) VALUES ('02', 'Medidora')");
  await consultar("INSERT INTO MOTIVO_TROCA_MEDIDOR (ID, DESCRICAO) VALUES (4, 'Visor apagado')");
  await consultar("INSERT INTO LOCAL_LACRES (ID, NOME, ATIVO) VALUES (5, 'MEDIDOR', 1), (6, 'Caixa', 1)");
  await consultar("INSERT INTO BOLETIM_AFERICAO_TIPO (ID, NOME) VALUES (3, 'Troca')");
  jest.spyOn(getClienteConexao(), 'conectado').mockResolvedValue(true);
  // Whatever number is looked up, the answer is the same brand, constant and digits, so two meters
  // in a test differ by their number alone.
  jest
    .spyOn(getAplicMedidorUcSolicitacao(), 'validarMedidor')
    .mockResolvedValue([{ marca: { id: '02' }, constante: 1.5, digitos: 5 }]);
});
// Puts the spied methods back; this is why beforeEach sets the spies up again for the next test.
afterEach(() => jest.restoreAllMocks());

const LABORATORIO = { origem: Origem.AfericaoTrocaMedicaoEmLaboratorio };

/**
 * Stores the parameter and the decision for execution before the wizard opens, so that it starts
 * with the steps of a swap. The order is returned too, because some tests close the wizard and
 * open it again on the same request.
 */
async function abrirEtapa(chamado: Parameters<typeof receberOrdem>[0], navegacao?: object) {
  await getAplicParametrosComerciais().salvar({ lancarResultadoBoletim: true });
  const ordem = await receberOrdem(chamado);
  await getAplicTrocaMedidorSolicitacao().decidir(CODIGO, { isExecucao: true });
  return {
    order: ordem,
    wizard: await abrirAssistente(ordem, EnumEtapas.RetiradaMedidor, EnumTipoEtapa.Detalhamento, navegacao),
  };
}

test('a swap with micro-generation is recorded card by card and reported', async () => {
  const { order, wizard } = await abrirEtapa({ ...LABORATORIO, microgeracao: true });
  // The reason has no starting value, so this first attempt has to be refused with its own
  // message.
  await apertar('Avançar');
  await screen.findByText('Informe o motivo da troca de medidor.');
  await apertar('Ok');
  await escolher('Motivo troca de medidor', /Visor/, 'button');
  // The comma is the decimal sign: the report has 12345.5. The section's name behind the label
  // tells this reading from the one for micro-generation.
  await digitar('Leitura, Consumo', '12345,5');
  await digitar('Leitura Irrigante, consumo', '150');
  await digitar('Leitura Irrigante, microgeração', '80');
  await avancarPara(EnumEtapas.NovoMedidor);

  // The second round types a new number while the switch is on. That turns the switch off and
  // empties the copied number, so tapping it again copies afresh, and both meters are reported as
  // 8200001.
  for (const number of ['8200009', '8200001']) {
    await digitar('Medidor', number);
    await apertar('Pesquisar Medidor');
    await alternar('Mesmo medidor de consumo');
  }
  await digitar('Leitura', '7');
  await digitar('Leitura Irrigante, consumo', '9');
  await digitar('Leitura FP, consumo', '3');
  await digitar('Leitura FP, microgeração', '4');
  await avancarPara(EnumEtapas.Lacres);

  // The seal's number is already there although nobody typed it.
  const found = await screen.findByLabelText<HTMLInputElement>('Lacres encontrados, MEDIDOR');
  expect(found.value).toBe('2000001');
  // The blank at the end is deliberate: the report is expected to carry '77 ' just as it was
  // typed.
  await digitar('Lacres deixados, Caixa', '77 ');
  await avancarPara(EnumEtapas.Conclusao);
  await screen.findByText('Deseja imprimir o aviso de troca de medidor?');
  await apertar('Não');

  // Dates are reported as local clock time with a Z behind it: 22:30 in Manaus appears as 22:30Z
  // and not as 02:30Z of the next day. The breaker 40, the phase 'B' and the other connection
  // values were not typed here; they come from the unit.
  expect(await relato()).toEqual({
    numeroAfer: 4000126,
    medidorRetiradoNaVistoria: 'S',
    medidorInstaladoNaRetirada: 'S',
    lacresDeixados: [{ codigoLocal: 6, codigoUc: 100007, lacre: '77 ' }],
    lacresEncontrados: [{ codigoLocal: 5, codigoUc: 100007, lacre: '2000001' }],
    resultado: {
      cobrarQhColocado: 'N',
      codigoCondicaoAcessoColocado: 2,
      codigoEntradaServicoColocado: 1,
      codigoMarcaMedColocado: '02',
      codigoMarcaMedMgColocado: '02',
      codigoMarcaMedMgRetirado: '02',
      codigoMarcaMedQhColocado: '0',
      codigoMarcaMedRetirado: '02',
      codigoMotivoRetirada: 4,
      constanteKwhFpColocado: 0,
      constanteMedKwhInsta: 1.5,
      dataColocado: '2026-01-31T22:30:00.000Z',
      dataRetirado: '2026-01-31T00:00:00.000Z',
      digitosMedMgColocado: 5,
      disjuntorColocado: 40,
      leituraColocado: 7,
      leituraColocadoFp: 3,
      leituraColocadoInt: 0,
      leituraColocadoNp: 0,
      leituraIrrigColocado: 9,
      leituraIrrigRetirado: 150,
      leituraMgFpColocado: 4,
      leituraMgFpRetirado: 0,
      leituraMgIntColocado: 0,
      leituraMgIntRetirado: 0,
      leituraMgIrrigColocado: 9,
      leituraMgIrrigRetirado: 150,
      leituraMgKwhColocado: 0,
      leituraMgKwhRetirado: 0,
      leituraMgNpColocado: 0,
      leituraMgNpRetirado: 0,
      leituraQhColocado: 0,
      leituraRetirado: 12345.5,
      leituraRetiradoFp: 0,
      leituraRetiradoInt: 0,
      leituraRetiradoNp: 0,
      lkwhFpReColocado: 4,
      lkwNpReColocado: 0,
      medidoresRetirados: 9,
      mesFaturamentoTroca: '2026-02-01T00:00:00.000Z',
      neutroColocado: 'N',
      novaFase: 'B',
      novoDigitosMedidor: 5,
      nrMedidorQhColocado: 0,
      nroMedColocado: 8200001,
      nroMedMgColocado: 8200001,
      nroMedMgRetirado: 8600001,
      nroMedRetirado: 8100001,
      observacao: ' ',
      constanteMedMgColocado: 1.5,
      constanteMedQhInsta: 0,
      situacaoLaudoLaboratorio: 0,
      subestacaoColocado: 2,
      tc1: 0,
      tc2: 0,
      tensaoNominalColocado: 1,
      tipoMedQhColocado: 'Sem',
      tp1: 0,
      tp2: 0,
      usaTpTcConst: 'N',
      consumoAteTrocaMgFp: 0,
      consumoAteTrocaMgInt: 0,
      consumoAteTrocaMgNp: 0,
      consumoDiasSemMedMgFp: 0,
      consumoDiasSemMedMgInt: 0,
      consumoDiasSemMedMgNp: 0,
    },
  });
  wizard.unmount();

  // The removal is corrected a day later: the new meter and all dates stay.
  const before = await resultadoDaAfericao();
  // With the clock on 1 February, a form that filled in its dates anew would move the removal to
  // that day and the billing month to March.
  jest.setSystemTime(new Date('2026-02-01T09:00:00'));
  await abrirAssistente(order, EnumEtapas.RetiradaMedidor, EnumTipoEtapa.Detalhamento);
  await apertar('Retirada do medidor');
  await digitar('Leitura, Consumo', '12346');
  await avancarPara(EnumEtapas.NovoMedidor);
  // Both cards write to the same record. Comparing all of it shows that saving the removal touches
  // neither the new meter nor the dates.
  expect(await resultadoDaAfericao()).toEqual({ ...before, leituraRetirado: 12346 });
});

test('a seal that the crew has not found stays away when the card opens again', async () => {
  const { order, wizard } = await abrirEtapa(LABORATORIO);
  const removal = { medidorRetirado: 'S', novoMedidorInstaladoRetirada: 'S', medidoresRetirados: 0 };
  // Records the removal through the service, so the test can open the wizard at the seals without
  // passing through the cards before them.
  await troca.retirar(order.solicitacao, removal);
  wizard.unmount();
  const encontrado = async () =>
    (await screen.findByLabelText<HTMLInputElement>('Lacres encontrados, MEDIDOR')).value;

  const antes = await abrirAssistente(order, EnumEtapas.Lacres, EnumTipoEtapa.Detalhamento);
  expect(await encontrado()).toBe('2000001');
  // Emptying the field is an answer of its own: the crew found no seal. Together with the seal
  // left behind it is saved, and on reopening the card must not offer 2000001 again.
  await digitar('Lacres encontrados, MEDIDOR', '');
  await digitar('Lacres deixados, MEDIDOR', '77');
  await avancarPara(EnumEtapas.Conclusao);
  antes.unmount();
  await abrirAssistente(order, EnumEtapas.Lacres, EnumTipoEtapa.Detalhamento);
  await apertar('Lacres');
  expect(await encontrado()).toBe('');
});

/**
 * The section's title follows the label. Plain "Medidor" is the consumption meter's field, and
 * with this ending it is the one for micro-generation.
 */
const DA_GERACAO = ', Medidor Microgeração';

// The columns are the meter that was removed after all, the label ending of the other meter's
// fields, the ending of the fields still asked for, and the expected report.
test.each([
  ['geração', '', DA_GERACAO, { nroMedColocado: 0, nroMedMgColocado: 8200002 }],
  ['consumo', DA_GERACAO, '', { nroMedColocado: 8200002, nroMedMgColocado: 0 }],
])(
  'who corrects that only the meter of %s was removed is asked for that one alone',
  async (retirado, outro, novo, reported) => {
    await abrirEtapa({ ...LABORATORIO, microgeracao: true });
    await escolher('Motivo troca de medidor', /Visor/, 'button');
    await avancarPara(EnumEtapas.NovoMedidor);
    await digitar('Medidor', '8200001');
    await apertar('Pesquisar Medidor');
    await alternar('Mesmo medidor de consumo');
    // Empties the reading of the meter that is about to drop out. The card can be passed later
    // only if that reading is no longer demanded.
    await digitar(`Leitura${outro}`, '');

    await apertar('Retirada do medidor');
    await escolher('Medidores retirados', `Medidor de ${retirado}`);
    await avancarPara(EnumEtapas.NovoMedidor);
    // In the generation case the number was copied and locked. With one meter removed the switch
    // no longer counts, so the field has to be open again.
    expect((await screen.findByLabelText<HTMLInputElement>(`Medidor${novo}`)).disabled).toBe(false);
    await digitar(`Medidor${novo}`, '8200002');
    await apertar(`Pesquisar Medidor${novo}`);
    await avancarPara(EnumEtapas.Lacres);
    // The number typed first for the meter that dropped out must not reach the report; 0 stands in
    // its place.
    expect((await relato()).resultado).toMatchObject(reported);
  },
);

test('a meter that was taken for both before its brand was chosen still gets it', async () => {
  await abrirEtapa({ ...LABORATORIO, microgeracao: true });
  await escolher('Motivo troca de medidor', /Visor/, 'button');
  await avancarPara(EnumEtapas.NovoMedidor);
  await digitar('Medidor', '8200001');
  // No lookup was made, so brand and digits are still null when they are copied. Choosing the
  // consumption brand afterwards doesn't fill the other one, which must therefore stay open
  // despite the switch.
  await alternar('Mesmo medidor de consumo');
  await escolher('Marca', /Medidora/, 'button');
  await escolher(`Nº Digitos MG`, '5');
  await escolher(`Marca${DA_GERACAO}`, /Medidora/, 'button');
  await avancarPara(EnumEtapas.Lacres);
  expect((await relato()).resultado).toMatchObject({
    nroMedMgColocado: 8200001,
    codigoMarcaMedMgColocado: '02',
  });
});

test('who goes on before the removal has been read is still asked for the new meter', async () => {
  const { order, wizard } = await abrirEtapa(LABORATORIO);
  await escolher('Motivo troca de medidor', /Visor/, 'button');
  await avancarPara(EnumEtapas.NovoMedidor);
  wizard.unmount();

  const results = getAplicBoletimAfericaoResultSolicitacao();
  // Bound before the spy takes its place; otherwise the mock would call itself.
  const read = results.ler.bind(results);
  let go = () => {};
  // The promise's function runs at once, so go already releases the reading when the test calls
  // it. Until then the reads of this record wait.
  const pause = new Promise<void>(resolve => (go = resolve));
  jest.spyOn(results, 'ler').mockImplementation(codigo => pause.then(() => read(codigo)));
  await abrirAssistente(order, EnumEtapas.RetiradaMedidor, EnumTipoEtapa.Detalhamento);
  await apertar('Retirada do medidor');
  // Tapped while the record is still being read: the decision about the next step has to wait for
  // what the record says.
  await apertar('Avançar');
  await act(async () => go());
  // Waits for leaving the step and only then compares, so a wrong step shows up by its value and
  // not as a timeout.
  await waitFor(() => expect(etapaAtiva()).not.toBe(EnumEtapas.RetiradaMedidor));
  expect(etapaAtiva()).toBe(EnumEtapas.NovoMedidor);
});

test('a swap without a new meter ends with the removal', async () => {
  await abrirEtapa(LABORATORIO);
  await escolher('Motivo troca de medidor', /Visor/, 'button');
  // Without a new meter the cards for it and for the seals are skipped, and the wizard goes from
  // the removal straight to the conclusion.
  await alternar('Novo medidor instalado na retirada');
  await avancarPara(EnumEtapas.Conclusao);
  // A result is still reported: the removal counts, the number of the placed meter is 0, and the
  // phase is the unit's.
  expect(await relato()).toMatchObject({
    medidorRetiradoNaVistoria: 'S',
    medidorInstaladoNaRetirada: 'N',
    resultado: { nroMedColocado: 0, novaFase: 'B', tipoMedQhColocado: 'Sem', medidoresRetirados: 0 },
  });
});

test('an open card takes over what the window above it saves', async () => {
  let isCovered = false;
  // isFocused lets the test pretend that a window lies over the card and is closed again.
  const { order } = await abrirEtapa(LABORATORIO, { isFocused: () => !isCovered });
  await digitar('Leitura, Consumo', '100');
  await escolher('Motivo troca de medidor', /Visor/, 'button');
  // Has no leituraRetirado, so the 100 typed in the card doesn't compete with a value from the
  // window. The date is a day before the clock's, which shows whether the recorded day is kept.
  const inTheWindow = {
    medidorRetirado: 'S',
    novoMedidorInstaladoRetirada: 'S',
    medidoresRetirados: 0,
    leituraRetiradoNp: 70,
    codigoMarcaMedidorRetirado: '02',
    dataRetirado: new Date(2026, 0, 30),
    mesFaturamento: new Date(2026, 1, 1),
  };
  isCovered = true;
  await act(() => troca.retirar(order.solicitacao, inTheWindow));
  isCovered = false;
  await waitFor(() =>
    expect(screen.getByLabelText<HTMLInputElement>('Leitura NP, consumo').value).toBe('70'),
  );
  await avancarPara(EnumEtapas.NovoMedidor);
  // The card saves a mixture: its own typed 100, and the 70 and the day that came from the window.
  // Saving its old values would have undone the window's work.
  expect(await resultadoDaAfericao()).toMatchObject({
    leituraRetirado: 100,
    leituraRetiradoNp: 70,
    dataRetirado: new Date(2026, 0, 30),
  });
});

describe('beside the steps', () => {
  const goBack = jest.fn();
  const dispatch = jest.fn();

  const abrirJanela = (window: ReactElement) =>
    abrirTela(
      <IniciarEncaminhamentoProvider codigoEncaminhamento={3001}>{window}</IniciarEncaminhamentoProvider>,
      { goBack, dispatch },
    );

  beforeEach(async () => {
    // goBack and dispatch are made once for the whole block, so their calls have to be forgotten
    // before each test.
    jest.clearAllMocks();
    // Runs after the outer beforeEach, which has just emptied the database, so the order is there
    // for the test.
    await receberOrdem({ origem: Origem.Consumidor });
  });

  test('the bulletin leads on to the swap and keeps its day', async () => {
    const first = abrirJanela(<ModalTrocaMedidor />);
    // No bulletin type is chosen yet, so the form is refused and nothing may be stored.
    await apertar('SALVAR');
    expect(await getCabecalho().ler(CODIGO)).toBeNull();
    await escolher('Tipo de boletim', /Troca/, 'button');
    await alternar('Trocar medidor');
    await apertar('SALVAR');
    await waitFor(() => expect(dispatch).toHaveBeenCalledTimes(1));
    expect(dispatch.mock.calls[0][0].payload.name).toBe('ModalTrocaMedidorExecucao');
    first.unmount();

    jest.setSystemTime(new Date('2026-02-10T09:00:00'));
    abrirJanela(<ModalTrocaMedidor />);
    // The switch isn't touched this time. Its stored yes is read back, so saving leads on to the
    // swap again, and dispatch is called a second time.
    await digitar('Observação', 'Corrigida');
    await apertar('SALVAR');
    await waitFor(() => expect(dispatch).toHaveBeenCalledTimes(2));
    expect(await getCabecalho().paraConclusao(CODIGO)).toEqual({
      codigoTipoBoletim: 3,
      dataEmissao: new Date(2026, 0, 31),
      observacao: 'Corrigida',
    });
  });

  // Follows a copy that goes stale. 8200009 is copied to both meters; then only the consumption
  // meter counts, so typing 8200001 doesn't clear the copy. Back at Ambos the switch counts again,
  // but 8200009 is not 8200001, and the micro-generation number is refused.
  test('a copied number is refused once the other one was corrected while it alone counted', async () => {
    await receberOrdem({ origem: Origem.Consumidor, microgeracao: true });
    abrirJanela(<ModalTrocaMedidorExecucao route={{ params: undefined }} />);
    await apertar('Retirada', 'tab');
    await escolher('Motivo troca de medidor', /Visor/, 'button');
    await apertar('Instalação.', 'tab');
    await digitar('Medidor', '8200009');
    await apertar('Pesquisar Medidor');
    await alternar('Mesmo medidor de consumo');
    await apertar('Retirada', 'tab');
    await escolher('Medidores retirados', 'Medidor de consumo');
    await digitar('Medidor', '8200001');
    await escolher('Medidores retirados', 'Ambos');
    await apertar('Instalação.', 'tab');
    await apertar('Pesquisar Medidor');
    await apertar('SALVAR');
    await screen.findByText('É necessario informar o número do medidor de microgeração.');
    await apertar('Ok');
    // Off and on again: switching off changes no number, and switching on copies the current
    // 8200001, after which the form can be saved.
    await alternar('Mesmo medidor de consumo');
    await alternar('Mesmo medidor de consumo');
    await apertar('SALVAR');
    await waitFor(() => expect(goBack).toHaveBeenCalled());
    await apertar('Não');
    expect((await relato()).resultado).toMatchObject({ nroMedColocado: 8200001, nroMedMgColocado: 8200001 });
  });

  test('a new meter is placed where the unit is connected, unless the crew says otherwise', async () => {
    const abrirInstalacao = async () => {
      const janela = abrirJanela(<ModalTrocaMedidorExecucao route={{ params: undefined }} />);
      await apertar('Instalação.', 'tab');
      await screen.findByLabelText('Disjuntor');
      return janela;
    };
    // Answers the question that follows saving and closes the window, so that the next opening has
    // to read the record again.
    const salvar = async ({ unmount }: ReturnType<typeof abrirJanela>) => {
      await apertar('SALVAR');
      await apertar('Não');
      unmount();
      return (await relato()).resultado;
    };
    const daUnidade = {
      constanteMedKwhInsta: 1,
      codigoEntradaServicoColocado: 1,
      tensaoNominalColocado: 1,
      subestacaoColocado: 2,
      novaFase: 'B',
    };
    // The brand and digits are chosen by hand and the lookup isn't used. That keeps the unit's
    // constant of 1, which the mocked 1.5 would have replaced.
    const primeira = await abrirInstalacao();
    await escolher('Motivo troca de medidor', /Visor/, 'button');
    await digitar('Medidor', '8200001');
    await escolher('Marca', /Medidora/, 'button');
    await escolher('Digitos', '5');
    expect(await salvar(primeira)).toMatchObject({ ...daUnidade, disjuntorColocado: 40 });
    const corrigida = await abrirInstalacao();
    await digitar('Disjuntor', '0');
    expect(await salvar(corrigida)).toMatchObject({ ...daUnidade, disjuntorColocado: 0 });
    // Opened and saved without a change: once the meter is recorded, the unit's 40 must not come
    // back over the crew's 0.
    expect(await salvar(await abrirInstalacao())).toMatchObject({ ...daUnidade, disjuntorColocado: 0 });
  });

  test('where only the generation meter was exchanged, nothing is asked of the other one', async () => {
    await receberOrdem({ origem: Origem.Consumidor, microgeracao: true });
    abrirJanela(<ModalTrocaMedidorExecucao route={{ params: undefined }} />);
    await escolher('Motivo troca de medidor', /Visor/, 'button');
    await escolher('Medidores retirados', 'Medidor de geração');
    await apertar('Instalação.', 'tab');
    // The consumption constant is emptied on purpose. It isn't demanded when the other meter was
    // exchanged, and the report turns it into 0.
    await digitar('Constante', '');
    await digitar(`Medidor${DA_GERACAO}`, '8200002');
    await apertar(`Pesquisar Medidor${DA_GERACAO}`);
    await apertar('SALVAR');
    await apertar('Não');
    expect((await relato()).resultado).toMatchObject({ constanteMedKwhInsta: 0, nroMedMgColocado: 8200002 });
  });

  test('after a load change one window records the swap, with a reactive meter', async () => {
    // The window takes the bulletin type from this inspection record; the crew isn't asked for it,
    // and 3 turns up in the stored bulletin at the end.
    await getAplicVistoriaAlteracaoCargaSolicitacao().gravar(CODIGO, { codigoTipoBoletim: 3 });
    abrirJanela(<ModalTrocaMedidorExecucao route={{ params: { isAlteracaoCarga: true } }} />);
    await escolher('Motivo troca de medidor', /Visor/, 'button');
    // The number and the brand are empty as well, but the message about the digits begins anew and
    // drops the earlier ones, so it is shown alone.
    await apertar('SALVAR');
    await screen.findByText('É necessario informar o digito do medidor.');
    await apertar('Ok');

    await digitar('Medidor', '8200001');
    await apertar('Pesquisar Medidor');
    // With this type the Qh brand becomes mandatory, and its message takes the place of the
    // others.
    await escolher('Tipo medidor kVArh', 'Eletrônico em AT (UFER)');
    await apertar('SALVAR');
    await screen.findByText('Informe a marca do Medidor Qh.');
    await apertar('Ok');
    await digitar('Nº med. inst. Qh', '8200002');
    await apertar('Pesquisar Nº med. inst. Qh');
    await digitar('Constante MG', '1');

    // The first call fails and the later ones reach the real method, so the same window can be
    // saved at the second attempt.
    const save = jest.spyOn(troca, 'instalar').mockRejectedValueOnce(new Error('ocupado'));
    await apertar('SALVAR');
    await screen.findByText('ocupado');
    await apertar('Ok');
    // After a failed save the window stays open and no bulletin is left behind, so the crew can
    // simply try again.
    expect(goBack).not.toHaveBeenCalled();
    expect(await getCabecalho().ler(CODIGO)).toBeNull();
    await apertar('SALVAR');
    await waitFor(() => expect(goBack).toHaveBeenCalled());
    expect(save).toHaveBeenCalledTimes(2);
    expect(await getCabecalho().ler(CODIGO)).toMatchObject({ codigoTipoBoletim: 3, medidorTrocado: 'S' });
    expect((await relato()).resultado).toMatchObject({
      nroMedColocado: 8200001,
      tipoMedQhColocado: 'U',
      nrMedidorQhColocado: 8200002,
      codigoMarcaMedQhColocado: '02',
      constanteMedQhInsta: 1.5,
    });
  });

  test.each([
    [EnumMedidoresRetirados.MedidorConsumo, { nroMedColocado: 8200001, nroMedMgColocado: 0 }],
    [EnumMedidoresRetirados.MedidorGeracao, { nroMedColocado: 0, nroMedMgColocado: 8200002 }],
    [EnumMedidoresRetirados.Ambos, { nroMedColocado: 8200001, nroMedMgColocado: 8200002 }],
  ])(
    'where %i was removed, no other meter was placed, whatever was typed',
    async (medidoresRetirados, reported) => {
      const { solicitacao } = (await getAplicEncaminhamentos().recuperarPorId(3001))!;
      const removal = { medidorRetirado: 'S', novoMedidorInstaladoRetirada: 'S', medidoresRetirados };
      await troca.retirar(solicitacao, removal);
      // Both numbers are handed straight to the service, past the rules of the form. What the
      // removal says must still decide which of them is reported.
      const typed = { numeroMedidorColocado: 8200001, numeroMedidorMgColocado: 8200002 };
      await troca.instalar(CODIGO, typed);
      expect((await relato()).resultado).toMatchObject(reported);
    },
  );

  // The columns are the end of the test's name, whether the swap is also decided as an execution
  // in steps, the expected flag for the removal, and the expected result. expect.anything()
  // accepts whatever isn't null or undefined.
  test.each([
    ['goes with its meters', false, 'N', null],
    ['leaves those that the steps of a bulletin have recorded', true, 'S', expect.anything()],
  ])('a swap that is not made %s', async (_, keep, removed, meters) => {
    const { solicitacao } = (await getAplicEncaminhamentos().recuperarPorId(3001))!;
    const removal = { medidorRetirado: 'S', novoMedidorInstaladoRetirada: 'S', medidoresRetirados: 0 };
    await troca.retirar(solicitacao, removal);
    await troca.lacrar(CODIGO, [{ codigoLocal: 5, codigoUc: 1, lacre: '8' }], []);
    // This decision is what protects the recorded meters and seals; without it the 'N' below
    // discards both.
    if (keep) await getAplicTrocaMedidorSolicitacao().decidir(CODIGO, { isExecucao: true });
    await troca.lancar(CODIGO, { medidorTrocado: 'N' });
    expect(await relato()).toMatchObject({ medidorRetiradoNaVistoria: removed, resultado: meters });
    expect(await troca.possuiLacres(CODIGO)).toBe(keep);

    // A removal that says no new meter was installed bars the placing of one: instalar rejects
    // instead of storing the reading.
    await troca.retirar(solicitacao, { ...removal, novoMedidorInstaladoRetirada: 'N' });
    await expect(troca.instalar(CODIGO, { leituraColocado: 5 })).rejects.toThrow(
      'Informe os dados da retirada',
    );
  });
});
