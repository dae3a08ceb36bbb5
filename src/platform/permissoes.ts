import { ActivityAction, startActivityAsync } from 'expo-intent-launcher';
import { Linking, PermissionsAndroid, Platform, type Permission, type PermissionStatus } from 'react-native';

import { armazenamento } from './armazenamento';
import { ateVoltar, emAtividadeDoApp, pedirPermissao } from './atividade';
import { PACOTE } from './configuracao';
import { pedirPermissaoNotificacoes } from './notificacoes';
import { registrarErro } from './relatorioErros';

const { PERMISSIONS, RESULTS } = PermissionsAndroid;

/** From Android 13 on these rights are gone, and the app needs none for its own files in the shared folders. */
export const DO_ARMAZENAMENTO =
  Number(Platform.Version) < 33
    ? [PERMISSIONS.WRITE_EXTERNAL_STORAGE, PERMISSIONS.READ_EXTERNAL_STORAGE]
    : [];
/** Asked for together, since Android 12 ignores the first alone. The crew may give the second only. */
const DA_LOCALIZACAO = [PERMISSIONS.ACCESS_FINE_LOCATION, PERMISSIONS.ACCESS_COARSE_LOCATION];
/** Android before 12 has no such rights: asked for, they are always refused. */
const DO_BLUETOOTH =
  Number(Platform.Version) < 31 ? [] : [PERMISSIONS.BLUETOOTH_CONNECT, PERMISSIONS.BLUETOOTH_SCAN];

const BATERIA_PEDIDA = 'excecaoBateriaPedida';

const concedidas = (permissoes: Permission[]) =>
  Promise.all(permissoes.map(p => PermissionsAndroid.check(p)));

/** Whether storage or location may be used; nobody is asked. */
export async function algumaPermissaoConcedida(): Promise<boolean> {
  return (await concedidas([...DO_ARMAZENAMENTO, ...DA_LOCALIZACAO])).includes(true);
}

/** The settings tell nobody when they are left: the way back to the front does. */
const abrirAjustes = () => emAtividadeDoApp(() => Linking.openSettings().then(ateVoltar));

/** The user's answers; none when everything was granted before. */
export async function pedirPermissoes(permissoes: Permission[]): Promise<PermissionStatus[]> {
  if (!(await concedidas(permissoes)).includes(false)) return [];
  return Object.values(await pedirPermissao(() => PermissionsAndroid.requestMultiple(permissoes)));
}

/** A right refused for good brings neither a prompt nor the settings page. */
async function pedirPermissoesDoApp(): Promise<void> {
  const arquivos = await pedirPermissoes(DO_ARMAZENAMENTO);
  const localizavel = (await concedidas(DA_LOCALIZACAO)).includes(true);
  const localizacao = localizavel ? [] : await pedirPermissoes(DA_LOCALIZACAO);
  const semLocalizacao = localizacao.includes(RESULTS.DENIED) && !localizacao.includes(RESULTS.GRANTED);
  if (semLocalizacao || arquivos.includes(RESULTS.DENIED)) await abrirAjustes();
}

export function handlerPermissions(): void {
  pedirPermissao(pedirPermissaoNotificacoes).catch(registrarErro);
  pedirPermissoesDoApp().catch(registrarErro);
}

/** Answers whether the app may reach the printer. */
export async function pedirBluetooth(): Promise<boolean> {
  const respostas = await pedirPermissoes(DO_BLUETOOTH);
  return respostas.every(resposta => resposta === RESULTS.GRANTED);
}

export function requestBluetooth(): void {
  pedirBluetooth().catch(registrarErro);
}

/** Otherwise Android holds the app's alarms back while the phone lies still. Asked once: the crew may refuse. */
export async function pedirExcecaoDaBateria(): Promise<void> {
  if (await armazenamento.getItem(BATERIA_PEDIDA)) return;
  await armazenamento.setItem(BATERIA_PEDIDA, 'true');
  const { REQUEST_IGNORE_BATTERY_OPTIMIZATIONS } = ActivityAction;
  await pedirPermissao(() =>
    startActivityAsync(REQUEST_IGNORE_BATTERY_OPTIMIZATIONS, { data: `package:${PACOTE}` }),
  );
}

/** The app's own page in the system settings, where a refused right can still be given. */
export async function abrirAjustesDoApp(): Promise<void> {
  abrirAjustes().catch(registrarErro);
}
