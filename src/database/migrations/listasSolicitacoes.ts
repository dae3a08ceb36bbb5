/*
 * Supplies the table definitions of the reference lists behind requests: services, districts,
 * regions, causes, materials, meter brands and the like. `comandos` in migracao.ts expands an
 * entry into SQL, and whether `lista` is set decides how much: with it the table gains the
 * RETIRADA column and a row in CONTROLE_SINCRONISMO, without it only the table and its log entry
 * are made. The numbers at the end of the names run from 1601646429240 to 1601646429254, and
 * listasFrotaRede continues from there. One pair is tied by a foreign key: CAUSAS points to
 * CAUSAS_CLAS, which has the lower number.
 */
import { EnumControleSincronismo } from '@/enums';

import type { Migracao } from './migracao';

/**
 * ClassificacaoCausas1601646429246 has no `lista`, so CAUSAS_CLAS gets neither RETIRADA nor a
 * synchronisation row: two commands instead of four. Its number puts it just before CAUSAS, which
 * refers to it; keep that order. IDCLASSIFICACAO may be null, so a cause can exist without a
 * classification. Keys differ between tables: BAIRROS uses (ID, IDREGIAO), so the same ID may
 * occur in two regions, and MATERIAIS is keyed by IDMATERIAL, while its ID may repeat. The log
 * entry puts `nome` between single quotes, so a name must hold no apostrophe, and it must end in
 * 13 digits, or `numero` gives NaN.
 */
export const listasSolicitacoes: Migracao[] = [
  {
    nome: 'CriaServicosSolicitados1601646429240',
    lista: EnumControleSincronismo.ServicosSolicitados,
    sql: `CREATE TABLE SERVICOS_SOLICITADOS (
      ID integer NOT NULL PRIMARY KEY,
      NOME varchar(40) NOT NULL DEFAULT 'VAZIO',
      EXIGE_FOTO boolean NOT NULL DEFAULT 0,
      INTERRUPCAO boolean NOT NULL DEFAULT 0,
      SERV_CONFIG_COMERCIAL boolean NOT NULL DEFAULT 0,
      DISPONIVEL_ZT boolean NOT NULL DEFAULT 0,
      DISPONIVEL_GESTAO_ZT boolean NOT NULL DEFAULT 0,
      ATIVO boolean NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaBairros1601646429241',
    lista: EnumControleSincronismo.Bairros,
    sql: `CREATE TABLE BAIRROS (
      ID integer NOT NULL,
      IDREGIAO integer NOT NULL,
      NOME varchar NOT NULL DEFAULT 'VAZIO',
      PRIMARY KEY (ID, IDREGIAO)
    )`,
  },
  {
    nome: 'CriaMotivosDesligamento1601646429242',
    lista: EnumControleSincronismo.MotivosDesligamento,
    sql: `CREATE TABLE MOTIVO_DESLIGAMENTO (
      ID integer NOT NULL PRIMARY KEY,
      NOME varchar(30) NOT NULL DEFAULT 'VAZIO',
      SITUACAO_UC integer NOT NULL DEFAULT 1,
      DESLIGAMENTO_TECNICO varchar(1) NOT NULL DEFAULT 'N',
      DESLIGAMENTO_PROGRAMADO varchar(1) NOT NULL DEFAULT 'N',
      IMPEDIMENTO_ACESSO boolean NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaRegiao1601646429243',
    lista: EnumControleSincronismo.Regioes,
    sql: `CREATE TABLE REGIAO (
      ID integer NOT NULL PRIMARY KEY,
      MUNICIPIO_IBGE integer NOT NULL DEFAULT 0,
      NOME varchar(30) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaAreasNotaServico1601646429244',
    lista: EnumControleSincronismo.AreasNotasServico,
    sql: `CREATE TABLE NOTAS_SERVICO_AREA (
      ID integer NOT NULL PRIMARY KEY,
      ATIVO boolean NOT NULL DEFAULT 0,
      DESCRICAO varchar(100) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaBitolaCabo1601646429245',
    lista: EnumControleSincronismo.BitolaCabo,
    sql: `CREATE TABLE BITOLA_CABO (
      ID varchar(6) NOT NULL PRIMARY KEY,
      DESCRICAO varchar(40) NOT NULL DEFAULT 'VAZIO',
      REPRESENTACAO varchar(6) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'ClassificacaoCausas1601646429246',
    sql: `CREATE TABLE CAUSAS_CLAS (
      ID integer NOT NULL PRIMARY KEY,
      NOME varchar(100) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaCausa1601646429247',
    lista: EnumControleSincronismo.Causas,
    sql: `CREATE TABLE CAUSAS (
      ID INTEGER NOT NULL PRIMARY KEY,
      DISPONIVEL_ZT BOOLEAN NOT NULL DEFAULT 0,
      ATIVO BOOLEAN NOT NULL DEFAULT 0,
      NOME VARCHAR(100) NOT NULL DEFAULT 'VAZIO',
      IDCLASSIFICACAO INTEGER,
      CONSTRAINT FK_CAUSAS_REF_CAUSAS_CLAS
        FOREIGN KEY (IDCLASSIFICACAO) REFERENCES CAUSAS_CLAS (ID)
    )`,
  },
  {
    nome: 'CriaCondicoesAcesso1601646429248',
    lista: EnumControleSincronismo.CondicoesAcesso,
    sql: `CREATE TABLE CONDICAO_ACESSO (
      ID integer NOT NULL PRIMARY KEY,
      DESCRICAO varchar(30) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaDisposicoesCabos1601646429249',
    lista: EnumControleSincronismo.DisposicaoCabo,
    sql: `CREATE TABLE DISPOSICAO_CABO (
      ID varchar(2) NOT NULL PRIMARY KEY,
      DESCRICAO varchar(30) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaIsolacaoCabo1601646429250',
    lista: EnumControleSincronismo.IsolacaoCabo,
    sql: `CREATE TABLE ISOLACAO_CABO (
      ID integer NOT NULL PRIMARY KEY,
      DESCRICAO varchar(40) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaMotivosCancelamentoCorte1601646429251',
    lista: EnumControleSincronismo.MotivosCancelamentoCorte,
    sql: `CREATE TABLE MOTIVO_CANCELAMENTO_CORTE (
      ID integer NOT NULL PRIMARY KEY,
      DESCRICAO varchar(30) NOT NULL DEFAULT 'VAZIO',
      PAGAMENTO_CONFERIDO boolean NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaMateriais1601646429252',
    lista: EnumControleSincronismo.Materiais,
    sql: `CREATE TABLE MATERIAIS (
      ID INTEGER NOT NULL,
      IDMATERIAL INTEGER NOT NULL PRIMARY KEY,
      NOME VARCHAR(60) NOT NULL DEFAULT '',
      ATIVO BOOLEAN NOT NULL DEFAULT 0
    )`,
  },
  {
    nome: 'CriaMarcasMedidor1601646429253',
    lista: EnumControleSincronismo.MarcasMedidor,
    sql: `CREATE TABLE MARCAS_MEDIDOR (
      ID varchar(2) NOT NULL PRIMARY KEY,
      DESCRICAO varchar(40) NOT NULL DEFAULT 'VAZIO'
    )`,
  },
  {
    nome: 'CriaMotivosReprovacaoVistoria1601646429254',
    lista: EnumControleSincronismo.MotivosReprovacaoVistoria,
    sql: `CREATE TABLE MOTIVOS_REPROVACAO_VISTORIA (
      ID integer NOT NULL PRIMARY KEY,
      DESCRICAO varchar(60) NOT NULL DEFAULT 'VAZIO',
      TIPO_REPROVACAO integer NOT NULL DEFAULT 1,
      ATIVO boolean NOT NULL DEFAULT 0
    )`,
  },
];
