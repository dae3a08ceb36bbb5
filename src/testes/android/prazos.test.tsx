import { enviarPedido } from '@/base/clienteHttp';
import { semEsperas } from '@/testes/servidor';
import { iniciarServidor, type Servidor } from '@dev/servidor';

let servidor: Servidor;

beforeAll(async () => {
  servidor = await iniciarServidor();
});
afterAll(() => servidor.parar());
afterEach(() => jest.restoreAllMocks());

test('a request without a reply in its time says so, and is not tried again', async () => {
  semEsperas();
  servidor.falhas.push({ semResposta: true });
  const pedido = enviarPedido({ baseURL: servidor.url, semSessao: true, timeout: 500 });
  await expect(pedido).rejects.toThrow('Verifique sua conexão com a internet');
  expect(servidor.estado.pedidos).toHaveLength(1);
});

test('a connection that is not made may be made at the next attempt, though the phone calls that a time-out', async () => {
  const esperas = semEsperas();
  jest.spyOn(XMLHttpRequest.prototype, 'send').mockImplementation(function (this: XMLHttpRequest) {
    this.ontimeout?.({} as ProgressEvent);
  });
  const pedido = enviarPedido({ baseURL: servidor.url, semSessao: true });
  await expect(pedido).rejects.toThrow('Endereço não encontrado');
  expect(esperas).toHaveLength(10);
});
