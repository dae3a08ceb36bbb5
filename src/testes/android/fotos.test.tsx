import type { ImagePickerAsset } from 'expo-image-picker';
import { Platform } from 'react-native';

import { mensagemDe } from '@/base/falhas';
import { recolherRestos } from '@/base/restos';
import * as arquivos from '@/platform/arquivos.node';
import { escolherFotos, tirarFoto } from '@/platform/fotos';

const { disco } = arquivos;
const ORIGINAL = 'ImagePicker/1.jpeg';
const PERDIDA = 'ImagePicker/0.jpeg';
const INTEIRA = Buffer.from([0xff, 0xd8, 7, 7, 0xff, 0xd9]);

const album: string[] = [];
jest.mock('expo-media-library/legacy', () => ({
  saveToLibraryAsync: jest.fn(async (imagem: string) => void album.push(imagem)),
}));

/** What the phone's camera hands out: larger than the app keeps. */
const mockFotografar = async () => {
  disco.set(ORIGINAL, INTEIRA);
  const asset: Partial<ImagePickerAsset> = { uri: ORIGINAL, width: 3000, height: 4000, fileName: '1.jpeg' };
  return { canceled: false, assets: [asset] };
};
jest.mock('expo-image-picker', () => ({
  CameraType: {},
  requestCameraPermissionsAsync: async () => ({ granted: true }),
  launchCameraAsync: () => mockFotografar(),
  launchImageLibraryAsync: () => mockFotografar(),
}));

const reduzida = async (bytes: Buffer) => {
  disco.set('reduzida.jpg', bytes);
  return { uri: 'reduzida.jpg' };
};
const mockReduzir = jest.fn(() => reduzida(INTEIRA));
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: {},
  ImageManipulator: {
    manipulate: () => ({ resize: () => ({ renderAsync: async () => ({ saveAsync: mockReduzir }) }) }),
  },
}));

jest.mock('@/platform/fotos', () => jest.requireActual('@/platform/fotos.ts'));

beforeEach(() => {
  disco.clear();
  album.length = 0;
});

test('a shot that Android has ended the app for goes into the album, one that was never taken does not', async () => {
  disco.set(PERDIDA, INTEIRA);
  disco.set(ORIGINAL, Buffer.alloc(0));
  await recolherRestos();
  expect(album).toEqual([PERDIDA]);
  expect(disco.size).toBe(0);
});

test.each([
  ['shot', tirarFoto, ['reduzida.jpg', ORIGINAL]],
  ['pick', escolherFotos, []],
])('a %s leaves only what the order keeps, and what is still to be rescued', async (_, obter, noAlbum) => {
  disco.set(PERDIDA, INTEIRA);
  const guardar = jest.fn();
  mockReduzir.mockImplementationOnce(async () => {
    // The screens are made anew meanwhile.
    await recolherRestos();
    return reduzida(INTEIRA);
  });
  await obter(guardar);
  expect(guardar).toHaveBeenCalledTimes(1);
  const [{ caminho }] = guardar.mock.lastCall;
  expect([...disco.keys()]).toEqual([PERDIDA, caminho]);

  mockReduzir.mockRejectedValueOnce(new Error('out of memory'));
  await expect(obter(guardar)).rejects.toThrow('out of memory');
  expect([...disco.keys()]).toEqual([PERDIDA, caminho]);
  expect(album).toEqual(noAlbum);
});

test.each([
  ['half a picture', INTEIRA.subarray(0, 4)],
  ['an empty one', Buffer.alloc(0)],
])('where a full storage leaves %s, the crew is told and the order keeps nothing', async (_, bytes) => {
  mockReduzir.mockImplementationOnce(() => reduzida(bytes));
  const guardar = jest.fn();
  const falha = await tirarFoto(guardar).catch(mensagemDe);
  expect(falha).toBe('Não há mais espaço no aparelho. Libere espaço e tente novamente.');
  expect(guardar).not.toHaveBeenCalled();
  expect(disco.size).toBe(0);
  expect(album).toEqual([ORIGINAL]);
});

test('before Android 10 a crew that keeps the storage to itself reads why it gets no camera', async () => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(28 as never);
  const pedir = jest.spyOn(arquivos, 'pedirPermissaoArmazenamento').mockResolvedValueOnce(false);
  await expect(tirarFoto(jest.fn())).rejects.toThrow('Sem permissão para acessar os arquivos');
  await tirarFoto(jest.fn());
  expect(pedir).toHaveBeenCalledTimes(2);
});
