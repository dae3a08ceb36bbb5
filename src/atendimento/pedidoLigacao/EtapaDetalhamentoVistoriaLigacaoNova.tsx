/*
 * Runs the step in which the crew fills in and approves the inspection for a new connection, shown
 * through SeExecutado according to the stored decision. After the save the flow goes to the next
 * step, or skips it and offers the approval receipt for printing.
 */
import { avancar, reabrirSeguintes } from '@/atendimento/acoesEtapas';
import {
  useEtapa,
  useIniciarEncaminhamento,
  useRascunho,
} from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { SeExecutado } from '@/atendimento/decisao/SeExecutado';
import { oferecerImpressao } from '@/atendimento/impressao';
import { camposVistoriaLigacao, type VistoriaLigacao } from '@/atendimento/vistoriaPadrao/formularioVistoria';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import type { VistoriaPedidoLigacaoConclusaoSolicitacao } from '@/domain/vistoriaEntradaServico';
import { EnumEtapas, EnumFluxoEtapas, EnumSolicitacoesOrigem } from '@/enums';

import { reciboVistoriaLigacao } from './reciboVistoria';
import {
  getAplicExecucaoVistoriaPedidoLigacaoSolicitacao,
  getAplicVistoriaPedidoLigacaoConclusaoSolicitacao,
} from './vistoriaLigacao';

function Vistoria() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id: codigo, origem } = encaminhamento.solicitacao;
  const baixaTensao = origem === EnumSolicitacoesOrigem.VistoriaLigacaoNova;
  const aplic = getAplicVistoriaPedidoLigacaoConclusaoSolicitacao();
  // Reading uses the plain ler, but saving goes through aprovar, so storing this form is also the
  // approval.
  const form = useFormulario<VistoriaLigacao, VistoriaPedidoLigacaoConclusaoSolicitacao>(
    camposVistoriaLigacao(baixaTensao),
    () => aplic.ler(codigo),
    vistoria => aplic.aprovar(codigo, vistoria),
    useRascunho(EnumEtapas.Detalhamento),
  );

  useEtapa({
    validarCategoria: async () => {
      // Checked apart from the save, because reabrirSeguintes runs before it and mustn't touch the
      // following steps for an invalid form.
      if (!(await form.validar())) return;
      const { ligacaoEfetuadaVistoria } = form.estado.atual().valores;
      // Before the save: if the app ends in between, the missing connection must not count as done.
      if (ligacaoEfetuadaVistoria) await reabrirSeguintes();
      if (!(await form.salvar())) return;
      // Only an inspection of origin VistoriaLigacaoNova whose connection wasn't made gets past
      // this line. It skips the next step and is offered the receipt; any other simply goes on.
      if (!baixaTensao || ligacaoEfetuadaVistoria) return avancar(EnumFluxoEtapas.SeguirEtapa);
      await avancar(EnumFluxoEtapas.PularEtapa);
      oferecerImpressao(
        'Deseja imprimir o comprovante de aprovação?',
        reciboVistoriaLigacao,
        encaminhamento.id,
      );
    },
  });
  return <Formulario {...form} />;
}

export const EtapaDetalhamentoVistoriaLigacaoNova = () => (
  <SeExecutado
    getDecisao={getAplicExecucaoVistoriaPedidoLigacaoSolicitacao}
    cancelado="Vistoria de pedido de ligação cancelado."
  >
    <Vistoria />
  </SeExecutado>
);
