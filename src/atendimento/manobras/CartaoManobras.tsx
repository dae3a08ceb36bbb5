/*
 * Shows the operations of a request, one line each, provided that its PDF has been stored. The
 * parent decides what can be done: acoes puts buttons on each line and children go below, so
 * without them the card is for reading only.
 */
import type { ReactNode } from 'react';

import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { TextoInformacao } from '@/componentes/secoes';
import { paleta } from '@/componentes/tema';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { ManobrasSolicitacaoConclusao } from '@/domain/manobrasConclusao';
import { PdfSolicitacao } from '@/domain/pdfSolicitacao';
import { EnumSimNaoString } from '@/enums';
import { EQUIPAMENTOS, type EnumManobravel } from '@/map/equipamentos';

import { LinhaManobra, nomearEquipamento } from './LinhaManobra';
import { getAplicManobrasSolicitacaoConclusao } from './manobras';

const { verde, vermelho } = paleta.colors.padroes;

interface Props {
  encaminhamento: Encaminhamento;
  /** What can be done with an operation. */
  acoes?: (manobra: ManobrasSolicitacaoConclusao, descricao: string) => ReactNode;
  /** Under the operations. */
  children?: ReactNode;
}

/** What the crew switched on the network. Without a confirmed outage there is nothing to it. */
export function CartaoManobras({ encaminhamento: { solicitacao }, acoes, children }: Props) {
  // The operations are read only after a PDF was found. Without one, manobras is falsy, which is
  // different from an empty list.
  const { valor: manobras, ...leitura } = useLeitura(
    async () =>
      (await getAplicPdfSolicitacao().ler(solicitacao.id)) &&
      getAplicManobrasSolicitacaoConclusao().recuperarManobrasSolicitacao(solicitacao.id),
    [PdfSolicitacao, ManobrasSolicitacaoConclusao],
  );
  // No PDF gives 'PDF não confirmado.' and hides the children, so nothing can be added. An empty
  // list gives its message only if there are no children; with children, or with rows, this is
  // false and the children appear.
  const vazio = manobras
    ? !manobras.length && !children && 'Nenhuma manobra informada.'
    : 'PDF não confirmado.';
  return (
    <Leitura {...leitura}>
      {manobras?.map(manobra => {
        const { id, tipoEquipto, dataInicial, dataFinal, encerrado } = manobra;
        // The type comes from the stored record and may not be in the table; nomes is then
        // undefined.
        const nomes = EQUIPAMENTOS[tipoEquipto as EnumManobravel]?.manobra;
        const descricao = nomearEquipamento(tipoEquipto, manobra, nomes);
        return (
          <LinhaManobra
            key={id}
            descricao={descricao}
            inicio={dataInicial}
            fim={dataFinal}
            corDoFim={encerrado === EnumSimNaoString.sim ? verde : vermelho}
          >
            {acoes?.(manobra, descricao)}
          </LinhaManobra>
        );
      })}
      {vazio ? <TextoInformacao texto={vazio} /> : children}
    </Leitura>
  );
}
