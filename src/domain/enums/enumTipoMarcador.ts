/*
 * Numbers the things shown on the map and gives those with a marker a label, an icon name and a
 * highlighted picture. The three tables share one key type that leaves out the two networks, so a
 * lookup with 7 or 8 gives undefined and callers must expect that.
 */
import type { ImageSourcePropType } from 'react-native';

import type { Tabela } from './tabela';

export enum EnumTipoMarcador {
  Postes = 0,
  Transformadora = 1,
  /**
   * The numbering skips 2, so a position in a list of the members is not their value.
   */
  Seccionador = 3,
  Reguladora = 4,
  Capacitora = 5,
  Consumidor = 6,
  RedePrimaria = 7,
  RedeSecundaria = 8,
  Predio = 9,
}

/** The two networks are drawn as lines and have no marker. */
type ComMarcador = Exclude<EnumTipoMarcador, EnumTipoMarcador.RedePrimaria | EnumTipoMarcador.RedeSecundaria>;

/**
 * These are the display texts; the icon names below are a separate set, with 'Reguladora' here and
 * 'regulador' there.
 */
export const EnumTipoMarcadorIconeDescricao: Tabela<ComMarcador> = {
  [EnumTipoMarcador.Postes]: 'Postes',
  [EnumTipoMarcador.Transformadora]: 'Transformador',
  [EnumTipoMarcador.Seccionador]: 'Seccionador',
  [EnumTipoMarcador.Reguladora]: 'Reguladora',
  [EnumTipoMarcador.Capacitora]: 'Capacitora',
  [EnumTipoMarcador.Consumidor]: 'Consumidor',
  [EnumTipoMarcador.Predio]: 'Predio',
};

export const EnumTipoMarcadorIcone: Tabela<ComMarcador> = {
  [EnumTipoMarcador.Postes]: 'poste',
  [EnumTipoMarcador.Transformadora]: 'transformador',
  [EnumTipoMarcador.Seccionador]: 'seccionador',
  [EnumTipoMarcador.Reguladora]: 'regulador',
  [EnumTipoMarcador.Capacitora]: 'capacitor',
  [EnumTipoMarcador.Consumidor]: 'consumidor',
  [EnumTipoMarcador.Predio]: 'predio',
};

/** Getters, because only the bundler can load a picture: Node reads this module too. */
export const EnumTipoMarcadorIconeDestaque: Tabela<ComMarcador, ImageSourcePropType> = {
  // The path must stay a literal, since the bundler resolves it at build time. The getters are
  // enumerable, so spreading the table or taking its entries runs all the requires at once.
  get [EnumTipoMarcador.Postes]() {
    return require('@/apresentacao/assets/images/icons/poste_destaque.png');
  },
  get [EnumTipoMarcador.Transformadora]() {
    return require('@/apresentacao/assets/images/icons/transformador_destaque.png');
  },
  get [EnumTipoMarcador.Seccionador]() {
    return require('@/apresentacao/assets/images/icons/seccionador_destaque.png');
  },
  get [EnumTipoMarcador.Reguladora]() {
    return require('@/apresentacao/assets/images/icons/regulador_destaque.png');
  },
  get [EnumTipoMarcador.Capacitora]() {
    return require('@/apresentacao/assets/images/icons/capacitor_destaque.png');
  },
  get [EnumTipoMarcador.Consumidor]() {
    return require('@/apresentacao/assets/images/icons/consumidor_destaque.png');
  },
  get [EnumTipoMarcador.Predio]() {
    return require('@/apresentacao/assets/images/icons/predio_destaque.png');
  },
};
