import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { DefaultButton } from '@/componentes/DefaultButton';
import { Loading } from '@/componentes/secoes';
import { espacos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

import type { Estado } from './estadoFormulario';

interface Props extends Pick<Estado<object>, 'fase'> {
  reler: () => void;
  children: ReactNode;
}

/** Shows what has been read, once it has been. What could not be read can be read again. */
export function Leitura({ fase, reler, children }: Props) {
  if (fase === 'lendo') return <Loading />;
  if (fase !== 'ilegivel') return children;
  return (
    <View style={estilos.falha}>
      <Texto>Não foi possível ler os dados.</Texto>
      <DefaultButton onPress={reler}>Tentar novamente</DefaultButton>
    </View>
  );
}

const estilos = StyleSheet.create({
  falha: { alignItems: 'center', gap: espacos.medio, padding: espacos.grande },
});
