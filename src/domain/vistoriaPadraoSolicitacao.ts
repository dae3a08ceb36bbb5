import { Entity } from 'typeorm';

import { data, texto } from '@/base/colunas';

import { ParteSolicitacao } from './parteSolicitacao';

/** The inspection of the consumer's metering standard that the back office plans. */
@Entity({ name: 'SOLICITACOES_VISTORIA_PADRAO' })
export class VistoriaPadraoSolicitacao extends ParteSolicitacao {
  @data('DATA_CADASTRO', { default: '1900-01-01' }) dataCadastro!: Date;
  @data('DATA_PREVISAO', { default: '2900-01-01' }) dataPrevisao!: Date;
  @texto('OBSERVACAO', 4000, { default: '' }) observacao!: string;
}
