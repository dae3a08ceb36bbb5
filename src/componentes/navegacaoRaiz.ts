import { createNavigationContainerRef } from '@react-navigation/native';

import type { Rotas } from './useNavegacao';

/** For what outlives the screen that began it: a way to the routes of the menu, whatever is open. */
export const navegacaoRaiz = createNavigationContainerRef<Rotas>();
