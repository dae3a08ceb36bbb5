import { getRandomBytes, randomUUID } from 'expo-crypto';

export const novoId = (): string => randomUUID();

/** Random text for salts, two hexadecimal digits a byte. */
export const textoAleatorio = (bytes: number): string =>
  [...getRandomBytes(bytes)].map(b => b.toString(16).padStart(2, '0')).join('');
