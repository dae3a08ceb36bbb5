import { In, LessThan, LessThanOrEqual, Raw } from 'typeorm';

import { registrarUmaVez } from '@/base/avisos';
import { casoSimTrueString } from '@/base/conversoes';
import { Pausas } from '@/base/pausas';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { DespachoRecebido } from '@/domain/despachoRecebido';
import { EnumAcaoEncaminhamento, EnumEtapaEncaminhamento, EnumSituacaoEncaminhamento } from '@/enums';
import {
  getCliApiEncaminhamentos,
  type SolicitacoesSincronizarDTO,
} from '@/services/envio/clienteEncaminhamentos';
import { temCulpa, tentarTodos } from '@/services/envio/tentarTodos';

import { getRepEncaminhamentos } from './repEncaminhamentos';

export type SolicitacaoRecebida = SolicitacoesSincronizarDTO['solicitacoes'][number];

/** An order as the server has sent it, on its way into the database. */
export interface Despacho extends Pick<DespachoRecebido, 'id' | 'recusado' | 'emParte'> {
  recebido: SolicitacoesSincronizarDTO['encaminhamentos'][number];
  solicitacao?: SolicitacaoRecebida;
}

const { EncaminhamentoDeSolicitacao, ResgateSolicitacao } = EnumAcaoEncaminhamento;
const { Pendente, Aceito } = EnumSituacaoEncaminhamento;
const Etapa = EnumEtapaEncaminhamento;

/** An order may be an emergency: nothing keeps it waiting for longer. */
export const MAIOR_PAUSA_MS = 10 * 60_000;

const INICIADO = `SELECT ID FROM ENCAMINHAMENTOS
  WHERE ETAPA <> ${Etapa.Pendente} OR SITUACAO NOT IN (${Pendente}, ${Aceito})`;

/** With this one the crew is helping another. */
const AUXILIADO = `SELECT ID FROM ENCAMINHAMENTOS
  WHERE AUXILIO AND ETAPA NOT IN (${Etapa.Pendente}, ${Etapa.Concluida}) AND SITUACAO IN (${Pendente}, ${Aceito})`;

/** Its texts aren't needed any more; its place among the others is. */
const RESOLVIDO = { retido: false, encaminhamento: null, solicitacao: null };

export const acaoDe = ({ recebido }: Despacho) =>
  (recebido.acaoEncaminhamento ?? EncaminhamentoDeSolicitacao) as EnumAcaoEncaminhamento;

export const ehNovo = (despacho: Despacho) => acaoDe(despacho) === EncaminhamentoDeSolicitacao;

const ehAuxilio = ({ recebido }: Despacho) => casoSimTrueString(recebido.auxilio);

const paraTexto = (valor: object | undefined) => (valor ? JSON.stringify(valor) : null);

const ehCodigo = (valor: unknown) => Number.isInteger(Number(valor)) && Number(valor) > 0;

/** An order without its codes can't be stored or confirmed. The server sends it again when it is corrected. */
function temCodigos(recebido: Despacho['recebido']): boolean {
  if (ehCodigo(recebido.codigoEncaminhamento) && ehCodigo(recebido.codigoZtSolicitacao)) return true;
  registrarUmaVez(`Encaminhamento sem código: ${JSON.stringify(recebido)}`);
  return false;
}

/**
 * What the server has sent, and what has become of it. The server sends an order until its receipt is confirmed, and
 * never again after that: until the order is stored, it is held here.
 */
class RepDespachosRecebidos extends RepCadBase<DespachoRecebido> {
  /** A request that comes anew may mend an order that could not be stored with the old one. */
  reter({ encaminhamentos, solicitacoes }: SolicitacoesSincronizarDTO): Promise<void> {
    const textoDe = (codigo: number) =>
      paraTexto(solicitacoes.find(({ codigoZtSolicitacao }) => codigoZtSolicitacao === codigo));
    return this.unidade(async rep => {
      const retidos = await rep.recuperar({
        select: { id: true, codigoZtSolicitacao: true },
        where: { retido: true, codigoZtSolicitacao: In(solicitacoes.map(s => s.codigoZtSolicitacao)) },
      });
      for (const { id, codigoZtSolicitacao } of retidos) {
        await rep.atualizar(id, { solicitacao: textoDe(codigoZtSolicitacao) });
      }
      const novos = encaminhamentos.map(recebido => ({
        codigoEncaminhamento: recebido.codigoEncaminhamento,
        codigoZtSolicitacao: recebido.codigoZtSolicitacao,
        encaminhamento: paraTexto(recebido),
        solicitacao: textoDe(recebido.codigoZtSolicitacao),
      }));
      await rep.salvarBloco(novos, novos.length);
    });
  }

  /** The codes that the server doesn't know to have arrived. */
  async recuperarNaoConfirmados(): Promise<number[]> {
    const linhas = await this.recuperar({
      select: { id: true, codigoEncaminhamento: true },
      where: { confirmado: false },
    });
    return linhas.map(({ codigoEncaminhamento }) => codigoEncaminhamento);
  }

  /** In the order of arrival; those that could not be stored let the others go first. */
  async recuperarRetidos(): Promise<Despacho[]> {
    const linhas = await this.recuperar({
      where: { retido: true },
      order: { recusado: 'ASC', id: 'ASC' },
    });
    return linhas.map(({ id, recusado, emParte, encaminhamento, solicitacao }) => ({
      id,
      recusado,
      emParte,
      recebido: JSON.parse(encaminhamento as string),
      solicitacao: solicitacao ? JSON.parse(solicitacao) : undefined,
    }));
  }

  /**
   * Without those that were taken back since they were read. Where the crew has begun with what could be stored of
   * an order, or has given it up, it must not start anew. What comes again as its own while it helps with it waits until
   * that is over: its steps are the helper's.
   */
  async aindaRetidos(despachos: Despacho[]): Promise<Despacho[]> {
    const id = In(despachos.map(despacho => despacho.id));
    const codigoEncaminhamento = Raw(coluna => `${coluna} IN (${INICIADO})`);
    await this.atualizar({ id, emParte: true, codigoEncaminhamento }, RESOLVIDO);
    const livre = Raw(coluna => `${coluna} NOT IN (${AUXILIADO})`);
    const auxilios = In(despachos.filter(ehAuxilio).map(despacho => despacho.id));
    const linhas = await this.recuperar({
      select: { id: true },
      where: [
        { id, retido: true, codigoEncaminhamento: livre },
        { id: auxilios, retido: true },
      ],
    });
    const retidos = new Set(linhas.map(linha => linha.id));
    return despachos.filter(despacho => retidos.has(despacho.id));
  }

  /** These are stored, and so settle what came before them: the same order, or what they take back. */
  async liberar(despachos: Despacho[]): Promise<void> {
    const codigos = despachos.map(({ recebido }) => recebido.codigoEncaminhamento);
    const ultimo = Math.max(...despachos.map(({ id }) => id));
    await this.atualizar({ id: LessThanOrEqual(ultimo), codigoEncaminhamento: In(codigos) }, RESOLVIDO);
    for (const despacho of despachos) {
      if (ehNovo(despacho)) continue;
      const { codigoEncaminhamentoResgate, codigoZtSolicitacao } = despacho.recebido;
      const alvo =
        acaoDe(despacho) === ResgateSolicitacao
          ? { codigoEncaminhamento: Number(codigoEncaminhamentoResgate) }
          : { codigoZtSolicitacao };
      await this.atualizar({ ...alvo, id: LessThan(despacho.id) }, RESOLVIDO);
    }
  }
}

export const getRepDespachosRecebidos = unico(() => new RepDespachosRecebidos(DespachoRecebido));

/** For orders that the server can't confirm though it works. */
const pausas = new Pausas(MAIOR_PAUSA_MS);

function deixarDeLado(codigo: number, falha: Error): void {
  pausas.alongar(codigo);
  registrarUmaVez(`Recebimento do encaminhamento ${codigo} recusado: ${falha.message}`);
}

/** Answers which of the orders the server has confirmed. One that it can't confirm keeps no other back. */
async function enviarConfirmacao(codigos: number[]): Promise<number[]> {
  const confirmados: number[] = [];
  const enviar = async (alguns: number[]) => {
    await getCliApiEncaminhamentos().confirmarRecebimentoSolicitacoes(alguns);
    confirmados.push(...alguns);
    alguns.forEach(codigo => pausas.terminar(codigo));
  };
  if (codigos.length > 1) {
    try {
      await enviar(codigos);
      return confirmados;
    } catch (falha) {
      if (!(await temCulpa(falha))) return confirmados;
    }
  }
  await tentarTodos(codigos, async codigo => {
    try {
      await enviar([codigo]);
    } catch (falha) {
      if (await temCulpa(falha)) deixarDeLado(codigo, falha as Error);
      throw falha;
    }
  });
  return confirmados;
}

/** The import goes on whatever becomes of the confirmation. The orders that stay without one are confirmed with the next. */
async function confirmar(codigos: number[]): Promise<number[]> {
  const confirmados = await enviarConfirmacao([...new Set(codigos)].filter(codigo => !pausas.vale(codigo)));
  const chegados = { confirmado: false, codigoEncaminhamento: In(confirmados) };
  if (confirmados.length) await getRepDespachosRecebidos().atualizar(chegados, { confirmado: true });
  return confirmados;
}

/** Fetches what the server has for this crew, and answers the codes of what has arrived. */
export async function receberDespachos(): Promise<number[]> {
  const rep = getRepDespachosRecebidos();
  const anteriores = await rep.recuperarNaoConfirmados();
  const confirmados = await confirmar(anteriores);
  const resposta = await getCliApiEncaminhamentos().recuperarEncaminhamentos();
  if (!resposta.encaminhamentos.length) return [];
  // The server still sends these. Any other order with a known code has been sent anew.
  const conhecidos = anteriores.filter(codigo => !confirmados.includes(codigo));
  const encaminhamentos = resposta.encaminhamentos
    .filter(temCodigos)
    .filter(({ codigoEncaminhamento }) => !conhecidos.includes(codigoEncaminhamento));
  const solicitacoes = resposta.solicitacoes.filter(({ codigoZtSolicitacao }) =>
    ehCodigo(codigoZtSolicitacao),
  );
  await rep.reter({ encaminhamentos, solicitacoes });
  return encaminhamentos.map(({ codigoEncaminhamento }) => codigoEncaminhamento);
}

/**
 * Confirms what has just arrived and, a second time, what an earlier import has brought, which counts as accepted from then
 * on. The server takes a code for the order that it has sent last: so the second confirmation follows a fetch, which shows
 * what the office has taken back or sent anew meanwhile.
 */
export async function confirmarDespachos(chegados: number[]): Promise<void> {
  const rep = getRepEncaminhamentos();
  const guardados = await rep.recuperarPendentesConfirmacao();
  const confirmados = await confirmar([...chegados, ...guardados]);
  const aceitos = guardados.filter(codigo => confirmados.includes(codigo) && !chegados.includes(codigo));
  if (aceitos.length) await rep.aceitarEncaminhamentos(aceitos);
}
