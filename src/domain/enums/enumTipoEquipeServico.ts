/*
 * Numbers own and outsourced crews from 1, so 0 is no member.
 */
import type { Tabela } from './tabela';

export enum EnumTipoEquipeServico {
  Proprio = 1,
  Tercerizado = 2,
}

export const EnumTipoEquipeServicoDescricao: Tabela<EnumTipoEquipeServico> = {
  [EnumTipoEquipeServico.Proprio]: 'Próprio',
  [EnumTipoEquipeServico.Tercerizado]: 'Terceirizado',
};
