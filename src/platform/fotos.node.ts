import { disco } from './arquivos.node';
import type { Fotografia } from './fotos';

/** In tests the names of the photos that the crew will pick next, or what keeps it from it, or them. */
export const camera: { nomes: string[]; falha?: string; demora?: Promise<void> } = { nomes: [] };

export async function escolherFotos(aoGuardar: (foto: Fotografia) => void): Promise<void> {
  await camera.demora;
  for (const nome of camera.nomes) {
    const caminho = `documentos/foto-${disco.size}-${nome}`;
    disco.set(caminho, Buffer.from(nome));
    aoGuardar({ nome, tipo: 'image/jpeg', bytes: nome.length, caminho });
  }
  if (camera.falha) throw new Error(camera.falha);
}

export const tirarFoto = escolherFotos;
export const resgatarFotos = async (): Promise<void> => undefined;
