/*
 * Holds two form sections that edit the same stored record: the verdict on the complaint, and the
 * measure taken when the complaint was put right. The first writes the analysis with its closing
 * dates and tells its parent whether the chosen verdict is the regularised one. The second writes
 * only the measure, after rereading the record to confirm that the saved verdict asks for it. The
 * analysis therefore has to be saved before the measure.
 */
import { useEffect } from 'react';

import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { agora, DateUtils, hoje } from '@/base/datas';
import { dia, hora, inteiro, opcaoPorLetra, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { doMomento } from '@/componentes/formulario/momento';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import type { VistoriaMedicaoTensaoDadosSolicitacao } from '@/domain/vistoriaMedicaoTensao';
import { EnumEtapas, EnumAnaliseSituacaoVistoria as Veredito, EnumSimNaoString, EnumTensao } from '@/enums';

import { getAplicVistoriaMedicaoTensaoDadosSolicitacao } from './medicaoTensao';

interface Analise {
  situacaoTensao: EnumTensao | null;
  tensaoVistoria: string;
  analise: Veredito | null;
  data: string;
  hora: string;
  observacao: string;
}

/**
 * The open form holds the verdict as an enum member, but records read or about to be written carry
 * its letter. This is the letter to compare with on the record side, 'R' in the report.
 */
const REGULARIZADO = Veredito.letra[Veredito.ProcedenteRegularizado];
const SO_LEITURA = { editavel: () => false };

const campos: Campos<Analise> = {
  situacaoTensao: opcaoPorLetra(
    'Tensão',
    EnumTensao,
    { inicial: EnumTensao.Normal, erro: 'Informe a tensão' },
    { isRemoveFirst: false },
  ),
  tensaoVistoria: inteiro('Tensão vist.', { inicial: '0', erro: 'Informe a tensão' }),
  analise: opcaoPorLetra(
    'Situação vist.',
    Veredito,
    { inicial: Veredito.NaoAnalisado, regra: veredito => !veredito, erro: 'Situação vist.' },
    { isRemoveFirst: false },
  ),
  data: dia('Data', { ...SO_LEITURA, inicial: hoje }),
  hora: hora('Hora', {
    ...SO_LEITURA,
    inicial: agora,
    aoLado: true,
  }),
  observacao: texto('Observação', { erro: 'Informe a situação da vistoria' }, { multiline: true }),
};

/** The verdict on the complaint. Only one that was put right asks for the measure taken. */
export function SecaoAnalise({ aoMudarVeredito }: { aoMudarVeredito: (regularizado: boolean) => void }) {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id } = encaminhamento.solicitacao;
  const aplic = getAplicVistoriaMedicaoTensaoDadosSolicitacao();
  // The saved values also carry data, by then a Date, and hora, still text. Both are taken out and
  // joined into dataAnalise, so neither reaches gravar under its own name.
  const form = useFormulario<Analise, VistoriaMedicaoTensaoDadosSolicitacao & { data: Date; hora: string }>(
    campos,
    async () => {
      // The guard passes a missing record on as it is, because there is no dataAnalise to split
      // into the form's date and time.
      const gravada = await aplic.ler(id);
      return gravada && { ...gravada, ...doMomento(gravada.dataAnalise) };
    },
    ({ data, hora: horario, ...analise }) => {
      // One instant serves as both closing and solution date, so the two are equal.
      const encerramento = new Date();
      // A verdict other than the regularised one blanks providencias, so a measure saved earlier
      // does not outlive the verdict that called for it. For 'R' the spread adds nothing and the
      // stored text stays.
      return aplic.gravar(id, {
        ...analise,
        dataAnalise: DateUtils.comHora(data, horario),
        analiseCom: 'A',
        gerarPlano: EnumSimNaoString.nao,
        sofreuNormalizacao: EnumSimNaoString.nao,
        dataEncerramento: encerramento,
        dataSolucao: encerramento,
        ...(analise.analise !== REGULARIZADO && { providencias: '' }),
      });
    },
    useRascunho(EnumEtapas.Analise),
  );
  useSecao('analise', form);

  const { fase, valores } = form;
  const regularizado = valores.analise === Veredito.ProcedenteRegularizado;
  // The parent hears of the verdict as chosen, even if it is not saved, but not before the form is
  // 'pronto'. The callback is a dependency, so a parent passing a new function on each render is
  // called again after each one.
  useEffect(() => {
    if (fase === 'pronto') aoMudarVeredito(regularizado);
  }, [aoMudarVeredito, fase, regularizado]);
  return <Formulario {...form} />;
}

const descricao: Campos<{ providencias: string }> = {
  providencias: texto('Descrição', { erro: 'Informe a descrição' }, { multiline: true }),
};

export function SecaoProvidencia() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id } = encaminhamento.solicitacao;
  const aplic = getAplicVistoriaMedicaoTensaoDadosSolicitacao();
  // Covers one field of the shared record, so saving leaves the verdict as stored. If 'Procedente'
  // is stored and 'Procedente regularizado' was picked without saving, the reread finds another
  // letter and the measure is refused.
  const form = useFormulario<{ providencias: string }, VistoriaMedicaoTensaoDadosSolicitacao>(
    descricao,
    () => aplic.ler(id),
    async providencia => {
      // The verdict that asks for it may be chosen and not saved.
      if ((await aplic.ler(id))?.analise !== REGULARIZADO) throw new Error('Informe os dados da análise');
      await aplic.gravar(id, providencia);
    },
    useRascunho(EnumEtapas.ProvidenciaAdotada),
  );
  useSecao('providencia', form);
  return <Formulario {...form} />;
}
