import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import { EnumInformarAPR, EnumSolicitacoesOrigem } from '@/enums';
import { despachar, type Despacho } from '@dev/encaminhamentos';
import type { Servidor } from '@dev/servidor';

import { abrirEquipe, receber, recebidas, type Equipe } from './equipe';
import { semSinal } from './navegador';

let equipe: Equipe;
let servidor: Servidor;
let encerrar: () => Promise<void>;
/** The first order asks for the network map. */
let temMapa = false;

before(async () => {
  ({ equipe, servidor, encerrar } = await abrirEquipe());
  await equipe.comecarTurno(servidor.url);
});
after(() => encerrar());

const processoDe = ({ solicitacao }: Despacho) => `Processo: ${solicitacao?.codigoProcessoVisual}`;

/** All that the back office has got of an order, as soon as the operation is among it. */
const relatadas = ({ solicitacao }: Despacho, operacao: string) =>
  receber(servidor, operacao, solicitacao?.codigoProcesso);

function chamar(chamado: object): Despacho {
  const origem = EnumSolicitacoesOrigem.Consumidor;
  const [despacho] = despachar(servidor.estado, [{ origem, abertoHa: 60, ...chamado }]);
  Object.assign(despacho.solicitacao!, { informarApr: EnumInformarAPR.Nao });
  return despacho;
}

async function partir(despacho: Despacho) {
  await equipe.tocar(processoDe(despacho));
  if (!temMapa) {
    await equipe.botao('Sincronizar').click();
    await equipe.botao('Voltar para inicio encaminhamento').last().click();
    temMapa = true;
  }
  await equipe.botao('Iniciar').click();
  await equipe.botao('Deslocar-se').click();
  await equipe.botao('Marcar chegada').waitFor();
}

async function relatar(observacao: string) {
  await equipe.escolher('Condição climática', 'Chuvas', 'menuitem');
  await equipe.efetuar('ELO FUSÍVEL');
  await equipe.campo('Observação').fill(observacao);
}

test('an outage is done without a signal and through two restarts, and the back office gets all of it', async () => {
  const { botao, campo, pagina, ver } = equipe;
  const queda = chamar({ quedaEnergia: true });
  await partir(queda);
  await relatadas(queda, 'IniciarAtendimentoSolicitacao');

  await semSinal(pagina, servidor.url, true);
  const km = Number(await campo('Quilometragem final').inputValue()) + 12;
  await campo('Quilometragem final').fill(`${km}`);
  await equipe.reabrir();
  await equipe.tocar(processoDe(queda));
  assert.equal(await campo('Quilometragem final').inputValue(), `${km}`);
  await botao('Marcar chegada').click();

  await botao('PRÓXIMA ETAPA').click();
  await botao('Avançar').click();
  await relatar('Troca de elo');
  await botao('Mais opções').click();
  await equipe.tocar('Observação Adicional');
  await campo('Observação').last().fill('Portão azul');
  await equipe.reabrir();
  await equipe.tocar(processoDe(queda));
  await ver('Isto ainda não foi salvo.');
  assert.equal(await campo('Observação').last().inputValue(), 'Portão azul');
  await botao('SALVAR').click();
  await botao('SALVAR').waitFor({ state: 'detached' });
  assert.equal(await campo('Observação').inputValue(), 'Troca de elo');
  await botao('Concluir').click();
  await botao('Avançar').click();

  await botao('RETORNAR PARA EMPRESA').click();
  await campo('Quilometragem final').fill(`${km + 8}`);
  await botao('Finalizar').click();
  await ver('Nenhuma solicitação em execução no momento.');
  assert.equal(recebidas(servidor, queda.solicitacao?.codigoProcesso).length, 1);

  await semSinal(pagina, servidor.url, false);
  const todas = await relatadas(queda, 'ConclusaoSolicitacao');
  assert.deepEqual(
    todas.map(({ nome }) => nome),
    [
      'IniciarAtendimentoSolicitacao',
      'InformarChegadaLocal',
      'AtualizacaoSituacaoEncaminhamento',
      'AtualizacaoSituacaoEncaminhamento',
      'ConclusaoSolicitacao',
    ],
  );
  const relatorio = todas.at(-1)?.dados;
  assert.equal(relatorio.observacao, 'Troca de elo');
  assert.equal(relatorio.observacaoAdicional, 'Portão azul');
  assert.equal(relatorio.servicosEfetuados.length, 1);
  assert.deepEqual([relatorio.kmChegadaLocal, relatorio.kmChegada], [km, km + 8]);
});

test('a crew that helps goes straight on to its next service', async () => {
  const ajuda = chamar({ auxilio: true });
  await partir(ajuda);
  await equipe.botao('Marcar chegada').click();
  await relatar('Apoio');
  await equipe.botao('Concluir').click();
  await equipe.botao('Avançar').click();
  await equipe.botao('ATENDER PRÓXIMO SERVIÇO').click();
  await equipe.ver('Nenhuma solicitação em execução no momento.');

  const todas = await relatadas(ajuda, 'SolicitacaoEquipeAuxiliar');
  assert.deepEqual(
    todas.map(({ nome }) => nome),
    ['AtualizacaoSituacaoEncaminhamento', 'AtualizacaoSituacaoEncaminhamento', 'SolicitacaoEquipeAuxiliar'],
  );
  assert.equal(todas.at(-1)?.dados.encerrado, 'S');
});

test('a request from the field that was not sent yet opens again with the home screen', async () => {
  const { botao, campo, pagina } = equipe;
  await botao('Adicionar').click();
  await pagina.getByText('Solicitação', { exact: true }).click();
  await campo('Requerente').fill('Rosa');
  await equipe.reabrir();
  assert.equal(await campo('Requerente').inputValue(), 'Rosa');
  await botao('Voltar').click();
  await equipe.reabrir();
  await equipe.ver('Nenhuma solicitação em execução no momento.');
  assert.equal(await campo('Requerente').count(), 0);
});

test('a reversal leaves nothing behind', async () => {
  const { botao, campo } = equipe;
  const outra = chamar({});
  await partir(outra);
  const km = await campo('Quilometragem final').inputValue();
  await botao('Marcar chegada').click();
  await equipe.campo('Observação').fill('Engano');
  await botao('Mais opções').click();
  await equipe.tocar('Estornar');
  await botao('Sim').click();
  await equipe.ver('Nenhuma solicitação em execução no momento.');
  await relatadas(outra, 'EstornoDeAtendimento');

  await partir(outra);
  assert.equal(await campo('Quilometragem final').inputValue(), km);
  await botao('Marcar chegada').click();
  assert.equal(await campo('Observação').inputValue(), '');
});
