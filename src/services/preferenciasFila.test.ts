/*
 * Checks that the queue's preferences can be read right after they are set, and that the chosen
 * sort order survives storing.
 */
import { EnumDestaqueSolicitacao, EnumOrderBy } from '@/enums';
import { armazenamento } from '@/platform/armazenamento';

import { SolicitacoesHelper } from './preferenciasFila';

test('preferences are seen at once, without waiting for the device to store them', async () => {
  // The synchronous getters read the store's copy in memory, so the store is initialised first.
  await armazenamento.init();
  expect(SolicitacoesHelper.getSolicitacoesInformacaoDestaque()).toBe('');
  expect(SolicitacoesHelper.getSolicitacoesFiltro()).toEqual({});
  expect(await SolicitacoesHelper.getSolicitacoesOrdenadores()).toEqual({});

  const filter = { processo: 1209, servicos: [{ id: 20, nome: 'Ligação' }] };
  // Neither setter returns a promise to wait for; the reads below follow immediately.
  SolicitacoesHelper.setSolicitacoesInformacaoDestaque(EnumDestaqueSolicitacao.UC);
  SolicitacoesHelper.setSolicitacoesFiltro(filter);
  expect(SolicitacoesHelper.isInformacaoDestaqueUC()).toBe(true);
  expect(SolicitacoesHelper.isInformacaoDestaqueEndereco()).toBe(false);
  expect(SolicitacoesHelper.getSolicitacoesFiltro()).toEqual(filter);

  await SolicitacoesHelper.setSolicitacoesOrdenadores({ rota: EnumOrderBy.DESC, bairro: EnumOrderBy.ASC });
  // Compares the keys as a list because toEqual on objects ignores their order, and that order is
  // the sort priority.
  expect(Object.keys(await SolicitacoesHelper.getSolicitacoesOrdenadores())).toEqual(['rota', 'bairro']);
});
