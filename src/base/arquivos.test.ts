/*
 * Checks how the file helpers behave when the device refuses: no permission, a failed write, a
 * failed copy. The platform module is replaced by mocks, so each test scripts the device's answers
 * and then looks at what the helpers throw or call.
 */
import * as aparelho from '@/platform/arquivos';

import { copiarArquivo, exportarArquivoTexto, pathErroSincronismo, salvarArquivo } from './arquivos';

// Jest hoists this above the imports, so the helpers load with the fake folder and their paths
// start with "documentos/".
jest.mock('@/platform/arquivos', () => ({
  pastaDocumentos: 'documentos',
  pedirPermissaoArmazenamento: jest.fn(),
  acrescentarTexto: jest.fn(),
  acrescentarBase64: jest.fn(),
  existe: jest.fn(),
  copiarParaDownloads: jest.fn(),
}));

const { acrescentarBase64, acrescentarTexto, copiarParaDownloads, existe, pedirPermissaoArmazenamento } =
  jest.mocked(aparelho);

test('without the storage permission nothing is written, and only the error log keeps quiet about it', async () => {
  const semPermissao = 'Sem permissão para acessar os arquivos';
  pedirPermissaoArmazenamento.mockResolvedValueOnce(false);
  await expect(salvarArquivo('mapa', 'AAAA')).rejects.toThrow(semPermissao);
  // A permission request that fails must end like a refusal, with the same message.
  pedirPermissaoArmazenamento.mockRejectedValueOnce(new Error('no activity'));
  await expect(salvarArquivo('mapa', 'AAAA')).rejects.toThrow(semPermissao);
  pedirPermissaoArmazenamento.mockResolvedValueOnce(false);
  await exportarArquivoTexto(pathErroSincronismo, 'linha');

  expect(acrescentarBase64).not.toHaveBeenCalled();
  expect(acrescentarTexto).not.toHaveBeenCalled();
});

test('a disk that refuses the error log does not fail the caller', async () => {
  pedirPermissaoArmazenamento.mockResolvedValueOnce(true);
  acrescentarTexto.mockRejectedValueOnce(new Error('disk full'));

  await expect(exportarArquivoTexto(pathErroSincronismo, 'linha')).resolves.toBeUndefined();
  expect(acrescentarTexto).toHaveBeenCalledWith('documentos/sincronismo.txt', 'linha');
});

test('a copy that fails says so, and a file that is not there is skipped', async () => {
  // Holds for both copies below, unlike the Once answers of existe: the first file is missing, the
  // second is there.
  pedirPermissaoArmazenamento.mockResolvedValue(true);
  existe.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  copiarParaDownloads.mockRejectedValue(new Error('ENOSPC'));

  // Copying is set to reject, so resolving here shows that the missing file never reached it.
  await expect(copiarArquivo('documentos/apilogs.txt', 'requests.txt')).resolves.toBeUndefined();
  await expect(copiarArquivo('documentos/sincronismo.txt', 'logs.txt')).rejects.toThrow(
    'Não foi possível gravar "logs.txt" na pasta Downloads.',
  );
});
