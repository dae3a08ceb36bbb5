import { disco } from '@/platform/arquivos.node';
import { configuracao } from '@/platform/configuracao';
import { abrirBanco } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';
import type { Servidor } from '@dev/servidor';

import { getAplicControleVersao } from './controleVersao';

/** As `apksigner verify --print-certs` names it. */
const CERTIFICADO = '507f7655cd6ea3ebeaa3ce03ddbf0b9d7377184041e274726ab9c5a1cbbb1736';
const BAIXADO = 'downloads/zelto.apk';

let servidor: Servidor;
beforeAll(async () => {
  await abrirBanco();
  servidor = await abrirServidor();
  await abrirSessao(servidor, 7);
});
afterAll(() => servidor.parar());
beforeEach(() => {
  configuracao.certificadoInstalador = CERTIFICADO;
});

test('the installer ends in the downloads folder, in the place of an older one', async () => {
  disco.set(BAIXADO, Buffer.from('antigo'));
  const progresso = jest.fn();
  await getAplicControleVersao().downloadVersao(progresso);

  expect([...disco]).toEqual([[BAIXADO, servidor.estado.instalador()]]);
  const linhas = progresso.mock.lastCall[0] as { title: string; subTitle: string[] }[];
  expect(linhas.flatMap(({ title, subTitle }) => [title, ...subTitle]).map(t => t.slice(11))).toEqual([
    'Preparando download...',
    'Total de 1 blocos.',
    'Verificando se arquivo existe...',
    'Importando bloco 1 de 1',
    'Baixando bloco..',
    'Salvando...',
    'Validando APK...',
    'Download concluido - APK em downloads/zelto.apk',
  ]);
});

/** The package with one byte changed, counted from the place where a text begins. */
function trocarByte(pacote: Buffer, texto: string, deslocamento: number): Buffer {
  const trocado = Buffer.from(pacote);
  trocado[pacote.indexOf(texto, 0, 'latin1') + deslocamento] ^= 1;
  return trocado;
}

test.each<[string, (pacote: Buffer, pedindoTamanho: boolean) => Buffer]>([
  ['is empty', () => Buffer.alloc(0)],
  ['arrives torn', (pacote, pedindoTamanho) => (pedindoTamanho ? pacote : pacote.subarray(1))],
  ['is no package', () => Buffer.alloc(70_000, 'Zelto')],
  ['carries no signature', pacote => trocarByte(pacote, 'APK Sig Block 42', 0)],
  ['names a wrong size of its signatures', pacote => trocarByte(pacote, 'APK Sig Block 42', -1)],
  // The certificate stands in the package once for each kind of signature.
  ['names another certificate for newer phones', pacote => trocarByte(pacote, 'Zelto0', 0)],
])('an installer that %s never gets there', async (_, estragar) => {
  const { instalador, pedidos } = servidor.estado;
  disco.clear();
  servidor.estado.instalador = () =>
    estragar(instalador(), pedidos.at(-1)?.caminho.endsWith('RecuperarTamanhoArquivo') ?? false);
  const download = getAplicControleVersao().downloadVersao(() => undefined);
  await expect(download).rejects.toThrow('Erro ao validar APK');
  servidor.estado.instalador = instalador;
  expect(disco.size).toBe(0);
});
