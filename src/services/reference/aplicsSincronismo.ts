/*
 * Finds the service that refreshes a given reference list, by the number of that list. A caller
 * passes the number to getAplicsSincronismo, which looks it up in one table and hands back the
 * service, or undefined for a number without an entry. Nothing is refreshed here: the caller has
 * to call sincronizar on the result and deal with undefined itself. The table is the only state,
 * and the order of its rows plays no part in the lookup.
 */
import { unico } from '@/app/unico';
import { EnumControleSincronismo } from '@/domain/enums';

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

/**
 * The one thing the lists' services must have in common to stand in the table below; whatever else
 * they offer is out of reach for a caller that got them through it. The date may be left out, so
 * an implementation has to cope with a call without one. An answer of undefined means that there
 * is no change date to give, not that the refresh failed, so a caller that keeps the date must
 * allow for its absence.
 */
export interface ListaSincronizavel {
  /** Answers the newest change date, where the list has one. */
  sincronizar(data?: Date): Promise<Date | undefined>;
}

/**
 * The Record type demands a row for each member of the enum, so a new member without a service
 * fails to compile. It can't tell whether a row names the right service, because all values share
 * one type: swapping the services of FaixaTensao and FaixaTensaoMT would compile and refresh the
 * wrong list. The services are fetched inside the function given to unico, not while the module's
 * own top level runs. The lookup below casts a plain number without checking it, which is why its
 * result may be undefined although the table itself is complete.
 */
const aplics = unico((): Record<EnumControleSincronismo, ListaSincronizavel> => ({
  [EnumControleSincronismo.Equipes]: getAplicEquipes(),
  [EnumControleSincronismo.Veiculos]: getAplicVeiculos(),
  [EnumControleSincronismo.Funcionarios]: getAplicFuncionarios(),
  [EnumControleSincronismo.Conjuntos]: getAplicConjuntos(),
  [EnumControleSincronismo.LocalLacres]: getAplicLocalLacre(),
  [EnumControleSincronismo.TensaoFornecimento]: getAplicTensaoFornecimento(),
  [EnumControleSincronismo.MotivoEncerramentoFormacaoEquipes]: getAplicMotivoEncerramentoFormacaoEquipes(),
  [EnumControleSincronismo.MotivoFormacaoEquipe]: getAplicMotivosFormacaoEquipe(),
  [EnumControleSincronismo.UnidadeMovel]: getAplicUnidadesMoveis(),
  [EnumControleSincronismo.MotivoDesistencia]: getAplicMotivosDesistencia(),
  [EnumControleSincronismo.ServicoEfetuado]: getAplicServicosEfetuados(),
  [EnumControleSincronismo.ServicosSolicitados]: getAplicServicosSolicitados(),
  [EnumControleSincronismo.Bairros]: getAplicBairros(),
  [EnumControleSincronismo.MotivosDesligamento]: getAplicMotivosDesligamento(),
  [EnumControleSincronismo.Regioes]: getAplicRegioes(),
  [EnumControleSincronismo.AreasNotasServico]: getAplicAreasNotaServico(),
  [EnumControleSincronismo.BitolaCabo]: getAplicBitolasCabos(),
  [EnumControleSincronismo.Causas]: getAplicCausas(),
  [EnumControleSincronismo.CondicoesAcesso]: getAplicCondicoesAcesso(),
  [EnumControleSincronismo.DisposicaoCabo]: getAplicDisposicaoCabos(),
  [EnumControleSincronismo.IsolacaoCabo]: getAplicIsolacoesCabo(),
  [EnumControleSincronismo.MotivosCancelamentoCorte]: getAplicMotivosCancelamentoCorte(),
  [EnumControleSincronismo.Materiais]: getAplicMateriais(),
  [EnumControleSincronismo.MarcasMedidor]: getAplicMarcasMedidor(),
  [EnumControleSincronismo.MotivosReprovacaoVistoria]: getAplicMotivosReprovacaoVistoria(),
  [EnumControleSincronismo.ItensTermoNotificacao]: getAplicItensTermoNotificacao(),
  [EnumControleSincronismo.CentrosCustosFrotas]: getAplicCentrosCustosFrotas(),
  [EnumControleSincronismo.MotivosNotaServico]: getAplicMotivosNotaServico(),
  [EnumControleSincronismo.TiposDeslocamentoFrotas]: getAplicTiposDeslocamentoFrotas(),
  [EnumControleSincronismo.TiposNotaServico]: getAplicTiposNotaServico(),
  [EnumControleSincronismo.ComentariosManobras]: getAplicComentariosManobra(),
  [EnumControleSincronismo.FaixaTensao]: getAplicFaixasTensao(),
  [EnumControleSincronismo.FaixaTensaoMT]: getAplicFaixasTensaoMedicaoTensao(),
  [EnumControleSincronismo.ItensInspecao]: getAplicItensInspecao(),
  [EnumControleSincronismo.ItensInspecaoServicos]: getAplicItensInspecaoServico(),
  [EnumControleSincronismo.EntradaServico]: getAplicEntradasServico(),
  [EnumControleSincronismo.FormacaoCabo]: getAplicFormacoesCabo(),
  [EnumControleSincronismo.MaterialCabo]: getAplicMateriaisCabo(),
  [EnumControleSincronismo.MotivosTrocaMedidor]: getAplicMotivosTrocaMedidor(),
  [EnumControleSincronismo.Proprietarios]: getAplicProprietarios(),
  [EnumControleSincronismo.TiposBoletimAfericao]: getAplicTiposBoletimAfericao(),
  [EnumControleSincronismo.TiposCondutores]: getAplicTiposCondutores(),
}));

/** The service that refreshes a list; none for a list that this version doesn't know. */
export const getAplicsSincronismo = (id: number): ListaSincronizavel | undefined =>
  aplics()[id as EnumControleSincronismo];
