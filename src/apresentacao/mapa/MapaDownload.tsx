import { useRoute, type RouteProp } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { DefaultButton } from '@/componentes/DefaultButton';
import { Dialogo } from '@/componentes/Dialogo';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { espacos, paleta } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useNavegacao } from '@/componentes/useNavegacao';
import { BackgroundPadrao } from '@/componentes/vistas';
import { EnumTipoDialogo } from '@/enums';
import { getAplicMapa, type LinhaProgressoMapa } from '@/map/mapa';

import { useMapa } from './MapaContext';

/** `voltarPara` names the screen that asked for the map, in words; without it the way leads to the map. */
type Rotas = { MapaDownload: { voltarPara?: string } | undefined };

const desenharLinha = ({ item: { title, subTitle } }: { item: LinhaProgressoMapa }) => (
  <View style={estilos.linha}>
    <Texto>{title}</Texto>
    {subTitle.map(texto => (
      <Texto key={texto} styleExtra={estilos.detalhe}>
        {texto}
      </Texto>
    ))}
  </View>
);

/** Fetches the network map, and tells how far it is. Leaving the screen doesn't stop the download. */
export function MapaDownload() {
  const { params } = useRoute<RouteProp<Rotas, 'MapaDownload'>>();
  const voltarPara = params?.voltarPara;
  const { top, bottom } = useSafeAreaInsets();
  const navegacao = useNavegacao();
  const { carregarParametrosMapa } = useMapa();
  const [linhas, setLinhas] = useState<LinhaProgressoMapa[]>([]);
  const [fase, setFase] = useState<'baixando' | 'pronto' | 'falhou'>('baixando');
  const lista = useRef<FlatList>(null);

  const sair = () => (voltarPara ? navegacao.voltar() : navegacao.voltarPara('Mapa'));

  const concluir = () => {
    setFase('pronto');
    void carregarParametrosMapa();
    Dialogo.abrir({
      tipo: EnumTipoDialogo.Dialogo,
      titulo: 'Sucesso',
      mensagem: 'Banco atualizado com sucesso!',
      acaoPrincipal: {
        descricao: voltarPara ? `Voltar para ${voltarPara}` : 'Ir para o mapa',
        acao: sair,
      },
    });
  };
  const falhar = (falha: unknown) => {
    setFase('falhou');
    mostrarFalha(falha);
  };
  const baixar = () =>
    void getAplicMapa()
      .sincronizar(novas => setLinhas(novas))
      .then(concluir, falhar);
  const repetir = () => {
    setFase('baixando');
    baixar();
  };
  const comecar = useEffectEvent(baixar);
  useEffect(() => comecar(), []);

  return (
    <BackgroundPadrao style={{ paddingTop: top, paddingBottom: bottom }}>
      <FlatList
        ref={lista}
        data={linhas}
        renderItem={desenharLinha}
        keyExtractor={(_, posicao) => String(posicao)}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={estilos.conteudo}
        onContentSizeChange={() => lista.current?.scrollToEnd({ animated: true })}
        ListFooterComponent={
          fase === 'baixando' ? <ActivityIndicator size="large" color={paleta.colors.primary} /> : null
        }
      />
      {fase !== 'baixando' && (
        <DefaultButton style={estilos.botao} onPress={fase === 'falhou' ? repetir : sair}>
          {fase === 'falhou'
            ? 'TENTAR NOVAMENTE'
            : voltarPara
              ? `Voltar para ${voltarPara}`
              : 'IR PARA O MAPA'}
        </DefaultButton>
      )}
    </BackgroundPadrao>
  );
}

const estilos = StyleSheet.create({
  conteudo: { padding: espacos.pagina, gap: espacos.pequeno },
  linha: { gap: espacos.minimo },
  detalhe: { marginLeft: espacos.grande },
  botao: { margin: espacos.pagina },
});
