/*
 * Keeps secrets encrypted with AES-GCM in the browser's `segredos` store. One key, made on first
 * need, serves every entry and lies in the same store; losing it makes all of them unreadable.
 */
import { gavetas } from './gavetas.web';

interface Cifrado {
  iv: Uint8Array<ArrayBuffer>;
  dados: ArrayBuffer;
}

/**
 * Entries carry the prefix `segredo:`, so no secret's name can overwrite the key.
 */
const CHAVE = 'chave';

/** The key can be used by this origin but never read out. */
async function chaveDoCofre(): Promise<CryptoKey> {
  const guardada = await gavetas.ler<CryptoKey>('segredos', CHAVE);
  if (guardada) return guardada;
  const nova = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  await gavetas.gravar('segredos', CHAVE, nova);
  return nova;
}

let chaveAberta: Promise<CryptoKey> | undefined;

/**
 * Holds the promise, not the key: two first calls at once would otherwise each make a key, and
 * what one of them encrypted could no longer be read.
 */
const abrir = () => (chaveAberta ??= chaveDoCofre());

export async function lerSegredo(nome: string): Promise<string> {
  const cifrado = await gavetas.ler<Cifrado>('segredos', `segredo:${nome}`);
  if (!cifrado) return '';
  const dados = await crypto.subtle.decrypt(
    { name: 'AES-GCM', iv: cifrado.iv },
    await abrir(),
    cifrado.dados,
  );
  return new TextDecoder().decode(dados);
}

export async function gravarSegredo(nome: string, valor: string): Promise<void> {
  if (!valor) return void (await gavetas.remover('segredos', `segredo:${nome}`));
  // AES-GCM must never use an IV twice with the same key, so each write draws a new one and stores
  // it for decryption.
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const dados = await crypto.subtle.encrypt(
    { name: 'AES-GCM', iv },
    await abrir(),
    new TextEncoder().encode(valor),
  );
  await gavetas.gravar('segredos', `segredo:${nome}`, { iv, dados } satisfies Cifrado);
}
