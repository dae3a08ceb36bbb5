import { reabrirApp, usarPasta } from '@/testes/processo';
import { chamados } from '@dev/dados/solicitacoes';
import { despachar } from '@dev/encaminhamentos';
import { iniciarServidor } from '@dev/servidor';

usarPasta();

test('orders that were confirmed outlive a process that ends before it could store them', async () => {
  const servidor = await iniciarServidor();
  const iniciar = async () => {
    const processo = await reabrirApp(servidor, 7);
    const { getImportacaoEncaminhamentos } = jest.requireActual<typeof import('./importacaoEncaminhamentos')>(
      './importacaoEncaminhamentos',
    );
    return { ...processo, importacao: getImportacaoEncaminhamentos() };
  };

  despachar(servidor.estado, chamados(2));
  const first = await iniciar();
  const killed = new Promise<void>(resolve => {
    const quando = () => {
      first.arquivo.prepareAsync = () => new Promise(() => undefined);
      resolve();
      return false;
    };
    servidor.falhas.push({ caminho: '/v1/Solicitacoes/ConfirmarSolicitacoes', quando });
  });
  void first.importacao.sincronizarEncaminhamentos();
  await killed;
  await first.arquivo.closeAsync();
  servidor.falhas.length = 0;

  const second = await iniciar();
  await second.importacao.salvarEncaminhamentosPendentes();
  expect(await second.consultar('SELECT ID FROM ENCAMINHAMENTOS')).toEqual([{ ID: 3001 }, { ID: 3002 }]);
  await second.arquivo.closeAsync();
  await servidor.parar();
});
