/*
 * Describes the branch from the network to the unit, with its place taken from the map. A pick on
 * the map waits its turn in the queue `naVez`, is turned into values by './ramal' and goes through
 * `receber` into the form; a warning about the distance and a question about the transformer may
 * follow. `validar` lets that queue run empty before it judges whether the network is known. What
 * was picked stays in the form until it is saved, but a changed transformer is written to the
 * record at once.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import {
  SearchFieldBitolaCabo,
  SearchFieldDisposicaoCabo,
  SearchFieldFormacaoCabo,
  SearchFieldIsolacaoCabo,
  SearchFieldMaterialCabo,
  SearchFieldTipoCondutor,
} from '@/componentes/campos/cabos';
import { Dialogo } from '@/componentes/Dialogo';
import { busca, numero, oculto, opcao } from '@/componentes/formulario/campos';
import type { Campo, Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { Leitura } from '@/componentes/formulario/Leitura';
import { TextoInput } from '@/componentes/formulario/TextoInput';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { BotaoIcone } from '@/componentes/Icone';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { avisar, perguntar } from '@/componentes/perguntar';
import { SeparadorSessao } from '@/componentes/secoes';
import { espacos } from '@/componentes/tema';
import { useConsulta } from '@/componentes/useConsulta';
import { useNavegacao, type Rotas } from '@/componentes/useNavegacao';
import { PedidoLigacaoConclusaoSolicitacao } from '@/domain/pedidoLigacaoConclusao';
import { EnumEtapas, EnumFase, EnumSimNaoString, EnumTipoDialogo } from '@/enums';
import { emFila } from '@/platform/emFila';
import type { Posicao } from '@/platform/posicao';
import { mostrarToast } from '@/platform/toastSistema';

import { getAplicPedidoLigacaoConclusaoSolicitacao } from './pedidoLigacao';
import {
  apontarPonto,
  apontarPoste,
  apontarUc,
  comPoste,
  lerCondutor,
  type Apontado,
  type Ramal,
} from './ramal';

/**
 * In metres. A longer branch brings a warning and is kept all the same.
 */
const MAIOR_RAMAL = 1000;
/** By then the map is open. */
const ATE_ORIENTAR_MS = 1000;

/** A text that isn't there is a blank in the record. */
const ouEmBranco = (campo: Campo<Ramal, string | null>): Campo<Ramal, string | null> => ({
  ...campo,
  // Null and the empty string both become the blank; the test finds it in the codes of the neutral
  // cable, which nobody fills in.
  gravar: valor => valor || ' ',
});

/**
 * The six hidden fields come from the map. They belong to the form so that they are read,
 * completed and saved with the rest. `ouEmBranco` is for the text codes and not for the two
 * insulations, which the test reports as 0.
 */
const campos: Campos<Ramal> = {
  codigoPontosc: oculto(0),
  posicao: oculto(0),
  coordenadaXLigacao: oculto(0),
  coordenadaYLigacao: oculto(0),
  latitudeLigacao: oculto(0),
  longitudeLigacao: oculto(0),
  faseRamal: {
    ...opcao('Fase', EnumFase, { inicial: EnumFase.Empty }, { required: true }),
    // A hint and no refusal: a known transformer is enough for `validar`, even without a pole.
    informacao: ({ codigoPontosc }) =>
      codigoPontosc ? undefined : 'Sem o ponto de derivação, os dados do ramal não são enviados.',
    // A stored value that isn't one of the phases is shown as no choice instead of upsetting the
    // field.
    ler: gravada => EnumFase.valores.find(fase => fase === gravada) ?? EnumFase.Empty,
  },
  distanciaRamalUc: numero('DRL', { inicial: '0' }),
  codigoTipoCondutor: busca(SearchFieldTipoCondutor, { aoMudar: lerCondutor }),
  codigoFormacaoCabo: ouEmBranco(busca(SearchFieldFormacaoCabo, { inicial: '0' })),
  disposicao: ouEmBranco(busca(SearchFieldDisposicaoCabo)),
  codigoBitolaFase: ouEmBranco(busca(SearchFieldBitolaCabo, { secao: 'Fase' })),
  codigoMaterialCaboFase: ouEmBranco(busca(SearchFieldMaterialCabo)),
  isolacaoFase: busca(SearchFieldIsolacaoCabo),
  codigoBitolaNeutro: ouEmBranco(busca(SearchFieldBitolaCabo, { secao: 'Neutro' })),
  codigoMaterialNeutro: ouEmBranco(busca(SearchFieldMaterialCabo)),
  isolacaoNeutro: busca(SearchFieldIsolacaoCabo),
};

/**
 * 1234.5 becomes '1234.500', and a coordinate that isn't known a plain '0'.
 */
const emMetros = (coordenada: number) => (coordenada ? coordenada.toFixed(3) : '0');

interface LidoDoMapaProps {
  rotulo?: string;
  /** What a field without a label is called. */
  nome?: string;
  valor: string;
  erro?: string;
}

/**
 * Disabled, because these values are picked on the map and not typed.
 */
const LidoDoMapa = ({ rotulo, nome, valor, erro }: LidoDoMapaProps) => (
  <View style={estilos.campo}>
    <TextoInput label={rotulo} accessibilityLabel={nome} value={valor} erro={erro} disabled />
  </View>
);

/** How the crew is asked about a transformer that isn't the connection's. */
interface Conferencia {
  texto: string;
  tipo: EnumTipoDialogo;
  /** A connection without one takes it over. */
  semPerguntar?: true;
}

/**
 * For a pole: if the connection has no transformer yet, the one of the pole is taken without a
 * question.
 */
const DO_POSTE: Conferencia = {
  texto:
    'O Transformador informado na aba Ligação é diferente do informado no mapa. Deseja alterar pelo número registrado no mapa? ',
  tipo: EnumTipoDialogo.Atencao,
  semPerguntar: true,
};
/**
 * Without `semPerguntar`, so the transformer of a unit is asked about even if the connection has
 * none.
 */
const DA_UC: Conferencia = {
  texto:
    'O transformador informado na aba ligação é diferente do informado no mapa. Deseja alterar pelo número registrado no mapa?',
  tipo: EnumTipoDialogo.Dialogo,
};

/** From the network to the unit. The map shows where; a wrong transformer can be put right on the way. */
export function SecaoRamal() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const codigo = encaminhamento.solicitacao.id;
  const { abrir } = useNavegacao();
  // Set by `validar` alone, so the field isn't marked before the crew has tried to go on.
  const [semRede, setSemRede] = useState(false);
  /** What the crew points at, one after the other, with what it is asked about it. */
  const [naVez] = useState(emFila);
  const aplic = getAplicPedidoLigacaoConclusaoSolicitacao();
  // For drawing. The checks below read the record again, as this copy may still be loading or be
  // older than the last change.
  const gravada = useConsulta(() => aplic.ler(codigo), [PedidoLigacaoConclusaoSolicitacao]);
  // The record is read right before saving and passed to `comPoste` with the form. The values
  // written after that result win over any of the same name in it.
  const form = useFormulario<Ramal, PedidoLigacaoConclusaoSolicitacao>(
    campos,
    () => aplic.ler(codigo),
    async ramal =>
      aplic.gravar(codigo, {
        ...(await comPoste(ramal, await aplic.ler(codigo))),
        dataRamal: new Date(),
        codigoProprietario: 'C',
        distancia: 0,
        medidoEmBaixa: EnumSimNaoString.sim,
      }),
    useRascunho(EnumEtapas.Ramal),
  );
  const { codigoPontosc, posicao, coordenadaXLigacao, coordenadaYLigacao } = form.valores;

  // Either the pole or the transformer will do. It also takes the mark away as soon as a pole has
  // been picked, without another check.
  const temRede = Boolean(codigoPontosc || gravada?.codigoITransfor);

  // The fields are checked first; the network is looked at only if they hold.
  const validar = async () => {
    if (!(await form.validar())) return false;
    // An empty turn comes up when those before it are over, with their warnings and questions.
    // Without this wait, pressing on right after a pick would judge the branch as it was before.
    await naVez(async () => undefined);
    // Taken from the state after the wait: `codigoPontosc` of this render may be older than the
    // last pick. The record is asked only if there is no pole.
    const { codigoPontosc: ponto } = form.estado.atual().valores;
    const comRede = Boolean(ponto || (await aplic.ler(codigo))?.codigoITransfor);
    setSemRede(!comRede);
    if (!comRede) Dialogo.abrir({ mensagem: 'Informe a rede do ramal.' });
    return comRede;
  };
  // Checking goes through the `validar` above, so that the queue and the network are taken into
  // account; saving is that of the form.
  useSecao('ramal', { validar, salvar: form.salvar });

  const conferirTransformador = async (noMapa: number, { semPerguntar, tipo, texto }: Conferencia) => {
    // Read afresh, since an earlier pick in the queue may have changed it.
    const atual = (await aplic.ler(codigo))?.codigoITransfor ?? 0;
    // No transformer on the map, given as 0, or the same one leaves the connection as it is.
    if (!noMapa || noMapa === atual) return;
    // With 0 recorded and 15 on the map, a pole sets 15 at once, while a unit leads to the
    // question. With 12 recorded both ask, and a refusal keeps 12.
    if ((semPerguntar && !atual) || (await perguntar(texto, { tipo }))) {
      await aplic.trocarTransformador(codigo, noMapa);
    }
  };

  const receber = async (leitura: Promise<Apontado>, conferencia?: Conferencia) => {
    // Until the map has answered, there is no distance and no transformer. `Number(undefined)` is
    // NaN, which isn't above the limit, so an empty answer brings no warning.
    let lido: Apontado = { ramal: {} };
    // Notes the whole answer on the way and passes on the field values. `lido` is set before this
    // promise resolves, so it is filled by the time the form has them.
    const ramal = leitura.then(apontado => {
      lido = apontado;
      return apontado.ramal;
    });
    await form.estado.completar('codigoPontosc', ramal);
    // Comes after the values are in the form: 1000 passes in silence, 1000.5 is pointed out, and
    // both remain.
    if (Number(lido.ramal.distanciaRamalUc) > MAIOR_RAMAL) {
      await avisar('DRL maior que 1 KM, aponte o local da UC.');
    }
    // Last, so that the question about the transformer doesn't cover the warning. A pick without a
    // `conferencia` leaves the transformer alone.
    if (conferencia) await conferirTransformador(lido.codigoITransfor ?? 0, conferencia);
  };

  /** The map answers through the parameter with which it was opened. */
  const apontar =
    <T,>(
      modo: keyof NonNullable<Rotas['Mapa']>,
      aviso: string,
      ler: (escolhido: T) => Promise<Apontado>,
      conferencia?: Conferencia,
    ) =>
    () => {
      // `ler` is called when the turn comes up, not when the map answers, so it sees what the pick
      // before it has put into the form. Nobody waits for the callback, hence failures are caught
      // here and shown.
      abrir('Mapa', {
        [modo]: (escolhido: T) => void naVez(() => receber(ler(escolhido), conferencia)).catch(mostrarFalha),
      });
      setTimeout(() => mostrarToast(aviso), ATE_ORIENTAR_MS);
    };
  // These read the state of the form at the moment of the call. A location picked right after a
  // pole is thus measured from the new pole. Only the pole and the unit bring a transformer to
  // compare.
  const apontarNoMapa = {
    poste: apontar(
      'selecionarPoste',
      'Aponte o poste.',
      (poste: number) => apontarPoste(poste, form.estado.atual().valores),
      DO_POSTE,
    ),
    ponto: apontar('selecionarPontoEntrega', 'Aponte o local para a UC.', (ponto: Posicao) =>
      apontarPonto(ponto, form.estado.atual().valores.codigoPontosc),
    ),
    uc: apontar('selecionarPontoEntregaUc', 'Aponte o local para a UC.', apontarUc, DA_UC),
  };

  // `Leitura` encloses the map fields too, as they show values of the same form.
  return (
    <Leitura {...form}>
      <SeparadorSessao title="Ponto de derivação" />
      <View style={estilos.linha}>
        <LidoDoMapa
          nome="Ponto de derivação"
          valor={String(codigoPontosc)}
          erro={semRede && !temRede ? 'Informe o ponto de derivação' : undefined}
        />
        <LidoDoMapa nome="Posição" valor={String(posicao)} />
        <BotaoIcone name="search" rotulo="Apontar o poste no mapa" onPress={apontarNoMapa.poste} />
      </View>
      <View style={estilos.linha}>
        <LidoDoMapa rotulo="Ponto entrega X" valor={emMetros(coordenadaXLigacao)} />
        <BotaoIcone name="home" rotulo="Apontar o local no mapa" onPress={apontarNoMapa.ponto} />
      </View>
      <View style={estilos.linha}>
        <LidoDoMapa rotulo="Ponto entrega Y" valor={emMetros(coordenadaYLigacao)} />
        <BotaoIcone name="apartment" rotulo="Apontar a UC no mapa" onPress={apontarNoMapa.uc} />
      </View>
      <Formulario {...form} />
    </Leitura>
  );
}

const estilos = StyleSheet.create({
  linha: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    marginBottom: espacos.pequeno,
    gap: espacos.pequeno,
  },
  campo: { flex: 1 },
});
