import { memo } from 'react';

import { paleta } from '@/componentes/tema';
import { MapaVivoDoAparelho } from '@/platform/mapa';
import MapaDeRede, { type MapaDeRedeProps } from '@/platform/mapaDeRede';

/** Whether the map shows the land, also where the utility has no network. */
export const temTerra = Boolean(MapaVivoDoAparelho);

/** The map takes everything anew whenever it is drawn. */
const Mapa = memo(MapaVivoDoAparelho ?? MapaDeRede);
const DOM = { style: { flex: 1 } };

/** A map that moves under the finger: the device's own, where there is one. */
export const MapaVivo = (props: Omit<MapaDeRedeProps, 'fundo' | 'dom'>) => (
  <Mapa {...props} fundo={paleta.colors.background} dom={DOM} />
);
