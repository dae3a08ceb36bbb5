/*
 * Puts the filter panel and the ordering panel on one screen and stores both with a single button.
 * Each panel keeps its own draft and offers aplicar through a ref, so the screen itself knows
 * nothing of the drafts. The back button only calls voltar, so it stores nothing.
 */
import { useRef } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { AcoesFlutuantes } from '@/componentes/AcoesFlutuantes';
import { Rolagem } from '@/componentes/Rolagem';
import { espacos } from '@/componentes/tema';
import { useVoltar } from '@/componentes/useVoltar';
import { ViewBase } from '@/componentes/ViewBase';
import { FooterView } from '@/componentes/vistas';
import { EnumOrientacao } from '@/enums';

import { FiltroSolicitacoes } from './FiltroSolicitacoes';
import { OrdenacaoSolicitacoes } from './OrdenacaoSolicitacoes';
import type { Aplicavel } from './PainelConfiguracao';

/** How the crew wants to see its execution queue. */
export function ConfiguracoesDashboard() {
  const { top } = useSafeAreaInsets();
  const voltar = useVoltar();
  const filtro = useRef<Aplicavel>(null);
  const ordenacao = useRef<Aplicavel>(null);

  // The panels are applied before voltar, while they are still mounted. Once they are gone their
  // refs are null, and the optional calls would silently do nothing.
  const aplicar = () => {
    filtro.current?.aplicar();
    ordenacao.current?.aplicar();
    voltar();
  };

  return (
    <ViewBase>
      <Rolagem contentContainerStyle={{ paddingTop: top + espacos.pequeno }}>
        <FiltroSolicitacoes ref={filtro} />
        <OrdenacaoSolicitacoes ref={ordenacao} />
        <FooterView />
      </Rolagem>
      <AcoesFlutuantes
        acoes={[
          { conteudo: { label: 'Aplicar' }, onPress: aplicar },
          { conteudo: { iconName: 'arrow-back' }, orientation: EnumOrientacao.Esquerda, onPress: voltar },
        ]}
      />
    </ViewBase>
  );
}
