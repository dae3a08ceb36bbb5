/*
 * Checks the button of the dialog that ends a download: it goes back if the download page is still
 * the current route, and otherwise leaves the navigation alone.
 */
import { screen } from '@testing-library/react';

import { navegacaoRaiz } from '@/componentes/navegacaoRaiz';
import { getAplicControleVersao } from '@/services/acesso/controleVersao';
import { abrirTela, apertar } from '@/testes/tela';

import { ControleVersao } from './ControleVersao';

test.each([
  ['ControleVersao', 1],
  ['IniciarSolicitacao', 0],
] as const)('a download that ends while %s is open leads back %d times', async (name, vezes) => {
  jest.spyOn(getAplicControleVersao(), 'downloadVersao').mockResolvedValue();
  jest.spyOn(navegacaoRaiz, 'getCurrentRoute').mockReturnValue({ key: name, name });
  // Both cases spy on the same object, so calls left from the first are cleared before the second
  // counts.
  const voltar = jest.spyOn(navegacaoRaiz, 'goBack').mockClear().mockImplementation();
  abrirTela(<ControleVersao />);
  await screen.findByText('Download concluído');
  // The dialog lies over the page, which has such a button, too.
  await apertar('Voltar', 'button', 1);
  expect(voltar).toHaveBeenCalledTimes(vezes);
});
