/*
 * Hands out a measurement whose methods do nothing, so callers run without Sentry.
 */
import type { Medida } from './desempenho';

export const iniciarMedida = (): Medida => ({ atributo() {}, parar() {} });
