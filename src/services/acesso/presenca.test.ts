/*
 * Runs the presence clock on fake timers against a report that fails each time, and shows that
 * failures don't end the reports while a logoff does.
 */
import { falhaDePedido } from '@/base/falhaDePedido';
import { getEstado } from '@/estado/estado';
import { autenticacaoCarregada } from '@/estado/fatias';
import { getAplicUnidadesMoveis } from '@/listas/unidadesMoveis';
import * as relatorio from '@/platform/relatorioErros';

import { iniciarPresenca } from './presenca';

test('a unit is reported at once and every minute, through failures, until the logoff', async () => {
  jest.useFakeTimers();
  // The full disk meets the first call only; later calls fail for want of a server.
  const report = jest
    .spyOn(getAplicUnidadesMoveis(), 'atualizarUMOnline')
    .mockRejectedValue(falhaDePedido('sem rede', { falta: 'servidor' }))
    .mockRejectedValueOnce(new Error('disk is full'));
  const recorded = jest.spyOn(relatorio, 'registrarErro');
  getEstado().dispatch(autenticacaoCarregada(true, true));

  iniciarPresenca();
  expect(report).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(120_000);
  expect(report).toHaveBeenCalledTimes(3);
  // One record for three failures: a missing server counts as passing and isn't recorded.
  expect(recorded.mock.calls).toEqual([[new Error('disk is full')]]);

  getEstado().dispatch(autenticacaoCarregada(false, true));
  await jest.advanceTimersByTimeAsync(120_000);
  expect(report).toHaveBeenCalledTimes(3);
});
