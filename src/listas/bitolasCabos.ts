/*
 * Keeps the cable gauges under a text key of their own instead of the base entity's id. The
 * picker's matches come by id first, then by description.
 */
import { chaveTexto, texto } from '@/base/colunas';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('BITOLA_CABO')
export class BitolaCabo {
  @chaveTexto('ID', 6) id!: string;
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
  @texto('REPRESENTACAO', 6, { default: 'VAZIO' }) representacao!: string;
}

export const getAplicBitolasCabos = lista<BitolaCabo>({
  entidade: BitolaCabo,
  caminho: 'v1/BitolaCabo',
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'descricao'] },
});
