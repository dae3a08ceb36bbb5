import { act } from '@testing-library/react';

import { onAssembleStep, setActiveTypeStep } from '@/atendimento/acoesEtapas';
import { IniciarEncaminhamentoProvider } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import type { Encaminhamento } from '@/domain/encaminhamento';
import {
  EnumAcaoEncaminhamento,
  EnumEtapaEncaminhamento,
  type EnumEtapas,
  type EnumTipoEtapa,
} from '@/enums';
import { getEstado } from '@/estado/estado';
import { esquecerOdometros } from '@/estado/fatias';
import { getRepDespachosRecebidos } from '@/services/encaminhamentos/despachosRecebidos';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import { IniciarSolicitacao } from '@/visita/assistente/IniciarSolicitacao';
import { getAplicExecucaoAtendimentoEncaminhamento } from '@/visita/conclusao/execucao';
import { criarSolicitacao, type Chamado } from '@dev/dados/solicitacoes';

import { consultar } from './banco';
import { abrirTela } from './tela';

/** What a crew has done where it doesn't matter what. */
export const SERVICO = 90;

/** A crew of two: Ana drives, Beto is the electrician in charge. Nobody has driven their vehicle before. */
export async function formarEquipe(): Promise<void> {
  getEstado().dispatch(esquecerOdometros(getEstado().getState().odometro));
  await consultar(`INSERT INTO EQUIPES (ID, TIPO, NOME) VALUES (1, 1, 'Norte')`);
  await consultar(`INSERT INTO VEICULOS (ID, NOME, PLACA, KM_ATUAL) VALUES (5, 'Picape', 'ABC1D23', 1000)`);
  await consultar(`INSERT INTO FUNCIONARIOS (ID, NOME) VALUES (11, 'Ana'), (12, 'Beto')`);
  await consultar(`INSERT INTO MOTIVOS_FORMACAO_EQUIPES (ID, DESCRICAO) VALUES (3, 'Turno')`);
  await consultar(`INSERT INTO FORMACAO_EQUIPE (ID, IDEQUIPE, IDVEICULO, IDMOTIVO_FORMACAO, DATA_FORMACAO)
    VALUES (8, 1, 5, 3, '2026-03-02 07:00:00.000')`);
  await consultar(`INSERT INTO FORMACAO_EQUIPE_FUNCIONARIOS (IDFUNCIONARIO, IDFORMCACAO, MOTORISTA, ELETRICISTA)
    VALUES (11, 8, 1, 0), (12, 8, 0, 1)`);
  await consultar('INSERT INTO SERV_EFETUADOS_CLAS (ID) VALUES (9)');
  await consultar(`INSERT INTO SERVICOS_EFETUADOS (ID, IDCLASSIFICACAO) VALUES (${SERVICO}, 9)`);
}

/** Orders for the request with the key 1, as the back office sends them together. */
export async function importar(
  chamado: Chamado,
  ordens: { codigoEncaminhamento: number; codigoEncaminhamentoResgate?: number }[],
): Promise<void> {
  const { EncaminhamentoDeSolicitacao, ResgateSolicitacao } = EnumAcaoEncaminhamento;
  const solicitacao = criarSolicitacao(1, chamado);
  const encaminhamentos = ordens.map(({ codigoEncaminhamento, codigoEncaminhamentoResgate = null }) => ({
    codigoEncaminhamento,
    codigoZtSolicitacao: solicitacao.codigoZtSolicitacao,
    acaoEncaminhamento: codigoEncaminhamentoResgate ? ResgateSolicitacao : EncaminhamentoDeSolicitacao,
    codigoEncaminhamentoResgate,
    auxilio: chamado.auxilio ? 'S' : 'N',
  }));
  await getRepDespachosRecebidos().reter({ encaminhamentos, solicitacoes: [solicitacao] });
  await getAplicEncaminhamentos().salvarEncaminhamentosPendentes();
}

/** An order with the key 3001, which the crew works on. */
export async function receberOrdem(chamado: Chamado): Promise<Encaminhamento> {
  await importar(chamado, [{ codigoEncaminhamento: 3001 }]);
  await getRepEncaminhamentos().atualizar(3001, { etapa: EnumEtapaEncaminhamento.Execucao });
  const ordem = (await getAplicEncaminhamentos().recuperarPorId(3001)) as Encaminhamento;
  getEstado().dispatch(await onAssembleStep(ordem));
  return ordem;
}

/** The times and the outcome of an attendance, up to the final arrival: half an hour and ten km apart. */
export async function concluirAtendimento(id: number, execucao: object = {}): Promise<void> {
  const marcos = [
    ['INICIO_ATENDIMENTO_ENCAMINHAMENTO', 'KM_SAIDA', '12:00'],
    ['CHEGADA_LOCAL_ATENDIMENTO_ENCAMINHAMENTO', 'KM_CHEGADA', '12:30'],
    ['SAIDA_LOCAL_ATENDIMENTO_ENCAMINHAMENTO', 'KM_SAIDA', '13:00'],
    ['CHEGADA_ATENDIMENTO_ENCAMINHAMENTO', 'KM_CHEGADA', '13:30'],
  ];
  for (const [posicao, [tabela, km, hora]] of marcos.entries()) {
    await consultar(`INSERT INTO ${tabela} (IDENCAMINHAMENTO, IDFORMACAO_EQUIPE, DATA_HORA, ${km})
      VALUES (${id}, 8, '2026-03-02 ${hora}:00.000', ${1000 + 10 * posicao})`);
  }
  const execucoes = getAplicExecucaoAtendimentoEncaminhamento();
  const codigo = await execucoes.salvar({ codigoEncaminhamento: id, ...execucao });
  await consultar(`INSERT INTO SERVICOS_EFETUADOS_EXECUCAO (ID_SERVICO_EFETUADO, ID_EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO)
    VALUES (${SERVICO}, ${codigo})`);
}

/** Opens the wizard at the given step. */
export async function abrirAssistente(
  { id }: Encaminhamento,
  etapa: EnumEtapas,
  tipo: EnumTipoEtapa,
  navegacao: object = {},
) {
  getEstado().dispatch(setActiveTypeStep(etapa, tipo));
  const tela = abrirTela(
    <IniciarEncaminhamentoProvider codigoEncaminhamento={id}>
      <IniciarSolicitacao />
    </IniciarEncaminhamentoProvider>,
    navegacao,
  );
  await act(async () => undefined);
  return tela;
}
