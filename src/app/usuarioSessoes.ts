/*
 * Carries on the user's open session row or starts a new one, and closes open rows on request. The
 * service fills in the row and the repository holds the queries.
 */
import { UsuarioSessoes, type Usuarios } from '@/domain/entities/usuarios';

import { AplicCadBase } from './aplicacoes';
import { RepCadBase } from './repositorios';
import { unico } from './unico';

class RepUsuarioSessoes extends RepCadBase<UsuarioSessoes> {
  async recuperarSessaoAbertaOuNova(idUsuario: number): Promise<UsuarioSessoes> {
    return (await this.recuperarUm({ where: { idUsuario, finalizada: false } })) ?? new UsuarioSessoes();
  }

  finalizarSessoes(): Promise<void> {
    // The condition names no user, so the open rows of every user are closed, all with the same
    // end time.
    return this.atualizar({ finalizada: false }, { finalizada: true, dataFim: new Date() });
  }
}

/** One row for each online session; the finished ones are what the offline login goes by. */
export class AplicUsuarioSessoes extends AplicCadBase<UsuarioSessoes, RepUsuarioSessoes> {
  constructor(private readonly repositorio: RepUsuarioSessoes) {
    super(repositorio);
  }

  async atulizaSessoes(usuario: Usuarios, expiresIn?: number): Promise<void> {
    const sessao = await this.repositorio.recuperarSessaoAbertaOuNova(usuario.id);
    // An open row keeps its first start; a new one begins now.
    sessao.dataInicio ??= new Date();
    sessao.idUsuario = usuario.id;
    // expiresIn counts seconds: 3600 gives a validity one hour from now. Without it, or with 0,
    // the validity stays as it was.
    if (expiresIn) sessao.validadeToken = new Date(Date.now() + expiresIn * 1000);
    await this.salvar(sessao);
  }

  finalizarSessoes(): Promise<void> {
    return this.repositorio.finalizarSessoes();
  }
}

export const getRepUsuarioSessoes = unico(() => new RepUsuarioSessoes(UsuarioSessoes));
export const getAplicUsuarioSessoes = unico(() => new AplicUsuarioSessoes(getRepUsuarioSessoes()));
