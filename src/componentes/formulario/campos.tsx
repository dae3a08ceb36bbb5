/*
 * Builds the field descriptions that a form hands to `EstadoFormulario`. Each builder joins a kind
 * (initial value, reading, saving, when it counts as empty) with the form's own rules and a
 * function that draws the control. The form state then reads a record through `ler`, checks with
 * `ilegivel` and `regra`, and saves through `gravar`, while the control only gets `valor` and
 * reports to `mudar`. Numbers, dates and times stay in the form as the text that was typed, and
 * are converted on saving.
 */
import type { ComponentProps, ComponentType } from 'react';
import { ActivityIndicator } from 'react-native';

import { casoSimTrueString, casoTrueSimString } from '@/base/conversoes';
import { dataInformada, DateUtils, lerDia, lerMes, SEM_DATA } from '@/base/datas';
import { isEmptyOrSpaces } from '@/base/textos';
import { BotaoIcone } from '@/componentes/Icone';
import { medidas, paleta, tamanhos } from '@/componentes/tema';
import { useOcupado } from '@/componentes/useOcupado';
import { EnumTipoDatePicker } from '@/enums';

import type { Campo, Regras } from './estadoFormulario';
import { ListaSuspensa } from './ListaSuspensa';
import { Picker, type Opcoes } from './Picker';
import type { SearchFieldProps } from './SearchField';
import { SwitchComLabel } from './SwitchComLabel';
import { TextoInput, type TextoInputProps } from './TextoInput';
import { TextoInputStatus } from './TextoInputStatus';

/** What the fields of one kind have in common. */
interface Especie<V> extends Pick<
  Campo<never, V>,
  'inicial' | 'ler' | 'gravar' | 'ilegivel' | 'letras' | 'comAnterior'
> {
  /**
   * Serves only the default rule in `campo`, and isn't handed on to the form.
   */
  vazio: (valor: V) => boolean;
}

/**
 * Joins the kind, the form's rules and the drawing into one field. The later spread wins, so an
 * `inicial` given by the form replaces that of the kind.
 */
function campo<F, V>(
  rotulo: string | undefined,
  { vazio, ...especie }: Especie<V>,
  regras: Regras<F, V>,
  desenhar: Campo<F, V>['desenhar'],
): Campo<F, V> {
  // Without a rule of its own a field is refused only when it is empty and the form gave an
  // `erro`. The comparison is with undefined because an empty `erro` also makes the field
  // mandatory, with the usual message.
  const { erro, regra = valor => erro !== undefined && vazio(valor) } = regras;
  return { rotulo, ...especie, ...regras, regra, desenhar };
}

const TEXTO: Especie<string> = {
  inicial: '',
  // The form also calls this with null to learn the empty value of a field, so null has to give
  // the empty text and not "null".
  ler: gravado => String(gravado ?? ''),
  gravar: texto => texto,
  vazio: texto => texto === '',
};

/**
 * Only the first comma becomes a point: "2,50" turns into "2.50", but "1,234,5" into "1.234,5",
 * which is then no number.
 */
const comPonto = (texto: string) => texto.trim().replace(',', '.');
/**
 * An empty text gives 0, so an optional number that was left empty is saved as 0.
 */
const numeroDe = (texto: string) => Number(comPonto(texto));
/**
 * Answers false for a readable number, otherwise the message. An empty text passes, since it
 * counts as 0; whether it may stay empty is left to the rule.
 */
const semNumero = (texto: string) => Number.isNaN(numeroDe(texto)) && 'Número inválido.';

const NUMERO: Especie<string> = {
  ...TEXTO,
  gravar: numeroDe,
  vazio: isEmptyOrSpaces,
  ilegivel: semNumero,
};

/** Some forms take words in place of a number: they stay as they were typed. */
const NUMERO_EM_TEXTO: Especie<string> = {
  ...NUMERO,
  // The result remains a text: "2,50" is saved as "2.50", and an empty field as an empty text
  // instead of 0.
  gravar: texto => (semNumero(texto) ? texto : comPonto(texto)),
};

/**
 * Cuts towards zero without rounding: "12,9" is saved as 12 and "-3,7" as -3.
 */
const INTEIRO: Especie<string> = { ...NUMERO, gravar: texto => Math.trunc(numeroDe(texto)) };

const MAL_ESCRITO = 'Formato inválido';

/**
 * The form holds the written date, not the `Date`. It tells changes by `Object.is`, under which
 * two `Date` objects of the same moment would differ, while equal texts don't.
 */
const data = (lerTexto: (texto: string) => Date | undefined, escrever: (data?: Date) => string) => ({
  ...TEXTO,
  ler: (gravada: unknown) => escrever(dataInformada(gravada as Date | null)),
  // A text that can't be read as a date falls back to `SEM_DATA`, and so does a field left empty
  // on purpose. `ilegivel` is what refuses a half-typed one before it gets here.
  gravar: (texto: string) => lerTexto(texto) ?? SEM_DATA,
  ilegivel: (texto: string) => texto !== '' && !lerTexto(texto) && MAL_ESCRITO,
});

const DIA = data(lerDia, DateUtils.formatDate);
const MES = data(lerMes, DateUtils.formatDateYearMonth);
/** On the next day it would be another moment without its day. */
const HORA: Especie<string> = {
  ...TEXTO,
  // Unlike in a date, the empty text isn't exempt: `validaFormatoHora` decides about it too.
  ilegivel: texto => !DateUtils.validaFormatoHora(texto) && MAL_ESCRITO,
  comAnterior: true,
};

const CHAVE: Especie<boolean> = {
  inicial: false,
  ler: casoSimTrueString,
  gravar: ligada => ligada,
  // A switch that is off counts as empty, so giving it an `erro` means that it must be turned on.
  vazio: ligada => !ligada,
};

interface BotaoBuscarProps {
  rotulo: string;
  buscar: () => Promise<void>;
  disabled: boolean;
}

function BotaoBuscar({ rotulo, buscar, disabled }: BotaoBuscarProps) {
  const [buscando, executar] = useOcupado();
  // While the search runs the indicator stands in place of the button, so it can't be pressed a
  // second time.
  if (buscando) {
    return (
      <ActivityIndicator
        color={paleta.colors.primary}
        accessibilityLabel="Pesquisando"
        style={{ width: medidas.toque }}
      />
    );
  }
  return (
    <BotaoIcone
      name="search"
      rotulo={`Pesquisar ${rotulo}`}
      size={tamanhos.icone.pequeno}
      color={paleta.colors.formField}
      disabled={disabled}
      onPress={() => void executar(buscar)}
    />
  );
}

/**
 * Takes the kind and its usual inputs first, then what one form says. The order of the spreads
 * matters: `entrada` may replace the defaults and even the search button, but the form's state
 * comes after it, and `value` and `onChangeText` last, so that no input can cut the field off from
 * the form.
 */
const digitado =
  (especie: Especie<string>, padrao: TextoInputProps) =>
  <F,>(rotulo: string, regras: Regras<F, string> = {}, entrada: TextoInputProps = {}): Campo<F, string> =>
    campo(rotulo, especie, regras, ({ valor, mudar, ...estado }, buscar) => (
      <TextoInput
        label={rotulo}
        right={
          buscar && (
            <BotaoBuscar
              rotulo={estado.accessibilityLabel ?? rotulo}
              buscar={buscar}
              disabled={estado.disabled}
            />
          )
        }
        {...padrao}
        {...entrada}
        {...estado}
        value={valor}
        onChangeText={mudar}
      />
    ));

export const texto = digitado(TEXTO, { autoCorrect: false, provisorio: ' ' });
export const numero = digitado(NUMERO, { inputMode: 'decimal', provisorio: '0' });
/** A number that the record keeps as a text. */
export const numeroEmTexto = digitado(NUMERO_EM_TEXTO, { inputMode: 'decimal', provisorio: '0' });
/** What is typed behind the point isn't saved. */
export const inteiro = digitado(INTEIRO, { inputMode: 'numeric', provisorio: '0' });

/**
 * The letters to be seen are counted from the mask without its brackets: "[00]/[00]/[0000]" leaves
 * "00/00/0000", which is 10. The picker's choice reaches `mudar` without passing the mask, so the
 * writer that belongs to `mode` must produce a text that the kind can read.
 */
const momento =
  (especie: Especie<string>, mode: EnumTipoDatePicker, mascara: string, icon: string) =>
  <F,>(rotulo: string, regras: Regras<F, string> = {}): Campo<F, string> =>
    campo(
      rotulo,
      { ...especie, letras: mascara.replace(/[[\]]/g, '').length },
      regras,
      ({ valor, mudar, ...estado }) => (
        <TextoInputStatus
          label={rotulo}
          inputMode="numeric"
          mode={mode}
          mascara={mascara}
          icon={icon}
          {...estado}
          value={valor}
          onChangeText={mudar}
        />
      ),
    );

/** Saved as the local midnight of the typed day. */
export const dia = momento(DIA, EnumTipoDatePicker.date, '[00]/[00]/[0000]', 'calendar-today');
/**
 * The icon opens the picker for a whole date, of which only month and year are written into the
 * field.
 */
export const mes = momento(MES, EnumTipoDatePicker.yearmonth, '[00]/[0000]', 'calendar-today');
/** Stays a text, to be joined with its day. */
export const hora = momento(HORA, EnumTipoDatePicker.shortime, '[00]:[00]', 'timer');

/** The vehicle's odometer. The field's icon fills in what is known of it. */
export const quilometragem = <F,>(rotulo: string, regras: Regras<F, string> = {}): Campo<F, string> =>
  campo(rotulo, INTEIRO, regras, ({ valor, mudar, ...estado }, buscar) => (
    <TextoInputStatus
      label={rotulo}
      inputMode="numeric"
      autoCorrect={false}
      provisorio="0"
      icon="speed"
      aoApertarIcone={buscar}
      {...estado}
      value={valor}
      onChangeText={mudar}
    />
  ));

export const chave = <F,>(rotulo: string, regras: Regras<F, boolean> = {}): Campo<F, boolean> =>
  campo(rotulo, CHAVE, regras, ({ valor, mudar, ...estado }) => (
    <SwitchComLabel label={rotulo} {...estado} value={valor} onChangeValue={mudar} />
  ));

/** A switch whose record says "S" or "N". */
export const simNao = <F,>(rotulo: string, regras?: Regras<F, boolean>): Campo<F, boolean> => ({
  ...chave(rotulo, regras),
  gravar: casoTrueSimString,
});

/** A chosen code or member. 0 stands for none. */
const escolha = <V extends string | number>(): Especie<V | null> => ({
  inicial: null,
  ler: gravado => gravado as V | null,
  gravar: valor => valor,
  // Besides null, 0 and the empty text also count as nothing chosen.
  vazio: valor => !valor,
});

type Entrada<M extends string | number> = Pick<
  ComponentProps<typeof Picker<M>>,
  'required' | 'isRemoveFirst'
>;

/** A member of an enumeration. With `isRemoveFirst: false` the member 0 is a choice like the others. */
export const opcao = <F, M extends string | number>(
  rotulo: string,
  opcoes: Opcoes<M>,
  regras: Regras<F, M | null> = {},
  entrada: Entrada<M> = {},
): Campo<F, M | null> => {
  // For the member 0 with `isRemoveFirst: false` both parts are false, so it is a valid choice.
  // Without that input 0 counts as empty, and a field with an `erro` refuses it.
  const vazio = (valor: M | null) => valor === null || (entrada.isRemoveFirst !== false && !valor);
  return campo(rotulo, { ...escolha<M>(), vazio }, regras, ({ valor, mudar, ...estado }) => (
    <Picker
      label={rotulo}
      opcoes={opcoes}
      {...entrada}
      {...estado}
      selectedValue={valor}
      onValueChange={mudar}
    />
  ));
};

/**
 * The two tables must mirror each other: a member saved under a letter that `daLetra` doesn't lead
 * back to it would be read as another one, or as none.
 */
interface OpcoesComLetras<M extends number> extends Opcoes<M> {
  letra: Record<M, string>;
  daLetra: Partial<Record<string, M>>;
}

/** A member whose record holds the server's letter. */
export const opcaoPorLetra = <F, M extends number>(
  rotulo: string,
  opcoes: OpcoesComLetras<M>,
  regras?: Regras<F, M | null>,
  entrada?: Entrada<M>,
): Campo<F, M | null> => ({
  ...opcao(rotulo, opcoes, regras, entrada),
  // A letter without a member, like a missing one, shows as nothing chosen.
  ler: letra => opcoes.daLetra[String(letra)] ?? null,
  gravar: valor => (valor === null ? '' : opcoes.letra[valor]),
});

type Itens<V extends string | number> = Pick<
  ComponentProps<typeof ListaSuspensa<V>>,
  'items' | 'placeholder' | 'dropDownDirection' | 'abreCampos'
>;

/** An entry for each value, under its label or as it stands. */
export const itensDe = <V extends string | number>(valores: readonly V[], rotulos?: Record<V, string>) =>
  valores.map(value => ({ value, label: rotulos?.[value] ?? String(value) }));

/** An entry of a drop-down list. */
export const lista = <F, V extends string | number>(
  rotulo: string,
  itens: Itens<V>,
  regras: Regras<F, V | null> = {},
): Campo<F, V | null> =>
  campo(rotulo, escolha<V>(), regras, ({ valor, mudar, ...estado }) => (
    <ListaSuspensa label={rotulo} {...itens} {...estado} value={valor} setValue={mudar} />
  ));

/**
 * What a component must accept to serve in `busca`. Its `setState` is the form's `mudar`, so it
 * takes the new key itself, not an updater function.
 */
type Inputs<V> = Pick<
  SearchFieldProps<object, V>,
  'value' | 'setState' | 'erro' | 'disabled' | 'accessibilityLabel'
>;

/** A record of a reference list, by its key. The picker brings its own label, unless the form has another. */
export const busca = <F, V extends string | number>(
  SearchField: ComponentType<Inputs<V>> & { rotulo?: string },
  regras: Regras<F, V | null> = {},
  entrada: { label?: string } = {},
): Campo<F, V | null> =>
  campo(entrada.label ?? SearchField.rotulo, escolha<V>(), regras, ({ valor, mudar, ...estado }) => (
    <SearchField {...entrada} {...estado} value={valor} setState={mudar} />
  ));

/** What the form's rules need and nobody types. */
export const oculto = <V,>(inicial: V): Campo<unknown, V> => ({
  inicial,
  // Taken over unconverted. An object is compared by identity, so a new one with the same content
  // counts as a change.
  ler: gravado => gravado as V,
  gravar: valor => valor,
});
