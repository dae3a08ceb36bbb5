/*
 * Defines the pickers for the elements of the network and chooses among them by kind.
 * criarSearchField builds each from a service, a linha for the rows of the open list and a texto
 * for the chosen record. What goes to the form is the record's own id, whatever code the row
 * shows. SearchFieldEquipamento finds the picker in PICKER_DO_TIPO, from which the form's fields
 * also take their label.
 */
import type { ComponentType } from 'react';

import type { TextoInputProps } from '@/componentes/formulario/TextoInput';
import { EnumTipoEquipto } from '@/enums';
import type { EnumManobravel } from '@/map/equipamentos';
import {
  getAplicAlimentador,
  getAplicConsumidor,
  getAplicIcapacitora,
  getAplicIrreguladora,
  getAplicItransfor,
  getAplicSeccionador,
  getAplicSubestacao,
} from '@/map/familias';
import { getAplicUcSolicitacao } from '@/services/encaminhamentos/ucs';

import { peloCodigoENome } from './aparencias';
import { criarSearchField } from './criarSearchField';

/**
 * A labelled column for a row. Where a record's own fases is destructured below it gets another
 * name, or it would hide this function.
 */
const fases = (valor: string) => ({ descricao: 'Fases: ', valor });

export const SearchFieldUc = criarSearchField({
  label: 'UC',
  servico: getAplicConsumidor,
  paginada: true,
  // Crews see iduc, while the form gets the record's id, which need not be the same.
  linha: ({ iduc, nomeConsumidor }) => ({ id: iduc, descricao: nomeConsumidor }),
  texto: ({ iduc, nomeConsumidor }) => `${iduc} - ${nomeConsumidor}`,
});

/** The units that the crew was called to: the map may not know them yet. */
const SearchFieldUcNotaServico = criarSearchField({
  label: 'UC',
  servico: getAplicUcSolicitacao,
  linha: ({ id, nomeConsumidor }) => ({ id, descricao: nomeConsumidor }),
  texto: ({ nomeConsumidor }) => nomeConsumidor,
});

const SearchFieldTransformador = criarSearchField({
  label: 'Transformador',
  servico: getAplicItransfor,
  // The id here is only what the row shows: region 1 and transformer 4021 give "1 - 4021".
  linha: ({ idRegiao, idItransfor, descricaoRegiao, fases: fasesDoTrafo }) => ({
    id: `${idRegiao} - ${idItransfor}`,
    descricao: descricaoRegiao,
    outrasColunas: [fases(fasesDoTrafo)],
  }),
  texto: ({ idRegiao, idItransfor, numeroPlaca, descricaoRegiao, potencia }) =>
    [idRegiao, idItransfor, numeroPlaca, descricaoRegiao, potencia].join(' - '),
});

const SearchFieldSeccionador = criarSearchField({
  label: 'Seccionador',
  servico: getAplicSeccionador,
  // Region, number and type together make up the code in the row. The chosen text leaves the type
  // out and ends with descricaoChave instead.
  linha: chave => ({
    id: `${chave.idRegiao} - ${chave.idSeccionadora} - ${chave.tipo}`,
    descricao: chave.descricaoRegiao,
    outrasColunas: [fases(chave.fases), { descricao: 'Placa: ', valor: chave.numeroPlaca }],
  }),
  texto: ({ idRegiao, idSeccionadora, descricaoChave }) =>
    [idRegiao, idSeccionadora, descricaoChave].join(' - '),
});

const SearchFieldAlimentador = criarSearchField({
  label: 'Alimentador',
  servico: getAplicAlimentador,
  // The substation's id stands where other rows have a name, and the feeder's name moves to a
  // column.
  linha: ({ idAlimentador, idSubestacao, nome, tensaoNominalPdf }) => ({
    id: idAlimentador,
    descricao: idSubestacao,
    outrasColunas: [
      { descricao: 'Nome: ', valor: nome },
      { descricao: 'tensão: ', valor: tensaoNominalPdf },
    ],
  }),
  // Feeder 101 on busbar 1 of substation 11 reads "101 - 1 - 11 - Alimentador 101".
  texto: ({ idAlimentador, idBarramento, idSubestacao, nome }) =>
    [idAlimentador, idBarramento, idSubestacao, nome].join(' - '),
});

export const SearchFieldSubestacao = criarSearchField({
  label: 'Subestação',
  servico: getAplicSubestacao,
  ...peloCodigoENome,
});

/**
 * The fields that the records of both services below have in common, so that one pair of functions
 * can show either.
 */
interface NoPoste {
  id: number;
  idRegiao: number;
  nomeRegiao: string;
  fases: string;
}

/**
 * In region 2, id 15 is listed as "2 - 15". Once chosen it reads "15 - " and the region's name,
 * without the region's code.
 */
const pelaRegiao = {
  linha: ({ id, idRegiao, nomeRegiao, fases: fasesDaInstalacao }: NoPoste) => ({
    id: `${idRegiao} - ${id}`,
    descricao: nomeRegiao,
    outrasColunas: [fases(fasesDaInstalacao)],
  }),
  texto: ({ id, nomeRegiao }: NoPoste) => `${id} - ${nomeRegiao}`,
};

const SearchFieldCapacitora = criarSearchField({
  label: 'Capacitora',
  servico: getAplicIcapacitora,
  ...pelaRegiao,
});

const SearchFieldReguladora = criarSearchField({
  label: 'Reguladora',
  servico: getAplicIrreguladora,
  ...pelaRegiao,
});

/**
 * What a form may pass to whichever picker it gets: the key is a number, or null while nothing is
 * chosen.
 */
interface Inputs extends Omit<TextoInputProps, 'value'> {
  value?: number | null;
  setState?: (id: number | null) => void;
}

/**
 * The Record type demands an entry for each kind, so a new one without a picker doesn't compile.
 * The rotulo is the label that criarSearchField attaches to the component.
 */
export const PICKER_DO_TIPO: Record<EnumManobravel, ComponentType<Inputs> & { rotulo: string }> = {
  [EnumTipoEquipto.Consumidor]: SearchFieldUc,
  [EnumTipoEquipto.Transformador]: SearchFieldTransformador,
  [EnumTipoEquipto.Seccionador]: SearchFieldSeccionador,
  [EnumTipoEquipto.Alimentador]: SearchFieldAlimentador,
  [EnumTipoEquipto.Subestacao]: SearchFieldSubestacao,
  [EnumTipoEquipto.InstCapacitora]: SearchFieldCapacitora,
  [EnumTipoEquipto.InstReguladora]: SearchFieldReguladora,
};

interface InputsDoTipo extends Inputs {
  tipo?: EnumManobravel | null;
  /** A consumer unit is one that the crew was called to. */
  deChamado?: boolean;
}

/** The picker of whichever kind a form holds. */
export function SearchFieldEquipamento({ tipo, deChamado = false, ...inputs }: InputsDoTipo) {
  // Without a kind there is no picker to look up, so the field stays away until one is chosen.
  if (!tipo) return null;
  // deChamado matters for consumer units only; with any other kind it changes nothing. Like tipo,
  // it is not passed on to the picker.
  const Picker =
    deChamado && tipo === EnumTipoEquipto.Consumidor ? SearchFieldUcNotaServico : PICKER_DO_TIPO[tipo];
  // A new kind mounts a new picker, so nothing typed or shown for the former element is carried
  // over.
  return <Picker key={tipo} {...inputs} />;
}
