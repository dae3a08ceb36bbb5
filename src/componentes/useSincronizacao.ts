/*
 * Ties a list screen to the stored record of its last refresh. The record is read through
 * `useConsulta`, and each later reading has the rows read again unless the screen is held. The
 * returned actions hold the manual refresh and, while the record carries an error, a warning that
 * opens its details.
 */
import { useEffect, useEffectEvent, useRef } from 'react';

import { dataInformada, DateUtils } from '@/base/datas';
import type { EnumControleSincronismo } from '@/enums';
import { ControleSincronismo, getAplicControleSincronismo } from '@/listas/controleSincronismo';

import type { AcaoComIcone } from './acaoComIcone';
import { Dialogo } from './Dialogo';
import { paleta } from './tema';
import { useConsulta } from './useConsulta';
import { useOcupado } from './useOcupado';

function mostrarErroDeSincronismo(controle: ControleSincronismo) {
  const { dataSincronismo, dataUltimaTentativa, descricaoErro } = controle;
  Dialogo.abrir({
    titulo: 'Erro de Sincronismo!',
    mensagem: [
      { descricao: 'Última sincronização:', valor: DateUtils.formatDate(dataInformada(dataSincronismo)) },
      { descricao: 'Última tentativa:', valor: DateUtils.formatDate(dataInformada(dataUltimaTentativa)) },
      { descricao: 'Erro:', valor: descricaoErro },
    ],
  });
}

/**
 * Refreshes the reference lists from a list's own screen, and has its rows read again after every refresh. While it is
 * held (`parada`), only a refresh that the crew asks for does so.
 */
export function useSincronizacao(
  syncId: EnumControleSincronismo | undefined,
  recarregar: () => void,
  aoComecar: () => void,
  parada: boolean,
) {
  const [sincronizando, executar] = useOcupado();
  // The wrapping object is new at each reading, so the effect below runs even when the record is
  // null both times. It also tells "not read yet" (undefined) from "no record".
  const lido = useConsulta(
    async () => ({ controle: syncId ? await getAplicControleSincronismo().recuperarPorId(syncId) : null }),
    [ControleSincronismo],
  );
  const anterior = useRef(lido);
  const acompanhar = useEffectEvent(() => {
    if (!parada) recarregar();
  });
  useEffect(() => {
    // The first reading only fills `anterior`: it tells of no change, so the rows aren't read a
    // second time at the opening.
    if (anterior.current) acompanhar();
    anterior.current = lido;
  }, [lido]);

  const sincronizar = () => {
    aoComecar();
    // `finally` reads the rows again after a failed refresh, too, and regardless of `parada`; the
    // failure still reaches `useOcupado`, which shows it.
    return executar(() => getAplicControleSincronismo().sincronizar().finally(recarregar));
  };

  const acoes: AcaoComIcone[] = [{ descricao: 'sync', icone: { tipo: 'sync' }, acao: sincronizar }];
  const controle = lido?.controle;
  if (controle?.erro) {
    acoes.push({
      descricao: 'warning',
      icone: { tipo: 'warning', cor: paleta.colors.error },
      acao: () => mostrarErroDeSincronismo(controle),
    });
  }
  return { sincronizando, acoes };
}
