import { createContext, useCallback, useContext, useMemo, useRef, useState, type ReactNode } from 'react';

import { Dialogo } from '@/componentes/Dialogo';
import { EnumTipoMapa, type EnumTipoMarcador } from '@/enums';
import { getAplicMapa } from '@/map/mapa';
import { getAplicParametrosMapa, TODAS_AS_CAMADAS, type ParametrosMapa } from '@/map/parametrosMapa';
import type { Camera } from '@/platform/mapaDeRede';
import type { Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';

import { useRotaNoMapa } from './rota';

/** An element as the map shows it. */
export interface ItemDoMapa extends Posicao {
  tipoMarcador: EnumTipoMarcador;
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

function useEstadoDoMapa() {
  const [parametrosMapa, setParametros] = useState(PADRAO);
  const [centro, setCentro] = useState<Posicao>();
  const [regiaoUsuario, trocarRegiao] = useState<Posicao>();
  const { destaque, handleDestaque } = useDestaque();
  const { rota, tracarRota, limparRota } = useRotaNoMapa();

  const carregarParametrosMapa = useCallback(async () => {
    try {
      if (!(await getAplicMapa().verificaExisteBanco())) return;
      const gravados = await getAplicParametrosMapa().recuperarUltimaLinha();
      if (gravados) setParametros(gravados);
    } catch (falha) {
      registrarErro(falha);
      Dialogo.abrir({ mensagem: 'Erro ao carregar os parametros do mapa.' });
    }
  }, []);

  /** Where the map starts, unless it has been moved already. */
  const comecarEm = (lugar: Posicao) => setCentro(atual => atual ?? lugar);

  /** Moves the map to a place, and lights up what stands there. */
  const trocarPosicao = (posicao: Posicao, item?: ItemDoMapa) => {
    setCentro({ ...posicao });
    handleDestaque(null);
    if (item) handleDestaque(item, ESPERA_DO_MOVIMENTO);
  };

  /** Draws the way from the crew to a place, and lights up what stands there. Without a position there is none. */
  const trocarRegiaoDestino = (destino: Posicao, item?: ItemDoMapa, origem = regiaoUsuario) => {
    if (origem) {
      trocarPosicao(origem);
      void tracarRota(origem, destino);
    }
    if (item) handleDestaque(item);
  };

  const { zoomAberturaMapa: zoom } = parametrosMapa;
  const camera = useMemo((): Camera | undefined => centro && { ...centro, zoom }, [centro, zoom]);

  return {
    parametrosMapa,
    camera,
    regiaoUsuario,
    destaque,
    rota,
    carregarParametrosMapa,
    comecarEm,
    trocarRegiao,
    trocarPosicao,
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
