import { createContext, useCallback, useContext, useMemo, useRef, useState, type ReactNode } from 'react';

import { Dialogo } from '@/componentes/Dialogo';
import { temTerra } from '@/componentes/mapa/MapaVivo';
import { useAtual } from '@/componentes/useAtual';
import { EnumTipoMapa, type EnumTipoMarcador } from '@/enums';
import { getEstado } from '@/estado/estado';
import { getAplicPontoSc } from '@/map/familias';
import { getAplicMapa } from '@/map/mapa';
import { getAplicParametrosMapa, TODAS_AS_CAMADAS, type ParametrosMapa } from '@/map/parametrosMapa';
import type { Area, Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';

import { localizarEquipe } from './localizarEquipe';
import { lerOrdens } from './ordens';
import { useRotaNoMapa } from './rota';

/** Lines have no picture of their own. */
export type TipoDeItem = Exclude<
  EnumTipoMarcador,
  typeof EnumTipoMarcador.RedePrimaria | typeof EnumTipoMarcador.RedeSecundaria
>;

/** An element as the map shows it. */
export interface ItemDoMapa extends Posicao {
  tipoMarcador: TipoDeItem;
  id: number;
  descricao: string;
}

/** Until the crew has settings of its own. */
const PADRAO: ParametrosMapa = {
  tipoMapa: EnumTipoMapa.Normal,
  zoomAberturaMapa: 19,
  zoomRedePrimaria: 20,
  ...TODAS_AS_CAMADAS,
};

const ALTO_MAR: Posicao = { latitude: 0, longitude: 0 };

const estaNaRede = (lugar: Posicao) =>
  getAplicPontoSc()
    .cercam(lugar)
    .catch(() => false);

/**
 * The first of these places that lies in the network, else any place in the network. Without a network, the first
 * place.
 */
const lugarNaRede = async (lugares: Posicao[]) =>
  (await getAplicPontoSc()
    .lugarEntreEles(lugares)
    .catch(() => undefined)) ??
  lugares[0] ??
  ALTO_MAR;

const ESPERA_DO_DESTAQUE = 1000;
/** The map moves first, then the element lights up. */
const ESPERA_DO_MOVIMENTO = 2000;

/** The element that lights up, a moment after it was asked for. A later one takes its place. */
function useDestaque() {
  const [destaque, setDestaque] = useState<ItemDoMapa | null>(null);
  const espera = useRef<ReturnType<typeof setTimeout>>(undefined);
  const handleDestaque = (item: ItemDoMapa | null, depois = ESPERA_DO_DESTAQUE) => {
    clearTimeout(espera.current);
    if (item) espera.current = setTimeout(() => setDestaque(item), depois);
    else setDestaque(null);
  };
  return { destaque, handleDestaque };
}

interface MapaAberto {
  /** Its middle, also where the crew has dragged it. */
  meio?: Posicao;
  /** It was opened for another place than the crew's. */
  semEquipe: boolean;
  fechado?: true;
}

function useEstadoDoMapa() {
  const [parametrosMapa, setParametros] = useState(PADRAO);
  const [centro, setCentro] = useState<Posicao & { movimento: number }>();
  const [regiaoUsuario, trocarRegiao] = useState<Posicao>();
  const { destaque, handleDestaque } = useDestaque();
  const { rota, tracarRota, limparRota, guardarRota } = useRotaNoMapa();
  const centroAtual = useAtual(centro);
  const regiaoAtual = useAtual(regiaoUsuario);
  /** Counts the moves. If a newer one begins while a place is looked up, the older one is dropped. */
  const movimentos = useRef(0);
  /** The move with which the map was last opened. */
  const abertura = useRef(0);
  /** Counts what the crew asks to see. */
  const pedidos = useRef(0);
  /** The upper one of the open maps. */
  const aberto = useRef<MapaAberto>({ semEquipe: false });

  const carregarParametrosMapa = useCallback(async () => {
    try {
      if (!(await getAplicMapa().verificaExisteBanco())) return;
      const gravados = await getAplicParametrosMapa().recuperarUltimaLinha();
      // Always a new object: with it the screens read the new map, also when its settings are the same.
      setParametros(atuais => gravados ?? { ...atuais });
    } catch (falha) {
      registrarErro(falha);
      Dialogo.abrir({ mensagem: 'Erro ao carregar os parametros do mapa.' });
    }
  }, []);

  const mover = (posicao: Posicao) => {
    aberto.current.meio = posicao;
    setCentro({ ...posicao, movimento: ++movimentos.current });
    handleDestaque(null);
  };

  const anotarMeio = useCallback(({ sul, norte, oeste, leste }: Area) => {
    aberto.current.meio = { latitude: (sul + norte) / 2, longitude: (oeste + leste) / 2 };
  }, []);

  /** A map opens, maybe over another one. The answer closes it, and the lower one shows again what it did. */
  const abrirMapa = (semEquipe: boolean) => {
    const deBaixo = aberto.current;
    const devolverRota = guardarRota();
    const deCima: MapaAberto = { semEquipe };
    aberto.current = deCima;
    return () => {
      deCima.fechado = true;
      // On the way home all maps close together, the lowest one first.
      if (deBaixo.fechado) return;
      aberto.current = deBaixo;
      devolverRota();
      if (deBaixo.meio) mover(deBaixo.meio);
    };
  };

  /** Moves the map to a place, and lights up what stands there. */
  const trocarPosicao = (posicao: Posicao, item?: ItemDoMapa) => {
    pedidos.current++;
    mover(posicao);
    if (item) handleDestaque(item, ESPERA_DO_MOVIMENTO);
  };

  /**
   * Where the crew is. If that lies outside of a map that shows only the network, the map stays where it is, or shows an
   * order. What it showed before it was opened comes last.
   */
  const lugarDaEquipe = async (equipe?: Posicao | null): Promise<Posicao> => {
    if (equipe && (temTerra || (await estaNaRede(equipe)))) return equipe;
    const centro = centroAtual.current;
    const ordens = await lerOrdens().catch(() => []);
    const desdeAbertura = centro && centro.movimento > abertura.current;
    const lugares = desdeAbertura ? [equipe, centro, ...ordens] : [equipe, ...ordens, centro];
    return lugarNaRede(lugares.filter(lugar => !!lugar));
  };

  /**
   * Moves the map to the crew and answers whether it did. One that was opened for another place stays there, and one that
   * shows only the network doesn't leave it.
   */
  const centrarNaEquipe = async (equipe?: Posicao | null, abrindo = false): Promise<boolean> => {
    if (aberto.current.semEquipe) return false;
    const movimento = ++movimentos.current;
    if (abrindo) abertura.current = movimento;
    const lugar = await lugarDaEquipe(equipe);
    if (movimento === movimentos.current && lugar !== centroAtual.current) mover(lugar);
    return lugar === equipe;
  };

  /** Where the crew is, or was when the device last knew. */
  const localizarOuLembrar = async () => {
    try {
      return await localizarEquipe();
    } catch (falha) {
      const ultima = regiaoAtual.current ?? getEstado().getState().usuario.localizacao;
      if (!ultima) throw falha;
      registrarErro(falha);
      return ultima;
    }
  };

  /**
   * Draws the way from the crew to a place, and lights up what stands there. If the crew asks to see something else while
   * it is located, the map stays with that.
   */
  const trocarRegiaoDestino = (destino: Posicao, item?: ItemDoMapa, localizar = localizarOuLembrar) => {
    const pedido = ++pedidos.current;
    return tracarRota({
      localizar,
      aoPartir: origem => {
        trocarRegiao(origem);
        if (pedido !== pedidos.current) return;
        mover(origem);
        if (item) handleDestaque(item);
      },
      ate: destino,
    });
  };

  const { zoomAberturaMapa: zoom } = parametrosMapa;
  const camera = useMemo(() => centro && { ...centro, zoom }, [centro, zoom]);

  return {
    parametrosMapa,
    camera,
    regiaoUsuario,
    destaque,
    rota,
    carregarParametrosMapa,
    abrirMapa,
    anotarMeio,
    trocarRegiao,
    trocarPosicao,
    centrarNaEquipe,
    trocarRegiaoDestino,
    limparRota,
    handleDestaque,
  };
}

const Contexto = createContext<ReturnType<typeof useEstadoDoMapa> | null>(null);

/** What the screens of the map share. */
export function MapaProvider({ children }: { children: ReactNode }) {
  return <Contexto.Provider value={useEstadoDoMapa()}>{children}</Contexto.Provider>;
}

export function useMapa() {
  const mapa = useContext(Contexto);
  if (!mapa) throw new Error('A tela precisa de um MapaProvider.');
  return mapa;
}
