/*
 * Runs the detail step of a metering standard inspection. The form loads the stored inspection and
 * saves through aplic.aprovar, so filling it in amounts to an approval. The wizard calls
 * validarCategoria to leave the step: save, advance, then offer the receipt. SeExecutado stands in
 * front and decides by the execution record whether the form is shown.
 */
import { avancar } from '@/atendimento/acoesEtapas';
import {
  useEtapa,
  useIniciarEncaminhamento,
  useRascunho,
} from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { SeExecutado } from '@/atendimento/decisao/SeExecutado';
import { grupoFeito } from '@/atendimento/fluxoEtapas';
import { oferecerImpressao } from '@/atendimento/impressao';
import { Dialogo } from '@/componentes/Dialogo';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import type { VistoriaPadraoMedicaoConclusaoSolicitacao } from '@/domain/vistoriaEntradaServico';
import { EnumEtapas, EnumTipoDialogo, EnumTipoEtapa } from '@/enums';
import { useAppSelector } from '@/estado/estado';

import { camposVistoriaPadrao, NOMES_VISTORIA_PADRAO, type VistoriaPadrao } from './formularioVistoria';
import { reciboVistoriaPadrao } from './recibo';
import {
  getAplicExecucaoVistoriaPadraoMedicaoSolicitacao,
  getAplicVistoriaPadraoMedicaoConclusaoSolicitacao,
} from './vistoriaPadrao';

function Vistoria() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const codigo = encaminhamento.solicitacao.id;
  // Read while rendering, so validarCategoria holds the value from before avancar changes the
  // steps.
  const refazendo = useAppSelector(({ etapas }) =>
    grupoFeito(etapas.RequestSteps, EnumTipoEtapa.Detalhamento),
  );
  const aplic = getAplicVistoriaPadraoMedicaoConclusaoSolicitacao();
  const form = useFormulario<VistoriaPadrao, VistoriaPadraoMedicaoConclusaoSolicitacao>(
    camposVistoriaPadrao,
    () => aplic.ler(codigo),
    vistoria => aplic.aprovar(codigo, vistoria),
    useRascunho(EnumEtapas.Detalhamento),
  );

  const recusar = () => {
    // Filtering the names, not the marks, gives the message the order of NOMES_VISTORIA_PADRAO.
    // With eletroduto and conectores marked, the line for Conectores comes first.
    const linhas = NOMES_VISTORIA_PADRAO.filter(([campo]) => form.marcas.has(campo)).map(
      ([, nome]) => `\nO campo "${nome}" é obrigatório.`,
    );
    Dialogo.abrir({ tipo: EnumTipoDialogo.Atencao, mensagem: linhas.join('') });
  };

  useEtapa({
    validarCategoria: async () => {
      // A form that doesn't save keeps the crew on this step, with nothing advanced or printed.
      if (!(await form.salvar())) return;
      await avancar();
      // The receipt is offered the first time through; a repeated step just moves on.
      if (refazendo) return;
      oferecerImpressao(
        'Deseja imprimir o comprovante de aprovação?',
        reciboVistoriaPadrao,
        encaminhamento.id,
      );
    },
  });
  return <Formulario {...form} aoRecusar={recusar} />;
}

export const EtapaDetalhamentoVistoriaPadraoMedicao = () => (
  <SeExecutado
    getDecisao={getAplicExecucaoVistoriaPadraoMedicaoSolicitacao}
    cancelado="Vistoria de padrão de medição cancelado."
  >
    <Vistoria />
  </SeExecutado>
);
