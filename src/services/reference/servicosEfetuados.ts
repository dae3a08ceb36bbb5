import { Entity, In, JoinColumn, ManyToOne, Not, OneToMany } from 'typeorm';

import { AplicCadBase } from '@/app/aplicacoes';
import { chaveInteira, inteiro, logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { getEstado } from '@/app/estado/estado';
import { RepCadBase } from '@/app/repositorios';
import { unico } from '@/app/unico';
import type { EnumSolicitacoesOrigem } from '@/domain/enums';

import { AplicListaClassificada, CliApiLista, RepLista, type Lista } from './familia';
import { exigir, simNao } from './leitura';
import { podar } from './poda';

@Entity({ name: 'SERVICOS_EFETUADOS' })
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
  caminho: 'v1/ServicosEfetuados/RecuperarServicosEfetuadosSincronizar',
  campos: {
    ativo: simNao,
    idClassificacao: linha => (exigir(linha, 'classificacao') as ServicoEfetuadoClassificacao).id,
  },
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
};

/** The origins of a service, as the server answers them. */
type Origens = Pick<ServicosEfetuadosOrigem, 'id' | 'origem'>[];

const ORIGENS_POR_BLOCO = 15;

export class RepServicosEfetuados extends RepLista<ServicoEfetuado> {
  /** An origin that no service names offers every active one. */
  async recuperarPorOrigem(origem: EnumSolicitacoesOrigem): Promise<ServicoEfetuado[]> {
    const servicos = await this.recuperarOferecidos('origens', origem);
    return servicos.length ? servicos : this.recuperarOferecidos();
  }

  recuperarPorOrigemCancelamento(origem: EnumSolicitacoesOrigem): Promise<ServicoEfetuado[]> {
    return this.recuperarOferecidos('origensCancelamento', origem);
  }

  /** The origins of a service go before it. */
  override async limparTabela(manter: Partial<ServicoEfetuado>[]): Promise<void> {
    await this.unidade(async ({ rep }) => {
      await podar(rep.manager.getRepository(ServicosEfetuadosOrigem), ['id'], manter);
      await podar(rep.manager.getRepository(ServicosEfetuadosOrigemCancelamento), ['id'], manter);
      await podar(rep, ['id'], manter);
    });
  }

  /** Without the special services: the conclusion adds those itself. */
  private async recuperarOferecidos(
    relacao?: 'origens' | 'origensCancelamento',
    origem?: EnumSolicitacoesOrigem,
  ): Promise<ServicoEfetuado[]> {
    await this.pronto();
    const { parametros } = getEstado().getState().solicitacao;
    const especiais = [
      parametros.idServEfetCancelamento,
      parametros.idServEfetCobraVisita,
      parametros.idServEfetContinuidadeObra,
    ].filter(id => typeof id === 'number');
    const consulta = this.rep
      .createQueryBuilder('servico')
      .leftJoinAndSelect('servico.classificacao', 'classificacao')
      .where({ ativo: true, id: Not(In(especiais)) })
      .orderBy('servico.id');
    if (relacao)
      consulta.innerJoinAndSelect(`servico.${relacao}`, 'origem', 'origem.origem = :origem', { origem });
    return consulta.getMany();
  }
}

export class CliApiServicosEfetuados extends CliApiLista<ServicoEfetuado> {
  recuperarServicosEfetuadosPorOrigem(ids: number[]): Promise<Origens> {
    return this.post('v1/ServicosEfetuados/RecuperarServicosEfetuadosPorOrigem', ids);
  }

  recuperarServicosEfetuadosPorOrigemCancelamento(ids: number[]): Promise<Origens> {
    return this.post('v1/ServicosEfetuados/RecuperarServicosEfetuadosPorOrigemCancelamento', ids);
  }
}

export class RepServicosEfetuadosOrigem extends RepCadBase<ServicosEfetuadosOrigem> {}
export class AplicServicosEfetuadosOrigem extends AplicCadBase<ServicosEfetuadosOrigem> {}
export class RepServicosEfetuadosClassificacoes extends RepCadBase<ServicoEfetuadoClassificacao> {}
export class AplicServicosEfetuadosClassificacoes extends AplicCadBase<ServicoEfetuadoClassificacao> {}
export class RepServicosEfetuadosOrigemCancelamento extends RepCadBase<ServicosEfetuadosOrigemCancelamento> {}
export class AplicServicosEfetuadosOrigemCancelamento extends AplicCadBase<ServicosEfetuadosOrigemCancelamento> {}

export class AplicServicosEfetuados extends AplicListaClassificada<
  ServicoEfetuado,
  RepServicosEfetuados,
  CliApiServicosEfetuados
> {
  constructor(
    rep: RepServicosEfetuados,
    clienteApi: CliApiServicosEfetuados,
    private readonly aplicOrigem: AplicServicosEfetuadosOrigem,
    aplicClassificacoes: AplicServicosEfetuadosClassificacoes,
    private readonly aplicOrigemCancelamento: AplicServicosEfetuadosOrigemCancelamento,
  ) {
    super(rep, clienteApi, aplicClassificacoes);
  }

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
    const origens = await this.clienteApi.recuperarServicosEfetuadosPorOrigem(ids);
    const cancelamentos = await this.clienteApi.recuperarServicosEfetuadosPorOrigemCancelamento(ids);
    await this.unidade(async eu => {
      await eu.aplicOrigem.delete(ids);
      await eu.aplicOrigemCancelamento.delete(ids);
      await eu.aplicOrigem.salvarBloco(origens, ORIGENS_POR_BLOCO);
      await eu.aplicOrigemCancelamento.salvarBloco(cancelamentos, ORIGENS_POR_BLOCO);
    });
  }
}

export const getRepServicosEfetuadosOrigem = unico(
  () => new RepServicosEfetuadosOrigem(ServicosEfetuadosOrigem),
);
export const getAplicServicosEfetuadosOrigem = unico(
  () => new AplicServicosEfetuadosOrigem(getRepServicosEfetuadosOrigem()),
);
export const getRepServicosEfetuadosClassificacoes = unico(
  () => new RepServicosEfetuadosClassificacoes(ServicoEfetuadoClassificacao),
);
export const getAplicServicosEfetuadosClassificacoes = unico(
  () => new AplicServicosEfetuadosClassificacoes(getRepServicosEfetuadosClassificacoes()),
);
export const getRepServicosEfetuadosOrigemCancelamento = unico(
  () => new RepServicosEfetuadosOrigemCancelamento(ServicosEfetuadosOrigemCancelamento),
);
export const getAplicServicosEfetuadosOrigemCancelamento = unico(
  () => new AplicServicosEfetuadosOrigemCancelamento(getRepServicosEfetuadosOrigemCancelamento()),
);
export const getRepServicosEfetuados = unico(() => new RepServicosEfetuados(servicosEfetuados));
export const getCliApiServicosEfetuados = unico(() => new CliApiServicosEfetuados(servicosEfetuados));
export const getAplicServicosEfetuados = unico(
  () =>
    new AplicServicosEfetuados(
      getRepServicosEfetuados(),
      getCliApiServicosEfetuados(),
      getAplicServicosEfetuadosOrigem(),
      getAplicServicosEfetuadosClassificacoes(),
      getAplicServicosEfetuadosOrigemCancelamento(),
    ),
);

export const useAplicServicosEfetuados = getAplicServicosEfetuados;
