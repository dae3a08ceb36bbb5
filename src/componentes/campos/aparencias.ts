interface Nomeado {
  id: number | string;
  nome: string;
}

interface Descrito {
  id: number | string;
  descricao: string | null;
}

const linhaDoNome = ({ id, nome }: Nomeado) => ({ id, descricao: nome });
const linhaDaDescricao = ({ id, descricao }: Descrito) => ({ id, descricao: descricao ?? '' });

/** How most lists show their rows and the chosen record. For one without a name its code stands. */
export const peloNome = { linha: linhaDoNome, texto: ({ id, nome }: Nomeado) => nome || String(id) };
export const peloCodigoENome = {
  linha: linhaDoNome,
  texto: ({ id, nome }: Nomeado) => `${id} - ${nome}`,
};
export const pelaDescricao = {
  linha: linhaDaDescricao,
  texto: ({ id, descricao }: Descrito) => descricao || String(id),
};
export const peloCodigoEDescricao = {
  linha: linhaDaDescricao,
  texto: ({ id, descricao }: Descrito) => `${id} - ${descricao ?? ''}`,
};
