import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { oferecerImpressao } from '@/atendimento/impressao';
import { getClienteConexao } from '@/base/clienteConexao';
import { SearchFieldMarca } from '@/componentes/campos/listas';
import { busca, itensDe, numero } from '@/componentes/formulario/campos';
import type { Campo, Campos, Regras } from '@/componentes/formulario/estadoFormulario';
import { useFormulario, useReleitura, type Form } from '@/componentes/formulario/useFormulario';
import type { UcSolicitacao } from '@/domain/ucSolicitacao';
import type { EnumEtapas } from '@/enums';
import { rascunhoDe } from '@/estado/rascunhos';
import {
  getAplicMedidorUcSolicitacao,
  marcaConhecida,
  numeroDoMedidor,
  type Medidor,
} from '@/services/encaminhamentos/medidores';

import { reciboTrocaMedidor } from './recibo';

/** Whether the unit has a meter for the consumer's own generation, too. */
export const temMicrogeracao = (uc: UcSolicitacao | null): boolean =>
  Boolean(uc?.medidorUc?.nrMedidorMicroGeracaoRetirado);

/** What the server knows of a meter. Without a connection the crew types it. */
export async function buscarMedidor(digitado: string): Promise<Medidor> {
  const numero = numeroDoMedidor(digitado);
  if (!(await getClienteConexao().conectado())) throw new Error('Você está sem conexão no momento');
  return getAplicMedidorUcSolicitacao().procurarMedidor(numero);
}

/** A meter's brand. The record says '0' where there is none. */
export const marca = <F,>(regras?: Regras<F, string | null>): Campo<F, string | null> => ({
  ...busca<F, string>(SearchFieldMarca, regras),
  ler: marcaConhecida,
  gravar: codigo => codigo || '0',
});

/** How many digits a meter may show. */
export const DIGITOS = {
  items: itensDe(Array.from({ length: 13 }, (_, i) => i + 3)),
  placeholder: 'Selecione o digito',
};

const PERIODOS = ['Irrigante', 'NP', 'INT', 'FP'] as const;

/** The readings beside the main one, each under its own title. All are called "Leitura": `medidor` tells them apart. */
export const leituras = <F, K extends string>(
  medidor: string,
  chaves: readonly [K, K, K, K],
  regras?: Regras<F, string>,
): Record<K, Campo<F, string>> =>
  Object.fromEntries(
    chaves.map((chave, i) => [
      chave,
      numero<F>('Leitura', {
        inicial: '0',
        secao: PERIODOS[i],
        entradas: () => ({ accessibilityLabel: `Leitura ${PERIODOS[i]}, ${medidor}` }),
        ...regras,
      }),
    ]),
  ) as Record<K, Campo<F, string>>;

/** The form stands in a tab of the swap's window, or on a card of the wizard. */
export type Hospede = 'aba' | 'cartao';

interface Troca<F, R> {
  /** The wizard's step that the form belongs to on a card. */
  etapa: EnumEtapas;
  hospede: Hospede;
  /** What the form saves. */
  registro: new () => object;
  campos: Campos<F>;
  ler: () => Promise<Partial<R> | null>;
  gravar: (registro: R) => Promise<unknown>;
}

/**
 * A form of the swap. The window and the card save the same record. A save in the window drops what was typed on the
 * card and not saved, and an open card reads the record again.
 */
export function useFormularioDaTroca<F extends object, R extends Record<keyof F, unknown>>(
  troca: Troca<F, R>,
): Form<F> {
  const { etapa, hospede, registro, campos, ler, gravar } = troca;
  const { id } = useIniciarEncaminhamento().encaminhamento;
  const form = useFormulario<F, R>(
    campos,
    ler,
    async digitado => {
      await gravar(digitado);
      await rascunhoDe(id, etapa).apagar();
    },
    useRascunho(hospede === 'cartao' ? etapa : `aba ${etapa}`),
  );
  useReleitura(form, hospede === 'cartao' ? registro : undefined);
  return form;
}

/** The consumer gets a notice of the swap. */
export const oferecerAviso = (codigoEncaminhamento: number): void =>
  oferecerImpressao(
    'Deseja imprimir o aviso de troca de medidor?',
    reciboTrocaMedidor,
    codigoEncaminhamento,
    { soAvisar: true },
  );
