import { Entity } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'SERVICOS_SOLICITADOS' })
export class ServicosSolicitados extends EntidadeBase {
  @texto('NOME', 40, { default: 'NC' }) nome!: string;
  @logico('EXIGE_FOTO', { default: 0 }) exigeFotografia!: boolean;
  @logico('INTERRUPCAO', { default: 0 }) interrupcao!: boolean;
  @logico('SERV_CONFIG_COMERCIAL', { default: 0 }) servicoConfigComercial!: boolean;
  @logico('DISPONIVEL_ZT', { default: 0 }) disponivelZelto!: boolean;
  @logico('DISPONIVEL_GESTAO_ZT', { default: 0 }) disponivelGestaoZelto!: boolean;
  @logico('ATIVO') ativo!: boolean;
}

const servicosSolicitados: Lista<ServicosSolicitados> = {
  entidade: ServicosSolicitados,
  caminho: 'v1/ServicoSolicitado',
  campos: { ativo: simNao, interrupcao: simNao, exigeFotografia: simNao },
  alteracao: 'dataUltimaAlteracao',
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: {
    campos: ['nome', 'id'],
    ordem: ['nome', 'id'],
    somente: { ativo: true, disponivelZelto: true, disponivelGestaoZelto: true },
    filtro: 'primeiroCampo',
  },
};

export class RepServicosSolicitados extends RepLista<ServicosSolicitados> {}
export class CliApiServicosSolicitados extends CliApiLista<ServicosSolicitados> {}
export class AplicServicosSolicitados extends AplicLista<ServicosSolicitados> {}

export const getRepServicosSolicitados = unico(() => new RepServicosSolicitados(servicosSolicitados));
export const getCliApiServicosSolicitados = unico(() => new CliApiServicosSolicitados(servicosSolicitados));
export const getAplicServicosSolicitados = unico(
  () => new AplicServicosSolicitados(getRepServicosSolicitados(), getCliApiServicosSolicitados()),
);

export const useAplicServicosSolicitados = getAplicServicosSolicitados;
