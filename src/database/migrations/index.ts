/*
 * Joins the migrations of all areas into one ordered list. The index definitions are derived from
 * the same list, by searching its SQL for cascading foreign keys.
 */
import { apr } from './apr';
import { atendimento } from './atendimento';
import { listasEquipes } from './listasEquipes';
import { listasFrotaRede } from './listasFrotaRede';
import { listasSolicitacoes } from './listasSolicitacoes';
import { manobras } from './manobras';
import { numero } from './migracao';
import { novas } from './novas';
import { nucleo } from './nucleo';
import { parametros } from './parametros';
import { registrosEquipe } from './registrosEquipe';
import { resultadosLigacao } from './resultadosLigacao';
import { resultadosMedicaoTensao } from './resultadosMedicaoTensao';
import { resultadosMedidor } from './resultadosMedidor';
import { resultadosUnidadeConsumidora } from './resultadosUnidadeConsumidora';
import { solicitacoes } from './solicitacoes';
import { unidadeConsumidora } from './unidadeConsumidora';
import { vistoriasRecebidas } from './vistoriasRecebidas';

/**
 * Each area's file groups its tables by subject, so the order across files comes only from sorting
 * by `numero`. Spreading builds a new array, which leaves the imported ones unsorted. `novas`
 * stays outside the sort: its entries run after all of these, in the order in which they are
 * written.
 */
const primeiras = [
  ...nucleo,
  ...parametros,
  ...listasEquipes,
  ...listasSolicitacoes,
  ...listasFrotaRede,
  ...solicitacoes,
  ...unidadeConsumidora,
  ...vistoriasRecebidas,
  ...atendimento,
  ...apr,
  ...manobras,
  ...registrosEquipe,
  ...resultadosUnidadeConsumidora,
  ...resultadosMedicaoTensao,
  ...resultadosMedidor,
  ...resultadosLigacao,
].sort((a, b) => numero(a) - numero(b));

/** Every migration, in the order in which it runs. */
export const migracoes = [...primeiras, ...novas];
