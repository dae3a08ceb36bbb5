/*
 * Reads what is known of a pressed element and lays it out as titled sheets of labelled lines.
 * `lerFichas` chooses by the kind of marker: units are queried as a list and each one gets its
 * sheet, while a pole, switch or transformer goes to its own reader by id. A reader passes on
 * `null` for a record that isn't there, which ends in an error.
 */
import { casoSimTrueString } from '@/base/conversoes';
import { EnumPostePerimetro, EnumSeccionadoraTipo, EnumTipoMarcador } from '@/enums';
import { getAplicBairros } from '@/listas/bairros';
import {
  getAplicConsumidor,
  getAplicItransfor,
  getAplicPontoSc,
  getAplicSeccionador,
  type Consumidor,
} from '@/map/familias';

import type { ItemDoMapa } from './MapaContext';

/** What the map tells of an element. */
export interface Ficha {
  titulo: string;
  /** Whether it is energised; nothing where that can't be said. */
  ligado?: boolean;
  /**
   * In the order in which they are shown, as in `Placa: T4021`.
   */
  linhas: [rotulo: string, valor: string | number][];
}

/**
 * An empty part keeps its dash.
 */
const juntar = (...partes: (string | number)[]) => partes.join(' - ');

/**
 * Region and neighbourhood are looked up for the names alone. With both found the lines read `1 -
 * 1 - Centro` and `1 - Serra Clara`; without them the bare ids remain, so a gap in those lists
 * doesn't cost the sheet.
 */
async function fichaDaUc(uc: Consumidor): Promise<Ficha> {
  const { idBairro, idRegiao } = uc;
  const bairro = await getAplicBairros().recuperarBairro(idBairro, idRegiao);
  const regiao = bairro?.regiao;
  return {
    titulo: `Consumidor - ${uc.iduc}`,
    ligado: casoSimTrueString(uc.ligado),
    linhas: [
      ['Consumidor', uc.nomeConsumidor],
      ['Seq. leit.', juntar(uc.sequenciaLeit, idRegiao, idBairro, uc.idRota)],
      ['Medidor', juntar(uc.nrMedidorKwh, uc.idMarcaMedidorKwh)],
      ['Endereço', uc.endereco],
      ['Bairro', bairro ? juntar(idRegiao, idBairro, bairro.nome) : juntar(idRegiao, idBairro)],
      ['Municipio', regiao ? juntar(regiao.id, regiao.nome) : idRegiao],
      ['Complemento', uc.complemento],
    ],
  };
}

/**
 * A perimeter without a description gives an empty value, not `undefined`.
 */
async function fichaDoPoste(id: number): Promise<Ficha | null> {
  const poste = await getAplicPontoSc().recuperarPorId(id);
  return (
    poste && {
      titulo: `Poste - ${id}`,
      linhas: [
        ['Característica', juntar(poste.idCaracPoste, poste.desricaoCaracteristica)],
        ['Número', poste.numero],
        ['Perímetro', EnumPostePerimetro.descricao[poste.perimetro] ?? ''],
      ],
    }
  );
}

async function fichaDoSeccionador(id: number): Promise<Ficha | null> {
  const chave = await getAplicSeccionador().recuperarPorId(id);
  return (
    chave && {
      titulo: `Seccionador - ${id}`,
      ligado: false,
      linhas: [
        ['Região', juntar(chave.idRegiao, chave.descricaoRegiao)],
        ['Fases', chave.fases],
        ['Tipo', EnumSeccionadoraTipo.descricao[chave.tipo] ?? ''],
        ['Placa', chave.numeroPlaca],
      ],
    }
  );
}

async function fichaDoTransformador(id: number): Promise<Ficha | null> {
  const trafo = await getAplicItransfor().recuperarPorId(id);
  return (
    trafo && {
      titulo: `Transformador - ${id}`,
      ligado: casoSimTrueString(trafo.ligado),
      linhas: [
        ['Região', juntar(trafo.idRegiao, trafo.descricaoRegiao)],
        ['Fases', trafo.fases],
        ['Potência', trafo.potencia],
        ['Placa', trafo.numeroPlaca],
      ],
    }
  );
}

const { Postes, Transformadora, Seccionador, Predio } = EnumTipoMarcador;

/** A building has one for each of its units; kinds that the map only shows have none. */
export async function lerFichas({ tipoMarcador, id, latitude, longitude }: ItemDoMapa): Promise<Ficha[]> {
  if (tipoMarcador === EnumTipoMarcador.Consumidor || tipoMarcador === Predio) {
    // A building is searched by its coordinates, since its units share the place; its `id` plays
    // no part.
    const ucs =
      tipoMarcador === Predio
        ? getAplicConsumidor().recuperarPorLugar({ latitude, longitude })
        : getAplicConsumidor().recuperarPor({ iduc: id });
    // The sheets keep the order of the units, though they are read side by side. One failed
    // reading fails them all, and no unit found gives an empty list, not an error.
    return Promise.all((await ucs).map(fichaDaUc));
  }
  const leituras = {
    [Postes]: fichaDoPoste,
    [Seccionador]: fichaDoSeccionador,
    [Transformadora]: fichaDoTransformador,
  };
  // For a kind without a reader the `?.` gives `undefined`.
  const ficha = await leituras[tipoMarcador as keyof typeof leituras]?.(id);
  // Only `null` means that the record is missing. A loose comparison would also catch the
  // `undefined` above and throw for kinds that merely have no sheet.
  if (ficha === null) throw new Error('Equipamento não encontrado no mapa');
  return ficha ? [ficha] : [];
}
