/*
 * Checks that the first page of the history hardly depends on how many orders were concluded: with
 * 5,000 it may take at most twice as long as with 50. Each round stores its orders anew and times
 * twenty reads together.
 */
import { EnumEtapaEncaminhamento, EnumSituacaoEncaminhamento } from '@/enums';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { abrirBanco } from '@/testes/banco';
import { usarPasta } from '@/testes/processo';

import { cronometro, medir } from './medida';
import { criarOrdens } from './ordens';

const LEITURAS = 20;

usarPasta();
beforeAll(abrirBanco);

const abrirHistorico = (quantas: number) => async () => {
  await criarOrdens(quantas, EnumSituacaoEncaminhamento.Concluida, EnumEtapaEncaminhamento.Concluida);
  const encaminhamentos = getAplicEncaminhamentos();
  // One read goes untimed, so that what only the first one costs stays out.
  await encaminhamentos.recuperarHistoricoSolicitacoes('', 10);
  const tempo = cronometro();
  for (let i = 0; i < LEITURAS; i++) await encaminhamentos.recuperarHistoricoSolicitacoes('', 10);
  return tempo();
};

medir({
  nome: 'First page of the history, 5,000 concluded orders / 50',
  limite: 2,
  medido: abrirHistorico(5000),
  referencia: abrirHistorico(50),
});
