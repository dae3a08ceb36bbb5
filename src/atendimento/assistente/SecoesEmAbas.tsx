import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { Hospedeiro, type useSecoes } from '@/atendimento/secoes';
import { BarraDeAbas } from '@/componentes/Abas';

interface Aba {
  /** The name under which its form registers. */
  nome: string;
  titulo: string;
  conteudo: ReactElement;
}

interface Props {
  secoes: ReturnType<typeof useSecoes>;
  abas: Aba[];
  indice: number;
  aoMudar: (indice: number) => void;
}

/** The forms of a window, one in each tab. All are built at once: the save reaches those that were never opened. */
export const SecoesEmAbas = ({ secoes, abas, indice, aoMudar }: Props) => (
  <>
    <BarraDeAbas titulos={abas.map(({ titulo }) => titulo)} indice={indice} aoMudar={aoMudar} />
    <Hospedeiro secoes={secoes}>
      {abas.map(({ nome, conteudo }, posicao) => (
        <View key={nome} style={posicao !== indice && estilos.oculta}>
          {conteudo}
        </View>
      ))}
    </Hospedeiro>
  </>
);

const estilos = StyleSheet.create({ oculta: { display: 'none' } });
