import { In } from 'typeorm';

import type { Transacao } from '@/base/baseDados';
import { aposUnidade } from '@/base/mudancas';
import { RepCadBase } from '@/base/repositorios';
import { ServicosEfetuadosExecucao } from '@/domain/atendimento';
import { Encaminhamento } from '@/domain/encaminhamento';
import { EnumEtapaEncaminhamento } from '@/enums';
import { apagarRascunhos } from '@/estado/rascunhos';
import { registrarErro } from '@/platform/relatorioErros';

import { avisarResgate } from './avisosImportacao';
import { getRepEncaminhamentos } from './repEncaminhamentos';

/**
 * What the crew has concluded can't be taken back any more, also while it corrects something of it. A conclusion without
 * services is none: the crew has decided otherwise since.
 */
async function recusarConcluidas(iniciadas: Encaminhamento[], t: Transacao): Promise<void> {
  const codigoEncaminhamento = In(iniciadas.map(({ id }) => id));
  const efetuados = new RepCadBase(ServicosEfetuadosExecucao).em(t);
  const where = { execucaoAtendimentoEncaminhamento: { codigoEncaminhamento } };
  if (await efetuados.existe({ where, loadEagerRelations: false })) {
    throw new Error(
      'Ocorreu um erro durante o processamento assíncrono, Não é possivel resgatar uma solicitação concluída.',
    );
  }
}

type RecusaDoResgate = (encaminhamento: Encaminhamento) => Promise<string | undefined>;

let recusaDoResgate: RecusaDoResgate;

/** The visit hands in why an order has to stay: what the crew has done on site would stay done, and nobody would know. */
export const usarRecusaDoResgate = (nova: RecusaDoResgate): void => {
  recusaDoResgate = nova;
};

/** Says what the crew has to do before the office can have the order back. */
export class ResgateRecusado extends Error {}

async function recusarPorConcluir(encaminhamento: Encaminhamento): Promise<void> {
  const motivo = await recusaDoResgate(encaminhamento);
  if (!motivo) return;
  const { codigoProcessoVisual } = encaminhamento.solicitacao;
  throw new ResgateRecusado(`O ZEL quer resgatar a solicitação ${codigoProcessoVisual}. ${motivo}`);
}

/** Takes back from the crew what the office asks for. What has arrived since `chegada` was sent anew, and stays. */
export async function resgatar(resgate: Encaminhamento, chegada: number, t: Transacao): Promise<void> {
  const rep = getRepEncaminhamentos().em(t);
  const alvos = await rep.recuperarEncaminhamentoResgatar(resgate, chegada);
  if (!alvos.length) return;
  const resgatado = new Encaminhamento();
  resgatado.resgatar();
  const iniciadas = alvos.filter(({ etapa }) => etapa !== EnumEtapaEncaminhamento.Pendente);
  if (iniciadas.length) {
    await recusarConcluidas(iniciadas, t);
    const [iniciada] = iniciadas;
    await recusarPorConcluir(iniciada);
    const aviso = `A solicitação ${iniciada.solicitacao.codigoProcessoVisual} que estava em andamento foi resgatada pelo ZEL.`;
    aposUnidade(t.queryRunner, () => avisarResgate(aviso));
  }
  aposUnidade(t.queryRunner, () => {
    for (const { id } of alvos) apagarRascunhos(id).catch(registrarErro);
  });
  await rep.atualizar(
    alvos.map(({ id }) => id),
    resgatado,
  );
}
