/*
 * Records the installed meter and, for two of the measuring types, a second one for reactive
 * energy. The fields are defined once outside the component; `temReativa` decides by the chosen
 * type whether those of the second meter are visible, and a search by meter number fills in what
 * the server knows. `SecaoMedidor` reads and writes the same record as the sections of the
 * connection and the branch, each with its own part of it. The position of the device is shown but
 * not stored by this form.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { DIGITOS } from '@/atendimento/aferirMedidor/formularioTroca';
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { SearchFieldMarca } from '@/componentes/campos/listas';
import { Dialogo } from '@/componentes/Dialogo';
import { busca, lista, numero, opcao, opcaoPorLetra } from '@/componentes/formulario/campos';
import type { Campo, Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { TextoInformacao } from '@/componentes/secoes';
import { espacos, OPCOES_GPS } from '@/componentes/tema';
import type { PedidoLigacaoConclusaoSolicitacao } from '@/domain/pedidoLigacaoConclusao';
import {
  EnumEtapas,
  EnumCobrarQh,
  EnumLancamento,
  EnumPedidoLigacaoTipoMedQh as TipoMedQh,
  EnumSimNaoString,
} from '@/enums';
import { posicaoAtual } from '@/platform/localizacao';
import type { Posicao } from '@/platform/posicao';
import { getAplicMedidorUcSolicitacao, numeroDoMedidor } from '@/services/encaminhamentos/medidores';

import { getAplicPedidoLigacaoConclusaoSolicitacao } from './pedidoLigacao';

/**
 * The names are those of the record, because the values are spread into it on saving.
 */
interface Medidor {
  tipoMedQh: TipoMedQh | null;
  nrMedidorKwh: string;
  codigoMarcaMedidorKwh: string | null;
  digitosMedidor: number | null;
  constanteKwh: string;
  leituraAtualKwh: string;
  leituraAnteriorKwh: string;
  tipoLeituraKwh: EnumLancamento | null;
  nrMedidorQh: string;
  codigoMarcaMedidorQh: string | null;
  constanteQh: string;
  leituraAtualQh: string;
  leituraAnteriorQh: string;
  cobrarQh: EnumCobrarQh | null;
}

/**
 * Shown below the form as long as the chosen type has a reactive meter.
 */
const FP_MEDIDO =
  'Para informar o FP medido (sem lançar de leitura de kVArh) informe zero\r na constante e o FP na leitura atual e anterior (FP <= 1)';

/**
 * Needs no more than the type, so it serves both as the rule of a field and for the hint in the
 * component. It is false for `SemMedReativa`, with which the form starts.
 */
const temReativa = ({ tipoMedQh }: Pick<Medidor, 'tipoMedQh'>) =>
  tipoMedQh === TipoMedQh.ComMedidorEletrReativaEmBt || tipoMedQh === TipoMedQh.ComMedidorMecanReativaEmBt;
/**
 * Each field of the second meter takes this in; a new one without it would be visible for the
 * other types as well.
 */
const REATIVA = { visivel: temReativa };
/** What the server says of a constant holds. */
const SE_DIGITADA = { editavel: (_: Medidor, buscada: boolean) => !buscada };

/** A field that was emptied says this letter, too. */
const ou = <V,>(letra: string, campo: Campo<Medidor, V>): Campo<Medidor, V> => ({
  ...campo,
  // With `||` an empty string is replaced by the letter too; `??` would let it through.
  gravar: valor => campo.gravar(valor) || letra,
});

/**
 * `regras` is spread last, so a field can replace the defaults or add a search, a section or a
 * condition.
 */
const zero = (rotulo: string, erro: string, regras: object = {}) =>
  numero<Medidor>(rotulo, { inicial: '0', erro, ...regras });
const leitura = (rotulo: string, regras?: object) => zero(rotulo, 'Informe a leitura', regras);

/**
 * Gives back the make, the constant and the digits, and leaves the number as it was typed. In the
 * test 8200001 brings make '07', constant 1 and 5 digits. A constant found in this way can't be
 * edited any more, by `SE_DIGITADA`.
 */
async function buscarKwh(nrMedidorKwh: string): Promise<Partial<Medidor>> {
  const medidor = await getAplicMedidorUcSolicitacao().procurarMedidor(numeroDoMedidor(nrMedidorKwh));
  return {
    codigoMarcaMedidorKwh: medidor.marca,
    constanteKwh: medidor.constante,
    digitosMedidor: medidor.digitos,
  };
}

/**
 * The same search for the second meter, for which the form has no field for the digits.
 */
async function buscarQh(nrMedidorQh: string): Promise<Partial<Medidor>> {
  const { marca, constante } = await getAplicMedidorUcSolicitacao().procurarMedidor(
    numeroDoMedidor(nrMedidorQh),
  );
  return { codigoMarcaMedidorQh: marca, constanteQh: constante };
}

const campos: Campos<Medidor> = {
  tipoMedQh: opcao('Tipo de medição', TipoMedQh, { inicial: TipoMedQh.SemMedReativa }, { required: true }),
  nrMedidorKwh: zero('Medidor', '', { buscar: buscarKwh, semEspera: true }),
  codigoMarcaMedidorKwh: busca(SearchFieldMarca, { erro: '' }),
  digitosMedidor: lista('Digitos', DIGITOS, { erro: '' }),
  constanteKwh: zero('Constante', 'Informe a constante', SE_DIGITADA),
  leituraAtualKwh: leitura('Leitura Atual'),
  leituraAnteriorKwh: leitura('Leitura Anterior'),
  tipoLeituraKwh: {
    ...ou(
      EnumLancamento.letra[EnumLancamento.Quantidade],
      opcaoPorLetra(
        'Lançar por',
        EnumLancamento,
        { inicial: EnumLancamento.Leitura },
        { isRemoveFirst: false },
      ),
    ),
    // Turns the stored letter back into the choice. An unknown or missing letter reads as
    // `Leitura`, whereas a field that was emptied is saved with the letter of `Quantidade`; the
    // two defaults are not the same.
    ler: letra => EnumLancamento.daLetra[String(letra)] ?? EnumLancamento.Leitura,
  },
  nrMedidorQh: zero('Medidor', '', {
    ...REATIVA,
    secao: 'Dados do medidor de kVarh',
    buscar: buscarQh,
    semEspera: true,
  }),
  codigoMarcaMedidorQh: busca(SearchFieldMarca, { ...REATIVA, erro: '' }),
  constanteQh: zero('Constante', 'Informe a constante', { ...REATIVA, ...SE_DIGITADA }),
  leituraAtualQh: leitura('Leitura Atual', REATIVA),
  leituraAnteriorQh: leitura('Leitura Anterior', REATIVA),
  cobrarQh: ou(
    EnumCobrarQh.letra[EnumCobrarQh.NaoFatura],
    opcaoPorLetra(
      'Cobrar Qh',
      EnumCobrarQh,
      { ...REATIVA, inicial: EnumCobrarQh.NaoFatura },
      { isRemoveFirst: false },
    ),
  ),
};

/** The meter that was installed. */
export function SecaoMedidor() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const codigo = encaminhamento.solicitacao.id;
  // For display alone: it isn't among the values of the form.
  const [posicao, setPosicao] = useState<Posicao>();
  // Asked once, when the section is mounted. If the position can't be had, the state stays
  // undefined, the line is left out and the form works as before.
  useEffect(() => {
    posicaoAtual(OPCOES_GPS).then(setPosicao, () => undefined);
  }, []);
  const aplic = getAplicPedidoLigacaoConclusaoSolicitacao();
  // The fixed values follow the typed ones and win over them. `dataMedicao` is set anew with each
  // save, unlike the date of the connection, which keeps its first value.
  const form = useFormulario<Medidor, PedidoLigacaoConclusaoSolicitacao>(
    campos,
    () => aplic.ler(codigo),
    medidor =>
      aplic.gravar(codigo, { ...medidor, dataMedicao: new Date(), medidoEmBaixa: EnumSimNaoString.sim }),
    useRascunho(EnumEtapas.Medidor),
  );
  // The form is registered as it is, since saving the meter needs no step of its own afterwards.
  useSecao('medidor', form);

  // The hint asks the same function as the reactive fields, so it comes and goes with them.
  return (
    <View style={estilos.secao}>
      <Formulario {...form} aoRecusar={() => Dialogo.abrir({ mensagem: 'Informe os campos destacados' })} />
      {temReativa(form.valores) && <TextoInformacao texto={FP_MEDIDO} />}
      {posicao?.latitude && posicao.longitude ? (
        <TextoInformacao texto={`Latitude: ${posicao.latitude}/Longitude: ${posicao.longitude}`} />
      ) : null}
    </View>
  );
}

const estilos = StyleSheet.create({ secao: { gap: espacos.pequeno } });
