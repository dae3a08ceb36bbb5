/*
 * Maps the NOTAS_SERVICO_MOTIVO table and ties it to the shared list classes. Everything
 * particular to this list sits in the entity and its description, which the repository and the API
 * client share and the application object reaches through them.
 */
import { Entity } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'NOTAS_SERVICO_MOTIVO' })
export class MotivoNotaServico extends EntidadeBase {
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  /**
   * A row inserted without this value gets 0 and so stays out of the active condition.
   */
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

/**
 * The active condition is set for ativos only; busca has no somente entry. Equal descriptions are
 * ordered by id.
 */
const motivosNotaServico: Lista<MotivoNotaServico> = {
  entidade: MotivoNotaServico,
  caminho: 'v1/MotivosNotaServico',
  campos: { ativo: simNao },
  alteracao: 'dataUltimaModificacao',
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'] },
};

export class RepMotivosNotaServico extends RepLista<MotivoNotaServico> {}
export class CliApiMotivosNotaServico extends CliApiLista<MotivoNotaServico> {}
export class AplicMotivosNotaServico extends AplicLista<MotivoNotaServico> {}

export const getRepMotivosNotaServico = unico(() => new RepMotivosNotaServico(motivosNotaServico));
export const getCliApiMotivosNotaServico = unico(() => new CliApiMotivosNotaServico(motivosNotaServico));
export const getAplicMotivosNotaServico = unico(
  () => new AplicMotivosNotaServico(getRepMotivosNotaServico(), getCliApiMotivosNotaServico()),
);

export const useAplicMotivosNotaServico = getAplicMotivosNotaServico;
