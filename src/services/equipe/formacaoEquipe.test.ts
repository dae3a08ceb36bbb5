/*
 * Runs the forming and closing of crews against a test database and checks the stored rows, the
 * queued messages and the errors thrown. Before each test the tables are emptied and filled with
 * two crews, a vehicle, two employees and their reasons, so a test starts with no formation. The
 * helpers read back counts and messages, or make inserts into one table fail to see what is
 * undone. That trigger has to be dropped after each test, or inserts into its table would go on
 * failing.
 */
import { EnumOperacaoEnvio } from '@/enums';
import { getAplicMotivoEncerramentoFormacaoEquipes } from '@/listas/motivoEncerramentoFormacaoEquipes';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';

import { getAplicFormacoesEquipe } from './formacaoEquipe';

const PROPRIA = 1;
/**
 * These constants are ids, not types. The inserts below also give crew 2 the type 2, and it is the
 * type that lifts the demand for a vehicle and members.
 */
const TERCEIRIZADA = 2;
const eletricista = { codigoFuncionario: 11, eletricista: true, motorista: false };
const motorista = { codigoFuncionario: 12, eletricista: false, motorista: true };
const formacao = {
  codigoEquipe: PROPRIA,
  codigoVeiculo: 5,
  codigoMotivoFormacao: 3,
  funcionarioFormacao: [eletricista, motorista],
};

const gravados = async () => {
  const [linhas] = await consultar(`SELECT
    (SELECT COUNT(*) FROM FORMACAO_EQUIPE) formacoes,
    (SELECT COUNT(*) FROM FORMACAO_EQUIPE_FUNCIONARIOS) membros,
    (SELECT COUNT(*) FROM FORMACAO_EQUIPE WHERE ENCERRADA = 1) encerradas,
    (SELECT COUNT(*) FROM LOG_COMUNICACAO_ENVIO_API) operacoes`);
  return linhas;
};

/**
 * Ordered by ID so that the expectations can rely on the order of queueing. DADOS holds the
 * payload as JSON text, hence the parsing.
 */
const naFila = async () => {
  const linhas = await consultar<{ DADOS: string }>('SELECT * FROM LOG_COMUNICACAO_ENVIO_API ORDER BY ID');
  return linhas.map(({ DADOS, ...linha }) => ({ ...linha, dados: JSON.parse(DADOS) }));
};

/**
 * ABORT makes the insert fail with this message, which a test looks for in the rejection.
 */
const recusarEscritaEm = (tabela: string) =>
  consultar(`CREATE TRIGGER FALHA BEFORE INSERT ON ${tabela} BEGIN SELECT RAISE(ABORT, 'disco cheio'); END`);

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  await consultar(
    `INSERT INTO EQUIPES (ID, TIPO, NOME) VALUES (${PROPRIA}, 1, 'Norte'), (${TERCEIRIZADA}, 2, 'Sul')`,
  );
  await consultar(`INSERT INTO VEICULOS (ID, NOME, PLACA) VALUES (5, 'Picape', 'ABC1D23')`);
  await consultar(`INSERT INTO FUNCIONARIOS (ID, NOME) VALUES (11, 'Ana'), (12, 'Beto')`);
  await consultar(`INSERT INTO MOTIVOS_FORMACAO_EQUIPES (ID, DESCRICAO) VALUES (3, 'Turno'), (4, 'Reforço')`);
  // Closing reason 9 exists for both forming reasons, so its id alone does not tell which
  // formation it closes.
  await consultar(
    `INSERT INTO MOTIVO_LOGOFF_EQUIPES (ID, IDFORMACAO, DESCRICAO, ATIVO) VALUES (9, 3, 'Fim', 1), (9, 4, 'Fim', 1)`,
  );
  await getAplicConfigCentralSolicitacoes().salvar({ urlApi: '', stringConexao: '', idUnidadeMovel: 77 });
});
afterEach(() => consultar('DROP TRIGGER IF EXISTS FALHA'));

test('a crew is formed and closed, and the back office hears of both in local time', async () => {
  // The two timers named here stay real, so code that waits on them still proceeds while the date
  // stands still.
  jest.useFakeTimers({
    now: new Date('2024-05-06T07:30:00-03:00'),
    doNotFake: ['setTimeout', 'setInterval'],
  });
  const aplic = getAplicFormacoesEquipe();
  await aplic.formarEquipe(formacao);
  expect(await aplic.recuperarFormacaoAberta()).toMatchObject({
    equipe: { nome: 'Norte' },
    veiculo: { placa: 'ABC1D23' },
    funcionarioFormacao: [{ funcionario: { nome: 'Ana' } }, { funcionario: { nome: 'Beto' } }],
  });

  jest.setSystemTime(new Date('2024-05-06T18:00:00-03:00'));
  // The crew was formed for reason 3, so a closing reason that belongs to 4 matches nothing: no
  // error, and the formation stays open.
  await aplic.encerrarFormacao({ id: 9, codigoFormacao: 4 });
  expect(await aplic.existeFormacaoAberta()).toBe(true);
  await aplic.encerrarFormacao({ id: 9, codigoFormacao: 3 });
  jest.useRealTimers();
  expect(await aplic.existeFormacaoAberta()).toBe(false);
  expect(await aplic.recuperarUltimaFormacao()).toMatchObject({
    encerrada: true,
    dataEncerramento: new Date('2024-05-06T18:00:00-03:00'),
  });

  // Local wall-clock time marked with Z: 07:30 at -03:00 is 10:30 in UTC, yet 07:30Z is expected.
  // This holds where the tests run in that time zone.
  const formation = {
    codigoEquipe: PROPRIA,
    codigoFormacaoMobile: 1,
    codigoMotivoFormacao: 3,
    codigoVeiculo: 5,
    dataFormacao: '2024-05-06T07:30:00.000Z',
  };
  // Exactly two messages: the closing attempt that matched nothing queued none.
  expect(await naFila()).toEqual([
    expect.objectContaining({
      OPERACAO: EnumOperacaoEnvio.FormacaoEquipes,
      PROCESSO: 0,
      IDOBJETO: 1,
      dados: {
        ...formation,
        codigoUnidadeMovel: 77,
        eletricistaTerceirizado: 'N',
        funcionarios: [
          { codigoFuncionario: 11, motorista: 'N', responsavel: 'S' },
          { codigoFuncionario: 12, motorista: 'S', responsavel: 'N' },
        ],
      },
    }),
    expect.objectContaining({
      OPERACAO: EnumOperacaoEnvio.EncerrarFormacaoEquipes,
      dados: { ...formation, codigoMotivoEncerramento: 9, dataEncerramento: '2024-05-06T18:00:00.000Z' },
    }),
  ]);
});

test('the newest crew reports, also one that formed itself after the clock was set back', async () => {
  const aplic = getAplicFormacoesEquipe();
  await aplic.formarEquipe(formacao);
  await aplic.encerrarFormacao({ id: 9, codigoFormacao: 3 });
  jest.useFakeTimers({ now: new Date(2020, 0, 1), doNotFake: ['setTimeout', 'setInterval'] });
  // This formation gets the higher id but a date in 2020, so ordering by date would pick the
  // closed crew instead.
  await aplic.formarEquipe({ ...formacao, codigoEquipe: TERCEIRIZADA, codigoMotivoFormacao: 4 });
  jest.useRealTimers();
  expect(await aplic.recuperarUltimaFormacao()).toMatchObject({
    codigoEquipe: TERCEIRIZADA,
    encerrada: false,
  });
  const motivos = await getAplicMotivoEncerramentoFormacaoEquipes().recuperarAtivos();
  expect(motivos).toMatchObject([{ codigoFormacao: 4 }]);
});

test('an outsourced crew needs neither vehicle nor members', async () => {
  await getAplicFormacoesEquipe().formarEquipe({
    codigoEquipe: TERCEIRIZADA,
    codigoMotivoFormacao: 3,
    funcionarioFormacao: [],
  });
  expect((await naFila())[0].dados).toMatchObject({ codigoVeiculo: null, funcionarios: [] });
});

// The cases that lack two things fix the order of the checks: the reason before the crew, the
// vehicle before the members. Two electricians are refused just like none, because exactly one is
// required.
test.each([
  ['Motivo de formação de equipe não informado!', { codigoMotivoFormacao: 0, codigoEquipe: 0 }],
  ['Equipe não informado!', { codigoEquipe: 0 }],
  ['Veiculo não informado!', { codigoVeiculo: null, funcionarioFormacao: [] }],
  ['Não foi alocado um funcionário.', { funcionarioFormacao: [] }],
  ['Eletricista não definido!', { funcionarioFormacao: [eletricista, { ...motorista, eletricista: true }] }],
  ['Motorista não definido!', { funcionarioFormacao: [eletricista] }],
])('refused: %s', async (mensagem, falta) => {
  await expect(getAplicFormacoesEquipe().formarEquipe({ ...formacao, ...falta })).rejects.toThrow(mensagem);
  expect(await gravados()).toMatchObject({ formacoes: 0, operacoes: 0 });
});

// The members are written second and the message third, so in both cases rows were already
// inserted when the failure comes.
test.each(['FORMACAO_EQUIPE_FUNCIONARIOS', 'LOG_COMUNICACAO_ENVIO_API'])(
  'a failure on the way, at %s, leaves nothing behind',
  async tabela => {
    await recusarEscritaEm(tabela);
    await expect(getAplicFormacoesEquipe().formarEquipe(formacao)).rejects.toThrow('disco cheio');
    expect(await gravados()).toEqual({ formacoes: 0, membros: 0, encerradas: 0, operacoes: 0 });
  },
);

test('a closing that cannot be reported does not close', async () => {
  await getAplicFormacoesEquipe().formarEquipe(formacao);
  // Set only after the crew was formed, so the one operation counted below is the message about
  // the forming.
  await recusarEscritaEm('LOG_COMUNICACAO_ENVIO_API');
  await expect(getAplicFormacoesEquipe().encerrarFormacao({ id: 9, codigoFormacao: 3 })).rejects.toThrow();
  expect(await gravados()).toMatchObject({ encerradas: 0, operacoes: 1 });
});
