import * as aparelho from '@/platform/arquivos';

import { exportarArquivoTexto, pathErroSincronismo, salvarArquivo } from './arquivos';

jest.mock('@/platform/arquivos', () => ({
  pastaDocumentos: 'documentos',
  pedirPermissaoArmazenamento: jest.fn(),
  acrescentarTexto: jest.fn(),
  acrescentarBase64: jest.fn(),
}));

const { acrescentarBase64, acrescentarTexto, pedirPermissaoArmazenamento } = jest.mocked(aparelho);

test('without the storage permission nothing is written, and only the error log keeps quiet about it', async () => {
  const semPermissao = 'Sem permissão para acessar os arquivos';
  pedirPermissaoArmazenamento.mockResolvedValueOnce(false);
  await expect(salvarArquivo('mapa', 'AAAA')).rejects.toThrow(semPermissao);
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
