/*
 * Builds the form that records how the consumer's installation is connected: voltage, supply,
 * phase, branch line and conductor. A table of field definitions gives labels, starting values and
 * messages. useFormulario takes it together with a reader, a writer and the draft of the Vistoria
 * step, and the resulting form is both registered under 'vistoria' and rendered. Saving adds the
 * team and its electrician, taken from the current crew.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { SearchFieldFaixaTensao } from '@/componentes/campos/listas';
import { busca, numero, opcao, opcaoPorLetra } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import type { VistoriaMedicaoTensaoVistoriaSolicitacao } from '@/domain/vistoriaMedicaoTensao';
import {
  EnumEtapas,
  EnumClassificacao,
  EnumFase,
  EnumQuantidadeFases,
  EnumRamalEntrada,
  EnumRamalLigAereo,
  EnumTipoFornecimento,
} from '@/enums';

import { getAplicVistoriaMedicaoTensaoVistoriaSolicitacao } from './medicaoTensao';

/**
 * Holds what the form edits, not what is reported: typed numbers stay strings, so '220,5' here
 * ends up as 220.5 in the report. A null choice is one not made yet.
 */
interface Vistoria {
  tensaoBase: string;
  faixaTensao: number | null;
  tipoLigacao: EnumQuantidadeFases | null;
  tipoFornecimento: EnumTipoFornecimento | null;
  faseUc: EnumFase | null;
  classificacao: EnumClassificacao | null;
  tipoRamal: EnumRamalEntrada | null;
  tipoCondutor: EnumRamalLigAereo | null;
  comprimentoCondutor: string;
  bitolaCondutor: string;
}

const TODAS = { isRemoveFirst: false };

const campos: Campos<Vistoria> = {
  tensaoBase: numero('Tensão base', { inicial: '0', erro: 'Informe o valor de tensão base' }),
  faixaTensao: busca(SearchFieldFaixaTensao, { erro: '' }),
  tipoLigacao: opcaoPorLetra(
    'Tipo ligação',
    EnumQuantidadeFases,
    { inicial: EnumQuantidadeFases.Monofasico, erro: 'Informe o tipo de ligação' },
    TODAS,
  ),
  tipoFornecimento: opcaoPorLetra(
    'Tipo fornecimento',
    EnumTipoFornecimento,
    { inicial: EnumTipoFornecimento.Baixa, erro: 'Informe o tipo de fornecimento', aoLado: true },
    TODAS,
  ),
  faseUc: opcao('Fase da UC', EnumFase, {
    inicial: EnumFase.Empty,
    // The rule returns true for a value to refuse. The field starts at Empty, so testing for null
    // alone would let an untouched field through.
    regra: fase => !fase || fase === EnumFase.Empty,
    erro: 'Informe a fase da UC',
  }),
  classificacao: opcaoPorLetra(
    'Classificação',
    EnumClassificacao,
    { inicial: EnumClassificacao.Residencial, erro: 'Informe a classificação', aoLado: true },
    TODAS,
  ),
  tipoRamal: opcao('Tipo de Ramal', EnumRamalEntrada, {
    inicial: EnumRamalEntrada.Aereo,
    erro: 'Informe o tipo de Ramal',
  }),
  tipoCondutor: opcao('Tipo de condutor', EnumRamalLigAereo, {
    inicial: EnumRamalLigAereo.Aluminio,
    erro: 'Informe o tipo de condutor',
    aoLado: true,
  }),
  comprimentoCondutor: numero('Comp. Condutor', { inicial: '0' }),
  bitolaCondutor: numero('Bitola condutor', { inicial: '0', aoLado: true }),
};

/** The consumer's installation where the voltage is measured. */
export function SecaoVistoria() {
  const { encaminhamento, formacao } = useIniciarEncaminhamento();
  const { id, uc } = encaminhamento.solicitacao;
  const aplic = getAplicVistoriaMedicaoTensaoVistoriaSolicitacao();

  // With nothing stored for the request, the reader offers just the phase known for the consumer
  // unit. A unit phase of 'AB' selects the AB member, and a phase that matches no member gives
  // undefined.
  const form = useFormulario<Vistoria, VistoriaMedicaoTensaoVistoriaSolicitacao>(
    campos,
    async () => (await aplic.ler(id)) ?? { faseUc: EnumFase.valores.find(fase => fase === uc?.fase) },
    vistoria => {
      // The first crew member marked as electrician is taken. Without a crew or an electrician
      // this throws before gravar is called, so no inspection is written without its two crew
      // codes.
      const eletricista = formacao?.funcionarioFormacao.find(membro => membro.eletricista);
      if (!formacao || !eletricista) throw new Error('Eletricista não definido!');
      const { codigoEquipe } = formacao;
      return aplic.gravar(id, {
        ...vistoria,
        codigoEquipe,
        codigoFuncionario: eletricista.codigoFuncionario,
      });
    },
    useRascunho(EnumEtapas.Vistoria),
  );
  useSecao('vistoria', form);
  return <Formulario {...form} />;
}
