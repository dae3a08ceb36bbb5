/** Tests report to nobody. */
export function iniciarRelatorioErros(): void {}

export function registrarErro(): void {}

export function registrarLinha(): void {}

export function identificarAparelho(): void {}
