import { RepCadBase } from '@/base/repositorios';
import { Usuarios } from '@/domain/usuarios';

import { conferirSenha } from './senhas';

export interface UltimoLogin {
  USUARIO: string;
  MANTER_CONECTADO: number;
  SENHA: string;
}

const ULTIMOS_LOGINS = `FROM USUARIOS
  INNER JOIN USUARIO_CONFIGS AS C ON USUARIOS.ID = C.ID
  INNER JOIN USUARIO_SESSOES AS S ON USUARIOS.ID = S.IDUSUARIO
  WHERE S.FINALIZADA = 1
  ORDER BY S.DATA_FIM DESC, S.DATA_INICIO DESC`;

export class RepUsuarios extends RepCadBase<Usuarios> {
  async recuperarUsuarioExistenteOuNovo(usuario: string, senha: string): Promise<Usuarios> {
    return (await this.recuperarExisteLogin(usuario, senha)) ?? new Usuarios();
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

  recuperarUsuarioOffline(): Promise<Usuarios | null> {
    return this.recuperarUm({ order: { id: 'ASC' } });
  }

  logoff(): Promise<void> {
    return this.atualizar({ logado: true }, { logado: false });
  }

  async recuperarUltimosLogins(): Promise<UltimoLogin[]> {
    await this.pronto();
    return this.rep.query(
      `SELECT USUARIOS.USUARIO, C.MANTER_CONECTADO AS MANTER_CONECTADO, USUARIOS.SENHA ${ULTIMOS_LOGINS}`,
    );
  }

  async recuperarUltimaSessao(): Promise<Omit<UltimoLogin, 'SENHA'> | undefined> {
    await this.pronto();
    const [ultima] = await this.rep.query(
      `SELECT USUARIOS.USUARIO, C.MANTER_CONECTADO AS MANTER_CONECTADO ${ULTIMOS_LOGINS} LIMIT 1`,
    );
    return ultima;
  }
}
