/*
 * Chooses the form that the wizard shows for a step. Most steps depend on their type alone and
 * come from one table, while the detail step depends on where the request came from and uses a
 * second one. The confirmation of the report is handled before both, because its component needs
 * the origin as a property. Where no form is registered, the result is undefined and React renders
 * nothing.
 */
import type { ComponentType } from 'react';

import { EnumTipoEtapa as Tipo, EnumSolicitacoesOrigem as Origem } from '@/enums';

import { EtapaDetalhamentoAfericao } from './aferirMedidor/EtapaDetalhamentoAfericao';
import { EtapaAprDigital, EtapaAprNumeroVinculado } from './apr/EtapaApr';
import { EtapaConclusao } from './conclusao/EtapaConclusao';
import { EtapaDetalhamentoPedidoReligacao, EtapaDetalhamentoSuspensao } from './corte/EtapaDetalhamentoCorte';
import { EtapaConfirmarBoletim } from './decisao/EtapaConfirmarBoletim';
import { DECISOES } from './decisoes';
import { EtapaDeslocamento } from './deslocamento/EtapaDeslocamento';
import { EtapaSaida } from './deslocamento/EtapaSaida';
import { EtapaFotos } from './fotos/EtapaFotos';
import { EtapaLancarManobras } from './manobras/EtapaLancarManobras';
import { EtapaLancarMateriais } from './materiais/EtapaLancarMateriais';
import { EtapaDetalhamentoMedicaoTensao } from './medicaoTensao/EtapaDetalhamentoMedicaoTensao';
import { EtapaConfirmarPDF } from './pdf/EtapaConfirmarPDF';
import { EtapaDetalhamentoVistoriaLigacaoNova } from './pedidoLigacao/EtapaDetalhamentoVistoriaLigacaoNova';
import { EtapaPedidoLigacao } from './pedidoLigacao/EtapaPedidoLigacao';
import { EtapaVistoriaPedidoLigacaoTransformador } from './pedidoLigacao/EtapaVistoriaPedidoLigacaoTransformador';
import { EtapaDetalhamentoVistoriaPadraoMedicao } from './vistoriaPadrao/EtapaDetalhamentoVistoriaPadraoMedicao';
import { EtapaDetalhamentoVistoriaUc } from './vistoriaUc/EtapaDetalhamentoVistoriaUc';

/**
 * The keys are optional, so a step type without an entry compiles and simply shows no form.
 * Detalhamento and ConfirmarBoletim are left out because renderChildren treats them apart.
 */
const ETAPAS: { [tipo in Tipo]?: ComponentType } = {
  [Tipo.Deslocamento]: EtapaDeslocamento,
  [Tipo.AprDigital]: EtapaAprDigital,
  [Tipo.AprNumeroVinculado]: EtapaAprNumeroVinculado,
  [Tipo.ConfirmarPDF]: EtapaConfirmarPDF,
  [Tipo.PedidoLigacao]: EtapaPedidoLigacao,
  [Tipo.VistoriaPedidoLigacaoTransformador]: EtapaVistoriaPedidoLigacaoTransformador,
  [Tipo.LancarManobras]: EtapaLancarManobras,
  [Tipo.Conclusao]: EtapaConclusao,
  [Tipo.Saida]: EtapaSaida,
  [Tipo.Fotos]: EtapaFotos,
  [Tipo.LancarMateriais]: EtapaLancarMateriais,
};

/** What is recorded of the service itself. */
const DETALHAMENTOS: { [origem in Origem]?: ComponentType } = {
  [Origem.VistoriaUc]: EtapaDetalhamentoVistoriaUc,
  [Origem.MedicaoTensao]: EtapaDetalhamentoMedicaoTensao,
  [Origem.AfericaoTrocaMedicaoEmLaboratorio]: EtapaDetalhamentoAfericao,
  [Origem.Suspensao]: EtapaDetalhamentoSuspensao,
  [Origem.PedidoReligacao]: EtapaDetalhamentoPedidoReligacao,
  [Origem.VistoriaPadraoMedicao]: EtapaDetalhamentoVistoriaPadraoMedicao,
  [Origem.VistoriaLigacaoNova]: EtapaDetalhamentoVistoriaLigacaoNova,
  [Origem.VistoriaLigacaoNovaAltaTensao]: EtapaDetalhamentoVistoriaLigacaoNova,
  [Origem.PedidoLigacao]: EtapaPedidoLigacao,
  [Origem.PedidoLigacaoAltaTensao]: EtapaPedidoLigacao,
};

/** The form of a step, in the wizard. */
export function renderChildren(tipo: Tipo, origem: Origem) {
  // The form appears only for origins that have an entry in DECISOES. It returns here in either
  // case, so an origin without one doesn't fall through to the tables.
  if (tipo === Tipo.ConfirmarBoletim) return DECISOES[origem] && <EtapaConfirmarBoletim origem={origem} />;
  // For example, Detalhamento with origin Suspensao gives EtapaDetalhamentoSuspensao, while Fotos
  // gives EtapaFotos whatever the origin.
  const Etapa = tipo === Tipo.Detalhamento ? DETALHAMENTOS[origem] : ETAPAS[tipo];
  // The variable needs its capital letter: JSX would take a lowercase name for a built-in element.
  return Etapa && <Etapa />;
}
