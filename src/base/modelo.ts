import { EntityMetadata, getMetadataArgsStorage } from 'typeorm';

import { unico } from './unico';

/** Shows a search for what some classes declare those classes only, in place of all records. */
function restringir(metodo: 'filterColumns' | 'filterRelations', lista: 'columns' | 'relations'): void {
  const declaracoes = getMetadataArgsStorage();
  const buscar = Reflect.get(declaracoes, metodo) as (classes: unknown) => never;
  const porClasse = new Map<unknown, unknown[]>();
  let lidas = 0;
  declaracoes[metodo] = (classes: unknown) => {
    for (; lidas < declaracoes[lista].length; lidas++) {
      const declaracao = declaracoes[lista][lidas];
      porClasse.set(declaracao.target, [...(porClasse.get(declaracao.target) ?? []), declaracao]);
    }
    // As they were declared: each parent before its child.
    const emOrdem = [classes].flat().reverse();
    const visiveis = { [lista]: { value: emOrdem.flatMap(classe => porClasse.get(classe) ?? []) } };
    return buscar.call(Object.create(declaracoes, visiveis), classes);
  };
}

/**
 * The database layer builds its model of the records at every start of the app. Three quarters of that time go
 * to searches through all declarations, and to a list of fields that allows for records within records.
 */
export const acelerarModelo = unico(() => {
  restringir('filterColumns', 'columns');
  restringir('filterRelations', 'relations');
  EntityMetadata.prototype.createPropertiesMap = function () {
    const campos: Record<string, string> = {};
    for (const { propertyName } of this.columns) campos[propertyName] = propertyName;
    for (const { propertyName } of this.relations) campos[propertyName] = propertyName;
    return campos;
  };
});
