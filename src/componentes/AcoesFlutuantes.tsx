import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { EnumOrientacao } from '@/enums';

import { BotaoBase, type BotaoBaseProps } from './BotaoBase';
import { direcoes, espacos, medidas, paleta } from './tema';
import { useTecladoAberto } from './useTeclado';

export interface AcaoFlutuante extends BotaoBaseProps {
  /** Right, unless said otherwise. */
  orientation?: EnumOrientacao;
}

interface Props {
  acoes?: AcaoFlutuante[];
  backGroundColor?: string;
}

/** A button that takes another one's place is a new one. */
const desenhar = (acao: AcaoFlutuante) => (
  <BotaoBase key={acao.conteudo.label ?? acao.conteudo.iconName} {...acao} />
);

/** The bar of buttons at the foot of a screen. It makes room while the crew types. */
export function AcoesFlutuantes({ acoes = [], backGroundColor = paleta.colors.background }: Props) {
  const { bottom } = useSafeAreaInsets();
  const digitando = useTecladoAberto();
  const aEsquerda = acoes.filter(({ orientation }) => orientation === EnumOrientacao.Esquerda);
  const aDireita = acoes.filter(({ orientation }) => orientation !== EnumOrientacao.Esquerda);
  return (
    <View
      pointerEvents={digitando ? 'none' : 'box-none'}
      style={[estilos.barra, { paddingBottom: espacos.pagina + bottom }, digitando && estilos.oculta]}
    >
      {/* On Android the gradient is a view of its own, which would keep the presses from what lies below. */}
      <LinearGradient
        {...direcoes.paraCima}
        colors={[backGroundColor, 'transparent']}
        pointerEvents="none"
        style={StyleSheet.absoluteFill}
      />
      <View pointerEvents="box-none" style={estilos.botoes}>
        {aEsquerda.length > 0 && (
          <View pointerEvents="box-none" style={estilos.esquerda}>
            {aEsquerda.map(desenhar)}
          </View>
        )}
        {aDireita.length > 0 && (
          <View pointerEvents="box-none" style={estilos.direita}>
            {aDireita.map(desenhar)}
          </View>
        )}
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  barra: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    paddingTop: espacos.pagina,
    paddingHorizontal: espacos.pagina,
  },
  oculta: { opacity: 0 },
  /** Above the page's own column. */
  botoes: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: espacos.pequeno,
    width: '100%',
    maxWidth: medidas.larguraPagina - 2 * espacos.pagina,
  },
  esquerda: { flexDirection: 'row', gap: espacos.pequeno },
  direita: {
    flexDirection: 'row-reverse',
    flexShrink: 1,
    gap: espacos.pequeno,
    marginLeft: 'auto',
  },
});
