import { useMemo } from 'react';

import { paleta } from '@/componentes/tema';
import { EnumTipoMarcador } from '@/enums';
import type { PontoDoCaminho } from '@/map/caminhos';
import type { Linha, Ponto } from '@/platform/mapaDeRede';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

import type { Camadas } from './camadas';
import { useMapa, type ItemDoMapa } from './MapaContext';
import type { Rota } from './rota';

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

/** By its key the map tells what was pressed. */
export const DESTAQUE = 'destaque';
export const chaveDe = ({ tipoMarcador, id }: ItemDoMapa) => `${tipoMarcador}/${id}`;

const desenhar = (item: ItemDoMapa): Ponto => ({
  chave: chaveDe(item),
  latitude: item.latitude,
  longitude: item.longitude,
  cor: cinza,
  raio: 5,
  ...APARENCIAS[item.tipoMarcador],
});

/** Orders without a position can't be shown. */
export async function lerOrdens() {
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
export type Ordem = Awaited<ReturnType<typeof lerOrdens>>[number];

export const chaveDaOrdem = ({ id }: Ordem) => `ordem/${id}`;

const desenharOrdem = (ordem: Ordem): Ponto => ({
  chave: chaveDaOrdem(ordem),
  latitude: ordem.latitude,
  longitude: ordem.longitude,
  cor: vermelho,
  raio: 11,
});

const desenharCaminho =
  (cor: string) =>
  (pontos: PontoDoCaminho[]): Linha => ({ pontos, cor, largura: 4 });

const desenharRota = ({ melhor, outras }: Rota) => [
  ...outras.map(desenharCaminho(silver)),
  ...(melhor ? [desenharCaminho(azulMapa)(melhor)] : []),
];

interface Cena extends Omit<Camadas, 'pontos'> {
  itens: ItemDoMapa[];
  ordens: Ordem[];
  /** The request to which the way leads: while it is drawn, no other shows. */
  destino?: number;
  /** The crew is to press an element of the network. */
  apontando: boolean;
}

/** What the map shows over the land: the network, the orders, the way and the crew. */
export function useDesenho({ itens, ordens, destino, apontando, primaria, secundaria, ramais }: Cena) {
  const { destaque, rota, regiaoUsuario } = useMapa();
  const caminhos = useMemo(() => desenharRota(rota), [rota]);
  const unica = caminhos.length ? destino : undefined;

  const pontos = useMemo(() => {
    const marcados = ordens.filter(({ solicitacao }) => !unica || solicitacao === unica).map(desenharOrdem);
    const rede = itens.map(desenhar);
    return [
      ...(destaque ? [{ ...desenhar(destaque), chave: DESTAQUE, cor: azulMapa, raio: 14 }] : []),
      // Orders lie above the unit that asked: a finger must find them, unless it points at the network.
      ...(apontando ? [...marcados, ...rede] : [...rede, ...marcados]),
    ];
  }, [itens, ordens, unica, destaque, apontando]);
  const linhas = useMemo(
    () => [...caminhos, ...primaria, ...secundaria, ...ramais],
    [caminhos, primaria, secundaria, ramais],
  );
  const usuario = useMemo(
    () => regiaoUsuario && { ...regiaoUsuario, chave: 'usuario', cor: azulMapa, raio: 7 },
    [regiaoUsuario],
  );
  return { pontos, linhas, usuario };
}
