import { Entity, OneToMany } from 'typeorm';

import { inteiro, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { Bairros } from './bairros';
import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'REGIAO' })
export class Regiao extends EntidadeBase {
  @inteiro('MUNICIPIO_IBGE', { default: 0 }) municipioIbge!: number;
  @texto('NOME', undefined, { default: 'VAZIO' }) nome!: string;

  @OneToMany(() => Bairros, bairro => bairro.regiao)
  bairros!: Bairros[];
}

const regioes: Lista<Regiao> = {
  entidade: Regiao,
  caminho: 'v1/Regioes/SincronizarRegiao',
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'], paginada: true },
};

export class RepRegioes extends RepLista<Regiao> {}
export class CliApiRegioes extends CliApiLista<Regiao> {}
export class AplicRegioes extends AplicLista<Regiao> {}

export const getRepRegioes = unico(() => new RepRegioes(regioes));
export const getCliApiRegiao = unico(() => new CliApiRegioes(regioes));
export const getAplicRegioes = unico(() => new AplicRegioes(getRepRegioes(), getCliApiRegiao()));

export const useAplicRegioes = getAplicRegioes;
