/*
 * Draws the label, box, error mark and message around the content of a field, and keeps the boxes
 * of neighbouring fields level. Inside a row each label reports its measured height through a
 * context; the row keeps the heights by field and hands the greatest back as the minimum height of
 * every label in it. A field outside a row works alike, but with the context's default, which
 * measures nothing.
 */
import { createContext, useCallback, useContext, useId, useMemo, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { BotaoIcone } from '@/componentes/Icone';
import { espacos, medidas, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

export interface MolduraProps {
  /**
   * An empty string draws no label at all, while a single space keeps the room for one.
   */
  label?: string;
  /** Marks the value as wrong. The message says why, where there is one. */
  erro?: string;
  disabled?: boolean;
}

interface Props extends MolduraProps {
  focado?: boolean;
  esquerda?: ReactNode;
  direita?: ReactNode;
  children: ReactNode;
}

/**
 * What a field without a row around it gets: no minimum height, and a report that goes nowhere.
 */
const Rotulos = createContext({ altura: 0, medir: (_campo: string, _altura: number): void => undefined });

/** A label's height is rounded by where it stands. Followed to the pixel, it would move the label again, for ever. */
const ARREDONDAMENTO = 1;

/** Fields side by side. The highest label decides where all boxes begin; what doesn't fit goes below. */
export function LinhaDeCampos({ children }: { children: ReactNode }) {
  const [alturas, setAlturas] = useState<Record<string, number>>({});
  // Returning the same object makes React skip the redraw, which ends the circle of measuring and
  // drawing. With 20 on record, 20.6 is ignored and 38 is taken. The functional update lets
  // several labels report at once without losing one another's heights.
  const medir = useCallback(
    (campo: string, altura: number) =>
      setAlturas(outras =>
        Math.abs(altura - (outras[campo] ?? 0)) > ARREDONDAMENTO ? { ...outras, [campo]: altura } : outras,
      ),
    [],
  );
  // The 0 counts until the first label has reported; without it the maximum of nothing would be
  // -Infinity.
  const altura = Math.max(0, ...Object.values(alturas));
  // Kept the same between redraws, as a new object would redraw each label that reads the context.
  const rotulos = useMemo(() => ({ altura, medir }), [altura, medir]);
  return (
    <Rotulos.Provider value={rotulos}>
      <View style={estilos.linha}>{children}</View>
    </Rotulos.Provider>
  );
}

function Rotulo({ children }: { children: string }) {
  // Tells the fields of a row apart even where two have the same label.
  const campo = useId();
  const { altura, medir } = useContext(Rotulos);
  // The text is measured, not the box around it: the box already has the common height, and would
  // report that instead of its own need. A shorter label sits at the bottom, next to its field.
  return (
    <View style={[estilos.rotulo, { minHeight: altura }]}>
      <Texto onLayout={({ nativeEvent }) => medir(campo, nativeEvent.layout.height)}>{children}</Texto>
    </View>
  );
}

/** What everything that is drawn as a field has in common: label, box, mark and message. */
export function MolduraDeCampo({ label, erro, disabled, focado, esquerda, direita, children }: Props) {
  // Starts open, so a new error shows its message at once. The choice outlives the error: once
  // folded away, the next message stays hidden until the mark is pressed.
  const [ajudaAberta, setAjudaAberta] = useState(true);
  // An empty message counts too: it gives the red border and the mark, but no text below.
  const marcado = erro !== undefined;
  return (
    <View>
      {!!label && <Rotulo>{label}</Rotulo>}
      <View style={erro && ajudaAberta ? estilos.faixaDeErro : undefined}>
        <View
          style={[
            estilos.caixa,
            disabled && estilos.travada,
            focado && estilos.focada,
            marcado && estilos.comErro,
          ]}
        >
          {marcado && (
            <BotaoIcone
              name="info"
              rotulo={`Ajuda de ${label ?? 'campo'}`}
              size={tamanhos.icone.pequeno}
              color={paleta.colors.error}
              onPress={() => setAjudaAberta(!ajudaAberta)}
            />
          )}
          {esquerda}
          <View style={estilos.conteudo}>{children}</View>
          {direita}
        </View>
        {!!erro && ajudaAberta && (
          <Texto accessibilityLiveRegion="polite" styleExtra={estilos.ajuda}>
            {erro}
          </Texto>
        )}
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  linha: { flexDirection: 'row', flexWrap: 'wrap', gap: espacos.pequeno },
  rotulo: { justifyContent: 'flex-end', marginLeft: espacos.pequeno, marginBottom: espacos.mini },
  caixa: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: medidas.toque + 2 * espacos.fio,
    borderWidth: espacos.fio,
    borderRadius: raios.campo,
    borderColor: paleta.colors.formField,
    backgroundColor: paleta.colors.background,
  },
  travada: { borderStyle: 'dashed', backgroundColor: paleta.colors.locked },
  focada: { borderColor: paleta.colors.padroes.verde },
  comErro: { borderColor: paleta.colors.error },
  conteudo: { flex: 1, flexDirection: 'row', minWidth: 0 },
  faixaDeErro: { borderRadius: raios.campo, backgroundColor: paleta.colors.error },
  ajuda: { paddingHorizontal: espacos.faixa, paddingVertical: espacos.minimo },
});
