/*
 * Shows the wizard of one order: its steps are restored first, then drawn as cards with floating
 * buttons for the open step. The steps live in the store, while the order itself comes from the
 * wizard's context, and the buttons reach the open step through acionar. A reversal can start from
 * the menu or from the question about an expired cut; both use the same estornar, and while it
 * runs the cards and buttons give way to a waiting screen. An order taken back by the back office
 * closes the menu and is handed to lerAberta.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';

import { setLastStep } from '@/atendimento/acoesEtapas';
import { CardExpandido } from '@/atendimento/assistente/CardExpandido';
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { getAplicSuspensaoFornecimentoSolicitacao } from '@/atendimento/corte/corte';
import { grupoFeito } from '@/atendimento/fluxoEtapas';
import { DateUtils } from '@/base/datas';
import type { AcaoComIcone } from '@/componentes/acaoComIcone';
import { AcoesFlutuantes, type AcaoFlutuante } from '@/componentes/AcoesFlutuantes';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { Header } from '@/componentes/Header';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { ModalOptions } from '@/componentes/ModalOptions';
import { perguntar } from '@/componentes/perguntar';
import { Rolagem } from '@/componentes/Rolagem';
import { espacos, paleta } from '@/componentes/tema';
import { useJanelaDeixada } from '@/componentes/useJanelaDeixada';
import { useNavegacao } from '@/componentes/useNavegacao';
import { ViewBase } from '@/componentes/ViewBase';
import { BackgroundPadrao, FooterView } from '@/componentes/vistas';
import type { Encaminhamento } from '@/domain/encaminhamento';
import {
  EnumEnfaseBotao,
  EnumEtapaEncaminhamento,
  EnumEtapas,
  EnumOrientacao,
  EnumSituacaoEncaminhamento,
  EnumSolicitacoesOrigem as Origem,
  EnumTipoDialogo,
  EnumTipoEtapa as Tipo,
} from '@/enums';
import { useAppDispatch, useAppSelector } from '@/estado/estado';
import { registrarErro } from '@/platform/relatorioErros';
import { mostrarToast } from '@/platform/toastSistema';
import { TOQUE_DUPLO_MS } from '@/platform/toque';
import { getAplicEstorno } from '@/visita/estorno';
import { renderChildren } from '@/visita/telas';
import { tituloDe } from '@/visita/tituloSolicitacao';

import { retomarEtapas } from './retomarEtapas';
import { useAcoesDoMenu } from './useAcoesDoMenu';
import { useCartoes } from './useCartoes';
import { useEstorno } from './useEstorno';
import { useOrdemAberta } from './useOrdemAberta';

const { verde, vermelho, laranja, cinza } = paleta.colors.padroes;

/** A crew that helps doesn't cut. */
const prazoExpirado = ({ auxilio, solicitacao: { origem, validadeSolicitacao } }: Encaminhamento) =>
  !auxilio && origem === Origem.Suspensao && DateUtils.calculaDiasRestantes(validadeSolicitacao) === 0;

const PRAZO_EXPIRADO =
  'O prazo de execução do corte está expirado. Deseja continuar?\nOBS: Se continuar será gerado um corte indevido e uma religação de urgência.';

/** The first button appears where "Iniciar" was pressed: a double press mustn't reach it. */
function useAssentada(): boolean {
  // With a double press time of 0 the buttons can be used from the first drawing on.
  const [assentada, setAssentada] = useState(!TOQUE_DUPLO_MS);
  useEffect(() => {
    const espera = setTimeout(() => setAssentada(true), TOQUE_DUPLO_MS);
    // Leaving early cancels the timer, so it can't set the state of a screen that is gone.
    return () => clearTimeout(espera);
  }, []);
  return assentada;
}

/** The crew is asked whether it cuts the supply after the deadline, as long as it still can. */
function usePrazo(estornar: () => Promise<void>): void {
  // The question depends on the order's stage. Before the departure, refusing to go on just leaves
  // the wizard; after it, refusing leads to a second question and then to the reversal.
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id, solicitacao, etapa } = encaminhamento;
  const { voltar } = useNavegacao();
  /** What is recorded before the departure is an earlier visit's. */
  const foiResolvida = useEffectEvent(
    async () =>
      etapa !== EnumEtapaEncaminhamento.Pendente &&
      ((await getAplicSuspensaoFornecimentoSolicitacao().ler(solicitacao.id)) !== null ||
        (await getAplicEstorno().foiExecutado(id))),
  );
  // An explicit "no" is what counts. An undefined answer, as well as a "yes", leaves the wizard
  // open and changes nothing.
  const tratarResposta = useEffectEvent(async (continuar?: boolean) => {
    if (continuar !== false) return;
    if (etapa === EnumEtapaEncaminhamento.Pendente) voltar();
    else if (await perguntar('Será realizado o estorno da solicitação.\nDeseja continuar?')) await estornar();
  });
  const expirado = prazoExpirado(encaminhamento);
  // The effect depends on expirado alone, so other changes to the order don't ask the question
  // again. The two effect events still read the latest order when they are called.
  useEffect(() => {
    if (!expirado) return;
    // The check reads the database first. If the screen closes or the deadline changes meanwhile,
    // the cleanup sets this to false and the question isn't shown.
    let aberta = true;
    const conferir = async () => {
      // A failed read is handed to registrarErro, so it doesn't end as an unhandled rejection.
      const resolvida = await foiResolvida().catch(registrarErro);
      if (resolvida || !aberta) return;
      await tratarResposta(await perguntar(PRAZO_EXPIRADO, { tipo: EnumTipoDialogo.Atencao }));
    };
    void conferir();
    return () => {
      aberta = false;
    };
  }, [expirado]);
}

/** What the crew can do with the open step. */
function useBotoesDaEtapa(acoesDoMenu: AcaoComIcone[]): AcaoFlutuante[] {
  // Returns the buttons of the active step. Most steps get their own button and the menu; the
  // decision step gets EXECUTAR and CANCELAR, the PDF step gets one more for going on, and the
  // departure has no menu.
  const { isLoadingBotao, isExecutarEnabled, acionar } = useIniciarEncaminhamento();
  const { ActiveStep, ActiveTypeStep, RequestSteps } = useAppSelector(({ etapas }) => etapas);
  const assentada = useAssentada();
  const concluida = grupoFeito(RequestSteps, Tipo.Conclusao);
  // A caller's enable is combined with the two general conditions and can't override them: even
  // with enable true, a button stays off during the double press time and while an action is
  // loading. The remaining settings come last and replace the defaults, such as the green colour.
  const botao = (
    label: string,
    acao: Parameters<typeof acionar>[0],
    { enable = true, ...resto }: Partial<AcaoFlutuante> = {},
  ): AcaoFlutuante => ({
    enfase: EnumEnfaseBotao.Baixa,
    color: verde,
    conteudo: { label },
    enable: enable && assentada && !isLoadingBotao,
    onPress: () => acionar(acao),
    ...resto,
  });
  // The label belongs to the step and not to its group, so the groups are flattened before the
  // search. Until a matching step is found the label is empty.
  const etapaAtiva = RequestSteps.flatMap(({ Steps }) => Steps).find(({ step }) => step === ActiveStep);
  const principal = botao(etapaAtiva?.buttonText ?? '', 'validarCategoria', { loading: isLoadingBotao });
  const menu: AcaoFlutuante = {
    enfase: EnumEnfaseBotao.Media,
    orientation: EnumOrientacao.Esquerda,
    conteudo: { iconName: 'menu' },
    // Built without botao, so the menu can be opened while an action is loading. Its items are
    // those of the latest drawing.
    onPress: () => ModalOptions.abrir({ titulo: 'Ações do atendimento', itens: acoesDoMenu }),
  };

  // Once the conclusion group is done the decision is closed: both buttons turn grey and can't be
  // pressed.
  if (ActiveTypeStep === Tipo.ConfirmarBoletim) {
    return [
      botao('EXECUTAR', 'validarExecutar', {
        color: isExecutarEnabled || concluida ? cinza : verde,
        enable: !concluida,
        loading: isLoadingBotao,
      }),
      botao('CANCELAR', 'validarCancelar', {
        enfase: EnumEnfaseBotao.Media,
        color: concluida ? cinza : vermelho,
        enable: !concluida,
        orientation: EnumOrientacao.Esquerda,
      }),
    ];
  }
  if (ActiveStep === EnumEtapas.Pdf) {
    return [botao('PRÓXIMA ETAPA', 'validarContinuar', { color: laranja }), principal, menu];
  }
  // At the departure the crew has nothing but the step's own button, so a reversal can't be
  // reached from this menu yet.
  return ActiveStep === EnumEtapas.PartidaInicio ? [principal] : [principal, menu];
}

/** A card for each group of steps, and the buttons that act on the open one. */
function Assistente() {
  const { id, solicitacao, situacao } = useIniciarEncaminhamento().encaminhamento;
  const { ActiveStep, ActiveTypeStep, RequestSteps, estaAberto, pressionar } = useCartoes();
  const { voltarPara, abrir } = useNavegacao();
  const dispatch = useAppDispatch();
  const lerAberta = useOrdemAberta();
  // One estornar serves the menu and the deadline question, so estornando covers both ways in.
  const [estornando, estornar] = useEstorno();
  usePrazo(estornar);
  useJanelaDeixada(id, 'IniciarSolicitacao');

  const resgatada = situacao === EnumSituacaoEncaminhamento.Resgatada;
  // The menu is drawn outside this component and wouldn't go away with the wizard, so it is closed
  // explicitly.
  const sairDaResgatada = useEffectEvent(() => {
    ModalOptions.fechar();
    void lerAberta();
  });
  useEffect(() => {
    if (resgatada) sairDaResgatada();
  }, [resgatada]);

  const abrirFotos = () => abrir('ModalSolicitacaoFotos');
  // The first unfinished group has the turn. It is undefined once all are finished, and then the
  // menu has no step to demand first.
  const naVez = RequestSteps.find(({ Completed }) => !Completed);
  // A menu item may ask for a group that isn't due. An open card stays as it is, the active or a
  // finished one is pressed, and the group whose turn it is becomes active through setLastStep. A
  // later one gives a message: with travel and APR finished, asking for the manoeuvres names
  // "Confirmar PDF" as the step to conclude first.
  const acoesDoMenu = useAcoesDoMenu(estornar, tipo => {
    const grupo = RequestSteps.find(({ StepType }) => StepType === tipo);
    if (!grupo || estaAberto(tipo)) return;
    if (tipo === ActiveTypeStep || grupo.Completed) pressionar(grupo, abrirFotos);
    else if (grupo === naVez) dispatch(setLastStep());
    else if (naVez) mostrarToast(`Conclua antes a etapa "${Tipo.descricao[naVez.StepType]}".`);
  });
  const botoes = useBotoesDaEtapa(acoesDoMenu);

  // Photos appear here once the travel group is done. Both icons hide during a reversal, because
  // they would open other screens over it.
  const icones: AcaoComIcone[] = [
    {
      descricao: 'Fotos',
      icone: { tipo: 'photo-camera' },
      esconde: estornando || !grupoFeito(RequestSteps, Tipo.Deslocamento),
      acao: abrirFotos,
    },
    {
      descricao: 'Detalhes',
      icone: { tipo: 'description' },
      esconde: estornando,
      acao: () => abrir('DetalhesSolicitacao', { ocultarBotoesFlutuantes: true }),
    },
  ];

  // During a reversal the way back is closed too. The photo card's extra button is disabled while
  // neither that card nor the first group is complete. At PartidaFinal the floating buttons are
  // left out.
  return (
    <ViewBase>
      <Header
        titulo={tituloDe(solicitacao)}
        canGoBack={!estornando}
        onPressBack={() => voltarPara('DashboardScreen')}
        acoes={icones}
      />
      {estornando ? (
        <LoadingScreen texto="Realizando estorno..." />
      ) : (
        <Rolagem contentContainerStyle={estilos.cartoes}>
          {RequestSteps.map(grupo => (
            <CardExpandido
              key={grupo.StepType}
              typeStep={grupo.StepType}
              completed={grupo.Completed}
              aberto={estaAberto(grupo.StepType)}
              onPress={() => pressionar(grupo, abrirFotos)}
              acaoAdicional={
                grupo.StepType === Tipo.Fotos
                  ? {
                      nome: grupo.Completed ? 'Editar' : 'Adicionar',
                      disabled: !grupo.Completed && !RequestSteps[0].Completed,
                      acao: abrirFotos,
                    }
                  : undefined
              }
            >
              {renderChildren(grupo.StepType, solicitacao.origem)}
            </CardExpandido>
          ))}
          <FooterView />
        </Rolagem>
      )}
      {!estornando && ActiveStep !== EnumEtapas.PartidaFinal && <AcoesFlutuantes acoes={botoes} />}
    </ViewBase>
  );
}

/** The wizard of an order, however the crew gets there. */
export function IniciarSolicitacao() {
  const { encaminhamento } = useIniciarEncaminhamento();
  // The restoring comes before Assistente is shown, because its hooks and cards read the steps
  // from the store. If it fails, the error is shown with a way to try again, and reler repeats the
  // reading.
  const { fase, reler } = useLeitura(() => retomarEtapas(encaminhamento));
  return (
    <BackgroundPadrao>
      <Leitura fase={fase} reler={reler}>
        <Assistente />
      </Leitura>
    </BackgroundPadrao>
  );
}

const estilos = StyleSheet.create({ cartoes: { paddingVertical: espacos.pequeno } });
