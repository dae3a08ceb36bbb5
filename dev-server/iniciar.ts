/*
 * Brings up the whole development setup with one command: the server, its simulated day, and Expo
 * as a child process. Both ports are tested first, and the server starts before Expo. The sign-in
 * help is printed once the app's program has been built and fetched. If Expo exits or the build
 * fails, its buffered output is printed and everything ends with code 1.
 */
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { networkInterfaces } from 'node:os';
import { setTimeout as esperar } from 'node:timers/promises';
import { parseArgs } from 'node:util';

import { usuarios } from './dados/usuarios';
import { comecarDia } from './dia';
import { MEDIDORES } from './medidores';
import { iniciarServidor } from './servidor';

/** The browser keeps the app's data by address: the ports stay the same from one start to the next. */
const { port } = parseArgs({ options: { port: { type: 'string', default: '8081' } } }).values;
const PORTA_APP = Number(port);
/**
 * With the default port the app is at 8081 and the server at 8090.
 */
const PORTA_SERVIDOR = PORTA_APP + 9;

const AMBIENTE_EXPO = {
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_DEPENDENCY_VALIDATION: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
  // Else a debugger of its own is fetched meanwhile.
  EXPO_UNSTABLE_HEADLESS: '1',
};

/** With another port the browser would start without the data that it has. */
function exigirLivre(porta: number): Promise<void> {
  // Tests the port by listening on it for a moment. When that fails the promise stays pending,
  // since the process exits instead.
  return new Promise(seguir => {
    const teste = createServer();
    teste.once('error', () => {
      console.error(`Port ${porta} is taken. Choose others with: npm start -- --port ${PORTA_APP + 100}`);
      process.exit(1);
    });
    // Waits for the close to finish, because the port must be free again for its real user.
    teste.listen(porta, () => teste.close(() => seguir()));
  });
}

/** Where other devices on the same network find this machine. */
const enderecoNaRede = () =>
  Object.values(networkInterfaces())
    .flatMap(enderecos => enderecos ?? [])
    .find(({ family, internal }) => family === 'IPv4' && !internal)?.address;

/** Expo's own output is shown only when something goes wrong. */
function iniciarExpo(porta: number, servidor: string) {
  const argumentos = [require.resolve('expo/bin/cli'), 'start', '--localhost', '--port', `${porta}`];
  // Runs the command-line script directly with the current Node binary, so `kill` reaches Expo
  // itself and not a shell around it.
  const processo = spawn(process.execPath, argumentos, {
    env: { ...process.env, ...AMBIENTE_EXPO, ZELTO_SERVICOS_MAPAS: servidor, ZELTO_USO_MAPAS: servidor },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  let saida = '';
  // Keeps the last 10,000 characters. The pipes have to be read in any case: a full one would
  // block Expo.
  const guardar = (parte: Buffer) => (saida = (saida + parte).slice(-10_000));
  processo.stdout.on('data', guardar);
  processo.stderr.on('data', guardar);
  // `saida` is a function because the text is replaced with each chunk; a plain property would
  // stay at its initial value.
  return { processo, saida: () => saida };
}

async function esperarPagina(endereco: string): Promise<string> {
  // Tries again every half second without a limit; a refused connection and an error status both
  // mean "not ready yet". If Expo dies meanwhile, its exit handler ends the process and with it
  // this loop.
  for (;;) {
    const resposta = await fetch(endereco).catch(() => undefined);
    if (resposta?.ok) return resposta.text();
    await esperar(500);
  }
}

/** The first build takes its time; asking for it here spares whoever opens the page a blank screen. */
async function construirApp(endereco: string) {
  const pagina = await esperarPagina(endereco);
  // The address stands in an HTML attribute, so its escaped ampersands have to be turned back
  // before it can be requested.
  const programa = /<script src="([^"]+)"/.exec(pagina)?.[1].replaceAll('&amp;', '&');
  if (!programa) throw new Error('The page of the app holds no program.');
  const resposta = await fetch(new URL(programa, endereco));
  if (!resposta.ok) throw new Error('The app could not be built.');
  // `fetch` settles once the headers are there; reading the body waits for the complete program.
  await resposta.arrayBuffer();
}

async function iniciar() {
  await exigirLivre(PORTA_APP);
  await exigirLivre(PORTA_SERVIDOR);
  const servidor = await iniciarServidor({ porta: PORTA_SERVIDOR, aberto: true });
  comecarDia(servidor.estado);
  const expo = iniciarExpo(PORTA_APP, `http://localhost:${PORTA_SERVIDOR}`);

  const encerrar = (codigo: number) => {
    // Without its listener, the stop requested here cannot be reported as a failure of Expo.
    expo.processo.removeAllListeners('exit');
    expo.processo.kill();
    process.exit(codigo);
  };
  for (const sinal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(sinal, () => encerrar(0));
  expo.processo.on('exit', () => {
    console.error(expo.saida());
    encerrar(1);
  });

  console.log('Building the app, this takes a minute the first time...');
  const endereco = `http://localhost:${PORTA_APP}`;
  await construirApp(endereco).catch(erro => {
    console.error(expo.saida(), erro.message);
    encerrar(1);
  });

  const [{ usuario, senha }] = usuarios;
  console.log(`
  Open            ${endereco}
  Server address  http://localhost:${PORTA_SERVIDOR}
  Sign in         ${usuario} / ${senha}
  Meter numbers   ${MEDIDORES.primeiro} to ${MEDIDORES.ultimo}

  On a phone, type http://${enderecoNaRede() ?? 'localhost'}:${PORTA_SERVIDOR} as the server address into the installed app.

  What the crew sends shows at http://localhost:${PORTA_SERVIDOR}
  What the app prints shows at ${endereco}/impressoes

  Ctrl+C ends everything.
`);
}

void iniciar();
