/*
 * Plays a working day on the server's state: the first batch goes out at once, then a timer runs
 * through a cycle of five steps, three of which send an order while two take the latest one back.
 */
import { EnumSolicitacoesOrigem } from '@/enums';

import { chamados, chamadosDoDia } from './dados/solicitacoes';
import { cancelar, despachar, resgatar, type Despacho } from './encaminhamentos';
import type { Estado } from './estado';

const INTERVALO = 4 * 60_000;

/** The morning's orders at once, then a new one every few minutes; some are taken back. */
export function comecarDia(estado: Estado) {
  despachar(estado, chamadosDoDia());
  const novos = chamados(EnumSolicitacoesOrigem.valores.length).map(chamado => ({ ...chamado, abertoHa: 1 }));
  let ultimo: Despacho;
  let passo = 0;

  const despacharProximo = () => {
    [ultimo] = despachar(estado, [novos[passo % novos.length]]);
  };
  // The cycle has to begin with a dispatch, because `ultimo` is unset until one has run.
  const passos = [
    despacharProximo,
    despacharProximo,
    () => resgatar(estado, ultimo),
    despacharProximo,
    () => cancelar(estado, ultimo),
  ];
  // The counter goes up before the step runs, so the first tick already sees 1. `unref` lets the
  // process end while the timer is still active.
  setInterval(() => passos[passo++ % passos.length](), INTERVALO).unref();
}
