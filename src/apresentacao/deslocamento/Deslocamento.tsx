/*
 * Lets the crew start a drive outside any work order, and close or cancel the one that is open.
 * One form serves both cases: ler loads the crew's formation and the open drive, and the id it
 * finds decides which half of the fields can be edited. A press on save moves the untouched times
 * to the present, runs the field rules, asks about a low odometer reading and then stores through
 * gravar. The screen is left only when all of that has succeeded.
 */
import { StyleSheet } from 'react-native';

import { getClienteConexao } from '@/base/clienteConexao';
import { agora, DateUtils, hoje, lerDia } from '@/base/datas';
import { ehPassageira, type FalhaDePedido } from '@/base/falhaDePedido';
import { SearchFieldCentroCusto, SearchFieldTipoDeslocamento } from '@/componentes/campos/listas';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Dialogo } from '@/componentes/Dialogo';
import {
  busca,
  dia,
  hora,
  inteiro,
  oculto,
  opcao,
  quilometragem,
  texto,
} from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { useRascunhoDe } from '@/componentes/formulario/useRascunhoDe';
import { Header } from '@/componentes/Header';
import { perguntar } from '@/componentes/perguntar';
import { Rolagem } from '@/componentes/Rolagem';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { espacos, paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useOcupado } from '@/componentes/useOcupado';
import { useRelogio } from '@/componentes/useRelogio';
import { BackgroundPadrao, Coluna } from '@/componentes/vistas';
import { EnumTipoDialogo, EnumTipoProcesso } from '@/enums';
import { SEM_ORDEM } from '@/estado/rascunhos';
import { getAplicCentrosCustosFrotas } from '@/listas/centrosCustosFrotas';
import { getAplicTiposDeslocamentoFrotas } from '@/listas/tiposDeslocamentoFrotas';
import { registrarErro } from '@/platform/relatorioErros';
import { getAplicDeslocamentos } from '@/services/equipe/deslocamentos';
import { ehTerceirizada, getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';
import { odometroDe } from '@/services/equipe/odometro';

interface Valores {
  /** Of the open drive, which is to be closed; 0 for one that begins. */
  id: number;
  /**
   * What is typed stays text in the form, because a cleared or half-typed field has no number yet.
   * Registro holds the same fields converted.
   */
  codigoProcesso: string;
  codigoTipoProcesso: EnumTipoProcesso | null;
  veiculo: string;
  funcionario: string;
  codigoTipoServico: number | null;
  codigoCentroCusto: number | null;
  observacao: string;
  dataInicial: string;
  horaInicial: string;
  kmInicial: string;
  dataFinal: string;
  horaFinal: string;
  kmFinal: string;
  terceirizada: boolean;
  /**
   * The vehicle's last known reading, or 0 when there is none. The start reading is compared with
   * it.
   */
  odometro: number;
  /** What the crew has taken back when it was asked about it. */
  kmRecusado: string;
}

/** The fields picked from the form's values aren't stored. */
interface Registro extends Pick<
  Valores,
  'veiculo' | 'funcionario' | 'terceirizada' | 'odometro' | 'kmRecusado'
> {
  /**
   * The codes that may be null in Valores are required here, and days have become Date while times
   * remain text.
   */
  id: number;
  codigoProcesso: number;
  codigoTipoProcesso: EnumTipoProcesso;
  codigoTipoServico: number;
  codigoCentroCusto: number;
  observacao: string;
  dataInicial: Date;
  horaInicial: string;
  kmInicial: number;
  dataFinal: Date;
  horaFinal: string;
  kmFinal: number;
}

const KM_MENOR = 'Km de partida está menor que o último KM informado no veículo da formação de equipe.';
const FALHA_DO_PROCESSO = 'Erro ao buscar processo!';
const SEM_INTERNET = 'Não foi possível estabelecer uma conexão com a internet.';

const nunca = () => false;
/**
 * The id alone tells the two modes apart: with one, the start is read-only and the end can be
 * edited; with 0 it is the other way round.
 */
const encerrando = ({ id }: Valores) => id !== 0;
const iniciando = (f: Valores) => !encerrando(f);
/**
 * Hides the vehicle and both readings for a crew with terceirizada set; confirmarKm skips its
 * question for the same crews.
 */
const comOdometro = ({ terceirizada }: Valores) => !terceirizada;

const partida = (f: Valores) => DateUtils.converteDataHoraDTO(f.dataInicial, f.horaInicial);
const chegada = (f: Valores) => DateUtils.converteDataHoraDTO(f.dataFinal, f.horaFinal);
/**
 * A day that can't be read becomes the epoch, which isn't today, so the rule for the start date
 * marks it instead of failing.
 */
const ehHoje = (data: string) => DateUtils.isHoje(lerDia(data) ?? new Date(0));
/** An incomplete time hasn't passed. */
const jaPassou = (momento: Date) => momento < new Date();
/** A start that is still to come was recorded on a fast clock, which has been set back: so may the end be. */
const podeTerminar = (f: Valores) =>
  chegada(f) > partida(f) && (jaPassou(chegada(f)) || !jaPassou(partida(f)));

/** Only the server's own no takes the number away. */
async function consultarProcesso(digitado: string): Promise<Partial<Valores>> {
  // An empty field gives NaN and zeros give 0. Both are falsy, so neither reaches the server and
  // the form stays as it is.
  const numero = parseInt(digitado, 10);
  if (!numero) return {};
  const semConexao = () => {
    Dialogo.abrir({ titulo: FALHA_DO_PROCESSO, mensagem: SEM_INTERNET });
    return {};
  };
  if (!(await getClienteConexao().conectado())) return semConexao();
  try {
    const processo = await getAplicDeslocamentos().consultaProcesso(numero);
    if (processo) return { codigoTipoProcesso: processo.tipoProcesso };
  } catch (falha) {
    registrarErro(falha);
    // Of a process that it doesn't know the server may say the same as of a wrong address.
    if (ehPassageira(falha) && (falha as FalhaDePedido).status !== 404) return semConexao();
    const mensagem = `Não foi localizado nenhum processo com o número ${numero}`;
    Dialogo.abrir({ titulo: FALHA_DO_PROCESSO, mensagem });
  }
  // A definite refusal and an answer without a process both end here: the number is cleared
  // together with the kind that belonged to it.
  return { codigoProcesso: '', codigoTipoProcesso: EnumTipoProcesso.Nenhum };
}

/**
 * Runs when the kind of drive changes. A cleared kind leaves the cost centre alone; any other
 * replaces it, even one picked by hand. seOferecido decides whether the kind's centre may be
 * filled in at all.
 */
async function centroDoTipo(tipo: number | null): Promise<Partial<Valores>> {
  if (!tipo) return {};
  const escolhido = await getAplicTiposDeslocamentoFrotas().recuperarPorId(tipo);
  return { codigoCentroCusto: await getAplicCentrosCustosFrotas().seOferecido(escolhido?.codigoCentroCusto) };
}

/**
 * A regra returns true for a value that is wrong, and erro is the text for it. The rules for
 * dates, times and the final reading ask for the mode first, so that fields of the half that can't
 * be edited don't block the save.
 */
const campos: Campos<Valores> = {
  id: oculto(0),
  codigoProcesso: inteiro('Processo', {
    editavel: iniciando,
    // The kind is that of the process that was looked up.
    aoMudar: () => ({ codigoTipoProcesso: EnumTipoProcesso.Nenhum }),
    buscar: consultarProcesso,
  }),
  codigoTipoProcesso: opcao(
    'Tipo',
    EnumTipoProcesso,
    { inicial: EnumTipoProcesso.Nenhum, editavel: nunca },
    { isRemoveFirst: false },
  ),
  veiculo: texto('Veículo', { visivel: comOdometro, editavel: nunca }, { multiline: true }),
  funcionario: texto('Funcionário', { editavel: nunca }, { multiline: true }),
  codigoTipoServico: busca(SearchFieldTipoDeslocamento, {
    erro: 'O Campo "Tipo deslocamento" é obrigatório',
    aoMudar: centroDoTipo,
  }),
  codigoCentroCusto: busca(SearchFieldCentroCusto, { erro: 'O Campo "Centro de custo" é obrigatório' }),
  observacao: texto('Descrição'),
  dataInicial: dia('Data inicial', {
    secao: 'Inicío Deslocamento',
    editavel: iniciando,
    // Only a new drive has to begin today. An open one may have begun days ago and must still be
    // closable.
    regra: (data, f) => iniciando(f) && !ehHoje(data),
    erro: 'A Data inicial não pode ser menor ou maior que a data atual',
  }),
  horaInicial: hora('Hora inicial', {
    aoLado: true,
    editavel: iniciando,
    // Times have no seconds, so the current minute counts as past: at 14:05:30 a start at 14:05 is
    // accepted and one at 14:06 is marked.
    regra: (_, f) => iniciando(f) && !jaPassou(partida(f)),
    erro: 'A Hora inicial não pode ser maior que a hora atual',
  }),
  kmInicial: quilometragem('Quilometragem inicial', {
    visivel: comOdometro,
    editavel: iniciando,
    // Marks just the reading that the crew took back: after a no to 990 the field is in error
    // until it holds something else. The check for an empty field keeps it from matching the
    // initial kmRecusado.
    regra: (km, { kmRecusado }) => km !== '' && km === kmRecusado,
    erro: KM_MENOR,
    // Puts the last known reading into the field, whatever was typed there.
    buscar: async (_, { odometro }) => ({ kmInicial: String(odometro) }),
  }),
  dataFinal: dia('Data final', {
    secao: 'Fim Deslocamento',
    editavel: encerrando,
    // The comparison is negated rather than turned into a less-than, so that a final day that
    // can't be read is marked too: null or undefined is not >= the start.
    regra: (data, f) => encerrando(f) && !(lerDia(data)! >= lerDia(f.dataInicial)!),
    erro: 'A Data "Final" não pode ser menor que o valor da Data "Inicial" ou "Atual"',
  }),
  horaFinal: hora('Hora final', {
    aoLado: true,
    editavel: encerrando,
    // Say the start is 14:50 and the clock was set back to 14:00. An end at 14:40 is refused
    // because it comes before the start, while 15:10 is accepted although it is still to come.
    // Once the start has passed, an end in the future is refused.
    regra: (_, f) => encerrando(f) && !podeTerminar(f),
    erro: 'O Horário "Final" não pode ser maior que o valor do Horário "Inicial" ou "Atual"',
  }),
  kmFinal: quilometragem('Quilometragem final', {
    visivel: comOdometro,
    editavel: encerrando,
    // The empty field is checked by itself because Number('') is 0, which would pass for a drive
    // that started at 0. Equal readings are accepted: 1000 to 1000 is a drive of 0 km.
    regra: (km, f) => encerrando(f) && (km === '' || Number(km) < Number(f.kmInicial)),
    erro: 'O valor do "KM Inicial" não pode ser maior que o valor do "KM Final"',
    // Offers the start reading, the lowest one that the rule above accepts.
    buscar: async (_, { kmInicial }) => ({ kmFinal: kmInicial }),
  }),
  terceirizada: oculto(false),
  odometro: oculto(0),
  kmRecusado: oculto(''),
};

/** What the crew is told of the marked fields, all at once. */
const AVISOS: [campo: keyof Valores, aviso: string][] = [
  ['codigoCentroCusto', 'Informe o centro de custo.'],
  ['codigoTipoServico', 'Informe o tipo de deslocamento.'],
  ['dataInicial', 'Informe corretamente a data de partida.'],
  ['horaInicial', 'Informe corretamente o horário de partida.'],
  ['kmFinal', 'Informe corretamente o km final.'],
  ['dataFinal', 'Informe corretamente a data final.'],
  ['horaFinal', 'Informe corretamente o horário final.'],
];

/**
 * Lines follow the order of AVISOS, not that in which the fields were marked. A marked field
 * without an entry there, such as kmInicial, adds no line, and without any line no dialog opens.
 */
function avisar(marcas: ReadonlyMap<keyof Valores, string>): void {
  const mensagem = AVISOS.filter(([campo]) => marcas.has(campo)).map(([, aviso]) => aviso);
  if (mensagem.length) Dialogo.abrir({ tipo: EnumTipoDialogo.Atencao, mensagem: mensagem.join('\n') });
}

/**
 * Supplies the starting values for both modes. With no open drive the spread of aberto adds
 * nothing, not even an id, so the form is one for starting. The fields after the spread replace
 * the stored ones, so their order matters.
 */
async function ler() {
  const deslocamentos = getAplicDeslocamentos();
  const formacao = await getAplicFormacoesEquipe().exigirFormacaoAberta();
  const aberto = await deslocamentos.recuperarAvulsoEmAndamento();
  const odometro = odometroDe(formacao) ?? 0;
  // The clock is read once, so that day and time can't fall on different sides of midnight. A new
  // drive uses this same instant as its start.
  const fim = new Date();
  const inicio = aberto?.dataInicial ?? fim;
  const kmInicial = aberto?.kmInicial ?? odometro;
  return {
    ...aberto,
    veiculo: formacao.veiculo?.nome,
    funcionario: formacao.funcionarioFormacao.find(({ eletricista }) => eletricista)?.funcionario.nome,
    dataInicial: inicio,
    horaInicial: DateUtils.formatShortHourTime(inicio),
    kmInicial,
    dataFinal: fim,
    horaFinal: DateUtils.formatShortHourTime(fim),
    kmFinal: kmInicial,
    terceirizada: ehTerceirizada(formacao),
    odometro,
  };
}

/**
 * With an id only the description and the end are passed on, so the stored start isn't touched.
 * With 0 a new drive is sent without any end. comHora joins the day and the time, which the form
 * keeps apart.
 */
function gravar({ id, ...registro }: Registro): Promise<void> {
  const { codigoTipoServico, codigoCentroCusto, observacao, codigoProcesso, codigoTipoProcesso } = registro;
  const descricao = { codigoTipoServico, codigoCentroCusto, observacao };
  if (id) {
    return getAplicDeslocamentos().encerrarDeslocamentoAvulso(id, {
      ...descricao,
      dataFinal: DateUtils.comHora(registro.dataFinal, registro.horaFinal),
      kmFinal: registro.kmFinal,
    });
  }
  return getAplicDeslocamentos().enviarDeslocamentoAvulso({
    ...descricao,
    codigoProcesso,
    codigoTipoProcesso,
    dataInicial: DateUtils.comHora(registro.dataInicial, registro.horaInicial),
    kmInicial: registro.kmInicial,
  });
}

/** A drive of the crew that belongs to no work order: starts one, or closes or drops the one that is open. */
export function Deslocamento() {
  const { voltar } = useNavegacao();
  // Both buttons share one busy state: while either action runs, save shows as loading and cancel
  // is disabled.
  const [ocupado, executar] = useOcupado();
  // The draft belongs to no work order. contarMarcos ties it to the drives recorded so far, and
  // the tests expect a draft from before a save to be dropped.
  const form = useFormulario<Valores, Registro>(
    campos,
    ler as () => Promise<object>,
    gravar,
    useRascunhoDe(SEM_ORDEM, '', () => getAplicDeslocamentos().contarMarcos()),
  );
  const { estado, mudar, validar } = form;
  const aberto = encerrando(form.valores);
  const titulo = aberto ? 'ENCERRAR DESLOCAMENTO' : 'INICIAR DESLOCAMENTO';

  /** The crew presses when it sets off or has arrived, long after the form has opened. */
  const seguirRelogio = () => {
    // Day and time are taken together for one update. The start of an open drive is left out, as
    // it is already recorded; a time that the crew typed itself is expected to survive this.
    const [data, horario] = [hoje(), agora()];
    if (!aberto) estado.acompanhar({ dataInicial: data, horaInicial: horario });
    estado.acompanhar({ dataFinal: data, horaFinal: horario });
  };
  useRelogio(seguirRelogio);

  /** Whether the crew stands by an odometer that runs backwards. */
  const confirmarKm = async () => {
    // Read from estado because form.valores belongs to the render in which the button was pressed,
    // and salvar has changed values since.
    const { kmInicial, odometro, terceirizada } = estado.atual().valores;
    // With the odometer at 1000, a start at 1000 goes through unasked and 990 brings the question.
    // Closing a drive doesn't ask, since its start can no longer be changed.
    if (aberto || terceirizada || Number(kmInicial) >= odometro) return true;
    const resposta = await perguntar(`${KM_MENOR}\nDeseja continuar?`);
    if (resposta === false) {
      // The refused reading has to be in the form before validar runs, because the rule of
      // kmInicial compares against it. Only the marking is wanted here, so the result is ignored.
      mudar({ kmRecusado: kmInicial });
      await validar();
    }
    return resposta;
  };

  const salvar = async () => {
    // Comes before validation, so that the rules see the moment of the press: a form opened at
    // 23:50 and saved at 00:20 ends on the next day.
    seguirRelogio();
    const { kmInicial, odometro } = estado.atual().valores;
    // An earlier refusal is forgotten here, or validar would stop the unchanged reading before the
    // question could be asked again. An empty start takes the odometer's reading.
    mudar({ kmRecusado: '', kmInicial: kmInicial || String(odometro) });
    // Each step runs only if the one before it agreed. A marked field, a no to the question or a
    // failed save keeps the screen open with its values.
    if ((await validar()) && (await confirmarKm()) && (await form.salvar())) voltar();
  };

  const cancelar = async () => {
    // The button is drawn only while a drive is open, so the id isn't 0 here.
    await getAplicDeslocamentos().cancelarDeslocamentoAvulso(form.valores.id);
    voltar();
  };

  return (
    <BackgroundPadrao>
      <Header canGoBack titulo="Deslocamento avulso" corFundo={paleta.colors.gradient.azul} />
      <Rolagem contentContainerStyle={estilos.conteudo}>
        <Coluna>
          <SurfaceContainer title={form.fase === 'lendo' ? '' : titulo} style={estilos.cartao}>
            <Formulario {...form} aoRecusar={() => avisar(form.marcas)} />
            {form.fase !== 'lendo' && form.fase !== 'ilegivel' && (
              <>
                <DefaultButton loading={ocupado} onPress={() => executar(salvar)}>
                  {titulo}
                </DefaultButton>
                {aberto && (
                  <DefaultButton
                    corFundo={paleta.colors.gradient.vermelho}
                    disabled={ocupado}
                    onPress={() => executar(cancelar)}
                  >
                    CANCELAR
                  </DefaultButton>
                )}
              </>
            )}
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
