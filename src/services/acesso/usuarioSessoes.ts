/*
 * Records on the device when an online session began, how long its token is valid and when it
 * ended. Storing a session reuses the user's unfinished row if there is one, so a renewed token
 * extends that row instead of adding another. Finishing closes the open rows of all users at once.
 */
import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { UsuarioSessoes, type Usuarios } from '@/domain/usuarios';

class RepUsuarioSessoes extends RepCadBase<UsuarioSessoes> {
  async recuperarSessaoAbertaOuNova(idUsuario: number): Promise<UsuarioSessoes> {
    return (await this.recuperarUm({ where: { idUsuario, finalizada: false } })) ?? new UsuarioSessoes();
  }

  finalizarSessoes(): Promise<void> {
    return this.atualizar({ finalizada: false }, { finalizada: true, dataFim: new Date() });
  }
}

/** One row for each online session; the finished ones are what the offline login goes by. */
export class AplicUsuarioSessoes extends AplicCadBase<UsuarioSessoes, RepUsuarioSessoes> {
  async atulizaSessoes(usuario: Usuarios, expiresIn?: number): Promise<void> {
    const sessao = await this.rep.recuperarSessaoAbertaOuNova(usuario.id);
    sessao.dataInicio ??= new Date();
    sessao.idUsuario = usuario.id;
    // The lifetime comes in seconds: 3600 sets the end one hour from now. If it is missing or 0,
    // the time already stored stays.
    if (expiresIn) sessao.validadeToken = new Date(Date.now() + expiresIn * 1000);
    await this.salvar(sessao);
  }

  finalizarSessoes(): Promise<void> {
    return this.rep.finalizarSessoes();
  }
}

export const getAplicUsuarioSessoes = unico(
  () => new AplicUsuarioSessoes(new RepUsuarioSessoes(UsuarioSessoes)),
);
