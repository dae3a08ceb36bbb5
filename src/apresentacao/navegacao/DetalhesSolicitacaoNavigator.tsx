/*
 * Gathers the screens of one work order in a nested stack: two full screens, and a group of
 * transparent modals that leave visible what lies beneath. The provider around the stack takes the
 * order's number from the route, so the details, the wizard and all windows share one context for
 * that order. The keys of the static object are the route names, and the type RotasDaOrdem is
 * derived from them. Drafts may carry such a name as well, as the test beside it does, so renaming
 * a window reaches beyond this stack.
 */
import type { StaticParamList, StaticScreenProps } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';

import { MapaSolicitacao } from '@/apresentacao/mapa/MapaSolicitacao';
import { ModalTrocaMedidor } from '@/atendimento/aferirMedidor/ModalTrocaMedidor';
import { ModalSolicitacaoApr } from '@/atendimento/apr/ModalSolicitacaoApr';
import { IniciarEncaminhamentoProvider } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { ModalSolicitacaoFotos } from '@/atendimento/fotos/ModalSolicitacaoFotos';
import { ModalSolicitacaoLacre } from '@/atendimento/lacres/ModalSolicitacaoLacre';
import { ModalInserirManobra } from '@/atendimento/manobras/ModalInserirManobra';
import { ModalManobrasProgramadas } from '@/atendimento/manobras/ModalManobrasProgramadas';
import { ModalMateriais } from '@/atendimento/materiais/ModalMateriais';
import { ModalNotaServico } from '@/atendimento/notaServico/ModalNotaServico';
import { ModalSoliciticaoNovaFase } from '@/atendimento/novaFase/ModalSoliciticaoNovaFase';
import { ModalSoliciticaoObservacao } from '@/atendimento/observacao/ModalSoliciticaoObservacao';
import {
  ModalNovoTransformadorCorrentePotencial,
  ModalNovoTransformadorServico,
} from '@/atendimento/pedidoLigacao/ModaisTransformador';
import { ModalSoliciticaoTermoNotificacao } from '@/atendimento/termoNotificacao/ModalSoliciticaoTermoNotificacao';
import { ModalTrocaMedidorExecucao } from '@/atendimento/vistoriaUc/ModalTrocaMedidorExecucao';
import { ModalVistoriaDetalhes } from '@/atendimento/vistoriaUc/ModalVistoriaDetalhes';
import { IniciarSolicitacao } from '@/visita/assistente/IniciarSolicitacao';
import { DetalhesSolicitacao } from '@/visita/detalhe/DetalhesSolicitacao';
import {
  ModalReprovacao,
  ModalReprovacaoPadrao,
  ModalReprovacaoPedidoLigacao,
} from '@/visita/ModalReprovacao';

import { useOpcoesDePilha } from './useOpcoesDePilha';

/**
 * DetalhesSolicitacao stands first and is thereby the initial route when nothing else is asked
 * for. The windows take their presentation from the group, so one added outside it would open as
 * an ordinary card.
 */
const Pilha = createStackNavigator({
  screens: { DetalhesSolicitacao, IniciarSolicitacao },
  groups: {
    // Windows over the screen that opened them.
    janelas: {
      screenOptions: { presentation: 'transparentModal' },
      screens: {
        ModalSolicitacaoApr,
        MapaSolicitacao,
        Modal: ModalReprovacao,
        ModalNotaServico,
        ModalNovoTransformadorCorrentePotencial,
        ModalNovoTransformadorServico,
        ModalReprovacaoPadrao,
        ModalReprovacaoPedidoLigacao,
        ModalSoliciticaoNovaFase,
        ModalSoliciticaoObservacao,
        ModalSolicitacaoFotos,
        ModalSoliciticaoTermoNotificacao,
        ModalVistoriaDetalhes,
        ModalTrocaMedidor,
        ModalTrocaMedidorExecucao,
        ModalInserirManobra,
        ModalManobrasProgramadas,
        ModalMateriais,
        ModalSolicitacaoLacre,
      },
    },
  },
});
/**
 * Made once, outside the component. A component type created during render would differ each time,
 * and React would mount the stack anew and lose its screens.
 */
const Telas = Pilha.getComponent();

export type RotasDaOrdem = StaticParamList<typeof Pilha>;

/**
 * The getId of the parent stack reads codigoEncaminhamento from these same parameters, so it is
 * needed even when the aim is only to change the inner screen. React Navigation itself acts on
 * screen and pop; the component below reads neither.
 */
type Props = StaticScreenProps<{
  codigoEncaminhamento: number;
  screen?: keyof RotasDaOrdem;
  /** Back to that screen where it lies below. */
  pop?: true;
}>;

/** One work order: its details, the wizard, and every window that these open. */
export function DetalhesSolicitacaoNavigator({ route: { params } }: Props) {
  return (
    <IniciarEncaminhamentoProvider codigoEncaminhamento={params.codigoEncaminhamento}>
      <Telas screenOptions={useOpcoesDePilha()} />
    </IniciarEncaminhamentoProvider>
  );
}
