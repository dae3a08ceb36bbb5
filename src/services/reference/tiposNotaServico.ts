import { Entity } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';
import { EnumPrioridadeTipoNotaServico } from '@/domain/enums';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'NOTAS_SERVICO_TIPO' })
export class TipoNotaServico extends EntidadeBase {
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  @texto('PRIORIDADE', 1, { default: EnumPrioridadeTipoNotaServico.Baixa })
  prioridade!: EnumPrioridadeTipoNotaServico;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

const tiposNotaServico: Lista<TipoNotaServico> = {
  entidade: TipoNotaServico,
  caminho: 'v1/TiposNotaServico',
  campos: { ativo: simNao },
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'] },
};

export class RepTiposNotaServico extends RepLista<TipoNotaServico> {}
export class CliApiTiposNotaServico extends CliApiLista<TipoNotaServico> {}
export class AplicTiposNotaServico extends AplicLista<TipoNotaServico> {}

export const getRepTiposNotaServico = unico(() => new RepTiposNotaServico(tiposNotaServico));
export const getCliApiTiposNotaServico = unico(() => new CliApiTiposNotaServico(tiposNotaServico));
export const getAplicTiposNotaServico = unico(
  () => new AplicTiposNotaServico(getRepTiposNotaServico(), getCliApiTiposNotaServico()),
);

export const useAplicTiposNotaServico = getAplicTiposNotaServico;
