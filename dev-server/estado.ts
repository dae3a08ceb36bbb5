import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { unico } from '@/base/unico';

import { criarMapa } from './dados/mapa';
import { empresa, parametros } from './dados/parametros';
import type { Despacho } from './encaminhamentos';
import type { Foto, Operacao } from './fila';
import { criarListas } from './listas';
import type { Pedido } from './pedido';

export interface Sessao {
  usuario: number;
  /** Set it to 0, and the server finds the token expired. */
  expira: number;
  /** The device has no orders yet: it is sent all of them until it confirms some. */
  vazio?: boolean;
}

export const criarEstado = (grande?: boolean) => ({
  /** Every request since the start, in the order of arrival. */
  pedidos: [] as Pedido[],
  /** The first is handed out, and each of them lets users in. */
  stringsConexao: ['Server=central;Database=atendimento;Application=zelto'],
  /** By access token. */
  sessoes: new Map<string, Sessao>(),
  /** By list id. */
  listas: criarListas(grande),
  empresa: { ...empresa },
  parametros: { ...parametros },
  /** Ids that the server names as changed though no device knows them. */
  listasDesconhecidas: [] as number[],
  /** Whether the version check asks the devices to update the app. */
  haVersaoNova: false,
  /** The installer of the new version: an empty package, but a signed one. */
  instalador: unico((): Buffer => readFileSync(join(__dirname, 'dados/zelto.apk'))),
  /** Everything dispatched so far; change an entry before the device fetches it to try a faulty one. */
  despachos: [] as Despacho[],
  /** Work orders that a unit has confirmed: unit/code. */
  confirmados: new Set<string>(),
  /** The operations that the devices sent, by unit and id, in the order of arrival. */
  fila: new Map<string, Operacao>(),
  fotos: [] as Foto[],
  /** The file of the network map; made when a device first asks for it. */
  mapa: unico(() => criarMapa(grande ? 500_000 : undefined)),
  /** Moment of the last presence report of each mobile unit. */
  unidadesOnline: new Map<number, Date>(),
});

export type Estado = ReturnType<typeof criarEstado>;
