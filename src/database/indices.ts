import { migracoes } from './migrations';

interface Indice {
  tabela: string;
  colunas: string;
}

const CHAVE_EM_CASCATA = /FOREIGN KEY \(([\w, ]+)\)\s+REFERENCES \w+ \([\w, ]+\) ON DELETE CASCADE/g;

/**
 * The parts of a request or of an order are read and deleted by their parent's key, and SQLite scans a table whose
 * foreign key has no index.
 */
const daCascata: Indice[] = migracoes.flatMap(({ sql }) => {
  const tabela = sql.split(' ')[2];
  const chaves = [...sql.matchAll(CHAVE_EM_CASCATA)].map(([, colunas]) => colunas);
  return chaves.filter(colunas => colunas !== 'ID').map(colunas => ({ tabela, colunas }));
});

/** Other columns by which rows are looked up, each with its tables. */
const tabelasPorColuna: Record<string, string[]> = {
  IDSOLICITACAO: ['FOTO_ATENDIMENTO_ENCAMINHAMENTO', 'LOGS_IMPRESSAO'],
  IDENCAMINHAMENTO: [
    'LOGS_SITUACAO_ENCAMINHAMENTO',
    'INICIO_ATENDIMENTO_ENCAMINHAMENTO',
    'CHEGADA_LOCAL_ATENDIMENTO_ENCAMINHAMENTO',
    'EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO',
    'SAIDA_LOCAL_ATENDIMENTO_ENCAMINHAMENTO',
    'CHEGADA_ATENDIMENTO_ENCAMINHAMENTO',
    'DESPACHOS_RECEBIDOS',
  ],
  IDFORMACAO_EQUIPE: [
    'INICIO_ATENDIMENTO_ENCAMINHAMENTO',
    'CHEGADA_LOCAL_ATENDIMENTO_ENCAMINHAMENTO',
    'SAIDA_LOCAL_ATENDIMENTO_ENCAMINHAMENTO',
    'CHEGADA_ATENDIMENTO_ENCAMINHAMENTO',
  ],

  // SQLite searches it for every service that a refresh of the list removes.
  ID_SERVICO_EFETUADO: ['SERVICOS_EFETUADOS_EXECUCAO'],

  // The execution queue, its counters and the history; then the outgoing queue and its log.
  'SITUACAO, ETAPA': ['ENCAMINHAMENTOS'],
  DATA_ULTIMA_MODIFICACAO: ['ENCAMINHAMENTOS'],
  CONFIRMADO: ['DESPACHOS_RECEBIDOS'],
  RETIDO: ['DESPACHOS_RECEBIDOS'],
  'SITUACAO, PROCESSO': ['LOG_COMUNICACAO_ENVIO_API'],
  PROCESSO: ['LOG_COMUNICACAO_ENVIO_API'],
};

const demais: Indice[] = Object.entries(tabelasPorColuna).flatMap(([colunas, tabelas]) =>
  tabelas.map(tabela => ({ tabela, colunas })),
);

/** Run at every opening of the database, after the migrations. */
export const indices = [...daCascata, ...demais].map(
  ({ tabela, colunas }) =>
    `CREATE INDEX IF NOT EXISTS IX_${tabela}_${colunas.replace(', ', '_')} ON ${tabela} (${colunas})`,
);
