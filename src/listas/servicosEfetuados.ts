import { Entity, In, JoinColumn, ManyToOne, Not, OneToMany } from 'typeorm';

import { ClienteApiZelto } from '@/base/clienteApi';
import { chaveInteira, inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { QTD_REG_BLOCO_INSERT_UPDATE, RepCadBase } from '@/base/repositorios';
import { exigirCampo, exigirLista, simNao } from '@/base/resposta';
import { unico } from '@/base/unico';
import type { EnumSolicitacoesOrigem } from '@/enums';

import { AplicLista, RepLista, type Lista, TabelaDeLista } from './lista';
import { getAplicParametrosSolicitacoes } from './parametrosSolicitacoes';

@TabelaDeLista('SERVICOS_EFETUADOS')
export class ServicoEfetuado extends EntidadeBase {
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @inteiro('IDCLASSIFICACAO') idClassificacao!: number;
  @texto('NOME', 90, { default: 'VAZIO' }) nome!: string;

  @ManyToOne(() => ServicoEfetuadoClassificacao, classificacao => classificacao.servicosEfetuados)
  @JoinColumn({ name: 'IDCLASSIFICACAO' })
  classificacao!: ServicoEfetuadoClassificacao;

  @OneToMany(() => ServicosEfetuadosOrigem, origem => origem.servicoEfetuado, { eager: true })
  origens!: ServicosEfetuadosOrigem[];

  @OneToMany(() => ServicosEfetuadosOrigemCancelamento, origem => origem.servicoEfetuado, { eager: true })
  origensCancelamento!: ServicosEfetuadosOrigemCancelamento[];
}

@Entity({ name: 'SERV_EFETUADOS_CLAS' })
export class ServicoEfetuadoClassificacao extends EntidadeBase {
  @texto('NOME', 40, { default: 'VAZIO' }) nome!: string;

  @OneToMany(() => ServicoEfetuado, servico => servico.classificacao)
  servicosEfetuados!: ServicoEfetuado[];
}

@Entity({ name: 'SERVICOS_EFETUADOS_ORIGEM' })
export class ServicosEfetuadosOrigem {
  @chaveInteira('ID') id!: number;
  @chaveInteira('ORIGEM') origem!: EnumSolicitacoesOrigem;

  @ManyToOne(() => ServicoEfetuado, servico => servico.origens)
  @JoinColumn({ name: 'ID' })
  servicoEfetuado!: ServicoEfetuado;
}

@Entity({ name: 'SERVICOS_EFETUADOS_ORIGEM_CANC' })
export class ServicosEfetuadosOrigemCancelamento {
  @chaveInteira('ID') id!: number;
  @chaveInteira('ORIGEM') origem!: EnumSolicitacoesOrigem;

  @ManyToOne(() => ServicoEfetuado, servico => servico.origensCancelamento)
  @JoinColumn({ name: 'ID' })
  servicoEfetuado!: ServicoEfetuado;
}

const servicosEfetuados: Lista<ServicoEfetuado> = {
  entidade: ServicoEfetuado,
  classificacao: ServicoEfetuadoClassificacao,
  caminho: 'v1/ServicosEfetuados/RecuperarServicosEfetuadosSincronizar',
  campos: {
    ativo: simNao,
    idClassificacao: linha => (exigirCampo(linha, 'classificacao') as ServicoEfetuadoClassificacao).id,
  },
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
};

/** The origins of a service, as the server answers them. */
type Origens = Pick<ServicosEfetuadosOrigem, 'id' | 'origem'>[];

class RepServicosEfetuados extends RepLista<ServicoEfetuado> {
  /** An origin that no service names offers every active one. */
  async recuperarPorOrigem(origem: EnumSolicitacoesOrigem): Promise<ServicoEfetuado[]> {
    const servicos = await this.recuperarOferecidos('origens', origem);
    return servicos.length ? servicos : this.recuperarOferecidos();
  }

  recuperarPorOrigemCancelamento(origem: EnumSolicitacoesOrigem): Promise<ServicoEfetuado[]> {
    return this.recuperarOferecidos('origensCancelamento', origem);
  }

  protected override async soltarRetiradas(): Promise<void> {
    for (const tabela of ['SERVICOS_EFETUADOS_ORIGEM', 'SERVICOS_EFETUADOS_ORIGEM_CANC']) {
      await this.rep.query(
        `DELETE FROM ${tabela} WHERE ID IN (SELECT ID FROM SERVICOS_EFETUADOS WHERE RETIRADA = 1)`,
      );
    }
  }

  /** Without the special services: the conclusion adds those itself. */
  private async recuperarOferecidos(
    relacao?: 'origens' | 'origensCancelamento',
    origem?: EnumSolicitacoesOrigem,
  ): Promise<ServicoEfetuado[]> {
    await this.pronto();
    const parametros = await getAplicParametrosSolicitacoes().recuperar({ loadEagerRelations: false });
    const especiais = [
      parametros?.idServEfetCancelamento,
      parametros?.idServEfetCobraVisita,
      parametros?.idServEfetContinuidadeObra,
    ].filter(id => typeof id === 'number');
    const consulta = this.rep
      .createQueryBuilder('servico')
      .leftJoinAndSelect('servico.classificacao', 'classificacao')
      .where({ ativo: true, retirada: false, id: Not(In(especiais)) })
      .orderBy('servico.id');
    if (relacao)
      consulta.innerJoinAndSelect(`servico.${relacao}`, 'origem', 'origem.origem = :origem', { origem });
    return consulta.getMany();
  }
}

class CliApiOrigens extends ClienteApiZelto {
  recuperarServicosEfetuadosPorOrigem(ids: number[]): Promise<Origens> {
    return this.post('v1/ServicosEfetuados/RecuperarServicosEfetuadosPorOrigem', ids);
  }

  recuperarServicosEfetuadosPorOrigemCancelamento(ids: number[]): Promise<Origens> {
    return this.post('v1/ServicosEfetuados/RecuperarServicosEfetuadosPorOrigemCancelamento', ids);
  }
}

export class AplicServicosEfetuados extends AplicLista<ServicoEfetuado, RepServicosEfetuados> {
  private readonly clienteOrigens = new CliApiOrigens();

  recuperarPorOrigem(origem: EnumSolicitacoesOrigem): Promise<ServicoEfetuado[]> {
    return this.rep.recuperarPorOrigem(origem);
  }

  recuperarPorOrigemCancelamento(origem: EnumSolicitacoesOrigem): Promise<ServicoEfetuado[]> {
    return this.rep.recuperarPorOrigemCancelamento(origem);
  }

  /** Exchanges the origins of the active services, once both replies are there. */
  protected override async completar(registros: Partial<ServicoEfetuado>[]): Promise<void> {
    const ids = registros.filter(({ ativo }) => ativo).map(({ id }) => id as number);
    if (!ids.length) return;
    const { clienteOrigens } = this;
    const origens = exigirLista(await clienteOrigens.recuperarServicosEfetuadosPorOrigem(ids));
    const cancelamentos = exigirLista(
      await clienteOrigens.recuperarServicosEfetuadosPorOrigemCancelamento(ids),
    );
    await this.unidade(async eu => {
      const daConclusao = eu.com(() => new RepCadBase(ServicosEfetuadosOrigem));
      const doCancelamento = eu.com(() => new RepCadBase(ServicosEfetuadosOrigemCancelamento));
      await daConclusao.remover(ids);
      await doCancelamento.remover(ids);
      await daConclusao.salvarBloco(origens, QTD_REG_BLOCO_INSERT_UPDATE);
      await doCancelamento.salvarBloco(cancelamentos, QTD_REG_BLOCO_INSERT_UPDATE);
    });
  }
}

export const getAplicServicosEfetuados = unico(
  () => new AplicServicosEfetuados(new RepServicosEfetuados(servicosEfetuados)),
);
