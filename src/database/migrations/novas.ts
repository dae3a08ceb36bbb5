import type { Migracao } from './migracao';

/**
 * Changes to the tables of the devices in use. They run after all other migrations, in this order: add at the
 * end. A name ends in the time of writing in milliseconds (`Date.now()`).
 */
export const novas: Migracao[] = [
  {
    nome: 'MarcaFotosDeVisitaAnterior1798208410919',
    sql: 'ALTER TABLE FOTO_ATENDIMENTO_ENCAMINHAMENTO ADD COLUMN VISITA_ANTERIOR BOOLEAN NOT NULL DEFAULT 0',
  },
  {
    nome: 'SeparaObservacaoDaEquipeNaVistoria1798209019222',
    sql: "ALTER TABLE SOLICITACOES_VISTORIA_UC ADD COLUMN OBSERVACAO_EQUIPE VARCHAR NOT NULL DEFAULT ''",
  },
];
