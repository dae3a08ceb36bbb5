import { useState } from 'react';

import { Abas } from '@/componentes/Abas';
import { Header } from '@/componentes/Header';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { BackgroundPadrao } from '@/componentes/vistas';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';

import { AbaComerciaisParametros } from './AbaComerciaisParametros';
import { AbaGeralParametros } from './AbaGeralParametros';
import { AbaSolicitacoesParametros } from './AbaSolicitacoesParametros';

const abas = [
  { titulo: 'Geral', conteudo: AbaGeralParametros },
  { titulo: 'Solicitações', conteudo: AbaSolicitacoesParametros },
  { titulo: 'Comerciais', conteudo: AbaComerciaisParametros },
];

export function ConsultarParametrosZel() {
  const controle = getAplicControleSincronismo();
  const [indice, setIndice] = useState(0);
  const [sincronizando, setSincronizando] = useState(false);

  const sincronizar = async () => {
    if (sincronizando) return;
    setSincronizando(true);
    try {
      await controle.sincronizar();
    } catch (falha) {
      mostrarFalha(falha);
    }
    setSincronizando(false);
  };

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
