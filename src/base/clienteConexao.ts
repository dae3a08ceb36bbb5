import { emRede } from '@/platform/rede';

import { algoResponde, origemDaFalha } from './clienteHttp';
import { sinalDoServidor } from './servidor';
import { SistemaHelper } from './sessao';
import { unico } from './unico';

export const SEM_CONEXAO =
  'Não foi possível conectar-se ao servidor. Por favor, verifique sua conexão com a internet.';
const PRAZO_MS = 15_000;
/** How long the crew can be kept waiting. */
const PACIENCIA_MS = 4500;
const VALIDADE_MS = 10_000;

interface Pergunta {
  endereco: string;
  servidor: AbortSignal;
  desde: number;
  resposta: Promise<boolean>;
  /** Says no once the crew has waited long enough. */
  paciencia: Promise<boolean>;
}

const terPaciencia = (resposta: Promise<boolean>) =>
  new Promise<boolean>(resolver => {
    const relogio = setTimeout(resolver, PACIENCIA_MS, false);
    void resposta.then(() => clearTimeout(relogio));
  });

function perguntar(endereco: string): Pergunta {
  const servidor = sinalDoServidor();
  const resposta = algoResponde(endereco, PRAZO_MS, servidor);
  const paciencia = terPaciencia(resposta);
  const pergunta = { endereco, servidor, desde: Date.now(), resposta, paciencia };
  // A late yes holds as long as an early one.
  void resposta.then(sim => {
    if (sim) pergunta.desde = Date.now();
  });
  return pergunta;
}

/** A change to another server cuts the question off. */
function vale(pergunta: Pergunta, endereco: string): boolean {
  const idade = Date.now() - pergunta.desde;
  if (pergunta.endereco !== endereco || pergunta.servidor.aborted) return false;
  return idade >= 0 && idade <= VALIDADE_MS;
}

/** Whether the server can be reached: whoever must not try it while offline asks here first. */
export class ClienteConexao {
  private ultima?: Pergunta;

  temRede(): Promise<boolean> {
    return emRede().catch(() => true);
  }

  /** For the sign-in and the screens: over a slow line they go on as without one. */
  conectado(): Promise<boolean> {
    return this.consultar(({ resposta, paciencia }) => Promise.race([resposta, paciencia]));
  }

  /**
   * For what may take its time. The server's own answer decides, whatever it says: a private network has no internet,
   * and needs none. Whoever has just got no answer asks it `deNovo`.
   */
  responde(deNovo = false): Promise<boolean> {
    return this.consultar(({ resposta }) => resposta, deNovo);
  }

  /** Fails without a connection, and says so. */
  async exigir(): Promise<void> {
    if (!(await this.responde())) throw new Error(SEM_CONEXAO);
  }

  private async consultar(
    aguardar: (pergunta: Pergunta) => Promise<boolean>,
    deNovo = false,
  ): Promise<boolean> {
    if (!(await this.temRede())) return false;
    const endereco = await SistemaHelper.getApiZelto();
    if (!endereco) return true;
    if (deNovo || !this.ultima || !vale(this.ultima, endereco)) this.ultima = perguntar(endereco);
    return aguardar(this.ultima);
  }
}

export const getClienteConexao = unico(() => new ClienteConexao());

/**
 * Whether the next requests would fail, too. A reply that is cut off may concern one request only, so the server is
 * asked. A proxy whose server is down is recognized by the second failure in a row.
 */
export async function impedeAsOutras(falha: unknown, anterior?: unknown): Promise<boolean> {
  const origem = origemDaFalha(falha);
  if (origem === 'semResposta') return !(await getClienteConexao().responde(true));
  return (
    origem === 'sessao' || (origem === 'foraDoAr' && Boolean(anterior) && origemDaFalha(anterior) === origem)
  );
}
