import { chaveTexto, texto } from '@/base/colunas';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('PROPRIETARIOS')
export class Proprietario {
  @chaveTexto('ID', 1) id!: string;
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
}

export const getAplicProprietarios = lista<Proprietario>({
  entidade: Proprietario,
  caminho: 'v1/Proprietario',
  responde: 'recebida',
});
