import type { EnumTipoDialogo } from '@/enums';
import { notificar } from '@/platform/notificacoes';
import { registrarErro } from '@/platform/relatorioErros';

export interface Aviso {
  tipo: EnumTipoDialogo;
  titulo: string;
  mensagem: string;
}

let mostrar: (falha: unknown) => void = registrarErro;
let abrir: (aviso: Aviso) => void = () => undefined;
let temTelas: () => boolean = () => false;

/** The screens hand in how a failure is recorded and shown, how a notice is, and whether they are there. */
export const usarAvisos = (
  novoMostrar: typeof mostrar,
  novoAbrir: typeof abrir,
  novoTemTelas: typeof temTelas,
): void => {
  mostrar = novoMostrar;
  abrir = novoAbrir;
  temTelas = novoTemTelas;
};

/** For services whose failures the crew must see, whoever started them. */
export const avisarFalha = (falha: unknown): void => mostrar(falha);

/** For what the crew must know though nothing has failed. Without screens the phone's notifications say it. */
export function avisar(aviso: Aviso): void {
  if (temTelas()) return abrir(aviso);
  const { titulo, mensagem } = aviso;
  notificar({ titulo, subtitulo: mensagem, som: 'alerta' }).catch(registrarErro);
}

const registradas = new Set<string>();

/** For an error that comes again with every attempt, until the back office corrects its cause. */
export function registrarUmaVez(mensagem: string): void {
  if (registradas.has(mensagem)) return;
  registradas.add(mensagem);
  registrarErro(new Error(mensagem));
}
