import { exportarArquivoTexto, pathErroSincronismo } from './arquivos';
import { ehPedidoDeToken, type Pedido } from './pedido';

/** Appends a failed server call to "sincronismo.txt"; nobody waits for it. */
export function registrarFalhaServidor(pedido: Pedido, mensagem: string): void {
  const linhas = [
    `url: ${pedido.baseURL ?? ''}${pedido.url ?? ''}`,
    `data: ${ehPedidoDeToken(pedido) ? '' : corpo(pedido.data)}`,
    `params: ${JSON.stringify(pedido.params)}`,
    `Erro: ${mensagem}`,
  ];
  void exportarArquivoTexto(pathErroSincronismo, `${linhas.join('\n')}\n\n\n\n`);
}

/** The body as it was sent, as a JSON string. An upload is only named, without its content. */
function corpo(dados: unknown): string {
  if (dados === undefined) return 'undefined';
  return JSON.stringify(dados instanceof FormData ? '[multipart/form-data]' : JSON.stringify(dados));
}
