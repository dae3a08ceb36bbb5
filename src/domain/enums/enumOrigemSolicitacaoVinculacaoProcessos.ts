import type { Tabela } from './tabela';

export enum EnumOrigemSolicitacaoVinculacaoProcessos {
  Consumidor = 1,
  SemIdentificacao = 2,
  Outros = 3,
  PedidoLigacao = 4,
  BoletimAfericao = 5,
  PedidoReligacao = 6,
  RetiradaMedidor = 7,
  MedicaoTensao = 8,
  OrdemCorte = 9,
  BoletimVistoria = 10,
  TrocaTitularidade = 11,
  RessarcimentoDanos = 12,
  VistoriaUc = 13,
  VistoriaLigacaoNova = 14,
  VistoriaEncerramentoContrato = 15,
  VistoriaLigacaoAltaTensao = 16,
  LigacaoAltaTensao = 17,
  VistoriaPadraoMedicao = 18,
  MudancaPadraoMedicao = 19,
  ReformaPadraoMedicaoLigacaoDireta = 20,
  ReformaPadraMedicaoPadraoTemporario = 21,
  AfericaoRetiradaDeMedidor = 22,
  AfericaoInstalacaoMedidorNovo = 23,
  AfericaoTrocaDeMedidor = 24,
  AfericaoInstalacaoMedidorEmSerie = 25,
  AfericaoRetiradaMedidorEmSerie = 26,
  AfericaoTrocaMedicaoEmLaboratorio = 27,
  TrocaMedidorAltaTensao = 28,
  Cancelamento = 98,
  Desligamento = 99,
}

export const EnumOrigemSolicitacaoVinculacaoProcessosDescricao: Tabela<EnumOrigemSolicitacaoVinculacaoProcessos> =
  {
    [EnumOrigemSolicitacaoVinculacaoProcessos.Consumidor]: 'Consumidor',
    [EnumOrigemSolicitacaoVinculacaoProcessos.SemIdentificacao]: 'Sem identificação',
    [EnumOrigemSolicitacaoVinculacaoProcessos.Outros]: 'Outros',
    [EnumOrigemSolicitacaoVinculacaoProcessos.PedidoLigacao]: 'Pedido de Ligação',
    [EnumOrigemSolicitacaoVinculacaoProcessos.BoletimAfericao]: 'Boletim Aferição',
    [EnumOrigemSolicitacaoVinculacaoProcessos.PedidoReligacao]: 'Pedido de Religação',
    [EnumOrigemSolicitacaoVinculacaoProcessos.RetiradaMedidor]: 'Retirada de Medidor',
    [EnumOrigemSolicitacaoVinculacaoProcessos.MedicaoTensao]: 'Medição de Tensão',
    [EnumOrigemSolicitacaoVinculacaoProcessos.OrdemCorte]: 'Ordem de Corte',
    [EnumOrigemSolicitacaoVinculacaoProcessos.BoletimVistoria]: 'Boletim de Vistoria',
    [EnumOrigemSolicitacaoVinculacaoProcessos.TrocaTitularidade]: 'Troca de Titularidade',
    [EnumOrigemSolicitacaoVinculacaoProcessos.RessarcimentoDanos]: 'Ressarcimento de Danos',
    [EnumOrigemSolicitacaoVinculacaoProcessos.VistoriaUc]: 'Vistoria de UC',
    [EnumOrigemSolicitacaoVinculacaoProcessos.VistoriaLigacaoNova]: 'Vistoria de Ligação Nova',
    [EnumOrigemSolicitacaoVinculacaoProcessos.VistoriaEncerramentoContrato]:
      'Vistoria de Encerramento de Contrato',
    [EnumOrigemSolicitacaoVinculacaoProcessos.VistoriaLigacaoAltaTensao]:
      'Vistoria de Ligação de Alta Tensão',
    [EnumOrigemSolicitacaoVinculacaoProcessos.LigacaoAltaTensao]: 'Ligação de Alta Tensão',
    [EnumOrigemSolicitacaoVinculacaoProcessos.VistoriaPadraoMedicao]: 'Vistoria de Padrão de Medição',
    [EnumOrigemSolicitacaoVinculacaoProcessos.MudancaPadraoMedicao]: 'Mudança de Padrão de Medição',
    [EnumOrigemSolicitacaoVinculacaoProcessos.ReformaPadraoMedicaoLigacaoDireta]:
      'Reforma de Padrão de Medição - Ligação Direta',
    [EnumOrigemSolicitacaoVinculacaoProcessos.ReformaPadraMedicaoPadraoTemporario]:
      'Reforma de Padrão de Medição - Padrão Temporário',
    [EnumOrigemSolicitacaoVinculacaoProcessos.AfericaoRetiradaDeMedidor]: 'Aferição - Retirada de Medidor',
    [EnumOrigemSolicitacaoVinculacaoProcessos.AfericaoInstalacaoMedidorNovo]:
      'Aferição - Instalação de Medidor Novo',
    [EnumOrigemSolicitacaoVinculacaoProcessos.AfericaoTrocaDeMedidor]: 'Aferição - Troca de Medidor',
    [EnumOrigemSolicitacaoVinculacaoProcessos.AfericaoInstalacaoMedidorEmSerie]:
      'Aferição - Instalação de Medidor em Série',
    [EnumOrigemSolicitacaoVinculacaoProcessos.AfericaoRetiradaMedidorEmSerie]:
      'Aferição - Retirada de Medidor em Série',
    [EnumOrigemSolicitacaoVinculacaoProcessos.AfericaoTrocaMedicaoEmLaboratorio]:
      'Aferição - Troca de Medição em Laboratório',
    [EnumOrigemSolicitacaoVinculacaoProcessos.TrocaMedidorAltaTensao]: 'Troca de Medidor Alta Tensão',
    [EnumOrigemSolicitacaoVinculacaoProcessos.Cancelamento]: 'Cancelamento',
    [EnumOrigemSolicitacaoVinculacaoProcessos.Desligamento]: 'Desligamento',
  };
