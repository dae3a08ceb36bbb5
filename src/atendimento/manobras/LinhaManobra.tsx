/*
 * Draws one operation as a row: a description, the start and end beneath it, and whatever the
 * caller puts at the end. The caller makes the description with nomearEquipamento, which takes the
 * names of a record's fields rather than the record's type, so that launched and scheduled
 * operations can share it. The row holds no state, and the presence of onPress alone decides
 * whether it can be pressed.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { dataInformada, DateUtils } from '@/base/datas';
import { espacos, opacidades, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { Toque } from '@/componentes/Toque';
import { EnumTipoEquipto } from '@/enums';
import type { Nomes } from '@/map/equipamentos';

/** The switched element, as both kinds of operation name it. */
export function nomearEquipamento<R>(tipo: string, manobra: R, nomes?: Nomes<R>): string {
  const codigo = nomes && manobra[nomes.id];
  const regiao = nomes?.idRegiao && manobra[nomes.idRegiao];
  // Null, undefined and the empty string drop out, while a code of 0 stays. Region 3 and code
  // 88888 give "3-88888", and code 88888 without a region gives "88888". Without nomes nothing is
  // left and the text ends after the dash.
  const lugar = [regiao, codigo].filter(parte => (parte ?? '') !== '').join('-');
  return `${EnumTipoEquipto.descricao[tipo] ?? ''} - ${lugar}`;
}

/**
 * Takes null because an operation that hasn't ended has no end to write.
 */
const momento = (data: Date | null) => DateUtils.formatShortDataTime(dataInformada(data));

interface Props {
  descricao: string;
  inicio: Date;
  fim: Date | null;
  /**
   * Colours the end alone; the start keeps the colour of the text around it.
   */
  corDoFim?: string;
  onPress?: () => void;
  /** At the end of the row. */
  children?: ReactNode;
}

export function LinhaManobra({ descricao, inicio, fim, corDoFim, onPress, children }: Props) {
  const conteudo = (
    <>
      <View style={estilos.textos}>
        <Texto tamanhoFonte={tamanhos.fonte.media}>{descricao}</Texto>
        <Texto tamanhoFonte={tamanhos.fonte.pequena}>
          {`${momento(inicio)}  - `}
          <Texto tamanhoFonte={tamanhos.fonte.pequena} cor={corDoFim}>
            {momento(fim)}
          </Texto>
        </Texto>
      </View>
      {children}
    </>
  );
  // Buttons within a button can't be reached by everybody.
  if (!onPress) return <View style={estilos.linha}>{conteudo}</View>;
  return (
    <Toque
      accessibilityRole="button"
      style={({ pressed }) => [estilos.linha, pressed && estilos.pressionada]}
      onPress={onPress}
    >
      {conteudo}
    </Toque>
  );
}

const estilos = StyleSheet.create({
  linha: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: espacos.pequeno,
    padding: espacos.pequeno,
    borderRadius: raios.campo,
    backgroundColor: paleta.colors.onSurface,
  },
  textos: { flex: 1 },
  pressionada: { opacity: opacidades.discreto },
});
