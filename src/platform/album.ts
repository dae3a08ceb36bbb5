import { saveToLibraryAsync } from 'expo-media-library/legacy';

import { DO_ARMAZENAMENTO, pedirPermissoes } from './permissoes';

/** Puts a copy of the image among the device's own photos. */
export async function guardarNoAlbum(imagem: string): Promise<void> {
  await pedirPermissoes(DO_ARMAZENAMENTO);
  await saveToLibraryAsync(imagem);
}
