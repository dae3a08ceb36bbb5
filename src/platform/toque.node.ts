/** Tests press faster than any crew. */
export const TOQUE_DUPLO_MS = 0;
