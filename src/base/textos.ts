const ACENTUADAS = /[áéíóúýàèìòùãõñäëïöüÿâêîôûçÁÉÍÓÚÝÀÈÌÒÙÃÕÑÄËÏÖÜÂÊÎÔÛÇ]/g;

export const textoInformado = (texto: string | null | undefined): string => texto?.trim() ?? '';

export const isEmptyOrSpaces = (texto: string | null | undefined): boolean => /^ *$/.test(texto ?? '');

/** Small letters without their marks, to compare texts by. */
export const semAcentos = (texto: string): string =>
  texto.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** Letters outside the printers' table keep their marks. */
export const trocarAcentuados = (texto: string): string =>
  texto.replace(ACENTUADAS, letra => letra.normalize('NFD')[0]);

export const censuraCpf = (cpf: string | null | undefined): string =>
  cpf && cpf.length >= 8 ? cpf.slice(0, 3).padEnd(cpf.length, '*') : '';

export const censuraNome = (nome: string): string => {
  const [primeiro, ...outros] = nome.split(' ');
  return [primeiro, ...outros.map(palavra => palavra.replace(/\p{L}/gu, '*'))].join(' ');
};

export const formatarValor = (valor: number): string =>
  valor.toLocaleString('pt-BR', { style: 'currency', currency: 'BRL' });
