import { ClienteApiZelto } from '@/base/clienteApi';
import { unico } from '@/base/unico';

/** The layout of the local database, as the server knows it. */
const VERSAO_DB = '1';

interface ValidarVersaoNecessariaDTO {
  VersaoRelease?: string;
  VersaoAplicacao: string;
  VersaoDb: string;
}

/** The first two numbers of a version name the application, the third its release. */
export function paraValidarVersao(versao: string): ValidarVersaoNecessariaDTO {
  const partes = versao.split('.');
  return { VersaoRelease: partes[2], VersaoAplicacao: partes.slice(0, 2).join('.'), VersaoDb: VERSAO_DB };
}

export class CliApiControleVersao extends ClienteApiZelto {
  validaVersao(versao: ValidarVersaoNecessariaDTO): Promise<{ atualizar?: boolean } | undefined> {
    return this.post('v1/ControleVersao/ValidarVersaoNecessaria', versao);
  }
}

/** New versions of the application, which the server hands out. */
export class AplicControleVersao {
  private readonly clienteApi = new CliApiControleVersao();

  validarVersao(versao: ValidarVersaoNecessariaDTO): Promise<{ atualizar?: boolean } | undefined> {
    return this.clienteApi.validaVersao(versao);
  }
}

export const getAplicControleVersao = unico(() => new AplicControleVersao());
