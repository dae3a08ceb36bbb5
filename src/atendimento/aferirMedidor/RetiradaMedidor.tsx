/*
 * Shows the form for the meters that were removed and their last readings, as a step of the wizard
 * or as a tab of a window, and saves it through the swap service. The fields start from what the
 * request knows of the unit's meters, and those for micro-generation are closed to units without
 * it. Once the record has been read, two of the values are reported to the parent, at first and
 * after each change, because the forms that follow depend on them. Checking and saving are
 * registered as a section for the surrounding screen to call.
 */
import { addMonths } from 'date-fns';
import { useEffect } from 'react';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { dataInformada, DateUtils, hoje, lerMes } from '@/base/datas';
import { SearchFieldMotivoTrocaMedidor } from '@/componentes/campos/listas';
import { Dialogo } from '@/componentes/Dialogo';
import { busca, dia, inteiro, mes, numero, opcao, simNao, texto } from '@/componentes/formulario/campos';
import type { Campos, Regras } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { BoletimAfericaoResultSolicitacao } from '@/domain/boletimAfericao';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumEtapas, EnumMedidoresRetirados, EnumSimNaoString } from '@/enums';

import { getAplicBoletimAfericaoResultSolicitacao, getAplicTrocaMedidor } from './aferirMedidor';
import { buscarMedidor, leituras, marca, temMicrogeracao, useFormularioDaTroca } from './formularioTroca';

type Leitura =
  | 'leituraRetirado'
  | 'leituraIrrigRetirado'
  | 'leituraRetiradoNp'
  | 'leituraRetiradoInt'
  | 'leituraRetiradoConsumoFp'
  | 'leituraMgKwhRetirado'
  | 'leituraMgIrrigRetirado'
  | 'leituraMgRetiradoNp'
  | 'leituraMgRetiradoInt'
  | 'leituraRetiradoFp';

export interface Retirada extends Record<Leitura, string> {
  medidorRetirado: boolean;
  novoMedidorInstaladoRetirada: boolean;
  codigoMotivoRetirada: number | null;
  medidoresRetirados: EnumMedidoresRetirados | null;
  dataRetirado: string;
  mesFaturamento: string;
  numeroMedidorRetirado: string;
  codigoMarcaMedidorRetirado: string | null;
  numeroMedidorMgRetirado: string;
  codigoMarcaMedidorMgRetirado: string | null;
  observacao: string;
}

const nunca = () => false;
const soSeTrocado = ({ medidorRetirado }: Retirada) => medidorRetirado;

/** The removed micro-generation meter: the bulletin's, else the one that the unit has. */
function microgeracaoRetirada({ uc, boletimAfericao }: Solicitacao) {
  const medidor = uc?.medidorUc;
  // The bulletin wins as soon as there is one, even if it names no micro-generation meter; the
  // unit is asked only without a bulletin. A unit without a number gives 0 and a null brand, so
  // that no brand stands beside an absent meter.
  return boletimAfericao
    ? {
        numero: boletimAfericao.nrMedMicroGeraRetirado,
        marca: boletimAfericao.codigoMarcaRetMicroGera,
      }
    : {
        numero: medidor?.nrMedidorMicroGeracaoRetirado ?? 0,
        marca: medidor?.nrMedidorMicroGeracaoRetirado ? medidor.codigoMarcaMedidorMicroGeracaoRetirado : null,
      };
}

function camposDe(solicitacao: Solicitacao, naEtapa: boolean): Campos<Retirada> {
  const { uc } = solicitacao;
  const microgeracao = temMicrogeracao(uc);
  const daMicrogeracao: Regras<Retirada, string> = { editavel: () => microgeracao };
  const gerador = microgeracaoRetirada(solicitacao);

  const campos: Campos<Retirada> = {
    medidorRetirado: simNao('Medidor trocado', {
      inicial: true,
      editavel: () => naEtapa,
      // Without an exchange there can't be a new meter. The other switch is hidden at that moment,
      // so it would otherwise keep its true unseen and go on being reported to the parent.
      // Switching back on doesn't restore it.
      aoMudar: trocado => (trocado ? {} : { novoMedidorInstaladoRetirada: false }),
    }),
    novoMedidorInstaladoRetirada: simNao('Novo medidor instalado na retirada', {
      inicial: true,
      editavel: () => naEtapa,
    }),
    codigoMotivoRetirada: busca(SearchFieldMotivoTrocaMedidor, { erro: '' }),
    medidoresRetirados: opcao('Medidores retirados', EnumMedidoresRetirados, {
      inicial: microgeracao ? EnumMedidoresRetirados.Ambos : EnumMedidoresRetirados.NaoInformado,
      editavel: () => microgeracao,
      // A unit without micro-generation has nothing to choose from and keeps NaoInformado, which
      // must not be refused there.
      regra: retirados => microgeracao && !retirados,
      erro: 'Informe o medidor retirado',
    }),
    dataRetirado: dia('Data retirada', {
      inicial: hoje,
      editavel: nunca,
      erro: 'Informe corretamente a data retirada',
    }),
    mesFaturamento: mes('Mês fat. troca', {
      // The month after the current one. addMonths stops at the end of a shorter month: 31 January
      // 2026 gives 28 February and so February, where simply raising the month number would run
      // over into March.
      inicial: () => DateUtils.formatDateYearMonth(addMonths(new Date(), 1)),
      regra: digitado => !dataInformada(lerMes(digitado)),
      erro: 'Informe corretamente o mês fat. troca',
      aoLado: true,
    }),
    numeroMedidorRetirado: inteiro('Medidor', {
      inicial: String(uc?.medidorUc?.nrMedidorKwh ?? ''),
      secao: 'Consumo',
      semEspera: true,
      // Takes only the brand from the lookup; this form has no fields for the constant or the
      // digits.
      buscar: async digitado => ({
        codigoMarcaMedidorRetirado: (await buscarMedidor(digitado)).marca,
      }),
    }),
    codigoMarcaMedidorRetirado: marca({
      inicial: uc?.medidorUc?.marcaMedidor?.id ?? null,
      inicialDe: 'numeroMedidorRetirado',
      editavel: (_, buscada) => !buscada,
      erro: 'Digite a marca',
    }),
    leituraRetirado: numero('Leitura', { inicial: '0', erro: 'Informe a leitura' }),
    ...leituras('consumo', [
      'leituraIrrigRetirado',
      'leituraRetiradoNp',
      'leituraRetiradoInt',
      'leituraRetiradoConsumoFp',
    ]),
    numeroMedidorMgRetirado: inteiro('Medidor', {
      inicial: String(gerador.numero),
      secao: 'Microgeração',
      editavel: nunca,
    }),
    codigoMarcaMedidorMgRetirado: marca({ inicial: gerador.marca, editavel: nunca }),
    leituraMgKwhRetirado: numero('Leitura', {
      ...daMicrogeracao,
      inicial: '0',
      ...(microgeracao && { erro: 'Informe a leitura' }),
    }),
    ...leituras(
      'microgeração',
      ['leituraMgIrrigRetirado', 'leituraMgRetiradoNp', 'leituraMgRetiradoInt', 'leituraRetiradoFp'],
      daMicrogeracao,
    ),
    observacao: texto('Observação', { inicial: ' ' }, { multiline: true }),
  };
  // Hides the form's other fields while no meter was exchanged. The switch itself is left out, or
  // it would vanish when turned off and could not be turned on again. The loop changes the field
  // objects in place and replaces a visivel that a helper may have set.
  for (const campo of Object.values(campos)) {
    if (campo !== campos.medidorRetirado) campo.visivel = soSeTrocado;
  }
  return campos;
}

interface Props {
  /** In the wizard's step the crew says whether there is a new meter at all. */
  naEtapa?: boolean;
  /** Gets the values on which the other forms of the swap depend. */
  aoMudar: (retirada: Pick<Retirada, 'novoMedidorInstaladoRetirada' | 'medidoresRetirados'>) => void;
}

/** The meter that was removed, and its last readings. */
export function RetiradaMedidor({ naEtapa = false, aoMudar }: Props) {
  const { solicitacao } = useIniciarEncaminhamento().encaminhamento;
  const form = useFormularioDaTroca<Retirada, BoletimAfericaoResultSolicitacao>({
    etapa: EnumEtapas.RetiradaMedidor,
    hospede: naEtapa ? 'cartao' : 'aba',
    registro: BoletimAfericaoResultSolicitacao,
    campos: camposDe(solicitacao, naEtapa),
    // An absent record is passed on unchanged; spreading it would make an object that holds
    // nothing but the switch.
    ler: async () => {
      const gravada = await getAplicBoletimAfericaoResultSolicitacao().ler(solicitacao.id);
      // The window asks for the new meter, whatever a step has said before.
      return naEtapa || !gravada
        ? gravada
        : { ...gravada, novoMedidorInstaladoRetirada: EnumSimNaoString.sim };
    },
    gravar: retirada => getAplicTrocaMedidor().retirar(solicitacao, retirada),
  });
  // The dialog is an addition for the reason field alone. The result of the form's own check is
  // returned as it is, so other refused fields stop the crew without this message.
  const validar = async () => {
    const valida = await form.validar();
    if (form.estado.atual().marcas.has('codigoMotivoRetirada')) {
      Dialogo.abrir({ mensagem: 'Informe o motivo da troca de medidor.' });
    }
    return valida;
  };
  useSecao('retirada', { validar, salvar: form.salvar });

  const { novoMedidorInstaladoRetirada, medidoresRetirados } = form.valores;
  // Before the reading has ended, or if it failed, the form holds starting values. Reporting those
  // would announce a new meter even where the record says that there is none.
  const lida = form.fase !== 'lendo' && form.fase !== 'ilegivel';
  // aoMudar is among the dependencies, so the parent should pass a function that stays the same
  // between renders; a new one each time would make this run after each render.
  useEffect(() => {
    if (lida) aoMudar({ novoMedidorInstaladoRetirada, medidoresRetirados });
  }, [aoMudar, lida, novoMedidorInstaladoRetirada, medidoresRetirados]);
  return <Formulario {...form} />;
}
