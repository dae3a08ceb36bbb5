/*
 * Stores crews and the classifications they belong to. Both arrive in one reply, so the service
 * saves the distinct classifications first and then the crews, and last prunes crews that
 * vanished. Lists and searches offer the crews that are both active and available.
 */
import { Entity, JoinColumn, ManyToOne, OneToMany } from 'typeorm';

import { AplicCadBase } from '@/app/aplicacoes';
import { CARREGADA, inteiro, logico, texto } from '@/app/colunas';
import { casoSimTrue, casoSimTrueString } from '@/app/conversoes';
import { EntidadeBase } from '@/app/entidadeBase';
import { RepCadBase } from '@/app/repositorios';
import { unico } from '@/app/unico';
import { EnumTipoEquipeServico } from '@/domain/enums';

import { AplicListaClassificada, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'EQUIPES' })
export class Equipes extends EntidadeBase {
  @inteiro('TIPO', { default: EnumTipoEquipeServico.Proprio }) tipo!: EnumTipoEquipeServico;
  @texto('NOME', 40, { default: '' }) nome!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @logico('DISPONIVEL_ZELTO', { default: 0 }) disponivelZelto!: boolean;
  /**
   * Holds the same column as the relation below, so both must name the same classification; null
   * means the crew has none.
   */
  @inteiro('IDEQUIPE_CLAS', { nullable: true }) idClassificacao!: number | null;

  /**
   * Loading is set by CARREGADA. The class is named inside a function because it is declared after
   * this one.
   */
  @ManyToOne(() => ClassificacaoEquipe, classificacao => classificacao.equipes, CARREGADA)
  @JoinColumn({ name: 'IDEQUIPE_CLAS' })
  classificacao!: ClassificacaoEquipe | null;
}

@Entity({ name: 'EQUIPES_CLAS' })
export class ClassificacaoEquipe extends EntidadeBase {
  @texto('DESCRICAO', 60, { default: ' ' }) descricao!: string;

  @OneToMany(() => Equipes, equipe => equipe.classificacao)
  equipes!: Equipes[];
}

const equipes: Lista<Equipes> = {
  entidade: Equipes,
  caminho: 'v1/Equipes/',
  campos: {
    // The two flags arrive in different forms, this one as a number and the next as a string,
    // hence two converters. The casts only inform the compiler and check nothing at run time.
    ativo: linha => casoSimTrue(linha.ativo as number),
    disponivelZelto: linha => casoSimTrueString(linha.disponivelZelto as string),
    // The id is taken from the nested object: a classification with id 7 gives 7, and a null or
    // absent one gives null. Without this line the column's property would not follow the
    // relation.
    idClassificacao: linha => (linha.classificacao as ClassificacaoEquipe | null)?.id ?? null,
  },
  ativos: { ativo: true, disponivelZelto: true },
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'], somente: { ativo: true, disponivelZelto: true } },
};

export class RepEquipes extends RepLista<Equipes> {}
export class CliApiEquipes extends CliApiLista<Equipes> {}
/**
 * The classified variant is needed here: with the plain AplicLista a crew could be saved before
 * the classification its column refers to.
 */
export class AplicEquipes extends AplicListaClassificada<Equipes> {}

export class RepClassificacoesEquipe extends RepCadBase<ClassificacaoEquipe> {}
export class AplicClassificacoesEquipe extends AplicCadBase<ClassificacaoEquipe> {}

export const getRepClassificacoesEquipe = unico(() => new RepClassificacoesEquipe(ClassificacaoEquipe));
export const getAplicClassificacoesEquipe = unico(
  () => new AplicClassificacoesEquipe(getRepClassificacoesEquipe()),
);

export const getRepEquipes = unico(() => new RepEquipes(equipes));
export const getCliApiEquipes = unico(() => new CliApiEquipes(equipes));
export const getAplicEquipes = unico(
  () => new AplicEquipes(getRepEquipes(), getCliApiEquipes(), getAplicClassificacoesEquipe()),
);

export const useAplicEquipes = getAplicEquipes;
