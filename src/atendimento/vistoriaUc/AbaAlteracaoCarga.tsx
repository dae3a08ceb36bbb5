/*
 * Records what a consumer's load change requires: nothing, or one of three needs, namely a budget
 * for works, a reform of the standard or a meter swap. The result and the need decide which fields
 * are visible, and changing either one resets the fields that no longer apply, so an answer hidden
 * from the crew is not left behind with an old value. Saving compares the new answers with the
 * meter swap and may reopen the detail step before the row is written.
 */
import { reabrir } from '@/atendimento/acoesEtapas';
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { hoje } from '@/base/datas';
import { SearchFieldTipoBoletim } from '@/componentes/campos/listas';
import { busca, dia, opcao, simNao } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import type { VistoriaAlteracaoCargaSolicitacao } from '@/domain/vistoriaUc';
import {
  EnumFormaEnergizacaoCarga as Energizacao,
  EnumNecessidadeCarga as Necessidade,
  EnumResultadoCarga as Resultado,
  EnumTipoEtapa,
} from '@/enums';

import { faltaTroca, getAplicVistoriaAlteracaoCargaSolicitacao } from './resultados';

/**
 * The state of the form, not of the row: the date is the text shown in the field, and the choices
 * may be null while nothing is selected.
 */
interface Carga {
  resultado: Resultado | null;
  necessidade: Necessidade | null;
  gerarObra: boolean;
  gerarReformaPadraoAtual: boolean;
  formaEnergizacao: Energizacao | null;
  desligamentoEfetuadoVistoria: boolean;
  agendarDesligamento: boolean;
  dataAgendamentoDeslig: string;
  gerarTrocaMedidor: boolean;
  codigoTipoBoletim: number | null;
  medidorTrocaNaVistoria: boolean;
}

const semObra = { gerarObra: false };
/**
 * The date is emptied here rather than set to today; the Agendar switch fills it in again when
 * scheduling is turned on.
 */
const semReforma = {
  gerarReformaPadraoAtual: false,
  formaEnergizacao: Energizacao.SemReforma,
  desligamentoEfetuadoVistoria: false,
  agendarDesligamento: false,
  dataAgendamentoDeslig: '',
};
const semTroca = { gerarTrocaMedidor: false, medidorTrocaNaVistoria: false };

/**
 * Without an argument it accepts any need, which is what shows the Necessidade field itself; with
 * one, both the result and that need must match. A need left over from before therefore shows
 * nothing once the result is no longer NecessidadeDe.
 */
const precisa =
  (necessidade?: Necessidade) =>
  (f: Carga): boolean =>
    f.resultado === Resultado.NecessidadeDe && (necessidade === undefined || f.necessidade === necessidade);
const obra = precisa(Necessidade.OrcamentoParaObra);
const reforma = precisa(Necessidade.ReformaPadraoAtual);
const troca = precisa(Necessidade.TrocaDoMedidor);

/** When the crew chooses one need, the fields of the other two are cleared. */
const AO_PRECISAR: Record<Necessidade, Partial<Carga>> = {
  [Necessidade.OrcamentoParaObra]: { ...semReforma, ...semTroca, codigoTipoBoletim: null },
  [Necessidade.ReformaPadraoAtual]: { ...semObra, ...semTroca, codigoTipoBoletim: null },
  [Necessidade.TrocaDoMedidor]: { ...semObra, ...semReforma },
};

const campos: Campos<Carga> = {
  resultado: opcao(
    'Resultado',
    Resultado,
    {
      inicial: Resultado.NenhumaAcaoNecessaria,
      // Leaving NecessidadeDe resets every dependent field, including the need, which returns to
      // its initial value. Choosing NecessidadeDe changes nothing, since the fields already hold
      // their cleared values.
      aoMudar: resultado =>
        resultado === Resultado.NecessidadeDe
          ? {}
          : {
              necessidade: Necessidade.OrcamentoParaObra,
              ...semObra,
              ...semReforma,
              ...semTroca,
              codigoTipoBoletim: null,
            },
    },
    { required: true },
  ),
  necessidade: opcao(
    'Necessidade',
    Necessidade,
    {
      inicial: Necessidade.OrcamentoParaObra,
      visivel: precisa(),
      // AO_PRECISAR has no entry for null, so a cleared choice leaves the other fields as they
      // are.
      aoMudar: necessidade => (necessidade === null ? {} : AO_PRECISAR[necessidade]),
    },
    { required: true, isRemoveFirst: false },
  ),
  gerarObra: simNao('Gerar obra', { secao: 'Orçamento para obra', visivel: obra }),
  gerarReformaPadraoAtual: simNao('Gerar reforma padrão atual', {
    secao: 'Reforma de padrão atual',
    visivel: reforma,
  }),
  formaEnergizacao: opcao(
    'Forma energização',
    Energizacao,
    { inicial: Energizacao.SemReforma, visivel: reforma },
    { required: true },
  ),
  desligamentoEfetuadoVistoria: simNao('Desligamento', {
    visivel: reforma,
    // A disconnection done during the visit happened today, so the date is overwritten even if
    // another day had been chosen. Turning the switch off leaves the date and the schedule in
    // place, and the date can be edited again.
    aoMudar: ligado => (ligado ? { dataAgendamentoDeslig: hoje(), agendarDesligamento: true } : {}),
  }),
  agendarDesligamento: simNao('Agendar', {
    visivel: reforma,
    // Fills in today only when the date is empty, as it is after a reset; a day already chosen is
    // kept.
    aoMudar: (ligado, f) => (ligado && !f.dataAgendamentoDeslig ? { dataAgendamentoDeslig: hoje() } : {}),
  }),
  dataAgendamentoDeslig: dia('Data do desligamento', {
    inicial: hoje,
    visivel: reforma,
    // The date is open only for a future appointment: it is locked while nothing is scheduled, and
    // also once the disconnection was done during the visit.
    editavel: f => !f.desligamentoEfetuadoVistoria && f.agendarDesligamento,
    // A rule returns true to refuse. An empty date is refused only while scheduling is on, so a
    // reform without an appointment can be saved.
    regra: (texto, f) => f.agendarDesligamento && !texto,
    erro: '',
  }),
  gerarTrocaMedidor: simNao('Gerar troca do medidor', {
    secao: 'Troca de medidor',
    visivel: troca,
    // Without a swap to generate, the meter cannot have been swapped during the visit, so the
    // other switch goes off too.
    aoMudar: ligada => (ligada ? {} : { medidorTrocaNaVistoria: false }),
  }),
  codigoTipoBoletim: busca(SearchFieldTipoBoletim, { visivel: troca, erro: '' }),
  medidorTrocaNaVistoria: simNao('Medidor trocado na vistoria', {
    visivel: troca,
    // Any change of this switch, on or off, turns the swap on, because the question only makes
    // sense when there is one.
    aoMudar: () => ({ gerarTrocaMedidor: true }),
  }),
};

/** The consumer's load changes: what does its installation need? */
export function AbaAlteracaoCarga() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const codigo = encaminhamento.solicitacao.id;
  const aplic = getAplicVistoriaAlteracaoCargaSolicitacao();
  const form = useFormulario<Carga, VistoriaAlteracaoCargaSolicitacao>(
    campos,
    () => aplic.ler(codigo),
    async carga => {
      // Before the save: if the app ends in between, the missing swap must not count as done.
      if (await faltaTroca(codigo, carga)) await reabrir(EnumTipoEtapa.Detalhamento);
      // Only reached when the reopening, if one was needed, has succeeded: an error in reabrir
      // leaves the stored result unchanged.
      await aplic.gravar(codigo, carga);
    },
    useRascunho('carga'),
  );
  useSecao('resultado', form);
  return <Formulario {...form} />;
}
