import { useEffect, useRef, useState, type ComponentType } from 'react';
import { StyleSheet, View, type ScrollView } from 'react-native';

import { Rolavel } from './Rolavel';
import { espacos, medidas, opacidades, paleta, tamanhos } from './tema';
import { Texto } from './Texto';
import { Toque } from './Toque';
import { Coluna, estilosComuns } from './vistas';

interface Barra {
  titulos: string[];
  indice: number;
  aoMudar: (indice: number) => void;
}

/** The titles of a screen's tabs. They scroll sideways when they don't fit, and the chosen one comes into sight. */
export function BarraDeAbas({ titulos, indice, aoMudar }: Barra) {
  const rolagem = useRef<ScrollView>(null);
  const inicios = useRef<number[]>([]);
  useEffect(() => {
    // The edge of the one before says that there are more.
    rolagem.current?.scrollTo({ x: Math.max(0, (inicios.current[indice] ?? 0) - medidas.toque) });
  }, [indice]);
  return (
    <View style={estilosComuns.tabBar}>
      <Rolavel
        ref={rolagem}
        horizontal
        accessibilityRole="tablist"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={estilos.barra}
      >
        {titulos.map((titulo, posicao) => (
          <Toque
            key={titulo}
            accessibilityRole="tab"
            aria-selected={posicao === indice}
            onLayout={({ nativeEvent }) => {
              inicios.current[posicao] = nativeEvent.layout.x;
            }}
            style={({ pressed }) => [
              estilos.aba,
              posicao === indice && estilosComuns.tabIndicatorStyle,
              pressed && estilos.pressionada,
            ]}
            onPress={() => aoMudar(posicao)}
          >
            <Texto estiloFonte={paleta.fonts.medium} tamanhoFonte={tamanhos.fonte.padrao}>
              {titulo}
            </Texto>
          </Toque>
        ))}
      </Rolavel>
    </View>
  );
}

interface Aba {
  titulo: string;
  conteudo: ComponentType;
}

interface Props extends Omit<Barra, 'titulos'> {
  abas: readonly Aba[];
}

/** A tab is built when it is first shown, and keeps its state while another one is. */
export function Abas({ abas, indice, aoMudar }: Props) {
  const [abertas, setAbertas] = useState([indice]);
  if (!abertas.includes(indice)) setAbertas([...abertas, indice]);
  return (
    <Coluna>
      <BarraDeAbas titulos={abas.map(({ titulo }) => titulo)} indice={indice} aoMudar={aoMudar} />
      {abas.map(
        ({ titulo, conteudo: Conteudo }, posicao) =>
          abertas.includes(posicao) && (
            <View key={titulo} style={[estilosComuns.flex1, posicao !== indice && estilos.oculta]}>
              <Conteudo />
            </View>
          ),
      )}
    </Coluna>
  );
}

const estilos = StyleSheet.create({
  barra: { flexGrow: 1, paddingHorizontal: espacos.pequeno },
  aba: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    height: medidas.abas,
    paddingHorizontal: espacos.texto,
  },
  pressionada: { opacity: opacidades.pressionado },
  oculta: { display: 'none' },
});
