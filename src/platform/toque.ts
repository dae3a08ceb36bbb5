/** A second press within this time after the first was meant for the same button. */
export const TOQUE_DUPLO_MS = 600;
