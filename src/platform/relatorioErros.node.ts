/** In tests the reports are kept, so that a test can ask for them. */
export const relatorio: { erros: unknown[]; linhas: string[] } = { erros: [], linhas: [] };

export function iniciarRelatorioErros(): void {
  relatorio.erros.length = 0;
  relatorio.linhas.length = 0;
}

export function registrarErro(erro: unknown): void {
  relatorio.erros.push(erro);
}

export function registrarLinha(texto: string): void {
  relatorio.linhas.push(texto);
}

export function identificarAparelho(): void {}
