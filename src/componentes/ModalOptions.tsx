/*
 * Draws a window with a title and a scrolling column of actions. `sobreposicao` turns it into
 * `ModalOptions`, which is opened by a call carrying the title and the items, as
 * `SurfaceContainer` does, so no page has to keep it among its own elements.
 */
import { StyleSheet, View } from 'react-native';

import type { AcaoComIcone } from './acaoComIcone';
import { DivisorDegradePequeno } from './Divisores';
import { Icone } from './Icone';
import { Janela } from './Janela';
import { Rolavel } from './Rolavel';
import { sobreposicao, type PropsDaJanela } from './sobreposicao';
import { espacos, medidas, opacidades, paleta, raios, tamanhos } from './tema';
import { Texto } from './Texto';
import { Toque } from './Toque';

interface ModalOptionsConfigs {
  titulo: string;
  /**
   * An item is left out only when `ativo` is exactly false; one that doesn't set it is shown. Keys
   * are positions in the full list: of three items with the second inactive, the rows keep keys 0
   * and 2.
   */
  itens?: AcaoComIcone[];
}

/**
 * `fechar` is wired to the window alone, not to the rows. What an action returns is dropped, so an
 * asynchronous one has to deal with its own failure.
 */
function Menu({ visivel, configs: { titulo, itens = [] }, fechar }: PropsDaJanela<ModalOptionsConfigs>) {
  return (
    <Janela visivel={visivel} aoFechar={fechar} rotulo={titulo}>
      <View style={estilos.cartao}>
        <Texto accessibilityRole="header" tamanhoFonte={tamanhos.fonte.grande}>
          {titulo}
        </Texto>
        <DivisorDegradePequeno />
        <Rolavel style={estilos.itens}>
          {itens.map(
            ({ descricao, acao, icone, ativo }, posicao) =>
              ativo !== false && (
                <Toque
                  key={posicao}
                  accessibilityRole="menuitem"
                  style={({ pressed }) => [estilos.item, pressed && estilos.pressionado]}
                  onPress={() => void acao?.()}
                >
                  {icone && <Icone name={icone.tipo} color={icone.cor} />}
                  <Texto styleExtra={estilos.rotulo}>{descricao}</Texto>
                </Toque>
              ),
          )}
        </Rolavel>
      </View>
    </Janela>
  );
}

/** A menu of actions. It stays open until an action calls `ModalOptions.fechar()`. */
export const ModalOptions = sobreposicao(Menu);

/**
 * Without growth the list is only as tall as its rows; past `listaSuspensa` it scrolls while the
 * title stays in place.
 */
const estilos = StyleSheet.create({
  cartao: {
    width: '100%',
    maxWidth: medidas.larguraJanela,
    maxHeight: '90%',
    padding: espacos.medio,
    borderRadius: raios.campo,
    backgroundColor: paleta.colors.surface,
  },
  itens: { flexGrow: 0, maxHeight: medidas.listaSuspensa, marginTop: espacos.pequeno },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: espacos.pequeno,
    minHeight: medidas.linhaDeMenu,
    paddingVertical: espacos.mini,
  },
  rotulo: { flex: 1 },
  pressionado: { opacity: opacidades.pressionado },
});
