import { memo, useCallback, useEffect, useEffectEvent, useMemo, useState } from 'react';
import { View } from 'react-native';

import { getClienteConexao } from '@/base/clienteConexao';
import { avisarSemPosicao } from '@/componentes/avisarSemPosicao';
import { Header } from '@/componentes/Header';
import { ModalOptions } from '@/componentes/ModalOptions';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { OPCOES_GPS, paleta } from '@/componentes/tema';
import { useAtual } from '@/componentes/useAtual';
import { useConsulta } from '@/componentes/useConsulta';
import { useNavegacao } from '@/componentes/useNavegacao';
import { BackgroundPadrao, estilosComuns } from '@/componentes/vistas';
import { Encaminhamento } from '@/domain/encaminhamento';
import { EnumTipoMarcador } from '@/enums';
import { getEstado, useAppSelector } from '@/estado/estado';
import { carregarGeolocalizacao } from '@/estado/fatias';
import { getAplicMapa } from '@/map/mapa';
import { posicaoAtual } from '@/platform/localizacao';
import { MapaVivoDoAparelho } from '@/platform/mapa';
import MapaDeRede, { type Ponto, type Vista } from '@/platform/mapaDeRede';
import { distanciaGeodesica } from '@/platform/posicao';
import { mostrarToast } from '@/platform/toastSistema';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

import { useCamadas } from './camadas';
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

const ESPERA_DO_DOWNLOAD = 1000;
const ESPERA_DO_DESTAQUE = 1000;
/** Elements that stand closer together, in metres, are told apart by a menu. */
const MESMO_LUGAR = 4;

const { cinza, laranja, verdeEscuro, amarelo, verde, azul, branco, vermelho, azulMapa } =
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
    .map(({ id, latitude, longitude }) => ({ id, latitude: Number(latitude), longitude: Number(longitude) }))
    .filter(({ latitude, longitude }) => latitude && longitude);
}
type Ordem = Awaited<ReturnType<typeof lerOrdens>>[number];
const NENHUMA: Ordem[] = [];

/** The map takes everything anew whenever it is drawn. */
const Rede = memo(MapaVivoDoAparelho ?? MapaDeRede);
const DOM = { style: { flex: 1 } };

/** The utility's network around the crew. */
export function Mapa() {
  const { abrir, voltar } = useNavegacao();
  const { parametrosMapa, camera, destaque, carregarParametrosMapa, trocarPosicao, handleDestaque } =
    useMapa();
  const usuario = useAppSelector(estado => estado.usuario.localizacao);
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

  const baixarSeFaltar = useEffectEvent(async () => {
    if ((await getAplicMapa().verificaExisteBanco()) || !(await getClienteConexao().conectado())) return;
    setTimeout(() => abrir('MapaDownload'), ESPERA_DO_DOWNLOAD);
  });
  const localizar = useEffectEvent(async () => {
    if (usuario) trocarPosicao(usuario);
    mostrarToast(
      usuario ? 'Exibindo a última localização obtida.\nBuscando GPS...' : 'Buscando GPS...',
      true,
    );
    const posicao = await posicaoAtual(OPCOES_GPS);
    getEstado().dispatch(carregarGeolocalizacao(posicao));
    mostrarToast('Localização atualizada', true);
    if (!usuario) trocarPosicao(posicao);
  });
  useEffect(() => {
    void carregarParametrosMapa();
    void baixarSeFaltar();
    localizar().catch(avisarSemPosicao);
  }, [carregarParametrosMapa]);

  const itens = useMemo(() => Object.values(pontos).flat(), [pontos]);
  const desenhados = useMemo(
    () => [
      ...(destaque ? [{ ...desenhar(destaque), chave: DESTAQUE, cor: azulMapa, raio: 14 }] : []),
      ...itens.map(desenhar),
      // Above the unit that asked: a finger must find them.
      ...ordens.map(({ id, latitude, longitude }) => ({
        chave: `ordem/${id}`,
        latitude,
        longitude,
        cor: vermelho,
        raio: 11,
      })),
      ...(usuario ? [{ ...usuario, chave: 'usuario', cor: azulMapa, raio: 9 }] : []),
    ],
    [itens, ordens, destaque, usuario],
  );
  const linhas = useMemo(() => [...primaria, ...secundaria, ...ramais], [primaria, secundaria, ramais]);

  const mostrarItem = (item: ItemDoMapa) => {
    setTimeout(() => handleDestaque(item), ESPERA_DO_DESTAQUE);
    lerFichas(item).then(setFichas, mostrarFalha);
  };
  const tocar = useAtual((chave: string) => {
    const ordem = ordens.find(({ id }) => chave === `ordem/${id}`);
    if (ordem) return setOrdemTocada(ordem);
    const tocado = chave === DESTAQUE ? destaque : itens.find(item => chaveDe(item) === chave);
    if (!tocado) return;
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
  const aoMover = useCallback(async (nova: Vista) => setVista(nova), []);
  const aoTocar = useCallback(async (chave: string) => tocar.current(chave), [tocar]);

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
          <Rede
            camera={camera}
            pontos={desenhados}
            linhas={linhas}
            tipo={parametrosMapa.tipoMapa}
            fundo={paleta.colors.background}
            aoMover={aoMover}
            aoTocar={aoTocar}
            dom={DOM}
          />
        )}
      </View>
      {ordemTocada && (
        <PainelDaOrdem
          id={ordemTocada.id}
          localizar={() => trocarPosicao(ordemTocada)}
          aoFechar={() => setOrdemTocada(undefined)}
        />
      )}
      <FichasDoMapa fichas={fichas} aoFechar={() => setFichas([])} />
    </BackgroundPadrao>
  );
}
