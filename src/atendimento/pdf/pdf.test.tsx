/*
 * Drives the confirmation step through the rendered assistant, against a test server, the local
 * database and a synchronised map, and checks what is shown, stored and queued. Server and map are
 * set up once for all tests, while each test starts from an emptied database and a newly formed
 * crew.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';

import { getAplicChegadaLocalAtendimentoEncaminhamento } from '@/atendimento/marcos';
import { EnumEtapas, EnumSolicitacoesOrigem, EnumTipoEtapa } from '@/enums';
import { getEstado } from '@/estado/estado';
import { getDatabaseMapa } from '@/map/databaseMapa';
import { getAplicConsumidor } from '@/map/familias';
import { getAplicMapa } from '@/map/mapa';
import { getAplicManobraSolicitacao } from '@/services/encaminhamentos/manobrasProgramadas';
import { abrirAssistente, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';
import { apertar, digitar, escolher } from '@/testes/tela';
import type { Servidor } from '@dev/servidor';

let servidor: Servidor;
beforeAll(async () => {
  await abrirBanco();
  servidor = await abrirServidor();
  await abrirSessao(servidor, 7);
  // The map is loaded only here, so the tests share it and rely on it outlasting esvaziarBanco.
  await getAplicMapa().sincronizar(() => undefined);
});
beforeEach(async () => {
  await esvaziarBanco();
  await formarEquipe();
});
afterAll(async () => {
  await getDatabaseMapa().fechar();
  await servidor.parar();
});

/**
 * The step moves on only after the save has succeeded. Waiting for Manobras therefore ensures that
 * the row and the message exist before a test queries them.
 */
const confirmada = () =>
  waitFor(() => expect(getEstado().getState().etapas.ActiveStep).toBe(EnumEtapas.Manobras));

test('each confirmation is told to the control centre, and the last one is kept', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros, quedaEnergia: true });
  // Each confirmation opens its own assistant and unmounts it, so the second one starts from what
  // the first has stored.
  const confirmar = async (nivel: string) => {
    const tela = await abrirAssistente(ordem, EnumEtapas.Pdf, EnumTipoEtapa.ConfirmarPDF);
    await escolher('Nível', nivel);
    // Day, month and year are typed without separators: 10052026 is expected in the message as
    // 2026-05-10.
    await digitar('Data', '10052026');
    await digitar('Hora', '1430');
    await apertar('Confirmar PDF', 'button', 1);
    await confirmada();
    tela.unmount();
  };
  await confirmar('Transformador');
  await confirmar('Alimentador');

  expect(await consultar('SELECT CODIGO_ALIMENTADOR FROM PDF_ATENDIMENTO_ENCAMINHAMENTO')).toHaveLength(1);
  const fila = await consultar<{ DADOS: string }>('SELECT DADOS FROM LOG_COMUNICACAO_ENVIO_API ORDER BY ID');
  // In the second message the transformer and its region are back at 0, and the feeder brings its
  // own substation 12. The voltages 220 and 13800 were never typed; they come from the element's
  // details. CF stands in both because it is taken from the request.
  expect(fila.map(({ DADOS }) => DADOS)).toEqual([
    `{"codigoAlimentador":0,"codigoBarramento":0,"codigoItransfor":4022,"codigoRegiaoIt":2,"codigoRegiaoSc":0,` +
      `"codigoZtSolicitacao":7001,"codigoSolicitacao":20001,"codigoSeccionador":0,"codigoSubestacao":"",` +
      `"codigoTipoSeccionador":"CF","fases":"ABC","horaConfirmacaoPdf":"2026-05-10T14:30:00.000Z",` +
      `"quedaEnergia":"S","situacao":null,"tensaoNominalPdf":220,"tipoEquipto":"tr"}`,
    `{"codigoAlimentador":102,"codigoBarramento":1,"codigoItransfor":0,"codigoRegiaoIt":0,"codigoRegiaoSc":0,` +
      `"codigoZtSolicitacao":7001,"codigoSolicitacao":20001,"codigoSeccionador":0,"codigoSubestacao":"12",` +
      `"codigoTipoSeccionador":"CF","fases":"","horaConfirmacaoPdf":"2026-05-10T14:30:00.000Z",` +
      `"quedaEnergia":"S","situacao":null,"tensaoNominalPdf":13800,"tipoEquipto":"al"}`,
  ]);
});

test('an outage at a consumer unit is confirmed for one that the crew was called to, known to the map or not', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros, quedaEnergia: true });
  const { codigoUc, uc } = ordem.solicitacao;
  // Gives the unit's voltage code a value, which the form must then show as 380.
  await consultar(
    `INSERT INTO TENSAO_FORNEC_COM (ID, TENSAO_NOMINAL) VALUES (${uc?.codigoTensaoNominal}, 380)`,
  );
  // Copies the request and its unit under ids raised by 100, so that the same unit is known from
  // two requests. The detour through a temporary table lets the ids change without touching the
  // original rows.
  for (const tabela of ['SOLICITACOES', 'SOLICITACOES_UCS']) {
    await consultar(`CREATE TEMP TABLE OUTRA AS SELECT * FROM ${tabela}`);
    await consultar('UPDATE OUTRA SET ID = ID + 100');
    await consultar(`INSERT INTO ${tabela} SELECT * FROM OUTRA`);
    await consultar('DROP TABLE OUTRA');
  }
  // Only the copied row gets this name, so a form that shows Maria has read the copy and not the
  // original.
  await consultar("UPDATE SOLICITACOES_UCS SET NOME_CONSUMIDOR = 'Maria' WHERE ID > 7100");
  // The map answers null for any consumer, so the confirmation has to rest on what the requests
  // tell.
  const lida = jest.spyOn(getAplicConsumidor(), 'recuperarPorId').mockResolvedValue(null);

  await abrirAssistente(ordem, EnumEtapas.Pdf, EnumTipoEtapa.ConfirmarPDF);
  await escolher('Nível', 'Consumidor');
  await screen.findByDisplayValue('Maria');
  await screen.findByDisplayValue('380');
  fireEvent.click(screen.getByLabelText('UC'));
  // Two requests name this unit, yet the list must offer it once.
  expect(await screen.findAllByText(String(codigoUc))).toHaveLength(1);
  await apertar(/Maria/);
  await apertar('Confirmar PDF', 'button', 1);
  await confirmada();
  lida.mockRestore();
  expect(
    await consultar('SELECT CODIGO_CONSUMIDOR, CODIGO_BARRAMENTO FROM PDF_ATENDIMENTO_ENCAMINHAMENTO'),
  ).toEqual([{ CODIGO_CONSUMIDOR: codigoUc, CODIGO_BARRAMENTO: 1 }]);
});

test('the request’s own switch is confirmed with what came with it, in any phase, where the map doesn’t know it', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros, quedaEnergia: true });
  // Gives the request's switch an id that the map lacks. Region 4 belongs to the request's data as
  // well and has to reach the message with it.
  await consultar('UPDATE SOLICITACOES_EQUIPAMENTOS SET IDSECCIONADOR = 99999, IDREGIAO_SECCIONADOR = 4');
  await abrirAssistente(ordem, EnumEtapas.Pdf, EnumTipoEtapa.ConfirmarPDF);
  await escolher('Nível', 'Seccionador');
  // Nothing supplies a voltage for this switch, so the first press must be refused with the
  // field's message.
  await apertar('Confirmar PDF', 'button', 1);
  await screen.findByText('Informe corretamente a tensão fato gerador');
  await digitar('Tensão fato gerador', '13800');
  await escolher('Fase', 'ABC');
  await apertar('Confirmar PDF', 'button', 1);
  await confirmada();
  // The first message in the queue already holds the typed voltage, which shows that the refused
  // press sent nothing.
  const [{ DADOS }] = await consultar<{ DADOS: string }>('SELECT DADOS FROM LOG_COMUNICACAO_ENVIO_API');
  expect(JSON.parse(DADOS)).toMatchObject({
    codigoSeccionador: 99999,
    codigoRegiaoSc: 4,
    codigoBarramento: 0,
    fases: 'ABC',
    tensaoNominalPdf: 13800,
  });
});

test('the voltage that was typed for a substation stays when another one is chosen', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros, quedaEnergia: true });
  await abrirAssistente(ordem, EnumEtapas.Pdf, EnumTipoEtapa.ConfirmarPDF);
  await escolher('Nível', 'Subestação');
  await digitar('Tensão fato gerador', '69000');
  // The voltage is typed before this change on purpose, since choosing another element fetches
  // details anew. The pattern wants 13 followed by a non-digit, so an entry such as 130 wouldn't
  // match.
  await escolher('Subestação', /^13\D/, 'button');
  await apertar('Confirmar PDF', 'button', 1);
  await confirmada();
  expect(
    await consultar('SELECT CODIGO_SUBESTACAO, TENSAO_NOMINAL_PDF FROM PDF_ATENDIMENTO_ENCAMINHAMENTO'),
  ).toEqual([{ CODIGO_SUBESTACAO: '13', TENSAO_NOMINAL_PDF: 69000 }]);
});

// After the planned hour come the time offered at 12:50 with the arrival at 12:30, and the one
// offered at 13:10 with the arrival corrected to 12:45. The shutdown of 13:00 keeps its time, the
// one of 12:00 follows the arrival, and the fault follows the clock.
test.each([
  ['a shutdown planned for 13:00', 13, '13:00', '13:00'],
  ['a shutdown planned for 12:00', 12, '12:30', '12:45'],
  ['a fault', undefined, '12:50', '13:10'],
])(
  'who comes at 12:30 to %s is offered the time of the outage anew at each opening',
  async (_, planejada, oferecida, depois) => {
    const { DesligamentoProgramado, Outros } = EnumSolicitacoesOrigem;
    const ordem = await receberOrdem({
      origem: planejada ? DesligamentoProgramado : Outros,
      quedaEnergia: true,
    });
    const as = (hora: number, minuto = 0) => new Date(2026, 2, 2, hora, minuto);
    // Passing the id that an earlier call returned corrects that arrival instead of recording
    // another one.
    const chegar = (dataHora: Date, id?: number) =>
      getAplicChegadaLocalAtendimentoEncaminhamento().salvar({
        id,
        codigoEncaminhamento: ordem.id,
        codigoFormacaoEquipe: 8,
        dataHora,
      });
    const chegada = await chegar(as(12, 30));
    if (planejada) {
      // The order has to bring at least one manoeuvre, or the destructuring throws. Its start is
      // moved to the planned hour of the case.
      const [{ id }] = await getAplicManobraSolicitacao().recuperarManobrasSolicitacao(ordem.solicitacao.id);
      await getAplicManobraSolicitacao().salvar({ id, dataInicial: as(planejada) });
    }
    // The clock is set to 12:50 for the code under test, while setTimeout and setInterval stay
    // real because the waiting helpers poll with them.
    jest.useFakeTimers({ now: as(12, 50), doNotFake: ['setTimeout', 'setInterval'] });
    try {
      const tela = await abrirAssistente(ordem, EnumEtapas.Pdf, EnumTipoEtapa.ConfirmarPDF);
      await screen.findByDisplayValue('02/03/2026');
      screen.getByDisplayValue(oferecida);
      // Typed but never confirmed: 999 must come back from the draft at the next opening, whereas
      // the time must be worked out again.
      await digitar('Tensão fato gerador', '999');
      tela.unmount();

      await chegar(as(12, 45), chegada);
      jest.setSystemTime(as(13, 10));
      await abrirAssistente(ordem, EnumEtapas.Pdf, EnumTipoEtapa.ConfirmarPDF);
      await screen.findByDisplayValue('999');
      screen.getByDisplayValue(depois);
    } finally {
      // Done even when an expectation fails, so that the next case starts with the real clock.
      jest.useRealTimers();
    }
  },
);
