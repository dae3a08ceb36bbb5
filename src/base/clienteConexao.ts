import { isAxiosError } from 'axios';

import { passou } from '@/platform/passou';
import { emRede } from '@/platform/rede';

import { ClienteApiZelto, type OpcoesPedido } from './clienteApi';
import { algoResponde } from './clienteHttp';
import { esperar } from './espera';
import type { FalhaDePedido } from './falhaDePedido';
import { sinalDoServidor } from './servidor';
import { SistemaHelper } from './sessao';
import { unico } from './unico';

export const SEM_CONEXAO =
  'Não foi possível conectar-se ao servidor. Por favor, verifique sua conexão com a internet.';
const PRAZO_MS = 15_000;
/** When a question is put: a phone gives up a connection that it can't make after five seconds. */
const VEZES_MS = [0, 5500, 11_000];
/** How long the crew can be kept waiting. */
const PACIENCIA_MS = 4500;
const VALIDADE_MS = 10_000;

interface Pergunta {
  endereco: string;
  servidor: AbortSignal;
  desde: number;
  resposta: Promise<boolean>;
  /** Says no once the crew has waited long enough, or the first attempt has failed. */
  paciencia: Promise<boolean>;
}

/** One attempt to get an answer; without one it says nothing. */
type Tentativa = (opcoes: Pick<OpcoesPedido, 'timeout' | 'signal'>) => Promise<boolean | void>;

/**
 * Puts a question again while it stays without an answer: over a weak line it gets lost as often as all else. The first
 * answer counts, and ends the other attempts.
 */
async function insistir(tentar: Tentativa): Promise<boolean> {
  const servidor = sinalDoServidor();
  if (servidor.aborted) return false;
  const fim = new AbortController();
  const encerrar = () => fim.abort();
  servidor.addEventListener('abort', encerrar);
  const tentativas = VEZES_MS.map(async espera => {
    if (espera) await esperar(espera, fim.signal);
    if (!fim.signal.aborted) return tentar({ timeout: PRAZO_MS - espera, signal: fim.signal });
  });
  const resposta = await new Promise<boolean>(resolver => {
    for (const tentativa of tentativas) void tentativa.then(sim => sim !== undefined && resolver(sim));
    void Promise.all(tentativas).then(() => resolver(false));
  });
  servidor.removeEventListener('abort', encerrar);
  encerrar();
  return resposta;
}

function perguntar(endereco: string): Pergunta {
  let desistir = () => {};
  const paciencia = new Promise<boolean>(resolver => {
    desistir = () => resolver(false);
  });
  const relogio = setTimeout(desistir, PACIENCIA_MS);
  const resposta = insistir(async opcoes => (await algoResponde(endereco, opcoes)) || desistir());
  const pergunta = { endereco, servidor: sinalDoServidor(), desde: Date.now(), resposta, paciencia };
  void resposta.then(sim => {
    clearTimeout(relogio);
    // A late yes holds as long as an early one.
    if (sim) pergunta.desde = Date.now();
  });
  return pergunta;
}

/** A change to another server cuts the question off. */
function vale(pergunta: Pergunta, endereco: string): boolean {
  if (pergunta.endereco !== endereco || pergunta.servidor.aborted) return false;
  return !passou(VALIDADE_MS, pergunta.desde);
}

/** Whether the server can be reached: whoever must not try it while offline asks here first. */
export class ClienteConexao extends ClienteApiZelto {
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
   * and needs none.
   */
  responde(): Promise<boolean> {
    return this.consultar(({ resposta }) => resposta);
  }

  /** Fails without a connection, and says so. */
  async exigir(): Promise<void> {
    if (!(await this.responde())) throw new Error(SEM_CONEXAO);
  }

  /** For steps that end without a word where the connection goes meanwhile: nobody may take that for success. */
  async exigirDurante(passos: () => Promise<void>): Promise<void> {
    await this.exigir();
    await passos();
    await this.exigir();
  }

  /** Whether the server does what this session asks of it. That takes its application, its database and the session. */
  async atende(): Promise<boolean> {
    if (!(await this.temRede())) return false;
    return insistir(opcoes =>
      this.get('/v1/DadosEmpresa', { ...opcoes, umaVez: true }).then(
        () => true,
        ({ status, disableRetry }: FalhaDePedido) => (status || disableRetry ? false : undefined),
      ),
    );
  }

  private async consultar(aguardar: (pergunta: Pergunta) => Promise<boolean>): Promise<boolean> {
    if (!(await this.temRede())) return false;
    const endereco = await SistemaHelper.getApiZelto();
    if (!endereco) return true;
    if (!this.ultima || !vale(this.ultima, endereco)) this.ultima = perguntar(endereco);
    return aguardar(this.ultima);
  }
}

export const getClienteConexao = unico(() => new ClienteConexao());

/** A failure is handed on from one to the other, and each wants to know: the server is asked once. */
const julgadas = new WeakMap<object, Promise<boolean>>();

/**
 * Whether the requests that would follow fail, too. The server may be gone, or have trouble with this one request only:
 * it is asked for something small that always works.
 */
export function impedeAsOutras(falha: unknown): Promise<boolean> {
  const { falta, disableRetry } = falha as FalhaDePedido;
  if (!falta) return Promise.resolve(false);
  const semSessao = disableRetry || (isAxiosError(falha) && !falha.config?.headers.Authorization);
  if (semSessao) return Promise.resolve(true);
  const perguntar = async () => !(await getClienteConexao().atende());
  const julgada = julgadas.get(falha as object) ?? perguntar();
  julgadas.set(falha as object, julgada);
  return julgada;
}
