/*
 * Renders a record as a row: an optional code, a top line for distance and a right-hand value, the
 * description, further columns and the icons of its actions. The content is built once and then
 * placed in a plain view or, when there is something to press, in a pressable. A long press either
 * runs the single available action or opens ModalOptions. Given spoken signals, the row also
 * offers those actions to screen readers, which would otherwise depend on the long press.
 */
import { StyleSheet, View } from 'react-native';

import type { AcaoComIcone } from './acaoComIcone';
import { Icone } from './Icone';
import { ModalOptions } from './ModalOptions';
import { espacos, medidas, opacidades, tamanhos } from './tema';
import { Texto } from './Texto';
import { Toque } from './Toque';

export interface Coluna {
  descricao: string;
  valor?: string | number | null;
}

export interface ItemListaProps {
  /**
   * Null or undefined drops the code column; 0 is still shown.
   */
  id?: string | number | null;
  descricao?: string;
  /** One line each; the label brings its own separator. */
  outrasColunas?: Coluna[];
  colunaDireita?: Coluna;
  /** What colours and icons say of the row, for those who don't see them. */
  sinais?: string[];
  /** Of the Material community icon set. */
  icon?: string;
  isTotalizador?: boolean;
  /**
   * Empty entries are allowed, so callers can build the list with conditions. They still count
   * towards the length.
   */
  acoes?: (Partial<AcaoComIcone> | null | undefined)[];
  onPress?: () => void;
  exibirDistancia?: boolean;
  distancia?: string;
  /**
   * Asked on each render. If it is missing, the location counts as not loaded and a waiting text
   * replaces the distance.
   */
  isLocalizacaoCarregada?: () => boolean;
}

/**
 * Both the prefix of the distance line and a marker: a column whose label is exactly this text is
 * aligned to the right.
 */
const DISTANCIA = 'Distância: ';
/** With more actions than this the row only shows that there is a menu. */
const MAXIMO_DE_ICONES = 3;

/**
 * Only null and undefined vanish: { descricao: 'Qtd: ', valor: 0 } gives 'Qtd: 0'.
 */
const juntar = ({ descricao, valor }: Coluna) => `${descricao}${valor ?? ''}`;

/**
 * Four or more actions collapse into one menu icon, even if some have no icon. Otherwise repeated
 * icon types are dropped and the first keeps its colour: edit, delete, edit becomes edit, delete.
 * The types must be unique because the row uses them as React keys.
 */
function iconesDasAcoes(acoes: Partial<AcaoComIcone>[]): NonNullable<AcaoComIcone['icone']>[] {
  if (acoes.length > MAXIMO_DE_ICONES) return [{ tipo: 'menu' }];
  const icones = acoes.flatMap(({ icone }) => icone ?? []);
  return icones.filter(({ tipo }, posicao) => icones.findIndex(outro => outro.tipo === tipo) === posicao);
}

/**
 * An action without a function only contributes its icon to the row, or an entry to the menu.
 */
const executaveisDe = (acoes: Partial<AcaoComIcone>[]) => acoes.filter(({ acao }) => acao);

function abrirAcoes(titulo: string, acoes: Partial<AcaoComIcone>[]): void {
  const executaveis = executaveisDe(acoes);
  // A single runnable action starts at once, with no menu. With an icon-only entry and one that
  // has a function, a long press runs the latter.
  if (executaveis.length === 1) executaveis[0].acao?.();
  if (executaveis.length < 2) return;
  // The menu lists all the actions, including those that can't run, although only the runnable
  // ones decided whether it opens.
  const itens = acoes.map(({ descricao = '', icone, acao }) => ({ descricao, icone, acao }));
  ModalOptions.abrir({ titulo, itens });
}

/** The row of every list. A long press reaches its actions. */
export function ItemLista({
  id,
  descricao = '',
  outrasColunas = [],
  colunaDireita,
  sinais,
  icon,
  isTotalizador = false,
  acoes = [],
  onPress,
  exibirDistancia = false,
  distancia,
  isLocalizacaoCarregada,
}: ItemListaProps) {
  // Empty entries become empty objects so that the helpers can destructure them without a null
  // check.
  const presentes = acoes.map(acao => acao ?? {});
  const icones = iconesDasAcoes(presentes);
  const margemDireita = isTotalizador ? espacos.amplo : espacos.grande;
  // Stays false when no distance is wanted; that renders nothing and is filtered out of the spoken
  // label.
  const textoDaDistancia =
    exibirDistancia && (isLocalizacaoCarregada?.() ? `${DISTANCIA}${distancia ?? ''}` : 'Aguarde...');

  const conteudo = (
    <>
      {id != null && (
        <View style={estilos.id}>
          <Texto tamanhoFonte={tamanhos.fonte.grande} styleExtra={estilos.centrado}>
            {id}
          </Texto>
        </View>
      )}
      <View style={estilos.textos}>
        {(exibirDistancia || colunaDireita) && (
          <View style={estilos.linhaDoTopo}>
            <Texto styleExtra={[estilos.secundario, estilos.livre]}>{textoDaDistancia}</Texto>
            {colunaDireita && (
              <Texto styleExtra={[estilos.secundario, { flexShrink: 0, marginRight: margemDireita }]}>
                {juntar(colunaDireita)}
              </Texto>
            )}
          </View>
        )}
        <View style={estilos.linha}>
          <Texto
            tamanhoFonte={tamanhos.fonte.grande}
            limiteDuasLinha={!!colunaDireita}
            styleExtra={estilos.descricao}
          >
            {descricao}
          </Texto>
          {icon && <Icone familia="community" name={icon} size={tamanhos.icone.linha} />}
        </View>
        {outrasColunas.map((coluna, posicao) => (
          <Texto
            key={posicao}
            tamanhoFonte={tamanhos.fonte.pequena}
            styleExtra={[
              estilos.secundario,
              coluna.descricao === DISTANCIA && estilos.distancia,
              isTotalizador && estilos.totalizador,
            ]}
          >
            {juntar(coluna)}
          </Texto>
        ))}
        {icones.length > 0 && (
          <View style={estilos.linha}>
            {icones.map(({ tipo, cor }) => (
              <Icone key={tipo} name={tipo} color={cor} />
            ))}
          </View>
        )}
      </View>
    </>
  );

  // Tests the raw list, so a list holding just empty entries still makes the row pressable.
  if (!onPress && acoes.length === 0) return <View style={estilos.item}>{conteudo}</View>;
  // The screen reader returns only the chosen name, and the first match is run. Descriptions must
  // therefore differ from each other and from 'Abrir'.
  const doLeitor = [{ descricao: 'Abrir', acao: onPress }, ...executaveisDe(presentes)];
  // Read after the signals, with empty parts dropped: signal 'Atrasado', description 'Bomba' and
  // column 'Setor: ' with 4 give 'Atrasado, Bomba, Setor: 4'. Without sinais neither this label
  // nor the accessibility actions are set.
  const textos = [descricao, textoDaDistancia, ...[colunaDireita, ...outrasColunas].map(c => c && juntar(c))];
  return (
    <Toque
      accessibilityRole="button"
      accessibilityLabel={sinais && [...sinais, ...textos].filter(Boolean).join(', ')}
      accessibilityActions={sinais && doLeitor.map(({ descricao: label = '' }) => ({ name: label, label }))}
      onAccessibilityAction={({ nativeEvent: { actionName } }) =>
        void doLeitor.find(acao => acao.descricao === actionName)?.acao?.()
      }
      onPress={() => onPress?.()}
      onLongPress={() => abrirAcoes(descricao, presentes)}
      style={({ pressed }) => [estilos.item, estilos.toque, pressed && estilos.pressionado]}
    >
      {conteudo}
    </Toque>
  );
}

const estilos = StyleSheet.create({
  item: { flexDirection: 'row', flexShrink: 1, width: '100%' },
  /** Reaches over the free space above and below the row, which stays as it is. */
  toque: { minHeight: medidas.toque, marginVertical: -espacos.pequeno, paddingVertical: espacos.pequeno },
  /** A fifth of the row; a longer code takes what it needs to stay on one line. */
  id: { minWidth: '20%', maxWidth: '40%', justifyContent: 'center', paddingHorizontal: espacos.mini },
  centrado: { textAlign: 'center' },
  textos: { flex: 1, justifyContent: 'center' },
  linhaDoTopo: { flexDirection: 'row', justifyContent: 'space-between' },
  linha: { flexDirection: 'row', alignItems: 'center', gap: espacos.mini },
  livre: { flexShrink: 1 },
  descricao: { flexShrink: 1 },
  secundario: { opacity: opacidades.secundario },
  distancia: { textAlign: 'right', marginRight: espacos.distancia },
  totalizador: { marginRight: espacos.amplo },
  pressionado: { opacity: opacidades.pressionado },
});
