import { createContext, useContext, useEffect, useState, type ReactNode } from 'react';

import type { Form } from '@/componentes/formulario/useFormulario';
import { useAtual } from '@/componentes/useAtual';

type Secao = Pick<Form<object>, 'validar' | 'salvar'>;

/** The forms that a step or a window shows, by name. They are checked and saved by it, not by themselves. */
class Secoes {
  private readonly abertas = new Map<string, Secao>();

  /** A form that leaves after another has taken its place takes nothing along. */
  montar(nome: string, secao: Secao): () => void {
    this.abertas.set(nome, secao);
    return () => {
      if (this.abertas.get(nome) === secao) this.abertas.delete(nome);
    };
  }

  estaAberta(nome: string): boolean {
    return this.abertas.has(nome);
  }

  validar(nomes: string[]): boolean {
    return this.dentre(nomes).every(secao => secao.validar());
  }

  /** Whether all that is open of these has been stored. Nothing is stored before all have passed their checks. */
  async salvar(nomes: string[]): Promise<boolean> {
    if (!this.validar(nomes)) return false;
    for (const secao of this.dentre(nomes)) if (!(await secao.salvar())) return false;
    return true;
  }

  private dentre(nomes: string[]): Secao[] {
    return nomes.flatMap(nome => this.abertas.get(nome) ?? []);
  }
}

const SecoesContext = createContext(new Secoes());

/** For the host: the sections and the component that its forms stand in. */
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
