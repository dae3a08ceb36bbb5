import { setTimeout as wait } from 'node:timers/promises';

import { EnumOperacaoEnvio, EnumSituacaoEnvio } from '@/enums';
import { reabrirApp, usarPasta } from '@/testes/processo';
import { semEsperas } from '@/testes/servidor';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import type { EnfileirarSincronismoDTO } from './clienteEncaminhamentos';

const UNIT = 7;
const LIVES = 5;
const OPERATIONS_A_LIFE = 60;
const PROCESSES = 12;
const UNDONE = '-1';
const QUEUE = '/v1/Solicitacoes/EnfileirarSincronismo';

usarPasta();

type App = Awaited<ReturnType<typeof start>>;

/** Misfortunes come by lot, but from the same seed in every run. */
let seed = 20240506;
const random = () => (seed = (seed * 48_271) % 2_147_483_647) / 2_147_483_647;
const chance = (share: number) => random() < share;

/** Stored by the server while the app, or its connection, went down: only these may arrive again. */
const unconfirmed = new Set<number>();

async function start(servidor: Servidor) {
  const { arquivo, consultar } = await reabrirApp(servidor, UNIT);
  const { emTransacao } = jest.requireActual<typeof import('@/base/baseDados')>('@/base/baseDados');
  const { armazenamento } =
    jest.requireActual<typeof import('@/platform/armazenamento')>('@/platform/armazenamento');
  const { rede } = jest.requireActual<typeof import('@/platform/rede.node')>('@/platform/rede.node');
  const { getAplicComunicacaoApi } =
    jest.requireActual<typeof import('./comunicacaoApi')>('./comunicacaoApi');
  const waiting = await consultar<{ ID: number }>(
    `SELECT ID FROM LOG_COMUNICACAO_ENVIO_API WHERE SITUACAO <> ${EnumSituacaoEnvio.Enviado}`,
  );
  waiting
    .filter(({ ID }) => servidor.estado.fila.has(`${UNIT}/${ID}`))
    .forEach(({ ID }) => unconfirmed.add(ID));

  /** The device answers nothing more to this life: what it was about to do never happens. */
  const kill = async () => {
    const never = () => new Promise<never>(() => undefined);
    arquivo.prepareAsync = never;
    armazenamento.getItem = never;
    await arquivo.closeAsync();
    // What has left the device still reaches the server.
    await wait(50);
  };
  return { fila: getAplicComunicacaoApi(), emTransacao, rede, kill };
}

/** The crew looks at its failures and sends them again, all of them or one. */
async function resend({ fila }: App) {
  if (chance(0.5)) return fila.sincronismoErro();
  const [failed] = await fila.recuperarOperacoesEmErro(1, '');
  if (failed) await fila.reenfileirarItem(failed);
}

const unnoticed = (envio: Promise<unknown>) => void envio.catch(() => undefined);

test('what the crew has recorded arrives, in its order, through refusals, outages, cuts and kills', async () => {
  semEsperas();

  const servidor = await iniciarServidor();
  const recorded: { processo: number; dados: string }[] = [];
  servidor.falhas.push(
    { caminho: QUEUE, quando: () => chance(0.1), recusa: 'Tente mais tarde.' },
    { caminho: QUEUE, quando: () => chance(0.1), recusa: '', status: 502, semChave: 'Success' },
    { caminho: QUEUE, quando: () => chance(0.1), pagina: true },
    {
      caminho: QUEUE,
      quando({ corpo }) {
        if (!chance(0.15)) return false;
        (corpo as EnfileirarSincronismoDTO).dados.forEach(({ id }) => unconfirmed.add(id));
        return true;
      },
      corte: true,
    },
    { caminho: QUEUE, quando: () => chance(0.5), demora: 20 },
  );

  for (let life = 0; life < LIVES; life++) {
    const app = await start(servidor);
    const record = async (numero: number) => {
      const operacao = { processo: 1 + Math.floor(random() * PROCESSES), dados: `${life * 1000 + numero}` };
      await app.fila.adicionarNovo(1, EnumOperacaoEnvio.InclusaoManobras, operacao.processo, operacao.dados);
      recorded.push(operacao);
    };
    /** A step of the wizard that fails after its operation was queued. */
    const fail = () =>
      app.emTransacao(async t => {
        const processo = 1 + Math.floor(random() * PROCESSES);
        await app.fila.em(t).adicionarNovo(1, EnumOperacaoEnvio.InclusaoManobras, processo, UNDONE);
        await wait(random() * 6);
        throw new Error(UNDONE);
      });
    for (let numero = 0; numero < OPERATIONS_A_LIFE; numero++) {
      await record(numero);
      if (chance(0.2)) unnoticed(fail());
      app.rede.ligada = chance(0.9);
      if (chance(0.3)) unnoticed(app.fila.iniciarSincronismo());
      if (chance(0.1)) unnoticed(resend(app));
      await wait(random() * 6);
    }
    unnoticed(record(OPERATIONS_A_LIFE));
    await wait(random() * 5);
    await app.kill();
  }

  servidor.falhas.length = 0;
  const app = await start(servidor);
  await app.fila.sincronismoErro();
  await app.fila.iniciarSincronismo();
  await app.kill();
  await servidor.parar();
  jest.restoreAllMocks();

  const arrived = [...servidor.estado.fila.values()];
  const ofProcess = (lista: typeof recorded, processo: number) =>
    lista.filter(operacao => operacao.processo === processo).map(({ dados }) => Number(dados));
  for (let processo = 1; processo <= PROCESSES; processo++) {
    const operacoes = ofProcess(arrived, processo);
    expect(operacoes).toEqual([...operacoes].sort((a, b) => a - b));
    expect(operacoes).toEqual(expect.arrayContaining(ofProcess(recorded, processo)));
  }
  expect(arrived.filter(({ dados }) => dados === UNDONE)).toEqual([]);
  expect(recorded.length).toBeGreaterThanOrEqual(LIVES * OPERATIONS_A_LIFE);
  expect(arrived.filter(({ id, vezes }) => vezes > 1 && !unconfirmed.has(id))).toEqual([]);
}, 90_000);
