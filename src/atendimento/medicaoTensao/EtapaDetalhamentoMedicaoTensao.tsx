/*
 * Lays out the voltage inspection as sections, shown through SeExecutado. Four sections are fixed;
 * the one for the measure taken is added while the verdict is ProcedenteRegularizado. That verdict
 * comes from the stored record until the analysis section reports a choice, which then takes
 * precedence on the screen.
 */
import { useState } from 'react';

import { EtapaEmSecoes } from '@/atendimento/assistente/EtapaEmSecoes';
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { SeExecutado } from '@/atendimento/decisao/SeExecutado';
import { useConsulta } from '@/componentes/useConsulta';
import {
  EnumAnaliseSituacaoVistoria as Veredito,
  EnumEtapas as Etapa,
  EnumFluxoEtapas as Fluxo,
} from '@/enums';

import {
  getAplicVistoriaMedicaoTensaoSolicitacao,
  getAplicVistoriaMedicaoTensaoDadosSolicitacao,
} from './medicaoTensao';
import { SecaoMedicoes } from './SecaoMedicoes';
import { SecaoServicos } from './SecaoServicos';
import { SecaoVistoria } from './SecaoVistoria';
import { SecaoAnalise, SecaoProvidencia } from './SecoesAnalise';

function Vistoria() {
  const { id } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  // The record keeps the verdict as a letter, so the enum value is translated before comparing.
  // With no record yet the answer is false.
  const foiRegularizado = async () => {
    const gravada = await getAplicVistoriaMedicaoTensaoDadosSolicitacao().ler(id);
    return gravada?.analise === Veredito.letra[Veredito.ProcedenteRegularizado];
  };
  const gravado = useConsulta(foiRegularizado);
  const [escolhido, setEscolhido] = useState<boolean>();
  // The operator must be ??, since a choice of false has to override a stored true: with || the
  // fifth section would stay after the crew picks another verdict. Until the query answers, the
  // value is undefined and four sections show.
  const regularizado = escolhido ?? gravado;

  const secoes = [
    {
      step: Etapa.Vistoria,
      nome: 'vistoria',
      form: <SecaoVistoria />,
      fechada: 'Informe os dados da vistoria',
      fluxo: Fluxo.SeguirEtapa,
    },
    {
      step: Etapa.Medicoes,
      nome: 'medicoes',
      titulo: 'Medições',
      form: <SecaoMedicoes />,
      fechada: 'Informe os dados das medições',
      fluxo: Fluxo.SeguirEtapa,
    },
    {
      step: Etapa.Servicos,
      nome: 'servicos',
      form: <SecaoServicos />,
      fechada: 'Informe os dados do serviço',
      fluxo: Fluxo.SeguirEtapa,
    },
    {
      step: Etapa.Analise,
      nome: 'analise',
      titulo: 'Analise',
      form: <SecaoAnalise aoMudarVeredito={setEscolhido} />,
      fechada: 'Informe os dados da análise',
      // Reads the store again instead of using regularizado, so the saved verdict decides whether
      // the next step is followed or skipped, not one merely picked on the screen.
      fluxo: async () => ((await foiRegularizado()) ? Fluxo.SeguirEtapa : Fluxo.PularEtapa),
    },
  ];
  const providencia = {
    step: Etapa.ProvidenciaAdotada,
    nome: 'providencia',
    form: <SecaoProvidencia />,
    fechada: 'Informe os dados da providência adotada',
    fluxo: Fluxo.Padrao,
  };
  return <EtapaEmSecoes secoes={regularizado ? [...secoes, providencia] : secoes} />;
}

export const EtapaDetalhamentoMedicaoTensao = () => (
  <SeExecutado
    getDecisao={getAplicVistoriaMedicaoTensaoSolicitacao}
    cancelado="Vistoria de unidade consumidora cancelada."
  >
    <Vistoria />
  </SeExecutado>
);
