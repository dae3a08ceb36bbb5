import { useEffect, useEffectEvent, useLayoutEffect } from 'react';

import { getClienteConexao } from '@/base/clienteConexao';
import { avisarSemPosicao, SEM_SINAL } from '@/componentes/avisarSemPosicao';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { useNavegacao } from '@/componentes/useNavegacao';
import { getEstado } from '@/estado/estado';
import { carregarGeolocalizacao } from '@/estado/fatias';
import { getAplicMapa } from '@/map/mapa';
import type { Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';
import { mostrarToast } from '@/platform/toastSistema';

import { localizarEquipe } from './localizarEquipe';
import { useMapa } from './MapaContext';

export type LugarDeAbertura = {
  /** A place to show. */
  enderecoNoMapa?: Posicao;
  /** A place to which the crew wants to go. */
  calcularRota?: Posicao;
};

const ESPERA_DO_DOWNLOAD = 1000;

/** What the map does when it opens: it shows the crew, a place or the way to it, and misses no network. */
export function useAbertura({ enderecoNoMapa, calcularRota }: LugarDeAbertura): void {
  const { abrir } = useNavegacao();
  const { parametrosMapa, regiaoUsuario, carregarParametrosMapa, ...mapa } = useMapa();

  const conferirRede = useEffectEvent(async () => {
    const baixar = () => setTimeout(() => abrir('MapaDownload'), ESPERA_DO_DOWNLOAD);
    try {
      const existe = await getAplicMapa().verificaExisteBanco();
      if (!existe && (await getClienteConexao().conectado())) baixar();
    } catch (falha) {
      mostrarFalha(falha);
      baixar();
    }
  });

  const mostrarEquipe = async (aberto: () => boolean) => {
    const guardada = getEstado().getState().usuario.localizacao;
    if (guardada) mapa.trocarRegiao(guardada);
    const mostrada = await mapa.centrarNaEquipe(guardada, true);
    mostrarToast(
      guardada ? 'Exibindo a última localização obtida.\nBuscando GPS...' : 'Buscando GPS...',
      true,
    );
    const posicao = await localizarEquipe();
    getEstado().dispatch(carregarGeolocalizacao(posicao));
    if (!aberto()) return;
    mapa.trocarRegiao(posicao);
    mostrarToast('Localização atualizada', true);
    if (!mostrada) await mapa.centrarNaEquipe(posicao);
  };

  const mostrarCaminho = async (destino: Posicao, aberto: () => boolean) => {
    mapa.trocarPosicao(destino);
    const conectado = await getClienteConexao().conectado();
    if (conectado && aberto()) await mapa.trocarRegiaoDestino(destino, undefined, localizarEquipe);
  };

  const comecar = useEffectEvent(async (aberto: () => boolean) => {
    if (enderecoNoMapa) return mapa.trocarPosicao(enderecoNoMapa);
    if (calcularRota) return mostrarCaminho(calcularRota, aberto);
    try {
      await mostrarEquipe(aberto);
    } catch (falha) {
      registrarErro(falha);
      if (aberto()) avisarSemPosicao(falha, SEM_SINAL);
    }
  });

  const abrirMapa = useEffectEvent(() => mapa.abrirMapa(Boolean(enderecoNoMapa ?? calcularRota)));
  // Before the map itself, which tells at once what it shows.
  useLayoutEffect(() => abrirMapa(), []);

  /** New settings and a new network show around the crew. */
  const recentrar = useEffectEvent(() => void mapa.centrarNaEquipe(regiaoUsuario));
  // Before the opening itself: the crew may have moved since the map was last open.
  useEffect(() => recentrar(), [parametrosMapa]);

  useEffect(() => {
    let aberto = true;
    void comecar(() => aberto);
    void carregarParametrosMapa();
    void conferirRede();
    return () => {
      aberto = false;
    };
  }, [carregarParametrosMapa]);
}
