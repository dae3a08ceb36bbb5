import { ClienteApiZelto, type OpcoesPedido } from '@/base/clienteApi';
import { getClienteConexao } from '@/base/clienteConexao';
import { inteiro, logico, texto } from '@/base/colunas';
import { FULL_DATE_FORMAT } from '@/base/datas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';
import { AuthHelper, SistemaHelper } from '@/base/sessao';
import { unico } from '@/base/unico';

import { AplicLista, RepLista, TabelaDeLista } from './lista';

@TabelaDeLista('UNIDADE_MOVEL')
export class UnidadeMovel extends EntidadeBase {
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @texto('DESCRICAO', 60) descricao!: string;
  @inteiro('NR_SOLICITACOES', { default: 1 }) nrSolicitacoes!: number;
}

class CliApiPresenca extends ClienteApiZelto {
  /** Unit and user travel in the headers of every request. */
  atualizaUmOnline(opcoes?: OpcoesPedido): Promise<void> {
    return this.post('v1/UnidadesMoveis/AtualizarUmOnline', undefined, opcoes);
  }
}

export class AplicUnidadesMoveis extends AplicLista<UnidadeMovel> {
  private readonly presenca = new CliApiPresenca();

  /** Tells the back office that this device's unit is at work. */
  async atualizarUMOnline(opcoes?: OpcoesPedido): Promise<void> {
    if (!(await getClienteConexao().responde())) return;
    const identificada =
      (await AuthHelper.getUm()) &&
      (await AuthHelper.getCodigoUsuario()) &&
      (await SistemaHelper.getApiZelto());
    if (identificada) await this.presenca.atualizaUmOnline(opcoes);
  }
}

export const getAplicUnidadesMoveis = unico(
  () =>
    new AplicUnidadesMoveis(
      new RepLista({
        entidade: UnidadeMovel,
        caminho: 'v1/UnidadesMoveis/RecuperarUnidadesMoveisSincronizar',
        campos: { ativo: simNao, nrSolicitacoes: () => 1 },
        alteracao: 'dataUltimaModificacao',
        formatoAlteracao: FULL_DATE_FORMAT,
        responde: 'recebida',
        ativos: { ativo: true },
        busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'], somente: { ativo: true } },
      }),
    ),
);
