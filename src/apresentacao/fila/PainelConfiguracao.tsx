import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { BotaoIcone } from '@/componentes/Icone';
import { perguntar } from '@/componentes/perguntar';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { paleta } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

/** What the settings screen asks of each of its panels. */
export interface Aplicavel {
  aplicar: () => void;
}

interface Props {
  titulo: string;
  assunto: string;
  /** Whether there is a stored choice to be removed. */
  guardada: boolean;
  remover: () => void;
  children: ReactNode;
}

/** One of the choices that make up the queue. It can be removed at once, without "Aplicar". */
export function PainelConfiguracao({ titulo, assunto, guardada, remover, children }: Props) {
  const confirmarRemocao = async () => {
    if (await perguntar(`Deseja mesmo remover a configuração de ${assunto} atual?`)) remover();
  };
  const acao = {
    descricao: `Remover ${assunto}`,
    icone: { tipo: 'delete', cor: paleta.colors.error },
    acao: confirmarRemocao,
  };
  return (
    <SurfaceContainer title={titulo} actions={guardada ? [acao] : []}>
      {children}
    </SurfaceContainer>
  );
}

export function LinhaAdicionar({ texto, aoAdicionar }: { texto: string; aoAdicionar: () => void }) {
  return (
    <View style={estilos.linha}>
      <Texto styleExtra={estilos.texto}>{texto}</Texto>
      <BotaoIcone name="add" rotulo={`Adicionar ${texto}`} onPress={aoAdicionar} />
    </View>
  );
}

const estilos = StyleSheet.create({
  linha: { flexDirection: 'row', alignItems: 'center' },
  texto: { flex: 1 },
});
