import { useEffect, useEffectEvent } from 'react';

import { getClienteConexao } from '@/base/clienteConexao';
import { avisarSemPosicao, SEM_SINAL } from '@/componentes/avisarSemPosicao';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { OPCOES_GPS } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { getEstado } from '@/estado/estado';
import { carregarGeolocalizacao } from '@/estado/fatias';
import { getAplicMapa } from '@/map/mapa';
import { posicaoAtual } from '@/platform/localizacao';
import { MotivoSemPosicao, SemPosicao, type Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';
import { mostrarToast } from '@/platform/toastSistema';

import { useMapa } from './MapaContext';

export type LugarDeAbertura = {
  /** A place to show. */
  enderecoNoMapa?: Posicao;
  /** A place to which the crew wants to go. */
  calcularRota?: Posicao;
};

const SEGUNDA_TENTATIVA = { enableHighAccuracy: false, timeout: 5000 };
const ESPERA_DO_DOWNLOAD = 1000;
const PASSAGEIROS: unknown[] = [MotivoSemPosicao.Indisponivel, MotivoSemPosicao.TempoEsgotado];

/** A device that finds nothing in time is asked once more, and need not be exact then. */
async function localizarEquipe(): Promise<Posicao> {
  try {
    return await posicaoAtual(OPCOES_GPS);
  } catch (falha) {
    if (!(falha instanceof SemPosicao && PASSAGEIROS.includes(falha.motivo))) throw falha;
    registrarErro(falha);
    return posicaoAtual(SEGUNDA_TENTATIVA);
  }
}

/** What the map does when it opens: it shows the crew, a place or the way to it, and misses no network. */
export function useAbertura({ enderecoNoMapa, calcularRota }: LugarDeAbertura): void {
  const { abrir } = useNavegacao();
  const { parametrosMapa, regiaoUsuario, carregarParametrosMapa, limparRota, ...mapa } = useMapa();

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
    if (!(await getClienteConexao().conectado())) return;
    mostrarToast('Buscando GPS...', true);
    const posicao = await localizarEquipe();
    if (!aberto()) return;
    mapa.trocarRegiao(posicao);
    mapa.trocarRegiaoDestino(destino, undefined, posicao);
  };

  const comecar = useEffectEvent(async (aberto: () => boolean) => {
    if (enderecoNoMapa) return mapa.trocarPosicao(enderecoNoMapa);
    try {
      await (calcularRota ? mostrarCaminho(calcularRota, aberto) : mostrarEquipe(aberto));
    } catch (falha) {
      registrarErro(falha);
      const semSinal = calcularRota
        ? 'Não foi possível localizar no mapa utilizando a rede atual.'
        : SEM_SINAL;
      if (aberto()) avisarSemPosicao(falha, semSinal);
    }
  });

  /** New settings and a new network show around the crew, unless the map was opened for another place. */
  const recentrar = useEffectEvent(() => {
    if (!enderecoNoMapa && !calcularRota) void mapa.centrarNaEquipe(regiaoUsuario);
  });
  // Before the opening itself: the crew may have moved since the map was last open.
  useEffect(() => recentrar(), [parametrosMapa]);

  useEffect(() => {
    let aberto = true;
    void comecar(() => aberto);
    void carregarParametrosMapa();
    void conferirRede();
    return () => {
      aberto = false;
      limparRota();
    };
  }, [carregarParametrosMapa, limparRota]);
}
