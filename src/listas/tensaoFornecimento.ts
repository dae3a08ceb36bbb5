import { inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('TENSAO_FORNEC_COM')
export class TensaoFornecimento extends EntidadeBase {
  @logico('AT_OPTANTE_BT', { default: 0 }) atOptanteBt!: boolean;
  @inteiro('TENSAO_NOMINAL', { default: 0 }) tensaoNominal!: number;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @texto('FASE_TRAFO', 1, { default: 'T' }) faseTrafo!: string;
  @texto('DESCRICAO', 15, { default: 'VAZIO' }) descricao!: string;
}

export const getAplicTensaoFornecimento = lista<TensaoFornecimento>({
  entidade: TensaoFornecimento,
  caminho: 'v1/TensaoFornecComercial',
  campos: { ativo: simNao, atOptanteBt: simNao },
  ativos: { ativo: true },
  busca: { campos: ['id', 'descricao'], ordem: ['id', 'descricao'] },
});
