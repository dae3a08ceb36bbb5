/*
 * Shows one icon at a time through a window one icon wide, behind which a tape of two slides. A
 * timer picks the next icon, puts the tape where the former one is still in view and lets it glide
 * to the new one. With reduced motion the icons change without the slide.
 */
import { useEffect, useState } from 'react';
import { Animated, Image, Platform, StyleSheet, View } from 'react-native';

import { medidas } from '@/componentes/tema';
import { useMovimentoReduzido } from '@/componentes/useMovimentoReduzido';

const ICONES = [
  require('@/componentes/imagens/icons/medidor.png'),
  require('@/componentes/imagens/icons/turbina.png'),
  require('@/componentes/imagens/icons/solar.png'),
];
const LADO = medidas.iconeDaCarga;
const DURACAO_MS = 800;
const PAUSA_MS = 2000;

/** Plays by itself, from right to left through the list, and shows that something moves. */
export function CarrosselDeIcones() {
  const semMovimento = useMovimentoReduzido();
  const [atual, setAtual] = useState(0);
  const [deslocamento] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const relogio = setInterval(() => {
      // Counts down, adding the length first so that the index never goes negative: with three
      // icons, 0, 2, 1, 0.
      setAtual(i => (i + ICONES.length - 1) % ICONES.length);
      if (semMovimento) return;
      deslocamento.setValue(-LADO);
      Animated.timing(deslocamento, {
        toValue: 0,
        duration: DURACAO_MS,
        useNativeDriver: Platform.OS !== 'web',
      }).start();
    }, PAUSA_MS + DURACAO_MS);
    return () => clearInterval(relogio);
  }, [deslocamento, semMovimento]);

  // Since the index counts down, the icon shown before is one higher: after the step from 0 to 2,
  // (2 + 1) % 3 gives 0.
  const anterior = (atual + 1) % ICONES.length;
  return (
    <View style={estilos.janela} aria-hidden>
      <Animated.View style={[estilos.fita, { transform: [{ translateX: deslocamento }] }]}>
        <Image source={ICONES[atual]} style={estilos.icone} />
        <Image source={ICONES[anterior]} style={estilos.icone} />
      </Animated.View>
    </View>
  );
}

const estilos = StyleSheet.create({
  janela: { width: LADO, height: LADO, overflow: 'hidden' },
  fita: { flexDirection: 'row', width: 2 * LADO },
  icone: { width: LADO, height: LADO },
});
