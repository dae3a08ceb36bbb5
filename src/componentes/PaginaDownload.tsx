/*
 * Runs `baixar` when the page mounts and shows the lines it reports, scrolled to the newest. The
 * outcome moves `fase` from 'baixando' to 'pronto' or 'falhou', and only then does the foot offer
 * a button. After a failure that button may come from `aoFalhar`, whose `repetir` takes the page
 * back to 'baixando'.
 */
import { memo, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View, type ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { LinhaProgresso, Progresso } from '@/base/download';

import { DefaultButton } from './DefaultButton';
import { mostrarFalha } from './mostrarFalha';
import { Rolavel } from './Rolavel';
import { espacos, paleta } from './tema';
import { Texto } from './Texto';
import { BackgroundPadrao, Coluna } from './vistas';

/** Only the newest line changes. */
const Linha = memo(function Linha({ linha: { title, subTitle } }: { linha: LinhaProgresso }) {
  // `memo` compares the line by identity, so a changed line must arrive as a new object. Its texts
  // serve as keys and should differ from each other.
  return (
    <View style={estilos.linha}>
      <Texto>{title}</Texto>
      {subTitle.map(texto => (
        <Texto key={texto} styleExtra={estilos.detalhe}>
          {texto}
        </Texto>
      ))}
    </View>
  );
});

interface Botao {
  descricao: string;
  acao: () => void;
}

interface Props {
  /**
   * Each report replaces the whole array: after three lines, a report holding one leaves one on
   * the page.
   */
  baixar: (progresso: Progresso) => Promise<void>;
  aoConcluir: () => void;
  /** What the foot offers afterwards. */
  saida: Botao;
  /** What it offers after a failure; without it, the same. */
  aoFalhar?: (repetir: () => void) => Botao;
}

/** Fetches something as soon as it opens, and tells how far it is. Leaving the page doesn't stop the download. */
export function PaginaDownload({ baixar, aoConcluir, saida, aoFalhar }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const [linhas, setLinhas] = useState<LinhaProgresso[]>([]);
  // No button is drawn during 'baixando', so the page can't start a second download beside a
  // running one.
  const [fase, setFase] = useState<'baixando' | 'pronto' | 'falhou'>('baixando');
  const lista = useRef<ScrollView>(null);

  // Both outcomes go into a single `then`, so the failure branch answers for `baixar` alone and
  // not for an error thrown by `aoConcluir`.
  const comecar = () =>
    void baixar(setLinhas).then(
      () => {
        setFase('pronto');
        aoConcluir();
      },
      falha => {
        setFase('falhou');
        mostrarFalha(falha);
      },
    );
  // The lines of the failed attempt stay visible until the new one reports.
  const repetir = () => {
    setFase('baixando');
    comecar();
  };
  // Lets the effect run on mount only, though `comecar` is a new function at each render.
  const aoAbrir = useEffectEvent(comecar);
  useEffect(() => aoAbrir(), []);

  const mostrarFim = () => lista.current?.scrollToEnd({ animated: true });
  // Falls back to `saida` after a success, and after a failure when `aoFalhar` is not given.
  const botao = (fase === 'falhou' && aoFalhar?.(repetir)) || saida;
  return (
    <BackgroundPadrao style={{ paddingTop: top, paddingBottom: bottom }}>
      <Coluna>
        <Rolavel
          ref={lista}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={estilos.conteudo}
          onContentSizeChange={mostrarFim}
          onLayout={mostrarFim}
        >
          {linhas.map((linha, posicao) => (
            <Linha key={posicao} linha={linha} />
          ))}
          {fase === 'baixando' && <ActivityIndicator size="large" color={paleta.colors.primary} />}
        </Rolavel>
        {fase !== 'baixando' && (
          <DefaultButton style={estilos.botao} onPress={botao.acao}>
            {botao.descricao}
          </DefaultButton>
        )}
      </Coluna>
    </BackgroundPadrao>
  );
}

const estilos = StyleSheet.create({
  conteudo: { padding: espacos.pagina, gap: espacos.pequeno },
  linha: { gap: espacos.minimo },
  detalhe: { marginLeft: espacos.grande },
  botao: { margin: espacos.pagina },
});
