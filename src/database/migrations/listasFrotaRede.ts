/*
 * Holds the table definitions of seventeen reference lists, from notification items to conductor
 * types, as data that `comandos` in migracao.ts turns into SQL. Each entry here carries a `lista`,
 * so it yields four commands: the CREATE TABLE, an ALTER TABLE that adds RETIRADA, a row in
 * CONTROLE_SINCRONISMO, and the log entry in `migrations`. The last 13 characters of a name give
 * its place in the order; they run without gaps from 1601646429255 to 1601646429271, directly
 * after those of listasSolicitacoes. The tables declare no foreign keys, so these migrations do
 * not depend on each other.
 */
import { EnumControleSincronismo } from '@/enums';

import type { Migracao } from './migracao';

/**
 * The table name must be the third word of `sql`, after single spaces, since `daLista` takes it
 * with split(' ')[2]: 'CREATE TABLE VECCUSTOS (' gives VECCUSTOS, while adding IF NOT EXISTS would
 * give IF. Do not declare RETIRADA in a table here, or the ALTER TABLE that follows fails on a
 * duplicate column. MTCHECK_LIST_SERVICOS has the key (ID, IDCHECKLIST), so one ID may recur under
 * several checklists. The links in TIPOCONDUTOR may be null, and their types follow the keys they
 * hold, such as varchar(3) for MATERIAL_CABO. VETIPOSERV instead stores 0 in IDCENTRO_CUSTO when
 * none is given.
 */
export const listasFrotaRede: Migracao[] = [
  {
    nome: 'CriaItensTermoNotificacao1601646429255',
    lista: EnumControleSincronismo.ItensTermoNotificacao,
    sql: `CREATE TABLE ITENS_TERMO_NOTIFICACAO (
      ID integer NOT NULL PRIMARY KEY,
      DESCRICAO varchar(100) NOT NULL DEFAULT 'VAZIO',
      ATIVO boolean NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaCentrosCustoFrotas1601646429256',
    lista: EnumControleSincronismo.CentrosCustosFrotas,
    sql: `CREATE TABLE VECCUSTOS (
      ID integer NOT NULL PRIMARY KEY,
      ATIVO boolean NOT NULL DEFAULT 0,
      NOME varchar NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaMotivosNotaServico1601646429257',
    lista: EnumControleSincronismo.MotivosNotaServico,
    sql: `CREATE TABLE NOTAS_SERVICO_MOTIVO (
      ID integer NOT NULL PRIMARY KEY,
      ATIVO boolean NOT NULL DEFAULT 0,
      DESCRICAO varchar(60) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaTiposDeslocamentosFrotas1601646429258',
    lista: EnumControleSincronismo.TiposDeslocamentoFrotas,
    sql: `CREATE TABLE VETIPOSERV (
      ID integer NOT NULL PRIMARY KEY,
      ATIVO boolean NOT NULL DEFAULT 0,
      IDCENTRO_CUSTO integer NOT NULL DEFAULT 0,
      NOME varchar(40) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaTiposNotaServico1601646429259',
    lista: EnumControleSincronismo.TiposNotaServico,
    sql: `CREATE TABLE NOTAS_SERVICO_TIPO (
      ID integer NOT NULL PRIMARY KEY,
      ATIVO boolean NOT NULL DEFAULT 0,
      PRIORIDADE varchar(1) NOT NULL DEFAULT 'B',
      DESCRICAO varchar(60) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaComentariosManobras1601646429260',
    lista: EnumControleSincronismo.ComentariosManobras,
    sql: `CREATE TABLE COMENTARIO_MANOBRAS (
      ID integer NOT NULL PRIMARY KEY,
      ATIVO boolean NOT NULL DEFAULT 0,
      DESCRICAO varchar(60) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaFaixasTensao1601646429261',
    lista: EnumControleSincronismo.FaixaTensao,
    sql: `CREATE TABLE FAIXA_TENSAO (
      ID integer NOT NULL PRIMARY KEY,
      TENSAO_FINAL decimal NOT NULL DEFAULT 0,
      TENSAO_INICIAL decimal NOT NULL DEFAULT 0,
      CLASSE_TENSAO decimal NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaFaixasTensaoMeidcaoTencao1601646429262',
    lista: EnumControleSincronismo.FaixaTensaoMT,
    sql: `CREATE TABLE MTFAIXAS_TENSAO (
      ID integer NOT NULL PRIMARY KEY,
      ATIVO boolean NOT NULL DEFAULT 0,
      DESCRICAO varchar(60) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaItensInspecao1601646429263',
    lista: EnumControleSincronismo.ItensInspecao,
    sql: `CREATE TABLE MTCHECK_LIST (
      ID integer NOT NULL PRIMARY KEY,
      DESCRICAO varchar(60) NOT NULL DEFAULT 'VAZIO',
      ATIVO boolean NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaItensInspecaoServico1601646429264',
    lista: EnumControleSincronismo.ItensInspecaoServicos,
    sql: `CREATE TABLE MTCHECK_LIST_SERVICOS (
      ID integer NOT NULL,
      IDCHECKLIST integer NOT NULL,
      DESCRICAO varchar(60) NOT NULL DEFAULT 'VAZIO',
      ATIVO boolean NOT NULL DEFAULT 0,
      PRIMARY KEY (ID, IDCHECKLIST)
    )`,
  },
  {
    nome: 'CriaEntradasServico1601646429265',
    lista: EnumControleSincronismo.EntradaServico,
    sql: `CREATE TABLE ENTRADA_SERVICO (
      ID integer NOT NULL PRIMARY KEY,
      DESCRICAO varchar(30) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaFormacoesCabo1601646429266',
    lista: EnumControleSincronismo.FormacaoCabo,
    sql: `CREATE TABLE FORMACAO_CABO (
      ID varchar(1) NOT NULL PRIMARY KEY,
      DESCRICAO varchar(40) NOT NULL DEFAULT 'VAZIO',
      MULTIPLEXADO boolean NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaMateriaisCabo1601646429267',
    lista: EnumControleSincronismo.MaterialCabo,
    sql: `CREATE TABLE MATERIAL_CABO (
      ID varchar(3) NOT NULL PRIMARY KEY,
      DESCRICAO varchar(40) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaMotivosTrocaMedidor1601646429268',
    lista: EnumControleSincronismo.MotivosTrocaMedidor,
    sql: `CREATE TABLE MOTIVO_TROCA_MEDIDOR (
      ID integer NOT NULL PRIMARY KEY,
      DESCRICAO varchar(30) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaProprietarios1601646429269',
    lista: EnumControleSincronismo.Proprietarios,
    sql: `CREATE TABLE PROPRIETARIOS (
      ID varchar(1) NOT NULL PRIMARY KEY,
      DESCRICAO varchar(40) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaTiposBoletimAfericao1601646429270',
    lista: EnumControleSincronismo.TiposBoletimAfericao,
    sql: `CREATE TABLE BOLETIM_AFERICAO_TIPO (
      ID integer NOT NULL PRIMARY KEY,
      NOME varchar(60) NOT NULL DEFAULT 'VAZIO',
      MOTIVO varchar(1) NOT NULL DEFAULT 'O'
    )`,
  },
  {
    nome: 'CriaTiposCondutores1601646429271',
    lista: EnumControleSincronismo.TiposCondutores,
    sql: `CREATE TABLE TIPOCONDUTOR (
      ID integer NOT NULL PRIMARY KEY,
      QTDEFASES integer NOT NULL DEFAULT 0,
      IDMATERIALCABO_NEUTRO varchar(3),
      IDBITOLA_NEUTRO varchar(6),
      IDISOLACAO_NEUTRO integer,
      IDFAIXA integer,
      IDBITOLA_FASE varchar(6),
      IDMATERIALCABO_FASE varchar(3),
      IDISOLACAO_FASE integer,
      IDFORMACAOCABO varchar(1),
      DISPOSICAO varchar(1),
      DESCRICAO varchar(100) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
];
