/*
 * Maps the records of a supply suspension and of a reconnection to two tables with the same meter,
 * seal and phase columns. Those come from one shared base, and each entity adds a single flag of
 * its own.
 */
import { Entity } from 'typeorm';

import { decimal, inteiro, logico, texto } from '@/base/colunas';

import { RegistroSolicitacao } from './registroSolicitacao';

/**
 * Has no table itself; a column changed here changes in both tables.
 */
abstract class DadosCorte extends RegistroSolicitacao {
  @inteiro('LOCAL_CORTE', { default: 0 }) localCorte!: number;
  @decimal('LEITURA_MEDIDOR') leituraMedidor!: number;
  @inteiro('LOCAL_LACRE', { default: 0, lista: 'LOCAL_LACRES' }) localLacre!: number;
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
