import { avisar } from '@/base/avisos';
import { casoSimTrueString } from '@/base/conversoes';
import type { UsuarioConfigs } from '@/domain/usuarios';
import { EnumFrequenciaSom, EnumTipoDialogo } from '@/enums';
import { AlarmModule, notificar } from '@/platform/notificacoes';
import { registrarErro } from '@/platform/relatorioErros';

import type { SolicitacaoRecebida } from './respostaRetida';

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

/** Calls the crew to a new order, as the user wants to be called. */
export function alertarImportacao(
  { emitirSomEmergencial, frequenciaSom }: UsuarioConfigs,
  solicitacao?: SolicitacaoRecebida,
): void {
  if (!emitirSomEmergencial) {
    AlarmModule.scheduleAlarm(minutosPorFrequencia[frequenciaSom] ?? frequenciaSom);
  } else if (casoSimTrueString(solicitacao?.emergencial as string)) {
    AlarmModule.scheduleAlarm(EMERGENCIA);
  }
}

export const avisarResgate = (solicitacao?: SolicitacaoRecebida): void =>
  avisar({
    tipo: EnumTipoDialogo.Atencao,
    titulo: 'Aviso de resgate',
    mensagem: `A solicitação ${solicitacao?.codigoProcessoVisual} que estava em andamento foi resgatada pelo ZEL.`,
  });
