/*
 * Maps a service note with its type and reason, the area it leaves and the one it goes to, its
 * address and the equipment it concerns. The type, reason, region, district and area numbers have
 * no default and aren't typed as nullable, so they must be filled before saving, whereas the
 * responsible employee and the equipment may stay empty.
 */
import { Entity } from 'typeorm';

import { data, inteiro, texto } from '@/base/colunas';
import type { EnumTipoEquipto } from '@/enums';

import { RegistroSolicitacao } from './registroSolicitacao';

/** A note that the crew raises for another area of the back office. */
@Entity({ name: 'SOLICITACOES_NOTA_SERVICO' })
export class NotaServicoSolicitacao extends RegistroSolicitacao {
  @inteiro('IDTIPONOTASERVICO', { lista: 'NOTAS_SERVICO_TIPO' }) idTipoNotaServico!: number;
  @inteiro('IDMOTIVONOTASERVICO', { lista: 'NOTAS_SERVICO_MOTIVO' }) idMotivoNotaServico!: number;
  @data('DATA_EMISSAO', { default: '1900-01-01' }) dataEmissao!: Date;
  /**
   * Left out, this holds the word VAZIO, not an empty text, so a check for a filled address has to
   * exclude that word.
   */
  @texto('ENDERECO', 100, { default: 'VAZIO' }) endereco!: string;
  @texto('DEPARTAMENTO', 60, { default: 'VAZIO' }) departamento!: string;
  @inteiro('IDFUNCIONARIORESPONSAVEL', { nullable: true, lista: 'FUNCIONARIOS' })
  idFuncionarioResponsavel!: number | null;
  @texto('DESCRICAO', 500, { default: 'VAZIO' }) descricao!: string;
  @inteiro('IDREGIAO', { lista: 'REGIAO' }) idRegiao!: number;
  @inteiro('IDBAIRRO') idBairro!: number;
  /**
   * Both an empty text and null are allowed here, so a test for a missing type has to cover the
   * two.
   */
  @texto('TIPO_EQUIPAMENTO', 2, { nullable: true }) tipoEquipamento!: EnumTipoEquipto | '' | null;
  @inteiro('IDITRANSFOR', { nullable: true }) idItransfor!: number | null;
  @inteiro('IDAREA_ORIGEM', { lista: 'NOTAS_SERVICO_AREA' }) idAreaOrigem!: number;
  @inteiro('IDAREA_DESTINO', { lista: 'NOTAS_SERVICO_AREA' }) idAreaDestino!: number;
  @inteiro('IDSECCIONADOR', { nullable: true }) idSeccionador!: number | null;
  @inteiro('IDSUBESTACAO', { nullable: true }) idSubestacao!: number | null;
  @inteiro('IDREGIAO_IT', { nullable: true, lista: 'REGIAO' }) idRegiaoIt!: number | null;
  @inteiro('IDREGIAO_SC', { nullable: true, lista: 'REGIAO' }) idRegiaoSc!: number | null;
  @inteiro('IDBARRAMENTO', { nullable: true }) idBarramento!: number | null;
  @inteiro('IDALIMENTADOR', { nullable: true }) idAlimentador!: number | null;
  /**
   * Left out, it becomes an empty text, unlike the equipment numbers around it, which become null.
   */
  @texto('TIPOSECCIONADOR', 2, { default: '', nullable: true }) tipoSeccionador!: string | null;
  @inteiro('IDUC', { nullable: true }) idUc!: number | null;
}
