import { max, min } from 'date-fns';

import { AplicCadBase } from '@/base/aplicacoes';
import { avisarFalha } from '@/base/avisos';
import { getClienteConexao, impedeAsOutras } from '@/base/clienteConexao';
import { ficouSemServidor, foiRecusado } from '@/base/clienteHttp';
import { mensagemDe } from '@/base/falhas';
import { SemServidor } from '@/base/pedido';
import { unico } from '@/base/unico';
import { ComunicacaoApi } from '@/domain/comunicacaoApi';
import { EnumSituacaoEnvio, type EnumOperacaoEnvio } from '@/enums';
import { getEstado } from '@/estado/estado';
import { setIsSync } from '@/estado/fatias';
import { emFila } from '@/platform/emFila';

import { getCliApiEncaminhamentos } from './clienteEncaminhamentos';
import { getAplicFotoAtendimentoEncaminhamento } from './fotosAtendimento';
import { RepComunicacaoApi, type FiltroComunicacao } from './repComunicacaoApi';

/** One process on a page of the communication log. */
export interface ProcessoEnvioComunicacaoApiDTO {
  processo: number;
  erro: boolean;
  dataUltimaTentativa: Date;
  dataEntrada: Date;
  dataEnvio: Date;
  qtdeOperacoes: number;
  operacao: number;
  /** Why it still waits after an attempt. */
  motivo?: string | null;
}

/** What to send. `automatico` is a run that the crew didn't ask for. */
type Pedido = 'pendentes' | 'automatico' | 'comErro';

interface OpcoesEnvio {
  automatico?: boolean;
  /** Why the import before it failed, if it did. */
  anterior?: unknown;
}

const { Pendente, Erro } = EnumSituacaoEnvio;

const PRIMEIRA_PAUSA_MS = 60_000;
const MAIOR_PAUSA_MS = 30 * 60_000;

/** The rows of each process, in the order of the processes' first rows. */
function agruparPorProcesso(linhas: ComunicacaoApi[]): ComunicacaoApi[][] {
  const grupos = new Map<number | null, ComunicacaoApi[]>();
  for (const linha of linhas) {
    const grupo = grupos.get(linha.processo);
    if (grupo) grupo.push(linha);
    else grupos.set(linha.processo, [linha]);
  }
  return [...grupos.values()];
}

/**
 * The one way to the server for what the crew does: every operation is written here first and sent when there is
 * a connection, those of one process together and in their order. What the server refuses waits for the crew; what
 * nobody has answered for goes again by itself.
 */
export class AplicComunicacaoApi extends AplicCadBase<ComunicacaoApi, RepComunicacaoApi> {
  /** What has been asked for and not started yet. */
  private readonly pedidos = new Map<Pedido, Promise<void>>();
  private readonly naVez = emFila();
  /** For processes that get no answer while the server answers others. */
  private readonly pausas = new Map<number, { desde: number; duracao: number }>();

  async adicionarNovo(
    identificacao: number,
    operacao: EnumOperacaoEnvio,
    processo = 0,
    dados = '',
  ): Promise<void> {
    await this.salvar({ identificacao, operacao, processo, dados, dataEntrada: new Date() });
  }

  /** Several that belong to no process, in their order. */
  async adicionarVarios(
    operacoes: Pick<ComunicacaoApi, 'identificacao' | 'operacao' | 'dados'>[],
  ): Promise<void> {
    const dataEntrada = new Date();
    const linhas = operacoes.map(operacao => ({ ...operacao, processo: 0, dataEntrada }));
    await this.salvarBloco(linhas, linhas.length);
  }

  async iniciarSincronismo({ automatico, anterior }: OpcoesEnvio = {}): Promise<void> {
    try {
      await this.pedirEnvio(automatico ? 'automatico' : 'pendentes', anterior);
    } finally {
      getEstado().dispatch(setIsSync(false));
    }
  }

  sincronismoErro(): Promise<void> {
    return this.pedirEnvio('comErro');
  }

  async reprocessar(linhas: ComunicacaoApi[]): Promise<void> {
    try {
      await this.marcar(linhas, linha => linha.pendente());
      await this.iniciarSincronismo();
    } catch {
      throw new Error('Houve um erro ao sincronizar!');
    }
  }

  /** The screen may show a failure that has been mended since: what was sent is not sent again. */
  async reenfileirarItem({ id }: ComunicacaoApi): Promise<void> {
    await this.rep.atualizar({ id, situacao: Erro }, { situacao: Pendente });
    await this.iniciarSincronismo();
  }

  async recuperarTodosProcessos(pagina: number, filtro: FiltroComunicacao) {
    return this.mapDistinctProcessoEnvioComunicacaoApiDTO(
      await this.rep.recuperarTodosProcessos(pagina, filtro),
    );
  }

  async recuperarPendentes(pagina = 1, filtro: FiltroComunicacao = '') {
    return this.mapDistinctProcessoEnvioComunicacaoApiDTO(await this.rep.recuperarPendentes(pagina, filtro));
  }

  recuperarOperacoesEmErro(pagina: number, filtro: FiltroComunicacao): Promise<ComunicacaoApi[]> {
    return this.rep.recuperarOperacoesEmErro(pagina, filtro);
  }

  recuperarOperacoesSemProcesso(pagina: number, filtro: FiltroComunicacao): Promise<ComunicacaoApi[]> {
    return this.rep.recuperarOperacoesSemProcesso(pagina, filtro);
  }

  recuperarPorProcesso(processo: number): Promise<ComunicacaoApi[]> {
    return this.rep.recuperarPorProcesso(processo);
  }

  mapDistinctProcessoEnvioComunicacaoApiDTO(linhas: ComunicacaoApi[]): ProcessoEnvioComunicacaoApiDTO[] {
    return agruparPorProcesso(linhas).map(grupo => ({
      processo: grupo[0].processo ?? 0,
      operacao: grupo[0].operacao,
      erro: grupo[0].situacao === Erro,
      dataUltimaTentativa: max(grupo.map(linha => linha.dataUltimaTentativa)),
      dataEntrada: min(grupo.map(linha => linha.dataEntrada)),
      dataEnvio: max(grupo.map(linha => linha.dataEnvio)),
      qtdeOperacoes: grupo.length,
      motivo: grupo.find(linha => linha.tentada)?.erro,
    }));
  }

  /** One send at a time. Who asks during one gets another after it, shared with all who ask for the same. */
  private pedirEnvio(pedido: Pedido, anterior?: unknown): Promise<void> {
    const marcado = this.pedidos.get(pedido);
    if (marcado) return marcado;
    const envio = this.naVez(async () => {
      this.pedidos.delete(pedido);
      await this.enviar(pedido, anterior);
    });
    this.pedidos.set(pedido, envio);
    envio.catch(falha => {
      if (pedido !== 'automatico' || foiRecusado(falha)) avisarFalha(falha);
    });
    return envio;
  }

  private async enviar(pedido: Pedido, falhaAnterior?: unknown): Promise<void> {
    const processos = await this.rep.recuperarProcessos(pedido !== 'comErro');
    if (!processos.length || !(await getClienteConexao().responde())) return;
    let primeira: unknown;
    let anterior = falhaAnterior;
    let respondia = !anterior || !ficouSemServidor(anterior);
    for (const processo of processos) {
      if (pedido === 'automatico' && this.emPausa(processo)) continue;
      const linhas = await this.recuperarProcessar(processo, pedido);
      if (!linhas.length) continue;
      if (!(await getClienteConexao().responde())) throw new SemServidor('Problema de conexão');
      try {
        await this.sincronizarOperacao(processo, linhas);
        anterior = undefined;
        respondia = true;
      } catch (falha) {
        // What the crew asks to be sent again isn't held up by a process that stays refused.
        const acabou = foiRecusado(falha) ? pedido !== 'comErro' : await impedeAsOutras(falha, anterior);
        if (acabou) throw falha;
        // During an outage no pause grows: all reports leave as soon as the server is back.
        if (pedido === 'automatico' && respondia) this.alongarPausa(processo);
        primeira ??= falha;
        anterior = falha;
      }
    }
    if (primeira) throw primeira;
  }

  /** A clock that was set back ends it. */
  private emPausa(processo: number): boolean {
    const pausa = this.pausas.get(processo);
    const idade = Date.now() - (pausa?.desde ?? 0);
    return pausa !== undefined && idade >= 0 && idade < pausa.duracao;
  }

  private alongarPausa(processo: number): void {
    const anterior = this.pausas.get(processo)?.duracao;
    const duracao = anterior ? Math.min(2 * anterior, MAIOR_PAUSA_MS) : PRIMEIRA_PAUSA_MS;
    this.pausas.set(processo, { desde: Date.now(), duracao });
  }

  /**
   * The rows of a process to send now, in their order. They are read only when its turn comes and no unit of writes
   * is running: what the crew takes back, or what is undone, must not be sent.
   */
  private recuperarProcessar(processo: number, pedido: Pedido): Promise<ComunicacaoApi[]> {
    return this.unidade(async eu => {
      const linhas = await eu.rep.recuperarNaoEnviadas(processo);
      const ultimoErro = linhas.findLastIndex(({ situacao }) => situacao === Erro);
      // A row that the crew has put back among the pending ones still goes before the later ones.
      if (pedido === 'comErro') return linhas.slice(0, ultimoErro + 1);
      return processo && ultimoErro >= 0 ? [] : linhas.filter(({ situacao }) => situacao === Pendente);
    });
  }

  /** Sends the rows of one process, its photos first. Those that were tried in vain get one attempt a run. */
  private async sincronizarOperacao(processo: number, linhas: ComunicacaoApi[]): Promise<void> {
    const umaVez = linhas.some(({ tentada }) => tentada);
    const dados = linhas.map(({ id, operacao, dados: texto }) => ({ id, operacao, dados: texto }));
    const aoChegar = () => {
      // What has held this one up may have held up the others, too.
      if (umaVez || this.pausas.has(processo)) this.pausas.clear();
    };
    try {
      await getAplicFotoAtendimentoEncaminhamento().uploadDoProcesso(processo, umaVez, aoChegar);
      await getCliApiEncaminhamentos().enfileirarSincronismo({ processo, dados }, umaVez);
      aoChegar();
      await this.marcar(linhas, linha => linha.enviadoComSucesso());
    } catch (falha) {
      const motivo = mensagemDe(falha);
      await this.marcar(linhas, linha =>
        foiRecusado(falha) ? linha.enviadoComErro(motivo) : linha.adiado(motivo),
      );
      throw falha;
    }
  }

  private async marcar(linhas: ComunicacaoApi[], mudar: (linha: ComunicacaoApi) => void): Promise<void> {
    const mudanca = new ComunicacaoApi();
    mudar(mudanca);
    await this.rep.atualizarLinhas(linhas, mudanca);
  }
}

export const getAplicComunicacaoApi = unico(
  () => new AplicComunicacaoApi(new RepComunicacaoApi(ComunicacaoApi)),
);
