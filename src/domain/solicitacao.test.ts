/*
 * Checks two things about a request: how its deadline becomes a status, and what comes along when
 * a work order is read. The status cases need no database; they freeze the clock, build a request
 * in memory and compare the result. The reading test stores two requests whose keys and codes
 * overlap on purpose, then loads one work order and expects the parts of its own request, so a
 * join on the wrong column shows up as a value from the other request.
 */
import type { ObjectLiteral } from 'typeorm';

import { getDatabase } from '@/base/baseDados';
import { EnumSituacaoPeriodoExecucao, EnumSolicitacoesOrigem } from '@/enums';
import { Bairros } from '@/listas/bairros';
import { MarcaMedidor } from '@/listas/marcasMedidor';
import { abrirBanco } from '@/testes/banco';

import { ObservacaoAdicionalSolicitacoes } from './anotacoesSolicitacao';
import { Encaminhamento } from './encaminhamento';
import { FaturaSolicitacao } from './faturasSolicitacao';
import {
  TrafoCorrentePedidoLigacaoSolicitacao,
  VistoriaPedidoLigacaoSolicitacao,
} from './pedidoLigacaoSolicitacao';
import { Solicitacao, statusValidade } from './solicitacao';
import { MedidorUcSolicitacao, UcSolicitacao } from './ucSolicitacao';

const HORA = 3_600_000;
/**
 * A whole second, so the rounding of the start in `statusValidade` does not shift the boundaries
 * tested below.
 */
const PEDIDO = new Date(2026, 2, 10, 8);
const emHoras = (horas: number) => new Date(PEDIDO.getTime() + horas * HORA);

describe('statusValidade', () => {
  const { Consumidor, Suspensao, SuspensaoPorReligacaoARevelia } = EnumSolicitacoesOrigem;
  const { Normal, Proximo, Perigo, PeriodoExcedido } = EnumSituacaoPeriodoExecucao;
  const naoInformada = new Date(1900, 0, 1);
  const semPrazo = new Date(2900, 0, 1);

  // Needed before `setSystemTime` can move `Date.now()`. Real timers return afterwards, because
  // the database test below waits on real asynchronous work.
  beforeAll(() => jest.useFakeTimers());
  afterAll(() => jest.useRealTimers());

  // Hours count from `PEDIDO`. The usual deadline is hour 4, so four statuses take one hour each,
  // and hour 1 exactly is already the second. In the last case the validity date is hour 16,
  // slices last four hours, and hour 5 falls in the second although `dataLimite` has passed.
  it.each([
    ['before the request', -24, {}, Normal],
    ['first quarter', 0.5, {}, Normal],
    ['a boundary belongs to the next quarter', 1, {}, Proximo],
    ['third quarter', 2.5, {}, Perigo],
    ['last quarter', 3.5, {}, PeriodoExcedido],
    ['after the deadline', 5, {}, PeriodoExcedido],
    ['no deadline', 1000, { dataLimite: semPrazo }, Normal],
    ['unreadable date', 0.5, { dataSolicitacao: new Date('?') }, PeriodoExcedido],
    ['suspension without a validity date', 0.5, { origem: Suspensao }, PeriodoExcedido],
    [
      'suspension with a validity date',
      5,
      { origem: SuspensaoPorReligacaoARevelia, validadeSolicitacao: emHoras(16) },
      Proximo,
    ],
  ])('%s', (_, horas, campos, esperado) => {
    jest.setSystemTime(emHoras(horas));
    const solicitacao = Object.assign(new Solicitacao(), {
      origem: Consumidor,
      dataSolicitacao: PEDIDO,
      dataLimite: emHoras(4),
      validadeSolicitacao: naoInformada,
      ...campos,
    });
    expect(statusValidade(solicitacao)).toBe(esperado);
  });
});

describe('reading a work order', () => {
  const guardar = (entidade: new () => ObjectLiteral, ...linhas: ObjectLiteral[]) =>
    getDatabase().getDataSource().getRepository(entidade).insert(linhas);

  // Stores one request with a row in several of its part tables. Rows are inserted table by table,
  // since `insert` does not cascade to relations. The work order gets ten times the request's key,
  // so the two cannot be confused.
  async function guardarSolicitacao(id: number, codigoRegiao: number) {
    const codigos = {
      codigoConjunto: 1,
      codigoEntradaServico: 1,
      codigoCondicaoAcesso: 1,
      codigoTomadaEnergia: 1,
    };
    // Together with `codigos` and the fields given inline, this fills the unit's columns that are
    // declared without a default.
    const rede = { codigoTensaoNominal: 1, codigoItransfor: 1, codigoRegiaoItransfor: 1, ramal: 1, chave: 1 };
    await guardar(Solicitacao, { id, codigoRegiao, codigoBairro: 5 });
    await guardar(Encaminhamento, { id: id * 10, codigoZTSolicitacao: id });
    await guardar(UcSolicitacao, { id, codigoRegiao, codigoBairro: 5, inscricao: '', ...codigos, ...rede });
    // Brand keys are text: '02' finds the stored brand, while '2' finds none and must give null.
    await guardar(MedidorUcSolicitacao, {
      id,
      codigoMarcaMedidorKwh: '02',
      codigoMarcaMedidorMicroGeracaoRetirado: '2',
    });
    await guardar(VistoriaPedidoLigacaoSolicitacao, { id });
    const daSolicitacao = { codigoZtSolicitacao: id };
    await guardar(
      TrafoCorrentePedidoLigacaoSolicitacao,
      { ...daSolicitacao, sequencial: id + 1 },
      { ...daSolicitacao, sequencial: id + 2 },
    );
    await guardar(FaturaSolicitacao, { ...daSolicitacao, codigoFatura: id });
    await guardar(ObservacaoAdicionalSolicitacoes, { idSolicitacao: id, observacaoAdicional: `da ${id}` });
  }

  it('brings its request with all the parts of that request, and of no other', async () => {
    await abrirBanco();
    // One neighbourhood code in two regions: request 1 lies in region 2 and must get Lagoa, which
    // a join on the code alone could not ensure.
    await guardar(
      Bairros,
      { id: 5, codigoRegiao: 1, nome: 'Centro' },
      { id: 5, codigoRegiao: 2, nome: 'Lagoa' },
    );
    await guardar(MarcaMedidor, { id: '02', descricao: 'Marca 02' });
    // Row ids of the remarks are 1 and 2, which are also the keys of the requests, crosswise.
    await guardarSolicitacao(2, 1);
    await guardarSolicitacao(1, 2);

    const { solicitacao } = await getDatabase()
      .getDataSource()
      .getRepository(Encaminhamento)
      .findOneByOrFail({ id: 10 });

    // Objects may hold more than is listed, but arrays must match in length, so a row from request
    // 2 would fail here. A missing single part is null and a missing list is empty.
    expect(solicitacao).toMatchObject({
      id: 1,
      bairro: { nome: 'Lagoa' },
      uc: { id: 1, medidorUc: { id: 1, marcaMedidor: { id: '02' }, marcaMedidorMicroGeracaoRetirado: null } },
      vistoriaPedidoLigacao: {
        id: 1,
        trafosCorrentes: [{ sequencial: 2 }, { sequencial: 3 }],
        trafosServico: [],
      },
      faturas: [{ codigoFatura: 1 }],
      observacaoAdicional: { observacaoAdicional: 'da 1' },
      boletimAfericao: null,
      manobras: [],
    });
  });
});
