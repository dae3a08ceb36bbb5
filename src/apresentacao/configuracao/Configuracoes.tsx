/*
 * Shows the settings in three tabs and can open on a tab named by the route.
 */
import { useNavigation, type StaticScreenProps } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { Abas } from '@/componentes/Abas';
import { Header } from '@/componentes/Header';
import { paleta } from '@/componentes/tema';
import { BackgroundPadrao } from '@/componentes/vistas';
import { EnumConfiguracoesTabs } from '@/enums';

import { ConfiguracoesGerais } from './ConfiguracoesGerais';
import { Impressao } from './Impressao';
import { Recursos } from './Recursos';

/**
 * The order matters: the index and `openTab` are used as positions in this list, so it has to
 * follow the values of `EnumConfiguracoesTabs`.
 */
const ABAS = [
  { titulo: 'Geral', conteudo: ConfiguracoesGerais },
  { titulo: 'Impressao', conteudo: Impressao },
  { titulo: 'Recursos', conteudo: Recursos },
];

/** The crew sees first where it is. */
const ATE_ABRIR_MS = 1000;

type Props = StaticScreenProps<{ openTab?: EnumConfiguracoesTabs } | undefined>;

/** The settings. Who comes from a failed print gets the printer's tab. */
export function Configuracoes({ route: { params } }: Props) {
  const navegacao = useNavigation();
  const [indice, setIndice] = useState<number>(EnumConfiguracoesTabs.Geral);
  const openTab = params?.openTab;
  useEffect(() => {
    // Setting the param back runs this effect again. A cleanup that cleared the timer would
    // therefore cancel the tab change still waiting. The reset also lets a later visit with the
    // same `openTab` count as a change.
    if (!openTab) return;
    setTimeout(() => setIndice(openTab), ATE_ABRIR_MS);
    navegacao.setParams({ openTab: EnumConfiguracoesTabs.Geral });
  }, [openTab, navegacao]);

  return (
    <BackgroundPadrao>
      <Header canGoBack titulo="Configurações" corFundo={paleta.colors.gradient.verde} />
      <Abas abas={ABAS} indice={indice} aoMudar={setIndice} />
    </BackgroundPadrao>
  );
}
