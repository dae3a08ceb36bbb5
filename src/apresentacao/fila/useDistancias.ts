/*
 * Works out how far the queue's orders are from the crew, on request. usePosicao supplies the
 * position, and useDistancias keeps the texts together with a key made of the order ids. A queue
 * with other orders has another key, so its distances stay hidden until the crew asks again.
 */
import { useEffect, useState } from 'react';

import { avisarSemPosicao } from '@/componentes/avisarSemPosicao';
import { OPCOES_GPS } from '@/componentes/tema';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { useAppSelector } from '@/estado/estado';
import { posicaoAtual } from '@/platform/localizacao';
import type { Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';
import { mostrarToast } from '@/platform/toastSistema';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

/** Where the crew is: a fix of its own, until then what the device knew last. */
function usePosicao() {
  // Read from the store on each change, so a position that another screen stores there arrives
  // here too, as long as this hook has no fix of its own.
  const ultimaConhecida = useAppSelector(estado => estado.usuario.localizacao);
  const [fixa, setFixa] = useState<Posicao>();
  const [pedido, setPedido] = useState(0);
  useEffect(() => {
    // Turns false on unmount and before the next request, so a late answer neither sets a position
    // nor shows a warning.
    let vale = true;
    posicaoAtual(OPCOES_GPS).then(
      nova => vale && setFixa(nova),
      falha => vale && avisarSemPosicao(falha),
    );
    return () => {
      vale = false;
    };
  }, [pedido]);
  return { posicao: fixa ?? ultimaConhecida, localizar: () => setPedido(pedido + 1) };
}

/** How far away the orders are, once the crew has asked for it and as long as they are the same orders. */
export function useDistancias(fila: Encaminhamento[]) {
  const { posicao, localizar } = usePosicao();
  const [pedidas, setPedidas] = useState<{ ordens: string; textos?: Map<number, string> }>();
  // The key ignores the order of the queue: ids 9, 12, 7 and 7, 9, 12 both give "12,7,9", since
  // sort compares them as text. map makes a new array, so the sort leaves fila alone.
  const ordens = fila
    .map(({ id }) => id)
    .sort()
    .join();
  const exibidas = pedidas?.ordens === ordens ? pedidas : undefined;

  const atualizarDistancias = () => {
    localizar();
    // On a repeat the old texts stay visible until the new ones replace them.
    setPedidas(exibidas ?? { ordens });
    if (!posicao) {
      mostrarToast('Sua localização ainda não foi carregada, aguarde...', true);
      return;
    }
    if (exibidas) mostrarToast('Atualizando as distâncias, aguarde...', true);
    // Uses the position of this render. The fix that localizar asks for arrives in a later one.
    getAplicEncaminhamentos()
      .calcularDistancias(fila, posicao)
      .then(textos => setPedidas({ ordens, textos }), registrarErro);
  };

  return { exibirDistancia: exibidas !== undefined, distancias: exibidas?.textos, atualizarDistancias };
}
