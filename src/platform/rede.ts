import NetInfo from '@react-native-community/netinfo';

/** Whether the device is in some network. What it reaches from there only the server's answer tells. */
export async function emRede(): Promise<boolean> {
  return (await NetInfo.fetch()).isConnected !== false;
}

/** Calls back at every change; answers how to stop. */
export const ouvirRede = (aoMudar: () => void): (() => void) => NetInfo.addEventListener(() => aoMudar());
