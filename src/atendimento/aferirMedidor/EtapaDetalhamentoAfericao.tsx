/*
 * Builds the wizard step for a meter exchange as a list of sections: the removal of the old meter
 * and, if a new one was installed, the new meter and the seals. The answer in the removal form
 * decides how many sections there are, while the stored answer decides how the wizard goes on. All
 * of it appears under SeExecutado, which has its own text for a cancelled inspection.
 */
import { useState } from 'react';

import { EtapaEmSecoes } from '@/atendimento/assistente/EtapaEmSecoes';
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { SeExecutado } from '@/atendimento/decisao/SeExecutado';
import { useConsulta } from '@/componentes/useConsulta';
import { EnumEtapas as Etapa, EnumFluxoEtapas as Fluxo, EnumSimNaoString } from '@/enums';

import {
  getAplicTrocaMedidorSolicitacao,
  getAplicBoletimAfericaoResultSolicitacao,
  getAplicTrocaMedidor,
} from './aferirMedidor';
import { oferecerAviso } from './formularioTroca';
import { LacresDaTroca } from './Lacres';
import { NovoMedidor } from './NovoMedidor';
import { RetiradaMedidor, type Retirada } from './RetiradaMedidor';

function Troca() {
  const { id, solicitacao } = useIniciarEncaminhamento().encaminhamento;
  // Reads the stored answer afresh at each call. Without a record it gives false, as undefined is
  // not equal to `sim`.
  const temNovo = async () => {
    const gravada = await getAplicBoletimAfericaoResultSolicitacao().ler(solicitacao.id);
    return gravada?.novoMedidorInstaladoRetirada === EnumSimNaoString.sim;
  };
  const gravado = useConsulta(temNovo);
  const [retirada, setRetirada] = useState<Pick<Retirada, 'novoMedidorInstaladoRetirada'>>();
  // The answer in the open form comes before the stored one, so the sections appear or go as soon
  // as the crew changes it. Until the form reports one, the stored answer counts; while that is
  // still being read, only the removal shows.
  const comNovo = retirada?.novoMedidorInstaladoRetirada ?? gravado;

  const daRetirada = {
    step: Etapa.RetiradaMedidor,
    nome: 'retirada',
    form: <RetiradaMedidor naEtapa aoMudar={setRetirada} />,
    fechada: 'Informe os dados da retirada do medidor.',
    // A function, so that the answer is read when the flow is needed and not when the section is
    // rendered. With a new meter the wizard follows on to its step; without one it skips.
    fluxo: async () => ((await temNovo()) ? Fluxo.SeguirEtapa : Fluxo.PularEtapa),
  };
  const doNovo = [
    {
      step: Etapa.NovoMedidor,
      nome: 'novoMedidor',
      form: <NovoMedidor hospede="cartao" />,
      fechada: 'Informe os dados do novo medidor.',
      fluxo: Fluxo.SeguirEtapa,
    },
    {
      step: Etapa.Lacres,
      nome: 'lacres',
      form: <LacresDaTroca naEtapa />,
      fechada: 'Informe os dados dos lacres.',
      // Seals have no single record to look for, so the section asks whether the exchange has any.
      jaGravada: () => getAplicTrocaMedidor().possuiLacres(solicitacao.id),
      fluxo: Fluxo.Padrao,
      depois: () => oferecerAviso(id),
    },
  ];
  return <EtapaEmSecoes secoes={comNovo ? [daRetirada, ...doNovo] : [daRetirada]} />;
}

export const EtapaDetalhamentoAfericao = () => (
  <SeExecutado getDecisao={getAplicTrocaMedidorSolicitacao} cancelado="Vistoria de troca medidor cancelada.">
    <Troca />
  </SeExecutado>
);
