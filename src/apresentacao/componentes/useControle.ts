/*
 * Reads the synchronisation record of one reference list and keeps it current for as long as the
 * caller is mounted. A listener on the service raises a counter once a burst of events has gone
 * quiet; the counter makes the reading effect run again, and the caller's own callback is called
 * with it. A separate function shows such a record in a dialog.
 */
import { useEffect, useEffectEvent, useState } from 'react';

import { dataInformada, DateUtils } from '@/app/datas';
import { EnumEventSubscriber, type EnumControleSincronismo } from '@/domain/enums';
import {
  getAplicControleSincronismo,
  type ControleSincronismo,
} from '@/services/reference/controleSincronismo';

import { Dialogo } from './Dialogo';
import { mostrarFalha } from './mostrarFalha';

/** A synchronisation writes many control records: the list reads once after them. */
const ESPERA_DO_SINCRONISMO = 300;

/** The list's last synchronisation, and a call whenever any reference list has been synchronised. */
export function useControle(syncId: EnumControleSincronismo | undefined, aoSincronizar: () => void) {
  const [controle, setControle] = useState<ControleSincronismo | null>(null);
  const [vez, setVez] = useState(0);

  useEffect(() => {
    if (!syncId) return;
    // Belongs to one run of the effect, so a late answer for an earlier `syncId` can't replace a
    // newer one, nor its failure be shown.
    let aberta = true;
    getAplicControleSincronismo()
      .recuperarPorId(syncId)
      .then(
        lido => aberta && setControle(lido),
        falha => aberta && mostrarFalha(falha),
      );
    return () => {
      aberta = false;
    };
  }, [syncId, vez]);

  // Sees the latest `vez` and callback although the listener is registered only on mount. A plain
  // closure would keep `vez` at 0 and set 1 each time, so only the first burst would read again.
  const atualizar = useEffectEvent(() => {
    setVez(vez + 1);
    aoSincronizar();
  });
  useEffect(() => {
    let espera: ReturnType<typeof setTimeout>;
    const servico = getAplicControleSincronismo();
    const registro = servico.adicionarAcaoListener({
      before: true,
      on: EnumEventSubscriber.ALL,
      action: async () => {
        // Every event restarts the wait: events at 0, 100 and 250 ms give one update at about 550
        // ms.
        clearTimeout(espera);
        espera = setTimeout(() => atualizar(), ESPERA_DO_SINCRONISMO);
      },
    });
    return () => {
      clearTimeout(espera);
      servico.removerAcaoListener(registro);
    };
  }, []);

  return controle;
}

export function mostrarErroDeSincronismo({
  dataSincronismo,
  dataUltimaTentativa,
  descricaoErro,
}: ControleSincronismo) {
  Dialogo.abrir({
    titulo: 'Erro de Sincronismo!',
    mensagem: [
      { descricao: 'Última sincronização:', valor: DateUtils.formatDate(dataInformada(dataSincronismo)) },
      { descricao: 'Última tentativa:', valor: DateUtils.formatDate(dataInformada(dataUltimaTentativa)) },
      { descricao: 'Erro:', valor: descricaoErro },
    ],
  });
}
