import { max, min } from 'date-fns';

import { AplicCadBase } from '@/base/aplicacoes';
import { avisarFalha } from '@/base/avisos';
import { getClienteConexao } from '@/base/clienteConexao';
import { unico } from '@/base/unico';
import { ComunicacaoApi } from '@/domain/comunicacaoApi';
import { EnumSituacaoEnvio, type EnumOperacaoEnvio } from '@/enums';
import { getEstado } from '@/estado/estado';
import { setIsSync } from '@/estado/fatias';

import { getCliApiEncaminhamentos, type EnfileirarSincronismoDTO } from './clienteEncaminhamentos';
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

const porEntrada = (a: ComunicacaoApi, b: ComunicacaoApi) =>
  a.dataEntrada.getTime() - b.dataEntrada.getTime() || a.id - b.id;

const mapperParaEnfileirarSincronismo = (linhas: ComunicacaoApi[]): EnfileirarSincronismoDTO => ({
  processo: linhas[0].processo ?? 0,
  dados: linhas.map(({ id, operacao, dados }) => ({ id, operacao, dados })),
});

/**
 * The one way to the server for what the crew does: every operation is written here first and sent when there is
 * a connection, those of one process together and in their order. A process with a failure waits for the crew.
 */
export class AplicComunicacaoApi extends AplicCadBase<ComunicacaoApi, RepComunicacaoApi> {
  /** What has been asked for and not started yet. */
  private readonly pedidos = new Set<Pedido>();
  private envio: Promise<void> | undefined;

  async adicionarNovo(
    identificacao: number,
    operacao: EnumOperacaoEnvio,
    processo = 0,
    dados = '',
  ): Promise<void> {
    const dataEntrada = await this.rep.momentoDeEntrada(processo);
    await this.salvar({ identificacao, operacao, processo, dados, dataEntrada });
  }

  iniciarSincronismo(): Promise<void> {
    return this.sincronizarPendentes();
  }

  async sincronizarPendentes(): Promise<void> {
    try {
      await this.pedirEnvio('pendentes');
    } finally {
      getEstado().dispatch(setIsSync(false));
    }
  }

  sincronismoErro(): Promise<void> {
    return this.sincronizarComErro();
  }

  sincronizarComErro(): Promise<void> {
    return this.pedirEnvio('comErro');
  }

  /** Sends the rows of one process, its photos first. */
  async sincronizarOperacao(linhas: ComunicacaoApi[]): Promise<void> {
    if (!(await getClienteConexao().conectado())) throw new Error('Problema de conexão');
    try {
      await getAplicFotoAtendimentoEncaminhamento().uploadDoProcesso(linhas[0].processo ?? 0);
      await getCliApiEncaminhamentos().enfileirarSincronismo(mapperParaEnfileirarSincronismo(linhas));
      await this.marcar(linhas, linha => linha.enviadoComSucesso());
    } catch (falha) {
      await this.marcar(linhas, linha => {
        linha.enviadoComErro((falha as Error).message);
        linha.dataUltimaTentativa = new Date();
      });
      throw falha;
    }
  }

  async reprocessar(linhas: ComunicacaoApi[]): Promise<void> {
    try {
      await this.reenfileirar(linhas);
    } catch {
      throw new Error('Houve um erro ao sincronizar!');
    }
  }

  async reenfileirar(linhas: ComunicacaoApi[]): Promise<void> {
    await this.marcar(linhas, linha => linha.pendente());
    await this.iniciarSincronismo();
  }

  /** The screen may show a failure that has been mended since: what was sent is not sent again. */
  async reenfileirarItem({ id }: ComunicacaoApi): Promise<void> {
    const { Erro, Pendente } = EnumSituacaoEnvio;
    await this.rep.atualizar({ id, situacao: Erro }, { situacao: Pendente });
    await this.iniciarSincronismo();
  }

  existeErros(): Promise<boolean> {
    return this.rep.existeErros();
  }

  existePendentes(menos: number[]): Promise<boolean> {
    return this.rep.existePendentes(menos);
  }

  recuperarProcessosErro(): Promise<number[]> {
    return this.rep.recuperarProcessosErro();
  }

  recuperarProcessar(menos: number[]): Promise<ComunicacaoApi[]> {
    return this.rep.recuperarProcessar(menos);
  }

  recuperarProcessarErro(): Promise<ComunicacaoApi[]> {
    return this.rep.recuperarProcessarErro();
  }

  async recuperarTodosProcessos(pagina: number, filtro: FiltroComunicacao) {
    return this.mapDistinctProcessoEnvioComunicacaoApiDTO(
      await this.rep.recuperarTodosProcessos(pagina, filtro),
    );
  }

  async recuperarPendentes(pagina = 1, filtro: FiltroComunicacao = '') {
    return this.mapDistinctProcessoEnvioComunicacaoApiDTO(await this.rep.recuperarPendentes(pagina, filtro));
  }

  async recuperarProcessosEmErro(pagina?: number, filtro?: Exclude<FiltroComunicacao, string>) {
    return this.mapDistinctProcessoEnvioComunicacaoApiDTO(await this.rep.recuperarEmErro(pagina, filtro));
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

  deletarPorProcesso(processo: number): Promise<void> {
    return this.rep.deletarPorProcesso(processo);
  }

  mapDistinctProcessoEnvioComunicacaoApiDTO(linhas: ComunicacaoApi[]): ProcessoEnvioComunicacaoApiDTO[] {
    return agruparPorProcesso(linhas).map(grupo => ({
      processo: grupo[0].processo ?? 0,
      operacao: grupo[0].operacao,
      erro: grupo[0].situacao === EnumSituacaoEnvio.Erro,
      dataUltimaTentativa: max(grupo.map(linha => linha.dataUltimaTentativa)),
      dataEntrada: min(grupo.map(linha => linha.dataEntrada)),
      dataEnvio: max(grupo.map(linha => linha.dataEnvio)),
      qtdeOperacoes: grupo.length,
    }));
  }

  /** One send at a time: who asks meanwhile joins it, and it goes on until it has done what they ask for too. */
  private pedirEnvio(pedido: Pedido): Promise<void> {
    this.pedidos.add(pedido);
    this.envio ??= this.atenderPedidos();
    return this.envio;
  }

  private async atenderPedidos(): Promise<void> {
    try {
      for (const pedido of this.pedidos) {
        this.pedidos.delete(pedido);
        await (pedido === 'pendentes' ? this.enviarPendentes() : this.enviarComErro());
      }
    } catch (falha) {
      this.pedidos.clear();
      avisarFalha(falha);
      throw falha;
    } finally {
      this.envio = undefined;
    }
  }

  private async enviarPendentes(): Promise<void> {
    const retidos = [...new Set(await this.recuperarProcessosErro())];
    if (!(await this.existePendentes(retidos)) || !(await getClienteConexao().conectado())) return;
    await this.enviarPorProcesso(await this.recuperarProcessar(retidos));
  }

  /** A row that the crew has put back among the pending ones still goes before the later ones of its process. */
  private async enviarComErro(): Promise<void> {
    if (!(await this.existeErros()) || !(await getClienteConexao().conectado())) return;
    const comErro = await this.recuperarProcessarErro();
    const antesDeUmErro = (linha: ComunicacaoApi) =>
      comErro.some(erro => erro.processo === linha.processo && porEntrada(linha, erro) < 0);
    const pendentes = await this.recuperarProcessar([]);
    await this.enviarPorProcesso([...comErro, ...pendentes.filter(antesDeUmErro)]);
  }

  private async enviarPorProcesso(linhas: ComunicacaoApi[]): Promise<void> {
    for (const grupo of agruparPorProcesso(linhas)) await this.sincronizarOperacao(grupo.sort(porEntrada));
  }

  private async marcar(linhas: ComunicacaoApi[], mudar: (linha: ComunicacaoApi) => void): Promise<void> {
    if (!linhas.length) return;
    linhas.forEach(mudar);
    const mudanca = new ComunicacaoApi();
    mudar(mudanca);
    await this.rep.atualizarLinhas(linhas, mudanca);
  }
}

export const getAplicComunicacaoApi = unico(
  () => new AplicComunicacaoApi(new RepComunicacaoApi(ComunicacaoApi)),
);
