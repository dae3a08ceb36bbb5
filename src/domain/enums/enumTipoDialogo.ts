/*
 * Gives each of three dialog kinds a title, an icon name and a pair of gradient colours. All three
 * tables use the same key, so one value selects the whole look.
 */
import { paleta, type Par } from '@/apresentacao/paleta';

import type { Tabela } from './tabela';

export enum EnumTipoDialogo {
  Erro = 0,
  Dialogo = 1,
  Atencao = 2,
}

export const EnumTipoDialogoDescricao: Tabela<EnumTipoDialogo> = {
  [EnumTipoDialogo.Erro]: 'Ops!',
  [EnumTipoDialogo.Dialogo]: 'Tenho uma pergunta para você!',
  [EnumTipoDialogo.Atencao]: 'Atenção!',
};

export const EnumTipoDialogoIcones: Tabela<EnumTipoDialogo> = {
  [EnumTipoDialogo.Erro]: 'error',
  [EnumTipoDialogo.Dialogo]: 'help',
  [EnumTipoDialogo.Atencao]: 'warning',
};

/**
 * The pairs are read from the palette once, when the module loads.
 */
export const EnumTipoDialogoCores: Tabela<EnumTipoDialogo, Par> = {
  [EnumTipoDialogo.Erro]: paleta.colors.gradient.vermelho,
  [EnumTipoDialogo.Dialogo]: paleta.colors.gradient.azul,
  [EnumTipoDialogo.Atencao]: paleta.colors.gradient.laranja,
};
