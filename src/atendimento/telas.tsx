import type { ComponentType } from 'react';

import { EnumTipoEtapa as Tipo, EnumSolicitacoesOrigem as Origem } from '@/enums';

import { EtapaSemFormulario } from './assistente/EtapaSemFormulario';
import { EtapaDetalhamentoPedidoReligacao, EtapaDetalhamentoSuspensao } from './corte/EtapaDetalhamentoCorte';
import { DECISOES } from './decisao/decisoes';
import { EtapaConfirmarBoletim } from './decisao/EtapaConfirmarBoletim';
import { EtapaDetalhamentoMedicaoTensao } from './medicaoTensao/EtapaDetalhamentoMedicaoTensao';

const ETAPAS: { [tipo in Tipo]?: ComponentType } = {};

/** What is recorded of the service itself. */
const DETALHAMENTOS: { [origem in Origem]?: ComponentType } = {
  [Origem.MedicaoTensao]: EtapaDetalhamentoMedicaoTensao,
  [Origem.Suspensao]: EtapaDetalhamentoSuspensao,
  [Origem.PedidoReligacao]: EtapaDetalhamentoPedidoReligacao,
};

/** The form of a step, in the wizard. */
export function renderChildren(tipo: Tipo, origem: Origem) {
  if (tipo === Tipo.ConfirmarBoletim && DECISOES[origem]) return <EtapaConfirmarBoletim origem={origem} />;
  const Etapa = (tipo === Tipo.Detalhamento ? DETALHAMENTOS[origem] : ETAPAS[tipo]) ?? EtapaSemFormulario;
  return <Etapa />;
}
