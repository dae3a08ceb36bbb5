import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { textosSoltos, toquesEngolidos, toquesPerdidos } from './conferencia';

const ESPERA = { timeout: 10_000, interval: 50 };

export const ver = (texto: RegExp | string) => waitFor(() => screen.getAllByText(texto)[0], ESPERA);

/** Waits until the screen has read what it shows. */
export const carregar = () =>
  waitFor(() => expect(screen.queryAllByLabelText('Carregando')).toHaveLength(0), ESPERA);

/** What a phone doesn't forgive, at the point that the crew has reached. */
export function conferir(): void {
  const desenho = screen.toJSON();
  expect(textosSoltos(desenho)).toEqual([]);
  expect(toquesPerdidos(desenho)).toEqual([]);
  expect(toquesEngolidos(desenho)).toEqual([]);
}

export async function apertar(name: string | RegExp, role = 'button', qual = 0): Promise<void> {
  const alvo = await waitFor(() => {
    const achado = screen.getAllByRole(role as 'button', { name }).at(qual);
    if (!achado) throw new Error(`${name} is missing`);
    return achado;
  }, ESPERA);
  await act(async () => void fireEvent.press(alvo, { timeStamp: Date.now() }));
}

export async function escrever(rotulo: string, texto: string): Promise<void> {
  const campo = await waitFor(() => screen.getByLabelText(rotulo), ESPERA);
  await act(async () => void fireEvent.changeText(campo, texto));
}

/** Opens a picker and takes the row that reads so. */
export async function escolher(rotulo: string, linha: RegExp): Promise<void> {
  await apertar(`Pesquisar ${rotulo}`);
  await ver(linha);
  conferir();
  await apertar(linha);
}
