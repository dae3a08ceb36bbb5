import {
  acrescentarBase64,
  acrescentarTexto,
  apagar,
  copiarParaDownloads,
  existe,
  pastaDocumentos,
  pedirPermissaoArmazenamento,
  tamanho,
} from '@/platform/arquivos';
import { registrarErro } from '@/platform/relatorioErros';

export const pathErroSincronismo = `${pastaDocumentos}/sincronismo.txt`;
/** The copy for the support has a place for a log of all requests, which nothing writes. */
export const pathLogApi = `${pastaDocumentos}/apilogs.txt`;
export const dbMapaPath = `${pastaDocumentos}/zeltoMapaBanco.sqlite`;

/** What is only there while a download or a copy runs. */
export const provisorios = {
  mapa: `${dbMapaPath}.novo`,
  instalador: `${pastaDocumentos}/zelto.apk`,
  copia: `${pastaDocumentos}/copia`,
};

export async function requestStoragePermision(): Promise<void> {
  const permitido = await pedirPermissaoArmazenamento().catch(() => false);
  if (!permitido) throw new Error('Sem permissão para acessar os arquivos');
}

export async function carregarTamanhoArquivo(caminho: string): Promise<number> {
  await requestStoragePermision();
  return tamanho(caminho);
}

/** For the error log: it never fails, and the request that it records doesn't wait for it. */
export async function exportarArquivoTexto(caminho: string, texto: string): Promise<void> {
  try {
    await requestStoragePermision();
  } catch {
    return;
  }
  acrescentarTexto(caminho, texto).catch(() => undefined);
}

export async function salvarArquivo(caminho: string, base64: string): Promise<void> {
  await requestStoragePermision();
  await acrescentarBase64(caminho, base64);
}

export async function limparArquivo(caminho: string): Promise<void> {
  await requestStoragePermision();
  await apagar(caminho);
}

/** Android lets nobody replace a file that an earlier installation of the app has left there. */
const semCopia = (nome: string) =>
  `Não foi possível gravar "${nome}" na pasta Downloads. Verifique o espaço livre e apague a cópia antiga.`;

/** A file that isn't there is skipped; an older copy is replaced. */
export async function copiarArquivo(caminho: string, nome: string): Promise<void> {
  await requestStoragePermision();
  if (!(await existe(caminho))) return;
  await copiarParaDownloads(caminho, nome).catch(falha => {
    registrarErro(falha);
    throw new Error(semCopia(nome));
  });
}
