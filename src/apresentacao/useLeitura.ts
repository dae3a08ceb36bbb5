import { useEffect, useEffectEvent, useState } from 'react';

import { mostrarFalha } from '@/apresentacao/componentes/mostrarFalha';

/** What a screen reads once, when it opens: undefined until then. A failure is shown, and gives `senao`. */
export function useLeitura<T>(ler: () => Promise<T>, senao: T): T | undefined {
  const [lido, setLido] = useState<T>();
  const iniciar = useEffectEvent(ler);
  const falhar = useEffectEvent((falha: unknown) => {
    mostrarFalha(falha);
    setLido(senao);
  });

  useEffect(() => {
    let aberta = true;
    iniciar().then(
      valor => aberta && setLido(valor),
      falha => aberta && falhar(falha),
    );
    return () => {
      aberta = false;
    };
  }, []);

  return lido;
}
