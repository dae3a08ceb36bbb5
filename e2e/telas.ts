/*
 * Drives the app through a crew's morning and saves screenshots of the stages, the queue and the
 * map. The phone's clock is set to a fixed time, while the orders are created relative to the real
 * one, so their ages and deadlines are shifted by the difference. The steps then follow one order
 * from synchronising to arrival, and each picture shows the state that the steps before it left.
 */
import { differenceInMinutes } from 'date-fns';
import { join } from 'node:path';

import { EnumInformarAPR, EnumSolicitacoesOrigem } from '@/enums';
import type { Chamado } from '@dev/dados/solicitacoes';
import { despachar } from '@dev/encaminhamentos';

import { abrirEquipe } from './equipe';

/** It is a morning on the phone, whenever the pictures are made. */
const MANHA = new Date(new Date().getFullYear(), 2, 10, 9, 12);

const { Consumidor, RessarcimentoDanos, PedidoReligacao, AfericaoTrocaDeMedidor } = EnumSolicitacoesOrigem;
/**
 * Both figures are minutes seen from MANHA: how long ago the order was opened, and how long until
 * it is due.
 */
const CHAMADOS = [
  { origem: RessarcimentoDanos, abertoHa: 130, prazo: 160 },
  { origem: Consumidor, abertoHa: 45, prazo: 75 },
  { origem: Consumidor, abertoHa: 12, prazo: 108, emergencial: true, quedaEnergia: true },
  { origem: PedidoReligacao, abertoHa: 95, prazo: 145 },
  { origem: AfericaoTrocaDeMedidor, abertoHa: 1300, prazo: 300 },
];
/** Consumer units whose numbers lie so far apart share a town, not a street. */
const DISTANCIA = 16;

function chamadosDaManha(): Chamado[] {
  // With the real clock 1000 minutes past MANHA, an order of 45 and 75 is made with 1045 and -925:
  // still opened 45 minutes before MANHA and due 75 after it.
  const atraso = differenceInMinutes(new Date(), MANHA);
  return CHAMADOS.flatMap(({ abertoHa, prazo, ...chamado }) =>
    Array<Chamado>(DISTANCIA).fill({ ...chamado, abertoHa: abertoHa + atraso, prazo: prazo - atraso }),
  );
}

/** Makes the pictures that the README shows. */
async function fotografarTelas() {
  const { equipe, servidor, encerrar } = await abrirEquipe();
  const { pagina, botao } = equipe;
  const fotografar = async (nome: string) => {
    // Short notices go by themselves.
    await pagina.waitForTimeout(5000);
    await pagina.screenshot({ path: join(__dirname, `telas/${nome}.png`) });
  };
  // Installed before the reload, so that the app starts under the fixed time.
  await pagina.clock.install({ time: MANHA });
  await pagina.reload();

  const { estado } = servidor;
  // Of every run of 16 equal orders the first stays, which leaves five, set well apart. Index 1
  // below is then the consumer's order of 45 minutes.
  estado.despachos = despachar(estado, chamadosDaManha()).filter((_, i) => i % DISTANCIA === 0);
  const { solicitacao } = estado.despachos[1];
  Object.assign(solicitacao!, { informarApr: EnumInformarAPR.Nao });
  const [latitude, longitude] = `${solicitacao?.latitudeLongitude}`.split(',').map(Number);
  // 0.00094 degrees of latitude is about 100 metres, so the phone stands a little north of the
  // order.
  await pagina.context().setGeolocation({ latitude: latitude + 0.00094, longitude: longitude + 0.0004 });

  await equipe.comecarTurno(servidor.url);
  await equipe.tocar(`Processo: ${solicitacao?.codigoProcessoVisual}`);
  await botao('Sincronizar').click();
  await botao('Voltar para inicio encaminhamento').last().click();
  await botao('Iniciar').click();
  await botao('Deslocar-se').click();
  await botao('Marcar chegada').click();
  await equipe.escolher('Condição climática', 'Chuvas', 'menuitem');
  await equipe.campo('Observação').fill('Conector do ramal refeito.');
  await fotografar('etapas');

  await botao('Voltar').first().click();
  await fotografar('fila');
  await botao('Abrir mapa').first().click();
  await fotografar('mapa');
  await encerrar();
}

void fotografarTelas();
