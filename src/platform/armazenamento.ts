import { SQLiteStorage } from 'expo-sqlite/kv-store';

import { CopiaEmMemoria, type Meio } from './copiaEmMemoria';

function noArquivo(nome: string): Meio {
  const arquivo = new SQLiteStorage(nome);
  return {
    lerTudo: async () => {
      const chaves = await arquivo.getAllKeysAsync();
      return Promise.all(
        chaves.map(async chave => [chave, (await arquivo.getItemAsync(chave)) ?? ''] as const),
      );
    },
    gravar: (chave, valor) => arquivo.setItemAsync(chave, valor),
    remover: async chave => void (await arquivo.removeItemAsync(chave)),
  };
}

/** The device's key-value store. Kept in a database file, which has no limit for the length of a value. */
export const armazenamento = new CopiaEmMemoria(noArquivo('ZeltoChaves'), noArquivo('ZeltoChavesReserva'));
