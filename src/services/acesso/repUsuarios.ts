/*
 * Finds users in the device's own table, by name and password or by the mark of who is signed in.
 * The lookups by name share one query that puts the latest sign-in first, so the first hit is the
 * most recent one.
 */
import { RepCadBase } from '@/base/repositorios';
import { Usuarios } from '@/domain/usuarios';

import { conferirSenha } from './senhas';

export class RepUsuarios extends RepCadBase<Usuarios> {
  async recuperarUsuarioExistenteOuNovo(usuario: string): Promise<Usuarios> {
    const [ultimo] = await this.recuperarPorNome(usuario);
    // No password is checked here, and a new user isn't stored yet.
    return ultimo ?? new Usuarios();
  }

  async recuperarExisteLogin(usuario: string, senha: string): Promise<Usuarios | null> {
    for (const candidato of await this.recuperarPorNome(usuario)) {
      // Each hash has its own salt, so SQL can't compare it: every candidate tried costs a full
      // derivation.
      if (await conferirSenha(senha, candidato.senha)) return candidato;
    }
    return null;
  }

  recuperarUsuarioLogado(): Promise<Usuarios | null> {
    return this.recuperarUm({ where: { logado: true }, order: { id: 'ASC' } });
  }

  logoff(): Promise<void> {
    return this.atualizar({ logado: true }, { logado: false });
  }

  /** The office may have given a user another code, and so may another server: the latest to sign in comes first. */
  private async recuperarPorNome(usuario: string): Promise<Usuarios[]> {
    await this.pronto();
    return this.rep
      .createQueryBuilder('usuario')
      .where({ usuario })
      .orderBy('(SELECT MAX(DATA_INICIO) FROM USUARIO_SESSOES WHERE IDUSUARIO = usuario.id)', 'DESC')
      .getMany();
  }
}
