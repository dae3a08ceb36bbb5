import { ehPassageira } from '@/base/falhaDePedido';
import { getEstado } from '@/estado/estado';
import { getAplicUnidadesMoveis } from '@/listas/unidadesMoveis';
import { passou } from '@/platform/passou';
import { registrarErro } from '@/platform/relatorioErros';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';

const INTERVALO_MS = 60_000;

let relogio: ReturnType<typeof setInterval> | undefined;
let informadaEm = 0;

/** Only while somebody works with the unit: after a logoff the clock goes on and says nothing. */
const informar = () => {
  informadaEm = Date.now();
  if (!getEstado().getState().sistema.isAutenticado) return;
  getAplicUnidadesMoveis()
    .atualizarUMOnline({ umaVez: true })
    .catch(falha => {
      if (!ehPassageira(falha)) registrarErro(falha);
    });
};

/** Tells the back office now, and every minute from now on, that this device's unit is at work. */
export function iniciarPresenca(): void {
  clearInterval(relogio);
  relogio = setInterval(informar, INTERVALO_MS);
  informar();
}

/** With the screen off the clock stands still. Then each background run calls this. */
export async function continuarPresenca(): Promise<void> {
  if (!passou(INTERVALO_MS, informadaEm)) return;
  if (await getAplicFormacoesEquipe().existeFormacaoAberta()) informar();
}
