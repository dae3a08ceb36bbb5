import type { ItemListaProps } from '@/apresentacao/componentes/ItemLista';
import {
  EnumControleSincronismo as Id,
  EnumMotivoBoletimAfericaoTipoDescricao,
  EnumQuantidadeFasesDescricao,
} from '@/domain/enums';
import { getAplicAreasNotaServico } from '@/services/reference/areasNotaServico';
import { getAplicBairros } from '@/services/reference/bairros';
import { getAplicBitolasCabos } from '@/services/reference/bitolasCabos';
import { getAplicCausas } from '@/services/reference/causas';
import { getAplicCentrosCustosFrotas } from '@/services/reference/centrosCustosFrotas';
import { getAplicComentariosManobra } from '@/services/reference/comentariosManobra';
import { getAplicCondicoesAcesso } from '@/services/reference/condicoesAcesso';
import { getAplicConjuntos } from '@/services/reference/conjuntos';
import { getAplicDisposicaoCabos } from '@/services/reference/disposicaoCabos';
import { getAplicEntradasServico } from '@/services/reference/entradasServico';
import { getAplicEquipes } from '@/services/reference/equipes';
import { getAplicFaixasTensao } from '@/services/reference/faixasTensao';
import { getAplicFaixasTensaoMedicaoTensao } from '@/services/reference/faixasTensaoMedicaoTensao';
import { getAplicFormacoesCabo } from '@/services/reference/formacoesCabo';
import { getAplicFuncionarios } from '@/services/reference/funcionarios';
import { getAplicIsolacoesCabo } from '@/services/reference/isolacoesCabo';
import { getAplicItensInspecao } from '@/services/reference/itensInspecao';
import { getAplicItensInspecaoServico } from '@/services/reference/itensInspecaoServico';
import { getAplicItensTermoNotificacao } from '@/services/reference/itensTermoNotificacao';
import { getAplicLocalLacre } from '@/services/reference/localLacre';
import { getAplicMarcasMedidor } from '@/services/reference/marcasMedidor';
import { getAplicMateriais } from '@/services/reference/materiais';
import { getAplicMateriaisCabo } from '@/services/reference/materiaisCabo';
import { getAplicMotivoEncerramentoFormacaoEquipes } from '@/services/reference/motivoEncerramentoFormacaoEquipes';
import { getAplicMotivosCancelamentoCorte } from '@/services/reference/motivosCancelamentoCorte';
import { getAplicMotivosDesistencia } from '@/services/reference/motivosDesistencia';
import { getAplicMotivosDesligamento } from '@/services/reference/motivosDesligamento';
import { getAplicMotivosFormacaoEquipe } from '@/services/reference/motivosFormacaoEquipe';
import { getAplicMotivosNotaServico } from '@/services/reference/motivosNotaServico';
import { getAplicMotivosReprovacaoVistoria } from '@/services/reference/motivosReprovacaoVistoria';
import { getAplicMotivosTrocaMedidor } from '@/services/reference/motivosTrocaMedidor';
import { getAplicProprietarios } from '@/services/reference/proprietarios';
import { getAplicRegioes } from '@/services/reference/regioes';
import { getAplicServicosEfetuados } from '@/services/reference/servicosEfetuados';
import { getAplicServicosSolicitados } from '@/services/reference/servicosSolicitados';
import { getAplicTensaoFornecimento } from '@/services/reference/tensaoFornecimento';
import { getAplicTiposBoletimAfericao } from '@/services/reference/tiposBoletimAfericao';
import { getAplicTiposCondutores } from '@/services/reference/tiposCondutores';
import { getAplicTiposDeslocamentoFrotas } from '@/services/reference/tiposDeslocamentoFrotas';
import { getAplicTiposNotaServico } from '@/services/reference/tiposNotaServico';
import { getAplicUnidadesMoveis } from '@/services/reference/unidadesMoveis';
import { getAplicVeiculos } from '@/services/reference/veiculos';

type Texto = string | number | null | undefined;
type Codigo = string | number;

export interface Linha extends Pick<ItemListaProps, 'id' | 'descricao' | 'outrasColunas'> {
  /** What a search looks into, beside the id. */
  textos: Texto[];
}

export interface ListaNaTela {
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
const peloNome = ({ id, nome }: { id: Codigo; nome: string }) => linha(id, nome);
const pelaDescricao = ({ id, descricao }: { id: Codigo; descricao: string }) => linha(id, descricao);

const todos = <T>(servico: () => { recuperar: () => Promise<T[]> }, desenhar: (registro: T) => Linha) => ({
  ler: async () => (await servico().recuperar()).map(desenhar),
});

const ativos = <T>(
  servico: () => { recuperarAtivos: () => Promise<T[]> },
  desenhar: (registro: T) => Linha,
) => ({ ler: async () => (await servico().recuperarAtivos()).map(desenhar) });

const paginas = <T>(
  servico: () => { recuperarSearchField: (posicao: number, texto: string) => Promise<{ dados: T[] }> },
  desenhar: (registro: T) => Linha,
): ListaNaTela => ({
  paginada: true,
  ler: async (posicao, texto) => (await servico().recuperarSearchField(posicao, texto)).dados.map(desenhar),
});

/** What the screen of each reference list shows. */
export const listas: Record<Id, ListaNaTela> = {
  [Id.Equipes]: ativos(getAplicEquipes, peloNome),
  [Id.Veiculos]: paginas(getAplicVeiculos, ({ id, nome, placa }) => linha(id, nome, 'Placa: ', placa)),
  [Id.Funcionarios]: paginas(getAplicFuncionarios, peloNome),
  [Id.Conjuntos]: ativos(getAplicConjuntos, ({ id, nome, idANEL }) =>
    linha(id, nome, 'Código ANEEL: ', idANEL),
  ),
  [Id.LocalLacres]: ativos(getAplicLocalLacre, peloNome),
  [Id.TensaoFornecimento]: ativos(getAplicTensaoFornecimento, pelaDescricao),
  [Id.MotivoEncerramentoFormacaoEquipes]: ativos(getAplicMotivoEncerramentoFormacaoEquipes, pelaDescricao),
  [Id.MotivoFormacaoEquipe]: ativos(getAplicMotivosFormacaoEquipe, pelaDescricao),
  [Id.UnidadeMovel]: ativos(getAplicUnidadesMoveis, pelaDescricao),
  [Id.MotivoDesistencia]: { ...ativos(getAplicMotivosDesistencia, pelaDescricao), emMaiusculas: true },
  [Id.ServicoEfetuado]: { ...ativos(getAplicServicosEfetuados, peloNome), emMaiusculas: true },
  [Id.ServicosSolicitados]: ativos(getAplicServicosSolicitados, peloNome),
  [Id.Bairros]: paginas(getAplicBairros, ({ id, nome, regiao }) =>
    linha(id, nome, 'Município: ', regiao?.nome),
  ),
  [Id.MotivosDesligamento]: todos(getAplicMotivosDesligamento, peloNome),
  [Id.Regioes]: paginas(getAplicRegioes, peloNome),
  [Id.AreasNotasServico]: ativos(getAplicAreasNotaServico, pelaDescricao),
  [Id.BitolaCabo]: todos(getAplicBitolasCabos, ({ id, descricao, representacao }) =>
    linha(id, descricao, 'Representação: ', representacao),
  ),
  [Id.Causas]: ativos(getAplicCausas, ({ id, nome, classificacao }) => ({
    ...linha(id, nome, 'Classificação: ', classificacao?.nome),
    textos: [nome],
  })),
  [Id.CondicoesAcesso]: todos(getAplicCondicoesAcesso, pelaDescricao),
  [Id.DisposicaoCabo]: todos(getAplicDisposicaoCabos, pelaDescricao),
  [Id.IsolacaoCabo]: todos(getAplicIsolacoesCabo, pelaDescricao),
  [Id.MotivosCancelamentoCorte]: todos(getAplicMotivosCancelamentoCorte, pelaDescricao),
  [Id.Materiais]: paginas(getAplicMateriais, ({ codigoMaterial, nome }) => linha(codigoMaterial, nome)),
  [Id.MarcasMedidor]: todos(getAplicMarcasMedidor, ({ id, descricao }) => ({
    ...linha(id, descricao),
    textos: [id, descricao],
  })),
  [Id.MotivosReprovacaoVistoria]: ativos(getAplicMotivosReprovacaoVistoria, pelaDescricao),
  [Id.ItensTermoNotificacao]: ativos(getAplicItensTermoNotificacao, pelaDescricao),
  [Id.CentrosCustosFrotas]: ativos(getAplicCentrosCustosFrotas, peloNome),
  [Id.MotivosNotaServico]: ativos(getAplicMotivosNotaServico, pelaDescricao),
  [Id.TiposDeslocamentoFrotas]: ativos(getAplicTiposDeslocamentoFrotas, ({ id, nome, centroCusto }) =>
    linha(id, nome, 'Centro de custo: ', centroCusto?.nome),
  ),
  [Id.TiposNotaServico]: ativos(getAplicTiposNotaServico, pelaDescricao),
  [Id.ComentariosManobras]: ativos(getAplicComentariosManobra, pelaDescricao),
  [Id.FaixaTensao]: todos(getAplicFaixasTensao, pelaDescricao),
  [Id.FaixaTensaoMT]: ativos(getAplicFaixasTensaoMedicaoTensao, ({ id, descricaoFaixaTensao }) =>
    linha(id, descricaoFaixaTensao),
  ),
  [Id.ItensInspecao]: ativos(getAplicItensInspecao, pelaDescricao),
  [Id.ItensInspecaoServicos]: ativos(getAplicItensInspecaoServico, ({ id, descricao, itemInspecao }) =>
    linha(id, descricao, 'Item de inspeção: ', itemInspecao?.descricao),
  ),
  [Id.EntradaServico]: todos(getAplicEntradasServico, pelaDescricao),
  [Id.FormacaoCabo]: todos(getAplicFormacoesCabo, pelaDescricao),
  [Id.MaterialCabo]: todos(getAplicMateriaisCabo, pelaDescricao),
  [Id.MotivosTrocaMedidor]: todos(getAplicMotivosTrocaMedidor, pelaDescricao),
  [Id.Proprietarios]: todos(getAplicProprietarios, pelaDescricao),
  [Id.TiposBoletimAfericao]: todos(getAplicTiposBoletimAfericao, ({ id, nome, motivo }) =>
    linha(id, nome, 'Motivo: ', EnumMotivoBoletimAfericaoTipoDescricao[motivo]),
  ),
  // Found by what a conductor is made of, not by its own description.
  [Id.TiposCondutores]: todos(
    getAplicTiposCondutores,
    ({ id, descricao, faixaTensao, formacaoCabo, qtdeFases }) => ({
      ...linha(id, descricao),
      textos: [faixaTensao?.descricao, formacaoCabo?.descricao, EnumQuantidadeFasesDescricao[qtdeFases]],
    }),
  ),
};

/** Ids are compared as typed; in texts the case doesn't count. */
export function corresponde({ id, textos }: Linha, pesquisa: string, emMaiusculas = false): boolean {
  if (String(id).includes(pesquisa)) return true;
  if (emMaiusculas) return textos.some(texto => String(texto ?? '').includes(pesquisa.toUpperCase()));
  const procurado = pesquisa.toLowerCase();
  return textos.some(texto =>
    String(texto ?? '')
      .toLowerCase()
      .includes(procurado),
  );
}
