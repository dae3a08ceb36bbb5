import { useCallback, useRef, useState } from 'react';

import { getClienteConexao } from '@/base/clienteConexao';
import { esperar } from '@/base/espera';
import { avisarSemPosicao } from '@/componentes/avisarSemPosicao';
import { oferecerAparelho } from '@/componentes/mapa/mapaDoAparelho';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { useAtual } from '@/componentes/useAtual';
import { caminhosDe, type PontoDoCaminho } from '@/map/caminhos';
import { getAplicServicosMapas } from '@/map/servicosMapas';
import type { Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';
import { mostrarToast } from '@/platform/toastSistema';

/** The fastest way and the others. */
export interface Rota {
  melhor?: PontoDoCaminho[];
  outras: PontoDoCaminho[][];
}

/** A way that the crew asks for. */
interface Caminho {
  /** Finds out where it begins. */
  localizar: () => Promise<Posicao>;
  /** Shows that place. */
  aoPartir: (de: Posicao) => void;
  ate: Posicao;
}

const SEM_SINAL_NA_REDE = 'Não foi possível localizar no mapa utilizando a rede atual.';
const SEM_ROTA: Rota = { outras: [] };
/** The crew sees the choice first, then the best of it. */
const ESPERA_DA_MELHOR = 1400;

/** The route on the map. Only the one that was asked for last counts, and none after `limparRota`. */
export function useRotaNoMapa() {
  const [rota, setRota] = useState(SEM_ROTA);
  const rotaAtual = useAtual(rota);
  const pedidos = useRef(0);
  /** What was asked for and isn't drawn yet. */
  const pendente = useRef<Caminho>(undefined);

  const trocarRota = useCallback((nova: Rota) => {
    pedidos.current++;
    pendente.current = undefined;
    setRota(nova);
  }, []);
  const limparRota = useCallback(() => trocarRota(SEM_ROTA), [trocarRota]);

  const tracarRota = useCallback(async (caminho: Caminho) => {
    const { localizar, aoPartir, ate } = caminho;
    const pedido = ++pedidos.current;
    const vale = () => pedido === pedidos.current;
    pendente.current = caminho;
    try {
      const conectado = await getClienteConexao().conectado();
      if (!vale()) return;
      if (!conectado) return oferecerAparelho(ate);
      mostrarToast('Buscando GPS...', true);
      const de = await localizar().catch(falha => {
        registrarErro(falha);
        if (vale()) avisarSemPosicao(falha, SEM_SINAL_NA_REDE);
      });
      if (!de || !vale()) return;
      aoPartir(de);
      mostrarToast('Traçando a rota solicitada...');
      setRota(SEM_ROTA);
      const { data } = await getAplicServicosMapas().tracarRotaMapsDirections(de, ate);
      if (!vale()) return;
      const [melhor, ...outras] = caminhosDe(data);
      setRota({ outras });
      await esperar(ESPERA_DA_MELHOR);
      if (vale()) setRota({ melhor, outras });
    } catch (falha) {
      if (vale()) mostrarFalha(falha);
    } finally {
      if (vale()) pendente.current = undefined;
    }
  }, []);

  /** Another map opens over this one, and begins without a route. The answer brings this one's back. */
  const guardarRota = () => {
    const guardada = rotaAtual.current;
    const caminho = pendente.current;
    limparRota();
    return () => {
      trocarRota(guardada);
      if (caminho) void tracarRota(caminho);
    };
  };

  return { rota, tracarRota, limparRota, guardarRota };
}
