/*
 * Shows a single button that opens the materials sheet, and answers the step's category check with
 * avancar alone, without reading what has been entered.
 */
import { avancar } from '@/atendimento/acoesEtapas';
import { useEtapa } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { BotaoBase } from '@/componentes/BotaoBase';
import { useNavegacao } from '@/componentes/useNavegacao';

/** The crew may go on without any materials. */
export function EtapaLancarMateriais() {
  const { abrir } = useNavegacao();
  useEtapa({ validarCategoria: () => avancar() });
  return <BotaoBase conteudo={{ label: 'Lançar materiais' }} onPress={() => abrir('ModalMateriais')} />;
}
