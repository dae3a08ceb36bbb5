/** Browsers ask by themselves when a facility is first used. */
export function handlerPermissions(): void {}

export function requestBluetooth(): void {}

export async function pedirBluetooth(): Promise<boolean> {
  return true;
}

export async function algumaPermissaoConcedida(): Promise<boolean> {
  const { state } = await navigator.permissions.query({ name: 'geolocation' });
  return state === 'granted';
}

/** No page can open them: browsers keep them beside the address. */
export async function abrirAjustesDoApp(): Promise<void> {}
