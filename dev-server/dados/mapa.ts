/*
 * Generates the SQLite file of the network map and returns its bytes. A generator per table yields
 * the rows of one town, or of one consumer number, and gravar creates the table from the first row
 * and inserts them as they come. Positions and keys are computed from town, street and pole by the
 * functions of cidades, which is how the tables refer to each other without lookups. criarMapa
 * decides how many rounds of the municipalities are needed and writes everything to a temporary
 * file.
 */
import { Database, type BindValues } from 'node-sqlite3-wasm';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { EnumPostePerimetro, EnumSeccionadoraTipo } from '@/enums';

import { AVENIDA, chaves, ligacao, lugar, POSTES, RUAS, UNIDADES } from './cidades';
import { codigoUc, faseDaUc, marcaDoMedidor, nomeConsumidor, nrMedidor, ruas } from './consumidores';
import { volta } from './linhas';
import { regioes } from './rede';

/**
 * gravar picks the column type by whether a value is a string or a number, so String() around a
 * key is deliberate and changes the schema.
 */
type Linha = Record<string, string | number>;

const CIDADES = regioes.length;
const MEDIA_TENSAO = 13_800;
/** The poles with a transformer; the primary network leads from the avenue to them. */
const COM_TRANSFORMADOR = [6, 19];
const UCS_DO_PREDIO = 6;

const posicao = (cidade: number, rua: number, poste: number) => {
  const { latitude, longitude } = lugar(cidade, rua, poste);
  return { latitude, longitude };
};

/** The point of a line and the one that it comes from. */
const trecho = (cidade: number, rua: number, poste: number, fonte: ReturnType<typeof posicao>) => ({
  idpontosc: String(chaves.poste(cidade, rua, poste)),
  posicao: 1,
  ...posicao(cidade, rua, poste),
  latitude_fonte: fonte.latitude,
  longitude_fonte: fonte.longitude,
});

/**
 * Towns beyond the list take the regions again from the start.
 */
const regiaoDe = (cidade: number) => volta(regioes, cidade);
/**
 * Matches the house number that ligacao gives to the lot with lado 0 at the same pole.
 */
const endereco = (rua: number, poste: number) => `${ruas[rua]}, ${100 + poste * 20}`;

function* postes(cidade: number): Generator<Linha> {
  for (let rua = 0; rua < RUAS; rua++) {
    for (let poste = 0; poste < POSTES; poste++) {
      const { latitude, longitude, coordenadax, coordenaday } = lugar(cidade, rua, poste);
      const comTrafo = COM_TRANSFORMADOR.includes(poste);
      yield {
        idpontosc: chaves.poste(cidade, rua, poste),
        latitude,
        longitude,
        idcaracposte: comTrafo ? 2 : 1,
        desricao_caracteristica: comTrafo
          ? 'Concreto circular 11 m / 600 daN'
          : 'Concreto duplo T 9 m / 300 daN',
        coordenadax,
        coordenaday,
        numero: `P${chaves.poste(cidade, rua, poste)}`,
        perimetro: rua === 8 ? EnumPostePerimetro.Rural : EnumPostePerimetro.Urbano,
      };
    }
  }
}

function* transformadores(cidade: number): Generator<Linha> {
  const { id, nome } = regiaoDe(cidade);
  for (let rua = 0; rua < RUAS; rua++) {
    for (const poste of COM_TRANSFORMADOR) {
      // The key depends on the half of the street: pole 6 gets the even number and pole 19 the
      // next one, 4,000 and 4,001 in the first street of town 0.
      const iditransfor = chaves.transformador(cidade, rua, poste);
      yield {
        iditransfor,
        idregiao: id,
        ...posicao(cidade, rua, poste),
        ligado: 'S',
        descricao_regiao: nome,
        numero_placa: `T${iditransfor}`,
        fases: 'ABC',
        potencia: volta([45, 75, 112], rua),
        tensao_nominal_pdf: 220,
        idbairro: rua + 1,
        endereco: endereco(rua, poste),
      };
    }
  }
}

function* seccionadores(cidade: number): Generator<Linha> {
  const { id, nome } = regiaoDe(cidade);
  for (let rua = 0; rua < RUAS; rua++) {
    // One per street, at the avenue, where the primary network branches off into it.
    const idiseccionadora = chaves.seccionador(cidade, rua);
    yield {
      idiseccionadora,
      idregiao: id,
      tipo: EnumSeccionadoraTipo.CF,
      ...posicao(cidade, rua, AVENIDA),
      descricao_regiao: nome,
      numero_placa: `S${idiseccionadora}`,
      fases: 'ABC',
      descricao_chave: `CF ${idiseccionadora}`,
      estado_operacional: 'NF',
      tensao_nominal_pdf: MEDIA_TENSAO,
      idbairro: rua + 1,
      endereco: endereco(rua, AVENIDA),
    };
  }
}

/** A regulator, or a bank of capacitors, on the avenue. */
const naAvenida = (chave: string, primeira: number, rua: number, resto: Linha = {}) =>
  function* (cidade: number): Generator<Linha> {
    const { id, nome } = regiaoDe(cidade);
    // The computed key must stay first, since gravar makes the first column the primary key.
    yield {
      [chave]: primeira + cidade,
      idregiao: id,
      nome_regiao: nome,
      idpontosc: chaves.poste(cidade, rua, AVENIDA),
      posicao: 1,
      fases: 'ABC',
      ...posicao(cidade, rua, AVENIDA),
      ligado: 'S',
      ...resto,
    };
  };

function* subestacoes(cidade: number): Generator<Linha> {
  const { id, nome } = regiaoDe(cidade);
  // Street -1 does not exist: it places the substation 100 metres south of the first street, while
  // idpontosc names the pole at that street's crossing.
  yield {
    idsubestacao: chaves.subestacao(cidade),
    ...posicao(cidade, -1, AVENIDA),
    idpontosc: chaves.poste(cidade, 0, AVENIDA),
    nome,
    idregiao: id,
    idbairro: 1,
    endereco: `Rodovia de acesso a ${nome}, km 1`,
  };
}

function* alimentadores(cidade: number): Generator<Linha> {
  yield {
    idalimentador: chaves.alimentador(cidade),
    idbarramento: 1,
    idsubestacao: String(chaves.subestacao(cidade)),
    idpontosc: chaves.poste(cidade, 0, AVENIDA),
    nome: `Alimentador ${chaves.alimentador(cidade)}`,
    ...posicao(cidade, -1, AVENIDA),
    tensao_nominal_pdf: MEDIA_TENSAO,
    idregiao: regiaoDe(cidade).id,
    idbairro: 1,
    endereco: endereco(0, AVENIDA),
  };
}

/** The feeder runs along the avenue, and from there down every street to its transformers. */
function* redePrimaria(cidade: number): Generator<Linha> {
  const [primeiro, ultimo] = COM_TRANSFORMADOR;
  for (let rua = 0; rua < RUAS; rua++) {
    for (let poste = primeiro; poste <= ultimo; poste++) {
      // A pole on the avenue is fed from the crossing one street further south, and for street 0
      // that is the place of the substation. The others are fed by their neighbour towards the
      // avenue: pole 6 from 7, pole 19 from 18.
      const fonte =
        poste === AVENIDA
          ? posicao(cidade, rua - 1, AVENIDA)
          : posicao(cidade, rua, poste + Math.sign(AVENIDA - poste));
      // Unique because a town needs no more than 10 * 26 + 25 = 285, well below the 1,000 set
      // aside for it.
      yield { idsequencial: cidade * 1000 + rua * POSTES + poste, ...trecho(cidade, rua, poste, fonte) };
    }
  }
}

function* redeSecundaria(cidade: number): Generator<Linha> {
  for (let rua = 0; rua < RUAS; rua++) {
    for (let poste = 0; poste < POSTES; poste++) {
      // The same split as in chaves.transformador: poles up to the avenue belong to pole 6, those
      // after it to pole 19. The two must agree, or a line would lead to another transformer than
      // iditransfor says.
      const trafo = COM_TRANSFORMADOR[Number(poste > AVENIDA)];
      const { coordenadax, coordenaday } = lugar(cidade, rua, poste);
      // Each pole is fed by its neighbour towards the transformer: 12 from 11, 13 from 14. At the
      // transformer itself the step is 0, so the line starts and ends at the same point.
      yield {
        idsequencial: cidade * 1000 + rua * POSTES + poste,
        ...trecho(cidade, rua, poste, posicao(cidade, rua, poste + Math.sign(trafo - poste))),
        idregiao: regiaoDe(cidade).id,
        iditransfor: chaves.transformador(cidade, rua, poste),
        coordenadax,
        coordenaday,
        fases: 'ABC',
      };
    }
  }
}

/** The unit with this number; in a few places it is the first of a building. */
function* consumidores(numero: number): Generator<Linha> {
  const { cidade, rua, poste, numeroDaCasa, lugar: lote, ...rede } = ligacao(numero);
  const fonte = posicao(cidade, rua, poste);
  const regiao = regiaoDe(cidade).id;
  // Numbers 39, 79, 119 and so on. As 40 is a multiple of 8, all these buildings stand in the last
  // of the eight municipalities. The first 4,576 numbers contain 114 of them, which adds 570 rows.
  const unidades = numero % 40 === 39 ? UCS_DO_PREDIO : 1;
  for (let i = 0; i < unidades; i++) {
    // Units of a building share place and supply but need their own keys: the code rises by 1
    // within the gap of 7 that codigoUc leaves, and the meter number by 10,000,000, beyond the
    // ordinary ones.
    yield {
      iduc: codigoUc(numero) + i,
      latitude: lote.latitude,
      longitude: lote.longitude,
      latitude_fonte: fonte.latitude,
      longitude_fonte: fonte.longitude,
      nome_consumidor: nomeConsumidor(numero + i),
      ligado: 'S',
      idregiao: regiao,
      idbairro: rua + 1,
      idrota: rua + 1,
      sequencia_leit: (poste + 1) * 10,
      nr_medidor_kwh: nrMedidor(numero) + i * 10_000_000,
      idmarca_medidor_kwh: marcaDoMedidor(numero),
      qtde_uc: unidades,
      sequencial_uc: i + 1,
      coordenadax: lote.coordenadax,
      coordenaday: lote.coordenaday,
      idtipocondutor: 1,
      fase_ramal: `${faseDaUc(numero)}N`,
      idpontosc: rede.idPoste,
      posicao: 1,
      tensao_nominal_pdf: 220,
      endereco: `${ruas[rua]}, ${numeroDaCasa}`,
      tiposeccionador: EnumSeccionadoraTipo.CF,
      idregiao_subestacao: regiao,
      idseccionador: rede.idSeccionador,
      subestacao: rede.idSubestacao,
      idregiao_seccionador: regiao,
      idregiao_itransfor: regiao,
      idalimetador: rede.idAlimentador,
      idsubestacao: String(rede.idSubestacao),
      iditransfor: rede.idTransformador,
      idbarramento: 1,
      complemento: unidades > 1 ? `Apto ${101 + i}` : '',
    };
  }
}

const PARAMETROS: Linha = {
  idparam: 1,
  zoom_abertura_mapa: 18,
  tipo_mapa: 0,
  exibir_botao_posicao_atual: 'S',
  exibir_poste: 'S',
  exibir_consumidor: 'S',
  exibir_rede_primaria: 'S',
  exibir_rede_secundaria: 'S',
  exibir_transformador: 'S',
  exibir_seccionador: 'S',
  data_ultima_sincronizacao: '1900-01-01 00:00:00',
  data_ultima_sincronizacaot: '1900-01-01 00:00:00',
  exibir_topografia: 'S',
  exibir_mapa_web: 'S',
  exibir_servicos: 'S',
  exibir_capacitor: 'S',
  exibir_regulador: 'S',
};

/**
 * Yields row by row, so that a large map never stands in memory as a list.
 */
function* emOrdem(quantos: number, linhasDe: (i: number) => Generator<Linha>): Generator<Linha> {
  for (let i = 0; i < quantos; i++) yield* linhasDe(i);
}

/** A table as its first row describes it, which starts with the key. */
function gravar(banco: Database, tabela: string, linhas: Iterable<Linha>) {
  let inserir: ReturnType<Database['prepare']> | undefined;
  for (const linha of linhas) {
    // Without rows no table is created.
    if (!inserir) {
      // A number in first place becomes the integer primary key, later numbers NUMERIC and strings
      // VARCHAR.
      const colunas = Object.entries(linha).map(
        ([nome, valor], i) =>
          `${nome} ${typeof valor === 'string' ? 'VARCHAR' : i ? 'NUMERIC' : 'INTEGER PRIMARY KEY'} NOT NULL`,
      );
      banco.exec(`CREATE TABLE ${tabela} (${colunas})`);
      inserir = banco.prepare(`INSERT INTO ${tabela} VALUES (${colunas.map(() => '?')})`);
    }
    // Values are bound by position, so every row must have the same fields in the same order as
    // the first.
    inserir.run(Object.values(linha) as BindValues);
  }
  inserir?.finalize();
}

/** The file of the network map, with at least so many consumer units: 4,576 for the eight municipalities. */
export function criarMapa(unidades = UNIDADES): Buffer {
  // Whole rounds only: 5,000 units need two, which makes 9,152 numbers.
  const rodadas = Math.ceil(unidades / UNIDADES);
  const pasta = mkdtempSync(join(tmpdir(), 'mapa-'));
  const arquivo = join(pasta, 'mapa.sqlite');
  const banco = new Database(arquivo);
  // A single transaction avoids a commit per row. Without a journal it could not be rolled back,
  // which a temporary file can do without.
  banco.exec('PRAGMA journal_mode = OFF; BEGIN');
  const porCidade: Record<string, (cidade: number) => Generator<Linha>> = {
    pontosc: postes,
    itransfor: transformadores,
    seccionador: seccionadores,
    ireguladora: naAvenida('idireguladora', 300, 3),
    icapacitora: naAvenida('idicapacitora', 200, 7, { potencia: 600 }),
    subestacao: subestacoes,
    alimentador: alimentadores,
    rede_primaria: redePrimaria,
    rede_secundaria: redeSecundaria,
  };
  for (const [tabela, linhasDe] of Object.entries(porCidade)) {
    // Here the generators count towns, while for consumidor below they count unit numbers; both
    // cover the same rounds.
    gravar(banco, tabela, emOrdem(rodadas * CIDADES, linhasDe));
  }
  gravar(banco, 'consumidor', emOrdem(rodadas * UNIDADES, consumidores));
  gravar(banco, 'parametros_mapa', [PARAMETROS]);
  banco.exec('COMMIT');
  // Closed before reading, so that the bytes are those of a finished file.
  banco.close();
  const bytes = readFileSync(arquivo);
  rmSync(pasta, { recursive: true });
  return bytes;
}
