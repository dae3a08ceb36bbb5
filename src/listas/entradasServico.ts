/*
 * Keeps the service entries as a list whose whole handling comes from `lista`. Rows have no change
 * date here, so a refresh fetches everything and answers the date it was given.
 */
import { texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('ENTRADA_SERVICO')
export class EntradaServico extends EntidadeBase {
  @texto('DESCRICAO', 30, { default: 'VAZIO' }) descricao!: string;
}

export const getAplicEntradasServico = lista<EntradaServico>({
  entidade: EntradaServico,
  caminho: 'v1/EntradaServico',
  responde: 'recebida',
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'descricao'], filtro: 'semTexto' },
});
