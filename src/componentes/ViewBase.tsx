import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { LoadingScreen } from './LoadingScreen';
import { espacos } from './tema';
import { BackgroundPadrao, Coluna } from './vistas';

/** The container of a page, with a wait indicator in place of its content while it loads. */
export function ViewBase({ loading = false, children }: { loading?: boolean; children?: ReactNode }) {
  return (
    <BackgroundPadrao>
      <Coluna style={estilos.coluna}>{loading ? <LoadingScreen /> : children}</Coluna>
    </BackgroundPadrao>
  );
}

const estilos = StyleSheet.create({ coluna: { paddingHorizontal: espacos.pagina } });
