import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import { chromium, type Browser, type BrowserContext, type Page } from 'playwright-core';

/** Of the crew and of the back office: what the server dates is local time. */
const FUSO = 'America/Sao_Paulo';
process.env.TZ = FUSO;

const PASTA = join(__dirname, '../dist/web');
const TIPOS: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.wasm': 'application/wasm',
  '.png': 'image/png',
  '.ttf': 'font/ttf',
};

/** The built app, as any web server would hand it out. */
export async function servirApp() {
  const http = createServer((pedido, resposta) => {
    const caminho = join(PASTA, decodeURIComponent(new URL(`http://app${pedido.url}`).pathname));
    const arquivo = existsSync(caminho) && statSync(caminho).isFile() ? caminho : join(PASTA, 'index.html');
    resposta.writeHead(200, { 'Content-Type': TIPOS[extname(arquivo)] ?? 'application/octet-stream' });
    createReadStream(arquivo).pipe(resposta);
  });
  await new Promise<void>(pronto => http.listen(0, '127.0.0.1', pronto));
  const { port } = http.address() as AddressInfo;
  return {
    url: `http://localhost:${port}`,
    parar() {
      http.close();
      http.closeAllConnections();
    },
  };
}

/** On Linux the browser comes with the packages, its libraries too; elsewhere the installed one serves. */
async function caminhoDoNavegador() {
  if (process.platform !== 'linux') return { channel: 'chrome' };
  process.env.AWS_LAMBDA_JS_RUNTIME ??= 'nodejs20.x';
  const { default: pacote } = await import('@sparticuz/chromium');
  return { executablePath: await pacote.executablePath() };
}

const opcoes = async () => ({
  ...(await caminhoDoNavegador()),
  headless: true,
  args: ['--disable-gpu', '--autoplay-policy=no-user-gesture-required'],
});

export const abrirNavegador = async (): Promise<Browser> => chromium.launch(await opcoes());

const TELEFONE = {
  viewport: { width: 412, height: 915 },
  hasTouch: true,
  isMobile: true,
  locale: 'pt-BR',
  timezoneId: FUSO,
  geolocation: { latitude: -22.9, longitude: -47.06 },
  permissions: ['geolocation', 'notifications'],
};

async function abrirPagina(contexto: BrowserContext, endereco: string): Promise<Page> {
  // As a text: the page doesn't know what the compiler puts into functions.
  await contexto.addInitScript(
    "Object.defineProperty(navigator, 'onLine', { get: () => !localStorage.getItem('semSinal') })",
  );
  const pagina = await contexto.newPage();
  pagina.setDefaultTimeout(30_000);
  await pagina.goto(endereco);
  return pagina;
}

/** A phone that has never seen the app. */
export const abrirAparelho = async (navegador: Browser, endereco: string): Promise<Page> =>
  abrirPagina(await navegador.newContext(TELEFONE), endereco);

/** The same with its data in a folder, as a person's browser has it. Else large databases are slow. */
export const abrirAparelhoEmPasta = async (pasta: string, endereco: string): Promise<Page> =>
  abrirPagina(await chromium.launchPersistentContext(pasta, { ...(await opcoes()), ...TELEFONE }), endereco);

/** Takes the device's signal away, or gives it back. The app itself lies on the device. */
export async function semSinal(pagina: Page, servidor: string, sem: boolean): Promise<void> {
  const contexto = pagina.context();
  if (sem) await contexto.route(`${servidor}/**`, pedido => pedido.abort());
  else await contexto.unroute(`${servidor}/**`);
  await pagina.evaluate(valor => {
    localStorage.setItem('semSinal', valor ? 'sim' : '');
    dispatchEvent(new Event(valor ? 'offline' : 'online'));
  }, sem);
}
