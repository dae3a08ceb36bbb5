/*
 * Builds the two result tabs of an inspection, for blocked access and for a technical deficiency.
 * Each passes a field table, a load function and a save function to useFormulario, then registers
 * the form as a section so that the window around it can check and save it. Loading turns the
 * stored record into form values, and saving goes through resultadoDaVistoria to registrar. The
 * blocked access tab also reads and writes a record of its own, while the other keeps its result
 * on the inspection alone.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { agora, DateUtils, hoje, leituraUtc } from '@/base/datas';
import { SearchFieldMotivoDesligamento } from '@/componentes/campos/listas';
import { busca, dia, hora, opcao, simNao, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { EnumResultadoImpedimentoAcesso as Resultado, EnumSimNaoString } from '@/enums';

import { getAplicVistoriaImpedimentoAcessoSolicitacao } from './resultados';
import { getAplicVistoriaUnidadeConsumidoraSolicitacao, observacaoDe } from './vistoriaUcSolicitacao';

interface Prazo {
  resultado: Resultado | null;
  data: string;
  hora: string;
  codigoMotivoDesligamento: number | null;
  suspenso: boolean;
  observacao: string;
}

/**
 * What the save function receives: no nulls, the day as a Date and the switch as a sim or não
 * string.
 */
interface Gravado {
  resultado: Resultado;
  data: Date;
  hora: string;
  codigoMotivoDesligamento: number;
  suspenso: EnumSimNaoString;
  observacao: string;
}

/**
 * Asks for the result alone, so that it serves form values, saved values and the bare { resultado
 * } of the load functions.
 */
const novoPrazo = ({ resultado }: Pick<Prazo, 'resultado'>) => resultado === Resultado.ConcederNovoPrazo;
const desligamento = ({ resultado }: Prazo) => resultado === Resultado.GerarSuspensao;

const situacao = (required: boolean) =>
  opcao<Prazo, Resultado>(
    'Situação',
    Resultado,
    { inicial: Resultado.Aguardando, erro: 'Informe a situação' },
    { required },
  );

/**
 * The result decides which fields are in sight. A field's escondido value is what gets saved once
 * it is hidden: after a change from a suspension to another result, the reason becomes 0 and the
 * switch no.
 */
const campos: Campos<Prazo> = {
  resultado: situacao(true),
  data: dia('Data da vistoria', {
    inicial: hoje,
    visivel: novoPrazo,
    erro: '',
  }),
  hora: hora('Hora da chegada', {
    inicial: agora,
    visivel: novoPrazo,
    erro: '',
    aoLado: true,
  }),
  codigoMotivoDesligamento: busca(SearchFieldMotivoDesligamento, {
    visivel: desligamento,
    escondido: 0,
    erro: '',
  }),
  suspenso: simNao('Suspenso na vistoria', { visivel: desligamento, escondido: false }),
  observacao: texto('Observação'),
};

/**
 * The reason is never in sight here, so even a suspension is saved with reason 0.
 */
const semMotivo: Campos<Prazo> = {
  ...campos,
  resultado: situacao(false),
  codigoMotivoDesligamento: { ...campos.codigoMotivoDesligamento, visivel: () => false },
};

/** The new visit is kept as the server reads it: by its digits. */
const visita = (momento: Date) => ({
  data: leituraUtc(momento) as Date,
  hora: DateUtils.formatShortHourTimeUtc(momento),
});

/**
 * A new term joins day and hour: 05/01/2027 and 14:00 give 2027-01-05T14:00Z. With another result
 * the date is just the moment of saving, so look at the result before using it.
 */
const resultadoDaVistoria = (prazo: Gravado) => ({
  observacaoEquipe: prazo.observacao,
  resultadoImpedimentoAcesso: prazo.resultado,
  codigoMotivoDesligamento: prazo.codigoMotivoDesligamento,
  suspensoNaVistoria: prazo.suspenso,
  dataNovaVistoria: novoPrazo(prazo)
    ? DateUtils.converteDataHoraUTCDTO(DateUtils.comHora(prazo.data, prazo.hora))
    : new Date(),
});

/** Could the crew reach the meter? */
export function AbaImpedimentoAcesso() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const codigo = encaminhamento.solicitacao.id;
  const aplic = getAplicVistoriaUnidadeConsumidoraSolicitacao();
  const form = useFormulario<Prazo, Gravado>(
    campos,
    async () => {
      const vistoria = await aplic.ler(codigo);
      const observacao = observacaoDe(vistoria);
      const gravado = await getAplicVistoriaImpedimentoAcessoSolicitacao().ler(codigo);
      // Without a record of its own there is only the observation to fill in.
      if (!gravado) return { observacao };
      const { codigoMotivoDesligamento, suspensoVistoria } = gravado;
      const resultado = gravado.resultado as Resultado;
      return {
        observacao,
        resultado,
        codigoMotivoDesligamento,
        suspenso: suspensoVistoria as EnumSimNaoString,
        ...(novoPrazo({ resultado }) && visita(vistoria.dataNovaVistoria)),
      };
    },
    prazo => {
      const { resultado, codigoMotivoDesligamento, suspenso, data } = prazo;
      // This record takes the day without the hour. That is why loading takes the visit from the
      // inspection, which has both.
      const dataNovaVistoria = novoPrazo(prazo) ? data : DateUtils.setarPrimeiraHoraDia(new Date());
      return aplic.registrar(
        codigo,
        resultadoDaVistoria(prazo),
        getAplicVistoriaImpedimentoAcessoSolicitacao,
        { resultado, dataNovaVistoria, suspensoVistoria: suspenso, codigoMotivoDesligamento },
      );
    },
    useRascunho('impedimento'),
  );
  // The name must equal that of the tab in ModalVistoriaDetalhes. Both forms can use it because a
  // reason shows only one of them.
  useSecao('resultado', form);
  return <Formulario {...form} />;
}

/** Has the consumer mended what was technically wrong? */
export function AbaDeficienciaTecnica() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const codigo = encaminhamento.solicitacao.id;
  const aplic = getAplicVistoriaUnidadeConsumidoraSolicitacao();
  const form = useFormulario<Prazo, Gravado>(
    semMotivo,
    async () => {
      const vistoria = await aplic.ler(codigo);
      const resultado = vistoria.resultadoImpedimentoAcesso;
      return {
        observacao: observacaoDe(vistoria),
        resultado,
        suspenso: vistoria.suspensoNaVistoria as EnumSimNaoString,
        ...(novoPrazo({ resultado }) && visita(vistoria.dataNovaVistoria)),
      };
    },
    prazo => aplic.registrar(codigo, resultadoDaVistoria(prazo)),
    useRascunho('deficiencia'),
  );
  useSecao('resultado', form);
  return <Formulario {...form} />;
}
