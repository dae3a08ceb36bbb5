import { createContext, useContext, useEffect, useState, type ReactNode } from 'react';

import type { Form } from '@/componentes/formulario/useFormulario';
import { useAtual } from '@/componentes/useAtual';

type Secao = Pick<Form<object>, 'validar' | 'salvar'>;

/** The forms that a step or a window shows, by name. They are checked and saved by it, not by themselves. */
class Secoes {
  private readonly abertas = new Map<string, Secao>();

  /** A new form may take the name before the old one goes. The old one must not remove it. */
  montar(nome: string, secao: Secao): () => void {
    this.abertas.set(nome, secao);
    return () => {
      if (this.abertas.get(nome) === secao) this.abertas.delete(nome);
    };
  }

  estaAberta(nome: string): boolean {
    return this.abertas.has(nome);
  }

  /**
   * The position of the first form that is refused, or -1. A form that could not be read is missing, and counts as
   * refused.
   */
  async recusada(nomes: string[]): Promise<number> {
    for (const [lugar, nome] of nomes.entries()) {
      if (!(await this.abertas.get(nome)?.validar())) return lugar;
    }
    return -1;
  }

  /** Whether all of these have been stored. Nothing is stored before all have passed their checks. */
  async salvar(nomes: string[]): Promise<boolean> {
    if ((await this.recusada(nomes)) >= 0) return false;
    for (const nome of nomes) if (!(await this.abertas.get(nome)?.salvar())) return false;
    return true;
  }
}

const SecoesContext = createContext(new Secoes());

/** For the step or window that shows the forms. */
export function useSecoes() {
  const [secoes] = useState(() => new Secoes());
  return secoes;
}

export function Hospedeiro({ secoes, children }: { secoes: Secoes; children: ReactNode }) {
  return <SecoesContext.Provider value={secoes}>{children}</SecoesContext.Provider>;
}

/** For the form: hands it to its host. */
export function useSecao(nome: string, form: Secao): void {
  const secoes = useContext(SecoesContext);
  const atual = useAtual(form);
  useEffect(
    () =>
      secoes.montar(nome, { validar: () => atual.current.validar(), salvar: () => atual.current.salvar() }),
    [secoes, nome, atual],
  );
}
