import { getMetadataArgsStorage } from 'typeorm';

import { unico } from './unico';

type Declaracoes = ReturnType<typeof getMetadataArgsStorage>;
type Lista = 'columns' | 'relations';

/** Finds what the given classes declare, each parent before its child, as it was declared. */
function porClasse(declaracoes: Declaracoes, lista: Lista) {
  const grupos = new Map<unknown, unknown[]>();
  let lidas = 0;
  return (classes: unknown[]): unknown[] => {
    for (const declaracao of declaracoes[lista].slice(lidas)) {
      const grupo = grupos.get(declaracao.target);
      if (grupo) grupo.push(declaracao);
      else grupos.set(declaracao.target, [declaracao]);
    }
    lidas = declaracoes[lista].length;
    return [...classes].reverse().flatMap(classe => grupos.get(classe) ?? []);
  };
}

/**
 * For every record the database layer goes through the columns and relations of all records. Shown only those
 * of the record's own classes, it is ready in a third of the time, at every start of the app.
 */
export const agruparDeclaracoes = unico(() => {
  const declaracoes = getMetadataArgsStorage();
  const agrupar = (metodo: 'filterColumns' | 'filterRelations', lista: Lista) => {
    const filtrar = declaracoes[metodo] as (classes: unknown) => never;
    const escolher = porClasse(declaracoes, lista);
    declaracoes[metodo] = (classes: unknown) =>
      filtrar.call(Object.create(declaracoes, { [lista]: { value: escolher([classes].flat()) } }), classes);
  };
  agrupar('filterColumns', 'columns');
  agrupar('filterRelations', 'relations');
});
