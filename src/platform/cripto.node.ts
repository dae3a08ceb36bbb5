import { createHash, randomBytes, randomUUID } from 'node:crypto';

export const novoId = (): string => randomUUID();

export const textoAleatorio = (bytes: number): string => randomBytes(bytes).toString('hex');

export const sha256 = async (texto: string): Promise<string> =>
  createHash('sha256').update(texto).digest('hex');
