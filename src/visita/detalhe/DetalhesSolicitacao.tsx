/*
 * Puts together the screen of one request: a header, the tabs that suit it and two floating
 * buttons. ABAS is a fixed table whose conditions are tested against the request at each render,
 * and the tabs get no props. Starting is left to useIniciarAtendimento, while giving up goes
 * through the modal, which calls back once it is done so that the screen can be left.
 */
import type { StaticScreenProps } from '@react-navigation/native';
import { useState, type ComponentType } from 'react';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { Abas } from '@/componentes/Abas';
import { AcoesFlutuantes } from '@/componentes/AcoesFlutuantes';
import { Header } from '@/componentes/Header';
import { paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { BackgroundPadrao } from '@/componentes/vistas';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumEnfaseBotao, EnumOrientacao, EnumSolicitacoesOrigem as Origem } from '@/enums';
import { tituloDe } from '@/visita/tituloSolicitacao';

import { AbaEquipamento } from './AbaEquipamento';
import { AbaFaturas, Reavisos } from './AbaFaturas';
import { AbaPdf } from './AbaPdf';
import { AbaReprovacaoVistoria } from './AbaReprovacaoVistoria';
import { AbaServico } from './AbaServico';
import { AbaUC } from './AbaUC';
import { ModalDesistenciaServico } from './ModalDesistenciaServico';
import { useConferenciaDoLugar } from './useConferenciaDoLugar';
import { useIniciarAtendimento } from './useIniciarAtendimento';

interface Aba {
  titulo: string;
  conteudo: ComponentType;
  /**
   * A tab without a condition is shown for each request, through the ?? true in the filter below.
   */
  quando?: (solicitacao: Solicitacao) => boolean;
}

const comUc = ({ uc }: Solicitacao) => Boolean(uc);

/**
 * The order of this table is the order of the tabs on the screen.
 */
const ABAS: Aba[] = [
  { titulo: 'Serviço', conteudo: AbaServico },
  { titulo: 'UC', conteudo: AbaUC, quando: comUc },
  { titulo: 'Equipamento', conteudo: AbaEquipamento, quando: comUc },
  { titulo: 'PDF', conteudo: AbaPdf, quando: ({ quedaEnergia }) => quedaEnergia },
  { titulo: 'Reavisos', conteudo: Reavisos, quando: ({ origem }) => origem === Origem.Suspensao },
  {
    titulo: 'Faturas',
    conteudo: AbaFaturas,
    // Hidden only when both hold: an outage whose origin is PedidoLigacao. An outage of another
    // origin keeps the tab, and so does a PedidoLigacao without an outage.
    quando: ({ quedaEnergia, origem }) => !quedaEnergia || origem !== Origem.PedidoLigacao,
  },
  {
    titulo: 'Vistoria reprovada',
    conteudo: AbaReprovacaoVistoria,
    // The check of the length spares the crew an empty tab, as AbaReprovacaoVistoria renders
    // nothing without an analysis.
    quando: ({ origem, analiseVistoriaPedidoLigacao }) =>
      origem === Origem.VistoriaLigacaoNova && analiseVistoriaPedidoLigacao.length > 0,
  },
];

/**
 * Opened without params, the screen shows its buttons. They go away only when
 * ocultarBotoesFlutuantes is true.
 */
type Props = StaticScreenProps<{ ocultarBotoesFlutuantes?: boolean } | undefined>;

/** All that the utility knows of a request, and the way into the wizard. From there it is only looked at. */
export function DetalhesSolicitacao({ route: { params } }: Props) {
  const { solicitacao } = useIniciarEncaminhamento().encaminhamento;
  // A position in the filtered list, not in ABAS: 3 is "PDF" for a consumer's outage but
  // "Reavisos" for a suspension. If a condition changes while the screen is open, the same number
  // can mean another tab.
  const [indice, setIndice] = useState(0);
  const [iniciando, iniciar] = useIniciarAtendimento();
  const [desistindo, setDesistindo] = useState(false);
  const { voltar } = useNavegacao();
  useConferenciaDoLugar();
  // Runs after the order has been given up, not when the modal is merely closed, which leaves the
  // crew on this screen.
  const aoDesistir = () => {
    setDesistindo(false);
    voltar();
  };
  const abas = ABAS.filter(({ quando }) => quando?.(solicitacao) ?? true);

  return (
    <BackgroundPadrao>
      <Header canGoBack titulo={tituloDe(solicitacao)} corFundo={paleta.colors.gradient.azul} />
      <Abas abas={abas} indice={indice} aoMudar={setIndice} />
      {!params?.ocultarBotoesFlutuantes && (
        <AcoesFlutuantes
          acoes={[
            {
              enfase: EnumEnfaseBotao.Baixa,
              color: paleta.colors.padroes.verde,
              conteudo: { label: 'Iniciar' },
              loading: iniciando,
              onPress: iniciar,
            },
            {
              enfase: EnumEnfaseBotao.Media,
              orientation: EnumOrientacao.Esquerda,
              conteudo: { iconName: 'close' },
              rotulo: 'Desistir da solicitação',
              // Nothing is given up yet: this opens the modal, and the order changes only when the
              // form there is saved.
              onPress: () => setDesistindo(true),
            },
          ]}
        />
      )}
      <ModalDesistenciaServico
        isVisible={desistindo}
        escondeModal={() => setDesistindo(false)}
        handlerListener={aoDesistir}
      />
    </BackgroundPadrao>
  );
}
