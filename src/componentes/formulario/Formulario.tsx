/*
 * Draws a form from the declaration of its fields. The declared order is cut into sections and
 * rows, hidden fields are then taken out, and each one left is drawn by its own `desenhar`.
 * Values, marks and phase come in as props, while changes go back through `estado.mudar`. The
 * views are remembered by key, so that a refused field, or the one to be in view at the start, can
 * be scrolled to.
 */
import { memo, useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { avisarRecusa } from '@/componentes/avisarRecusa';
import { useMostrar } from '@/componentes/Rolagem';
import { SeparadorSessao, TextoInformacao } from '@/componentes/secoes';
import { espacos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

import type { Campos, EstadoFormulario, Regras } from './estadoFormulario';
import { Leitura } from './Leitura';
import { LinhaDeCampos } from './MolduraDeCampo';
import { larguraPara } from './TextoInputStatus';
import type { Form } from './useFormulario';

interface EntradaProps<F extends object> {
  estado: EstadoFormulario<F>;
  chave: keyof F;
  valor: F[keyof F];
  erro?: string;
  disabled: boolean;
  accessibilityLabel?: string;
}

/**
 * The callbacks are made in here, not passed as props: new functions from outside would defeat the
 * memo below. As `estado` is handed on as the same object, `valor` has to come as a prop of its
 * own for a change to be noticed.
 */
function Desenho<F extends object>({ estado, chave, ...controle }: EntradaProps<F>) {
  const { desenhar, buscar } = estado.campos[chave];
  const mudar = (valor: F[keyof F]) => estado.mudar({ [chave]: valor } as Partial<F>);
  // A field without `buscar` receives undefined in place of the search function.
  return desenhar?.({ ...controle, mudar }, buscar && (() => estado.buscar(chave)));
}

/** Drawn anew only when something of its own has changed. */
const Entrada = memo(Desenho) as typeof Desenho;

interface Secao<F> {
  /** The field where it begins: titles may repeat. */
  chave?: keyof F;
  titulo?: string;
  linhas: (keyof F)[][];
}

/** Sections and rows as they were declared: a hidden field takes neither its title nor its neighbour along. */
function emSecoes<F extends object>(campos: Campos<F>): Secao<F>[] {
  // The first section has no title and takes the fields declared before any `secao`. Left empty,
  // it is dropped before drawing.
  const secoes: Secao<F>[] = [{ linhas: [] }];
  for (const chave of Object.keys(campos) as (keyof F)[]) {
    const { desenhar, secao, aoLado } = campos[chave];
    // Comes before the check of `desenhar`: a field that isn't drawn can still open a section for
    // those after it.
    if (secao !== undefined) secoes.push({ chave, titulo: secao, linhas: [] });
    if (!desenhar) continue;
    const { linhas } = secoes[secoes.length - 1];
    // Declared as a, b with `aoLado`, then c, the rows are [a, b] and [c]. The first field of a
    // section has no row to join and starts one.
    if (aoLado && linhas.length) linhas[linhas.length - 1].push(chave);
    else linhas.push([chave]);
  }
  return secoes;
}

/** Fields with the same label are called by the text above them, too, or by their section. */
function nomeDe<F extends object>(campos: Campos<F>, chave: keyof F, lugar = ''): string | undefined {
  const { rotulo } = campos[chave];
  // Counts the field itself, hence more than one below, and hidden fields as well. Two fields
  // labelled 'Motivo', one of them under 'Abertura', make that one 'Motivo, Abertura'.
  const iguais = (Object.keys(campos) as (keyof F)[]).filter(outra => campos[outra].rotulo === rotulo);
  return rotulo && lugar && iguais.length > 1 ? `${rotulo}, ${lugar}` : undefined;
}

const textoDe = <F,>({ informacao }: Pick<Regras<F, never>, 'informacao'>, valores: F) =>
  typeof informacao === 'function' ? informacao(valores) : informacao;

interface Props<F extends object> extends Form<F> {
  /** What the keyboard's own button does in the last field. */
  aoConcluir?: () => void;
  /** Says what was refused, in place of the form's own notice. */
  aoRecusar?: () => void;
  /** Nothing can be changed. */
  soLeitura?: boolean;
}

/** The fields of a form in their order. What doesn't fit the list stands beside this component. */
export function Formulario<F extends object>(form: Props<F>) {
  const { estado, valores, marcas, fase, recusa, reler, aoConcluir, aoRecusar, soLeitura } = form;
  const { campos, estaVisivel, estaEditavel } = estado;
  // A field that leaves the screen sets its entry to null, so a lookup may find nothing to scroll
  // to.
  const lugares = useRef(new Map<keyof F, View | null>());
  const mostrar = useMostrar();
  const { fontScale } = useWindowDimensions();

  // An effect event, so that it sees the latest `aoRecusar` without running again whenever that
  // function changes. Only the first refused field is scrolled to.
  const apontar = useEffectEvent(() => {
    if (!recusa) return;
    const lugar = lugares.current.get(recusa.campos[0]);
    if (lugar) mostrar(lugar);
    if (aoRecusar) aoRecusar();
    else if (recusa.mensagem) avisarRecusa(recusa.mensagem);
  });
  // Runs for each new `recusa` object: the same field refused again needs a new one to be pointed
  // out.
  useEffect(() => apontar(), [recusa]);

  // Saving counts as read, too: otherwise a save that ends in 'pronto' again would scroll back to
  // the start.
  const lido = fase === 'pronto' || fase === 'salvando';
  const mostrarInicio = useEffectEvent(() => {
    const inicio = (Object.keys(campos) as (keyof F)[]).find(chave => campos[chave].aVista);
    const lugar = inicio && lugares.current.get(inicio);
    if (lugar) mostrar(lugar);
  });
  useEffect(() => {
    if (lido) mostrarInicio();
  }, [lido]);

  // Hidden fields go first, then empty rows, then sections without rows, whose titles go with
  // them.
  const secoes = emSecoes(campos)
    .map(({ linhas, ...secao }) => ({
      ...secao,
      linhas: linhas.map(linha => linha.filter(estaVisivel)).filter(linha => linha.length > 0),
    }))
    .filter(({ linhas }) => linhas.length > 0);
  // The last field on show, not the last declared; it moves when fields appear or vanish.
  const ultimo = secoes.at(-1)?.linhas.at(-1)?.at(-1);

  const desenharCampo = (chave: keyof F, lugar?: string) => {
    // The least width depends on the error mark and on the system's font scale as well as on
    // `letras`.
    const { entradas, letras } = campos[chave];
    return (
      <View
        key={String(chave)}
        ref={lugar => void lugares.current.set(chave, lugar)}
        collapsable={false}
        style={[
          estilos.campo,
          letras !== undefined && { minWidth: larguraPara(letras, marcas.has(chave), fontScale) },
        ]}
      >
        <Entrada
          estado={estado}
          chave={chave}
          valor={valores[chave]}
          erro={marcas.get(chave)}
          disabled={soLeitura || fase === 'salvando' || !estaEditavel(chave)}
          accessibilityLabel={nomeDe(campos, chave, lugar)}
          {...entradas?.(valores)}
          {...(aoConcluir && chave === ultimo && { onSubmitEditing: aoConcluir })}
        />
      </View>
    );
  };

  return (
    <Leitura fase={fase} reler={reler}>
      <View style={estilos.lista}>
        {secoes.map(({ chave: inicio, titulo, linhas }) => (
          <View key={String(inicio)} style={estilos.lista}>
            {!!titulo && <SeparadorSessao title={titulo} />}
            {linhas.map(linha => {
              // Taken from the first field still visible: when a row's first one is hidden, its
              // neighbour's caption and information count.
              const { legenda } = campos[linha[0]];
              const texto = textoDe(campos[linha[0]], valores);
              return (
                <View key={String(linha[0])} style={estilos.lista}>
                  {!!texto && <TextoInformacao texto={texto} />}
                  {!!legenda && <Texto>{legenda}</Texto>}
                  <LinhaDeCampos>{linha.map(chave => desenharCampo(chave, legenda ?? titulo))}</LinhaDeCampos>
                </View>
              );
            })}
          </View>
        ))}
      </View>
    </Leitura>
  );
}

const estilos = StyleSheet.create({
  lista: { gap: espacos.pequeno },
  campo: { flex: 1 },
});
