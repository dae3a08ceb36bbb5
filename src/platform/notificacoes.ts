import {
  AndroidAudioUsage,
  AndroidImportance,
  addNotificationResponseReceivedListener,
  cancelScheduledNotificationAsync,
  DEFAULT_ACTION_IDENTIFIER,
  dismissNotificationAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  PermissionStatus,
  requestPermissionsAsync,
  SchedulableTriggerInputTypes,
  scheduleNotificationAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
  type NotificationResponse,
} from 'expo-notifications';

import { Alerta } from './alerta';

export interface Notificacao {
  titulo: string;
  subtitulo: string;
  /** Without one it is silent. The alert's is heard with the ringer off, too. */
  som?: 'aviso' | 'alerta';
  /** The newest notification of a group takes the place of the one before. */
  grupo?: string;
}

const CANAL = 'default';
const CANAL_ALERTA = 'alerta';
const ALERTA = 'alerta';
const ALERTA_REPETIDO = 'alerta/repetido';

/** A channel that exists stays as the user set it. */
async function prepararCanais(): Promise<void> {
  await setNotificationChannelAsync(CANAL, { name: CANAL, importance: AndroidImportance.HIGH });
  await setNotificationChannelAsync(CANAL_ALERTA, {
    name: 'Alerta de novas solicitações',
    importance: AndroidImportance.MAX,
    sound: 'default',
    audioAttributes: { usage: AndroidAudioUsage.ALARM },
  });
}

export async function pedirPermissaoNotificacoes(): Promise<void> {
  await requestPermissionsAsync();
}

/** Also false where the crew has turned them off in the system's settings. */
export async function notificacoesPermitidas(): Promise<boolean> {
  return (await getPermissionsAsync()).status === PermissionStatus.GRANTED;
}

export async function notificar({ titulo, subtitulo, som, grupo }: Notificacao): Promise<void> {
  await prepararCanais();
  await scheduleNotificationAsync({
    identifier: grupo,
    content: { title: titulo, body: subtitulo, sound: Boolean(som) },
    trigger: { channelId: som === 'alerta' ? CANAL_ALERTA : CANAL },
  });
}

const CHAMADO = { title: 'Nova solicitação', sound: true };

/** The alert for new work orders. It goes on sounding while the app is closed. */
export const AlarmModule = new Alerta({
  async tocar() {
    await prepararCanais();
    await scheduleNotificationAsync({
      identifier: ALERTA,
      content: CHAMADO,
      trigger: { channelId: CANAL_ALERTA },
    });
  },
  async repetir(minutos) {
    await scheduleNotificationAsync({
      identifier: ALERTA_REPETIDO,
      content: CHAMADO,
      trigger: {
        type: SchedulableTriggerInputTypes.TIME_INTERVAL,
        channelId: CANAL_ALERTA,
        seconds: minutos * 60,
        repeats: true,
      },
    });
  },
  async calar() {
    await cancelScheduledNotificationAsync(ALERTA_REPETIDO);
    await dismissNotificationAsync(ALERTA_REPETIDO);
    await dismissNotificationAsync(ALERTA);
  },
});

/**
 * Without a handler nothing shows or sounds while the app is in front. Opening the app by a notification stops the
 * alarm. The notification that started the app is read here, since it came before the listener.
 */
export function iniciarNotificacoes(): void {
  setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: true,
      shouldShowList: true,
      shouldPlaySound: true,
      shouldSetBadge: false,
    }),
  });
  const tratar = (resposta: NotificationResponse | null) => {
    if (resposta?.actionIdentifier === DEFAULT_ACTION_IDENTIFIER) AlarmModule.cancelAlarm();
  };
  tratar(getLastNotificationResponse());
  addNotificationResponseReceivedListener(tratar);
}
