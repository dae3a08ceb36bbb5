import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { Keyboard } from 'react-native';

import { ouvirMudancas } from '@/base/mudancas';
import type { Rascunho } from '@/estado/rascunhos';

import { EstadoFormulario, type Campos, type Estado } from './estadoFormulario';

export interface Form<F extends object> extends Estado<F>, Pick<EstadoFormulario<F>, 'mudar' | 'validar'> {
  /** The one behind it, whose values are always the present ones. */
  estado: EstadoFormulario<F>;
  /** Answers whether the record was saved, and has then shown what there was to show. */
  salvar: () => Promise<boolean>;
  reler: () => void;
}

/**
 * A form from its fields: `ler` answers the record to start from, if there is one, and `gravar` saves what the
 * crew made of it. The record's type names every field, since one that nobody saves would be lost without a word.
 * With a draft, what has been typed outlives the form.
 */
export function useFormulario<
  F extends object,
  R extends Record<keyof F, unknown> = Record<keyof F, unknown>,
>(
  campos: Campos<F>,
  ler: () => Promise<Partial<R> | null | void>,
  gravar: (registro: R) => Promise<unknown>,
  rascunho?: Rascunho,
): Form<F> {
  const [estado] = useState(() => new EstadoFormulario(campos, rascunho));
  const atual = useSyncExternalStore(estado.assinar, estado.atual, estado.atual);
  const lerRegistro = useEffectEvent(ler);
  useEffect(() => {
    void estado.ler(() => lerRegistro());
  }, [estado]);
  return {
    ...atual,
    estado,
    mudar: estado.mudar,
    validar: estado.validar,
    salvar: () => {
      Keyboard.dismiss();
      return estado.salvar(registro => gravar(registro as R));
    },
    reler: () => void estado.ler(ler),
  };
}

/**
 * Takes over what a window above the form saves of its record. While nothing covers the form, the crew may be typing
 * there.
 */
export function useReleitura<F extends object>(
  { estado, reler }: Form<F>,
  registro?: new () => object,
): void {
  const tela = useContext(NavigationContext);
  const aoMudar = useEffectEvent(() => {
    if (!tela?.isFocused() && estado.atual().fase !== 'salvando') reler();
  });
  useEffect(() => (registro ? ouvirMudancas([registro], () => aoMudar()) : undefined), [registro]);
}
