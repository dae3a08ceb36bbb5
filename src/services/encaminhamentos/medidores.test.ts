import * as espera from '@/base/espera';
import { abrirBanco } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';

import { getAplicMedidorUcSolicitacao } from './medidores';

test('without a connection the crew that looks up a meter hears of it at once', async () => {
  await abrirBanco();
  const servidor = await abrirServidor();
  await abrirSessao(servidor, 1);
  await servidor.parar();
  const esperar = jest.spyOn(espera, 'esperar').mockResolvedValue();
  const procura = getAplicMedidorUcSolicitacao().procurarMedidor(8_200_001);
  await expect(procura).rejects.toThrow('Endereço não encontrado');
  expect(esperar).not.toHaveBeenCalled();
});
