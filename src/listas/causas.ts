/*
 * Keeps causes and their classifications, two tables filled from one download. Each cause brings
 * its classification along, and the cause's foreign key is taken from that nested object, not from
 * the code sent beside it.
 */
import { Entity, JoinColumn, ManyToOne, OneToMany } from 'typeorm';

import { CARREGADA, inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('CAUSAS')
export class Causa extends EntidadeBase {
  @texto('NOME', 100, { default: 'VAZIO' }) nome!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @logico('DISPONIVEL_ZT', { default: 0 }) disponivelZelto!: boolean;
  @inteiro('IDCLASSIFICACAO', { nullable: true }) codigoClassificacao!: number | null;

  /**
   * The arrow puts off reading ClassificacaoCausa, which is declared further down: naming it
   * directly would fail while this class is being set up.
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
 * Both flags bind every search: a typed text gives two alternatives, nome and id, and each repeats
 * them, so a match on the id can't bring in an inactive cause.
 */
export const getAplicCausas = lista<Causa>({
  entidade: Causa,
  classificacao: ClassificacaoCausa,
  caminho: 'v1/Causas',
  campos: {
    ativo: simNao,
    // A code whose classification didn't come along would have the whole list refused.
    codigoClassificacao: linha => (linha.classificacao as ClassificacaoCausa | null | undefined)?.id ?? null,
  },
  alteracao: 'dataUltimaModificacao',
  responde: 'nenhuma',
  ativos: { ativo: true, disponivelZelto: true },
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'], somente: { ativo: true, disponivelZelto: true } },
});
