/*
 * Draws the history of one work order from a single call to lerHistorico. The steps come first, as
 * cards that can be opened, then the list of what was received and sent. Which content a card gets
 * depends on the step's type and, for the details of a service, on the origin of the request. The
 * page passes the order down, and the step cards hold no state but whether they are open.
 */
import type { StaticScreenProps } from '@react-navigation/native';
import { useState, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';

import { CardExpandido } from '@/atendimento/assistente/CardExpandido';
import { CartaoReligacao, CartaoSuspensao } from '@/atendimento/corte/CartaoCorte';
import { CartaoManobras } from '@/atendimento/manobras/CartaoManobras';
import { CartaoPdf } from '@/atendimento/pdf/CartaoPdf';
import { DateUtils } from '@/base/datas';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { Header } from '@/componentes/Header';
import { Icone } from '@/componentes/Icone';
import { Rolagem } from '@/componentes/Rolagem';
import { SeparadorSessao } from '@/componentes/secoes';
import { espacos, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { TextoContainer } from '@/componentes/TextoContainer';
import { BackgroundPadrao, Coluna, ViewLinha } from '@/componentes/vistas';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumSolicitacoesOrigem as Origem, EnumTipoEtapa as Tipo } from '@/enums';
import { CartaoConclusao } from '@/visita/conclusao/CartaoConclusao';
import { CartaoDeslocamento, CartaoSaida } from '@/visita/deslocamento/CartaoDeslocamento';
import { Linha } from '@/visita/detalhe/Pagina';

import { CartaoDecisao } from './CartaoDecisao';
import { lerHistorico } from './historico';

/**
 * The whole contract between a step and its content: a card gets the order and nothing else, so a
 * new one can be added to the tables below without touching Etapa.
 */
type Cartao = ComponentType<{ encaminhamento: Encaminhamento }>;

/** Each finds its records by itself, whenever its card is opened. */
const CARTOES: { [tipo in Tipo]?: Cartao } = {
  [Tipo.Deslocamento]: CartaoDeslocamento,
  [Tipo.ConfirmarPDF]: CartaoPdf,
  [Tipo.LancarManobras]: CartaoManobras,
  [Tipo.ConfirmarBoletim]: CartaoDecisao,
  [Tipo.Conclusao]: CartaoConclusao,
  [Tipo.Saida]: CartaoSaida,
};

/**
 * Tipo.Detalhamento is missing from CARTOES because its content differs by origin. An origin that
 * isn't listed here gets a card without content.
 */
const DETALHAMENTOS: { [origem in Origem]?: Cartao } = {
  [Origem.Suspensao]: CartaoSuspensao,
  [Origem.PedidoReligacao]: CartaoReligacao,
};

interface EtapaProps {
  tipo: Tipo;
  /**
   * Comes from lerHistorico, which sets it to false whenever comRegistros is false.
   */
  feita: boolean;
  /** Records of the request are shown only with the order that set off last. */
  comRegistros: boolean;
  encaminhamento: Encaminhamento;
}

/**
 * Holds its own open state, so several steps can be open at once and opening one leaves the others
 * as they are.
 */
function Etapa({ tipo, feita, comRegistros, encaminhamento }: EtapaProps) {
  const [aberta, setAberta] = useState(false);
  // A suspension's Detalhamento gives CartaoSuspensao, while its Conclusao is looked up by type
  // and gives CartaoConclusao. The result may be undefined, which the condition below allows for:
  // the card then keeps its title and its done mark but has nothing inside.
  const Conteudo =
    tipo === Tipo.Detalhamento ? DETALHAMENTOS[encaminhamento.solicitacao.origem] : CARTOES[tipo];
  return (
    <CardExpandido
      isHistory
      typeStep={tipo}
      completed={feita}
      aberto={aberta}
      onPress={() => setAberta(!aberta)}
    >
      {comRegistros && Conteudo && <Conteudo encaminhamento={encaminhamento} />}
    </CardExpandido>
  );
}

type Props = StaticScreenProps<{ codigoEncaminhamento: number }>;

/** What the crew did on one work order, to look at. */
export function DetalhesHistoricoSolicitacoes({ route: { params } }: Props) {
  // The value is taken out and the rest of the reading goes to Leitura as it is. Until the read
  // succeeds historico is undefined, hence the optional chaining below. The steps use their type
  // as key, so a type may occur just once in the list.
  const { valor: historico, ...leitura } = useLeitura(() => lerHistorico(params.codigoEncaminhamento));
  return (
    <BackgroundPadrao>
      <Header canGoBack titulo="Detalhes da solicitação" corFundo={paleta.colors.gradient.verde} />
      <Leitura {...leitura}>
        <Rolagem contentContainerStyle={estilos.conteudo} showsVerticalScrollIndicator={false}>
          <Coluna>
            {historico?.etapas.map(etapa => (
              <Etapa key={etapa.tipo} {...etapa} encaminhamento={historico.encaminhamento} />
            ))}
            <SeparadorSessao title="Etapas executadas" />
            {historico?.executadas.map(({ id, status, geracao, envio }) => (
              <View key={id} style={estilos.executada}>
                <ViewLinha style={estilos.status}>
                  <Icone name="circle" size={tamanhos.icone.mini} color={paleta.colors.primary} />
                  <Texto>{status}</Texto>
                </ViewLinha>
                <Linha>
                  <TextoContainer titulo="Data geração: " descricao={DateUtils.formatDateTime(geracao)} />
                  <TextoContainer titulo="Data envio: " descricao={DateUtils.formatDateTime(envio)} />
                </Linha>
              </View>
            ))}
          </Coluna>
        </Rolagem>
      </Leitura>
    </BackgroundPadrao>
  );
}

const estilos = StyleSheet.create({
  conteudo: { padding: espacos.pagina },
  executada: {
    marginBottom: espacos.pequeno,
    padding: espacos.pequeno,
    borderRadius: raios.cartao,
    backgroundColor: paleta.colors.surface,
  },
  status: { alignItems: 'center', gap: espacos.pequeno, paddingHorizontal: espacos.pequeno },
});
