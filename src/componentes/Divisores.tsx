/*
 * Draws horizontal gradient bars in two fixed thicknesses over one shared base.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

import { direcoes, espacos, paleta, type Par } from './tema';

interface Props {
  cores?: Par;
  altura: number;
}

/**
 * The radius equals the height, more than the half needed, so the ends are fully round. An
 * undefined cores from the wrappers still picks up the default green.
 */
function DivisorDegradeBase({ cores = paleta.colors.gradient.verde, altura }: Props) {
  return (
    <LinearGradient
      {...direcoes.descendo}
      colors={cores}
      style={[estilos.barra, { height: altura, borderRadius: altura }]}
    />
  );
}

export const DivisorDegradeMedio = ({ cores }: Pick<Props, 'cores'>) => (
  <DivisorDegradeBase cores={cores} altura={espacos.mini} />
);

export const DivisorDegradePequeno = ({ cores }: Pick<Props, 'cores'>) => (
  <DivisorDegradeBase cores={cores} altura={espacos.regra} />
);

const estilos = StyleSheet.create({
  barra: { width: '100%', marginTop: espacos.regra },
});
