/*
 * Stacks a row's content above a centred divider, which is drawn unless the caller turns it off,
 * for instance after the last row.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ContainerItemList, Divider } from './vistas';

/** The frame of one row. */
export function ContainerItemLista({
  showDivider = true,
  children,
}: {
  showDivider?: boolean;
  children: ReactNode;
}) {
  return (
    <View>
      <ContainerItemList>{children}</ContainerItemList>
      {showDivider && <Divider style={estilos.centrado} />}
    </View>
  );
}

const estilos = StyleSheet.create({ centrado: { alignSelf: 'center' } });
