/*
 * Follows a print log from the list to a second printing. The list is opened with a mocked
 * navigate, and the parameters it passes are then fed to the details screen. There the presses
 * meet a printer that is off, an order that does not exist, and finally a printer that works.
 */
import { screen, waitFor } from '@testing-library/react';

import { EnumSolicitacoesOrigem, EnumTipoLogImpressao } from '@/enums';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { impressora } from '@/platform/impressora.node';
import { getAplicLogsImpressao } from '@/printing/logsImpressao';
import { getAplicParametrosImpressao } from '@/printing/parametrosImpressao';
import { receberOrdem } from '@/testes/atendimento';
import { abrirBanco } from '@/testes/banco';
import { abrirTela, apertar } from '@/testes/tela';

import { DetalhesLogsImpressao } from './DetalhesLogsImpressao';
import { LogsImpressaoPage } from './LogsImpressaoPage';

beforeAll(abrirBanco);

test('what was printed of an order can be printed again', async () => {
  const { id, solicitacao } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao });
  const log = getAplicLogsImpressao();
  await log.adicionarNovo('2026/1', id, EnumTipoLogImpressao.FaturasVostrel);
  // No order 999 is received, so this log points to nothing. The list must leave it out, and
  // printing it again must be refused.
  await log.adicionarNovo('2026/2', 999, EnumTipoLogImpressao.APR);

  const navigate = jest.fn();
  const lista = abrirTela(<LogsImpressaoPage />, { navigate });
  await apertar(new RegExp(String(solicitacao.codigoProcesso)));
  await waitFor(() => expect(navigate).toHaveBeenCalled());
  const [rota, { logs }] = navigate.mock.calls[0];
  expect([rota, logs]).toMatchObject(['DetalhesLogsImpressao', [{ processoVisual: '2026/1' }]]);
  lista.unmount();

  const perdidos = await log.recuperarDoEncaminhamento(999);
  // Puts logs of two orders on one screen, so that both the printable and the lost one can be
  // pressed.
  const params = { logs: [...logs, ...perdidos] };
  abrirTela(<DetalhesLogsImpressao route={{ params }} />);
  impressora.ligada = false;
  await apertar(/Faturas/);
  await screen.findByText('Falha na comunicação com a impressora');
  await apertar('Ok');
  // With the printer on again, the next message can only come from the missing order.
  impressora.ligada = true;
  await apertar(/APR/);
  await screen.findByText('Solicitação não encontrada');
  await apertar('Ok');

  await getAplicParametrosImpressao().salvar({ nome: 'A', endereco: 'AC:3F' });
  await getAplicParametrosComerciais().salvar({ inscricaoEmpresa: '' });
  await apertar(/Faturas/);
  // Exactly one program in total: neither of the two failed presses may have sent anything.
  await waitFor(() => expect(impressora.programas).toHaveLength(1));
  // Two entries, the reprint first, so the failed attempt left no log. The pressed log was
  // FaturasVostrel, yet the reprint is logged as FaturasDefault.
  expect(await log.recuperarDoEncaminhamento(id)).toMatchObject([
    { tipoImpressao: EnumTipoLogImpressao.FaturasDefault },
    { tipoImpressao: EnumTipoLogImpressao.FaturasVostrel },
  ]);
});
