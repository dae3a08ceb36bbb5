import { CommonActions, NavigationContext, StackActions } from '@react-navigation/native';
import { useContext, useEffect, useMemo, useRef } from 'react';

import type { Janela } from '@/estado/rascunhos';

/** Every route of the app with its parameters. As a type, it lets the compiler check the name of the open one, too. */
export type Rotas = Pick<ReactNavigation.RootParamList, keyof ReactNavigation.RootParamList>;
type Rota = keyof Rotas;

/** The routes that can be opened without parameters. */
export type RotaSimples = { [R in Rota]: undefined extends Rotas[R] ? R : never }[Rota];

type Parametros<R extends Rota> = [R] extends [RotaSimples]
  ? [parametros?: Rotas[R]]
  : [parametros: Rotas[R]];

/** Navigation from a screen. After the screen has closed it does nothing: late work must not close another screen. */
export function useNavegacao() {
  const navegacao = useContext(NavigationContext);
  const aberta = useRef(true);
  useEffect(() => {
    aberta.current = true;
    return () => {
      aberta.current = false;
    };
  }, []);

  // The same ways at each drawing: lists draw their rows anew when what they get has changed.
  return useMemo(() => {
    const enquantoAberta =
      <A extends unknown[]>(ir: (...argumentos: A) => void) =>
      (...argumentos: A) => {
        if (aberta.current) ir(...argumentos);
      };
    return {
      voltar: enquantoAberta(() => navegacao?.goBack()),
      /** Back to a screen that lies further below, which keeps what it was opened for. Without one, it opens in this place. */
      voltarPara: enquantoAberta((rota: Rota) =>
        navegacao?.dispatch(StackActions.popTo(rota, undefined, { merge: true })),
      ),
      /** In the place of the screen itself: the way back leads past it. */
      trocarPor: enquantoAberta(<R extends Rota>(rota: R, ...[parametros]: Parametros<R>) =>
        navegacao?.dispatch(StackActions.replace(rota, parametros)),
      ),
      /** In the stack around the screen's own, only the upper one of this name stays. */
      fecharAbaixo: enquantoAberta((rota: Rota) =>
        navegacao?.getParent()?.dispatch(({ routes, ...estado }) => {
          const deCima = routes.findLast(({ name }) => name === rota);
          const restantes = routes.filter(tela => tela.name !== rota || tela === deCima);
          return CommonActions.reset({ ...estado, routes: restantes, index: restantes.length - 1 });
        }),
      ),
      abrir: enquantoAberta(<R extends Rota>(rota: R, ...[parametros]: Parametros<R>) =>
        navegacao?.navigate<string>(rota, parametros),
      ),
      /** What was open before, by what is kept of it. */
      reabrir: enquantoAberta(({ name, params }: Janela) => navegacao?.navigate<string>(name, params)),
    };
  }, [navegacao]);
}
