/*
 * Chooses the React form that the wizard shows for a step. Most steps are settled by their type
 * alone, through one table; the detailing step depends on the origin of the request, through a
 * second one. The bulletin step has a single form for the origins that have an entry in DECISOES.
 * Where no form is found, nothing is rendered.
 */
import type { ComponentType } from 'react';

import { EtapaDetalhamentoAfericao } from '@/atendimento/aferirMedidor/EtapaDetalhamentoAfericao';
import { EtapaAprDigital, EtapaAprNumeroVinculado } from '@/atendimento/apr/EtapaApr';
import {
  EtapaDetalhamentoPedidoReligacao,
  EtapaDetalhamentoSuspensao,
} from '@/atendimento/corte/EtapaDetalhamentoCorte';
import { EtapaFotos } from '@/atendimento/fotos/EtapaFotos';
import { EtapaLancarManobras } from '@/atendimento/manobras/EtapaLancarManobras';
import { EtapaLancarMateriais } from '@/atendimento/materiais/EtapaLancarMateriais';
import { EtapaDetalhamentoMedicaoTensao } from '@/atendimento/medicaoTensao/EtapaDetalhamentoMedicaoTensao';
import { EtapaConfirmarPDF } from '@/atendimento/pdf/EtapaConfirmarPDF';
import { EtapaDetalhamentoVistoriaLigacaoNova } from '@/atendimento/pedidoLigacao/EtapaDetalhamentoVistoriaLigacaoNova';
import { EtapaPedidoLigacao } from '@/atendimento/pedidoLigacao/EtapaPedidoLigacao';
import { EtapaVistoriaPedidoLigacaoTransformador } from '@/atendimento/pedidoLigacao/EtapaVistoriaPedidoLigacaoTransformador';
import { EtapaDetalhamentoVistoriaPadraoMedicao } from '@/atendimento/vistoriaPadrao/EtapaDetalhamentoVistoriaPadraoMedicao';
import { EtapaDetalhamentoVistoriaUc } from '@/atendimento/vistoriaUc/EtapaDetalhamentoVistoriaUc';
import { EnumTipoEtapa as Tipo, EnumSolicitacoesOrigem as Origem, type Tabela } from '@/enums';

import { EtapaConclusao } from './conclusao/EtapaConclusao';
import { DECISOES } from './decisoes';
import { EtapaDeslocamento } from './deslocamento/EtapaDeslocamento';
import { EtapaSaida } from './deslocamento/EtapaSaida';
import { EtapaConfirmarBoletim } from './EtapaConfirmarBoletim';

/** For the first two each kind of service has a form; no order has the others. */
type SemFormulario =
  | typeof Tipo.ConfirmarBoletim
  | typeof Tipo.Detalhamento
  | typeof Tipo.Suspensao
  | typeof Tipo.PedidoReligacao;

/**
 * These components are rendered without props, so a form that needs one can't simply be added. The
 * step types left out by SemFormulario find nothing here; Suspensao and PedidoReligacao have their
 * forms below, as origins of a detailing step.
 */
const ETAPAS: Tabela<Exclude<Tipo, SemFormulario>, ComponentType> = {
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
  // Handled before the tables because this form needs the origin as a prop. An origin without
  // decisions gets no form, and the tables aren't tried for it.
  if (tipo === Tipo.ConfirmarBoletim) return DECISOES[origem] && <EtapaConfirmarBoletim origem={origem} />;
  // The origin matters only for Detalhamento: with VistoriaLigacaoNovaAltaTensao it gives
  // EtapaDetalhamentoVistoriaLigacaoNova, while Fotos gives EtapaFotos whatever the origin. The
  // capital in the name is required, as JSX would take a lowercase one for an HTML tag.
  const Etapa = tipo === Tipo.Detalhamento ? DETALHAMENTOS[origem] : ETAPAS[tipo];
  // An origin missing from DETALHAMENTOS leaves Etapa undefined, which React shows as nothing;
  // without the guard, rendering it would throw.
  return Etapa && <Etapa />;
}
