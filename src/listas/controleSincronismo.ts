import { Entity, EventSubscriber } from 'typeorm';

import { AplicCadBase } from '@/base/aplicacoes';
import { EntitySubscriber } from '@/base/assinantes';
import { ClienteApiZelto } from '@/base/clienteApi';
import { getClienteConexao, impedeAsOutras } from '@/base/clienteConexao';
import { data, logico, texto } from '@/base/colunas';
import { DateUtils, SEM_DATA } from '@/base/datas';
import { EntidadeBase } from '@/base/entidadeBase';
import { mensagemDe } from '@/base/falhas';
import { RepCadBase } from '@/base/repositorios';
import { lerAlteracao } from '@/base/resposta';
import { comServidor } from '@/base/servidor';
import { AuthHelper } from '@/base/sessao';
import { unico } from '@/base/unico';
import { EnumControleSincronismo } from '@/enums';
import { registrarErro } from '@/platform/relatorioErros';

import { getAplicEmpresa } from './empresa';
import { DESDE_SEMPRE } from './lista';
import { getAplicParametros } from './parametros';
import { listas, type Sincronizavel } from './tabela';

/** How the last refresh of a reference list went; the row's key is the list's. */
@Entity({ name: 'CONTROLE_SINCRONISMO' })
export class ControleSincronismo extends EntidadeBase {
  @data('DATA_SINCRONISMO', { default: '1900-01-01' }) dataSincronismo!: Date;
  @logico('ERRO', { default: 0 }) erro!: boolean;
  /** Of the last failure: it stays after a later success. */
  @texto('DESCRICAO_ERRO', undefined, { nullable: true }) descricaoErro!: string | null;
  @data('DATA_ULTIMA_TENTATIVA', { default: '1900-01-01' }) dataUltimaTentativa!: Date;
}

/** Tells whoever registers how each refresh went. */
@EventSubscriber()
export class SincronismoSubscriber extends EntitySubscriber<ControleSincronismo> {
  constructor() {
    super(ControleSincronismo);
  }
}

/** A list that the server wants refreshed. */
interface ListaPendente {
  id: number;
  dataUltimaAtualizacao?: string | null;
  dataUltimaAlteracao?: string | null;
}

/** A failed attempt doesn't count. With its date, the server would offer the list only after the next change. */
const ultimaTentativa = ({ erro, dataSincronismo, dataUltimaTentativa }: ControleSincronismo): Date =>
  erro ? dataSincronismo : dataUltimaTentativa;

class CliApiControleSincronismo extends ClienteApiZelto {
  /** The server wants the last attempt, as the wall clock showed it. */
  async verificaAtulizacaoObjetos(controles: ControleSincronismo[]) {
    const itens = controles.map(controle => ({
      id: controle.id,
      dataUltimaAtualizacao: DateUtils.converteDateHoraSincronizacao(ultimaTentativa(controle)),
    }));
    const pedido = await this.descrever('POST', 'v1/ControleSincronismo/VerificaPendentes', itens);
    return this.requestComHora<ListaPendente[] | null>(pedido);
  }
}

export class AplicControleSincronismo extends AplicCadBase<ControleSincronismo> {
  private emCurso?: Promise<void>;

  private readonly clienteApi = new CliApiControleSincronismo();

  /** Refreshes what the server says has changed. Whoever asks during a run shares it. */
  sincronizar(): Promise<void> {
    this.emCurso ??= comServidor(() => this.executar()).finally(() => (this.emCurso = undefined));
    return this.emCurso;
  }

  /** Another server has lists of its own. Those that name others go first. */
  recomecar(): Promise<void> {
    const ids = [...EnumControleSincronismo.valores].reverse();
    return this.unidade(async eu => {
      for (const id of ids) await eu.com(listas[id].servico).esvaziar();
      await eu.rep.atualizar(ids, { dataSincronismo: SEM_DATA, dataUltimaTentativa: SEM_DATA, erro: false });
    });
  }

  /**
   * One list after the other. A list that fails keeps its error in its row, and the next one goes on: unless it would
   * fail, too, and wait out all its attempts in turn.
   */
  async sincronizarListas(pendentes: ListaPendente[], hora: Date): Promise<void> {
    for (const pendente of pendentes) {
      // The server may have lists that this version doesn't know.
      const lista = listas[pendente.id as EnumControleSincronismo]?.servico();
      if (!lista) continue;
      const falha = await this.sincronizarLista(lista, pendente, hora);
      if (falha && (await impedeAsOutras(falha))) throw falha;
    }
  }

  private async executar(): Promise<void> {
    await getClienteConexao().exigir();
    const { conteudo: pendentes, hora } = await this.clienteApi.verificaAtulizacaoObjetos(
      await this.recuperar(),
    );
    await getAplicEmpresa().sincronizar();
    await this.sincronizarListas(pendentes ?? [], hora);
    try {
      await getAplicParametros().sincronizarParametros();
    } catch (falha) {
      // A new device opens without them. It may have got its lists before the app ended.
      if (!pendentes?.length && (await AuthHelper.isCreatedTables())) throw falha;
      registrarErro(falha);
    }
  }

  /**
   * Answers why the list could not be refreshed, if it failed. The attempt gets the time at which the server named
   * the list. That is the server's time, and it lies before any change during the download.
   */
  private async sincronizarLista(
    lista: Sincronizavel,
    pendente: ListaPendente,
    dataUltimaTentativa: Date,
  ): Promise<unknown> {
    const inicio = lerAlteracao(pendente.dataUltimaAtualizacao) ?? DESDE_SEMPRE;
    const anotar = (resultado: Partial<ControleSincronismo>) =>
      this.salvar({ id: pendente.id, dataUltimaTentativa, ...resultado }).catch(registrarErro);
    try {
      const alterada = await lista.sincronizar(inicio);
      const dataSincronismo = lerAlteracao(pendente.dataUltimaAlteracao) ?? alterada ?? dataUltimaTentativa;
      await anotar({ erro: false, dataSincronismo });
      return undefined;
    } catch (erro) {
      await anotar({ erro: true, dataSincronismo: inicio, descricaoErro: mensagemDe(erro) });
      return erro;
    }
  }
}

export const getAplicControleSincronismo = unico(
  () => new AplicControleSincronismo(new RepCadBase(ControleSincronismo, new SincronismoSubscriber())),
);
