/*
 * Maps a trip outside any work order and the employees who ride along. The trip owns its
 * occupants: they are loaded with it by the repository's find methods and saved with it through
 * the cascade. An occupant points back by the trip's id and brings its employee record. Start
 * values have defaults while end values may be null, so a trip can be stored before it is over.
 */
import { Entity, JoinColumn, ManyToOne, OneToMany } from 'typeorm';

import { CARREGADA, data, inteiro, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { Funcionario } from '@/listas/funcionarios';

/** A drive of the crew that belongs to no work order. */
@Entity({ name: 'DESLOCAMENTO_AVULSO' })
export class DeslocamentoAvulso extends EntidadeBase {
  @inteiro('CODIGO_CENTRO_CUSTO', { default: 0, lista: 'VECCUSTOS' }) codigoCentroCusto!: number;
  @inteiro('CODIGO_EMPRESA', { default: 0 }) codigoEmpresa!: number;
  @inteiro('CODIGO_TIPO_SERVICO', { default: 0, lista: 'VETIPOSERV' }) codigoTipoServico!: number;
  @data('DATA_INICIAL', { default: '1900-01-01 00:00:01' }) dataInicial!: Date;
  @inteiro('CODIGO_VEICULO', { default: 0, lista: 'VEICULOS' }) codigoVeiculo!: number;
  /**
   * Null as long as no end has been recorded; `kmFinal` and `kmRodados` may be null likewise.
   */
  @data('DATA_FINAL', { nullable: true }) dataFinal!: Date | null;
  @inteiro('KM_INICIAL', { default: 0 }) kmInicial!: number;
  @inteiro('KM_FINAL', { nullable: true }) kmFinal!: number | null;
  /**
   * A column of its own: nothing in this class derives it from the two readings, so code that
   * changes one of them must set it again.
   */
  @inteiro('KM_RODADOS', { nullable: true }) kmRodados!: number | null;
  @texto('ENCERRADO', 255, { default: '' }) encerrado!: string;
  @texto('OBSERVACAO', 255, { default: '' }) observacao!: string;
  @inteiro('CODIGO_TIPO_PROCESSO', { default: 0 }) codigoTipoProcesso!: number;
  @inteiro('CODIGO_PROCESSO', { nullable: true }) codigoProcesso!: number | null;
  /** Who is responsible for the trip. */
  @inteiro('IDFUNCIONARIO', { lista: 'FUNCIONARIOS' }) codigoFuncionario!: number;

  /**
   * Eager loading works for find methods only; a query builder has to join the occupants itself.
   */
  @OneToMany(() => DeslocamentoAvulsoFuncionarios, ocupante => ocupante.deslocamento, {
    eager: true,
    cascade: true,
  })
  funcionarios!: DeslocamentoAvulsoFuncionarios[];
}

@Entity({ name: 'DESLOCAMENTO_AVULSO_FUNCIONARIOS' })
export class DeslocamentoAvulsoFuncionarios extends EntidadeBase {
  @inteiro('IDFUNCIONARIO') codigoFuncionario!: number;
  @inteiro('IDDESLOCAMENTO') codigoDeslocamento!: number;

  /**
   * With persistence off, setting this side does not write the link; it comes from the trip's list
   * or from `codigoDeslocamento`.
   */
  @ManyToOne(() => DeslocamentoAvulso, deslocamento => deslocamento.funcionarios, { persistence: false })
  @JoinColumn({ name: 'IDDESLOCAMENTO', referencedColumnName: 'id' })
  deslocamento?: DeslocamentoAvulso;

  @ManyToOne(() => Funcionario, CARREGADA)
  @JoinColumn({ name: 'IDFUNCIONARIO', referencedColumnName: 'id' })
  funcionario!: Funcionario;
}
