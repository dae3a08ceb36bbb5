/*
 * Lists the stored numbers and the Portuguese labels for how an APR is provided, whether an entry
 * is EPI or EPC, and which kind of task it covers.
 */
import { enumeracao, type Membro } from './enumeracao';

export const EnumFormaApr = enumeracao({
  AprDigital: [0, 'APR digital'],
  VincularNumeroApr: [1, 'Vincular numero da APR'],
});
export type EnumFormaApr = Membro<typeof EnumFormaApr>;

export const EnumTipoAprEpiEpc = enumeracao({
  Epi: [0, 'EPI'],
  Epc: [1, 'EPC'],
});
export type EnumTipoAprEpiEpc = Membro<typeof EnumTipoAprEpiEpc>;

export const EnumTipoAprTarefa = enumeracao({
  Outros: [0, 'Outros'],
  Construcao: [1, 'Construção'],
  Manutencao: [2, 'Manutenção'],
  Comercial: [3, 'Comercial'],
  Emergencial: [4, 'Emergência'],
  Programada: [5, 'Programada'],
});
export type EnumTipoAprTarefa = Membro<typeof EnumTipoAprTarefa>;
