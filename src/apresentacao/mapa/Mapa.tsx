import { useCallback, useMemo, useState } from 'react';
import { View } from 'react-native';

import { Dialogo } from '@/componentes/Dialogo';
import { Header } from '@/componentes/Header';
import { MapaVivo } from '@/componentes/mapa/MapaVivo';
import { ModalOptions } from '@/componentes/ModalOptions';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { paleta } from '@/componentes/tema';
import { useAtual } from '@/componentes/useAtual';
import { useConsulta } from '@/componentes/useConsulta';
import { useNavegacao } from '@/componentes/useNavegacao';
import { BackgroundPadrao, estilosComuns } from '@/componentes/vistas';
import { Encaminhamento } from '@/domain/encaminhamento';
import { EnumTipoMarcador } from '@/enums';
import type { Vista } from '@/platform/mapaDeRede';
import { distanciaGeodesica, type Posicao } from '@/platform/posicao';

import { useAbertura, type LugarDeAbertura } from './abertura';
import { useCamadas } from './camadas';
import { chaveDaOrdem, chaveDe, DESTAQUE, lerOrdens, useDesenho, type Ordem } from './desenho';
import { lerFichas, type Ficha } from './fichas';
import { FichasDoMapa } from './FichasDoMapa';
import { useMapa, type ItemDoMapa } from './MapaContext';
import { PainelDaOrdem } from './PainelDaOrdem';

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

/** The screen that asked is back by then. */
const ESPERA_DA_ESCOLHA = 1000;
/** Elements that stand closer together, in metres, are told apart by a menu. */
const MESMO_LUGAR = 4;

const { Postes, Consumidor, Predio } = EnumTipoMarcador;
const NENHUMA: Ordem[] = [];

interface ParametrosDaTela extends LugarDeAbertura {
  /** The request to which the way leads. */
  encaminhamentoRota?: number;
  /** The crew is to press a pole, a place or a consumer unit, which is handed to the screen that asked. */
  selecionarPoste?: (id: number) => void;
  selecionarPontoEntrega?: (lugar: Posicao) => void;
  selecionarPontoEntregaUc?: (id: number) => void;
}

interface Props {
  route?: { params?: ParametrosDaTela };
}

/** Each entry closes the menu. */
const abrirMenu = (titulo: string, entradas: { descricao: string; acao: () => void }[]) =>
  ModalOptions.abrir({
    titulo,
    itens: entradas.map(({ descricao, acao }) => ({
      descricao,
      acao: () => {
        ModalOptions.fechar();
        acao();
      },
    })),
  });

/** The utility's network around the crew. */
export function Mapa({ route }: Props) {
  const { encaminhamentoRota, selecionarPoste, selecionarPontoEntrega, selecionarPontoEntregaUc, ...lugar } =
    route?.params ?? {};
  useAbertura(lugar);
  const { abrir, voltar } = useNavegacao();
  const { parametrosMapa, camera, destaque, ...mapa } = useMapa();
  const [vista, setVista] = useState<Vista>();
  const [fichas, setFichas] = useState<Ficha[]>([]);
  const { pontos, ...linhas } = useCamadas(vista, parametrosMapa);
  const itens = useMemo(() => Object.values(pontos).flat(), [pontos]);
  const ordens = useConsulta(lerOrdens, [Encaminhamento]) ?? NENHUMA;
  const [ordemTocada, setOrdemTocada] = useState<Ordem>();

  const desenho = useDesenho({
    ...linhas,
    itens,
    ordens,
    destino: ordemTocada?.solicitacao ?? encaminhamentoRota,
    apontando: Boolean(selecionarPoste || selecionarPontoEntregaUc),
  });

  const abrirRotas = (rotas: string[][]) =>
    abrirMenu(
      'Menu',
      rotas.map(([descricao, rota]) => ({ descricao, acao: () => abrir(rota) })),
    );
  const mostrarItem = (item: ItemDoMapa) => {
    mapa.handleDestaque(item);
    lerFichas(item).then(setFichas, mostrarFalha);
  };
  const entregar = (
    item: ItemDoMapa,
    tipos: EnumTipoMarcador[],
    pedido: string,
    receber: (id: number) => void,
  ) => {
    if (!tipos.includes(item.tipoMarcador)) return Dialogo.abrir({ mensagem: pedido });
    voltar();
    setTimeout(() => receber(item.id), ESPERA_DA_ESCOLHA);
  };
  const tocar = useAtual((chave: string) => {
    const ordem = ordens.find(cada => chaveDaOrdem(cada) === chave);
    if (ordem) return setOrdemTocada(ordem);
    const tocado = chave === DESTAQUE ? destaque : itens.find(item => chaveDe(item) === chave);
    if (!tocado) return;
    if (selecionarPoste) return entregar(tocado, [Postes], 'Selecione um poste', selecionarPoste);
    if (selecionarPontoEntregaUc) {
      return entregar(tocado, [Consumidor, Predio], 'Selecione uma UC', selecionarPontoEntregaUc);
    }
    const juntos = itens.filter(item => distanciaGeodesica(item, tocado) <= MESMO_LUGAR);
    if (juntos.length < 2) return mostrarItem(tocado);
    abrirMenu(
      'Selecione',
      juntos.map(item => ({
        descricao: `${EnumTipoMarcador.descricao[item.tipoMarcador]} - ${item.descricao}`,
        acao: () => mostrarItem(item),
      })),
    );
  });
  const tocarLugar = useAtual((tocado: Posicao) => {
    if (!selecionarPontoEntrega) return;
    selecionarPontoEntrega(tocado);
    voltar();
  });
  const aoMover = useCallback(async (nova: Vista) => setVista(nova), []);
  const aoTocar = useCallback(async (chave: string) => tocar.current(chave), [tocar]);
  const aoTocarLugar = useCallback(async (tocado: Posicao) => tocarLugar.current(tocado), [tocarLugar]);

  return (
    <BackgroundPadrao>
      <Header
        canGoBack
        titulo="Mapa"
        corFundo={paleta.colors.gradient.azul}
        onPressBack={voltar}
        acoes={[
          { descricao: 'Listas', icone: { tipo: 'list' }, acao: () => abrirRotas(LISTAS) },
          { descricao: 'Menu', icone: { tipo: 'more-vert' }, acao: () => abrirRotas(MENU) },
        ]}
      />
      <View style={estilosComuns.flex1}>
        {camera && (
          <MapaVivo
            camera={camera}
            {...desenho}
            tipo={parametrosMapa.tipoMapa}
            aoMover={aoMover}
            aoTocar={aoTocar}
            aoTocarLugar={aoTocarLugar}
          />
        )}
      </View>
      {ordemTocada && (
        <PainelDaOrdem
          id={ordemTocada.id}
          localizar={() => mapa.trocarPosicao(ordemTocada)}
          tracarRota={() => mapa.trocarRegiaoDestino(ordemTocada)}
          aoFechar={() => {
            setOrdemTocada(undefined);
            mapa.limparRota();
          }}
        />
      )}
      <FichasDoMapa fichas={fichas} aoFechar={() => setFichas([])} />
    </BackgroundPadrao>
  );
}
