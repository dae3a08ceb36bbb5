import { getEstado } from '@/estado/estado';
import { autenticacaoCarregada } from '@/estado/fatias';
import { getAplicUnidadesMoveis } from '@/listas/unidadesMoveis';

import { iniciarPresenca } from './presenca';

test('a unit is reported at once and every minute, through failures, until the logoff', async () => {
  jest.useFakeTimers();
  const report = jest
    .spyOn(getAplicUnidadesMoveis(), 'atualizarUMOnline')
    .mockRejectedValue(new Error('sem rede'));
  getEstado().dispatch(autenticacaoCarregada(true, true));

  iniciarPresenca();
  expect(report).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(120_000);
  expect(report).toHaveBeenCalledTimes(3);

  getEstado().dispatch(autenticacaoCarregada(false, true));
  await jest.advanceTimersByTimeAsync(120_000);
  expect(report).toHaveBeenCalledTimes(3);
});
