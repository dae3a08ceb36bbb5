import { LinearGradient } from 'expo-linear-gradient';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { textoInformado } from '@/base/textos';

import { BotaoIcone, Icone, type FamiliaDeIcones } from './Icone';
import { direcoes, emPar, espacos, medidas, opacidades, paleta, raios, tamanhos, type Par } from './tema';
import { Texto } from './Texto';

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

/** A labelled value that is only read. */
export function TextoContainer({
  titulo,
  descricao,
  colunaDireita,
  icone,
  acao,
  corFundo = paleta.colors.surface,
  inverteCores = false,
}: Props) {
  const [de, ate] = emPar(corFundo);
  const valor = typeof descricao === 'string' ? textoInformado(descricao) : descricao;
  return (
    <LinearGradient
      {...direcoes.horizontal}
      colors={inverteCores ? [ate, de] : [de, ate]}
      style={estilos.caixa}
    >
      <View style={estilos.textos}>
        {!!titulo && <Texto estiloFonte={paleta.fonts.medium}>{titulo}</Texto>}
        {valor != null && valor !== '' && <Texto styleExtra={estilos.valor}>{valor}</Texto>}
      </View>
      {colunaDireita != null && colunaDireita !== '' && (
        <Texto tamanhoFonte={tamanhos.fonte.total}>{colunaDireita}</Texto>
      )}
      {icone && <Marca icone={icone} acao={acao} />}
    </LinearGradient>
  );
}

const estilos = StyleSheet.create({
  caixa: {
    // As high as its text; with a basis of its own a long one would run over what follows.
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: espacos.pequeno,
    minHeight: medidas.botao,
    paddingHorizontal: espacos.pequeno,
    borderRadius: raios.campo,
  },
  textos: { flex: 1, paddingVertical: espacos.pequeno },
  valor: { opacity: opacidades.secundario },
  espera: { width: medidas.toque },
});
