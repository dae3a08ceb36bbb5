import { CommonActions, NavigationContext, StackActions } from '@react-navigation/native';
import { useContext, useEffect, useMemo, useRef } from 'react';

/** The ways from a screen to others. Once it has gone it leads nowhere: late work must not close what is open then. */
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
      /** Back to a screen that lies further below. */
      voltarPara: enquantoAberta((rota: string) => navegacao?.dispatch(StackActions.popTo(rota))),
      /** In the place of the screen itself: the way back leads past it. */
      trocarPor: enquantoAberta((rota: string, parametros?: object) =>
        navegacao?.dispatch(StackActions.replace(rota, parametros)),
      ),
      /** In the stack around the screen's own, only the upper one of this name stays. */
      fecharAbaixo: enquantoAberta((rota: string) =>
        navegacao?.getParent()?.dispatch(({ routes, ...estado }) => {
          const deCima = routes.findLast(({ name }) => name === rota);
          const restantes = routes.filter(tela => tela.name !== rota || tela === deCima);
          return CommonActions.reset({ ...estado, routes: restantes, index: restantes.length - 1 });
        }),
      ),
      abrir: enquantoAberta((rota: string, parametros?: object) => navegacao?.navigate(rota, parametros)),
    };
  }, [navegacao]);
}
