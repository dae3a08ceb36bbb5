/*
 * Fills the emptied database with numbered orders by two INSERTs, for which SQLite counts the rows
 * itself, so even thousands need no loop here.
 */
import type { EnumEtapaEncaminhamento, EnumSituacaoEncaminhamento } from '@/enums';
import { consultar, esvaziarBanco } from '@/testes/banco';

/** Nothing but so many orders, each for a request of its own, a minute apart. */
export async function criarOrdens(
  quantas: number,
  situacao: EnumSituacaoEncaminhamento,
  etapa: EnumEtapaEncaminhamento,
): Promise<void> {
  await esvaziarBanco();
  // Counts from 1 to quantas. The 1 comes before any check, so 0 would still give one order.
  const numeros = `WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < ${quantas})`;
  await consultar(
    `INSERT INTO SOLICITACOES (ID, IDREGIAO, DESCRICAO) ${numeros} SELECT i, 0, 'Poste ' || i FROM n`,
  );
  await consultar(`INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO, SITUACAO, ETAPA, DATA_ULTIMA_MODIFICACAO)
    ${numeros} SELECT i, i, ${situacao}, ${etapa},
      strftime('%Y-%m-%d %H:%M:%f', '2026-01-01', i || ' minutes') FROM n`);
}
