import { getEstado } from '@/estado/estado';
import { getAplicUnidadesMoveis } from '@/listas/unidadesMoveis';
import { registrarErro } from '@/platform/relatorioErros';

const INTERVALO_MS = 60_000;

let relogio: ReturnType<typeof setInterval> | undefined;

/** Only while somebody works with the unit: after a logoff the clock goes on and says nothing. */
const informar = () => {
  if (!getEstado().getState().sistema.isAutenticado) return;
  getAplicUnidadesMoveis().atualizarUMOnline().catch(registrarErro);
};

/** Tells the back office now, and every minute from now on, that this device's unit is at work. */
export function iniciarPresenca(): void {
  clearInterval(relogio);
  relogio = setInterval(informar, INTERVALO_MS);
  informar();
}
