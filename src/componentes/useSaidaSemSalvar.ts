import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';

import { aoApertarVoltar } from '@/platform/botaoVoltar';

import { perguntar } from './perguntar';
import { useNavegacao } from './useNavegacao';

export const perguntarSeSai = () => perguntar('Sair sem salvar?');

/** Android's Back is a swipe from either edge, and easily done by accident. It asks while the screen holds anything. */
export function useSaidaSemSalvar(temAlgo: () => boolean): void {
  const navegacao = useContext(NavigationContext);
  const { voltar } = useNavegacao();
  const aoVoltar = useEffectEvent(() => {
    if (!navegacao?.isFocused() || !temAlgo()) return false;
    void perguntarSeSai().then(sai => sai && voltar());
    return true;
  });
  useEffect(() => aoApertarVoltar(() => aoVoltar()), []);
}
