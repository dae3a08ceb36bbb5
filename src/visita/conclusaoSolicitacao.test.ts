/*
 * Checks the report of an attendance as the text that goes to the server, on a database prepared
 * anew before each test. One test, run for both kinds of crew, fills the columns with telltale
 * values and trades them in the report for the names of their columns, so a key that reads the
 * wrong column shows up. The others go through an attendance and compare the text or single keys,
 * or expect a refusal. Where whole texts are compared, the order of the keys counts as much as
 * their values.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import {
  getAplicExecucaoSuspensaoSolicitacao,
  getAplicSuspensaoFornecimentoSolicitacao,
} from '@/atendimento/corte/corte';
import { getAplicLacresSolicitacao } from '@/atendimento/lacres/lacres';
import { getAplicMateriaisSolicitacao } from '@/atendimento/materiais/materiais';
import { getDatabase } from '@/base/baseDados';
import { DateUtils } from '@/base/datas';
import type { Registro } from '@/base/entidadeBase';
import { RepCadBase } from '@/base/repositorios';
import { AuthHelper } from '@/base/sessao';
import { AnotacaoSolicitacao } from '@/domain/anotacoesSolicitacao';
import {
  Apr,
  EpiEpcAprSolicitacao,
  MedidaControleAprSolicitacao,
  ProcedimentoAprSolicitacao,
  RiscoAprSolicitacao,
} from '@/domain/apr';
import {
  ExecucaoAtendimentoEncaminhamento,
  MarcoAtendimento,
  ServicosEfetuadosExecucao,
} from '@/domain/atendimento';
import { RegistroSolicitacao } from '@/domain/registroSolicitacao';
import {
  ItemVistoriaUnidadeConsumidoraSolicitacao,
  VistoriaUnidadeConsumidoraSolicitacao,
} from '@/domain/vistoriaUcSolicitacao';
import { EnumCondicaoClimatica, EnumFase, EnumLocalCorte, EnumSolicitacoesOrigem } from '@/enums';
import { concluirAtendimento, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';

import { getAplicExecucaoAtendimentoEncaminhamento } from './conclusao/execucao';
import { getAplicConclusaoSolicitacao } from './conclusaoSolicitacao';

/**
 * JSON.stringify leaves out undefined keys and writes null ones, a difference that matters in the
 * text. With a recuo each key gets a line of its own, as in the files of expected reports; without
 * it the text is a single line.
 */
const relatar = async (id: number, recuo?: number) =>
  JSON.stringify(
    await getAplicConclusaoSolicitacao().sincronizarConclusaoSolicitacaoAtendimento(id),
    null,
    recuo,
  );

/** The server compares keys by their place: the text is written out as it must arrive. */
const emUmaLinha = (texto: string) => texto.replace(/\n\s*/g, '');

/** The records that a crew makes, or what they extend. */
const DA_EQUIPE: unknown[] = [
  MarcoAtendimento,
  ExecucaoAtendimentoEncaminhamento,
  ServicosEfetuadosExecucao,
  AnotacaoSolicitacao,
  RegistroSolicitacao,
  VistoriaUnidadeConsumidoraSolicitacao,
  ItemVistoriaUnidadeConsumidoraSolicitacao,
  Apr,
  EpiEpcAprSolicitacao,
  RiscoAprSolicitacao,
  MedidaControleAprSolicitacao,
  ProcedimentoAprSolicitacao,
];

/** What ties the records together, and what isn't reported as it stands. */
const FIXOS: Record<string, unknown> = {
  id: 7001,
  codigoZtSolicitacao: 7001,
  idSolicitacao: 7001,
  codigoEncaminhamento: 3001,
  codigoFormacaoEquipe: 8,
  codigoExecucaoAtendimentoEncaminhamento: 1,
  codigoApr: 1,
  codigoRiscoZel: 4,
  numeroApr: 5,
  condicaoClimatica: EnumCondicaoClimatica.Chuvas,
  cancelamentoDefinitivo: false,
  cobrarVisitaTecnica: false,
};

/** A value that no other column has, and that stays when there are more columns. */
function valorDe(coluna: string, tipo: unknown): unknown {
  // A text column holds its own name, so it can be read in the report without being translated
  // back.
  if (tipo === 'varchar') return coluna;
  if (tipo === 'boolean') return true;
  // Folds the letters into a number that depends on the name alone: "ab" gives 97 * 31 + 98 =
  // 3105, and so the value 1003105. The remainder stays below 8,999,993, so the sum has seven
  // digits whatever the name, which is what the pattern in the test looks for.
  const soma = [...coluna].reduce((numero, letra) => (numero * 31 + letra.charCodeAt(0)) % 8_999_993, 0);
  // Date carries days beyond the month's end: 32 is 1 February 2000, and the highest, 29,999,
  // falls in 2082, so the year keeps its four digits. The time of day is the same for all columns;
  // only the day tells them apart.
  return tipo === 'datetime' ? new Date(2000, 0, soma % 30_000, 10, 20, 30, 400) : 1_000_000 + soma;
}

/** How the report may write a number or a day. */
const escritas = (valor: unknown) =>
  valor instanceof Date ? [DateUtils.formatDate(valor), DateUtils.formatUsDate(valor)] : [String(valor)];

/** Makes one record of each kind. Answers which column a number or day stands for. */
async function registrarTudo(): Promise<Map<string, string>> {
  const colunas = new Map<string, string>();
  await consultar('DELETE FROM SOLICITACOES_APR');
  // The invented codes point to no existing rows, which SQLite would refuse while it enforces
  // foreign keys. The enforcement comes back after the loop.
  await consultar('PRAGMA foreign_keys = OFF');
  for (const { inheritanceTree, target, name, columns } of getDatabase().getDataSource().entityMetadatas) {
    // TypeORM lists an entity here together with its ancestors, so an entry of DA_EQUIPE also
    // takes in the entities that extend it.
    if (!inheritanceTree.some(tipo => DA_EQUIPE.includes(tipo))) continue;
    const registro: Record<string, unknown> = {};
    // Generated columns are left to the database, which numbers the rows itself.
    for (const { propertyName, type } of columns.filter(({ isGenerated }) => !isGenerated)) {
      const coluna = `${name}.${propertyName}`;
      // The fixed values are looked up by the bare property name and come first. It has to be ??
      // here: with || the false ones would give way to an invented true.
      const valor = FIXOS[propertyName] ?? valorDe(coluna, type);
      registro[propertyName] = valor;
      // A day is entered in both of its written forms. Short fixed numbers such as 7001 are
      // entered too, but the pattern of seven digits passes them by, so they stay numbers in the
      // report.
      for (const escrita of escritas(valor)) colunas.set(escrita, coluna);
    }
    await new RepCadBase(target as new () => Registro).salvar(registro);
  }
  await consultar('PRAGMA foreign_keys = ON');
  return colunas;
}

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  await formarEquipe();
  // The test of the cut leans on these values: company 4 comes back with its material 55, and its
  // seal sits at place 2.
  await AuthHelper.setCodigoEmpresa(4);
  await consultar("INSERT INTO LOCAL_LACRES (ID, NOME) VALUES (2, 'Caixa')");
  await consultar("INSERT INTO MATERIAIS (ID, IDMATERIAL, NOME) VALUES (1, 55, 'Conector')");
});

/** The files name the column that each key reports, in quotes where it is sent as a text. */
test.each([
  ['conclusao', false],
  ['auxilio', true],
])('the server gets each column under its own key: %s', async (arquivo, auxilio) => {
  const { id } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros, auxilio });
  await consultar("UPDATE SOLICITACOES SET DATA_SOLICITACAO = '2026-03-01 15:00:00.000'");
  const colunas = await registrarTudo();
  // Turns 1003105 back into the column that it was made from. What the map doesn't know stays as
  // it is and shows in the comparison.
  const relato = (await relatar(id, 2)).replace(
    /\d{2}\/\d{2}\/\d{4}|\d{4}-\d{2}-\d{2}|\d{7}/g,
    escrita => colunas.get(escrita) ?? escrita,
  );
  const esperado = readFileSync(join(__dirname, '../testes/relatos', `${arquivo}.txt`), 'utf8');
  // Comparing line by line makes a failure point at the key concerned. trimEnd takes off the line
  // break at the end of the file, which the report doesn't have.
  expect(relato.split('\n')).toEqual(esperado.trimEnd().split('\n'));
});

test('the server gets the whole attendance of a cut, key by key', async () => {
  const { id, codigoZTSolicitacao: codigo } = await receberOrdem({
    origem: EnumSolicitacoesOrigem.Suspensao,
  });
  // The material takes its dataSaida from this date. The stored 15:00 is expected as 12:00, so the
  // test counts on a local time three hours behind the stored one.
  await consultar("UPDATE SOLICITACOES SET DATA_SOLICITACAO = '2026-03-01 15:00:00.000'");
  // The charge and the continued work are set to true so that their 'S' stands out among the
  // neighbouring 'N', and the quotes in the observation have to come out escaped.
  await concluirAtendimento(id, {
    condicaoClimatica: EnumCondicaoClimatica.Temporal,
    observacao: 'Portão "azul"',
    codigoCausa: 9,
    cobrarVisitaTecnica: true,
    continuidadeObra: true,
  });
  // Several of these come out under other keys: numeroMedidor as numeroMedidorDesligamento, and
  // localLacre both as idLocalLacre and as codigoLocalLacre. retiradaMedidor gives
  // medidorRetirado, while informouRetiradaMedidor stays 'N' because it is read from another
  // record.
  await getAplicSuspensaoFornecimentoSolicitacao().gravar(codigo, {
    localCorte: EnumLocalCorte.Disjuntor,
    leituraMedidor: 4321,
    localLacre: 2,
    lacreEncontrado: 70,
    lacreDeixado: 71,
    faseCorte: EnumFase.Ab,
    numeroMedidor: 998,
    retiradaMedidor: true,
  });
  await getAplicMateriaisSolicitacao().substituir(codigo, [{ idMaterial: 55, qtdeMateriais: 3 }]);
  await getAplicLacresSolicitacao().substituir(codigo, [{ lacre: 'A71', codigoLocalLacre: 2 }]);

  // The doubled backslash in the template stands for the single one of the JSON text. No outage
  // was confirmed, hence the date in 1900; it falls in February because Date counts months from 0.
  // The cause 9 is reported although quedaEnergia is 'N', since only an outage record that says no
  // sets it to 0.
  expect(await relatar(id)).toBe(
    emUmaLinha(`{"codigoZtSolicitacao":7001,"codigoEncaminhamento":3001,
      "codigoEquipe":1,"codigoFuncionario":11,"codigoResponsavel":12,"codigoVeiculo":5,
      "horaPartida":"02/03/2026 09:00:00","horaChegadaLocal":"02/03/2026 09:30:00",
      "horaSaidaLocal":"02/03/2026 10:00:00","horaChegada":"02/03/2026 10:30:00",
      "kmPartida":1000,"kmChegadaLocal":1010,"kmSaidaLocal":1020,"kmChegada":1030,
      "condicaoClimatica":"T","retorno":"N","inviabilidadeTecnica":"N","codigoMotivoDesligamentoUC":0,
      "servicoExecutado":"N","servicoCancela":"N","cancelaDefinitivo":"N","continuidadeObra":"S",
      "servicoCobrarTaxa":"S","codigoLocalLacre":2,"numeroApr":1,
      "tensaoNominalFaseA":0,"tensaoNominalFaseB":0,"tensaoNominalFaseC":0,"codigoCentroCusto":0,
      "observacao":"Portão \\"azul\\"","observacaoAdicional":"","informouRetiradaMedidor":"N",
      "efetuouTrocaFase":"N","novaFase":"A","pdfConfirmado":"N","horaConfirmacaoPDF":"01/02/1900 00:00:00",
      "latitudeConclusao":0,"longitudeConclusao":0,"codigoMotivoCancelamentoCorte":0,"codigoCausa":9,
      "quedaEnergia":"N","tipoEquipto":" ","codigoItransfor":0,"codigoSeccionador":0,"codigoSubestacao":" ",
      "fasesPdf":" ","codigoRegiaoIt":0,"codigoRegiaoSc":0,"codigoBarramento":0,"codigoAlimentador":0,
      "codigoTipoSeccionador":" ","tensaoNominalPdf":0,"codigoMotivoDesligUcCancel":0,
      "numeroAprVinculada":null,"servicosEfetuados":[{"codigoServicoEfetuado":90}],
      "funcionarios":[{"codigoEquipe":1,"codigoFuncionario":11,"dataHora":"02/03/2026 04:00:00"},
      {"codigoEquipe":1,"codigoFuncionario":12,"dataHora":"02/03/2026 04:00:00"}],
      "termoNotificacao":null,"apr":null,"localCorte":2,"leituraMedidor":4321,"idLocalLacre":2,
      "lacreEncontrado":70,"lacreDeixado":71,"faseCorte":"AB","numeroMedidorDesligamento":998,
      "medidorRetirado":"S","autoReligado":"","notaServico":null,
      "materiais":[{"codigoEmpresa":4,"codigoMaterial":55,"quantidade":3,"dataSaida":"01/03/2026 12:00:00"}],
      "lacres":[{"id":1,"codigoZtSolicitacao":7001,"lacre":"A71","codigoLocalLacre":2}],
      "trocaMedidor":null,"vistoriaPedidoLigacao":null,"pedidoLigacao":null,"vistoriaUc":null,
      "vistoriaPadrao":null,"medicaoTensao":null,"boletimAfericao":null}`),
  );
});

test('an order without a consumer unit has no reason for its disconnection', async () => {
  const { id } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros });
  // Leaves the order without its uc, so the optional chain in the report ends in undefined and 0
  // takes its place.
  await consultar('DELETE FROM SOLICITACOES_UCS');
  await concluirAtendimento(id);
  expect(JSON.parse(await relatar(id))).toMatchObject({ codigoMotivoDesligamentoUC: 0 });
});

test('a crew that helps another one reports its own part', async () => {
  const { id } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros, auxilio: true });
  await concluirAtendimento(id);

  // The driver is 11 and the electrician 12, as in the full report, but nothing of the conclusion
  // appears, although one has been stored. Keys without a value are expected as null, not left
  // out.
  expect(await relatar(id)).toBe(
    emUmaLinha(`{"codigoEncaminhamentoUm":3001,"codigoZtSolicitacao":7001,"codigoFuncionario":11,
      "codigoEquipe":1,"codigoVeiculo":5,"kmPartida":1000,"kmChegadaLocal":1010,"kmSaidaLocal":1020,
      "kmChegada":1030,"horaChegada":"02/03/2026 10:30:00","horaSaidaLocal":"02/03/2026 10:00:00",
      "horaChegadaLocal":"02/03/2026 09:30:00","horaPartida":"02/03/2026 09:00:00","situacao":2,
      "encerrado":"S","codigoUnidadeMovel":null,"numeroAprVinculada":null,"apr":null,"materiais":[],
      "codigoEletricista":12}`),
  );
});

test('without a driver nothing is reported, nor before the crew has concluded under its last decision', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao });
  await concluirAtendimento(ordem.id);
  // The changed decision clears the services but keeps the execution's row, so the refusal below
  // comes from the empty list and not from a missing record.
  await getAplicExecucaoAtendimentoEncaminhamento().trocarDecisao(
    ordem,
    getAplicExecucaoSuspensaoSolicitacao,
    decisao => decisao.decidir(ordem.codigoZTSolicitacao, { isExecucao: false }),
  );
  await expect(relatar(ordem.id)).rejects.toThrow('A conclusão do atendimento não foi informada!');
  // The conclusion is still lacking at this point. The message about the driver comes all the
  // same, because the report reads the crew before it looks for the conclusion.
  await consultar('UPDATE FORMACAO_EQUIPE_FUNCIONARIOS SET MOTORISTA = 0');
  await expect(relatar(ordem.id)).rejects.toThrow('Motorista não definido!');
});
