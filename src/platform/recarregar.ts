/** An app that could not start is started again by the crew. */
export const recarregar: (() => void) | undefined = undefined;
