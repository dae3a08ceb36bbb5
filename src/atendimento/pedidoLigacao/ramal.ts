import type { PedidoLigacaoConclusaoSolicitacao as Ligacao } from '@/domain/pedidoLigacaoConclusao';
import { EnumFase } from '@/enums';
import { getAplicDisposicaoCabos } from '@/listas/disposicaoCabos';
import { getAplicTiposCondutores } from '@/listas/tiposCondutores';
import {
  getAplicConsumidor,
  getAplicItransfor,
  getAplicPontoSc,
  getAplicRedeSecundaria,
} from '@/map/familias';
import { Gps } from '@/map/gps';
import { distanciaGeodesica, type Posicao } from '@/platform/posicao';

/** The service drop as its form holds it. */
export interface Ramal {
  /** The pole that it leaves from, and where on that pole. */
  codigoPontosc: number;
  posicao: number;
  coordenadaXLigacao: number;
  coordenadaYLigacao: number;
  /** The same place in degrees: the drop is measured to it. */
  latitudeLigacao: number;
  longitudeLigacao: number;
  faseRamal: EnumFase | null;
  /** Its length in metres. */
  distanciaRamalUc: string;
  codigoTipoCondutor: number | null;
  codigoFormacaoCabo: string | null;
  disposicao: string | null;
  codigoBitolaFase: string | null;
  codigoMaterialCaboFase: string | null;
  isolacaoFase: number | null;
  codigoBitolaNeutro: string | null;
  codigoMaterialNeutro: string | null;
  isolacaoNeutro: number | null;
}

/** What the map says of what the crew has pointed at. */
export interface Apontado {
  ramal: Partial<Ramal>;
  /** The one that feeds it. */
  codigoITransfor?: number;
}

const NADA: Apontado = { ramal: {} };

/** A map that is missing knows nothing: the connection is finished without it. */
const seHouver = <T>(leitura: Promise<T | null>): Promise<T | null> => leitura.catch(() => null);

const comprimento = (poste: Posicao, ponto: Posicao): string => {
  const medivel = poste.latitude && poste.longitude && ponto.latitude && ponto.longitude;
  return (medivel ? distanciaGeodesica(poste, ponto) : 0).toFixed(2);
};

const emMetros = (coordenada: number) => Number(Math.abs(coordenada).toFixed(3));

/** The cables that a type of conductor stands for. Nothing of the former type's stays. */
export async function lerCondutor(id: number | null): Promise<Partial<Ramal>> {
  const tipo = id ? await getAplicTiposCondutores().recuperarPorId(id) : null;
  if (!tipo) return {};
  const disposicao = tipo.disposicao ? await getAplicDisposicaoCabos().recuperarPorId(tipo.disposicao) : null;
  return {
    codigoFormacaoCabo: tipo.codigoFormacaoCabo,
    disposicao: disposicao?.id ?? null,
    codigoBitolaFase: tipo.codigoBitolaFase,
    codigoMaterialCaboFase: tipo.codigoMaterialCaboFase,
    isolacaoFase: tipo.codigoIsolacaoFase,
    codigoBitolaNeutro: tipo.codigoBitolaNeutro,
    codigoMaterialNeutro: tipo.codigoMaterialCaboNeutro,
    isolacaoNeutro: tipo.codigoIsolacaoNeutro,
  };
}

const trechoDoPoste = async (idPontoSc: number) =>
  (await getAplicRedeSecundaria().recuperarPor({ idPontoSc: String(idPontoSc) }))[0];

/** Another pole, another length: it is 0 until the delivery point is known. */
export async function apontarPoste(id: number, ramal: Ramal): Promise<Apontado> {
  const trecho = await trechoDoPoste(id);
  if (!trecho) return NADA;
  const ponto = { latitude: ramal.latitudeLigacao, longitude: ramal.longitudeLigacao };
  const poste = ponto.latitude ? await getAplicPontoSc().recuperarPorId(id) : null;
  return {
    ramal: {
      codigoPontosc: id,
      posicao: trecho.posicao,
      distanciaRamalUc: poste ? comprimento(poste, ponto) : '0',
    },
    codigoITransfor: trecho.idItransfor,
  };
}

export async function apontarPonto(ponto: Posicao, codigoPontosc: number): Promise<Apontado> {
  const poste = codigoPontosc ? await getAplicPontoSc().recuperarPorId(codigoPontosc) : null;
  const gps = new Gps();
  gps.ToUTM(ponto.latitude, ponto.longitude);
  return {
    ramal: {
      ...(poste && { distanciaRamalUc: comprimento(poste, ponto) }),
      coordenadaXLigacao: emMetros(gps.X),
      coordenadaYLigacao: emMetros(gps.Y),
      latitudeLigacao: ponto.latitude,
      longitudeLigacao: ponto.longitude,
    },
  };
}

/** The drop of a unit that is connected already. */
export async function apontarUc(id: number): Promise<Apontado> {
  const uc = await getAplicConsumidor().recuperarPorId(id);
  if (!uc) return NADA;
  const trecho = await trechoDoPoste(uc.idPontoSc);
  const poste = await getAplicPontoSc().recuperarPorId(uc.idPontoSc);
  const fase = uc.faseRamal.replaceAll('N', '');
  return {
    ramal: {
      // One that the map doesn't know isn't sent, as if none were picked.
      codigoPontosc: poste ? uc.idPontoSc : 0,
      posicao: trecho?.posicao ?? 0,
      coordenadaXLigacao: emMetros(uc.coordenadaX),
      coordenadaYLigacao: emMetros(uc.coordenadaY),
      latitudeLigacao: uc.latitude,
      longitudeLigacao: uc.longitude,
      faseRamal: EnumFase.valores.find(letras => letras === fase) ?? EnumFase.Empty,
      distanciaRamalUc: poste ? comprimento(poste, uc) : '0',
      ...(uc.idTipoCondutor > 0 && {
        codigoTipoCondutor: uc.idTipoCondutor,
        ...(await lerCondutor(uc.idTipoCondutor)),
      }),
    },
    codigoITransfor: uc.idItransfor,
  };
}

/** Where a transformer stands. One that the map no longer knows stays where it was. */
export async function lerRegiao(codigoITransfor: number, gravada: Ligacao | null): Promise<number> {
  const transformador = codigoITransfor
    ? await seHouver(getAplicItransfor().recuperarPorId(codigoITransfor))
    : null;
  if (transformador) return transformador.idRegiao;
  return gravada?.codigoITransfor === codigoITransfor ? gravada.codigoRegiaoITransfor : 0;
}

/** What a connection without a pole says of its drop, whatever else was entered. */
const SEM_POSTE: Partial<Ligacao> = {
  codigoPontosc: 0,
  posicao: 0,
  coordenadaXPontosc: 0,
  coordenadaYPontosc: 0,
  coordenadaXLigacao: 0,
  coordenadaYLigacao: 0,
  latitudeLigacao: 0,
  longitudeLigacao: 0,
  faseRamal: ' ',
  distanciaRamalUc: 0,
  codigoTipoCondutor: 0,
  codigoFaixa: 0,
  codigoFormacaoCabo: ' ',
  disposicao: ' ',
  codigoBitolaFase: ' ',
  codigoMaterialCaboFase: ' ',
  isolacaoFase: 0,
  codigoBitolaNeutro: ' ',
  codigoMaterialNeutro: ' ',
  isolacaoNeutro: 0,
};

/** The pole has to be on the map, or to be the one that is stored. */
export async function comPoste(ramal: Partial<Ligacao>, gravada: Ligacao | null): Promise<Partial<Ligacao>> {
  const { codigoPontosc, codigoTipoCondutor } = ramal;
  if (!codigoPontosc) return SEM_POSTE;
  const poste = await seHouver(getAplicPontoSc().recuperarPorId(codigoPontosc));
  if (!poste && gravada?.codigoPontosc !== codigoPontosc) return SEM_POSTE;
  const condutor = codigoTipoCondutor
    ? await getAplicTiposCondutores().recuperarPorId(codigoTipoCondutor)
    : null;
  return {
    ...ramal,
    codigoFaixa: condutor?.codigoFaixa ?? 0,
    ...(poste && { coordenadaXPontosc: poste.latitude, coordenadaYPontosc: poste.longitude }),
  };
}
