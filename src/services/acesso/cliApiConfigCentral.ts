import { ClienteApiBase } from '@/base/clienteApi';
import { isEmptyOrSpaces } from '@/base/textos';

const SEM_STRING_CONEXAO =
  'Não foi possivel obter a string de conexão! \nVerifique as configurações do servidor.';
/** Somebody waits for this answer. */
const PRAZO_MS = 15_000;

export class CliApiConfigCentralSolicitacoes extends ClienteApiBase {
  /** Nobody may have signed in to this server yet: nothing of the session goes there. */
  async RecuperarStringConexao(baseURL: string, signal?: AbortSignal): Promise<string> {
    const conteudo = await this.request<{ connectionString?: string } | undefined>({
      metodo: 'GET',
      baseURL,
      url: '/v1/QovSistemas/RecuperarConfiguracoesSistema',
      semSessao: true,
      umaVez: true,
      timeout: PRAZO_MS,
      signal,
    });
    const texto = conteudo?.connectionString;
    if (!texto || isEmptyOrSpaces(texto)) throw new Error(SEM_STRING_CONEXAO);
    return texto;
  }
}
