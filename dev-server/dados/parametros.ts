/*
 * Defines the utility's record and one flat object of settings, both fixed at load time. Codes of
 * special services come from the service catalogue, so they follow it when its constants change.
 */
import { EnumAcaoZelCorteIndevido, EnumExigeLeituraMedidorDisjuntor, EnumFormaApr } from '@/enums';

import { SERVICO_CONTINUIDADE_OBRA, SERVICO_NAO_EXECUTADO, SERVICO_VISITA_COBRADA } from './servicos';

/**
 * The registration number is stated just here; the settings copy it as inscricaoEmpresa.
 */
export const empresa = { id: 1, nome: 'Energia Vale do Itaperi', inscricao: '12345678000195' };

/**
 * Yes/no settings are the strings 'S' and 'N', not booleans. Both are truthy, so a reader has to
 * compare with 'S' instead of testing the value directly. Settings drawn from enums keep the enum
 * member, and the three codigoServicoEfetuado fields must name rows present in servicosEfetuados.
 */
export const parametros = {
  utilizaGps: 'S',
  distanciaColetaCoordenadas: 50,
  tempoAtualizacaoCoordenadas: 2,
  /** Of the utility's network coordinates. */
  zonaDatum: 22,
  googleApiKey: 'chave-de-exemplo',

  limitarTamanhoFoto: 'S',
  tamanhoMaximoFoto: 2,

  kmValidarDeslocamento: 300,

  alterarDataEncaminhamentoSolicitacao: 'N',
  kmEncaminhamentoSuperior: 80,
  tempoEncaminhamentoSuperior: 120,
  exibirBloqueioEncamSol: 'N',
  bloqueioKmSuperior: 200,
  bloqueioTempoSuperior: 480,

  acaoZelCorteIndevido: EnumAcaoZelCorteIndevido.AvisaAoAtender,
  alertarRetMedSusp: 'S',
  atualizarLacres: 'S',
  exigeLeituraMedDisj: EnumExigeLeituraMedidorDisjuntor.Sim,
  codigoConjunto: 1,
  codigoLocalLacre: 1,
  codigoTensaoFornecimento: 1,
  informarUcPedidoLigacao: 'S',
  lancarResultadoBoletins: 'S',
  mascaraLacre: '9999999',
  prazoImpedimentoAcesso: 30,
  reprovarBoletinsZel: 'S',
  usaControleLacres: 'S',
  usaFaseNeutro: 'S',
  usaRamalChave: 'S',
  usaSistemaLacres: 'N',
  prencherDadosPadroes: 'S',
  prazoDeficienciaTecnica: 60,
  inscricaoEmpresa: empresa.inscricao,

  formaApr: EnumFormaApr.AprDigital,
  geraDesloc: 'S',
  codigoServicoEfetuadoCancelamento: SERVICO_NAO_EXECUTADO,
  codigoServicoEfetuadoCobranca: SERVICO_VISITA_COBRADA,
  codigoServicoEfetuadoObra: SERVICO_CONTINUIDADE_OBRA,
  informarCondicaoClimatica: 'S',
  lancarMateriaisSol: 'S',
  lancarNotaservicoSol: 'N',

  desistirServicosEncerrarFormacao: 'S',
  codigoMotivoFormacao: 1,
  codigoMotivoEncerramento: 1,
  codigoMotivoDesistencia: 1,
};
