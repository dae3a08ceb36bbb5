/*
 * Holds the coded choices used around service requests as constant tables, each built by one
 * `enumeracao` call when the module loads. An entry is a tuple: first the code, a number or a
 * letter, then the Portuguese label, and in two of the tables a further letter. Beside each
 * constant stands a type of the same name, so one import serves both as value and as annotation.
 * The tables don't refer to one another and their codes overlap, so a code can be read only
 * together with the table it belongs to.
 */
import { enumeracao, type Membro } from './enumeracao';

/**
 * The letters in third place are distinct: R belongs to Residencial, so Rural carries U. A new
 * entry that repeated a letter would make it ambiguous. Residencial has the number 0, which a
 * plain truthiness test can't tell from a missing value.
 */
export const EnumClassificacao = enumeracao({
  Residencial: [0, 'Residencial', 'R'],
  Industrial: [1, 'Industrial', 'I'],
  Comercial: [2, 'Comercial', 'C'],
  Rural: [3, 'Rural', 'U'],
  Outros: [4, 'Outros', 'O'],
});
/**
 * Derived from the table through `typeof`, so adding or removing an entry above changes the type
 * with no second list to edit. The shared name is allowed because TypeScript keeps types and
 * values in separate namespaces.
 */
export type EnumClassificacao = Membro<typeof EnumClassificacao>;

/**
 * NaoInformado has no third element, unlike the other five, so code that works with the letters
 * has to allow for one that is absent.
 */
export const EnumCondicaoClimatica = enumeracao({
  NaoInformado: [0, 'Não informado'],
  Normal: [1, 'Normal', 'N'],
  Temporal: [2, 'Temporal', 'T'],
  Chuvas: [3, 'Chuvas', 'C'],
  Descarga: [4, 'Descarga', 'D'],
  Ventos: [5, 'Ventos', 'V'],
});
export type EnumCondicaoClimatica = Membro<typeof EnumCondicaoClimatica>;

/**
 * The codes start at 1 and three of the four mean yes. "Is it irrigation energy?" is therefore a
 * comparison with Nao, which is 1 and truthy, and not a test for a single yes value.
 */
export const EnumEnergiaIrrigacao = enumeracao({
  Nao: [1, 'Não'],
  SimIrrigante: [2, 'Sim - Irrigante'],
  SimAquicultor: [3, 'Sim - Aquicultor'],
  SimEspecifico: [4, 'Sim - Específico'],
});
export type EnumEnergiaIrrigacao = Membro<typeof EnumEnergiaIrrigacao>;

/**
 * Carta is 0: check for null or undefined, not for falsiness, to find out whether a form of
 * contact was chosen.
 */
export const EnumFormaComunicacaoConsumidor = enumeracao({
  Carta: [0, 'Carta'],
  Email: [1, 'E-mail'],
  Telefone: [2, 'Telefone'],
});
export type EnumFormaComunicacaoConsumidor = Membro<typeof EnumFormaComunicacaoConsumidor>;

export const EnumGrupoUc = enumeracao({
  Alta: ['A', 'Alta'],
  Baixa: ['B', 'Baixa'],
});
export type EnumGrupoUc = Membro<typeof EnumGrupoUc>;

/**
 * The letters don't follow the member names: O is Obrigatorio, while Opcional is S. Taking the
 * initial of the name would turn optional into mandatory.
 */
export const EnumInformarAPR = enumeracao({
  Nao: ['N', 'Não'],
  Obrigatorio: ['O', 'Obrigatório'],
  Opcional: ['S', 'Opcional'],
});
export type EnumInformarAPR = Membro<typeof EnumInformarAPR>;

export const EnumModalidadeTarifa = enumeracao({
  Convencional: [1, 'Convencional'],
  Branca: [2, 'Branca'],
});
export type EnumModalidadeTarifa = Membro<typeof EnumModalidadeTarifa>;

/**
 * Runs from 1 to 28 and then jumps to 98 and 99, so neither the position in the list nor the count
 * of entries gives a code. It largely parallels `EnumSolicitacoesOrigem` but can't replace it: 98
 * and 99 exist only here, 29 only there, and 9 is "Ordem de Corte" here but "Suspensão" there.
 */
export const EnumOrigemSolicitacaoVinculacaoProcessos = enumeracao({
  Consumidor: [1, 'Consumidor'],
  SemIdentificacao: [2, 'Sem identificação'],
  Outros: [3, 'Outros'],
  PedidoLigacao: [4, 'Pedido de Ligação'],
  BoletimAfericao: [5, 'Boletim Aferição'],
  PedidoReligacao: [6, 'Pedido de Religação'],
  RetiradaMedidor: [7, 'Retirada de Medidor'],
  MedicaoTensao: [8, 'Medição de Tensão'],
  OrdemCorte: [9, 'Ordem de Corte'],
  BoletimVistoria: [10, 'Boletim de Vistoria'],
  TrocaTitularidade: [11, 'Troca de Titularidade'],
  RessarcimentoDanos: [12, 'Ressarcimento de Danos'],
  VistoriaUc: [13, 'Vistoria de UC'],
  VistoriaLigacaoNova: [14, 'Vistoria de Ligação Nova'],
  VistoriaEncerramentoContrato: [15, 'Vistoria de Encerramento de Contrato'],
  VistoriaLigacaoAltaTensao: [16, 'Vistoria de Ligação de Alta Tensão'],
  LigacaoAltaTensao: [17, 'Ligação de Alta Tensão'],
  VistoriaPadraoMedicao: [18, 'Vistoria de Padrão de Medição'],
  MudancaPadraoMedicao: [19, 'Mudança de Padrão de Medição'],
  ReformaPadraoMedicaoLigacaoDireta: [20, 'Reforma de Padrão de Medição - Ligação Direta'],
  ReformaPadraMedicaoPadraoTemporario: [21, 'Reforma de Padrão de Medição - Padrão Temporário'],
  AfericaoRetiradaDeMedidor: [22, 'Aferição - Retirada de Medidor'],
  AfericaoInstalacaoMedidorNovo: [23, 'Aferição - Instalação de Medidor Novo'],
  AfericaoTrocaDeMedidor: [24, 'Aferição - Troca de Medidor'],
  AfericaoInstalacaoMedidorEmSerie: [25, 'Aferição - Instalação de Medidor em Série'],
  AfericaoRetiradaMedidorEmSerie: [26, 'Aferição - Retirada de Medidor em Série'],
  AfericaoTrocaMedicaoEmLaboratorio: [27, 'Aferição - Troca de Medição em Laboratório'],
  TrocaMedidorAltaTensao: [28, 'Troca de Medidor Alta Tensão'],
  Cancelamento: [98, 'Cancelamento'],
  Desligamento: [99, 'Desligamento'],
});
export type EnumOrigemSolicitacaoVinculacaoProcessos = Membro<
  typeof EnumOrigemSolicitacaoVinculacaoProcessos
>;

/**
 * Normal is stored as M. Sorting by the letters gives A, B, M, that is high, low, normal, so an
 * order by priority needs its own ranking. A and B also occur in `EnumGrupoUc`, where they are
 * voltage groups.
 */
export const EnumPrioridadeTipoNotaServico = enumeracao({
  Baixa: ['B', 'Baixa'],
  Normal: ['M', 'Normal'],
  Alta: ['A', 'Alta'],
});
export type EnumPrioridadeTipoNotaServico = Membro<typeof EnumPrioridadeTipoNotaServico>;

/**
 * The numeric form of yes and no, where the code for no is falsy. Not interchangeable with the
 * letters of `EnumSimNaoString`.
 */
export const EnumSimNao = enumeracao({
  Sim: [1, 'Sim'],
  Nao: [0, 'Não'],
});
export type EnumSimNao = Membro<typeof EnumSimNao>;

/**
 * Both codes are non-empty strings and hence truthy: a condition must compare with S or N, since
 * 'N' on its own would pass as yes. The member names are in lower case here, unlike those of
 * `EnumSimNao`.
 */
export const EnumSimNaoString = enumeracao({
  sim: ['S', 'Sim'],
  nao: ['N', 'Não'],
});
export type EnumSimNaoString = Membro<typeof EnumSimNaoString>;

/**
 * Codes 1 to 29 without a gap. Codes 16 and 17 also occur in
 * `EnumOrigemSolicitacaoVinculacaoProcessos`, but with other member names and labels, so take the
 * label from the table that the value was typed with.
 */
export const EnumSolicitacoesOrigem = enumeracao({
  Consumidor: [1, 'Consumidor'],
  DesligamentoProgramado: [2, 'Sem identificação'],
  Outros: [3, 'Outros'],
  PedidoLigacao: [4, 'Pedido de Ligação'],
  BoletimAfericao: [5, 'Boletim Aferição'],
  PedidoReligacao: [6, 'Pedido de Religação'],
  RetiradaMedidor: [7, 'Retirada de Medidor'],
  MedicaoTensao: [8, 'Medição de Tensão'],
  Suspensao: [9, 'Suspensão'],
  BoletimVistoria: [10, 'Boletim de Vistoria'],
  TrocaTitularidade: [11, 'Troca de Titularidade'],
  RessarcimentoDanos: [12, 'Ressarcimento de Danos'],
  VistoriaUc: [13, 'Vistoria de UC'],
  VistoriaLigacaoNova: [14, 'Vistoria de Ligação Nova'],
  VistoriaEncerramentoContrato: [15, 'Vistoria de Encerramento de Contrato'],
  VistoriaLigacaoNovaAltaTensao: [16, 'Vistoria de Ligação Nova de Alta Tensão'],
  PedidoLigacaoAltaTensao: [17, 'Pedido de Ligação de Alta Tensão'],
  VistoriaPadraoMedicao: [18, 'Vistoria de Padrão de Medição'],
  MudancaPadraoMedicao: [19, 'Mudança de Padrão de Medição'],
  ReformaPadraoMedicaoLigacaoDireta: [20, 'Reforma de Padrão de Medição - Ligação Direta'],
  ReformaPadraoMedicaoPadraoTemporario: [21, 'Reforma de Padrão de Medição - Padrão Temporário'],
  AfericaoRetiradaDeMedidor: [22, 'Aferição - Retirada de Medidor'],
  AfericaoInstalacaoMedidorNovo: [23, 'Aferição - Instalação de Medidor Novo'],
  AfericaoTrocaDeMedidor: [24, 'Aferição - Troca de Medidor'],
  AfericaoInstalacaoMedidorEmSerie: [25, 'Aferição - Instalação de Medidor em Série'],
  AfericaoRetiradaMedidorEmSerie: [26, 'Aferição - Retirada de Medidor em Série'],
  AfericaoTrocaMedicaoEmLaboratorio: [27, 'Aferição - Troca de Medição em Laboratório'],
  TrocaMedidorAltaTensao: [28, 'Troca de Medidor Alta Tensão'],
  SuspensaoPorReligacaoARevelia: [29, 'Suspensão por Religação a revelia'],
});
export type EnumSolicitacoesOrigem = Membro<typeof EnumSolicitacoesOrigem>;

/**
 * No entry has the code 0, so 0 is not a valid choice here, unlike in the tables that start there.
 */
export const EnumTipoInscricao = enumeracao({
  CNPJ: [1, 'CNPJ'],
  CPF: [2, 'CPF'],
  CEI: [3, 'CEI'],
});
export type EnumTipoInscricao = Membro<typeof EnumTipoInscricao>;

/**
 * Several names recur in the origin tables under other numbers: MedicaoTensao is 9 here and 8
 * there, RessarcimentoDanos 10 and 12, VistoriaUc 20 and 13. BoletimAfericao happens to be 5 in
 * both. Convert between them by member, never by copying the number. Nenhum, the absence of an
 * action, is a real entry with the code 0.
 */
export const EnumTipoProcesso = enumeracao({
  Nenhum: [0, 'Nenhuma ação'],
  Odi: [1, 'Ordem de Imobilização (ODI)'],
  Ods: [2, 'Ordem de Serviço (ODS)'],
  Rm: [3, 'Serviços de rede (RM)'],
  BoletimCadastral: [4, 'Boletim Cadastral'],
  BoletimAfericao: [5, 'Boletim de Aferição'],
  DesvioEnergia: [6, 'Desvio de Energia'],
  DesligarConsumidor: [7, 'Desligar Consumidores'],
  ReligadrConsumidor: [8, 'Religar Consumidores'],
  MedicaoTensao: [9, 'Medição de Tensão'],
  RessarcimentoDanos: [10, 'Ressarcimento de Danos'],
  AtualizacaoCadastral: [11, 'Atualização Cadastral'],
  SolicitacaoDesligamento: [12, 'Solicitação de Desligamento'],
  Odd: [13, 'Ordem de Desativação (ODD)'],
  Odc: [14, 'Ordem de Compra (ODC)'],
  Oda: [15, 'Ordem de Alienação (ODA)'],
  SuspensaoIndevida: [16, 'Suspensão indevida'],
  BoletimVistoria: [17, 'Boletim Vistoria'],
  Odp: [18, 'Desp. Pré-Operacionais (ODP)'],
  Odr: [19, 'Dispêndios a Reembolsar (ODR)'],
  VistoriaUc: [20, 'Vistoria Unidade Consumidora'],
  LigacaoProvisoria: [21, 'Ligação provisória'],
  VistoriaAumentoCarga: [22, 'Vistoria de Aumento de Carga'],
  VistoriaPadraoMedicao: [23, 'Vistoria de Padrão de Medição'],
  MudancaPadraoMedicao: [24, 'Mudança de Padrão de Medição'],
  ImpedimentoAcesso: [25, 'Impedimentos de acesso'],
  AnaliseProjetos: [26, 'Análise de projetos'],
  TrocaModalidadeTarifaria: [27, 'Troca de modalidade tarifária'],
});
export type EnumTipoProcesso = Membro<typeof EnumTipoProcesso>;

export const EnumTipoTaxa = enumeracao({
  AutoReligado: [1, 'Auto religado'],
  SegBccReprovado: [2, 'Segundo BBC Reprovado'],
});
export type EnumTipoTaxa = Membro<typeof EnumTipoTaxa>;
