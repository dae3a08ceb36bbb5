import { In, Not } from 'typeorm';

import { emTransacao, type Transacao } from '@/base/baseDados';
import { getClienteConexao } from '@/base/clienteConexao';
import { QTD_REG_BLOCO_INSERT_UPDATE } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { Encaminhamento } from '@/domain/encaminhamento';
import {
  EnumAcaoEncaminhamento,
  EnumEtapaEncaminhamento,
  EnumSituacaoEncaminhamento,
  EnumTipoEtapa,
} from '@/enums';
import { getEstado } from '@/estado/estado';
import { concluirSincronizacao, setIsSync } from '@/estado/fatias';
import { ler, simNao } from '@/listas/resposta';
import { AlarmModule } from '@/platform/notificacoes';
import { registrarErro } from '@/platform/relatorioErros';
import { getAplicUsuarios } from '@/services/acesso/usuarios';
import { getCliApiEncaminhamentos } from '@/services/envio/clienteEncaminhamentos';

import { alertarImportacao, anunciarImportacao, avisarResgate } from './avisosImportacao';
import {
  getAplicLogSituacaoEncaminhamento,
  type AplicLogSituacaoEncaminhamento,
} from './logSituacaoEncaminhamento';
import { getRepEncaminhamentos } from './repEncaminhamentos';
import {
  resolve,
  respostaRetida,
  type EncaminhamentoRecebido,
  type SolicitacaoRecebida,
} from './respostaRetida';
import { passosDasSolicitacoes } from './solicitacaoRecebida';
import { getAplicSolicitacao } from './solicitacoes';

interface Despacho {
  recebido: EncaminhamentoRecebido;
  solicitacao?: SolicitacaoRecebida;
  /** It takes back an order that the crew is working on. */
  interrompe?: boolean;
}

/** Runs a write as part of a larger unit, or on its own. */
type Gravar = <R>(passo: (t: Transacao) => Promise<R>) => Promise<R>;

const { EncaminhamentoDeSolicitacao } = EnumAcaoEncaminhamento;

const acaoDe = ({ recebido }: Despacho) => recebido.acaoEncaminhamento ?? EncaminhamentoDeSolicitacao;

const ehNova = (despacho: Despacho) => acaoDe(despacho) === EncaminhamentoDeSolicitacao;

/** New orders go together. One that takes others back goes alone, once those before it are stored. */
function emBlocos(despachos: Despacho[]): Despacho[][] {
  const blocos: Despacho[][] = [];
  for (const despacho of despachos) {
    const bloco = blocos.at(-1);
    const cabe = bloco && bloco.length < QTD_REG_BLOCO_INSERT_UPDATE && ehNova(bloco[0]) && ehNova(despacho);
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
      auxilio: simNao,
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

function exigirSolicitacao({ recebido, solicitacao }: Despacho): SolicitacaoRecebida {
  if (solicitacao) return solicitacao;
  const { codigoEncaminhamento, codigoZtSolicitacao } = recebido;
  throw new Error(
    `Erro ao importar encaminhamento ${codigoEncaminhamento}: Solicitação com código ZT ${codigoZtSolicitacao} não encontrado!`,
  );
}

/** What the crew has concluded in the wizard can't be taken back any more. */
function recusarConcluida(): void {
  const { RequestSteps } = getEstado().getState().etapas;
  if (RequestSteps.some(({ StepType, Completed }) => StepType === EnumTipoEtapa.Conclusao && Completed)) {
    throw new Error(
      'Ocorreu um erro durante o processamento assíncrono, Não é possivel resgatar uma solicitação concluída.',
    );
  }
}

const registrarAceite = (log: AplicLogSituacaoEncaminhamento, encaminhamento: Encaminhamento) =>
  log.novoLogSituacaoEncaminhamento(encaminhamento, EnumSituacaoEncaminhamento.Aceito, 0, '');

/** Brings the work orders that the server has for this crew, with their requests, into the database. */
export class ImportacaoEncaminhamentos {
  private emCurso: Promise<void> | undefined;
  /** Held orders that could not be stored: they wait for the crew to open the app, the others for the next run. */
  private readonly recusados = new Set<number>();

  /** The caller sends the outgoing queue next, which ends the synchronisation that this one begins. */
  sincronizarEncaminhamentos(): Promise<void> {
    return this.umaPorVez(async () => {
      await this.confirmarGuardados();
      const resposta = await getCliApiEncaminhamentos().recuperarEncaminhamentos();
      await this.liberarIniciados();
      if (resposta.encaminhamentos.length) {
        await respostaRetida.reter(resposta);
        const recebidos = resposta.encaminhamentos.map(e => e.codigoEncaminhamento);
        recebidos.forEach(codigo => this.recusados.delete(codigo));
        await this.confirmarRecebimento(recebidos);
      }
      const { encaminhamentos, solicitacoes } = respostaRetida.ler();
      const aGuardar = encaminhamentos.filter(e => !this.recusados.has(e.codigoEncaminhamento));
      await this.processarImportacaoEncaminhamentos(aGuardar, solicitacoes);
    });
  }

  /** Stores what an earlier import has left. */
  salvarEncaminhamentosPendentes(): Promise<void> {
    return this.umaPorVez(async () => {
      await this.liberarIniciados();
      const { encaminhamentos, solicitacoes } = respostaRetida.ler();
      if (encaminhamentos.length)
        await this.processarImportacaoEncaminhamentos(encaminhamentos, solicitacoes);
      getEstado().dispatch(setIsSync(false));
    });
  }

  /** The first order that can't be stored ends the run. The others wait for the next one, and go before it. */
  async processarImportacaoEncaminhamentos(
    encaminhamentos: EncaminhamentoRecebido[],
    solicitacoes: SolicitacaoRecebida[],
  ): Promise<void> {
    if (encaminhamentos.length) {
      await anunciarImportacao(encaminhamentos.length);
      const despachos = encaminhamentos.map(recebido => ({
        recebido,
        solicitacao: solicitacoes.find(s => s.codigoZtSolicitacao === recebido.codigoZtSolicitacao),
      }));
      await this.importarTodos(despachos);
    }
    getEstado().dispatch(concluirSincronizacao(true));
  }

  /** An order that was put off may stand behind the one that takes it back: then its time is over. */
  private async importarTodos(despachos: Despacho[]): Promise<void> {
    const guardados: EncaminhamentoRecebido[] = [];
    for (const bloco of emBlocos(despachos)) {
      const valem = bloco.filter(({ recebido }) => !guardados.some(guardado => resolve(guardado, recebido)));
      await this.importar(valem);
      guardados.push(...valem.map(({ recebido }) => recebido));
    }
  }

  /** Whoever asks during a run joins it: a second one would store an order anew that the crew has begun. */
  private async umaPorVez(passos: () => Promise<void>): Promise<void> {
    if (!(await getClienteConexao().conectado())) return;
    this.emCurso ??= this.executar(passos).finally(() => {
      this.emCurso = undefined;
    });
    await this.emCurso;
  }

  private async executar(passos: () => Promise<void>): Promise<void> {
    getEstado().dispatch(setIsSync(true));
    try {
      await passos();
    } catch (falha) {
      getEstado().dispatch(setIsSync(false));
      throw falha;
    }
  }

  /** The crew may have begun with what could be stored of an order, or given it up: it must not start anew. */
  private async liberarIniciados(): Promise<void> {
    const { encaminhamentos } = respostaRetida.ler();
    if (!encaminhamentos.length) return;
    const id = In(encaminhamentos.map(e => e.codigoEncaminhamento));
    const { Pendente, Aceito } = EnumSituacaoEncaminhamento;
    const iniciados = await getRepEncaminhamentos().recuperar({
      where: [
        { id, etapa: Not(EnumEtapaEncaminhamento.Pendente) },
        { id, situacao: Not(In([Pendente, Aceito])) },
      ],
      loadEagerRelations: false,
    });
    const ids = new Set(iniciados.map(iniciado => iniciado.id));
    if (ids.size) respostaRetida.liberar(encaminhamentos.filter(e => ids.has(e.codigoEncaminhamento)));
  }

  private async confirmarGuardados(): Promise<void> {
    const ids = await getRepEncaminhamentos().recuperarPendentesConfirmacao();
    if (ids.length) await this.confirmarRecebimento(ids);
  }

  private async confirmarRecebimento(ids: number[]): Promise<void> {
    await getCliApiEncaminhamentos().confirmarRecebimentoSolicitacoes(ids);
    await getRepEncaminhamentos().aceitarEncaminhamentos(ids);
  }

  /** A block is one unit. Where an order in it is refused, each goes alone. */
  private async importar(bloco: Despacho[]): Promise<void> {
    try {
      await emTransacao(t => this.guardar(bloco, t));
    } catch {
      if (bloco.length === 1) return this.guardarPorPartes(bloco[0]);
      for (const despacho of bloco) await this.importar([despacho]);
      return;
    }
    respostaRetida.liberar(bloco.map(({ recebido }) => recebido));
    await this.avisarEquipe(bloco);
  }

  private async guardar(despachos: Despacho[], t: Transacao): Promise<void> {
    const encaminhamentos = despachos.map(lerEncaminhamento);
    await this.processar(despachos, passo => passo(t));
    const [rep, aplicLog] = [getRepEncaminhamentos().em(t), getAplicLogSituacaoEncaminhamento().em(t)];
    for (const encaminhamento of encaminhamentos) {
      await rep.salvar(encaminhamento);
      await registrarAceite(aplicLog, encaminhamento);
    }
  }

  /** The crew gets an order with what can be stored of it. It is held, to be tried again after the others. */
  private async guardarPorPartes(despacho: Despacho): Promise<void> {
    respostaRetida.adiar(despacho.recebido);
    this.recusados.add(despacho.recebido.codigoEncaminhamento);
    const encaminhamento = lerEncaminhamento(despacho);
    try {
      await this.processar([despacho], emTransacao);
      await getRepEncaminhamentos()
        .salvar(encaminhamento)
        .then(
          () => respostaRetida.liberar([despacho.recebido]),
          falha => this.salvarComErro(encaminhamento, falha),
        );
    } catch (falha) {
      registrarErro(falha);
      await this.salvarComErro(encaminhamento, falha as Error);
      throw falha;
    } finally {
      await registrarAceite(getAplicLogSituacaoEncaminhamento(), encaminhamento).catch(() => undefined);
      await this.avisarEquipe([despacho]);
    }
  }

  private async salvarComErro(encaminhamento: Encaminhamento, falha: Error): Promise<void> {
    encaminhamento.sincronismoErro(falha);
    await getRepEncaminhamentos().salvar(encaminhamento).catch(registrarErro);
  }

  private async processar(despachos: Despacho[], gravar: Gravar): Promise<void> {
    const solicitacoes = new Set<SolicitacaoRecebida>();
    for (const despacho of despachos) {
      const { codigoZtSolicitacao } = despacho.recebido;
      const falta =
        ehNova(despacho) || !(await getAplicSolicitacao().solicitacaoSincronizada(codigoZtSolicitacao));
      if (falta) solicitacoes.add(exigirSolicitacao(despacho));
    }
    for (const passo of passosDasSolicitacoes([...solicitacoes])) await gravar(passo);
    for (const despacho of despachos) if (!ehNova(despacho)) await this.resgatar(despacho, gravar);
  }

  private async resgatar(despacho: Despacho, gravar: Gravar): Promise<void> {
    despacho.interrompe = false;
    AlarmModule.cancelAlarm();
    const alvos = await getRepEncaminhamentos().recuperarEncaminhamentoResgatar(lerEncaminhamento(despacho));
    const interrompe = alvos.some(({ etapa }) => etapa !== EnumEtapaEncaminhamento.Pendente);
    if (interrompe) {
      exigirSolicitacao(despacho);
      recusarConcluida();
    }
    alvos.forEach(alvo => alvo.resgatar());
    await gravar(t => getRepEncaminhamentos().em(t).salvarBloco(alvos, QTD_REG_BLOCO_INSERT_UPDATE));
    despacho.interrompe = interrompe;
  }

  private async avisarEquipe(despachos: Despacho[]): Promise<void> {
    const usuario = await getAplicUsuarios()
      .recuperarUsuarioLogado()
      .catch(() => null);
    for (const { solicitacao, interrompe } of despachos) {
      if (usuario?.configs) alertarImportacao(usuario.configs, solicitacao);
      if (interrompe) avisarResgate(solicitacao);
    }
  }
}

export const getImportacaoEncaminhamentos = unico(() => new ImportacaoEncaminhamentos());
