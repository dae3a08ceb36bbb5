import { Entity } from 'typeorm';

import { inteiro, logico, texto } from '@/app/colunas';
import { FULL_DATE_FORMAT } from '@/app/datas';
import { EntidadeBase } from '@/app/entidadeBase';
import { AuthHelper, SistemaHelper } from '@/app/sessao';
import { unico } from '@/app/unico';
import { getClienteConexao, type ClienteConexao } from '@/services/dispatch/clienteConexao';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'UNIDADE_MOVEL' })
export class UnidadeMovel extends EntidadeBase {
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @texto('DESCRICAO', 60) descricao!: string;
  @inteiro('NR_SOLICITACOES', { default: 1 }) nrSolicitacoes!: number;
}

const unidadesMoveis: Lista<UnidadeMovel> = {
  entidade: UnidadeMovel,
  caminho: 'v1/UnidadesMoveis/RecuperarUnidadesMoveisSincronizar',
  campos: { ativo: simNao, nrSolicitacoes: () => 1 },
  alteracao: 'dataUltimaModificacao',
  formatoAlteracao: FULL_DATE_FORMAT,
  responde: 'recebida',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'], somente: { ativo: true } },
};

export class RepUnidadesMoveis extends RepLista<UnidadeMovel> {}
export class CliApiUnidadesMoveis extends CliApiLista<UnidadeMovel> {
  /** Unit and user travel in the headers of every request. */
  async atualizaUmOnline(): Promise<void> {
    await this.post('v1/UnidadesMoveis/AtualizarUmOnline');
  }
}

export class AplicUnidadesMoveis extends AplicLista<UnidadeMovel, RepUnidadesMoveis, CliApiUnidadesMoveis> {
  constructor(
    rep: RepUnidadesMoveis,
    clienteApi: CliApiUnidadesMoveis,
    private readonly clienteConexao: ClienteConexao,
  ) {
    super(rep, clienteApi);
  }

  /** Tells the back office that this device's unit is at work. */
  async atualizarUMOnline(): Promise<void> {
    if (!(await this.clienteConexao.conectado())) return;
    const identificada =
      (await AuthHelper.getUm()) &&
      (await AuthHelper.getCodigoUsuario()) &&
      (await SistemaHelper.getApiZelto());
    if (identificada) await this.clienteApi.atualizaUmOnline();
  }
}

export const getRepUnidadesMoveis = unico(() => new RepUnidadesMoveis(unidadesMoveis));
export const getCliApiUnidadesMoveis = unico(() => new CliApiUnidadesMoveis(unidadesMoveis));
export const getAplicUnidadesMoveis = unico(
  () => new AplicUnidadesMoveis(getRepUnidadesMoveis(), getCliApiUnidadesMoveis(), getClienteConexao()),
);

export const useAplicUnidadesMoveis = getAplicUnidadesMoveis;
