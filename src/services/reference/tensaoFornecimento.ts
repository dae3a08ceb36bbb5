import { Entity } from 'typeorm';

import { inteiro, logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'TENSAO_FORNEC_COM' })
export class TensaoFornecimento extends EntidadeBase {
  @logico('AT_OPTANTE_BT', { default: 0 }) atOptanteBt!: boolean;
  @inteiro('TENSAO_NOMINAL', { default: 0 }) tensaoNominal!: number;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @texto('FASE_TRAFO', 1, { default: 'T' }) faseTrafo!: string;
  @texto('DESCRICAO', 15, { default: 'VAZIO' }) descricao!: string;
}

const tensaoFornecimento: Lista<TensaoFornecimento> = {
  entidade: TensaoFornecimento,
  caminho: 'v1/TensaoFornecComercial',
  campos: { ativo: simNao, atOptanteBt: simNao },
  ativos: { ativo: true },
  busca: { campos: ['id', 'descricao'], ordem: ['id', 'descricao'] },
};

export class RepTensaoFornecimento extends RepLista<TensaoFornecimento> {}
export class CliApiTensaoFornecimento extends CliApiLista<TensaoFornecimento> {}
export class AplicTensaoFornecimento extends AplicLista<TensaoFornecimento> {}

export const getRepTensaoFornecimento = unico(() => new RepTensaoFornecimento(tensaoFornecimento));
export const getCliApiTensaoFornecimento = unico(() => new CliApiTensaoFornecimento(tensaoFornecimento));
export const getAplicTensaoFornecimento = unico(
  () => new AplicTensaoFornecimento(getRepTensaoFornecimento(), getCliApiTensaoFornecimento()),
);

export const useAplicTensaoFornecimento = getAplicTensaoFornecimento;
