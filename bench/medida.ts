interface Medida {
  nome: string;
  /** How many times as long as the reference it may take. */
  limite: number;
  /** Both sides prepare what they need, and answer the milliseconds of what counts. */
  medido: () => Promise<number>;
  referencia: () => Promise<number>;
  repeticoes?: number;
}

/** The milliseconds since its making. */
export function cronometro(): () => number {
  const inicio = performance.now();
  return () => performance.now() - inicio;
}

export const mediana = (valores: number[]): number =>
  [...valores].sort((a, b) => a - b)[Math.floor(valores.length / 2)];

/** Both sides run in turns, so that whatever else the machine does meets them alike. */
export function medir({ nome, limite, medido, referencia, repeticoes = 9 }: Medida): void {
  test(nome, async () => {
    const razoes: number[] = [];
    for (let i = 0; i < repeticoes; i++) razoes.push((await medido()) / (await referencia()));
    const razao = mediana(razoes);
    process.stdout.write(`${nome}: ${razao.toFixed(2)} (at most ${limite})\n`);
    expect(razao).toBeLessThanOrEqual(limite);
  });
}
