/** The browser always loads the newest version. */
export const descricaoDaAtualizacao = (): string => '';

export async function instalarAtualizacao(): Promise<void> {}
