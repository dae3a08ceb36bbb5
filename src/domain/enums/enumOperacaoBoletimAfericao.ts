import type { Tabela } from './tabela';

export enum EnumOperacaoBoletimAfericao {
  Afericao = 1,
  TrocaDeMedicao = 2,
  Inspecao = 3,
  TrocaDeMedicaoZEL = 4,
  TrocaDeMedicaoInterno = 5,
  TrocaDeMedicaoPorIrregularidade = 6,
  TrocaDeMedicaoPorModalidadeTarifaria = 7,
}

export const EnumOperacaoBoletimAfericaoDescricao: Tabela<EnumOperacaoBoletimAfericao> = {
  [EnumOperacaoBoletimAfericao.Afericao]: 'Aferição',
  [EnumOperacaoBoletimAfericao.TrocaDeMedicao]: 'Troca de medição',
  [EnumOperacaoBoletimAfericao.Inspecao]: 'Inspeção',
  [EnumOperacaoBoletimAfericao.TrocaDeMedicaoZEL]: 'Troca de medição - ZEL',
  [EnumOperacaoBoletimAfericao.TrocaDeMedicaoInterno]: 'Troca de medição - Interno',
  [EnumOperacaoBoletimAfericao.TrocaDeMedicaoPorIrregularidade]: 'Troca de medição - Por irregularidade',
  [EnumOperacaoBoletimAfericao.TrocaDeMedicaoPorModalidadeTarifaria]:
    'Troca de medição - Por modalidade tarifaria',
};
