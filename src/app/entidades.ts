import { getMetadataArgsStorage, type ObjectLiteral } from 'typeorm';

import '@/domain/anotacoesSolicitacao';
import '@/domain/apr';
import '@/domain/atendimento';
import '@/domain/boletimAfericao';
import '@/domain/boletimAfericaoSolicitacao';
import '@/domain/comunicacaoApi';
import '@/domain/configCentralSolicitacoes';
import '@/domain/dadosSolicitacao';
import '@/domain/decisoesExecucao';
import '@/domain/deslocamentoAvulso';
import '@/domain/despachoRecebido';
import '@/domain/encaminhamento';
import '@/domain/equipamentosSolicitacao';
import '@/domain/faturasSolicitacao';
import '@/domain/formacaoEquipe';
import '@/domain/fotoAtendimento';
import '@/domain/impressao';
import '@/domain/lacresSolicitacao';
import '@/domain/manobraSolicitacao';
import '@/domain/manobrasConclusao';
import '@/domain/materiaisSolicitacao';
import '@/domain/medicaoTensaoSolicitacao';
import '@/domain/notaServicoSolicitacao';
import '@/domain/novaSolicitacao';
import '@/domain/pdfSolicitacao';
import '@/domain/pedidoLigacaoConclusao';
import '@/domain/pedidoLigacaoSolicitacao';
import '@/domain/solicitacao';
import '@/domain/suspensaoReligacao';
import '@/domain/termoNotificacao';
import '@/domain/trocaMedidor';
import '@/domain/ucSolicitacao';
import '@/domain/usuarios';
import '@/domain/vistoriaEntradaServico';
import '@/domain/vistoriaMedicaoTensao';
import '@/domain/vistoriaPadraoSolicitacao';
import '@/domain/vistoriaUc';
import '@/domain/vistoriaUcSolicitacao';
import '@/listas/controleSincronismo';

/** Every record of the local database: those that the modules above declare, and what they refer to. */
export const entidades = () =>
  getMetadataArgsStorage().tables.map(({ target }) => target as new () => ObjectLiteral);
