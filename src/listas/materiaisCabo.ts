/*
 * Maps MATERIAL_CABO, keyed by a text of length 3, and declares its list, searched by descricao
 * and id but sorted by id first.
 */
import { chaveTexto, texto } from '@/base/colunas';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('MATERIAL_CABO')
export class MaterialCabo {
  @chaveTexto('ID', 3) id!: string;
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
}

export const getAplicMateriaisCabo = lista<MaterialCabo>({
  entidade: MaterialCabo,
  caminho: 'v1/MaterialCabo',
  responde: 'recebida',
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'descricao'] },
});
