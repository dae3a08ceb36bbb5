/*
 * Lays out a card in up to three columns: arrows for moving, the description with its chips, and a
 * delete button. Which columns exist depends on the callbacks passed in, and the middle one gains
 * padding on a side that has no buttons. The card holds no state and reorders nothing itself:
 * presses are reported to the parent, which must pass the new selection or position back for the
 * card to change.
 */
import { StyleSheet, View } from 'react-native';

import { Icone } from './Icone';
import { ItemLista } from './ItemLista';
import { espacos, medidas, paleta, raios, tamanhos } from './tema';
import { Texto } from './Texto';
import { Toque } from './Toque';

interface Chip {
  /**
   * Also serves as the React key, so titles must differ within one card.
   */
  titulo: string;
  icon: string;
  selecionado?: boolean;
  /**
   * A disabled chip is left out of the card altogether, not shown greyed.
   */
  disabled?: boolean;
  onPress?: () => void;
}

interface Props {
  descricao: string;
  chips?: Chip[];
  onPressRemover?: () => void;
  /** Up or down. */
  onPressMover?: (sentido: 'U' | 'D') => void;
  /**
   * Only the length is read, to know where the list ends.
   */
  moverList?: unknown[];
  /**
   * Counted from zero.
   */
  moverPosition?: number;
}

const { text, onSurface, surfaceVariant, error, padroes } = paleta.colors;

/**
 * The owner's description is added to the spoken label, because the same chip titles can appear on
 * many cards. Selection swaps the fill and the foreground colour together, which keeps the two in
 * contrast.
 */
function ChipDoCard({ titulo, icon, selecionado = false, onPress, dono }: Chip & { dono: string }) {
  const cor = selecionado ? onSurface : text;
  return (
    <Toque
      accessibilityRole="checkbox"
      aria-checked={selecionado}
      accessibilityLabel={`${titulo}, ${dono}`}
      style={[estilos.chip, { backgroundColor: selecionado ? surfaceVariant : onSurface }]}
      onPress={onPress}
    >
      <Icone name={icon} size={tamanhos.icone.pequeno} color={cor} />
      <Texto cor={cor} styleExtra={estilos.tituloDoChip}>
        {titulo}
      </Texto>
    </Toque>
  );
}

interface BotaoDaBordaProps {
  icone: string;
  rotulo: string;
  cor: string;
  /**
   * For a button placed directly in the card's row. It stops the button from growing sideways,
   * which the shared flex: 1 would otherwise cause.
   */
  aDireita?: boolean;
  /**
   * The button turns invisible, disabled and silent but keeps its space, so the other arrow
   * doesn't shift or stretch when a card reaches the end of the list.
   */
  oculto?: boolean;
  onPress: () => void;
}

/** Drawn narrow at the card's edge, but as wide as a finger to the touch. */
function BotaoDaBorda({ icone, rotulo, cor, aDireita, oculto, onPress }: BotaoDaBordaProps) {
  return (
    <Toque
      accessibilityRole="button"
      accessibilityLabel={rotulo}
      aria-hidden={oculto}
      disabled={oculto}
      style={[estilos.toque, aDireita && estilos.aDireita, oculto && estilos.invisivel]}
      onPress={onPress}
    >
      <View style={[estilos.borda, { borderColor: cor }]}>
        <Icone name={icone} size={tamanhos.icone.pequeno} color={cor} />
      </View>
    </Toque>
  );
}

/** A record with its choices, and buttons to move it within its list and to remove it. */
export function CardComChip({
  descricao,
  chips = [],
  onPressRemover,
  onPressMover,
  moverList = [],
  moverPosition = 0,
}: Props) {
  // An arrow is offered only where there is room to move. In a list of 3, position 0 hides up (0 >
  // 0 fails) and shows down (0 < 2); position 2 does the reverse. With the default empty list both
  // are hidden, since 0 < -1 fails too.
  const mover = (sentido: 'U' | 'D', icone: string, rotulo: string, oferecido: boolean) => (
    <BotaoDaBorda
      icone={icone}
      rotulo={`${rotulo} ${descricao}`}
      cor={padroes.branco}
      oculto={!oferecido}
      onPress={() => onPressMover?.(sentido)}
    />
  );
  return (
    <View style={estilos.card}>
      {onPressMover && (
        <View>
          {mover('U', 'arrow-upward', 'Subir', moverPosition > 0)}
          {mover('D', 'arrow-downward', 'Descer', moverPosition < moverList.length - 1)}
        </View>
      )}
      <View
        style={[
          estilos.meio,
          !onPressMover && estilos.margemEsquerda,
          !onPressRemover && estilos.margemDireita,
        ]}
      >
        <ItemLista descricao={descricao} />
        <View style={estilos.chips}>
          {chips.map(chip => !chip.disabled && <ChipDoCard key={chip.titulo} {...chip} dono={descricao} />)}
        </View>
      </View>
      {onPressRemover && (
        <BotaoDaBorda
          icone="delete"
          rotulo={`Remover ${descricao}`}
          cor={error}
          aDireita
          onPress={onPressRemover}
        />
      )}
    </View>
  );
}

const estilos = StyleSheet.create({
  card: {
    flexDirection: 'row',
    marginBottom: espacos.pequeno,
    borderRadius: raios.mini,
    overflow: 'hidden',
    backgroundColor: onSurface,
  },
  toque: { flex: 1, minWidth: medidas.toque, minHeight: medidas.toque },
  aDireita: { flexGrow: 0, alignItems: 'flex-end' },
  borda: {
    flex: 1,
    width: espacos.bloco,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: espacos.fio,
    borderRadius: raios.mini,
  },
  invisivel: { opacity: 0 },
  meio: { flex: 1, paddingVertical: espacos.pequeno },
  margemEsquerda: { paddingLeft: espacos.medio },
  margemDireita: { paddingRight: espacos.medio },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: espacos.mini, marginTop: espacos.mini },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: espacos.mini,
    minHeight: medidas.toque,
    paddingHorizontal: espacos.texto,
    borderWidth: espacos.fio,
    borderRadius: raios.campo,
    borderColor: paleta.colors.formField,
  },
  tituloDoChip: { flexShrink: 1 },
});
