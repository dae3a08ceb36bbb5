/*
 * Lends the floating buttons four actions that only call avancar: skipping for cancel, following
 * for execute and continue, and no given flow for the main button.
 */
import { avancar } from '@/atendimento/acoesEtapas';
import { EnumFluxoEtapas } from '@/enums';

import { useEtapa } from './IniciarEncaminhamentoContext';

/** Passes with its buttons and stores nothing. */
export function EtapaSemFormulario() {
  useEtapa({
    validarCategoria: () => avancar(),
    validarExecutar: () => avancar(EnumFluxoEtapas.SeguirEtapa),
    validarCancelar: () => avancar(EnumFluxoEtapas.PularEtapa),
    validarContinuar: () => avancar(EnumFluxoEtapas.SeguirEtapa),
  });
  return null;
}
