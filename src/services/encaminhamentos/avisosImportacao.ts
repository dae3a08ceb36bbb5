import { In } from 'typeorm';

import { avisar, avisarUmaVez, type Aviso } from '@/base/avisos';
import { casoSimTrueString } from '@/base/conversoes';
import { EnumFrequenciaSom, EnumTipoDialogo } from '@/enums';
import { AlarmModule, notificar } from '@/platform/notificacoes';
import { registrarErro } from '@/platform/relatorioErros';
import { getAplicUsuarios } from '@/services/acesso/usuarios';

import { ehNovo, type Despacho } from './despachosRecebidos';
import { getRepEncaminhamentos, NA_FILA } from './repEncaminhamentos';

const EMERGENCIA = -1;
const GRUPO_IMPORTACAO = '123';

/** The minutes between two alerts, where the frequency isn't that. */
const minutosPorFrequencia: Record<number, number> = {
  [EnumFrequenciaSom.ApenasUmaVez]: 0,
  [EnumFrequenciaSom.CadaUmMinuto]: 1,
};

/** Which of them the crew is called to, as the user wants to be called, and the minutes between two alerts. */
async function escolherChamado(despachos: Despacho[]) {
  const usuario = await getAplicUsuarios()
    .recuperarUsuarioLogado()
    .catch(() => null);
  if (!usuario?.configs) return null;
  const { emitirSomEmergencial, frequenciaSom } = usuario.configs;
  const chamam = despachos.filter(
    ({ emParte, solicitacao }) =>
      !emParte && (!emitirSomEmergencial || casoSimTrueString(solicitacao?.emergencial)),
  );
  if (!chamam.length) return null;
  const minutos = emitirSomEmergencial ? EMERGENCIA : (minutosPorFrequencia[frequenciaSom] ?? frequenciaSom);
  return { despachos: chamam, minutos };
}

/**
 * One notification for all of them. Android lets an app sound only once a second, so it leaves the sound to what follows:
 * the alert, or the notice that the order under way was taken back. Without the right to show it the orders come in all
 * the same.
 */
export async function anunciarImportacao(despachos: Despacho[]): Promise<void> {
  if (!despachos.length) return;
  const chamado = await escolherChamado(despachos);
  await notificar({
    titulo: `${despachos.length} novas importações`,
    subtitulo: `${despachos.length} novos processos.`,
    som: chamado || !despachos.some(ehNovo) ? undefined : 'aviso',
    grupo: GRUPO_IMPORTACAO,
  }).catch(registrarErro);
}

/** Calls the crew to what has arrived; again and again only to what it can open. */
export async function alertarImportacao(despachos: Despacho[]): Promise<void> {
  await anunciarImportacao(despachos.filter(({ recusado, emParte }) => recusado && !emParte));
  const chamado = await escolherChamado(despachos);
  if (!chamado) return;
  const novos = chamado.despachos.filter(ehNovo).map(({ recebido }) => recebido.codigoEncaminhamento);
  AlarmModule.scheduleAlarm(novos.length ? chamado.minutos : 0, novos);
}

/** The alert ends when none of the orders that it calls to is left in the queue. */
export const conferirAlerta = (): void =>
  AlarmModule.conferir(ordens =>
    getRepEncaminhamentos().existe({ where: { ...NA_FILA, id: In(ordens) }, loadEagerRelations: false }),
  );

const avisoDeResgate = (mensagem: string): Aviso => ({
  tipo: EnumTipoDialogo.Atencao,
  titulo: 'Aviso de resgate',
  mensagem,
});

export const avisarResgate = (mensagem: string): void => avisar(avisoDeResgate(mensagem));

/** Another reason may hold the order once the crew has seen to the first. */
export const avisarResgateRecusado = ({ id }: Despacho, { message }: Error): void =>
  avisarUmaVez(`Resgate ${id}: ${message}`, avisoDeResgate(message));

export const avisarNaoRecebida = ({ recebido }: Despacho, { message }: Error): void =>
  avisar({
    tipo: EnumTipoDialogo.Atencao,
    titulo: 'Solicitação não recebida',
    mensagem: `O encaminhamento ${recebido.codigoEncaminhamento} chegou com erro e não aparece na fila. Peça ao ZEL que o envie de novo. ${message}`,
  });
