/*
 * Maps MARCAS_MEDIDOR, whose key is a text of length 2 instead of a number, and declares its list,
 * with no notion of active rows.
 */
import { chaveTexto, texto } from '@/base/colunas';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('MARCAS_MEDIDOR')
export class MarcaMedidor {
  @chaveTexto('ID', 2) id!: string;
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
}

export const getAplicMarcasMedidor = lista<MarcaMedidor>({
  entidade: MarcaMedidor,
  caminho: 'v1/MarcasMedidor',
  responde: 'nenhuma',
  busca: { campos: ['id', 'descricao'], ordem: ['id', 'descricao'] },
});
