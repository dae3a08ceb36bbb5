import { getDatabase } from '@/base/baseDados';
import { EnumSolicitacoesOrigem } from '@/enums';
import { abrirSqlite, type ConexaoSqlite } from '@/platform/sqlite';
import { concluirAtendimento, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';
import { usarPasta } from '@/testes/processo';
import { getAplicConclusaoSolicitacao } from '@/visita/conclusaoSolicitacao';

import { cronometro, medir } from './medida';
import { executar, type Comando } from './sqlPuro';

const RELATORIOS = 10;

let ordem: number;
let copia: ConexaoSqlite;
const leituras: Comando[] = [];

const relatar = () => getAplicConclusaoSolicitacao().sincronizarConclusaoSolicitacaoAtendimento(ordem);

usarPasta();
beforeAll(async () => {
  await abrirBanco();
  await formarEquipe();
  ordem = (await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao })).id;
  await concluirAtendimento(ordem);

  const { logger } = getDatabase().getDataSource();
  const registro = jest
    .spyOn(logger, 'logQuery')
    .mockImplementation((sql, valores) => void leituras.push([sql, valores as unknown[]]));
  await relatar();
  registro.mockRestore();
  await consultar(`VACUUM INTO '${process.env.ZELTO_PASTA}/copia.db3'`);
  copia = await abrirSqlite('copia.db3');
});
afterAll(() => copia.closeAsync());

medir({
  nome: "Building an attendance's report / the same reads as plain SQL",
  limite: 5,
  async medido() {
    const tempo = cronometro();
    for (let i = 0; i < RELATORIOS; i++) await relatar();
    return tempo();
  },
  async referencia() {
    const tempo = cronometro();
    for (let i = 0; i < RELATORIOS; i++) await executar(copia, leituras);
    return tempo();
  },
});
