import { temBoletim, type Solicitacao } from '@/domain/solicitacao';
import { EnumSolicitacoesOrigem as Origem } from '@/enums';

/** What the screens of a request are called. A reconnection without a bulletin is the opposite. */
export function tituloDe(solicitacao: Solicitacao): string {
  const { origem } = solicitacao;
  if (origem === Origem.PedidoReligacao && !temBoletim(solicitacao)) return 'DESLIGAMENTO';
  return (Origem.descricao[origem] ?? '').toUpperCase();
}
