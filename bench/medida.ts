import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** Milliseconds that the steps take. */
export type Cronometrado = () => Promise<number>;

interface Medida {
  nome: string;
  limite: number;
  nosso: Cronometrado;
  referencia: Cronometrado;
  repeticoes?: number;
}

export async function cronometrar(passos: () => unknown): Promise<number> {
  const inicio = performance.now();
  await passos();
  return performance.now() - inicio;
}

/** All databases of the file's measures are files, as on the phone. */
export function usarPasta(): void {
  beforeAll(() => {
    process.env.ZELTO_PASTA = mkdtempSync(join(tmpdir(), 'zelto-'));
  });
  afterAll(() => rmSync(process.env.ZELTO_PASTA as string, { recursive: true }));
}

/** Both sides run in turns, so that whatever else the machine does meets them alike. */
export function medir({ nome, limite, nosso, referencia, repeticoes = 7 }: Medida): void {
  test(nome, async () => {
    const razoes: number[] = [];
    for (let i = 0; i < repeticoes; i++) {
      const a = await nosso();
      const b = await referencia();
      if (process.env.VER) process.stdout.write(`   ${a.toFixed(1)} ${b.toFixed(1)}\n`);
      razoes.push(a / b);
    }
    const razao = razoes.sort((a, b) => a - b)[Math.floor(repeticoes / 2)];
    process.stdout.write(`${nome}: ${razao.toFixed(2)} (at most ${limite})\n`);
    expect(razao).toBeLessThanOrEqual(limite);
  });
}
