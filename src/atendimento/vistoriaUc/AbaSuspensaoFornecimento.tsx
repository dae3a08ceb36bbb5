/*
 * Records whether a supply that had been cut was found reconnected, and whether the crew cut it
 * again. The questions form a chain: the reconnection opens its own fields, a new suspension opens
 * the next group, and a suspension that was carried out unlocks its date and place. Going back in
 * the chain resets what comes after it. Dates must not lie in the past unless they were already
 * stored, so loading keeps a copy of the stored days. Saving replaces dates that do not apply with
 * SEM_DATA.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { dataInformada, DateUtils, hoje, lerDia, SEM_DATA } from '@/base/datas';
import { SearchFieldMotivoDesligamento } from '@/componentes/campos/listas';
import { busca, dia, oculto, opcao, simNao, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import type { VistoriaSuspensaoSolicitacao } from '@/domain/vistoriaUc';
import {
  EnumLocalCorte,
  EnumSimNaoString,
  EnumSituacaoReligacao as Religacao,
  EnumSituacaoSuspensao as Situacao,
} from '@/enums';

import { getAplicVistoriaSuspensaoSolicitacao } from './resultados';
import { getAplicVistoriaUnidadeConsumidoraSolicitacao, observacaoDe } from './vistoriaUcSolicitacao';

/**
 * The dates that diaRecusado can check; each one is looked up by the same name in the form and in
 * gravadas.
 */
type Data = 'dataReligacao' | 'dataNovaSuspensao';

interface Suspensao {
  religacaoRevelia: boolean;
  dataReligacao: string;
  situacaoReligacao: Religacao | null;
  situacaoNovaSupensao: Situacao | null;
  dataNovaSuspensao: string;
  localCorte: EnumLocalCorte | null;
  codigoMotivoDesligamento: number | null;
  observacao: string;
  /** The days that are stored: they may lie in the past by now. */
  gravadas: Partial<Record<Data, string>>;
}

/**
 * A function, so that today is worked out when the reset happens and not when the module is
 * loaded; an app left open past midnight would otherwise fill in the wrong day.
 */
const semNovaSuspensao = () => ({
  dataNovaSuspensao: hoje(),
  situacaoNovaSupensao: Situacao.SuspensaoEfetuado,
  localCorte: EnumLocalCorte.NaoUtilizavel,
  codigoMotivoDesligamento: null,
});
/**
 * Includes the reset of the new suspension, which cannot exist without a reconnection.
 */
const semReligacao = () => ({
  ...semNovaSuspensao(),
  dataReligacao: hoje(),
  situacaoReligacao: Religacao.SemReligacao,
});

const revelia = ({ religacaoRevelia }: Suspensao) => religacaoRevelia;
/**
 * Each condition contains the one before it: with religacaoRevelia off, both nova and efetuada are
 * false whatever the later fields still hold.
 */
const nova = (f: Suspensao) => revelia(f) && f.situacaoReligacao === Religacao.NovaSuspensao;
const efetuada = (f: Suspensao) => nova(f) && f.situacaoNovaSupensao === Situacao.SuspensaoEfetuado;

const FORA_DO_PRAZO = 'Informe uma data entre hoje e o fim do ano';

const diaRecusado = (data: Data, { gravadas, [data]: texto }: Suspensao) => {
  // An unchanged stored day is accepted before any other check. If 2 March was saved and the form
  // is opened again on 3 March, 2 March still passes, while 1 March is refused. The test for an
  // empty text keeps a blank field from matching a blank stored day.
  if (texto && texto === gravadas[data]) return false;
  // An unreadable text is refused first. The comparison is with the start of today rather than the
  // current time, so that today itself is still accepted in the afternoon.
  const escolhido = lerDia(texto);
  return (
    !escolhido ||
    escolhido < DateUtils.setarPrimeiraHoraDia(new Date()) ||
    !DateUtils.validaFormatoData(texto)
  );
};

const campos: Campos<Suspensao> = {
  religacaoRevelia: simNao('Religação revelia', {
    informacao: 'Informe se houve religação revelia!',
    // Turning it off resets the whole chain; turning it on changes nothing, as the fields already
    // hold their starting values.
    aoMudar: ligada => (ligada ? {} : semReligacao()),
  }),
  dataReligacao: dia('Data religado', {
    inicial: hoje,
    visivel: revelia,
    regra: (_, f) => diaRecusado('dataReligacao', f),
    erro: FORA_DO_PRAZO,
  }),
  situacaoReligacao: opcao('Situação religação', Religacao, {
    inicial: Religacao.SemReligacao,
    visivel: revelia,
    erro: 'Informe a situação da religação',
    aoLado: true,
    // Any choice other than NovaSuspensao, even none, discards what was entered about a new
    // suspension.
    aoMudar: situacao => (situacao === Religacao.NovaSuspensao ? {} : semNovaSuspensao()),
  }),
  situacaoNovaSupensao: opcao(
    'Situação Suspensão',
    Situacao,
    {
      inicial: Situacao.SuspensaoEfetuado,
      secao: 'Nova Suspensão',
      visivel: nova,
      regra: situacao => !situacao,
      erro: 'Informe a situação da suspensão',
      // When the suspension was not carried out, its date and place go back to their defaults. The
      // reason is kept, because it is asked for in either case.
      aoMudar: situacao =>
        situacao === Situacao.SuspensaoEfetuado
          ? {}
          : { dataNovaSuspensao: hoje(), localCorte: EnumLocalCorte.NaoUtilizavel },
    },
    { isRemoveFirst: false },
  ),
  dataNovaSuspensao: dia('Data da suspensão', {
    inicial: hoje,
    visivel: nova,
    editavel: efetuada,
    // Checked only while the field can be edited; otherwise the crew could be stopped by a date
    // they have no way to correct.
    regra: (_, f) => efetuada(f) && diaRecusado('dataNovaSuspensao', f),
    erro: FORA_DO_PRAZO,
  }),
  localCorte: opcao(
    'Local do corte',
    EnumLocalCorte,
    {
      inicial: EnumLocalCorte.NaoUtilizavel,
      visivel: nova,
      editavel: efetuada,
      // Follows efetuada for the same reason as the date: the place is locked unless the
      // suspension was carried out.
      regra: (local, f) => efetuada(f) && !local,
      erro: 'Informe o local de corte',
      aoLado: true,
    },
    { required: true },
  ),
  codigoMotivoDesligamento: busca(SearchFieldMotivoDesligamento, {
    visivel: nova,
    erro: 'Informe o motivo de desligamento',
  }),
  observacao: texto('Observação', { secao: '', erro: '' }),
  gravadas: oculto<Suspensao['gravadas']>({}),
};

/**
 * The shape exchanged with storage. The fields picked from the row keep the row's types, while the
 * observation and gravadas are added to it because they have no column there.
 */
type Gravada = Pick<
  VistoriaSuspensaoSolicitacao,
  | 'religacaoRevelia'
  | 'dataReligacao'
  | 'situacaoReligacao'
  | 'situacaoNovaSupensao'
  | 'dataNovaSuspensao'
  | 'localCorte'
  | 'codigoMotivoDesligamento'
> &
  Pick<Suspensao, 'observacao' | 'gravadas'>;

/** A supply that was cut: did the crew find it reconnected, and what becomes of it? */
export function AbaSuspensaoFornecimento() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const codigo = encaminhamento.solicitacao.id;
  const aplic = getAplicVistoriaUnidadeConsumidoraSolicitacao();
  const form = useFormulario<Suspensao, Gravada>(
    campos,
    async () => {
      const observacao = observacaoDe(await aplic.ler(codigo));
      const gravada = await getAplicVistoriaSuspensaoSolicitacao().ler(codigo);
      // Without a row only the observation is returned, and the other fields are left to their
      // initial values.
      if (!gravada) return { observacao };
      // The stored days are formatted as text because diaRecusado compares them with the text in
      // the field.
      const gravadas = {
        dataReligacao: DateUtils.formatDate(dataInformada(gravada.dataReligacao)),
        dataNovaSuspensao: DateUtils.formatDate(dataInformada(gravada.dataNovaSuspensao)),
      };
      return { ...gravada, observacao, gravadas };
    },
    ({ observacao, gravadas: _, ...suspensao }) => {
      // The values arrive here in the row's form, so the switch is compared with EnumSimNaoString
      // and not with a boolean. gravadas is dropped beforehand, as it only serves the form.
      const religada = suspensao.religacaoRevelia === EnumSimNaoString.sim;
      const novaSuspensao = suspensao.situacaoReligacao === Religacao.NovaSuspensao;
      // The later spreads override the form's values. Without a reconnection both dates become
      // SEM_DATA and the new suspension NaoSeAplica. With a reconnection but no new suspension,
      // dataReligacao is kept and only dataNovaSuspensao becomes SEM_DATA, so the day shown by
      // default is not stored as a real one.
      return aplic.registrar(codigo, { observacaoEquipe: observacao }, getAplicVistoriaSuspensaoSolicitacao, {
        ...suspensao,
        ...(!novaSuspensao && { dataNovaSuspensao: SEM_DATA }),
        ...(!religada && {
          dataReligacao: SEM_DATA,
          situacaoReligacao: Religacao.SemReligacao,
          situacaoNovaSupensao: Situacao.NaoSeAplica,
        }),
      });
    },
    useRascunho('suspensao'),
  );
  useSecao('resultado', form);
  return <Formulario {...form} />;
}
