/*
 * Maps the MOTIVOS_FORMACAO_EQUIPES table and makes it available through the shared list classes.
 * The repository and the API client are created from the same description, and the application
 * object receives both.
 */
import { Entity } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'MOTIVOS_FORMACAO_EQUIPES' })
export class MotivoFormacaoEquipe extends EntidadeBase {
  @texto('DESCRICAO', 60) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

/**
 * There is no campos entry, so ativo has no converter of its own here. Inactive reasons are
 * excluded in two independent places, ativos for the active list and busca.somente for the search,
 * which must be kept in step.
 */
const motivosFormacaoEquipe: Lista<MotivoFormacaoEquipe> = {
  entidade: MotivoFormacaoEquipe,
  caminho: 'v1/MotivoFormacaoEquipes',
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'], somente: { ativo: true } },
};

export class RepMotivosFormacaoEquipe extends RepLista<MotivoFormacaoEquipe> {}
export class CliApiMotivosFormacaoEquipe extends CliApiLista<MotivoFormacaoEquipe> {}
export class AplicMotivosFormacaoEquipe extends AplicLista<MotivoFormacaoEquipe> {}

export const getRepMotivosFormacaoEquipe = unico(() => new RepMotivosFormacaoEquipe(motivosFormacaoEquipe));
export const getCliApiMotivosFormacaoEquipe = unico(
  () => new CliApiMotivosFormacaoEquipe(motivosFormacaoEquipe),
);
export const getAplicMotivosFormacaoEquipe = unico(
  () => new AplicMotivosFormacaoEquipe(getRepMotivosFormacaoEquipe(), getCliApiMotivosFormacaoEquipe()),
);

export const useAplicMotivosFormacaoEquipe = getAplicMotivosFormacaoEquipe;
