import { In } from 'typeorm';

import { emTransacao, type Transacao } from '@/base/baseDados';
import { getClienteConexao } from '@/base/clienteConexao';
import { ehDoAparelho, mensagemDe } from '@/base/falhas';
import { Pausas } from '@/base/pausas';
import { RepCadBase } from '@/base/repositorios';
import { ler, simNao } from '@/base/resposta';
import { comServidor, sinalDoServidor } from '@/base/servidor';
import { AuthHelper } from '@/base/sessao';
import { unico } from '@/base/unico';
import {
  ChegadaLocalAtendimentoEncaminhamento,
  InicioAtendimentoEncaminhamento,
  SaidaLocalAtendimentoEncaminhamento,
  type MarcoAtendimento,
} from '@/domain/atendimento';
import { Encaminhamento } from '@/domain/encaminhamento';
import { EnumEtapaEncaminhamento, EnumStatusInicioAtendimento } from '@/enums';
import { getEstado } from '@/estado/estado';
import { concluirSincronizacao } from '@/estado/fatias';
import { sinalizarSincronismo } from '@/estado/sinalizarSincronismo';
import { emFila } from '@/platform/emFila';
import { registrarErro } from '@/platform/relatorioErros';

import {
  alertarImportacao,
  anunciarImportacao,
  avisarNaoRecebida,
  avisarResgateRecusado,
} from './avisosImportacao';
import {
  acaoDe,
  confirmarDespachos,
  ehNovo,
  getRepDespachosRecebidos,
  MAIOR_PAUSA_MS,
  receberDespachos,
  type Despacho,
  type SolicitacaoRecebida,
} from './despachosRecebidos';
import { getAplicLogSituacaoEncaminhamento } from './logSituacaoEncaminhamento';
import { getRepEncaminhamentos } from './repEncaminhamentos';
import { resgatar, ResgateRecusado } from './resgate';
import { passosDasSolicitacoes, type Passo } from './solicitacaoRecebida';
import { getAplicSolicitacao } from './solicitacoes';

/** Runs writes as part of a larger unit, or each on its own. */
type Gravar = (passos: Passo[]) => Promise<void>;

/** Every unit waits for the device's storage once; while one runs, the crew's own writes wait for it. */
const ORDENS_POR_UNIDADE = 100;

/** The moments of a visit that a reversal takes back. */
const MARCOS: (new () => MarcoAtendimento & { status: number })[] = [
  InicioAtendimentoEncaminhamento,
  ChegadaLocalAtendimentoEncaminhamento,
  SaidaLocalAtendimentoEncaminhamento,
];

/** New orders go together. One that takes others back, or was refused before, goes alone. */
function emBlocos(despachos: Despacho[]): Despacho[][] {
  const junta = (despacho: Despacho) => ehNovo(despacho) && !despacho.recusado;
  const blocos: Despacho[][] = [];
  for (const despacho of despachos) {
    const bloco = blocos.at(-1);
    const cabe = bloco && bloco.length < ORDENS_POR_UNIDADE && junta(bloco[0]) && junta(despacho);
    if (cabe) bloco.push(despacho);
    else blocos.push([despacho]);
  }
  return blocos;
}

function lerEncaminhamento(despacho: Despacho): Encaminhamento {
  const lido = ler<Encaminhamento>(
    {
      id: 'codigoEncaminhamento',
      codigoZTSolicitacao: 'codigoZtSolicitacao',
      codigoEncaminhamentoResgate: 'codigoEncaminhamentoResgate',
      auxilio: linha => linha.auxilio !== null && simNao(linha, 'auxilio'),
    },
    despacho.recebido,
  );
  const encaminhamento = Object.assign(new Encaminhamento(), lido, {
    acaoEncaminhamento: acaoDe(despacho),
    dataSincronismo: new Date(),
    etapa: EnumEtapaEncaminhamento.Pendente,
  });
  encaminhamento.sincronismoSucesso();
  return encaminhamento;
}

/** Only the office can send what is missing. */
class SolicitacaoAusente extends Error {}

function exigirSolicitacao({ recebido, solicitacao }: Despacho): SolicitacaoRecebida {
  if (solicitacao) return solicitacao;
  const { codigoEncaminhamento, codigoZtSolicitacao } = recebido;
  throw new SolicitacaoAusente(
    `Erro ao importar encaminhamento ${codigoEncaminhamento}: Solicitação com código ZT ${codigoZtSolicitacao} não encontrado!`,
  );
}

const juntos =
  (t: Transacao): Gravar =>
  async passos => {
    for (const passo of passos) await passo(t);
  };

/** A refused request takes its parts along. Of the parts that follow it, one that is refused costs no other. */
const umPorUm: Gravar = async ([pedido, ...partes]) => {
  await emTransacao(pedido);
  const recusas: unknown[] = [];
  for (const passo of partes) await emTransacao(passo).catch(recusa => recusas.push(recusa));
  if (recusas.length) throw recusas[0];
};

/** Brings the work orders that the server has for this crew, with their requests, into the database. */
class ImportacaoEncaminhamentos {
  private readonly naVez = emFila();
  private readonly emCurso = new Map<string, Promise<void>>();
  /** For orders that could not be stored, by their place among what has arrived. */
  private readonly pausas = new Pausas(MAIOR_PAUSA_MS);
  /** On their way into the database. While it takes nothing, the crew hears of them only once. */
  private readonly anunciados = new Set<number>();

  async sincronizarEncaminhamentos(): Promise<void> {
    // Without a unit the server would answer with the orders of nobody, and count them as delivered.
    if (!Number(await AuthHelper.getUm())) return;
    // An order may have waited until the crew had helped with it: it comes without a signal, too.
    if (!(await getClienteConexao().responde())) {
      return this.umaPorVez('guardar', () => this.guardarForaDePausa());
    }
    await this.umaPorVez('sincronizar', async () => {
      let chegados: number[] | undefined;
      try {
        chegados = await receberDespachos();
      } finally {
        await this.guardarForaDePausa().finally(() => chegados && confirmarDespachos(chegados));
      }
      getEstado().dispatch(concluirSincronizacao(true));
    });
  }

  /** Stores what an earlier import has left. That takes no server: the orders lie on the device. */
  salvarEncaminhamentosPendentes(): Promise<void> {
    return this.umaPorVez('guardar', () => this.guardarRetidos(() => true));
  }

  /** Whoever asks for what is under way joins it. */
  private async umaPorVez(nome: string, passos: () => Promise<void>): Promise<void> {
    const emCurso =
      this.emCurso.get(nome) ??
      comServidor(() => sinalizarSincronismo(passos)).finally(() => {
        this.emCurso.delete(nome);
      });
    this.emCurso.set(nome, emCurso);
    await emCurso;
  }

  private guardarForaDePausa(): Promise<void> {
    return this.guardarRetidos(({ id, recusado }) => !recusado || !this.pausas.vale(id));
  }

  /** Two runs take turns here, not while one fetches. Nothing is stored while the device changes to another server. */
  private guardarRetidos(vale: (despacho: Despacho) => boolean): Promise<void> {
    return this.naVez(async () => {
      if (sinalDoServidor().aborted) return;
      await this.importar((await getRepDespachosRecebidos().recuperarRetidos()).filter(vale));
    });
  }

  /** The first order that can't be stored ends the run. The others wait for the next one, and go before it. */
  private async importar(retidos: Despacho[]): Promise<void> {
    if (!retidos.length) return;
    const despachos = await getRepDespachosRecebidos().aindaRetidos(retidos);
    // What was refused before is announced once the crew can open it.
    const novos = despachos.filter(({ id, recusado }) => !recusado && !this.anunciados.has(id));
    novos.forEach(({ id }) => this.anunciados.add(id));
    await anunciarImportacao(novos);
    for (const bloco of emBlocos(despachos)) await this.importarBloco(bloco);
    getEstado().dispatch(concluirSincronizacao(true));
  }

  /** A block is one unit. Where an order in it is refused, each goes alone. */
  private async importarBloco(bloco: Despacho[]): Promise<void> {
    let guardados: Despacho[];
    try {
      guardados = await emTransacao(t => this.guardar(bloco, t));
    } catch (falha) {
      if (bloco.length === 1) return this.tratarFalha(bloco[0], falha as Error);
      for (const despacho of bloco) await this.importarBloco([despacho]);
      return;
    }
    await this.chamar(guardados);
  }

  /** What the crew or the office has to mend is told once, and tried with each import. It keeps no other order back. */
  private async tratarFalha(despacho: Despacho, falha: Error): Promise<void> {
    if (falha instanceof ResgateRecusado) return avisarResgateRecusado(despacho, falha);
    if (!(falha instanceof SolicitacaoAusente)) return this.guardarPorPartes(despacho, falha);
    if (despacho.recusado) return;
    registrarErro(falha);
    await this.recusar(despacho, falha);
  }

  private async guardar(bloco: Despacho[], t: Transacao): Promise<Despacho[]> {
    const despachos = await getRepDespachosRecebidos().em(t).aindaRetidos(bloco);
    if (!despachos.length) return despachos;
    await this.processar(despachos, juntos(t));
    await this.concluir(despachos, t);
    return despachos;
  }

  private async concluir(despachos: Despacho[], t: Transacao): Promise<void> {
    await this.registrar(despachos.map(lerEncaminhamento), t);
    await getRepDespachosRecebidos().em(t).liberar(despachos);
  }

  private async registrar(encaminhamentos: Encaminhamento[], t: Transacao): Promise<void> {
    const rep = getRepEncaminhamentos().em(t);
    const id = In(encaminhamentos.map(encaminhamento => encaminhamento.id));
    if (await rep.existe({ where: { id }, loadEagerRelations: false }))
      await this.recomecar(encaminhamentos, t);
    await rep.salvarBloco(encaminhamentos, encaminhamentos.length);
    await getAplicLogSituacaoEncaminhamento().em(t).registrarAceites(encaminhamentos);
  }

  /**
   * An order that comes again under its code waits for a visit of its own, unless the crew is at it. Then it doesn't
   * become help for another crew, either: the report of that tells of no cut.
   */
  private async recomecar(encaminhamentos: Encaminhamento[], t: Transacao): Promise<void> {
    const emAndamento = await getRepEncaminhamentos().em(t).recuperarEmAndamento();
    for (const encaminhamento of encaminhamentos) {
      if (encaminhamento.id !== emAndamento?.id) continue;
      encaminhamento.etapa = emAndamento.etapa;
      encaminhamento.auxilio = emAndamento.auxilio;
    }
    const codigos = encaminhamentos.map(({ id }) => id).filter(id => id !== emAndamento?.id);
    for (const marco of MARCOS) {
      await new RepCadBase(marco)
        .em(t)
        .atualizar({ codigoEncaminhamento: In(codigos) }, { status: EnumStatusInicioAtendimento.Estornado });
    }
  }

  /** The crew gets an order with what can be stored of it. It is held, to be tried again after the others. */
  private async guardarPorPartes(despacho: Despacho, recusa: Error): Promise<void> {
    this.pausas.alongar(despacho.id);
    if (despacho.emParte) {
      // The crew may be working on it by now.
      const { codigoEncaminhamento } = despacho.recebido;
      await getRepEncaminhamentos().atualizar(codigoEncaminhamento, { erroSincronismo: mensagemDe(recusa) });
      throw recusa;
    }
    try {
      await this.processar([despacho], umPorUm);
      await emTransacao(t => this.concluir([despacho], t));
    } catch (falha) {
      registrarErro(falha);
      await this.recusar(despacho, falha as Error);
      throw falha;
    }
    await this.chamar([despacho]);
  }

  private async chamar(guardados: Despacho[]): Promise<void> {
    for (const { id } of guardados) {
      this.pausas.terminar(id);
      this.anunciados.delete(id);
    }
    await alertarImportacao(guardados);
  }

  private async recusar(despacho: Despacho, falha: Error): Promise<void> {
    const emParte = await this.registrarRecusa(despacho, falha);
    this.anunciados.delete(despacho.id);
    if (emParte) return alertarImportacao([despacho]);
    if (!ehNovo(despacho)) return this.retirarDaEspera(despacho);
    // Without its request there is nothing that the crew could open. Only the office can mend that.
    if (!despacho.recusado && !ehDoAparelho(falha)) avisarNaoRecebida(despacho, falha);
  }

  /** Answers whether the crew has got the order all the same. */
  private async registrarRecusa(despacho: Despacho, falha: Error): Promise<boolean> {
    const rep = getRepDespachosRecebidos();
    try {
      await emTransacao(async t => {
        const encaminhamento = lerEncaminhamento(despacho);
        encaminhamento.sincronismoErro(falha);
        await this.registrar([encaminhamento], t);
        await rep.em(t).atualizar(despacho.id, { recusado: true, emParte: true });
      });
      return true;
    } catch (outra) {
      registrarErro(outra);
      await rep.atualizar(despacho.id, { recusado: true });
      return false;
    }
  }

  /** While a request isn't stored, no order for it is: there is nothing to take back but what waits to be stored. */
  private async retirarDaEspera(despacho: Despacho): Promise<void> {
    if (await getAplicSolicitacao().solicitacaoSincronizada(despacho.recebido.codigoZtSolicitacao)) return;
    await emTransacao(t => getRepDespachosRecebidos().em(t).liberar([despacho]));
  }

  private async processar(despachos: Despacho[], gravar: Gravar): Promise<void> {
    const solicitacoes = new Map<number, SolicitacaoRecebida>();
    await gravar([
      async t => {
        const guardadas = getAplicSolicitacao().em(t);
        for (const despacho of despachos) {
          const { codigoZtSolicitacao } = despacho.recebido;
          const falta = ehNovo(despacho) || !(await guardadas.solicitacaoSincronizada(codigoZtSolicitacao));
          if (falta) solicitacoes.set(codigoZtSolicitacao, exigirSolicitacao(despacho));
        }
      },
    ]);
    if (solicitacoes.size) await gravar(passosDasSolicitacoes([...solicitacoes.values()]));
    const resgates = despachos.filter(despacho => !ehNovo(despacho));
    for (const resgate of resgates) await gravar([t => resgatar(lerEncaminhamento(resgate), resgate.id, t)]);
  }
}

export const getImportacaoEncaminhamentos = unico(() => new ImportacaoEncaminhamentos());
