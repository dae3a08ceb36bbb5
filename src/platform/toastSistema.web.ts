const ESTILO =
  'position: fixed; bottom: 96px; left: 50%; transform: translateX(-50%); z-index: 9999; width: max-content; max-width: 80%;' +
  'padding: 12px 20px; border-radius: 24px; background: #424242; color: #fff; font: 14px Roboto-Regular, sans-serif;' +
  'text-align: center; white-space: pre-line; pointer-events: none';

let aviso: HTMLElement | undefined;

/** Browsers have no such notice: a later one takes the place of the earlier. */
export function mostrarToast(texto: string, longo = false): void {
  aviso?.remove();
  const novo = document.createElement('div');
  novo.role = 'status';
  novo.textContent = texto;
  novo.style.cssText = ESTILO;
  document.body.append(novo);
  aviso = novo;
  setTimeout(() => novo.remove(), longo ? 3500 : 2000);
}
