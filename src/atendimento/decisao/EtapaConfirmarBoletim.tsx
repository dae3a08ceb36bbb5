/*
 * Lets the crew choose between executing a service and cancelling it, and stores the choice before
 * the wizard moves. The origin selects the DECISOES entry that reads and writes the decision for
 * this request. The two handlers given to useEtapa lead to decidir, except that a kind of service
 * with a rejection window opens that window on cancelling and stores nothing here.
 */
import { useEffect } from 'react';

import { avancar } from '@/atendimento/acoesEtapas';
import { useEtapa, useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { esquecerRespostas } from '@/atendimento/conclusao/formularioConclusao';
import { DECISOES } from '@/atendimento/decisoes';
import { chave, oculto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { perguntar } from '@/componentes/perguntar';
import { TextoInformacao } from '@/componentes/secoes';
import { useNavegacao } from '@/componentes/useNavegacao';
import { EnumFluxoEtapas, EnumTipoDialogo, type EnumSolicitacoesOrigem } from '@/enums';

interface Decisao {
  isExecucao: boolean;
  isCancelamentoDefinitivo: boolean;
}

export const PERGUNTA = 'Informe se este serviço será executado ou será cancelado!';

const campos = (definitivo = false): Campos<Decisao> => ({
  isExecucao: oculto(false),
  isCancelamentoDefinitivo: chave('Cancelamento Definitivo', {
    visivel: () => definitivo,
    entradas: () => ({ inverseLabel: true }),
  }),
});

/** Does the crew execute the service, or cancel it? */
export function EtapaConfirmarBoletim({ origem }: { origem: EnumSolicitacoesOrigem }) {
  const { encaminhamento, alterarIsExecutarEnabled, rascunho } = useIniciarEncaminhamento();
  // The origin must have an entry in DECISOES; without one the lookup gives undefined and this
  // destructuring throws.
  const { getAplic, definitivo, reprovacao } = DECISOES[origem]!;
  const { abrir } = useNavegacao();
  const codigo = encaminhamento.solicitacao.id;
  const form = useFormulario<Decisao>(
    campos(definitivo),
    () => getAplic().ler(codigo),
    decisao => getAplic().decidir(codigo, decisao as Decisao),
  );
  const { isCancelamentoDefinitivo } = form.valores;
  useEffect(
    () => alterarIsExecutarEnabled(isCancelamentoDefinitivo),
    [alterarIsExecutarEnabled, isCancelamentoDefinitivo],
  );

  const decidir = async (decisao: Partial<Decisao>, fluxo: EnumFluxoEtapas) => {
    // Compared before form.mudar, while the form still holds the earlier choice.
    const mudou = form.valores.isExecucao !== decisao.isExecucao;
    form.mudar(decisao);
    // A save that yields a falsy result ends here: the draft answers stay and the wizard doesn't
    // move.
    if (!(await form.salvar())) return;
    if (mudou) await esquecerRespostas(rascunho('conclusao'));
    await avancar(fluxo);
  };
  const confirmaDefinitivo = () =>
    perguntar('Deseja realizar o cancelamento definitivo?', { tipo: EnumTipoDialogo.Erro });

  useEtapa({
    validarExecutar: () =>
      decidir({ isExecucao: true, isCancelamentoDefinitivo: false }, EnumFluxoEtapas.SeguirEtapa),
    // Saying no to the question leaves everything as it was. Saying yes passes only isExecucao, so
    // the switch keeps the value that the crew gave it.
    validarCancelar: async () => {
      if (reprovacao) return abrir(reprovacao);
      if (isCancelamentoDefinitivo && !(await confirmaDefinitivo())) return;
      await decidir({ isExecucao: false }, EnumFluxoEtapas.PularEtapa);
    },
  });

  return (
    <>
      <TextoInformacao texto={PERGUNTA} />
      <Formulario {...form} />
    </>
  );
}
