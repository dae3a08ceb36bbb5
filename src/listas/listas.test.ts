/*
 * Runs the lists against a real database with a faked server. A test puts replies into
 * `respostas`, refreshes a list through `sincronizar`, then checks the tables with SQL or asks
 * what pickers and list screens offer. Many tests refresh twice, since what matters is how the
 * second reply meets the rows already stored and the crew's records that name them. Database and
 * replies are emptied before each test, so no test relies on another's rows.
 */
import { getDatabase } from '@/base/baseDados';
import { enviarPedido } from '@/base/clienteHttp';
import { ouvirMudancas } from '@/base/mudancas';
import { AuthHelper } from '@/base/sessao';
import { EnumSolicitacoesOrigem } from '@/enums';
import * as relatorio from '@/platform/relatorioErros';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';

import { getAplicBairros } from './bairros';
import { getAplicCausas } from './causas';
import { getAplicCentrosCustosFrotas } from './centrosCustosFrotas';
import { getAplicEquipes } from './equipes';
import { getAplicItensInspecaoServico } from './itensInspecaoServico';
import { getAplicLocalLacre } from './localLacre';
import { getAplicMarcasMedidor } from './marcasMedidor';
import { getAplicMateriais, Material } from './materiais';
import { getAplicMotivoEncerramentoFormacaoEquipes } from './motivoEncerramentoFormacaoEquipes';
import { getAplicRegioes } from './regioes';
import { getAplicServicosEfetuados } from './servicosEfetuados';
import { getAplicServicosSolicitados } from './servicosSolicitados';
import { getAplicTiposDeslocamentoFrotas } from './tiposDeslocamentoFrotas';
import { getAplicVeiculos } from './veiculos';

// Only the sending of requests is replaced; the rest of the module stays real, so paths and
// replies still pass through the client's own code.
jest.mock('@/base/clienteHttp', () => ({
  ...jest.requireActual('@/base/clienteHttp'),
  enviarPedido: jest.fn(),
}));

/** What the server answers, by the last part of the path. */
let respostas: Record<string, unknown>;

/**
 * Joins the selected columns of each row: ID 7 with IDREGIAO 2 becomes '7/2'.
 */
const ids = async (sql: string) => (await consultar(sql)).map(linha => Object.values(linha).join('/'));

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  // Vanished rows are only taken out while this is set; the first test turns it off to show that
  // they stay.
  await AuthHelper.setCreatedTables(true);
  respostas = {};
  jest.mocked(enviarPedido).mockImplementation(async ({ url = '' }) => {
    // Empty pieces are dropped because a path may end in a slash: 'v1/Equipes/' must still find
    // the reply 'Equipes'.
    const content = respostas[url.split('/').filter(Boolean).at(-1) as string];
    // An Error put in as a reply plays a request that fails.
    if (content instanceof Error) throw content;
    return { data: { content } } as never;
  });
});

test('a refresh stores the reply and takes out what is gone, except what the crew has used', async () => {
  // The rows share id 1, so `codigoMaterial` alone tells them apart.
  const linha = (codigoMaterial: number, nome: string) => ({ id: 1, codigoMaterial, nome, ativo: true });
  respostas.Materiais = [linha(10, 'Cabo'), linha(20, 'Poste'), linha(30, 'Fita')];
  await getAplicMateriais().sincronizar();
  await consultar('INSERT INTO SOLICITACOES (ID, IDREGIAO) VALUES (1, 1)');
  // Covers three cases: 10 is used and vanishes, 20 is unused and vanishes, 30 is used and comes
  // back with a new name.
  await consultar('INSERT INTO SOLICITACOES_MATERIAIS (IDZTSOLICITACAO, IDMATERIAL) VALUES (1, 10), (1, 30)');

  respostas.Materiais = [linha(30, 'Fita isolante'), linha(40, 'Isolador')];
  // With the flag off the reply is stored but nothing is removed, so even the unused 20 is still
  // there.
  await AuthHelper.setCreatedTables(false);
  await getAplicMateriais().sincronizar();
  expect(await ids('SELECT IDMATERIAL FROM MATERIAIS')).toEqual(['10', '20', '30', '40']);

  await AuthHelper.setCreatedTables(true);
  expect(await getAplicMateriais().sincronizar()).toEqual(new Date('0001-01-01'));
  expect(await ids('SELECT IDMATERIAL, NOME FROM MATERIAIS')).toEqual([
    '10/Cabo',
    '30/Fita isolante',
    '40/Isolador',
  ]);
  // Renaming 30 and withdrawing 10 must not touch the crew's own records that name them.
  expect(await ids('SELECT IDMATERIAL FROM SOLICITACOES_MATERIAIS')).toEqual(['10', '30']);
});

test('what the crew records during the refresh of a long list does not wait for its end', async () => {
  // The shared refresh writes 1000 rows per unit, so 5000 rows take several units and leave gaps
  // for other writes.
  const linhas = Array.from({ length: 5000 }, (_, i) => ({ id: 1, codigoMaterial: i + 1, nome: 'Cabo' }));
  respostas.Materiais = linhas;
  // The listener must be in place before the refresh starts, or the first change could pass
  // unnoticed and `comecou` would never resolve.
  const comecou = new Promise<void>(seguir => ouvirMudancas([Material], seguir));
  const atualizacao = getAplicMateriais().sincronizar();
  await comecou;
  await consultar('INSERT INTO SOLICITACOES (ID, IDREGIAO) VALUES (1, 1)');
  // Fewer than 5000 rows at this point prove that the insert got its turn between two units
  // instead of after the last one.
  const [{ guardadas }] = await consultar('SELECT COUNT(*) guardadas FROM MATERIAIS');
  expect(guardadas).toBeLessThan(linhas.length);
  await atualizacao;
  expect(await consultar('SELECT ID FROM MATERIAIS')).toHaveLength(linhas.length);
});

test('what a request names stays without a foreign key, too; what only another list names goes', async () => {
  await consultar('INSERT INTO SERVICOS_SOLICITADOS (ID) VALUES (1), (2)');
  // The request names service 2, so only service 1 may go.
  await consultar('INSERT INTO SOLICITACOES (ID, IDSERVICO, IDREGIAO) VALUES (1, 2, 1)');
  await consultar('INSERT INTO BAIRROS (ID, IDREGIAO) VALUES (7, 1), (7, 2)');
  // The new request names the pair 7 and 2. District 7 of region 1 shares just half of that key
  // and is removed.
  await consultar(`INSERT INTO NOVA_SOLICITACOES
    (GUID, REQUERENTE, DESCRICAO, ENDERECO, QUEDA_ENERGIA, AUTO_ENCAMINHAR, CODIGO_BAIRRO, CODIGO_REGIAO)
    VALUES ('', '', '', '', 'N', 'N', 7, 2)`);
  await consultar('INSERT INTO VECCUSTOS (ID) VALUES (1)');
  // A trip type is itself a row of a list and not something the crew recorded, so it doesn't hold
  // cost centre 1 back.
  await consultar('INSERT INTO VETIPOSERV (ID, IDCENTRO_CUSTO) VALUES (1, 1)');
  Object.assign(respostas, { ServicoSolicitado: [], SincronizarBairros: [], CentroCustosFrotas: [] });
  await getAplicServicosSolicitados().sincronizar();
  await getAplicBairros().sincronizar();
  await getAplicCentrosCustosFrotas().sincronizar();
  expect(await ids('SELECT ID FROM SERVICOS_SOLICITADOS')).toEqual(['2']);
  expect(await ids('SELECT ID, IDREGIAO FROM BAIRROS')).toEqual(['7/2']);
  expect(await ids('SELECT ID FROM VECCUSTOS')).toEqual([]);
});

test('a withdrawn row that a plain code names stays for look-ups, and nobody is offered it', async () => {
  const causa = (id: number) => ({
    id,
    nome: `Causa ${id}`,
    ativo: 'S',
    disponivelZelto: true,
    codigoClassificacao: 9,
    dataUltimaModificacao: '01/01/2024 00:00:00',
  });
  const aplic = getAplicCausas();
  const atualizar = async (...causas: number[]) => {
    respostas.Causas = causas.map(causa);
    await aplic.sincronizar();
  };
  // Asks both ways in which a row is offered, the picker's search and the list screen, as each
  // builds its own condition.
  const oferecidas = async () => [
    (await aplic.recuperarSearchField(0, 'causa')).dados.map(({ id }) => id),
    (await aplic.recuperarAtivos()).map(({ id }) => id),
  ];
  await atualizar(1, 2, 3);
  // The execution row names a dispatch that this test doesn't create, so foreign keys are off just
  // for this insert.
  await consultar('PRAGMA foreign_keys = OFF');
  await consultar(
    'INSERT INTO EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO (IDENCAMINHAMENTO, IDCAUSA) VALUES (1, 2)',
  );
  await consultar('PRAGMA foreign_keys = ON');

  // Causes 2 and 3 are withdrawn at once: 2 is named by the execution and stays with its mark, 3
  // is deleted.
  await atualizar(1);
  expect(await aplic.recuperarPorIds([1, 2, 3])).toMatchObject([{ id: 1 }, { id: 2, nome: 'Causa 2' }]);
  expect(await oferecidas()).toEqual([[1], [1]]);
  // A row that the server lists again loses its mark, because reading a row sets `retirada` to
  // false.
  await atualizar(1, 2);
  expect(await oferecidas()).toEqual([
    [1, 2],
    [1, 2],
  ]);
  await atualizar(1);
  await consultar('DELETE FROM EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO');
  // Nothing names cause 2 any more, so this refresh deletes the row that the previous one had to
  // keep.
  await atualizar(1);
  expect(await ids('SELECT ID FROM CAUSAS')).toEqual(['1']);
});

test('a crew can end its shift although the office has withdrawn the closing reasons', async () => {
  await consultar("INSERT INTO EQUIPES (ID, TIPO, NOME) VALUES (1, 1, 'Norte')");
  await consultar("INSERT INTO MOTIVOS_FORMACAO_EQUIPES (ID, DESCRICAO) VALUES (3, 'Turno')");
  // The crew's formation has reason 3, so the closing reasons that matter are those with
  // `codigoFormacao` 3.
  await consultar('INSERT INTO FORMACAO_EQUIPE (IDEQUIPE, IDMOTIVO_FORMACAO, ENCERRADA) VALUES (1, 3, 1)');
  const motivo = (id: number, codigoFormacao: number, ativo = true) => ({
    id,
    codigoFormacao,
    ativo,
    descricao: `Fim ${id}`,
    dataUltimaModificacao: '01/01/2024 00:00:00',
  });
  const aplic = getAplicMotivoEncerramentoFormacaoEquipes();
  const oferecidosDe = async (...motivos: object[]) => {
    respostas.MotivoEncerramentoEquipes = motivos;
    await aplic.sincronizar();
    return (await aplic.recuperarSearchField(0, 'fim')).dados.map(({ id }) => id);
  };
  // Reason 3 is inactive and 1/4 belongs to another formation, which leaves 1 and 2.
  expect(await oferecidosDe(motivo(1, 3), motivo(2, 3), motivo(3, 3, false), motivo(1, 4))).toEqual([1, 2]);
  expect(await oferecidosDe(motivo(2, 3))).toEqual([2]);
  // Now no reason for this formation is both listed and active. The picker then falls back on all
  // that is stored for it, withdrawn or inactive, so that the shift can still be closed.
  expect(await oferecidosDe(motivo(2, 3, false))).toEqual([1, 2, 3]);
  expect(await oferecidosDe()).toEqual([1, 2, 3]);
  // The three reasons of formation 3 outlast even an empty reply, while 1/4, which no formation
  // here uses, is gone.
  expect(await ids('SELECT ID, IDFORMACAO FROM MOTIVO_LOGOFF_EQUIPES')).toEqual(['1/3', '2/3', '3/3']);
});

test('every list that a column names exists', async () => {
  const colunas = getDatabase()
    .getDataSource()
    .entityMetadatas.flatMap(({ columns }) => columns);
  // A column's comment holds the names of the lists it refers to; columns without one add nothing.
  const listas = new Set(colunas.flatMap(({ comment }) => comment ?? []));
  // Without this check an empty set would let the loop below pass without testing anything.
  expect(listas).toContain('CAUSAS');
  // Selecting RETIRADA fails if the table is missing, and also if it wasn't declared through
  // `TabelaDeLista`.
  for (const lista of listas) await consultar(`SELECT RETIRADA FROM ${lista}`);
});

test('a search and the order of a list know neither case nor accents', async () => {
  const nomes = ['São Bento', 'Zona Sul', 'ÁGUA BOA', 'Sertão [3]', 'sapucaí'];
  respostas.LocalLacres = nomes.map((nome, i) => ({ id: i + 1, nome, ativo: 'S' }));
  await getAplicLocalLacre().sincronizar();
  const achar = async (texto: string) =>
    (await getAplicLocalLacre().recuperarSearchField(0, texto)).dados.map(({ nome }) => nome);
  // Compared as 'agua', 'sao', 'sapucai', 'sertao' and 'zona'. By raw character codes 'ÁGUA BOA'
  // would come last.
  expect(await achar('')).toEqual(['ÁGUA BOA', 'São Bento', 'sapucaí', 'Sertão [3]', 'Zona Sul']);
  for (const texto of ['sao', 'SÃO', 'Sâo b']) expect(await achar(texto)).toEqual(['São Bento']);
  // The bracket is matched as an ordinary character, and the apostrophe finds nothing without
  // breaking the query.
  expect([await achar('[3'), await achar('agua'), await achar("d'água")]).toEqual([
    ['Sertão [3]'],
    ['ÁGUA BOA'],
    [],
  ]);
});

test('a refresh that fails half-way leaves the list as it was', async () => {
  respostas.Causas = [
    { id: 1, nome: 'Vento', ativo: 'S', classificacao: { id: 7, nome: 'Clima' }, codigoClassificacao: 7 },
  ].map(causa => ({ ...causa, dataUltimaModificacao: '10/02/2024 08:00:00' }));
  // The day comes first in the reply's date: '10/02/2024' is 10 February, month index 1 here.
  expect(await getAplicCausas().sincronizar()).toEqual(new Date(2024, 1, 10, 8));

  const [causa] = respostas.Causas as object[];
  // The database refuses the text id of the second row. Both rows belong to one unit, so the valid
  // row 2 has to be rolled back with it.
  respostas.Causas = [
    { ...causa, id: 2 },
    { ...causa, id: 'três' },
  ];
  await expect(getAplicCausas().sincronizar()).rejects.toThrow('datatype mismatch');
  // The only row lacks a value, which leaves nothing to store. The refresh then throws instead of
  // taking the list for empty and clearing the table.
  respostas.Causas = [{ ...causa, ativo: undefined }];
  await expect(getAplicCausas().sincronizar()).rejects.toThrow('ativo');
  respostas.Causas = null;
  await expect(getAplicCausas().sincronizar()).rejects.toThrow();
  expect(await ids('SELECT ID, NOME FROM CAUSAS')).toEqual(['1/Vento']);
});

test('a row without a value that its table needs is left out, and reported once', async () => {
  const registrado = jest.spyOn(relatorio, 'registrarErro');
  const regioes = (...nomes: (string | null)[]) => nomes.map((nome, i) => ({ id: i + 1, nome }));
  respostas.SincronizarRegiao = regioes('Campinas', 'Valinhos');
  await getAplicRegioes().sincronizar();
  // Holds a null row, then ids 1 to 4 of which 2 and 4 have no name. Row 2 keeps its stored
  // 'Valinhos', because refused rows still count as listed; row 4 was never stored and stays
  // absent.
  respostas.SincronizarRegiao = [null, ...regioes('Campinas', null, 'Vinhedo', null)];
  for (const _vez of [1, 2]) await getAplicRegioes().sincronizar();
  expect(await ids('SELECT ID, NOME FROM REGIAO')).toEqual(['1/Campinas', '2/Valinhos', '3/Vinhedo']);
  // Two refreshes meet the same refused rows, yet the error is recorded once.
  expect(registrado).toHaveBeenCalledTimes(1);

  // With every row refused the refresh fails, and the message names the missing field.
  respostas.SincronizarRegiao = regioes(null);
  await expect(getAplicRegioes().sincronizar()).rejects.toThrow('nome');
});

test('a vehicle without a reading and a trip type without a cost centre reach the phone', async () => {
  const veiculo = { placa: 'ABC1D23', situacao: 1, disponivelZelto: 'S' };
  respostas.Veiculos = [
    { ...veiculo, id: 1, nome: 'Picape', kmAtual: 900 },
    { ...veiculo, id: 2, nome: 'Moto', kmAtual: null },
  ];
  await getAplicVeiculos().sincronizar();
  respostas.Veiculos = [
    { ...veiculo, id: 1, nome: 'Picape 4x4', kmAtual: null },
    { ...veiculo, id: 2, nome: 'Moto', kmAtual: 30 },
  ];
  await getAplicVeiculos().sincronizar();
  // A null reading leaves the stored 900 alone while the name is updated, and a vehicle first
  // stored without a reading takes the 30 that comes later.
  expect(await ids('SELECT NOME, KM_ATUAL FROM VEICULOS')).toEqual(['Picape 4x4/900', 'Moto/30']);

  const tipo = (id: number, centro: object) => ({ id, nome: `Tipo ${id}`, ativo: true, ...centro });
  const antes = { codigoCentroCusto: 7 };
  respostas.TipoServicoFrotas = [tipo(1, antes), tipo(2, antes), tipo(3, antes)];
  await getAplicTiposDeslocamentoFrotas().sincronizar();
  respostas.TipoServicoFrotas = [
    tipo(1, { codigoCentroCusto: null }),
    tipo(2, { centroCusto: null }),
    tipo(3, {}),
    tipo(4, { codigoCentroCusto: null, centroCusto: null }),
    tipo(5, { codigoCentroCusto: null, centroCusto: { id: 8 } }),
  ];
  await getAplicTiposDeslocamentoFrotas().sincronizar();
  // A null code or a null centre on its own clears the stored 7 to 0, as for types 1 and 2. Type 3
  // brings neither field and keeps its 7. New type 4 has both null and starts at 0, and for type 5
  // the nested centre's 8 wins over the null code.
  expect(await ids('SELECT ID, IDCENTRO_CUSTO FROM VETIPOSERV')).toEqual(['1/0', '2/0', '3/7', '4/0', '5/8']);
});

test('what the crew may have chosen for an open order stays until a refresh after it', async () => {
  const lacres = (...codigos: number[]) => codigos.map(id => ({ id, nome: `Local ${id}`, ativo: 'S' }));
  const aplic = getAplicLocalLacre();
  const atualizar = async (...codigos: number[]) => {
    respostas.LocalLacres = lacres(...codigos);
    await aplic.sincronizar();
  };
  await atualizar(1, 2, 3);
  await consultar('INSERT INTO SOLICITACOES (ID, IDREGIAO) VALUES (1, 1)');
  await consultar('INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO, ETAPA, SITUACAO) VALUES (1, 1, 2, 1)');
  // Nothing names 2 or 3 yet, but an order is open and the crew may have chosen one of them on a
  // screen, so both rows stay, marked as withdrawn.
  await atualizar(1);
  expect((await aplic.recuperarAtivos()).map(({ id }) => id)).toEqual([1]);
  // The choice is recorded after the withdrawal, which is why the row must still be there.
  await consultar('INSERT INTO SOLICITACOES_LACRES (IDZTSOLICITACAO, IDLOCALLACRE) VALUES (1, 2)');

  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 4, SITUACAO = 2');
  // The order is no longer open, so 3 is deleted; 2 stays because the seal recorded above names
  // it.
  await atualizar(1);
  expect(await ids('SELECT ID FROM LOCAL_LACRES')).toEqual(['1', '2']);
});

test('keys are compared as they are: text codes, pairs, and one half of a pair where that is the rule', async () => {
  respostas.MarcasMedidor = [
    { id: '02', descricao: 'A' },
    { id: '2', descricao: 'B' },
    { id: 'X', descricao: 'C' },
  ];
  await getAplicMarcasMedidor().sincronizar();
  respostas.MarcasMedidor = [
    { id: '02', descricao: 'A' },
    { id: '2', descricao: 'B' },
  ];
  await getAplicMarcasMedidor().sincronizar();
  // Compared as numbers, '02' and '2' would be one key; as text they are two rows, and only 'X'
  // goes.
  expect(await ids('SELECT ID, DESCRICAO FROM MARCAS_MEDIDOR ORDER BY ID')).toEqual(['02/A', '2/B']);

  respostas.SincronizarBairros = [
    { id: 1, codigoRegiao: 5, nome: 'Centro' },
    { id: 1, codigoRegiao: 6, nome: 'Centro' },
  ];
  await getAplicBairros().sincronizar();
  // District 1 is still listed, but only in region 6, so the row for region 5 must go: the whole
  // pair is compared.
  respostas.SincronizarBairros = [{ id: 1, codigoRegiao: 6, nome: 'Centro' }];
  await getAplicBairros().sincronizar();
  expect(await ids('SELECT ID, IDREGIAO FROM BAIRROS')).toEqual(['1/6']);

  const servico = { id: 1, ativo: true, dataUltimaModificacao: '01/01/2024 00:00:00' };
  respostas.ItensInspecaoServico = [{ ...servico, codigoItemInspecao: 1 }];
  await getAplicItensInspecaoServico().sincronizar();
  respostas.ItensInspecaoServico = [{ ...servico, codigoItemInspecao: 2 }];
  await getAplicItensInspecaoServico().sincronizar();
  // This list compares the id alone. Service 1 is still listed, so its row under item 1 stays
  // beside the new one under item 2.
  expect(await ids('SELECT ID, IDCHECKLIST FROM MTCHECK_LIST_SERVICOS')).toEqual(['1/1', '1/2']);
});

test('services performed keep their origins until both new sets are there', async () => {
  const servico = (id: number, ativo = 'S') => ({
    id,
    ativo,
    nome: `Serviço ${id}`,
    classificacao: { id: 1, nome: 'Geral' },
    dataUltimaModificacao: '01/01/2024 00:00:00',
  });
  const origens = 'SELECT ID, ORIGEM FROM SERVICOS_EFETUADOS_ORIGEM ORDER BY ID, ORIGEM';
  const { Suspensao, PedidoLigacao, Outros } = EnumSolicitacoesOrigem;
  respostas = {
    RecuperarServicosEfetuadosSincronizar: [servico(1), servico(2), servico(3, 'N'), servico(4)],
    RecuperarServicosEfetuadosPorOrigem: [1, 2, 4].map(id => ({ id, origem: Suspensao })),
    RecuperarServicosEfetuadosPorOrigemCancelamento: [{ id: 2, origem: Suspensao }],
  };
  const aplic = getAplicServicosEfetuados();
  await aplic.sincronizar();

  respostas.RecuperarServicosEfetuadosSincronizar = [servico(1), servico(2), servico(3, 'N')];
  respostas.RecuperarServicosEfetuadosPorOrigem = [{ id: 1, origem: PedidoLigacao }];
  // The first set of origins arrives and the second fails. Storing the first at once would leave
  // the two sets out of step.
  respostas.RecuperarServicosEfetuadosPorOrigemCancelamento = new Error('Endereço não encontrado');
  await expect(aplic.sincronizar()).rejects.toThrow('Endereço não encontrado');
  respostas.RecuperarServicosEfetuadosPorOrigemCancelamento = null;
  await expect(aplic.sincronizar()).rejects.toThrow('O servidor não respondeu com uma lista.');
  // Service 1 still has its old origin, not the `PedidoLigacao` of the failed refresh. The origin
  // of service 4 is gone with the service, as the services themselves were refreshed before the
  // origins were fetched.
  expect(await ids(origens)).toEqual(['1/9', '2/9']);

  // From here on the parameters name service 1, and the look-ups by origin leave it out.
  await consultar('INSERT INTO PARAMETROS_SOLICITACOES (ID, IDSERV_EFET_COBRA_VISITA) VALUES (1, 1)');
  const nomes = async (servicos: Promise<{ id: number }[]>) => (await servicos).map(({ id }) => id);
  expect(await nomes(aplic.recuperarPorOrigem(Suspensao))).toEqual([2]);
  // `Outros` also finds service 2, whose origin is `Suspensao`; the look-up for cancellations
  // below makes no such exception.
  expect(await nomes(aplic.recuperarPorOrigem(Outros))).toEqual([2]);
  expect(await nomes(aplic.recuperarPorOrigemCancelamento(Suspensao))).toEqual([2]);
  expect(await nomes(aplic.recuperarPorOrigemCancelamento(Outros))).toEqual([]);
});

test('pickers find by text, flags, filter and page', async () => {
  const equipe = (id: number, nome: string, ativo = 1) => ({
    id,
    nome,
    ativo,
    tipo: 1,
    disponivelZelto: 's',
  });
  respostas.Equipes = [
    equipe(112, 'Norte'),
    equipe(3, 'Equipe 12'),
    equipe(12, 'Sul', 0),
    equipe(4, 'A100B'),
  ];
  await getAplicEquipes().sincronizar();
  respostas.SincronizarRegiao = [5, 6].map(id => ({ id, nome: `Município ${id}` }));
  await getAplicRegioes().sincronizar();
  respostas.SincronizarBairros = Array.from({ length: 50 }, (_, i) => ({
    id: i + 1,
    codigoRegiao: i % 2 ? 5 : 6,
    nome: `Vila ${i + 1}`,
  }));
  await getAplicBairros().sincronizar();

  const achar = async (busca: Promise<{ dados: { id: number }[] }>) =>
    (await busca).dados.map(({ id }) => id);
  // Crew 3 matches by name and 112 by id. Crew 12 would match as well but is inactive. The order
  // is by name, 'Equipe 12' before 'Norte'.
  expect(await achar(getAplicEquipes().recuperarSearchField(0, '12'))).toEqual([3, 112]);
  // A typed percent sign stands for any characters, so 'a%b' finds 'A100B'.
  expect(await achar(getAplicEquipes().recuperarSearchField(0, 'a%b'))).toEqual([4]);
  expect(await achar(getAplicEquipes().recuperarSearchField(0, ''))).toEqual([4, 3, 112]);

  respostas.Materiais = Array.from({ length: 45 }, (_, i) => ({
    id: i + 1,
    codigoMaterial: 100 + i,
    nome: `Cabo ${i + 1}`,
    ativo: false,
  }));
  const materiais = getAplicMateriais();
  await materiais.sincronizar();
  // A page holds 20 rows, so skipping 40 of the 45 leaves five. They are offered although
  // inactive.
  expect(await achar(materiais.recuperarSearchField(40, ''))).toEqual([41, 42, 43, 44, 45]);
  // A number is looked up in the code, which is the id plus 99: 13 has code 112, and 21 to 30 have
  // 120 to 129. 'Cabo 12' has code 111 and is found only by its name, as below.
  expect(await achar(materiais.recuperarSearchField(null, '12'))).toEqual([
    13, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30,
  ]);
  expect(await achar(materiais.recuperarSearchField(0, 'cabo 12'))).toEqual([12]);

  const bairros = getAplicBairros();
  // The undefined `id` must be ignored and not taken as a condition, or no row would match.
  const deCinco = { id: undefined, codigoRegiao: 5 };
  // Region 5 has the 25 even ids; after the first 20 come 42 to 50.
  expect(await achar(bairros.recuperarSearchField(20, '', deCinco))).toEqual([42, 44, 46, 48, 50]);
  expect((await bairros.recuperarSearchField(null, '')).qtdPaginas).toBe(2);
  expect(await achar(bairros.recuperarSearchField(0, 'Vila 4', deCinco))).toEqual([4, 40, 42, 44, 46, 48]);
  // The text names municipality 6 while the filter asks for region 5; both must hold, so nothing
  // is found.
  expect(await achar(bairros.recuperarSearchField(0, 'município 6', deCinco))).toEqual([]);
  const porMunicipio = await bairros.recuperarSearchField(0, 'município 6');
  // 25 districts belong to municipality 6, but a page stops at 20.
  expect(porMunicipio.dados).toHaveLength(20);
  expect(porMunicipio.dados[0]).toMatchObject({ id: 1, regiao: { nome: 'Município 6' } });
});
