/*
 * Holds the service catalogues: work requested, work performed, causes, and the reasons for
 * disconnection, cancellation and rejection. Performed services are kept as tuples that also
 * record which request origins may report them. The public list drops that detail, and two lookup
 * functions expand it into pairs of service and origin. Both find a tuple by id minus one, so ids
 * must match positions in the list.
 */
import {
  EnumPrioridadeTipoNotaServico,
  EnumSituacaoUcMotivoDesligamento,
  EnumSolicitacoesOrigem,
  EnumTipoReprovacao,
} from '@/enums';

import { com, descrever, nomear, numerar } from './linhas';

const Origem = EnumSolicitacoesOrigem;

/**
 * An origin belongs to one group only. Services join groups by spreading them, and nothing removes
 * duplicates, so an origin placed in two groups would produce repeated pairs.
 */
const REDE = [Origem.Consumidor, Origem.DesligamentoProgramado, Origem.Outros, Origem.RessarcimentoDanos];
const LIGACAO = [
  Origem.PedidoLigacao,
  Origem.PedidoLigacaoAltaTensao,
  Origem.VistoriaLigacaoNova,
  Origem.VistoriaLigacaoNovaAltaTensao,
];
const CORTE = [Origem.Suspensao, Origem.SuspensaoPorReligacaoARevelia, Origem.VistoriaEncerramentoContrato];
const RELIGACAO = [Origem.PedidoReligacao];
const MEDIDOR = [
  Origem.BoletimAfericao,
  Origem.RetiradaMedidor,
  Origem.AfericaoRetiradaDeMedidor,
  Origem.AfericaoInstalacaoMedidorNovo,
  Origem.AfericaoTrocaDeMedidor,
  Origem.AfericaoInstalacaoMedidorEmSerie,
  Origem.AfericaoRetiradaMedidorEmSerie,
  Origem.AfericaoTrocaMedicaoEmLaboratorio,
  Origem.TrocaMedidorAltaTensao,
];
const VISTORIA = [
  Origem.MedicaoTensao,
  Origem.BoletimVistoria,
  Origem.TrocaTitularidade,
  Origem.VistoriaUc,
  Origem.VistoriaPadraoMedicao,
  Origem.MudancaPadraoMedicao,
  Origem.ReformaPadraoMedicaoLigacaoDireta,
  Origem.ReformaPadraoMedicaoPadraoTemporario,
];
/**
 * The union of the six groups, 29 origins. An origin left out of every group could report no
 * service at all, not even "Serviço não executado".
 */
const TODAS = [...REDE, ...LIGACAO, ...CORTE, ...RELIGACAO, ...MEDIDOR, ...VISTORIA];

/**
 * The tuples below refer to these by position counted from 1, so 5 means "Visita". Inserting a
 * name in the middle would reclassify the services after it.
 */
const classificacoes = nomear('Rede de distribuição', 'Ramal e padrão', 'Comercial', 'Medição', 'Visita');

/** Name, classification, origins that may report it, and whether a definitive cancellation may too. */
const efetuados: [string, number, EnumSolicitacoesOrigem[], boolean?][] = [
  ['Serviço não executado', 5, TODAS, true],
  ['Visita técnica com cobrança', 5, TODAS, true],
  ['Continuidade de obra', 5, TODAS],
  ['Substituição de elo fusível', 1, REDE],
  ['Rearme de disjuntor do transformador', 1, REDE],
  ['Emenda de condutor rompido', 1, REDE],
  ['Retirada de galho da rede', 1, REDE],
  ['Substituição de transformador', 1, REDE],
  ['Substituição de isolador', 1, REDE],
  ['Troca de conexão do ramal', 2, [...REDE, ...RELIGACAO]],
  ['Substituição do ramal de ligação', 2, [...REDE, ...LIGACAO]],
  ['Ligação nova efetuada', 3, LIGACAO],
  ['Suspensão no disjuntor', 3, CORTE],
  ['Suspensão no ramal', 3, CORTE],
  ['Religação no disjuntor', 3, RELIGACAO],
  ['Religação no ramal', 3, RELIGACAO],
  ['Instalação de medidor', 4, [...MEDIDOR, ...LIGACAO]],
  ['Retirada de medidor', 4, [...MEDIDOR, ...CORTE]],
  ['Substituição de medidor', 4, MEDIDOR],
  ['Aferição de medidor em campo', 4, MEDIDOR],
  ['Vistoria aprovada', 3, [...VISTORIA, ...LIGACAO]],
  ['Vistoria reprovada', 3, [...VISTORIA, ...LIGACAO]],
  ['Medição de tensão realizada', 4, VISTORIA],
  ['Defeito interno do consumidor', 5, [...REDE, ...RELIGACAO], true],
  ['Consumidor ausente', 5, TODAS, true],
  ['Endereço não localizado', 5, TODAS, true],
];

/** In capitals, as the back office keeps them. */
export const servicosEfetuados = numerar(
  efetuados.map(([nome, classificacao]) => ({
    nome: nome.toUpperCase(),
    ativo: 'S',
    classificacao: classificacoes[classificacao - 1],
  })),
);

/**
 * These three are positions in efetuados, and the settings use them as service codes. Putting a
 * row ahead of them means changing the numbers too.
 */
export const SERVICO_NAO_EXECUTADO = 1;
export const SERVICO_VISITA_COBRADA = 2;
export const SERVICO_CONTINUIDADE_OBRA = 3;

/**
 * One row per origin, all with the same id; an empty list of origins gives no rows.
 */
const pares = (id: number, origens: EnumSolicitacoesOrigem[]) => origens.map(origem => ({ id, origem }));

/**
 * Id 13, "Suspensão no disjuntor", expands to the three origins of CORTE. An id past the end of
 * the list adds nothing, while an id given twice has its rows repeated.
 */
export const origensPorServico = (ids: number[]) =>
  ids.flatMap(id => pares(id, efetuados[id - 1]?.[2] ?? []));

/**
 * Same expansion, but just for services flagged for definitive cancellation. Id 24 gives five
 * rows, four from REDE and one from RELIGACAO; id 3 has no flag and gives none. The second lookup
 * needs no optional access, because a true flag already proves that the tuple exists.
 */
export const origensCancelamentoPorServico = (ids: number[]) =>
  ids.flatMap(id => pares(id, efetuados[id - 1]?.[3] ? efetuados[id - 1][2] : []));

/**
 * The two flags are positional, so a service that requires a photo without interrupting supply
 * must pass 'N' first, as "Poda de árvore" does.
 */
const solicitado = (nome: string, interrupcao = 'N', exigeFotografia = 'N') => ({
  nome,
  interrupcao,
  exigeFotografia,
  ativo: 'S',
  disponivelZelto: true,
  disponivelGestaoZelto: true,
  servicoConfigComercial: false,
});

/**
 * Order gives the codes, so add new services at the end to leave the existing ones as they are.
 */
export const servicosSolicitados = numerar([
  solicitado('Falta de energia', 'S'),
  solicitado('Falta de fase', 'S'),
  solicitado('Fio partido', 'S', 'S'),
  solicitado('Poste abalroado', 'S', 'S'),
  solicitado('Oscilação de tensão'),
  solicitado('Poda de árvore', 'N', 'S'),
  solicitado('Desligamento programado'),
  solicitado('Ligação nova'),
  solicitado('Suspensão de fornecimento', 'N', 'S'),
  solicitado('Religação'),
  solicitado('Aferição de medidor'),
  solicitado('Troca de medidor', 'N', 'S'),
  solicitado('Retirada de medidor'),
  solicitado('Medição de tensão'),
  solicitado('Vistoria de unidade consumidora'),
  solicitado('Vistoria de padrão de medição', 'N', 'S'),
  solicitado('Troca de titularidade'),
  solicitado('Ressarcimento de danos'),
]);

const classificacoesCausa = nomear(
  'Meio ambiente',
  'Terceiros',
  'Falha de equipamento',
  'Própria do sistema',
);

/**
 * Carries both the classification's code and its whole row. The code counts from 1: 3 picks "Falha
 * de equipamento". A number outside 1 to 4 would leave classificacao undefined without an error.
 */
const causa = (nome: string, codigoClassificacao: number) => ({
  nome,
  codigoClassificacao,
  classificacao: classificacoesCausa[codigoClassificacao - 1],
  ativo: 'S',
  disponivelZelto: true,
});

/**
 * Causes with the same classification share one classification object, so altering it through one
 * row would show in the others.
 */
export const causas = numerar([
  causa('Descarga atmosférica', 1),
  causa('Vento', 1),
  causa('Árvore ou vegetação', 1),
  causa('Animal na rede', 1),
  causa('Abalroamento', 2),
  causa('Vandalismo', 2),
  causa('Furto de condutor', 2),
  causa('Defeito em transformador', 3),
  causa('Conexão deficiente', 3),
  causa('Sobrecarga', 4),
  causa('Manobra programada', 4),
  causa('Não identificada', 4),
]);

export const condicoesAcesso = descrever(
  'Livre',
  'Com chave na portaria',
  'Cão no local',
  'Medidor dentro do imóvel',
  'Somente veículo 4x4',
);

const { Suspenso, DesligadoPedido, Suprimido } = EnumSituacaoUcMotivoDesligamento;

/**
 * The technical and scheduled flags start as 'N' and are not parameters; a row that differs
 * overrides them after the call.
 */
const desligamento = (
  nome: string,
  situacaoUC: EnumSituacaoUcMotivoDesligamento,
  impedimentoAcesso = 'N',
) => ({
  nome,
  situacaoUC,
  impedimentoAcesso,
  desligamentoTecnico: 'N',
  desligamentoProgramado: 'N',
});

/**
 * "Deficiência técnica" sets its flag after the spread. Placed before it, the 'N' from the helper
 * would win.
 */
export const motivosDesligamento = numerar([
  desligamento('Falta de pagamento', Suspenso),
  desligamento('A pedido do consumidor', DesligadoPedido),
  desligamento('Religação à revelia', Suspenso),
  desligamento('Impedimento de acesso', Suspenso, 'S'),
  { ...desligamento('Deficiência técnica', Suspenso), desligamentoTecnico: 'S' },
  desligamento('Imóvel demolido', Suprimido),
]);

export const motivosCancelamentoCorte = numerar([
  { descricao: 'Pagamento apresentado', pagamentoConferido: 'S' },
  { descricao: 'Parcelamento em vigor', pagamentoConferido: 'S' },
  { descricao: 'Equipamento vital no imóvel', pagamentoConferido: 'N' },
  { descricao: 'Decisão judicial', pagamentoConferido: 'N' },
]);

const { NecessidadeDeObra, Outros } = EnumTipoReprovacao;

/**
 * The type separates rejections that call for utility works, the first two, from the rest.
 * "Aterramento fora do padrão" is also written out as the sample earlier rejection in partes.ts,
 * so a change of wording has to be made in both.
 */
export const motivosReprovacaoVistoria = com(
  { ativo: 'S' },
  numerar([
    { descricao: 'Rede insuficiente no local', tipoReprovacao: NecessidadeDeObra },
    { descricao: 'Necessita extensão de rede', tipoReprovacao: NecessidadeDeObra },
    { descricao: 'Aterramento fora do padrão', tipoReprovacao: Outros },
    { descricao: 'Caixa de medição sem lacre', tipoReprovacao: Outros },
    { descricao: 'Disjuntor incompatível com a carga', tipoReprovacao: Outros },
    { descricao: 'Altura do ramal abaixo da mínima', tipoReprovacao: Outros },
  ]),
);

export const itensTermoNotificacao = com(
  { ativo: 'S' },
  descrever(
    'Regularizar o padrão de entrada de energia',
    'Substituir a caixa de medição danificada',
    'Desobstruir o acesso ao medidor',
    'Instalar aterramento conforme a norma',
    'Retirar construção sob a rede elétrica',
    'Providenciar a poda de árvores junto ao ramal',
  ),
);

/**
 * Here ativo is a boolean, while the neighbouring note reasons and types use 'S'. A filter written
 * for one form would not match the other.
 */
export const areasNotaServico = com(
  { ativo: true },
  descrever('Operação', 'Manutenção', 'Obras', 'Comercial', 'Medição', 'Atendimento ao consumidor'),
);

export const motivosNotaServico = com(
  { ativo: 'S' },
  descrever(
    'Poste danificado',
    'Vegetação na rede',
    'Transformador em sobrecarga',
    'Cabo baixo',
    'Ramal irregular',
  ),
);

const { Alta, Normal, Baixa } = EnumPrioridadeTipoNotaServico;

export const tiposNotaServico = com(
  { ativo: 'S' },
  numerar([
    { descricao: 'Manutenção corretiva', prioridade: Alta },
    { descricao: 'Manutenção preventiva', prioridade: Normal },
    { descricao: 'Melhoria de rede', prioridade: Baixa },
  ]),
);

/**
 * The scheduled manoeuvres in partes.ts cite codes 2 and 4, which by position are "Aberta para
 * manutenção programada" and "Fechada após reparo". Reordering this list would change the comments
 * they point to.
 */
export const comentariosManobra = com(
  { ativo: true },
  descrever(
    'Aberta para isolar defeito',
    'Aberta para manutenção programada',
    'Fechada após inspeção',
    'Fechada após reparo',
    'Transferência de carga',
  ),
);
