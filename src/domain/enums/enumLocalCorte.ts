import type { Tabela } from './tabela';

export enum EnumLocalCorte {
  NaoUtilizavel = 0,
  Ramal = 1,
  Disjuntor = 2,
  Pontalete = 3,
  CaixaProtecao = 4,
  Medidor = 5,
}

export const EnumLocalCorteDescricao: Tabela<EnumLocalCorte> = {
  [EnumLocalCorte.NaoUtilizavel]: '',
  [EnumLocalCorte.Ramal]: 'Ramal',
  [EnumLocalCorte.Disjuntor]: 'Disjuntor',
  [EnumLocalCorte.Pontalete]: 'Pontalete',
  [EnumLocalCorte.CaixaProtecao]: 'Caixa de proteção',
  [EnumLocalCorte.Medidor]: 'Medidor',
};
