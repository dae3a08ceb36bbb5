import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BotaoBase } from '@/componentes/BotaoBase';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Icone } from '@/componentes/Icone';
import { Rolagem } from '@/componentes/Rolagem';
import { espacos, medidas, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useBarraInferior, useTecladoAberto } from '@/componentes/useTeclado';
import { useVoltar } from '@/componentes/useVoltar';
import { aoApertarVoltar } from '@/platform/botaoVoltar';

import { Formulario } from './Formulario';
import type { Form } from './useFormulario';

interface Props {
  titulo: string;
  /** At the end of the title's row. Of the Material community icon set. */
  icone?: string;
  salvando?: boolean;
  /** Without it the sheet only shows. */
  aoSalvar?: () => unknown;
  podeSalvar?: boolean;
  rotuloSalvar?: string;
  /** Leaves without saving; one screen back, unless said otherwise. */
  aoVoltar?: () => void;
  /** For what the crew has to fill in: no button leads back. */
  semVolta?: boolean;
  /** Takes all of its height, so that nothing moves when the content changes, which scrolls by itself. */
  inteira?: boolean;
  /** Further buttons, beside the way back. */
  acoes?: ReactNode;
  children: ReactNode;
}

/** A sheet with a title, its content, the way back and the main button. It stands in a `Janela`. */
export function Folha({
  titulo,
  icone,
  salvando = false,
  aoSalvar,
  podeSalvar = true,
  rotuloSalvar = 'SALVAR',
  aoVoltar,
  semVolta = false,
  inteira = false,
  acoes,
  children,
}: Props) {
  const voltar = useVoltar(aoVoltar);
  const { top } = useSafeAreaInsets();
  const barra = useBarraInferior();
  // The keyboard leaves little room: the screen behind gives up the rest.
  const altura = useTecladoAberto() ? '100%' : '85%';
  return (
    <View
      style={[
        estilos.folha,
        { marginTop: top, maxHeight: altura, paddingBottom: espacos.pagina + barra },
        inteira && { height: altura },
      ]}
    >
      <View style={estilos.cabecalho}>
        <Texto accessibilityRole="header" tamanhoFonte={tamanhos.fonte.grande} styleExtra={estilos.titulo}>
          {titulo}
        </Texto>
        {icone && <Icone familia="community" name={icone} />}
      </View>
      {inteira ? children : <Rolagem style={estilos.corpo}>{children}</Rolagem>}
      <View style={estilos.rodape}>
        <View style={estilos.acoes}>
          {!semVolta && (
            <BotaoBase conteudo={{ iconName: 'arrow-back' }} enable={!salvando} onPress={voltar} />
          )}
          {acoes}
        </View>
        {aoSalvar && (
          <DefaultButton loading={salvando} disabled={salvando || !podeSalvar} onPress={aoSalvar}>
            {rotuloSalvar}
          </DefaultButton>
        )}
      </View>
    </View>
  );
}

/** The sheet over the screen that opened it, for a route shown as a transparent modal. */
export function FolhaModal(props: Props) {
  const { salvando } = props;
  const navegacao = useContext(NavigationContext);
  // Like the arrow, Android's Back waits until the window has saved.
  useEffect(
    () => (salvando ? aoApertarVoltar(() => Boolean(navegacao?.isFocused())) : undefined),
    [salvando, navegacao],
  );
  return (
    <View style={estilos.fundo}>
      <Folha {...props} />
    </View>
  );
}

interface FormularioModalProps<F extends object> extends Omit<Props, 'salvando' | 'aoSalvar' | 'children'> {
  form: Form<F>;
  /** What follows the save. Without it the window closes. */
  depois?: () => unknown;
  /** Above the fields. */
  children?: ReactNode;
}

/** The window of one form. */
export function FormularioModal<F extends object>({
  form,
  depois,
  children,
  ...folha
}: FormularioModalProps<F>) {
  const { voltar } = useNavegacao();
  const salvar = async () => {
    if (await form.salvar()) await (depois ?? voltar)();
  };

  return (
    <FolhaModal icone="sticker-text-outline" salvando={form.fase === 'salvando'} aoSalvar={salvar} {...folha}>
      {children}
      <Formulario {...form} />
    </FolhaModal>
  );
}

const estilos = StyleSheet.create({
  fundo: { flex: 1, justifyContent: 'flex-end', backgroundColor: paleta.colors.backdrop },
  folha: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: medidas.larguraJanela,
    flexShrink: 1,
    gap: espacos.medio,
    padding: espacos.pagina,
    borderTopLeftRadius: raios.cartao,
    borderTopRightRadius: raios.cartao,
    backgroundColor: paleta.colors.surface,
  },
  cabecalho: { flexDirection: 'row', alignItems: 'center', gap: espacos.pequeno },
  titulo: { flex: 1 },
  corpo: { flexGrow: 0 },
  acoes: { flexDirection: 'row', gap: espacos.pequeno },
  rodape: { flexDirection: 'row', justifyContent: 'space-between' },
});
