/*
 * Shows the ZEL parameters in three tabs, with a button in the header that synchronises them. The
 * tabs read their own data when they are built, so the screen passes no values down; it replaces
 * them with a loading screen while the synchronisation runs.
 */
import { useState } from 'react';

import { Abas } from '@/componentes/Abas';
import { Header } from '@/componentes/Header';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { useOcupado } from '@/componentes/useOcupado';
import { BackgroundPadrao } from '@/componentes/vistas';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';

import { AbaComerciaisParametros } from './AbaComerciaisParametros';
import { AbaGeralParametros } from './AbaGeralParametros';
import { AbaSolicitacoesParametros } from './AbaSolicitacoesParametros';

/**
 * Holds the components, not elements, so a tab's reads start when Abas renders it.
 */
const abas = [
  { titulo: 'Geral', conteudo: AbaGeralParametros },
  { titulo: 'Solicitações', conteudo: AbaSolicitacoesParametros },
  { titulo: 'Comerciais', conteudo: AbaComerciaisParametros },
];

export function ConsultarParametrosZel() {
  // Kept here and not in Abas, which is removed during a synchronisation. The crew thus returns to
  // the same tab.
  const [indice, setIndice] = useState(0);
  const [sincronizando, executar] = useOcupado();
  const sincronizar = () => executar(() => getAplicControleSincronismo().sincronizar());

  return (
    <BackgroundPadrao>
      <Header
        canGoBack
        titulo="Consultar parâmetros ZEL"
        acoes={[{ descricao: 'sync', icone: { tipo: 'sync' }, acao: sincronizar }]}
      />
      {/* Built anew after a synchronisation: the tabs then read the new values. */}
      {sincronizando ? <LoadingScreen /> : <Abas abas={abas} indice={indice} aoMudar={setIndice} />}
    </BackgroundPadrao>
  );
}
