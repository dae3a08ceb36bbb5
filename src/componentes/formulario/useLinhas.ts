import type { Rascunho } from '@/estado/rascunhos';

import { oculto } from './campos';
import { useFormulario, type Form } from './useFormulario';

interface Lista<T> {
  linhas: T[];
}

export interface FormDeLinhas<T> extends Form<Lista<T>> {
  linhas: T[];
  adicionar: (linha: T) => void;
  /** In the place of the row that it stands for, else behind the others. */
  colocar: (linha: T, eAMesma: (outra: T) => boolean) => void;
  trocar: (posicao: number, linha: T) => void;
  remover: (posicao: number) => void;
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
  const mudar = (novas: (linhas: T[]) => T[]) =>
    form.mudar({ linhas: novas(form.estado.atual().valores.linhas) });
  return {
    ...form,
    linhas: form.valores.linhas,
    adicionar: linha => mudar(linhas => [...linhas, linha]),
    colocar: (linha, eAMesma) =>
      mudar(linhas =>
        linhas.some(eAMesma) ? linhas.map(atual => (eAMesma(atual) ? linha : atual)) : [...linhas, linha],
      ),
    trocar: (posicao, linha) => mudar(linhas => linhas.map((atual, i) => (i === posicao ? linha : atual))),
    remover: posicao => mudar(linhas => linhas.filter((_, i) => i !== posicao)),
  };
}
