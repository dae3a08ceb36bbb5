import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  CameraType,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  type ImagePickerAsset,
  type ImagePickerResult,
} from 'expo-image-picker';
import { Platform } from 'react-native';

import { guardarNoAlbum } from './album';
import {
  apagar,
  guardar,
  lerTrecho,
  listarAntigos,
  listarTemporarios,
  pastaDocumentos,
  pedirPermissaoArmazenamento,
  tamanho,
} from './arquivos';
import { emAtividadeDoApp, pedirPermissao } from './atividade';
import { novoId } from './cripto';
import { registrarErro } from './relatorioErros';

/** A photo in the app's own documents folder. */
export interface Fotografia {
  nome: string;
  /** Media type. */
  tipo: string;
  bytes: number;
  caminho: string;
}

/** Told of each photo as soon as it is safe: a later one that fails takes none of them along. */
type AoGuardar = (foto: Fotografia) => void;

const LARGURA = 1920;
const ALTURA = 1080;
const JPEG = 'image/jpeg';
const FIM_DO_JPEG = [0xff, 0xd9];
/** How the names of the photos begin that the app keeps. */
const GUARDADA = 'foto-';
/** Where the camera writes its shots, and what is picked is copied to. */
const ORIGINAIS = 'ImagePicker';

/** With the storage nearly full, the resizer hands out half a picture or an empty one without a word. */
async function exigirInteira(caminho: string): Promise<void> {
  const bytes = await tamanho(caminho);
  const fim = await lerTrecho(caminho, Math.max(0, bytes - FIM_DO_JPEG.length), bytes);
  if (String(fim) === String(FIM_DO_JPEG)) return;
  await apagar(caminho);
  throw new Error('ENOSPC: the picture has no end.');
}

async function reduzir({ uri, width, height }: ImagePickerAsset): Promise<string | undefined> {
  const escala = Math.min(LARGURA / width, ALTURA / height);
  if (escala >= 1) return undefined;
  const menor = { width: Math.floor(width * escala), height: Math.floor(height * escala) };
  const imagem = await ImageManipulator.manipulate(uri).resize(menor).renderAsync();
  const reduzida = await imagem.saveAsync({ format: SaveFormat.JPEG, compress: 1 });
  await exigirInteira(reduzida.uri);
  return reduzida.uri;
}

/** The album gets what the order keeps. Nobody empties it: the camera's own pictures would fill the phone in time. */
async function reduzirTirada(tirada: ImagePickerAsset): Promise<string | undefined> {
  const reducao = reduzir(tirada);
  const reduzida = await reducao.catch(() => undefined);
  // The order needs the photo, whatever becomes of the copy in the album.
  await guardarNoAlbum(reduzida ?? tirada.uri).catch(registrarErro);
  return reducao;
}

/** What a picker hands out lies where the system may delete it at any time. */
async function adotar(escolhida: ImagePickerAsset, reduzida?: string): Promise<Fotografia> {
  const { fileName, mimeType = JPEG, uri } = escolhida;
  const id = novoId();
  const caminho = `${pastaDocumentos}/${GUARDADA}${id}`;
  await guardar(reduzida ?? uri, caminho);
  const nome = fileName ?? `${id}.jpg`;
  return {
    nome: reduzida ? nome.replace(/(\.\w+)?$/, '.jpg') : nome,
    tipo: reduzida ? JPEG : mimeType,
    bytes: await tamanho(caminho),
    caminho,
  };
}

async function adotarTodas(
  { assets }: ImagePickerResult,
  tornarMenor: typeof reduzir,
  aoGuardar: AoGuardar,
): Promise<void> {
  for (const escolhida of assets ?? []) aoGuardar(await adotar(escolhida, await tornarMenor(escolhida)));
}

async function apagarOriginais(anteriores: string[]): Promise<void> {
  const originais = await listarTemporarios(ORIGINAIS);
  for (const original of originais) if (!anteriores.includes(original)) await apagar(original);
}

/** Those that lay there before are still to be rescued. */
async function semDeixarOriginais(passos: () => Promise<void>): Promise<void> {
  const anteriores = await listarTemporarios(ORIGINAIS);
  try {
    await passos();
  } finally {
    await apagarOriginais(anteriores).catch(registrarErro);
  }
}

/** The app is busy until the pictures are stored, not only until the camera closes. */
const obter = (passos: () => Promise<void>): Promise<void> =>
  emAtividadeDoApp(() => semDeixarOriginais(passos));

async function resgatar(original: string): Promise<void> {
  // The file is made before the camera opens.
  if (await tamanho(original)) await guardarNoAlbum(original);
  await apagar(original);
}

/** Android may end the app while its camera is open. The shot of that time goes where the crew finds it. */
export async function resgatarFotos(): Promise<void> {
  for (const original of await listarTemporarios(ORIGINAIS)) await resgatar(original).catch(registrarErro);
}

export const listarFotosAntigas = (antesDe: Date): Promise<string[]> => listarAntigos(GUARDADA, antesDe);

export const escolherFotos = (aoGuardar: AoGuardar): Promise<void> =>
  obter(async () => {
    const escolha = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      allowsMultipleSelection: true,
      quality: 1,
    });
    await adotarTodas(escolha, reduzir, aoGuardar);
  });

async function exigirPermissoes(): Promise<void> {
  const { granted } = await pedirPermissao(requestCameraPermissionsAsync);
  if (!granted) throw new Error('Sem permissão para acessar a câmera');
  // Before Android 10 the picker opens no camera without it.
  if (Number(Platform.Version) < 29 && !(await pedirPermissaoArmazenamento()))
    throw new Error('Sem permissão para acessar os arquivos');
}

export async function tirarFoto(aoGuardar: AoGuardar): Promise<void> {
  await exigirPermissoes();
  await obter(async () => {
    const tirada = await launchCameraAsync({
      mediaTypes: ['images'],
      cameraType: CameraType.back,
      quality: 1,
    });
    await adotarTodas(tirada, reduzirTirada, aoGuardar);
  });
}
