/*
 * Checks the rule on the time between readings, then walks one inspection through the assistant up
 * to the object that is reported. The second test runs against a real database schema filled by
 * SQL, and its steps depend on what the earlier ones saved: installation, readings, services,
 * analysis and measure taken. The clock is fixed so that the reported dates can be compared
 * exactly.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';

import { EnumEtapas, EnumSolicitacoesOrigem, EnumTipoEtapa } from '@/enums';
import { getEstado } from '@/estado/estado';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { abrirAssistente, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';
import { apertar, digitar, escolher } from '@/testes/tela';

import {
  getAplicVistoriaMedicaoTensaoSolicitacao,
  getAplicVistoriaMedicaoTensaoDadosSolicitacao,
  getAplicVistoriaMedicaoTensaoServicoSolicitacao,
  isValidoTempoEntreMedicaoInseridas,
  type Medicao,
} from './medicaoTensao';

// Each reading is a time and a load letter. 10:04 is one minute short and 10:05 just meets the
// limit. The unloaded reading at 10:01 is passed over, so 10:03 is still compared with 10:00.
test.each([
  [['10:00 S'], '10:04 S', false],
  [['10:00 S'], '10:05 S', true],
  [['10:00 S', '10:01 N'], '10:03 S', false],
  [['10:00 S'], '10:01 N', true],
  [['10:00 S', '10:10 S'], '10:02 S', true],
])('after %j a reading at %s is accepted: %s', (antes, nova, aceita) => {
  // Fills just the two properties that the check reads; the cast covers the rest of Medicao.
  const medicao = (texto: string) => {
    const [hora, carga] = texto.split(' ');
    return { carga, dataMedicao: new Date(`2026-03-02T${hora}:00`) } as Medicao;
  };
  expect(isValidoTempoEntreMedicaoInseridas(antes.map(medicao), medicao(nova))).toBe(aceita);
});

const etapaAtiva = () => getEstado().getState().etapas.ActiveStep;
/**
 * Pressing the button starts asynchronous saving, so the helper waits until the store shows the
 * expected step. Without the wait, the next action could still meet the old section.
 */
const avancarPara = async (etapa: EnumEtapas) => {
  await apertar('Avançar');
  await waitFor(() => expect(etapaAtiva()).toBe(etapa));
};

test('an inspection is recorded section by section and reported', async () => {
  // The date is frozen, but setTimeout and setInterval stay real, because waitFor and the find
  // queries need timers that actually fire.
  jest.useFakeTimers({ now: new Date('2026-03-02T10:00:00'), doNotFake: ['setTimeout', 'setInterval'] });
  await abrirBanco();
  await formarEquipe();
  await getAplicParametrosComerciais().salvar({ lancarResultadoBoletim: true });
  await consultar("INSERT INTO MTFAIXAS_TENSAO (ID, DESCRICAO) VALUES (6, '220 V')");
  await consultar(
    "INSERT INTO MTCHECK_LIST (ID, DESCRICAO, RETIRADA) VALUES (3, 'Conexões', 0), (4, 'Poste', 1)",
  );
  // Service 9 alone is in use under an item in use: 8 and 10 are withdrawn, and 11 belongs to the
  // withdrawn item 4. The report must still hold 8, which is answered below, along with 9, but
  // neither 10 nor 11.
  await consultar(`INSERT INTO MTCHECK_LIST_SERVICOS (ID, IDCHECKLIST, DESCRICAO, RETIRADA)
    VALUES (8, 3, 'Limpeza', 1), (9, 3, 'Reaperto', 0), (10, 3, 'Pintura', 1), (11, 4, 'Prumo', 0)`);
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.MedicaoTensao });
  const codigo = ordem.codigoZTSolicitacao;
  await getAplicVistoriaMedicaoTensaoSolicitacao().decidir(codigo, { isExecucao: true });
  // Set before the assistant opens, since the phase is not chosen on screen: the 'AB' in the
  // report has to come from the unit.
  await consultar(`UPDATE SOLICITACOES_UCS SET FASE = 'AB'`);

  // Answered before the office has taken it off the checklist.
  const limpeza = { codigoChecklist: 3, sequencial: 8, executado: 'S' };
  await getAplicVistoriaMedicaoTensaoServicoSolicitacao().gravarChecklist(codigo, [], [limpeza]);

  const antes = await abrirAssistente(ordem, EnumEtapas.Vistoria, EnumTipoEtapa.Detalhamento);
  await digitar('Tensão base', '220,5');
  await escolher('Faixa de tensão', /220 V/, 'button');
  await avancarPara(EnumEtapas.Medicoes);

  // No reading has been added yet, so this press does not go through the helper that waits for a
  // new step; the message it raises is closed with Ok first.
  await apertar('Avançar');
  await apertar('Ok');
  await apertar('Adicionar medições');
  const fase = await screen.findByLabelText<HTMLInputElement>('Fase AN');
  act(() => fase.focus());
  // Focusing must select the whole '0.00', from 0 to 4, so that typing replaces the starting value
  // instead of adding to it.
  await waitFor(() => expect([fase.selectionStart, fase.selectionEnd]).toEqual([0, '0.00'.length]));
  await digitar('Fase AN', '127,4');
  // The session ends over the sheet, which opens again with its card.
  antes.unmount();
  // Twenty-six minutes pass before the sheet is reopened, and the typed 127,4 must still be there.
  // The clock then returns to 10:00, so the reading and the later dates share the one moment
  // expected in the report.
  jest.setSystemTime(new Date('2026-03-02T10:26:00'));
  await abrirAssistente(ordem, EnumEtapas.Medicoes, EnumTipoEtapa.Detalhamento);
  await screen.findByDisplayValue('127,4');
  jest.setSystemTime(new Date('2026-03-02T10:00:00'));
  await apertar('Adicionar');
  await screen.findByText('Data/hora: 02/03/2026 10:00:00');
  await avancarPara(EnumEtapas.Servicos);
  await apertar('Ok');

  fireEvent.click(await screen.findByRole('switch', { name: 'Reaperto' }));
  await avancarPara(EnumEtapas.Analise);
  await escolher('Situação vist.', 'Procedente');
  await digitar('Observação', 'Mau contato');
  await avancarPara(EnumEtapas.Conclusao);

  // The regularised verdict is picked but left unsaved by switching sections, so the stored one is
  // still 'Procedente' and the measure is refused. On the second pass Avançar saves the verdict
  // first, and the next step becomes ProvidenciaAdotada instead of Conclusao.
  await apertar('Detalhamento');
  await apertar('Analise');
  await escolher('Situação vist.', 'Procedente regularizado');
  await apertar('Prov. Adota.');
  await digitar('Descrição', 'Conexão refeita');
  await apertar('Avançar');
  await screen.findByText('Informe os dados da análise');
  await apertar('Ok');
  await apertar('Analise');
  await escolher('Situação vist.', 'Procedente regularizado');
  await avancarPara(EnumEtapas.ProvidenciaAdotada);
  await digitar('Descrição', 'Conexão refeita');
  await avancarPara(EnumEtapas.Conclusao);

  const moment = '2026-03-02T10:00:00.000Z';
  const section = await getAplicVistoriaMedicaoTensaoDadosSolicitacao().paraConclusao(codigo);
  // The trip through JSON turns Date values into ISO strings and drops undefined properties, which
  // makes the dates comparable with the text in moment.
  expect(JSON.parse(JSON.stringify(section))).toEqual({
    tensaoVistoria: 0,
    situacaoTensao: 'N',
    providencias: 'Conexão refeita',
    observacao: 'Mau contato',
    analise: 'R',
    analiseCom: 'A',
    sofreuNormalizacao: 'N',
    dataAnalise: moment,
    dataEncerramento: moment,
    dataSolucao: moment,
    medicaoVistoria: {
      bitolaCondutor: 0,
      classificacao: 'R',
      codigoEquipe: 1,
      codigoFuncionario: 12,
      comprimentoCondutor: 0,
      faixaTensao: 6,
      faseUc: 'AB',
      tensaoBase: 220.5,
      tipoCondutor: 'A',
      tipoFornecimento: 'B',
      tipoLigacao: 'M',
      tipoRamal: 'A',
    },
    listaMedicaoVistoriaSer: [
      { codigoCheckList: 3, executado: 'S', sequencial: 8 },
      { codigoCheckList: 3, executado: 'S', sequencial: 9 },
    ],
    listaMedicaoVistoriaMed: [
      {
        dataHoraMedicao: moment,
        carga: 'S',
        codigoSequencial: 1,
        faseA: 127.4,
        faseAB: 0,
        faseAC: 0,
        faseB: 0,
        faseBC: 0,
        faseC: 0,
        tipoMedicao: 'I',
      },
    ],
    listaMedicaoVistoriaCheck: [{ situacaoDeixado: 'N', codigoCheckList: 3, situacaoEncontrado: 'N' }],
  });
});
