import { Directory, File, FileMode, Paths } from 'expo-file-system';
import { PermissionsAndroid } from 'react-native';

import { DO_ARMAZENAMENTO, pedirPermissoes } from './permissoes';

export const pastaDocumentos = Paths.document.uri.replace(/\/$/, '');
/** Each profile of the phone has shared folders of its own, and its number is in the path of the app's own folder. */
const [, perfil = '0'] = /\/user\/(\d+)\//.exec(pastaDocumentos) ?? [];
export const pastaDownloads = `/storage/emulated/${perfil}/Download`;

export async function pedirPermissaoArmazenamento(): Promise<boolean> {
  const respostas = await pedirPermissoes(DO_ARMAZENAMENTO);
  return respostas.every(resposta => resposta === PermissionsAndroid.RESULTS.GRANTED);
}

/** Outside the app's own folders only the folder can create a file: a path that isn't there yet is refused. */
const criarSeFaltar = (caminho: string) => {
  const arquivo = new File(caminho);
  return arquivo.exists ? arquivo : arquivo.parentDirectory.createFile(arquivo.name, null);
};

export async function existe(caminho: string): Promise<boolean> {
  return new File(caminho).exists;
}

export async function tamanho(caminho: string): Promise<number> {
  const { exists, size } = new File(caminho).info();
  if (!exists || size === undefined) throw new Error(`Arquivo não encontrado: ${caminho}`);
  return size;
}

/** The bytes from `inicio` up to `fim`, without the rest of the file. */
export async function lerTrecho(caminho: string, inicio: number, fim: number): Promise<Uint8Array> {
  const leitura = new File(caminho).open(FileMode.ReadOnly);
  try {
    leitura.offset = inicio;
    return leitura.readBytes(fim - inicio);
  } finally {
    leitura.close();
  }
}

export async function acrescentarTexto(caminho: string, texto: string): Promise<void> {
  criarSeFaltar(caminho).write(texto, { append: true });
}

export async function acrescentarBase64(caminho: string, base64: string): Promise<void> {
  criarSeFaltar(caminho).write(base64, { append: true, encoding: 'base64' });
}

/** Takes over a file that the system has put somewhere for the moment. */
export async function guardar(origem: string, caminho: string): Promise<void> {
  await new File(origem).move(new File(caminho));
}

/** What lies in a folder that the system may empty at any time. */
export async function listarTemporarios(pasta: string): Promise<string[]> {
  const lugar = new Directory(Paths.cache, pasta);
  return lugar.exists ? lugar.list().map(({ uri }) => uri) : [];
}

/** The names of the app's own files that begin so and were last written before then. Without a time a file is left out. */
export async function listarAntigos(inicio: string, antesDe: Date): Promise<string[]> {
  const arquivos = new Directory(Paths.document).list().filter(({ name }) => name.startsWith(inicio));
  return arquivos.flatMap(arquivo => {
    const gravado = arquivo instanceof File && arquivo.lastModified;
    return gravado && gravado < antesDe.getTime() ? arquivo.name : [];
  });
}

/** Where a picture can be shown from. */
export const enderecoDaImagem = async (caminho: string): Promise<string> => caminho;

export async function apagar(caminho: string): Promise<void> {
  const arquivo = new File(caminho);
  if (arquivo.exists) arquivo.delete();
}

export async function copiarParaDownloads(origem: string, nome: string): Promise<void> {
  const copia = new Directory(`file://${pastaDownloads}`).createFile(nome, null);
  await new File(origem).copy(copia, { overwrite: true });
}

/** The file as a part of a multipart form. The system's own upload reads it from its place. */
export async function comoAnexo(caminho: string, nome: string, tipo: string): Promise<Blob> {
  if (!(await existe(caminho))) throw new Error(`Arquivo não encontrado: ${nome}`);
  return { uri: caminho, name: nome, type: tipo } as unknown as Blob;
}
