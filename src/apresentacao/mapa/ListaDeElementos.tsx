/*
 * Builds the screens that list the map's elements, all from one factory that takes a title, a
 * marker type, a service and columns. The typed text settles first, then `usePaginas` reads page
 * after page from the service, and each record becomes a row with two buttons. A button leaves the
 * list and drives the map through the context that both screens share. The record type is inferred
 * from the service, so the columns are checked against its fields.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { FABSearchBar } from '@/componentes/FABSearchBar';
import { Header } from '@/componentes/Header';
import { BotaoIcone } from '@/componentes/Icone';
import { ListaDeRegistros } from '@/componentes/ListaDeRegistros';
import { avisarSemLugar } from '@/componentes/mapa/mapaDoAparelho';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { espacos, medidas, paleta, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useAtual } from '@/componentes/useAtual';
import { usePaginas, useTextoAssentado } from '@/componentes/usePaginas';
import { useVoltar } from '@/componentes/useVoltar';
import { BackgroundPadrao, BackgroundSurface, Coluna } from '@/componentes/vistas';
import { EnumTipoMarcador } from '@/enums';
import { LINHAS_POR_PAGINA } from '@/listas/busca';
import {
  getAplicConsumidor,
  getAplicIcapacitora,
  getAplicIrreguladora,
  getAplicItransfor,
  getAplicPontoSc,
  getAplicSeccionador,
} from '@/map/familias';
import type { Posicao } from '@/platform/posicao';

import { useMapa, type TipoDeItem } from './MapaContext';

interface Elemento extends Posicao {
  id: number;
}

/**
 * `largura` is a share and not a size in pixels: widths 2, 3 and 6 split the space left by the
 * buttons into elevenths. The heading and the rows take the same shares, which keeps them in line.
 */
interface ColunaDaLista<T> {
  titulo: string;
  largura: number;
  celula: (elemento: T) => string | number;
}

interface Lista<T> {
  titulo: string;
  tipo: TipoDeItem;
  /**
   * The number of rows comes first and the rows to skip second, the reverse of what a reader of
   * pages might expect.
   */
  servico: () => { recuperarPaginado: (take: number, skip: number, texto: string) => Promise<T[]> };
  colunas: ColunaDaLista<T>[];
}

/**
 * One component draws both heading and rows so that their layout can't drift apart. Leaving out
 * `acoes` is what makes it a heading, with bold letters of a fixed size and a line below.
 */
interface LinhaProps {
  celulas: { largura: number; texto: string | number }[];
  /** None in the heading, which names them. */
  acoes?: { name: string; rotulo: string; onPress: () => void }[];
}

/**
 * Paired by position with `acoes`, so a row must give its actions in this order and in this
 * number.
 */
const TITULOS_DAS_ACOES = ['Local', 'Rota'];

/** The longest is as wide as its column on a small phone: in larger letters it would break. */
const TITULO = {
  estiloFonte: paleta.fonts.bold,
  tamanhoFonte: tamanhos.fonte.pequena,
  maxFontSizeMultiplier: 1,
};

const Linha = ({ celulas, acoes }: LinhaProps) => (
  <View style={[estilos.linha, !acoes && estilos.cabecalho]}>
    {celulas.map(({ largura, texto }, posicao) => (
      <Texto key={posicao} {...(!acoes && TITULO)} styleExtra={{ flex: largura }}>
        {texto}
      </Texto>
    ))}
    {TITULOS_DAS_ACOES.map((titulo, posicao) => (
      <View key={titulo} style={estilos.acao}>
        {acoes ? (
          <BotaoIcone familia="community" size={tamanhos.icone.linha} {...acoes[posicao]} />
        ) : (
          <Texto {...TITULO}>{titulo}</Texto>
        )}
      </View>
    ))}
  </View>
);

/** The map shows first. */
const ESPERA_DO_MAPA = 1000;

/** The screen that lists one kind of element, page by page. */
const telaDe = <T extends Elemento>({ titulo, tipo, servico, colunas }: Lista<T>) =>
  function ListaDeElementos() {
    // Two texts are kept: this one follows each key in the field, while the settled one below
    // drives the reading and the list.
    const [pesquisa, setPesquisa] = useState('');
    const texto = useTextoAssentado(pesquisa);
    const { linhas, lendo, proximaPagina } = usePaginas<T>(
      {
        // The position grows by a whole page from 0, so with pages of 20 rows, say, the skips are
        // 0, 20 and 40, with no row read twice or left out.
        ler: (posicao, procurado) => servico().recuperarPaginado(LINHAS_POR_PAGINA, posicao, procurado),
        inicio: 0,
        passo: LINHAS_POR_PAGINA,
        tamanho: LINHAS_POR_PAGINA,
        aoFalhar: mostrarFalha,
      },
      texto,
    );
    // Read through `.current` when a button is pressed or the timer ends, so the row renderer
    // needn't depend on the context's value.
    const mapa = useAtual(useMapa());
    const voltar = useVoltar();
    // `colunas` and `tipo` aren't dependencies because they belong to the factory call and stay
    // the same for the life of the screen.
    const desenharElemento = useCallback(
      ({ item }: { item: T }) => {
        const { id, latitude, longitude } = item;
        // The marker type comes from the factory, since the record needs to have only an id and a
        // position. The map uses the type to tell what kind of element is highlighted.
        const destaque = { id, latitude, longitude, tipoMarcador: tipo, descricao: '' };
        // Wraps what a button does on the map. Locating then waits 1000 ms more after leaving the
        // list, while the route is asked for at once.
        const noMapa = (mostrar: () => void) => () => {
          // Null, undefined and 0 all count as no place: the crew is told, and the list stays
          // open.
          if (!latitude || !longitude) return avisarSemLugar();
          // Leaving comes first, so that the map is the screen in front when it is told to move.
          voltar();
          mostrar();
        };
        const celulas = colunas.map(({ largura, celula }) => ({ largura, texto: celula(item) }));
        // The first column names the element in the labels of both buttons, as in "Ver 3-120 no
        // mapa". Each screen therefore needs at least one column, and the first should identify
        // the element.
        const nome = celulas[0].texto;
        return (
          <Linha
            celulas={celulas}
            acoes={[
              {
                name: 'crosshairs-gps',
                rotulo: `Ver ${nome} no mapa`,
                onPress: noMapa(() =>
                  setTimeout(() => mapa.current.trocarPosicao(item, destaque), ESPERA_DO_MAPA),
                ),
              },
              {
                name: 'arrow-decision-outline',
                rotulo: `Rota até ${nome}`,
                onPress: noMapa(() => void mapa.current.trocarRegiaoDestino(item, destaque)),
              },
            ]}
          />
        );
      },
      [mapa, voltar],
    );
    // The heading stands outside the list, so it stays in place while the rows scroll.
    return (
      <BackgroundPadrao>
        <Header canGoBack titulo={titulo} corFundo={paleta.colors.gradient.azul} />
        <Coluna>
          <BackgroundSurface style={estilos.painel}>
            <Linha celulas={colunas.map(coluna => ({ largura: coluna.largura, texto: coluna.titulo }))} />
            <ListaDeRegistros
              linhas={linhas}
              lendo={lendo}
              pesquisa={texto}
              renderItem={desenharElemento}
              aoFim={proximaPagina}
              distanciaDoFim={0.1}
            />
          </BackgroundSurface>
          <FABSearchBar value={pesquisa} onChange={setPesquisa} />
        </Coluna>
      </BackgroundPadrao>
    );
  };

/**
 * Made once, when the module loads: a component created during a render would be a new type each
 * time and lose its state.
 */
export const MapaPostes = telaDe({
  titulo: 'Postes',
  tipo: EnumTipoMarcador.Postes,
  servico: getAplicPontoSc,
  colunas: [
    { titulo: 'Poste', largura: 2, celula: ({ idPontoSc }) => idPontoSc },
    { titulo: 'Carac.', largura: 3, celula: ({ idCaracPoste }) => idCaracPoste },
    { titulo: 'Descrição', largura: 6, celula: ({ desricaoCaracteristica }) => desricaoCaracteristica },
  ],
});

export const MapaTransformadora = telaDe({
  titulo: 'Transformadores',
  tipo: EnumTipoMarcador.Transformadora,
  servico: getAplicItransfor,
  colunas: [
    {
      titulo: 'Inst. trans.',
      largura: 3,
      // Region and plate together make the name: region 3 and plate 120 give "3-120".
      celula: ({ idRegiao, numeroPlaca }) => `${idRegiao}-${numeroPlaca}`,
    },
    { titulo: 'Região', largura: 4, celula: ({ descricaoRegiao }) => descricaoRegiao },
    { titulo: 'Fases', largura: 3, celula: ({ fases }) => fases },
  ],
});

export const MapaSeccionadora = telaDe({
  titulo: 'Seccionadoras',
  tipo: EnumTipoMarcador.Seccionador,
  servico: getAplicSeccionador,
  colunas: [
    {
      titulo: 'Seccionador',
      largura: 5,
      // This `tipo` is the record's own field, not the marker type given above.
      celula: ({ idRegiao, idSeccionadora, tipo }) => `${idRegiao}-${idSeccionadora} ${tipo}`,
    },
    { titulo: 'Região', largura: 5, celula: ({ descricaoRegiao }) => descricaoRegiao },
    { titulo: 'Fases', largura: 3, celula: ({ fases }) => fases },
    { titulo: 'Placa', largura: 3, celula: ({ numeroPlaca }) => numeroPlaca },
  ],
});

/**
 * Here and for the capacitors the region's name is in `nomeRegiao`; the transformers and switches
 * have it in `descricaoRegiao`.
 */
export const MapaReguladora = telaDe({
  titulo: 'Reguladoras',
  tipo: EnumTipoMarcador.Reguladora,
  servico: getAplicIrreguladora,
  colunas: [
    {
      titulo: 'Regulador',
      largura: 3,
      celula: ({ idRegiao, idReguladora }) => `${idRegiao}-${idReguladora}`,
    },
    { titulo: 'Região', largura: 5, celula: ({ nomeRegiao }) => nomeRegiao },
    { titulo: 'Fases', largura: 2, celula: ({ fases }) => fases },
  ],
});

export const MapaCapacitora = telaDe({
  titulo: 'Capacitoras',
  tipo: EnumTipoMarcador.Capacitora,
  servico: getAplicIcapacitora,
  colunas: [
    {
      titulo: 'Capacitor',
      largura: 3,
      celula: ({ idRegiao, idIcapacitora }) => `${idRegiao}-${idIcapacitora}`,
    },
    { titulo: 'Região', largura: 6, celula: ({ nomeRegiao }) => nomeRegiao },
    { titulo: 'Fases', largura: 3, celula: ({ fases }) => fases },
  ],
});

/**
 * The phases are read from `faseRamal`, as these records differ from the equipment above.
 */
export const MapaConsumidor = telaDe({
  titulo: 'Consumidores',
  tipo: EnumTipoMarcador.Consumidor,
  servico: getAplicConsumidor,
  colunas: [
    { titulo: 'Consumidor', largura: 4, celula: ({ iduc }) => iduc },
    { titulo: 'Nome', largura: 5, celula: ({ nomeConsumidor }) => nomeConsumidor },
    { titulo: 'Fases', largura: 3, celula: ({ faseRamal }) => faseRamal },
  ],
});

/**
 * `acao` has a fixed width in heading and rows alike, so the shares of the other columns are taken
 * from the same space.
 */
const estilos = StyleSheet.create({
  painel: { flex: 1, margin: espacos.pequeno },
  linha: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: espacos.minimo,
    minHeight: medidas.toque,
    paddingVertical: espacos.mini,
  },
  acao: { width: medidas.toque, alignItems: 'center' },
  cabecalho: { borderBottomWidth: espacos.fio, borderColor: paleta.colors.divider },
});
