import { In, IsNull, type FindOneOptions, type FindOperator, type FindOptionsWhere } from 'typeorm';

import { AplicCadBase } from '@/base/aplicacoes';
import { getClienteConexao, impedeAsOutras } from '@/base/clienteConexao';
import { DateUtils } from '@/base/datas';
import { ehPassageira } from '@/base/falhaDePedido';
import { contem, SearchFieldQueryResult } from '@/base/pesquisa';
import { unico } from '@/base/unico';
import type { Encaminhamento } from '@/domain/encaminhamento';
import type { Solicitacao } from '@/domain/solicitacao';
import {
  EnumAcaoAtualizacaoEncaminhamento,
  EnumEtapaEncaminhamento,
  EnumOperacaoEnvio,
  EnumSituacaoEncaminhamento,
} from '@/enums';
import { getEstado } from '@/estado/estado';
import { apagarRascunhos } from '@/estado/rascunhos';
import { LINHAS_POR_PAGINA } from '@/listas/busca';
import { getAplicParametrosFormacaoEquipes } from '@/listas/parametrosFormacaoEquipes';
import { distanciaGeodesica, type Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import type { FiltroFila, OrdenadoresFila } from '@/services/preferenciasFila';

import { getImportacaoEncaminhamentos } from './importacaoEncaminhamentos';
import {
  getAplicLogSituacaoEncaminhamento,
  type AtualizacaoSituacaoEncaminhamentoDTO,
} from './logSituacaoEncaminhamento';
import {
  depoisDe,
  getRepEncaminhamentos,
  NA_FILA,
  RETIRADAS,
  type PontoMapa,
  type RepEncaminhamentos,
} from './repEncaminhamentos';

type Condicao = FindOptionsWhere<Encaminhamento>;

const { Pendente, Aceito, Concluida, Cancelada, DesistenciaNaUM, Resgatada } = EnumSituacaoEncaminhamento;

/** Why the crew can't give up its orders yet. */
export const PROCESSO_NAO_FINALIZADO =
  'Não foi possível desistir dos serviços, existe um processo ainda não finalizado.';

const CONCLUIDAS: Condicao = {
  codigoEncaminhamentoResgate: IsNull(),
  etapa: EnumEtapaEncaminhamento.Concluida,
  situacao: In([Concluida, Cancelada]),
};

/** Where the typed text may stand in a request. */
function ondeProcurar(texto: string): FindOptionsWhere<Solicitacao>[] {
  const contemTexto = contem(texto) as FindOperator<never>;
  return [
    { id: contemTexto },
    { codigoUc: contemTexto },
    { endereco: contemTexto },
    { servico: { nome: contemTexto } },
    { descricao: contemTexto },
    { codigoProcesso: contemTexto },
    { codigoProcessoVisual: contemTexto },
    { uc: { nomeConsumidor: contemTexto } },
  ];
}

/** Every alternative carries the whole of what is asked of each row. */
const procurar = (texto: string, base: Condicao): Condicao[] =>
  (texto ? ondeProcurar(texto) : [{}]).map(solicitacao => ({ ...base, solicitacao }));

/** The crew's work orders: how they come in, what the screens show of them, and how the crew gives them up. */
export class AplicEncaminhamentos extends AplicCadBase<Encaminhamento, RepEncaminhamentos> {
  sincronizarEncaminhamentos(): Promise<void> {
    return getImportacaoEncaminhamentos().sincronizarEncaminhamentos();
  }

  salvarEncaminhamentosPendentes(): Promise<void> {
    return getImportacaoEncaminhamentos().salvarEncaminhamentosPendentes();
  }

  /**
   * First imports new orders, then sends what the crew did, if an import has worked since the app started. Trouble with
   * the orders must not hold the reports back: they also go after an import that has failed, unless they would fail,
   * too.
   */
  async sincronizar(opcoes?: { automatico: boolean; aoReceber: () => void }): Promise<void> {
    const falhas: unknown[] = [];
    try {
      await this.sincronizarEncaminhamentos();
    } catch (falha) {
      if (await impedeAsOutras(falha)) throw falha;
      falhas.push(falha);
    }
    opcoes?.aoReceber();
    if (falhas.length || getEstado().getState().sistema.isSincronizado)
      await getAplicComunicacaoApi()
        .iniciarSincronismo(opcoes)
        .catch(falha => falhas.push(falha));
    // A missing connection must not hide what doesn't pass by itself.
    if (falhas.length) throw falhas.find(falha => !ehPassageira(falha)) ?? falhas[0];
  }

  /** As it is stored now. The back office may have taken it back meanwhile: then it fails and says so. */
  async recuperarAberto(id: number, opcoes?: FindOneOptions<Encaminhamento>): Promise<Encaminhamento> {
    const encaminhamento = await this.recuperarPorId(id, opcoes);
    if (!encaminhamento) throw new Error('Encaminhamento não informado!');
    const retirada = RETIRADAS.includes(encaminhamento.acaoEncaminhamento);
    const situacao = retirada ? Resgatada : encaminhamento.situacao;
    if (situacao === Pendente || situacao === Aceito) return encaminhamento;
    const descricao = EnumSituacaoEncaminhamento.descricao[situacao].toLowerCase();
    throw new Error(`A solicitação não está mais com a equipe: ${descricao}.`);
  }

  async desistirEncaminhamento(
    desistido: Pick<Encaminhamento, 'id'> | null | undefined,
    codigoMotivo: number,
    observacao: string,
  ): Promise<void> {
    if (!desistido) throw new Error('Encaminhamento não informado!');
    const { id } = desistido;
    await this.unidade(async eu => {
      const encaminhamento = await eu.recuperarAberto(id, { loadEagerRelations: false });
      if (encaminhamento.etapa !== EnumEtapaEncaminhamento.Pendente) {
        throw new Error(`O Encaminhamento ${id} deve estar pendente para efetuar a desistência!`);
      }
      await eu.desistir([encaminhamento], codigoMotivo, observacao);
    });
  }

  /** Gives up all waiting orders or none. There may be hundreds, so it takes only a few statements. */
  async desistirEncerrarFormacaoEquipe(nomeEquipe: string): Promise<void> {
    const parametros = await getAplicParametrosFormacaoEquipes().recuperar();
    if (!parametros?.desistirServicosEncerraFormacao) {
      throw new Error(
        'Não foi possível desistir dos serviços, o parâmetro "Desistir dos serviços ao encerrar a formação" está desabilitado no ZEL.',
      );
    }
    await this.unidade(async eu => {
      if (await eu.recuperarEmAndamento()) {
        throw new Error(PROCESSO_NAO_FINALIZADO);
      }
      const pendentes = await eu.recuperar({
        select: { id: true, situacao: true },
        where: NA_FILA,
        order: { id: 'ASC' },
        loadEagerRelations: false,
      });
      if (!pendentes.length) return;
      const { motivoDesistencia: motivo } = parametros;
      if (!motivo) {
        throw new Error(
          'Não foi possível desistir dos serviços, o motivo de desistência não foi informado no ZEL.',
        );
      }
      const observacao = `Desistência pelo motivo ${motivo.descricao} no encerramento da formação da equipe ${nomeEquipe}.`;
      await eu.desistir(pendentes, motivo.id, observacao);
    });
  }

  /** How far the crew has to go to each order of the queue. It is kept, so that the queue can be ordered by it. */
  async calcularDistancias(fila: Encaminhamento[], posicao: Posicao): Promise<Map<number, string>> {
    const conectado = await getClienteConexao().conectado();
    const distancias = new Map<number, number>();
    for (const { id, solicitacao } of conectado ? fila : []) {
      const local = solicitacao.equipamentos;
      if (local?.latitude) distancias.set(id, Math.round(distanciaGeodesica(posicao, local)) / 1000);
    }
    // The crew gets the texts even when the distances can't be stored.
    if (distancias.size) await this.rep.guardarDistancias(distancias).catch(() => undefined);
    return new Map(
      fila.map(({ id }) => {
        const distancia = distancias.get(id);
        return [id, distancia === undefined ? 'Não disponível' : `${distancia.toFixed(2)} km`];
      }),
    );
  }

  recuperarEncaminhamentosPendentes(): Promise<Encaminhamento[]> {
    return this.rep.recuperarPendentes();
  }

  /** The execution queue, as the crew filters and orders it. */
  recuperarEncaminhamentosPendentesHome(
    filtro: FiltroFila,
    ordenadores: OrdenadoresFila,
  ): Promise<Encaminhamento[]> {
    return this.rep.recuperarPendentesHome(filtro, ordenadores);
  }

  recuperarQuantidadeHistoricoSolicitacoes(): Promise<number> {
    return this.rep.recuperarQuantidadeHistoricoSolicitacoes();
  }

  recuperarHistoricoSolicitacoes(
    texto: string,
    quantidade: number,
    ultima?: Encaminhamento,
  ): Promise<Encaminhamento[]> {
    return this.rep.recuperarHistoricoSolicitacoes(texto, quantidade, ultima);
  }

  carregarDadosMapa(): Promise<PontoMapa[]> {
    return this.rep.carregarDadosMapa();
  }

  recuperarEmAndamento(): Promise<Encaminhamento | null> {
    return this.rep.recuperarEmAndamento();
  }

  recuperarEmAndamentoHome(): Promise<Encaminhamento | null> {
    return this.rep.recuperarEmAndamentoHome();
  }

  recuperarQuantidadePendentes(): Promise<number> {
    return this.rep.recuperarQuantidadePendentes();
  }

  recuperarQuantidadePendentesEmergenciais(): Promise<number> {
    return this.rep.recuperarQuantidadePendentesEmergenciais();
  }

  recuperarQuantidadeConcluidasDia(): Promise<number> {
    const hoje = new Date();
    return this.rep.recuperarQuantidadeConcluidasIntervalo(
      DateUtils.setarPrimeiraHoraDia(hoje),
      DateUtils.setarUltimaHoraDia(hoje),
    );
  }

  /** A page at a time: they gather over the years. */
  async recuperarSearchFieldConcluidas(ultima: Encaminhamento | undefined, texto: string) {
    const where = depoisDe(ultima).flatMap(resto => procurar(texto, { ...CONCLUIDAS, ...resto }));
    const dados = await this.rep.recuperarConcluidasMenu(where, LINHAS_POR_PAGINA);
    return new SearchFieldQueryResult(dados.length, dados);
  }

  /** Told to the server, logged and stored as one: an order is never given up on one side alone. */
  private async desistir(
    encaminhamentos: Encaminhamento[],
    codigoMotivo: number,
    observacao: string,
  ): Promise<void> {
    const operacoes = encaminhamentos.map(({ id }) => {
      const dados: AtualizacaoSituacaoEncaminhamentoDTO = {
        CodigoEncaminhamento: id,
        MotivoDesistencia: observacao,
        CodigoMotivoDesistencia: codigoMotivo,
        Acao: EnumAcaoAtualizacaoEncaminhamento.DesistenciaDeSolicitacao,
      };
      return {
        identificacao: id,
        operacao: EnumOperacaoEnvio.AtualizacaoSituacaoEncaminhamento,
        dados: JSON.stringify(dados),
      };
    });
    await this.com(getAplicComunicacaoApi).adicionarVarios(operacoes);
    await this.com(getAplicLogSituacaoEncaminhamento).registrar(encaminhamentos, {
      situacaoPosterior: DesistenciaNaUM,
      codigoMotivoDesistencia: codigoMotivo,
      observacao,
    });
    const codigos = encaminhamentos.map(({ id }) => id);
    await this.rep.atualizar(codigos, { situacao: DesistenciaNaUM, dataUltimaModificacao: new Date() });
    // Inside the unit: if the app ends right after it, nothing else would remove them.
    for (const codigo of codigos) await apagarRascunhos(codigo).catch(registrarErro);
  }
}

export const getAplicEncaminhamentos = unico(() => new AplicEncaminhamentos(getRepEncaminhamentos()));
