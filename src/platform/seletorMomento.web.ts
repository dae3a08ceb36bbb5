/*
 * Builds a modal dialog with a date or time field and two buttons, and answers through a promise
 * once it closes. The button pressed travels in the dialog's `returnValue`; the field's text is
 * read only at the end.
 */
import { format, isValid, parse } from 'date-fns';

const FORMATOS = { date: 'yyyy-MM-dd', time: 'HH:mm' } as const;

const LETRA = 'font: 16px Roboto-Regular, sans-serif; color: CanvasText';

const botao = (texto: string, aoApertar: () => void) => {
  const elemento = document.createElement('button');
  elemento.type = 'button';
  elemento.textContent = texto;
  elemento.onclick = aoApertar;
  elemento.style.cssText = `min-height: 44px; padding: 0 16px; border: 0; background: none; ${LETRA}`;
  return elemento;
};

/** A small window around the browser's own date or time field. */
export function escolherMomento(tipo: 'date' | 'time', inicial: Date): Promise<Date | undefined> {
  const campo = document.createElement('input');
  campo.type = tipo;
  campo.value = format(inicial, FORMATOS[tipo]);
  campo.ariaLabel = tipo === 'date' ? 'Data' : 'Hora';
  campo.style.cssText = `display: block; box-sizing: border-box; width: 100%; min-height: 44px; margin-bottom: 8px; ${LETRA}`;

  const janela = document.createElement('dialog');
  janela.style.cssText =
    'color-scheme: dark; border: 1px solid GrayText; border-radius: 10px; background: Canvas';
  janela.append(
    campo,
    botao('Cancelar', () => janela.close()),
    botao('Confirmar', () => janela.close('sim')),
  );

  // Inside the open modal window, which would otherwise take the focus back.
  const modal = document.activeElement?.closest('[aria-modal]') ?? document.body;
  modal.append(janela);
  janela.showModal();

  return new Promise(responder => {
    janela.addEventListener('close', () => {
      // `inicial` fills in what the field lacks: 14:30 falls on its day, with zero seconds. A
      // chosen date becomes midnight of that day.
      const escolhido = parse(campo.value, FORMATOS[tipo], inicial);
      janela.remove();
      // Only "Confirmar" sets a `returnValue`, so Escape counts as giving up, like "Cancelar". An
      // emptied field parses to an invalid date and also answers undefined.
      responder(janela.returnValue && isValid(escolhido) ? escolhido : undefined);
    });
  });
}
