/*
 * Shows the request of the current work order as a scrolling page of labelled boxes. Everything
 * comes from the wizard's context; the tab itself loads and changes nothing. The place from
 * lugarDe serves two ways out: the button at the top opens the device's maps application, and the
 * address box leads to the network map.
 */
import { StyleSheet } from 'react-native';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { DateUtils } from '@/base/datas';
import { BotaoIcone } from '@/componentes/Icone';
import { paleta, tamanhos } from '@/componentes/tema';
import { TextoContainer } from '@/componentes/TextoContainer';
import { useNavegacao } from '@/componentes/useNavegacao';

import { avisarSemLugar, lugarDe, mostrarNoAparelho } from './lugar';
import { Linha, Pagina } from './Pagina';

/**
 * Joins what is there: 12 and 'Centro' give '12 - Centro', a missing code gives 'Centro', and
 * neither gives an empty string. A code of 0 is dropped like a missing one.
 */
const codigoENome = (codigo?: number | null, nome?: string) => [codigo, nome].filter(Boolean).join(' - ');

/** What was asked, by whom, where and until when. */
export function AbaServico() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { abrir, existe } = useNavegacao();
  const { solicitacao } = encaminhamento;
  // dadosSolicitacao may be missing, hence the optional access below; its boxes then get undefined
  // as their text.
  const { dadosSolicitacao: dados, regiao, servico, bairro } = solicitacao;
  // A code of blanks only becomes an empty string, which hides the box. The Boolean() further down
  // matters for that: React Native would otherwise be given the empty string itself to render
  // outside a text element.
  const processoVinculado = dados?.codigoProcessoVinculo.trim();
  // Undefined while the latitude or longitude is missing or 0. The maps button copes with that,
  // since mostrarNoAparelho then shows a message and doesn't open anything.
  const lugar = lugarDe(encaminhamento);
  // Needs the 'Mapa' route, so the address box gets its icon only if that route exists.
  const verNaRede = () => (lugar ? abrir('Mapa', { enderecoNoMapa: lugar }) : avisarSemLugar());

  return (
    <Pagina>
      <BotaoIcone
        familia="community"
        name="google-maps"
        rotulo="Abrir no aplicativo de mapas"
        size={tamanhos.icone.seta}
        style={estilos.noMapa}
        onPress={() => void mostrarNoAparelho(lugar)}
      />
      <Linha>
        <TextoContainer
          titulo="Dias restantes:"
          descricao={DateUtils.formatDate(solicitacao.dataLimite)}
          colunaDireita={DateUtils.calculaDiasRestantes(solicitacao.dataLimite)}
          corFundo={paleta.colors.gradient.azul}
        />
        <TextoContainer
          titulo="Data da solicitação"
          descricao={DateUtils.formatDateTime(solicitacao.dataSolicitacao)}
        />
      </Linha>
      <Linha>
        <TextoContainer titulo="Processo" descricao={solicitacao.codigoProcessoVisual} />
        {Boolean(processoVinculado) && (
          <TextoContainer titulo="Processo vínculado" descricao={processoVinculado} />
        )}
      </Linha>
      <TextoContainer
        titulo="Requerente"
        descricao={solicitacao.requerente}
        colunaDireita={solicitacao.codigoUc}
      />
      <TextoContainer
        titulo="Serviço solicitado"
        descricao={codigoENome(solicitacao.codigoServico, servico?.nome)}
      />
      <TextoContainer titulo="Descrição" descricao={solicitacao.descricao} />
      <Linha>
        <TextoContainer titulo="Município" descricao={codigoENome(solicitacao.codigoRegiao, regiao?.nome)} />
        <TextoContainer titulo="Bairro" descricao={bairro?.nome} />
      </Linha>
      <TextoContainer
        titulo="Endereço"
        descricao={solicitacao.endereco}
        icone={existe('Mapa') ? { tipo: 'explore' } : undefined}
        acao={{ descricao: 'Ver no mapa da rede', acao: verNaRede }}
      />
      <Linha>
        <TextoContainer titulo="Fone" descricao={dados?.fone} />
        <TextoContainer titulo="Celular" descricao={dados?.celular} />
      </Linha>
      <TextoContainer
        titulo="Vizinho anterior"
        descricao={dados?.nomeUcAnterior}
        colunaDireita={dados?.codigoUcAnterior}
      />
      <TextoContainer
        titulo="Vizinho posterior"
        descricao={dados?.nomeUcPosterior}
        colunaDireita={dados?.codigoUcPosterior}
      />
      <TextoContainer titulo="Poste" descricao={dados?.idPontosc} />
    </Pagina>
  );
}

/**
 * Puts the maps button at the right edge of the page's column.
 */
const estilos = StyleSheet.create({ noMapa: { alignSelf: 'flex-end' } });
