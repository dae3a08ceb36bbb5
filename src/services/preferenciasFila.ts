import { semAcentosNoBanco } from '@/base/pesquisa';
import { EnumDestaqueSolicitacao, EnumOrderBy } from '@/enums';
import type { ServicosSolicitados } from '@/listas/servicosSolicitados';
import { armazenamento } from '@/platform/armazenamento';

/** Which orders the queue shows; an empty filter shows all. */
export interface FiltroFila {
  /** The process number followed by the two digits of its year. */
  processo?: number | string | null;
  servicos?: Pick<ServicosSolicitados, 'id' | 'nome'>[];
}

/** Whether the queue leaves anything out. */
export const filtraFila = ({ processo, servicos }: FiltroFila): boolean =>
  Boolean(processo || servicos?.length);

/** What the crew orders the queue by, the most important field first. */
export type OrdenadoresFila = Record<string, EnumOrderBy>;

const { ASC, DESC } = EnumOrderBy;

const DISTANCIA = 'encaminhamentos.distancia';
/** Where the distance isn't known, none is stored. */
const SEM_DISTANCIA = `${DISTANCIA} = 0`;
const URGENTE = '(solicitacao.emergencial OR solicitacao.quedaEnergia)';

/** What the crew can choose to order by: what it is called, and what it sorts. */
const ordenadores: Record<string, [titulo: string, caminho: string]> = {
  id: ['Id', 'solicitacao.id'],
  bairro: ['Bairro', semAcentosNoBanco('bairro.nome')],
  codigoBairro: ['Código Bairro', 'solicitacao.codigoBairro'],
  codigoRegiao: ['Código Região', 'solicitacao.codigoRegiao'],
  codigoServico: ['Código Serviço', 'solicitacao.codigoServico'],
  codigoSolicitacao: ['Código Solicitação', 'solicitacao.codigoSolicitacao'],
  dataLimite: ['Data Limite', 'solicitacao.dataLimite'],
  dataSolicitacao: ['Data Solicitação', 'solicitacao.dataSolicitacao'],
  descricao: ['Descrição Serviço', semAcentosNoBanco('solicitacao.descricao')],
  distancia: ['Distância', DISTANCIA],
  endereco: ['Endereço', semAcentosNoBanco('solicitacao.endereco')],
  prioridade: ['Prioridade', 'solicitacao.prioridade'],
  regiao: ['Região', semAcentosNoBanco('regiao.nome')],
  requerente: ['Requerente', semAcentosNoBanco('solicitacao.requerente')],
  rota: ['Rota', 'uc.codigoRota'],
  sequenciaLeitura: ['Sequência de Leitura', 'uc.sequenciaLeitura'],
  codigoSequencialAgenda: ['Sequência programada', 'solicitacao.codigoSequencialAgenda'],
};

/** These sort after everything else that was chosen. */
const PARTES_NO_FIM = ['uc', 'encaminhamentos'];

export const OrdenacaoParametrosDTO = {
  mapperParaOrdenacaoSolicitacaoDTO: (): Record<string, string> =>
    Object.fromEntries(Object.entries(ordenadores).map(([campo, [titulo]]) => [campo, titulo])),
};

type Termo = [caminho: string, direcao: EnumOrderBy];

/** Of the orders whose distance isn't known the urgent ones may be the nearest; the others aren't. */
const porDistancia = (direcao: EnumOrderBy): Termo[] => [
  [`${SEM_DISTANCIA} AND ${URGENTE}`, DESC],
  [SEM_DISTANCIA, ASC],
  [DISTANCIA, direcao],
];

/**
 * How the queue sorts. Whatever the crew chose, emergencies and then outages go first among equals. What is left keeps its
 * place, however often it is stored.
 */
export function termosDeOrdem(escolhidos: OrdenadoresFila): Termo[] {
  const lugar = ([caminho]: Termo) => PARTES_NO_FIM.indexOf(caminho.split('.')[0]);
  const termos = Object.entries(escolhidos)
    .filter(([campo]) => Object.hasOwn(ordenadores, campo))
    .map(([campo, direcao]): Termo => [ordenadores[campo][1], direcao])
    .sort((a, b) => lugar(a) - lugar(b))
    .flatMap(termo => (termo[0] === DISTANCIA ? porDistancia(termo[1]) : [termo]));
  return [
    ...(termos.length ? termos : [['solicitacao.codigoSequencialAgenda', ASC] as Termo]),
    ['solicitacao.emergencial', DESC],
    ['solicitacao.quedaEnergia', DESC],
    ['encaminhamentos.id', ASC],
  ];
}

const CHAVE_ORDENADORES = 'solicitacoesOrdenadoresKey';
const CHAVE_FILTRO = 'solicitacoesFiltroKey';
const CHAVE_DESTAQUE = 'solicitacoesInformacaoDestaqueKey';

/** What is lost here is a preference: the crew goes on without it. */
const guardar = (chave: string, valor: unknown): Promise<void> =>
  armazenamento.setItem(chave, JSON.stringify(valor)).catch(() => undefined);

/** Read from the store's copy in memory, so that the screens needn't wait. */
const lido = <T>(chave: string, ausente: T): T => {
  const texto = armazenamento.lido(chave);
  return texto ? JSON.parse(texto) : ausente;
};

const destacada = (informacao: EnumDestaqueSolicitacao) => () =>
  SolicitacoesHelper.getSolicitacoesInformacaoDestaque() === informacao;

/** How this device shows the execution queue, whoever is logged in. */
export const SolicitacoesHelper = {
  setSolicitacoesOrdenadores: (escolhidos?: OrdenadoresFila): Promise<void> =>
    guardar(CHAVE_ORDENADORES, escolhidos ?? {}),

  async getSolicitacoesOrdenadores(): Promise<OrdenadoresFila> {
    const texto = await armazenamento.getItem(CHAVE_ORDENADORES).catch(() => null);
    return texto ? JSON.parse(texto) : {};
  },

  setSolicitacoesFiltro: (filtro: FiltroFila): void => void guardar(CHAVE_FILTRO, filtro),
  getSolicitacoesFiltro: (): FiltroFila => lido(CHAVE_FILTRO, {}),

  setSolicitacoesInformacaoDestaque: (informacao: EnumDestaqueSolicitacao): void =>
    void guardar(CHAVE_DESTAQUE, informacao),
  getSolicitacoesInformacaoDestaque: (): EnumDestaqueSolicitacao | '' => lido(CHAVE_DESTAQUE, ''),

  isInformacaoDestaqueEndereco: destacada(EnumDestaqueSolicitacao.Endereco),
  isInformacaoDestaqueUC: destacada(EnumDestaqueSolicitacao.UC),
  isInformacaoDestaqueProcesso: destacada(EnumDestaqueSolicitacao.Processo),
};
