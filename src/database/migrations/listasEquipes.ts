/*
 * Defines the tables for teams, vehicles, staff and other reference lists, down to the services
 * and their origins. Each entry pairs a migration name with a single CREATE TABLE, and most also
 * name in `lista` the synchronised list they belong to. The entries without one are the two
 * classification tables and the two origin tables, which are tied to a list's table by foreign
 * keys. The migrations index merges these entries with those of the other areas and sorts them,
 * and the index definitions then read the table name out of each statement.
 */
import { EnumControleSincronismo } from '@/enums';

import type { Migracao } from './migracao';

/**
 * Referenced tables come before those that point to them: SERV_EFETUADOS_CLAS, then
 * SERVICOS_EFETUADOS, then its origins. None of the foreign keys cascades, so while SQLite
 * enforces them, a service can't be deleted before its origin rows, and no index is derived from
 * them. The table name must stay the third word of the statement, parted by single spaces, because
 * the index definitions split it there. Composite keys let an ID repeat: service 5 may have the
 * rows (5, 1) and (5, 2), but not (5, 1) twice. SQLite doesn't enforce the varchar lengths, so
 * longer text is stored whole.
 */
export const listasEquipes: Migracao[] = [
  {
    nome: 'CriaEquipeClassificacao1601646429219',
    sql: `CREATE TABLE EQUIPES_CLAS (
      ID integer NOT NULL PRIMARY KEY,
      DESCRICAO varchar(60) NOT NULL
    )`,
  },
  {
    nome: 'CriaEqipes1601646429220',
    lista: EnumControleSincronismo.Equipes,
    sql: `CREATE TABLE EQUIPES (
      ID integer NOT NULL PRIMARY KEY,
      TIPO integer NOT NULL DEFAULT 0,
      NOME varchar(40) NOT NULL DEFAULT '',
      ATIVO boolean NOT NULL DEFAULT 0,
      DISPONIVEL_ZELTO boolean NOT NULL DEFAULT 0,
      IDEQUIPE_CLAS integer,
      CONSTRAINT FK_EQUIPES_REF_EQUIPES_CLAS
        FOREIGN KEY (IDEQUIPE_CLAS) REFERENCES EQUIPES_CLAS (ID)
    )`,
  },
  {
    nome: 'CriaVeiculos1601646429221',
    lista: EnumControleSincronismo.Veiculos,
    sql: `CREATE TABLE VEICULOS (
      ID integer NOT NULL PRIMARY KEY,
      KM_ATUAL integer NOT NULL DEFAULT 0,
      SITUACAO integer NOT NULL DEFAULT 9,
      NOME varchar(30) NOT NULL DEFAULT 'VAZIO',
      PLACA varchar(8) NOT NULL DEFAULT 'XXX0X00',
      DISPONIVEL_ZELTO boolean NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaFuncioanrio1601646429222',
    lista: EnumControleSincronismo.Funcionarios,
    sql: `CREATE TABLE FUNCIONARIOS (
      ID integer NOT NULL PRIMARY KEY,
      DISPONIVEL_ZELTO boolean NOT NULL DEFAULT 0,
      ELETRICISTA boolean NOT NULL DEFAULT 0,
      IDELETRICISTA integer,
      ATIVO boolean NOT NULL DEFAULT 0,
      IDEQUIPE integer,
      NOME varchar(60) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaConjuntos1601646429223',
    lista: EnumControleSincronismo.Conjuntos,
    sql: `CREATE TABLE CONJUNTOS (
      ID integer NOT NULL PRIMARY KEY,
      NOME varchar(30) NOT NULL,
      ATIVO boolean NOT NULL DEFAULT 0,
      CODIGO_ANEEL integer NOT NULL
    )`,
  },
  {
    nome: 'CriaLocalLacres1601646429224',
    lista: EnumControleSincronismo.LocalLacres,
    sql: `CREATE TABLE LOCAL_LACRES (
      ID integer NOT NULL PRIMARY KEY,
      NOME varchar(20) NOT NULL,
      ATIVO boolean NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaTensaoFornecimento1601646429225',
    lista: EnumControleSincronismo.TensaoFornecimento,
    sql: `CREATE TABLE TENSAO_FORNEC_COM (
      ID integer NOT NULL PRIMARY KEY,
      TENSAO_NOMINAL integer NOT NULL DEFAULT 0,
      FASE_TRAFO varchar(1) NOT NULL DEFAULT 'T',
      DESCRICAO varchar(15) NOT NULL DEFAULT 'VAZIO',
      ATIVO boolean NOT NULL DEFAULT 0,
      AT_OPTANTE_BT boolean NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaMotivosEncerramentoFormacaoEquipes1601646429226',
    lista: EnumControleSincronismo.MotivoEncerramentoFormacaoEquipes,
    sql: `CREATE TABLE MOTIVO_LOGOFF_EQUIPES (
      ID INTEGER NOT NULL,
      DESCRICAO VARCHAR(500) NOT NULL,
      IDFORMACAO INTEGER NOT NULL,
      ATIVO BOOLEAN NOT NULL,
      PRIMARY KEY (ID, IDFORMACAO)
    )`,
  },
  {
    nome: 'CriaMotivoFormacaoEquipe1601646429227',
    lista: EnumControleSincronismo.MotivoFormacaoEquipe,
    sql: `CREATE TABLE MOTIVOS_FORMACAO_EQUIPES (
      ID integer NOT NULL PRIMARY KEY,
      DESCRICAO varchar(60) NOT NULL DEFAULT 'VAZIO',
      ATIVO boolean NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaUnidadeMovel1601646429228',
    lista: EnumControleSincronismo.UnidadeMovel,
    sql: `CREATE TABLE UNIDADE_MOVEL (
      ID integer NOT NULL PRIMARY KEY,
      DESCRICAO varchar(60) NOT NULL DEFAULT 'VAZIO',
      ATIVO boolean NOT NULL DEFAULT 0,
      NR_SOLICITACOES integer NOT NULL DEFAULT 1
    )`,
  },
  {
    nome: 'CriaMotivoDesistencia1601646429229',
    lista: EnumControleSincronismo.MotivoDesistencia,
    sql: `CREATE TABLE MOTIVOS_DESISTENCIA (
      ID integer NOT NULL PRIMARY KEY,
      DESCRICAO varchar(60) NOT NULL DEFAULT 'VAZIO',
      ATIVO boolean NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaServicoEfetuadoClassificacao1601646429230',
    sql: `CREATE TABLE SERV_EFETUADOS_CLAS (
      ID integer NOT NULL PRIMARY KEY,
      NOME varchar(40) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaServicoEfetuado1601646429231',
    lista: EnumControleSincronismo.ServicoEfetuado,
    sql: `CREATE TABLE SERVICOS_EFETUADOS (
      ID integer NOT NULL PRIMARY KEY,
      NOME VARCHAR(90) NOT NULL DEFAULT 'VAZIO',
      IDCLASSIFICACAO INTEGER NOT NULL,
      ATIVO BOOLEAN NOT NULL DEFAULT 0,
      IDEXECUCAO_ATENDIMENTO_ENCAMINHAMENTO INTEGER DEFAULT 0,
      CONSTRAINT FK_SERV_EFET_REF_CLASSIFICACAO
        FOREIGN KEY (IDCLASSIFICACAO) REFERENCES SERV_EFETUADOS_CLAS (ID)
    )`,
  },
  {
    nome: 'ServicosEfetuadosOrigem1601646429232',
    sql: `CREATE TABLE SERVICOS_EFETUADOS_ORIGEM (
      ID INTEGER NOT NULL,
      ORIGEM INTEGER NOT NULL,
      PRIMARY KEY (ID, ORIGEM),
      CONSTRAINT FK_SERV_EFE_ORIGEM_REF_SERV_EFET
        FOREIGN KEY (ID) REFERENCES SERVICOS_EFETUADOS (ID)
    )`,
  },
  {
    nome: 'ServicosEfetuadosOrigemCancelamento1601646429233',
    sql: `CREATE TABLE SERVICOS_EFETUADOS_ORIGEM_CANC (
      ID INTEGER NOT NULL,
      ORIGEM INTEGER NOT NULL,
      PRIMARY KEY (ID, ORIGEM),
      CONSTRAINT FK_SERV_EFE_ORIGEM_CANC_REF_SERV_EFET
        FOREIGN KEY (ID) REFERENCES SERVICOS_EFETUADOS (ID)
    )`,
  },
];
