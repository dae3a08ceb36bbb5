import { NavigationContext, StackActions } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';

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
  const enquantoAberta =
    <A extends unknown[]>(ir: (...argumentos: A) => void) =>
    (...argumentos: A) => {
      if (aberta.current) ir(...argumentos);
    };

  return {
    voltar: enquantoAberta(() => navegacao?.goBack()),
    /** Back to a screen that lies further below. */
    voltarPara: enquantoAberta((rota: string) => navegacao?.dispatch(StackActions.popTo(rota))),
    abrir: enquantoAberta((rota: string, parametros?: object) => navegacao?.navigate(rota, parametros)),
    /** Whether the screen's own stack has such a screen: else nothing may offer it. */
    existe: (rota: string) => navegacao?.getState().routeNames.includes(rota) ?? false,
  };
}
