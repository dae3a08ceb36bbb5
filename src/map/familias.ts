/*
 * Describes each kind of network element as data, from which `elementos` makes a getter for the
 * service that builds the SQL. The keys of `colunas` become the fields of a row and the strings
 * beside them are the columns read, so a string that differs from the file makes every read of
 * that kind fail. `chave`, `busca` and `lista` name keys, whereas `ordem` and `noMapa` go into the
 * SQL as they stand. `numero` and `texto` choose what replaces a null, 0 or '', and also which
 * columns are searched for letters. Area searches and their index need `latitude` and `longitude`
 * columns in every table.
 */
import { elementos, numero, texto, type ElementoDe } from './elementos';

/** Poles. */
export const getAplicPontoSc = elementos({
  tabela: 'pontosc',
  chave: 'idPontoSc',
  lista: ['idPontoSc', 'idCaracPoste', 'desricaoCaracteristica'],
  colunas: {
    idPontoSc: numero('idpontosc'),
    latitude: numero('latitude'),
    longitude: numero('longitude'),
    idCaracPoste: numero('idcaracposte'),
    desricaoCaracteristica: texto('desricao_caracteristica'),
    coordenadax: numero('coordenadax'),
    coordenaday: numero('coordenaday'),
    numero: texto('numero'),
    perimetro: texto('perimetro'),
  },
});

/** Transformer installations. */
export const getAplicItransfor = elementos({
  tabela: 'itransfor',
  chave: 'idItransfor',
  busca: 'descricaoRegiao',
  lista: ['numeroPlaca', 'idRegiao', 'descricaoRegiao', 'fases'],
  colunas: {
    idItransfor: numero('iditransfor'),
    idRegiao: numero('idregiao'),
    latitude: numero('latitude'),
    longitude: numero('longitude'),
    ligado: texto('ligado'),
    descricaoRegiao: texto('descricao_regiao'),
    numeroPlaca: texto('numero_placa'),
    fases: texto('fases'),
    potencia: numero('potencia'),
    tensaoNominalPdf: numero('tensao_nominal_pdf'),
    idBairro: numero('idbairro'),
    endereco: texto('endereco'),
  },
});

/** Switch installations. */
export const getAplicSeccionador = elementos({
  tabela: 'seccionador',
  chave: 'idSeccionadora',
  busca: 'endereco',
  lista: ['idSeccionadora', 'idRegiao', 'descricaoRegiao', 'fases', 'numeroPlaca'],
  colunas: {
    idSeccionadora: numero('idiseccionadora'),
    idRegiao: numero('idregiao'),
    tipo: texto('tipo'),
    latitude: numero('latitude'),
    longitude: numero('longitude'),
    descricaoRegiao: texto('descricao_regiao'),
    numeroPlaca: texto('numero_placa'),
    fases: texto('fases'),
    descricaoChave: texto('descricao_chave'),
    estadoOperacional: texto('estado_operacional'),
    tensaoNominalPdf: numero('tensao_nominal_pdf'),
    idBairro: numero('idbairro'),
    endereco: texto('endereco'),
  },
});

/** An installation on a pole. */
const noPoste = {
  idRegiao: numero('idregiao'),
  nomeRegiao: texto('nome_regiao'),
  idPontoSc: numero('idpontosc'),
  posicao: numero('posicao'),
  fases: texto('fases'),
  latitude: numero('latitude'),
  longitude: numero('longitude'),
  ligado: texto('ligado'),
};

/** Voltage regulator installations. */
export const getAplicIrreguladora = elementos({
  tabela: 'ireguladora',
  chave: 'idReguladora',
  busca: 'nomeRegiao',
  lista: ['idRegiao', 'idReguladora', 'nomeRegiao', 'fases'],
  colunas: {
    idReguladora: numero('idireguladora'),
    ...noPoste,
  },
});

/** Capacitor bank installations. */
export const getAplicIcapacitora = elementos({
  tabela: 'icapacitora',
  chave: 'idIcapacitora',
  busca: 'nomeRegiao',
  lista: ['idRegiao', 'idIcapacitora', 'nomeRegiao', 'fases'],
  colunas: {
    idIcapacitora: numero('idicapacitora'),
    ...noPoste,
    potencia: numero('potencia'),
  },
});

/** Consumer units. Those of one building share their position, and the first stands for all. */
export const getAplicConsumidor = elementos({
  tabela: 'consumidor',
  chave: 'iduc',
  lista: ['iduc', 'idRegiao', 'nomeConsumidor', 'faseRamal', 'nrMedidorKwh'],
  ordem: 'CAST(iduc AS INTEGER)',
  paginada: true,
  noMapa: 'sequencial_uc = 1',
  colunas: {
    iduc: numero('iduc'),
    latitude: numero('latitude'),
    longitude: numero('longitude'),
    latitudeFonte: numero('latitude_fonte'),
    longitudeFonte: numero('longitude_fonte'),
    nomeConsumidor: texto('nome_consumidor'),
    ligado: texto('ligado'),
    idRegiao: numero('idregiao'),
    idBairro: numero('idbairro'),
    idRota: numero('idrota'),
    sequenciaLeit: numero('sequencia_leit'),
    nrMedidorKwh: numero('nr_medidor_kwh'),
    idMarcaMedidorKwh: texto('idmarca_medidor_kwh'),
    qtdeUc: numero('qtde_uc'),
    sequenciaUc: numero('sequencial_uc'),
    coordenadaX: numero('coordenadax'),
    coordenadaY: numero('coordenaday'),
    idTipoCondutor: numero('idtipocondutor'),
    faseRamal: texto('fase_ramal'),
    idPontoSc: numero('idpontosc'),
    posicao: numero('posicao'),
    tensaoNominalPdf: numero('tensao_nominal_pdf'),
    endereco: texto('endereco'),
    tipoSeccionador: texto('tiposeccionador'),
    idRegiaoSubestacao: numero('idregiao_subestacao'),
    idSeccionador: numero('idseccionador'),
    sebestacao: numero('subestacao'),
    idRegiaoSeccionador: numero('idregiao_seccionador'),
    idRegiaoItransfor: numero('idregiao_itransfor'),
    idAlimentador: numero('idalimetador'),
    idSubestacao: texto('idsubestacao'),
    idItransfor: numero('iditransfor'),
    idBarramento: numero('idbarramento'),
    complemento: texto('complemento'),
  },
});
/**
 * The type follows `colunas` above: `nrMedidorKwh` is a number and `idSubestacao` a string because
 * of `numero` and `texto`, and `id` repeats `iduc`, the key. Changing a column there changes this
 * type for its users. In the paged search, '123' is looked for in all five fields of `lista`, but
 * 'ana' just in `nomeConsumidor` and `faseRamal`, the text ones. The cast in `ordem` sorts by
 * number, since as texts '10' would come before '9'. `noMapa` narrows the reads by area alone; a
 * read by place still returns every unit of a building.
 */
export type Consumidor = ElementoDe<typeof getAplicConsumidor>;

/** Feeders, which leave a busbar of a substation. */
export const getAplicAlimentador = elementos({
  tabela: 'alimentador',
  chave: 'idAlimentador',
  busca: 'endereco',
  colunas: {
    idAlimentador: numero('idalimentador'),
    idBarramento: numero('idbarramento'),
    idSubestacao: texto('idsubestacao'),
    idPontoSc: numero('idpontosc'),
    nome: texto('nome'),
    latitude: numero('latitude'),
    longitude: numero('longitude'),
    tensaoNominalPdf: numero('tensao_nominal_pdf'),
    idRegiao: numero('idregiao'),
    idBairro: numero('idbairro'),
    endereco: texto('endereco'),
  },
});

/** Substations. */
export const getAplicSubestacao = elementos({
  tabela: 'subestacao',
  chave: 'idSubestacao',
  busca: 'endereco',
  colunas: {
    idSubestacao: numero('idsubestacao'),
    latitude: numero('latitude'),
    longitude: numero('longitude'),
    idPontoSc: numero('idpontosc'),
    nome: texto('nome'),
    idRegiao: numero('idregiao'),
    idBairro: numero('idbairro'),
    endereco: texto('endereco'),
  },
});

/** A straight segment of the network, from a point to the one that it comes from. */
const trecho = {
  idSequencial: numero('idsequencial'),
  idPontoSc: texto('idpontosc'),
  posicao: numero('posicao'),
  latitude: numero('latitude'),
  longitude: numero('longitude'),
  latitudeFonte: numero('latitude_fonte'),
  longitudeFonte: numero('longitude_fonte'),
};

/** The primary network. */
export const getAplicRedePrimaria = elementos({
  tabela: 'rede_primaria',
  chave: 'idSequencial',
  colunas: trecho,
});

/** The secondary network. */
export const getAplicRedeSecundaria = elementos({
  tabela: 'rede_secundaria',
  chave: 'idSequencial',
  colunas: {
    ...trecho,
    idRegiao: numero('idregiao'),
    idItransfor: numero('iditransfor'),
    coordenadaX: numero('coordenadax'),
    coordenadaY: numero('coordenaday'),
    fases: texto('fases'),
  },
});

/** In the order in which a downloaded file is completed. */
export const familias = [
  getAplicPontoSc,
  getAplicItransfor,
  getAplicSeccionador,
  getAplicIrreguladora,
  getAplicIcapacitora,
  getAplicConsumidor,
  getAplicAlimentador,
  getAplicSubestacao,
  getAplicRedePrimaria,
  getAplicRedeSecundaria,
];
