import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { CARREGADA, inteiro, logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { CentroCustoFrotas } from './centrosCustosFrotas';
import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'VETIPOSERV' })
export class TipoDeslocamentoFrotas extends EntidadeBase {
  @texto('NOME', 40, { default: 'VAZIO' }) nome!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @inteiro('IDCENTRO_CUSTO', { default: 0 }) codigoCentroCusto!: number;

  @ManyToOne(() => CentroCustoFrotas, centro => centro.tiposDeslocamento, CARREGADA)
  @JoinColumn({ name: 'IDCENTRO_CUSTO' })
  centroCusto!: CentroCustoFrotas | null;
}

const tiposDeslocamentoFrotas: Lista<TipoDeslocamentoFrotas> = {
  entidade: TipoDeslocamentoFrotas,
  caminho: 'v1/TipoServicoFrotas',
  campos: {
    codigoCentroCusto: ({ centroCusto, codigoCentroCusto }) =>
      (centroCusto as CentroCustoFrotas | undefined)?.id ?? codigoCentroCusto,
  },
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'] },
};

export class RepTiposDeslocamentoFrotas extends RepLista<TipoDeslocamentoFrotas> {}
export class CliApiTiposDeslocamentoFrotas extends CliApiLista<TipoDeslocamentoFrotas> {}
export class AplicTiposDeslocamentoFrotas extends AplicLista<TipoDeslocamentoFrotas> {}

export const getRepTiposDeslocamentoFrotas = unico(
  () => new RepTiposDeslocamentoFrotas(tiposDeslocamentoFrotas),
);
export const getCliApiTiposDeslocamentoFrotas = unico(
  () => new CliApiTiposDeslocamentoFrotas(tiposDeslocamentoFrotas),
);
export const getAplicTiposDeslocamentoFrotas = unico(
  () => new AplicTiposDeslocamentoFrotas(getRepTiposDeslocamentoFrotas(), getCliApiTiposDeslocamentoFrotas()),
);

export const useAplicTiposDeslocamentoFrotas = getAplicTiposDeslocamentoFrotas;
