import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { dataInformada, DateUtils } from '@/base/datas';
import { espacos, opacidades, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { EnumTipoEquipto } from '@/enums';
import type { Nomes } from '@/map/equipamentos';

/** The switched element, as both kinds of operation name it. */
export function nomearEquipamento<R>(tipo: string, manobra: R, nomes?: Nomes<R>): string {
  const codigo = nomes && manobra[nomes.id];
  const regiao = nomes?.idRegiao && manobra[nomes.idRegiao];
  const lugar = [regiao, codigo].filter(parte => (parte ?? '') !== '').join('-');
  return `${EnumTipoEquipto.descricao[tipo] ?? ''} - ${lugar}`;
}

const momento = (data: Date | null) => DateUtils.formatShortDataTime(dataInformada(data));

interface Props {
  descricao: string;
  inicio: Date;
  fim: Date | null;
  corDoFim?: string;
  onPress?: () => void;
  /** At the end of the row. */
  children?: ReactNode;
}

export function LinhaManobra({ descricao, inicio, fim, corDoFim, onPress, children }: Props) {
  return (
    <Pressable
      accessibilityRole={onPress && 'button'}
      disabled={!onPress}
      style={({ pressed }) => [estilos.linha, pressed && estilos.pressionada]}
      onPress={onPress}
    >
      <View style={estilos.textos}>
        <Texto tamanhoFonte={tamanhos.fonte.media}>{descricao}</Texto>
        <Texto>
          {`${momento(inicio)}  - `}
          <Texto cor={corDoFim}>{momento(fim)}</Texto>
        </Texto>
      </View>
      {children}
    </Pressable>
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
