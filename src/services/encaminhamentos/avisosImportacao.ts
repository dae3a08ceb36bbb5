import { In } from 'typeorm';

import { avisar } from '@/base/avisos';
import { casoSimTrueString } from '@/base/conversoes';
import { EnumFrequenciaSom, EnumTipoDialogo } from '@/enums';
import { AlarmModule, notificar } from '@/platform/notificacoes';
import { registrarErro } from '@/platform/relatorioErros';
import { getAplicUsuarios } from '@/services/acesso/usuarios';

import { ehNovo, type Despacho } from './despachosRecebidos';
import { getRepEncaminhamentos, NA_FILA } from './repEncaminhamentos';

const EMERGENCIA = -1;

/** The minutes between two alerts, where the frequency isn't that. */
const minutosPorFrequencia: Record<number, number> = {
  [EnumFrequenciaSom.ApenasUmaVez]: 0,
  [EnumFrequenciaSom.CadaUmMinuto]: 1,
};

/** One notification for all of them. Without the right to show it the orders come in all the same. */
export async function anunciarImportacao(quantos: number): Promise<void> {
  const notificacao = { titulo: `${quantos} novas importações`, subtitulo: `${quantos} novos processos.` };
  await notificar(notificacao).catch(registrarErro);
}

/** Calls the crew to what has arrived, as the user wants to be called; again and again only to what it can open. */
export async function alertarImportacao(despachos: Despacho[]): Promise<void> {
  const usuario = await getAplicUsuarios()
    .recuperarUsuarioLogado()
    .catch(() => null);
  if (!usuario?.configs) return;
  const { emitirSomEmergencial, frequenciaSom } = usuario.configs;
  const chamam = despachos.filter(
    ({ emParte, solicitacao }) =>
      !emParte && (!emitirSomEmergencial || casoSimTrueString(solicitacao?.emergencial as string)),
  );
  if (!chamam.length) return;
  const novos = chamam.filter(ehNovo).map(({ recebido }) => recebido.codigoEncaminhamento);
  const minutos = emitirSomEmergencial ? EMERGENCIA : (minutosPorFrequencia[frequenciaSom] ?? frequenciaSom);
  AlarmModule.scheduleAlarm(novos.length ? minutos : 0, novos);
}

/** The alert ends when none of the orders that it calls to is left in the queue. */
export const conferirAlerta = (): void =>
  AlarmModule.conferir(ordens =>
    getRepEncaminhamentos().existe({ where: { ...NA_FILA, id: In(ordens) }, loadEagerRelations: false }),
  );

export const avisarResgate = (codigoProcessoVisual = ''): void =>
  avisar({
    tipo: EnumTipoDialogo.Atencao,
    titulo: 'Aviso de resgate',
    mensagem: `A solicitação ${codigoProcessoVisual} que estava em andamento foi resgatada pelo ZEL.`,
  });
