/*
 * Checks that the time for closing a crew's shift grows more slowly than the number of its open
 * orders: ten times as many may take at most five times as long. Each round fills the database
 * afresh, then gives up the open orders and closes the crew, and only these two calls are timed.
 */
import { EnumEtapaEncaminhamento, EnumSituacaoEncaminhamento } from '@/enums';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';
import { formarEquipe } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';
import { usarPasta } from '@/testes/processo';

import { cronometro, medir } from './medida';
import { criarOrdens } from './ordens';

usarPasta();
beforeAll(abrirBanco);

const encerrar = (abertas: number) => async () => {
  await criarOrdens(abertas, EnumSituacaoEncaminhamento.Aceito, EnumEtapaEncaminhamento.Pendente);
  await formarEquipe();
  await consultar(
    "INSERT INTO MOTIVO_LOGOFF_EQUIPES (ID, IDFORMACAO, DESCRICAO, ATIVO) VALUES (9, 3, 'Fim do turno', 1)",
  );
  await consultar("INSERT INTO MOTIVOS_DESISTENCIA (ID, DESCRICAO) VALUES (8, 'Fim do turno')");
  // Switches on giving up the services when a crew closes, with the reason 8 stored just above.
  await consultar(`INSERT INTO PARAMETROS_FORMACAO_EQUIPES
    (ID, DESISTIR_SERVICOS_ENCERRA_FORMACAO, IDMOTIVO_DESISTENCIA_ENCERRAMENTO) VALUES (1, 1, 8)`);
  const tempo = cronometro();
  await getAplicEncaminhamentos().desistirEncerrarFormacaoEquipe('Norte');
  await getAplicFormacoesEquipe().encerrarFormacao({ id: 9, codigoFormacao: 3 });
  return tempo();
};

medir({
  nome: 'Closing the crew with 300 open orders / with 30',
  limite: 5,
  medido: encerrar(300),
  referencia: encerrar(30),
});
