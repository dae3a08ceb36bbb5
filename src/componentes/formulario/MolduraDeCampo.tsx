import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { BotaoIcone } from '@/componentes/Icone';
import { espacos, medidas, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

export interface MolduraProps {
  label?: string;
  /** Marks the value as wrong. The message says why, where there is one. */
  erro?: string;
  disabled?: boolean;
}

interface Props extends MolduraProps {
  focado?: boolean;
  esquerda?: ReactNode;
  direita?: ReactNode;
  children: ReactNode;
}

/** What everything that is drawn as a field has in common: label, box, mark and message. */
export function MolduraDeCampo({ label, erro, disabled, focado, esquerda, direita, children }: Props) {
  const [ajudaAberta, setAjudaAberta] = useState(true);
  const marcado = erro !== undefined;
  return (
    <View>
      {!!label && <Texto styleExtra={estilos.rotulo}>{label}</Texto>}
      <View style={erro && ajudaAberta ? estilos.faixaDeErro : undefined}>
        <View
          style={[
            estilos.caixa,
            disabled && estilos.travada,
            focado && estilos.focada,
            marcado && estilos.comErro,
          ]}
        >
          {marcado && (
            <BotaoIcone
              name="info"
              rotulo={`Ajuda de ${label ?? 'campo'}`}
              size={tamanhos.icone.pequeno}
              color={paleta.colors.error}
              onPress={() => setAjudaAberta(!ajudaAberta)}
            />
          )}
          {esquerda}
          <View style={estilos.conteudo}>{children}</View>
          {direita}
        </View>
        {!!erro && ajudaAberta && (
          <Texto accessibilityLiveRegion="polite" styleExtra={estilos.ajuda}>
            {erro}
          </Texto>
        )}
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  rotulo: { marginLeft: espacos.pequeno, marginBottom: espacos.mini },
  caixa: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: medidas.toque + 2 * espacos.fio,
    borderWidth: espacos.fio,
    borderRadius: raios.campo,
    borderColor: paleta.colors.formField,
    backgroundColor: paleta.colors.background,
  },
  travada: { borderStyle: 'dashed', backgroundColor: paleta.colors.locked },
  focada: { borderColor: paleta.colors.padroes.verde },
  comErro: { borderColor: paleta.colors.error },
  conteudo: { flex: 1, flexDirection: 'row', minWidth: 0 },
  faixaDeErro: { borderRadius: raios.campo, backgroundColor: paleta.colors.error },
  ajuda: { paddingHorizontal: espacos.faixa, paddingVertical: espacos.minimo },
});
