import { ehPassageira, semDecisao, type FalhaDePedido } from '@/base/falhaDePedido';
import { sinalDoServidor } from '@/base/servidor';
import { AuthHelper, SistemaHelper } from '@/base/sessao';
import { getEstado } from '@/estado/estado';

import { CliApiConfigCentralSolicitacoes } from './cliApiConfigCentral';
import type { RespostaToken } from './cliApiUsuarios';

type PedirToken = (stringConexao: string) => Promise<RespostaToken>;

interface Opcoes {
  /** What is sent with another string, where that differs. */
  comOutra?: PedirToken;
  /** Nobody has asked for the token, and nobody must lose the session to a question that got lost. */
  silencioso?: boolean;
}

/** What a firewall answers that doesn't let the question through. It would do so again. */
const BARRADA = [401, 403, 404, 405];

const ficaEmAberto = (falha: FalhaDePedido): boolean =>
  ehPassageira(falha) && !BARRADA.includes(falha.status ?? 0);

/**
 * The office may have changed its connection string: who is refused asks for it and, if it is another one, tries once
 * more. Then only the second answer counts.
 */
export async function comStringConexao(
  pedir: PedirToken,
  { comOutra = pedir, silencioso }: Opcoes = {},
): Promise<RespostaToken> {
  const servidor = sinalDoServidor();
  const emUso = await SistemaHelper.getStringConexao();
  try {
    return await pedir(emUso);
  } catch (recusa) {
    if (semDecisao(recusa)) throw recusa;
    const outra = await perguntar(servidor).catch((falha: FalhaDePedido) => {
      throw silencioso && ficaEmAberto(falha) ? falha : recusa;
    });
    if (outra === emUso) throw recusa;
    const resposta = comOutra(outra);
    const semResposta = await resposta.then(({ accessToken }) => !accessToken, semDecisao);
    // While the old one still holds, each wrong password would count twice.
    if (!semResposta && !servidor.aborted) await guardarStringConexao(outra);
    return resposta;
  }
}

const perguntar = async (servidor: AbortSignal): Promise<string> =>
  new CliApiConfigCentralSolicitacoes().RecuperarStringConexao(
    (await SistemaHelper.getApiZelto()) ?? '',
    servidor,
  );

/**
 * A token may go with its string. Without one the next request signs the crew in with its password. Once nobody is
 * signed in, it is all that the last reports can leave with.
 */
export async function guardarStringConexao(texto: string): Promise<void> {
  if (getEstado().getState().sistema.isAutenticado) await AuthHelper.setAuthToken('');
  await SistemaHelper.setStringConexao(texto);
}
