import { rotuloDoIcone } from './Icone';

/** One action: a dialog's button, an entry of a menu, an icon of a header, a row or a card. */
export interface AcaoComIcone {
  descricao: string;
  acao?: () => unknown;
  icone?: { tipo: string; cor?: string };
  /** Page headers leave the action out. */
  esconde?: boolean;
  /** Menus leave the action out when this is false. */
  ativo?: boolean;
}

/** Actions known by their icon carry the icon's name as their text: say what it does instead. */
export const rotuloDaAcao = ({ descricao, icone }: AcaoComIcone) =>
  !descricao || descricao === icone?.tipo ? rotuloDoIcone(icone?.tipo) : descricao;
