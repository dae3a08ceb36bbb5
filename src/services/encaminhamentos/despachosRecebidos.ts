import { In, LessThan, LessThanOrEqual, Raw, type FindOptionsWhere } from 'typeorm';

import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { DespachoRecebido } from '@/domain/despachoRecebido';
import { EnumAcaoEncaminhamento, EnumEtapaEncaminhamento, EnumSituacaoEncaminhamento } from '@/enums';
import {
  getCliApiEncaminhamentos,
  type SolicitacoesSincronizarDTO,
} from '@/services/envio/clienteEncaminhamentos';

import { getRepEncaminhamentos } from './repEncaminhamentos';

export type SolicitacaoRecebida = SolicitacoesSincronizarDTO['solicitacoes'][number];

/** An order as the server has sent it, on its way into the database. */
export interface Despacho extends Pick<DespachoRecebido, 'id' | 'recusado' | 'emParte'> {
  recebido: SolicitacoesSincronizarDTO['encaminhamentos'][number];
  solicitacao?: SolicitacaoRecebida;
}

const { EncaminhamentoDeSolicitacao, ResgateSolicitacao } = EnumAcaoEncaminhamento;
const { Pendente, Aceito } = EnumSituacaoEncaminhamento;

const INICIADO = `SELECT ID FROM ENCAMINHAMENTOS
  WHERE ETAPA <> ${EnumEtapaEncaminhamento.Pendente} OR SITUACAO NOT IN (${Pendente}, ${Aceito})`;

/** Its texts aren't needed any more; its place among the others is. */
const RESOLVIDO = { retido: false, encaminhamento: null, solicitacao: null };

export const acaoDe = ({ recebido }: Despacho) =>
  (recebido.acaoEncaminhamento ?? EncaminhamentoDeSolicitacao) as EnumAcaoEncaminhamento;

export const ehNovo = (despacho: Despacho) => acaoDe(despacho) === EncaminhamentoDeSolicitacao;

const paraTexto = (valor: object | undefined) => (valor ? JSON.stringify(valor) : null);

/**
 * What the server has sent, and what has become of it. The server never sends an order again once its receipt is
 * confirmed: until the order is stored, it is held here.
 */
export class RepDespachosRecebidos extends RepCadBase<DespachoRecebido> {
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

  /** In the order of arrival; those that could not be stored let the others go first. */
  async recuperarRetidos(onde: FindOptionsWhere<DespachoRecebido> = {}): Promise<Despacho[]> {
    const linhas = await this.recuperar({
      where: { ...onde, retido: true },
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
   * an order, or has given it up, it must not start anew.
   */
  async aindaRetidos(despachos: Despacho[]): Promise<Despacho[]> {
    const id = In(despachos.map(despacho => despacho.id));
    const codigoEncaminhamento = Raw(coluna => `${coluna} IN (${INICIADO})`);
    await this.atualizar({ id, emParte: true, codigoEncaminhamento }, RESOLVIDO);
    const linhas = await this.recuperar({ select: { id: true }, where: { id, retido: true } });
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

/**
 * The server hears of each order when it has arrived, and again once it is stored. Nothing is fetched before it
 * knows: so whatever a reply holds has been sent anew, also under a code that is known here.
 */
async function confirmarRecebimento(): Promise<void> {
  const rep = getRepDespachosRecebidos();
  const guardados = await getRepEncaminhamentos().recuperarPendentesConfirmacao();
  const chegados = await rep.recuperar({
    select: { id: true, codigoEncaminhamento: true },
    where: { confirmado: false },
  });
  const codigos = new Set([
    ...guardados,
    ...chegados.map(({ codigoEncaminhamento }) => codigoEncaminhamento),
  ]);
  if (!codigos.size) return;
  await getCliApiEncaminhamentos().confirmarRecebimentoSolicitacoes([...codigos]);
  await rep.atualizar({ confirmado: false }, { confirmado: true });
  await getRepEncaminhamentos().aceitarEncaminhamentos(guardados);
}

/** Fetches what the server has for this crew. It is safe on the device before the server hears of it. */
export async function receberDespachos(): Promise<void> {
  await confirmarRecebimento();
  const resposta = await getCliApiEncaminhamentos().recuperarEncaminhamentos();
  if (!resposta.encaminhamentos.length) return;
  await getRepDespachosRecebidos().reter(resposta);
  await confirmarRecebimento();
}
