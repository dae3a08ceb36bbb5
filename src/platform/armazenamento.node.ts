/*
 * Backs the key-value store with a Map that lasts as long as the process.
 */
import { CopiaEmMemoria } from './copiaEmMemoria';

const disco = new Map<string, string>();

export const armazenamento = new CopiaEmMemoria({
  lerTudo: async () => [...disco],
  gravar: async (chave, valor) => void disco.set(chave, valor),
  remover: async chave => void disco.delete(chave),
});
