import { createNavigationContainerRef, type ParamListBase } from '@react-navigation/native';

/** For what outlives the screen that began it: a way to the routes of the menu, whatever is open. */
export const navegacaoRaiz = createNavigationContainerRef<ParamListBase>();
