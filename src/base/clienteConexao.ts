import { emRede } from '@/platform/rede';

import { algoResponde, origemDaFalha } from './clienteHttp';
import { SistemaHelper } from './sessao';
import { unico } from './unico';

export const SEM_CONEXAO =
  'Não foi possível conectar-se ao servidor. Por favor, verifique sua conexão com a internet.';
const PRAZO_MS = 4500;
const VALIDADE_MS = 10_000;

/** Whether the server can be reached: whoever must not try it while offline asks here first. */
export class ClienteConexao {
  private ultima?: { endereco: string; desde: number; resposta: Promise<boolean> };

  temRede(): Promise<boolean> {
    return emRede().catch(() => true);
  }

  /**
   * The server's own answer decides, whatever it says: a private network has no internet, and needs none. Whoever
   * has just got no answer asks it `deNovo`.
   */
  async conectado(deNovo = false): Promise<boolean> {
    if (!(await this.temRede())) return false;
    const endereco = await SistemaHelper.getApiZelto();
    if (!endereco) return true;
    const idade = Date.now() - (this.ultima?.desde ?? 0);
    if (deNovo || this.ultima?.endereco !== endereco || idade < 0 || idade > VALIDADE_MS) {
      this.ultima = { endereco, desde: Date.now(), resposta: algoResponde(endereco, PRAZO_MS) };
    }
    return this.ultima.resposta;
  }

  /** Fails without a connection, and says so. */
  async exigir(): Promise<void> {
    if (!(await this.conectado())) throw new Error(SEM_CONEXAO);
  }
}

export const getClienteConexao = unico(() => new ClienteConexao());

/**
 * Whether the next requests would fail, too. A reply that is cut off may concern one request only, so the server is
 * asked. A proxy whose server is down is recognized by the second failure in a row.
 */
export async function impedeAsOutras(falha: unknown, anterior: unknown): Promise<boolean> {
  const origem = origemDaFalha(falha);
  if (origem === 'semResposta') return !(await getClienteConexao().conectado(true));
  return (
    origem === 'sessao' || (origem === 'foraDoAr' && Boolean(anterior) && origemDaFalha(anterior) === origem)
  );
}
