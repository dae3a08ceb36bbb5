/*
 * Shows the form for the meters that were placed and for the unit's connection, as a card of the
 * wizard or as a tab of a window, then checks it and saves it through the swap service. Many field
 * rules look at medidoresRetirados, which comes from the removal, either as a prop or with the
 * record that is read. Looking up a number fills in the brand and constant that go with it, and a
 * switch copies the consumption meter to the micro-generation one. Refused fields are turned into
 * one message for the crew.
 */
import { useEffect } from 'react';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { dataInformada } from '@/base/datas';
import { isEmptyOrSpaces } from '@/base/textos';
import {
  SearchFieldCondicaoAcesso,
  SearchFieldEntradaServico,
  SearchFieldTensaoNominal,
} from '@/componentes/campos/listas';
import { Dialogo } from '@/componentes/Dialogo';
import {
  busca,
  chave,
  inteiro,
  lista,
  numero,
  oculto,
  opcao,
  opcaoPorLetra,
  simNao,
} from '@/componentes/formulario/campos';
import type { Campo, Campos, Regras } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { BoletimAfericaoResultSolicitacao } from '@/domain/boletimAfericao';
import type { Solicitacao } from '@/domain/solicitacao';
import {
  EnumEtapas,
  EnumCobrarQh,
  EnumFase,
  EnumSimNaoString,
  EnumMedidoresRetirados as Retirados,
  EnumTipoMedQh as TipoQh,
} from '@/enums';
import { mostrarToast } from '@/platform/toastSistema';

import { getAplicBoletimAfericaoResultSolicitacao, getAplicTrocaMedidor } from './aferirMedidor';
import {
  buscarMedidor,
  DIGITOS,
  leituras,
  marca,
  temMicrogeracao,
  useFormularioDaTroca,
  type Hospede,
} from './formularioTroca';

/**
 * These are held as typed text, not as numbers, so an emptied field ('') and a starting '0' are
 * different values. The rules below make use of that difference.
 */
type Digitado =
  | 'numeroMedidorColocado'
  | 'leituraColocado'
  | 'constanteMedidorKwhInsta'
  | 'leituraIrrigColocado'
  | 'leituraColocadoNp'
  | 'leituraColocadoInt'
  | 'leituraColocadoConsumoFp'
  | 'numeroMedidorMgColocado'
  | 'leituraMgKwhColocado'
  | 'constanteMedidorMgColocado'
  | 'leituraMgIrrigColocado'
  | 'leituraMgColocadoNp'
  | 'leituraMgColocadoInt'
  | 'leituraColocadoFp'
  | 'disjuntorColocado'
  | 'subestagaoColocado'
  | 'numeroMedidorQhColocado'
  | 'constanteMedQhInsta'
  | 'leituraQhColocado'
  | 'lkwhFpRecolocado'
  | 'constanteKwhFpColocado'
  | 'lkwNpReColocado'
  | 'tp1'
  | 'tp2'
  | 'tc1'
  | 'tc2';

interface Instalacao extends Record<Digitado, string> {
  codigoMarcaMedidorColocado: string | null;
  novoDigitosMedidor: number | null;
  codigoMarcaMedidorMgColocado: string | null;
  digitosMedidorMgColocado: number | null;
  novaFase: EnumFase | null;
  codigoEntradaServicoColocado: number | null;
  codigoCondicaoAcessoColocado: number | null;
  tensaoNominalColocado: number | null;
  neutroColocado: boolean;
  tipoMedidorQhColocado: TipoQh | null;
  codigoMarcaMedidorQhColocado: string | null;
  cobrarQhColocado: EnumCobrarQh | null;
  usaTpTcConst: boolean;
  /** These steer the form and aren't saved with it. */
  mesmoMedidor: boolean;
  medidoresRetirados: Retirados | null;
}

/**
 * The element type admits null so that includes can be asked about a field without a chosen type;
 * null isn't in the list, so the answer is then false.
 */
const COM_REATIVA: (TipoQh | null)[] = [
  TipoQh.ComMedidorEletrReativaEmBt,
  TipoQh.MecanicoEmAt,
  TipoQh.EletronicoEmAt,
  TipoQh.ComMedidorMecanReativaEmBt,
];
const comReativa = (f: Instalacao) => COM_REATIVA.includes(f.tipoMedidorQhColocado);
/**
 * Kept out of the list above because this type demands other fields: lkwhFpRecolocado,
 * constanteKwhFpColocado and lkwNpReColocado instead of constanteMedQhInsta and leituraQhColocado.
 * The number and brand of the Qh meter are demanded in both cases, through comQh.
 */
const ufer = (f: Instalacao) => f.tipoMedidorQhColocado === TipoQh.EletronicoEmAtUfer;
const comQh = (f: Instalacao) => comReativa(f) || ufer(f);

/**
 * Written as a negation so that NaoInformado and null count as a change of the consumption meter.
 * Units without micro-generation are recorded with NaoInformado, and their new meter has to be
 * asked for.
 */
const trocaConsumo = (f: Instalacao) => f.medidoresRetirados !== Retirados.MedidorGeracao;
/**
 * Also true for NaoInformado and null, so by itself it doesn't say that there is a generation
 * meter. The field rules combine it with microgeracao.
 */
const trocaGeracao = (f: Instalacao) => f.medidoresRetirados !== Retirados.MedidorConsumo;
/**
 * Demands the explicit answer, unlike the two above: with NaoInformado both of them are true and
 * this one is false.
 */
const trocaAmbos = (f: Instalacao) => f.medidoresRetirados === Retirados.Ambos;

/**
 * True for '', for '0' and for text that isn't a number, since Number gives 0 or NaN for them.
 * Meter numbers need this check because exigir lets '0' pass.
 */
const semNumero = (digitado: string) => !Number(digitado);

/** Can be typed, and must be filled, where the condition holds. */
const exigir = <V extends string | number | null>(
  quando: (f: Instalacao) => boolean,
  erro = '',
): Regras<Instalacao, V> => ({
  // True means refused. Null and '' are caught by !valor, blanks by isEmptyOrSpaces, but the text
  // '0' is truthy and passes. A reading that starts at '0' is therefore valid untouched and
  // refused once the crew has emptied it.
  regra: (valor, f) => quando(f) && (!valor || isEmptyOrSpaces(String(valor))),
  erro,
  editavel: quando,
});

/**
 * The caller's rules are spread last, so they can replace the starting '0'.
 */
const zero = (rotulo: string, regras: Regras<Instalacao, string> = {}) =>
  numero<Instalacao>(rotulo, { inicial: '0', ...regras });

/** The second of two numbers that form a ratio has no label of its own. */
const segundo = (rotulo: string): Regras<Instalacao, string> => ({
  visivel: f => f.usaTpTcConst,
  // With an empty label the field would have nothing to be announced by; tp2 is read out as
  // "TP(V), segundo valor".
  entradas: () => ({ accessibilityLabel: `${rotulo}, segundo valor` }),
  aoLado: true,
});

/** Written in the record as the crew reads it. */
const fase = (regras: Regras<Instalacao, EnumFase | null>): Campo<Instalacao, EnumFase | null> => ({
  ...opcao('Fase', EnumFase, regras),
  // The reverse of gravar: looks for the phase whose description equals the stored text. Text that
  // matches no description gives null, which the rule of novaFase refuses, so the crew has to
  // choose again.
  ler: texto => EnumFase.valores.find(valor => EnumFase.descricao[valor] === texto) ?? null,
  gravar: valor => (valor ? EnumFase.descricao[valor] : ''),
});

/**
 * Returns the changes for the form to apply instead of setting them itself. Without a number it
 * takes the switch back; otherwise number, brand, constant and digits go over, for instance
 * 8200001, '02', 1.5 and 5. The copy is made once, at the moment of switching, so later changes to
 * the consumption meter don't follow by themselves. Readings aren't copied.
 */
async function copiarConsumo(f: Instalacao): Promise<Partial<Instalacao>> {
  if (semNumero(f.numeroMedidorColocado)) {
    mostrarToast('Informe um novo medidor de consumo', true);
    return { mesmoMedidor: false };
  }
  return {
    numeroMedidorMgColocado: f.numeroMedidorColocado,
    codigoMarcaMedidorMgColocado: f.codigoMarcaMedidorColocado,
    constanteMedidorMgColocado: f.constanteMedidorKwhInsta,
    digitosMedidorMgColocado: f.novoDigitosMedidor,
  };
}

function camposDe({ uc }: Solicitacao, hospede: Hospede): Campos<Instalacao> {
  const naAba = hospede === 'aba';
  const microgeracao = temMicrogeracao(uc);
  // Says what can be typed, while trocaConsumo says what must be filled in for the meter itself.
  // In the tab the two differ: if just the generation meter was removed, the consumption number
  // and brand stay open but may be left alone.
  const novoConsumo = (f: Instalacao) => naAba || trocaConsumo(f);
  const novaGeracao = (f: Instalacao) => microgeracao && trocaGeracao(f);
  // Opens the generation fields for the two explicit answers alone, Ambos and MedidorGeracao.
  const digitaGeracao = (f: Instalacao) =>
    microgeracao && (trocaAmbos(f) || f.medidoresRetirados === Retirados.MedidorGeracao);
  /** The switch for the same meter counts only where it can be turned. */
  const mesmoMedidor = (f: Instalacao) => trocaAmbos(f) && f.mesmoMedidor;
  // A copied number is locked, so that it can't drift from the consumption meter while the switch
  // is on and counts.
  const outroMedidor = (f: Instalacao) => digitaGeracao(f) && !mesmoMedidor(f);
  const daMicrogeracao = { editavel: () => microgeracao };

  return {
    numeroMedidorColocado: inteiro('Medidor', {
      inicial: '0',
      editavel: novoConsumo,
      // Uses trocaConsumo and not novoConsumo: in the tab the field is open even where the
      // consumption meter stayed in place, and its '0' has to be accepted then.
      regra: (digitado, f) => trocaConsumo(f) && semNumero(digitado),
      erro: 'Informe o medidor',
      // What was copied belongs to the former number.
      aoMudar: (_, f) => (mesmoMedidor(f) ? { mesmoMedidor: false, numeroMedidorMgColocado: '' } : {}),
      semEspera: true,
      // The found brand, constant and digits are returned as changes and replace what those fields
      // held, such as the constant that was taken over from the unit.
      buscar: async digitado => {
        const medidor = await buscarMedidor(digitado);
        return {
          codigoMarcaMedidorColocado: medidor.marca,
          constanteMedidorKwhInsta: medidor.constante,
          novoDigitosMedidor: medidor.digitos,
        };
      },
    }),
    codigoMarcaMedidorColocado: marca({ ...exigir(trocaConsumo), editavel: novoConsumo }),
    leituraColocado: zero('Leitura', exigir(novoConsumo, 'Informe a leitura')),
    constanteMedidorKwhInsta: zero('Constante', {
      ...exigir(trocaConsumo, 'Informe a constante'),
      // Stands after the spread, so it replaces the condition that exigir brings along. In the tab
      // the constant doesn't depend on what was removed; it can be emptied there even if only the
      // generation meter was exchanged.
      editavel: (f, buscada) => (naAba ? !buscada : trocaConsumo(f)),
      aoLado: true,
    }),
    novoDigitosMedidor: lista(
      'Digitos',
      { ...DIGITOS, dropDownDirection: naAba ? 'BOTTOM' : 'TOP' },
      { ...exigir(f => naAba && trocaConsumo(f)), editavel: novoConsumo },
    ),
    ...leituras('consumo', [
      'leituraIrrigColocado',
      'leituraColocadoNp',
      'leituraColocadoInt',
      'leituraColocadoConsumoFp',
    ]),

    mesmoMedidor: chave('Mesmo medidor de consumo', {
      secao: 'Medidor Microgeração',
      editavel: trocaAmbos,
      // Switching off returns no changes: the copied values stay as a starting point and the
      // number opens for typing.
      aoMudar: (mesmo, f) => (mesmo ? copiarConsumo(f) : {}),
    }),
    numeroMedidorMgColocado: inteiro('Medidor', {
      editavel: outroMedidor,
      // While the switch didn't count, one of the two may have been corrected.
      regra: (digitado, f) =>
        novaGeracao(f) && (semNumero(digitado) || (mesmoMedidor(f) && digitado !== f.numeroMedidorColocado)),
      erro: 'Informe o medidor',
      semEspera: true,
      buscar: async digitado => {
        const medidor = await buscarMedidor(digitado);
        return {
          codigoMarcaMedidorMgColocado: medidor.marca,
          constanteMedidorMgColocado: medidor.constante,
          digitosMedidorMgColocado: medidor.digitos,
        };
      },
    }),
    codigoMarcaMedidorMgColocado: marca({
      ...exigir(novaGeracao, 'Informe a marca'),
      // The same meter may have been copied before its brand was chosen.
      editavel: f => outroMedidor(f) || (digitaGeracao(f) && !f.codigoMarcaMedidorMgColocado),
    }),
    leituraMgKwhColocado: zero('Leitura', exigir(digitaGeracao, 'Informe a leitura')),
    constanteMedidorMgColocado: numero('Constante MG', {
      ...exigir(comQh, 'Informe a constante'),
      // Replaces the condition from exigir: the constant can be typed at any time but is demanded
      // only with a Qh meter. It is given no starting '0' here, unlike the fields made by zero.
      editavel: () => true,
      aoLado: true,
    }),
    digitosMedidorMgColocado: lista(
      'Nº Digitos MG',
      { ...DIGITOS, dropDownDirection: naAba ? 'BOTTOM' : 'TOP' },
      { ...exigir(f => microgeracao && (!naAba || trocaGeracao(f))), ...daMicrogeracao },
    ),
    ...leituras(
      'microgeração',
      ['leituraMgIrrigColocado', 'leituraMgColocadoNp', 'leituraMgColocadoInt', 'leituraColocadoFp'],
      daMicrogeracao,
    ),

    novaFase: fase({
      inicial: EnumFase.Empty,
      secao: naAba ? 'UC' : undefined,
      // The field starts at Empty, which is a value of the enum and not null, so both have to be
      // refused for a phase to be chosen.
      regra: escolhida => !escolhida || escolhida === EnumFase.Empty,
      erro: 'Informe o tipo de medidor',
    }),
    codigoEntradaServicoColocado: busca(SearchFieldEntradaServico, { erro: '' }),
    codigoCondicaoAcessoColocado: busca(SearchFieldCondicaoAcesso, { erro: '' }),
    tensaoNominalColocado: busca(SearchFieldTensaoNominal, { erro: '' }),
    disjuntorColocado: inteiro('Disjuntor', { inicial: '0', erro: 'Informe o disjuntor' }),
    subestagaoColocado: inteiro('Nº trans.', {
      inicial: '0',
      erro: 'Informe o número do transformador',
      aoLado: true,
    }),
    neutroColocado: simNao('Neutro', { visivel: () => false }),

    tipoMedidorQhColocado: {
      ...opcao('Tipo medidor kVArh', TipoQh, { inicial: TipoQh.SemMedidorReativaEmBt }),
      // A type that was cleared leaves the record's own.
      gravar: tipo => tipo ?? undefined,
    },
    numeroMedidorQhColocado: inteiro('Nº med. inst. Qh', {
      ...exigir(comQh),
      semEspera: true,
      // Only brand and constant are taken over here; the Qh meter has no field for its digits.
      buscar: async digitado => {
        const medidor = await buscarMedidor(digitado);
        return {
          codigoMarcaMedidorQhColocado: medidor.marca,
          constanteMedQhInsta: medidor.constante,
        };
      },
    }),
    codigoMarcaMedidorQhColocado: marca({
      ...exigir(comQh, 'Informe a marca'),
      // Tells this brand apart from the two other brand fields, which come from the same helper.
      entradas: () => ({ accessibilityLabel: 'Marca Qh' }),
    }),
    constanteMedQhInsta: zero('Constante Qh', {
      ...exigir(comReativa, 'Informe a constante'),
      editavel: comQh,
    }),
    leituraQhColocado: zero('Leitura Qh', {
      ...exigir(comReativa, 'Informe a constante'),
      editavel: comQh,
      aoLado: true,
    }),
    cobrarQhColocado: {
      ...opcaoPorLetra(
        'Cobrar Qh',
        EnumCobrarQh,
        { inicial: EnumCobrarQh.NaoFatura, editavel: comQh },
        { isRemoveFirst: false },
      ),
      // The record holds a yes or a no, not the chosen letter; a cleared choice is written as no.
      gravar: cobrar => (cobrar ? EnumSimNaoString.sim : EnumSimNaoString.nao),
    },
    lkwhFpRecolocado: zero('Leitura FP reativa', exigir(ufer, 'Informe a leitura')),
    constanteKwhFpColocado: zero('Constante kWh FP', {
      ...exigir(ufer, 'Informe a constante'),
      aoLado: true,
    }),
    lkwNpReColocado: zero('Leitura kW NP Reativa', exigir(ufer, 'Informe a constante')),
    usaTpTcConst: simNao('Usa relação TP e TC para a constante'),
    tp1: zero('TP(V)', { visivel: f => f.usaTpTcConst }),
    tp2: zero('', segundo('TP(V)')),
    tc1: zero('TC(A)', { visivel: f => f.usaTpTcConst }),
    tc2: zero('', segundo('TC(A)')),

    medidoresRetirados: oculto<Retirados | null>(Retirados.NaoInformado),
  };
}

const QH_SEM_MARCA = 'Informe a marca do Medidor Qh.';

/** What the crew is told of refused fields, in this order. Some begin the message anew. */
const AVISOS: [campo: keyof Instalacao, aviso: string, deNovo?: true][] = [
  ['numeroMedidorColocado', 'É necessario informar o número do medidor de consumo.', true],
  ['codigoMarcaMedidorColocado', 'É necessario informar a marca medidor de consumo.'],
  ['novaFase', 'Informe a fase.'],
  ['codigoCondicaoAcessoColocado', 'Informe a condição de acesso.'],
  ['novoDigitosMedidor', 'É necessario informar o digito do medidor.', true],
  ['codigoMarcaMedidorQhColocado', QH_SEM_MARCA],
  ['numeroMedidorMgColocado', 'É necessario informar o número do medidor de microgeração.'],
  ['codigoMarcaMedidorMgColocado', 'É necessario informar a marca do medidor de microgeração.'],
  ['digitosMedidorMgColocado', 'Informe o Nº Digitos MG.'],
];

/**
 * Joins the messages of the refused fields in the order of AVISOS. An entry marked deNovo drops
 * what was gathered before it: with the consumption number, the phase, the digits and the
 * micro-generation number refused, the crew reads about the digits and the micro-generation number
 * only. For the UFER type a refused Qh brand outranks the rest and stands alone. Fields without an
 * entry add nothing, so the result can be empty.
 */
function avisoDe(recusados: readonly (keyof Instalacao)[], valores: Instalacao): string {
  if (ufer(valores) && recusados.includes('codigoMarcaMedidorQhColocado')) return QH_SEM_MARCA;
  return AVISOS.filter(([campo]) => recusados.includes(campo)).reduce(
    (antes, [, aviso, deNovo]) => (deNovo ? aviso : `${antes}\n${aviso}`),
    '',
  );
}

type Registro = BoletimAfericaoResultSolicitacao;

/** How the unit is connected before the swap. A card has phase and access from the removal's record. */
const daUnidade = ({ uc, equipamentos }: Solicitacao, hospede: Hospede): Partial<Registro> => ({
  constanteMedidorKwhInsta: uc?.medidorUc?.constanteKwh,
  codigoEntradaServicoColocado: uc?.codigoEntradaServico,
  tensaoNominalColocado: uc?.codigoTensaoNominal,
  disjuntorColocado: uc?.disjuntor,
  subestagaoColocado: equipamentos?.codigoRegiaoTransformador,
  ...(hospede === 'aba' && { novaFase: uc?.fase, codigoCondicaoAcessoColocado: uc?.codigoCondicaoAcesso }),
});

interface Props {
  hospede: Hospede;
  /** What the removal says at this moment, where its form is open as well. */
  medidoresRetirados?: Retirados | null;
}

/** The meter that was placed, and how the unit is connected now. */
export function NovoMedidor({ hospede, medidoresRetirados }: Props) {
  const { solicitacao } = useIniciarEncaminhamento().encaminhamento;
  const form = useFormularioDaTroca<Instalacao, Registro & Pick<Instalacao, 'mesmoMedidor'>>({
    etapa: EnumEtapas.NovoMedidor,
    hospede,
    registro: BoletimAfericaoResultSolicitacao,
    campos: camposDe(solicitacao, hospede),
    // The removal is kept in the same record, so a record may exist before a new meter was placed;
    // dataColocado tells the two apart. Until it is filled, the unit's values are laid over the
    // record. Afterwards the record wins, so a breaker that the crew has set from 40 to 0 stays 0
    // when the form opens again.
    ler: async () => {
      const gravado = await getAplicBoletimAfericaoResultSolicitacao().ler(solicitacao.id);
      if (dataInformada(gravado?.dataColocado)) return gravado;
      return { ...gravado, ...daUnidade(solicitacao, hospede) };
    },
    // What was removed belongs to the removal's form. It is left out here so that saving the new
    // meter can't overwrite it with an older answer.
    gravar: ({ medidoresRetirados: _, ...medidor }) =>
      getAplicTrocaMedidor().instalar(solicitacao.id, medidor),
  });
  // The refusal is read after the check has ended, so it belongs to this attempt. If none of the
  // refused fields has a message, no dialog opens, but the answer is still false.
  const validar = async () => {
    if (await form.validar()) return true;
    const { recusa, valores } = form.estado.atual();
    const mensagem = avisoDe(recusa?.campos ?? [], valores);
    if (mensagem) Dialogo.abrir({ mensagem });
    return false;
  };
  // Hands checking and saving to the screen around the form, whose buttons start them.
  useSecao('novoMedidor', { validar, salvar: form.salvar });

  // What follows from the removal isn't typed: it makes no draft.
  const { fase: situacao, estado } = form;
  // Waits until the form is ready, so that the values being read can't replace what the removal
  // says now. An undefined prop means that no removal form is open beside this one, and the
  // recorded value holds; null is a real answer and is passed on.
  useEffect(() => {
    if (situacao === 'pronto' && medidoresRetirados !== undefined) estado.acompanhar({ medidoresRetirados });
  }, [situacao, estado, medidoresRetirados]);
  return <Formulario {...form} />;
}
