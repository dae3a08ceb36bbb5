import { StyleSheet } from 'react-native';

import { Icone } from '@/componentes/Icone';
import { espacos, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { ViewCentralizada } from '@/componentes/vistas';

/** What a panel of the home screen says while it has no work order to show. */
export function PainelVazio({ children }: { children: string }) {
  return (
    <ViewCentralizada style={estilos.vazio}>
      <Icone name="description" size={tamanhos.icone.linha} />
      <Texto styleExtra={estilos.texto}>{children}</Texto>
    </ViewCentralizada>
  );
}

const estilos = StyleSheet.create({
  vazio: { gap: espacos.pequeno, paddingVertical: espacos.pequeno },
  texto: { textAlign: 'center' },
});
