/*
 * Stores the crew's operations as rows on the device and sends them to the server grouped by
 * process. Adding an operation only writes its row; sending is asked for separately and goes
 * through pedirEnvio, which keeps a single run under way. For each group sincronizarOperacao
 * uploads the photos held in the app state, sends the rows and records the outcome on them. A
 * failure ends the run, and the normal run leaves out processes with failed rows, so that later
 * operations don't overtake the failed one.
 */
import { max, min } from 'date-fns';

import { AplicCadBase } from '@/app/aplicacoes';
import { avisarFalha } from '@/app/avisos';
import { getEstado } from '@/app/estado/estado';
import { setFotosPendentes, setIsSync, type FotoPendente } from '@/app/estado/fatias';
import { unico } from '@/app/unico';
import { ComunicacaoApi } from '@/domain/entities/comunicacaoApi';
import { EnumSituacaoEnvio, type EnumOperacaoEnvio } from '@/domain/enums';
import { existe } from '@/platform/arquivos';

import { getClienteConexao, type ClienteConexao } from './clienteConexao';
import {
  getCliApiEncaminhamentos,
  type CliApiEncaminhamentos,
  type EnfileirarSincronismoDTO,
} from './clienteEncaminhamentos';
import { getRepComunicacaoApi, type FiltroComunicacao, type RepComunicacaoApi } from './repComunicacaoApi';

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

/** The rows of each process, in the order of the processes' first rows. */
function agruparPorProcesso(linhas: ComunicacaoApi[]): ComunicacaoApi[][] {
  // A Map keeps its keys in the order of insertion: rows of the processes 7, 3, 7 give one group
  // with both rows of 7, then one with the row of 3. Rows with a null process form a group apart
  // from those with 0.
  const grupos = new Map<number | null, ComunicacaoApi[]>();
  for (const linha of linhas) {
    const grupo = grupos.get(linha.processo);
    if (grupo) grupo.push(linha);
    else grupos.set(linha.processo, [linha]);
  }
  return [...grupos.values()];
}

/**
 * Equal entry times give 0, which lets the id decide, so the order is settled even for rows of the
 * same millisecond.
 */
const porEntrada = (a: ComunicacaoApi, b: ComunicacaoApi) =>
  a.dataEntrada.getTime() - b.dataEntrada.getTime() || a.id - b.id;

/**
 * Needs at least one row, and rows of one process, since the first speaks for all. A null process
 * goes out as 0.
 */
const mapperParaEnfileirarSincronismo = (linhas: ComunicacaoApi[]): EnfileirarSincronismoDTO => ({
  processo: linhas[0].processo ?? 0,
  dados: linhas.map(({ id, operacao, dados }) => ({ id, operacao, dados })),
});

/**
 * Compares by keys and not by object, so a photo is still found if the state holds a new object
 * for it.
 */
const mesmaFoto = (a: FotoPendente) => (b: FotoPendente) =>
  a.id === b.id && a.codigoSolicitacao === b.codigoSolicitacao;

const fotosPendentes = () => getEstado().getState().fotosPendentes.fotosPendentes;

/** Photos that were added meanwhile stay for the next send. */
function retirarFotos(fotos: FotoPendente[]): void {
  getEstado().dispatch(setFotosPendentes(fotosPendentes().filter(foto => !fotos.some(mesmaFoto(foto)))));
}

/** A photo whose file has gone can never be sent. The crew is told, and the next send of its process goes without it. */
async function desistirDasPerdidas(fotos: FotoPendente[]): Promise<void> {
  const achadas = await Promise.all(fotos.map(({ caminhoCompleto }) => existe(caminhoCompleto)));
  const perdidas = fotos.filter((_, posicao) => !achadas[posicao]);
  if (!perdidas.length) return;
  retirarFotos(perdidas);
  const nomes = perdidas.map(({ nomeArquivo }) => nomeArquivo).join(', ');
  throw new Error(`Arquivo não encontrado: ${nomes}. Reenvie o processo para seguir sem ele.`);
}

/**
 * The one way to the server for what the crew does: every operation is written here first and sent when there is
 * a connection, those of one process together and in their order. A process with a failure waits for the crew.
 */
export class AplicComunicacaoApi extends AplicCadBase<ComunicacaoApi, RepComunicacaoApi> {
  /** What has been asked for and not started yet. */
  private readonly pedidos = new Set<() => Promise<void>>();
  /**
   * The run under way, or undefined when there is none, which is what lets pedirEnvio start
   * another.
   */
  private envio: Promise<void> | undefined;

  constructor(
    private readonly repositorio: RepComunicacaoApi,
    private readonly clienteConexao: ClienteConexao,
    private readonly clienteEncaminhamento: CliApiEncaminhamentos,
  ) {
    super(repositorio);
  }

  async adicionarNovo(
    identificacao: number,
    operacao: EnumOperacaoEnvio,
    processo = 0,
    dados = '',
  ): Promise<void> {
    // The entry time is asked of the repository for this process instead of being read from the
    // clock here, because porEntrada sends by it.
    const dataEntrada = await this.repositorio.momentoDeEntrada(processo);
    await this.salvar({ identificacao, operacao, processo, dados, dataEntrada });
  }

  iniciarSincronismo(): Promise<void> {
    return this.sincronizarPendentes();
  }

  async sincronizarPendentes(): Promise<void> {
    try {
      await this.pedirEnvio(this.enviarPendentes);
    } finally {
      // This runs after a failure, too, so that the state doesn't go on showing a sync that has
      // ended.
      getEstado().dispatch(setIsSync(false));
    }
  }

  sincronismoErro(): Promise<void> {
    return this.sincronizarComErro();
  }

  sincronizarComErro(): Promise<void> {
    return this.pedirEnvio(this.enviarComErro);
  }

  /** Sends the rows of one process, its photos first. */
  async sincronizarOperacao(linhas: ComunicacaoApi[]): Promise<void> {
    // This stands outside the try on purpose: without a connection the rows stay as they are.
    // Marked as failed, they would hold back their process.
    if (!(await this.clienteConexao.conectado())) throw new Error('Problema de conexão');
    try {
      await this.enviarFotos(linhas[0].processo);
      await this.clienteEncaminhamento.enfileirarSincronismo(mapperParaEnfileirarSincronismo(linhas));
      await this.marcar(linhas, linha => linha.enviadoComSucesso());
    } catch (falha) {
      await this.marcar(linhas, linha => {
        linha.enviadoComErro((falha as Error).message);
        linha.dataUltimaTentativa = new Date();
      });
      // Passing the failure on stops enviarPorProcesso, so the groups after this one stay
      // untouched.
      throw falha;
    }
  }

  async reprocessar(linhas: ComunicacaoApi[]): Promise<void> {
    try {
      await this.reenfileirar(linhas);
    } catch {
      // The caller gets one general message; a failure of the run itself has already gone to
      // avisarFalha.
      throw new Error('Houve um erro ao sincronizar!');
    }
  }

  async reenfileirar(linhas: ComunicacaoApi[]): Promise<void> {
    // The rows must be stored as pending before the run starts, as it reads what to send from the
    // database.
    await this.marcar(linhas, linha => linha.pendente());
    await this.iniciarSincronismo();
  }

  /** The screen may show a failure that has been mended since: what was sent is not sent again. */
  async reenfileirarItem({ id }: ComunicacaoApi): Promise<void> {
    const { Erro, Pendente } = EnumSituacaoEnvio;
    await this.repositorio.atualizar({ id, situacao: Erro }, { situacao: Pendente });
    await this.iniciarSincronismo();
  }

  existeErros(): Promise<boolean> {
    return this.repositorio.existeErros();
  }

  existePendentes(menos: number[]): Promise<boolean> {
    return this.repositorio.existePendentes(menos);
  }

  recuperarProcessosErro(): Promise<number[]> {
    return this.repositorio.recuperarProcessosErro();
  }

  recuperarProcessar(menos: number[]): Promise<ComunicacaoApi[]> {
    return this.repositorio.recuperarProcessar(menos);
  }

  recuperarProcessarErro(): Promise<ComunicacaoApi[]> {
    return this.repositorio.recuperarProcessarErro();
  }

  async recuperarTodosProcessos(pagina: number, filtro: FiltroComunicacao) {
    return this.mapDistinctProcessoEnvioComunicacaoApiDTO(
      await this.repositorio.recuperarTodosProcessos(pagina, filtro),
    );
  }

  async recuperarPendentes(pagina = 1, filtro: FiltroComunicacao = '') {
    return this.mapDistinctProcessoEnvioComunicacaoApiDTO(
      await this.repositorio.recuperarPendentes(pagina, filtro),
    );
  }

  async recuperarProcessosEmErro(pagina?: number, filtro?: Exclude<FiltroComunicacao, string>) {
    return this.mapDistinctProcessoEnvioComunicacaoApiDTO(
      await this.repositorio.recuperarEmErro(pagina, filtro),
    );
  }

  recuperarOperacoesEmErro(pagina: number, filtro: FiltroComunicacao): Promise<ComunicacaoApi[]> {
    return this.repositorio.recuperarOperacoesEmErro(pagina, filtro);
  }

  recuperarOperacoesSemProcesso(pagina: number, filtro: FiltroComunicacao): Promise<ComunicacaoApi[]> {
    return this.repositorio.recuperarOperacoesSemProcesso(pagina, filtro);
  }

  recuperarPorProcesso(processo: number): Promise<ComunicacaoApi[]> {
    return this.repositorio.recuperarPorProcesso(processo);
  }

  deletarPorProcesso(processo: number): Promise<void> {
    return this.repositorio.deletarPorProcesso(processo);
  }

  /**
   * Process, operation and error state come from the first row of a group, so the order of the
   * rows given matters. The dates span the whole group: latest attempt, earliest entry, latest
   * sending.
   */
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
  private pedirEnvio(pedido: () => Promise<void>): Promise<void> {
    this.pedidos.add(pedido);
    // The request must be in the set before this call. With an empty set atenderPedidos would
    // reach its finally before the assignment, and envio would keep a finished promise that blocks
    // all later runs.
    this.envio ??= this.atenderPedidos();
    return this.envio;
  }

  private async atenderPedidos(): Promise<void> {
    try {
      for (const pedido of this.pedidos) {
        // Iterating a Set also reaches entries added on the way, even one deleted and added again.
        // Deleting before the call thus gives a request that arrives during its own run another
        // pass; deleting afterwards would lose it.
        this.pedidos.delete(pedido);
        await pedido();
      }
    } catch (falha) {
      // Everyone waiting shares this promise and gets the failure, so requests not yet started are
      // dropped with it.
      this.pedidos.clear();
      avisarFalha(falha);
      throw falha;
    } finally {
      // No await lies between the end of the loop and this reset, so nobody can join a run that
      // has stopped looking for requests.
      this.envio = undefined;
    }
  }

  private async enviarPendentes(): Promise<void> {
    // With process 5 in error and 8 not, pending rows of 5 stay back while those of 8 go.
    const retidos = [...new Set(await this.recuperarProcessosErro())];
    if (!(await this.existePendentes(retidos)) || !(await this.clienteConexao.conectado())) return;
    await this.enviarPorProcesso(await this.recuperarProcessar(retidos));
  }

  /** A row that the crew has put back among the pending ones still goes before the later ones of its process. */
  private async enviarComErro(): Promise<void> {
    if (!(await this.existeErros()) || !(await this.clienteConexao.conectado())) return;
    const comErro = await this.recuperarProcessarErro();
    // If the failed row of process 5 was entered at 10:00, a pending one of 5 from 9:50 goes
    // along, while one from 10:10 waits for a normal run.
    const antesDeUmErro = (linha: ComunicacaoApi) =>
      comErro.some(erro => erro.processo === linha.processo && porEntrada(linha, erro) < 0);
    // Nothing is excluded here, since it is the processes with errors whose pending rows are
    // wanted.
    const pendentes = await this.recuperarProcessar([]);
    await this.enviarPorProcesso([...comErro, ...pendentes.filter(antesDeUmErro)]);
  }

  private async enviarPorProcesso(linhas: ComunicacaoApi[]): Promise<void> {
    // Sorting is needed because enviarComErro lists the failed rows ahead of older pending ones.
    for (const grupo of agruparPorProcesso(linhas)) await this.sincronizarOperacao(grupo.sort(porEntrada));
  }

  private async enviarFotos(processo: number | null): Promise<void> {
    const fotos = fotosPendentes().filter(foto => foto.processo === processo);
    if (!fotos.length) return;
    // One missing file is enough to throw, so nothing is uploaded in this attempt and the process
    // is marked as failed.
    await desistirDasPerdidas(fotos);
    await this.clienteEncaminhamento.fotoAtendimentoEncaminhamentoUpload(fotos);
    // The photos leave the state only after the upload; if that fails, they are still there for
    // the next attempt.
    retirarFotos(fotos);
  }

  private async marcar(linhas: ComunicacaoApi[], mudar: (linha: ComunicacaoApi) => void): Promise<void> {
    if (!linhas.length) return;
    // The change is applied to the rows in memory and once more to a fresh object, which serves as
    // the pattern for a single update of them all. So mudar must not depend on what a particular
    // row holds.
    linhas.forEach(mudar);
    const mudanca = new ComunicacaoApi();
    mudar(mudanca);
    await this.repositorio.atualizarLinhas(linhas, mudanca);
  }
}

export const getAplicComunicacaoApi = unico(
  () => new AplicComunicacaoApi(getRepComunicacaoApi(), getClienteConexao(), getCliApiEncaminhamentos()),
);
export const useAplicComunicacaoApi = getAplicComunicacaoApi;
