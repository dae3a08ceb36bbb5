/*
 * Walks one inspection order through the whole change of mind: the crew rejects the standard, then
 * opens the step again, executes it, fills in the installation and finally corrects one field.
 * After each stage it reads what paraConclusao would report and compares it with the expected
 * stage or report. The stages share one database and one order, so each depends on what the
 * previous one stored and they cannot be reordered. The clock is fixed because two of the reported
 * dates come from it.
 */
import { screen, waitFor } from '@testing-library/react';

import { IniciarEncaminhamentoProvider } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { EnumEtapas, EnumSolicitacoesOrigem, EnumTipoEtapa } from '@/enums';
import { getEstado } from '@/estado/estado';
import { rascunhoDe } from '@/estado/rascunhos';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { abrirAssistente, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirTela, apertar, digitar, escolher } from '@/testes/tela';
import { ModalReprovacaoPadrao } from '@/visita/ModalReprovacao';

import { getAplicVistoriaPadraoMedicaoConclusaoSolicitacao } from './vistoriaPadrao';

/**
 * Reads the store afresh on each call, so an assertion sees the step that is active at that
 * moment.
 */
const etapaAtiva = () => getEstado().getState().etapas.ActiveStep;

test('a standard that was rejected and then inspected after all is reported as approved', async () => {
  // Date stands still until setSystemTime, while setTimeout and setInterval stay real so that
  // waitFor and the findBy queries can go on polling.
  jest.useFakeTimers({ now: new Date('2026-03-02T23:30:00'), doNotFake: ['setTimeout', 'setInterval'] });
  await abrirBanco();
  await formarEquipe();
  await getAplicParametrosComerciais().salvar({ lancarResultadoBoletim: true });
  await consultar("INSERT INTO MOTIVOS_REPROVACAO_VISTORIA (ID, DESCRICAO) VALUES (4, 'Sem aterramento')");
  await consultar("INSERT INTO FORMACAO_CABO (ID, DESCRICAO) VALUES ('2', 'Duplex')");
  await consultar("INSERT INTO MATERIAL_CABO (ID, DESCRICAO) VALUES ('AL', 'Alumínio')");
  await consultar("INSERT INTO BITOLA_CABO (ID, DESCRICAO) VALUES ('02', '2 AWG')");
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.VistoriaPadraoMedicao });
  // A function and not a value: the stored row changes between stages, and each call reads it
  // again.
  const relato = () =>
    getAplicVistoriaPadraoMedicaoConclusaoSolicitacao().paraConclusao(ordem.codigoZTSolicitacao);
  const digitadoNaConclusao = rascunhoDe(ordem.id, EnumEtapas.Conclusao);
  // A draft of the conclusion typed before the decision, to see further down which part of it
  // outlives the rejection.
  await digitadoNaConclusao.gravar({ continuidadeObra: true, observacao: 'Portão azul' });
  const navigate = jest.fn();

  const decisao = await abrirAssistente(
    ordem,
    EnumEtapas.VistoriaPadraoMedicao,
    EnumTipoEtapa.ConfirmarBoletim,
    { navigate },
  );
  await apertar('CANCELAR');
  expect(navigate).toHaveBeenCalledWith('ModalReprovacaoPadrao', undefined);
  // The assistant only asked for navigation through the mock, so it is unmounted here and the
  // rejection window is rendered by hand.
  decisao.unmount();

  const janela = abrirTela(
    <IniciarEncaminhamentoProvider codigoEncaminhamento={ordem.id}>
      <ModalReprovacaoPadrao />
    </IniciarEncaminhamentoProvider>,
    { goBack: jest.fn() },
  );
  await apertar('SALVAR');
  await screen.findByText('Informe a observação');
  // The refused save must leave no row behind; the missing observation is caught before anything
  // is stored.
  expect(await relato()).toBeNull();
  await escolher('Motivo reprovação', /Sem aterramento/, 'button');
  await digitar('Observação', 'Falta a haste');
  await apertar('SALVAR');
  await apertar('Não');
  expect(etapaAtiva()).toBe(EnumEtapas.Conclusao);
  // The clock read 23:30 local time, and the expected value is 23:30 with a Z: the wall-clock time
  // is kept as if it were UTC, not shifted by the zone.
  expect(await relato()).toMatchObject({
    naturezaLigacao: 'O',
    codigoMotivoReprovacao: 4,
    observacaoReprovacao: 'Falta a haste',
    dataReprovacao: new Date('2026-03-02T23:30:00.000Z'),
    situacaoVistoria: 2,
  });
  // Rejecting removes continuidadeObra from the draft but keeps the text the crew typed.
  expect(await digitadoNaConclusao.ler()).toEqual({ observacao: 'Portão azul' });
  janela.unmount();

  await abrirAssistente(ordem, EnumEtapas.VistoriaPadraoMedicao, EnumTipoEtapa.ConfirmarBoletim);
  await apertar('EXECUTAR');
  await waitFor(() => expect(etapaAtiva()).toBe(EnumEtapas.Detalhamento));
  // Choosing to execute withdraws the rejection at once, so until the details are saved there is
  // nothing to report.
  expect(await relato()).toBeNull();

  // Text that is not a number counts as not filled in, which is why Conectores appears among the
  // refused fields below.
  await digitar('Conectores', 'dois');
  await apertar('Avançar');
  const refused = ['Formação de cabo', 'Material de cabo', 'Bitola de cabo', 'Conectores'];
  await screen.findByText(refused.map(name => `O campo "${name}" é obrigatório.`).join(' '));
  await apertar('Ok');
  await escolher('Formação de cabo', /Duplex/, 'button');
  await escolher('Material cabo', /Alumínio/, 'button');
  await escolher('Bitola cabo', /2 AWG/, 'button');
  // Both decimals are typed with a comma. The length is reported as the number 12.5, the
  // connectors as the string '2.5'.
  await digitar('Comp. do Condutor', '12,5');
  await digitar('Conectores', '2,5');
  await apertar('Avançar');
  await apertar('Não');
  expect(etapaAtiva()).toBe(EnumEtapas.Conclusao);
  // The complete report of an approved inspection. The rejection fields hold their neutral values
  // (code 0, empty text, 1 January 1900), which shows that nothing of 'Falta a haste' is left.
  // Fields nobody filled in are a single blank, not an empty string.
  const report = {
    naturezaLigacao: 'L',
    redeSecundariaDistribuicao: 'A',
    redeSecundariaBitola: ' ',
    ramalLigacaoAereo: 'C',
    comprimentoCondutorAereo: 12.5,
    condutorBitolaAereo: ' ',
    conectores: '2.5',
    ramalEntrada: 'A',
    tipoCondutorEntrada: 'F',
    condutorBitolaEntrada: ' ',
    eletroduto: '0',
    eletrodutoUC: '0',
    entradaMedicaoUC: '0',
    saidaCargaUC: '0',
    sustentacaoFerragens: 'P',
    bitolaSustFerragens: ' ',
    padraoPopular: 'L',
    protecaoGeralChave: ' ',
    protecaoGeralFusivel: ' ',
    protecaoGeralDisjuntor: ' ',
    localMedicao: ' ',
    protecaoMedicaoFusivel: ' ',
    protecaoMedicaoDisjuntor: ' ',
    protecaoMedicaoFusivel2: ' ',
    protecaoMedicaoDisjuntor2: ' ',
    observacaoTecnica: 'Padrão construído em outro local',
    codigoMotivoReprovacao: 0,
    observacaoReprovacao: '',
    dataReprovacao: new Date(1900, 0, 1),
    situacaoVistoria: 1,
    dataVistoria: '2026-03-02T23:30:00.000Z',
    observacao: ' ',
    trocaEfetuadaVistoria: 'N',
    codigoFormacaoCaboAereo: '2',
    codigoMaterialCaboAereo: 'AL',
    codigoBitolaCaboAereo: '02',
    transformadorDeServico: [],
    transformadorDeCorrente: [],
  };
  // Comparing the serialised text also checks the order of the keys and that none is missing or
  // added, which toEqual would not do for order or undefined values. Dates are compared in their
  // ISO form.
  expect(JSON.stringify(await relato(), null, 1)).toBe(JSON.stringify(report, null, 1));

  // The correction is made the next morning, so a date taken again from the clock would show up as
  // 3 March in the comparison.
  jest.setSystemTime(new Date('2026-03-03T08:00:00'));
  await apertar('Detalhamento');
  await digitar('Local da medição', 'Muro');
  await apertar('Avançar');
  await waitFor(async () => expect(await relato()).toMatchObject({ localMedicao: 'Muro' }));
  // Spreading report first keeps localMedicao in its original position, so the text differs in
  // that value alone and dataVistoria must still be 2 March, 23:30.
  expect(JSON.stringify(await relato(), null, 1)).toBe(
    JSON.stringify({ ...report, localMedicao: 'Muro' }, null, 1),
  );
});
