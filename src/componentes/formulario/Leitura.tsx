import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { DefaultButton } from '@/componentes/DefaultButton';
import { Loading } from '@/componentes/secoes';
import { espacos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useConsulta } from '@/componentes/useConsulta';

import type { Estado } from './estadoFormulario';

type Fase = Estado<object>['fase'];

interface Props {
  fase: Fase;
  reler: () => void;
  children?: ReactNode;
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

/** What a screen can't do without, to be shown within `Leitura`. It follows the tables of the given records. */
export function useLeitura<T>(ler: () => Promise<T>, registros: readonly (new () => object)[] = []) {
  const [vez, setVez] = useState(0);
  const lido = useConsulta(async () => ({ valor: await ler() }), registros, { senao: null, chave: vez });
  const fase: Fase = lido === undefined ? 'lendo' : lido ? 'pronto' : 'ilegivel';
  return { fase, valor: lido?.valor, reler: () => setVez(vez + 1) };
}

const estilos = StyleSheet.create({
  falha: { alignItems: 'center', gap: espacos.medio, padding: espacos.grande },
});
