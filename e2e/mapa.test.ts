/*
 * Walks a crew through the map in a browser against a development server. One order is dispatched,
 * the phone is placed at its position and the shift begins before the first test. The tests share
 * that one page and run in order, so each starts on the screen where the one before it stopped.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import { EnumSolicitacoesOrigem } from '@/enums';
import { despachar, type Despacho } from '@dev/encaminhamentos';

import { abrirEquipe, type Equipe } from './equipe';

let equipe: Equipe;
let encerrar: () => Promise<void>;
let ordem: Despacho;

before(async () => {
  const { servidor, ...aberta } = await abrirEquipe();
  ({ equipe, encerrar } = aberta);
  [ordem] = despachar(servidor.estado, [{ origem: EnumSolicitacoesOrigem.Outros }]);
  // A text such as "-22.9,-47.06" becomes the two numbers that the browser takes as its position,
  // set before the shift begins.
  const [latitude, longitude] = `${ordem.solicitacao?.latitudeLongitude}`.split(',').map(Number);
  await equipe.pagina.context().setGeolocation({ latitude, longitude });
  await equipe.comecarTurno(servidor.url);
});
after(() => encerrar());

/** What the map has moved to, once it is drawn. */
async function tocarNoMeio() {
  await equipe.pagina.waitForTimeout(2500);
  // Without a position Playwright clicks the centre of the element, so this presses whatever
  // marker the map has centred on; the wait lets the movement end first.
  await equipe.pagina.locator('.leaflet-container').click();
}

test('the crew opens the order at whose door it stands from its marker', async () => {
  const { botao, ver } = equipe;
  await ver(`Processo: ${ordem.solicitacao?.codigoProcessoVisual}`);
  await botao('Mapa').first().click();
  await botao('Ir para o mapa').click();
  await tocarNoMeio();
  await equipe.tocar(`${ordem.solicitacao?.descricao}`);
  await ver('Requerente');
  await botao('Voltar').last().click();
});

test('the home screen below the map keeps its pages, which would ask for the position again', async () => {
  assert.equal(await equipe.pagina.getByLabel('Abrir mapa').count(), 1);
});

test('it finds a transformer by its plate and sees its sheet', async () => {
  const { botao, campo, pagina, ver } = equipe;
  await botao('Listas').first().click();
  await equipe.tocar('Inst. Transformadoras');
  await botao('Pesquisar').click();
  await campo('Pesquisar').fill('T4021');
  await botao('Ver 1-T4021 no mapa').click();
  await tocarNoMeio();
  await pagina.getByRole('menuitem', { name: 'Transformador - ' }).click();
  await ver('Placa: T4021');
});
