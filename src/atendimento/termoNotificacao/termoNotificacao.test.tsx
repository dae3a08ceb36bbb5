/*
 * Drives the notification screen through its visible buttons against a test database, with printer
 * and location as plain objects that the tests write to. Each test receives an order, works the
 * screen and then compares what paraConclusao, the table or the printed programs hold. Database
 * and printer are reset before each test but gps.posicao is not, so each test sets it before
 * opening the screen.
 */
import { screen, waitFor } from '@testing-library/react';

import { onAssembleStep } from '@/atendimento/acoesEtapas';
import { IniciarEncaminhamentoProvider } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { EnumEtapas, EnumSolicitacoesOrigem } from '@/enums';
import { getEstado } from '@/estado/estado';
import { impressora } from '@/platform/impressora.node';
import { gps } from '@/platform/localizacao.node';
import { getAplicParametrosImpressao } from '@/printing/parametrosImpressao';
import { formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar, digitar } from '@/testes/tela';

import { ModalSoliciticaoTermoNotificacao } from './ModalSoliciticaoTermoNotificacao';
import { getAplicTermoNotificacaoSolicitacoes } from './termoNotificacao';

const goBack = jest.fn();

const abrir = () =>
  abrirTela(
    <IniciarEncaminhamentoProvider codigoEncaminhamento={3001}>
      <ModalSoliciticaoTermoNotificacao />
    </IniciarEncaminhamentoProvider>,
    { goBack },
  );

async function escolherItem(item: string) {
  await apertar('Pesquisar Termo de notificação');
  // An item in the list has a Remover button that carries its name as well. The lookahead skips
  // labels that begin with Remover, so the press lands on the search result.
  await apertar(new RegExp(`^(?!Remover).*${item}`));
}

async function adicionar(item: string) {
  await escolherItem(item);
  await apertar('Adicionar');
}

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  await formarEquipe();
  goBack.mockClear();
  Object.assign(impressora, { ligada: true, programas: [] });
  // Poste is inactive, yet the tests pick it, so the search has to offer inactive items too.
  await consultar(
    `INSERT INTO ITENS_TERMO_NOTIFICACAO (ID, DESCRICAO, ATIVO) VALUES (5, 'Poda', 1), (6, 'Poste', 0)`,
  );
});

test('a term that is corrected indoors keeps its place, and reaches the server once', async () => {
  const { solicitacao } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Consumidor });
  const termo = () => getAplicTermoNotificacaoSolicitacoes().paraConclusao(solicitacao.id);
  gps.posicao = { latitude: -25.5, longitude: -49.25 };
  const tela = abrir();
  await apertar('Imprimir');
  await screen.findByText('Os termos de notificação ainda não foi preenchido');
  await apertar('Ok');
  await adicionar('Poda');
  // The second Poda must not count twice: the codigoItens expected at the end hold 5 once.
  await adicionar('Poda');
  await adicionar('Poste');
  await apertar('Remover Poste');
  await digitar('Observação', 'Galhos na rede');
  // Two presses with no wait between them must lead to a single goBack.
  await Promise.all([apertar('SALVAR'), apertar('SALVAR')]);
  await screen.findByText('Deseja imprimir o termo de notificação?');
  await apertar('Não');
  await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
  tela.unmount();

  // Location and printer are both gone for the second visit. The term must still keep the
  // coordinates of the first, and a print that can't start must not call goBack again, so its
  // count stays at 1.
  gps.posicao = undefined;
  impressora.ligada = false;
  abrir();
  await screen.findByText(/Não foi possível localizar no mapa/);
  await apertar('Ok');
  await adicionar('Poste');
  await apertar('SALVAR');
  await apertar('Sim');
  await screen.findByText('Por favor ligue o bluetooth');
  expect(goBack).toHaveBeenCalledTimes(1);
  expect(await consultar('SELECT ID FROM SOLICITACOES_TERMO_NOTIFICACAO')).toHaveLength(1);
  expect(await termo()).toEqual({
    numeroNotificacao: solicitacao.codigoProcesso,
    data: expect.stringMatching(/^\d\d\/\d\d\/\d{4} \d\d:\d\d:\d\d$/),
    latitude: -25.5,
    longitude: -49.25,
    observacao: 'Galhos na rede',
    codigoItens: [5, 6],
  });
});

test('who only looks at a term leaves its hour and place; one that changes after the departure has none', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Consumidor });
  const termos = getAplicTermoNotificacaoSolicitacoes();
  const termo = () => termos.paraConclusao(ordem.codigoZTSolicitacao);
  await termos.emitir(ordem.solicitacao, '', [5], { latitude: -25.5, longitude: -49.25 });
  // An old hour is written straight to the table so that a later save shows as a different data.
  // The formatted time goes down to the second, and without this two saves within one second would
  // look equal.
  await consultar("UPDATE SOLICITACOES_TERMO_NOTIFICACAO SET DATA = '2026-03-02 12:00:00.000'");
  const antes = await termo();
  getEstado().dispatch(await onAssembleStep(ordem, [EnumEtapas.PartidaFinal]));
  const salvar = async () => {
    await apertar('SALVAR');
    await screen.findByText('Deseja imprimir o termo de notificação?');
    await apertar('Não');
  };
  // The position moves before the screen opens, so a save that rewrote the untouched term would
  // show in its coordinates.
  gps.posicao = { latitude: -25.75, longitude: -49.5 };
  const olhado = abrir();
  await screen.findByText('Poda');
  await salvar();
  expect(await termo()).toEqual(antes);
  olhado.unmount();

  gps.posicao = undefined;
  abrir();
  await apertar('Ok');
  // Poste is chosen but Adicionar isn't pressed. Saving takes the pending choice too, hence the 6
  // in the expected list.
  await escolherItem('Poste');
  await salvar();
  const mudado = await termo();
  expect(mudado).toMatchObject({ latitude: 0, longitude: 0, codigoItens: [5, 6] });
  expect(mudado?.data).not.toBe(antes?.data);
});

test('the paper says what the list says, which is saved before', async () => {
  const { solicitacao } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Consumidor });
  const termos = getAplicTermoNotificacaoSolicitacoes();
  await getAplicParametrosImpressao().salvar({ nome: 'A', endereco: 'AC:3F' });
  gps.posicao = { latitude: -25.5, longitude: -49.25 };
  // Rejects the first emitir alone; the next call reaches the real method. This works because the
  // screen gets the same instance from the getter as the test does.
  const falha = jest.spyOn(termos, 'emitir').mockRejectedValueOnce(new Error('disk full'));
  abrir();
  await adicionar('Poda');
  await apertar('Imprimir');
  await screen.findByText('disk full');
  await apertar('Ok');
  // A failed save must stop the print, so the paper can't show a list that isn't stored.
  expect(impressora.programas).toEqual([]);

  await apertar('Imprimir');
  await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
  expect(impressora.programas).toEqual([expect.stringContaining(' Poda ')]);
  expect(await termos.paraConclusao(solicitacao.id)).toMatchObject({ codigoItens: [5] });
  expect(falha).toHaveBeenCalledTimes(2);
});
