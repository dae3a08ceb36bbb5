/*
 * Keeps the service note of a request under the request's id and hands it over in the shape used
 * at conclusion. A save first compares the chosen equipment with the stored note. Only when the
 * element differs is it looked up, first in the map and then in the request itself.
 */
import { RegistroUnico } from '@/atendimento/registro';
import { DateUtils } from '@/base/datas';
import { unico } from '@/base/unico';
import { NotaServicoSolicitacao } from '@/domain/notaServicoSolicitacao';
import type { Solicitacao } from '@/domain/solicitacao';
import {
  copiarDe,
  equipamentoProprio,
  EQUIPAMENTOS,
  lerEquipamento,
  type EnumNivel,
} from '@/map/equipamentos';

type Nota = Partial<NotaServicoSolicitacao>;

/** The equipment that the request itself names stands for every kind that the crew leaves alone. */
const daSolicitacao = ({ codigoUc, equipamentos }: Solicitacao): Nota => ({
  idUc: codigoUc,
  idItransfor: equipamentos?.codigoTransformador,
  idSeccionador: equipamentos?.codigoSeccionador,
  idAlimentador: equipamentos?.codigoAlimentador,
  idSubestacao: Number(equipamentos?.codigoSubestacao) || 0,
  idBarramento: equipamentos?.codigoBarramento,
  idRegiaoIt: equipamentos?.codigoRegiaoTransformador,
  idRegiaoSc: equipamentos?.codigoRegiaoSeccionador,
  tipoSeccionador: equipamentos?.codigoTipoSeccionador,
});

/** What the crew asks another area of the back office to do. */
export class AplicNotaServicoSolicitacao extends RegistroUnico<NotaServicoSolicitacao> {
  /** An element that was stored before is kept as it stands, whatever the map holds of it today. */
  async gravarNota(solicitacao: Solicitacao, nota: Nota, equipamento: number | null): Promise<void> {
    // An absent or empty kind becomes null, and nomes with it. Such a note is saved with the
    // request's equipment alone instead of failing for want of an element.
    const tipo = (nota.tipoEquipamento || null) as EnumNivel | null;
    const nomes = tipo && EQUIPAMENTOS[tipo].nota;
    const antes = await this.ler(solicitacao.id);
    // Each save blanks departamento and stamps the issue time anew, whatever the note brought
    // along.
    const registro = { ...nota, departamento: '', dataEmissao: new Date() };
    // Kind and id must both match, since an equal id under another kind is another element.
    // Without a kind this shortcut is never taken.
    if (nomes && antes?.tipoEquipamento === tipo && antes[nomes.id] === equipamento) {
      await this.gravar(solicitacao.id, registro);
      return;
    }
    const doMapa = await lerEquipamento(tipo, equipamento);
    const lido = doMapa ?? equipamentoProprio(solicitacao, tipo, equipamento);
    if (nomes && !lido) throw new Error('Equipamento não encontrado no mapa');
    // The order of the spreads matters: the request's equipment is laid down first, and what
    // copiarDe returns for the chosen element then replaces it.
    await this.gravar(solicitacao.id, {
      ...registro,
      ...daSolicitacao(solicitacao),
      ...(nomes && lido && copiarDe(lido, nomes)),
    });
  }

  /**
   * Without a stored note the empty result of ler is passed on, so callers must handle it. A
   * substation of 0, which daSolicitacao gives for a missing or non-numeric code, leaves as an
   * empty string, while 12 leaves as '12'.
   */
  async paraConclusao(codigo: number) {
    const nota = await this.ler(codigo);
    return (
      nota && {
        codigoAreaDestino: nota.idAreaDestino,
        codigoAreaOrigem: nota.idAreaOrigem,
        codigoFuncionarioResponsavel: nota.idFuncionarioResponsavel,
        codigoMotivoNotaServico: nota.idMotivoNotaServico,
        codigoTipoNotaServico: nota.idTipoNotaServico,
        dataEmissao: DateUtils.formatDateTime(nota.dataEmissao),
        descricao: nota.descricao,
        endereco: nota.endereco,
        codigoSubestacao: nota.idSubestacao ? String(nota.idSubestacao) : '',
        codigoTipoSeccionador: nota.tipoSeccionador,
        codigoUc: nota.idUc,
        tipoEquipto: nota.tipoEquipamento,
        codigoAlimentador: nota.idAlimentador,
        codigoBairro: nota.idBairro,
        codigoBarramento: nota.idBarramento,
        codigoItransfor: nota.idItransfor,
        codigoRegiao: nota.idRegiao,
        codigoRegiaoIt: nota.idRegiaoIt,
        codigoRegiaoSc: nota.idRegiaoSc,
        codigoSeccionador: nota.idSeccionador,
      }
    );
  }
}

export const getAplicNotaServicoSolicitacao = unico(
  () =>
    new AplicNotaServicoSolicitacao(NotaServicoSolicitacao, {
      falha: 'Erro ao recuperar nota servico solicitacao',
    }),
);
