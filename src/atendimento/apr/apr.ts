import { estaNaVez } from '@/atendimento/fluxoEtapas';
import { lugarDaMudanca } from '@/atendimento/lugarDaMudanca';
import { RegistroUnico } from '@/atendimento/registro';
import { casoTrueSimString } from '@/base/conversoes';
import { DateUtils } from '@/base/datas';
import type { EntidadeBase } from '@/base/entidadeBase';
import { QTD_REG_BLOCO_INSERT_UPDATE, RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import {
  Apr,
  EpiEpcAprSolicitacao,
  MedidaControleAprSolicitacao,
  ProcedimentoAprSolicitacao,
  RiscoAprSolicitacao,
} from '@/domain/apr';
import { EnumEtapas, EnumTipoAprTarefa } from '@/enums';
import { getEstado } from '@/estado/estado';
import { paraTexto } from '@/estado/serializacao';
import type { Posicao } from '@/platform/posicao';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';
import { getAplicUsuarios } from '@/services/acesso/usuarios';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';

import { comMarcas, marcasDe, SEM_MARCAS, type Marcas } from './marcas';

const SEM_RESPOSTAS: Partial<Apr> = {
  tarefa: EnumTipoAprTarefa.Outros,
  local: '',
  descricaoTarefa: '',
  observacaoGeral: '',
  dataApr: null,
  codigoEquipe: null,
  numeroFuncionarios: 0,
  latitude: 0,
  longitude: 0,
  codigoUsuarioApr: null,
  numeroAprVinculada: null,
  impressa: null,
  codigoUsuarioImpressao: null,
  dataImpressao: null,
  codigoUnidadeMovel: null,
};

/** What the crew says of an analysis. On paper it ticks nothing. */
type Respostas = Partial<Apr> & { marcas?: Marcas };

const mudam = (apr: Apr, respostas: Respostas): boolean => {
  const gravadas: Respostas = { ...apr, marcas: marcasDe(apr) };
  const campos = Object.keys(respostas) as (keyof Respostas)[];
  return campos.some(campo => paraTexto(respostas[campo]) !== paraTexto(gravadas[campo]));
};

const comoTexto = (codigo: number | null) => (codigo ? String(codigo) : null);

/** The analysis for the server; nothing as long as the crew hasn't made one. */
const secaoDe = (apr: Apr) =>
  apr.codigoUsuarioApr
    ? {
        descricaoTarefa: apr.descricaoTarefa || ' ',
        epiEpcs: apr.episEpcs.map(({ codigoEpiEpcZel, utilizado }) => ({
          codigoEpiEpc: codigoEpiEpcZel,
          utilizado: EpiEpcAprSolicitacao.mapperParaUtilizado(utilizado),
        })),
        local: apr.local || ' ',
        riscos: apr.riscos.map(({ codigoRiscoZel, utilizado }) => ({
          codigoRisco: codigoRiscoZel,
          utilizado: RiscoAprSolicitacao.mapperParaUtilizado(utilizado),
        })),
        medidasDeControleDeRiscos: apr.riscos.flatMap(({ codigoRiscoZel, medidasControle }) =>
          medidasControle.map(({ codigoMedidaControleZel, utilizado }) => ({
            codigoMedidaDeControle: codigoMedidaControleZel,
            codigoRisco: codigoRiscoZel,
            utilizado: MedidaControleAprSolicitacao.mapperParaUtilizado(utilizado),
          })),
        ),
        procedimentos: apr.procedimentos.map(({ codigoProcedimentoZel, utilizado }) => ({
          codigoProcedimento: codigoProcedimentoZel,
          utilizado: ProcedimentoAprSolicitacao.mapperParaUtilizado(utilizado),
        })),
        codigoUnidadeMovel: apr.codigoUnidadeMovel,
        dataApr: apr.dataApr && DateUtils.formatDateTime(apr.dataApr),
        dataHoraImpressao: apr.impressa ? DateUtils.formatDateTime(apr.dataImpressao) : null,
        numeroAprVinculada: apr.numeroAprVinculada,
        impressa: casoTrueSimString(Boolean(apr.impressa)),
        latitude: apr.latitude,
        longitude: apr.longitude,
        usuarioApr: comoTexto(apr.codigoUsuarioApr),
        usuarioImpressao: comoTexto(apr.codigoUsuarioImpressao),
        numeroFuncionarios: apr.numeroFuncionarios,
        medidasDeControleDeRiscosEpiEpc: null,
        codigoEquipe: apr.codigoEquipe,
        numeroApr: apr.numeroApr + 1,
        observacaoGeral: apr.observacaoGeral || ' ',
        tarefa: apr.tarefa,
      }
    : null;

type Carimbo = Awaited<ReturnType<AplicApr['carimbar']>>;

/** The crew's risk analysis. Its lists come with the request; the crew ticks what applies. */
export class AplicApr extends RegistroUnico<Apr> {
  /** Who makes the analysis, when and where. Without a position the stored one stays. */
  async carimbar(posicao: Partial<Posicao> | null) {
    const config = await this.com(getAplicConfigCentralSolicitacoes).recuperarConfiguracoes();
    const formacao = await this.com(getAplicFormacoesEquipe).recuperarUltimaFormacao();
    if (!formacao) throw new Error('Formação de equipe não informada!');
    const usuario = await this.com(getAplicUsuarios).recuperarUsuarioLogado();
    if (!usuario) throw new Error('Usuário não informado!');
    return {
      codigoUnidadeMovel: config?.idUnidadeMovel ?? null,
      codigoEquipe: formacao.codigoEquipe,
      numeroFuncionarios: formacao.funcionarioFormacao.length,
      codigoUsuarioApr: usuario.id,
      dataApr: new Date(),
      ...posicao,
    };
  }

  /**
   * The crew makes the analysis, or confirms it on site as its next step. At any other time one that it only looks at
   * keeps its hour and user.
   */
  confirmar(codigo: number, posicao: Posicao | null, respostas: Respostas = {}): Promise<void> {
    return this.unidade(async eu => {
      const feita = (await eu.ler(codigo))?.codigoUsuarioApr;
      const olhada = feita && !estaNaVez(getEstado().getState().etapas, EnumEtapas.Apr);
      await eu.responder(codigo, posicao, respostas);
      if (!olhada) await eu.gravar(codigo, await eu.carimbar(posicao));
    });
  }

  /** What changes in an analysis that was made is said now, and by this user. */
  responder(codigo: number, posicao: Posicao | null, respostas: Respostas): Promise<void> {
    return this.unidade(async eu => {
      const apr = await eu.ler(codigo);
      await eu.registrar(codigo, respostas);
      if (!apr?.codigoUsuarioApr || !mudam(apr, respostas)) return;
      await eu.gravar(codigo, await eu.carimbar(lugarDaMudanca(posicao)));
    });
  }

  /**
   * A print takes up to a minute. What the crew has changed in the meantime isn't on the paper, and keeps its own hour; an
   * analysis that it has taken back stays so.
   */
  registrarImpressao(codigo: number, antes: Apr | null, carimbo: Carimbo): Promise<void> {
    return this.unidade(async eu => {
      const apr = await eu.ler(codigo);
      const intacta = paraTexto(apr) === paraTexto(antes);
      if (!intacta && !apr?.codigoUsuarioApr) return;
      await eu.gravar(codigo, {
        ...(intacta && carimbo),
        impressa: true,
        dataImpressao: carimbo.dataApr,
        codigoUsuarioImpressao: carimbo.codigoUsuarioApr,
      });
    });
  }

  /** Clears what the crew has answered. Until it has, the ticks are those of the back office. */
  async resetAprSolicitacao(codigo: number): Promise<void> {
    const apr = await this.ler(codigo);
    // A print that failed leaves ticks without the user's code. They come with a place, which is at least a blank.
    const respondida = apr?.codigoUsuarioApr || apr?.local;
    if (respondida) await this.registrar(codigo, { ...SEM_RESPOSTAS, marcas: SEM_MARCAS });
  }

  /** Takes back an analysis on paper. One that was made in the app has a place, which is at least a blank, and stays. */
  async desvincular(codigo: number): Promise<void> {
    const apr = await this.ler(codigo);
    if (apr?.local) await this.gravar(codigo, { numeroAprVinculada: null });
    else await this.resetAprSolicitacao(codigo);
  }

  async paraConclusao(codigo: number) {
    const apr = await this.ler(codigo);
    return {
      numeroApr: apr && apr.numeroApr + 1,
      numeroAprVinculada: apr && apr.numeroAprVinculada,
      apr: apr && secaoDe(apr),
    };
  }

  /** For a crew that helps another one the server reads some of it in another way. */
  async paraAuxiliar(codigo: number) {
    const apr = await this.ler(codigo);
    const secao = apr && secaoDe(apr);
    return {
      numeroAprVinculada: apr && apr.numeroAprVinculada,
      apr: secao && {
        ...secao,
        medidasDeControleDeRiscos: [],
        impressa: apr.impressa,
        numeroApr: apr.numeroApr,
      },
    };
  }

  /** The ticks and the header, or nothing. */
  private registrar(codigo: number, { marcas, ...cabecalho }: Respostas): Promise<void> {
    return this.unidade(async eu => {
      if (marcas) await eu.marcar(codigo, marcas);
      await eu.gravar(codigo, cabecalho);
    });
  }

  private async marcar(codigo: number, marcas: Marcas): Promise<void> {
    const apr = await this.ler(codigo);
    if (!apr) throw new Error('Não há apr para informar.');
    const { episEpcs, riscos, procedimentos } = comMarcas(apr, marcas);
    const medidas = riscos.flatMap(({ medidasControle }) => medidasControle);
    await this.substituir(apr, EpiEpcAprSolicitacao, episEpcs);
    await this.substituir(apr, RiscoAprSolicitacao, riscos);
    await this.substituir(apr, MedidaControleAprSolicitacao, medidas);
    await this.substituir(apr, ProcedimentoAprSolicitacao, procedimentos);
  }

  private async substituir<T extends EntidadeBase & { codigoApr: number }>(
    { id: codigoApr }: Apr,
    entidade: new () => T,
    linhas: T[],
  ): Promise<void> {
    const rep = this.com(() => new RepCadBase<EntidadeBase & { codigoApr: number }>(entidade));
    await rep.remover({ codigoApr });
    await rep.salvarBloco(
      linhas.map(linha => ({ ...linha, id: undefined })),
      QTD_REG_BLOCO_INSERT_UPDATE,
    );
  }
}

export const getAplicApr = unico(
  () => new AplicApr(Apr, { falha: 'Erro ao recuperar apr solicitacao no banco' }),
);
