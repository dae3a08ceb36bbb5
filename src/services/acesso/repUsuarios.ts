import { RepCadBase } from '@/base/repositorios';
import { Usuarios } from '@/domain/usuarios';

import { conferirSenha } from './senhas';

export class RepUsuarios extends RepCadBase<Usuarios> {
  async recuperarUsuarioExistenteOuNovo(usuario: string): Promise<Usuarios> {
    return (await this.recuperarUm({ where: { usuario }, order: { id: 'ASC' } })) ?? new Usuarios();
  }

  async recuperarExisteLogin(usuario: string, senha: string): Promise<Usuarios | null> {
    for (const candidato of await this.recuperar({ where: { usuario }, order: { id: 'ASC' } })) {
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
}
