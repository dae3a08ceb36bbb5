import type { RouteProp } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import type { ComponentType } from 'react';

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

const Pilha = createStackNavigator();

const TELAS: [rota: string, tela: ComponentType][] = [
  ['DetalhesSolicitacao', DetalhesSolicitacao],
  ['IniciarSolicitacao', IniciarSolicitacao],
];

/** Windows over the screen that opened them. */
const JANELAS: [rota: string, tela: ComponentType][] = [
  ['ModalSolicitacaoApr', ModalSolicitacaoApr],
  ['MapaSolicitacao', MapaSolicitacao],
  ['Modal', ModalReprovacao],
  ['ModalNotaServico', ModalNotaServico],
  ['ModalNovoTransformadorCorrentePotencial', ModalNovoTransformadorCorrentePotencial],
  ['ModalNovoTransformadorServico', ModalNovoTransformadorServico],
  ['ModalReprovacaoPadrao', ModalReprovacaoPadrao],
  ['ModalReprovacaoPedidoLigacao', ModalReprovacaoPedidoLigacao],
  ['ModalSoliciticaoNovaFase', ModalSoliciticaoNovaFase],
  ['ModalSoliciticaoObservacao', ModalSoliciticaoObservacao],
  ['ModalSolicitacaoFotos', ModalSolicitacaoFotos],
  ['ModalSoliciticaoTermoNotificacao', ModalSoliciticaoTermoNotificacao],
  ['ModalVistoriaDetalhes', ModalVistoriaDetalhes],
  ['ModalTrocaMedidor', ModalTrocaMedidor],
  ['ModalTrocaMedidorExecucao', ModalTrocaMedidorExecucao],
  ['ModalInserirManobra', ModalInserirManobra],
  ['ModalManobrasProgramadas', ModalManobrasProgramadas],
  ['ModalMateriais', ModalMateriais],
  ['ModalSolicitacaoLacre', ModalSolicitacaoLacre],
];

interface Props {
  route: RouteProp<Record<string, { codigoEncaminhamento: number }>>;
}

/** One work order: its details, the wizard, and every window that these open. */
export function DetalhesSolicitacaoNavigator({ route: { params } }: Props) {
  const opcoes = useOpcoesDePilha();
  return (
    <IniciarEncaminhamentoProvider codigoEncaminhamento={params.codigoEncaminhamento}>
      <Pilha.Navigator screenOptions={opcoes}>
        {TELAS.map(([rota, tela]) => (
          <Pilha.Screen key={rota} name={rota} component={tela} />
        ))}
        <Pilha.Group screenOptions={{ presentation: 'transparentModal' }}>
          {JANELAS.map(([rota, tela]) => (
            <Pilha.Screen key={rota} name={rota} component={tela} />
          ))}
        </Pilha.Group>
      </Pilha.Navigator>
    </IniciarEncaminhamentoProvider>
  );
}
