import { max, min } from 'date-fns';

import { AplicCadBase } from '@/base/aplicacoes';
import { avisar, avisarFalha, lembrar } from '@/base/avisos';
import { getClienteConexao, impedeAsOutras } from '@/base/clienteConexao';
import { faltaEm, foiRecusado, type FalhaDePedido } from '@/base/falhaDePedido';
import { Pausas } from '@/base/pausas';
import { unico } from '@/base/unico';
import { ComunicacaoApi } from '@/domain/comunicacaoApi';
import { EnumSituacaoEnvio, type EnumOperacaoEnvio } from '@/enums';
import { emFila } from '@/platform/emFila';
import { passou } from '@/platform/passou';
import { registrarErro } from '@/platform/relatorioErros';

import { avisarDemora, avisarFalhaDoAparelho, recuperarRecusas } from './avisosEnvio';
import { Desfechos } from './desfechos';
import { adiar, adiarSoFotos, esquecerAdiados, ordenar } from './ordemDeEnvio';
import { Remessas } from './remessas';
import { RepComunicacaoApi, type FiltroComunicacao } from './repComunicacaoApi';
import { agrupar, separar } from './separar';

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

const { Pendente, Erro } = EnumSituacaoEnvio;

const MAIOR_PAUSA_MS = 30 * 60_000;
/** Over a slow line a photo takes its time. Nobody else need wait for more than one process. */
const DEMORA_MS = 60_000;

/**
 * The one way to the server for what the crew does: every operation is written here first and sent when there is
 * a connection, those of one process together and in their order. What the server refuses waits for the crew; what
 * nobody has answered for goes again by itself.
 */
export class AplicComunicacaoApi extends AplicCadBase<ComunicacaoApi, RepComunicacaoApi> {
  /** What has been asked for and not started yet. */
  private readonly pedidos = new Map<Pedido, Promise<boolean>>();
  private readonly naVez = emFila();
  private readonly desfechos = new Desfechos();
  /** For processes that don't get through while the server works. */
  private readonly pausas = new Pausas(MAIOR_PAUSA_MS);
  private readonly remessas = new Remessas(this.rep, this.desfechos, this.pausas);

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
    return agrupar(linhas, ({ processo }) => processo).map(grupo => ({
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

  /** What the office has refused may have come while nobody looked. */
  async lembrarRecusas(): Promise<void> {
    const recusas = await recuperarRecusas(this.rep);
    if (recusas) lembrar(recusas);
  }

  async iniciarSincronismo({ automatico }: { automatico?: boolean } = {}): Promise<void> {
    const pedido = automatico ? 'automatico' : 'pendentes';
    let resta = true;
    while (resta) resta = await this.pedirEnvio(pedido);
  }

  async sincronismoErro(): Promise<void> {
    await this.pedirEnvio('comErro');
  }

  async reprocessar(linhas: ComunicacaoApi[]): Promise<void> {
    try {
      await this.desfechos.gravar();
      await this.rep.atualizarLinhas(linhas, { situacao: Pendente });
      await this.iniciarSincronismo();
    } catch {
      throw new Error('Houve um erro ao sincronizar!');
    }
  }

  /** The screen may show a failure that has been mended since: what was sent is not sent again. */
  async reenfileirarItem({ id }: ComunicacaoApi): Promise<void> {
    await this.desfechos.gravar();
    await this.rep.atualizar({ id, situacao: Erro }, { situacao: Pendente });
    await this.iniciarSincronismo();
  }

  /**
   * Runs the steps while nothing is on its way: the answer to a report that is cut off would be lost, and it sent again.
   * So would one that hasn't been stored.
   */
  semEnvios(passos: () => Promise<void>): Promise<void> {
    return this.naVez(async () => {
      await this.desfechos.gravar().catch(registrarErro);
      await passos();
    });
  }

  /** One send at a time. Who asks during one gets another after it, shared with all who ask for the same. */
  private pedirEnvio(pedido: Pedido): Promise<boolean> {
    const marcado = this.pedidos.get(pedido);
    if (marcado) return marcado;
    const envio = this.naVez(async () => {
      this.pedidos.delete(pedido);
      // The crew's own press, which waits behind it, sends the same.
      if (pedido === 'automatico' && this.pedidos.has('pendentes')) return false;
      return this.enviar(pedido).catch(falha => this.encerrar(pedido, falha));
    });
    this.pedidos.set(pedido, envio);
    return envio;
  }

  /** The crew hears of what has ended a run. What was refused waits for it: a run that it hasn't asked for goes on. */
  private async encerrar(pedido: Pedido, falha: unknown): Promise<boolean> {
    const automatico = pedido === 'automatico';
    if (foiRecusado(falha)) {
      await this.avisarRecusas(falha);
      if (automatico) return true;
    } else if (!automatico) avisarFalha(falha);
    else if (!faltaEm(falha)) avisarFalhaDoAparelho(falha);
    throw falha;
  }

  /** A refusal that can't be noted down stands in no list: it is told by itself, and with the others once it is. */
  private async avisarRecusas(falha: unknown): Promise<void> {
    const anotada = await this.desfechos.anotar(async () => {
      const recusas = await recuperarRecusas(this.rep).catch(registrarErro);
      if (recusas) avisar(recusas);
    });
    if (anotada) registrarErro(falha);
    else avisarFalha(falha);
  }

  /** Answers whether something is left for another turn, behind whoever has waited meanwhile. */
  private async enviar(pedido: Pedido): Promise<boolean> {
    const processos = await this.recuperarProcessos(pedido);
    const falhas: FalhaDePedido[] = [];
    for (const [posicao, processo] of processos.entries()) {
      const linhas = await this.recuperarProcessar(processo, pedido);
      if (!linhas.length || (pedido === 'automatico' && this.emPausa(processo, linhas))) continue;
      const restantes = [...processos.slice(posicao + 1), processo];
      // Should the app end meanwhile, this holds.
      await adiarSoFotos(restantes);
      const inicio = Date.now();
      const envio = this.remessas.sincronizarOperacao(processo, linhas, falhas.length > 0);
      const falha = await envio.catch((motivo: FalhaDePedido) => motivo);
      const demorou = !falha && pedido !== 'comErro' && passou(DEMORA_MS, inicio);
      const semLinha = Boolean(falha) && (await impedeAsOutras(falha));
      if (demorou || semLinha) await adiarSoFotos(restantes);
      else if (falha?.prazoVencido) await adiar(restantes);
      else await esquecerAdiados();
      if (demorou) return true;
      if (!falha) continue;
      // What the crew asks to be sent again isn't held up by a process that stays refused.
      if (semLinha || (!faltaEm(falha) && pedido !== 'comErro')) throw falha;
      if (pedido === 'automatico') this.pausar(processo, falha);
      // The others have waited as long as this one.
      if (falha.prazoVencido && pedido === 'automatico') return true;
      if (falha.prazoVencido) throw falha;
      falhas.push(falha);
    }
    if (falhas.length) throw falhas.find(foiRecusado) ?? falhas[0];
    return false;
  }

  /** Those that have something to send, in the order of this run. */
  private async recuperarProcessos(pedido: Pedido): Promise<number[]> {
    await this.desfechos.gravar();
    const processos = await this.rep.recuperarProcessos(pedido !== 'comErro');
    return processos.length && (await getClienteConexao().responde()) ? ordenar(processos) : [];
  }

  /**
   * The rows of a process to send now, in their order: none overtakes one that waits for the crew. They are read only
   * when its turn comes and no unit of writes is running: what the crew takes back, or what is undone, must not be sent.
   */
  private recuperarProcessar(processo: number, pedido: Pedido): Promise<ComunicacaoApi[]> {
    return this.unidade(async eu => {
      const linhas = separar(await eu.rep.recuperarNaoEnviadas(processo)).flatMap(parte => {
        const ultimoErro = parte.findLastIndex(({ situacao }) => situacao === Erro);
        // A row that the crew has put back among the pending ones still goes before the later ones.
        if (pedido === 'comErro') return parte.slice(0, ultimoErro + 1);
        return ultimoErro < 0 ? parte : [];
      });
      return linhas.sort((uma, outra) => uma.id - outra.id);
    });
  }

  /** A report that hasn't been tried ends the pause. */
  private emPausa(processo: number, linhas: ComunicacaoApi[]): boolean {
    return this.pausas.vale(processo) && linhas.every(({ tentada }) => tentada);
  }

  /** The crew hears of what has met errors for half an hour. Weak areas are full of silence. */
  private pausar(processo: number, falha: FalhaDePedido): void {
    if (this.pausas.alongar(processo) && falha.status) avisarDemora(processo, falha);
  }
}

export const getAplicComunicacaoApi = unico(
  () => new AplicComunicacaoApi(new RepComunicacaoApi(ComunicacaoApi)),
);
