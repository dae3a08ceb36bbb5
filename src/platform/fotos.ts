import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  CameraType,
  getPendingResultAsync,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  type ImagePickerAsset,
  type ImagePickerResult,
} from 'expo-image-picker';

import { guardarNoAlbum } from './album';
import { guardar, pastaDocumentos, tamanho } from './arquivos';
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

async function reduzir({ uri, width, height }: ImagePickerAsset): Promise<string | undefined> {
  const escala = Math.min(LARGURA / width, ALTURA / height);
  if (escala >= 1) return undefined;
  const menor = { width: Math.floor(width * escala), height: Math.floor(height * escala) };
  const imagem = await ImageManipulator.manipulate(uri).resize(menor).renderAsync();
  return (await imagem.saveAsync({ format: SaveFormat.JPEG, compress: 1 })).uri;
}

/** What a picker hands out lies where the system may delete it at any time. */
async function adotar(escolhida: ImagePickerAsset): Promise<Fotografia> {
  const reduzida = await reduzir(escolhida);
  const { fileName, mimeType = JPEG, uri } = escolhida;
  const id = novoId();
  const caminho = `${pastaDocumentos}/foto-${id}`;
  await guardar(reduzida ?? uri, caminho);
  const nome = fileName ?? `${id}.jpg`;
  return {
    nome: reduzida ? nome.replace(/(\.\w+)?$/, '.jpg') : nome,
    tipo: reduzida ? JPEG : mimeType,
    bytes: await tamanho(caminho),
    caminho,
  };
}

async function adotarTodas({ assets }: ImagePickerResult, aoGuardar: AoGuardar): Promise<void> {
  for (const escolhida of assets ?? []) aoGuardar(await adotar(escolhida));
}

/** Android may end the app while its camera is open. The shot of that time goes where the crew finds it. */
async function resgatarPerdida(): Promise<void> {
  const perdida = await getPendingResultAsync();
  if (!perdida || !('assets' in perdida)) return;
  for (const { uri } of perdida.assets ?? []) await guardarNoAlbum(uri);
}

export async function escolherFotos(aoGuardar: AoGuardar): Promise<void> {
  await resgatarPerdida().catch(registrarErro);
  const escolha = await emAtividadeDoApp(() =>
    launchImageLibraryAsync({ mediaTypes: ['images'], allowsMultipleSelection: true, quality: 1 }),
  );
  await adotarTodas(escolha, aoGuardar);
}

export async function tirarFoto(aoGuardar: AoGuardar): Promise<void> {
  const { granted } = await pedirPermissao(requestCameraPermissionsAsync);
  if (!granted) throw new Error('Sem permissão para acessar a câmera');
  const tirada = await emAtividadeDoApp(() =>
    launchCameraAsync({ mediaTypes: ['images'], cameraType: CameraType.back, quality: 1 }),
  );
  // The order needs the photo, whatever becomes of the copy in the album.
  for (const { uri } of tirada.assets ?? []) await guardarNoAlbum(uri).catch(registrarErro);
  await adotarTodas(tirada, aoGuardar);
}
