import type { Rascunho } from '@/estado/rascunhos';
import { paraTexto } from '@/estado/serializacao';

import { oculto } from './campos';
import { useFormulario, type Form } from './useFormulario';

interface Lista<T> {
  linhas: T[];
}

/** The rows of a form, and what changes them. */
export interface Linhas<T> {
  linhas: T[];
  adicionar: (linha: T) => void;
  /** In the place of the row that it stands for, else behind the others. One that says the same changes nothing. */
  colocar: (linha: T, eAMesma: (outra: T) => boolean) => void;
  remover: (posicao: number) => void;
}

type FormDeLinhas<T> = Form<Lista<T>> & Linhas<T>;

/** For a form that has its rows in `linhas`, beside other fields. */
export function linhasDe<T, F extends Lista<T>>({ estado, valores }: Form<F>): Linhas<T> {
  const mudar = (novas: (linhas: T[]) => T[]) =>
    estado.mudar({ linhas: novas(estado.atual().valores.linhas) } as Partial<F>);
  return {
    linhas: valores.linhas,
    adicionar: linha => mudar(linhas => [...linhas, linha]),
    colocar: (linha, eAMesma) =>
      mudar(linhas => {
        const atual = linhas.find(eAMesma);
        if (!atual) return [...linhas, linha];
        const intacta = paraTexto(atual) === paraTexto(linha);
        return intacta ? linhas : linhas.map(outra => (outra === atual ? linha : outra));
      }),
    remover: posicao => mudar(linhas => linhas.filter((_, i) => i !== posicao)),
  };
}

/**
 * A form that is a list of rows. They are read together, changed one by one, and replace the stored ones as one:
 * `gravar` gets them all. `regra` says what is wrong with the list as a whole.
 */
export function useLinhas<T>(
  ler: () => Promise<T[]>,
  gravar: (linhas: T[]) => Promise<unknown>,
  regra?: (linhas: T[]) => boolean | string,
  rascunho?: Rascunho,
): FormDeLinhas<T> {
  const form = useFormulario<Lista<T>, Lista<T>>(
    { linhas: { ...oculto<T[]>([]), regra } },
    async () => ({ linhas: await ler() }),
    ({ linhas }) => gravar(linhas),
    rascunho,
  );
  return { ...form, ...linhasDe<T, Lista<T>>(form) };
}
