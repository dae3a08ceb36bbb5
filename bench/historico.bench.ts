import { EnumEtapaEncaminhamento, EnumSituacaoEncaminhamento } from '@/enums';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { usarPasta } from '@/testes/processo';

import { cronometro, medir } from './medida';

const LEITURAS = 20;

usarPasta();
beforeAll(abrirBanco);

/** Concluded orders, each for a request of its own, a minute apart. */
async function concluir(quantas: number): Promise<void> {
  await esvaziarBanco();
  const numeros = `WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < ${quantas})`;
  await consultar(
    `INSERT INTO SOLICITACOES (ID, IDREGIAO, DESCRICAO) ${numeros} SELECT i, 0, 'Poste ' || i FROM n`,
  );
  await consultar(`INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO, SITUACAO, ETAPA, DATA_ULTIMA_MODIFICACAO)
    ${numeros} SELECT i, i, ${EnumSituacaoEncaminhamento.Concluida}, ${EnumEtapaEncaminhamento.Concluida},
      strftime('%Y-%m-%d %H:%M:%f', '2026-01-01', i || ' minutes') FROM n`);
}

const abrirHistorico = (quantas: number) => async () => {
  await concluir(quantas);
  const encaminhamentos = getAplicEncaminhamentos();
  await encaminhamentos.recuperarHistoricoSolicitacoes('', 10, 0);
  const tempo = cronometro();
  for (let i = 0; i < LEITURAS; i++) await encaminhamentos.recuperarHistoricoSolicitacoes('', 10, 0);
  return tempo();
};

medir({
  nome: 'First page of the history, 5,000 concluded orders / 50',
  limite: 2,
  medido: abrirHistorico(5000),
  referencia: abrirHistorico(50),
});
