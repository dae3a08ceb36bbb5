/*
 * Shows the main data of the request and ties its place to actions. The request comes from the
 * wizard's context, while the place comes from useLugarDaSolicitacao, which gives undefined as
 * long as none is known. The static map is therefore rendered only with a place, but the other
 * buttons pass the place on as it is and leave the missing case to useCaminhos. The plate isn't
 * part of the request: it is read from the network map by the id of the pole.
 */
import { StyleSheet } from 'react-native';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { dataInformada, DateUtils } from '@/base/datas';
import { BotaoIcone } from '@/componentes/Icone';
import { paleta, tamanhos } from '@/componentes/tema';
import { TextoContainer } from '@/componentes/TextoContainer';
import { useConsulta } from '@/componentes/useConsulta';
import { getAplicPontoSc } from '@/map/familias';
import { registrarErro } from '@/platform/relatorioErros';

import { useCaminhos, useLugarDaSolicitacao } from './lugar';
import { MapaEstatico } from './MapaEstatico';
import { codigoENome, Linha, Pagina } from './Pagina';

/** Of a pole without a plate: 0. */
const lerPlaca = async (poste = 0) => (await getAplicPontoSc().recuperarPorId(poste))?.numero || 0;

/**
 * Reports a failed read and puts an empty text in its place, so that a pole that can't be read
 * costs the tab no more than its plate.
 */
const semPlaca = (falha: unknown) => {
  registrarErro(falha);
  return '';
};

/** What was asked, by whom, where and until when. */
export function AbaServico() {
  const { solicitacao } = useIniciarEncaminhamento().encaminhamento;
  const { dadosSolicitacao: dados, regiao, servico, bairro } = solicitacao;
  // The days left are counted only when this yields a date, hence the check in front of
  // calculaDiasRestantes.
  const prazo = dataInformada(solicitacao.dataLimite);
  // Without dadosSolicitacao the optional chain ends before trim is reached. Trimming turns a code
  // of mere blanks into an empty text, and Boolean below then leaves the box out.
  const processoVinculado = dados?.codigoProcessoVinculo.trim();
  const lugar = useLugarDaSolicitacao();
  // The press on the small map gives tracarRota the id of the request, which ties the route to it.
  // The way to a neighbour goes through tracarRotaAteUnidade, which passes no such id.
  const { tracarRota, tracarRotaAteUnidade, verNoMapa, verNoAparelho } = useCaminhos();
  // An undefined pole id becomes 0 through the default of lerPlaca, so the lookup runs all the
  // same and ends in 0 if it finds nothing.
  const placa = useConsulta(() => lerPlaca(dados?.idPontosc).catch(semPlaca));

  // Builds the box of one neighbour. The title serves twice: "Vizinho anterior" also gives the
  // label "Rota até o vizinho anterior". The code may be undefined or 0: no unit is then looked
  // up, and the press ends in the notice that there is no place.
  const vizinho = (titulo: string, nome?: string, codigo?: number) => (
    <TextoContainer
      titulo={titulo}
      descricao={nome}
      colunaDireita={codigo}
      icone={{ tipo: 'arrow-decision-outline', familia: 'community' }}
      acao={{ descricao: `Rota até o ${titulo.toLowerCase()}`, acao: () => tracarRotaAteUnidade(codigo) }}
    />
  );

  return (
    <Pagina>
      <BotaoIcone
        familia="community"
        name="google-maps"
        rotulo="Abrir no aplicativo de mapas"
        size={tamanhos.icone.seta}
        style={estilos.mapas}
        onPress={() => void verNoAparelho(lugar)}
      />
      {lugar && <MapaEstatico lugar={lugar} onPress={() => void tracarRota(lugar, solicitacao.id)} />}
      <Linha>
        <TextoContainer
          titulo="Dias restantes:"
          descricao={DateUtils.formatDate(prazo)}
          colunaDireita={prazo && DateUtils.calculaDiasRestantes(prazo)}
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
        icone={{ tipo: 'explore' }}
        acao={{ descricao: 'Ver no mapa da rede', acao: () => verNoMapa(lugar) }}
      />
      <Linha>
        <TextoContainer titulo="Fone" descricao={dados?.fone} />
        <TextoContainer titulo="Celular" descricao={dados?.celular} />
      </Linha>
      {vizinho('Vizinho anterior', dados?.nomeUcAnterior, dados?.codigoUcAnterior)}
      {vizinho('Vizinho posterior', dados?.nomeUcPosterior, dados?.codigoUcPosterior)}
      <Linha>
        <TextoContainer titulo="Poste" descricao={dados?.idPontosc} />
        <TextoContainer titulo="Placa" descricao={placa} />
      </Linha>
    </Pagina>
  );
}

const estilos = StyleSheet.create({ mapas: { alignSelf: 'flex-end' } });
