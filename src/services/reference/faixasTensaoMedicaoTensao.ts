/*
 * Stores the voltage ranges used for voltage measurement, with descriptions taken from a local
 * table instead of the reply. A refresh first drops repeated rows, then fills in the description
 * by id, saves and prunes. Since the text is stored, the search can use it.
 */
import { Entity } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { distinct } from '@/app/conversoes';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';
import { type EnumFaixaTensao, EnumFaixaTensaoDescricaoPorId } from '@/domain/enums';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao, type Linha } from './leitura';

@Entity({ name: 'MTFAIXAS_TENSAO' })
export class FaixaTensaoMedicaoTensao extends EntidadeBase {
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @texto('DESCRICAO', 60, { default: '', nullable: true }) descricao!: string | null;

  /**
   * Looks the text up afresh by id, so it doesn't depend on what was stored. An unknown id gives
   * undefined here, but an empty string in the descricao column.
   */
  get descricaoFaixaTensao(): string | undefined {
    return EnumFaixaTensaoDescricaoPorId[this.id as EnumFaixaTensao];
  }
}

/**
 * The computed description replaces one sent by the server, because converted fields are spread
 * over the row.
 */
const faixasTensaoMedicaoTensao: Lista<FaixaTensaoMedicaoTensao> = {
  entidade: FaixaTensaoMedicaoTensao,
  caminho: 'v1/FaixaTensaoMedicaoTensao',
  campos: { ativo: simNao, descricao: linha => EnumFaixaTensaoDescricaoPorId[linha.id as number] ?? '' },
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'descricao'] },
};

export class RepFaixasTensaoMedicaoTensao extends RepLista<FaixaTensaoMedicaoTensao> {}
export class CliApiFaixaTensaoMedicaoTensao extends CliApiLista<FaixaTensaoMedicaoTensao> {}
/**
 * Repeats are removed before anything else looks at the rows, so a dropped row's change date
 * doesn't count either: if a range comes first with day 5 and again with day 9, day 5 is the one
 * considered.
 */
export class AplicFaixasTensaoMedicaoTensao extends AplicLista<FaixaTensaoMedicaoTensao> {
  /** The server may repeat a range: its first row counts. */
  protected override escolher(linhas: Linha[]): Linha[] {
    return distinct(linhas as { id: unknown }[]);
  }
}

export const getRepFaixasTensaoMedicaoTensao = unico(
  () => new RepFaixasTensaoMedicaoTensao(faixasTensaoMedicaoTensao),
);
export const getCliApiFaixasTensaoMedicaoTensao = unico(
  () => new CliApiFaixaTensaoMedicaoTensao(faixasTensaoMedicaoTensao),
);
export const getAplicFaixasTensaoMedicaoTensao = unico(
  () =>
    new AplicFaixasTensaoMedicaoTensao(
      getRepFaixasTensaoMedicaoTensao(),
      getCliApiFaixasTensaoMedicaoTensao(),
    ),
);

export const useAplicFaixasTensaoMedicaoTensao = getAplicFaixasTensaoMedicaoTensao;
