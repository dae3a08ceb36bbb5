/*
 * Lets the crew enter the seals found and left at a meter exchange, with one field for each active
 * place. The form holds two lists, which contain just the places that have a seal, and the places
 * themselves, from which the rows are drawn. Reading fills all three at once; typing replaces an
 * entry in one list; saving passes both lists on together. The same component serves as a card in
 * the wizard and as a tab, and differs in whether it suggests the meter's seal.
 */
import { StyleSheet, View } from 'react-native';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { isEmptyOrSpaces } from '@/base/textos';
import { oculto } from '@/componentes/formulario/campos';
import { Leitura } from '@/componentes/formulario/Leitura';
import { TextoInput } from '@/componentes/formulario/TextoInput';
import { SeparadorSessao } from '@/componentes/secoes';
import { espacos, paleta } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { BoletimAfericaoLacreDeixadoSolicitacao } from '@/domain/boletimAfericao';
import { EnumEtapas } from '@/enums';
import { getAplicLocalLacre, type LocalLacre } from '@/listas/localLacre';

import {
  getAplicBoletimAfericaoLacreDeixadoSolicitacao,
  getAplicBoletimAfericaoLacreEncontradoSolicitacao,
  getAplicTrocaMedidor,
  type Lacre,
} from './aferirMedidor';
import { useFormularioDaTroca } from './formularioTroca';

interface Lacres {
  encontrados: Lacre[];
  deixados: Lacre[];
  /**
   * Read along with the seals so that the rows and their values appear together. It is not passed
   * on when saving.
   */
  locais: LocalLacre[];
}

interface ListaProps {
  titulo: string;
  locais: LocalLacre[];
  /**
   * May lack places: a place without an entry shows an empty field.
   */
  lacres: Lacre[];
  disabled: boolean;
  /**
   * Gets the text as typed, also when it is empty. The owner of the list decides what that means.
   */
  aoDigitar: (codigoLocal: number, lacre: string) => void;
}

/** One seal for each place where one can sit. */
function ListaDeLacres({ titulo, locais, lacres, disabled, aoDigitar }: ListaProps) {
  return (
    <View>
      <SeparadorSessao title={titulo} />
      <View style={estilos.linha}>
        <Texto estiloFonte={paleta.fonts.bold} styleExtra={estilos.local}>
          Local lacre
        </Texto>
        <Texto estiloFonte={paleta.fonts.bold} styleExtra={estilos.lacre}>
          Lacre
        </Texto>
      </View>
      {locais.map(({ id, nome }) => (
        <View key={id} style={[estilos.linha, estilos.item]}>
          <Texto styleExtra={estilos.local}>{nome}</Texto>
          <View style={estilos.lacre}>
            <TextoInput
              accessibilityLabel={`${titulo}, ${nome}`}
              inputMode="numeric"
              disabled={disabled}
              value={lacres.find(({ codigoLocal }) => codigoLocal === id)?.lacre ?? ''}
              onChangeText={texto => aoDigitar(id, texto)}
            />
          </View>
        </View>
      ))}
    </View>
  );
}

/** The seals that the crew found and left. On a wizard's card the meter's own is filled in from what the unit had. */
export function LacresDaTroca({ naEtapa = false }: { naEtapa?: boolean }) {
  const { id, uc, codigoUc } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const lacre = (codigoLocal: number, texto: string): Lacre => ({
    codigoLocal,
    codigoUc: Number(codigoUc),
    lacre: texto,
  });

  // Suggests the seal for the place called "medidor", in capitals or not. Spaces are taken out
  // first: "12 345" becomes "12345", and a text of spaces alone becomes empty and gives no
  // suggestion. There is none either on the tab, without a unit, or if no active place has that
  // name.
  const doMedidor = (locais: LocalLacre[]): Lacre[] => {
    const local = locais.find(({ nome }) => nome.toLowerCase() === 'medidor');
    const numero = uc?.lacreEncontrado.replaceAll(' ', '');
    return naEtapa && local && numero ? [lacre(local.id, numero)] : [];
  };

  const form = useFormularioDaTroca<Lacres, Lacres>({
    etapa: EnumEtapas.Lacres,
    hospede: naEtapa ? 'cartao' : 'aba',
    registro: BoletimAfericaoLacreDeixadoSolicitacao,
    campos: {
      encontrados: oculto<Lacre[]>([]),
      deixados: oculto<Lacre[]>([]),
      locais: oculto<LocalLacre[]>([]),
    },
    ler: async () => {
      const locais = await getAplicLocalLacre().recuperarAtivos();
      const encontrados = await getAplicBoletimAfericaoLacreEncontradoSolicitacao().ler(id);
      const deixados = await getAplicBoletimAfericaoLacreDeixadoSolicitacao().ler(id);
      // Both lists count. With no seal found but one left, 0 + 1 > 0, so the empty list of found
      // seals stands as the crew's answer and the suggestion doesn't return.
      const gravados = encontrados.length + deixados.length > 0;
      return { locais, deixados, encontrados: gravados ? encontrados : doMedidor(locais) };
    },
    // Both lists go in one call, even if the crew changed just one of them.
    gravar: ({ encontrados, deixados }) => getAplicTrocaMedidor().lacrar(id, encontrados, deixados),
  });
  useSecao('lacres', form);

  const { locais } = form.valores;
  const lista = (titulo: string, qual: 'encontrados' | 'deixados') => (
    <ListaDeLacres
      titulo={titulo}
      locais={locais}
      lacres={form.valores[qual]}
      disabled={form.fase === 'salvando'}
      aoDigitar={(codigoLocal, texto) => {
        // Takes the form's current values, not those of the last render, so that a change made
        // before the next render isn't lost. Removing the old entry first keeps at most one seal
        // for a place.
        const outros = form.estado.atual().valores[qual].filter(atual => atual.codigoLocal !== codigoLocal);
        // A cleared field takes its entry out instead of storing a blank seal. A changed seal
        // moves to the end of the list, which doesn't show, because the rows follow locais and
        // look up their seal by codigoLocal.
        form.mudar({ [qual]: isEmptyOrSpaces(texto) ? outros : [...outros, lacre(codigoLocal, texto)] });
      }}
    />
  );
  return (
    <Leitura {...form}>
      {lista('Lacres encontrados', 'encontrados')}
      {lista('Lacres deixados', 'deixados')}
    </Leitura>
  );
}

/**
 * The heading and the rows share the proportions 2 to 3, which keeps their columns in line.
 */
const estilos = StyleSheet.create({
  linha: { flexDirection: 'row', alignItems: 'center', gap: espacos.pequeno },
  item: { paddingVertical: espacos.minimo },
  local: { flex: 2 },
  lacre: { flex: 3 },
});
