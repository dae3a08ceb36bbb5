import { Entity, JoinColumn, OneToOne } from 'typeorm';

import { decimal, inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { RegistroSolicitacao } from './registroSolicitacao';
import { Solicitacao } from './solicitacao';

abstract class DadosCorte extends RegistroSolicitacao {
  @inteiro('LOCAL_CORTE', { default: 0 }) localCorte!: number;
  @decimal('LEITURA_MEDIDOR') leituraMedidor!: number;
  @inteiro('LOCAL_LACRE', { default: 0 }) localLacre!: number;
  @inteiro('LACRE_ENCONTRADO') lacreEncontrado!: number;
  @inteiro('LACRE_DEIXADO', { default: 0 }) lacreDeixado!: number;
  @texto('FASE_CORTE', 5) faseCorte!: string;
  @inteiro('NUMERO_MEDIDOR') numeroMedidor!: number;
}

@Entity({ name: 'SUSPENSAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class SuspensaoFornecimentoSolicitacao extends DadosCorte {
  @logico('RETIRADA_MEDIDOR') retiradaMedidor!: boolean;
}

@Entity({ name: 'RELIGACAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class ReligacaoSolicitacao extends DadosCorte {
  @logico('AUTO_RELIGADO') autoReligado!: boolean;
}

/** The crew's statement that it removed the meter of the unit. */
@Entity({ name: 'SOLICITACOES_RETIRADA_MEDIDOR' })
export class SolicitacaoRetiradaMedidor extends EntidadeBase {
  @texto('RETIRADA_MEDIDOR', undefined, { default: '' }) retiradaMedidor!: string;
  @inteiro('IDSOLICITACAO') idSolicitacao!: number;

  @OneToOne(() => Solicitacao, { persistence: false })
  @JoinColumn({ name: 'IDSOLICITACAO', referencedColumnName: 'id' })
  solicitacao?: Solicitacao;
}
