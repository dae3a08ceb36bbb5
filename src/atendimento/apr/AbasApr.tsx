/*
 * Draws the ticks of a risk analysis on three sheets: risks with their measures, procedures, and
 * protective equipment. None of them stores anything: marcas comes in from the owner, and a switch
 * hands a whole new Marcas to aoMarcar, which comes round again as the next marcas. Equipment is
 * ticked in a window of its own, which remembers the marks from its opening so that it can take
 * the ticks back.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Folha } from '@/componentes/formulario/FolhaModal';
import { SwitchComLabel } from '@/componentes/formulario/SwitchComLabel';
import { Icone } from '@/componentes/Icone';
import { Janela } from '@/componentes/Janela';
import { ItemSelect } from '@/componentes/ListaMultiSelect';
import { TextoInformacao } from '@/componentes/secoes';
import { espacos, medidas, opacidades, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { Toque } from '@/componentes/Toque';
import { perguntarSeSai } from '@/componentes/useSaidaSemSalvar';
import type { Apr, EpiEpcAprSolicitacao } from '@/domain/apr';
import { EnumTipoAprEpiEpc as Tipo } from '@/enums';

import { marcar, marcarMedida, marcarRisco, medidaDe, umaVez, type Marcas } from './marcas';

/**
 * aoMarcar replaces the marks as a whole. A handler has to start from the marcas it was given and
 * change its own list in them, or the ticks of the other sheets get lost.
 */
interface Props {
  apr: Apr;
  marcas: Marcas;
  aoMarcar: (marcas: Marcas) => void;
}

/** The risks that the crew has found, each with what it does against it. */
export function AbaRiscosApr({ apr, marcas, aoMarcar }: Props) {
  // A measure is ticked per risk, under a key such as '1/10' for measure 10 of risk 1, and its
  // spoken label names the risk, too. marcarMedida also needs apr, because a measure that is given
  // up may only take along equipment that no other ticked one needs.
  return (
    <View style={estilos.lista}>
      {apr.riscos.map((risco, posicao) => (
        <View key={risco.id} style={[estilos.cartao, posicao % 2 === 1 && estilos.alternado]}>
          <SwitchComLabel
            label={risco.descricao}
            value={marcas.riscos.includes(risco.codigoRiscoZel)}
            onChangeValue={ligado => aoMarcar(marcarRisco(marcas, risco, ligado))}
          />
          {risco.medidasControle.map(medida => (
            <View key={medida.id} style={estilos.medida}>
              <SwitchComLabel
                label={medida.descricao}
                accessibilityLabel={`${medida.descricao}, ${risco.descricao}`}
                value={marcas.medidas.includes(medidaDe(medida))}
                onChangeValue={ligado => aoMarcar(marcarMedida(apr, marcas, medida, ligado))}
              />
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

/**
 * umaVez leaves one entry per code. A procedure listed twice would otherwise give two switches
 * with the same React key and one common tick.
 */
export function AbaProcedApr({ apr, marcas, aoMarcar }: Props) {
  return (
    <>
      <TextoInformacao texto="Marque os procedimentos de segurança que serão realizados no atendimento." />
      {umaVez(apr.procedimentos, 'codigoProcedimentoZel').map(
        ({ codigoProcedimentoZel: codigo, descricao }) => (
          <SwitchComLabel
            key={codigo}
            label={descricao}
            value={marcas.procedimentos.includes(codigo)}
            onChangeValue={ligado =>
              aoMarcar({ ...marcas, procedimentos: marcar(marcas.procedimentos, [codigo], ligado) })
            }
          />
        ),
      )}
    </>
  );
}

interface FolhaProps extends Omit<Props, 'apr'> {
  titulo: string;
  itens: EpiEpcAprSolicitacao[];
  /**
   * Only closes. The ticks are with the owner by then, so saving has nothing more to hand over.
   */
  aoFechar: () => void;
}

/** A tick counts at once, so that it outlives the end of the app. Who leaves without saving takes all ticks back. */
function FolhaDeEquipamentos({ titulo, itens, marcas, aoMarcar, aoFechar }: FolhaProps) {
  // useState keeps the value of the first render. The window is mounted anew at each opening, so
  // this holds the marks as they were at that opening.
  const [antes] = useState(marcas);
  const desistir = () => {
    aoMarcar(antes);
    aoFechar();
  };
  const perguntarAntes = async () => {
    // Compared by identity: a tick that was set and taken off again has made a new object, so the
    // question still comes. Without any tick the window closes at once.
    if (marcas === antes || (await perguntarSeSai())) desistir();
  };
  // Three ways out: Voltar takes the ticks back without asking, Android's Back or a press beside
  // the sheet asks first if something was ticked, and the save button just closes.
  return (
    <Janela visivel posicao="fundo" aoFechar={() => void perguntarAntes()} rotulo={titulo}>
      <Folha titulo={titulo} aoVoltar={desistir} aoSalvar={aoFechar}>
        <View style={estilos.lista}>
          {itens.map(({ codigoEpiEpcZel: codigo, descricao }) => (
            <ItemSelect
              key={codigo}
              titulo={descricao}
              selecionado={marcas.episEpcs.includes(codigo)}
              aoMudar={ligado => aoMarcar({ ...marcas, episEpcs: marcar(marcas.episEpcs, [codigo], ligado) })}
            />
          ))}
        </View>
      </Folha>
    </Janela>
  );
}

/**
 * EPIs and EPCs share the one list marcas.episEpcs, so the window and the names under the bar both
 * go by the items of this tipo. Equipment that came in with a measure shows up here as well.
 */
function Equipamentos({ tipo, titulo, apr, marcas, aoMarcar }: Props & { tipo: Tipo; titulo: string }) {
  const [aberta, setAberta] = useState(false);
  const itens = umaVez(apr.episEpcs, 'codigoEpiEpcZel').filter(item => item.tipo === tipo);
  return (
    <View style={estilos.lista}>
      <Toque
        accessibilityRole="button"
        style={({ pressed }) => [estilos.barra, pressed && estilos.pressionada]}
        onPress={() => setAberta(true)}
      >
        <Texto tamanhoFonte={tamanhos.fonte.media} styleExtra={estilos.titulo}>
          {titulo}
        </Texto>
        <Icone familia="community" name="plus-circle-outline" />
      </Toque>
      {itens
        .filter(item => marcas.episEpcs.includes(item.codigoEpiEpcZel))
        .map(item => (
          <Texto key={item.id} styleExtra={estilos.usado}>
            {item.descricao}
          </Texto>
        ))}
      {aberta && (
        <FolhaDeEquipamentos
          titulo={titulo}
          itens={itens}
          marcas={marcas}
          aoMarcar={aoMarcar}
          aoFechar={() => setAberta(false)}
        />
      )}
    </View>
  );
}

/** The protective equipment in use. */
export const AbaEpiApr = (aba: Props) => (
  <View style={estilos.lista}>
    <Equipamentos {...aba} tipo={Tipo.Epi} titulo="EPIs" />
    <Equipamentos {...aba} tipo={Tipo.Epc} titulo="EPCs" />
  </View>
);

const estilos = StyleSheet.create({
  lista: { gap: espacos.pequeno },
  cartao: {
    paddingHorizontal: espacos.pequeno,
    borderRadius: raios.campo,
    backgroundColor: paleta.colors.onSurface,
  },
  alternado: { backgroundColor: paleta.colors.locked },
  medida: { paddingLeft: espacos.grande },
  barra: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: medidas.toque,
    paddingHorizontal: espacos.pequeno,
    borderRadius: raios.campo,
    backgroundColor: paleta.colors.onSurface,
  },
  titulo: { flex: 1 },
  pressionada: { opacity: opacidades.discreto },
  usado: { paddingHorizontal: espacos.pequeno },
});
