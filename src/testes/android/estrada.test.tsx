import { act, render } from '@testing-library/react-native';
import { AccessibilityInfo, BackHandler, DeviceEventEmitter } from 'react-native';

import { App } from '@/app/App';
import { compor } from '@/app/composicao';
import { TAREFA_SINCRONISMO } from '@/app/tarefaSincronismo';
import { gps } from '@/platform/localizacao.node';
import { chamados } from '@dev/dados/solicitacoes';
import { usuarios } from '@dev/dados/usuarios';
import { despachar } from '@dev/encaminhamentos';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { apertar, conferir, escolher, escrever, ver } from './aparelho';

/** The entries of the drawer, each with a text of its page. */
const MENU: [entrada: RegExp, conteudo: RegExp][] = [
  [/Histórico de Solicitações/, /Histórico de solicitações/],
  [/Histórico de Deslocamentos/, /Histórico de deslocamentos/],
  [/Listas/, /Funcionários/],
  [/Logs Comunicação/, /Pendentes/],
  [/Consultar Parâmetros/, /Comerciais/],
  [/Consultar Formação/, /Reestruturar/],
  [/Sobre/, /Versão do App/],
];

const agenda = jest.requireMock<{ default: Record<string, jest.Mock> }>(
  'react-native-background-fetch',
).default;
const avisos = [jest.spyOn(console, 'error'), jest.spyOn(console, 'warn')];
let servidor: Servidor;

beforeAll(async () => {
  servidor = await iniciarServidor();
  gps.posicao = { latitude: -28.7, longitude: -49.3 };
  // What still moves once the test has ended would complain.
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);
  compor();
});
/** The app's clock would go on in the tests that follow. */
const relogios = jest.spyOn(globalThis, 'setInterval');
afterAll(async () => {
  for (const { value } of relogios.mock.results) clearInterval(value);
  // So would the run that it has begun.
  await new Promise(resolve => setTimeout(resolve, 500));
  await servidor.parar();
});

test('the crew walks through the whole app on the components of Android', async () => {
  const { unmount } = render(<App />);
  await escrever('URL do servidor', servidor.url);
  conferir();
  await apertar('Avançar');
  await escrever('E-mail', usuarios[0].usuario);
  await escrever('Senha', usuarios[0].senha);
  conferir();
  await apertar('Entrar');

  await escolher('Unidade Móvel', /UM 07/);
  conferir();
  await apertar('SALVAR');

  await escolher('Veículo', /Camionete 4x4 01/);
  await escolher('Motivo', /Início de turno/);
  await escolher('Equipe', /Comercial 01/);
  await apertar('Adicionar funcionários');
  for (const nome of [/Adriano Almeida Ferreira/, /Bruna Barbosa Gonçalves/]) await apertar(nome, 'checkbox');
  await apertar('Confirmar');
  await apertar(/^Eletricista, Adriano/, 'checkbox');
  await apertar(/^Motorista, Bruna/, 'checkbox');
  conferir();
  await apertar('Formar');
  await ver('Fila de execução');

  // The app isn't in front here, and no run has armed an alarm yet.
  const armado = expect.objectContaining({ taskId: TAREFA_SINCRONISMO });
  expect(agenda.scheduleTask).toHaveBeenCalledWith(armado);
  // The system wakes the app, which brings the new orders and asks to be woken again.
  const [ordem] = despachar(servidor.estado, chamados(12));
  const [, aoDisparar] = agenda.configure.mock.calls[0];
  const reserva = 'task.background.reserve';
  await act(async () => {
    const rodada = aoDisparar(TAREFA_SINCRONISMO);
    // This alarm wakes the app if the system ends it now.
    expect(agenda.scheduleTask).toHaveBeenLastCalledWith(expect.objectContaining({ taskId: reserva }));
    await rodada;
  });
  await ver(`Processo: ${ordem.solicitacao?.codigoProcessoVisual}`);
  conferir();
  expect(agenda.stop).toHaveBeenLastCalledWith(reserva);
  expect(agenda.scheduleTask.mock.lastCall?.[0]).toMatchObject({
    taskId: TAREFA_SINCRONISMO,
    periodic: false,
  });
  const [terminada, armada] = [agenda.finish, agenda.scheduleTask].map(
    ({ mock }) => mock.invocationCallOrder,
  );
  expect(terminada.at(-1)).toBeLessThan(Number(armada.at(-1)));

  const sair = jest.spyOn(BackHandler, 'exitApp').mockReturnValue();
  await apertar('Configurar fila');
  await ver('Aplicar');
  conferir();
  await act(async () => void DeviceEventEmitter.emit('hardwareBackPress'));
  expect(sair).not.toHaveBeenCalled();

  await apertar('Adicionar');
  await apertar('Deslocamento avulso', 'menuitem');
  await ver('Fim Deslocamento');
  conferir();
  await act(async () => void DeviceEventEmitter.emit('hardwareBackPress'));

  for (const [entrada, conteudo] of MENU) {
    await apertar(entrada, 'button', -1);
    await ver(conteudo);
    conferir();
  }

  await apertar('Sair');
  await apertar('Sim');
  await escolher('Motivo Encerramento Equipe', /Fim de turno/);
  await apertar('Encerrar');
  await apertar('Sim');
  await ver('Entrar');
  expect(avisos.flatMap(({ mock }) => mock.calls)).toEqual([]);
  unmount();
});
