import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

/** The platform's protected credential store. An empty text removes the entry. */
export async function lerSegredo(chave: string): Promise<string> {
  return (await getItemAsync(chave)) ?? '';
}

export async function gravarSegredo(chave: string, valor: string): Promise<void> {
  await (valor ? setItemAsync(chave, valor) : deleteItemAsync(chave));
}
