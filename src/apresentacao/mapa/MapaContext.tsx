import { createContext, useCallback, useContext, useMemo, useState, type ReactNode } from 'react';

import { Dialogo } from '@/componentes/Dialogo';
import { EnumTipoMapa, type EnumTipoMarcador } from '@/enums';
import { getAplicMapa } from '@/map/mapa';
import { getAplicParametrosMapa, type ParametrosMapa } from '@/map/parametrosMapa';
import type { Camera } from '@/platform/mapaDeRede';
import type { Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';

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
  exibirPoste: true,
  exibirConsumidor: true,
  exibirRedePrimaria: true,
  exibirRedeSecundaria: true,
  exibirTransformador: true,
  exibirSeccionador: true,
  exibirCapacitor: true,
  exibirRegulador: true,
};

/** The map moves first, then the element lights up. */
const ESPERA_DO_DESTAQUE = 2000;

function useEstadoDoMapa() {
  const [parametrosMapa, setParametros] = useState(PADRAO);
  const [centro, setCentro] = useState<Posicao>();
  const [destaque, handleDestaque] = useState<ItemDoMapa | null>(null);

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

  /** Moves the map to a place, and lights up what stands there. */
  const trocarPosicao = useCallback((posicao: Posicao, item?: ItemDoMapa) => {
    setCentro({ ...posicao });
    handleDestaque(null);
    if (item) setTimeout(() => handleDestaque(item), ESPERA_DO_DESTAQUE);
  }, []);

  const { zoomAberturaMapa: zoom } = parametrosMapa;
  const camera = useMemo((): Camera | undefined => centro && { ...centro, zoom }, [centro, zoom]);

  return useMemo(
    () => ({ parametrosMapa, camera, destaque, carregarParametrosMapa, trocarPosicao, handleDestaque }),
    [parametrosMapa, camera, destaque, carregarParametrosMapa, trocarPosicao],
  );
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
