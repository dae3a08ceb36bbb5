/*
 * Compares building an attendance's report through the app with merely reading the rows it needs.
 * The setup plays one order through to its end, looks up the keys of its parts and turns PARTES
 * into one SELECT for each table. These statements run on a copy of the database through a
 * connection of their own, while the app works on the original. Both sides do their work ten times
 * per measurement, so the ratio still stands for a single report.
 */
import { EnumSolicitacoesOrigem } from '@/enums';
import { abrirSqlite, type ConexaoSqlite } from '@/platform/sqlite';
import { concluirAtendimento, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';
import { usarPasta } from '@/testes/processo';
import { getAplicConclusaoSolicitacao } from '@/visita/conclusaoSolicitacao';

import { cronometro, medir } from './medida';
import { executar, type Comando } from './sqlPuro';

const RELATORIOS = 10;

/** The rows that the report is made of, by the column that holds their key. */
const PARTES = {
  ordem: {
    ID: ['ENCAMINHAMENTOS'],
    IDENCAMINHAMENTO: [
      'INICIO_ATENDIMENTO_ENCAMINHAMENTO',
      'CHEGADA_LOCAL_ATENDIMENTO_ENCAMINHAMENTO',
      'EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO',
      'SAIDA_LOCAL_ATENDIMENTO_ENCAMINHAMENTO',
      'CHEGADA_ATENDIMENTO_ENCAMINHAMENTO',
    ],
  },
  solicitacao: {
    ID: ['SOLICITACOES', 'SOLICITACOES_UC_FATURAMENTO', 'SOLICITACOES_VISTORIA_UC'],
    IDSOLICITACAO: [
      'OBSERVACAO_ADICIONAL_SOLICITACOES',
      'SOLICITACOES_NOVA_FASE',
      'SOLICITACOES_RETIRADA_MEDIDOR',
    ],
    IDZTSOLICITACAO: [
      'SOLICITACOES_APR',
      'SOLICITACOES_LACRES',
      'SOLICITACOES_MATERIAIS',
      'SOLICITACOES_NOTA_SERVICO',
      'SOLICITACOES_TERMO_NOTIFICACAO',
      'SOLICITACOES_TERMO_ITENS_NOTIFICACAO',
      'PDF_ATENDIMENTO_ENCAMINHAMENTO',
      'SUSPENSAO_ATENDIMENTO_ENCAMINHAMENTO',
      'RELIGACAO_ATENDIMENTO_ENCAMINHAMENTO',
      'BOLETIM_AFERICAO_ATENDIMENTO_ENCAMINHAMENTO',
      'PEDIDO_LIGACAO_CONCLUSAO_ATENDIMENTO_ENCAMINHAMENTO',
      'TROCA_MEDIDOR_SOLICITACAO_EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO',
      'VISTORIA_PADRAO_MEDICAO_ATENDIMENTO_ENCAMINHAMENTO',
      'VISTORIA_PEDIDO_LIGACAO_ATENDIMENTO_ENCAMINHAMENTO',
      'VISTORIA_MEDICAO_TENSAO_DADOS_ATENDIMENTO_ENCAMINHAMENTO',
    ],
  },
  apr: {
    IDAPR: [
      'SOLICITACOES_APR_EPIEPC',
      'SOLICITACOES_APR_PROCEDIMENTOS',
      'SOLICITACOES_APR_RISCOS',
      'SOLICITACOES_APR_MEDIDAS_CONTROLE',
      'SOLICITACOES_APR_MEDIDAS_CONTROLE_EPISEPCS',
    ],
  },
  execucao: { ID_EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO: ['SERVICOS_EFETUADOS_EXECUCAO'] },
  formacao: { ID: ['FORMACAO_EQUIPE'], IDFORMCACAO: ['FORMACAO_EQUIPE_FUNCIONARIOS'] },
};

let ordem: number;
let copia: ConexaoSqlite;
let leituras: Comando[];

/**
 * Reads ordem when called, not when defined, so it must not run before beforeAll has set it.
 */
const relatar = () => getAplicConclusaoSolicitacao().sincronizarConclusaoSolicitacaoAtendimento(ordem);

usarPasta();
beforeAll(async () => {
  await abrirBanco();
  await formarEquipe();
  ordem = (await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao })).id;
  await concluirAtendimento(ordem);

  // The join has no condition and only its first row is taken, so the keys belong together only as
  // long as each of the four tables holds a single row. An empty one would leave chaves undefined.
  const [chaves] = await consultar<Record<keyof typeof PARTES, number>>(
    `SELECT ordem.ID ordem, ordem.IDZTSOLICITACAO solicitacao, apr.ID apr, execucao.ID execucao, formacao.ID formacao
     FROM ENCAMINHAMENTOS ordem, SOLICITACOES_APR apr, EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO execucao,
       FORMACAO_EQUIPE formacao`,
  );
  // Owner, key column and table are flattened into one list. For formacao this gives two
  // statements, FORMACAO_EQUIPE by ID and FORMACAO_EQUIPE_FUNCIONARIOS by IDFORMCACAO, both with
  // the key of the same crew.
  leituras = Object.entries(PARTES).flatMap(([dono, colunas]) =>
    Object.entries(colunas).flatMap(([coluna, tabelas]) =>
      tabelas.map((tabela): Comando => [
        `SELECT * FROM ${tabela} WHERE ${coluna} = ?`,
        [chaves[dono as keyof typeof PARTES]],
      ]),
    ),
  );
  // Taken after the attendance is concluded, so that the copy holds its finished rows. SQLite
  // refuses to write into a file that already has content, so this can run just once per folder.
  await consultar(`VACUUM INTO '${process.env.ZELTO_PASTA}/copia.db3'`);
  copia = await abrirSqlite('copia.db3');
});
afterAll(() => copia.closeAsync());

medir({
  nome: "Building an attendance's report / reading once what it needs in plain SQL",
  limite: 15,
  async medido() {
    const tempo = cronometro();
    for (let i = 0; i < RELATORIOS; i++) await relatar();
    return tempo();
  },
  async referencia() {
    const tempo = cronometro();
    for (let i = 0; i < RELATORIOS; i++) await executar(copia, leituras);
    return tempo();
  },
});
