import { max, min } from 'date-fns';

import { AplicCadBase } from '@/base/aplicacoes';
import { avisarFalha } from '@/base/avisos';
import { getClienteConexao } from '@/base/clienteConexao';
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
}

/** What can be asked to be sent. */
type Pedido = 'pendentes' | 'comErro';

const { Pendente, Erro } = EnumSituacaoEnvio;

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
 * a connection, those of one process together and in their order. A process with a failure waits for the crew.
 */
export class AplicComunicacaoApi extends AplicCadBase<ComunicacaoApi, RepComunicacaoApi> {
  /** What has been asked for and not started yet. */
  private readonly pedidos = new Map<Pedido, Promise<void>>();
  private readonly naVez = emFila();

  async adicionarNovo(
    identificacao: number,
    operacao: EnumOperacaoEnvio,
    processo = 0,
    dados = '',
  ): Promise<void> {
    await this.salvar({ identificacao, operacao, processo, dados, dataEntrada: new Date() });
  }

  async iniciarSincronismo(): Promise<void> {
    try {
      await this.pedirEnvio('pendentes');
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
    }));
  }

  /** One send at a time. Who asks during one gets another after it, shared with all who ask for the same. */
  private pedirEnvio(pedido: Pedido): Promise<void> {
    const marcado = this.pedidos.get(pedido);
    if (marcado) return marcado;
    const envio = this.naVez(async () => {
      this.pedidos.delete(pedido);
      await this.enviar(pedido);
    });
    this.pedidos.set(pedido, envio);
    envio.catch(avisarFalha);
    return envio;
  }

  private async enviar(pedido: Pedido): Promise<void> {
    const processos = await this.rep.recuperarProcessos(pedido === 'pendentes');
    if (!processos.length || !(await getClienteConexao().conectado())) return;
    let recusa: unknown;
    for (const processo of processos) {
      const linhas = await this.recuperarProcessar(processo, pedido);
      if (!linhas.length) continue;
      try {
        await this.sincronizarOperacao(processo, linhas);
      } catch (falha) {
        // What the crew asks to be sent again isn't held up by a process that stays refused.
        if (pedido === 'pendentes' || !(await getClienteConexao().conectado())) throw falha;
        recusa ??= falha;
      }
    }
    if (recusa) throw recusa;
  }

  /**
   * The rows of a process that go now, in their order. They are read when its turn comes, and after the unit of
   * writes that is under way: what the crew takes back, or what is undone, never leaves the device.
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

  /** Sends the rows of one process, its photos first. */
  private async sincronizarOperacao(processo: number, linhas: ComunicacaoApi[]): Promise<void> {
    if (!(await getClienteConexao().conectado())) throw new Error('Problema de conexão');
    try {
      await getAplicFotoAtendimentoEncaminhamento().uploadDoProcesso(processo);
      await getCliApiEncaminhamentos().enfileirarSincronismo({
        processo,
        dados: linhas.map(({ id, operacao, dados }) => ({ id, operacao, dados })),
      });
      await this.marcar(linhas, linha => linha.enviadoComSucesso());
    } catch (falha) {
      await this.marcar(linhas, linha => linha.enviadoComErro((falha as Error).message));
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
