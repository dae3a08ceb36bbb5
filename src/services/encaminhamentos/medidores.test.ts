/*
 * Checks `procurarMedidor` from both ends: first with stubbed server answers that lack values,
 * then through the real client with the network switched off.
 */
import * as espera from '@/base/espera';
import { AuthHelper } from '@/base/sessao';
import { rede } from '@/platform/rede.node';
import { abrirBanco } from '@/testes/banco';
import { abrirServidor, entrarComo, JOANA } from '@/testes/servidor';

import { getAplicMedidorUcSolicitacao } from './medidores';

// Falsy values and the brand id '0' count as unknown: a `constante` of 0 becomes '', and `digitos`
// null becomes 0.
test.each([
  { marca: { id: '0' }, constante: 0, digitos: null },
  { marca: null, constante: null, digitos: 0 },
  { constante: '', digitos: '' },
])('what the server does not know of a meter is left to the crew: %j', async medidor => {
  const aplic = getAplicMedidorUcSolicitacao();
  // The stub answers one call only; later calls reach the real method again, which the test below
  // relies on.
  jest.spyOn(aplic, 'validarMedidor').mockResolvedValueOnce([medidor as never]);
  expect(await aplic.procurarMedidor(8_200_001)).toEqual({ marca: null, constante: '', digitos: 0 });
});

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
    // Resolves at once, so a wait between attempts would show up as a call without slowing the
    // test.
    const esperar = jest.spyOn(espera, 'esperar').mockResolvedValue();
    const procura = getAplicMedidorUcSolicitacao().procurarMedidor(8_200_001);
    await expect(procura).rejects.toThrow('Endereço não encontrado');
    expect(esperar).not.toHaveBeenCalled();
    esperar.mockRestore();
  },
);
