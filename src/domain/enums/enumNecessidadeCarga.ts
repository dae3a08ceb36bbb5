import type { Tabela } from './tabela';

export enum EnumNecessidadeCarga {
  OrcamentoParaObra = 0,
  ReformaPadraoAtual = 1,
  TrocaDoMedidor = 2,
}

export const EnumNecessidadeCargaDescricao: Tabela<EnumNecessidadeCarga> = {
  [EnumNecessidadeCarga.OrcamentoParaObra]: 'Orçamento para obra',
  [EnumNecessidadeCarga.ReformaPadraoAtual]: 'Reforma do padrão atual',
  [EnumNecessidadeCarga.TrocaDoMedidor]: 'Troca de medidor',
};
