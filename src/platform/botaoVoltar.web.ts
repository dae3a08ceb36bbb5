/** A browser has no hardware back button. */
export const aoApertarVoltar = (): (() => void) => () => undefined;
export const minimizarApp = (): void => undefined;
