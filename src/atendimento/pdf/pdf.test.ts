/*
 * Confirms the same request twice through getAplicPdfSolicitacao, without the form, and looks at
 * both the table and the send queue. The table must end with one row, while the queue holds a
 * message for either confirmation.
 */
import { EnumFase, EnumSolicitacoesOrigem, EnumTipoEquipto } from '@/enums';
import { receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';

import { getAplicPdfSolicitacao } from './pdf';

test('each confirmation is told to the control centre, and the last one is kept', async () => {
  await abrirBanco();
  const { solicitacao } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros });
  const confirmar = (codigoItransfor: number) =>
    getAplicPdfSolicitacao().confirmar(solicitacao, {
      tipoEquipto: EnumTipoEquipto.Transformador,
      codigoItransfor,
      codigoRegiaoIt: 3,
      codigoSubestacao: '',
      fases: EnumFase.Ab,
      tensaoNominalPdf: 13,
      quedaEnergia: 'S',
      horaConfirmacaoPdf: new Date('2026-05-10T14:30:00'),
    });
  await confirmar(10);
  await confirmar(20);

  expect(await consultar('SELECT CODIGO_ITRANSFOR FROM PDF_ATENDIMENTO_ENCAMINHAMENTO')).toHaveLength(1);
  const fila = await consultar<{ DADOS: string }>('SELECT DADOS FROM LOG_COMUNICACAO_ENVIO_API ORDER BY ID');
  expect(fila).toHaveLength(2);
  const { codigoSolicitacao, equipamentos } = solicitacao;
  // Quoted the same way as in the message. The received request must carry this key:
  // JSON.stringify drops an undefined one from the object, and the texts would then differ.
  const tipoSeccionador = JSON.stringify(equipamentos?.codigoTipoSeccionador);
  // The text is compared as a whole, so the order of the keys in paraConfirmar counts. Codes that
  // weren't passed to confirmar are expected as 0.
  expect(fila[1].DADOS).toBe(
    `{"codigoAlimentador":0,"codigoBarramento":0,"codigoItransfor":20,"codigoRegiaoIt":3,"codigoRegiaoSc":0,` +
      `"codigoZtSolicitacao":${solicitacao.id},"codigoSolicitacao":${codigoSolicitacao},"codigoSeccionador":0,` +
      `"codigoSubestacao":"","codigoTipoSeccionador":${tipoSeccionador},"fases":"AB",` +
      `"horaConfirmacaoPdf":"2026-05-10T14:30:00.000Z","quedaEnergia":"S","situacao":null,` +
      `"tensaoNominalPdf":13,"tipoEquipto":"tr"}`,
  );
});
