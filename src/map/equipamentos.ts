import type { ManobrasSolicitacaoConclusao } from '@/domain/manobrasConclusao';
import type { ManobraSolicitacao } from '@/domain/manobraSolicitacao';
import type { NotaServicoSolicitacao } from '@/domain/notaServicoSolicitacao';
import type { NovaSolicitacao } from '@/domain/novaSolicitacao';
import type { PdfSolicitacao } from '@/domain/pdfSolicitacao';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumFase, EnumTipoEquipto } from '@/enums';

import {
  getAplicAlimentador,
  getAplicConsumidor,
  getAplicIcapacitora,
  getAplicIrreguladora,
  getAplicItransfor,
  getAplicSeccionador,
  getAplicSubestacao,
} from './familias';

const { Consumidor, Transformador, Seccionador, Alimentador, Subestacao, InstCapacitora, InstReguladora } =
  EnumTipoEquipto;

/** What the records take from an element, as far as its kind has it. */
export interface Equipamento {
  id: number;
  idRegiao: number;
  tipo?: string;
  descricaoChave?: string;
  idBarramento?: number;
  idSubestacao?: number | string;
  idPontoSc?: number;
  fases?: string;
  tensaoNominalPdf?: number;
  numeroPlaca?: string;
  /** The region's name, which two kinds call otherwise. */
  descricaoRegiao?: string;
  nomeRegiao?: string;
}

/** How a record calls an element's fields. `id` is the one that names the element itself. */
export type Nomes<R> = { id: keyof R & string } & { [K in keyof Equipamento]?: keyof R & string };

interface Manobravel {
  servico: () => { recuperarPorId: (id: number | string) => Promise<Equipamento | null> };
  /** In a switching operation that the crew launched. */
  manobra: Nomes<ManobrasSolicitacaoConclusao>;
  /** In one that the back office has scheduled. */
  programada: Nomes<ManobraSolicitacao>;
}

interface Nivel extends Manobravel {
  /** The element of this kind that the request itself names; 0 or nothing when there is none. */
  daSolicitacao: (solicitacao: Solicitacao) => number | string | null | undefined;
  confirmacao: Nomes<PdfSolicitacao>;
  nota: Nomes<NotaServicoSolicitacao>;
  nova: Nomes<NovaSolicitacao>;
}

/** The kinds at which a request may stand, in the order in which the forms offer them. */
export const NIVEIS = [Consumidor, Transformador, Seccionador, Alimentador, Subestacao] as const;
/** Those that can be switched. */
export const MANOBRAVEIS = [...NIVEIS, InstCapacitora, InstReguladora] as const;

export type EnumNivel = (typeof NIVEIS)[number];
export type EnumManobravel = (typeof MANOBRAVEIS)[number];

export const emNivel = (tipo: EnumManobravel | null): EnumNivel | null =>
  NIVEIS.find(nivel => nivel === tipo) ?? null;

/** The kinds of network equipment that records name: where each is looked up, and how each record calls it. */
export const EQUIPAMENTOS: Record<EnumNivel, Nivel> & Record<EnumManobravel, Manobravel> = {
  [Consumidor]: {
    servico: getAplicConsumidor,
    daSolicitacao: ({ codigoUc }) => codigoUc,
    confirmacao: { id: 'codigoConsumidor', idBarramento: 'codigoBarramento' },
    nota: { id: 'idUc' },
    nova: { id: 'codigoUc' },
    manobra: { id: 'codigoConsumidor', idBarramento: 'codigoBarramento', idPontoSc: 'codigoPontoSc' },
    programada: { id: 'codigoUc', idBarramento: 'codigoBarramento' },
  },
  [Transformador]: {
    servico: getAplicItransfor,
    daSolicitacao: ({ equipamentos }) => equipamentos?.codigoTransformador,
    confirmacao: { id: 'codigoItransfor', idRegiao: 'codigoRegiaoIt' },
    nota: { id: 'idItransfor', idRegiao: 'idRegiaoIt' },
    nova: { id: 'codigoItransfor', idRegiao: 'codigoRegiaoIt' },
    manobra: { id: 'codigoItransfor', idRegiao: 'codigoRegiaoIt', descricaoRegiao: 'nomeRegiao' },
    programada: { id: 'codigoItransformador', idRegiao: 'codigoRegiaoIt' },
  },
  [Seccionador]: {
    servico: getAplicSeccionador,
    daSolicitacao: ({ equipamentos }) => equipamentos?.codigoSeccionador,
    confirmacao: { id: 'codigoSeccionador', idRegiao: 'codigoRegiaoSc' },
    nota: { id: 'idSeccionador', idRegiao: 'idRegiaoSc', tipo: 'tipoSeccionador' },
    nova: { id: 'codigoSeccionador', idRegiao: 'codigoRegiaoSc', tipo: 'codigoTipoSeccionador' },
    manobra: {
      id: 'codigoSeccionador',
      idRegiao: 'codigoRegiaoSc',
      tipo: 'tipoSeccionador',
      descricaoRegiao: 'nomeRegiao',
    },
    programada: { id: 'codigoSeccionador', idRegiao: 'codigoRegiaoSc', tipo: 'codigoTipoSeccionador' },
  },
  [Alimentador]: {
    servico: getAplicAlimentador,
    daSolicitacao: ({ equipamentos }) => equipamentos?.codigoAlimentador,
    confirmacao: {
      id: 'codigoAlimentador',
      idBarramento: 'codigoBarramento',
      idSubestacao: 'codigoSubestacao',
    },
    nota: { id: 'idAlimentador', idBarramento: 'idBarramento', idSubestacao: 'idSubestacao' },
    nova: { id: 'codigoAlimentador', idBarramento: 'codigoBarramento' },
    manobra: { id: 'codigoAlimentador', idBarramento: 'codigoBarramento', idPontoSc: 'codigoPontoSc' },
    programada: { id: 'codigoAlimentador', idBarramento: 'codigoBarramento' },
  },
  [Subestacao]: {
    servico: getAplicSubestacao,
    daSolicitacao: ({ equipamentos }) => equipamentos?.codigoSubestacao,
    confirmacao: { id: 'codigoSubestacao' },
    nota: { id: 'idSubestacao' },
    nova: { id: 'codigoSubestacao' },
    manobra: { id: 'codigoSubestacao', idPontoSc: 'codigoPontoSc' },
    programada: { id: 'codigoSubestacao' },
  },
  [InstCapacitora]: {
    servico: getAplicIcapacitora,
    manobra: { id: 'codigoCapacitora', idRegiao: 'codigoRegiaoIc', nomeRegiao: 'nomeRegiao' },
    programada: { id: 'codigoIcapacitora', idRegiao: 'codigoRegiaoIcapacitora' },
  },
  [InstReguladora]: {
    servico: getAplicIrreguladora,
    manobra: { id: 'codigoIreguladora', idRegiao: 'codigoRegiaoIr', nomeRegiao: 'nomeRegiao' },
    programada: { id: 'codigoIreguladora', idRegiao: 'codigoRegiaoIreguladora' },
  },
};

/** What a record takes over from an element, under the record's own names. */
export const copiarDe = <R>(equipamento: Equipamento, nomes: Nomes<R>): Partial<R> =>
  Object.fromEntries(
    Object.entries(nomes).map(([campo, nome]) => [nome, equipamento[campo as keyof Equipamento]]),
  ) as Partial<R>;

/** An element as a record tells of it: the other way round. */
export const lerDe = <R>(registro: R, nomes: Nomes<R>): Partial<Equipamento> =>
  Object.fromEntries(Object.entries(nomes).map(([campo, nome]) => [campo, registro[nome as keyof R]]));

/** The element as the map has it; nothing when the code names none. */
export const lerEquipamento = async (
  tipo: EnumManobravel | null,
  id: number | string | null | undefined,
): Promise<Equipamento | null> =>
  tipo && Number(id) ? EQUIPAMENTOS[tipo].servico().recuperarPorId(Number(id)) : null;

/** The request's own element, as it came with the request: the map may not know it yet. Nothing for any other. */
export function equipamentoProprio(
  solicitacao: Solicitacao,
  tipo: EnumManobravel | null,
  id: number | null,
): Equipamento | null {
  const nivel = emNivel(tipo);
  if (!nivel || !id || Number(EQUIPAMENTOS[nivel].daSolicitacao(solicitacao)) !== id) return null;
  const { equipamentos } = solicitacao;
  const regiao =
    nivel === Seccionador ? equipamentos?.codigoRegiaoSeccionador : equipamentos?.codigoRegiaoTransformador;
  return {
    id,
    idRegiao: regiao ?? 0,
    tipo: equipamentos?.codigoTipoSeccionador ?? '',
    idBarramento: equipamentos?.codigoBarramento ?? 0,
    idSubestacao: equipamentos?.codigoSubestacao ?? '',
  };
}

/** The phases that can fail or be switched where these are led: all that have no more letters, or all if none is known. */
export const fasesPossiveis = (fases: string): EnumFase[] => {
  const { length } = fases.trim() || EnumFase.Abc;
  return EnumFase.valores.filter(fase => fase !== EnumFase.Empty && fase.length <= length);
};
