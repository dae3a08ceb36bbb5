import { useState, type ReactElement } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';

import { Hospedeiro, type useSecoes } from '@/atendimento/secoes';
import { BarraDeAbas } from '@/componentes/Abas';
import { Rolagem } from '@/componentes/Rolagem';
import { useAtual } from '@/componentes/useAtual';
import { estilosComuns } from '@/componentes/vistas';

interface Aba {
  /** The name under which its form registers. */
  nome: string;
  titulo: string;
  conteudo: ReactElement;
}

interface Props {
  secoes: ReturnType<typeof useSecoes>;
  abas: Aba[];
  indice: number;
  aoMudar: (indice: number) => void;
}

/** A finger that has gone this far sideways presses and scrolls nothing any more. */
const SEGURA = 16;
/** This far, it turns the page. */
const VIRA = 40;

const foiDeLado = (x: number, y: number, minimo: number) =>
  Math.abs(x) > minimo && Math.abs(x) > 2 * Math.abs(y);

function useVirar(aoVirar: (passo: 1 | -1) => void) {
  const atual = useAtual(aoVirar);
  const [gesto] = useState(() => {
    /** Where the page took hold of the finger. Its moves are counted anew from there. */
    let pega = { x: 0, y: 0 };
    return PanResponder.create({
      onMoveShouldSetPanResponderCapture: ({ nativeEvent }, { dx, dy }) => {
        pega = { x: dx, y: dy };
        // A mouse selects text that way.
        const arrasta = (nativeEvent as { type?: string }).type !== 'mousemove';
        return arrasta && foiDeLado(dx, dy, SEGURA);
      },
      onPanResponderRelease: (_, { dx, dy }) => {
        const x = pega.x + dx;
        if (foiDeLado(x, pega.y + dy, VIRA)) atual.current(x < 0 ? 1 : -1);
      },
    });
  });
  return gesto.panHandlers;
}

/** The forms of a whole sheet, one in each tab. All are built at once: the save reaches those that were never opened. */
export function SecoesEmAbas({ secoes, abas, indice, aoMudar }: Props) {
  const virar = useVirar(passo => {
    if (abas[indice + passo]) aoMudar(indice + passo);
  });
  return (
    <>
      <BarraDeAbas titulos={abas.map(({ titulo }) => titulo)} indice={indice} aoMudar={aoMudar} />
      <Hospedeiro secoes={secoes}>
        <View style={estilosComuns.flex1} {...virar}>
          {abas.map(({ nome, conteudo }, posicao) => (
            <Rolagem key={nome} style={posicao !== indice && estilos.oculta}>
              {conteudo}
            </Rolagem>
          ))}
        </View>
      </Hospedeiro>
    </>
  );
}

const estilos = StyleSheet.create({ oculta: { display: 'none' } });
