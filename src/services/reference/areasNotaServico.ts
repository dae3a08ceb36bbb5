/*
 * Keeps a local copy of the server's service note areas and offers the active ones. The list
 * object drives the repository, the API client and the service alike: the client downloads from
 * its path, the service saves the rows and then prunes those that vanished. A refresh ends by
 * answering the newest change date found in the rows.
 */
import { Entity } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'NOTAS_SERVICO_AREA' })
export class AreasNotaServico extends EntidadeBase {
  @texto('DESCRICAO', 100, { default: 'VAZIO' }) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

/**
 * Without a field map the reply's rows are saved as they come, so their keys must match the
 * property names. An empty reply makes the refresh answer 0001-01-01, even when a date was passed
 * in.
 */
const areasNotaServico: Lista<AreasNotaServico> = {
  entidade: AreasNotaServico,
  caminho: 'v1/AreasNotaServico',
  alteracao: 'dataUltimaModificacao',
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'] },
};

export class RepAreasNotaServico extends RepLista<AreasNotaServico> {}
export class CliApiAreasNotaServico extends CliApiLista<AreasNotaServico> {}
export class AplicAreasNotaServico extends AplicLista<AreasNotaServico> {}

export const getRepAreasNotaServico = unico(() => new RepAreasNotaServico(areasNotaServico));
export const getCliApiAreasNotaServico = unico(() => new CliApiAreasNotaServico(areasNotaServico));
export const getAplicAreasNotaServico = unico(
  () => new AplicAreasNotaServico(getRepAreasNotaServico(), getCliApiAreasNotaServico()),
);

export const useAplicAreasNotaServico = getAplicAreasNotaServico;
