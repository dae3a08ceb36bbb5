import { subDays } from 'date-fns';
import { In, MoreThan, Not, Raw, type FindOptionsWhere } from 'typeorm';

import { AplicCadBase } from '@/base/aplicacoes';
import { getClienteConexao } from '@/base/clienteConexao';
import type { FalhaDePedido } from '@/base/falhaDePedido';
import { aposUnidade } from '@/base/mudancas';
import { QTD_REG_BLOCO_INSERT_UPDATE, RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { FotoAtendimentoEncaminhamento } from '@/domain/fotoAtendimento';
import { Solicitacao } from '@/domain/solicitacao';
import { armazenamento } from '@/platform/armazenamento';
import { apagar, existe, pastaDocumentos } from '@/platform/arquivos';
import { emFila } from '@/platform/emFila';
import { listarFotosAntigas } from '@/platform/fotos';
import { registrarErro } from '@/platform/relatorioErros';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';

import { getCliApiEncaminhamentos } from './clienteEncaminhamentos';
import { lancar, tentarTodos } from './tentarTodos';

type Foto = FotoAtendimentoEncaminhamento;

const DIAS_COM_ARQUIVO = 30;
const COM_PENDENTES = 'SELECT IDSOLICITACAO FROM FOTO_ATENDIMENTO_ENCAMINHAMENTO WHERE SINCRONISMO = 0';

/** What the crew sees and changes: photos of earlier visits are the server's, and keep their places. */
const daVisita = (codigoSolicitacao: number) => ({ codigoSolicitacao, visitaAnterior: false });

const mesma = (a: Foto) => (b?: Foto) => a.id === b?.id && a.caminhoCompleto === b.caminhoCompleto;

/**
 * The photos of a request's attendance, found by the request's number. The rows are also what waits: one whose
 * `sincronismo` is false has still to reach the server, which knows a photo by its place among the request's.
 */
export class AplicFotoAtendimentoEncaminhamento extends AplicCadBase<Foto> {
  private readonly naVez = emFila();
  /** Those that were tried and haven't arrived, the last one at the end. */
  private readonly tentadas = new Set<number>();
  /** The last one that has waited out its time limit. */
  private vencida?: FalhaDePedido;

  recuperarFotosAtendimentoEncaminhamento(codigoSolicitacao: number): Promise<Foto[]> {
    return this.recuperar({ where: daVisita(codigoSolicitacao), order: { id: 'ASC' } });
  }

  possuiFotos(codigoSolicitacao: number): Promise<boolean> {
    return this.existe({ where: daVisita(codigoSolicitacao) });
  }

  /** Stores the new photos of a visit, all or none. All photos of the visit are sent again. Answers the stored list. */
  salvarFotos(codigoSolicitacao: number, fotos: Partial<Foto>[]): Promise<Foto[]> {
    return this.unidade(async eu => {
      const novas = fotos
        .filter(({ id }) => !id)
        .map(foto => ({ ...foto, id: undefined, codigoSolicitacao }));
      await eu.salvarBloco(novas, QTD_REG_BLOCO_INSERT_UPDATE);
      await eu.rep.atualizar(daVisita(codigoSolicitacao), { sincronismo: false });
      return eu.recuperarFotosAtendimentoEncaminhamento(codigoSolicitacao);
    });
  }

  /** The photos behind it move up by one place, so the server needs them again. */
  excluirFoto(id: number): Promise<void> {
    return this.unidade(async eu => {
      const foto = await eu.recuperarPorId(id);
      if (!foto) return;
      await eu.excluir({ id });
      const { codigoSolicitacao } = foto;
      await eu.rep.atualizar({ codigoSolicitacao, id: MoreThan(id) }, { sincronismo: false });
    });
  }

  deletarPorCodigoSolicitacao(codigoSolicitacao: number): Promise<void> {
    return this.excluir(daVisita(codigoSolicitacao));
  }

  /** The crew sets off for the request: all photos so far belong to earlier visits. */
  iniciarVisita(codigoSolicitacao: number): Promise<void> {
    return this.rep.atualizar(daVisita(codigoSolicitacao), { visitaAnterior: true });
  }

  /** Uploads what waits of a request, if it can: what stays behind goes with the next operations of its process. */
  uploadFotos(codigoSolicitacao: number): Promise<void> {
    const { vencida } = this;
    return this.naVez(async () => {
      // What the line hasn't carried while this one waited it won't carry now, and reports stand behind it.
      if (vencida !== this.vencida || !(await getClienteConexao().responde())) return;
      await this.enviarPendentes([codigoSolicitacao]).catch(registrarErro);
    });
  }

  /** Uploads what waits of the requests of a process. `aoChegar` hears of each photo that the server has got. */
  async uploadDoProcesso(codigoProcesso: number, umaVez: boolean, aoChegar: () => void): Promise<void> {
    const solicitacoes = await this.recuperarSolicitacoes({ codigoProcesso });
    const codigos = solicitacoes.map(({ codigoSolicitacao }) => codigoSolicitacao);
    // A process without photos doesn't wait for those of others.
    if (!(await this.recuperarPendentes(codigos)).length) return;
    const { vencida } = this;
    await this.naVez(async () => {
      if (vencida !== this.vencida) throw this.vencida;
      await this.desistirDasPerdidas(codigos);
      await this.enviarPendentes(codigos, umaVez, aoChegar);
    });
  }

  /** Those of the processes that have photos to send. Asked before each report, with thousands of photos on the device. */
  async recuperarProcessosPendentes(processos: number[]): Promise<number[]> {
    const codigoSolicitacao = Raw(coluna => `${coluna} IN (${COM_PENDENTES})`);
    const solicitacoes = await this.recuperarSolicitacoes({
      codigoProcesso: In(processos),
      codigoSolicitacao,
    });
    return solicitacoes.map(({ codigoProcesso }) => codigoProcesso);
  }

  /**
   * Frees the device of photos that the server has and no crew works with any more. Their rows stay, since they keep
   * the places of later photos.
   */
  async apagarArquivosAntigos(): Promise<void> {
    const antigas = await this.unidade(async eu => {
      const desde = subDays(new Date(), DIAS_COM_ARQUIVO);
      const atuais = await eu.com(getRepEncaminhamentos).recuperarSolicitacoesAtuais(desde);
      const pendentes = await eu.recuperar({ where: { sincronismo: false } });
      const emUso = In([...atuais, ...pendentes.map(({ codigoSolicitacao }) => codigoSolicitacao)]);
      return eu.recuperar({ where: { codigoSolicitacao: Not(emUso), caminhoCompleto: Not('') } });
    });
    // One by one: the crew's own writes needn't wait for all of them.
    const falhas = await tentarTodos(antigas, async ({ id, caminhoCompleto }) => {
      await apagar(caminhoCompleto);
      await this.rep.atualizar({ id }, { caminhoCompleto: '' });
    });
    lancar(falhas);
  }

  /**
   * Frees the device of photos that were never saved. A draft that names one may still bring it back. The drafts are read
   * first: a photo that is saved meanwhile leaves its draft last.
   */
  async apagarArquivosSemDono(): Promise<void> {
    const antigos = await listarFotosAntigas(subDays(new Date(), DIAS_COM_ARQUIVO));
    const rascunhos = await armazenamento.valores();
    const fotos = await this.recuperar({
      select: { id: true, caminhoCompleto: true },
      where: { caminhoCompleto: Not('') },
    });
    const citados = [...rascunhos, ...fotos.map(({ caminhoCompleto }) => caminhoCompleto)].join('\n');
    const semDono = antigos.filter(nome => !citados.includes(nome));
    lancar(await tentarTodos(semDono, nome => apagar(`${pastaDocumentos}/${nome}`)));
  }

  /** The files go with their rows, but not before these have gone for good. */
  private excluir(onde: FindOptionsWhere<Foto>): Promise<void> {
    return this.unidade(async (eu, t) => {
      const fotos = await eu.recuperar({ where: onde });
      if (!fotos.length) return;
      await eu.remover(onde);
      aposUnidade(t.queryRunner, () => {
        for (const { caminhoCompleto } of fotos) apagar(caminhoCompleto).catch(registrarErro);
      });
    });
  }

  private recuperarSolicitacoes(where: FindOptionsWhere<Solicitacao>): Promise<Solicitacao[]> {
    return this.com(() => new RepCadBase(Solicitacao)).recuperar({
      select: { id: true, codigoSolicitacao: true, codigoProcesso: true },
      where,
      loadEagerRelations: false,
    });
  }

  private async enviarPendentes(codigos: number[], umaVez = false, aoChegar?: () => void): Promise<void> {
    const tentadas = [...this.tentadas];
    const pendentes = (await this.recuperarPendentes(codigos)).sort(
      (uma, outra) => tentadas.indexOf(uma.id) - tentadas.indexOf(outra.id),
    );
    const falhas = await tentarTodos(pendentes, async (pendente, aposFalha) => {
      const lugar = (await this.guardadas(pendente.codigoSolicitacao)).findIndex(mesma(pendente));
      if (lugar < 0) return;
      this.tentadas.delete(pendente.id);
      this.tentadas.add(pendente.id);
      const soUma = umaVez || aposFalha;
      await getCliApiEncaminhamentos().fotoAtendimentoEncaminhamentoUpload(pendente, lugar, soUma);
      this.tentadas.delete(pendente.id);
      aoChegar?.();
      // Until that works it goes once more with each report of its process.
      await this.marcarEnviada(pendente, lugar).catch(registrarErro);
    });
    const ultima = falhas.at(-1) as FalhaDePedido | undefined;
    if (ultima?.prazoVencido) this.vencida = ultima;
    lancar(falhas);
  }

  /** Those that the server hasn't got. Waits for a running unit: photos that it may still undo must not be sent. */
  private recuperarPendentes(codigos: number[]): Promise<Foto[]> {
    const where = { codigoSolicitacao: In(codigos), sincronismo: false };
    return this.unidade(eu => eu.recuperar({ where, order: { id: 'ASC' } }));
  }

  /** All photos of a request, in their places. */
  private guardadas(codigoSolicitacao: number): Promise<Foto[]> {
    return this.unidade(eu => eu.recuperar({ where: { codigoSolicitacao }, order: { id: 'ASC' } }));
  }

  /** A photo that was removed or has changed its place meanwhile isn't what the server has got. */
  private marcarEnviada(foto: Foto, lugar: number): Promise<void> {
    return this.unidade(async eu => {
      const fotos = await eu.guardadas(foto.codigoSolicitacao);
      if (mesma(foto)(fotos[lugar])) await eu.rep.atualizar(foto.id, { sincronismo: true });
    });
  }

  /** A photo whose file has gone can never be sent. The crew is told, and the next send of its process goes without it. */
  private async desistirDasPerdidas(codigos: number[]): Promise<void> {
    const pendentes = await this.recuperarPendentes(codigos);
    const achadas = await Promise.all(pendentes.map(({ caminhoCompleto }) => existe(caminhoCompleto)));
    const perdidas = pendentes.filter((_, posicao) => !achadas[posicao]);
    if (!perdidas.length) return;
    for (const { id } of perdidas) await this.excluirFoto(id);
    const nomes = perdidas.map(({ nomeArquivo }) => nomeArquivo).join(', ');
    throw new Error(`Arquivo não encontrado: ${nomes}. Reenvie o processo para seguir sem ele.`);
  }
}

export const getAplicFotoAtendimentoEncaminhamento = unico(
  () => new AplicFotoAtendimentoEncaminhamento(new RepCadBase(FotoAtendimentoEncaminhamento)),
);
