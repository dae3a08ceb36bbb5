/*
 * Drives the inspection of a connection through the rendered assistant, with a test database
 * behind it, and checks what paraConclusao reports afterwards. Both tests start with
 * receberExecutada, which empties the database, receives an order and decides that its inspection
 * is executed, so that the assistant opens on the detail step. From there they act by labels and
 * button texts, wait for the active step in the global store and read the records through the
 * application's own accessors. The stages of the first test share one order and build on what the
 * stage before has left.
 */
import { cleanup, fireEvent, screen, waitFor } from '@testing-library/react';

import { IniciarEncaminhamentoProvider } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { grupoFeito } from '@/atendimento/fluxoEtapas';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumEtapas, EnumSolicitacoesOrigem as Origem, EnumTipoEtapa } from '@/enums';
import { getEstado } from '@/estado/estado';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { abrirAssistente, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar, digitar, escolher } from '@/testes/tela';

import {
  ModalNovoTransformadorCorrentePotencial,
  ModalNovoTransformadorServico,
} from './ModaisTransformador';
import { getAplicPedidoLigacaoConclusaoSolicitacao } from './pedidoLigacao';
import {
  getAplicExecucaoVistoriaPedidoLigacaoSolicitacao,
  getAplicVistoriaPedidoLigacaoConclusaoSolicitacao,
} from './vistoriaLigacao';

/**
 * The step is polled, not read once, because a press may return before the store has moved on.
 */
const esperarEtapa = (etapa: EnumEtapas) =>
  waitFor(() => expect(getEstado().getState().etapas.ActiveStep).toBe(etapa));

/**
 * Built afresh from the records at each call, so it tells what has been stored, not what the form
 * holds; null means that the request has no inspection.
 */
const relato = ({ solicitacao }: Encaminhamento) =>
  getAplicVistoriaPedidoLigacaoConclusaoSolicitacao().paraConclusao(solicitacao);

/**
 * The execution is decided on the record itself, without a screen, and before the assistant opens.
 */
async function receberExecutada(origem: Origem): Promise<Encaminhamento> {
  await esvaziarBanco();
  await formarEquipe();
  await getAplicParametrosComerciais().salvar({ lancarResultadoBoletim: true });
  const ordem = await receberOrdem({ origem });
  await getAplicExecucaoVistoriaPedidoLigacaoSolicitacao().decidir(ordem.codigoZTSolicitacao, {
    isExecucao: true,
  });
  await abrirAssistente(ordem, EnumEtapas.Detalhamento, EnumTipoEtapa.Detalhamento);
  return ordem;
}

beforeAll(abrirBanco);

test('a connection made at the inspection goes with it, whatever the crew decides next', async () => {
  const ordem = await receberExecutada(Origem.VistoriaLigacaoNova);
  const codigo = ordem.codigoZTSolicitacao;
  const decisao = getAplicExecucaoVistoriaPedidoLigacaoSolicitacao();
  const ligacao = getAplicPedidoLigacaoConclusaoSolicitacao();
  const efetuada = 'Ligação efetuada na vistoria';

  fireEvent.click(await screen.findByRole('switch', { name: efetuada }));
  // Just the last three labels are compared, which pins the end of the form and its order and
  // leaves the fields before them free to change.
  const rotulos = screen.getAllByRole('textbox').map(campo => campo.getAttribute('aria-label'));
  expect(rotulos.slice(-3)).toEqual(['Disjuntor, Proteção medição', 'Local da medição', 'Observação']);
  await digitar('Conectores', 'dois, de cunha');
  await apertar('Avançar');
  await esperarEtapa(EnumEtapas.Ligacao);
  // Only the named fields are compared. The 0 is what an approval reports as its situation; the
  // refusal further down reports 1.
  expect(await relato(ordem)).toMatchObject({
    conectores: 'dois, de cunha',
    ligacaoEfetuadaVistoria: 'S',
    codigoFormacaoCaboAereo: '',
    situacaoVistoria: 0,
  });

  // A connection is written by hand so that there is something to lose. The next click turns the
  // stored switch off, and the approval that follows must delete the record.
  await ligacao.gravar(codigo, { ramal: 1 });
  await apertar('Detalhamento');
  fireEvent.click(await screen.findByRole('switch', { name: efetuada }));
  await apertar('Avançar');
  await apertar('Não');
  await esperarEtapa(EnumEtapas.Conclusao);
  expect(await ligacao.ler(codigo)).toBeNull();

  // Whatever happens to the app once it has begun to save, the connection is still to be told of.
  jest
    .spyOn(getAplicVistoriaPedidoLigacaoConclusaoSolicitacao(), 'aprovar')
    .mockRejectedValueOnce(new Error('Sem espaço'));
  // The rejection holds for one call, and its message comes up in a dialog that has to be closed
  // before the test goes on.
  await apertar('Detalhamento');
  fireEvent.click(await screen.findByRole('switch', { name: efetuada }));
  await apertar('Avançar');
  await screen.findByText('Sem espaço');
  await apertar('Ok');
  // The group must count as not done although aprovar has failed, so reopening it can't hang on a
  // successful save.
  expect(grupoFeito(getEstado().getState().etapas.RequestSteps, EnumTipoEtapa.PedidoLigacao)).toBe(false);

  // The approval before has deleted the connection. Without a new one, the check for null after
  // the refusal would prove nothing.
  await ligacao.gravar(codigo, { ramal: 1 });
  await decisao.reprovar(codigo, { codigoMotivoReprovacao: 4, obsReprovacao: 'Sem poste' });
  expect(await ligacao.ler(codigo)).toBeNull();
  // The '0' comes from the values that a refused inspection gets; it has replaced 'dois, de
  // cunha'.
  expect(await relato(ordem)).toMatchObject({
    conectores: '0',
    situacaoVistoria: 1,
    codigoMotivoReprovacao: 4,
  });
  // Deciding for execution again drops the refused inspection, so the report is null and not a
  // mixture of both decisions.
  await decisao.decidir(codigo, { isExecucao: true });
  expect(await relato(ordem)).toBeNull();
});

test('the transformers of a high-voltage installation are numbered and reported', async () => {
  const ordem = await receberExecutada(Origem.VistoriaLigacaoNovaAltaTensao);
  expect(screen.queryByText('Ligação efetuada na vistoria')).toBeNull();
  await apertar('Avançar');
  await esperarEtapa(EnumEtapas.TransformadorServico);
  await screen.findByText('Não há nenhum transformador de serviço.');
  // The assistant has to go first: screen searches the whole document, and its fields and buttons
  // would be found next to those of the windows.
  cleanup();

  // Opens a window by itself, fills it in and saves. The second press on SALVAR must not add a
  // transformer; the counts and numbers checked at the end would show it.
  const adicionar = async (Janela: typeof ModalNovoTransformadorServico, preencher: () => Promise<void>) => {
    const goBack = jest.fn();
    const janela = abrirTela(
      <IniciarEncaminhamentoProvider codigoEncaminhamento={ordem.id}>
        <Janela />
      </IniciarEncaminhamentoProvider>,
      { goBack },
    );
    await preencher();
    await apertar('SALVAR');
    await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
    // While the window closes, its button can still be pressed.
    await apertar('SALVAR');
    janela.unmount();
  };
  const servico = async () => {
    for (const campo of ['Marca', 'Potência', 'Tensão primária', 'Tensão secundária'])
      await digitar(campo, 'X');
    // Typed with a comma, the number comes back with a point: '12.5' on the list and in the
    // report.
    await digitar('Nº fábrica', '12,5');
    await digitar('Nº companhia', '7');
  };
  // The same data twice on purpose: codigoSequencial alone tells the two apart in the report.
  await adicionar(ModalNovoTransformadorServico, servico);
  await adicionar(ModalNovoTransformadorServico, servico);
  await adicionar(ModalNovoTransformadorCorrentePotencial, async () => {
    await digitar('Nº do equipamento', '44');
    await digitar('Relação', '20');
    await escolher('Tipo', 'Potencial');
  });
  await abrirAssistente(
    ordem,
    EnumEtapas.TransformadorServico,
    EnumTipoEtapa.VistoriaPedidoLigacaoTransformador,
  );
  expect(await screen.findAllByText('12.5')).toHaveLength(2);

  await apertar('Avançar');
  await esperarEtapa(EnumEtapas.TransformadorCorrentePotencial);
  await screen.findByText('Potencial');
  await apertar('Avançar');
  await esperarEtapa(EnumEtapas.Conclusao);
  await apertar('Não');

  const deServico = {
    marca: 'X',
    numeroCia: '7',
    numeroFabrica: '12.5',
    potencia: 'X',
    tensaoPrimaria: 'X',
    tensaoSecundaria: 'X',
  };
  // The two lists are numbered separately, 1 and 2 for the service transformers and 1 again for
  // the other one. 'Potencial', as chosen on the screen, is reported as 'P'.
  expect(await relato(ordem)).toMatchObject({
    codigoUc: ordem.solicitacao.codigoUc,
    transformadorDeServico: [
      { codigoSequencial: 1, ...deServico },
      { codigoSequencial: 2, ...deServico },
    ],
    transformadorDeCorrente: [{ codigoSequencial: 1, numeroEquipto: '44', relacao: '20', tipo: 'P' }],
  });
});
