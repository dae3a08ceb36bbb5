/*
 * Lists the transformers recorded at an inspection, in one section for service transformers and
 * one for current and potential transformers. Both use the table `Transformadores`, which reads
 * the rows of the request, shows them or a note that there are none, and opens a window to add
 * one. The window gets no parameters and hands nothing back here: it stores the transformer
 * itself, and the table takes its rows from the store. The second section also offers the receipt
 * of the inspection.
 */
import { StyleSheet, View } from 'react-native';

import { EtapaEmSecoes } from '@/atendimento/assistente/EtapaEmSecoes';
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { SeExecutado } from '@/atendimento/decisao/SeExecutado';
import { oferecerImpressao } from '@/atendimento/impressao';
import { BotaoBase } from '@/componentes/BotaoBase';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { TextoInformacao } from '@/componentes/secoes';
import { espacos, paleta } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useNavegacao, type RotaSimples } from '@/componentes/useNavegacao';
import {
  VistoriaPedidoLigacaoTransformadorServicoSolicitacao as DeServico,
  VistoriaPedidoLigacaoTransformardorCorrentePotencial as DeMedicao,
} from '@/domain/vistoriaEntradaServico';
import { EnumEtapas as Etapa, EnumFluxoEtapas, EnumTipoBccTransforCorr } from '@/enums';

import { reciboVistoriaLigacao } from './reciboVistoria';
import {
  getAplicExecucaoVistoriaPedidoLigacaoSolicitacao,
  getAplicVistoriaPedidoligacaoTransformadorCorrentePotencialSolicitacao,
  getAplicVistoriaPedidoLigacaoTransformadorServicoSolicitacao,
} from './vistoriaLigacao';

/**
 * A column for rows of type `T`. The title is also the React key of the cell, so two columns of
 * one table must not share a title.
 */
interface Coluna<T> {
  titulo: string;
  valor: (transformador: T) => string;
  /**
   * A flex factor, 1 when left out. With 2, 1 and 1, as in `MEDICAO`, the first column takes about
   * half of the row.
   */
  largura?: number;
}

interface Props<T> {
  /**
   * No instance is made of it in the table; the class is what `useLeitura` gets as the dependency
   * of the list.
   */
  registro: new () => T;
  /**
   * Called with the id of the request, not with that of the `encaminhamento`.
   */
  ler: (codigo: number) => Promise<T[]>;
  colunas: Coluna<T>[];
  vazia: string;
  /** The window that adds one. */
  modal: RotaSimples;
}

/**
 * `T` must have an `id`, because it is the key of the row.
 */
function Transformadores<T extends { id: number }>({ registro, ler, colunas, vazia, modal }: Props<T>) {
  const { id } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const { abrir } = useNavegacao();
  // Without a value yet, the list is an empty array, so its length can be asked at once.
  // Everything else that the reading returns goes to `Leitura` untouched.
  const { valor: lista = [], ...leitura } = useLeitura(() => ler(id), [registro]);
  // Draws the heading and the data rows alike, with the same widths, which keeps them in line. The
  // caller's `texto` picks the title or the value of each column; the heading takes 0 as its key.
  const linha = (chave: number, texto: (coluna: Coluna<T>) => string, fonte?: typeof paleta.fonts.bold) => (
    <View key={chave} style={estilos.linha}>
      {colunas.map(coluna => (
        <View key={coluna.titulo} style={{ flex: coluna.largura ?? 1 }}>
          <Texto estiloFonte={fonte}>{texto(coluna)}</Texto>
        </View>
      ))}
    </View>
  );
  // The button stands outside the choice between table and note, so that the first transformer can
  // be added to an empty list.
  return (
    <Leitura {...leitura}>
      {lista.length > 0 ? (
        <View>
          {linha(0, ({ titulo }) => titulo, paleta.fonts.bold)}
          {lista.map(transformador => linha(transformador.id, ({ valor }) => valor(transformador)))}
        </View>
      ) : (
        <TextoInformacao texto={vazia} />
      )}
      <View style={estilos.botao}>
        <BotaoBase conteudo={{ iconName: 'add', label: 'Adicionar' }} onPress={() => abrir(modal)} />
      </View>
    </Leitura>
  );
}

/**
 * A selection: the window for a new service transformer also asks for the power and the two
 * voltages.
 */
const SERVICO: Coluna<DeServico>[] = [
  { titulo: 'Marca', valor: ({ marca }) => marca },
  { titulo: 'Nº fabrica', valor: ({ numeroFabrica }) => numeroFabrica },
  { titulo: 'Nº companhia', valor: ({ numeroCia }) => numeroCia },
];

/**
 * The type is stored as a number or code and shown by its description; one without a description
 * leaves the cell blank.
 */
const MEDICAO: Coluna<DeMedicao>[] = [
  { titulo: 'Nº equipamento', valor: ({ numeroEquipamento }) => numeroEquipamento, largura: 2 },
  { titulo: 'Relação', valor: ({ relacao }) => relacao },
  { titulo: 'Tipo', valor: ({ tipo }) => EnumTipoBccTransforCorr.descricao[tipo] ?? '' },
];

/** The transformers of a high-voltage installation. Each is stored as soon as it has been added. */
export function EtapaVistoriaPedidoLigacaoTransformador() {
  // For the receipt. The tables fetch the id of the request on their own.
  const { id } = useIniciarEncaminhamento().encaminhamento;
  const secoes = [
    {
      step: Etapa.TransformadorServico,
      form: (
        <Transformadores
          registro={DeServico}
          ler={codigo => getAplicVistoriaPedidoLigacaoTransformadorServicoSolicitacao().ler(codigo)}
          colunas={SERVICO}
          vazia="Não há nenhum transformador de serviço."
          modal="ModalNovoTransformadorServico"
        />
      ),
      fluxo: EnumFluxoEtapas.Padrao,
    },
    {
      step: Etapa.TransformadorCorrentePotencial,
      form: (
        <Transformadores
          registro={DeMedicao}
          ler={codigo => getAplicVistoriaPedidoligacaoTransformadorCorrentePotencialSolicitacao().ler(codigo)}
          colunas={MEDICAO}
          vazia="Não há nenhum transformador de corrente e potencial."
          modal="ModalNovoTransformadorCorrentePotencial"
        />
      ),
      fluxo: EnumFluxoEtapas.Padrao,
      // Belongs to the last section, so the offer comes after both lists. Here it is made with
      // `soAvisar`, unlike the one after the connection.
      depois: () =>
        oferecerImpressao('Deseja imprimir o comprovante de aprovação?', reciboVistoriaLigacao, id, {
          soAvisar: true,
        }),
    },
  ];
  return (
    <SeExecutado
      getDecisao={getAplicExecucaoVistoriaPedidoLigacaoSolicitacao}
      cancelado="Vistoria de pedido de ligação cancelado."
    >
      <EtapaEmSecoes secoes={secoes} cores={paleta.colors.gradient.azul} />
    </SeExecutado>
  );
}

const estilos = StyleSheet.create({
  linha: { flexDirection: 'row', gap: espacos.pequeno, paddingVertical: espacos.pequeno },
  botao: { alignItems: 'center', marginTop: espacos.pequeno },
});
