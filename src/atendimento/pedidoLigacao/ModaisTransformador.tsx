/*
 * Makes the two windows in which a transformer is added at an inspection. `janela` takes a title,
 * the fields and the store and returns the component, so both windows behave alike and differ in
 * these three. What the form accepts goes to `adicionar` under the id of the request. The lists of
 * the inspection step read from the same stores, which is how a new transformer reaches them.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { isEmptyOrSpaces } from '@/base/textos';
import { numeroEmTexto, opcao, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FormularioModal } from '@/componentes/formulario/FolhaModal';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { EnumTipoBccTransforCorr } from '@/enums';

import {
  getAplicVistoriaPedidoligacaoTransformadorCorrentePotencialSolicitacao,
  getAplicVistoriaPedidoLigacaoTransformadorServicoSolicitacao,
} from './vistoriaLigacao';

/**
 * All six are held as text, the two numbers included.
 */
type DeServico = Record<
  'marca' | 'potencia' | 'numeroFabrica' | 'numeroCia' | 'tensaoPrimaria' | 'tensaoSecundaria',
  string
>;

interface DeMedicao {
  numeroEquipamento: string;
  relacao: string;
  /**
   * Null stands for no choice; the field itself starts at `Corrente`.
   */
  tipo: EnumTipoBccTransforCorr | null;
}

/**
 * Makes the rule of a mandatory text: a value that is empty or has nothing but spaces is refused
 * with this message.
 */
const exigido = (erro: string) => ({ regra: isEmptyOrSpaces, erro });

const camposDeServico: Campos<DeServico> = {
  marca: texto('Marca', exigido('Informe a marca')),
  potencia: texto('Potência', exigido('Informe a potência')),
  numeroFabrica: numeroEmTexto('Nº fábrica', exigido('Informe o número')),
  numeroCia: numeroEmTexto('Nº companhia', exigido('Informe o número')),
  tensaoPrimaria: texto('Tensão primária', exigido('Informe a tensão primária')),
  tensaoSecundaria: texto('Tensão secundária', exigido('Informe a tensão secundária')),
};

const camposDeMedicao: Campos<DeMedicao> = {
  numeroEquipamento: numeroEmTexto('Nº do equipamento', exigido('Informe o número do equipamento')),
  relacao: numeroEmTexto('Relação', exigido('Informe a relação')),
  tipo: opcao(
    'Tipo',
    EnumTipoBccTransforCorr,
    { inicial: EnumTipoBccTransforCorr.Corrente },
    { required: true },
  ),
};

/**
 * `F` is what the form holds and `R` what is stored. `janela` demands that `R` has each key of
 * `F`, so a field without a place in the record doesn't compile.
 */
interface Especie<F, R> {
  titulo: string;
  campos: Campos<F>;
  getAplic: () => {
    /**
     * The window needs just the number of entries, so their type is left open.
     */
    ler: (codigo: number) => Promise<unknown[]>;
    adicionar: (codigo: number, transformador: Partial<R>) => Promise<number>;
  };
}

/** One more transformer of the installation. */
const janela = <F extends object, R extends Record<keyof F, unknown>>({
  titulo,
  campos,
  getAplic,
}: Especie<F, R>) =>
  function ModalNovoTransformador() {
    const { id } = useIniciarEncaminhamento().encaminhamento.solicitacao;
    // Reading gives null because the window starts a new transformer and doesn't edit a stored
    // one. The draft gets the count of those stored: 2 with two of them, 3 after the next, so the
    // value changes with each addition.
    const form = useFormulario<F, R>(
      campos,
      async () => null,
      transformador => getAplic().adicionar(id, transformador),
      useRascunho('', async () => (await getAplic().ler(id)).length),
    );
    return <FormularioModal titulo={titulo} form={form} />;
  };

export const ModalNovoTransformadorServico = janela({
  titulo: 'Cadastro de Transformador de Serviço',
  campos: camposDeServico,
  getAplic: getAplicVistoriaPedidoLigacaoTransformadorServicoSolicitacao,
});

export const ModalNovoTransformadorCorrentePotencial = janela({
  titulo: 'Cadastro de Transformador de Corrente e Potencial',
  campos: camposDeMedicao,
  getAplic: getAplicVistoriaPedidoligacaoTransformadorCorrentePotencialSolicitacao,
});
