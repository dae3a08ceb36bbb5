import { Alerta } from './alerta';
import type { Notificacao } from './notificacoes';

const TOQUES = [0, 0.4, 0.8];
const DURACAO = 0.2;
const FREQUENCIA_HZ = 880;

let som: AudioContext | undefined;
let repeticao: ReturnType<typeof setInterval> | undefined;

export async function pedirPermissaoNotificacoes(): Promise<void> {
  await globalThis.Notification?.requestPermission();
}

/** The page calls the crew by itself. */
export async function notificacoesPermitidas(): Promise<boolean> {
  return true;
}

export async function notificar({ titulo, subtitulo, som, grupo }: Notificacao): Promise<void> {
  if (globalThis.Notification?.permission !== 'granted') return;
  new Notification(titulo, { body: subtitulo, tag: grupo, silent: !som });
}

/** A browser shows them by itself, and gives them no buttons. */
export function iniciarNotificacoes(): void {}

/** Browsers keep silent until the user has touched the page; nobody may wait for that. */
function soar(): void {
  som ??= new AudioContext();
  void som.resume();
  for (const inicio of TOQUES) {
    const tom = new OscillatorNode(som, { frequency: FREQUENCIA_HZ });
    tom.connect(som.destination);
    tom.start(som.currentTime + inicio);
    tom.stop(som.currentTime + inicio + DURACAO);
  }
}

export const AlarmModule = new Alerta({
  tocar: async () => soar(),
  async repetir(minutos) {
    clearInterval(repeticao);
    repeticao = setInterval(soar, minutos * 60_000);
  },
  calar: async () => clearInterval(repeticao),
});
