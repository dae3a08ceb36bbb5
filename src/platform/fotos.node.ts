import { disco, listarAntigos } from './arquivos.node';
import type { Fotografia } from './fotos';

interface Camera {
  /** Of the photos that the crew picks. */
  nomes: string[];
  /** What goes wrong after them. */
  falha?: string;
  /** Until it ends, the photos are still being stored. */
  demora?: Promise<void>;
}

/** What the next pick brings in tests. */
export const camera: Camera = { nomes: [] };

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
export const listarFotosAntigas = (antesDe: Date) => listarAntigos('foto-', antesDe);
export const resgatarFotos = async (): Promise<void> => undefined;
