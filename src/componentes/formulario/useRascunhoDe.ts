import { useRoute } from '@react-navigation/native';
import { useState } from 'react';

import { useFechamento } from '@/componentes/useFechamento';
import { useSaidaSemSalvar } from '@/componentes/useSaidaSemSalvar';
import type { EnumEtapas } from '@/enums';
import { rascunhoDe, type Rascunho } from '@/estado/rascunhos';
import { registrarErro } from '@/platform/relatorioErros';
import { mostrarToast } from '@/platform/toastSistema';

/** Said where a window or a finished step opens with what it held when the app or the session ended. */
export const avisarQueNaoFoiSalvo = () => mostrarToast('Isto ainda não foi salvo.', true);

/** The window that has said so. It may show several forms. */
let avisada: string | undefined;

function avisarUmaVez(janela: string): void {
  if (avisada !== janela) avisarQueNaoFoiSalvo();
  avisada = janela;
}

/**
 * The draft of a form: on a card of the wizard it goes by the step, in a window by a name within the window. It outlives
 * a restart of the app. The draft of a window goes when the crew closes the window: shown again, it would look saved.
 * Android's Back asks first. What a finished step takes over would look saved, too: it says that it isn't.
 */
export function useRascunhoDe(
  codigoEncaminhamento: number,
  parte: EnumEtapas | string,
  contar?: () => Promise<number>,
  jaFeita = () => false,
): Rascunho {
  const { key, name, params } = useRoute();
  const naJanela = typeof parte === 'string';
  const [rascunho] = useState(() => ({
    ...rascunhoDe(codigoEncaminhamento, parte, naJanela ? { name, params } : undefined, contar),
    aoRetomar: () => {
      if (naJanela) avisarUmaVez(key);
      else if (jaFeita()) avisarQueNaoFoiSalvo();
    },
  }));
  useSaidaSemSalvar(() => naJanela && rascunho.temAlgo());
  useFechamento(() => {
    if (naJanela) rascunho.largar().catch(registrarErro);
  });
  return rascunho;
}
