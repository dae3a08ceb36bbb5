/*
 * Lays out a back button, a title and a row of action icons on a gradient band that pads itself by
 * the top safe area. Whether the fill is a single colour or a pair also decides the weight of the
 * title and the strength of the back arrow. Nothing is stored here: the back press goes through
 * useVoltar and the others straight to their actions.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { rotuloDaAcao, type AcaoComIcone } from './acaoComIcone';
import { BotaoIcone } from './Icone';
import { direcoes, emPar, espacos, medidas, opacidades, paleta, raios, tamanhos, type Par } from './tema';
import { Texto } from './Texto';
import { useVoltar } from './useVoltar';

interface Props {
  /**
   * Decides only whether the arrow is shown; what a press does comes from useVoltar.
   */
  canGoBack?: boolean;
  onPressBack?: () => void;
  titulo?: string;
  /**
   * Hidden actions and those without an icon are skipped. One without a function is drawn but
   * disabled. The description is the React key, so it must differ between the drawn actions.
   */
  acoes?: AcaoComIcone[];
  /**
   * A plain string gives a medium title and a faded arrow; a pair gives a bold title and a
   * full-strength arrow, even if both its colours are equal.
   */
  corFundo?: string | Par;
  styleContainer?: StyleProp<ViewStyle>;
  styleTitulo?: StyleProp<TextStyle>;
}

/** The page header. Its fill reaches up behind the system's status bar; on a coloured one the title is bold. */
export function Header({
  canGoBack = false,
  onPressBack,
  titulo,
  acoes = [],
  corFundo = paleta.colors.background,
  styleContainer,
  styleTitulo,
}: Props) {
  const { top } = useSafeAreaInsets();
  // Called even when no arrow is shown, because hooks must run in the same order on each render.
  const voltar = useVoltar(onPressBack);
  return (
    <LinearGradient
      {...direcoes.horizontal}
      colors={emPar(corFundo)}
      style={[estilos.faixa, { paddingTop: top }]}
    >
      <View style={[estilos.linha, styleContainer]}>
        {canGoBack && (
          <BotaoIcone
            name="arrow-back-ios"
            size={tamanhos.icone.padrao}
            style={typeof corFundo === 'string' && estilos.voltar}
            onPress={voltar}
          />
        )}
        {!!titulo && (
          <Texto
            accessibilityRole="header"
            estiloFonte={typeof corFundo === 'string' ? paleta.fonts.medium : paleta.fonts.bold}
            tamanhoFonte={tamanhos.fonte.media}
            styleExtra={[estilos.titulo, styleTitulo]}
          >
            {titulo}
          </Texto>
        )}
        {acoes.map(
          acao =>
            !acao.esconde &&
            acao.icone && (
              <BotaoIcone
                key={acao.descricao}
                name={acao.icone.tipo}
                color={acao.icone.cor}
                size={tamanhos.icone.grande}
                rotulo={rotuloDaAcao(acao)}
                style={acao.icone.tipo === 'settings' && estilos.ajustes}
                disabled={!acao.acao}
                onPress={acao.acao}
              />
            ),
        )}
      </View>
    </LinearGradient>
  );
}

/**
 * The title's flex: 1 is what pushes the actions to the right edge; without a title they start
 * from the left.
 */
const estilos = StyleSheet.create({
  faixa: { borderBottomLeftRadius: raios.cartao, borderBottomRightRadius: raios.cartao },
  linha: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: medidas.botao,
    paddingHorizontal: espacos.pequeno,
  },
  voltar: { opacity: opacidades.discreto },
  titulo: { flex: 1, marginHorizontal: espacos.mini, marginVertical: espacos.mini },
  ajustes: { marginRight: espacos.texto },
});
