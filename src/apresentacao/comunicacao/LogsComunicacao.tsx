/*
 * Shows the communication log as four tabs under one header. The selected index picks an entry of
 * `abas`, which supplies both the content and, for some tabs, the header's send action. Because
 * every tab has its own component, changing tabs unmounts the old list and mounts the new one.
 */
import { useState } from 'react';

import { BarraDeAbas } from '@/componentes/Abas';
import { Header } from '@/componentes/Header';
import { paleta } from '@/componentes/tema';
import { BackgroundPadrao, Coluna } from '@/componentes/vistas';

import { AbaErro, AbaGeral, AbaOperacoes, AbaPendentes } from './abas';
import { enviarComErro, enviarPendentes } from './acoes';

const abas = [
  { titulo: 'Geral', Conteudo: AbaGeral },
  { titulo: 'Pendentes', Conteudo: AbaPendentes, enviar: enviarPendentes },
  { titulo: 'Erro', Conteudo: AbaErro, enviar: enviarComErro },
  { titulo: 'Operações', Conteudo: AbaOperacoes },
];
/**
 * Taken from `abas` so that the bar's index always points at the matching entry.
 */
const titulos = abas.map(({ titulo }) => titulo);

/** The outgoing queue. Each tab is read afresh whenever it is opened. */
export function LogsComunicacao() {
  const [indice, setIndice] = useState(0);
  // `enviar` is undefined for Geral and Operações, and the header then gets no action.
  const { Conteudo, enviar } = abas[indice];
  return (
    <BackgroundPadrao>
      <Header
        canGoBack
        titulo="Logs de Comunicação"
        corFundo={paleta.colors.gradient.verde}
        acoes={enviar && [{ descricao: 'sync', icone: { tipo: 'sync' }, acao: enviar }]}
      />
      <Coluna>
        <BarraDeAbas titulos={titulos} indice={indice} aoMudar={setIndice} />
        <Conteudo />
      </Coluna>
    </BackgroundPadrao>
  );
}
