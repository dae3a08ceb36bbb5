import { pbkdf2Async } from '@noble/hashes/pbkdf2.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex } from '@noble/hashes/utils.js';

import { textoAleatorio } from '@/platform/cripto';

const ITERACOES = 10_000;
/** Each pause for the screen costs a slow phone several milliseconds. */
const PAUSA_A_CADA_MS = 100;

const calcular = async (senha: string, sal: string, iteracoes: number) =>
  bytesToHex(await pbkdf2Async(sha256, senha, sal, { c: iteracoes, dkLen: 32, asyncTick: PAUSA_A_CADA_MS }));

/** Salted one-way hash; it carries its own salt and cost, so that the cost can be raised later. */
export async function protegerSenha(senha: string): Promise<string> {
  const sal = textoAleatorio(16);
  return `${ITERACOES}$${sal}$${await calcular(senha, sal, ITERACOES)}`;
}

export async function conferirSenha(senha: string, protegida: string | null | undefined): Promise<boolean> {
  const [iteracoes, sal, hash] = (protegida ?? '').split('$');
  if (!hash) return false;
  return (await calcular(senha, sal, Number(iteracoes))) === hash;
}
