/*
 * Draws ids and random hex text from Node's generator: two bytes give four digits.
 */
import { randomBytes, randomUUID } from 'node:crypto';

export const novoId = (): string => randomUUID();

export const textoAleatorio = (bytes: number): string => randomBytes(bytes).toString('hex');
