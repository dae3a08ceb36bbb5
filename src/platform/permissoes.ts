import { AppState, Linking, PermissionsAndroid, type Permission, type PermissionStatus } from 'react-native';

import { emAtividadeDoApp, pedirPermissao } from './atividade';
import { pedirPermissaoNotificacoes } from './notificacoes';
import { registrarErro } from './relatorioErros';

const { PERMISSIONS, RESULTS } = PermissionsAndroid;
const DO_APP = [
  PERMISSIONS.WRITE_EXTERNAL_STORAGE,
  PERMISSIONS.READ_EXTERNAL_STORAGE,
  PERMISSIONS.ACCESS_FINE_LOCATION,
];
const DO_BLUETOOTH = [PERMISSIONS.BLUETOOTH_CONNECT, PERMISSIONS.BLUETOOTH_SCAN];

const concedidas = (permissoes: Permission[]) =>
  Promise.all(permissoes.map(p => PermissionsAndroid.check(p)));

/** Whether storage or location may be used; nobody is asked. */
export async function algumaPermissaoConcedida(): Promise<boolean> {
  return (await concedidas(DO_APP)).includes(true);
}

/** The settings tell nobody when they are left: the way back to the front does. */
const ateVoltar = () =>
  new Promise<void>(seguir => {
    const ouvinte = AppState.addEventListener('change', estado => {
      if (estado !== 'active') return;
      ouvinte.remove();
      seguir();
    });
  });

const abrirAjustes = () => emAtividadeDoApp(() => Linking.openSettings().then(ateVoltar));

/** The user's answers; none when everything was granted before. */
export async function pedirPermissoes(permissoes: Permission[]): Promise<PermissionStatus[]> {
  if (!(await concedidas(permissoes)).includes(false)) return [];
  return Object.values(await pedirPermissao(() => PermissionsAndroid.requestMultiple(permissoes)));
}

/** A right refused for good brings neither a prompt nor the settings page. */
async function pedirPermissoesDoApp(): Promise<void> {
  if ((await pedirPermissoes(DO_APP)).includes(RESULTS.DENIED)) await abrirAjustes();
}

export function handlerPermissions(): void {
  pedirPermissao(pedirPermissaoNotificacoes).catch(registrarErro);
  pedirPermissoesDoApp().catch(registrarErro);
}

export function requestBluetooth(): void {
  pedirPermissoes(DO_BLUETOOTH).catch(registrarErro);
}

/** The app's own page in the system settings, where a refused right can still be given. */
export async function abrirAjustesDoApp(): Promise<void> {
  abrirAjustes().catch(registrarErro);
}
