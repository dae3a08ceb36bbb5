/*
 * Shows one entry as a rounded row: a pressable part with the description, extra lines and an
 * optional icon, followed by an optional delete button. The two are siblings, so pressing delete
 * doesn't also trigger the row's own press.
 */
import { StyleSheet, View } from 'react-native';

import { BotaoIcone, Icone } from './Icone';
import type { Coluna } from './ItemLista';
import { espacos, medidas, opacidades, paleta, raios, tamanhos } from './tema';
import { Texto } from './Texto';
import { Toque } from './Toque';

interface Props {
  descricao: string;
  /**
   * Label and value are joined with nothing between them, so the label must bring its separator.
   * Labels are also React keys and must not repeat within a row.
   */
  outrasColunas?: Coluna[];
  /**
   * Without it the row is disabled and isn't announced as a button.
   */
  onPress?: () => void;
  /** What a press is for. */
  icone?: string;
  /**
   * Its presence alone brings up the delete button. Nothing is confirmed here; the press calls it
   * directly.
   */
  aoRemover?: () => void;
}

/** A row that the crew has added to a form, and can take out again. */
export function ItemAdicionado({ descricao, outrasColunas = [], onPress, icone, aoRemover }: Props) {
  return (
    <View style={estilos.linha}>
      <Toque
        accessibilityRole={onPress && 'button'}
        disabled={!onPress}
        style={({ pressed }) => [estilos.toque, pressed && estilos.pressionado]}
        onPress={onPress}
      >
        <View style={estilos.textos}>
          <Texto tamanhoFonte={tamanhos.fonte.media}>{descricao}</Texto>
          {outrasColunas.map(({ descricao: rotulo, valor }) => (
            <Texto key={rotulo} tamanhoFonte={tamanhos.fonte.pequena}>{`${rotulo}${valor ?? ''}`}</Texto>
          ))}
        </View>
        {icone && <Icone name={icone} size={tamanhos.icone.linha} />}
      </Toque>
      {aoRemover && (
        <BotaoIcone
          name="delete"
          rotulo={`Remover ${descricao}`}
          size={tamanhos.icone.linha}
          onPress={aoRemover}
        />
      )}
    </View>
  );
}

const estilos = StyleSheet.create({
  linha: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: espacos.pequeno,
    paddingHorizontal: espacos.pequeno,
    borderRadius: raios.campo,
    backgroundColor: paleta.colors.onSurface,
  },
  toque: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: espacos.pequeno,
    minHeight: medidas.toque,
    paddingVertical: espacos.pequeno,
  },
  textos: { flex: 1 },
  pressionado: { opacity: opacidades.discreto },
});
