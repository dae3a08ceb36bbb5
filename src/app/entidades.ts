import {
  Apr,
  EpiEpcAprSolicitacao,
  EpiEpcMedidaControleAprSolicitacao,
  MedidaControleAprSolicitacao,
  ProcedimentoAprSolicitacao,
  RiscoAprSolicitacao,
} from '@/domain/entities/apr';
import {
  ChegadaAtendimentoEncaminhamento,
  ChegadaLocalAtendimentoEncaminhamento,
  ExecucaoAtendimentoEncaminhamento,
  InicioAtendimentoEncaminhamento,
  SaidaLocalAtendimentoEncaminhamento,
  ServicosEfetuadosExecucao,
} from '@/domain/entities/atendimento';
import {
  BoletimAfericaoConclusaoSolicitacao,
  BoletimAfericaoLacreDeixadoSolicitacao,
  BoletimAfericaoLacreEncontradoSolicitacao,
  BoletimAfericaoResultSolicitacao,
} from '@/domain/entities/boletimAfericao';
import { BoletimAfericaoSolictacao } from '@/domain/entities/boletimAfericaoSolicitacao';
import { ComunicacaoApi } from '@/domain/entities/comunicacaoApi';
import { ConfigCentralSolicitacoes } from '@/domain/entities/configCentralSolicitacoes';
import { ComplementoSolicitacao, DadoSolicitacao } from '@/domain/entities/dadosSolicitacao';
import {
  ExecucaoPedidoLigacaoSolicitacao,
  ExecucaoSuspensaoSolicitacao,
  ExecucaoVistoriaPadraoMedicaoSolicitacao,
  ExecucaoVistoriaPedidoLigacaoSolicitacao,
  ReligacaoUnidadeConsumidoraSolicitacao,
  TrocaMedidorSolicitacao,
  VistoriaMedicaoTensaoSolicitacao,
  VistoriaUcSolicitacao,
} from '@/domain/entities/decisoesExecucao';
import { DeslocamentoAvulso, DeslocamentoAvulsoFuncionarios } from '@/domain/entities/deslocamentoAvulso';
import { Encaminhamento, LogSituacaoEncaminhamento } from '@/domain/entities/encaminhamento';
import { EquipamentosSolicitacao } from '@/domain/entities/equipamentosSolicitacao';
import { FaturaAbertaSolicitacao, FaturaSolicitacao } from '@/domain/entities/faturasSolicitacao';
import { FormacaoEquipe, FuncionarioFormacaoEquipe } from '@/domain/entities/formacaoEquipe';
import { FotoAtendimentoEncaminhamento } from '@/domain/entities/fotoAtendimento';
import { LogsImpressao, ParametrosImpressao } from '@/domain/entities/impressao';
import { LacresSolicitacao } from '@/domain/entities/lacresSolicitacao';
import { ManobraSolicitacao } from '@/domain/entities/manobraSolicitacao';
import { ManobrasSolicitacaoConclusao } from '@/domain/entities/manobrasConclusao';
import { MateriaisSolicitacao } from '@/domain/entities/materiaisSolicitacao';
import { MedicaoTensaoSolicitacao } from '@/domain/entities/medicaoTensaoSolicitacao';
import { NotaServicoSolicitacao } from '@/domain/entities/notaServicoSolicitacao';
import { NovaFaseSolictacao } from '@/domain/entities/novaFaseSolicitacao';
import { NovaSolicitacao } from '@/domain/entities/novaSolicitacao';
import { ObservacaoAdicionalSolicitacoes } from '@/domain/entities/observacaoAdicional';
import { PdfSolicitacao } from '@/domain/entities/pdfSolicitacao';
import { PedidoLigacaoConclusaoSolicitacao } from '@/domain/entities/pedidoLigacaoConclusao';
import {
  AnaliseVistoriaPedidoLigacaoSolicitacao,
  TrafoCorrentePedidoLigacaoSolicitacao,
  TrafoServicoPedidoLigacaoSolicitacao,
  VistoriaPedidoLigacaoSolicitacao,
} from '@/domain/entities/pedidoLigacaoSolicitacao';
import { Solicitacao } from '@/domain/entities/solicitacao';
import {
  ReligacaoSolicitacao,
  SolicitacaoRetiradaMedidor,
  SuspensaoFornecimentoSolicitacao,
} from '@/domain/entities/suspensaoReligacao';
import {
  TermoItemNotificacaoSolicitacao,
  TermoNotificacaoSolicitacao,
} from '@/domain/entities/termoNotificacao';
import { TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao } from '@/domain/entities/trocaMedidor';
import {
  FaturamentoUcSolicitacao,
  MedidorUcSolicitacao,
  UcSolicitacao,
} from '@/domain/entities/ucSolicitacao';
import { UsuarioConfigs, Usuarios, UsuarioSessoes } from '@/domain/entities/usuarios';
import {
  VistoriaPadraoMedicaoConclusaoSolicitacao,
  VistoriaPedidoLigacaoConclusaoSolicitacao,
  VistoriaPedidoLigacaoTransformadorServicoSolicitacao,
  VistoriaPedidoLigacaoTransformardorCorrentePotencial,
} from '@/domain/entities/vistoriaEntradaServico';
import {
  VistoriaMedicaoTensaoCheckSolicitacao,
  VistoriaMedicaoTensaoDadosSolicitacao,
  VistoriaMedicaoTensaoMedicaoSolicitacao,
  VistoriaMedicaoTensaoServicoSolicitacao,
  VistoriaMedicaoTensaoVistoriaSolicitacao,
} from '@/domain/entities/vistoriaMedicaoTensao';
import { VistoriaPadraoSolicitacao } from '@/domain/entities/vistoriaPadraoSolicitacao';
import {
  VistoriaAlteracaoCargaSolicitacao,
  VistoriaImpedimentoAcessoSolicitacao,
  VistoriaMicrogeracaoSolicitacao,
  VistoriaSuspensaoSolicitacao,
} from '@/domain/entities/vistoriaUc';
import {
  ItemVistoriaUnidadeConsumidoraSolicitacao,
  VistoriaUnidadeConsumidoraSolicitacao,
} from '@/domain/entities/vistoriaUcSolicitacao';
import { AreasNotaServico } from '@/services/reference/areasNotaServico';
import { Bairros } from '@/services/reference/bairros';
import { BitolaCabo } from '@/services/reference/bitolasCabos';
import { Causa, ClassificacaoCausa } from '@/services/reference/causas';
import { CentroCustoFrotas } from '@/services/reference/centrosCustosFrotas';
import { ComentarioManobra } from '@/services/reference/comentariosManobra';
import { CondicaoAcesso } from '@/services/reference/condicoesAcesso';
import { Conjunto } from '@/services/reference/conjuntos';
import { ControleSincronismo } from '@/services/reference/controleSincronismo';
import { DisposicaoCabo } from '@/services/reference/disposicaoCabos';
import { Empresa } from '@/services/reference/empresa';
import { EntradaServico } from '@/services/reference/entradasServico';
import { ClassificacaoEquipe, Equipes } from '@/services/reference/equipes';
import { FaixaTensao } from '@/services/reference/faixasTensao';
import { FaixaTensaoMedicaoTensao } from '@/services/reference/faixasTensaoMedicaoTensao';
import { FormacaoCabo } from '@/services/reference/formacoesCabo';
import { Funcionario } from '@/services/reference/funcionarios';
import { IsolacaoCabo } from '@/services/reference/isolacoesCabo';
import { ItemInspecao } from '@/services/reference/itensInspecao';
import { ItemInspecaoServico } from '@/services/reference/itensInspecaoServico';
import { ItemTermoNotificacao } from '@/services/reference/itensTermoNotificacao';
import { LocalLacre } from '@/services/reference/localLacre';
import { MarcaMedidor } from '@/services/reference/marcasMedidor';
import { Material } from '@/services/reference/materiais';
import { MaterialCabo } from '@/services/reference/materiaisCabo';
import { MotivoEncerramentoFormacaoEquipes } from '@/services/reference/motivoEncerramentoFormacaoEquipes';
import { MotivoCancelamentoCorte } from '@/services/reference/motivosCancelamentoCorte';
import { MotivoDesistencia } from '@/services/reference/motivosDesistencia';
import { MotivoDesligamento } from '@/services/reference/motivosDesligamento';
import { MotivoFormacaoEquipe } from '@/services/reference/motivosFormacaoEquipe';
import { MotivoNotaServico } from '@/services/reference/motivosNotaServico';
import { MotivoReprovacaoVistoria } from '@/services/reference/motivosReprovacaoVistoria';
import { MotivoTrocaMedidor } from '@/services/reference/motivosTrocaMedidor';
import { ParametrosComerciais } from '@/services/reference/parametrosComerciais';
import { ParametrosFormacaoEquipes } from '@/services/reference/parametrosFormacaoEquipes';
import { ParametrosFotos } from '@/services/reference/parametrosFotos';
import { ParametrosFrotas } from '@/services/reference/parametrosFrotas';
import { ParametrosGps } from '@/services/reference/parametrosGps';
import { ParametrosMensagens } from '@/services/reference/parametrosMensagens';
import { ParametrosSolicitacoes } from '@/services/reference/parametrosSolicitacoes';
import { Proprietario } from '@/services/reference/proprietarios';
import { Regiao } from '@/services/reference/regioes';
import {
  ServicoEfetuado,
  ServicoEfetuadoClassificacao,
  ServicosEfetuadosOrigem,
  ServicosEfetuadosOrigemCancelamento,
} from '@/services/reference/servicosEfetuados';
import { ServicosSolicitados } from '@/services/reference/servicosSolicitados';
import { TensaoFornecimento } from '@/services/reference/tensaoFornecimento';
import { TipoBoletimAfericao } from '@/services/reference/tiposBoletimAfericao';
import { TipoCondutor } from '@/services/reference/tiposCondutores';
import { TipoDeslocamentoFrotas } from '@/services/reference/tiposDeslocamentoFrotas';
import { TipoNotaServico } from '@/services/reference/tiposNotaServico';
import { UnidadeMovel } from '@/services/reference/unidadesMoveis';
import { Veiculo } from '@/services/reference/veiculos';

/** Every record of the local database. */
export const entidades = [
  Apr,
  EpiEpcAprSolicitacao,
  ProcedimentoAprSolicitacao,
  RiscoAprSolicitacao,
  MedidaControleAprSolicitacao,
  EpiEpcMedidaControleAprSolicitacao,
  InicioAtendimentoEncaminhamento,
  ChegadaLocalAtendimentoEncaminhamento,
  ExecucaoAtendimentoEncaminhamento,
  ServicosEfetuadosExecucao,
  SaidaLocalAtendimentoEncaminhamento,
  BoletimAfericaoConclusaoSolicitacao,
  BoletimAfericaoResultSolicitacao,
  BoletimAfericaoLacreEncontradoSolicitacao,
  BoletimAfericaoLacreDeixadoSolicitacao,
  BoletimAfericaoSolictacao,
  ChegadaAtendimentoEncaminhamento,
  ComunicacaoApi,
  ConfigCentralSolicitacoes,
  DadoSolicitacao,
  ComplementoSolicitacao,
  ExecucaoSuspensaoSolicitacao,
  ReligacaoUnidadeConsumidoraSolicitacao,
  TrocaMedidorSolicitacao,
  VistoriaMedicaoTensaoSolicitacao,
  VistoriaUcSolicitacao,
  ExecucaoVistoriaPedidoLigacaoSolicitacao,
  ExecucaoVistoriaPadraoMedicaoSolicitacao,
  ExecucaoPedidoLigacaoSolicitacao,
  DeslocamentoAvulso,
  DeslocamentoAvulsoFuncionarios,
  Encaminhamento,
  LogSituacaoEncaminhamento,
  EquipamentosSolicitacao,
  FaturaSolicitacao,
  FaturaAbertaSolicitacao,
  FormacaoEquipe,
  FuncionarioFormacaoEquipe,
  FotoAtendimentoEncaminhamento,
  ParametrosImpressao,
  LogsImpressao,
  LacresSolicitacao,
  ManobraSolicitacao,
  ManobrasSolicitacaoConclusao,
  MateriaisSolicitacao,
  MedicaoTensaoSolicitacao,
  NotaServicoSolicitacao,
  NovaFaseSolictacao,
  NovaSolicitacao,
  ObservacaoAdicionalSolicitacoes,
  PdfSolicitacao,
  PedidoLigacaoConclusaoSolicitacao,
  VistoriaPedidoLigacaoSolicitacao,
  TrafoCorrentePedidoLigacaoSolicitacao,
  TrafoServicoPedidoLigacaoSolicitacao,
  AnaliseVistoriaPedidoLigacaoSolicitacao,
  Solicitacao,
  SuspensaoFornecimentoSolicitacao,
  ReligacaoSolicitacao,
  SolicitacaoRetiradaMedidor,
  TermoNotificacaoSolicitacao,
  TermoItemNotificacaoSolicitacao,
  TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao,
  UcSolicitacao,
  FaturamentoUcSolicitacao,
  MedidorUcSolicitacao,
  Usuarios,
  UsuarioConfigs,
  UsuarioSessoes,
  VistoriaPedidoLigacaoConclusaoSolicitacao,
  VistoriaPadraoMedicaoConclusaoSolicitacao,
  VistoriaPedidoLigacaoTransformadorServicoSolicitacao,
  VistoriaPedidoLigacaoTransformardorCorrentePotencial,
  VistoriaMedicaoTensaoVistoriaSolicitacao,
  VistoriaMedicaoTensaoMedicaoSolicitacao,
  VistoriaMedicaoTensaoCheckSolicitacao,
  VistoriaMedicaoTensaoServicoSolicitacao,
  VistoriaMedicaoTensaoDadosSolicitacao,
  VistoriaPadraoSolicitacao,
  VistoriaSuspensaoSolicitacao,
  VistoriaImpedimentoAcessoSolicitacao,
  VistoriaMicrogeracaoSolicitacao,
  VistoriaAlteracaoCargaSolicitacao,
  VistoriaUnidadeConsumidoraSolicitacao,
  ItemVistoriaUnidadeConsumidoraSolicitacao,
  AreasNotaServico,
  Bairros,
  BitolaCabo,
  Causa,
  ClassificacaoCausa,
  CentroCustoFrotas,
  ComentarioManobra,
  CondicaoAcesso,
  Conjunto,
  ControleSincronismo,
  DisposicaoCabo,
  Empresa,
  EntradaServico,
  Equipes,
  ClassificacaoEquipe,
  FaixaTensao,
  FaixaTensaoMedicaoTensao,
  FormacaoCabo,
  Funcionario,
  IsolacaoCabo,
  ItemInspecao,
  ItemInspecaoServico,
  ItemTermoNotificacao,
  LocalLacre,
  MarcaMedidor,
  Material,
  MaterialCabo,
  MotivoEncerramentoFormacaoEquipes,
  MotivoCancelamentoCorte,
  MotivoDesistencia,
  MotivoDesligamento,
  MotivoFormacaoEquipe,
  MotivoNotaServico,
  MotivoReprovacaoVistoria,
  MotivoTrocaMedidor,
  ParametrosComerciais,
  ParametrosFormacaoEquipes,
  ParametrosFotos,
  ParametrosFrotas,
  ParametrosGps,
  ParametrosMensagens,
  ParametrosSolicitacoes,
  Proprietario,
  Regiao,
  ServicoEfetuado,
  ServicoEfetuadoClassificacao,
  ServicosEfetuadosOrigem,
  ServicosEfetuadosOrigemCancelamento,
  ServicosSolicitados,
  TensaoFornecimento,
  TipoBoletimAfericao,
  TipoCondutor,
  TipoDeslocamentoFrotas,
  TipoNotaServico,
  UnidadeMovel,
  Veiculo,
];
