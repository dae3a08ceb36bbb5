import type { Solicitacao } from '@/domain/solicitacao';
import { EnumSolicitacoesOrigem as Origem } from '@/enums';

/** What the screens of a request are called. A reconnection without a bulletin is the opposite. */
export function tituloDe({ origem, dadosSolicitacao }: Solicitacao): string {
  const semBoletim = !(Number(dadosSolicitacao?.codigoBoletim) > 0);
  if (origem === Origem.PedidoReligacao && semBoletim) return 'DESLIGAMENTO';
  return (Origem.descricao[origem] ?? '').toUpperCase();
}
