/*
 * Maps the record of a meter exchange to its table, with the request's key inherited from
 * `RegistroSolicitacao`; the remark and the exchange mark have no default, unlike the date and the
 * bulletin type.
 */
import { Entity } from 'typeorm';

import { data, inteiro, texto } from '@/base/colunas';

import { RegistroSolicitacao } from './registroSolicitacao';

@Entity({ name: 'TROCA_MEDIDOR_SOLICITACAO_EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao extends RegistroSolicitacao {
  @data('DATA_EMISSAO', { default: '1900-01-01' }) dataEmissao!: Date;
  @texto('OBSERVACAO', 4000) observacao!: string;
  @texto('MEDIDOR_TROCADO', 1) medidorTrocado!: string;
  @inteiro('CODIGO_TIPO_BOLETIM', { default: 0, lista: 'BOLETIM_AFERICAO_TIPO' }) codigoTipoBoletim!: number;
}
