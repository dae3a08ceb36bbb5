/*
 * Backs the key-value store with the browser drawer "chaves"; a key found without a value reads as
 * empty text.
 */
import { CopiaEmMemoria } from './copiaEmMemoria';
import { gavetas } from './gavetas.web';

export const armazenamento = new CopiaEmMemoria({
  lerTudo: async () => {
    const chaves = await gavetas.chaves('chaves');
    return Promise.all(chaves.map(async c => [c, (await gavetas.ler<string>('chaves', c)) ?? ''] as const));
  },
  gravar: async (chave, valor) => void (await gavetas.gravar('chaves', chave, valor)),
  remover: async chave => void (await gavetas.remover('chaves', chave)),
});
