/*
 * Ties each value of the enum to a reader that gives rows ready to be shown, and tests whether a
 * row matches a typed text. Three builders cover the ways of reading: all records, the active
 * ones, or pages. Each calls its service when the list is read and turns every record into a row
 * through a small drawing function. A row keeps what is shown apart from what is searched, and
 * some entries replace `textos` to make the search wider or narrower. The `Record` type makes the
 * compiler refuse an enum value that has no entry.
 */
import type { ItemListaProps } from '@/apresentacao/componentes/ItemLista';
import {
  EnumControleSincronismo as Id,
  EnumMotivoBoletimAfericaoTipoDescricao,
  EnumQuantidadeFasesDescricao,
} from '@/domain/enums';
import { useAplicAreasNotaServico } from '@/services/reference/areasNotaServico';
import { useBairros } from '@/services/reference/bairros';
import { useAplicBitolasCabos } from '@/services/reference/bitolasCabos';
import { useAplicCausas } from '@/services/reference/causas';
import { useAplicCentrosCustosFrotas } from '@/services/reference/centrosCustosFrotas';
import { useAplicComentariosManobra } from '@/services/reference/comentariosManobra';
import { useAplicCondicoesAcesso } from '@/services/reference/condicoesAcesso';
import { useAplicConjuntos } from '@/services/reference/conjuntos';
import { useAplicDisposicaoCabos } from '@/services/reference/disposicaoCabos';
import { useAplicEntradasServico } from '@/services/reference/entradasServico';
import { useAplicEquipes } from '@/services/reference/equipes';
import { useAplicFaixasTensao } from '@/services/reference/faixasTensao';
import { useAplicFaixasTensaoMedicaoTensao } from '@/services/reference/faixasTensaoMedicaoTensao';
import { useAplicFormacoesCabo } from '@/services/reference/formacoesCabo';
import { useAplicFuncionarios } from '@/services/reference/funcionarios';
import { useAplicIsolacoesCabo } from '@/services/reference/isolacoesCabo';
import { useAplicItensInspecao } from '@/services/reference/itensInspecao';
import { useAplicItensInspecaoServico } from '@/services/reference/itensInspecaoServico';
import { useAplicItensTermoNotificacao } from '@/services/reference/itensTermoNotificacao';
import { useAplicLocalLacre } from '@/services/reference/localLacre';
import { useAplicMarcasMedidor } from '@/services/reference/marcasMedidor';
import { useAplicMateriais } from '@/services/reference/materiais';
import { useAplicMateriaisCabo } from '@/services/reference/materiaisCabo';
import { useAplicMotivoEncerramentoFormacaoEquipes } from '@/services/reference/motivoEncerramentoFormacaoEquipes';
import { useAplicMotivosCancelamentoCorte } from '@/services/reference/motivosCancelamentoCorte';
import { useAplicMotivosDesistencia } from '@/services/reference/motivosDesistencia';
import { useAplicMotivosDesligamento } from '@/services/reference/motivosDesligamento';
import { useAplicMotivosFormacaoEquipe } from '@/services/reference/motivosFormacaoEquipe';
import { useAplicMotivosNotaServico } from '@/services/reference/motivosNotaServico';
import { useAplicMotivosReprovacaoVistoria } from '@/services/reference/motivosReprovacaoVistoria';
import { useAplicMotivosTrocaMedidor } from '@/services/reference/motivosTrocaMedidor';
import { useAplicProprietarios } from '@/services/reference/proprietarios';
import { useAplicRegioes } from '@/services/reference/regioes';
import { useAplicServicosEfetuados } from '@/services/reference/servicosEfetuados';
import { useAplicServicosSolicitados } from '@/services/reference/servicosSolicitados';
import { useAplicTensaoFornecimento } from '@/services/reference/tensaoFornecimento';
import { useAplicTiposBoletimAfericao } from '@/services/reference/tiposBoletimAfericao';
import { useAplicTiposCondutores } from '@/services/reference/tiposCondutores';
import { useAplicTiposDeslocamentoFrotas } from '@/services/reference/tiposDeslocamentoFrotas';
import { useAplicTiposNotaServico } from '@/services/reference/tiposNotaServico';
import { useAplicUnidadesMoveis } from '@/services/reference/unidadesMoveis';
import { useAplicVeiculos } from '@/services/reference/veiculos';

/**
 * Null and undefined are allowed because a related record can be absent, as in `regiao?.nome`.
 * Both are turned into empty text before use; `String(undefined)` would put the word "undefined"
 * into the search.
 */
type Texto = string | number | null | undefined;
type Codigo = string | number;

/**
 * By default `textos` holds the description and the value of the second column, but not its label,
 * so typing 'Placa' doesn't match every vehicle. Causes leave the classification out although it
 * is shown, and meter brands add the id, so that 'ab' finds brand 'AB' in spite of the exact
 * comparison of ids.
 */
export interface Linha extends Pick<ItemListaProps, 'id' | 'descricao' | 'outrasColunas'> {
  /** What a search looks into, beside the id. */
  textos: Texto[];
}

/**
 * A list without `paginada` gives all its rows whatever it is asked for, so narrowing them is left
 * to the caller.
 */
interface ListaNaTela {
  ler: (posicao: number, texto: string) => Promise<Linha[]>;
  /** Read in pages that the database searches, for lists too long to be held. */
  paginada?: boolean;
  /** These lists are kept in capitals: the typed text is compared in capitals too. */
  emMaiusculas?: boolean;
}

/** A row of the screen. The second line is searched as well. */
const linha = (id: Codigo, texto: Texto, rotulo?: string, valor?: Texto): Linha => ({
  id,
  descricao: String(texto ?? ''),
  outrasColunas: rotulo ? [{ descricao: rotulo, valor }] : [],
  textos: [texto, valor],
});
/**
 * These rows have no second column: `outrasColunas` is empty, and the undefined value in `textos`
 * is searched as empty text.
 */
const peloNome = ({ id, nome }: { id: Codigo; nome: string }) => linha(id, nome);
const pelaDescricao = ({ id, descricao }: { id: Codigo; descricao: string }) => linha(id, descricao);

/**
 * `T` ties the service to the drawing function, so one that reads a field the records lack doesn't
 * compile. In spite of the `use` prefix of many of them, the services must work outside a React
 * render, since `ler` calls them on demand.
 */
const todos = <T>(servico: () => { recuperar: () => Promise<T[]> }, desenhar: (registro: T) => Linha) => ({
  // The service is asked for at each read, not while the table is built, so importing this module
  // calls none.
  ler: async () => (await servico().recuperar()).map(desenhar),
});

const ativos = <T>(
  servico: () => { recuperarAtivos: () => Promise<T[]> },
  desenhar: (registro: T) => Linha,
) => ({ ler: async () => (await servico().recuperarAtivos()).map(desenhar) });

/**
 * The declared return type also gives `posicao` and `texto` their types; without it they would be
 * implicit `any`.
 */
const paginas = <T>(
  servico: () => { recuperarSearchField: (posicao: number, texto: string) => Promise<{ dados: T[] }> },
  desenhar: (registro: T) => Linha,
): ListaNaTela => ({
  paginada: true,
  // Only the rows leave here, without the object around them, so a caller can judge the end of the
  // list by nothing but the number of rows it gets.
  ler: async (posicao, texto) => (await servico().recuperarSearchField(posicao, texto)).dados.map(desenhar),
});

/** What the screen of each reference list shows. */
export const listas: Record<Id, ListaNaTela> = {
  [Id.Equipes]: ativos(useAplicEquipes, peloNome),
  [Id.Veiculos]: paginas(useAplicVeiculos, ({ id, nome, placa }) => linha(id, nome, 'Placa: ', placa)),
  [Id.Funcionarios]: paginas(useAplicFuncionarios, peloNome),
  [Id.Conjuntos]: ativos(useAplicConjuntos, ({ id, nome, idANEL }) =>
    linha(id, nome, 'Código ANEEL: ', idANEL),
  ),
  [Id.LocalLacres]: ativos(useAplicLocalLacre, peloNome),
  [Id.TensaoFornecimento]: ativos(useAplicTensaoFornecimento, pelaDescricao),
  [Id.MotivoEncerramentoFormacaoEquipes]: ativos(useAplicMotivoEncerramentoFormacaoEquipes, pelaDescricao),
  [Id.MotivoFormacaoEquipe]: ativos(useAplicMotivosFormacaoEquipe, pelaDescricao),
  [Id.UnidadeMovel]: ativos(useAplicUnidadesMoveis, pelaDescricao),
  [Id.MotivoDesistencia]: { ...ativos(useAplicMotivosDesistencia, pelaDescricao), emMaiusculas: true },
  [Id.ServicoEfetuado]: { ...ativos(useAplicServicosEfetuados, peloNome), emMaiusculas: true },
  [Id.ServicosSolicitados]: ativos(useAplicServicosSolicitados, peloNome),
  [Id.Bairros]: paginas(useBairros, ({ id, nome, regiao }) => linha(id, nome, 'Município: ', regiao?.nome)),
  [Id.MotivosDesligamento]: todos(useAplicMotivosDesligamento, peloNome),
  [Id.Regioes]: paginas(useAplicRegioes, peloNome),
  [Id.AreasNotasServico]: ativos(useAplicAreasNotaServico, pelaDescricao),
  [Id.BitolaCabo]: todos(useAplicBitolasCabos, ({ id, descricao, representacao }) =>
    linha(id, descricao, 'Representação: ', representacao),
  ),
  [Id.Causas]: ativos(useAplicCausas, ({ id, nome, classificacao }) => ({
    ...linha(id, nome, 'Classificação: ', classificacao?.nome),
    textos: [nome],
  })),
  [Id.CondicoesAcesso]: todos(useAplicCondicoesAcesso, pelaDescricao),
  [Id.DisposicaoCabo]: todos(useAplicDisposicaoCabos, pelaDescricao),
  [Id.IsolacaoCabo]: todos(useAplicIsolacoesCabo, pelaDescricao),
  [Id.MotivosCancelamentoCorte]: todos(useAplicMotivosCancelamentoCorte, pelaDescricao),
  [Id.Materiais]: paginas(useAplicMateriais, ({ codigoMaterial, nome }) => linha(codigoMaterial, nome)),
  [Id.MarcasMedidor]: todos(useAplicMarcasMedidor, ({ id, descricao }) => ({
    ...linha(id, descricao),
    textos: [id, descricao],
  })),
  [Id.MotivosReprovacaoVistoria]: ativos(useAplicMotivosReprovacaoVistoria, pelaDescricao),
  [Id.ItensTermoNotificacao]: ativos(useAplicItensTermoNotificacao, pelaDescricao),
  [Id.CentrosCustosFrotas]: ativos(useAplicCentrosCustosFrotas, peloNome),
  [Id.MotivosNotaServico]: ativos(useAplicMotivosNotaServico, pelaDescricao),
  [Id.TiposDeslocamentoFrotas]: ativos(useAplicTiposDeslocamentoFrotas, ({ id, nome, centroCusto }) =>
    linha(id, nome, 'Centro de custo: ', centroCusto?.nome),
  ),
  [Id.TiposNotaServico]: ativos(useAplicTiposNotaServico, pelaDescricao),
  [Id.ComentariosManobras]: ativos(useAplicComentariosManobra, pelaDescricao),
  [Id.FaixaTensao]: todos(useAplicFaixasTensao, pelaDescricao),
  [Id.FaixaTensaoMT]: ativos(useAplicFaixasTensaoMedicaoTensao, ({ id, descricaoFaixaTensao }) =>
    linha(id, descricaoFaixaTensao),
  ),
  [Id.ItensInspecao]: ativos(useAplicItensInspecao, pelaDescricao),
  [Id.ItensInspecaoServicos]: ativos(useAplicItensInspecaoServico, ({ id, descricao, itemInspecao }) =>
    linha(id, descricao, 'Item de inspeção: ', itemInspecao?.descricao),
  ),
  [Id.EntradaServico]: todos(useAplicEntradasServico, pelaDescricao),
  [Id.FormacaoCabo]: todos(useAplicFormacoesCabo, pelaDescricao),
  [Id.MaterialCabo]: todos(useAplicMateriaisCabo, pelaDescricao),
  [Id.MotivosTrocaMedidor]: todos(useAplicMotivosTrocaMedidor, pelaDescricao),
  [Id.Proprietarios]: todos(useAplicProprietarios, pelaDescricao),
  [Id.TiposBoletimAfericao]: todos(useAplicTiposBoletimAfericao, ({ id, nome, motivo }) =>
    linha(id, nome, 'Motivo: ', EnumMotivoBoletimAfericaoTipoDescricao[motivo]),
  ),
  // Found by what a conductor is made of, not by its own description.
  [Id.TiposCondutores]: todos(
    useAplicTiposCondutores,
    ({ id, descricao, faixaTensao, formacaoCabo, qtdeFases }) => ({
      ...linha(id, descricao),
      textos: [faixaTensao?.descricao, formacaoCabo?.descricao, EnumQuantidadeFasesDescricao[qtdeFases]],
    }),
  ),
};

/** Ids are compared as typed; in texts the case doesn't count. */
export function corresponde({ id, textos }: Linha, pesquisa: string, emMaiusculas = false): boolean {
  // Any part of the id will do: '2' finds 2, 12 and 120, while 'ab' doesn't find 'AB'. An empty
  // search matches here, so it keeps every row.
  if (String(id).includes(pesquisa)) return true;
  // Only the typed text is raised, and the stored one is left as it is: 'chuva f' becomes 'CHUVA
  // F' and finds 'CHUVA FORTE', but not 'Chuva fraca'. The flag therefore suits only lists whose
  // texts are all in capitals.
  if (emMaiusculas) return textos.some(texto => String(texto ?? '').includes(pesquisa.toUpperCase()));
  // Lowered once for all the texts of the row. Accents still count: 'REGIÃO' finds 'Região',
  // 'regiao' doesn't.
  const procurado = pesquisa.toLowerCase();
  // Each text is tested by itself, so a search that runs from the description into the second
  // column finds nothing. A row with no texts can match by its id alone.
  return textos.some(texto =>
    String(texto ?? '')
      .toLowerCase()
      .includes(procurado),
  );
}
