/*
 * Stores the crews together with their classification, which arrives nested in each crew. A
 * refresh saves the distinct classifications of a block first, then the crews that point to them,
 * and answers no date.
 */
import { Entity, JoinColumn, ManyToOne, OneToMany } from 'typeorm';

import { CARREGADA, inteiro, logico, texto } from '@/base/colunas';
import { casoSimTrue, casoSimTrueString } from '@/base/conversoes';
import { EntidadeBase } from '@/base/entidadeBase';
import { EnumTipoEquipeServico } from '@/enums';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('EQUIPES')
export class Equipes extends EntidadeBase {
  @inteiro('TIPO', { default: EnumTipoEquipeServico.Proprio }) tipo!: EnumTipoEquipeServico;
  @texto('NOME', 40, { default: '' }) nome!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @logico('DISPONIVEL_ZELTO', { default: 0 }) disponivelZelto!: boolean;
  @inteiro('IDEQUIPE_CLAS', { nullable: true }) idClassificacao!: number | null;

  /**
   * Writes to the same column as `idClassificacao`, so both must name the same classification or
   * both be null.
   */
  @ManyToOne(() => ClassificacaoEquipe, classificacao => classificacao.equipes, CARREGADA)
  @JoinColumn({ name: 'IDEQUIPE_CLAS' })
  classificacao!: ClassificacaoEquipe | null;
}

/**
 * A plain entity without the withdrawn mark: its rows come in through the crews' reply, not
 * through a refresh of their own.
 */
@Entity({ name: 'EQUIPES_CLAS' })
export class ClassificacaoEquipe extends EntidadeBase {
  @texto('DESCRICAO', 60, { default: ' ' }) descricao!: string;

  @OneToMany(() => Equipes, equipe => equipe.classificacao)
  equipes!: Equipes[];
}

export const getAplicEquipes = lista<Equipes>({
  entidade: Equipes,
  classificacao: ClassificacaoEquipe,
  caminho: 'v1/Equipes/',
  campos: {
    ativo: linha => casoSimTrue(linha.ativo as number),
    disponivelZelto: linha => casoSimTrueString(linha.disponivelZelto),
    // Taken from the nested record: a crew with `classificacao: { id: 7 }` gets 7, one without a
    // classification gets null.
    idClassificacao: linha => (linha.classificacao as ClassificacaoEquipe | null)?.id ?? null,
  },
  ativos: { ativo: true, disponivelZelto: true },
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'], somente: { ativo: true, disponivelZelto: true } },
});
