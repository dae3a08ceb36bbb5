import { usar } from './gavetas.web';

export const pastaDocumentos = 'documentos';
export const pastaDownloads = 'Downloads';

/** A file is a row of pieces under the keys [path, 0], [path, 1] ...: appending never rewrites what is there. */
const pedacosDe = (caminho: string) => IDBKeyRange.bound([caminho], [caminho, []]);

async function acrescentar(caminho: string, pedaco: Blob): Promise<void> {
  await usar('arquivos', 'readwrite', gaveta => {
    const quantos = gaveta.count(pedacosDe(caminho));
    quantos.onsuccess = () => gaveta.add(pedaco, [caminho, quantos.result]);
    return quantos;
  });
}

async function ler(caminho: string): Promise<Blob | undefined> {
  const pedacos = await usar<Blob[]>('arquivos', 'readonly', gaveta => gaveta.getAll(pedacosDe(caminho)));
  return pedacos.length ? new Blob(pedacos) : undefined;
}

/** An image just picked has an address of the browser's own. */
async function lerOndeEstiver(caminho: string): Promise<Blob | undefined> {
  if (!/^(blob|data):/.test(caminho)) return ler(caminho);
  const resposta = await fetch(caminho).catch(() => undefined);
  return resposta?.blob();
}

export async function pedirPermissaoArmazenamento(): Promise<boolean> {
  return true;
}

export async function existe(caminho: string): Promise<boolean> {
  return (await lerOndeEstiver(caminho)) !== undefined;
}

export async function tamanho(caminho: string): Promise<number> {
  const arquivo = await lerOndeEstiver(caminho);
  if (!arquivo) throw new Error(`Arquivo não encontrado: ${caminho}`);
  return arquivo.size;
}

export async function lerTrecho(caminho: string, inicio: number, fim: number): Promise<Uint8Array> {
  const trecho = (await lerOndeEstiver(caminho))?.slice(inicio, fim);
  return new Uint8Array((await trecho?.arrayBuffer()) ?? []);
}

export const acrescentarTexto = (caminho: string, texto: string): Promise<void> =>
  acrescentar(caminho, new Blob([texto]));

export async function acrescentarBase64(caminho: string, base64: string): Promise<void> {
  const texto = atob(base64);
  const bytes = new Uint8Array(texto.length);
  // A map has hundreds of these blocks: the loop takes a sixth of the time that `Uint8Array.from` takes.
  for (let i = 0; i < bytes.length; i++) bytes[i] = texto.charCodeAt(i);
  await acrescentar(caminho, new Blob([bytes]));
}

export async function guardar(origem: string, caminho: string): Promise<void> {
  const arquivo = await lerOndeEstiver(origem);
  if (!arquivo) throw new Error(`Arquivo não encontrado: ${origem}`);
  await acrescentar(caminho, arquivo);
}

/** The browser forgets by itself what it held for the moment. */
export const listarTemporarios = async (_pasta: string): Promise<string[]> => [];

/** It notes no time with what it keeps. */
export const listarAntigos = async (_inicio: string, _antesDe: Date): Promise<string[]> => [];

export async function enderecoDaImagem(caminho: string): Promise<string> {
  const arquivo = await ler(caminho);
  return arquivo ? URL.createObjectURL(arquivo) : '';
}

export async function apagar(caminho: string): Promise<void> {
  await usar('arquivos', 'readwrite', gaveta => gaveta.delete(pedacosDe(caminho)));
}

/** The browser saves the copy where it puts every download. */
export async function copiarParaDownloads(origem: string, nome: string): Promise<void> {
  const arquivo = await ler(origem);
  if (!arquivo) throw new Error(`Arquivo não encontrado: ${origem}`);
  const endereco = URL.createObjectURL(arquivo);
  Object.assign(document.createElement('a'), { href: endereco, download: nome }).click();
  setTimeout(() => URL.revokeObjectURL(endereco), 60_000);
}

/** The file as a part of a multipart form. */
export async function comoAnexo(caminho: string, nome: string, tipo: string): Promise<Blob> {
  const arquivo = await lerOndeEstiver(caminho);
  if (!arquivo) throw new Error(`Arquivo não encontrado: ${nome}`);
  return new Blob([arquivo], { type: tipo });
}
