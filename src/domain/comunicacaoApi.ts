import { Entity } from 'typeorm';

import { data, inteiro, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { EnumSituacaoEnvio } from '@/enums';

const DATA_PADRAO = '1900-01-01 00:00:00';

/** One operation on its way to the server. Sent rows stay: the queue is the communication log as well. */
@Entity({ name: 'LOG_COMUNICACAO_ENVIO_API' })
export class ComunicacaoApi extends EntidadeBase {
  @data('DATA_ENTRADA', { default: DATA_PADRAO }) dataEntrada!: Date;
  @data('DATA_ENVIO', { default: DATA_PADRAO }) dataEnvio!: Date;
  @data('DATA_ULTIMA_TENTATIVA', { default: DATA_PADRAO }) dataUltimaTentativa!: Date;
  @inteiro('OPERACAO', { default: 0 }) operacao!: number;
  /** 0 for an operation that belongs to no process. */
  @inteiro('PROCESSO', { nullable: true }) processo!: number | null;
  @inteiro('SITUACAO', { default: 0 }) situacao!: number;
  @texto('ERRO', undefined, { nullable: true }) erro!: string | null;
  @texto('DADOS', undefined, { nullable: true }) dados!: string | null;
  /** Id of the record that the operation is about. */
  @inteiro('IDOBJETO', { default: 0 }) identificacao!: number;

  /** Whether its last attempt has failed. It stays so when the crew puts the row back. */
  get tentada(): boolean {
    return this.dataUltimaTentativa > this.dataEnvio;
  }

  /** When that was, so that those that nobody answers for take turns. After a clock was set back nobody knows. */
  get tentativa(): number {
    const quando = this.tentada ? this.dataUltimaTentativa.getTime() : 0;
    return quando > Date.now() ? 0 : quando;
  }

  pendente() {
    this.situacao = EnumSituacaoEnvio.Pendente;
  }

  enviadoComSucesso() {
    this.situacao = EnumSituacaoEnvio.Enviado;
    this.dataEnvio = new Date();
  }

  enviadoComErro(mensagem: string) {
    this.situacao = EnumSituacaoEnvio.Erro;
    this.erro = mensagem;
    this.dataUltimaTentativa = new Date();
  }

  /** The server has not decided on it: it is sent again unchanged. */
  adiado(mensagem: string) {
    this.enviadoComErro(mensagem);
    this.pendente();
  }
}
