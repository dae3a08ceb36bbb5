/*
 * Shows where the fault of an outage was found, preferring the record the crew confirmed over the
 * element named by the request. The stored record is read by the request's id, and elementoDe
 * turns whichever source applies into one line of text.
 */
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { TextoContainer } from '@/componentes/TextoContainer';
import { useConsulta } from '@/componentes/useConsulta';
import { PdfSolicitacao } from '@/domain/pdfSolicitacao';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumTipoEquipto as Tipo } from '@/enums';

import { codigoENome, Pagina } from './Pagina';

/** The element that the crew has confirmed, else the one that the request names. */
function elementoDe({ equipamentos, codigoUc, uc }: Solicitacao, pdf?: PdfSolicitacao | null): string {
  const tipo = (pdf?.tipoEquipto ?? equipamentos?.tipoEquipamento) as Tipo;
  // The source is chosen as a whole: once a confirmed record exists, a code missing in it stays
  // empty and is not filled in from the request.
  const codigos: { [tipo in Tipo]?: number | string | null } = {
    [Tipo.Alimentador]: (pdf ?? equipamentos)?.codigoAlimentador,
    [Tipo.Subestacao]: (pdf ?? equipamentos)?.codigoSubestacao,
    [Tipo.Seccionador]: (pdf ?? equipamentos)?.codigoSeccionador,
    [Tipo.Transformador]: pdf ? pdf.codigoItransfor : equipamentos?.codigoTransformador,
    [Tipo.Consumidor]: pdf ? pdf.codigoConsumidor : codigoUc,
  };
  // Covers types without an entry above and also a missing type, for which there is nothing to
  // name.
  if (!(tipo in codigos)) return '';
  const elemento = codigoENome(Tipo.descricao[tipo], String(codigos[tipo] ?? ''));
  // The known name belongs to the request's own consumer unit, so it is added only when the
  // confirmed code is the same one.
  const ehDaSolicitacao = tipo === Tipo.Consumidor && codigos[tipo] === codigoUc;
  return ehDaSolicitacao ? codigoENome(elemento, uc?.nomeConsumidor) : elemento;
}

/** Where an outage's fault was found. */
export function AbaPdf() {
  const { solicitacao } = useIniciarEncaminhamento().encaminhamento;
  const pdf = useConsulta(() => getAplicPdfSolicitacao().ler(solicitacao.id), [PdfSolicitacao]);
  // The empty object lets a request without equipment pass; the level is then left without a text.
  const { tipoEquipamento } = solicitacao.equipamentos ?? {};
  // While the query has no answer, pdf is undefined and the equipment stays blank, so the
  // request's element does not flash up before a confirmed one. Null means that no record exists,
  // and the request's element is shown.
  return (
    <Pagina>
      <TextoContainer titulo="Nivel" descricao={tipoEquipamento && Tipo.descricao[tipoEquipamento]} />
      <TextoContainer titulo="Confirmado" descricao={pdf ? 'Sim' : 'Não'} />
      <TextoContainer
        titulo="Equipamento"
        descricao={pdf === undefined ? '' : elementoDe(solicitacao, pdf)}
      />
    </Pagina>
  );
}
