import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BotaoBase } from '@/componentes/BotaoBase';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Rolagem } from '@/componentes/Rolagem';
import { espacos, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useVoltar } from '@/componentes/useVoltar';

interface Props {
  titulo: string;
  salvando: boolean;
  aoSalvar: () => void;
  /** Leaves without saving; one screen back, unless said otherwise. */
  aoVoltar?: () => void;
  children: ReactNode;
}

/** A sheet over the screen that opened it, for a route shown as a transparent modal. */
export function FolhaModal({ titulo, salvando, aoSalvar, aoVoltar, children }: Props) {
  const voltar = useVoltar(aoVoltar);
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={estilos.fundo}>
      <View style={[estilos.folha, { paddingBottom: espacos.pagina + bottom }]}>
        <Texto accessibilityRole="header" tamanhoFonte={tamanhos.fonte.grande}>
          {titulo}
        </Texto>
        <Rolagem style={estilos.corpo}>{children}</Rolagem>
        <View style={estilos.rodape}>
          <BotaoBase conteudo={{ iconName: 'arrow-back' }} enable={!salvando} onPress={voltar} />
          <DefaultButton loading={salvando} disabled={salvando} onPress={aoSalvar}>
            SALVAR
          </DefaultButton>
        </View>
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  fundo: { flex: 1, justifyContent: 'flex-end', backgroundColor: paleta.colors.backdrop },
  folha: {
    maxHeight: '85%',
    gap: espacos.medio,
    padding: espacos.pagina,
    borderTopLeftRadius: raios.cartao,
    borderTopRightRadius: raios.cartao,
    backgroundColor: paleta.colors.surface,
  },
  corpo: { flexGrow: 0 },
  rodape: { flexDirection: 'row', justifyContent: 'space-between' },
});
