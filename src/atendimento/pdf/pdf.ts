/*
 * Stores the confirmation of the element at which an outage began, and queues a message about it
 * for sending. confirmar writes the record, reads it back and builds the message from the stored
 * state, all within one unit of work.
 */
import { RegistroUnico } from '@/atendimento/registro';
import { DateUtils } from '@/base/datas';
import { unico } from '@/base/unico';
import { PdfSolicitacao } from '@/domain/pdfSolicitacao';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumOperacaoEnvio } from '@/enums';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

/**
 * Codes that belong to the request are taken from it, the others from the stored record. The order
 * of the keys is also their order in the queued text.
 */
const paraConfirmar = (pdf: PdfSolicitacao, { codigoSolicitacao, equipamentos }: Solicitacao) => ({
  codigoAlimentador: pdf.codigoAlimentador,
  codigoBarramento: pdf.codigoBarramento,
  codigoItransfor: pdf.codigoItransfor,
  codigoRegiaoIt: pdf.codigoRegiaoIt,
  codigoRegiaoSc: pdf.codigoRegiaoSc,
  codigoZtSolicitacao: pdf.codigoZtSolicitacao,
  codigoSolicitacao,
  codigoSeccionador: pdf.codigoSeccionador,
  codigoSubestacao: pdf.codigoSubestacao,
  codigoTipoSeccionador: equipamentos?.codigoTipoSeccionador,
  fases: pdf.fases,
  horaConfirmacaoPdf: DateUtils.converteDataHoraUTCDTO(pdf.horaConfirmacaoPdf),
  quedaEnergia: pdf.quedaEnergia,
  situacao: null,
  tensaoNominalPdf: pdf.tensaoNominalPdf,
  tipoEquipto: pdf.tipoEquipto,
});

/** At which element of the network the fault was. */
export class AplicPdfSolicitacao extends RegistroUnico<PdfSolicitacao> {
  /** Each confirmation is told to the control centre as it is made. */
  async confirmar(solicitacao: Solicitacao, confirmacao: Partial<PdfSolicitacao>): Promise<void> {
    // The record goes through eu and the queue through eu.com, so both take part in the same unit.
    // A call on this or on getAplicComunicacaoApi() directly would step outside it.
    await this.unidade(async eu => {
      const id = await eu.gravar(solicitacao.id, confirmacao);
      // confirmacao may hold only some of the fields, while the message needs the whole record,
      // codigoZtSolicitacao included.
      const pdf = (await eu.ler(solicitacao.id)) as PdfSolicitacao;
      await eu
        .com(getAplicComunicacaoApi)
        .adicionarNovo(
          id,
          EnumOperacaoEnvio.ConfirmacaoPdf,
          solicitacao.codigoProcesso,
          JSON.stringify(paraConfirmar(pdf, solicitacao)),
        );
    });
  }
}

export const getAplicPdfSolicitacao = unico(
  () => new AplicPdfSolicitacao(PdfSolicitacao, { falha: 'Erro ao recuperar pdf solicitacao no banco' }),
);
