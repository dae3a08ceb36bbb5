/*
 * Stores the analyses that arrive with requests, within the caller's transaction. The old analyses
 * are removed, one new row per request is saved, and the id of that row then becomes the owner
 * under which the entries of listas store their items. The rows therefore have to be saved before
 * any list is received.
 */
import { In } from 'typeorm';

import type { Transacao } from '@/base/baseDados';
import { casoSimTrueString, distinct } from '@/base/conversoes';
import { RepCadBase } from '@/base/repositorios';
import type { Linha } from '@/base/resposta';
import {
  Apr,
  EpiEpcAprSolicitacao,
  EpiEpcMedidaControleAprSolicitacao,
  MedidaControleAprSolicitacao,
  ProcedimentoAprSolicitacao,
  RiscoAprSolicitacao,
} from '@/domain/apr';

import { ParteRecebida, type RespostaDe } from './parteRecebida';

/**
 * Number turns the converted mark into 1 or 0 for the column.
 */
const utilizado = ({ utilizado: marca }: Linha) => Number(casoSimTrueString(marca));

/** The lists of an analysis. Their items name each other by the back office's codes. */
const listas = [
  new ParteRecebida({
    entidade: EpiEpcAprSolicitacao,
    em: 'epiEpc',
    dono: 'codigoApr',
    campos: { codigoEpiEpcZel: 'id', utilizado },
  }),
  new ParteRecebida({
    entidade: RiscoAprSolicitacao,
    em: 'riscos',
    dono: 'codigoApr',
    campos: { codigoRiscoZel: 'id', utilizado },
  }),
  new ParteRecebida({
    entidade: MedidaControleAprSolicitacao,
    em: 'medidasDeControleDeRiscos',
    dono: 'codigoApr',
    campos: { codigoRiscoZel: 'id', codigoMedidaControleZel: 'codigoMedidaControle', utilizado },
  }),
  new ParteRecebida({
    entidade: ProcedimentoAprSolicitacao,
    em: 'procedimentos',
    dono: 'codigoApr',
    campos: { codigoProcedimentoZel: 'id', utilizado },
  }),
  new ParteRecebida({
    entidade: EpiEpcMedidaControleAprSolicitacao,
    em: 'medidasDeControleDeRiscosEpiEpc',
    dono: 'codigoApr',
    campos: {
      codigoRiscoZel: 'id',
      codigoMedidaControleZel: 'codigoMedidaControle',
      codigoEpiEpcZel: 'codigoEpiEpc',
    },
  }),
];

/** Puts the server's analyses in the place of the requests' stored ones, the crew's answers included. */
export async function sincronizarApr(t: Transacao, solicitacoes: RespostaDe[]): Promise<void> {
  // A request that comes without an analysis drops out here and keeps the one it has stored.
  const comApr = solicitacoes.filter(([, { apr }]) => apr);
  if (!comApr.length) return;
  const rep = new RepCadBase(Apr).em(t);
  await rep.remover({ codigoZtSolicitacao: In(comApr.map(([codigo]) => codigo)) });
  const aprs = comApr.map(([codigoZtSolicitacao]): Partial<Apr> => ({ codigoZtSolicitacao }));
  await rep.salvarBloco(aprs, aprs.length);
  // aprs was mapped from comApr, so index i pairs an analysis with its saved row; reordering
  // either list would give items to the wrong owner.
  const respostas = comApr.map(([, { apr }], i): RespostaDe => {
    // A null or absent list of risks becomes an empty one, and repeated risks are reduced before
    // they are stored.
    const { riscos, ...resto } = apr as { riscos?: { id: unknown }[] | null };
    return [aprs[i].id as number, { ...resto, riscos: distinct(riscos ?? []) }];
  });
  for (const lista of listas) await lista.receber(t, respostas);
}
