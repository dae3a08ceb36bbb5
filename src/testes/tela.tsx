import {
  NavigationContext,
  NavigationRouteContext,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native';
import { act, configure, fireEvent, render, screen } from '@testing-library/react';
import type { ReactElement, ReactNode } from 'react';
import { PaperProvider } from 'react-native-paper';
import { Provider } from 'react-redux';

import { Dialogo } from '@/componentes/Dialogo';
import { getEstado } from '@/estado/estado';

/** A busy machine needs more than a second for a screen. */
configure({ asyncUtilTimeout: 10_000 });

/** Navigators measure themselves with it. Here nothing has a size. */
globalThis.ResizeObserver ??= class {
  observe = () => undefined;
  unobserve = () => undefined;
  disconnect = () => undefined;
};

/** Draws a screen within what the app puts around it. `name` is what its navigator calls it. */
export function abrirTela(
  tela: ReactElement,
  rotas: Partial<NavigationProp<ParamListBase>> = {},
  name = 'Tela',
) {
  let aberta = true;
  const saidas = new Set<() => void>();
  const addListener = (_: 'beforeRemove', aoSair: () => void) => {
    saidas.add(aoSair);
    return () => saidas.delete(aoSair);
  };
  const goBack = () => {
    aberta = false;
    saidas.forEach(aoSair => aoSair());
    rotas.goBack?.();
  };
  const navegacao = { getParent: () => undefined, isFocused: () => aberta, addListener, ...rotas, goBack };
  const App = ({ children }: { children: ReactNode }) => (
    <Provider store={getEstado()}>
      <PaperProvider>
        <Dialogo ref={Dialogo.getInstance()} />
        <NavigationContext.Provider value={navegacao as unknown as NavigationProp<ParamListBase>}>
          <NavigationRouteContext.Provider value={{ key: name, name }}>
            {children}
          </NavigationRouteContext.Provider>
        </NavigationContext.Provider>
      </PaperProvider>
    </Provider>
  );
  return render(tela, { wrapper: App });
}

/** Presses what bears this name, as soon as it shows. */
export async function apertar(name: string | RegExp, role = 'button', qual = 0): Promise<void> {
  const achados = await screen.findAllByRole(role, { name });
  await act(async () => fireEvent.click(achados[qual]));
}

/** Types into the field of this name. */
export async function digitar(rotulo: string, value: string): Promise<void> {
  fireEvent.change(await screen.findByLabelText(rotulo), { target: { value } });
}

/** Opens the field's list and chooses from it. */
export async function escolher(rotulo: string, name: string | RegExp, role = 'menuitem'): Promise<void> {
  const campo = await screen.findByLabelText(rotulo);
  await act(async () => fireEvent.click(campo));
  await apertar(name, role);
}
