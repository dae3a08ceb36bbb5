/*
 * Asks the crew to execute or cancel a service and stores the answer. The form is filled from the
 * stored decision of the order's origin, while the two answers come from outside as the
 * validarExecutar and validarCancelar handlers registered through useEtapa. Both can lead into
 * decidir, which checks the form, asks where needed, saves and then moves the wizard on. An origin
 * that has a rejection window hands the cancellation over to that window instead.
 */
import { useEffect } from 'react';

import { avancar, reabrirSeguintes } from '@/atendimento/acoesEtapas';
import { useEtapa, useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { chave, oculto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { perguntar } from '@/componentes/perguntar';
import { TextoInformacao } from '@/componentes/secoes';
import { useNavegacao } from '@/componentes/useNavegacao';
import type { DecisaoComCancelamento } from '@/domain/decisoesExecucao';
import { EnumFluxoEtapas, EnumTipoDialogo, type EnumSolicitacoesOrigem } from '@/enums';

import { getAplicExecucaoAtendimentoEncaminhamento } from './conclusao/execucao';
import { DECISOES } from './decisoes';

interface Decisao {
  isExecucao: boolean;
  isCancelamentoDefinitivo: boolean;
}

export const PERGUNTA = 'Informe se este serviço será executado ou será cancelado!';

/**
 * The switch for a definitive cancellation shows where the origin's entry in DECISOES sets
 * definitivo. Without that value the default false keeps it hidden.
 */
const campos = (definitivo = false): Campos<Decisao> => ({
  isExecucao: oculto(false),
  isCancelamentoDefinitivo: chave('Cancelamento Definitivo', {
    visivel: () => definitivo,
    entradas: () => ({ inverseLabel: true }),
  }),
});

/** Does the crew execute the service, or cancel it? */
export function EtapaConfirmarBoletim({ origem }: { origem: EnumSolicitacoesOrigem }) {
  const { encaminhamento, alterarIsExecutarEnabled } = useIniciarEncaminhamento();
  // The origin must have an entry in DECISOES: without one, this destructuring throws while the
  // step is drawn.
  const { getAplic, definitivo, reprovacao } = DECISOES[origem]!;
  const { abrir } = useNavegacao();
  const codigo = encaminhamento.solicitacao.id;
  const form = useFormulario<Decisao, DecisaoComCancelamento>(
    campos(definitivo),
    () => getAplic().ler(codigo),
    decisao =>
      getAplicExecucaoAtendimentoEncaminhamento().trocarDecisao(encaminhamento, getAplic, aplic =>
        aplic.decidir(codigo, decisao),
      ),
  );
  const { isCancelamentoDefinitivo } = form.valores;
  useEffect(
    () => alterarIsExecutarEnabled(isCancelamentoDefinitivo),
    [alterarIsExecutarEnabled, isCancelamentoDefinitivo],
  );

  const confirmaDefinitivo = () =>
    perguntar('Deseja realizar o cancelamento definitivo?', { tipo: EnumTipoDialogo.Erro });

  const decidir = async (isExecucao: boolean, fluxo: EnumFluxoEtapas) => {
    // Waits until the form has been read. Otherwise the stored decision would replace the new one.
    if (!(await form.validar())) return;
    // Taken before mudar, because the old decision is needed below to tell whether the answer has
    // changed.
    const antes = form.estado.atual().valores;
    // Executing drops the switch: with it turned on, decidir(true) still stores false for the
    // definitive cancellation.
    const cancelaDefinitivo = !isExecucao && antes.isCancelamentoDefinitivo;
    // A refusal here leaves the form, the stored decision and the steps as they were.
    if (cancelaDefinitivo && !(await confirmaDefinitivo())) return;
    // Before the save: if the app ends in between, the next start can't see that the decision has changed.
    if (isExecucao && !antes.isExecucao) await reabrirSeguintes();
    form.mudar({ isExecucao, isCancelamentoDefinitivo: cancelaDefinitivo });
    // A save that doesn't succeed keeps the crew on this step.
    if (!(await form.salvar())) return;
    await avancar(fluxo);
  };

  // With a reprovacao, cancelling just opens that window, and nothing is saved here: the window
  // stores the rejection and skips ahead by itself.
  useEtapa({
    validarExecutar: () => decidir(true, EnumFluxoEtapas.SeguirEtapa),
    validarCancelar: async () =>
      reprovacao ? abrir(reprovacao) : decidir(false, EnumFluxoEtapas.PularEtapa),
  });

  return (
    <>
      <TextoInformacao texto={PERGUNTA} />
      <Formulario {...form} />
    </>
  );
}
