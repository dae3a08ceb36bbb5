/*
 * Drives the send queue through several app lives against a test server that refuses, cuts and
 * delays, while the connection and the storage come and go. A life reopens the app over what the
 * last one stored, records operations, starts sends without awaiting them and is killed midway.
 * `recorded` gathers what was surely queued, `semConfirmacao` the ids that may arrive twice. A
 * last life without failures sends the rest; then the arrivals must be complete, in order for each
 * process, and free of undone or unexplained repeated operations.
 */
import { setTimeout as wait } from 'node:timers/promises';

import { EnumOperacaoEnvio, EnumSituacaoEnvio } from '@/enums';
import { reabrirApp, usarPasta } from '@/testes/processo';
import { semEsperas } from '@/testes/servidor';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import type { EnfileirarSincronismoDTO } from './clienteEncaminhamentos';

const UNIDADE = 7;
const VIDAS = 5;
const OPERACOES_POR_VIDA = 60;
const PROCESSOS = 12;
/**
 * Serves both as the data of an undone operation and as the error that undoes it. Recorded data
 * are numbers from 0 up, so a `-1` on the server can only come from a rolled back row.
 */
const DESFEITA = '-1';
const FILA = '/v1/Solicitacoes/EnfileirarSincronismo';
/**
 * Only updates abort, so the crew can still record while outcomes can't be stored.
 */
const ENCHER = `CREATE TRIGGER IF NOT EXISTS CHEIO BEFORE UPDATE ON LOG_COMUNICACAO_ENVIO_API
  BEGIN SELECT RAISE(ABORT, 'database or disk is full'); END`;
const ESVAZIAR = 'DROP TRIGGER IF EXISTS CHEIO';

usarPasta();

type App = Awaited<ReturnType<typeof iniciar>>;

/** Misfortunes come by lot, but from the same seed in every run. */
let semente = 20240506;
/**
 * The product stays below 2^53, so the remainder is exact. The first draw turns the seed into
 * 2071889388, which gives about 0.965: `acontece(0.5)` would be false.
 */
const sortear = () => (semente = (semente * 48_271) % 2_147_483_647) / 2_147_483_647;
const acontece = (parte: number) => sortear() < parte;

/** Stored by the server while the app, or its connection, went down: only these may arrive again. */
const semConfirmacao = new Set<number>();

async function iniciar(servidor: Servidor) {
  const { arquivo, consultar } = await reabrirApp(servidor, UNIDADE);
  const { emTransacao } = jest.requireActual<typeof import('@/base/baseDados')>('@/base/baseDados');
  const { armazenamento } =
    jest.requireActual<typeof import('@/platform/armazenamento')>('@/platform/armazenamento');
  const { rede } = jest.requireActual<typeof import('@/platform/rede.node')>('@/platform/rede.node');
  const { getAplicComunicacaoApi } =
    jest.requireActual<typeof import('./comunicacaoApi')>('./comunicacaoApi');
  const waiting = await consultar<{ ID: number }>(
    `SELECT ID FROM LOG_COMUNICACAO_ENVIO_API WHERE SITUACAO <> ${EnumSituacaoEnvio.Enviado}`,
  );
  // What the server holds while the device still counts it as unsent was stored without the app
  // learning of it. It goes again, so its id is excused from the check for repeats.
  waiting
    .filter(({ ID }) => servidor.estado.fila.has(`${UNIDADE}/${ID}`))
    .forEach(({ ID }) => semConfirmacao.add(ID));

  /** The device answers nothing more to this life: what it was about to do never happens. */
  const matar = async () => {
    // A promise that doesn't settle leaves the waiting code hanging; a rejection would let it
    // handle the error and go on.
    const never = () => new Promise<never>(() => undefined);
    arquivo.prepareAsync = never;
    armazenamento.getItem = never;
    await arquivo.closeAsync();
    // What has left the device still reaches the server.
    await wait(50);
  };
  /** The device's storage is full, or has room again. */
  const encher = (cheio: boolean) => consultar(cheio ? ENCHER : ESVAZIAR);
  // The trigger is part of the database and would outlive the app that made it.
  await encher(false);
  return { fila: getAplicComunicacaoApi(), emTransacao, rede, encher, matar };
}

/** The crew looks at its failures and sends them again, all of them or one. */
async function reenviar({ fila }: App) {
  if (acontece(0.5)) return fila.sincronismoErro();
  const [failed] = await fila.recuperarOperacoesEmErro(1, '');
  if (failed) await fila.reenfileirarItem(failed);
}

const semAviso = (envio: Promise<unknown>) => void envio.catch(() => undefined);

test('what the crew has recorded arrives, in its order, through refusals, outages, cuts, kills and a full storage', async () => {
  semEsperas();

  const servidor = await iniciarServidor();
  const recorded: { processo: number; dados: string }[] = [];
  servidor.falhas.push(
    { caminho: FILA, quando: () => acontece(0.1), recusa: 'Tente mais tarde.' },
    { caminho: FILA, quando: () => acontece(0.1), recusa: '', status: 502, semChave: 'Success' },
    { caminho: FILA, quando: () => acontece(0.1), pagina: true },
    {
      caminho: FILA,
      quando({ corpo }) {
        if (!acontece(0.15)) return false;
        // Noted before the cut: the app gets no answer for these and has to send them again.
        (corpo as EnfileirarSincronismoDTO).dados.forEach(({ id }) => semConfirmacao.add(id));
        return true;
      },
      corte: true,
    },
    { caminho: FILA, quando: () => acontece(0.5), demora: 20 },
  );

  for (let life = 0; life < VIDAS; life++) {
    const app = await iniciar(servidor);
    const registrar = async (numero: number) => {
      // The data grow across lives, since a life has far fewer than 1000 operations: number 5 of
      // life 2 is `2005`. Comparing numbers thus checks the order.
      const operacao = { processo: 1 + Math.floor(sortear() * PROCESSOS), dados: `${life * 1000 + numero}` };
      await app.fila.adicionarNovo(1, EnumOperacaoEnvio.InclusaoManobras, operacao.processo, operacao.dados);
      // Reached only once the row is stored; a kill during the write leaves nothing to expect.
      recorded.push(operacao);
    };
    /** A step of the wizard that fails after its operation was queued. */
    const desfazer = () =>
      app.emTransacao(async t => {
        const processo = 1 + Math.floor(sortear() * PROCESSOS);
        await app.fila.em(t).adicionarNovo(1, EnumOperacaoEnvio.InclusaoManobras, processo, DESFEITA);
        // Holds the transaction open so that a run may start meanwhile, which must not pick up the
        // row.
        await wait(sortear() * 6);
        throw new Error(DESFEITA);
      });
    for (let numero = 0; numero < OPERACOES_POR_VIDA; numero++) {
      await registrar(numero);
      if (acontece(0.2)) semAviso(desfazer());
      app.rede.ligada = acontece(0.9);
      if (acontece(0.2)) await app.encher(acontece(0.4));
      if (acontece(0.3)) semAviso(app.fila.iniciarSincronismo());
      if (acontece(0.1)) semAviso(reenviar(app));
      await wait(sortear() * 6);
    }
    semAviso(registrar(OPERACOES_POR_VIDA));
    await wait(sortear() * 5);
    await app.matar();
  }

  servidor.falhas.length = 0;
  const app = await iniciar(servidor);
  // First the rows up to the last refused one of a process, then those behind it, which a normal
  // run holds back.
  await app.fila.sincronismoErro();
  await app.fila.iniciarSincronismo();
  await app.matar();
  await servidor.parar();
  jest.restoreAllMocks();

  const arrived = [...servidor.estado.fila.values()];
  const doProcesso = (lista: typeof recorded, processo: number) =>
    lista.filter(operacao => operacao.processo === processo).map(({ dados }) => Number(dados));
  for (let processo = 1; processo <= PROCESSOS; processo++) {
    const operacoes = doProcesso(arrived, processo);
    expect(operacoes).toEqual([...operacoes].sort((a, b) => a - b));
    // Not an exact match: a kill may fall between the storing of a row and its entry in
    // `recorded`.
    expect(operacoes).toEqual(expect.arrayContaining(doProcesso(recorded, processo)));
  }
  expect(arrived.filter(({ dados }) => dados === DESFEITA)).toEqual([]);
  expect(recorded.length).toBeGreaterThanOrEqual(VIDAS * OPERACOES_POR_VIDA);
  expect(arrived.filter(({ id, vezes }) => vezes > 1 && !semConfirmacao.has(id))).toEqual([]);
}, 90_000);
