/*
 * Stores causes together with the classifications they point to. The server sends both in one
 * reply, each cause carrying its classification, so the cause service is built with a
 * classification service and saves through it first. Screens and searches then read the local
 * tables, limited to causes that are active and available.
 */
import { Entity, JoinColumn, ManyToOne, OneToMany } from 'typeorm';

import { AplicCadBase } from '@/app/aplicacoes';
import { CARREGADA, inteiro, logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { RepCadBase } from '@/app/repositorios';
import { unico } from '@/app/unico';

import { AplicListaClassificada, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'CAUSAS' })
export class Causa extends EntidadeBase {
  @texto('NOME', 100, { default: 'VAZIO' }) nome!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @logico('DISPONIVEL_ZT', { default: 0 }) disponivelZelto!: boolean;
  /**
   * Shares its column with the relation below. This gives the classification's id without going
   * through the related object, and the two must agree when a cause is saved.
   */
  @inteiro('IDCLASSIFICACAO', { nullable: true }) codigoClassificacao!: number | null;

  /**
   * The arrow function delays the lookup of ClassificacaoCausa, which is declared further down and
   * doesn't exist yet when this decorator runs.
   */
  @ManyToOne(() => ClassificacaoCausa, classificacao => classificacao.causas, CARREGADA)
  @JoinColumn({ name: 'IDCLASSIFICACAO' })
  classificacao!: ClassificacaoCausa | null;
}

@Entity({ name: 'CAUSAS_CLAS' })
export class ClassificacaoCausa extends EntidadeBase {
  @texto('NOME', 100, { default: 'VAZIO' }) nome!: string;

  @OneToMany(() => Causa, causa => causa.classificacao)
  causas!: Causa[];
}

/**
 * The same two flags appear twice because they serve different paths: ativos feeds
 * recuperarAtivos, while somente is added to the search. Change one without the other and the two
 * will offer different causes.
 */
const causas: Lista<Causa> = {
  entidade: Causa,
  caminho: 'v1/Causas',
  campos: { ativo: simNao },
  alteracao: 'dataUltimaModificacao',
  responde: 'nenhuma',
  ativos: { ativo: true, disponivelZelto: true },
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'], somente: { ativo: true, disponivelZelto: true } },
};

export class RepCausas extends RepLista<Causa> {}
export class CliApiCausas extends CliApiLista<Causa> {}
/**
 * Pruning after a refresh covers the causes; their classifications are just saved.
 */
export class AplicCausas extends AplicListaClassificada<Causa> {}

export class RepClassificacaoCausa extends RepCadBase<ClassificacaoCausa> {}
export class AplicClassificacaoCausa extends AplicCadBase<ClassificacaoCausa> {}

export const getRepClassificacaoCausa = unico(() => new RepClassificacaoCausa(ClassificacaoCausa));
export const getAplicClassificacaoCausa = unico(
  () => new AplicClassificacaoCausa(getRepClassificacaoCausa()),
);

export const getRepCausas = unico(() => new RepCausas(causas));
export const getCliApiCausas = unico(() => new CliApiCausas(causas));
export const getAplicCausas = unico(
  () => new AplicCausas(getRepCausas(), getCliApiCausas(), getAplicClassificacaoCausa()),
);

export const useAplicCausas = getAplicCausas;
