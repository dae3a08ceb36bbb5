/*
 * Runs the installer download against a test server and a disk kept in memory. One server, one
 * database and one session serve all the tests; the accepted certificate is set before each of
 * them and spies are undone afterwards. The first test follows a download through lost answers to
 * the finished file, the second fills the storage. A table of damaged packages then checks that a
 * refused installer leaves no file at all, with two helpers that derive the damage from the
 * server's own package.
 */
import { mensagemDe } from '@/base/falhas';
import { disco } from '@/platform/arquivos.node';
import { configuracao } from '@/platform/configuracao';
import { abrirBanco } from '@/testes/banco';
import { abrirServidor, abrirSessao, comPrazo, semEsperas } from '@/testes/servidor';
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
  // validarInstalador compares the signers with this setting at the time of the call, so it has to
  // stand before a download begins.
  configuracao.certificadoInstalador = CERTIFICADO;
});
afterEach(() => jest.restoreAllMocks());

test('the installer ends in the downloads folder, in the place of an older one, though answers get lost', async () => {
  semEsperas();
  comPrazo(900);
  // Both requests carry insiste. Each loses one answer, and the test passes only if it is asked
  // again.
  for (const pergunta of ['DownloadInstalador', 'RecuperarTamanhoArquivo'])
    servidor.falhas.push({ caminho: `/v1/ControleVersao/${pergunta}`, semResposta: true, vezes: 1 });
  // An older file must be there, or the test would show only that a new one is created, not that
  // it replaces another.
  disco.set(BAIXADO, Buffer.from('antigo'));
  const progresso = jest.fn();
  await getAplicControleVersao().downloadVersao(progresso);

  // The whole disk is compared, so a provisional file left behind would fail the test too.
  expect([...disco]).toEqual([[BAIXADO, servidor.estado.instalador()]]);
  // The last call alone carries the complete log. The first eleven characters of each line are
  // left out of the comparison.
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

test('with the storage full the crew reads what is missing', async () => {
  jest.spyOn(disco, 'set').mockImplementation(() => {
    throw new Error('write failed: ENOSPC (No space left on device)');
  });
  const falha = await getAplicControleVersao()
    .downloadVersao(() => undefined)
    .catch(mensagemDe);
  expect(falha).toMatch(/^Não há mais espaço no aparelho/);
});

/** The package with one byte changed, counted from the place where a text begins. */
function trocarByte(pacote: Buffer, texto: string, deslocamento: number): Buffer {
  const trocado = Buffer.from(pacote);
  // Flipping the lowest bit always changes the byte and keeps the length. If the text weren't
  // found at offset 0, index -1 would change nothing, and the case would fail because the
  // installer is accepted.
  trocado[pacote.indexOf(texto, 0, 'latin1') + deslocamento] ^= 1;
  return trocado;
}

/** The package with 20 bytes more before the record at its end, which counts some of them to the directory. */
function alongar(pacote: Buffer, marca: string, contados: number): Buffer {
  // A ZIP file without a comment ends in a record of 22 bytes, with the directory's size at offset
  // 12. With contados 0 the new bytes lie between the two; with 20 the directory seems to include
  // them.
  const meio = pacote.length - 22;
  const fim = Buffer.from(pacote.subarray(meio));
  fim.writeUInt32LE(fim.readUInt32LE(12) + contados, 12);
  return Buffer.concat([pacote.subarray(0, meio), Buffer.from(marca.padEnd(20, '\0')), fim]);
}

// The second argument tells whether the size is being asked for. The torn case needs it to hand
// out one byte less while the size still comes from the whole package.
test.each<[string, (pacote: Buffer, pedindoTamanho: boolean) => Buffer]>([
  ['is empty', () => Buffer.alloc(0)],
  ['arrives torn', (pacote, pedindoTamanho) => (pedindoTamanho ? pacote : pacote.subarray(1))],
  ['is no package', () => Buffer.alloc(70_000, 'Zelto')],
  ['carries no signature', pacote => trocarByte(pacote, 'APK Sig Block 42', 0)],
  ['names a wrong size of its signatures', pacote => trocarByte(pacote, 'APK Sig Block 42', -1)],
  // Android would find no signature in these either, and go by the old kind, which anybody can make.
  ['names two sizes of its signatures', pacote => trocarByte(pacote, '\xf8\x0f\0\0\0\0\0\0', 0)],
  ['has a gap behind its directory', pacote => alongar(pacote, '', 0)],
  ['is written as a large one', pacote => alongar(pacote, 'PK\x06\x07', 20)],
  ['has the longest comment', pacote => Buffer.concat([pacote.subarray(0, -2), Buffer.alloc(0x10001, 0xff)])],
  ['is signed for newer phones only', pacote => trocarByte(pacote, '\x1a\x87\x09\x71', 0)],
  // The certificate stands in the package once for each kind of signature.
  ['names another certificate for newer phones', pacote => trocarByte(pacote, 'Zelto0', 0)],
])('an installer that %s never gets there', async (_, estragar) => {
  const { instalador, pedidos } = servidor.estado;
  // The first test leaves an installer on the disk, which would spoil the count at the end.
  disco.clear();
  servidor.estado.instalador = () =>
    estragar(instalador(), pedidos.at(-1)?.caminho.endsWith('RecuperarTamanhoArquivo') ?? false);
  const download = getAplicControleVersao().downloadVersao(() => undefined);
  await expect(download).rejects.toThrow('Erro ao validar APK');
  // This was a plain assignment, which restoreAllMocks doesn't undo, and the next case must start
  // from the good package.
  servidor.estado.instalador = instalador;
  expect(disco.size).toBe(0);
});
