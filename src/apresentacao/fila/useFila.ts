import { useEffect } from 'react';

import { getEstado, useAppSelector } from '@/app/estado/estado';
import { setEncaminhamentosPendentes, setIsModifiedFilterOrPending } from '@/app/estado/fatias';
import { mostrarFalha } from '@/apresentacao/componentes/mostrarFalha';
import type { Encaminhamento } from '@/domain/entities/encaminhamento';
import { EnumEventSubscriber } from '@/domain/enums';
import { getAplicEncaminhamentos } from '@/services/dispatch/encaminhamentos';
import { SolicitacoesHelper } from '@/services/dispatch/preferenciasFila';

const mudou = () => getEstado().getState().encaminhamentosPendentes.isModifiedFilterOrPending;

/** The reading under way; whoever asks meanwhile waits for it. */
let leitura: Promise<void> | undefined;

async function lerEnquantoMudar(): Promise<void> {
  const { dispatch } = getEstado();
  try {
    while (mudou()) {
      // Before the question, not after the answer: what changes in between asks for another reading.
      dispatch(setIsModifiedFilterOrPending(false));
      const ordenadores = await SolicitacoesHelper.getSolicitacoesOrdenadores();
      const filtro = SolicitacoesHelper.getSolicitacoesFiltro();
      const { recuperarEncaminhamentosPendentesHome } = getAplicEncaminhamentos();
      dispatch(setEncaminhamentosPendentes(await recuperarEncaminhamentosPendentesHome(filtro, ordenadores)));
    }
  } catch (falha) {
    dispatch(setIsModifiedFilterOrPending(true));
    throw falha;
  } finally {
    leitura = undefined;
  }
}

async function lerFila(): Promise<void> {
  if (mudou()) leitura ??= lerEnquantoMudar();
  await leitura;
}

/** The crew's next orders. They are read from the database only when something has changed them. */
export function useFila(): Encaminhamento[] {
  useEffect(() => {
    // The crew keeps the list it sees; the next change tries again.
    const reler = () => lerFila().catch(() => undefined);
    lerFila().catch(mostrarFalha);
    const deixarEstado = getEstado().subscribe(reler);
    const { adicionarAcaoListener, removerAcaoListener } = getAplicEncaminhamentos();
    const ouvinte = adicionarAcaoListener({ action: reler, before: false, on: EnumEventSubscriber.ALL });
    return () => {
      deixarEstado();
      removerAcaoListener(ouvinte);
    };
  }, []);

  return useAppSelector(estado => estado.encaminhamentosPendentes.encaminhamentosPendentes);
}
