/*
 * Drives the travel steps of the visit wizard through the screen, from the first departure to the
 * arrival back, and checks what ends up in the database. A test receives an order into an emptied
 * database, opens the wizard at a step, types and presses as a crew would, then reads the step
 * tables or the active step in the store. Later steps are reached by calling the services
 * directly. Tests that depend on the hour set the clock and restore it in a finally block. Writing
 * is asynchronous, so the checks wait for a row, a step or the end of the progress bar.
 */
import { cleanup, screen, waitFor } from '@testing-library/react';

import {
  getAplicBoletimAfericaoResultSolicitacao,
  getAplicTrocaMedidor,
} from '@/atendimento/aferirMedidor/aferirMedidor';
import { getAplicManobrasSolicitacaoConclusao } from '@/atendimento/manobras/manobras';
import { EnumEtapas, EnumSolicitacoesOrigem, EnumTipoEtapa, nomeDoMembro } from '@/enums';
import { getEstado } from '@/estado/estado';
import { apagarRascunhos } from '@/estado/rascunhos';
import { getAplicFotoAtendimentoEncaminhamento } from '@/services/envio/fotosAtendimento';
import { abrirAssistente, formarEquipe, importar, receberOrdem, SERVICO } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { apertar, digitar } from '@/testes/tela';
import { getAplicExecucaoAtendimentoEncaminhamento } from '@/visita/conclusao/execucao';

import { getAplicAtendimentoEncaminhamento } from './atendimento';

const valor = (rotulo: string) => screen.getByLabelText<HTMLInputElement>(rotulo).value;
/**
 * The step is compared by the name of its enum member, so a failure shows two names and not two
 * numbers. The store is read afresh at each try, since the step changes some time after the button
 * is pressed.
 */
const chegarA = (etapa: string) =>
  waitFor(() => expect(nomeDoMembro(EnumEtapas, getEstado().getState().etapas.ActiveStep)).toBe(etapa));
/** Where a screen reader goes on. */
const leitorEm = (titulo: string) =>
  waitFor(() => expect(document.activeElement?.getAttribute('aria-label')).toBe(titulo));
/** The buttons have done their work. */
const terminar = () => waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
/**
 * Completes the table name: 'INICIO' reads INICIO_ATENDIMENTO_ENCAMINHAMENTO. No filter by order
 * is needed, because the database is emptied before each test.
 */
const linhas = (tabela: string) => consultar(`SELECT * FROM ${tabela}_ATENDIMENTO_ENCAMINHAMENTO`);
/**
 * A negative number lies ahead: ha(-10) is ten minutes from now.
 */
const ha = (minutos: number) => new Date(Date.now() - minutos * 60_000);
const concluir = (execucao: object) =>
  getAplicExecucaoAtendimentoEncaminhamento().execucaoAtendimentoEncaminhamento(3001, execucao, [SERVICO]);
beforeAll(abrirBanco);
// Drafts need a call of their own because some tests leave one behind: a km typed but not saved
// would otherwise reappear when the next test opens the wizard for order 3001. The crew is formed
// last, on the emptied database.
beforeEach(async () => {
  await esvaziarBanco();
  await apagarRascunhos(3001);
  await formarEquipe();
});

const receber = async () => {
  // 1500 minutes are 25 hours. Midnight of the current day is normally at most 24 hours back, so a
  // departure at 00:00 still comes after the opening of the request.
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros, abertoHa: 1500 });
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 0, SITUACAO = 1');
  return ordem;
};

// One order goes through refusals and corrections in sequence. Each block starts from the km that
// the one before it left, so the blocks cannot be reordered.
test('the crew leaves and arrives; a correction of the departure keeps the arrival behind it', async () => {
  const ordem = await receber();
  const tela = await abrirAssistente(ordem, EnumEtapas.PartidaInicio, EnumTipoEtapa.Deslocamento);
  // The stray letter does not keep the value from being compared with the last km. Answering "Não"
  // to the question has to leave the departure unwritten.
  await digitar('Quilometragem inicial', '99a0');
  await apertar('Deslocar-se');
  await screen.findByText(/menor que o último Km/);
  await apertar('Não');
  await terminar();
  expect(await linhas('INICIO')).toEqual([]);

  await digitar('Quilometragem inicial', '1005');
  await digitar('Hora da saída', '');
  await apertar('Deslocar-se');
  await screen.findByText(/^Horário de partida inválido/);
  await terminar();
  // An empty hour is refused, but 0000 is a real time and must not be taken for a missing one.
  await digitar('Hora da saída', '0000');
  await apertar('Deslocar-se');
  await chegarA('ChegadaInicio');
  await leitorEm('Chegada ao local');
  await waitFor(() => expect(valor('Quilometragem final')).toBe('1005'));

  const kmMenor = 'Km da chegada ao local não pode ser menor que o Km da partida';
  // 1004 is below the departure's 1005 and is refused. The departure is then lowered to 1004,
  // which makes the arrival valid, so the message has to vanish without the field being touched
  // again.
  await digitar('Quilometragem final', '1004');
  await apertar('Marcar chegada');
  await screen.findByText(kmMenor);
  await terminar();
  await apertar('Partida');
  await digitar('Quilometragem inicial', '1004');
  await apertar('Salvar Partida');
  await screen.findByText('Partida atualizada com sucesso.');
  await apertar('Chegada ao local');
  await waitFor(() => expect(valor('Quilometragem final')).toBe('1004'));
  expect(screen.queryByText(kmMenor)).toBeNull();
  // Reopening shows that the typed 1004 outlives the screen, although no arrival has been recorded
  // yet.
  tela.unmount();
  await abrirAssistente(ordem, EnumEtapas.ChegadaInicio, EnumTipoEtapa.Deslocamento);
  await waitFor(() => expect(valor('Quilometragem final')).toBe('1004'));
  await digitar('Quilometragem final', '1010');
  await apertar('Marcar chegada');
  await chegarA('Apr');

  await apertar('Deslocamento');
  await apertar('Partida');
  // The recorded arrival has 1010, so a departure at 1020 would overtake it. Saving the departure
  // therefore also moves the arrival, and both rows end at 1020.
  await digitar('Quilometragem inicial', '1020');
  await apertar('Salvar Partida');
  await waitFor(async () => expect(await linhas('CHEGADA_LOCAL')).toMatchObject([{ KM_CHEGADA: 1020 }]));
  expect(await linhas('INICIO')).toMatchObject([{ KM_SAIDA: 1020 }]);

  await screen.findByText('Partida atualizada com sucesso.');
  await apertar('Ok');
  // A correction without a km is not kept: after a visit to the arrival step, the field below
  // shows the recorded 1020 again.
  await digitar('Quilometragem inicial', '');
  await apertar('Salvar Partida');
  await terminar();
  await apertar('Chegada ao local');
  await digitar('Quilometragem final', '1030');
  await apertar('Salvar Chegada ao local');
  await waitFor(async () => expect(await linhas('CHEGADA_LOCAL')).toMatchObject([{ KM_CHEGADA: 1030 }]));
  await apertar('Partida');
  await waitFor(() => expect(valor('Quilometragem inicial')).toBe('1020'));
});

// The order first arrives as help for another crew and is imported again, under the same id,
// without that mark. The open wizard still holds the steps of the first import, so the step list
// has to be renewed when the crew departs; ConfirmarBoletim is the step that proves it.
test('an order that comes again as the crew’s own while its wizard is open has the steps of its own', async () => {
  const CORTE = { origem: EnumSolicitacoesOrigem.Suspensao, abertoHa: 1500 };
  const ordem = await receberOrdem({ ...CORTE, auxilio: true });
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 0, SITUACAO = 1');
  await abrirAssistente(ordem, EnumEtapas.PartidaInicio, EnumTipoEtapa.Deslocamento);
  await importar(CORTE, [{ codigoEncaminhamento: ordem.id }]);
  await apertar('Deslocar-se');
  await chegarA('ChegadaInicio');
  const { RequestSteps } = getEstado().getState().etapas;
  expect(RequestSteps.map(({ StepType }) => StepType)).toContain(EnumTipoEtapa.ConfirmarBoletim);
});

test('the crew arrives when it says so, not when the form opened; a correction that it has not saved says so', async () => {
  const naoSalvo = 'Isto ainda não foi salvo.';
  // The date is faked, while setTimeout and setInterval stay real, because waitFor and the
  // screen's own waiting would otherwise stand still. The start is ten minutes before midnight, so
  // the arrival falls on the next day.
  jest.useFakeTimers({ now: new Date('2026-03-02T23:50:00'), doNotFake: ['setTimeout', 'setInterval'] });
  try {
    const ordem = await receber();
    await abrirAssistente(ordem, EnumEtapas.PartidaInicio, EnumTipoEtapa.Deslocamento);
    await apertar('Deslocar-se');
    await chegarA('ChegadaInicio');
    await waitFor(() => expect(valor('Quilometragem final')).toBe('1000'));
    // The arrival has not been recorded yet, so the km that comes back after reopening is plain
    // input and carries no warning.
    await digitar('Quilometragem final', '1005');
    cleanup();
    await abrirAssistente(ordem, EnumEtapas.ChegadaInicio, EnumTipoEtapa.Deslocamento);
    await waitFor(() => expect(valor('Quilometragem final')).toBe('1005'));
    expect(screen.queryByText(naoSalvo)).toBeNull();
    // Half an hour passes with the form open. The arrival must take the time of the press, 00:20
    // of the next day, and not the 23:50 at which the form was opened.
    jest.setSystemTime(new Date('2026-03-03T00:20:00'));
    await apertar('Marcar chegada');
    await chegarA('Apr');

    await apertar('Deslocamento');
    await apertar('Partida');
    // The departure is already recorded here, so the typed 1002 differs from a saved row. After
    // reopening, the draft is shown together with the warning.
    await digitar('Quilometragem inicial', '1002');
    cleanup();
    await abrirAssistente(ordem, EnumEtapas.PartidaInicio, EnumTipoEtapa.Deslocamento);
    await screen.findByText(naoSalvo);
    expect(valor('Quilometragem inicial')).toBe('1002');
  } finally {
    jest.useRealTimers();
  }
  // Rows hold UTC, and the expected values take local time to be three hours behind it: 23:50
  // becomes 02:50 of the next day, and 00:20 becomes 03:20.
  expect(await linhas('INICIO')).toMatchObject([{ DATA_HORA: '2026-03-03 02:50:00.000' }]);
  expect(await linhas('CHEGADA_LOCAL')).toMatchObject([{ DATA_HORA: '2026-03-03 03:20:00.000' }]);
});

test.each([30, 24 * 60])(
  'a request that is %i min ahead of the device’s clock can be served, and its departure corrected',
  async minutos => {
    // A negative age puts the opening of the request in the device's future, by half an hour or by
    // a whole day.
    const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros, abertoHa: -minutos });
    await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 0, SITUACAO = 1');
    const desde = Date.now();
    // Works from any step that offers the "Partida" button. It waits for the row and then for the
    // buttons, so that the next press does not meet one that is still busy.
    const corrigirKm = async (km: string) => {
      await apertar('Partida');
      await digitar('Quilometragem inicial', km);
      await apertar('Salvar Partida');
      await waitFor(async () => expect(await linhas('INICIO')).toMatchObject([{ KM_SAIDA: Number(km) }]));
      await terminar();
    };
    // The clock is faked only after the order has been received, and starts from the real time, so
    // the distance to the opening stays the given number of minutes.
    jest.useFakeTimers({ now: desde, doNotFake: ['setTimeout', 'setInterval'] });
    try {
      const tela = await abrirAssistente(ordem, EnumEtapas.PartidaInicio, EnumTipoEtapa.Deslocamento);
      await screen.findByLabelText('Quilometragem inicial');
      jest.setSystemTime(desde + 2 * 60_000);
      await apertar('Deslocar-se');
      await chegarA('ChegadaInicio');
      await corrigirKm('1004');
      tela.unmount();

      // The clock has caught up.
      jest.setSystemTime(desde + (minutos + 10) * 60_000);
      // With 30 minutes the clock now stands 40 after the start, about ten past the opening. The
      // departure was recorded before that opening, and its km must still be open to correction.
      await abrirAssistente(ordem, EnumEtapas.ChegadaInicio, EnumTipoEtapa.Deslocamento);
      await corrigirKm('1006');
    } finally {
      jest.useRealTimers();
    }
  },
);

test('the crew arrives although a fast clock has been set back on its way', async () => {
  jest.useFakeTimers({ now: new Date('2026-03-02T10:40:00'), doNotFake: ['setTimeout', 'setInterval'] });
  try {
    await abrirAssistente(await receber(), EnumEtapas.PartidaInicio, EnumTipoEtapa.Deslocamento);
    await screen.findByLabelText('Quilometragem inicial');
    await apertar('Deslocar-se');
    await chegarA('ChegadaInicio');
    // The departure was recorded at 10:40, so the device now shows a time 35 minutes before it.
    jest.setSystemTime(new Date('2026-03-02T10:05:00'));
    // 10:39 is refused for being one minute before the departure. 10:45 is accepted although the
    // device shows 10:05, so the limit that counts is the departure and not the clock.
    await digitar('Hora da chegada', '1039');
    await apertar('Marcar chegada');
    await screen.findByText(/não pode ser menor que o horário da partida/);
    await digitar('Hora da chegada', '1045');
    await apertar('Marcar chegada');
    await chegarA('Apr');
  } finally {
    jest.useRealTimers();
  }
  expect(await linhas('CHEGADA_LOCAL')).toMatchObject([{ DATA_HORA: '2026-03-02 13:45:00.000' }]);
});

/**
 * Without a zone the text is read as local time; the rows checked below are three hours later, in
 * UTC.
 */
const as = (horario: string) => new Date(`2026-03-02T${horario}:00`);

/** The crew arrives at half past twelve, and has done its work. */
async function atender() {
  // Departure, arrival and conclusion are written through the services in the order in which the
  // wizard would reach them, so a test can open directly at the final departure.
  const ordem = await receber();
  const atendimento = getAplicAtendimentoEncaminhamento();
  await atendimento.iniciarAtendimentoEncaminhamento(ordem.id, { dataHora: as('12:00'), km: 1000 });
  await atendimento.chegadaLocalAtendimentoEncaminhamento(ordem.id, { dataHora: as('12:30'), km: 1010 });
  await getAplicExecucaoAtendimentoEncaminhamento().execucaoAtendimentoEncaminhamento(ordem.id, {}, [
    SERVICO,
  ]);
  return ordem;
}

test('who corrects the leaving back at the company has arrived there now', async () => {
  const ordem = await atender();
  jest.useFakeTimers({ now: as('13:00'), doNotFake: ['setTimeout', 'setInterval'] });
  try {
    await abrirAssistente(ordem, EnumEtapas.PartidaFinal, EnumTipoEtapa.Saida, { dispatch: jest.fn() });
    await screen.findByLabelText('Quilometragem inicial');
    await apertar('RETORNAR PARA EMPRESA');
    await chegarA('ChegadaFinal');
    // The leaving was recorded at 13:00. Forty minutes later it is corrected to 12:55 with km
    // 1020. The arrival's proposed km follows the correction, but its time is that of the press on
    // "Finalizar": 13:40, stored as 16:40.
    jest.setSystemTime(as('13:40'));
    await apertar('Saída do local');
    await digitar('Hora da saída', '1255');
    await digitar('Quilometragem inicial', '1020');
    await apertar('Salvar Saída do local');
    await chegarA('ChegadaFinal');
    await waitFor(() => expect(valor('Quilometragem final')).toBe('1020'));
    await apertar('Finalizar');
    await waitFor(async () => expect(await linhas('CHEGADA')).toHaveLength(1));
  } finally {
    jest.useRealTimers();
  }
  expect(await linhas('SAIDA_LOCAL')).toMatchObject([
    { DATA_HORA: '2026-03-02 15:55:00.000', KM_SAIDA: 1020 },
  ]);
  expect(await linhas('CHEGADA')).toMatchObject([{ DATA_HORA: '2026-03-02 16:40:00.000' }]);
});

// Both crews give 13:00 as the hour of leaving. Recorded at 13:05, it is five minutes late, and
// the arrival takes the time of "Finalizar", 13:45, stored as 16:45. Recorded at 14:05, it is 65
// minutes late, and the arrival gets the hour of the leaving itself, 13:00, stored as 16:00, not
// 14:10.
test.each([
  ['a few minutes late arrives when it says so', '13:05', '13:45', '16:45'],
  ['more than an hour late has arrived at once', '14:05', '14:10', '16:00'],
])('a crew that records its leaving %s', async (_, registrada, finalizada, chegada) => {
  const ordem = await atender();
  jest.useFakeTimers({ now: as(registrada), doNotFake: ['setTimeout', 'setInterval'] });
  try {
    await abrirAssistente(ordem, EnumEtapas.PartidaFinal, EnumTipoEtapa.Saida, { dispatch: jest.fn() });
    await screen.findByLabelText('Quilometragem inicial');
    await digitar('Hora da saída', '1300');
    await apertar('RETORNAR PARA EMPRESA');
    await chegarA('ChegadaFinal');
    await waitFor(() => expect(valor('Quilometragem final')).toBe('1010'));
    jest.setSystemTime(as(finalizada));
    await apertar('Finalizar');
    await waitFor(async () => expect(await linhas('CHEGADA')).toHaveLength(1));
  } finally {
    jest.useRealTimers();
  }
  expect(await linhas('CHEGADA')).toMatchObject([{ DATA_HORA: `2026-03-02 ${chegada}:00.000` }]);
});

test('the crew goes on to its next service; what fails at the end is done again, and the leaving only once', async () => {
  // EXIGE_FOTO is what blocks the first attempt: until a photo is saved for the request, not even
  // the leaving is written.
  await consultar("INSERT INTO SERVICOS_SOLICITADOS (ID, NOME, EXIGE_FOTO, ATIVO) VALUES (6, 'Poda', 1, 1)");
  const ordem = await receber();
  const atendimento = getAplicAtendimentoEncaminhamento();
  await atendimento.iniciarAtendimentoEncaminhamento(ordem.id, { dataHora: ha(30), km: 1000 });
  await atendimento.chegadaLocalAtendimentoEncaminhamento(ordem.id, { dataHora: ha(20), km: 1010 });
  const dispatch = jest.fn();
  await abrirAssistente(ordem, EnumEtapas.PartidaFinal, EnumTipoEtapa.Saida, { dispatch });
  await screen.findByLabelText('Quilometragem inicial');

  await apertar('ATENDER PRÓXIMO SERVIÇO');
  await screen.findByText('Este serviço exige a inclusão de fotografia');
  await apertar('Ok');
  expect(await linhas('SAIDA_LOCAL')).toEqual([]);
  await getAplicFotoAtendimentoEncaminhamento().salvar({
    codigoSolicitacao: ordem.solicitacao.codigoSolicitacao,
  });

  // The photo is there now, but not the conclusion. The leaving is written and the wizard moves
  // on, while the finishing fails, so nothing is dispatched yet.
  await apertar('ATENDER PRÓXIMO SERVIÇO');
  await screen.findByText('A conclusão do atendimento não foi informada!');
  await apertar('Ok');
  await chegarA('ChegadaFinal');
  expect(dispatch).not.toHaveBeenCalled();
  expect(await linhas('SAIDA_LOCAL')).toHaveLength(1);

  // With the conclusion recorded, the finishing can be repeated. It must write the arrival without
  // adding a second row for the leaving.
  const execucoes = getAplicExecucaoAtendimentoEncaminhamento();
  await execucoes.execucaoAtendimentoEncaminhamento(ordem.id, {}, [SERVICO]);
  await waitFor(() => expect(valor('Quilometragem final')).toBe('1010'));
  await terminar();
  // Who only looks at the leaving finds the way on.
  await apertar('Saída do local');
  await chegarA('PartidaFinal');
  await apertar('Chegada');
  await chegarA('ChegadaFinal');
  await apertar('Finalizar');
  await waitFor(() => expect(dispatch).toHaveBeenCalled());
  expect(await linhas('SAIDA_LOCAL')).toHaveLength(1);
  expect(await linhas('CHEGADA')).toMatchObject([{ KM_CHEGADA: 1010 }]);
  expect(await consultar('SELECT ETAPA FROM ENCAMINHAMENTOS')).toEqual([{ ETAPA: 4 }]);
});

test('the crew does not leave before all that it switched has ended; a deleted operation counts no more', async () => {
  const ordem = await receber();
  await consultar('UPDATE SOLICITACOES SET QUEDA_ENERGIA = 1');
  await getAplicAtendimentoEncaminhamento().iniciarAtendimentoEncaminhamento(ordem.id, {
    dataHora: ha(30),
    km: 1000,
  });
  await getAplicAtendimentoEncaminhamento().chegadaLocalAtendimentoEncaminhamento(ordem.id, {
    dataHora: ha(20),
    km: 1010,
  });
  const manobras = getAplicManobrasSolicitacaoConclusao();
  // encerrado 'N' leaves the operation open, whatever its final date.
  const ligar = (dataFinal: Date) =>
    manobras.salvar({ codigoZtSolicitacao: ordem.codigoZTSolicitacao, dataFinal, encerrado: 'N' });
  const emAberto = 'Não pode concluir a solitação com manobras em aberto.';
  const id = await ligar(ha(15));
  await abrirAssistente(ordem, EnumEtapas.PartidaFinal, EnumTipoEtapa.Saida);
  // Both ways out go through the same check, so neither may serve as a way around an open
  // operation.
  for (const botao of ['RETORNAR PARA EMPRESA', 'ATENDER PRÓXIMO SERVIÇO']) {
    await apertar(botao);
    await screen.findByText(emAberto);
    await apertar('Ok');
  }
  // The operation is closed now, but its end lies ten minutes ahead. Leaving at the present time
  // would come before that end and is refused with another message.
  await manobras.encerrarManobra(id, { descricao: '', codigoComentarioEncerramento: 0, dataFinal: ha(-10) });
  await apertar('RETORNAR PARA EMPRESA');
  await screen.findByText('Horário de saída menor do que a ultima manobra.');
  await apertar('Ok');
  expect(await linhas('SAIDA_LOCAL')).toEqual([]);

  // Deleting the operation removes its end from the comparison, and the same press succeeds.
  await manobras.excluirManobra(id);
  await apertar('RETORNAR PARA EMPRESA');
  await chegarA('ChegadaFinal');
  await leitorEm('Chegada');

  // A new open operation appears after the leaving has been recorded. The check is therefore
  // repeated at "Finalizar", and no arrival is written.
  await ligar(ha(15));
  await terminar();
  await apertar('Finalizar');
  await screen.findByText(emAberto);
  expect(await linhas('CHEGADA')).toEqual([]);
});

const manobrou = { codigoZtSolicitacao: 7001, encerrado: 'S' };
const anunciarTroca = (medidorTrocado: string) => getAplicTrocaMedidor().lancar(7001, { medidorTrocado });

// Each case creates a gap after the conclusion (fazer), names the refusal (falta) and the screen
// it leads to, if any (leva). It then closes the gap in two ways: by withdrawing what caused it
// (desfazer) and by supplying what is missing (completar).
test.each<{
  feito: string;
  fazer: () => Promise<unknown>;
  falta: string;
  leva?: string;
  desfazer: () => Promise<unknown>;
  completar: () => Promise<unknown>;
}>([
  {
    feito: 'a switching of a planned shutdown needs a cause',
    fazer: () => getAplicManobrasSolicitacaoConclusao().salvar({ ...manobrou, dataFinal: ha(15) }),
    falta: 'Você precisa informar a causa.',
    desfazer: () => getAplicManobrasSolicitacaoConclusao().remover({ codigoZtSolicitacao: 7001 }),
    completar: () => concluir({ codigoCausa: 3 }),
  },
  {
    feito: 'the exchange of a meter needs its meters',
    fazer: () => anunciarTroca('S'),
    falta: 'Informe a troca de medidor',
    leva: 'ModalTrocaMedidor',
    desfazer: () => anunciarTroca('N'),
    completar: () => getAplicBoletimAfericaoResultSolicitacao().gravar(7001, { dataColocado: ha(1) }),
  },
])('after the conclusion $feito before the crew goes', async caso => {
  const { fazer, falta, leva, desfazer, completar } = caso;
  const navigate = jest.fn();
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.DesligamentoProgramado, abertoHa: 1500 });
  const atendimento = getAplicAtendimentoEncaminhamento();
  await atendimento.iniciarAtendimentoEncaminhamento(ordem.id, { dataHora: ha(30), km: 1000 });
  await atendimento.chegadaLocalAtendimentoEncaminhamento(ordem.id, { dataHora: ha(20), km: 1010 });
  await concluir({});
  await fazer();
  // Where a case has no leva, the last call has to be undefined, which means that the refusal led
  // to no other screen.
  const recusar = async (botao: string) => {
    await apertar(botao);
    await screen.findByText(falta);
    await apertar('Ok');
    expect(navigate.mock.lastCall?.[0]).toBe(leva);
  };

  const navegacao = { dispatch: jest.fn(), navigate };
  await abrirAssistente(ordem, EnumEtapas.PartidaFinal, EnumTipoEtapa.Saida, navegacao);
  await recusar('RETORNAR PARA EMPRESA');
  await recusar('ATENDER PRÓXIMO SERVIÇO');
  expect(await linhas('SAIDA_LOCAL')).toEqual([]);
  // Withdrawing lets the crew leave. The gap is then made again, to show that "Finalizar" checks
  // for itself and does not rely on what held at the leaving. Only completar lets the arrival be
  // written.
  await desfazer();
  await apertar('RETORNAR PARA EMPRESA');
  await chegarA('ChegadaFinal');
  await fazer();
  await terminar();
  await recusar('Finalizar');
  expect(await linhas('CHEGADA')).toEqual([]);

  await completar();
  await apertar('Finalizar');
  await waitFor(async () => expect(await linhas('CHEGADA')).toHaveLength(1));
});
