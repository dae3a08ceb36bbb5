/*
 * Runs the crew's way to an order against a test database and checks what is stored and what waits
 * to be sent. PASSOS holds the steps as functions in the crew's order, each with rising time and
 * km, and a test runs all of them or only the first few. An order has to be received before a step
 * can find it. Results are read back through the queue helpers or straight from the tables. The
 * database is shared but emptied before each test, so no test may count on rows of another.
 */
import { getAplicApr } from '@/atendimento/apr/apr';
import { getAplicLacresSolicitacao } from '@/atendimento/lacres/lacres';
import { getAplicManobrasSolicitacaoConclusao } from '@/atendimento/manobras/manobras';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { getAplicTermoItemNotificacaoSolicitacoes } from '@/atendimento/termoNotificacao/termoNotificacao';
import {
  EnumOperacaoEnvio,
  EnumSituacaoEncaminhamento,
  EnumSolicitacoesOrigem,
  EnumTipoEquipeServico,
  nomeDoMembro,
} from '@/enums';
import { rascunhoDe } from '@/estado/rascunhos';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { getAplicFotoAtendimentoEncaminhamento } from '@/services/envio/fotosAtendimento';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';
import { odometroDe } from '@/services/equipe/odometro';
import { formarEquipe, importar, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { getAplicExecucaoAtendimentoEncaminhamento } from '@/visita/conclusao/execucao';
import { getAplicEstorno } from '@/visita/estorno';

import { getAplicAtendimentoEncaminhamento } from './atendimento';

/**
 * The steps in PASSOS look the order up by this code, and the expected messages repeat it. Orders
 * that come beside it in an import take 3002, 3003 and 3004.
 */
const ORDEM = 3001;
/**
 * The text carries no time zone, so it is read as local time on one fixed day: '08:30' and 1010
 * give half past eight with the odometer at 1010.
 */
const marco = (hora: string, km: number) => ({ dataHora: new Date(`2026-03-02T${hora}:00`), km });
const atendimento = getAplicAtendimentoEncaminhamento();

/** What the crew does, in its order, and the table that the last write of the step goes to. */
const PASSOS: Record<string, [fazer: () => Promise<void>, tabela: string]> = {
  partida: [
    () => atendimento.iniciarAtendimentoEncaminhamento(ORDEM, marco('08:00', 1000)),
    'LOG_COMUNICACAO_ENVIO_API',
  ],
  chegadaLocal: [
    () => atendimento.chegadaLocalAtendimentoEncaminhamento(ORDEM, marco('08:30', 1010)),
    'LOG_COMUNICACAO_ENVIO_API',
  ],
  execucao: [
    () =>
      getAplicExecucaoAtendimentoEncaminhamento().execucaoAtendimentoEncaminhamento(
        ORDEM,
        { observacao: 'Feito', quedaEnergia: 'N' },
        [40, 41],
      ),
    'LOGS_SITUACAO_ENCAMINHAMENTO',
  ],
  saida: [
    () =>
      atendimento.saidaLocalAtendimentoEncaminhamento(ORDEM, marco('09:00', 1020), {
        latitude: -22.9,
        longitude: -47,
      }),
    'LOGS_SITUACAO_ENCAMINHAMENTO',
  ],
  chegada: [
    () => atendimento.chegadaAtendimentoEncaminhamento(ORDEM, marco('09:30', 1030)),
    'LOGS_SITUACAO_ENCAMINHAMENTO',
  ],
};

/**
 * Only rows still waiting count, oldest first, so the position in the result is the order of
 * telling. The operation's number becomes its name to keep the expectations readable, and DADOS is
 * parsed, which keeps the order of its keys.
 */
const fila = async () =>
  (
    await consultar<{ OPERACAO: number; DADOS: string }>(
      'SELECT OPERACAO, DADOS FROM LOG_COMUNICACAO_ENVIO_API WHERE SITUACAO = 0 ORDER BY ID',
    )
  ).map(({ OPERACAO, DADOS }) => ({
    operacao: nomeDoMembro(EnumOperacaoEnvio, OPERACAO),
    dados: JSON.parse(DADOS),
  }));
/**
 * For tests where it matters which messages wait and in what order, but not what they carry.
 */
const operacoes = async () => (await fila()).map(({ operacao }) => operacao);

/** All that is stored. */
async function retrato(): Promise<string> {
  // The tables are taken from the schema itself, so one that is added later is compared, too,
  // without a change here.
  const tabelas = await consultar<{ name: string }>("SELECT name FROM sqlite_master WHERE type = 'table'");
  const linhas = [];
  // The name is put between quotes because it can't be bound as a parameter.
  for (const { name } of tabelas) linhas.push([name, await consultar(`SELECT * FROM "${name}"`)]);
  // One string makes two pictures comparable with toBe: a single changed, added or missing row in
  // one of the tables makes them differ.
  return JSON.stringify(linhas);
}

// The database is opened once for all tests; only its content is renewed.
beforeAll(abrirBanco);
beforeEach(async () => {
  // Emptying comes first, or it would take away the crew and the services that the steps need.
  await esvaziarBanco();
  await formarEquipe();
  // The class goes in before the two services that name it by its ID. Services 40 and 41 are the
  // ones that the execution step hands over.
  await consultar("INSERT INTO SERV_EFETUADOS_CLAS (ID, NOME) VALUES (1, 'Rede')");
  await consultar(`INSERT INTO SERVICOS_EFETUADOS (ID, NOME, IDCLASSIFICACAO, ATIVO)
    VALUES (40, 'Emenda', 1, 1), (41, 'Poda', 1, 1)`);
});

/**
 * What a test passes in wins over the default origin, because it is spread last. INSPECAO makes
 * use of that.
 */
const receber = async (chamado = {}) => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros, ...chamado });
  // There is no WHERE, so every stored order is put back to stage 0 and situation 1. That lets a
  // concluded order that is received again, whose stage was 4, go through the steps once more.
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 0, SITUACAO = 1');
  return ordem;
};

// For each step the test first makes its last write fail, then runs it twice at once, then once
// more. The next step builds on what this one has stored, so the loop needs the order of PASSOS.
test('each step is stored and told as a whole or not at all, and once however often it comes', async () => {
  await receber();
  // The draft is there to be gone at the end. A departure on a first visit leaves drafts alone, so
  // it is the last step that has to delete it.
  await rascunhoDe(ORDEM, 'fotos').gravar({ texto: 'a' });
  for (const [fazer, tabela] of Object.values(PASSOS)) {
    // Taken anew in each round, since the steps before have changed the tables.
    const antes = await retrato();
    // The trigger sits on the table that the step writes to last, so its other writes have already
    // happened when it fails. In SQLite, FAIL ends the statement but keeps earlier changes, so
    // undoing them is left to the step's own unit.
    await consultar(
      `CREATE TRIGGER CHEIO AFTER INSERT ON ${tabela} BEGIN SELECT RAISE(FAIL, 'disco cheio'); END`,
    );
    await expect(fazer()).rejects.toThrow('disco cheio');
    // It has to go before the step is run in earnest, or that run would fail, too.
    await consultar('DROP TRIGGER CHEIO');
    expect(await retrato()).toBe(antes);

    // Two presses at the same time: both must succeed. Had both been told to the server, the list
    // of five operations after the loop would be longer.
    await Promise.all([fazer(), fazer()]);
    const depois = await fila();
    // A later repeat may be refused, and that is accepted here. What counts is that it leaves the
    // queue as it was.
    await fazer().catch(() => undefined);
    expect(await fila()).toEqual(depois);
  }

  // Five messages for five steps, although each step was called four times.
  expect(await operacoes()).toEqual([
    'IniciarAtendimentoSolicitacao',
    'InformarChegadaLocal',
    'AtualizacaoSituacaoEncaminhamento',
    'AtualizacaoSituacaoEncaminhamento',
    'ConclusaoSolicitacao',
  ]);
  // Taken apart by position, which relies on the sequence checked just before.
  const [inicio, chegadaLocal, execucao, saida, conclusao] = (await fila()).map(({ dados }) => dados);
  // Compared as text, so the names, the order and the number of the keys are all fixed, and an
  // extra field would fail.
  expect(JSON.stringify(inicio)).toBe(
    '{"codigoEncaminhamento":3001,"codigoSolicitacao":20001,"codigoEquipe":1,"codigoFuncionario":11,' +
      '"codigoEletricista":12,"codigoVeiculo":5,"horaPartida":"2026-03-02T08:00:00.000Z","kmPartida":1000}',
  );
  expect(JSON.stringify(chegadaLocal)).toBe(
    '{"codigoEncaminhamento":3001,"codigoSolicitacao":20001,"codigoEquipe":1,' +
      '"horaChegadaLocal":"2026-03-02T08:30:00.000Z","kmChegadaLocal":1010}',
  );
  // Execution and leaving send the same operation, so only Acao tells their messages apart.
  expect([execucao.Acao, saida.Acao]).toEqual([5, 9]);
  // The report gathers what different steps have stored: 1000 from the departure, 1030 from the
  // return, the latitude from leaving the site, the remark and the services from the execution.
  // Fields not named here are not checked.
  expect(conclusao).toMatchObject({
    kmPartida: 1000,
    kmChegada: 1030,
    latitudeConclusao: -22.9,
    observacao: 'Feito',
    servicosEfetuados: [{ codigoServicoEfetuado: 40 }, { codigoServicoEfetuado: 41 }],
  });
  expect(await consultar('SELECT SITUACAO, ETAPA FROM ENCAMINHAMENTOS')).toEqual([{ SITUACAO: 4, ETAPA: 4 }]);
  // Leaving the site has put the vehicle at 1020 and the return at 1030, so the last reading
  // stands.
  expect(await consultar('SELECT KM_ATUAL FROM VEICULOS')).toEqual([{ KM_ATUAL: 1030 }]);
  expect(await rascunhoDe(ORDEM, 'fotos').ler()).toBeUndefined();
});

// For a helping crew the departure and the arrival on site are stored but not queued, so three
// messages remain of five, and the last one goes out under an operation of its own.
test('a crew that helps another one tells only where it stands and its own part', async () => {
  await receber({ auxilio: true });
  for (const [fazer] of Object.values(PASSOS)) await fazer();

  expect(await operacoes()).toEqual([
    'AtualizacaoSituacaoEncaminhamento',
    'AtualizacaoSituacaoEncaminhamento',
    'SolicitacaoEquipeAuxiliar',
  ]);
  // Leaving adds no row for Aceito here and the return none for Concluida, so two rows are left.
  const log = await consultar(
    'SELECT SITUACAO_ANTERIOR, SITUACAO_POSTERIOR FROM LOGS_SITUACAO_ENCAMINHAMENTO',
  );
  expect(log.map(Object.values)).toEqual([
    [0, 1],
    [1, 1],
  ]);
});

test('an outsourced crew has no vehicle; a definitive cancellation ends the order as cancelled', async () => {
  await receber();
  // Done before the first step, because each step reads the crew's formation again.
  await consultar('UPDATE FORMACAO_EQUIPE SET IDVEICULO = NULL');
  await PASSOS.partida[0]();
  await PASSOS.chegadaLocal[0]();
  const cancelada = { servicoCancelado: true, cancelamentoDefinitivo: true };
  const execucoes = getAplicExecucaoAtendimentoEncaminhamento();
  await execucoes.execucaoAtendimentoEncaminhamento(ORDEM, cancelada, [40]);
  await PASSOS.saida[0]();
  await PASSOS.chegada[0]();

  // The key stays in the message with null as its value, and is not left out.
  expect((await fila())[0].dados.codigoVeiculo).toBeNull();
  // Without a vehicle there is nothing to write the km to, so 1000 stays although the return
  // reported 1030.
  expect(await consultar('SELECT KM_ATUAL FROM VEICULOS')).toEqual([{ KM_ATUAL: 1000 }]);
  // An ordinary return ends with SITUACAO 4, as in the first test. The definitive cancellation
  // makes it 5, while the stage is 4 in both cases.
  expect(await consultar('SELECT SITUACAO, ETAPA FROM ENCAMINHAMENTOS')).toEqual([{ SITUACAO: 5, ETAPA: 4 }]);
});

test('a crew that the office outsources on its way leaves the odometer of its vehicle alone', async () => {
  await receber();
  for (const passo of ['partida', 'chegadaLocal', 'execucao']) await PASSOS[passo][0]();
  // Changed before the leaving step, since only that one and the return write the vehicle's km.
  // The vehicle is still part of the formation, so it is the crew's type that has to stop them.
  await consultar(`UPDATE EQUIPES SET TIPO = ${EnumTipoEquipeServico.Tercerizado}`);
  for (const passo of ['saida', 'chegada']) await PASSOS[passo][0]();
  expect(await consultar('SELECT KM_ATUAL FROM VEICULOS')).toEqual([{ KM_ATUAL: 1000 }]);
});

test('an office that still waits for the reports takes no km back from the next departure', async () => {
  await receber();
  // Plays the office's list: it overwrites the vehicle's km and then asks which reading is offered
  // for the next departure.
  const oferecido = async (daLista: number) => {
    await consultar(`UPDATE VEICULOS SET KM_ATUAL = ${daLista}`);
    return odometroDe(await getAplicFormacoesEquipe().exigirFormacaoAberta());
  };
  for (const passo of ['partida', 'chegadaLocal', 'execucao', 'saida']) await PASSOS[passo][0]();
  // The list says 850, but the crew left the site with 1020, and that reading is kept apart from
  // the list. After the return it is 1030.
  expect(await oferecido(850)).toBe(1020);
  await PASSOS.chegada[0]();
  expect(await oferecido(850)).toBe(1030);
  // Somebody else has driven it.
  expect(await oferecido(1200)).toBe(1200);
});

test('a corrected departure replaces the one that waits, and moves the arrival only when it has to', async () => {
  await receber();
  // Time and km are given in full because this way crosses midnight, which marco with its fixed
  // day can't express.
  const partir = (dataHora: Date, km: number) =>
    atendimento.iniciarAtendimentoEncaminhamento(ORDEM, { dataHora, km });
  const chegadas = () =>
    consultar('SELECT DATA_HORA, KM_CHEGADA FROM CHEGADA_LOCAL_ATENDIMENTO_ENCAMINHAMENTO');
  // Nobody has arrived yet, so the second departure takes the place of the first in the queue. The
  // comparison also fixes the length at one message.
  await partir(new Date('2026-03-02T23:30:00'), 1000);
  await partir(new Date('2026-03-02T23:40:00'), 1001);
  expect(await fila()).toMatchObject([
    { dados: { horaPartida: '2026-03-02T23:40:00.000Z', kmPartida: 1001 } },
  ]);

  const chegada = new Date('2026-03-03T00:10:00');
  await atendimento.chegadaLocalAtendimentoEncaminhamento(ORDEM, { dataHora: chegada, km: 1010 });
  const [registrada] = await chegadas();
  // 23:50 lies before the arrival at 00:10 and 1002 is below its 1010, so the arrival keeps both
  // values.
  await partir(new Date('2026-03-02T23:50:00'), 1002);
  expect(await chegadas()).toEqual([registrada]);

  // 00:20 lies after the arrival at 00:10 and 1015 is above 1010, so both have to move. The km
  // becomes 1015.
  await partir(new Date('2026-03-03T00:20:00'), 1015);
  const [movida] = await chegadas();
  expect(movida.KM_CHEGADA).toBe(1015);
  // The new time is the minute in which the test runs, so it can only be checked to differ.
  expect(movida.DATA_HORA).not.toBe(registrada.DATA_HORA);
  // Neither correction after the arrival has queued anything.
  expect(await operacoes()).toEqual(['IniciarAtendimentoSolicitacao', 'InformarChegadaLocal']);
});

test('nobody arrives after having left or confirmed the outage, nor by way of a corrected departure', async () => {
  const { solicitacao } = await receber({ quedaEnergia: true });
  for (const passo of ['partida', 'chegadaLocal', 'execucao', 'saida']) await PASSOS[passo][0]();
  // The picture is taken after leaving at 09:00 with 1020, the values that the refused corrections
  // run into.
  const antes = await retrato();
  const chegar = (hora: string, km: number) =>
    atendimento.chegadaLocalAtendimentoEncaminhamento(ORDEM, marco(hora, km));
  // One minute too late, then one km too many: each call breaks a single rule, so each message can
  // be told apart.
  await expect(chegar('09:01', 1010)).rejects.toThrow(/^Horário da saída do local/);
  await expect(chegar('08:40', 1021)).rejects.toThrow(/^Km da saída do local/);
  // 08:45 is later than the arrival at 08:30, so the arrival would move to the current minute.
  // That has to lie after the leaving at 09:00 for the refusal to come.
  await expect(atendimento.iniciarAtendimentoEncaminhamento(ORDEM, marco('08:45', 1000))).rejects.toThrow(
    /^Horário da saída do local/,
  );
  // The departure had been corrected before the arrival was refused, so an equal picture shows
  // that this write was undone as well.
  expect(await retrato()).toBe(antes);

  // Only the time of the marco is used. 08:36 is before the leaving, so nothing but the
  // confirmation at 08:35 can refuse it, and 08:35 itself still passes.
  const { dataHora: horaConfirmacaoPdf } = marco('08:35', 0);
  await getAplicPdfSolicitacao().confirmar(solicitacao, { horaConfirmacaoPdf, quedaEnergia: 'S' });
  await expect(chegar('08:36', 1010)).rejects.toThrow(/^A chegada ao local não pode ser depois/);
  await chegar('08:35', 1010);
});

test('an order that was taken back is neither started nor reversed, and after a reversal everything begins anew', async () => {
  const { solicitacao } = await receber();
  // The order is taken back behind the crew's back, and both the departure and the reversal have
  // to notice it themselves.
  await consultar('UPDATE ENCAMINHAMENTOS SET SITUACAO = 6');
  const perdida = 'A solicitação não está mais com a equipe: resgatada.';
  await expect(PASSOS.partida[0]()).rejects.toThrow(perdida);
  await expect(getAplicEstorno().estornoAtendimentoEncaminhamento(ORDEM)).rejects.toThrow(perdida);

  await consultar('UPDATE ENCAMINHAMENTOS SET SITUACAO = 1');
  // The return is left out, so the order is reversed while it is still open.
  for (const passo of ['partida', 'chegadaLocal', 'execucao', 'saida']) await PASSOS[passo][0]();
  const { codigoSolicitacao, codigoProcesso } = solicitacao;
  const fotos = getAplicFotoAtendimentoEncaminhamento();
  await fotos.salvarFotos(codigoSolicitacao, [{ nomeArquivo: 'poste.jpg', caminhoCompleto: 'foto-1' }]);
  const relatarOutra = EnumOperacaoEnvio.ConclusaoSolicitacao;
  // A conclusion of another order under the same process. It must not keep this order from being
  // reversed.
  await getAplicComunicacaoApi().adicionarNovo(ORDEM + 1, relatarOutra, codigoProcesso);
  await getAplicEstorno().estornoAtendimentoEncaminhamento(ORDEM);
  expect(await fotos.possuiFotos(codigoSolicitacao)).toBe(false);
  // Clears what the first round and the reversal have queued, so that the five counted below come
  // from the second round alone.
  await consultar('DELETE FROM LOG_COMUNICACAO_ENVIO_API');
  for (const [fazer] of Object.values(PASSOS)) await fazer();
  expect(await operacoes()).toHaveLength(5);
});

// Takes the order through departure, confirmation, manobra and reversal, then through all steps
// again, so that many kinds of message are queued.
test('all that is reported of an order is filed under its process', async () => {
  const { solicitacao } = await receber();
  await PASSOS.partida[0]();
  await getAplicPdfSolicitacao().confirmar(solicitacao, { quedaEnergia: 'S' });
  const manobras = getAplicManobrasSolicitacaoConclusao();
  const manobra = await manobras.salvar({ codigoZtSolicitacao: solicitacao.id });
  await manobras.encerrarManobra(manobra, {
    dataFinal: new Date(),
    descricao: '',
    codigoComentarioEncerramento: 0,
  });
  await getAplicEstorno().estornoAtendimentoEncaminhamento(ORDEM);
  await concluir();

  // Operations are counted once each, since the departure is told in both rounds. The steps
  // account for four of the seven; the other three come from the confirmation, the manobra and the
  // reversal. A second process would show as a second row.
  const relatos = await consultar(`SELECT PROCESSO processo, COUNT(DISTINCT OPERACAO) operacoes
    FROM LOG_COMUNICACAO_ENVIO_API WHERE PROCESSO IS NOT NULL GROUP BY PROCESSO`);
  expect(relatos).toEqual([{ processo: solicitacao.codigoProcesso, operacoes: 7 }]);
});

/**
 * The test above calls this before it is declared. That works because test bodies run only after
 * the whole module has been evaluated.
 */
const concluir = async () => {
  for (const [fazer] of Object.values(PASSOS)) await fazer();
};
const INSPECAO = { origem: EnumSolicitacoesOrigem.VistoriaUc };
const OUTRA = { codigoEncaminhamento: 3002 };
/**
 * An order of its own that names ORDEM as the one it takes back.
 */
const RESGATE = { codigoEncaminhamento: 3003, codigoEncaminhamentoResgate: ORDEM };

/** How a request is visited again, and under which order. */
const VOLTAS: [string, number, () => Promise<unknown>][] = [
  ['after a reversal', ORDEM, () => getAplicEstorno().estornoAtendimentoEncaminhamento(ORDEM)],
  ['under the same code', ORDEM, () => concluir().then(() => receber(INSPECAO))],
  ['as another order', 3002, () => concluir().then(() => importar(INSPECAO, [OUTRA]))],
  ['with a rescue in the same import', 3002, () => importar(INSPECAO, [RESGATE, OUTRA])],
  [
    'with a third order waiting',
    3002,
    () => concluir().then(() => importar(INSPECAO, [OUTRA, { codigoEncaminhamento: 3004 }])),
  ],
];

// Each case records things on a first visit, comes back in its own way and departs again under the
// order given in the table.
test.each(VOLTAS)('a request visited again %s has records of that visit only', async (_, ordem, voltar) => {
  const { id, codigoSolicitacao } = (await receber(INSPECAO)).solicitacao;
  const fotos = getAplicFotoAtendimentoEncaminhamento();
  const fotografar = (nome: string) =>
    fotos.salvarFotos(codigoSolicitacao, [{ nomeArquivo: nome, caminhoCompleto: nome }]);
  const fotosGuardadas = async () =>
    (await consultar('SELECT NOME_ARQUIVO FROM FOTO_ATENDIMENTO_ENCAMINHAMENTO ORDER BY ID')).flatMap(
      Object.values,
    );
  // Gives the number of seals, the number of notice items and whether a risk is marked as used.
  // Without an APR the last would be undefined, not false, so the APR has to outlast the cleaning.
  const registros = async () => [
    (await getAplicLacresSolicitacao().ler(id)).length,
    (await getAplicTermoItemNotificacaoSolicitacoes().ler(id)).length,
    (await getAplicApr().ler(id))?.riscos.some(({ utilizado }) => utilizado),
  ];

  // Set before the first departure, which must leave the request as it came: the risk still counts
  // as used in the check that follows.
  await consultar('UPDATE SOLICITACOES_APR_RISCOS SET UTILIZADO = 1');
  await PASSOS.partida[0]();
  // The places and items that the records below refer to by their codes 2 and 3.
  await consultar("INSERT INTO LOCAL_LACRES (ID, NOME) VALUES (2, 'Caixa')");
  await consultar("INSERT INTO ITENS_TERMO_NOTIFICACAO (ID, DESCRICAO) VALUES (3, 'Muro')");
  await getAplicLacresSolicitacao().substituir(id, [{ lacre: 'A71', codigoLocalLacre: 2 }]);
  await getAplicTermoItemNotificacaoSolicitacoes().substituir(id, [{ codigoItemNotificacao: 3 }]);
  await getAplicApr().gravar(id, { codigoUsuarioApr: 1 });
  await fotografar('primeira.jpg');
  expect(await registros()).toEqual([1, 1, true]);

  await voltar();
  // Read only after coming back, since a reversal removes photos of its own.
  const anteriores = await fotosGuardadas();
  await rascunhoDe(ordem, 'lacres').gravar({ texto: 'a' });
  await atendimento.iniciarAtendimentoEncaminhamento(ordem, marco('14:00', 1040));
  expect(await registros()).toEqual([0, 0, false]);
  expect(await rascunhoDe(ordem, 'lacres').ler()).toBeUndefined();
  // Photos of the first visit may still be stored, but they don't count as photos of this one.
  expect(await fotos.possuiFotos(codigoSolicitacao)).toBe(false);

  // Photos of the first visit keep their places, also when the second one is reversed.
  expect(await fotografar('segunda.jpg')).toMatchObject([{ nomeArquivo: 'segunda.jpg' }]);
  expect(await fotosGuardadas()).toEqual([...anteriores, 'segunda.jpg']);
  await getAplicEstorno().estornoAtendimentoEncaminhamento(ordem);
  expect(await fotosGuardadas()).toEqual(anteriores);
});

test('what only takes an order back is nothing for the crew to do', async () => {
  await receber();
  // The import holds nothing but the rescue, so no order is left to be shown on the map.
  await importar(INSPECAO, [RESGATE]);
  expect(await getAplicEncaminhamentos().carregarDadosMapa()).toEqual([]);
  const { codigoEncaminhamento } = RESGATE;
  await expect(
    atendimento.iniciarAtendimentoEncaminhamento(codigoEncaminhamento, marco('08:00', 1000)),
  ).rejects.toThrow('A solicitação não está mais com a equipe: resgatada.');
});

test('an order that was taken back on the way and comes again under its code has a visit of its own', async () => {
  const { solicitacao } = await receber();
  const lacres = getAplicLacresSolicitacao();
  await consultar("INSERT INTO LOCAL_LACRES (ID, NOME) VALUES (2, 'Caixa')");
  const { partida, chegadaLocal, execucao } = PASSOS;
  for (const [fazer] of [partida, chegadaLocal, execucao]) await fazer();
  await lacres.substituir(solicitacao.id, [{ lacre: 'A71', codigoLocalLacre: 2 }]);

  // Receives the order again, empties the queue and repeats the first two steps with the same
  // values, so the result is only what this round tells.
  const irDeNovo = async () => {
    await receber();
    await consultar('DELETE FROM LOG_COMUNICACAO_ENVIO_API');
    for (const [fazer] of [partida, chegadaLocal]) await fazer();
    return operacoes();
  };
  // Sent anew while the crew is at it, it is still the same visit.
  expect(await irDeNovo()).toEqual([]);
  expect(await lacres.ler(solicitacao.id)).toHaveLength(1);

  // Taken back before it is received again: now the same two steps open a new visit, are told anew
  // and clear the seals.
  await consultar(`UPDATE ENCAMINHAMENTOS SET ETAPA = 0, SITUACAO = ${EnumSituacaoEncaminhamento.Resgatada}`);
  expect(await irDeNovo()).toEqual(['IniciarAtendimentoSolicitacao', 'InformarChegadaLocal']);
  expect(await lacres.ler(solicitacao.id)).toEqual([]);
  // The execution was recorded on the first visit and must not count for the second.
  expect(await getAplicEstorno().foiExecutado(ORDEM)).toBe(false);
});

test('an order that comes again before its conclusion was sent leaves the first visit as it was reported', async () => {
  await receber();
  for (const [fazer] of Object.values(PASSOS)) await fazer();
  const reported = await fila();
  await receber();
  // The start with 1040 is replaced by the one with 1050, while the start of the first visit,
  // queued before its conclusion, stays. So exactly one message is added.
  for (const km of [1040, 1050]) {
    await atendimento.iniciarAtendimentoEncaminhamento(ORDEM, marco('14:00', km));
  }
  expect(await fila()).toEqual([
    ...reported,
    expect.objectContaining({ dados: expect.objectContaining({ kmPartida: 1050 }) }),
  ]);
});
