import type { EnumTipoDialogo } from '@/enums';
import { registrarErro } from '@/platform/relatorioErros';

export interface Aviso {
  tipo: EnumTipoDialogo;
  titulo: string;
  mensagem: string;
}

let mostrar: (falha: unknown) => void = registrarErro;
let abrir: (aviso: Aviso) => void = () => undefined;

/** The screens hand in how a failure is recorded and shown, and how a notice is. */
export const usarAvisos = (novoMostrar: typeof mostrar, novoAbrir: typeof abrir): void => {
  mostrar = novoMostrar;
  abrir = novoAbrir;
};

/** For services whose failures the crew must see, whoever started them. */
export const avisarFalha = (falha: unknown): void => mostrar(falha);

/** For what the crew must know though nothing has failed. */
export const avisar = (aviso: Aviso): void => abrir(aviso);

const registradas = new Set<string>();

/** For an error that comes again with every attempt, until the back office corrects its cause. */
export function registrarUmaVez(mensagem: string): void {
  if (registradas.has(mensagem)) return;
  registradas.add(mensagem);
  registrarErro(new Error(mensagem));
}
