import { useEffect, useEffectEvent, useState } from 'react';
import { AppState } from 'react-native';

import { mostrarFalha } from '@/apresentacao/componentes/mostrarFalha';
import { EnumEventSubscriber } from '@/domain/enums';
import { useAplicEncaminhamentos } from '@/services/dispatch/encaminhamentos';

/**
 * What a panel shows of the work orders: undefined until it has been read, then kept in step with every write.
 * An import writes hundreds of them: while one reading is under way, all writes together ask for one more.
 */
export function useDosEncaminhamentos<T>(ler: () => Promise<T>): T | undefined {
  const { adicionarAcaoListener, removerAcaoListener } = useAplicEncaminhamentos();
  const [lido, setLido] = useState<T>();
  const lerAgora = useEffectEvent(ler);

  useEffect(() => {
    let aberto = true;
    let lendo = false;
    let mudou = false;
    // Only the first failure is shown: later ones leave what the crew sees, and the next write tries again.
    let falhar = mostrarFalha;

    const reler = async () => {
      mudou = true;
      if (lendo) return;
      lendo = true;
      while (mudou && aberto) {
        mudou = false;
        try {
          const novo = await lerAgora();
          if (aberto) setLido(novo);
        } catch (falha) {
          if (aberto) falhar(falha);
        }
        falhar = () => undefined;
      }
      lendo = false;
    };

    reler();
    const ouvinte = adicionarAcaoListener({ action: reler, before: false, on: EnumEventSubscriber.ALL });
    // The crew may come back on another day.
    const volta = AppState.addEventListener('change', estado => {
      if (estado === 'active') reler();
    });
    return () => {
      aberto = false;
      volta.remove();
      removerAcaoListener(ouvinte);
    };
  }, [adicionarAcaoListener, removerAcaoListener]);

  return lido;
}
