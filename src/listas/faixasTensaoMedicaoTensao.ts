/*
 * Keeps the ranges used in voltage measurements, whose texts come from `EnumFaixaTensao` and not
 * from the reply. Repeated rows are dropped before anything is read or dated, so only the row that
 * counts can move the newest change date.
 */
import { logico, texto } from '@/base/colunas';
import { distinct } from '@/base/conversoes';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao, type Linha } from '@/base/resposta';
import { unico } from '@/base/unico';
import { EnumFaixaTensao } from '@/enums';

import { AplicLista, RepLista, TabelaDeLista } from './lista';

@TabelaDeLista('MTFAIXAS_TENSAO')
export class FaixaTensaoMedicaoTensao extends EntidadeBase {
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @texto('DESCRICAO', 60, { default: '', nullable: true }) descricao!: string | null;

  /**
   * Undefined for an id that the enum doesn't know, whereas the stored `descricao` is then an
   * empty string.
   */
  get descricaoFaixaTensao(): string | undefined {
    return EnumFaixaTensao.descricao[this.id as EnumFaixaTensao];
  }
}

class AplicFaixasTensaoMedicaoTensao extends AplicLista<FaixaTensaoMedicaoTensao> {
  /** The server may repeat a range: its first row counts. */
  protected override escolher(linhas: Linha[]): Linha[] {
    return distinct(linhas as { id: unknown }[]);
  }
}

/**
 * Built by hand because `lista` would create a plain `AplicLista`, without the override that drops
 * repeated ranges.
 */
export const getAplicFaixasTensaoMedicaoTensao = unico(
  () =>
    new AplicFaixasTensaoMedicaoTensao(
      new RepLista({
        entidade: FaixaTensaoMedicaoTensao,
        caminho: 'v1/FaixaTensaoMedicaoTensao',
        campos: { ativo: simNao, descricao: linha => EnumFaixaTensao.descricao[linha.id as number] ?? '' },
        alteracao: 'dataUltimaModificacao',
        responde: 'recebida',
        ativos: { ativo: true },
        busca: { campos: ['descricao', 'id'], ordem: ['id', 'descricao'] },
      }),
    ),
);
