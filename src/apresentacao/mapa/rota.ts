import { useCallback, useRef, useState } from 'react';

import { getClienteConexao } from '@/base/clienteConexao';
import { avisarSemPosicao } from '@/componentes/avisarSemPosicao';
import { oferecerAparelho } from '@/componentes/mapa/mapaDoAparelho';
import { mostrarFalha } from '@/componentes/mostrarFalha';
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
  const pedidos = useRef(0);

  const limparRota = useCallback(() => {
    pedidos.current++;
    setRota(SEM_ROTA);
  }, []);

  const tracarRota = useCallback(async ({ localizar, aoPartir, ate }: Caminho) => {
    const pedido = ++pedidos.current;
    const vale = () => pedido === pedidos.current;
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
    try {
      const { data } = await getAplicServicosMapas().tracarRotaMapsDirections(de, ate);
      if (!vale()) return;
      const [melhor, ...outras] = caminhosDe(data);
      setRota({ outras });
      setTimeout(() => vale() && setRota({ melhor, outras }), ESPERA_DA_MELHOR);
    } catch (falha) {
      if (vale()) mostrarFalha(falha);
    }
  }, []);

  return { rota, tracarRota, limparRota };
}
