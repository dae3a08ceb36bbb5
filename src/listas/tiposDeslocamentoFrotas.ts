import { JoinColumn, ManyToOne } from 'typeorm';

import { CARREGADA, inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { CentroCustoFrotas } from './centrosCustosFrotas';
import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('VETIPOSERV')
export class TipoDeslocamentoFrotas extends EntidadeBase {
  @texto('NOME', 40, { default: 'VAZIO' }) nome!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @inteiro('IDCENTRO_CUSTO', { default: 0 }) codigoCentroCusto!: number;

  @ManyToOne(() => CentroCustoFrotas, centro => centro.tiposDeslocamento, CARREGADA)
  @JoinColumn({ name: 'IDCENTRO_CUSTO' })
  centroCusto!: CentroCustoFrotas | null;
}

export const getAplicTiposDeslocamentoFrotas = lista<TipoDeslocamentoFrotas>({
  entidade: TipoDeslocamentoFrotas,
  caminho: 'v1/TipoServicoFrotas',
  campos: {
    codigoCentroCusto: ({ centroCusto, codigoCentroCusto }) =>
      (centroCusto as CentroCustoFrotas | null | undefined)?.id ??
      codigoCentroCusto ??
      // Null says that there is none any more; without a word of it the stored one stays.
      ([centroCusto, codigoCentroCusto].includes(null) ? 0 : undefined),
  },
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'] },
});
