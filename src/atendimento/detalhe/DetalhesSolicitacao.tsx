/*
 * Shows a request under a header with tabs and offers the button that starts the service. Tabs
 * come from the ABAS table, filtered for this request, while useIniciarAtendimento supplies both
 * the start action and the flag that shows it as running.
 */
import type { RouteProp } from '@react-navigation/native';
import { useState, type ComponentType } from 'react';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { tituloDe } from '@/atendimento/tituloSolicitacao';
import { Abas } from '@/componentes/Abas';
import { AcoesFlutuantes } from '@/componentes/AcoesFlutuantes';
import { Header } from '@/componentes/Header';
import { paleta } from '@/componentes/tema';
import { BackgroundPadrao } from '@/componentes/vistas';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumEnfaseBotao } from '@/enums';

import { AbaServico } from './AbaServico';
import { useIniciarAtendimento } from './useIniciarAtendimento';

interface Aba {
  titulo: string;
  conteudo: ComponentType;
  /**
   * Without this test the tab is shown for every request.
   */
  quando?: (solicitacao: Solicitacao) => boolean;
}

const ABAS: Aba[] = [{ titulo: 'Serviço', conteudo: AbaServico }];

interface Props {
  /**
   * Optional throughout: with no route or no parameters the start button is shown, and only a
   * truthy ocultarBotoesFlutuantes hides it.
   */
  route?: RouteProp<Record<string, { ocultarBotoesFlutuantes?: boolean } | undefined>>;
}

/** All that the utility knows of a request, and the way into the wizard. From there it is only looked at. */
export function DetalhesSolicitacao({ route }: Props) {
  const { solicitacao } = useIniciarEncaminhamento().encaminhamento;
  // A position in the filtered list, not in ABAS.
  const [indice, setIndice] = useState(0);
  const [iniciando, iniciar] = useIniciarAtendimento();
  // The ?? replaces only a missing result, so a test that returns false does hide its tab.
  const abas = ABAS.filter(({ quando }) => quando?.(solicitacao) ?? true);

  return (
    <BackgroundPadrao>
      <Header canGoBack titulo={tituloDe(solicitacao)} corFundo={paleta.colors.gradient.azul} />
      <Abas abas={abas} indice={indice} aoMudar={setIndice} />
      {!route?.params?.ocultarBotoesFlutuantes && (
        <AcoesFlutuantes
          acoes={[
            {
              enfase: EnumEnfaseBotao.Baixa,
              color: paleta.colors.padroes.verde,
              conteudo: { label: 'Iniciar' },
              loading: iniciando,
              onPress: iniciar,
            },
          ]}
        />
      )}
    </BackgroundPadrao>
  );
}
