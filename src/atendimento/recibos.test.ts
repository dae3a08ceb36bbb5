/*
 * Prints receipts from records in a test database and compares the printer programs with stored
 * texts, or checks how they lie on the page. Before each test the lookup tables and a crew are set
 * up anew; ordemDaBeatriz then receives an order and gives it a fixed customer, and small
 * functions add the records that a case needs. reimprimir leaves its program in
 * impressora.programas, where the tests read the first one. lerPapel turns such a program into
 * positioned texts and finds those that are covered. The later tests ask recusaDaReimpressao when
 * a receipt may be made again. The records are written for CODIGO, so the order has to be received
 * before them.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { DateUtils, SEM_DATA } from '@/base/datas';
import { EnumSolicitacoesOrigem as Origem, EnumTipoAprTarefa, EnumTipoLogImpressao as Tipo } from '@/enums';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { impressora } from '@/platform/impressora.node';
import { LARGURA_DA_PAGINA, larguraDe } from '@/printing/larguras';
import { getAplicParametrosImpressao } from '@/printing/parametrosImpressao';
import { formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { getAplicEstorno } from '@/visita/estorno';
import { recusaDaReimpressao, reimprimir } from '@/visita/reimpressao';

import {
  getAplicBoletimAfericaoLacreDeixadoSolicitacao,
  getAplicBoletimAfericaoLacreEncontradoSolicitacao,
  getAplicBoletimAfericaoResultSolicitacao,
} from './aferirMedidor/aferirMedidor';
import { getAplicApr } from './apr/apr';
import {
  getAplicReligacaoSolicitacao,
  getAplicReligacaoUnidadeConsumidoraSolicitacao,
  getAplicSuspensaoFornecimentoSolicitacao,
} from './corte/corte';
import { getAplicInicioAtendimentoEncaminhamento } from './marcos';
import { getAplicPedidoLigacaoConclusaoSolicitacao } from './pedidoLigacao/pedidoLigacao';
import {
  getAplicVistoriaPedidoLigacaoConclusaoSolicitacao,
  getAplicVistoriaPedidoligacaoTransformadorCorrentePotencialSolicitacao,
  getAplicVistoriaPedidoLigacaoTransformadorServicoSolicitacao,
} from './pedidoLigacao/vistoriaLigacao';
import {
  getAplicTermoItemNotificacaoSolicitacoes,
  getAplicTermoNotificacaoSolicitacoes,
} from './termoNotificacao/termoNotificacao';
import { getAplicVistoriaPadraoMedicaoConclusaoSolicitacao } from './vistoriaPadrao/vistoriaPadrao';
import { getAplicVistoriaUcSolicitacao } from './vistoriaUc/vistoriaUcSolicitacao';

/**
 * The clock is set to this moment, 2 March 2026, as months count from 0. Records mostly carry
 * ONTEM, so a receipt that printed today's date in place of a recorded one would show.
 */
const AGORA = new Date(2026, 2, 2, 10, 5, 7);
const ONTEM = new Date(2026, 2, 1, 8, 30);
/**
 * The request that receberOrdem brings has to bear this code, since the records below are written
 * for it. Referrals have ids of their own.
 */
const CODIGO = 7001;

/** Lines of a program, without the blanks at their ends: they print nothing. */
const linhas = (programa: string) => programa.replace(/ +(?=\r?\n)/g, '').split(/\r?\n/);
/**
 * The stored text passes through linhas as well, so neither the kind of its line breaks nor blanks
 * before them can make a comparison fail.
 */
const esperado = (nome: string) =>
  linhas(readFileSync(join(__dirname, '../testes/recibos', `${nome}.txt`), 'utf8'));

/**
 * Counts from 1: three of them get the numbers 1, 2 and 3. With 0 the list is empty, and cases use
 * that to leave a list without entries.
 */
const muitos = <T>(quantos: number, criar: (numero: number) => T): T[] =>
  Array.from({ length: quantos }, (_, i) => criar(i + 1));

/**
 * Gives back a function instead of saving at once, so that a table of cases can hold it and the
 * test can run it after the order has been received. Several functions below are built in the same
 * way.
 */
const empresa = (inscricaoEmpresa: string) => () =>
  getAplicParametrosComerciais().salvar({ inscricaoEmpresa });

/** The customer of all receipts, whoever the sample request is about. */
async function ordemDaBeatriz(origem: Origem): Promise<number> {
  // The updates that follow have no WHERE and change whole tables. That works because the database
  // has been emptied and holds just this order.
  const { id } = await receberOrdem({ origem });
  await consultar(`UPDATE SOLICITACOES SET IDREGIAO = 2, IDBAIRRO = 2, IDUC = 100007,
    ENDERECO = 'Avenida Getúlio Vargas, 153', DATA_SOLICITACAO = '2026-03-02 12:35:07.000'`);
  await consultar(
    'UPDATE SOLICITACOES_DADOS SET IDCONSUMIDOR = 100010, CODIGO_BOLETIM = 0, LEITURA_MEDIDOR = 12003',
  );
  await consultar(`UPDATE SOLICITACOES_UCS SET NOME_CONSUMIDOR = 'Beatriz Moraes Pinto', INSCRICAO = '99000000001',
    FONE = '(49) 5555-0001', NOME_RUA = 'Avenida Getúlio Vargas', COMPLEMENTO = '', CEP = '89702000', IDREGIAO = 2,
    IDBAIRRO = 2, IDROTA = 2, SEQUENCIA_LEITURA = 10, IDCONDICAO_ACESSO = 2, IDENTRADA_SERVICO = 1, IDTENSAO_NOMINAL = 1,
    TENSAO_NOMINAL_KWH = '220/127', IDTRANSFORMADOR = 4001, GRUPO = 'B', FASE = 'B', RAMAL = 1, CHAVE = 0`);
  await consultar(`UPDATE SOLICITACOES_UC_MEDIDOR SET NR_MEDIDOR_KWH = 8100001, IDMARCA_MEDIDOR_KWH = '02', REDE = 'M',
    CONSTANTE_KWH = 1, KD = 1, KH_ATIVA = 3.6, CORRENTE_MAXIMA = '100', DATA_FABRICACAO = '2017-05-28 13:05:07.000'`);
  await consultar(`UPDATE SOLICITACOES_UC_FATURAMENTO SET IDGRUPO_FAT = 2, NOME_CLASSE = 'Residencial',
    NOME_SUBCLASSE = 'Normal', LEITURA_ATUAL_KWH = 12003`);
  // This is the id of the referral, which reimprimir takes; the request itself is addressed by
  // CODIGO.
  return id;
}

/** The crew that set off for the order has closed, and the next one has the device. */
async function trocarDeEquipe(codigoEncaminhamento: number) {
  // The order of these steps matters. The visit is first tied to formation 8, then the formations
  // are closed, and formation 9 is inserted last; put in before the update, it would be closed
  // with the others.
  await getAplicInicioAtendimentoEncaminhamento().salvar({ codigoEncaminhamento, codigoFormacaoEquipe: 8 });
  await consultar('UPDATE FORMACAO_EQUIPE SET ENCERRADA = 1');
  await consultar("INSERT INTO EQUIPES (ID, TIPO, NOME) VALUES (2, 1, 'Sul')");
  await consultar('INSERT INTO FORMACAO_EQUIPE (ID, IDEQUIPE, IDMOTIVO_FORMACAO) VALUES (9, 2, 3)');
}

/**
 * The columns that both tables of bills have in common; the statements add those of their own.
 */
const COLUNAS_DA_FATURA = 'IDZTSOLICITACAO, CODIGO_FATURA, ANO_MES, VENCIMENTO, VALOR_TOTAL';

/** Three unpaid bills: one not due yet, one overdue, one of which the customer was reminded. */
async function cobrar() {
  // Bills that came with the order go first, so that the three below are the only ones.
  await consultar('DELETE FROM SOLICITACOES_FATURAS_ABERTAS');
  await consultar('DELETE FROM SOLICITACOES_FATURAS');
  // Today being 2 March, bill 700 is due in eight days, while 701 and 702 are past their dates of
  // February and January. A due date stored as '2026-01-10 03:00' is printed as 10/01/2026, as a
  // later case expects.
  await consultar(`INSERT INTO SOLICITACOES_FATURAS_ABERTAS (${COLUNAS_DA_FATURA}, NUMERO_FISCAL, LINHA_DIGITAVEL, BARRA) VALUES
    (${CODIGO}, 700, '2026-02-01 03:00:00.000', '2026-03-10 03:00:00.000', 172.04, 700, '8366-0 700-1', '836607000'),
    (${CODIGO}, 701, '2026-01-01 03:00:00.000', '2026-02-10 03:00:00.000', 1200.5, 701, '8366-0 701-1', '836607010'),
    (${CODIGO}, 702, '2025-12-01 03:00:00.000', '2026-01-10 03:00:00.000', 229.08, 702, '8366-0 702-1', '836607020')`);
  // Bill 700 is left out here. The other two differ in NUMERO_REAVISO, which is 0 for 701 and 9
  // for 702, the one with a reminder.
  await consultar(`INSERT INTO SOLICITACOES_FATURAS (${COLUNAS_DA_FATURA}, NUMERO_REAVISO) VALUES
    (${CODIGO}, 701, '2026-01-01 03:00:00.000', '2026-02-10 03:00:00.000', 1200.5, 0),
    (${CODIGO}, 702, '2025-12-01 03:00:00.000', '2026-01-10 03:00:00.000', 229.08, 9)`);
}

/** More of them than the page was made for. */
const maisFaturas = (quantas: number) => () =>
  consultar(`INSERT INTO SOLICITACOES_FATURAS_ABERTAS (${COLUNAS_DA_FATURA}, BARRA)
    VALUES ${muitos(quantas, i => `(${CODIGO}, ${i}, '2026-01-01 03:00:00.000', '2026-01-10 03:00:00.000', 10, '${i}')`)}`);

/**
 * Without this record the receipt of a suspension is refused with 'Recibo sem suspensão.'.
 */
const cortar = () =>
  getAplicSuspensaoFornecimentoSolicitacao().gravar(CODIGO, {
    leituraMedidor: 12345,
    faseCorte: 'B',
    lacreEncontrado: 70,
    lacreDeixado: 71,
  });

/**
 * The \n in the template become real line breaks in the database, so the remark has an empty line
 * and an indented one that the receipt must cope with.
 */
const observar = () =>
  consultar(`INSERT INTO OBSERVACAO_ADICIONAL_SOLICITACOES (IDSOLICITACAO, OBSERVACAO_ADICIONAL)
    VALUES (${CODIGO}, 'Religação feita.\n\n  Cão solto no pátio, a moradora acompanhou o serviço e assinou o termo.')`);

/** More than a line holds. */
const observarEmMaiusculas = () =>
  consultar(`INSERT INTO OBSERVACAO_ADICIONAL_SOLICITACOES (IDSOLICITACAO, OBSERVACAO_ADICIONAL)
    VALUES (${CODIGO}, 'IMOVEL VAZIO, RELIGACAO FEITA NA PRESENCA DO VIZINHO, QUE ACOMPANHOU O SERVICO ATE O FIM E ASSINOU O TERMO.')`);

/**
 * Has to run after ordemDaBeatriz, which sets an address of its own and would undo the long one.
 */
const morarLonge = async () => {
  await consultar("UPDATE SOLICITACOES SET ENDERECO = 'Avenida Marechal Deodoro da Fonseca, 1530'");
  await consultar("UPDATE BAIRROS SET NOME = 'RESIDENCIAL PARQUE DAS ARAUCARIAS 2'");
  await consultar("UPDATE FUNCIONARIOS SET NOME = 'VAZIO' WHERE ID = 11");
};

/**
 * The opposite case, a region with a short name. The update has no WHERE and so renames whatever
 * regions there are.
 */
const morarPerto = () => consultar("UPDATE REGIAO SET NOME = 'Vale Verde'");

/**
 * The task's description has a line break in it, and the date is yesterday's, so it can be told
 * from that of the print.
 */
const APR = {
  tarefa: EnumTipoAprTarefa.Emergencial,
  numeroFuncionarios: 2,
  local: 'Rua das Araucárias, 200',
  descricaoTarefa: 'Trocar a chave\nfusível',
  observacaoGeral: 'Chão molhado',
  dataApr: ONTEM,
};

/**
 * Spread over APR by analisar, so the kind of task, the number of employees and the rest stay as
 * they are. The sentence has 50 characters with its last blank, which makes 550 in eleven repeats.
 */
const APR_MAIUSCULA = {
  local:
    'ESTRADA MUNICIPAL DAS ARAUCARIAS, KM 12, AO LADO DA COOPERATIVA DOS PRODUTORES DE LEITE DO VALE VERDE',
  descricaoTarefa: 'SUBSTITUIR A CHAVE FUSIVEL E O ISOLADOR DO POSTE. '.repeat(11),
};

/** Wider than their columns. */
const detalharEmMaiusculas = async () => {
  // The long descriptions go to rows that analisar ticks: procedure 2, equipment 2 and 5, and risk
  // 4. Ticking and renaming touch different columns, so neither undoes the other.
  await consultar(`UPDATE SOLICITACOES_APR_PROCEDIMENTOS SET DESCRICAO = 'DESLIGAR, BLOQUEAR, TESTAR, ATERRAR E SINALIZAR O TRECHO ANTES DE SUBIR.'
    WHERE IDPROCEDIMENTOZEL = 2`);
  await consultar(`UPDATE SOLICITACOES_APR_EPIEPC SET DESCRICAO = 'CONJUNTO DE ATERRAMENTO TEMPORARIO PARA BAIXA TENSAO'
    WHERE IDEPIEPCZEL = 5`);
  await consultar(`UPDATE SOLICITACOES_APR_EPIEPC SET DESCRICAO = 'LUVA ISOLANTE DE BORRACHA CLASSE 2 - 17 KV'
    WHERE IDEPIEPCZEL = 2`);
  await consultar(`UPDATE SOLICITACOES_APR_RISCOS SET DESCRICAO = 'ATAQUE DE ABELHAS, MARIMBONDOS E OUTROS ANIMAIS'
    WHERE IDRISCOZEL = 4`);
  await consultar(`UPDATE SOLICITACOES_APR_MEDIDAS_CONTROLE SET DESCRICAO = 'TESTAR A AUSENCIA DE TENSAO NAS TRES FASES E NO NEUTRO'
    WHERE IDMEDIDA_CONTROLE = 10`);
};

/** What the analysis lists came with the request; the crew has ticked some of it. */
const analisar =
  (registro: object = {}, medidas = 0) =>
  async () => {
    // The fields passed in win over those of APR. This has to come first, as the insert further
    // down takes the analysis's ID from the table that it fills.
    await getAplicApr().gravar(CODIGO, { ...APR, ...registro });
    await consultar('UPDATE SOLICITACOES_APR_EPIEPC SET UTILIZADO = 1 WHERE IDEPIEPCZEL IN (1, 2, 5)');
    await consultar('UPDATE SOLICITACOES_APR_PROCEDIMENTOS SET UTILIZADO = 1 WHERE IDPROCEDIMENTOZEL = 2');
    await consultar('UPDATE SOLICITACOES_APR_RISCOS SET UTILIZADO = 1 WHERE IDRISCOZEL IN (1, 4)');
    // Risks 1 and 4 are ticked, but measures just for risk 1, so the analysis also has a risk for
    // which nothing is ticked here.
    await consultar('UPDATE SOLICITACOES_APR_MEDIDAS_CONTROLE SET UTILIZADO = 1 WHERE IDRISCOZEL = 1');
    // Further measures for risk 1, numbered from 101 so as to stay clear of low codes; six of them
    // end at 106. Being an INSERT from a SELECT, it would add nothing, and raise no error, if
    // there were no analysis.
    for (const i of muitos(medidas, numero => numero)) {
      await consultar(`INSERT INTO SOLICITACOES_APR_MEDIDAS_CONTROLE (IDAPR, IDRISCOZEL, IDMEDIDA_CONTROLE, DESCRICAO, UTILIZADO)
        SELECT ID, 1, ${100 + i}, 'Medida ${i}', 1 FROM SOLICITACOES_APR`);
    }
  };

const notificar = (itens: number) => async () => {
  await getAplicTermoNotificacaoSolicitacoes().gravar(CODIGO, {
    numeroNotificacao: 33,
    observacao: 'Padrão sem lacre',
  });
  // The codes alternate between the two items that beforeEach inserts: i = 1 gives 1, i = 2 gives
  // 2, i = 3 gives 1 again. Eleven entries thus need no more than two items in the list.
  await getAplicTermoItemNotificacaoSolicitacoes().substituir(
    CODIGO,
    muitos(itens, i => ({ codigoItemNotificacao: ((i + 1) % 2) + 1 })),
  );
};

/**
 * Serves the inspections of a standard and of a connection alike. The protections have the values
 * 1 to 7, so two that were swapped on the paper would show. The refusal's reason, remark and date
 * are there even in approved cases, and the situation is left to the caller.
 */
const VISTORIA = {
  naturezaLig: 'R',
  ramalEntrada: 'S',
  entradaMedicaoUc: 'EM 10',
  obsTecnica: 'Padrão novo, conferido com o titular',
  redeSecDistr: 'I',
  ramalLigAereo: 'M',
  conectores: 'CN 3',
  compriCondAereo: 18.5,
  condBitolaAereo: '10',
  tipoCondEntrada: 'C',
  condBitolaEntrada: '16',
  eletroduto: 'PVC 32',
  localMedicao: 'Muro frontal, ao lado do portão',
  eletrodutoUc: 'PVC 25',
  saidaCargaUc: 'SC 10',
  sustentacaoFerrag: 'O',
  bitolaSustFerrag: '50',
  padraoPopular: 'C',
  protGerChave: '1',
  protGerFusivel: '2',
  protGerDisjuntor: '3',
  protMedFusivel: '4',
  protMedDisjuntor: '5',
  protMedFusivelDois: '6',
  protMedDisjuntorDois: '7',
  codigoMotivoReprovacao: 4,
  obsReprovacao: 'Caixa\nquebrada',
  dataReprovacao: ONTEM,
};

/**
 * The codes of the outcome differ between the two inspections: here 1 goes with an approval and 2
 * with a refusal, while for a connection's inspection it is 0 and 1.
 */
const vistoriarPadrao = (registro: object) => () =>
  getAplicVistoriaPadraoMedicaoConclusaoSolicitacao().gravar(CODIGO, { ...VISTORIA, ...registro });

const vistoriarLigacao = (situacaoVistoria: number, transformadores: number) => async () => {
  await getAplicVistoriaPedidoLigacaoConclusaoSolicitacao().gravar(CODIGO, { ...VISTORIA, situacaoVistoria });
  // A connection of its own, with a phase that differs from the 'B' of the unit, so that the two
  // can be told apart.
  await getAplicPedidoLigacaoConclusaoSolicitacao().gravar(CODIGO, { fase: 'BC' });
  // The number is part of the brand, the factory number and the company's number, so values
  // printed in the wrong row can be recognized.
  await getAplicVistoriaPedidoLigacaoTransformadorServicoSolicitacao().substituir(
    CODIGO,
    muitos(transformadores, i => ({
      codigoSequencial: i,
      marca: `M${i}`,
      potencia: '75',
      numeroFabrica: `F${i}`,
      numeroCia: `C${i}`,
      tensaoPrimaria: '13800',
      tensaoSecundaria: '220',
    })),
  );
  // Any number of service transformers but 0 brings exactly three of these, one 'C' and two 'P'.
  // With 0 the && gives 0, and the list is emptied.
  await getAplicVistoriaPedidoligacaoTransformadorCorrentePotencialSolicitacao().substituir(
    CODIGO,
    muitos(transformadores && 3, i => ({
      codigoSequencial: i,
      tipo: i === 1 ? 'C' : 'P',
      numeroEquipamento: `EQ-12345678${i}`,
      relacao: '100/5',
    })),
  );
};

/**
 * Both dates are filled in whatever the outcome, the connection's in converted form and the
 * refusal's as a Date. A case changes the outcome through registro, which is spread last.
 */
const ligar = (registro: object) => () =>
  getAplicPedidoLigacaoConclusaoSolicitacao().gravar(CODIGO, {
    condicaoAcesso: 2,
    entradaServico: 3,
    nrMedidorKwh: 998877,
    codigoMarcaMedidorKwh: '07',
    leituraAtualKwh: 1.5,
    constanteKwh: 1,
    ramal: 5,
    chave: 6,
    dataLigacao: DateUtils.converteDataHoraUTCDTO(ONTEM),
    dataReprovacao: ONTEM,
    ...registro,
  });

/**
 * An array inside a template is joined with commas, which is just what VALUES needs between its
 * rows. For that reason quantos must not be 0: the statement would end without a row. Odd items
 * are found in order, even ones not.
 */
const maisItens = (quantos: number) => () =>
  consultar(`INSERT INTO SOLICITACOES_VISTORIA_UC_ITENS (IDITEM, DESCRICAO_ITEM, IDZTSOLICITACAO, VISTORIADO, SITUACAO_ENCONTRADO)
    VALUES ${muitos(quantos, i => `(${100 + i}, 'Item ${i}', ${CODIGO}, 'S', '${i % 2 ? 'S' : 'N'}')`)}`);

const trocarMedidor = (encontrados: number, deixados: number) => async () => {
  await getAplicBoletimAfericaoResultSolicitacao().gravar(CODIGO, {
    leituraRetirado: 12003,
    numeroMedidorColocado: 555,
    codigoMarcaMedidorColocado: '02',
    leituraColocado: 1,
    novaFase: 'AB',
    disjuntorColocado: 50,
    constanteMedidorKwhInsta: 1,
    tc1: 200,
    tp1: 1.5,
    dataColocado: ONTEM,
    codigoMotivoRetirada: 6,
    observacao: 'Visor apagado',
  });
  // The second one was left without a number, and the third has a long one.
  const numeros = ['L1', ' ', '1234567'];
  // Seals beyond the third get a number from their position, so the fourth is 'L4'. The blank of
  // the second one stays, because ?? replaces only null and undefined. Places alternate between 1
  // for odd and 2 for even seals.
  const lacres = (quantos: number) =>
    muitos(quantos, i => ({ lacre: numeros[i - 1] ?? `L${i}`, codigoLocal: i % 2 ? 1 : 2 }));
  await getAplicBoletimAfericaoLacreEncontradoSolicitacao().substituir(CODIGO, lacres(encontrados));
  await getAplicBoletimAfericaoLacreDeixadoSolicitacao().substituir(CODIGO, lacres(deixados));
};

beforeAll(async () => {
  // Only the clock stands still. Timers and queues stay real, as work that waits for them would
  // otherwise never go on unless the test moved the time itself.
  jest.useFakeTimers({
    now: AGORA,
    doNotFake: ['setTimeout', 'setInterval', 'setImmediate', 'nextTick', 'queueMicrotask'],
  });
  await abrirBanco();
});

beforeEach(async () => {
  await esvaziarBanco();
  await formarEquipe();
  // Two calls: the first makes the function, the second saves. Set before each test, the company
  // that one case has chosen doesn't pass on to the next.
  await empresa('')();
  await consultar("INSERT INTO REGIAO (ID, NOME) VALUES (2, 'São João do Vale')");
  await consultar("INSERT INTO BAIRROS (ID, IDREGIAO, NOME) VALUES (2, 2, 'Conceição')");
  await consultar("INSERT INTO TENSAO_FORNEC_COM (ID, DESCRICAO) VALUES (1, '220/127 V')");
  await consultar("INSERT INTO CONDICAO_ACESSO (ID, DESCRICAO) VALUES (2, 'Livre')");
  await consultar("INSERT INTO ENTRADA_SERVICO (ID, DESCRICAO) VALUES (1, 'Aérea')");
  // Some entries are inactive, such as place 2 here and the reason for refusal below, yet the
  // records of the cases refer to them.
  await consultar("INSERT INTO LOCAL_LACRES (ID, NOME, ATIVO) VALUES (1, 'Caixa', 1), (2, 'Bornes', 0)");
  await consultar("INSERT INTO MOTIVO_TROCA_MEDIDOR (ID, DESCRICAO) VALUES (6, 'Visor')");
  await consultar(`INSERT INTO MOTIVOS_REPROVACAO_VISTORIA (ID, DESCRICAO, ATIVO)
    VALUES (4, 'Caixa de medição fora do padrão da concessionária, refazer', 0)`);
  await consultar(`INSERT INTO ITENS_TERMO_NOTIFICACAO (ID, DESCRICAO)
    VALUES (1, 'Refazer o aterramento'), (2, 'Trocar a caixa do medidor, que está quebrada, e mudar o padrão de entrada para a divisa')`);
  await getAplicParametrosImpressao().salvar({
    nome: 'A',
    endereco: 'AC:3F',
    tipo: 1,
    contrasteImpressao: 50,
  });
  // The programs are kept in memory and would pile up from test to test, while the tests look at
  // the first one.
  impressora.programas = [];
});

// The first entry names the stored text, and the functions at the end run in the order given:
// maisFaturas must follow cobrar, which deletes the open bills. Some cases ask for the opposite
// paper on purpose, as vistoriaLigacaoAprovada does with the type of a refusal: the outcome in the
// record decides what is printed, not the type asked for.
test.each<[nome: string, tipo: Tipo, origem: Origem, ...registros: (() => Promise<unknown>)[]]>([
  ['faturas', Tipo.FaturasDefault, Origem.Suspensao, cobrar],
  ['faturasMuitas', Tipo.FaturasDefault, Origem.Suspensao, cobrar, maisFaturas(3)],
  ['faturasQuenvar', Tipo.FaturasDefault, Origem.Suspensao, cobrar, empresa('40506070000111')],
  ['faturasVostrel', Tipo.FaturasDefault, Origem.Suspensao, cobrar, empresa('50607080000122')],
  ['reaviso', Tipo.Corte, Origem.Suspensao, cobrar],
  ['reavisoMuitas', Tipo.Corte, Origem.Suspensao, cobrar, maisFaturas(21)],
  ['suspensao', Tipo.SuspensaoCorte, Origem.Suspensao, cobrar, cortar],
  ['religacao', Tipo.Religacao, Origem.PedidoReligacao, observar, empresa('60708090000133')],
  ['religacaoCurta', Tipo.Religacao, Origem.PedidoReligacao, morarPerto],
  [
    'religacaoLonga',
    Tipo.Religacao,
    Origem.PedidoReligacao,
    observarEmMaiusculas,
    morarLonge,
    empresa('60708090000133'),
  ],
  ['apr', Tipo.APR, Origem.Consumidor, analisar()],
  ['aprMaiuscula', Tipo.APR, Origem.Consumidor, analisar(APR_MAIUSCULA), detalharEmMaiusculas],
  ['aprLonga', Tipo.APR, Origem.Consumidor, analisar({ descricaoTarefa: 'abcdefghi '.repeat(80) }, 6)],
  ['termoNotificacao', Tipo.TermoNotificacao, Origem.Consumidor, notificar(2)],
  ['termoNotificacaoLongo', Tipo.TermoNotificacao, Origem.Consumidor, notificar(11)],
  [
    'vistoriaPadraoAprovada',
    Tipo.VistoriaPadraoMedicaoReprovacao,
    Origem.VistoriaPadraoMedicao,
    vistoriarPadrao({
      situacaoVistoria: 1,
      dataVistoria: DateUtils.converteDataHoraUTCDTO(ONTEM),
      observacao: ' ',
    }),
  ],
  [
    'vistoriaPadraoReprovada',
    Tipo.VistoriaPadraoMedicaoAprovacao,
    Origem.VistoriaPadraoMedicao,
    vistoriarPadrao({ situacaoVistoria: 2, observacao: '' }),
  ],
  ['pedidoLigacao', Tipo.PedidoLigacaoAprovacao, Origem.PedidoLigacao, ligar({})],
  [
    'pedidoLigacaoReprovado',
    Tipo.PedidoLigacaoAprovacao,
    Origem.PedidoLigacao,
    ligar({ situacaoLigacao: 1, observacao: 'Sem padrão' }),
  ],
  ['vistoriaUc', Tipo.BoletimInspecaoQuenvar, Origem.VistoriaUc],
  ['vistoriaUcLonga', Tipo.BoletimInspecaoQuenvar, Origem.VistoriaUc, maisItens(17)],
  ['trocaMedidor', Tipo.TrocaMedidor, Origem.AfericaoTrocaDeMedidor, trocarMedidor(3, 1)],
  ['trocaMedidorLonga', Tipo.TrocaMedidor, Origem.AfericaoTrocaDeMedidor, trocarMedidor(11, 11)],
  [
    'vistoriaLigacaoAprovada',
    Tipo.VistoriaLigacaoReprovacao,
    Origem.VistoriaLigacaoNova,
    vistoriarLigacao(0, 1),
  ],
  ['vistoriaLigacaoLonga', Tipo.VistoriaLigacaoAprovacao, Origem.VistoriaLigacaoNova, vistoriarLigacao(0, 9)],
  [
    'vistoriaLigacaoReprovada',
    Tipo.VistoriaLigacaoAprovacao,
    Origem.VistoriaLigacaoNova,
    vistoriarLigacao(1, 0),
  ],
])('%s is printed as on the paper that customers know', async (nome, tipo, origem, ...registros) => {
  const id = await ordemDaBeatriz(origem);
  // One after the other and not at once, since later functions change rows that earlier ones have
  // written.
  for (const gravar of registros) await gravar();
  // Comes after the records and before the print, so a receipt that named the crew now formed,
  // instead of the one that made the visit, would differ from the stored text.
  await trocarDeEquipe(id);
  await reimprimir(tipo, id);
  expect(linhas(impressora.programas[0])).toEqual(esperado(nome));
});

/**
 * Two texts whose y differ by less than this count as being on the same line, and a stroke between
 * y and y + 19 as running through the letters.
 */
const ALTURA_DA_LETRA = 19;
/** The first letter of a value may touch the colon before it. */
const TOQUE = 8;

/** What stands on the paper in its body font, in the order of the program, and what of it covers something else. */
function lerPapel(programa: string) {
  // Finds texts in this one font, each with the RIGHT line directly before it, if there is one.
  // Texts in other fonts are left out, so nothing is checked for them. The \S at the end drops
  // trailing blanks, and texts made of blanks altogether don't match.
  const textos = [
    ...programa.matchAll(/^(?:RIGHT (\d+)\r\n)?T(?:EXT)? Ari07pt.cpf 0 (\d+) (\d+) (.*\S)/gm),
  ].map(([, direita, esquerda, y, escrito]) => {
    // After RIGHT the number is the right edge, and the start follows from the width: with an edge
    // of 560 and a text 60 wide, x is 500 and fim 560. The x of the text command itself is then
    // not used.
    const x = direita ? Number(direita) - larguraDe(escrito) : Number(esquerda);
    return { x, y: Number(y), escrito, fim: x + larguraDe(escrito) };
  });
  // Of a stroke only the y of its start is kept. It is thus taken as horizontal and as wide as the
  // page.
  const tracos = [...programa.matchAll(/^L \d+ (\d+)/gm)].map(([, y]) => Number(y));
  // A text is covered if a stroke runs through it or another text on its line starts within it.
  // The one on the left is reported, or both if they start at the same x. A label from 10 to 60
  // that ends in a colon allows a value from 52 on, but not at 51; without the colon the value
  // must not start before 59.
  const cobertos = textos.filter(
    um =>
      tracos.some(y => y > um.y && y < um.y + ALTURA_DA_LETRA) ||
      textos.some(
        outro =>
          outro !== um &&
          Math.abs(outro.y - um.y) < ALTURA_DA_LETRA &&
          outro.x >= um.x &&
          outro.x < um.fim - (um.escrito.endsWith(':') ? TOQUE : 1),
      ),
  );
  // The texts are joined in the order of the program, not by their place on the page. Rounding
  // down forgives a fraction of a unit at the right edge. A program without body text would have
  // nothing covered, so the tests check the text as well.
  return {
    texto: textos.map(({ escrito }) => escrito.trim()).join(' '),
    cobertos,
    largura: Math.floor(Math.max(...textos.map(({ fim }) => fim))),
  };
}

// For each paper, letras is the length of the longest remark to try, and anotar makes the function
// that stores it, through the record's own function or by an update.
test.each<
  [nome: string, tipo: Tipo, origem: Origem, letras: number, anotar: (texto: string) => () => unknown]
>([
  [
    'refusal of a standard',
    Tipo.VistoriaPadraoMedicaoReprovacao,
    Origem.VistoriaPadraoMedicao,
    312,
    obsReprovacao => vistoriarPadrao({ situacaoVistoria: 2, obsReprovacao }),
  ],
  [
    'approval of a standard',
    Tipo.VistoriaPadraoMedicaoAprovacao,
    Origem.VistoriaPadraoMedicao,
    312,
    obsTecnica => vistoriarPadrao({ situacaoVistoria: 1, observacao: ' ', obsTecnica }),
  ],
  [
    'refusal of a connection',
    Tipo.PedidoLigacaoReprovacao,
    Origem.PedidoLigacao,
    400,
    observacao => ligar({ situacaoLigacao: 1, observacao }),
  ],
  [
    'swap of a meter',
    Tipo.TrocaMedidor,
    Origem.AfericaoTrocaDeMedidor,
    500,
    texto => async () => {
      // The record comes with a remark of its own, 'Visor apagado', so the long one has to be
      // written after it.
      await trocarMedidor(11, 4)();
      await consultar(
        `UPDATE BOLETIM_AFERICAO_RESULT_ATENDIMENTO_ENCAMINHAMENTO SET OBSERVACAO = '${texto}'`,
      );
    },
  ],
  [
    'notification',
    Tipo.TermoNotificacao,
    Origem.Consumidor,
    429,
    texto => async () => {
      // Here too the record has to exist before the update, which would otherwise change no row
      // and leave the paper without the long remark.
      await notificar(2)();
      await consultar(`UPDATE SOLICITACOES_TERMO_NOTIFICACAO SET OBSERVACAO = '${texto}'`);
    },
  ],
  [
    'reconnection',
    Tipo.Religacao,
    Origem.PedidoReligacao,
    2000,
    texto => () =>
      consultar(`INSERT INTO OBSERVACAO_ADICIONAL_SOLICITACOES (IDSOLICITACAO, OBSERVACAO_ADICIONAL)
        VALUES (${CODIGO}, '${texto}')`),
  ],
  [
    'inspection of a unit',
    Tipo.BoletimInspecaoQuenvar,
    Origem.VistoriaUc,
    500,
    texto => () => consultar(`UPDATE SOLICITACOES_VISTORIA_UC SET OBSERVACAO_EQUIPE = '${texto}'`),
  ],
])(
  '%s: the longest remark in capitals is on the paper, over nothing else',
  async (_, tipo, origem, letras, anotar) => {
    // The sentence has 49 characters with its last blank, so 50 repeats give 2450, enough for the
    // longest case. Cut at 312 it ends in 'A CAIXA DE MEDICAO'. Cut at 2000 it ends in a blank,
    // which trim removes, as lerPapel trims its texts too.
    const texto = 'A CAIXA DE MEDICAO ESTA FORA DO PADRAO, REFAZER. '.repeat(50).slice(0, letras).trim();
    const id = await ordemDaBeatriz(origem);
    await anotar(texto)();
    await reimprimir(tipo, id);
    const papel = lerPapel(impressora.programas[0]);
    // A remark broken into lines reads as one again, because lerPapel joins the pieces with single
    // blanks. A word split in two, or another text drawn between the lines, would make this fail.
    expect(papel.texto).toContain(texto);
    expect(papel.cobertos).toEqual([]);
  },
);

/**
 * Ten digits, in place of the shorter numbers that the records have otherwise.
 */
const MEDIDOR = 1234567890;

// What is expected follows the order of drawing. In the checklist the answers 'Sim Inadequado'
// thus stand between the two lines of one description, and of the brand 'TRANSFORMADORES UNIAO'
// only the first word comes before the power. The amount has a no-break space after R$, which an
// ordinary blank wouldn't match.
test.each<
  [nome: string, tipo: Tipo, origem: Origem, escrito: string, ...registros: (() => Promise<unknown>)[]]
>([
  [
    'bills of ten thousand and more',
    Tipo.Corte,
    Origem.Suspensao,
    '10/01/2026 R$\u00a010.000,00',
    cobrar,
    () => consultar('UPDATE SOLICITACOES_FATURAS_ABERTAS SET VALOR_TOTAL = 10000'),
  ],
  [
    'checklist of an inspection',
    Tipo.BoletimInspecaoQuenvar,
    Origem.VistoriaUc,
    'TAMPA DO BLOCO DE TERMINAIS COM Sim Inadequado LACRE ROMPIDO OU VIOLADO',
    maisItens(12),
    () =>
      consultar(`UPDATE SOLICITACOES_VISTORIA_UC_ITENS SET VISTORIADO = 'S', SITUACAO_ENCONTRADO = 'N',
        DESCRICAO_ITEM = 'TAMPA DO BLOCO DE TERMINAIS COM LACRE ROMPIDO OU VIOLADO'`),
  ],
  [
    'new meter',
    Tipo.TrocaMedidor,
    Origem.AfericaoTrocaDeMedidor,
    `Lacres encontrados: L1 Caixa Medidor: ${MEDIDOR}`,
    trocarMedidor(1, 1),
    () =>
      consultar(
        `UPDATE BOLETIM_AFERICAO_RESULT_ATENDIMENTO_ENCAMINHAMENTO SET NUMERO_MEDIDOR_COLOCADO = ${MEDIDOR}`,
      ),
  ],
  [
    'swap of the generation meter alone',
    Tipo.TrocaMedidor,
    Origem.AfericaoTrocaDeMedidor,
    `Leitura: 1234567.891 Medidor: ${MEDIDOR} Lacres encontrados: Medidor: 777 Marca: 07 Leitura: 3 Fases: AB Disjuntor (A): 50 Constante: 40`,
    trocarMedidor(0, 0),
    () =>
      consultar(`UPDATE BOLETIM_AFERICAO_RESULT_ATENDIMENTO_ENCAMINHAMENTO SET MEDIDORES_RETIRADOS = 2,
        NUMERO_MEDIDOR_MG_RETIRADO = ${MEDIDOR}, LEITURA_MG_KWH_RETIRADO = 1234567.891, NUMERO_MEDIDOR_MG_COLOCADO = 777,
        CODIGO_MARCA_MEDIDOR_MG_COLOCADO = '07', LEITURA_MG_KWH_COLOCADO = 3, CONSTANTE_MEDIDOR_MG_COLOCADO = 40`),
  ],
  [
    'meter of a connection',
    Tipo.PedidoLigacaoAprovacao,
    Origem.PedidoLigacao,
    `Medidor: ${MEDIDOR}`,
    ligar({ nrMedidorKwh: MEDIDOR }),
  ],
  [
    'protection and transformer of a connection',
    Tipo.VistoriaLigacaoAprovacao,
    Origem.VistoriaLigacaoNova,
    'COMTRAFO INDUSTRIA 112.5 12345678901 1234567890 13800',
    vistoriarLigacao(0, 1),
    () =>
      consultar(`UPDATE VISTORIA_PEDIDO_LIGACAO_ATENDIMENTO_ENCAMINHAMENTO SET PROT_GER_CHAVE = 'DIAZED 35A',
        PROT_GER_FUSIVEL = 'DIAZED 35A', PROT_MED_FUSIVEL = 'DIAZED 35A', PROT_MED_FUSIVEL2 = 'DIAZED 35A'`),
    () =>
      consultar(`UPDATE VISTORIA_PEDIDO_LIGACAO_TRANSFORMADOR_SERVICO_SOLICITACAO SET MARCA = 'COMTRAFO INDUSTRIA',
        POTENCIA = '112.5', NUMERO_FABRICA = '12345678901', NUMERO_CIA = '1234567890'`),
  ],
  [
    'transformer of a brand with a long name',
    Tipo.VistoriaLigacaoAprovacao,
    Origem.VistoriaLigacaoNova,
    'TRANSFORMADORES 112,5 kVA 202312345678 1234567890 13800/7967 380/220',
    vistoriarLigacao(0, 1),
    () =>
      consultar(`UPDATE VISTORIA_PEDIDO_LIGACAO_TRANSFORMADOR_SERVICO_SOLICITACAO SET MARCA = 'TRANSFORMADORES UNIAO',
        POTENCIA = '112,5 kVA', NUMERO_FABRICA = '202312345678', NUMERO_CIA = '1234567890', TENSAO_PRIMARIA = '13800/7967',
        TENSAO_SECUNDARIA = '380/220'`),
  ],
])(
  '%s: long values are on the paper whole, over nothing else',
  async (_, tipo, origem, escrito, ...registros) => {
    const id = await ordemDaBeatriz(origem);
    // The unit's own meter gets the long number in all of these cases, including those that are
    // about something else.
    await consultar(`UPDATE SOLICITACOES_UC_MEDIDOR SET NR_MEDIDOR_KWH = ${MEDIDOR}`);
    for (const gravar of registros) await gravar();
    await reimprimir(tipo, id);
    const papel = lerPapel(impressora.programas[0]);
    expect(papel.texto).toContain(escrito);
    expect(papel.cobertos).toEqual([]);
    // A text that runs off the right edge covers nothing and would pass the check before, so the
    // width is compared with the page's as well.
    expect(papel.largura).toBeLessThanOrEqual(LARGURA_DA_PAGINA);
  },
);

test('what the lists don’t know of a unit stays empty', async () => {
  const id = await ordemDaBeatriz(Origem.VistoriaUc);
  // The lookup rows inserted in beforeEach have codes from 1 up, so 0 finds none of them.
  await consultar(`UPDATE SOLICITACOES_UCS
    SET IDREGIAO = 0, IDBAIRRO = 0, IDCONDICAO_ACESSO = 0, IDENTRADA_SERVICO = 0`);
  await reimprimir(Tipo.BoletimInspecaoQuenvar, id);
  const { texto } = lerPapel(impressora.programas[0]);
  // One label directly after the other shows that nothing was printed between them, not even a
  // word such as 'undefined' or a 0.
  expect(texto).toContain('Regiao: Bairro: Complemento:');
  expect(texto).toContain('Condicoes de acesso: Entrada de servico: Medidor:');
});

test('a print made again follows the records, and is logged as what it has become', async () => {
  const id = await ordemDaBeatriz(Origem.VistoriaLigacaoNova);
  // The inspection is refused, and the next line asks for the paper of an approval. The log must
  // name the refusal.
  await vistoriarLigacao(1, 0)();
  await reimprimir(Tipo.VistoriaLigacaoAprovacao, id);
  // One more than the highest type there is. It must neither throw nor add a row to the log, which
  // is why a single row is expected below.
  await reimprimir(Math.max(...Tipo.valores) + 1, id);
  expect(await consultar('SELECT TIPO_IMPRESSAO FROM LOGS_IMPRESSAO')).toEqual([
    { TIPO_IMPRESSAO: Tipo.VistoriaLigacaoReprovacao },
  ]);
});

test('what names the crew needs one, and a cut its record', async () => {
  const id = await ordemDaBeatriz(Origem.Suspensao);
  // No cut has been recorded yet, so the print must fail instead of coming out with empty fields.
  await expect(reimprimir(Tipo.SuspensaoCorte, id)).rejects.toThrow('Recibo sem suspensão.');
  // No visit has been started in this test, so once the formations are closed there is no crew
  // left to name.
  await consultar('UPDATE FORMACAO_EQUIPE SET ENCERRADA = 1');
  await expect(reimprimir(Tipo.Religacao, id)).rejects.toThrow('Recibo sem equipe formada.');
  // Both failures must come before the printer gets anything, or half a receipt could be on paper.
  expect(impressora.programas).toEqual([]);
});

test('after a reversed departure a receipt names the crew that is there', async () => {
  const id = await ordemDaBeatriz(Origem.Consumidor);
  await notificar(1)();
  await trocarDeEquipe(id);
  // trocarDeEquipe has tied the visit to formation 8 and left 9, of the crew 'Sul', open. With the
  // start taken back, the name has to come from the open formation.
  await getAplicInicioAtendimentoEncaminhamento().estornar(id);
  await reimprimir(Tipo.TermoNotificacao, id);
  expect(impressora.programas[0]).toMatch(/ Sul\r\n/);
});

test('a receipt of an earlier visit is not made again of the records of a later one, a bill is', async () => {
  const id = await ordemDaBeatriz(Origem.Suspensao);
  // A second referral of the same request. The records belong to the request, so both referrals
  // lead to the same cut.
  await consultar(`INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO) VALUES (3002, ${CODIGO})`);
  await getAplicInicioAtendimentoEncaminhamento().salvar({
    codigoEncaminhamento: 3002,
    codigoFormacaoEquipe: 8,
  });
  // Recorded after the second visit has begun, the cut belongs to that visit and not to the first
  // referral.
  await cortar();
  expect(await recusaDaReimpressao(Tipo.SuspensaoCorte, id)).toMatch(/^Não é possível reimprimir/);
  // The later referral may print the cut, and the first one may still print a bill. Undefined
  // means that there is no refusal.
  for (const [tipo, ordem] of [
    [Tipo.SuspensaoCorte, 3002],
    [Tipo.Corte, id],
  ])
    expect(await recusaDaReimpressao(tipo, ordem)).toBeUndefined();
});

// The connection and the two inspections have two papers, and either may be asked for without the
// outcome being given in the record.
test.each<[registro: string, registrar: () => Promise<unknown>, ...papeis: Tipo[]]>([
  ['a cut', cortar, Tipo.SuspensaoCorte],
  ['a term', notificar(1), Tipo.TermoNotificacao],
  ['an exchange', trocarMedidor(0, 0), Tipo.TrocaMedidor],
  ['a connection', ligar({}), Tipo.PedidoLigacaoAprovacao, Tipo.PedidoLigacaoReprovacao],
  [
    'a standard’s inspection',
    vistoriarPadrao({}),
    Tipo.VistoriaPadraoMedicaoAprovacao,
    Tipo.VistoriaPadraoMedicaoReprovacao,
  ],
  [
    'a connection’s inspection',
    () => getAplicVistoriaPedidoLigacaoConclusaoSolicitacao().gravar(CODIGO, VISTORIA),
    Tipo.VistoriaLigacaoAprovacao,
    Tipo.VistoriaLigacaoReprovacao,
  ],
])(
  'the papers of %s are printed anew until it is taken back, bills always',
  async (_, registrar, ...papeis) => {
    // The order is a suspension in all of these cases, whatever is recorded, so what may be
    // printed hangs on the record and not on the order's origin.
    const id = await ordemDaBeatriz(Origem.Suspensao);
    // recusaDaReimpressao gives a message or undefined. Promise.all keeps the order of the types,
    // so the index of a refusal is also that of its type.
    const reimprimiveis = async () => {
      const recusas = await Promise.all(Tipo.valores.map(tipo => recusaDaReimpressao(tipo, id)));
      return Tipo.valores.filter((__, i) => !recusas[i]);
    };
    const faturas = [Tipo.Corte, Tipo.FaturasDefault, Tipo.FaturasQuenvar, Tipo.FaturasVostrel];
    await registrar();
    // The comparison minds the order, so the types of bills have to come before the others in
    // Tipo.valores.
    expect(await reimprimiveis()).toEqual([...faturas, ...papeis]);
    // Takes the code of the request, whereas the questions before and after it take the id of the
    // referral.
    await getAplicEstorno().limparRegistros(CODIGO);
    expect(await reimprimiveis()).toEqual(faturas);
  },
);

// The last two functions of a case make the paper printable and take that back. Most do so by a
// change in a decision or a field: the exchange, for example, keeps its record and merely gets
// SEM_DATA as the date of the new meter, which counts as no meter placed.
test.each([
  [
    'a risk analysis',
    'it is a crew’s',
    Origem.Consumidor,
    Tipo.APR,
    analisar({ codigoUsuarioApr: 7 }),
    () => getAplicApr().resetAprSolicitacao(CODIGO),
  ],
  [
    'an inspection’s bulletin',
    'the inspection is the crew’s to execute',
    Origem.VistoriaUc,
    Tipo.BoletimInspecaoQuenvar,
    () => getAplicVistoriaUcSolicitacao().decidir(CODIGO, { isExecucao: true }),
    () => getAplicVistoriaUcSolicitacao().decidir(CODIGO, { isExecucao: false }),
  ],
  [
    'the term of a reconnection',
    'the crew says that it has made one',
    Origem.PedidoReligacao,
    Tipo.Religacao,
    () => getAplicReligacaoSolicitacao().gravar(CODIGO, {}),
    () => getAplicReligacaoUnidadeConsumidoraSolicitacao().decidir(CODIGO, { isExecucao: false }),
  ],
  [
    'the notice of an exchange',
    'there is a new meter',
    Origem.AfericaoTrocaMedicaoEmLaboratorio,
    Tipo.TrocaMedidor,
    trocarMedidor(0, 0),
    () => getAplicBoletimAfericaoResultSolicitacao().gravar(CODIGO, { dataColocado: SEM_DATA }),
  ],
])('%s is printed anew only while %s', async (_, __, origem, tipo, registrar, desfazer) => {
  const id = await ordemDaBeatriz(origem);
  await registrar();
  // Asked before and after desfazer, so that the refusal at the end is due to that step and not to
  // something that the order lacked from the start.
  expect(await recusaDaReimpressao(tipo, id)).toBeUndefined();
  await desfazer();
  expect(await recusaDaReimpressao(tipo, id)).toMatch(/^Não é possível reimprimir/);
});
