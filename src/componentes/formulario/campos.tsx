import { isValid } from 'date-fns';
import { useState, type ComponentProps, type ComponentType } from 'react';
import { ActivityIndicator } from 'react-native';

import { casoSimTrueString, casoTrueSimString } from '@/base/conversoes';
import { dataInformada, DateUtils, FULL_DATE_FORMAT, toSystemDate, YEAR_MONTH } from '@/base/datas';
import { isEmptyOrSpaces } from '@/base/textos';
import { BotaoIcone } from '@/componentes/Icone';
import { medidas, paleta, tamanhos } from '@/componentes/tema';
import { EnumTipoDatePicker } from '@/enums';

import { DropDownPickerCustom } from './DropDownPickerCustom';
import type { Campo, Regras } from './estadoFormulario';
import { Picker, type Opcoes } from './Picker';
import type { SearchFieldProps } from './SearchField';
import { SwitchComLabel } from './SwitchComLabel';
import { TextoInput, type TextoInputProps } from './TextoInput';
import { TextoInputStatus } from './TextoInputStatus';

/** What the fields of one kind have in common. */
interface Especie<V> extends Pick<Campo<never, V>, 'inicial' | 'ler' | 'gravar'> {
  vazio: (valor: V) => boolean;
  /** Nothing that could be saved, whatever the form's own rule says. */
  ilegivel?: (valor: V) => boolean;
}

function campo<F, V>(
  { vazio, ilegivel, ...especie }: Especie<V>,
  regras: Regras<F, V>,
  desenhar: Campo<F, V>['desenhar'],
): Campo<F, V> {
  const { erro, regra = valor => erro !== undefined && vazio(valor) } = regras;
  return {
    ...especie,
    ...regras,
    desenhar,
    regra: (valor, valores) => Boolean(ilegivel?.(valor)) || regra(valor, valores),
  };
}

const TEXTO: Especie<string> = {
  inicial: '',
  ler: gravado => String(gravado ?? ''),
  gravar: texto => texto,
  vazio: texto => texto === '',
};

const numeroDe = (texto: string) => Number(texto.trim().replace(',', '.'));

const NUMERO: Especie<string> = {
  ...TEXTO,
  gravar: numeroDe,
  vazio: isEmptyOrSpaces,
  ilegivel: texto => Number.isNaN(numeroDe(texto)),
};

/** "Not set" in the records. */
const SEM_DATA = new Date(1900, 0, 1);

const data = (formato: string, escrever: (data?: Date) => string): Especie<string> => ({
  ...TEXTO,
  ler: gravada => escrever(dataInformada(gravada as Date | null)),
  gravar: texto => (texto ? toSystemDate(texto, formato) : SEM_DATA),
  ilegivel: texto => texto !== '' && !isValid(toSystemDate(texto, formato)),
});

const DIA = data(FULL_DATE_FORMAT, DateUtils.formatDate);
const MES = data(YEAR_MONTH, DateUtils.formatDateYearMonth);
const HORA: Especie<string> = { ...TEXTO, ilegivel: texto => !DateUtils.validaFormatoHora(texto) };

const CHAVE: Especie<boolean> = {
  inicial: false,
  ler: gravado => gravado === true || casoSimTrueString(gravado as string),
  gravar: ligada => ligada,
  vazio: ligada => !ligada,
};

interface BotaoBuscarProps {
  rotulo: string;
  buscar: () => Promise<void>;
  disabled: boolean;
}

function BotaoBuscar({ rotulo, buscar, disabled }: BotaoBuscarProps) {
  const [buscando, setBuscando] = useState(false);
  if (buscando) {
    return (
      <ActivityIndicator
        color={paleta.colors.primary}
        accessibilityLabel="Pesquisando"
        style={{ width: medidas.toque }}
      />
    );
  }
  const aoApertar = async () => {
    setBuscando(true);
    await buscar();
    setBuscando(false);
  };
  return (
    <BotaoIcone
      name="search"
      rotulo={`Pesquisar ${rotulo}`}
      size={tamanhos.icone.pequeno}
      color={paleta.colors.formField}
      disabled={disabled}
      onPress={aoApertar}
    />
  );
}

const digitado =
  (especie: Especie<string>, padrao: TextoInputProps) =>
  <F,>(rotulo: string, regras: Regras<F, string> = {}, entrada: TextoInputProps = {}): Campo<F, string> =>
    campo(especie, regras, ({ valor, mudar, ...estado }, buscar) => (
      <TextoInput
        label={rotulo}
        helperTextError={regras.erro}
        showHelper
        right={buscar && <BotaoBuscar rotulo={rotulo} buscar={buscar} disabled={estado.disabled} />}
        {...padrao}
        {...entrada}
        {...estado}
        value={valor}
        onChangeText={mudar}
      />
    ));

export const texto = digitado(TEXTO, { autoCorrect: false });
export const numero = digitado(NUMERO, { inputMode: 'decimal' });

const momento =
  (especie: Especie<string>, mode: EnumTipoDatePicker, mascara: string, icon: string) =>
  <F,>(rotulo: string, regras: Regras<F, string> = {}): Campo<F, string> =>
    campo(especie, regras, ({ valor, mudar, ...estado }) => (
      <TextoInputStatus
        label={rotulo}
        helperTextError={regras.erro}
        statusColor={paleta.colors.gradient.verde}
        inputMode="numeric"
        mode={mode}
        mascara={mascara}
        icon={icon}
        {...estado}
        value={valor}
        onChangeText={mudar}
      />
    ));

/** Saved as the local midnight of the typed day. */
export const dia = momento(DIA, EnumTipoDatePicker.date, '[00]/[00]/[0000]', 'calendar-today');
export const mes = momento(MES, EnumTipoDatePicker.yearmonth, '[00]/[0000]', 'calendar-today');
/** Stays a text, to be joined with its day. */
export const hora = momento(HORA, EnumTipoDatePicker.shortime, '[00]:[00]', 'access-time');

export const chave = <F,>(rotulo: string, regras: Regras<F, boolean> = {}): Campo<F, boolean> =>
  campo(CHAVE, regras, ({ valor, mudar, disabled }) => (
    <SwitchComLabel label={rotulo} value={valor} onChangeValue={mudar} disabled={disabled} />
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
  vazio: valor => !valor,
});

/** A member of an enumeration. With `isRemoveFirst: false` the member 0 is a choice like the others. */
export const opcao = <F, M extends string | number>(
  rotulo: string,
  opcoes: Opcoes<M>,
  regras: Regras<F, M | null> = {},
  entrada: Pick<ComponentProps<typeof Picker<M>>, 'required' | 'isRemoveFirst'> = {},
): Campo<F, M | null> => {
  const vazio = (valor: M | null) => valor === null || (entrada.isRemoveFirst !== false && !valor);
  return campo({ ...escolha<M>(), vazio }, regras, ({ valor, mudar, ...estado }) => (
    <Picker
      label={rotulo}
      helperTextError={regras.erro}
      showHelper
      opcoes={opcoes}
      {...entrada}
      {...estado}
      selectedValue={valor}
      onValueChange={mudar}
    />
  ));
};

type Itens<V extends string | number> = Pick<
  ComponentProps<typeof DropDownPickerCustom<V>>,
  'items' | 'placeholder' | 'dropDownDirection'
>;

function ListaSuspensa<V extends string | number>(
  props: Omit<ComponentProps<typeof DropDownPickerCustom<V>>, 'open' | 'setOpen'>,
) {
  const [aberta, setAberta] = useState(false);
  return <DropDownPickerCustom {...props} open={aberta} setOpen={setAberta} />;
}

/** An entry of a drop-down list. */
export const lista = <F, V extends string | number>(
  rotulo: string,
  itens: Itens<V>,
  regras: Regras<F, V | null> = {},
): Campo<F, V | null> =>
  campo(escolha<V>(), regras, ({ valor, mudar, showError, disabled }) => (
    <ListaSuspensa
      label={rotulo}
      {...itens}
      error={showError}
      disabled={disabled}
      value={valor}
      setValue={mudar}
    />
  ));

type Inputs<V> = Pick<
  SearchFieldProps<object, V>,
  'value' | 'setState' | 'helperText' | 'showHelper' | 'error' | 'showError' | 'disabled'
>;

/** A record of a reference list, by its key. The picker brings its own label. */
export const busca = <F, V extends string | number>(
  SearchField: ComponentType<Inputs<V>>,
  regras: Regras<F, V | null> = {},
): Campo<F, V | null> =>
  campo(escolha<V>(), regras, ({ valor, mudar, ...estado }) => (
    <SearchField helperText={regras.erro} showHelper {...estado} value={valor} setState={mudar} />
  ));

/** What the form's rules need and nobody types. */
export const oculto = <V,>(inicial: V): Campo<unknown, V> => ({
  inicial,
  ler: gravado => gravado as V,
  gravar: valor => valor,
});
