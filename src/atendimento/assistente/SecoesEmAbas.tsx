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

/** From here on a finger that moves sideways turns the page, and presses nothing. */
const DE_LADO = 40;

function useVirar(aoVirar: (passo: 1 | -1) => void) {
  const atual = useAtual(aoVirar);
  const [gesto] = useState(() => {
    let sentido = 0;
    return PanResponder.create({
      onMoveShouldSetPanResponderCapture: ({ nativeEvent }, { dx, dy }) => {
        sentido = Math.sign(dx);
        // A mouse selects text that way.
        const arrasta = (nativeEvent as { type?: string }).type !== 'mousemove';
        return arrasta && Math.abs(dx) > DE_LADO && Math.abs(dx) > 2 * Math.abs(dy);
      },
      // `dx` counts from the point at which the move was recognized: a finger that goes back from there stays.
      onPanResponderRelease: (_, { dx }) => Math.sign(dx) === sentido && atual.current(dx < 0 ? 1 : -1),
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
