/**
 * Keeps secrets in memory only; an unknown key reads as empty text.
 */
const segredos = new Map<string, string>();

export const lerSegredo = async (chave: string): Promise<string> => segredos.get(chave) ?? '';

export async function gravarSegredo(chave: string, valor: string): Promise<void> {
  segredos.set(chave, valor);
}
