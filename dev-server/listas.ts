/*
 * Serves the master data lists and tells devices which of their copies are out of date. One
 * catalogue drives both halves: `criarListas` copies its rows into the server's state, and the
 * routes are generated from the same entries. A device posts the dates of its copies, receives the
 * ids of the lists that are pending, and can fetch each by its own route. Answers are read from
 * the state and not from the catalogue, so rows or dates changed while the server runs show up in
 * the next reply.
 */
import { format, isValid, parse } from 'date-fns';

import { EnumControleSincronismo } from '@/enums';

import * as equipes from './dados/equipes';
import * as materiais from './dados/materiais';
import * as rede from './dados/rede';
import * as servicos from './dados/servicos';
import { momento } from './datas';
import type { Estado } from './estado';
import { Recusa, type Pedido, type Rotas } from './pedido';

/**
 * Months count from 0 in this constructor, so the 8 means September. The time is local, like the
 * device times it is compared with.
 */
const INICIO = new Date(2024, 8, 2, 7, 30);

/** Key and form in which a row tells its last change. */
type Mudanca = readonly [chave: string, escrever: (data: Date) => string];

const modificada: Mudanca = ['dataUltimaModificacao', momento];
/**
 * Same key as above, but with the day alone; the mobile units are served in this form.
 */
const modificadaNoDia: Mudanca = ['dataUltimaModificacao', data => format(data, 'dd/MM/yyyy')];
/**
 * The requested services name their change date with this key instead.
 */
const alterada: Mudanca = ['dataUltimaAlteracao', momento];

const Id = EnumControleSincronismo;

type Linha = Record<string, unknown>;

/**
 * Each entry holds the list's id, its path below `/v1/`, its initial rows and, optionally, how a
 * row shows its change date. Without that last item the rows go out unchanged and no `dataBase` is
 * required. Ids must be unique, because they become map keys: with a duplicate, both routes would
 * serve the rows of the later entry. Paths must be unique for the same reason.
 */
const catalogo: [EnumControleSincronismo, caminho: string, linhas: Linha[], mudanca?: Mudanca][] = [
  [Id.Equipes, 'Equipes', equipes.equipes],
  [Id.Veiculos, 'Veiculos', equipes.veiculos],
  [Id.Funcionarios, 'Funcionarios', equipes.funcionarios],
  [Id.Conjuntos, 'Conjuntos', rede.conjuntos],
  [Id.LocalLacres, 'LocalLacres', materiais.locaisLacre],
  [Id.TensaoFornecimento, 'TensaoFornecComercial', rede.tensoesFornecimento],
  [
    Id.MotivoEncerramentoFormacaoEquipes,
    'MotivoEncerramentoEquipes',
    equipes.motivosEncerramento,
    modificada,
  ],
  [Id.MotivoFormacaoEquipe, 'MotivoFormacaoEquipes', equipes.motivosFormacao, modificada],
  [
    Id.UnidadeMovel,
    'UnidadesMoveis/RecuperarUnidadesMoveisSincronizar',
    equipes.unidadesMoveis,
    modificadaNoDia,
  ],
  [Id.MotivoDesistencia, 'MotivosDesistencia', equipes.motivosDesistencia, modificada],
  [
    Id.ServicoEfetuado,
    'ServicosEfetuados/RecuperarServicosEfetuadosSincronizar',
    servicos.servicosEfetuados,
    modificada,
  ],
  [Id.ServicosSolicitados, 'ServicoSolicitado', servicos.servicosSolicitados, alterada],
  [Id.Bairros, 'Bairros/SincronizarBairros', rede.bairros],
  [Id.MotivosDesligamento, 'MotivoDesligamento', servicos.motivosDesligamento],
  [Id.Regioes, 'Regioes/SincronizarRegiao', rede.regioes],
  [Id.AreasNotasServico, 'AreasNotaServico', servicos.areasNotaServico, modificada],
  [Id.BitolaCabo, 'BitolaCabo', rede.bitolas],
  [Id.Causas, 'Causas', servicos.causas, modificada],
  [Id.CondicoesAcesso, 'CondicoesAcesso', servicos.condicoesAcesso],
  [Id.DisposicaoCabo, 'DisposicaoCabo', rede.disposicoes],
  [Id.IsolacaoCabo, 'IsolacaoCabo', rede.isolacoes],
  [Id.MotivosCancelamentoCorte, 'MotivoCancelamentoCorte', servicos.motivosCancelamentoCorte],
  [Id.Materiais, 'Materiais', materiais.materiais],
  [Id.MarcasMedidor, 'MarcasMedidor', materiais.marcasMedidor],
  [Id.MotivosReprovacaoVistoria, 'MotivoReprovacaoVistoria', servicos.motivosReprovacaoVistoria],
  [Id.ItensTermoNotificacao, 'ItensTermoNotificacao', servicos.itensTermoNotificacao, modificada],
  [Id.CentrosCustosFrotas, 'CentroCustosFrotas', equipes.centrosCusto],
  [Id.MotivosNotaServico, 'MotivosNotaServico', servicos.motivosNotaServico, modificada],
  [Id.TiposDeslocamentoFrotas, 'TipoServicoFrotas', equipes.tiposDeslocamento],
  [Id.TiposNotaServico, 'TiposNotaServico', servicos.tiposNotaServico, modificada],
  [Id.ComentariosManobras, 'ComentariosManobras', servicos.comentariosManobra, modificada],
  [Id.FaixaTensao, 'FaixaTensao', rede.faixasTensao],
  [Id.FaixaTensaoMT, 'FaixaTensaoMedicaoTensao', rede.faixasMedicaoTensao, modificada],
  [Id.ItensInspecao, 'ItensInspecao', materiais.itensInspecao, modificada],
  [Id.ItensInspecaoServicos, 'ItensInspecaoServico', materiais.servicosInspecao, modificada],
  [Id.EntradaServico, 'EntradaServico', rede.entradasServico],
  [Id.FormacaoCabo, 'FormacaoCabo', rede.formacoesCabo],
  [Id.MaterialCabo, 'MaterialCabo', rede.materiaisCabo],
  [Id.MotivosTrocaMedidor, 'MotivoTrocaMedidor', materiais.motivosTrocaMedidor],
  [Id.Proprietarios, 'Proprietario', rede.proprietarios],
  [Id.TiposBoletimAfericao, 'TiposBoletimAfericao', materiais.tiposBoletimAfericao],
  [Id.TiposCondutores, 'TipoCondutor', rede.tiposCondutores],
];

interface Lista {
  linhas: Linha[];
  /**
   * One date stands for the whole list: it decides whether the list is pending, and rows that show
   * a change date all show this one.
   */
  alterada: Date;
}

/**
 * Held as functions so that the tens of thousands of extra rows are generated only for a large
 * state.
 */
const ampliadas: Partial<Record<EnumControleSincronismo, () => Linha[]>> = {
  [Id.Materiais]: () => materiais.muitosMateriais(50_000),
  [Id.Bairros]: () => rede.muitosBairros(20_000),
};

/** What this server offers; change a list's rows and its date, and the devices fetch it again. */
export function criarListas(grande?: boolean): Map<number, Lista> {
  const listas = catalogo.map(([id, , linhas]): [number, Lista] => {
    // Without `grande`, or for a list that has no enlarged form, this comes out as an empty array.
    const demais = (grande && ampliadas[id]?.()) || [];
    // Each row is copied, so editing one in the state leaves the imported data as it was. The date
    // object is shared by all the lists: assign a new one to `alterada`, for changing it in place
    // would move every list.
    return [id, { linhas: [...linhas, ...demais].map(linha => ({ ...linha })), alterada: INICIO }];
  });
  return new Map(listas);
}

/**
 * Makes the handler for one list. The change date is written into copies of the rows while
 * answering, so a new `alterada` needs no edit of the rows.
 */
function servirLista(id: number, mudanca?: Mudanca) {
  return ({ consulta }: Pedido, estado: Estado) => {
    // Routes and lists come from the same catalogue, so the id is found unless somebody deletes
    // the list from the state.
    const lista = estado.listas.get(id)!;
    if (!mudanca) return lista.linhas;
    // A missing or unreadable `dataBase` is refused with status 400. A valid one does not narrow
    // the reply, which holds all rows of the list.
    if (!isValid(new Date(consulta.get('dataBase') ?? ''))) throw new Recusa('Informe a data base.', 400);
    const [chave, escrever] = mudanca;
    return lista.linhas.map(linha => ({ ...linha, [chave]: escrever(lista.alterada) }));
  };
}

/** Devices send their wall-clock time with a "Z". */
const horaDoAparelho = (texto: string) => parse(texto.slice(0, 19), "yyyy-MM-dd'T'HH:mm:ss", new Date());

/**
 * What a device reports about its copy of one list.
 */
interface Controle {
  id: number;
  dataUltimaAtualizacao: string;
}

function listasPendentes({ corpo }: Pedido, estado: Estado) {
  return (corpo as Controle[]).flatMap(({ id, dataUltimaAtualizacao }) => {
    const lista = estado.listas.get(id);
    // The text is cut after the seconds and read as local time: "08:00:00.000Z" means eight
    // o'clock here, not in UTC.
    const tentativa = horaDoAparelho(dataUltimaAtualizacao);
    // Ids that the server does not have are passed over. Equal moments still count as pending: for
    // a change at 7:30:00, a device time of 7:30:00 gets the list and 7:30:01 does not.
    if (!lista || tentativa > lista.alterada) return [];
    return {
      id,
      dataUltimaAtualizacao: momento(tentativa),
      dataUltimaAlteracao: momento(lista.alterada),
    };
  });
}

/**
 * The entry 'Equipes' becomes the route `GET /v1/Equipes`. Routes written out below the generated
 * ones would win if a key occurred twice. The reply about pending lists ends with the ids from
 * `listasDesconhecidas`, which carry no dates.
 */
export const rotasListas: Rotas = {
  ...Object.fromEntries(
    catalogo.map(([id, caminho, , mudanca]) => [`GET /v1/${caminho}`, servirLista(id, mudanca)]),
  ),
  'POST /v1/ControleSincronismo/VerificaPendentes': (pedido, estado) => [
    ...listasPendentes(pedido, estado),
    ...estado.listasDesconhecidas.map(id => ({ id })),
  ],
  'POST /v1/ServicosEfetuados/RecuperarServicosEfetuadosPorOrigem': ({ corpo }) =>
    servicos.origensPorServico(corpo as number[]),
  'POST /v1/ServicosEfetuados/RecuperarServicosEfetuadosPorOrigemCancelamento': ({ corpo }) =>
    servicos.origensCancelamentoPorServico(corpo as number[]),
  'GET /v1/DadosEmpresa': (_, estado) => estado.empresa,
  'GET /v1/parametros/sincronizarparametros': (_, estado) => estado.parametros,
};
