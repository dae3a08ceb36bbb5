/*
 * Stores employees and searches them a page at a time, as the list can be long. A refresh still
 * downloads and replaces the whole list; paging applies to the local search.
 */
import { Entity } from 'typeorm';

import { inteiro, logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicListaPaginada, CliApiLista, RepListaPaginada, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'FUNCIONARIOS' })
export class Funcionario extends EntidadeBase {
  @logico('DISPONIVEL_ZELTO', { default: 0 }) disponivelZelto!: boolean;
  @logico('ELETRICISTA', { default: 0 }) eletricista!: boolean;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @inteiro('IDELETRICISTA', { nullable: true }) idEletricista!: number | null;
  @inteiro('IDEQUIPE', { nullable: true }) idEquipe!: number | null;
  @texto('NOME', 60, { default: 'VAZIO' }) nome!: string;
}

/**
 * Two ids have other names in the reply and are mapped here. The active condition serves
 * recuperarAtivos but isn't part of the search, which can therefore return inactive employees.
 * Sorting by id keeps the pages steady.
 */
const funcionarios: Lista<Funcionario> = {
  entidade: Funcionario,
  caminho: 'v1/Funcionarios',
  campos: {
    ativo: simNao,
    disponivelZelto: simNao,
    eletricista: simNao,
    idEletricista: 'codigoEletricista',
    idEquipe: 'codigoEquipe',
  },
  ativos: { ativo: true, disponivelZelto: true },
  busca: { campos: ['id', 'nome'], ordem: ['id'] },
};

export class RepFuncionarios extends RepListaPaginada<Funcionario> {}
export class CliApiFuncionarios extends CliApiLista<Funcionario> {}
/**
 * The paged search takes no filter, and a missing skip means 0. The count in its result is the
 * size of the page, not the number of matches.
 */
export class AplicFuncionarios extends AplicListaPaginada<Funcionario> {}

export const getRepFuncionarios = unico(() => new RepFuncionarios(funcionarios));
export const getCliApiFuncionarios = unico(() => new CliApiFuncionarios(funcionarios));
export const getAplicFuncionarios = unico(
  () => new AplicFuncionarios(getRepFuncionarios(), getCliApiFuncionarios()),
);

export const useAplicFuncionarios = getAplicFuncionarios;
