/** A browser has no album. */
export async function guardarNoAlbum(_imagem: string): Promise<void> {}
