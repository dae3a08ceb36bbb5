import { spawn } from 'node:child_process';
import { createServer, type AddressInfo } from 'node:net';
import { setTimeout as esperar } from 'node:timers/promises';

import { usuarios } from './dados/usuarios';
import { comecarDia } from './dia';
import { iniciarServidor } from './servidor';

/** The browser keeps the app's data by address: the ports stay the same from one start to the next. */
const PORTA_APP = 8081;
const PORTA_SERVIDOR = 8090;

const AMBIENTE_EXPO = {
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_DEPENDENCY_VALIDATION: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
};

function portaLivre(preferida: number): Promise<number> {
  return new Promise((resolve, reject) => {
    const teste = createServer();
    teste.once('error', erro => (preferida ? resolve(portaLivre(0)) : reject(erro)));
    teste.listen(preferida, () => {
      const { port } = teste.address() as AddressInfo;
      teste.close(() => resolve(port));
    });
  });
}

/** Expo's own output is shown only when something goes wrong. */
function iniciarExpo(porta: number) {
  const argumentos = [require.resolve('expo/bin/cli'), 'start', '--localhost', '--port', `${porta}`];
  const processo = spawn(process.execPath, argumentos, {
    env: { ...process.env, ...AMBIENTE_EXPO },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  let saida = '';
  const guardar = (parte: Buffer) => (saida = (saida + parte).slice(-10_000));
  processo.stdout.on('data', guardar);
  processo.stderr.on('data', guardar);
  return { processo, saida: () => saida };
}

async function esperarPagina(endereco: string): Promise<string> {
  for (;;) {
    const resposta = await fetch(endereco).catch(() => undefined);
    if (resposta?.ok) return resposta.text();
    await esperar(500);
  }
}

/** The first build takes its time; asking for it here spares whoever opens the page a blank screen. */
async function construirApp(endereco: string) {
  const pagina = await esperarPagina(endereco);
  const programa = /<script src="([^"]+)"/.exec(pagina)?.[1].replaceAll('&amp;', '&');
  if (!programa) throw new Error('The page of the app holds no program.');
  const resposta = await fetch(new URL(programa, endereco));
  if (!resposta.ok) throw new Error('The app could not be built.');
  await resposta.arrayBuffer();
}

async function iniciar() {
  const servidor = await iniciarServidor({ porta: await portaLivre(PORTA_SERVIDOR) });
  comecarDia(servidor.estado);
  const portaApp = await portaLivre(PORTA_APP);
  const expo = iniciarExpo(portaApp);

  const encerrar = (codigo: number) => {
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
  const endereco = `http://localhost:${portaApp}`;
  await construirApp(endereco).catch(erro => {
    console.error(expo.saida(), erro.message);
    encerrar(1);
  });

  const [{ usuario, senha }] = usuarios;
  console.log(`
  Open            ${endereco}
  Server address  http://localhost:${servidor.porta}
  Sign in         ${usuario} / ${senha}

  What the crew sends shows at http://localhost:${servidor.porta}

  Ctrl+C ends everything.
`);
}

void iniciar();
