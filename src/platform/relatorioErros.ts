import * as Sentry from '@sentry/react-native';

import { configuracao } from './configuracao';

/** Failures that reach nobody else. Silent while no address is configured. */
export function iniciarRelatorioErros(): void {
  if (!configuracao.relatorioErros) return;
  Sentry.init({
    dsn: configuracao.relatorioErros,
    sendDefaultPii: false,
    // The address of a request may hold a key or a customer's street.
    integrations: [Sentry.breadcrumbsIntegration({ xhr: false, fetch: false })],
    // One server call in ten is measured. Nothing else is, and no request carries marks of the reporter.
    tracesSampleRate: 0.1,
    enableAutoPerformanceTracing: false,
  });
}

export function registrarErro(erro: unknown): void {
  Sentry.captureException(erro instanceof Error ? erro : new Error(String(erro)));
}

export function registrarLinha(texto: string): void {
  Sentry.addBreadcrumb({ message: texto });
}

/** Tells the reports of this device apart. */
export function identificarAparelho(id: string, atributos: Record<string, string>): void {
  Sentry.setUser({ id });
  Sentry.setTags(atributos);
}
