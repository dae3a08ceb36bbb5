import { compor, inverter, type Tabela } from './tabela';

export enum EnumPadraoPopular {
  LadoRede = 'L',
  ContraRede = 'C',
  Outros = 'O',
}

export enum EnumPadraoPopularValue {
  LadoRede = 0,
  ContraRede = 1,
  Outros = 2,
}

export const EnumPadraoPopularDescricao: Tabela<EnumPadraoPopular> = {
  [EnumPadraoPopular.LadoRede]: 'Lado da rede',
  [EnumPadraoPopular.ContraRede]: 'Contra a rede',
  [EnumPadraoPopular.Outros]: 'Outros',
};

export const EnumPadraoPopularValueParaDescricao: Tabela<EnumPadraoPopularValue, EnumPadraoPopular> = {
  [EnumPadraoPopularValue.LadoRede]: EnumPadraoPopular.LadoRede,
  [EnumPadraoPopularValue.ContraRede]: EnumPadraoPopular.ContraRede,
  [EnumPadraoPopularValue.Outros]: EnumPadraoPopular.Outros,
};

export const EnumPadraoPopularValueDescricao = compor(
  EnumPadraoPopularValueParaDescricao,
  EnumPadraoPopularDescricao,
);

export const EnumPadraoPopularDescricaoParaValue = inverter(EnumPadraoPopularValueParaDescricao);
