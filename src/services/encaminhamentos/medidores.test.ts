import * as espera from '@/base/espera';
import { AuthHelper } from '@/base/sessao';
import { rede } from '@/platform/rede.node';
import { abrirBanco } from '@/testes/banco';
import { abrirServidor, entrarComo, JOANA } from '@/testes/servidor';

import { getAplicMedidorUcSolicitacao } from './medidores';

test.each([3600, 0])(
  'without a connection the crew that looks up a meter hears of it at once, with a token for %i s',
  async validade => {
    await abrirBanco();
    const servidor = await abrirServidor();
    rede.ligada = true;
    await entrarComo(JOANA);
    await AuthHelper.setValidadeToken(validade);
    await servidor.parar();
    rede.ligada = false;
    const esperar = jest.spyOn(espera, 'esperar').mockResolvedValue();
    const procura = getAplicMedidorUcSolicitacao().procurarMedidor(8_200_001);
    await expect(procura).rejects.toThrow('Endereço não encontrado');
    expect(esperar).not.toHaveBeenCalled();
    esperar.mockRestore();
  },
);
