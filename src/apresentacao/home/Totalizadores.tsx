/*
 * Draws the home panel of work-order counts: pending and concluded side by side, emergencies in a
 * row below. Each card is handed a counting function and reads it through useConsulta, so the
 * panel itself holds no numbers. The sync action of the panel runs sincronizar, which shows its
 * own failures.
 */
import { StyleSheet, View } from 'react-native';

import { BackgroundGradient } from '@/componentes/BackgroundGradient';
import { Icone } from '@/componentes/Icone';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { espacos, opacidades, paleta, raios, tamanhos, type Par } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { Toque } from '@/componentes/Toque';
import { useConsulta } from '@/componentes/useConsulta';
import { useNavegacao } from '@/componentes/useNavegacao';
import { estilosComuns } from '@/componentes/vistas';
import { Encaminhamento } from '@/domain/encaminhamento';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

import { sincronizar } from './sincronizar';

interface Props {
  titulo: string;
  /**
   * A function and not a number, because the card runs the count itself through useConsulta.
   */
  contar: () => Promise<number>;
  /** Opens the list behind the number. */
  verTodos?: () => void;
  /**
   * Left out, the card takes the background colour of the palette.
   */
  corFundo?: string | Par;
}

/**
 * Passing verTodos does two things: it adds the link below the title and changes the title from
 * the media font size to padrao.
 */
function Totalizador({ titulo, contar, verTodos, corFundo = paleta.colors.background }: Props) {
  // While there is no result the card shows 0, so a 0 on the screen may also mean that nothing has
  // been read yet.
  const quantidade = useConsulta(contar, [Encaminhamento]) ?? 0;
  return (
    <BackgroundGradient corFundo={corFundo} style={estilos.totalizador}>
      <View>
        <Texto tamanhoFonte={verTodos ? tamanhos.fonte.padrao : tamanhos.fonte.media}>{titulo}</Texto>
        {verTodos && (
          <Toque
            accessibilityRole="button"
            hitSlop={espacos.medio}
            onPress={verTodos}
            style={estilos.verTodos}
          >
            <Texto>Ver todos </Texto>
            <Icone name="open-in-new" size={tamanhos.icone.mini} />
          </Toque>
        )}
      </View>
      <Texto tamanhoFonte={tamanhos.fonte.total}>{quantidade}</Texto>
    </BackgroundGradient>
  );
}

/** How many work orders the crew has before it and behind it. */
export function Totalizadores() {
  // The closures below are new functions on each render, so a changed contar does not mean a
  // changed count.
  const encaminhamentos = getAplicEncaminhamentos();
  const { abrir } = useNavegacao();
  return (
    <SurfaceContainer
      title="Solicitações"
      style={estilosComuns.flex1}
      actions={[{ descricao: 'sync', icone: { tipo: 'sync' }, acao: sincronizar }]}
    >
      <View style={estilos.linha}>
        <Totalizador titulo="Pendentes" contar={() => encaminhamentos.recuperarQuantidadePendentes()} />
        <Totalizador
          titulo="Concluídas"
          contar={() => encaminhamentos.recuperarQuantidadeConcluidasDia()}
          verTodos={() => abrir('TotalizadorConcluidos')}
        />
      </View>
      <View style={estilos.linha}>
        <Totalizador
          titulo="Emergenciais"
          contar={() => encaminhamentos.recuperarQuantidadePendentesEmergenciais()}
          corFundo={paleta.colors.gradient.laranja}
        />
      </View>
    </SurfaceContainer>
  );
}

/**
 * Both linha and totalizador grow with flex 1: the two rows share the height, two cards share the
 * width of their row, and the single emergency card fills its own.
 */
const estilos = StyleSheet.create({
  linha: { flex: 1, flexDirection: 'row', gap: espacos.mini, marginTop: espacos.mini },
  /** With a large text the number stands below its name. */
  totalizador: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: espacos.mini,
    justifyContent: 'space-between',
    padding: espacos.pequeno,
    borderRadius: raios.campo,
  },
  verTodos: { flexDirection: 'row', alignItems: 'center', opacity: opacidades.secundario },
});
