/*
 * Exercises the general settings screen and the printer screen against a test database, local
 * servers and a simulated printer. The tests work the screens as the crew would, then compare the
 * store and the tables with what should have been saved. The database is opened once and isn't
 * emptied between the two tests, so each looks at tables that the other leaves alone.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';

import { AuthHelper, SistemaHelper } from '@/base/sessao';
import { EnumDestaqueSolicitacao, EnumOperacaoEnvio } from '@/enums';
import { getEstado } from '@/estado/estado';
import { publicarSessao } from '@/estado/sessao';
import { impressora } from '@/platform/impressora.node';
import { SolicitacoesHelper } from '@/services/preferenciasFila';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';
import { abrirTela, apertar, escolher } from '@/testes/tela';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { ConfiguracoesGerais } from './ConfiguracoesGerais';
import { Impressao } from './Impressao';

/**
 * Reads the table itself, so that a test sees what was stored and not what the screen shows.
 */
const impressoras = () =>
  consultar('SELECT NOME, TIPO_IMPRESSAO, CONTRASTE_IMPRESSAO FROM PARAMETROS_IMPRESSAO');

/**
 * Collected here so that afterAll can stop them even if an assertion fails first.
 */
const servidores: Servidor[] = [];

beforeAll(abrirBanco);
afterAll(() => Promise.all(servidores.map(servidor => servidor.parar())));

test('another server ends the session, and what was saved with it stays', async () => {
  servidores.push(await abrirServidor(), await iniciarServidor());
  const [servidor, outro] = servidores;
  await abrirSessao(servidor, 1);
  // The user is an administrator because the shared urlApi field can be edited only by one.
  await consultar(`INSERT INTO USUARIOS (ID, NOME, USUARIO, SENHA, LOGADO, ADMINISTRADOR)
    VALUES (1, 'Joana', 'joana', '', 1, 1)`);
  await AuthHelper.setAutenticado(true);
  await publicarSessao();
  const { unmount } = abrirTela(<ConfiguracoesGerais />, { goBack: jest.fn() });

  await apertar('Emitir som para solicitações emergenciais', 'switch');
  await escolher('Informação de destaque', 'UC');
  fireEvent.change(screen.getByLabelText('URL do servidor'), { target: { value: outro.url } });
  await apertar('SALVAR');

  // The session ends some time after the press, so the test waits for it before it reads the
  // address and the tables.
  await waitFor(() => expect(getEstado().getState().sistema.isAutenticado).toBe(false));
  expect(await SistemaHelper.getApiZelto()).toContain(outro.url);
  // Only the switch that was pressed is 1. The general sound stays 0, and the queued JSON below
  // has to tell the same.
  expect(await consultar('SELECT EMITIR_SOM, EMITIR_SOM_EMERGENCIAL FROM USUARIO_CONFIGS')).toEqual([
    { EMITIR_SOM: 0, EMITIR_SOM_EMERGENCIAL: 1 },
  ]);
  expect(await consultar('SELECT OPERACAO, DADOS FROM LOG_COMUNICACAO_ENVIO_API')).toEqual([
    {
      OPERACAO: EnumOperacaoEnvio.SalvarConfiguracoes,
      DADOS:
        '{"id":1,"emitirSom":false,"emitirSomEmergencial":true,"frequenciaSom":2,"manterConectado":true}',
    },
  ]);
  expect(SolicitacoesHelper.getSolicitacoesInformacaoDestaque()).toBe(EnumDestaqueSolicitacao.UC);
  unmount();
});

test('without a paired printer a search starts at once, and one that does not answer is not taken', async () => {
  // With nothing paired, the menu can only be filled by the search.
  impressora.pareados = [];
  impressora.achados = [
    { nome: '', endereco: '00:01', pareado: false },
    { nome: 'XXRA02', endereco: '00:02', pareado: false },
  ];
  abrirTela(<Impressao />);
  await apertar('Selecionar impressora');
  // Reachability is dropped only after the list was asked for, so what fails is the choice of the
  // printer.
  impressora.alcancavel = false;
  await apertar('XXRA02', 'menuitem');
  await screen.findByText('Falha na comunicação com a impressora');
  await apertar('Ok');
  await waitFor(() => expect(screen.queryByRole('menuitem')).toBeNull());
  // A printer that didn't answer must leave no row behind.
  expect(await impressoras()).toEqual([]);
  await apertar('Imprimir teste');
  await screen.findByText('Falha na comunicação com a impressora');
  await apertar('Ok');

  impressora.alcancavel = true;
  await apertar('Selecionar impressora');
  await apertar('XXRA02', 'menuitem');
  await screen.findByDisplayValue('XXRA02');
  expect(await impressoras()).toEqual([{ NOME: 'XXRA02', TIPO_IMPRESSAO: 1, CONTRASTE_IMPRESSAO: 0 }]);
  await apertar('Imprimir teste');
  // Exactly one program has arrived: the earlier test print, which failed, must have sent none.
  await waitFor(() => expect(impressora.programas).toHaveLength(1));

  impressora.semPapel = true;
  await apertar('Imprimir teste');
  await screen.findByText(/Verifique o papel/);
});
