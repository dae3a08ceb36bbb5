/*
 * Measures two things about work orders: importing 300 of them from the development server, and
 * reading one order when the database is full of others. The second needs the same order in two
 * databases: it is imported alone, copied to the file of sozinho, and then joined by 299 more in
 * the main database. The server is shared by both measurements, so recomecar clears its dispatches
 * along with the database before each start.
 */
import { entidades } from '@/app/entidades';
import { iniciarNucleo } from '@/app/nucleo';
import { Database, getDatabase } from '@/base/baseDados';
import { Apr } from '@/domain/apr';
import { Encaminhamento } from '@/domain/encaminhamento';
import { EnumSolicitacoesOrigem } from '@/enums';
import { gravarEstado } from '@/estado/estado';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { usarPasta } from '@/testes/processo';
import { abrirSessao } from '@/testes/servidor';
import { chamados } from '@dev/dados/solicitacoes';
import { despachar, type Despacho } from '@dev/encaminhamentos';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { cronometro, medir } from './medida';
import { copiarTabelas, cronometrarInsercoes } from './sqlPuro';

const LEITURAS = 10;
const PARTES = 100_000;

let servidor: Servidor;
const sozinho = new Database('sozinho.db3');

usarPasta();
beforeAll(async () => {
  await abrirBanco();
  await iniciarNucleo();
  servidor = await iniciarServidor();
  await abrirSessao(servidor, 1);
});
afterAll(async () => {
  await gravarEstado();
  await servidor.parar();
});

const importar = () => getAplicEncaminhamentos().sincronizarEncaminhamentos();

async function recomecar(): Promise<void> {
  await esvaziarBanco();
  servidor.estado.despachos.length = 0;
  servidor.estado.confirmados.clear();
}

medir({
  nome: 'Importing 300 work orders / plain SQL in blocks',
  limite: 8,
  async medido() {
    await recomecar();
    despachar(servidor.estado, chamados(300));
    const tempo = cronometro();
    await importar();
    return tempo();
  },
  referencia: cronometrarInsercoes,
});

/** The same value with every list in it twelve times as long. */
function alongar<T>(valor: T): T {
  if (typeof valor !== 'object' || valor === null) return valor;
  // Lists within lists grow at each level: 2 items with 3 parts each become 24 items with 36 parts
  // each, so 6 parts turn into 864.
  if (Array.isArray(valor)) return Array(12).fill(valor).flat().map(alongar) as T;
  return Object.fromEntries(Object.entries(valor).map(([chave, v]) => [chave, alongar(v)])) as T;
}

async function ler(banco: Database, id: number): Promise<number> {
  const dados = banco.getDataSource();
  const tempo = cronometro();
  for (let i = 0; i < LEITURAS; i++) {
    // The second read takes its key from the request that came with the first. A missing row
    // throws, where an empty answer would only make the time look better.
    const { solicitacao } = await dados.getRepository(Encaminhamento).findOneByOrFail({ id });
    await dados.getRepository(Apr).findOneByOrFail({ codigoZtSolicitacao: solicitacao.id });
  }
  return tempo();
}

describe('with many work orders', () => {
  let id: number;

  beforeAll(async () => {
    await recomecar();
    const ligacao = { origem: EnumSolicitacoesOrigem.PedidoLigacao, abertoHa: 20, prazo: 400 };
    const [{ encaminhamento }] = despachar(servidor.estado, [ligacao]);
    id = encaminhamento.codigoEncaminhamento;
    await importar();
    // The copy is made while the order to be read is still the only one. It brings its tables and
    // indices along, so sozinho is registered without migrations or indices.
    await consultar(`VACUUM INTO '${process.env.ZELTO_PASTA}/${sozinho.dbName}'`);
    sozinho.registrar({ entidades: entidades(), migracoes: [], indices: [], assinantes: [] });
    await sozinho.startConnection();

    despachar(servidor.estado, chamados(299)).forEach((despacho: Despacho) => {
      despacho.solicitacao = alongar(despacho.solicitacao);
    });
    await importar();
    // Makes sure that the lengthened lists did reach the tables: with fewer than the 100,000 rows
    // of the title the comparison would prove little.
    const guardadas = (await copiarTabelas()).reduce((soma, { linhas }) => soma + linhas.length, 0);
    expect(guardadas).toBeGreaterThan(PARTES);
  });

  medir({
    nome: 'Reading a work order among 300 with 100,000 parts / the same order alone',
    limite: 1.5,
    medido: () => ler(getDatabase(), id),
    referencia: () => ler(sozinho, id),
  });
});
