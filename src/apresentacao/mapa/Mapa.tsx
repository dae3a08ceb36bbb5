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
import type { PontoDoCaminho } from '@/map/caminhos';
import type { Linha, Ponto, Vista } from '@/platform/mapaDeRede';
import { distanciaGeodesica, type Posicao } from '@/platform/posicao';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

import { useAbertura, type LugarDeAbertura } from './abertura';
import { useCamadas } from './camadas';
import { lerFichas, type Ficha } from './fichas';
import { FichasDoMapa } from './FichasDoMapa';
import { useMapa, type ItemDoMapa } from './MapaContext';
import { PainelDaOrdem } from './PainelDaOrdem';
import type { Rota } from './rota';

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

const { cinza, laranja, verdeEscuro, amarelo, verde, azul, branco, vermelho, azulMapa, silver } =
  paleta.colors.padroes;
const { Postes, Transformadora, Seccionador, Reguladora, Capacitora, Consumidor, Predio } = EnumTipoMarcador;

const APARENCIAS: Partial<Record<EnumTipoMarcador, Pick<Ponto, 'cor' | 'raio'>>> = {
  [Postes]: { cor: cinza, raio: 4 },
  [Transformadora]: { cor: laranja, raio: 8 },
  [Seccionador]: { cor: amarelo, raio: 6 },
  [Reguladora]: { cor: verdeEscuro, raio: 6 },
  [Capacitora]: { cor: branco, raio: 6 },
  [Consumidor]: { cor: verde, raio: 5 },
  [Predio]: { cor: azul, raio: 8 },
};

const DESTAQUE = 'destaque';
const chaveDe = ({ tipoMarcador, id }: ItemDoMapa) => `${tipoMarcador}/${id}`;

const desenhar = (item: ItemDoMapa): Ponto => ({
  chave: chaveDe(item),
  latitude: item.latitude,
  longitude: item.longitude,
  cor: cinza,
  raio: 5,
  ...APARENCIAS[item.tipoMarcador],
});

/** Orders without a position can't be shown. */
async function lerOrdens() {
  const ordens = await getAplicEncaminhamentos().carregarDadosMapa();
  return ordens
    .map(({ id, idztsolicitacao, latitude, longitude }) => ({
      id,
      solicitacao: idztsolicitacao,
      latitude: Number(latitude),
      longitude: Number(longitude),
    }))
    .filter(({ latitude, longitude }) => latitude && longitude);
}
type Ordem = Awaited<ReturnType<typeof lerOrdens>>[number];
const NENHUMA: Ordem[] = [];

const desenharOrdem = ({ id, latitude, longitude }: Ordem): Ponto => ({
  chave: `ordem/${id}`,
  latitude,
  longitude,
  cor: vermelho,
  raio: 11,
});

const desenharCaminho =
  (cor: string) =>
  (pontos: PontoDoCaminho[]): Linha => ({ pontos, cor, largura: 4 });

const desenharRota = ({ melhor, outras }: Rota) => [
  ...outras.map(desenharCaminho(silver)),
  ...(melhor ? [melhor].map(desenharCaminho(azulMapa)) : []),
];

interface ParametrosDaTela extends LugarDeAbertura {
  /** The request to which the way leads: while it is drawn, no other shows. */
  encaminhamentoRota?: number;
  /** The crew is to press a pole, a place or a consumer unit, which is handed to the screen that asked. */
  selecionarPoste?: (id: number) => void;
  selecionarPontoEntrega?: (lugar: Posicao) => void;
  selecionarPontoEntregaUc?: (id: number) => void;
}

interface Props {
  route?: { params?: ParametrosDaTela };
}

/** The utility's network around the crew. */
export function Mapa({ route }: Props) {
  const { encaminhamentoRota, selecionarPoste, selecionarPontoEntrega, selecionarPontoEntregaUc, ...lugar } =
    route?.params ?? {};
  useAbertura(lugar);
  const { abrir, voltar } = useNavegacao();
  const { parametrosMapa, camera, destaque, rota, regiaoUsuario, ...mapa } = useMapa();
  const [vista, setVista] = useState<Vista>();
  const [fichas, setFichas] = useState<Ficha[]>([]);
  const { pontos, primaria, secundaria, ramais } = useCamadas(vista, parametrosMapa);
  const ordens = useConsulta(lerOrdens, [Encaminhamento]) ?? NENHUMA;
  const [ordemTocada, setOrdemTocada] = useState<Ordem>();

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

  const linhasDaRota = useMemo(() => desenharRota(rota), [rota]);
  const destino = linhasDaRota.length ? (ordemTocada?.solicitacao ?? encaminhamentoRota) : undefined;
  const itens = useMemo(() => Object.values(pontos).flat(), [pontos]);
  const apontando = Boolean(selecionarPoste || selecionarPontoEntregaUc);
  const desenhados = useMemo(() => {
    const marcados = ordens
      .filter(({ solicitacao }) => !destino || solicitacao === destino)
      .map(desenharOrdem);
    const rede = itens.map(desenhar);
    return [
      ...(destaque ? [{ ...desenhar(destaque), chave: DESTAQUE, cor: azulMapa, raio: 14 }] : []),
      // Orders lie above the unit that asked: a finger must find them, unless it points at the network.
      ...(apontando ? [...marcados, ...rede] : [...rede, ...marcados]),
    ];
  }, [itens, ordens, destino, destaque, apontando]);
  const linhas = useMemo(
    () => [...linhasDaRota, ...primaria, ...secundaria, ...ramais],
    [linhasDaRota, primaria, secundaria, ramais],
  );
  const usuario = useMemo(
    () => regiaoUsuario && { ...regiaoUsuario, chave: 'usuario', cor: azulMapa, raio: 7 },
    [regiaoUsuario],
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
    const ordem = ordens.find(({ id }) => chave === `ordem/${id}`);
    if (ordem) return setOrdemTocada(ordem);
    const tocado = chave === DESTAQUE ? destaque : itens.find(item => chaveDe(item) === chave);
    if (!tocado) return;
    if (selecionarPoste) return entregar(tocado, [Postes], 'Selecione um poste', selecionarPoste);
    if (selecionarPontoEntregaUc) {
      return entregar(tocado, [Consumidor, Predio], 'Selecione uma UC', selecionarPontoEntregaUc);
    }
    const juntos = itens.filter(item => distanciaGeodesica(item, tocado) <= MESMO_LUGAR);
    if (juntos.length < 2) return mostrarItem(tocado);
    ModalOptions.abrir({
      titulo: 'Selecione',
      itens: juntos.map(item => ({
        descricao: `${EnumTipoMarcador.descricao[item.tipoMarcador]} - ${item.descricao}`,
        ativo: true,
        acao: () => {
          ModalOptions.fechar();
          mostrarItem(item);
        },
      })),
    });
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
          { descricao: 'Listas', icone: { tipo: 'list' }, acao: abrirMenu(LISTAS) },
          { descricao: 'Menu', icone: { tipo: 'more-vert' }, acao: abrirMenu(MENU) },
        ]}
      />
      <View style={estilosComuns.flex1}>
        {camera && (
          <MapaVivo
            camera={camera}
            pontos={desenhados}
            linhas={linhas}
            usuario={usuario}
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
