/*
 * Walks one cut through the assistant against a real test database. It goes from the decision to
 * the saved row and the offer to print, then through cancelling and deciding again. The steps
 * share one order and one database, so each block depends on the state that the one before it
 * left.
 */
import { act, screen, waitFor } from '@testing-library/react';

import { concluir } from '@/atendimento/acoesEtapas';
import { navegacaoRaiz } from '@/componentes/navegacaoRaiz';
import { EnumConfiguracoesTabs, EnumEtapas, EnumSolicitacoesOrigem, EnumTipoEtapa } from '@/enums';
import { getEstado } from '@/estado/estado';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { abrirAssistente, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';
import { apertar, digitar, escolher } from '@/testes/tela';

import { getAplicExecucaoSuspensaoSolicitacao } from './corte';

/**
 * Queries afresh at each call, so the same helper can show the table before and after a step.
 */
const cortes = () => consultar('SELECT * FROM SUSPENSAO_ATENDIMENTO_ENCAMINHAMENTO');
const leitura = () => screen.getByLabelText<HTMLInputElement>('Leitura do medidor').value;
const etapaAtiva = () => getEstado().getState().etapas.ActiveTypeStep;

beforeAll(abrirBanco);

test('a cut is decided, recorded and, when it is cancelled after all, taken back', async () => {
  await formarEquipe();
  // Turns on the alert about the meter, without which the first 'Sim' below would have no question
  // to answer.
  await getAplicParametrosComerciais().salvar({ alertaRetiradaMedidorSuspensao: true });
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao });
  await concluir(EnumTipoEtapa.Deslocamento);
  await concluir(EnumTipoEtapa.AprNumeroVinculado);
  await abrirAssistente(ordem, EnumEtapas.Suspensao, EnumTipoEtapa.ConfirmarBoletim);
  await screen.findByText('Informe se este serviço será executado ou será cancelado!');
  await apertar('EXECUTAR');
  await waitFor(() => expect(etapaAtiva()).toBe(EnumTipoEtapa.Detalhamento));

  // The reading is filled in but the place is missing, so the form is refused and no row may exist
  // yet.
  await digitar('Leitura do medidor', '12,5');
  await apertar('Avançar');
  await screen.findByText('Informe algum local de corte.');
  expect(await cortes()).toEqual([]);

  await escolher('Local do corte', 'Disjuntor');
  await digitar('Lacre deixado', '77');
  await apertar('Avançar');
  // Confirms going on although the removal of the meter is not marked.
  await apertar('Sim');
  await waitFor(() => expect(etapaAtiva()).toBe(EnumTipoEtapa.Conclusao));
  // The decimals of 12,5 are gone, and the seal that was left blank is stored as 0.
  expect(await cortes()).toMatchObject([
    { LOCAL_CORTE: 2, LEITURA_MEDIDOR: 12, LACRE_DEIXADO: 77, LACRE_ENCONTRADO: 0, RETIRADA_MEDIDOR: 0 },
  ]);

  // Replaces the real navigation, so that the test can check the target without leaving the
  // assistant.
  const abrir = jest.spyOn(navegacaoRaiz, 'navigate').mockImplementation(() => undefined);
  await screen.findByText('Deseja imprimir o comprovante de corte?', {}, { timeout: 3000 });
  await apertar('Sim');
  await screen.findByText(/^Falha na comunicação com a impressora. Gostaria de ir/);
  await apertar('Sim');
  await waitFor(() =>
    expect(abrir).toHaveBeenCalledWith('Configuracoes', { openTab: EnumConfiguracoesTabs.Impressao }),
  );

  await apertar('Detalhamento');
  // The 99 is typed but never saved; after the step is pressed twice, the stored 12 is back.
  await digitar('Leitura do medidor', '99');
  await apertar('Detalhamento');
  await apertar('Detalhamento');
  await waitFor(() => expect(leitura()).toBe('12'));

  await apertar('Confirmar boletim');
  await screen.findByRole('switch', { name: 'Cancelamento Definitivo' });
  await apertar('CANCELAR');
  await waitFor(() => expect(etapaAtiva()).toBe(EnumTipoEtapa.Conclusao));
  // Cancelling the service deletes the row of the cut.
  expect(await cortes()).toEqual([]);
  await apertar('Detalhamento');
  await screen.findByText('Suspensão de fornecimento cancelado.');

  const decisoes = getAplicExecucaoSuspensaoSolicitacao();
  const cancelada = await decisoes.ler(ordem.codigoZTSolicitacao);
  // Holds back one read of the decision. The Promise constructor runs its callback at once, so
  // responder is already the real resolver when the buttons are pressed. The old, cancelled
  // decision then arrives after EXECUTAR and must not undo the new choice.
  let responder = (_: typeof cancelada) => {};
  jest.spyOn(decisoes, 'ler').mockReturnValueOnce(new Promise(resolve => (responder = resolve)));
  await apertar('Confirmar boletim');
  await apertar('EXECUTAR');
  await act(async () => responder(cancelada));
  await waitFor(() => expect(etapaAtiva()).toBe(EnumTipoEtapa.Detalhamento));
  // An unsaved reading outlives a visit to another step, since the form keeps a draft.
  await digitar('Leitura do medidor', '30');
  await apertar('Confirmar boletim');
  await apertar('Confirmar boletim');
  await waitFor(() => expect(leitura()).toBe('30'));

  await apertar('Confirmar boletim');
  await apertar('CANCELAR');
  await waitFor(() => expect(etapaAtiva()).toBe(EnumTipoEtapa.Conclusao));
  await apertar('Confirmar boletim');
  await apertar('EXECUTAR');
  // Cancelling also discards the draft: the 30 does not return when the service is executed again.
  await waitFor(() => expect(leitura()).toBe(''));
});
