import { registroUnico } from '@/atendimento/registro';
import { PdfSolicitacao } from '@/domain/pdfSolicitacao';

/** At which element of the network the fault was. */
export const getAplicPdfSolicitacao = registroUnico(PdfSolicitacao);
