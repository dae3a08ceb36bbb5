/*
 * Maps the MOTIVOS_DESISTENCIA table and states how its rows are downloaded, filtered and
 * searched. That description is shared by the repository and the API client, from which the
 * application object is built.
 */
import { Entity } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'MOTIVOS_DESISTENCIA' })
export class MotivoDesistencia extends EntidadeBase {
  /**
   * Unlike ativo, this column declares no default text.
   */
  @texto('DESCRICAO', 60) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

/**
 * The active condition appears twice because ativos and busca.somente are separate settings: the
 * first serves the active list, the second limits the search. A change to the meaning of active
 * has to be made in both.
 */
const motivosDesistencia: Lista<MotivoDesistencia> = {
  entidade: MotivoDesistencia,
  caminho: 'v1/MotivosDesistencia',
  campos: { ativo: simNao },
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'], somente: { ativo: true } },
};

export class RepMotivosDesistencia extends RepLista<MotivoDesistencia> {}
export class CliApiMotivosDesistencia extends CliApiLista<MotivoDesistencia> {}
export class AplicMotivosDesistencia extends AplicLista<MotivoDesistencia> {}

export const getRepMotivosDesistencia = unico(() => new RepMotivosDesistencia(motivosDesistencia));
export const getCliApiMotivosDesistencia = unico(() => new CliApiMotivosDesistencia(motivosDesistencia));
export const getAplicMotivosDesistencia = unico(
  () => new AplicMotivosDesistencia(getRepMotivosDesistencia(), getCliApiMotivosDesistencia()),
);

export const useAplicMotivosDesistencia = getAplicMotivosDesistencia;
