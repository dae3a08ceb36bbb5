import type { EnumTipoDialogo } from '@/enums';
import { notificar } from '@/platform/notificacoes';
import { registrarErro } from '@/platform/relatorioErros';

export interface Aviso {
  tipo: EnumTipoDialogo;
  titulo: string;
  mensagem: string;
  /** The newest notice of a group takes the place of the one before. It may be dropped, so it must come again. */
  grupo?: string;
  acaoPrincipal?: { descricao: string; acao: () => Promise<void> };
}

let mostrar: (falha: unknown) => void = registrarErro;
/** While the app runs without screens, its notices wait for them. Those of a group come again. */
const semTela: Aviso[] = [];
let abrir = (aviso: Aviso): void => {
  if (!aviso.grupo) semTela.push(aviso);
};

/** The screens hand in how a failure is recorded and shown, and how a notice is. */
export const usarAvisos = (novoMostrar: typeof mostrar, novoAbrir: typeof abrir): void => {
  mostrar = novoMostrar;
  abrir = novoAbrir;
  semTela.splice(0).forEach(aviso => abrir(aviso));
};

/** For services whose failures the crew must see, whoever started them. */
export const avisarFalha = (falha: unknown): void => mostrar(falha);

/** For what the crew has been told before, while it looks at the app. */
export const lembrar = (aviso: Aviso): void => abrir(aviso);

/** For what the crew must know though nothing has failed. The phone says it aloud: nobody may be looking at the app. */
export function avisar(aviso: Aviso): void {
  abrir(aviso);
  const { titulo, mensagem, grupo } = aviso;
  notificar({ titulo, subtitulo: mensagem, som: 'alerta', grupo }).catch(registrarErro);
}

const ditas = new Set<string>();

/** For what comes again with every attempt, until its cause is corrected. Each reason counts once while the app runs. */
function umaVez(motivo: string, dizer: () => void): void {
  if (ditas.has(motivo)) return;
  ditas.add(motivo);
  dizer();
}

export const registrarUmaVez = (mensagem: string): void =>
  umaVez(mensagem, () => registrarErro(new Error(mensagem)));

export const avisarUmaVez = (motivo: string, aviso: Aviso): void => umaVez(motivo, () => avisar(aviso));
