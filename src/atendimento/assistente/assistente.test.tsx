/*
 * Runs the wizard against a test database: an order is concluded, then opened again at its
 * conclusion, where declining the first question and accepting the reversal must end in a refusal.
 */
import { screen } from '@testing-library/react';

import { EnumEtapas, EnumSolicitacoesOrigem, EnumTipoEtapa } from '@/enums';
import { abrirAssistente, concluirAtendimento, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';
import { apertar } from '@/testes/tela';

test('a service that was carried out is not reversed, whichever way leads there', async () => {
  await abrirBanco();
  await formarEquipe();
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao, prazo: -30 });
  await concluirAtendimento(ordem.id);
  // Counts stored rows whose ETAPA is above zero; one at the end shows that the refused reversal
  // left the order's row in place.
  const open = async () => (await consultar('SELECT 1 FROM ENCAMINHAMENTOS WHERE ETAPA > 0')).length;

  await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);
  await screen.findByText(/prazo de execução do corte está expirado/);
  await apertar('Não');
  await screen.findByText(/Será realizado o estorno/);
  await apertar('Sim');
  await screen.findByText(/Estorno só permitido/);
  expect(await open()).toBe(1);
});
