import NetInfo from '@react-native-community/netinfo';

/** Unknown counts as not reachable. */
export async function internetAlcancavel(): Promise<boolean> {
  return (await NetInfo.fetch()).isInternetReachable === true;
}

export async function tipoDeConexao(): Promise<string> {
  return (await NetInfo.fetch()).type;
}

/** Calls back at every change; answers how to stop. */
export const ouvirRede = (aoMudar: () => void): (() => void) => NetInfo.addEventListener(() => aoMudar());
