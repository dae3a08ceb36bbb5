import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';

import { getClienteConexao } from '@/base/clienteConexao';
import { Header } from '@/componentes/Header';
import { Mapa as MapaDaPosicao } from '@/componentes/mapa/Mapa';
import { ModalOptions } from '@/componentes/ModalOptions';
import { LATITUDE_DELTA, LONGITUDE_DELTA, paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { BackgroundPadrao, estilosComuns } from '@/componentes/vistas';
import { useAppSelector } from '@/estado/estado';
import { getAplicMapa } from '@/map/mapa';

const LISTAS = [
  ['Postes', 'MapaPostes'],
  ['Inst. Transformadoras', 'MapaTransformadora'],
  ['Inst. Seccionadoras', 'MapaSeccionadora'],
  ['Inst. Reguladoras', 'MapaReguladora'],
  ['Inst. Capacitoras', 'MapaCapacitora'],
  ['Consumidores', 'MapaConsumidor'],
];
const MENU = [
  ['Configurações do mapa', 'MapaConfiguracao'],
  ['Sincronizar mapa', 'MapaDownload'],
];

const ESPERA_DO_DOWNLOAD = 1000;

/** The utility's network around the crew. */
export function Mapa() {
  const { abrir, voltar } = useNavegacao();
  const usuario = useAppSelector(estado => estado.usuario.localizacao);

  const abrirMenu = (entradas: string[][]) => () =>
    ModalOptions.abrir({
      titulo: 'Menu',
      itens: entradas.map(([descricao, rota]) => ({
        descricao,
        ativo: true,
        acao: () => {
          abrir(rota);
          ModalOptions.fechar();
        },
      })),
    });

  const baixarSeFaltar = useEffectEvent(async () => {
    if (!(await getClienteConexao().conectado())) return;
    if (await getAplicMapa().verificaExisteBanco()) return;
    setTimeout(() => abrir('MapaDownload'), ESPERA_DO_DOWNLOAD);
  });
  useEffect(() => {
    void baixarSeFaltar();
  }, []);

  return (
    <BackgroundPadrao>
      <Header
        canGoBack
        titulo="Mapa"
        corFundo={paleta.colors.gradient.azul}
        onPressBack={voltar}
        acoes={[
          { descricao: 'Listas', icone: { tipo: 'list' }, acao: abrirMenu(LISTAS) },
          { descricao: 'Menu', icone: { tipo: 'more-vert' }, acao: abrirMenu(MENU) },
        ]}
      />
      <View style={estilosComuns.flex1}>
        {usuario && (
          <MapaDaPosicao
            regiaoInicial={{ ...usuario, latitudeDelta: LATITUDE_DELTA, longitudeDelta: LONGITUDE_DELTA }}
            marcadores={[]}
            usuario={usuario}
          />
        )}
      </View>
    </BackgroundPadrao>
  );
}
