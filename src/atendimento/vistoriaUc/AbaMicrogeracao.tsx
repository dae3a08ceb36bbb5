/*
 * Records whether a consumer's own generation passes inspection, along with its meter and
 * readings. The fields are built from the unit being inspected, since its tariff decides which
 * readings can be typed and its current meter can fill in the meter data. The approval switch
 * divides the form: a rejection asks for a reason, an approval for the technical fields. On
 * saving, the observation goes to the inspection and the rest to the microgeneration record.
 */
import { buscarMedidor } from '@/atendimento/aferirMedidor/formularioTroca';
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { isEmptyOrSpaces } from '@/base/textos';
import { SearchFieldMarca } from '@/componentes/campos/listas';
import { busca, inteiro, numero, opcao, opcaoPorLetra, simNao, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import type { UcSolicitacao } from '@/domain/ucSolicitacao';
import type { VistoriaMicrogeracaoSolicitacao } from '@/domain/vistoriaUc';
import { EnumClasseGeracao, EnumLancamento, EnumModalidadeTarifa } from '@/enums';

import { getAplicVistoriaMicrogeracaoSolicitacao } from './resultados';
import { getAplicVistoriaUnidadeConsumidoraSolicitacao, observacaoDe } from './vistoriaUcSolicitacao';

type Registrador = 'C1' | 'C2' | 'C3' | 'C4';
/**
 * Expands to eight keys, two for each register, such as leituraAnteriorKwhC1 and
 * leituraAtualKwhC1.
 */
type Leituras = Record<`leitura${'Anterior' | 'Atual'}Kwh${Registrador}`, string>;

/**
 * Numbers are held as the text being typed, so a blank field can be told from zero until it is
 * checked.
 */
interface Microgeracao extends Leituras {
  aprovar: boolean;
  classeGeracao: EnumClasseGeracao | null;
  mesmoMedidorAtualUC: boolean;
  codigoMedidor: string;
  codigoMarca: string | null;
  constante: string;
  digitos: string;
  tipoLeitura: EnumLancamento | null;
  motivoReprovacao: string;
  observacao: string;
}

const ERRO = 'Preencha corretamente o campo';

const aprovada = ({ aprovar }: Microgeracao) => aprovar;
const outroMedidor = ({ mesmoMedidorAtualUC }: Microgeracao) => !mesmoMedidorAtualUC;
/**
 * True means refused: a blank, '0' and '000' all count as no number.
 */
const semNumero = (digitado: string) => isEmptyOrSpaces(digitado) || Number(digitado) === 0;

/**
 * Makes the previous and current reading of one register. The specific rules are spread last so
 * that they can override the shared ones. The cast is needed because the computed keys are typed
 * too loosely to match the exact names in Leituras.
 */
function leituras(registrador: Registrador, secao: string, editavel: boolean): Campos<Leituras> {
  const campo = (rotulo: string, regras: object) =>
    numero<Microgeracao>(rotulo, {
      inicial: '0',
      visivel: aprovada,
      escondido: '0',
      // A register that the tariff does not use stays visible on approval but locked, so a new
      // form shows it as '0'.
      editavel: () => editavel,
      erro: ERRO,
      ...regras,
    });
  return {
    [`leituraAnteriorKwh${registrador}`]: campo('Leitura Anterior', { secao }),
    [`leituraAtualKwh${registrador}`]: campo('Leitura Atual', { aoLado: true }),
  } as unknown as Campos<Leituras>;
}

/**
 * Works without a unit or billing data too: nothing is then known of the tariff, and only the C1
 * readings can be typed. With the Branca tariff C2 and C4 open as well; C3 depends on irrigation
 * energy alone.
 */
function camposDe(uc: UcSolicitacao | null): Campos<Microgeracao> {
  const { modalidade, energiaIrrigacao = false } = uc?.faturamentoUc ?? {};
  const branca = modalidade === EnumModalidadeTarifa.Branca;
  const medidor = uc?.medidorUc;
  return {
    aprovar: simNao('Aprovado', { informacao: 'Informe se a vistoria foi aprovada!' }),
    motivoReprovacao: texto('Motivo de reprovação', {
      visivel: f => !f.aprovar,
      escondido: '',
      erro: ERRO,
    }),
    classeGeracao: opcao(
      'TUSDg Fio B',
      EnumClasseGeracao,
      { inicial: EnumClasseGeracao.TipoI, visivel: aprovada },
      { required: true },
    ),
    mesmoMedidorAtualUC: simNao('Mesmo medidor atual da UC', {
      visivel: aprovada,
      escondido: false,
      // Refused when the unit has no current meter, as there would be nothing to copy into the
      // meter fields.
      regra: mesmo => mesmo && !medidor,
      erro: 'A UC não tem medidor atual',
      // Copies the four meter values, which outroMedidor then locks. Turning the switch off
      // returns no changes, so the copied values stay as a starting point and become editable.
      aoMudar: mesmo =>
        mesmo && medidor
          ? {
              codigoMedidor: String(medidor.nrMedidorKwh),
              codigoMarca: medidor.codigoMarcaMedidorKwh,
              constante: String(medidor.constanteKwh),
              digitos: String(medidor.digitosMedidor),
            }
          : {},
    }),
    codigoMedidor: inteiro('Medidor', {
      inicial: '0',
      visivel: aprovada,
      escondido: '0',
      editavel: outroMedidor,
      regra: semNumero,
      erro: ERRO,
      semEspera: true,
      // Looking up a typed meter number fills in its brand, digits and constant. A digit count of
      // 0 or none becomes an empty text, which semNumero refuses, so the crew has to supply it.
      buscar: async digitado => {
        const { marca, digitos, constante } = await buscarMedidor(digitado);
        return { codigoMarca: marca, digitos: String(digitos || ''), constante };
      },
    }),
    codigoMarca: busca(SearchFieldMarca, {
      visivel: aprovada,
      escondido: '',
      editavel: outroMedidor,
      erro: '',
    }),
    constante: numero('Constante', {
      inicial: '0',
      visivel: aprovada,
      editavel: outroMedidor,
      erro: ERRO,
    }),
    digitos: inteiro('Digitos', {
      visivel: aprovada,
      escondido: '0',
      editavel: outroMedidor,
      regra: semNumero,
      erro: ERRO,
      aoLado: true,
    }),
    tipoLeitura: opcaoPorLetra(
      'Lançar por',
      EnumLancamento,
      { inicial: EnumLancamento.Leitura, visivel: aprovada, escondido: EnumLancamento.Leitura },
      { required: true, isRemoveFirst: false },
    ),
    ...leituras('C1', 'Normal / NP', true),
    ...leituras('C2', 'Fora Ponta', branca),
    ...leituras('C3', 'Reservado', Boolean(energiaIrrigacao)),
    ...leituras('C4', 'Intermediário', branca),
    observacao: texto('Observação', { secao: '', erro: '' }),
  };
}

/** Does the consumer's own generation pass? */
export function AbaMicrogeracao() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const codigo = encaminhamento.solicitacao.id;
  const aplic = getAplicVistoriaUnidadeConsumidoraSolicitacao();
  // Saving takes the observation out of the form values because the microgeneration record does
  // not hold it. That record's resultado is written as 0 whether the inspection passed or not; the
  // outcome is in aprovar.
  const form = useFormulario<Microgeracao, VistoriaMicrogeracaoSolicitacao & { observacao: string }>(
    camposDe(encaminhamento.solicitacao.uc),
    async () => {
      const observacao = observacaoDe(await aplic.ler(codigo));
      // The observation from the inspection is added to the microgeneration row. Before the first
      // save there is no row, and only the observation is returned.
      return { ...(await getAplicVistoriaMicrogeracaoSolicitacao().ler(codigo)), observacao };
    },
    ({ observacao, ...microgeracao }) =>
      aplic.registrar(codigo, { observacaoEquipe: observacao }, getAplicVistoriaMicrogeracaoSolicitacao, {
        ...microgeracao,
        resultado: 0,
      }),
    useRascunho('microgeracao'),
  );
  useSecao('resultado', form);
  return <Formulario {...form} />;
}
