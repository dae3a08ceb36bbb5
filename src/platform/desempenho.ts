/*
 * Times a server call as a Sentry span, which runs from `iniciarMedida` until `parar`.
 */
import * as Sentry from '@sentry/react-native';

export interface Medida {
  atributo(nome: string, valor: string): void;
  parar(status: number, tipoConteudo: string): void;
}

/** One measurement for each attempt of a server call. */
export function iniciarMedida(caminho: string, metodo: string): Medida {
  const trecho = Sentry.startInactiveSpan({ name: `${metodo} ${caminho}`, op: 'http.client' });
  return {
    atributo: (nome, valor) => void trecho.setAttribute(nome, valor),
    parar(status, tipoConteudo) {
      // Status and content type go on before the span ends, so that they are part of what it
      // reports.
      trecho.setAttribute('http.response.status_code', status);
      trecho.setAttribute('http.response.header.content-type', tipoConteudo);
      trecho.end();
    },
  };
}
