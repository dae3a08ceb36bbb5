import {
  And,
  Between,
  Equal,
  EventSubscriber,
  In,
  IsNull,
  LessThan,
  MoreThan,
  Not,
  Raw,
  type FindOneOptions,
  type FindOptionsWhere,
  type SelectQueryBuilder,
} from 'typeorm';

import { EntitySubscriber } from '@/base/assinantes';
import { combina, padraoDeBusca, qtdRegistrosPagina } from '@/base/pesquisa';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { Encaminhamento } from '@/domain/encaminhamento';
import { EquipamentosSolicitacao } from '@/domain/equipamentosSolicitacao';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumAcaoEncaminhamento, EnumEtapaEncaminhamento, EnumSituacaoEncaminhamento } from '@/enums';
import { termosDeOrdem, type FiltroFila, type OrdenadoresFila } from '@/services/preferenciasFila';

type Condicao = FindOptionsWhere<Encaminhamento>;

export interface PontoMapa {
  /** The order's own key. */
  id: number;
  idztsolicitacao: number;
  latitude: number;
  longitude: number;
}

const { Pendente, Aceito, Concluida, Cancelada, Resgatada } = EnumSituacaoEncaminhamento;
const Etapa = EnumEtapaEncaminhamento;

/** These only take another order back: there is nothing in them for the crew to do. */
export const RETIRADAS: EnumAcaoEncaminhamento[] = [
  EnumAcaoEncaminhamento.CancelamentoDeSolicitacao,
  EnumAcaoEncaminhamento.ResgateSolicitacao,
];

/** What the crew has to do, or is doing. */
const ABERTO: Condicao = {
  situacao: In([Pendente, Aceito]),
  etapa: Not(Etapa.Concluida),
  acaoEncaminhamento: Not(In(RETIRADAS)),
};
const EM_ANDAMENTO: Condicao = { ...ABERTO, etapa: Not(In([Etapa.Pendente, Etapa.Concluida])) };

/** What waits for the crew. */
export const NA_FILA: Condicao = { ...ABERTO, etapa: Etapa.Pendente };

/** What a card shows of a request and its parts, or needs for its colour and its distance. */
const CAMPOS_DO_CARTAO: Record<string, string[]> = {
  solicitacao: [
    'id',
    'endereco',
    'codigoUc',
    'codigoProcessoVisual',
    'codigoProcesso',
    'dataSolicitacao',
    'descricao',
    'dataLimite',
    'validadeSolicitacao',
    'quedaEnergia',
    'emergencial',
    'codigoBairro',
    'codigoRegiao',
    'origem',
    'codigoSequencialAgenda',
    'codigoServico',
  ],
  servico: ['nome'],
  uc: ['nomeConsumidor', 'complemento'],
  equipamentos: ['latitude', 'longitude'],
  bairro: ['nome', 'id', 'codigoRegiao'],
  regiao: ['nome'],
};

const camposDoCartao = Object.entries(CAMPOS_DO_CARTAO).flatMap(([parte, campos]) =>
  campos.map(campo => `${parte}.${campo}`),
);

const BUSCA_DO_HISTORICO = [
  'solicitacao.descricao',
  'uc.nomeConsumidor',
  'servico.nome',
  'solicitacao.codigoProcessoVisual',
  'solicitacao.endereco',
];

function filtroDaSolicitacao({ processo, servicos }: FiltroFila): FindOptionsWhere<Solicitacao> {
  const codigoProcesso = Number(processo ?? 0);
  return {
    ...(codigoProcesso === 0 ? {} : { codigoProcesso }),
    ...(servicos?.length ? { codigoServico: In(servicos.map(({ id }) => id)) } : {}),
  };
}

/** The orders after this one, in a list that begins with the latest change. */
export const depoisDe = (ordem?: Encaminhamento): Condicao[] => {
  if (!ordem) return [{}];
  const { id, dataUltimaModificacao } = ordem;
  return [
    { dataUltimaModificacao: LessThan(dataUltimaModificacao) },
    { dataUltimaModificacao, id: LessThan(id) },
  ];
};

/** What the history is about: the crew's orders, as soon as the server knows that they have arrived. */
const NO_HISTORICO = `SITUACAO <> ${Pendente} AND ACAO_ENCAMINHAMENTO NOT IN (${RETIRADAS})`;

/** Of the orders for a request the history shows the newest that was taken back, and the newest of all others. */
const A_MAIS_RECENTE = `NOT EXISTS (
  SELECT 1 FROM ENCAMINHAMENTOS outro
  WHERE outro.IDZTSOLICITACAO = encaminhamentos.codigoZTSolicitacao AND ${NO_HISTORICO}
    AND (outro.SITUACAO = ${Resgatada}) = (encaminhamentos.situacao = ${Resgatada})
    AND (outro.DATA_ULTIMA_MODIFICACAO, outro.ID) > (encaminhamentos.dataUltimaModificacao, encaminhamentos.id)
)`;

@EventSubscriber()
export class EncaminhamentoSubscriber extends EntitySubscriber<Encaminhamento> {
  constructor() {
    super(Encaminhamento);
  }
}

export class RepEncaminhamentos extends RepCadBase<Encaminhamento> {
  /** One marker for each order that is open or in progress. */
  async carregarDadosMapa(): Promise<PontoMapa[]> {
    await this.pronto();
    return this.rep
      .createQueryBuilder('encaminhamentos')
      .innerJoin(
        EquipamentosSolicitacao,
        'equipamentos',
        'equipamentos.id = encaminhamentos.codigoZTSolicitacao',
      )
      .select('encaminhamentos.codigoZTSolicitacao', 'idztsolicitacao')
      .addSelect('encaminhamentos.id', 'id')
      .addSelect('equipamentos.latitude', 'latitude')
      .addSelect('equipamentos.longitude', 'longitude')
      .where(ABERTO)
      .getRawMany();
  }

  /** The numbers of the requests that have an open order, or one that has changed since then. */
  async recuperarSolicitacoesAtuais(desde: Date): Promise<number[]> {
    await this.pronto();
    const linhas = await this.rep
      .createQueryBuilder('encaminhamentos')
      .innerJoin('encaminhamentos.solicitacao', 'solicitacao')
      .select('solicitacao.codigoSolicitacao', 'codigo')
      .distinct()
      .where([ABERTO, { dataUltimaModificacao: MoreThan(desde) }])
      .getRawMany<{ codigo: number }>();
    return linhas.map(({ codigo }) => codigo);
  }

  /** A request counts once for its orders that were taken back and once for all others, as the history shows it. */
  async recuperarQuantidadeHistoricoSolicitacoes(): Promise<number> {
    await this.pronto();
    const [{ quantidade }] = await this.rep.query(
      `SELECT COUNT(*) AS quantidade FROM (
         SELECT DISTINCT IDZTSOLICITACAO, SITUACAO = ${Resgatada} FROM ENCAMINHAMENTOS WHERE ${NO_HISTORICO}
       )`,
    );
    return quantidade;
  }

  async recuperarConcluidasMenu(where: Condicao[], quantidade: number) {
    await this.pronto();
    return this.cartoes()
      .setFindOptions({ where, loadEagerRelations: false })
      .orderBy('encaminhamentos.dataUltimaModificacao', 'DESC')
      .addOrderBy('encaminhamentos.id', 'DESC')
      .limit(quantidade)
      .getMany();
  }

  async recuperarHistoricoSolicitacoes(texto: string, quantidade: number, ultima?: Encaminhamento) {
    await this.pronto();
    return this.cartoes()
      .where({ situacao: Not(Pendente), acaoEncaminhamento: Not(In(RETIRADAS)) })
      .andWhere(depoisDe(ultima))
      .andWhere(A_MAIS_RECENTE)
      .andWhere(`(${BUSCA_DO_HISTORICO.map(combina).join(' OR ')})`, { padraoDeBusca: padraoDeBusca(texto) })
      .orderBy('encaminhamentos.dataUltimaModificacao', 'DESC')
      .addOrderBy('encaminhamentos.id', 'DESC')
      .limit(quantidade)
      .getMany();
  }

  /** Orders with a receipt in the print log. Only the database goes through the log: it is never emptied. */
  async recuperarImpressos(pagina: number, texto: string): Promise<Encaminhamento[]> {
    await this.pronto();
    return this.cartoes()
      .where('encaminhamentos.id IN (SELECT IDSOLICITACAO FROM LOGS_IMPRESSAO)')
      .andWhere('solicitacao.codigoProcesso LIKE :texto', { texto: `%${texto}%` })
      .orderBy('solicitacao.id', 'DESC')
      .addOrderBy('encaminhamentos.id', 'DESC')
      .offset(qtdRegistrosPagina * (pagina - 1))
      .limit(qtdRegistrosPagina)
      .getMany();
  }

  async recuperarPendentesHome(filtro: FiltroFila, ordenadores: OrdenadoresFila): Promise<Encaminhamento[]> {
    await this.pronto();
    const consulta = this.cartoes()
      .where(NA_FILA)
      .andWhere({ solicitacao: filtroDaSolicitacao(filtro) });
    for (const [campo, direcao] of termosDeOrdem(ordenadores)) consulta.addOrderBy(campo, direcao);
    return consulta.getMany();
  }

  recuperarPendentes(): Promise<Encaminhamento[]> {
    return this.recuperar({ where: NA_FILA, order: { id: 'ASC' } });
  }

  async recuperarEmAndamentoHome(): Promise<Encaminhamento | null> {
    await this.pronto();
    return this.cartoes().where(EM_ANDAMENTO).orderBy('encaminhamentos.id').getOne();
  }

  recuperarEmAndamento(opcoes?: FindOneOptions<Encaminhamento>): Promise<Encaminhamento | null> {
    return this.recuperarUm({ ...opcoes, where: EM_ANDAMENTO, order: { id: 'ASC' } });
  }

  recuperarQuantidadePendentes(): Promise<number> {
    return this.contar(NA_FILA);
  }

  /** Emergencies by themselves, or by a service that mends an interruption. */
  async recuperarQuantidadePendentesEmergenciais(): Promise<number> {
    await this.pronto();
    return this.rep
      .createQueryBuilder('encaminhamentos')
      .innerJoin('encaminhamentos.solicitacao', 'solicitacao')
      .innerJoin('solicitacao.servico', 'servico')
      .where(NA_FILA)
      .andWhere('(solicitacao.emergencial = 1 OR servico.interrupcao = 1)')
      .getCount();
  }

  /** An order keeps no date of its end: nothing changes it afterwards, so its last change is that. */
  recuperarQuantidadeConcluidasIntervalo(inicio: Date, fim: Date): Promise<number> {
    return this.contar({
      etapa: Etapa.Concluida,
      situacao: In([Concluida, Cancelada]),
      dataUltimaModificacao: Between(inicio, fim),
    });
  }

  async recuperarPendentesConfirmacao(): Promise<number[]> {
    const linhas = await this.recuperar({
      select: { id: true },
      where: { situacao: Pendente, possuiErroSincronismo: false },
      loadEagerRelations: false,
    });
    return linhas.map(({ id }) => id);
  }

  /** The confirmation may come late: what the crew has done with an order meanwhile stands. */
  async aceitarEncaminhamentos(ids: number[]): Promise<void> {
    const confirmados: Condicao = { id: In(ids), situacao: Pendente };
    await this.atualizar({ ...confirmados, acaoEncaminhamento: Not(In(RETIRADAS)) }, { situacao: Aceito });
    await this.atualizar({ ...confirmados, acaoEncaminhamento: In(RETIRADAS) }, { situacao: Resgatada });
  }

  /** By order, in km. All in one statement: a phone pays for each. */
  async guardarDistancias(distancias: Map<number, number>): Promise<void> {
    await this.pronto();
    await this.rep.query(
      `UPDATE ENCAMINHAMENTOS SET DISTANCIA = medida.value FROM json_each(?) medida
       WHERE ENCAMINHAMENTOS.ID = CAST(medida.key AS INTEGER)`,
      [JSON.stringify(Object.fromEntries(distancias))],
    );
  }

  /** The orders that the given one takes back. It may be late: what has arrived since `chegada` was sent anew. */
  recuperarEncaminhamentoResgatar(
    { acaoEncaminhamento, codigoEncaminhamentoResgate, codigoZTSolicitacao }: Encaminhamento,
    chegada: number,
  ): Promise<Encaminhamento[]> {
    const antes = Raw(
      coluna => `${coluna} NOT IN (SELECT IDENCAMINHAMENTO FROM DESPACHOS_RECEBIDOS WHERE ID >= ${chegada})`,
    );
    const alvo: Condicao =
      acaoEncaminhamento === EnumAcaoEncaminhamento.ResgateSolicitacao
        ? {
            id: And(
              codigoEncaminhamentoResgate === null ? IsNull() : Equal(codigoEncaminhamentoResgate),
              antes,
            ),
          }
        : { codigoZTSolicitacao, id: antes };
    return this.recuperar({
      where: { ...ABERTO, ...alvo },
      relations: { solicitacao: { dadosSolicitacao: true } },
      loadEagerRelations: false,
    });
  }

  /** Orders with what a card shows, in one statement: no part occurs more than once. */
  private cartoes(): SelectQueryBuilder<Encaminhamento> {
    return this.rep
      .createQueryBuilder('encaminhamentos')
      .leftJoin('encaminhamentos.solicitacao', 'solicitacao')
      .leftJoin('solicitacao.servico', 'servico')
      .leftJoin('solicitacao.uc', 'uc')
      .leftJoin('solicitacao.equipamentos', 'equipamentos')
      .leftJoin('solicitacao.bairro', 'bairro')
      .leftJoin('solicitacao.regiao', 'regiao')
      .addSelect(camposDoCartao);
  }

  private async contar(onde: Condicao): Promise<number> {
    await this.pronto();
    return this.rep.countBy(onde);
  }
}

export const getEncaminhamentoSubscriber = unico(() => new EncaminhamentoSubscriber());
export const getRepEncaminhamentos = unico(
  () => new RepEncaminhamentos(Encaminhamento, getEncaminhamentoSubscriber()),
);
