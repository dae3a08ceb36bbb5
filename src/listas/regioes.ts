import { OneToMany } from 'typeorm';

import { inteiro, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { Bairros } from './bairros';
import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('REGIAO')
export class Regiao extends EntidadeBase {
  @inteiro('MUNICIPIO_IBGE', { default: 0 }) municipioIbge!: number;
  @texto('NOME', undefined, { default: 'VAZIO' }) nome!: string;

  @OneToMany(() => Bairros, bairro => bairro.regiao)
  bairros!: Bairros[];
}

export const getAplicRegioes = lista<Regiao>({
  entidade: Regiao,
  caminho: 'v1/Regioes/SincronizarRegiao',
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'], paginada: true },
});
