/*
 * Shows the type of the inspection and lets the crew write an observation. The stored inspection
 * fills the form, and saving sends back the observation alone.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import type { VistoriaUnidadeConsumidoraSolicitacao } from '@/domain/vistoriaUcSolicitacao';

import { getAplicVistoriaUnidadeConsumidoraSolicitacao, observacaoDe } from './vistoriaUcSolicitacao';

interface Dados {
  descricaoTipoVistoria: string;
  observacao: string;
}

/**
 * The type is there to be read, so it is locked for every state of the form. The observation is
 * limited to 200 characters at the input itself.
 */
const campos: Campos<Dados> = {
  descricaoTipoVistoria: texto('Tipo vistoria', { editavel: () => false }),
  observacao: texto(
    'Observação',
    { erro: 'Preencha corretamente o campo' },
    { multiline: true, maxLength: 200 },
  ),
};

/** Inspections whose reason has no result of its own. */
export function AbaDados() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const codigo = encaminhamento.solicitacao.id;
  const aplic = getAplicVistoriaUnidadeConsumidoraSolicitacao();
  const form = useFormulario<Dados, VistoriaUnidadeConsumidoraSolicitacao>(
    campos,
    async () => {
      const vistoria = await aplic.ler(codigo);
      // The observation goes last so that it replaces a property of the same name in the row.
      // Spreading a missing row adds nothing, and the form then has only the observation.
      return { ...vistoria, observacao: observacaoDe(vistoria) };
    },
    ({ observacao }) => aplic.registrar(codigo, { observacaoEquipe: observacao }),
    useRascunho('dados'),
  );
  useSecao('dados', form);
  return <Formulario {...form} />;
}
