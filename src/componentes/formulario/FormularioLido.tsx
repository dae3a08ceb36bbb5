import type { Campos } from './estadoFormulario';
import { Formulario } from './Formulario';
import { useFormulario } from './useFormulario';

interface Props<F extends object> {
  campos: Campos<F>;
  ler: () => Promise<object | null | void>;
}

const nada = async () => undefined;

/** A form to look at what was recorded with it. */
export function FormularioLido<F extends object>({ campos, ler }: Props<F>) {
  const form = useFormulario(campos, ler, nada);
  return <Formulario {...form} soLeitura />;
}
