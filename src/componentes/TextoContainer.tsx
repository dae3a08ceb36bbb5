import { LinearGradient } from 'expo-linear-gradient';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';

import { textoInformado } from '@/base/textos';

import { BotaoIcone, Icone, type FamiliaDeIcones } from './Icone';
import { direcoes, emPar, espacos, medidas, opacidades, paleta, raios, tamanhos, type Par } from './tema';
import { larguraDasLetras, Texto } from './Texto';

interface Props {
  titulo?: string;
  descricao?: string | number | null;
  /** A short value in large type. */
  colunaDireita?: string | number | null;
  /** At the right. It can be pressed when there is something to do. */
  icone?: { tipo: string; familia?: FamiliaDeIcones; cor?: string };
  acao?: { descricao: string; acao: () => unknown; loading?: boolean };
  corFundo?: string | Par;
  /** Runs the gradient the other way. */
  inverteCores?: boolean;
}

function Marca({
  icone: { tipo, familia, cor },
  acao,
}: Required<Pick<Props, 'icone'>> & Pick<Props, 'acao'>) {
  const icone = { name: tipo, familia, color: cor };
  if (!acao) return <Icone {...icone} />;
  if (acao.loading) return <ActivityIndicator color={paleta.colors.icons} style={estilos.espera} />;
  return <BotaoIcone {...icone} rotulo={acao.descricao} onPress={() => void acao.acao()} />;
}

const LETRAS_DE_UMA_DATA = 10;

/** A labelled value that is only read. What stands at its right goes below it where no date would fit beside that. */
export function TextoContainer({
  titulo,
  descricao,
  colunaDireita,
  icone,
  acao,
  corFundo = paleta.colors.surface,
  inverteCores = false,
}: Props) {
  const { fontScale } = useWindowDimensions();
  const [de, ate] = emPar(corFundo);
  const valor = typeof descricao === 'string' ? textoInformado(descricao) : descricao;
  const temColuna = colunaDireita != null && colunaDireita !== '';
  return (
    <LinearGradient
      {...direcoes.horizontal}
      colors={inverteCores ? [ate, de] : [de, ate]}
      style={estilos.caixa}
    >
      <View style={[estilos.textos, { flexBasis: larguraDasLetras(LETRAS_DE_UMA_DATA, fontScale) }]}>
        {!!titulo && <Texto estiloFonte={paleta.fonts.medium}>{titulo}</Texto>}
        {valor != null && valor !== '' && <Texto styleExtra={estilos.valor}>{valor}</Texto>}
      </View>
      {(temColuna || icone) && (
        <View style={estilos.direita}>
          {temColuna && <Texto tamanhoFonte={tamanhos.fonte.total}>{colunaDireita}</Texto>}
          {icone && <Marca icone={icone} acao={acao} />}
        </View>
      )}
    </LinearGradient>
  );
}

const estilos = StyleSheet.create({
  caixa: {
    // As high as its text; with a basis of its own a long one would run over what follows.
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: espacos.pequeno,
    minHeight: medidas.botao,
    paddingHorizontal: espacos.pequeno,
    borderRadius: raios.campo,
  },
  textos: { flexGrow: 1, flexShrink: 1, paddingVertical: espacos.pequeno },
  direita: {
    // If only the texts could shrink, Android would shrink them to nothing before it broke the row.
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: espacos.pequeno,
    marginLeft: 'auto',
  },
  valor: { opacity: opacidades.secundario },
  espera: { width: medidas.toque },
});
