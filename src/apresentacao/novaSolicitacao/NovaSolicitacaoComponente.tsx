/*
 * Shows the form for a new request and keeps its fields consistent with each other. Choosing a
 * consumer unit, a kind of equipment, an element or a service runs a handler that looks it up and
 * returns just the fields to change. A unit fills in address, requester and element, until the
 * crew names an element itself. On sending, the form is validated, the crew may be asked who takes
 * the request, and only then is it saved.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';

import { textoInformado } from '@/base/textos';
import { SearchFieldUc } from '@/componentes/campos/equipamentos';
import {
  camposDoEquipamento,
  detalhesDoEquipamento,
  SEM_DETALHES,
  type FichaEquipamento,
} from '@/componentes/campos/fichaEquipamento';
import { SearchFieldServicoSolicitado } from '@/componentes/campos/listas';
import { bairro, municipio } from '@/componentes/campos/lugar';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Dialogo } from '@/componentes/Dialogo';
import { busca, chave, oculto, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { useRascunhoDe } from '@/componentes/formulario/useRascunhoDe';
import { Header } from '@/componentes/Header';
import { usePedirMapa } from '@/componentes/mapa/usePedirMapa';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { perguntar } from '@/componentes/perguntar';
import { Rolagem } from '@/componentes/Rolagem';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { espacos, paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useOcupado } from '@/componentes/useOcupado';
import { BackgroundPadrao, Coluna } from '@/componentes/vistas';
import { EnumTipoDialogo, EnumTipoEquipto as Tipo } from '@/enums';
import { SEM_ORDEM } from '@/estado/rascunhos';
import { getAplicServicosSolicitados } from '@/listas/servicosSolicitados';
import { lerEquipamento, NIVEIS, type EnumManobravel, type EnumNivel } from '@/map/equipamentos';
import { getAplicConsumidor, type Consumidor } from '@/map/familias';
import { getAplicNovaSolicitacao, type Achado } from '@/services/encaminhamentos/novaSolicitacao';

interface Valores extends FichaEquipamento {
  codigoUc: number | null;
  requerente: string;
  descricao: string;
  /** The crew has named the element itself: another consumer unit leaves it. */
  equipamentoEscolhido: boolean;
  endereco: string;
  codigoRegiao: number | null;
  codigoBairro: number | null;
  codigoServico: number | null;
  quedaEnergia: boolean;
  autoEncaminhar: boolean;
}

/**
 * What reaches gravar after validation. The voltage is left out of Achado because the form holds
 * it as text, under tensaoFatoGerador.
 */
type Registro = Omit<Achado, 'tensao'> & FichaEquipamento & Pick<Valores, 'equipamentoEscolhido'>;

const OBRIGATORIO = 'Campo obrigatório';
const erro = `${OBRIGATORIO}.`;

const PARA_A_EQUIPE =
  'Sua solicitação foi caracterizada como encaminhamento automático para você, e estará disponível na tela de Serviços Pendentes dentro de alguns minutos. Caso isso não ocorra, entre em contato com a central de solicitações.';
const PARA_ANALISE =
  'Sua Solicitação foi caracterizada como Queda de energia e foi encaminhada para análise no ZEL';

const SEM_ENDERECO = { endereco: '', codigoRegiao: null, codigoBairro: null };

interface Lugar {
  endereco?: string;
  idRegiao: number;
  idBairro?: number;
}

/**
 * An id of 0 or a missing one becomes null, the form's empty value: idRegiao 12 with idBairro 0
 * gives region 12 and no district.
 */
const enderecoDe = ({ endereco, idRegiao, idBairro }: Lugar) => ({
  endereco: textoInformado(endereco),
  codigoRegiao: idRegiao || null,
  codigoBairro: idBairro || null,
});

const lerUnidade = (codigoUc: number | null) =>
  codigoUc ? getAplicConsumidor().recuperarPorId(codigoUc) : null;

/** The map knows no voltage of a substation: that of the consumer unit counts. */
const tensaoDa = ({ tensaoNominalPdf }: Consumidor, tipo: EnumManobravel | null): Partial<Valores> =>
  tipo === Tipo.Subestacao ? { tensaoFatoGerador: String(tensaoNominalPdf) } : {};

/** Of the kind that the crew has chosen, what the consumer unit hangs on. It names its feeder by the voltage alone. */
async function equipamentoDa(
  unidade: Consumidor | null,
  tipo: EnumManobravel | null,
): Promise<Partial<Valores>> {
  // The base of every result below. It clears all fields of the equipment, so nothing of the
  // former kind remains, and it marks the element as not chosen by the crew, so the next unit may
  // fill it in again.
  const vazio = { ...SEM_DETALHES, equipamento: null, equipamentoEscolhido: false };
  if (!unidade || !tipo) return vazio;
  if (tipo === Tipo.Alimentador) {
    const { tensaoFatoGerador } = await detalhesDoEquipamento(tipo, unidade.idAlimentador);
    return { ...vazio, tensaoFatoGerador };
  }
  const codigos: { [tipo in EnumManobravel]?: number | string } = {
    [Tipo.Consumidor]: unidade.iduc,
    [Tipo.Transformador]: unidade.idItransfor,
    [Tipo.Seccionador]: unidade.idSeccionador,
    [Tipo.Subestacao]: unidade.idSubestacao,
  };
  // A kind without an entry gives NaN, which ends as null just like 0 or an empty text; the text
  // "123" becomes 123.
  const equipamento = Number(codigos[tipo]) || null;
  const detalhes = await detalhesDoEquipamento(tipo, equipamento);
  // The order counts: the details overwrite the cleared fields, and the voltage of the unit comes
  // last so that it wins for a substation.
  return { ...vazio, equipamento, ...detalhes, ...tensaoDa(unidade, tipo) };
}

/**
 * With a transformer as kind, a new unit brings in its own transformer. If the crew has picked
 * one, that stays, and only address and requester follow the unit. Without a unit everything
 * derived from it is emptied, the kind included.
 */
async function aoMudarUc(codigoUc: number | null, f: Valores): Promise<Partial<Valores>> {
  const unidade = await lerUnidade(codigoUc);
  if (!unidade) {
    return { ...(await equipamentoDa(null, null)), ...SEM_ENDERECO, requerente: '', tipoEquipto: null };
  }
  return {
    ...(f.equipamentoEscolhido
      ? tensaoDa(unidade, f.tipoEquipto)
      : await equipamentoDa(unidade, f.tipoEquipto)),
    ...enderecoDe(unidade),
    requerente: textoInformado(unidade.nomeConsumidor),
  };
}

/** With a consumer unit the request stands at its address, whatever element the crew names. */
async function aoMudarTipo(tipo: EnumManobravel | null, { codigoUc }: Valores): Promise<Partial<Valores>> {
  // Without a unit the address came from the element, or was typed for it, and goes when the kind
  // changes.
  return { ...(await equipamentoDa(await lerUnidade(codigoUc), tipo)), ...(codigoUc ? {} : SEM_ENDERECO) };
}

async function aoMudarEquipamento(
  id: number | null,
  { tipoEquipto, codigoUc }: Valores,
): Promise<Partial<Valores>> {
  const detalhes = await detalhesDoEquipamento(tipoEquipto, id);
  // With a unit this stays null, and spreading null adds nothing, so the unit's address is kept.
  // Clearing the element sets equipamentoEscolhido back to false, and the next unit fills it in
  // again.
  const lido = codigoUc ? null : await lerEquipamento(tipoEquipto, id);
  return {
    ...detalhes,
    ...(lido && enderecoDe(lido)),
    equipamentoEscolhido: id !== null,
  };
}

/**
 * The cast goes through unknown, so the compiler does not compare these fields with Valores. A
 * change to either type has to be checked by hand.
 */
const ficha = camposDoEquipamento(NIVEIS, () => null) as unknown as Pick<
  Campos<Valores>,
  keyof FichaEquipamento
>;

/**
 * A regra that returns true refuses the value. Fields taken from ficha are spread first, and only
 * what differs here is written over them.
 */
const campos: Campos<Valores> = {
  codigoUc: busca(SearchFieldUc, {
    // For the kind Consumidor the unit is itself the element, so a missing voltage is held against
    // this field. The rule of tensaoFatoGerador leaves that kind out.
    regra: (_, f) => f.tipoEquipto === Tipo.Consumidor && f.tensaoFatoGerador === '',
    aoMudar: aoMudarUc,
  }),
  requerente: texto('Requerente', { erro: OBRIGATORIO }),
  descricao: texto('Descrição', { erro: OBRIGATORIO }, { multiline: true, numberOfLines: 4 }),
  ...ficha,
  tipoEquipto: { ...ficha.tipoEquipto, secao: 'Equipamento', aoMudar: aoMudarTipo },
  equipamento: {
    ...ficha.equipamento,
    // For Consumidor there is nothing more to pick, as the unit above already names the element.
    visivel: ({ tipoEquipto }) => tipoEquipto !== null && tipoEquipto !== Tipo.Consumidor,
    aoMudar: aoMudarEquipamento,
  },
  // Told by the map alone, which may not know them: nobody could fill them in.
  tipoSeccionador: { ...ficha.tipoSeccionador, regra: (tipo, f) => !tipo && f.equipamento === null },
  placa: { ...ficha.placa, regra: (placa, f) => !placa && f.equipamento === null },
  tensaoFatoGerador: {
    ...ficha.tensaoFatoGerador,
    // An empty voltage is refused for a transformer with or without a unit. For a substation it is
    // refused only with one, since the voltage would come from there.
    regra: (tensao, { tipoEquipto, codigoUc }) =>
      tensao === '' &&
      tipoEquipto !== Tipo.Consumidor &&
      (tipoEquipto !== Tipo.Subestacao || codigoUc !== null),
  },
  equipamentoEscolhido: oculto(false),
  endereco: texto('Endereço', { secao: 'Endereço', erro: OBRIGATORIO }),
  codigoRegiao: municipio('codigoBairro', { erro }),
  codigoBairro: bairro('codigoRegiao', { erro }),
  codigoServico: busca(SearchFieldServicoSolicitado, {
    secao: 'Configuração de solicitação',
    erro,
    // The service sets the switch for a power cut. If it is cleared or not found, the empty object
    // leaves the switch as it was.
    aoMudar: async id => {
      const servico = id ? await getAplicServicosSolicitados().recuperarPorId(id) : null;
      return servico ? { quedaEnergia: servico.interrupcao } : {};
    },
  }),
  quedaEnergia: chave('Queda de energia'),
  autoEncaminhar: oculto(false),
};

/**
 * The voltage goes from text to number here. An empty one, which a substation without a unit may
 * have, is sent as 0.
 */
const gravar = ({ tensaoFatoGerador, tipoEquipto, ...achado }: Registro): Promise<void> =>
  getAplicNovaSolicitacao().criaNovaSolicitacao({
    ...achado,
    tipoEquipto: tipoEquipto as EnumNivel | null,
    tensao: Number(tensaoFatoGerador),
  });

/** A request that the crew finds in the field. */
export function NovaSolicitacaoComponente() {
  const { voltar } = useNavegacao();
  const pedirMapa = usePedirMapa();
  const [ocupado, executar] = useOcupado();
  // There is no record to load, hence the null, and no order yet, so the draft is kept under
  // SEM_ORDEM.
  const form = useFormulario<Valores, Registro>(
    campos,
    async () => null,
    gravar,
    useRascunhoDe(SEM_ORDEM, '', () => getAplicNovaSolicitacao().quantas()),
  );

  // Asked once, when the screen opens. The form does not wait for the outcome, and a failure is
  // shown without closing it.
  const conferirMapa = useEffectEvent(() => pedirMapa('nova solicitação').catch(mostrarFalha));
  useEffect(() => void conferirMapa(), []);

  const enviar = async () => {
    if (!(await form.validar())) return;
    // Read from the current state after the wait, because the values of the render that created
    // this function may be out of date.
    const { quedaEnergia } = form.estado.atual().valores;
    // A power cut gives false without a question. Otherwise the answer is true or false, or
    // undefined when the question is dismissed, and then nothing is saved and the form stays open.
    const autoEncaminhar =
      !quedaEnergia && (await perguntar('Deseja que o processo seja encaminhado a você ?'));
    if (autoEncaminhar === undefined) return;
    // Has to come before salvar, which saves the form's values, this hidden field among them.
    form.mudar({ autoEncaminhar });
    if (!(await form.salvar())) return;
    // With neither a power cut nor a request for the crew itself there is nothing to announce, so
    // the screen closes at once.
    if (!quedaEnergia && !autoEncaminhar) return voltar();
    const aviso = quedaEnergia
      ? { mensagem: PARA_ANALISE, acaoPrincipal: { descricao: 'OK' } }
      : { mensagem: PARA_A_EQUIPE };
    // The way back hangs on the closing of the dialog, so the crew reads the message before the
    // screen goes.
    Dialogo.abrir({ tipo: EnumTipoDialogo.Atencao, ...aviso, aoFechar: voltar });
  };

  return (
    <BackgroundPadrao>
      <Header canGoBack titulo="Nova solicitação" />
      <Rolagem contentContainerStyle={estilos.conteudo}>
        <Coluna>
          <SurfaceContainer title="NOVA SOLICITAÇÃO" style={estilos.cartao}>
            <Formulario {...form} />
            <DefaultButton
              corFundo={paleta.colors.gradient.verde}
              loading={ocupado}
              onPress={() => executar(enviar)}
            >
              NOVA SOLICITAÇÃO
            </DefaultButton>
          </SurfaceContainer>
        </Coluna>
      </Rolagem>
    </BackgroundPadrao>
  );
}

const estilos = StyleSheet.create({
  conteudo: { padding: espacos.pagina },
  cartao: { gap: espacos.medio },
});
