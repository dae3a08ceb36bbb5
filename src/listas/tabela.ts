import type { Transacao } from '@/base/baseDados';
import {
  EnumControleSincronismo as Id,
  EnumMotivoBoletimAfericaoTipo,
  EnumQuantidadeFases,
  nomeDoMembro,
  type Enumeracao,
} from '@/enums';

import { getAplicAreasNotaServico } from './areasNotaServico';
import { getAplicBairros } from './bairros';
import { getAplicBitolasCabos } from './bitolasCabos';
import { getAplicCausas } from './causas';
import { getAplicCentrosCustosFrotas } from './centrosCustosFrotas';
import { getAplicComentariosManobra } from './comentariosManobra';
import { getAplicCondicoesAcesso } from './condicoesAcesso';
import { getAplicConjuntos } from './conjuntos';
import { getAplicDisposicaoCabos } from './disposicaoCabos';
import { getAplicEntradasServico } from './entradasServico';
import { getAplicEquipes } from './equipes';
import { getAplicFaixasTensao } from './faixasTensao';
import { getAplicFaixasTensaoMedicaoTensao } from './faixasTensaoMedicaoTensao';
import { getAplicFormacoesCabo } from './formacoesCabo';
import { getAplicFuncionarios } from './funcionarios';
import { getAplicIsolacoesCabo } from './isolacoesCabo';
import { getAplicItensInspecao } from './itensInspecao';
import { getAplicItensInspecaoServico } from './itensInspecaoServico';
import { getAplicItensTermoNotificacao } from './itensTermoNotificacao';
import { getAplicLocalLacre } from './localLacre';
import { getAplicMarcasMedidor } from './marcasMedidor';
import { getAplicMateriais } from './materiais';
import { getAplicMateriaisCabo } from './materiaisCabo';
import { getAplicMotivoEncerramentoFormacaoEquipes } from './motivoEncerramentoFormacaoEquipes';
import { getAplicMotivosCancelamentoCorte } from './motivosCancelamentoCorte';
import { getAplicMotivosDesistencia } from './motivosDesistencia';
import { getAplicMotivosDesligamento } from './motivosDesligamento';
import { getAplicMotivosFormacaoEquipe } from './motivosFormacaoEquipe';
import { getAplicMotivosNotaServico } from './motivosNotaServico';
import { getAplicMotivosReprovacaoVistoria } from './motivosReprovacaoVistoria';
import { getAplicMotivosTrocaMedidor } from './motivosTrocaMedidor';
import { getAplicProprietarios } from './proprietarios';
import { getAplicRegioes } from './regioes';
import { getAplicServicosEfetuados } from './servicosEfetuados';
import { getAplicServicosSolicitados } from './servicosSolicitados';
import { getAplicTensaoFornecimento } from './tensaoFornecimento';
import { getAplicTiposBoletimAfericao } from './tiposBoletimAfericao';
import { getAplicTiposCondutores } from './tiposCondutores';
import { getAplicTiposDeslocamentoFrotas } from './tiposDeslocamentoFrotas';
import { getAplicTiposNotaServico } from './tiposNotaServico';
import { getAplicUnidadesMoveis } from './unidadesMoveis';
import { getAplicVeiculos } from './veiculos';

type Texto = string | number | null | undefined;
type Codigo = string | number;

export interface LinhaNaTela {
  id: Codigo;
  descricao: string;
  outrasColunas: { descricao: string; valor: Texto }[];
  /** What a search looks into, beside the id. */
  textos: Texto[];
}

export interface Sincronizavel {
  /** Answers the newest change date, where the list has one. */
  sincronizar(data?: Date): Promise<Date | undefined>;
  esvaziar(): Promise<void>;
  em(t: Transacao): this;
}

interface ListaDeReferencia {
  servico: () => Sincronizavel;
  ler: (posicao: number, texto: string) => Promise<LinhaNaTela[]>;
  /** Read in pages that the database searches, for lists too long to be held. */
  paginada?: boolean;
}

/** A row of the screen. The second line is searched as well. */
const linha = (id: Codigo, texto: Texto, rotulo?: string, valor?: Texto): LinhaNaTela => ({
  id,
  descricao: String(texto ?? ''),
  outrasColunas: rotulo ? [{ descricao: rotulo, valor }] : [],
  textos: [texto, valor],
});
const peloNome = ({ id, nome }: { id: Codigo; nome: string }) => linha(id, nome);
const pelaDescricao = ({ id, descricao }: { id: Codigo; descricao: string }) => linha(id, descricao);

const ativos = <T>(
  servico: () => Sincronizavel & { recuperarAtivos: () => Promise<T[]> },
  desenhar: (registro: T) => LinhaNaTela,
) => ({ servico, ler: async () => (await servico().recuperarAtivos()).map(desenhar) });

const paginas = <T>(
  servico: () => Sincronizavel & {
    recuperarSearchField: (posicao: number, texto: string) => Promise<{ dados: T[] }>;
  },
  desenhar: (registro: T) => LinhaNaTela,
): ListaDeReferencia => ({
  servico,
  paginada: true,
  ler: async (posicao, texto) => (await servico().recuperarSearchField(posicao, texto)).dados.map(desenhar),
});

/** Each list has a screen of its own. */
export type RotaDaLista = Exclude<keyof typeof Id, keyof Enumeracao<Record<never, never>>>;
export const rotaDaLista = (id: number) => nomeDoMembro(Id, id) as RotaDaLista;

/** Every reference list: the service that keeps it, and what its screen shows. */
export const listas: Record<Id, ListaDeReferencia> = {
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
  [Id.MotivoDesistencia]: ativos(getAplicMotivosDesistencia, pelaDescricao),
  [Id.ServicoEfetuado]: ativos(getAplicServicosEfetuados, peloNome),
  [Id.ServicosSolicitados]: ativos(getAplicServicosSolicitados, peloNome),
  [Id.Bairros]: paginas(getAplicBairros, ({ id, nome, regiao }) =>
    linha(id, nome, 'Município: ', regiao?.nome),
  ),
  [Id.MotivosDesligamento]: ativos(getAplicMotivosDesligamento, peloNome),
  [Id.Regioes]: paginas(getAplicRegioes, peloNome),
  [Id.AreasNotasServico]: ativos(getAplicAreasNotaServico, pelaDescricao),
  [Id.BitolaCabo]: ativos(getAplicBitolasCabos, ({ id, descricao, representacao }) =>
    linha(id, descricao, 'Representação: ', representacao),
  ),
  [Id.Causas]: ativos(getAplicCausas, ({ id, nome, classificacao }) => ({
    ...linha(id, nome, 'Classificação: ', classificacao?.nome),
    textos: [nome],
  })),
  [Id.CondicoesAcesso]: ativos(getAplicCondicoesAcesso, pelaDescricao),
  [Id.DisposicaoCabo]: ativos(getAplicDisposicaoCabos, pelaDescricao),
  [Id.IsolacaoCabo]: ativos(getAplicIsolacoesCabo, pelaDescricao),
  [Id.MotivosCancelamentoCorte]: ativos(getAplicMotivosCancelamentoCorte, pelaDescricao),
  [Id.Materiais]: paginas(getAplicMateriais, ({ codigoMaterial, nome }) => linha(codigoMaterial, nome)),
  [Id.MarcasMedidor]: ativos(getAplicMarcasMedidor, ({ id, descricao }) => ({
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
  [Id.FaixaTensao]: ativos(getAplicFaixasTensao, pelaDescricao),
  [Id.FaixaTensaoMT]: ativos(getAplicFaixasTensaoMedicaoTensao, ({ id, descricaoFaixaTensao }) =>
    linha(id, descricaoFaixaTensao),
  ),
  [Id.ItensInspecao]: ativos(getAplicItensInspecao, pelaDescricao),
  [Id.ItensInspecaoServicos]: ativos(getAplicItensInspecaoServico, ({ id, descricao, itemInspecao }) =>
    linha(id, descricao, 'Item de inspeção: ', itemInspecao?.descricao),
  ),
  [Id.EntradaServico]: ativos(getAplicEntradasServico, pelaDescricao),
  [Id.FormacaoCabo]: ativos(getAplicFormacoesCabo, pelaDescricao),
  [Id.MaterialCabo]: ativos(getAplicMateriaisCabo, pelaDescricao),
  [Id.MotivosTrocaMedidor]: ativos(getAplicMotivosTrocaMedidor, pelaDescricao),
  [Id.Proprietarios]: ativos(getAplicProprietarios, pelaDescricao),
  [Id.TiposBoletimAfericao]: ativos(getAplicTiposBoletimAfericao, ({ id, nome, motivo }) =>
    linha(id, nome, 'Motivo: ', EnumMotivoBoletimAfericaoTipo.descricao[motivo]),
  ),
  // Found by what a conductor is made of, not by its own description.
  [Id.TiposCondutores]: ativos(
    getAplicTiposCondutores,
    ({ id, descricao, faixaTensao, formacaoCabo, qtdeFases }) => ({
      ...linha(id, descricao),
      textos: [faixaTensao?.descricao, formacaoCabo?.descricao, EnumQuantidadeFases.descricao[qtdeFases]],
    }),
  ),
};
