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

/** Lets the list screens follow the refreshes. */
@EventSubscriber()
export class SincronismoSubscriber extends EntitySubscriber<ControleSincronismo> {
  constructor() {
    super(ControleSincronismo);
  }
}

/** A list that the server wants refreshed. */
export interface ListaPendente {
  id: number;
  dataUltimaAtualizacao?: string | null;
  dataUltimaAlteracao?: string | null;
}

/**
 * One that failed doesn't count, nor one that the device dated ahead while its clock was wrong: the server would not
 * offer the list again before it changes after that.
 */
function ultimaTentativa({ erro, dataSincronismo, dataUltimaTentativa }: ControleSincronismo): Date {
  const datas = erro ? [dataSincronismo] : [dataUltimaTentativa, dataSincronismo];
  return datas.find(data => data <= new Date()) ?? SEM_DATA;
}

class CliApiControleSincronismo extends ClienteApiZelto {
  /** The server wants the last attempt, in the device's own wall-clock time. */
  verificaAtulizacaoObjetos(controles: ControleSincronismo[]): Promise<ListaPendente[] | null> {
    const itens = controles.map(controle => ({
      id: controle.id,
      dataUltimaAtualizacao: DateUtils.converteDateHoraSincronizacao(ultimaTentativa(controle)),
    }));
    return this.post('v1/ControleSincronismo/VerificaPendentes', itens);
  }
}

export class AplicControleSincronismo extends AplicCadBase<ControleSincronismo> {
  private emCurso?: Promise<void>;

  private readonly clienteApi = new CliApiControleSincronismo();

  /** Refreshes what the server says has changed. Whoever asks during a run shares it. */
  sincronizar(): Promise<void> {
    this.emCurso ??= this.executar().finally(() => (this.emCurso = undefined));
    return this.emCurso;
  }

  /** Another server has lists of its own. Those that name others go first. */
  async recomecar(): Promise<void> {
    const ids = [...EnumControleSincronismo.valores].reverse();
    for (const id of ids) await listas[id].servico().limparTabela([]);
    await this.rep.atualizar(ids, { dataSincronismo: SEM_DATA, dataUltimaTentativa: SEM_DATA, erro: false });
  }

  /**
   * One list after the other. A list that fails keeps its error in its row, and the next one goes on: unless the
   * session is over or the server is gone, or each list would wait out all its attempts in turn.
   */
  async sincronizarListas(pendentes: ListaPendente[]): Promise<void> {
    let anterior: unknown;
    for (const pendente of pendentes) {
      // The server may have lists that this version doesn't know.
      const lista = listas[pendente.id as EnumControleSincronismo]?.servico();
      if (!lista) continue;
      const falha = await this.sincronizarLista(lista, pendente);
      if (falha && (await impedeAsOutras(falha, anterior))) throw falha;
      anterior = falha;
    }
    await getAplicParametros().sincronizarParametros().catch(registrarErro);
  }

  private async executar(): Promise<void> {
    await getClienteConexao().exigir();
    const pendentes = await this.clienteApi.verificaAtulizacaoObjetos(await this.recuperar());
    await getAplicEmpresa().sincronizar();
    if (pendentes?.length) return this.sincronizarListas(pendentes);
    return getAplicParametros().sincronizarParametros();
  }

  /** Answers why the list could not be refreshed, if so. */
  private async sincronizarLista(lista: Sincronizavel, pendente: ListaPendente): Promise<unknown> {
    const inicio = lerAlteracao(pendente.dataUltimaAtualizacao) ?? DESDE_SEMPRE;
    // What changes while the list is fetched and stored is left to the next attempt.
    const dataUltimaTentativa = new Date();
    const anotar = (resultado: Partial<ControleSincronismo>) =>
      this.salvar({ id: pendente.id, dataUltimaTentativa, ...resultado }).catch(registrarErro);
    try {
      const alterada = await lista.sincronizar(inicio);
      const dataSincronismo = lerAlteracao(pendente.dataUltimaAlteracao) ?? alterada ?? new Date();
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
