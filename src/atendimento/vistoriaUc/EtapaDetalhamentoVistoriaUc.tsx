/*
 * Shows the buttons of the detailing step and decides whether the crew may go on. The check handed
 * to useEtapa first asks FOI_INFORMADA whether the result for the inspection's reason is recorded,
 * then faltaTroca whether a meter swap told of by a load change is complete. Either failure ends
 * in a notice, and only when both pass does avancar run. A missing swap also brings up a second
 * button, which opens the swap window.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { avancar } from '@/atendimento/acoesEtapas';
import { SEM_TROCA } from '@/atendimento/aferirMedidor/aferirMedidor';
import { useEtapa, useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { SeExecutado } from '@/atendimento/decisao/SeExecutado';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Dialogo } from '@/componentes/Dialogo';
import { espacos } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { EnumRazaoVistoriaUC as Razao, EnumResultadoImpedimentoAcesso } from '@/enums';

import {
  faltaTroca,
  getAplicVistoriaAlteracaoCargaSolicitacao,
  getAplicVistoriaImpedimentoAcessoSolicitacao,
  getAplicVistoriaMicrogeracaoSolicitacao,
  getAplicVistoriaSuspensaoSolicitacao,
} from './resultados';
import {
  getAplicVistoriaUcSolicitacao,
  getAplicVistoriaUnidadeConsumidoraSolicitacao,
} from './vistoriaUcSolicitacao';

const existe = (registro: object | null) => registro !== null;

/** Whether the crew has recorded what an inspection for its reason needs. Other reasons need nothing. */
const FOI_INFORMADA: { [razao in Razao]?: (codigo: number) => Promise<boolean> } = {
  [Razao.SuspensaoDeFornecimento]: codigo => getAplicVistoriaSuspensaoSolicitacao().ler(codigo).then(existe),
  [Razao.ImpedimentoAcesso]: codigo =>
    getAplicVistoriaImpedimentoAcessoSolicitacao().ler(codigo).then(existe),
  [Razao.LigacaoDeMicrogeracao]: codigo => getAplicVistoriaMicrogeracaoSolicitacao().ler(codigo).then(existe),
  [Razao.AlteracaoCarga]: codigo => getAplicVistoriaAlteracaoCargaSolicitacao().ler(codigo).then(existe),
  // This reason has no record whose existence could be tested. The result on the inspection is
  // compared instead, and a form saved with its initial Aguardando still counts as not informed.
  [Razao.DeficienciaTecnica]: async codigo => {
    const { resultadoImpedimentoAcesso } = await getAplicVistoriaUnidadeConsumidoraSolicitacao().ler(codigo);
    return resultadoImpedimentoAcesso !== EnumResultadoImpedimentoAcesso.Aguardando;
  },
};

function Vistoria() {
  const { id: codigo, vistoriaUc } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const { abrir } = useNavegacao();
  // Set once the check finds the swap incomplete; the button then stays for as long as this
  // component is mounted.
  const [semTroca, setSemTroca] = useState(false);
  const razao = vistoriaUc?.razao;

  useEtapa({
    validarCategoria: async () => {
      // A missing reason is refused. A reason without an entry, such as Avulsa, gives undefined,
      // which is not false and so passes; a plain negation would block it.
      if (razao === undefined || (await FOI_INFORMADA[razao]?.(codigo)) === false) {
        return Dialogo.abrir({ mensagem: 'Informe a vistoria' });
      }
      // For other reasons no load change is expected, and faltaTroca answers false for null
      // without reading the swap.
      const carga = await getAplicVistoriaAlteracaoCargaSolicitacao().ler(codigo);
      if (await faltaTroca(codigo, carga)) {
        setSemTroca(true);
        return Dialogo.abrir({ mensagem: SEM_TROCA });
      }
      await avancar();
    },
  });

  return (
    <View style={estilos.botoes}>
      <DefaultButton onPress={() => abrir('ModalVistoriaDetalhes')}>Informar vistoria</DefaultButton>
      {semTroca && (
        <DefaultButton onPress={() => abrir('ModalTrocaMedidorExecucao', { isAlteracaoCarga: true })}>
          Informar troca do medidor
        </DefaultButton>
      )}
    </View>
  );
}

export const EtapaDetalhamentoVistoriaUc = () => (
  <SeExecutado
    getDecisao={getAplicVistoriaUcSolicitacao}
    cancelado="Vistoria de unidade consumidora cancelada."
  >
    <Vistoria />
  </SeExecutado>
);

const estilos = StyleSheet.create({ botoes: { gap: espacos.pequeno } });
