import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { esperar } from '@/base/espera';
import { BotaoBase } from '@/componentes/BotaoBase';
import { ItemAdicionado } from '@/componentes/ItemAdicionado';
import type { Coluna } from '@/componentes/ItemLista';
import { useMostrar } from '@/componentes/Rolagem';
import { SeparadorSessao, TextoInformacao } from '@/componentes/secoes';
import { espacos } from '@/componentes/tema';
import { useOcupado } from '@/componentes/useOcupado';
import { EnumEnfaseBotao } from '@/enums';
import type { Rascunho } from '@/estado/rascunhos';
import { TOQUE_DUPLO_MS } from '@/platform/toque';

import type { Campos } from './estadoFormulario';
import { Formulario } from './Formulario';
import { Leitura } from './Leitura';
import { useFormulario, type Form } from './useFormulario';
import type { Linhas } from './useLinhas';

/** What the inputs' rules have let through. */
type Digitada<F> = { [K in keyof F]: NonNullable<F[K]> };

interface Props<F extends object, T> {
  lista: Linhas<T> &
    Pick<Form<object>, 'fase' | 'reler'> & { estado: Pick<Form<object>['estado'], 'antesDeSalvar'> };
  /** The inputs of one row. A press on a row brings it back into them. */
  campos: Campos<F>;
  /** Where the inputs keep what has been typed and not added. */
  rascunho?: Rascunho;
  /** The row that was typed. */
  montar: (digitada: Digitada<F>) => Promise<T>;
  /** The input that says what a row is about. Of the same thing the list holds one row: what was typed last. */
  chave: keyof F;
  descrever: (linha: T) => { descricao: string; outrasColunas?: Coluna[] };
  podeEditar?: boolean;
  podeRemover?: boolean;
  /** What an empty list says. */
  vazia: string;
  /** What stands between the inputs and the list. */
  children?: ReactNode;
}

/**
 * A list that grows row by row from the same few inputs, within a `Rolagem`. A row holds each input under its own name:
 * one that it doesn't hold would be lost without a word. A list that couldn't be read takes no rows: saved, they would
 * replace it.
 */
export function LinhasDigitadas<F extends object, T extends Record<keyof F, unknown>>({
  lista,
  campos,
  rascunho,
  montar,
  chave,
  descrever,
  podeEditar = true,
  podeRemover = false,
  vazia,
  children,
}: Props<F, T>) {
  const inicio = useRef<View>(null);
  const fim = useRef<View>(null);
  const mostrar = useMostrar();
  const [aberta, setAberta] = useState<T>();
  const entrada = useFormulario<F, Digitada<F>>(
    campos,
    async () => null,
    async digitada => {
      const nova = await montar(digitada);
      lista.colocar(nova, outra => outra[chave] === nova[chave]);
    },
    rascunho,
  );

  const estaNaEntrada = (linha: T) => Object.is(entrada.estado.atual().valores[chave], linha[chave]);
  const editando = aberta !== undefined && estaNaEntrada(aberta);
  const recomecar = (linha?: T) => {
    entrada.estado.recomecar(linha);
    setAberta(linha);
  };
  const adicionar = async () => {
    if (!(await entrada.salvar())) return false;
    recomecar();
    if (fim.current) mostrar(fim.current);
    return true;
  };
  // Whoever saves the list, or goes on to another row, means what still stands in the inputs, too.
  const concluir = async () => entrada.estado.intocado() || adicionar();
  const aoSalvar = useEffectEvent(concluir);
  const { antesDeSalvar } = lista.estado;
  useEffect(() => antesDeSalvar(() => aoSalvar()), [antesDeSalvar]);
  const [, executar] = useOcupado();
  // The second press of a double press would find the inputs empty, and complain.
  const aoApertar = () => executar(() => Promise.all([adicionar(), esperar(TOQUE_DUPLO_MS)]));
  const editar = async (linha: T) => {
    if (!estaNaEntrada(linha) && !(await concluir())) return;
    recomecar(linha);
    if (inicio.current) mostrar(inicio.current);
  };

  const remover = (linha: T, posicao: number) => {
    lista.remover(posicao);
    if (estaNaEntrada(linha)) recomecar();
  };

  return (
    <Leitura {...lista}>
      <View ref={inicio} collapsable={false} style={estilos.entrada}>
        <Formulario {...entrada} />
        <BotaoBase
          enfase={EnumEnfaseBotao.Media}
          conteudo={{ iconName: editando ? 'check' : 'add', label: editando ? 'Salvar' : 'Adicionar' }}
          onPress={() => void aoApertar()}
        />
        {children}
      </View>
      <SeparadorSessao title="Adicionados" />
      {lista.linhas.length === 0 && <TextoInformacao texto={vazia} />}
      {lista.linhas.map((linha, posicao) => (
        <ItemAdicionado
          key={String(linha[chave])}
          {...descrever(linha)}
          onPress={podeEditar ? () => void editar(linha) : undefined}
          icone={podeEditar ? 'edit' : undefined}
          aoRemover={podeRemover ? () => remover(linha, posicao) : undefined}
        />
      ))}
      <View ref={fim} collapsable={false} />
    </Leitura>
  );
}

const estilos = StyleSheet.create({ entrada: { gap: espacos.pequeno } });
