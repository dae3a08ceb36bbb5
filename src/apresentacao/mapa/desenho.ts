/*
 * Turns the elements, orders and route of the map into plain points and lines to draw. A point's
 * key is built from its kind and id, so a press can be led back to what it shows. `useDesenho`
 * takes the highlight, the route and the crew's region from the map's context, the rest from its
 * caller, and rebuilds points or lines only when one of their sources changes.
 */
import { useMemo } from 'react';

import { paleta } from '@/componentes/tema';
import { EnumTipoMarcador } from '@/enums';
import type { PontoDoCaminho } from '@/map/caminhos';
import type { Linha, Ponto } from '@/platform/mapaDeRede';

import type { Camadas } from './camadas';
import { useMapa, type ItemDoMapa } from './MapaContext';
import type { Ordem } from './ordens';
import type { Rota } from './rota';

const { azulMapa, silver } = paleta.colors.padroes;
const { Postes, Transformadora, Seccionador, Reguladora, Capacitora, Consumidor, Predio } = EnumTipoMarcador;

const FIGURAS = {
  [Postes]: 'poste',
  [Transformadora]: 'transformador',
  [Seccionador]: 'seccionador',
  [Reguladora]: 'regulador',
  [Capacitora]: 'capacitor',
  [Consumidor]: 'consumidor',
  [Predio]: 'predio',
} as const;

/** By its key the map tells what was pressed. */
export const DESTAQUE = 'destaque';
export const chaveDe = ({ tipoMarcador, id }: ItemDoMapa) => `${tipoMarcador}/${id}`;

const desenhar = (item: ItemDoMapa): Ponto => ({
  chave: chaveDe(item),
  latitude: item.latitude,
  longitude: item.longitude,
  figura: FIGURAS[item.tipoMarcador],
});

/**
 * An element that is highlighted may also be among the `itens`; the fixed key keeps the two points
 * apart.
 */
const destacar = (item: ItemDoMapa): Ponto => ({
  ...desenhar(item),
  chave: DESTAQUE,
  figura: `${FIGURAS[item.tipoMarcador]}_destaque`,
});

export const chaveDaOrdem = ({ id }: Ordem) => `ordem/${id}`;

const desenharOrdem = (ordem: Ordem): Ponto => ({
  chave: chaveDaOrdem(ordem),
  latitude: ordem.latitude,
  longitude: ordem.longitude,
  figura: 'servico',
});

const desenharCaminho =
  (cor: string) =>
  (pontos: PontoDoCaminho[]): Linha => ({ pontos, cor, largura: 4 });

/**
 * `melhor` is missing while only the choice is shown, so the silver lines can stand alone; the
 * blue one comes after them.
 */
const desenharRota = ({ melhor, outras }: Rota) => [
  ...outras.map(desenharCaminho(silver)),
  ...(melhor ? [desenharCaminho(azulMapa)(melhor)] : []),
];

interface Cena extends Omit<Camadas, 'pontos'> {
  itens: ItemDoMapa[];
  ordens: Ordem[];
  /** The request to which the way leads: while it is drawn, no other shows. */
  destino?: number;
}

/** What the map shows over the land: the network, the orders, the way and the crew. */
export function useDesenho({ itens, ordens, destino, primaria, secundaria, ramais }: Cena) {
  const { destaque, rota, regiaoUsuario } = useMapa();
  const caminhos = useMemo(() => desenharRota(rota), [rota]);
  // Without a drawn way `destino` is ignored, and all orders show again.
  const unica = caminhos.length ? destino : undefined;

  const pontos = useMemo(() => {
    // `destino` is compared with the request, not with the order's own `id`: the two numbers can
    // differ.
    const marcados = ordens.filter(({ solicitacao }) => !unica || solicitacao === unica);
    return [
      ...itens.map(desenhar),
      ...(destaque ? [destacar(destaque)] : []),
      // Above the unit that asked.
      ...marcados.map(desenharOrdem),
    ];
  }, [itens, ordens, unica, destaque]);
  const linhas = useMemo(
    () => [...caminhos, ...primaria, ...secundaria, ...ramais],
    [caminhos, primaria, secundaria, ramais],
  );
  return { pontos, linhas, usuario: regiaoUsuario };
}
