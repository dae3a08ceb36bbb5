/** Browsers have no map of their own. */
export const MapaDoAparelho = undefined;
export const MapaVivoDoAparelho = undefined;
